/*
 * Each helper adds a new child on top of `to`, places it and returns it, so that callers can keep
 * the pointer for later changes or drop it.
 */
#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "widgets/SSFonts.h"

namespace jackpotslot {

// Helpers for pictures and texts that ignore touches.

inline std::shared_ptr<TextField> addText(Sprite& to, const Rectangle& box, const SSFonts& font,
                                          const std::string& text = "") {
    const auto field = to.add<TextField>(box.width, box.height, text, font);
    field->moveTo(box.x, box.y);
    field->setTouchable(false);
    return field;
}

inline std::shared_ptr<Image> addImage(Sprite& to, const TexturePtr& texture, const Point& topLeft) {
    const auto image = to.add<Image>(texture);
    image->moveTo(topLeft.x, topLeft.y);
    image->setTouchable(false);
    return image;
}

/// `middle` is the position of the image's centre.
inline std::shared_ptr<Image> addCentred(Sprite& to, const TexturePtr& texture, const Point& middle = {}) {
    const auto image = addImage(to, texture, middle);
    // Moving the pivot after the placement turns the top-left point into the centre. By default,
    // the image is centred on its parent's origin.
    image->centerPivot();
    return image;
}

}  // namespace jackpotslot
