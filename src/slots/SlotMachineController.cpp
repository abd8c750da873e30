#include "slots/SlotMachineController.h"

namespace slots {

using core::playSound;
using core::SoundManager;

SlotMachineController::SlotMachineController(const SlotTitle& title)
    : HouseGameController({"SLOT_RAND_", 1, 1, 1}), title(title) {}

// ---------------------------------------------------------------- getting ready

void SlotMachineController::loadSounds() {
    for (const auto& [name, file] : SLOT_SOUNDS)
        sounds.add(name, assets->sound(std::string(title.sounds) + " - " + file));
}

void SlotMachineController::loadSkin() {
    config.layout = title.layout;
    config.textureManager = title.textures(*assets);
}

void SlotMachineController::startGame() {
    config.dialogID = dialogID;
    slotMachine = add<SlotMachine>(config);
    slotMachine->on(ControlPanelManager::CLOSE_CLICK, this, &SlotMachineController::closeGameRequest);
}

void SlotMachineController::connectToTable() {
    handler = make<SlotMachineMessageHandlerJSON>(config);
    listenToMachine();
    listenToPurse();
    connect(handler);
}

void SlotMachineController::removePreloader() {
    SoundManager::getInstance().playSound("background", 1, 0, 999999);
    HouseGameController::removePreloader();
}

// ---------------------------------------------------------------- the table

void SlotMachineController::listenToMachine() {
    SlotMachine* machine = slotMachine.get();
    handler->on(SlotClient::SLOT_ALL_READY, this, [this] { slotMachine->start(*handler, gameDescriptor.bPlaySounds); });
    handler->on(SlotClient::SLOT_TABLE_INFO, machine, &SlotMachine::receiveDenominations);
    handler->on(SlotClient::SLOT_WINDOW_INIT, machine, &SlotMachine::receiveInitData);
    handler->on(SlotClient::SLOT_WINDOW, machine, &SlotMachine::receiveSpinStartData);
    handler->on(SlotClient::SLOT_FREE_SPINS_REMAINING, machine, &SlotMachine::receiveFreeSpinData);
    handler->on(SlotClient::SLOT_AUTO_SPINS_REMAINING, machine, &SlotMachine::receiveAutoSpinData);
    handler->on(SlotClient::SLOT_TOTAL_WINNINGS, machine, &SlotMachine::receiveSpinWinData);
    handler->on(SlotClient::SLOT_BALANCE, machine, &SlotMachine::receivePlayerBalance);
    handler->on(SlotClient::SLOT_BET_REQUEST, machine, &SlotMachine::receiveBetRequest);
    handler->on(SlotClient::SLOT_STOP_NOW, machine, &SlotMachine::reset);
    handler->on(SlotClient::SLOT_RESTART_NOW, machine, &SlotMachine::restart);
    handler->on(SlotClient::SLOT_BET_FAILED, this, [this](const std::string& text) {
        slotMachine->receiveAutoSpinData(0);
        showMessage(text);
    });
}

void SlotMachineController::listenToPurse() {
    handler->on(SlotClient::SLOT_SHOW_BUY_IN_DIALOG, this, [this](const BuyinOffer& offer) {
        delayedCall(1, this, &SlotMachineController::removePreloader);
        askForBuyin(offer, &SlotMachineController::onBuyinChosen);
    });
    handler->on(SlotClient::SLOT_SHOW_REBUY_IN_DIALOG, this,
                [this](const BuyinOffer& offer) { askForBuyin(offer, &SlotMachineController::onRebuyChosen); });
    handler->on(SlotClient::SLOT_REBUY_SUCCESS, this, [this](const ChipType& balance) {
        slotMachine->receivePlayerBalance(balance);
        slotMachine->enableAll();
    });
    handler->on(SlotClient::SLOT_REBUY_FAIL, this, &SlotMachineController::showMessage);
}

/// The machine waits until the player has read it.
void SlotMachineController::showMessage(const std::string& text) {
    slotMachine->disableAll();
    DialogManager::getInstance().showGpuMessageDialog(
        {.layer = dialogID, .text = text, .onComplete = {slotMachine.get(), &SlotMachine::enableAll}});
}

void SlotMachineController::askForBuyin(const BuyinOffer& offer,
                                        void (SlotMachineController::*onAnswered)(int, const ChipType&)) {
    slotMachine->disableAll();
    DialogManager::getInstance().showGpuBuyinDialog({.layer = dialogID,
                                                     .least = offer.least,
                                                     .most = offer.most,
                                                     .usual = offer.usual,
                                                     .onComplete = {this, onAnswered}});
}

void SlotMachineController::onBuyinChosen(int answer, const ChipType& amount) {
    if (answer != Dialog::DLG_ACTION_YES) return closeGameNoRequest();
    handler->sendGameJoin(0, amount);
    playSound("deposit");
}

void SlotMachineController::onRebuyChosen(int answer, const ChipType& amount) {
    if (answer != Dialog::DLG_ACTION_YES) return slotMachine->enableAll();
    handler->sendRebuyReq(amount, 0);
    playSound("deposit");
}

// ---------------------------------------------------------------- out of sight

void SlotMachineController::gameInBackground() {
    if (slotMachine) slotMachine->gameInBackground();
}

void SlotMachineController::gameInForeground() {
    if (slotMachine) slotMachine->gameInForeground();
}

// ---------------------------------------------------------------- the window

std::shared_ptr<BaseGpuController> PhoneSlot::makeGame(const GameSettings& settings) {
    const SlotTitle* title = SlotTitle::of(settings.gameTypeID);
    return title ? make<SlotMachineController>(*title) : nullptr;
}

}  // namespace slots
