#include "reels/SlotGame.h"

#include "shell/DialogManager.h"

namespace reels {

void SlotGame::listenToPurse(std::shared_ptr<SlotClient> table) {
    client = std::move(table);
    client->on(SlotClient::SLOT_SHOW_BUY_IN_DIALOG, this, [this](const BuyinOffer& offer) {
        delayedCall(1, this, &SlotGame::removePreloader);
        askForBuyin(offer, &SlotGame::onBuyinChosen);
    });
    client->on(SlotClient::SLOT_SHOW_REBUY_IN_DIALOG, this,
               [this](const BuyinOffer& offer) { askForBuyin(offer, &SlotGame::onRebuyChosen); });
    client->on(SlotClient::SLOT_REBUY_SUCCESS, this, [this](const ChipType& balance) {
        showBalance(balance);
        setControlsEnabled(true);
    });
    client->on(SlotClient::SLOT_REBUY_FAIL, this, &SlotGame::showMessage);
}

void SlotGame::showMessage(const std::string& text) {
    setControlsEnabled(false);
    DialogManager::getInstance().showGpuMessageDialog({.layer = dialogID, .text = text});
    whenClear(dialogID, this, &SlotGame::goOn);
}

void SlotGame::askForBuyin(const BuyinOffer& offer, void (SlotGame::*onAnswered)(int, const ChipType&)) {
    setControlsEnabled(false);
    // The controls stay disabled until this dialog is answered, even if a message dialog closes before.
    cancelWhenClear(this, &SlotGame::goOn);
    question.close();
    question = DialogManager::getInstance().showGpuBuyinDialog({.layer = dialogID,
                                                                .least = offer.least,
                                                                .most = offer.most,
                                                                .usual = offer.usual,
                                                                .onComplete = {this, onAnswered}});
}

void SlotGame::onBuyinChosen(int answer, const ChipType& amount) {
    if (answer != Dialog::DLG_ACTION_YES) return closeGameNoRequest();
    client->sendGameJoin(0, amount);
    core::playSound("deposit");
}

void SlotGame::onRebuyChosen(int answer, const ChipType& amount) {
    if (answer != Dialog::DLG_ACTION_YES) return setControlsEnabled(true);
    client->sendRebuyReq(amount, 0);
    core::playSound("deposit");
}

}  // namespace reels
