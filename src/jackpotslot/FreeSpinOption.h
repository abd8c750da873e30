#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "platform/display/MovieClip.h"
#include "widgets/QuadButton.h"

namespace jackpotslot {

/// A free-spin symbol that the player can pick to reveal a number.
class FreeSpinOption : public Sprite {
public:
    static constexpr EventType<> BUTTON_CLICK{"BUTTON_CLICK"};
    enum PrizeType { PRIZE_TYPE_FREE_SPINS, PRIZE_TYPE_MULTIPLIER };

    explicit FreeSpinOption(const JackpotSlotMachineConfig& config);

    /// Shows the prompt to pick this symbol, and plays the symbol's animation.
    void offer(PrizeType type);
    /// Shows the hidden value, such as "12" or "x3". A value without a frame isn't shown.
    void reveal(const std::string& value);
    void setEnabled(bool enabled);

    /// The text on the symbol. It is scaled to hide and reveal it.
    std::shared_ptr<Sprite> textContainer_mc;

private:
    std::shared_ptr<MovieClip> symbol, prizeValue, prizeType;
    std::shared_ptr<Quad> shade;
    std::shared_ptr<Image> prompt;
    std::shared_ptr<QuadButton> hitZone;
};

}  // namespace jackpotslot
