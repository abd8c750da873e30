#include "platform/controls/Slider.h"

namespace platform::controls {

void Slider::setValue(double value) {
    if (step > 0) value = minimum + std::round((value - minimum) / step) * step;
    value = std::clamp(value, minimum, std::max(minimum, maximum));
    if (value == current) return;
    current = value;
    invalidate();
    dispatch(CHANGE);
}

void Slider::setRange(double low, double high, double between) {
    minimum = low;
    maximum = high;
    step = between;
    setValue(current);
    invalidate();
}

void Slider::setSkins(std::shared_ptr<DisplayObject> trackSkin, std::shared_ptr<DisplayObject> thumbSkin) {
    removeChildren();
    track = std::move(trackSkin);
    thumb = std::move(thumbSkin);
    addChild(track);
    addChild(thumb);
    invalidate();
}

void Slider::build() {
    setHandCursor(true);
    on(TOUCH, this, &Slider::onTouch);
    Control::build();
}

void Slider::onTouch(const TouchEvent& event) {
    const Touch* touch = event.touch(*this);
    if (!touch || !isEnabled() || !thumb || touch->phase == TouchPhase::HOVER) return;
    const double room = innerSize().x - thumb->width();
    if (room <= 0) return;
    setValue(minimum + (touch->in(*this).x - thumb->width() / 2) / room * (maximum - minimum));
}

void Slider::layOut() {
    if (!thumb) return;
    setContentSize(track->width(), std::max(track->height(), thumb->height()));
    const Point size = innerSize();
    track->setWidth(size.x);
    track->setY((size.y - track->height()) / 2);
    const double share = maximum > minimum ? (current - minimum) / (maximum - minimum) : 0;
    thumb->moveTo(share * (size.x - thumb->width()), (size.y - thumb->height()) / 2);
}

}  // namespace platform::controls
