#include "blackjack/SPBlackJackMessageHandlerJSON.h"

namespace blackjack {

using namespace connection;

bool SPBlackJackMessageHandlerJSON::onMessage(const JSONMessageBase& message) {
    return message.handOver(
               this, [this](const JSONBJBetReq&) { dispatch(START_HAND); },
               [this](const JSONBJBetFail& fail) {
                   showMessage(fail.Msg(), 30);
                   dispatch(START_HAND);
               },
               [this](const JSONBJCardDisplay& card) {
                   dispatch(SHOW_CARD, {std::atoi(card.CardValue().c_str()), card.Seat.toInt(), card.Index.toInt()});
               },
               [this](const JSONBJActionReq& request) { dispatch(SHOW_ACTION_CONTROLS, request.Actions.toInt()); },
               [this](const JSONBJActionUpdate& update) {
                   dispatch(UPDATE_ACTION_FROM_SERVER, {update.Action.toInt(), update.Amount().value_or(ChipType()),
                                                        update.Balance().value_or(ChipType())});
               }) ||
           HouseGameHandler::onMessage(message);
}

void SPBlackJackMessageHandlerJSON::sendBet(const ChipType& amount) {
    send<JSONBJBet>([&](auto& bet) {
        bet.Seat = seat;
        bet.Amount = amount;
    });
}

void SPBlackJackMessageHandlerJSON::sendAction(int action) {
    send<JSONBJAction>([&](auto& message) {
        message.Seat = seat;
        message.Action = action;
    });
}

}  // namespace blackjack
