#pragma once

#include "reels/SlotMessageHandler.h"
#include "shell/Dialog.h"
#include "shell/HouseGame.h"

namespace reels {

/// Base class of the controllers of both kinds of slots: message dialogs, and the buy-in and rebuy dialogs of tables
/// with limits.
class SlotGame : public HouseGameController {
public:
    void gameInBackground() override;
    void gameInForeground() override;

protected:
    using HouseGameController::HouseGameController;

    /// Handles refused bets, buy-ins and rebuys. Call it before `connect`.
    void listenToBuyins(std::shared_ptr<SlotMessageHandler> handler);
    /// Disables the controls until the player closes the dialog.
    void showMessage(const std::string& text);

    virtual void setControlsEnabled(bool enabled) = 0;
    /// Ends the wait for a spin after a bet. Does nothing during a spin.
    virtual void returnToBetting() = 0;
    virtual void showBalance(const ChipType& balance) = 0;
    /// While a dialog covers the game, the result of a spin waits, and with it the next automatic spin.
    virtual void setCovered(bool covered) = 0;

private:
    void askForBuyin(const BuyinOffer& offer, void (SlotGame::*onAnswered)(int, const ChipType&));
    void onBuyinChosen(int answer, const ChipType& amount);
    void onRebuyChosen(int answer, const ChipType& amount);
    void enableControls() { setControlsEnabled(true); }
    void uncover() { setCovered(false); }

    std::shared_ptr<SlotMessageHandler> handler;
    /// The dialog for a buy-in or rebuy.
    OwnedDialog question;
};

}  // namespace reels
