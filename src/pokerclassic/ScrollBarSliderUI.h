#pragma once

#include "widgets/ScrollbarUI.h"

namespace pokerclassic {

/// Ties the place of a handle on its track to a value between two ends, of which the upper one must be the greater.
/// Both parts belong to whoever makes it, who has put them beside each other.
class ScrollBarSliderUI : public Sprite {
public:
    /// The value was set, or read off the handle.
    static constexpr EventType<> SLIDER_UPDATE{"SLIDER_UPDATE"};

    using Axis = ScrollbarUI::Axis;
    struct Options {
        double start = 0, increment = 0;
        /// The more there is to scroll, the smaller the handle gets, between these two sizes.
        bool resizeSlider = false;
        double sliderSizeMin = 1, sliderSizeMax = 100;
        /// How much can be seen at once, in the values' unit.
        double visibleSize = 100;
    };

    ScrollBarSliderUI(Stage* stage, Axis axis, DisplayObject* track, DisplayObject* handle, double low, double high,
                      const Options& options);
    void dispose() override;

    void enable();
    void disable();
    /// New ends. The value follows when it is next set or read.
    void update(double low, double high);
    /// Reads the value off the handle.
    void updateInfo();

    /// Where the handle is on its track, from 0 to 1.
    double percent() const { return fraction; }
    double currentValue() const { return value; }
    void setCurrentValue(double wanted);
    bool resizeSlider() const { return options.resizeSlider; }
    void setResizeSlider(bool value) { options.resizeSlider = value; }

protected:
    void sizeSlider();
    /// For a kind of slider whose values go in steps.
    virtual void applyIncrementRestriction(double /*value*/) {}

private:
    void onHandleTouch(const TouchEvent& event);
    void onStageTouch(const TouchEvent& event);
    void drop();
    void take(double wanted);

    double place(const DisplayObject& part) const { return axis == Axis::X ? part.x() : part.y(); }
    double length(const DisplayObject& part) const { return axis == Axis::X ? part.width() : part.height(); }
    void put(DisplayObject& part, double place) const;
    void resize(DisplayObject& part, double length) const;
    /// Of a finger, beside the handle.
    double placeOf(const Touch& touch) const;

    Stage* stageToHear;
    const Axis axis;
    DisplayObject *track, *handle;
    double low, high, value = 0, fraction = 0;
    Options options;
    double trackMaximum;
    /// From the handle to the finger that holds it.
    double grip = 0;
    bool isDragging = false;
};

}  // namespace pokerclassic
