#pragma once

#include "reels/SlotClient.h"
#include "shell/HouseGame.h"
#include "shell/LastingQuestion.h"

namespace reels {

/// What both kinds of slots do alike between their table and their player: messages, and the chips that a table with
/// limits asks for.
class SlotGame : public HouseGameController {
protected:
    using HouseGameController::HouseGameController;

    /// Before `connect`.
    void listenToPurse(std::shared_ptr<SlotClient> client);
    /// The machine waits until the player has read it.
    void showMessage(const std::string& text);

    virtual void setControlsEnabled(bool enabled) = 0;
    virtual void showBalance(const ChipType& balance) = 0;

private:
    void askForBuyin(const BuyinOffer& offer, void (SlotGame::*onAnswered)(int, const ChipType&));
    void onBuyinChosen(int answer, const ChipType& amount);
    void onRebuyChosen(int answer, const ChipType& amount);
    void goOn() { setControlsEnabled(true); }

    std::shared_ptr<SlotClient> client;
    LastingQuestion question;
};

}  // namespace reels
