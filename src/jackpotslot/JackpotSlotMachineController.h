/*
 * Opens the slot from the lobby: the scene creates the window, the window creates the controller,
 * and the controller owns the config, the machine and the message handler. The controller fills in
 * the steps that SlotGame leaves open, and passes calls about balance, controls and covering on to
 * the machine.
 */
#pragma once

#include "jackpotslot/JackpotSlotMachine.h"
#include "reels/SlotGame.h"

namespace jackpotslot {

/// The controller of the jackpot slot: loads the assets of Wrenhollow, and connects the machine with the table.
class JackpotSlotMachineController : public SlotGame {
public:
    JackpotSlotMachineController() : SlotGame({"JACKPOTSLOT_RAND_", 1, 1, 0}) {}
    void dispose() override;

protected:
    void loadSounds() override;
    bool loadSkin() override;
    void startGame() override;
    void connectToTable() override;
    void setControlsEnabled(bool enabled) override { slotMachine->setControlsEnabled(enabled); }
    void returnToBetting() override { slotMachine->receiveBetFailed(); }
    void showBalance(const ChipType& balance) override { slotMachine->receivePlayerBalance(balance); }
    void setCovered(bool covered) override {
        // The check allows this call before startGame has created the machine. The forwarding
        // calls above need the machine to exist.
        if (slotMachine) slotMachine->setCovered(covered);
    }

private:
    void listenToTable();

    // Declared before the machine and the handler because both keep references to it: members are
    // destroyed in reverse order, so it goes last.
    JackpotSlotMachineConfig config;
    std::shared_ptr<JackpotSlotMachine> slotMachine;
    std::shared_ptr<JackpotSlotMachineMessageHandlerJSON> handler;
};

class PhoneJackpotSlot : public HouseGameWindow {
public:
    explicit PhoneJackpotSlot(GameVOPtr gameVO)
        : HouseGameWindow(std::move(gameVO), GameLayout{int(STAGE_WIDTH), int(STAGE_HEIGHT), 0.93, 84}) {}

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings&) override {
        return make<JackpotSlotMachineController>();
    }
};

/// Opens the jackpot slot from the lobby.
class PhoneJackpotSlotScene : public HouseGameScene {
public:
    explicit PhoneJackpotSlotScene(GameVOPtr gameVO)
        : HouseGameScene("PhoneJackpotSlotScene", gameVO, make<PhoneJackpotSlot>(gameVO)) {}
};

}  // namespace jackpotslot
