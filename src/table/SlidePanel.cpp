/*
 * Slides a content sprite between two vertical offsets. Taps and drags on the tab end in `toggle`,
 * and from there or from `hide` control passes to `slide`, which stores the new state first and
 * then animates towards it. `build` must run before `addTab`, because the arrow and the tab are
 * children of `content`.
 */
#include "table/SlidePanel.h"

#include "platform/event/Loop.h"

namespace table {

namespace {

constexpr double SLIDE_SECONDS = 0.5;
/// The minimum length of a drag, in points.
constexpr double MIN_DRAG = 10;

}  // namespace

void SlidePanel::build() {
    content = add<Sprite>();
    content->setY(closedOffset);
    content->setTouchable(enabled);
}

void SlidePanel::addTab(const TexturePtr& arrowPicture, const Point& place, const Point& size, double turnSeconds) {
    arrowSeconds = turnSeconds;
    arrow = content->add<Image>(arrowPicture);
    arrow->centerPivot();
    arrow->moveTo(place.x, place.y);
    arrow->setRotation(M_PI);
    arrow->setTouchable(false);

    const auto tab = content->add<QuadButton>(size.x, size.y);
    tab->button->setAlpha(0);
    tab->setScale(1, 1);
    tab->moveTo(place.x - size.x / 2, place.y - size.y / 2);
    tab->addListeners();
    tab->on(BaseAsset::MOUSE_DOWN, this, [this](const TouchPoint& at) {
        dragStart = std::trunc(at.yPos);
        wasDragged = false;
    });
    tab->on(BaseAsset::MOUSE_MOVE, this, &SlidePanel::onDrag);
    tab->on(BaseAsset::MOUSE_UP, this, [this] { dragStart.reset(); });
    tab->on(BaseAsset::MOUSE_OUT, this, [this] { dragStart.reset(); });
    // The click that ends a drag must not toggle a second time, so the flag set by `onDrag`
    // swallows it and is cleared for the next tap.
    tab->on(BaseAsset::CLICKED, this, [this] {
        if (!std::exchange(wasDragged, false)) toggle();
    });

    cover = add<Quad>(size.x, size.y);
    cover->setAlpha(0);
    cover->setVisible(false);
    // The cover belongs to the panel and not to `content`, so it stays in place during the slide
    // and needs the closed offset added.
    cover->moveTo(tab->x(), tab->y() + closedOffset);
}

void SlidePanel::onDrag(const TouchPoint& at) {
    if (!dragStart) return;
    const double down = at.yPos - *dragStart;
    // An open panel reacts to a drag down, a closed one to a drag up. From a start at 300, a
    // closed panel opens at 289 but not yet at 290.
    if (isOpen ? down <= MIN_DRAG : down >= -MIN_DRAG) return;
    dragStart.reset();
    wasDragged = true;
    toggle();
}

void SlidePanel::setEnabled(bool value) {
    enabled = value;
    content->setTouchable(value);
    if (!value) hide();
}

void SlidePanel::slide(bool open) {
    isOpen = open;
    if (open) dispatch(HIDE_PANELS);
    tween(*arrow, arrowSeconds).rotation(open ? 0 : M_PI).ease(linear);
    cover->setVisible(open);
    tween(*content, SLIDE_SECONDS).y(open ? openOffset : closedOffset).ease(bounceOut).then(this, [this, open] {
        cover->setVisible(false);
        if (!open) dispatch(CLOSED);
    });
}

}  // namespace table
