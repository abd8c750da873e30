/*
 * Manages the player's standing choices and the way back into the game. Calls from the manager set
 * what is visible and checked, and the handlers turn taps into events or store them in the shared
 * config. When the player's own seat sits out, this class also clears the action and blind
 * controls through the manager. `isSittingOutForRush` links the two directions: it is set when the
 * return button for the fast-fold pool is shown, and decides which request a tap on it sends.
 */
#include "poker/ControlsSideOptions.h"

#include "poker/ControlsManager.h"
#include "poker/PokerFontManagerGpu.h"

namespace poker {

using Self = ControlsSideOptions;

// addBox() and addButton() read the member `config`, so it must stay declared before the controls.
// The manager is only stored here, because its other parts don't exist yet. Rebuy and add-on share
// one handler and send the same request.
ControlsSideOptions::ControlsSideOptions(PokerConfig& config, ControlsManager& controlPanelManager)
    : config(config),
      controlPanelManager(controlPanelManager),
      toggleAutoPost(addBox("autoPost", &Self::onAutoPost)),
      toggleAutoMuck(config.layout->controlSideOptions.contains("autoMuck") ? addBox("autoMuck", &Self::onAutoMuck)
                                                                            : nullptr),
      toggleSitOut(addBox("sitoutTglBtn", &Self::onSitOut)),
      toggleFoldToAnyBet(addBox("tglFoldToAnyBet", &Self::onFoldToAnyBet)),
      toggleAutoRebuy(addBox("autoRebuy", &Self::onAutoRebuy)),
      rebuyButton(addButton<HudButton>("rebuyBtn", &Self::onRebuy)),
      addOnButton(addButton<HudButton>("addonBtn", &Self::onRebuy)),
      sitInButton(addButton<ActionButton>("sitInBtn", &Self::onSitIn)) {}

// The box starts hidden until one of the show methods reveals it. Boxes take their entries from
// `controlSideOptions`, buttons from `controlBtn`.
std::shared_ptr<ActionCheckBox> ControlsSideOptions::addBox(const char* entry, void (Self::*onToggled)()) {
    const auto box = add<ActionCheckBox>(config, entryOf(config.layout->controlSideOptions, entry),
                                         config.fontsGpu->fontSideOptions);
    box->on(BaseAsset::CLICKED, this, onToggled);
    box->setVisible(false);
    return box;
}

template <class Kind>
std::shared_ptr<Kind> ControlsSideOptions::addButton(const char* entry, void (Self::*onClicked)()) {
    const auto button = add<Kind>(config, entryOf(config.layout->controlBtn, entry));
    button->on(BaseAsset::CLICKED, this, onClicked);
    button->setVisible(false);
    return button;
}

// ---------------------------------------------------------------- visibility

void ControlsSideOptions::handlePlayerSitInOut(const SeatSitOut& seat) {
    // Other players' seats don't affect these controls.
    if (seat.seatID != config.playerSeatID) return;
    if (config.isTourney) showAutoPost(false, false);
    toggleSitOut->setChecked(seat.sittingOut);
    toggleFoldToAnyBet->setChecked(config.foldToAnyBet);
    showSitIn(seat.sittingOut);
    // Can only clear the flag: returning to the game ends the fast-fold absence, but an ordinary
    // sit-out doesn't start one.
    isSittingOutForRush &= seat.sittingOut;
    if (!seat.sittingOut) return;
    // A player who sits out has nothing to decide, so the pending actions, advance options and
    // blind choices are removed.
    controlPanelManager.playerActions->hideAllControls();
    controlPanelManager.inTurnActions->hideAllITButtons();
    controlPanelManager.inTurnActions->hideITBlindsButtons();
}

void ControlsSideOptions::showSitIn(bool show) { sitInButton->setVisible(show && config.isPlayerSeated); }
void ControlsSideOptions::showSitOutToggle(bool show) { toggleSitOut->setVisible(show && config.isPlayerSeated); }

void ControlsSideOptions::showSitOut() {
    // The visible "sit in" button serves as the sign that the player sits out, so it must be up to
    // date before this call.
    toggleSitOut->setChecked(sitInButton->isVisible());
    showSitOutToggle(true);
}

void ControlsSideOptions::showSitInForRush() {
    isSittingOutForRush = true;
    showSitIn(true);
}

// The check mark is taken from the config even when hiding, so it matches the stored setting when
// shown again.
void ControlsSideOptions::showFoldToAnyBet(bool show) {
    toggleFoldToAnyBet->setVisible(show);
    toggleFoldToAnyBet->setChecked(config.foldToAnyBet);
}

// Changes the setting and its box together without sending SEND_FOLD_TO_ANY itself.
void ControlsSideOptions::setFoldToAnyBet(bool isOn) {
    config.foldToAnyBet = isOn;
    toggleFoldToAnyBet->setChecked(isOn);
}

void ControlsSideOptions::showAutoPost(bool show, bool isOn) {
    // Any of these flags makes the option pointless. In a Sit & Go, for example, the box stays
    // hidden even with `show` true, though its check mark is still updated.
    const bool isPostedAnyway =
        config.isRushPoker || config.isTourney || config.isSnG || config.forceAutoPost || config.autoPostBlinds;
    toggleAutoPost->setVisible(show && config.isPlayerSeated && !isPostedAnyway);
    toggleAutoPost->setChecked(isOn);
}

void ControlsSideOptions::showAutoMuck(bool show, bool isOn) {
    // The layout may lack this option, and then the pointer is null.
    if (!toggleAutoMuck) return;
    toggleAutoMuck->setVisible(show);
    toggleAutoMuck->setChecked(isOn);
}

void ControlsSideOptions::showRebuy(bool show) {
    toggleAutoRebuy->setVisible(show);
    rebuyButton->setVisible(show);
}

void ControlsSideOptions::showAddOn(bool show) { addOnButton->setVisible(show); }

// ---------------------------------------------------------------- player's input

void ControlsSideOptions::onAutoPost() {
    const bool isOn = toggleAutoPost->isChecked();
    dispatchBubbling(PokerEvent::SEND_AUTOPOST, isOn);
    // Switching the option on also covers a blind that has already been requested. Switching it
    // off only sends the setting.
    if (isOn) controlPanelManager.playerActions->postRequestedBlind();
}

void ControlsSideOptions::onAutoMuck() { dispatchBubbling(PokerEvent::SEND_AUTOMUCK, toggleAutoMuck->isChecked()); }
// Kept in the config only; no event is sent.
void ControlsSideOptions::onAutoRebuy() { config.autoRebuy = toggleAutoRebuy->isChecked(); }
void ControlsSideOptions::onRebuy() { dispatchBubbling(PokerEvent::SEND_TOURN_REBUY_REQUEST); }

// The box already has its new state here: checked means that the player wants to leave, unchecked
// that they want to return.
void ControlsSideOptions::onSitOut() {
    if (toggleSitOut->isChecked()) {
        dispatchBubbling(PokerEvent::SEND_SIT_OUT_REQUEST);
        return;
    }
    // A player who has already left the fast-fold pool can return with either control.
    if (isSittingOutForRush && sitInButton->isVisible()) return onSitIn();
    // Tournament players rejoin with InTurn, all others with Now.
    const int mode = config.isTourney ? GameJoinMode::InTurn : GameJoinMode::Now;
    dispatchBubbling(PokerEvent::SEND_AUTOJOIN, {mode, config.playerSeatID});
}

void ControlsSideOptions::onFoldToAnyBet() {
    config.foldToAnyBet = toggleFoldToAnyBet->isChecked();
    // Doesn't bubble: the manager listens on this object itself, and applies the choice to a turn
    // in progress. Unchecking sends nothing.
    if (config.foldToAnyBet) dispatch(PokerEvent::SEND_FOLD_TO_ANY);
}

void ControlsSideOptions::onSitIn() {
    // The flag chooses between returning to the fast-fold pool and rejoining the player's own
    // seat.
    if (isSittingOutForRush)
        dispatchBubbling(PokerEvent::SEND_SIT_IN_RUSH_REQUEST);
    else
        dispatchBubbling(PokerEvent::SEND_AUTOJOIN, {GameJoinMode::Now, config.playerSeatID});
}

}  // namespace poker
