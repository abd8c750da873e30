#pragma once

#include "platform/controls/TextInput.h"
#include "poker/PokerBetSliderUI.h"
#include "poker/PokerConfig.h"
#include "widgets/TextureButton.h"

namespace poker {

/// How much to bet: a slider with four short cuts above it, a step to either side, and a field to type in. It raises
/// `UPDATE_CURRENT_BET` with each new amount, and sends nothing by itself.
class PokerBetSlider : public Sprite {
public:
    explicit PokerBetSlider(const PokerConfig& config);

    /// Shows it for one turn, from the least bet on.
    void enable(const ChipType& min, const ChipType& max, const ChipType& increment, const ChipType& pot);
    void disable();

private:
    void addShortCuts();
    void addSteps();
    void addField();
    /// The four codes for this street, as the player has chosen them.
    std::array<int, 4> chosenShortCuts() const;
    void showShortCuts(double pot);
    double amountOf(int code, double pot) const;
    /// In chips that know no cents.
    double playable(double amount) const;

    void report(const ChipType& bet);
    void write(const ChipType& amount);
    void onBetChange();
    /// A long amount is written smaller, so that it is seen whole.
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
