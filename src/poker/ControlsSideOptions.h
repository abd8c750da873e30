#pragma once

#include "poker/ActionButton.h"
#include "poker/ActionCheckBox.h"
#include "poker/PokerEvent.h"

namespace poker {

class ControlsManager;

/// What a player has chosen for the hands to come, and the way back for who sits out.
class ControlsSideOptions : public Sprite {
public:
    ControlsSideOptions(PokerConfig& config, ControlsManager& controlPanelManager);

    void handlePlayerSitInOut(const SeatSitOut& seat);
    // These two are only for who has a seat.
    void showSitIn(bool show);
    void showSitOutToggle(bool show);
    /// The player has just sat down, and is dealt in.
    void showSitOut();
    /// The player has left the fast-fold pool, and the way back leads into it.
    void showSitInForRush();

    void showFoldToAnyBet(bool show);
    void setFoldToAnyBet(bool isOn);
    void showAutoPost(bool show, bool isOn);
    void showAutoMuck(bool show, bool isOn);
    void showRebuy(bool show);
    void showAddOn(bool show);

private:
    std::shared_ptr<ActionCheckBox> addBox(const char* entry, void (ControlsSideOptions::*onTicked)());
    template <class Kind>
    std::shared_ptr<Kind> addButton(const char* entry, void (ControlsSideOptions::*onClicked)());

    void onAutoPost();
    void onAutoMuck();
    void onSitOut();
    void onFoldToAnyBet();
    void onAutoRebuy();
    void onRebuy();
    void onSitIn();

    PokerConfig& config;
    ControlsManager& controlPanelManager;
    bool isSittingOutForRush = false;

    const std::shared_ptr<ActionCheckBox> toggleAutoPost;
    /// Not in every layout.
    const std::shared_ptr<ActionCheckBox> toggleAutoMuck;
    const std::shared_ptr<ActionCheckBox> toggleSitOut, toggleFoldToAnyBet, toggleAutoRebuy;
    const std::shared_ptr<HudButton> rebuyButton, addOnButton;
    const std::shared_ptr<ActionButton> sitInButton;
};

}  // namespace poker
