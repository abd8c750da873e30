/*
 * Receives the messages of a poker table and handles those about joining it, its state, seats and
 * chips. After connecting, the client asks for the state of the table; the answer arrives as a
 * series of messages that ends with onJSONGSEnd(), where seats are opened and postponed requests
 * are sent. Taking a seat leads from a claim through the buy-in limits to a dialog, whose answer
 * joins the game or cancels. The results go to the table as events, while config holds the state
 * shared with other parts, such as the player's seat.
 */
#include "poker/PokerMessageHandlerJSON.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/HostPage.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "poker/MessageCheck.h"
#include "poker/MessageReaders.h"
#include "shell/DialogManager.h"

namespace poker {

namespace {
constexpr int SECONDS_TO_CLEAN_AFTER_QUERY = 3;
}  // namespace

PokerMessageHandlerJSON::PokerMessageHandlerJSON(PokerConfig& config) : config(config) {
    // The message types of poker must be known to the factory before it can create them.
    JSONMessageFactory::add(PokerMessages::ROWS);
    dialogID = config.dialogID;
}

void PokerMessageHandlerJSON::dispose() {
    rushGameLaucherRest = nullptr;
    GameBaseMessageHandlerJSON::dispose();
}

bool PokerMessageHandlerJSON::onMessage(const JSONMessageBase& message) {
    // Pings go straight to the base class, which keeps them out of the log.
    if (message.as<JSONPingResponse>()) return GameBaseMessageHandlerJSON::onMessage(message);
    const std::string name(message.msgName()), line(24, '=');
    Logger::log(line + name + line);
    logStep("on" + name);
    // An invalid message counts as handled and is dropped here. Otherwise the groups are asked in
    // turn until one accepts the message, and the base class gets what is left.
    return !isValid(message, config.numSeats) || onJoinMessage(message) || onHandMessage(message) ||
           onPlayersMessage(message) || onTournamentMessage(message) || onRushMessage(message) ||
           onChatMessage(message) || GameBaseMessageHandlerJSON::onMessage(message);
}

void PokerMessageHandlerJSON::logStep(std::string_view name) {
    Logger::log("PokerMessageHandler." + std::string(name));
}

/// Messages about joining the table, its state, and buying chips. Those that only override a step of the base class are
/// dispatched there.
bool PokerMessageHandlerJSON::onJoinMessage(const JSONMessageBase& message) {
    using Self = PokerMessageHandlerJSON;
    return message.dispatchTo(
        this,
        [this](const JSONGSBegin&) {
            // A table that is already initialized keeps its status. At the end of the description,
            // onJSONGSEnd() then neither shows the open seats nor reports that the handler is
            // ready.
            if (initTableStatus == INIT_TABLE_STATUS_NEW) initTableStatus = INIT_TABLE_STATUS_INITIALIZING;
        },
        &Self::onJSONPokerGSTableInfo, &Self::onJSONGSTableCards,
        [this](const JSONGSPlayerCards& hand) {
            dispatch(PokerEvent::UPDATE_PLAYER_CARDS, {hand.Seat.toInt(), cardsOf(hand.Cards)});
        },
        &Self::onJSONGSEnd, [](const JSONGSTableInfo&) { Logger::log("LEGACY PokerMessageHandler.onJSONGSTableInfo"); },
        [this](const JSONBuyinInfoAck& offer) { askForBuyin(offer, &Self::onShowBuyInDialogComplete); },
        [this](const JSONRebuyInfoAck& offer) {
            // The request is answered, so requestChips() may send another one.
            isChipRequestPending = false;
            askForBuyin(offer, &Self::onShowReBuyInDialogComplete);
        },
        &Self::onJSONRebuyAck);
}

// ---------------------------------------------------------------- joining the table

void PokerMessageHandlerJSON::onJSONConnectGameAck(const JSONConnectGameAck&) {
    // The timer belongs to the time before this connection.
    cancelCall(this, &PokerMessageHandlerJSON::onRushSitoutInactivity);
    config.isHandInProgress = false;
    // Forgets a claim that was still waiting for its answer.
    config.claimSeatID = PokerConfig::SEAT_UNKNOWN;
    playerMoveGD.clear();
    setUpGamePreferences();
    sendGameStatusQuery();
    sendVozudiStatusRequest();
}

void PokerMessageHandlerJSON::setUpGamePreferences() {
    logStep(__func__);
    // In a tournament the blinds are posted without asking the player.
    if (config.isTourney) sendAutoPostBlind(true);
    sendTextFilter(TEXT_FILTER_TYPE_DEALERANNOUNCEMENT, false);
    sendTextFilter(TEXT_FILTER_TYPE_DEALERCHAT, true);
    sendTextFilter(TEXT_FILTER_TYPE_PLAYERCHAT, true);
}

/// Assumes that the player still has the seat. If that is wrong, the end of the table's description corrects it.
void PokerMessageHandlerJSON::onJSONReconnectAck(const JSONReconnectAck& ack) {
    cancelCall(this, &PokerMessageHandlerJSON::onRushSitoutInactivity);
    // Must be read before isPlayerSeated is set below, which would make it always true.
    const bool hadSeat = config.isPlayerSeated || rejoinGameAtSeat != -1;
    config.playerSeatID = rejoinGameAtSeat;
    config.claimSeatID = PokerConfig::SEAT_UNKNOWN;
    config.isPlayerSeated = true;
    dispatch(PokerEvent::HIDE_OPEN_SEATS);
    sendPreferences();
    if (hadSeat && !config.isTourney) dispatch(PokerEvent::SHOW_BUY_CHIPS);
    GameBaseMessageHandlerJSON::onJSONReconnectAck(ack);
}

void PokerMessageHandlerJSON::sendPreferences() {
    // Tournaments post automatically whatever the player has chosen, and the stored choice stays
    // unchanged for cash tables.
    const bool isPosting = config.isTourney || config.autoPost;
    dispatch(PokerEvent::SET_AUTOPOST, isPosting);
    dispatch(PokerEvent::SET_AUTOMUCK, config.autoMuck);
    sendAutoPostBlind(isPosting);
    sendAutoMuck(config.autoMuck);
}

void PokerMessageHandlerJSON::onJSONConnectionDropped(const JSONConnectionDropped&) {
    dispatch(PokerEvent::HIDE_ALL_CONTROLS);
}

void PokerMessageHandlerJSON::onJSONAuthenticate(const JSONAuthenticate& notice) {
    const std::string text = notice.Text();
    showMessage(text.empty() ? "You must log in first." : text, 30);
}

// ---------------------------------------------------------------- state of the table

void PokerMessageHandlerJSON::requestGameStatusQuery() {
    logStep(__func__);
    dispatch(PokerEvent::TOURNAMENT_MOVE_TABLES);
    // A fallback: the description of the table cancels this call and cleans up itself. If it takes
    // longer than 3 seconds, the old cards are removed without it.
    delayedCall(SECONDS_TO_CLEAN_AFTER_QUERY, this, &PokerMessageHandlerJSON::cleanTable);
    sendGameStatusQuery();
}

void PokerMessageHandlerJSON::sendGameStatusQuery() {
    logStep(__func__);
    // Also resets a table that was initialized before, so that the end of the new description
    // reports readiness again.
    initTableStatus = INIT_TABLE_STATUS_INITIALIZING;
    // Not at the table's description, because the players may arrive before it.
    isOwnSeatConfirmed = false;
    names.clear();
    GameBaseMessageHandlerJSON::sendGameStatusQuery();
}

void PokerMessageHandlerJSON::onJSONPokerGSTableInfo(const JSONPokerGSTableInfo& info) {
    cancelCall(this, &PokerMessageHandlerJSON::cleanTable);
    // After a reconnect, there is no reply to requests that were sent before.
    isChipRequestPending = false;
    // Assumes preflop for a running hand. If the board already has cards, onJSONGSTableCards()
    // corrects this.
    config.isHandInProgress = config.isPreflop = info.GameInProgress();
    config.autoPostBlinds = info.AutoPostBlinds();
    config.numRebuysLeft = info.NumRebuysLeft.toInt();

    // The cleanup comes before the new state is dispatched, because afterwards it could remove
    // what has just been set.
    dispatch(PokerEvent::END_HAND_CLEANUP);
    hideBanner();
    dispatch(PokerEvent::SET_DEALER_BUTTON, seatOf(info.Button));
    dispatch(PokerEvent::SET_CURRENT_PLAYER_TURN, seatOf(info.PlayerTurn));
    currentHandId = info.HandID();
    dispatch(PokerEvent::SET_CURRENT_HAND_ID, currentHandId);

    const std::vector<Pot> pots = potsOf(info.PotStatus);
    // The total starts as a copy of the big blind, but its value is reset so that the blind isn't
    // counted. Pots with a negative net value count as 0: values of 300, -50 and 200 give 500.
    ChipType total = info.BigBlind().value_or(ChipType());
    total.reset();
    for (const Pot& pot : pots) total.setValue(total.value() + std::max(0.0, pot.potNetChips()->value()));
    updateBlinds(info);
    dispatch(PokerEvent::UPDATE_TOTAL_POT, total);
    dispatch(PokerEvent::UPDATE_TABLE_LABEL);
    dispatch(PokerEvent::UPDATE_CURRENT_POTS, pots);
}

void PokerMessageHandlerJSON::onJSONGSTableCards(const JSONGSTableCards& board) {
    const std::vector<int> cards = cardsOf(board.Cards);
    // An empty board leaves the flag as the table's description set it.
    if (!cards.empty()) config.isPreflop = false;
    dispatch(PokerEvent::HIDE_COMMUNITY_CARDS);
    dispatch(PokerEvent::SHOW_COMMUNITY_CARDS, cards);
}

void PokerMessageHandlerJSON::onJSONGSEnd(const JSONGSEnd&) {
    // The player has no seat, or the server has given it to somebody else.
    if (isCashTable() && !isOwnSeatConfirmed) loseSeat();
    // Has to come before the status changes below, since it applies only while the table is being
    // initialized.
    if (!config.isTourney && initTableStatus == INIT_TABLE_STATUS_INITIALIZING) dispatch(PokerEvent::SHOW_OPEN_SEATS);
    // With a buy-in from the launch settings, a seat is picked without the player. The claim's
    // answer then reaches onJSONClaimSeatAckV2(), which joins with that amount.
    if (!config.forceBuyin.empty()) dispatch(PokerEvent::PICK_OPEN_SEAT);
    if (initTableStatus != INIT_TABLE_STATUS_INITIALIZED) {
        initTableStatus = INIT_TABLE_STATUS_INITIALIZED;
        dispatch(PokerEvent::MSG_HANDLER_READY);
    }
    // The seats of a fast-fold table are hidden until the player has one.
    if (config.isRushPoker && isOwnSeatConfirmed) dispatch(PokerEvent::MOVE_RUSH_TABLE);
    dispatch(PokerEvent::UPDATE_WAITLIST);
    // The exchange empties the member before the first request runs. A request that is postponed
    // again during the loop goes to the new list and can't disturb the iteration.
    for (const auto& sendRequest : std::exchange(postponedRequests, {})) sendRequest();
}

// ---------------------------------------------------------------- seat and buy-in

/// The limits of the buy-in follow in a separate message, which doesn't name the seat.
void PokerMessageHandlerJSON::onJSONClaimSeatAck(const JSONClaimSeatAck& ack) {
    // The seat is remembered here because the dialog's answer contains only the amount, and
    // joining needs both.
    config.playerSeatID = config.rejoinSeatID = ack.Seat.toInt();
    config.claimSeatID = PokerConfig::SEAT_UNKNOWN;
    sendBuyinInfoReq();
}

void PokerMessageHandlerJSON::onJSONWLClaimSeatAck(const JSONWLClaimSeatAck& ack) {
    // The seat is taken from the claim made earlier and must be set before the base class
    // continues.
    config.playerSeatID = config.claimWaitListSeatID;
    GameBaseMessageHandlerJSON::onJSONWLClaimSeatAck(ack);
}

void PokerMessageHandlerJSON::onJSONWLClaimSeatFail(const JSONWLClaimSeatFail& fail) {
    config.claimWaitListSeatID = PokerConfig::SEAT_UNKNOWN;
    GameBaseMessageHandlerJSON::onJSONWLClaimSeatFail(fail);
}

// This answer already contains the limits, so no further request is needed. A forced buy-in comes
// first, then the default amount at a fast-fold table; only otherwise is the player asked.
void PokerMessageHandlerJSON::onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack) {
    config.playerSeatID = config.rejoinSeatID = ack.Seat.toInt();
    config.claimSeatID = PokerConfig::SEAT_UNKNOWN;
    if (!config.forceBuyin.empty()) return sendGameJoin(config.playerSeatID, forcedBuyin(ack));
    if (config.isRushPoker) return sendGameJoin(config.playerSeatID, ack.DefaultChips().value_or(ChipType()));
    askForBuyin(ack, &PokerMessageHandlerJSON::onShowBuyInDialogComplete);
}

