/*
 * Handles the tournament side of a table: its start and end, the purchase of chips, and moves to
 * other tables. For chips, `requestTournamentChips` asks for an offer, and the reply leads to a
 * dialog, an automatic rebuy or a refusal, while `isChipRequestPending` holds back further
 * requests. For a move, the new address and session are stored first. When the socket closes and
 * `playerMoveGD` is set, `goToNextTable` and `joinNextTable` connect to the stored address;
 * otherwise the base class deals with the closed connection.
 */
#include <boost/algorithm/string/split.hpp>

#include "core/HostPage.h"
#include "core/Logger.h"
#include "core/ViewportEvent.h"
#include "poker/MessageReaders.h"
#include "poker/PokerMessageHandlerJSON.h"
#include "shell/DesktopWindowManager.h"
#include "shell/DialogManager.h"
#include "shell/MobileWindowManager.h"

namespace poker {

namespace {

constexpr int MESSAGE_TIME = 5000;
constexpr double SECONDS_TO_NEXT_TABLE = 0.5, SECONDS_TO_TRY_AGAIN = 3;

/// The server's description of another table: values separated by "|". The enum has the indexes of those that are used.
struct NextTable {
    enum { NAME = 0, GAME_ID = 4, HOST = 5, PORT = 6 };

    explicit NextTable(const std::string& description) {
        boost::split(fields, description, [](char c) { return c == '|'; });
        // A short description is filled up with empty fields, so that the indexes of the enum
        // exist. "Main|7" becomes seven fields, of which the game id, host and port are empty, and
        // `canBeReached` rejects it.
        fields.resize(std::max(fields.size(), size_t(PORT + 1)));
    }
    const std::string& operator[](size_t field) const { return fields[field]; }
    // Gives 0 for an empty field or one that doesn't start with a number, which `canBeReached`
    // rejects.
    int port() const { return int(std::strtol(fields[PORT].c_str(), nullptr, 10)); }
    bool canBeReached() const { return !fields[GAME_ID].empty() && !fields[HOST].empty() && port() > 0; }

