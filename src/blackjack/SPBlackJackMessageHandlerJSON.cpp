/*
 * Turns server messages into events for the game and the player's decisions into messages for the
 * server. The seats are joined one after the other: nextSeat counts the connect replies, a claimed
 * seat gets its chips, and the reply to joining requests the next connection until the last seat
 * is reached. The table info then sets isAtTable, after which a lost connection ends the game
 * instead of starting the joining again. isBetPending spans the time from sendBet to the server's
 * answer, so that a rebuy offer in between can release the bet.
 */
#include "blackjack/SPBlackJackMessageHandlerJSON.h"

#include <charconv>

#include "core/Logger.h"
#include "shell/DialogManager.h"

namespace blackjack {

namespace {

// The display type of a card that a split moves. It has a name because onCard accepts this type
// even without a valid card value.
constexpr int REPOSITION = 1;
/// The events for the display types of a card message. All other types are `SHOW_CARD`.
constexpr std::pair<int, const EventType<SPBlackJackCardModel>&> CARD_DISPLAYS[] = {
    {0, SPBlackJackMessageHandlerJSON::DEAL_CARD},
    {REPOSITION, SPBlackJackMessageHandlerJSON::SPLIT_CARD},
    {2, SPBlackJackMessageHandlerJSON::REVEAL_CARD},
};

// Works for every message type with Seat and SubHand. The numbers are not checked here; the
// handlers for cards, values and actions do that with isKnown.
template <class Message>
HandKey handOf(const Message& message) {
    return {message.Seat.toInt(), message.SubHand.toInt()};
}

}  // namespace

bool SPBlackJackMessageHandlerJSON::onMessage(const JSONMessageBase& message) {
    using Self = SPBlackJackMessageHandlerJSON;
    // A type without a handler in this list goes on to HouseGameHandler. That is why ignored
    // messages need an empty handler.
    return message.dispatchTo(
               this, &Self::onCard, &Self::onHandValue, &Self::onActionRequest, &Self::onActionUpdate,
               &Self::onActionFail, &Self::onInsuranceRequest, &Self::onAnimate,
               [this](const JSONBJGSTableInfo&) {
                   // From now on a closed socket starts the countdown to the end of the game, and
                   // a new connection no longer resets nextSeat.
                   isAtTable = true;
                   dispatch(PreloaderEvent::HIDE_PRELOADER);
               },
               [this](const JSONBJTableLimits&) { sendTableLimits(); },
               [this](const JSONBJBetReq&) { dispatch(START_HAND); },
               [this](const JSONPlayerTurn& turn) { dispatch(CHANGE_SELECTED_SEAT, handOf(turn)); },
               [this](const JSONPlayerSitOut&) { dispatch(HIDE_ALL_CONTROLS); },
               [this](const JSONBJBetFail& fail) {
                   // Cleared here so that a later rebuy offer doesn't report the same bet as
                   // failed a second time.
                   isBetPending = false;
                   showMessage(fail.Msg(), 30);
                   dispatch(BET_FAILED);
               },
               [this](const JSONBJInsuranceFail& fail) {
                   showMessage(fail.ErrMsg(), 15);
                   dispatch(INSURANCE_FAILED);
               },
               [this](const JSONBJBetAck&) { isBetPending = false; },
               // Ignored, because the next message contains the same information.
               [](const JSONBJInsuranceAck&) {}, [](const JSONBJPlayerTurn&) {}, [](const JSONPlayerSitIn&) {}) ||
           HouseGameHandler::onMessage(message);
}

// ---------------------------------------------------------------- three seats

/// Called for each seat, because each seat needs its own request.
void SPBlackJackMessageHandlerJSON::onJSONConnectGameAck(const JSONConnectGameAck& ack) {
    // The inherited seat is set only while the base class handles the reply. With three seats, the
    // replies use 0, 1 and 2; a further one would skip the base class and only send the limits.
    seat = nextSeat++;
    if (seat < MAX_SEATS) HouseGameHandler::onJSONConnectGameAck(ack);
    seat = 0;
    sendTableLimits();
}

void SPBlackJackMessageHandlerJSON::onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack) {
    const ChipType most = ack.MaxChips().value_or(ChipType());
    const int claimed = ack.Seat.toInt();
    // Later seats join without asking the player, with the amount kept from seat 0 or, if there is
    // none, the most that the server allows. Seat 0 and claims without a positive maximum are left
    // to the base class.
    if (claimed > 0 && most.value() > 0) return sendGameJoin(claimed, gameJoinChips.value_or(most));
    HouseGameHandler::onJSONClaimSeatAckV2(ack);
    // Messages that don't concern a single hand use the first seat.
    seat = 0;
}

