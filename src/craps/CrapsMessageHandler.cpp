/*
 * Turns the table's messages into changes of the shared config and events for the game, and sends
 * the player's requests one at a time. A reply normally goes from onMessage through receiveReply,
 * which records it, to play, which picks its handler. While the table sends its state, replies are
 * held back until replayMissedReplies has found out which of them are new. A handler such as
 * onBetAck ends its request, updates the config, notifies the listeners and then runs the waiting
 * action. If a reply stays away, the timeout leads to continueWithoutReply, which lets the game go
 * on.
 */
#include "craps/CrapsMessageHandler.h"

#include "connection/JSONMessageFactory.h"
#include "core/HostPage.h"
#include "core/Logger.h"
#include "core/SoundManager.h"
#include "core/TimeUtil.h"

namespace craps {

namespace {

// The list must match the types in play. An ID that is only listed here would be recorded but
// reach no handler, and a type that is only handled there would never get that far.
constexpr std::string_view REPLIES[] = {
    "IPCrapsBetAck", "IPCrapsBetFail", "IPCrapsBetUndoAck", "IPCrapsBetClearAck",   "IPCrapsRollInfo",
    "IPCrapsBetWon", "IPCrapsBetLost", "IPCrapsBetPushed",  "IPCrapsWinningsTotal", "IPCrapsRollFail",
};

/// Returns null and logs a message if the table has no zone for the bet.
template <class Message>
const BetKind* zoneOf(const Message& message) {
    const BetKind* const bet = DropzoneXML::find(message.Pattern().value_or(""), message.Place.toInt());
    if (bet && !bet->name.empty()) return bet;
    Logger::log("There is no such bet: " + message.serverString());
    return nullptr;
}

/// Returns 0 if the number isn't on a die.
template <class Number>
int pipsOf(const Number& die) {
    // A number such as 7 becomes 0, which is also the value of the dice before the first roll.
    const int pips = die.toInt();
    return pips >= 1 && pips <= 6 ? pips : 0;
}

}  // namespace

bool CrapsMessageHandler::onMessage(const JSONMessageBase& message) {
    if (doSuppressCrapsMessages) return HouseGameHandler::onMessage(message);
    if (std::ranges::count(REPLIES, message.ID()) > 0) {
        receiveReply(message);
        return true;
    }
    return message.dispatchTo(
               this, &CrapsMessageHandler::onTableInfo, &CrapsMessageHandler::onTimeout,
               [this](const JSONGSBegin&) { repeatedReplies.emplace(); },
               [this](const JSONCrapsBetReq&) { dispatch(READY_FOR_BETTING); },
               [this](const JSONCrapsPatterns& patterns) {
                   if (const auto* list = patterns.Patterns()) config.allowedPatterns = *list;
               },
               [this](const JSONEndHand&) {
                   receivedReplies.clear();
                   sendStandbyOff(seat);
               },
               [this](const JSONPingResponse&) {
                   // Each new request clears this flag through startTimeout, so the answer to an
                   // old ping doesn't end a request that began after it.
                   if (std::exchange(hasRequestedTableState, false) && canContinue()) continueWithoutReply();
               },
               [](const JSONNewHand& hand) { Logger::log("New hand " + hand.HandID()); }) ||
           HouseGameHandler::onMessage(message);
}

// ---------------------------------------------------------------- connection

void CrapsMessageHandler::onSocketClosed() {
    isTableReady = false;
    repeatedReplies.reset();
    // The pending request is kept, because a repeated reply may still answer it. If none does,
    // onTableStateComplete drops it.
    next = {};
    HouseGameHandler::onSocketClosed();
}

void CrapsMessageHandler::onJSONConnectGameAck(const JSONConnectGameAck& ack) {
    HouseGameHandler::onJSONConnectGameAck(ack);
    // With nothing recorded, replayMissedReplies finds no overlap and plays all replies that the
    // table repeats next.
    receivedReplies.clear();
    for (auto* outcomes : {&config.wins, &config.losses, &config.pushedBets}) outcomes->clear();
    dispatch(SEAT_LOST);
    HostPage::call("gameReady");
}

void CrapsMessageHandler::onTableStateComplete() {
    isInitialSetup = false;
    const bool isNewConnection = !std::exchange(isTableReady, true);
    // This needs isTableReady, because sendStandByMsg does nothing without it. It also comes
    // before the pending request is dropped, so that isClearingFelt is still right for listeners
    // while returned bets are replayed.
    replayMissedReplies();
    if (isNewConnection) pendingRequest.reset();
    // A state that was requested for an earlier reply doesn't end the current request.
    if (isNewConnection || (hasRequestedTableState && canContinue())) continueWithoutReply();
}

/// The table has repeated its last reply. Handles the part that wasn't received before.
void CrapsMessageHandler::replayMissedReplies() {
    // Emptying the optional also ends the holding back, so later replies are played at once.
    const std::vector<json::object> reply =
        std::exchange(repeatedReplies, std::nullopt).value_or(std::vector<json::object>());
    // Looks for the longest end of the recorded replies that is also the start of the repeated
    // ones. If A, B, C were recorded and B, C, D are repeated, 3 doesn't match but 2 does, so only
    // D is played. The loop ends at 0 at the latest, because empty ranges are equal.
    size_t known = std::min(receivedReplies.size(), reply.size());
    while (!std::equal(receivedReplies.end() - ptrdiff_t(known), receivedReplies.end(), reply.begin())) --known;
    receivedReplies = reply;
    for (size_t i = known; i < reply.size(); ++i)
        play(*JSONMessageFactory::getMessage(std::make_shared<json::value>(reply[i])));

    const bool isOfRoll =
        std::ranges::any_of(reply, [](const json::object& message) { return message.at("ID") == "IPCrapsRollInfo"; });
    // The table may not have received the message that the game continues, so send it again.
    if (isOfRoll && !config.isShowingRoll()) sendStandByMsg();
}

void CrapsMessageHandler::receiveReply(const JSONMessageBase& reply) {
    // Copy the message, because its memory is freed after this call.
    json::object copy(*reply.msg(), json::storage_ptr());
    if (repeatedReplies) return repeatedReplies->push_back(std::move(copy));
    receivedReplies.push_back(std::move(copy));
    play(reply);
}

void CrapsMessageHandler::play(const JSONMessageBase& reply) {
    using Self = CrapsMessageHandler;
    reply.dispatchTo(this, &Self::onBetAck, &Self::onBetFail, &Self::onUndoAck, &Self::onClearAck, &Self::onRollInfo,
                     &Self::onBetWon, &Self::onBetLost, &Self::onBetPushed, &Self::onWinningsTotal, &Self::onRollFail);
}

// ---------------------------------------------------------------- requests

void CrapsMessageHandler::runAfterReply(Callback<> action) {
    // A request can still be pending while the connection is down. The action doesn't wait for it
    // then, and the requests that check canSendRequest are simply dropped.
    if (!isTableReady || !pendingRequest) return action();
    if (!next) next = std::move(action);
}

void CrapsMessageHandler::sendCrapsBets(const BetManager::Bet& bet) {
    if (!canSendRequest()) return;
    beginRequest(Request::BET);
    send<JSONCrapsBet>([&](auto& message) {
        message.Pattern = bet.id;
        message.Amount = bet.amount;
        message.Place = bet.place;
    });
}

void CrapsMessageHandler::sendClearRequest() {
    if (!canSendRequest()) return;
    // A plain undo sets this flag too. Without the reset, endClear would take that old undo for a
    // returned bet and not report the empty table.
    hasReturnedBets = false;
    request<JSONCrapsBetsClear>(Request::CLEAR);
}

void CrapsMessageHandler::sendStandByMsg(bool turnOn) {
    if (isTableReady) send<JSONCrapsStandBy>([&](auto& message) { message.TurnOn = turnOn; });
}

void CrapsMessageHandler::sendReturnBalanceReq(const ChipType& amount, std::string_view text) {
    send<JSONReturnBalanceReq>([&](auto& message) {
        message.Amount = amount;
        message.Text = text;
    });
}

void CrapsMessageHandler::onDeposit() { playSound("Craps_deposit"); }

/// The server may send the offer instead of a reply to a bet.
void CrapsMessageHandler::onRebuyOffered(const JSONRebuyInfoAck&, BuyinDialog&) {
    endRequest(Request::BET);
    next = {};
}

// ---------------------------------------------------------------- timeouts

void CrapsMessageHandler::startTimeout() {
    hasRequestedTableState = false;
    // Only one timer runs, so the time counts from the latest request or dice.
    cancelCall(this, &CrapsMessageHandler::requestTableState);
    delayedCall(REPLY_TIMEOUT, this, &CrapsMessageHandler::requestTableState);
}

/// Requests the table's state, which includes a missing reply. If the table doesn't send that either, the reply
/// to the ping ends the waiting. A dead connection closes by itself, and the reconnect brings what is missing.
void CrapsMessageHandler::requestTableState() {
    // A reply doesn't cancel the timer, so it can expire when there is nothing left to wait for.
    if (!isTableReady || !(pendingRequest || isRollTotalPending())) return;
    hasRequestedTableState = true;
    sendGameStatusQuery();
    send<JSONPing>([](auto& ping) { ping.Time = std::to_string(int64_t(TimeUtil::currentTimeStamp())); });
}

/// Some tables don't answer every request, don't report that all bets were returned, or don't send the total of a roll.
void CrapsMessageHandler::continueWithoutReply() {
    // A total without an amount counts as a win of 0, so the roll ends through the same event as
    // usual. In this case WAITS_ENDED isn't sent.
    if (isRollTotalPending()) return onWinningsTotal(JSONCrapsWinningsTotal());
    pendingRequest.reset();
    next = {};
    dispatch(WAITS_ENDED);
}

// ---------------------------------------------------------------- replies

void CrapsMessageHandler::onTableInfo(const JSONCrapsGSTableInfo& info) {
    if (!isInitialSetup) return;
    config.minBet = info.MinBet().value_or(ChipType());
    config.maxBet = info.MaxBet().value_or(ChipType());
    config.demons = info.Denoms();
    dispatch(SET_MIN_MAX_BET);
}

void CrapsMessageHandler::onTimeout(const JSONCrapsTimeout& timeout) {
    doSuppressCrapsMessages = true;
    showClosingMessage(timeout.Message().value_or("You have been inactive for too long!\n\nYou must give up your seat"),
                       30);
}

void CrapsMessageHandler::onBetAck(const JSONCrapsBetAck& ack) {
    // The request ends first, so that it no longer blocks what the listeners or the waiting action
    // send. The action runs last, when the bet is already confirmed.
    endRequest(Request::BET);
    if (const auto balance = ack.Balance()) config.balance = balance;
    dispatch(BET_WAS_ACCEPTED_BY_SERVER);
    runNext();
}

void CrapsMessageHandler::onBetFail(const JSONCrapsBetFail& fail) {
    endRequest(Request::BET);
    next = {};
    dispatch(BET_FAILED, fail);
}

/// When several bets are returned, the last message has no pattern, unless the table is empty.
void CrapsMessageHandler::onUndoAck(const JSONCrapsBetUndoAck& ack) {
    // Does nothing during a clear. There, each message with a pattern leaves the request pending,
    // so runNext holds the waiting action back until the list is complete.
    endRequest(Request::UNDO);
    if (ack.Pattern())
        hasReturnedBets = true;
    else
        endRequest(Request::CLEAR);
    if (const auto balance = ack.Balance()) config.balance = balance;
    dispatch(REMOVE_UNDONE_BETS, ack);
    runNext();
}

/// The table may list the returned bets before or after this message.
void CrapsMessageHandler::onClearAck(const JSONCrapsBetClearAck&) {
    constexpr double LIST_SECONDS = 0.3;
    // If the list starts 0.1 seconds after this message, the flag is set by the time endClear runs
    // at 0.3 seconds, and the table isn't reported as empty. If no list comes, it is.
    hasReturnedBets ? endClear() : delayedCall(LIST_SECONDS, this, &CrapsMessageHandler::endClear);
}

/// If the table has returned bets one by one, the remaining bets stay on the table.
void CrapsMessageHandler::endClear() {
    endRequest(Request::CLEAR);
    if (!hasReturnedBets && config.balance) dispatch(FELT_CLEARED);
    runNext();
}

void CrapsMessageHandler::onRollInfo(const JSONCrapsRollInfo& info) {
    // Sent while the config still holds the previous roll, so listeners can finish that one before
    // its values are overwritten.
    if (config.isShowingRoll()) dispatch(ROLL_OVERTAKEN);
    config.dice1 = pipsOf(info.Dice1);
    config.dice2 = pipsOf(info.Dice2);
    config.point = info.Point.toInt();
    config.resultName = info.ResultName();
    config.resultTicker = info.ResultTicker().value_or("");
    // An empty amount marks the total as missing. While the roll is shown, isRollTotalPending
    // relies on this.
    config.winAmount.reset();
    dispatch(ROLL);
    // The roll request stays pending until the total arrives, but the total gets its own 5
    // seconds. If the dice come after 4 seconds, the timer expires 9 seconds after the request,
    // not 5.
    startTimeout();
}

void CrapsMessageHandler::onBetWon(const JSONCrapsBetWon& bet) {
    if (const BetKind* zone = zoneOf(bet)) config.wins.push_back({zone, bet.Won()});
}

void CrapsMessageHandler::onBetLost(const JSONCrapsBetLost& bet) {
    if (const BetKind* zone = zoneOf(bet)) config.losses.push_back({zone, std::nullopt});
}

void CrapsMessageHandler::onBetPushed(const JSONCrapsBetPushed& bet) {
    const BetKind* const zone = zoneOf(bet);
    if (!zone) return;
    config.pushedBets.push_back({zone, bet.Won()});
    // A pushed bet that also pays is in both lists, so code that adds up both would count its win
    // twice.
    if (bet.Won()) config.wins.push_back({zone, bet.Won()});
}

void CrapsMessageHandler::onWinningsTotal(const JSONCrapsWinningsTotal& total) {
    // A total can arrive after the game went on without it. If the player has requested the next
    // roll by then, no roll is shown yet, and the new request must stay pending.
    if (config.isShowingRoll()) endRequest(Request::ROLL);
    if (const auto balance = total.Balance()) config.balance = balance;
    config.winAmount = total.TotalWon().value_or(ChipType(0, config.minBet.currency()));
    // A win of 10 is a WIN even if other bets lost. With a win of 0, one lost bet makes it a LOSS,
    // and pushed bets alone give NO_RES.
    config.result_type = config.winAmount->value() > 0 ? ResultType::WIN
                         : config.losses.empty()       ? ResultType::NO_RES
                                                       : ResultType::LOSS;
    dispatch(UPDATE_BALANCE_AT_END_OF_ROLL);
}

void CrapsMessageHandler::onRollFail(const JSONCrapsRollFail& fail) {
    endRequest(Request::ROLL);
    const std::string text = fail.ErrorMsg();
    if (text.find("Player loss limit exceeded") != text.npos) {
        std::vector<const BetKind*> refused;
        for (const auto& bet : fail.Bets) {
            const auto place = bet.Place();
            // A refused bet without a place matches all rows with its code. With the place "6",
            // only the row for 6 is taken.
            for (const BetKind& row : DropzoneXML::ROWS)
                if (row.code == bet.Pattern() && (!place || *place == std::to_string(row.place)))
                    refused.push_back(&row);
        }
        if (const auto balance = fail.Balance()) config.balance = balance;
        dispatch(LOSS_LIMIT_EXCEEDED_FROM_ALTERNATE_GAME, refused);
    } else {
        const bool hasPushed = text.find("no bets have been done") != text.npos && !config.pushedBets.empty();
        config.statusMessage =
            hasPushed ? CrapsConfig::PLACE_YOUR_BETS : "Ignoring ROLL request: there is no pass line bet";
    }
    // Comes last in both cases, so listeners find the new balance or status text already in the
    // config.
    dispatch(RESET_ROLL);
}

}  // namespace craps
