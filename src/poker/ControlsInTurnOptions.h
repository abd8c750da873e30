#pragma once

#include "poker/ActionButton.h"
#include "poker/ActionCheckBox.h"
#include "poker/PokerEvent.h"

namespace poker {

/// What a player can choose before it is his turn. One box at most is ticked, and the server hears of it at once.
class ControlsInTurnOptions : public Sprite {
public:
    explicit ControlsInTurnOptions(const PokerConfig& config);

    /// Adds to what is shown. The last option is the one that is chosen already.
    void updateOutOfTurnOptions(const std::vector<ITOption>& options);
    void showInTurnButton(const ITOption& option);
    void hideInTurnButton(int code);
    void makeSelectedInTurnButton(int code);
    void deselectAllITActionButtons();

    /// All but the two about blinds.
    void hideAllITButtons();
    void showITBlindsButtons() { setBlindsVisible(true); }
    void hideITBlindsButtons() { setBlindsVisible(false); }

private:
    void setBlindsVisible(bool value);
    void onTicked(int code);

    const PokerConfig& config;
    /// By the options' codes.
    std::map<int, std::shared_ptr<ActionCheckBox>> boxes;
    /// In place of a box for folding, at fast-fold tables.
    std::shared_ptr<ActionButton> btnFastFold;
};

}  // namespace poker
