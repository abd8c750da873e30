#pragma once

#include "blackjack/SPBlackJackConfig.h"
#include "platform/display/Image.h"
#include "platform/display/TextField.h"
#include "table/ChipStack.h"

namespace blackjack {

/// Chips on the table. What they are worth slides out beside them.
class BetStack : public table::ChipStack {
public:
    explicit BetStack(const SPBlackJackConfig& config, size_t columnHeight = 25);

    /// The label changes with it, and stays where it is; without chips it goes.
    void setAmount(const ChipType& amount);
    void showStackValue();

private:
    void hideStackValue();

    const std::shared_ptr<Sprite> label;
    std::shared_ptr<TextField> txtValue;
};

}  // namespace blackjack
