#pragma once

#include "platform/controls/Control.h"
#include "platform/display/Quad.h"

namespace platform::controls {

/// A window on something longer: it follows the finger, glides on when it is let go and gives a little at
/// its ends. What it shows stands on its `page`.
class ScrollContainer : public Control {
public:
    static constexpr EventType<> SCROLL_START{"scrollStart"};
    static constexpr EventType<> SCROLL{"scroll"};
    static constexpr EventType<> SCROLL_END{"scrollComplete"};

    enum class Axis { VERTICAL, HORIZONTAL };

    explicit ScrollContainer(Axis axis = Axis::VERTICAL);

    Sprite& page() const { return *content; }

    /// Points from the start of the page. Written positions end at the page's ends.
    double scrollPosition() const { return position; }
    void setScrollPosition(double value);
    double minScrollPosition() const { return 0; }
    double maxScrollPosition() const;
    /// How far an arrow or a notch of the wheel goes.
    double scrollStep() const { return step; }
    void setScrollStep(double value) { step = value; }

    void setElastic(bool value) { isElastic = value; }
    void setScrollBarShown(bool value) { showsBar = value; }
    bool isScrolling() const { return scrolling; }
    void stopScrolling();
    /// The page has grown or shrunk.
    void readjustLayout() { invalidate(); }

protected:
    void build() override;
    void layOut() override;

private:
    void onTouch(const TouchEvent& event);
    void drag(const Touch& touch);
    void release();
    void glide(double seconds);
    void endScrolling();
    void showAt(double value);
    double along(const Point& point) const { return axis == Axis::VERTICAL ? point.y : point.x; }
    double windowLength() const { return along(innerSize()); }
    double pageLength() const;

    const Axis axis;
    std::shared_ptr<Sprite> content;
    std::shared_ptr<Quad> ground, bar;
    double position = 0, step = 50;
    bool isElastic = true, showsBar = true;
    bool isPressed = false, scrolling = false;
    double pressedAt = 0, positionThen = 0;
    double speed = 0;
    Duration lastMove{0};
};

}  // namespace platform::controls
