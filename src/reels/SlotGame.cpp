#include "reels/SlotGame.h"

#include "shell/DialogManager.h"

namespace reels {

void SlotGame::gameInBackground() {
    HouseGameController::gameInBackground();
    cancelCall(this, &SlotGame::uncover);
    setCovered(true);
}

void SlotGame::gameInForeground() {
    HouseGameController::gameInForeground();
    // The next dialog may open at once, for example when a new level also brings a badge.
    delayedCall(0.3, this, &SlotGame::uncover);
}

void SlotGame::listenToBuyins(std::shared_ptr<SlotMessageHandler> table) {
    handler = std::move(table);
    for (const auto& refusal : {SlotMessageHandler::SLOT_BET_FAILED, SlotMessageHandler::SLOT_REBUY_FAIL})
        handler->on(refusal, this, [this](const std::string& text) {
            returnToBetting();
            showMessage(text);
        });
    handler->on(SlotMessageHandler::SLOT_SHOW_BUY_IN_DIALOG, this, [this](const BuyinOffer& offer) {
        // Only the handler's first event counts. A direct call would let the first bet request start the music again.
        delayedCall(1, this, [this] { handler->dispatch(PreloaderEvent::HIDE_PRELOADER); });
        askForBuyin(offer, &SlotGame::onBuyinChosen);
    });
    handler->on(SlotMessageHandler::SLOT_SHOW_REBUY_IN_DIALOG, this,
                [this](const BuyinOffer& offer) { askForBuyin(offer, &SlotGame::onRebuyChosen); });
    handler->on(SlotMessageHandler::SLOT_REBUY_SUCCESS, this, [this](const ChipType& balance) {
        showBalance(balance);
        setControlsEnabled(true);
    });
}

void SlotGame::showMessage(const std::string& text) {
    setControlsEnabled(false);
    DialogManager::getInstance().showGpuMessageDialog({.layer = dialogID, .text = text});
    whenClear(dialogID, this, &SlotGame::enableControls);
}

void SlotGame::askForBuyin(const BuyinOffer& offer, void (SlotGame::*onAnswered)(int, const ChipType&)) {
    setControlsEnabled(false);
    // The controls stay disabled until this dialog is answered, even if a message dialog closes before.
    cancelWhenClear(this, &SlotGame::enableControls);
    question = DialogManager::getInstance().showGpuBuyinDialog({.layer = dialogID,
                                                                .min = offer.min,
                                                                .max = offer.max,
                                                                .initial = offer.initial,
                                                                .onComplete = {this, onAnswered}});
}

void SlotGame::onBuyinChosen(int answer, const ChipType& amount) {
    if (answer != Dialog::DLG_ACTION_YES) return closeGameNoRequest();
    handler->sendGameJoin(0, amount);
    playSound("deposit");
}

void SlotGame::onRebuyChosen(int answer, const ChipType& amount) {
    // The server may have sent the offer instead of a reply to a bet.
    returnToBetting();
    if (answer != Dialog::DLG_ACTION_YES) return setControlsEnabled(true);
    handler->sendRebuyReq(amount, 0);
    playSound("deposit");
}

}  // namespace reels
