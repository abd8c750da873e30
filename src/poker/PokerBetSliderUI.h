#pragma once

#include "core/ChipType.h"
#include "platform/display/Image.h"
#include "platform/display/Quad.h"
#include "widgets/BaseAsset.h"

namespace poker {

/// The track of the bet slider, with the handle that a finger moves: an amount between two ends.
class PokerBetSliderUI : public BaseAsset {
public:
    /// The amount was set; or went a step further.
    static constexpr EventType<> SLIDER_UPDATE_ANYNUM{"SLIDER_UPDATE_ANYNUM"};
    static constexpr EventType<> SLIDER_UPDATE_INCREMENTAL{"SLIDER_UPDATE_INCREMENTAL"};

    PokerBetSliderUI();

    /// It begins at the lower end. A finger that is on the track lets go.
    void enable(const ChipType& low, const ChipType& high, const ChipType& step);
    void disable() { setMouseDown(false); }

    /// In hundredths, and held between the ends.
    void setBet(double value);
    void increaseBet() { step(increment); }
    void decreaseBet() { step(-increment); }

    ChipType getCurrentValue() const { return {current, currency}; }
    /// The nearest whole number of steps, between the ends.
    ChipType getCurrentValueIncremental() const;
    double lowVal() const { return low; }
    double highVal() const { return high; }

protected:
    /// It follows the finger wherever that goes.
    void build() override { addTouchListeners(CLICK_LISTENERS); }
    void onMouseDown(const TouchPoint& at) override;
    void onMouseMove(const TouchPoint& at) override;

private:
    void step(double way);
    void take(double value);
    void dragTo(const TouchPoint& at);

    const std::shared_ptr<Image> handle;
    const std::shared_ptr<Quad> track;
    std::string currency;
    double low = 0, high = 0, increment = 0, current = 0;
};

}  // namespace poker
