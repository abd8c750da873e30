#pragma once

#include "blackjack/SPBlackJackConfig.h"
#include "platform/display/Image.h"
#include "platform/display/TextField.h"
#include "table/ChipStack.h"

namespace blackjack {

/// A chip stack on the table, with a label that slides out and shows its value.
class BetStack : public table::ChipStack {
public:
    explicit BetStack(const SPBlackJackConfig& config, size_t columnHeight = 25);

    /// Also updates the label's text. An amount of 0 hides the label.
    void setAmount(const ChipType& amount);
    void showStackValue();

private:
    void hideStackValue();

    const std::shared_ptr<Sprite> label;
    std::shared_ptr<TextField> txtValue;
};

}  // namespace blackjack
