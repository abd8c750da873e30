/*
 * Creates the slot machine and its message handler and joins them: table events go to methods of
 * the machine, while its requests to close the game or show the cashier are answered here. The
 * machine has to exist before the connection is made, because the listeners are bound to its raw
 * pointer. Both work on the controller's one config, so what the handler stores there is visible
 * to the machine.
 */
#include "jackpotslot/JackpotSlotMachineController.h"

#include "services/UserInfo.h"

namespace jackpotslot {

namespace {

// Each row pairs the name under which a sound is registered with the middle part of its file name.
// Names may share a file: spin_end and spin_end1 to spin_end5 are all Reelstop_A.
constexpr std::pair<const char*, const char*> SOUNDS[] = {
    {"bg_ambient", "BG_Ambient_loop"},
    {"bg_music", "BG_Music_loop"},
    {"entry_music", "Entry_Music"},
    {"feature_transition", "Bonus_Game_Transition"},
    {"button_click", "Click3"},
    {"spinning_loop", "reelspinning_loop"},
    {"spin_pull", "Reelspin_pull"},
    {"spin_end", "Reelstop_A"},
    {"spin_end1", "Reelstop_A"},
    {"spin_end2", "Reelstop_A"},
    {"spin_end3", "Reelstop_A"},
    {"spin_end4", "Reelstop_A"},
    {"spin_end5", "Reelstop_A"},
    {"sign1", "Beach_Babe_Symbol"},
    {"sign2", "Beach_Babe_Symbol"},
    {"sign3", "Beach_Babe_Symbol"},
    {"sign4", "Beach_Babe_Symbol"},
    {"sign5", "Beach_Babe_Symbol"},
    {"sign6", "Beach_Babe_Symbol"},
    {"sign7", "Sportscar_Symbol"},
    {"sign8", "Speedboat_Symbol"},
    {"sign9", "Freespins"},
    {"sign10", "Wild"},
    {"sign11", "Bonus_Symbol"},
    {"small_win", "Small_Win"},
    {"med_win", "Med_Win"},
    {"big_win", "Big_Win"},
    {"maxbet", "Spin_MaxBet_select"},
};

}  // namespace

// ---------------------------------------------------------------- loading

void JackpotSlotMachineController::loadSounds() {
    // For example, "big_win" is loaded from "WRHO_Big_Win_v1".
    for (const auto& [name, file] : SOUNDS) sounds.add(name, assets->sound("WRHO_" + std::string(file) + "_v1"));
}

bool JackpotSlotMachineController::loadSkin() {
    // This one texture decides whether the skin is there. Without it, config is left unchanged and
    // the caller gets false.
    if (!assets->findTexture("Wrenhollow_game_bg")) return false;
    config.layout = WRENHOLLOW_LAYOUT;
    config.textureManager = JackpotSlotMachineTextureManager::from(*assets);
    return true;
}

void JackpotSlotMachineController::startGame() {
    // The machine keeps a reference to config, so the dialog layer and the nickname are filled in
    // before it is created.
    config.dialogID = dialogID;
    // A name from the game descriptor takes precedence over the nickname of the user.
    config.nickname = gameDescriptor.playerName.empty() ? UserInfo::getInstance().nickName : gameDescriptor.playerName;
    slotMachine = add<JackpotSlotMachine>(config);
    slotMachine->on(JackpotSlotMachine::CLOSE_CLICK, this, &JackpotSlotMachineController::closeGameRequest);
    slotMachine->on(JackpotSlotMachine::SHOW_CASHIER, this, [this] {
        // The handler is null until connectToTable has run; a click on the cashier before that
        // does nothing.
        if (handler) handler->sendRebuyInfoReq(0);
    });
}

void JackpotSlotMachineController::connectToTable() {
    handler = make<JackpotSlotMachineMessageHandlerJSON>(config);
    // The listeners are attached before connecting, so that the events of the first messages
    // already find them.
    listenToTable();
    listenToBuyins(handler);
    connect(handler);
}

void JackpotSlotMachineController::listenToTable() {
    using Table = JackpotSlotMachineMessageHandlerJSON;
    JackpotSlotMachine* const machine = slotMachine.get();
    // This goes through a lambda because start needs the handler itself, which the event doesn't
    // supply.
    handler->on(SlotMessageHandler::SLOT_ALL_READY, this, [this] { slotMachine->start(*handler); });
    handler->on(SlotMessageHandler::SLOT_TABLE_INFO, machine, &JackpotSlotMachine::receiveDenominations);
    handler->on(SlotMessageHandler::SLOT_WINDOW_INIT, machine, &JackpotSlotMachine::receiveInitData);
    handler->on(SlotMessageHandler::SLOT_WINDOW, machine, &JackpotSlotMachine::receiveSpinStartData);
    handler->on(SlotMessageHandler::SLOT_FREE_SPINS_REMAINING, machine, &JackpotSlotMachine::receiveFreeSpinData);
    handler->on(SlotMessageHandler::SLOT_AUTO_SPINS_REMAINING, machine, &JackpotSlotMachine::receiveAutoSpinData);
    handler->on(SlotMessageHandler::SLOT_TOTAL_WINNINGS, machine, &JackpotSlotMachine::receiveSpinWinData);
    handler->on(SlotMessageHandler::SLOT_BALANCE, machine, &JackpotSlotMachine::receivePlayerBalance);
    handler->on(SlotMessageHandler::SLOT_BET_REQUEST, machine, &JackpotSlotMachine::receiveBetRequest);
    handler->on(SlotMessageHandler::SLOT_STOP_NOW, machine, &JackpotSlotMachine::reset);
    handler->on(SlotMessageHandler::SLOT_RESTART_NOW, machine, &JackpotSlotMachine::restart);
    handler->on(Table::JACKPOT_AMOUNT_UPDATE, machine, &JackpotSlotMachine::receiveJackpots);
    handler->on(Table::JACKPOT_WHEEL_LAYOUT_READY, machine, &JackpotSlotMachine::receiveWheelLayout);
    handler->on(Table::JACKPOT_WHEEL_TRIGGERED, machine, &JackpotSlotMachine::receiveWheelBonus);
}

/// A bonus wheel that was interrupted has hidden the balance on the web page around the app.
void JackpotSlotMachineController::dispose() {
    // Without a handler, no wheel message can have hidden the balance, so there is nothing to show
    // again.
    if (handler) UserInfo::getInstance().showCustomerBalance();
    SlotGame::dispose();
}

}  // namespace jackpotslot
