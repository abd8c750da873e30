/*
 * Slides the content between an open position and one outside the clipping rectangle. The panel
 * starts disabled, so `toggleOptions` has no effect until `setEnabled(true)`.
 */
#include "table/DropDownPanel.h"

#include "platform/event/Loop.h"

namespace table {

void DropDownPanel::build() {
    const double width = background->width(), height = background->height();
    setClipRect(Rectangle{-width / 2, top - 10, width, height + 10});
    content = add<Sprite>();
    // While closed, the lower edge is at `top` - 10, exactly where the clipping rectangle begins.
    content->setY(top - height - 10);
    const auto picture = content->add<Image>(background);
    picture->setPivot(width / 2, 0);
}

void DropDownPanel::toggleOptions() {
    if (enabled) slide(!isOpen);
}

void DropDownPanel::setEnabled(bool value) {
    enabled = value;
    content->setTouchable(value);
    if (!value) hide();
}

void DropDownPanel::slide(bool open) {
    isOpen = open;
    tween(*content, 0.25).y(open ? top : top - background->height() - 10).ease(easing);
}

}  // namespace table
