#pragma once

#include "core/ChipType.h"
#include "widgets/BaseAsset.h"

namespace widgets {

/// Connects the position of a thumb on its track with a value between `low` and `high`.
class ScrollbarUI : public EventDispatcher {
public:
    /// The value was set, by the player or by code.
    static constexpr EventType<> SLIDER_UPDATE_ANYNUM{"SLIDER_UPDATE_ANYNUM"};
    /// The value was increased or decreased by a step.
    static constexpr EventType<> SLIDER_UPDATE_INCREMENTAL{"SLIDER_UPDATE_INCREMENTAL"};
    /// The player pressed the track or thumb, so the content must stop gliding.
    static constexpr EventType<> STOP_SCROLLING{"STOP_SCROLLING"};

    enum class Axis { X, Y };

    ScrollbarUI(Stage* stage, Axis axis, BaseAsset* track, BaseAsset* thumb, double low, double high, double start = 0,
                double increment = 0, std::string currency = "USD");

    void enable();
    void disable();
    void destroy();

    /// Moves the thumb to a position on the stage.
    void handleMouseMove(double globalX, double globalY);
    /// Calculates the value from the position of the thumb.
    void updateInfo();
    /// Truncates the value to a whole number and clamps it to the range.
    void setBet(double value);
    void increaseBet(double step);
    void decreaseBet(double step);
    /// Changes the range. The value is calculated again from the position of the thumb.
    void update(double low, double high, double increment);

    double getCurrentValue() const { return value; }
    /// The value as an amount, rounded to a multiple of `increment`.
    ChipType getCurrentValueIncremental() const;
    double currentVal() const { return value; }
    double lowVal() const { return low; }
    double highVal() const { return high; }
    double percent() const { return fraction; }

private:
    void onPress(const TouchPoint& at);
    void onTouch(const TouchEvent& event);
    void release();
    void applyValue(double value);
    void placeThumb();

    double positionOf(const DisplayObject& part) const { return axis == Axis::X ? part.x() : part.y(); }
    double length(const DisplayObject& part) const { return axis == Axis::X ? part.width() : part.height(); }
    double travel() const { return length(*track) - length(*thumb); }

    Stage* stage;
    const Axis axis;
    BaseAsset *track, *thumb;
    double low, high, value = 0, fraction = 0, increment;
    std::string currency;
};

}  // namespace widgets
