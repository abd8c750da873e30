#pragma once

#include "platform/controls/TextInput.h"
#include "poker/PokerBetSliderUI.h"
#include "poker/PokerConfig.h"
#include "widgets/TextureButton.h"

namespace poker {

/// Lets the player choose the amount of a bet: a slider with four shortcuts above it, a minus and a plus button, and a
/// text field. Dispatches `UPDATE_CURRENT_BET` at each change, but sends nothing to the server.
class PokerBetSlider : public Sprite {
public:
    explicit PokerBetSlider(const PokerConfig& config);

    /// Shows the slider for one turn, set to the minimum.
    void enable(const ChipType& min, const ChipType& max, const ChipType& increment, const ChipType& pot);
    void disable();

private:
    void addShortCuts();
    void addStepButtons();
    void addField();
    /// The codes of the shortcuts that the player has chosen for the current betting round.
    std::array<int, 4> chosenShortCuts() const;
    void showShortCuts(double pot);
    double amountOf(int code, double pot) const;
    /// Rounds down to whole chips if the table's currency has no cents.
    double playable(double amount) const;

    void report(const ChipType& bet);
    void write(const ChipType& amount);
    void onBetChange();
    /// Uses a smaller font for a long amount, so that all of it is visible.
    void fitText();

    const PokerConfig& config;
    struct ShortCut {
        std::shared_ptr<LabelButton> button;
        double amount = 0;
    };
    std::array<ShortCut, 4> shortCuts;
    std::shared_ptr<controls::TextInput> sliderText;
    std::shared_ptr<PokerBetSliderUI> sliderUI;
    bool isWriting = false;
};

}  // namespace poker
