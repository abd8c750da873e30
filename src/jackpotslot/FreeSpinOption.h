#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "platform/display/MovieClip.h"
#include "widgets/QuadButton.h"

namespace jackpotslot {

/// A free-spin symbol that hides a number.
class FreeSpinOption : public Sprite {
public:
    static constexpr EventType<> BUTTON_CLICK{"BUTTON_CLICK"};
    enum PrizeType { PRIZE_TYPE_FREE_SPINS, PRIZE_TYPE_MULTIPLIER };

    explicit FreeSpinOption(const JackpotSlotMachineConfig& config);

    /// Asks to be picked, with a wink of its symbol.
    void offer(PrizeType type);
    /// Shows what it hid: "12", "x3". A number without a picture shows none.
    void reveal(const std::string& value);
    void setEnabled(bool enabled);

    /// What stands on the symbol. It shrinks and grows around the turn.
    std::shared_ptr<Sprite> textContainer_mc;

private:
    std::shared_ptr<MovieClip> symbol, prizeValue, prizeType;
    std::shared_ptr<Quad> veil;
    std::shared_ptr<Image> prompt;
    std::shared_ptr<QuadButton> hitZone;
};

}  // namespace jackpotslot