void SPBlackJackMessageHandlerJSON::sendGameJoin(int number, const ChipType& amount) {
    // Only the first seat's amount is kept, because the claims of the other seats read it.
    if (number == 0) gameJoinChips = amount;
    HouseGameHandler::sendGameJoin(number, amount);
}

void SPBlackJackMessageHandlerJSON::onJSONGameJoinAck(const JSONGameJoinAck& ack) {
    // With three seats, the replies for seats 0 and 1 request the next connection, and the reply
    // for seat 2 goes to the base class.
    ack.Seat.toInt() < MAX_SEATS - 1 ? sendConnectGameRequest() : HouseGameHandler::onJSONGameJoinAck(ack);
}

void SPBlackJackMessageHandlerJSON::onRebuyOffered(const JSONRebuyInfoAck& offer, BuyinDialog& dialog) {
    dialog.text = "Rebuy?";
    dialog.timeout = std::max(0, offer.TODisplay.toInt());
    // The server may send the offer instead of a reply to a bet. Then the player can bet again.
    if (std::exchange(isBetPending, false)) dispatch(BET_FAILED);
}

void SPBlackJackMessageHandlerJSON::playerLeaves() {
    // Each seat was joined by its own request, so each is left by its own, before the disconnect
    // message.
    for (int number = 0; number < MAX_SEATS; ++number) sendPlayerLeave(number);
    sendDisconnectMsg();
}

// ---------------------------------------------------------------- lost connection

void SPBlackJackMessageHandlerJSON::onSocketClosed() {
    constexpr double RECONNECT_TIMEOUT = 20;
    // The exchange lets only the first loss start the countdown. Further closings during these 20
    // seconds don't extend it.
    if (isAtTable && !std::exchange(isConnectionLost, true))
        delayedCall(RECONNECT_TIMEOUT, this, &SPBlackJackMessageHandlerJSON::endInterruptedGame);
    HouseGameHandler::onSocketClosed();
}

void SPBlackJackMessageHandlerJSON::onSocketConnected() {
    // Joining the table begins with the first seat.
    if (!isAtTable) nextSeat = 0;
    HouseGameHandler::onSocketConnected();
}

void SPBlackJackMessageHandlerJSON::onJSONReconnectAck(const JSONReconnectAck& ack) {
    HouseGameHandler::onJSONReconnectAck(ack);
    // Even a successful reconnection ends the game, without waiting for the rest of the countdown.
    endInterruptedGame();
}

void SPBlackJackMessageHandlerJSON::onJSONReconnectFail(const JSONReconnectFail& fail) {
    HouseGameHandler::onJSONReconnectFail(fail);
    endInterruptedGame();
}

/// Ends the game, because the interrupted hand can't be shown any more.
void SPBlackJackMessageHandlerJSON::endInterruptedGame() {
    // The countdown and the replies to a reconnection both lead here. Cancelling the countdown
    // keeps it from showing the message again.
    cancelCall(this, &SPBlackJackMessageHandlerJSON::endInterruptedGame);
    // Don't replace a final message from the server.
    if (isMessageKept()) return;
    showClosingMessage("We lost connection to your game. Please check your connection and try again.", 20,
                       "CONNECTION PROBLEM");
}

// ---------------------------------------------------------------- messages from the server

bool SPBlackJackMessageHandlerJSON::isKnown(const HandKey& hand) const {
    if (hand.isKnown()) return true;
    Logger::log("There is no hand " + std::to_string(hand.subhandID) + " at seat " + std::to_string(hand.seatID));
    return false;
}

void SPBlackJackMessageHandlerJSON::onCard(const JSONBJCardDisplay& display) {
    // A card shows that the bet was accepted, so a rebuy offer after it must not report a failed
    // bet.
    isBetPending = false;
    const std::string text = display.CardValue();
    SPBlackJackCardModel card{handOf(display), -1, display.Index.toInt()};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), card.cardValue);
    // Accepts -1 up to the deck's size minus 2: a deck of 53 pictures allows -1 to 51. Text that
    // isn't a number leaves the value at -1 but sets the error, so it is refused as well.
    const bool isValid =
        error == std::errc() && card.cardValue >= -1 && card.cardValue < int(config.gpuAssets.deck.size()) - 1;
    // A split moves a card that is already on the table, so its value isn't needed.
    if (!isValid && display.DisplayType() != REPOSITION) return Logger::log("There is no card " + text);
    if (!isKnown(card.hand)) return;
    for (const auto& [type, event] : CARD_DISPLAYS)
        if (display.DisplayType() == type) return void(dispatch(event, card));
    dispatch(SHOW_CARD, card);
}

