#pragma once

#include "roulette/RouletteConfig.h"
#include "table/ChipRack.h"
#include "table/OptionsPanel.h"
#include "table/TopBar.h"
#include "widgets/MovieButton.h"

namespace roulette {

/// The player's controls: the top bar with the amounts, the options, the chip selection, the spin button, and the
/// buttons that change the bets. Only the buttons that can be used now are visible.
class Controls : public Sprite {
public:
    static constexpr EventType<> SPIN{"SPIN"};
    static constexpr EventType<> REBET{"REBET"};
    static constexpr EventType<> REBET_SPIN{"REBET_SPIN"};
    static constexpr EventType<> DOUBLE_BET{"DOUBLE_BET"};
    static constexpr EventType<> UNDO{"UNDO"};
    static constexpr EventType<> CLEARALLCHIPS{"CLEARALLCHIPS"};
    static constexpr EventType<> SETTINGS{"SETTINGS"};

    explicit Controls(RouletteConfig& config) : config(config) {}

    void modifyDisplayedControls();
    /// Shown with the result, while the bets are still on the table.
    void showRebetSpin();
    void hideAllButtons();

    void updateBalance();
    void updateTotalBet();
    void updateTotalWin();

    std::shared_ptr<OptionsPanel> panelOptions;
    /// The chip selection. It slides in when the table is enlarged.
    std::shared_ptr<Sprite> controlsChips;

protected:
    void build() override;

private:
    std::shared_ptr<MultiMovieButton> addButton(const char* name, const Point& place, const EventType<>& event);
    void addBetButtons();
    void addSpinButton();
    void addChips();
    void addOptions();
    bool canDouble() const;

    RouletteConfig& config;
    std::shared_ptr<TopBar> topBar;
    std::shared_ptr<MultiMovieButton> doubleBets, undo, rebet, rebetspin, clearall, spin;
    std::shared_ptr<TextField> txtSpinAmount;
};

}  // namespace roulette
