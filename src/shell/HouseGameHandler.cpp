/*
 * Brings the player to a seat with chips, and offers more chips later. After the connection, a
 * seat is requested once, either at once or when the table's state is complete. The server's reply
 * leads to a buy-in dialog or directly to joining, and `onJSONPlayerEnter` confirms the seat.
 * `isSeatRequested` and `hasSeat` carry this progress across messages and reconnects.
 */
#include "shell/HouseGameHandler.h"

#include "shell/DialogManager.h"

namespace shell {

namespace {

/// The offers of a buy-in and of a rebuy contain the same limits.
template <class Offer>
BuyinDialog dialogFor(const Offer& offer, const std::string& layer) {
    return {.layer = layer,
            .min = offer.MinChips().value_or(ChipType()),
            .max = offer.MaxChips().value_or(ChipType()),
            .initial = offer.DefaultChips().value_or(ChipType())};
}

}  // namespace

// The messages listed here are tried first. The base class receives a message only if none of them
// matches.
bool HouseGameHandler::onMessage(const JSONMessageBase& message) {
    return message.dispatchTo(
               this, &HouseGameHandler::onJSONRebuyInfoAck,
               [this](const JSONGSEnd&) {
                   takeSeat();
                   onTableStateComplete();
               },
               [this](const JSONRebuyAck& ack) {
                   if (const auto balance = ack.Balance()) dispatch(UPDATE_BALANCE, *balance);
               }) ||
           GameBaseMessageHandlerJSON::onMessage(message);
}

// ---------------------------------------------------------------- seat

void HouseGameHandler::onSocketConnected() {
    // After a reconnect, a buy-in that wasn't completed starts again.
    isSeatRequested = hasSeat;
    GameBaseMessageHandlerJSON::onSocketConnected();
}

// A new connection starts without a confirmed seat. With `AFTER_TABLE_STATE`, the base class isn't
// called, and the request waits for `takeSeat`.
void HouseGameHandler::onJSONConnectGameAck(const JSONConnectGameAck& ack) {
    hasSeat = false;
    isSeatRequested = seatTiming == SeatTiming::ON_CONNECT;
    if (isSeatRequested) GameBaseMessageHandlerJSON::onJSONConnectGameAck(ack);
}

void HouseGameHandler::takeSeat() {
    // Sets the flag and tests its old value in one step, so only the first call on a connection
    // sends a request.
    if (!std::exchange(isSeatRequested, true)) sendClaimSeatReq(seat);
}

void HouseGameHandler::onJSONPlayerEnter(const JSONPlayerEnter& player) {
    GameBaseMessageHandlerJSON::onJSONPlayerEnter(player);
    hasSeat = true;
    if (const auto balance = player.Balance()) dispatch(UPDATE_BALANCE, *balance);
}

void HouseGameHandler::onJSONClaimSeatAck(const JSONClaimSeatAck& ack) {
    dispatch(PreloaderEvent::HIDE_PRELOADER);
    GameBaseMessageHandlerJSON::onJSONClaimSeatAck(ack);
}

void HouseGameHandler::onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack) {
    BuyinDialog dialog = dialogFor(ack, dialogID);
    // The seat is kept, because the answers to this dialog and to later rebuy offers need it.
    seat = ack.Seat.toInt();
    // Limits of 0 and 0 mean no choice, so the player joins without a dialog. Limits of 5 and 500
    // lead to the dialog.
    usePlayersFullBalance = dialog.min.value() == 0 && dialog.max.value() == 0;
    dispatch(PreloaderEvent::HIDE_PRELOADER);
    if (usePlayersFullBalance) return sendGameJoin(seat, dialog.max);
    dialog.onComplete = {this, &HouseGameHandler::onBuyinChosen};
    ask(dialog);
}

/// The server may repeat an offer. Only the latest one is valid.
void HouseGameHandler::ask(const BuyinDialog& dialog) {
    question = DialogManager::getInstance().showGpuBuyinDialog(dialog);
}

void HouseGameHandler::onBuyinChosen(int answer, const ChipType& amount) {
    if (answer != Dialog::DLG_ACTION_YES) return closeTable();
    sendGameJoin(seat, amount);
    onDeposit();
}

void HouseGameHandler::onJSONRebuyInfoAck(const JSONRebuyInfoAck& offer) {
    BuyinDialog dialog = dialogFor(offer, dialogID);
    dialog.onComplete = {this, &HouseGameHandler::onRebuyChosen};
    // Runs before the dialog opens and gets it by reference, so a game can still change its
    // contents.
    onRebuyOffered(offer, dialog);
    ask(dialog);
}

void HouseGameHandler::onRebuyChosen(int answer, const ChipType& amount) {
    if (answer != Dialog::DLG_ACTION_YES) return onRebuyDeclined();
    sendRebuyReq(amount, seat);
    onDeposit();
}

}  // namespace shell
