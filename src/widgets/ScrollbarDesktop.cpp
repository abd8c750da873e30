/*
 * Draws two arrows, a track and a thumb beside a scroll container and keeps bar and page in step.
 * `build` creates the parts, and `enable` has to follow once there is content: it first creates
 * the controller that turns thumb positions into values, and later only updates its range.
 * Dragging reaches the container through `onDragged`, scrolling comes back through `onScrolled`,
 * and the arrows move the container directly.
 */
#include "widgets/ScrollbarDesktop.h"

namespace widgets {

namespace {

constexpr Color ARROWS = 0xE9E9E9, TRACK = 0x656565, THUMB = 0x939393;
constexpr double INCREMENT = 10;

}  // namespace

// The lengths are fixed here, so the container needs its final height before. A height of 324
// leaves a track of 300 between the arrows and a thumb of 50. They read `container`, which must
// stay declared before them, because `served` has been moved from.
ScrollbarDesktop::ScrollbarDesktop(std::shared_ptr<controls::ScrollContainer> served)
    : container(std::move(served)),
      trackLength(std::trunc(container->height() - 2 * WIDTH)),
      thumbLength(std::trunc(trackLength / 6)) {}

void ScrollbarDesktop::build() {
    container->setBar(controls::ScrollContainer::Bar::NONE);
    container->on(controls::ScrollContainer::SCROLL, this, &ScrollbarDesktop::onScrolled);
    column = add<Sprite>();
    column->moveTo(std::trunc(container->x() + container->width()), std::trunc(container->y()));
    column->setVisible(false);

    addArrow(0, -1);
    const auto addPart = [this](double length, Color color) {
        const auto part = column->add<QuadButton>(make<Quad>(WIDTH, length, color));
        part->setScale(1);
        part->setY(WIDTH);
        return part;
    };
    // Added before the thumb, so that the thumb is drawn on top.
    track = addPart(trackLength, TRACK);
    thumb = addPart(thumbLength, THUMB);
    // Only the track handles touches. With two objects, the second of two quick taps could be ignored.
    thumb->setTouchable(false);
    addArrow(WIDTH + trackLength, 1);
}

std::shared_ptr<QuadButton> ScrollbarDesktop::addArrow(double y, double direction) {
    const auto arrow = column->add<QuadButton>(make<Quad>(WIDTH, WIDTH, ARROWS));
    arrow->setScale(1);
    arrow->setY(y);
    arrow->on(BaseAsset::CLICKED, this, [this, direction] { step(direction); });
    return arrow;
}

void ScrollbarDesktop::dispose() {
    // Stop the controller, because it listens to the stage.
    if (controller) controller->destroy();
    Sprite::dispose();
}

void ScrollbarDesktop::enable() {
    if (!container || !column) return;
    const Sprite& page = container->page();
    // The last child stands for the end of the content, so it has to be the lowest one.
    const DisplayObject* last = page.childCount() > 0 ? page.childAt(page.childCount() - 1) : nullptr;
    if (!last || last->y() + last->height() <= container->height()) {
        disable();
        return;
    }

    column->setVisible(true);
    const double low = std::trunc(container->minScrollPosition()), high = std::trunc(container->maxScrollPosition());
    if (controller) {
        // `update` derives a new value from the thumb, so the old one is kept and restored. With
        // the thumb in the middle, 50 of 0 to 100 would become 100 when the range grows to 200.
        const double value = controller->getCurrentValue();
        controller->update(low, high, INCREMENT);
        controller->setBet(value);
        controller->enable();
        return;
    }
    controller = make<ScrollbarUI>(stage(), ScrollbarUI::Axis::Y, track.get(), thumb.get(), low, high, low, INCREMENT);
    controller->on(ScrollbarUI::SLIDER_UPDATE_ANYNUM, this, &ScrollbarDesktop::onDragged);
    controller->on(ScrollbarUI::SLIDER_UPDATE_INCREMENTAL, this, &ScrollbarDesktop::onDragged);
    controller->on(ScrollbarUI::STOP_SCROLLING, this, [this] { container->stopScrolling(); });
    // Comes after the listeners are attached, so that the container scrolls too. The exchange puts
    // back -1, which means that nothing is waiting, so the value is applied once.
    if (const double waiting = std::exchange(pendingValue, -1); waiting > 0) controller->setBet(waiting);
}

void ScrollbarDesktop::disable() {
    // Without a controller, the column is still hidden from `build`.
    if (!controller) return;
    controller->disable();
    column->setVisible(false);
}

void ScrollbarDesktop::setValue(double value) {
    if (controller)
        controller->setBet(value);
    else
        pendingValue = value;
}

void ScrollbarDesktop::onDragged() {
    if (container && !isFollowing) container->setScrollPosition(controller->getCurrentValue());
}

/// Moves the thumb when the page scrolls. `isFollowing` ignores the resulting event, which would stop a gliding page.
void ScrollbarDesktop::onScrolled() {
    if (!controller) return;
    isFollowing = true;
    controller->setBet(container->scrollPosition());
    isFollowing = false;
}

void ScrollbarDesktop::step(double direction) {
    const double wanted = std::trunc(container->scrollPosition() + direction * container->scrollStep());
    // Stops a gliding page first, which could otherwise move on from the new position. At 95 with
    // a step of 20 and a maximum of 110, the down arrow wants 115 and gets 110.
    container->stopScrolling();
    container->setScrollPosition(std::clamp(wanted, 0.0, container->maxScrollPosition()));
}

}  // namespace widgets
