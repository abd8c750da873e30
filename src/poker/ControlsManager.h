#pragma once

#include "platform/display/Sprite.h"
#include "poker/PokerConfig.h"
#include "poker/PokerEvent.h"

namespace poker {

/// The texts and buttons above the table: hand number, chips, sound, rules, and the way out.
class ControlsHUD : public Sprite {
public:
    explicit ControlsHUD(PokerConfig&) {}

    void updateHandID(const std::string& /*handID*/) {}
    void updateHandRank(const std::string& /*rank*/) {}
    void clearHandRank() {}
};

/// What a player has chosen for the hands to come.
class ControlsSideOptions : public Sprite {
public:
    explicit ControlsSideOptions(PokerConfig&) {}

    void showFoldToAnyBet(bool /*show*/) {}
    void showSitOut() {}
};

/// All that the player acts with.
class ControlsManager : public Sprite {
public:
    explicit ControlsManager(PokerConfig& config)
        : hud(add<ControlsHUD>(config)), sideOptions(add<ControlsSideOptions>(config)) {}

    void updatePossibleUserActions(const std::vector<PlayerAction>& /*actions*/) {}
    void updateOutOfTurnOptions(const std::vector<ITOption>& /*options*/) {}
    void requestBlindFromPlayer(const BlindRequest& /*request*/) {}
    void askPlayerToShowCards(const ShowCardsQuestion& /*question*/) {}
    void hideAllControls() {}
    void hidePostOrWait() {}
    void foldHand() {}

    void handlePlayerSitInOut(const SeatSitOut& /*seat*/) {}
    void playerAbsent(const SeatAbsence& /*seat*/) {}
    void showSitInForRush() {}
    void setAutoPost(bool /*enabled*/) {}
    void setAutoMuck(bool /*enabled*/) {}

    void showBuyChips(bool /*show*/) {}
    void showLobbyButton() {}
    void showRebuyOptions(bool /*show*/) {}
    void showAddOnOptions(bool /*show*/) {}
    void updateTournStats(const std::string& /*stats*/) {}

    // Whole seconds.
    void showTimeBank(int /*seconds*/) {}
    void updateTimeBank(const SeatTime& /*bank*/) {}

    void endRoundCleanUp() {}
    void endHandCleanUp() {}
    void clearForMoveTable() {}

    const std::shared_ptr<ControlsHUD> hud;
    const std::shared_ptr<ControlsSideOptions> sideOptions;
};

}  // namespace poker