void SPBlackJackMessageHandlerJSON::onHandValue(const JSONBJHandValue& value) {
    if (isKnown(handOf(value))) dispatch(SHOW_HAND_VALUE, {handOf(value), value.Value1.toInt(), value.Value2.toInt()});
}

void SPBlackJackMessageHandlerJSON::onActionRequest(const JSONBJActionReq& request) {
    const HandKey hand = handOf(request);
    // The dealer is excluded first, so a request for the dealer's hand is dropped without an entry
    // in the log.
    if (hand.seatID != DEALER && isKnown(hand))
        dispatch(SHOW_ACTION_CONTROLS, {hand, request.Actions.toInt(), request.DoubleDefault()});
}

void SPBlackJackMessageHandlerJSON::onActionUpdate(const JSONBJActionUpdate& update) {
    const HandKey hand = handOf(update);
    // A missing amount becomes 0, but a missing balance stays empty, so that the table keeps the
    // balance it has.
    if (hand.seatID != DEALER && isKnown(hand))
        dispatch(UPDATE_ACTION_FROM_SERVER,
                 {hand, update.Action.toInt(), update.Amount().value_or(ChipType()).value(), update.Balance()});
}

void SPBlackJackMessageHandlerJSON::onActionFail(const JSONBJActionFail& fail) {
    showMessage(fail.ErrMsg(), 15);
    // Has to follow showMessage, because it waits for the dialog that was just opened under
    // dialogID.
    whenClear(dialogID, this, &SPBlackJackMessageHandlerJSON::onRefusalMessageClosed);
}

void SPBlackJackMessageHandlerJSON::onInsuranceRequest(const JSONBJInsuranceReq& request) {
    const HandKey hand{request.Seat.toInt()};
    if (hand.seatID == DEALER || !isKnown(hand)) return;
    // Without a usual bet, the least one is offered. A usual bet below the least is raised to it:
    // 5 with a least bet of 10 becomes 10.
    const ChipType least = request.MinBet().value_or(ChipType()), usual = request.DefaultBet().value_or(least);
    dispatch(SHOW_INSURANCE_CONTROLS, {hand.seatID, usual.value() > least.value() ? usual : least});
}

void SPBlackJackMessageHandlerJSON::onAnimate(const JSONAnimate& animation) {
    constexpr int HAS_BLACKJACK = 8, NO_BLACKJACK = 9;
    const int type = animation.Type.toInt();
    // Both results start the same event, which doesn't tell them apart.
    if (type == HAS_BLACKJACK || type == NO_BLACKJACK) dispatch(DO_DEALER_CARD_PEEK);
}

// ---------------------------------------------------------------- messages to the server

void SPBlackJackMessageHandlerJSON::sendTableLimits() {
    // Sent after each connect reply, and again when the server sends its own table limits message.
    send<JSONBJSetTableLimits>([&](auto& limits) {
        limits.MinBet = config.minBet;
        limits.MaxBet = config.maxBet;
        limits.BetIncrement = config.betIncrement;
    });
}

void SPBlackJackMessageHandlerJSON::sendBet(const SeatStake& bet) {
    isBetPending = true;
    send<JSONBJBet>([&](auto& message) {
        message.Seat = bet.seatID;
        // The amount must be present here, unlike in actions and insurance, where it may be empty.
        message.Amount = *bet.amount;
        message.Secret = false;
    });
}

void SPBlackJackMessageHandlerJSON::sendAction(const SeatStake& action) {
    send<JSONBJAction>([&](auto& message) {
        message.Seat = action.seatID;
        if (action.amount) message.Amount = *action.amount;
        message.Secret = false;
        message.Action = action.action;
    });
}

void SPBlackJackMessageHandlerJSON::sendInsurance(const SeatStake& insurance) {
    send<JSONBJInsurance>([&](auto& message) {
        message.Seat = insurance.seatID;
        if (insurance.amount) message.Amount = *insurance.amount;
        message.Secret = false;
        // The presence of an amount is the decision itself: with one the insurance is taken,
        // without one it is declined.
        message.TakeInsurance = insurance.amount.has_value();
    });
}

void SPBlackJackMessageHandlerJSON::sendAutoInsurance(bool isAutomatic) {
    send<JSONBJAutoInsurance>([&](auto& message) {
        message.Seat = 0;
        message.EnableAuto = isAutomatic;
        message.TakeInsurance = false;
    });
}

}  // namespace blackjack
