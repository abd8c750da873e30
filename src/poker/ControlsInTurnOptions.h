#pragma once

#include "poker/ActionButton.h"
#include "poker/ActionCheckBox.h"
#include "poker/PokerEvent.h"

namespace poker {

/// Checkboxes for actions that the player can choose before the turn. At most one is checked. Each change is sent to
/// the server immediately.
class ControlsInTurnOptions : public Sprite {
public:
    explicit ControlsInTurnOptions(const PokerConfig& config);

    /// Adds checkboxes to those that are visible. The last option is the one that is currently chosen.
    void updateOutOfTurnOptions(const std::vector<ITOption>& options);
    void showInTurnButton(const ITOption& option);
    void hideInTurnButton(int code);
    void makeSelectedInTurnButton(int code);
    void deselectAllITActionButtons();

    /// Whether the player can choose an action, apart from the blinds.
    bool hasActions() const;
    /// Hides all checkboxes except the two for blinds.
    void hideAllITButtons();
    void showITBlindsButtons() { setBlindsVisible(true); }
    void hideITBlindsButtons() { setBlindsVisible(false); }

private:
    void setBlindsVisible(bool value);
    void onToggled(int code);

    const PokerConfig& config;
    /// By `ITOption::Code`.
    std::map<int, std::shared_ptr<ActionCheckBox>> boxes;
    /// Replaces the checkbox for folding at fast-fold tables.
    std::shared_ptr<ActionButton> btnFastFold;
};

}  // namespace poker
