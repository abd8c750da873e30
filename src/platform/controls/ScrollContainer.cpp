#include "platform/controls/ScrollContainer.h"

#include "platform/display/Display.h"

namespace platform::controls {

namespace {

/// A touch that moves less than this is a tap, in points.
constexpr double DRAG_START = 8;
/// The exponential decay of the speed, per second.
constexpr double FRICTION = 2, FAST_FRICTION = 10;
/// The page stops below this speed, in points per second.
constexpr double SLOWEST = 12;
/// The exponential decay of the distance beyond an end, per second.
constexpr double SPRING = 14;
/// Just beyond its ends, the page moves by this fraction of the finger's movement. Farther out, it moves less.
constexpr double GIVE = 0.55;

/// The speed at the end of a drag is measured over this time.
constexpr double TRAIL_SECONDS = 0.1;
constexpr double SHORTEST_TRAIL = 1.0 / 60;

constexpr double BAR_THICKNESS = 6, SHORTEST_BAR = 24, BAR_MARGIN = 2;
constexpr double BAR_ALPHA = 0.8;

double toSeconds(Duration duration) { return double(duration.count()) / 1e6; }

}  // namespace

ScrollContainer::ScrollContainer(Axis axis) : axis(axis), friction(FRICTION) {
    // An invisible background, so that a drag can also start between two rows.
    ground = add<Quad>(1, 1);
    ground->setAlpha(0);
    content = add<Sprite>();
    setBarSkin(make<Quad>(BAR_THICKNESS, BAR_THICKNESS, 0x3A2A1A));
}

void ScrollContainer::build() {
    on(TOUCH, this, &ScrollContainer::onTouch);
    on(TOUCH_TAKEN, this, [this] { isHeld = false; });
    on(ENTER_FRAME, this, &ScrollContainer::onFrame);
    Control::build();
}

void ScrollContainer::setFastDeceleration(bool value) { friction = value ? FAST_FRICTION : FRICTION; }

void ScrollContainer::setCulling(bool value) {
    isCulling = value;
    for (size_t i = 0; i < content->childCount(); ++i) content->childAt(i)->setVisible(true);
    invalidate();
}

void ScrollContainer::setBar(Bar value) {
    bar = value;
    barSkin->setAlpha(bar == Bar::FIXED ? BAR_ALPHA : 0);
    invalidate();
}

void ScrollContainer::setBarSkin(std::shared_ptr<DisplayObject> value) {
    if (!value) return;
    // The constructor sets the first skin. The theme must not be applied before that.
    if (barSkin) dress();
    if (barSkin) barSkin->removeFromParent(true);
    barSkin = std::move(value);
    barSkin->setTouchable(false);
    addChild(barSkin);
    setBar(bar);
}

void ScrollContainer::setEnabled(bool value) {
    Control::setEnabled(value);
    if (!value) isHeld = false;
}

/// If the page is beyond an end, reset it now: the bounce animation doesn't run off the stage.
void ScrollContainer::onRemovedFromStage() {
    stopScrolling();
    showAt(std::clamp(position, 0.0, end));
}

// ---------------------------------------------------------------- place

double ScrollContainer::pageLength() const {
    const Rectangle box = content->bounds(content.get());
    return axis == Axis::VERTICAL ? box.bottom() : box.right();
}

void ScrollContainer::layOut() {
    const Rectangle box = content->bounds(content.get());
    setContentSize(box.right(), box.bottom());
    const Point size = innerSize();
    setClipRect(Rectangle{0, 0, size.x, size.y});
    ground->setSize(size.x, size.y);
    end = maxScrollPosition();
    if (!scrolling) showAt(std::clamp(position, 0.0, end));
    placeBar();
    hideWhatIsOutOfSight();
}

void ScrollContainer::setScrollPosition(double value) {
    validate();
    end = maxScrollPosition();
    stopScrolling();
    showAt(std::clamp(value, 0.0, end));
}

void ScrollContainer::showAt(double value) {
    if (value == position) return;
    position = value;
    // Round to whole pixels. Otherwise, pictures look blurred and texts jitter.
    const double scale = Display::instance().contentScaleFactor(), place = -std::round(position * scale) / scale;
    if (axis == Axis::VERTICAL)
        content->setY(place);
    else
        content->setX(place);
    placeBar();
    hideWhatIsOutOfSight();
    dispatch(SCROLL);
}

void ScrollContainer::hideWhatIsOutOfSight() {
    if (!isCulling) return;
    for (size_t i = 0; i < content->childCount(); ++i) {
        DisplayObject* const child = content->childAt(i);
        const Rectangle box = child->boundsInParent();
        const double first = axis == Axis::VERTICAL ? box.y : box.x;
        const double last = axis == Axis::VERTICAL ? box.bottom() : box.right();
        child->setVisible(last > position && first < position + windowLength());
    }
}

void ScrollContainer::placeBar() {
    barSkin->setVisible(bar != Bar::NONE && end > 0);
    if (!barSkin->isVisible()) return;
    const double window = windowLength(), room = window - 2 * BAR_MARGIN;
    // The bar gets shorter while the page is beyond an end.
    const double beyond = std::abs(position - std::clamp(position, 0.0, end));
    const double length = std::max(SHORTEST_BAR, room * window / (window + end) - beyond);
    const double place = BAR_MARGIN + std::clamp(position / end, 0.0, 1.0) * (room - length);
    if (axis == Axis::VERTICAL) {
        barSkin->moveTo(innerSize().x - BAR_THICKNESS - BAR_MARGIN, place);
        barSkin->setSize(BAR_THICKNESS, length);
    } else {
        barSkin->moveTo(place, innerSize().y - BAR_THICKNESS - BAR_MARGIN);
        barSkin->setSize(length, BAR_THICKNESS);
    }
}

/// Converts the position that the finger has dragged to into the position of the page. Beyond the ends, the page moves
/// less and less.
double ScrollContainer::stretched(double pulled) const {
    const double edge = std::clamp(pulled, 0.0, end), beyond = pulled - edge;
    if (!isElastic) return edge;
    return edge + GIVE * beyond / (1 + GIVE * std::abs(beyond) / windowLength());
}

double ScrollContainer::unstretched(double shown) const {
    const double edge = std::clamp(shown, 0.0, end), beyond = shown - edge;
    return edge + beyond / GIVE / std::max(0.01, 1 - std::abs(beyond) / windowLength());
}

// ---------------------------------------------------------------- dragging

void ScrollContainer::onTouch(const TouchEvent& event) {
    const Touch* touch = event.touch(*this);
    if (!touch || !isEnabled()) return;
    if (touch->phase == TouchPhase::BEGAN) grab(*touch);
    if (!isHeld) return;
    if (touch->phase == TouchPhase::MOVED) drag(*touch);
    if (touch->phase == TouchPhase::ENDED) release(*touch);
}

void ScrollContainer::grab(const Touch& touch) {
    validate();
    end = maxScrollPosition();
    // A touch that stops the moving page must not press a button on it.
    if (scrolling) touch.target->dispatchBubbling(TOUCH_TAKEN);
    isHeld = true;
    isDragged = false;
    speed = 0;
    pressedAt = touch.in(*this);
    positionThen = unstretched(position);
    trail = {{Loop::instance().sinceStart(), along(pressedAt)}};
}

void ScrollContainer::drag(const Touch& touch) {
    if (!isDragged && !startDrag(touch)) return;
    const double place = along(touch.in(*this));
    trail.push_back({Loop::instance().sinceStart(), place});
    while (toSeconds(trail.back().time - trail.front().time) > TRAIL_SECONDS) trail.pop_front();
    showAt(stretched(positionThen + along(pressedAt) - place));
}

/// Returns false if the touch isn't a drag yet. The distance up to then isn't scrolled, because the page would jump.
bool ScrollContainer::startDrag(const Touch& touch) {
    const Point way = touch.in(*this) - pressedAt;
    if (way.length() < DRAG_START) return false;
    // A movement across the scroll direction is left to the objects on the page.
    if (end <= 0 || std::abs(along(way)) < std::abs(across(way))) {
        isHeld = false;
        return false;
    }
    isDragged = true;
    pressedAt = pressedAt + way * (DRAG_START / way.length());
    touch.target->dispatchBubbling(TOUCH_TAKEN);
    isHeld = true;
    startScrolling();
    return true;
}

void ScrollContainer::release(const Touch& touch) {
    isHeld = false;
    if (!isDragged) return;
    const bool isBeyond = position < 0 || position > end;
    speed = -fingerSpeed(along(touch.in(*this))) * (isBeyond ? GIVE : 1);
}

/// Returns 0 if the finger has rested before the end of the touch.
double ScrollContainer::fingerSpeed(double place) const {
    const Duration now = Loop::instance().sinceStart();
    for (const Sample& sample : trail) {
        const double seconds = toSeconds(now - sample.time);
        if (seconds <= TRAIL_SECONDS) return (place - sample.place) / std::max(seconds, SHORTEST_TRAIL);
    }
    return 0;
}

// ---------------------------------------------------------------- inertia and bounce

void ScrollContainer::onFrame(double seconds) {
    if (!scrolling || isHeld) return;
    const double edge = std::clamp(position, 0.0, end);
    if (edge == position)
        coast(seconds);
    else
        springBack(edge, seconds);
}

void ScrollContainer::coast(double seconds) {
    const double slowed = speed * std::exp(-friction * seconds);
    const double wanted = position + (speed - slowed) / friction;
    speed = slowed;
    showAt(isElastic ? wanted : std::clamp(wanted, 0.0, end));
    if (std::abs(speed) < SLOWEST || (!isElastic && position != wanted)) endScrolling();
}

/// A critically damped spring: the page returns to the edge without oscillating.
void ScrollContainer::springBack(double edge, double seconds) {
    const double beyond = position - edge, pull = speed + SPRING * beyond, left = std::exp(-SPRING * seconds);
    const double rest = (beyond + pull * seconds) * left;
    speed = (speed - SPRING * pull * seconds) * left;
    const bool isBack = std::abs(rest) < 0.5 && std::abs(speed) < SLOWEST;
    showAt(isBack ? edge : edge + rest);
    if (isBack) endScrolling();
}

void ScrollContainer::startScrolling() {
    if (scrolling) return;
    scrolling = true;
    if (bar == Bar::FLOATING) {
        cancelAll(barSkin.get());
        barSkin->setAlpha(BAR_ALPHA);
    }
    dispatch(SCROLL_START);
}

void ScrollContainer::stopScrolling() {
    isHeld = false;
    speed = 0;
    if (scrolling) endScrolling();
}

void ScrollContainer::endScrolling() {
    scrolling = false;
    if (bar == Bar::FLOATING) tween(*barSkin, 0.4).alpha(0).delay(0.3);
    dispatch(SCROLL_END);
}

}  // namespace platform::controls
