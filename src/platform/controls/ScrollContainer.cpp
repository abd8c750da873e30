#include "platform/controls/ScrollContainer.h"

#include "platform/display/Display.h"

namespace platform::controls {

namespace {

/// The exponential decay of the speed, per second.
constexpr double FRICTION = 2, FAST_FRICTION = 10;
/// The page stops below this speed, in points per second.
constexpr double MIN_SPEED = 12;
/// A long frame is divided into steps of this length. Otherwise, the page would fly far beyond its end.
constexpr double MAX_STEP_SECONDS = 0.05;
/// The exponential decay of the distance beyond an end, per second.
constexpr double SPRING = 14;
/// Just beyond its ends, the page moves by this fraction of the finger's movement. Farther out, it moves less.
constexpr double ELASTICITY = 0.55;

/// The speed at the end of a drag is measured over this time.
constexpr double SAMPLE_SECONDS = 0.1;
constexpr double MIN_SAMPLE_SECONDS = 0.005;

constexpr double BAR_THICKNESS = 6, MIN_BAR_LENGTH = 24, BAR_MARGIN = 2;
constexpr double BAR_ALPHA = 0.8;

double toSeconds(Duration duration) { return double(duration.count()) / 1e6; }

}  // namespace

ScrollContainer::ScrollContainer(Axis axis) : axis(axis), friction(FRICTION) {
    // An invisible background, so that a drag can also start between two rows.
    background = add<Quad>(1, 1);
    background->setAlpha(0);
    content = add<Sprite>();
    setBarSkin(make<Quad>(BAR_THICKNESS, BAR_THICKNESS, 0x3A2A1A));
}

void ScrollContainer::build() {
    on(TOUCH, this, &ScrollContainer::onTouch);
    on(TOUCH_CANCELLED, this, [this] { isHeld = false; });
    on(ENTER_FRAME, this, &ScrollContainer::onFrame);
    on(Stage::WHEEL_TURNED, this, &ScrollContainer::onWheel);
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
    if (barSkin) applyTheme();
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
    scrollTo(std::clamp(position, 0.0, end));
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
    background->setSize(size.x, size.y);
    end = maxScrollPosition();
    if (!scrolling) scrollTo(std::clamp(position, 0.0, end));
    placeBar();
    cullChildren();
}

void ScrollContainer::setScrollPosition(double value) {
    validate();
    end = maxScrollPosition();
    stopScrolling();
    scrollTo(std::clamp(value, 0.0, end));
}

void ScrollContainer::scrollTo(double value) {
    if (value == position) return;
    position = value;
    // Round to whole pixels. Otherwise, pictures look blurred and texts jitter.
    const double scale = Display::instance().contentScaleFactor(), coordinate = -std::round(position * scale) / scale;
    if (axis == Axis::VERTICAL)
        content->setY(coordinate);
    else
        content->setX(coordinate);
    placeBar();
    cullChildren();
    dispatch(SCROLL);
}

void ScrollContainer::cullChildren() {
    if (!isCulling) return;
    for (size_t i = 0; i < content->childCount(); ++i) {
        DisplayObject* const child = content->childAt(i);
        const Rectangle box = child->boundsInParent();
        const double first = axis == Axis::VERTICAL ? box.y : box.x;
        const double last = axis == Axis::VERTICAL ? box.bottom() : box.right();
        child->setVisible(last > position && first < position + viewportLength());
    }
}

void ScrollContainer::placeBar() {
    barSkin->setVisible(bar != Bar::NONE && end > 0);
    if (!barSkin->isVisible()) return;
    const double window = viewportLength(), space = window - 2 * BAR_MARGIN;
    // The bar gets shorter while the page is beyond an end.
    const double beyond = std::abs(position - std::clamp(position, 0.0, end));
    const double length = std::max(MIN_BAR_LENGTH, space * window / (window + end) - beyond);
    const double coordinate = BAR_MARGIN + std::clamp(position / end, 0.0, 1.0) * (space - length);
    if (axis == Axis::VERTICAL) {
        barSkin->moveTo(innerSize().x - BAR_THICKNESS - BAR_MARGIN, coordinate);
        barSkin->setSize(BAR_THICKNESS, length);
    } else {
        barSkin->moveTo(coordinate, innerSize().y - BAR_THICKNESS - BAR_MARGIN);
        barSkin->setSize(length, BAR_THICKNESS);
    }
}

/// Converts the position that the finger has dragged to into the position of the page. Beyond the ends, the page moves
/// less and less.
double ScrollContainer::stretched(double pulled) const {
    const double edge = std::clamp(pulled, 0.0, end), beyond = pulled - edge;
    if (!isElastic) return edge;
    return edge + ELASTICITY * beyond / (1 + ELASTICITY * std::abs(beyond) / viewportLength());
}

double ScrollContainer::unstretched(double shown) const {
    const double edge = std::clamp(shown, 0.0, end), beyond = shown - edge;
    return edge + beyond / ELASTICITY / std::max(0.01, 1 - std::abs(beyond) / viewportLength());
}

void ScrollContainer::onWheel(const WheelTurn& turn) {
    if (isEnabled()) setScrollPosition(position - turn.delta);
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
    if (scrolling) touch.target->dispatchBubbling(TOUCH_CANCELLED);
    isHeld = true;
    isDragged = false;
    speed = 0;
    pressedAt = touch.in(*this);
    startPosition = unstretched(position);
    samples = {{Loop::instance().sinceStart(), along(pressedAt)}};
}

void ScrollContainer::drag(const Touch& touch) {
    if (!isDragged && !startDrag(touch)) return;
    const double coordinate = along(touch.in(*this));
    samples.push_back({Loop::instance().sinceStart(), coordinate});
    while (toSeconds(samples.back().time - samples.front().time) > SAMPLE_SECONDS) samples.pop_front();
    scrollTo(stretched(startPosition + along(pressedAt) - coordinate));
}

/// Returns false if the touch isn't a drag yet. The distance up to then isn't scrolled, because the page would jump.
bool ScrollContainer::startDrag(const Touch& touch) {
    const Point movement = touch.in(*this) - pressedAt;
    if (movement.length() < DRAG_START) return false;
    // A movement across the scroll direction is left to the objects on the page.
    if (end <= 0 || std::abs(along(movement)) < std::abs(across(movement))) {
        isHeld = false;
        return false;
    }
    isDragged = true;
    pressedAt = pressedAt + movement * (DRAG_START / movement.length());
    touch.target->dispatchBubbling(TOUCH_CANCELLED);
    isHeld = true;
    startScrolling();
    return true;
}

void ScrollContainer::release(const Touch& touch) {
    isHeld = false;
    if (!isDragged) return;
    const bool isBeyond = position < 0 || position > end;
    speed = -fingerSpeed(along(touch.in(*this))) * (isBeyond ? ELASTICITY : 1);
}

/// Returns 0 if the finger has rested before the end of the touch.
double ScrollContainer::fingerSpeed(double coordinate) const {
    const Duration now = Loop::instance().sinceStart();
    for (const Sample& sample : samples) {
        const double seconds = toSeconds(now - sample.time);
        if (seconds > SAMPLE_SECONDS) continue;
        // After a freeze, a whole swipe arrives in one frame, and its duration is unknown.
        return (coordinate - sample.coordinate) / (seconds < MIN_SAMPLE_SECONDS ? SAMPLE_SECONDS : seconds);
    }
    return 0;
}

// ---------------------------------------------------------------- inertia and bounce

void ScrollContainer::onFrame(double seconds) {
    for (; seconds > 0 && scrolling && !isHeld; seconds -= MAX_STEP_SECONDS) {
        const double edge = std::clamp(position, 0.0, end), passed = std::min(seconds, MAX_STEP_SECONDS);
        if (edge == position)
            coast(passed);
        else
            springBack(edge, passed);
    }
}

void ScrollContainer::coast(double seconds) {
    const double slowed = speed * std::exp(-friction * seconds);
    const double wanted = position + (speed - slowed) / friction;
    speed = slowed;
    scrollTo(isElastic ? wanted : std::clamp(wanted, 0.0, end));
    if (std::abs(speed) < MIN_SPEED || (!isElastic && position != wanted)) endScrolling();
}

/// A critically damped spring: the page returns to the edge without oscillating.
void ScrollContainer::springBack(double edge, double seconds) {
    const double beyond = position - edge, pull = speed + SPRING * beyond, left = std::exp(-SPRING * seconds);
    const double rest = (beyond + pull * seconds) * left;
    speed = (speed - SPRING * pull * seconds) * left;
    const bool isBack = std::abs(rest) < 0.5 && std::abs(speed) < MIN_SPEED;
    scrollTo(isBack ? edge : edge + rest);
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
