#pragma once

#include "core/ChipType.h"
#include "platform/display/Image.h"
#include "platform/display/Quad.h"
#include "widgets/BaseAsset.h"

namespace poker {

/// The track and the handle of the bet slider. Its value is an amount between a minimum and a maximum.
class PokerBetSliderUI : public BaseAsset {
public:
    /// The amount was set, or the handle was moved.
    static constexpr EventType<> SLIDER_UPDATE_ANYNUM{"SLIDER_UPDATE_ANYNUM"};
    /// The amount was changed by one step.
    static constexpr EventType<> SLIDER_UPDATE_INCREMENTAL{"SLIDER_UPDATE_INCREMENTAL"};

    PokerBetSliderUI();

    /// Sets the range, and the value to the minimum. Ends a drag that is in progress.
    void enable(const ChipType& low, const ChipType& high, const ChipType& step);
    void disable() { setMouseDown(false); }

    /// In hundredths. Clamped to the range.
    void setBet(double value);
    void increaseBet() { step(increment); }
    void decreaseBet() { step(-increment); }

    ChipType getCurrentValue() const { return {current, currency}; }
    /// Rounded to a multiple of the increment, and clamped to the range.
    ChipType getCurrentValueIncremental() const;
    double lowVal() const { return low; }
    double highVal() const { return high; }

protected:
    /// Without roll-out events, the handle follows a finger that leaves the track.
    void build() override { addTouchListeners(CLICK_LISTENERS); }
    void onMouseDown(const TouchPoint& at) override;
    void onMouseMove(const TouchPoint& at) override;

private:
    void step(double change);
    void applyValue(double value);
    void dragTo(const TouchPoint& at);

    const std::shared_ptr<Image> handle;
    const std::shared_ptr<Quad> track;
    std::string currency;
    double low = 0, high = 0, increment = 0, current = 0;
};

}  // namespace poker