/// The buy-in from the launch settings, within the limits of the table.
ChipType PokerMessageHandlerJSON::forcedBuyin(const JSONClaimSeatAckV2& limits) const {
    const ChipType min = limits.MinChips().value_or(ChipType()), max = limits.MaxChips().value_or(ChipType());
    ChipType amount = limits.DefaultChips().value_or(ChipType());
    const std::string forced = boost::to_lower_copy(config.forceBuyin);
    if (forced == "min") return min;
    if (forced == "max") return max;
    // Amounts are held in hundredths of a unit. With limits of 1000 and 5000, "20" becomes 2000,
    // while "80" becomes 8000 and is cut to 5000. Text that is no number leaves the default
    // amount, which is not limited here.
    if (const double units = toNumber(forced); !std::isnan(units))
        amount.setValue(std::min(std::max(units * 100, min.value()), max.value()));
    return amount;
}

// A template, because the different offers share the names of their limits. Missing limits become
// an empty amount, and the caller chooses which method receives the answer.
template <class Offer>
void PokerMessageHandlerJSON::askForBuyin(const Offer& offer,
                                          void (PokerMessageHandlerJSON::*onAnswer)(int, const ChipType&)) {
    buyinQuestion =
        DialogManager::getInstance().showGpuBuyinDialog({.layer = dialogID,
                                                         .min = offer.MinChips().value_or(ChipType()),
                                                         .max = offer.MaxChips().value_or(ChipType()),
                                                         .initial = offer.DefaultChips().value_or(ChipType()),
                                                         .onComplete = {this, onAnswer},
                                                         .hasSlider = config.useSliderBuyin});
}