    std::vector<std::string> fields;
};

}  // namespace

/// Messages about the tournament itself.
bool PokerMessageHandlerJSON::onTournamentMessage(const JSONMessageBase& message) {
    using Self = PokerMessageHandlerJSON;
    return message.dispatchTo(
        this, &Self::onJSONGSTournamentInfo, &Self::onJSONTournStatusInfo, &Self::onJSONTrnPlayerSitDownReq,
        [this](const JSONTournUpBetting& level) {
            updateBlinds(level);
            dispatch(PokerEvent::UPDATE_TABLE_LABEL);
        },
        [this](const JSONTournRebuyAck& ack) {
            // Both answers to a rebuy clear the flag. If one didn't, `requestTournamentChips`
            // would send nothing from then on.
            isChipRequestPending = false;
            setBalance(config.playerSeatID, ack.Balance());
        },
        [this](const JSONTournRebuyFail& fail) {
            isChipRequestPending = false;
            showMessage(fail.Text(), 30);
        },
        &Self::onJSONTournRebuyInfoAck, &Self::onJSONTournRebuyInfoFail, &Self::onJSONTournRebuyPeriodOver);
}

// ---------------------------------------------------------------- progress

void PokerMessageHandlerJSON::onJSONGSTournamentInfo(const JSONGSTournamentInfo& info) {
    config.isTourney = true;
    // A returning player is seated before the app knows that this is a tournament.
    dispatch(PokerEvent::HIDE_BUY_CHIPS);
    showStartBanner();
    if (info.RebuysOn()) {
        config.isRebuyPeriodOver = false;
        // The tournament may still allow rebuys when this player has none left.
        if (config.numRebuysLeft > 0) dispatch(PokerEvent::SHOW_REBUY_OPTIONS);
    }
    // Comes after the rebuys, so that the add-on replaces their options if both are on.
    if (info.AddOnsOn()) {
        config.isAddonPeriod = true;
        dispatch(PokerEvent::HIDE_REBUY_OPTIONS);
        dispatch(PokerEvent::SHOW_ADDON_OPTIONS);
    }
    config.TID = info.TournamentID.toInt();
    if (config.TID != -1) dispatch(PokerEvent::TOURNAMENT_SHOW_LOBBY_BUTTON);
}

void PokerMessageHandlerJSON::showStartBanner() {
    if (!hasTournamentStarted()) showBanner(std::string(PokerConstants::TOURNEY_BEGIN_MESSAGE), MESSAGE_TIME);
}

bool PokerMessageHandlerJSON::hasTournamentStarted() const {
    const bool hasStarted = getHandNumber() >= 1;
    Logger::log(std::string("hasTournamentStarted() = ") + (hasStarted ? "true" : "false"), Logger::GENERAL_LOG);
    return hasStarted;
}

/// "1007-12" is the twelfth hand at table 1007. 0 if no hand was dealt yet.
int PokerMessageHandlerJSON::getHandNumber() const {
    const size_t dash = currentHandId.find('-');
    return dash == std::string::npos ? 0 : int(std::strtol(currentHandId.c_str() + dash + 1, nullptr, 10));
}

void PokerMessageHandlerJSON::onJSONTournStatusInfo(const JSONTournStatusInfo& info) {
    // Stays empty if the player isn't in the list. The event is sent anyway, and then carries no
    // position.
    std::string place;
    for (const auto& player : info.PlayersList) {
        if (!isOwnName(player.Name())) continue;
        place = "Your Position: " + std::to_string(player.Rank.toInt()) + " of " +
                std::to_string(info.NumPlayerLefts.toInt());
        break;
    }
    dispatch(PokerEvent::UPDATE_TOURNAMENT_STATS, place);
}

void PokerMessageHandlerJSON::onJSONTournPlayerStanding(const JSONTournPlayerStanding& standing) {
    config.previousHandID = config.currentHandID;
    // A standing that isn't final only updates the previous hand.
    if (!standing.Final()) return;
    config.isPlayerSeated = false;
    if (!(standing.TournamentID() > 0)) return;

    const int rank = standing.Rank.toInt();
    const std::string prize = standing.Prize();
    // A positive rank is a place, and another one is a round with its sign reversed: 5 with the
    // prize "200" gives "You've finished #5 in this tournament and won 200!", and -3 without a
    // prize gives "You've finished in round 3." The rank is widened before the negation, because
    // the lowest `int` has no positive counterpart.
    const std::string text = (rank > 0 ? "You've finished #" + std::to_string(rank) + " in this tournament"
                                       : "You've finished in round " + std::to_string(-int64_t(rank))) +
                             (prize.empty() ? "." : " and won " + prize + "!");
    Logger::log(text, Logger::MESSAGE_LOG);
    showClosingMessage(text, 30);
    const boost::json::object winner{{"tournament_id", std::to_string(standing.TournamentID.toInt())},
                                     {"ranking", std::to_string(rank)}};
    HostPage::call("navigateTo", {"/campaign/campaign/winner", winner});
}

/// The tournament gives a seat and chips to the player.
void PokerMessageHandlerJSON::onJSONTrnPlayerSitDownReq(const JSONTrnPlayerSitDownReq& seating) {
    const int seatID = seatOf(seating.Seat);
    // Set before the events below, because a seat recognises the player's own cards and taps by
    // `playerSeatID`. `rejoinGameAtSeat` keeps the seat for a return to this table, until
    // `leaveOldSeat` resets it.
    config.playerSeatID = rejoinGameAtSeat = seatID;
    config.claimSeatID = PokerConfig::SEAT_UNKNOWN;
    // Without chips in the message, the join is sent with a default `ChipType`.
    sendGameJoin(seatID, seating.Chips().value_or(ChipType()));
    config.isTourney = true;
    // An empty name keeps the one already known.
    if (!seating.Name().empty()) userName = seating.Name();
    if (config.TID != -1) dispatch(PokerEvent::TOURNAMENT_SHOW_LOBBY_BUTTON);
    showStartBanner();
    config.isPlayerSeated = true;
    sendPreferences();
    dispatch(PokerEvent::SEAT_HUMAN_PLAYER, {seatID});
    dispatch(PokerEvent::UPDATE_SEAT_STATUS, {seatID, PokerConstants::SEAT_STATUS_SEATED});
}

// ---------------------------------------------------------------- rebuys and add-ons

void PokerMessageHandlerJSON::requestTournamentChips() {
    // `exchange` sets the flag and returns its old value, so repeated calls send one request until
    // an answer clears it.
    if (!std::exchange(isChipRequestPending, true)) sendTournamentRebuyInfoReq();
}

void PokerMessageHandlerJSON::onJSONTournRebuyInfoAck(const JSONTournRebuyInfoAck& offer) {
    isChipRequestPending = false;
    RebuyDialog question{.layer = dialogID,
                         .rebuysLeft = offer.NumRebuysLeft.toInt(),
                         .addonChips = offer.AddOnAmount(),
                         .onComplete = {this, &PokerMessageHandlerJSON::onRebuyAddonDialogComplete}};
    for (const auto& option : offer.RebuyInfos)
        question.options.push_back({option.Amount().value_or(ChipType()), option.Display(), option.Enabled()});

    // Checked before `autoRebuy`, so an add-on is put to the player even if rebuys are automatic.
    if (offer.AddOn()) {
        dispatch(PokerEvent::HIDE_REBUY_OPTIONS);
        dispatch(PokerEvent::SHOW_ADDON_OPTIONS);
        // From here on, `onJSONTournRebuyInfoFail` treats refusals as coming after the rebuy
        // period.
        config.isRebuyPeriodOver = config.isAddonPeriod = true;
    } else if (config.autoRebuy) {
        // Takes the first option that is enabled: if 100 is disabled and 200 and 500 are enabled,
        // it buys for 200. If none is enabled, the offer is declined without asking the player.
        const auto open = std::ranges::find_if(question.options, &RebuyDialog::Option::isEnabled);
        if (open == question.options.end()) return sendTournamentRebuyDecline();
        // The offer has been answered, but the rebuy itself now waits for its own reply.
        isChipRequestPending = true;
        return sendTournamentRebuyReq(open->price);
    }
    // Kept so that `onSocketClosed` can close the question.
    buyinQuestion = DialogManager::getInstance().showGpuRebuyAddonDialog(question);
}

void PokerMessageHandlerJSON::onRebuyAddonDialogComplete(int answer, const ChipType& amount, bool isAddOn) {
    if (answer == Dialog::DLG_ACTION_YES)
        sendTournamentRebuyReq(amount, isAddOn);
    else
        sendTournamentRebuyDecline();
}

void PokerMessageHandlerJSON::onJSONTournRebuyInfoFail(const JSONTournRebuyInfoFail& fail) {
    isChipRequestPending = false;
    const std::string text = fail.Text();
    // The reasons are recognised by their English wording, so these parts must match the texts of
    // the server.
    const auto has = [&](const char* part) { return text.find(part) != text.npos; };
    // After the rebuy period, a refusal other than the used add-on isn't shown to the player. It
    // just removes the rebuy options.
    if (config.isRebuyPeriodOver) {
        if (has("used your add-on")) {
            showMessage(text, 30);
            dispatch(PokerEvent::HIDE_ADDON_OPTIONS);
        }
        dispatch(PokerEvent::HIDE_REBUY_OPTIONS);
    } else if (has("This tournament does not allow rebuys")) {
        // Handled like the end of the period, so later refusals take the branch above.
        config.isRebuyPeriodOver = true;
        dispatch(PokerEvent::HIDE_REBUY_OPTIONS);
    } else {
        showMessage(text, 30);
    }
}

void PokerMessageHandlerJSON::onJSONTournRebuyPeriodOver(const JSONTournRebuyPeriodOver&) {
    config.isRebuyPeriodOver = true;
    config.isAddonPeriod = false;
    dispatch(PokerEvent::HIDE_REBUY_OPTIONS);
    dispatch(PokerEvent::HIDE_ADDON_OPTIONS);
}

// ---------------------------------------------------------------- moving to another table

void PokerMessageHandlerJSON::onJSONTrnPlayerMoveReq(const JSONTrnPlayerMoveReq& move) {
    const NextTable next(move.StrGD());
    showTableMessage(move.Msg(), MESSAGE_TIME);
    // A fast-fold player still counts as seated during the change. In a tournament the seat is
    // given up here, and the next table assigns a new one.
    if (config.isRushPoker) {
        dispatch(PokerEvent::UPDATE_HAND_HISTORY);
    } else {
        config.isPlayerSeated = false;
        config.playerSeatID = PokerConfig::SEAT_UNKNOWN;
    }
    config.claimSeatID = PokerConfig::SEAT_UNKNOWN;
    // Checked before the address is overwritten, so an unusable description doesn't replace the
    // current game id, host and port.
    if (!next.canBeReached()) {
        Logger::log("No such table: " + move.StrGD());
        closeSocket();
        return showConnectionLost();
    }

    GID = next[NextTable::GAME_ID];
    hostIP = next[NextTable::HOST];
    port = next.port();
    sessionID = move.SessionToken();
    userName = move.PlayerName();
    if (config.gameDescriptor) config.gameDescriptor->gameName = next[NextTable::NAME];
    // Needs the new `GID`, which was stored above.
    if (!config.isRushPoker) changeGID(move);
    // Gives the first attempt at the new table the short delay.
    hasTriedNextTable = false;
    dispatch(PokerEvent::TOURNAMENT_MOVE_TABLES);
    GameBaseMessageHandlerJSON::onJSONTrnPlayerMoveReq(move);
}

/// Also changes the id of the window. Not for fast-fold tables, whose window keeps its id.
void PokerMessageHandlerJSON::changeGID(const JSONTrnPlayerMoveReq& move) {
    // Has to be read before the id changes, because the window managers find the window by its old
    // id.
    const std::string oldID = windowID();
    config.GID = int(std::strtol(GID.c_str(), nullptr, 10));
    Logger::setGID(GID);
    // The manager is held weakly, so it may be gone by now.
    if (const auto shop = config.vgManager.lock()) shop->setGameID(GID);
    ViewportEvent().fireChangeGID(oldID, windowID(), move.StrGD(), move.SessionToken());
    DesktopWindowManager::instance().changeWindowID(windowID(), oldID);
    MobileWindowManager::instance().changeWindowID(windowID(), oldID);
}

void PokerMessageHandlerJSON::onSocketClosed() {
    // An answer given after this point would concern a connection that no longer exists.
    buyinQuestion.close();
    dispatch(PokerEvent::HIDE_ALL_CONTROLS);
    dispatch(PokerEvent::HIDE_POST_OR_WAIT);
    // The player can't take a seat before the app has joined the table again.
    dispatch(PokerEvent::HIDE_OPEN_SEATS);
    // The socket was closed on the way to another table, so neither the idle timer nor the
    // handling of a lost connection applies.
    if (!playerMoveGD.empty()) return goToNextTable();
    if (!isCashTable()) startIdleTimer();
    GameBaseMessageHandlerJSON::onSocketClosed();
}

/// The next table doesn't know the player yet, so the app must not try to resume a seat there.
void PokerMessageHandlerJSON::leaveOldSeat() {
    rejoinGameAtSeat = -1;
    config.isHandInProgress = config.isPlayerSeated = false;
    config.playerSeatID = PokerConfig::SEAT_UNKNOWN;
}

void PokerMessageHandlerJSON::goToNextTable() {
    leaveOldSeat();
    // The first attempt follows after 0.5 seconds. If that connection closes while `playerMoveGD`
    // is still set, `onSocketClosed` leads back here, and further attempts wait 3 seconds.
    delayedCall(hasTriedNextTable ? SECONDS_TO_TRY_AGAIN : SECONDS_TO_NEXT_TABLE, this,
                &PokerMessageHandlerJSON::joinNextTable);
}

void PokerMessageHandlerJSON::joinNextTable() {
    // While a message is kept, this checks again every 3 seconds. The flag below isn't set yet, so
    // waiting doesn't count as an attempt.
    if (isMessageKept()) return delayedCall(SECONDS_TO_TRY_AGAIN, this, &PokerMessageHandlerJSON::joinNextTable);
    hasTriedNextTable = true;
    connect(hostIP, port);
}

}  // namespace poker
