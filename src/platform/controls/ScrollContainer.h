#pragma once

#include "platform/controls/Control.h"
#include "platform/display/Quad.h"
#include "platform/display/Stage.h"

namespace platform::controls {

/// A viewport for content that is longer than itself. Scrolls by dragging, with inertia, and bounces at both ends. On a
/// desktop, the mouse wheel scrolls, too. The content is added to `page`.
class ScrollContainer : public Control {
public:
    static constexpr EventType<> SCROLL_START{"scrollStart"};
    static constexpr EventType<> SCROLL{"scroll"};
    static constexpr EventType<> SCROLL_END{"scrollComplete"};

    enum class Axis { VERTICAL, HORIZONTAL };
    /// The scroll bar is visible only while scrolling (`FLOATING`), always (`FIXED`), or never (`NONE`).
    enum class Bar { FLOATING, FIXED, NONE };

    explicit ScrollContainer(Axis axis = Axis::VERTICAL);

    Sprite& page() const { return *content; }
    /// Must be called after the size of the page has changed.
    void readjustLayout() { invalidate(); }

    /// The distance from the start of the page, in points. The setter clamps it to the valid range.
    double scrollPosition() const { return position; }
    void setScrollPosition(double value);
    double minScrollPosition() const { return 0; }
    double maxScrollPosition() const { return std::max(0.0, pageLength() - viewportLength()); }
    bool isScrolling() const { return scrolling; }
    void stopScrolling();

    /// The distance in points for one tap on a scroll bar's arrow.
    double scrollStep() const { return step; }
    void setScrollStep(double value) { step = value; }
    /// Whether the page can be dragged beyond its ends, and then bounces back.
    void setElastic(bool value) { isElastic = value; }
    /// Shortens the inertia.
    void setFastDeceleration(bool value);
    /// Draws only the children of the page that are inside the viewport. The container then controls their visibility.
    void setCulling(bool value);
    void setBar(Bar value);
    void setBarSkin(std::shared_ptr<DisplayObject> value);
    void setEnabled(bool value) override;

protected:
    void build() override;
    void layOut() override;
    void onRemovedFromStage() override;

private:
    // Private, because scrolling content must be added to `page`.
    using Control::add;
    using Control::addChild;

    /// A position of the finger at a point in time.
    struct Sample {
        Duration time;
        double coordinate;
    };

    void onWheel(const WheelTurn& turn);
    void onTouch(const TouchEvent& event);
    void grab(const Touch& touch);
    void drag(const Touch& touch);
    bool startDrag(const Touch& touch);
    void release(const Touch& touch);
    double fingerSpeed(double coordinate) const;
    void onFrame(double seconds);
    void coast(double seconds);
    void springBack(double edge, double seconds);
    void startScrolling();
    void endScrolling();

    double stretched(double position) const;
    double unstretched(double position) const;
    void scrollTo(double value);
    void placeBar();
    void cullChildren();

    double along(const Point& point) const { return axis == Axis::VERTICAL ? point.y : point.x; }
    double across(const Point& point) const { return axis == Axis::VERTICAL ? point.x : point.y; }
    double viewportLength() const { return along(innerSize()); }
    double pageLength() const;

    const Axis axis;
    std::shared_ptr<Sprite> content;
    std::shared_ptr<Quad> background;
    std::shared_ptr<DisplayObject> barSkin;
    Bar bar = Bar::FLOATING;
    double position = 0, end = 0, step = 50;
    bool isElastic = true, isCulling = false;

    /// In this order: a touch has begun and may become a drag; it is a drag; the page is moving, by a drag or by
    /// inertia.
    bool isHeld = false, isDragged = false, scrolling = false;
    Point pressedAt;
    double startPosition = 0;
    std::deque<Sample> samples;
    double speed = 0, friction;
};

}  // namespace platform::controls