void PokerMessageHandlerJSON::onShowBuyInDialogComplete(int answer, const ChipType& amount) {
    if (answer == Dialog::DLG_ACTION_YES) return sendGameJoin(config.playerSeatID, amount);
    // Reads and resets the seat from the waiting list in one step, so that it can't affect a later
    // cancellation. If it was 4, the cancellation goes out for seat 4, otherwise for the player's
    // seat.
    const int waited = std::exchange(config.waitListSeatID, PokerConfig::SEAT_UNKNOWN);
    sendIPGameJoinCancel(waited == PokerConfig::SEAT_UNKNOWN ? config.playerSeatID : waited);
    dispatch(PokerEvent::SHOW_OPEN_SEATS);
}

void PokerMessageHandlerJSON::onJSONBuyinInfoFail(const JSONBuyinInfoFail& fail) {
    showMessage(fail.Text(), 30);
    GameBaseMessageHandlerJSON::onJSONBuyinInfoFail(fail);
}

void PokerMessageHandlerJSON::requestChips() {
    // Sends the first request and ignores further calls until an offer, a failure or a new
    // description of the table resets the flag.
    if (!std::exchange(isChipRequestPending, true)) sendRebuyInfoReq(config.playerSeatID);
}

void PokerMessageHandlerJSON::onShowReBuyInDialogComplete(int answer, const ChipType& amount) {
    if (answer == Dialog::DLG_ACTION_YES) return sendRebuyReq(amount, config.playerSeatID);
    // Unlike a cancelled buy-in, this declines the chips but doesn't cancel joining the game.
    sendRebuyDecline(config.playerSeatID);
    dispatch(PokerEvent::SHOW_OPEN_SEATS);
}

void PokerMessageHandlerJSON::onJSONRebuyAck(const JSONRebuyAck& ack) {
    HostPage::call("PGBR.updateBalance");
    // A dialog that is still open was created for the old balance.
    if (!isMessageKept()) clearDialogs();
    setBalance(config.playerSeatID, ack.Balance());
}

void PokerMessageHandlerJSON::onJSONRebuyInfoFail(const JSONRebuyInfoFail& fail) {
    // Without this, requestChips() would stay blocked after a refusal.
    isChipRequestPending = false;
    showMessage(fail.Text(), 30);
}

// The pending flag needs no change here, because the offer before this answer has already reset
// it.
void PokerMessageHandlerJSON::onJSONRebuyFail(const JSONRebuyFail& fail) { showMessage(fail.Text(), 30); }

}  // namespace poker
