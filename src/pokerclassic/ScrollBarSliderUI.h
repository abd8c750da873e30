#pragma once

#include "widgets/ScrollbarUI.h"

namespace pokerclassic {

/// Maps the position of a handle on its track to a value from `low` to `high`. `high` must not be less than `low`. The
/// caller owns both parts, which must have the same parent.
class ScrollBarSliderUI : public Sprite {
public:
    /// Dispatched when the value is set, and repeatedly while the handle is dragged.
    static constexpr EventType<> SLIDER_UPDATE{"SLIDER_UPDATE"};

    using Axis = ScrollbarUI::Axis;
    struct Options {
        double start = 0, increment = 0;
        /// Makes the handle smaller the more there is to scroll, between the two sizes below.
        bool resizeSlider = false;
        double sliderSizeMin = 1, sliderSizeMax = 100;
        /// The visible part of the content, in the unit of the value.
        double visibleSize = 100;
    };

    ScrollBarSliderUI(Stage* stage, Axis axis, DisplayObject* track, DisplayObject* handle, double low, double high,
                      const Options& options);
    void dispose() override;

    void enable();
    void disable();
    /// Sets the range. The value changes only when it is next set or read from the handle.
    void update(double low, double high);
    /// Reads the value from the position of the handle.
    void updateInfo();

    /// The position of the handle on its track, from 0 to 1.
    double percent() const { return fraction; }
    double currentValue() const { return value; }
    void setCurrentValue(double newValue);
    bool resizeSlider() const { return options.resizeSlider; }
    void setResizeSlider(bool value) { options.resizeSlider = value; }

protected:
    void sizeSlider();
    /// For subclasses whose value changes in steps.
    virtual void applyIncrementRestriction(double /*value*/) {}

private:
    void onHandleTouch(const TouchEvent& event);
    void onStageTouch(const TouchEvent& event);
    void endDrag();
    void applyValue(double newValue);

    double position(const DisplayObject& part) const { return axis == Axis::X ? part.x() : part.y(); }
    double length(const DisplayObject& part) const { return axis == Axis::X ? part.width() : part.height(); }
    void setPosition(DisplayObject& part, double position) const;
    void resize(DisplayObject& part, double length) const;
    /// The position of a touch along the axis, in the coordinates of the handle's parent.
    double positionOf(const Touch& touch) const;

    Stage* observedStage;
    const Axis axis;
    DisplayObject *track, *handle;
    double low, high, value = 0, fraction = 0;
    Options options;
    double trackMaximum;
    /// The distance from the handle to the touch that drags it.
    double grabOffset = 0;
    bool isDragging = false;
};

}  // namespace pokerclassic
