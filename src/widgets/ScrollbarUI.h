#pragma once

#include "core/ChipType.h"
#include "widgets/BaseAsset.h"

namespace widgets {

/// Ties the place of a thumb on its track to a value between two ends, both ways.
class ScrollbarUI : public EventDispatcher {
public:
    /// The value was set, by the player or by code.
    static constexpr EventType<> SLIDER_UPDATE_ANYNUM{"SLIDER_UPDATE_ANYNUM"};
    /// It went up or down by a step.
    static constexpr EventType<> SLIDER_UPDATE_INCREMENTAL{"SLIDER_UPDATE_INCREMENTAL"};
    /// A finger took the thumb: whatever still glides must stand still.
    static constexpr EventType<> STOP_SCROLLING{"STOP_SCROLLING"};

    enum class Axis { X, Y };

    ScrollbarUI(Stage* stage, Axis axis, BaseAsset* track, BaseAsset* thumb, double low, double high, double start = 0,
                double increment = 0, std::string currency = "USD");

    void enable();
    void disable();
    void destroy();

    /// The thumb follows a finger on the stage.
    void handleMouseMove(double globalX, double globalY);
    /// Reads the value off the thumb.
    void updateInfo();
    /// Whole values between the ends.
    void setBet(double value);
    void increaseBet(double step);
    void decreaseBet(double step);
    /// New ends; the value is read off the thumb under them.
    void update(double low, double high, double increment);

    double getCurrentValue() const { return value; }
    /// The value at a whole number of increments, as an amount.
    core::ChipType getCurrentValueIncremental() const;
    double currentVal() const { return value; }
    double lowVal() const { return low; }
    double highVal() const { return high; }
    double percent() const { return fraction; }

private:
    void onPress(const TouchPoint& at);
    void onTouch(const TouchEvent& event);
    void release();
    void take(double value);
    void placeThumb();

    double place(const DisplayObject& part) const { return axis == Axis::X ? part.x() : part.y(); }
    double length(const DisplayObject& part) const { return axis == Axis::X ? part.width() : part.height(); }
    double travel() const { return length(*track) - length(*thumb); }

    Stage* stage;
    const Axis axis;
    BaseAsset *track, *thumb;
    double low, high, value = 0, fraction = 0, increment;
    std::string currency;
};

}  // namespace widgets
