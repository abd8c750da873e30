#include "platform/controls/ScrollContainer.h"

namespace platform::controls {

namespace {

/// A finger that moves less is a tap.
constexpr double DRAG_START = 8;
/// What is left of the speed after a second of gliding.
constexpr double GLIDE = 0.12;
constexpr double SLOWEST = 20;
constexpr double BAR_THICKNESS = 4;

}  // namespace

ScrollContainer::ScrollContainer(Axis axis) : axis(axis) {
    // An invisible ground, so that a finger between two rows scrolls, too.
    ground = add<Quad>(1, 1);
    ground->setAlpha(0);
    content = add<Sprite>();
    bar = add<Quad>(BAR_THICKNESS, BAR_THICKNESS, 0x3A2A1A);
    bar->setTouchable(false);
    bar->setAlpha(0);
}

void ScrollContainer::build() {
    on(TOUCH, this, &ScrollContainer::onTouch);
    on(ENTER_FRAME, this, &ScrollContainer::glide);
    Control::build();
}

double ScrollContainer::pageLength() const {
    const Rectangle box = content->bounds(content.get());
    return axis == Axis::VERTICAL ? box.bottom() : box.right();
}

double ScrollContainer::maxScrollPosition() const { return std::max(0.0, pageLength() - windowLength()); }

void ScrollContainer::layOut() {
    const Rectangle box = content->bounds(content.get());
    setContentSize(box.right(), box.bottom());
    const Point size = innerSize();
    setClipRect(Rectangle{0, 0, size.x, size.y});
    ground->setSize(size.x, size.y);
    if (!isPressed && !scrolling) showAt(std::clamp(position, 0.0, maxScrollPosition()));
}

void ScrollContainer::setScrollPosition(double value) {
    validate();
    stopScrolling();
    showAt(std::clamp(value, 0.0, maxScrollPosition()));
}

void ScrollContainer::showAt(double value) {
    const bool hasMoved = value != position;
    position = value;
    if (axis == Axis::VERTICAL)
        content->setY(-position);
    else
        content->setX(-position);

    const double window = windowLength(), page = std::max(pageLength(), 1.0);
    const double length = std::max(20.0, window * window / page), room = window - length;
    const double place = maxScrollPosition() > 0 ? std::clamp(position / maxScrollPosition(), 0.0, 1.0) * room : 0;
    bar->setVisible(showsBar && page > window);
    if (axis == Axis::VERTICAL) {
        bar->moveTo(innerSize().x - BAR_THICKNESS - 2, place);
        bar->setSize(BAR_THICKNESS, length);
    } else {
        bar->moveTo(place, innerSize().y - BAR_THICKNESS - 2);
        bar->setSize(length, BAR_THICKNESS);
    }
    if (hasMoved) dispatch(SCROLL);
}

void ScrollContainer::onTouch(const TouchEvent& event) {
    const Touch* touch = event.touch(*this);
    if (!touch || !isEnabled()) return;
    switch (touch->phase) {
        case TouchPhase::BEGAN:
            isPressed = true;
            speed = 0;
            pressedAt = along(touch->in(*this));
            positionThen = position;
            lastMove = Loop::instance().sinceStart();
            break;
        case TouchPhase::MOVED:
            drag(*touch);
            break;
        case TouchPhase::ENDED:
            release();
            break;
        default:
            break;
    }
}

void ScrollContainer::drag(const Touch& touch) {
    if (!isPressed) return;
    const double way = pressedAt - along(touch.in(*this));
    if (!scrolling) {
        if (std::abs(way) < DRAG_START || maxScrollPosition() <= 0) return;
        scrolling = true;
        cancelAll(bar.get());
        bar->setAlpha(0.6);
        touch.target->dispatchBubbling(TOUCH_TAKEN);
        dispatch(SCROLL_START);
    }

    // Past its ends the page follows half as far.
    double wanted = positionThen + way;
    const double end = maxScrollPosition();
    const double beyond = wanted < 0 ? wanted : wanted > end ? wanted - end : 0;
    wanted -= isElastic ? beyond / 2 : beyond;

    const Duration now = Loop::instance().sinceStart();
    const double seconds = std::max(0.001, double((now - lastMove).count()) / 1e6);
    speed = 0.6 * (wanted - position) / seconds + 0.4 * speed;
    lastMove = now;
    showAt(wanted);
}

void ScrollContainer::release() {
    isPressed = false;
    // A finger that rested before it left throws nothing.
    if (Loop::instance().sinceStart() - lastMove > fromSeconds(0.1)) speed = 0;
}

void ScrollContainer::glide(double seconds) {
    if (!scrolling || isPressed) return;
    const double end = maxScrollPosition(), edge = std::clamp(position, 0.0, end);
    if (edge != position) {
        speed = 0;
        const double rest = position - edge;
        if (std::abs(rest) > 0.5) {
            showAt(edge + rest * std::pow(0.0001, seconds));
            return;
        }
        showAt(edge);
    } else if (std::abs(speed) > SLOWEST) {
        const double wanted = position + speed * seconds;
        speed *= std::pow(GLIDE, seconds);
        showAt(isElastic ? wanted : std::clamp(wanted, 0.0, end));
        return;
    }
    endScrolling();
}

void ScrollContainer::stopScrolling() {
    speed = 0;
    if (scrolling) endScrolling();
}

void ScrollContainer::endScrolling() {
    scrolling = false;
    isPressed = false;
    tween(*bar, 0.4).alpha(0).delay(0.3);
    dispatch(SCROLL_END);
}

}  // namespace platform::controls
