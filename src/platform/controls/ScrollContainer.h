#pragma once

#include <deque>

#include "platform/controls/Control.h"
#include "platform/display/Quad.h"

namespace platform::controls {

/// A window on something longer: it follows the finger, glides on when it is let go, stops at a touch and
/// springs back at its ends. What it shows stands on its `page`.
class ScrollContainer : public Control {
public:
    static constexpr EventType<> SCROLL_START{"scrollStart"};
    static constexpr EventType<> SCROLL{"scroll"};
    static constexpr EventType<> SCROLL_END{"scrollComplete"};

    enum class Axis { VERTICAL, HORIZONTAL };
    /// The bar comes while the page scrolls, is there all the time, or never.
    enum class Bar { FLOATING, FIXED, NONE };

    explicit ScrollContainer(Axis axis = Axis::VERTICAL);

    Sprite& page() const { return *content; }
    /// Measures the page anew, after it has grown or shrunk.
    void readjustLayout() { invalidate(); }

    /// Points from the start of the page. Written positions end at the page's ends.
    double scrollPosition() const { return position; }
    void setScrollPosition(double value);
    double minScrollPosition() const { return 0; }
    double maxScrollPosition() const { return std::max(0.0, pageLength() - windowLength()); }
    bool isScrolling() const { return scrolling; }
    void stopScrolling();

    /// How far an arrow of a scroll bar goes.
    double scrollStep() const { return step; }
    void setScrollStep(double value) { step = value; }
    /// Whether the page gives a little at its ends.
    void setElastic(bool value) { isElastic = value; }
    /// Glides on for a short way only.
    void setFastDeceleration(bool value);
    /// What stands on a long page is only drawn while it is in sight. The container makes it visible and invisible.
    void setCulling(bool value);
    void setBar(Bar value);
    void setBarSkin(std::shared_ptr<DisplayObject> value);
    void setEnabled(bool value) override;

protected:
    void build() override;
    void layOut() override;
    void onRemovedFromStage() override;

private:
    // What scrolls belongs on the page.
    using Control::add;
    using Control::addChild;

    /// Where the finger was, and when.
    struct Sample {
        Duration time;
        double place;
    };

    void onTouch(const TouchEvent& event);
    void grab(const Touch& touch);
    void drag(const Touch& touch);
    bool startsDrag(const Touch& touch);
    void release(const Touch& touch);
    double fingerSpeed(double place) const;
    void onFrame(double seconds);
    void coast(double seconds);
    void springBack(double edge, double seconds);
    void startScrolling();
    void endScrolling();

    double stretched(double position) const;
    double unstretched(double position) const;
    void showAt(double value);
    void placeBar();
    void hideWhatIsOutOfSight();

    double along(const Point& point) const { return axis == Axis::VERTICAL ? point.y : point.x; }
    double across(const Point& point) const { return axis == Axis::VERTICAL ? point.x : point.y; }
    double windowLength() const { return along(innerSize()); }
    double pageLength() const;

    const Axis axis;
    std::shared_ptr<Sprite> content;
    std::shared_ptr<Quad> ground;
    std::shared_ptr<DisplayObject> barSkin;
    Bar bar = Bar::FLOATING;
    double position = 0, end = 0, step = 50;
    bool isElastic = true, isCulling = false;

    /// A finger is on the page, and may yet scroll it; it does; the page moves, with a finger or without.
    bool isHeld = false, isDragged = false, scrolling = false;
    Point pressedAt;
    double positionThen = 0;
    std::deque<Sample> trail;
    double speed = 0, friction;
};

}  // namespace platform::controls
