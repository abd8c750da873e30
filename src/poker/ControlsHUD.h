#pragma once

#include "poker/ActionButton.h"

namespace poker {

/// The texts and buttons above the table: hand id, chips, sound, rules and close.
class ControlsHUD : public Sprite {
public:
    explicit ControlsHUD(PokerConfig& config);

    void updateHandID(const std::string& handID);
    /// Does nothing if `PokerConfig::showHandRank` is off.
    void updateHandRank(const std::string& rank);
    void clearHandRank();
    void updateTournStats(const std::string& text);
    void showLobbyButton();
    void showGetChipsButtons(bool show);

private:
    std::shared_ptr<TextField> addText(double x, double y, double width, double height, const SSFonts& font);
    void addButtons();
    void onLobbyClick();

    PokerConfig& config;
    const std::shared_ptr<TextField> txtHandID, txtHandRank, txtTournStats;
    /// Created when they are first needed.
    std::shared_ptr<HudButton> btnTournamentLobby, btnGetChips;
};

}  // namespace poker
