#pragma once

#include "poker/ActionButton.h"
#include "poker/ActionCheckBox.h"
#include "poker/PokerEvent.h"

namespace poker {

class ControlsManager;

/// Options for the coming hands, buttons for rebuys, and the button with which a player who sits out returns to the
/// game.
class ControlsSideOptions : public Sprite {
public:
    ControlsSideOptions(PokerConfig& config, ControlsManager& controlPanelManager);

    void handlePlayerSitInOut(const SeatSitOut& seat);
    // These are visible only if the player has a seat.
    void showSitIn(bool show);
    void showSitOutToggle(bool show);
    void showAutoPost(bool show, bool isOn);
    /// Shows the "sit out" option, for a player who has just taken a seat or returned to it. It is checked if the
    /// player sits out.
    void showSitOut();
    /// Shows the button that leads back into the fast-fold pool, for a player who has left it.
    void showSitInForRush();

    void showFoldToAnyBet(bool show);
    void setFoldToAnyBet(bool isOn);
    void showAutoMuck(bool show, bool isOn);
    void showRebuy(bool show);
    void showAddOn(bool show);

private:
    std::shared_ptr<ActionCheckBox> addBox(const char* entry, void (ControlsSideOptions::*onToggled)());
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
    /// Null if the layout has no such option.
    const std::shared_ptr<ActionCheckBox> toggleAutoMuck;
    const std::shared_ptr<ActionCheckBox> toggleSitOut, toggleFoldToAnyBet, toggleAutoRebuy;
    const std::shared_ptr<HudButton> rebuyButton, addOnButton;
    const std::shared_ptr<ActionButton> sitInButton;
};

}  // namespace poker
