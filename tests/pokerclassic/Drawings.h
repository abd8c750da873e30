#pragma once

#include "pokerclassic/AssetClip.h"

namespace pokerclassic {

/// Simple drawings in place of those that an edition provides. The origin of buttons, boxes and the scroll bar is
/// their centre.
struct Drawings {
    /// Registers the drawings that the table's widgets need.
    Drawings();
    ~Drawings();

    static std::shared_ptr<AssetClip> button(double width, double height, const std::string& text);
    static std::shared_ptr<AssetClip> giftShop();
    static std::shared_ptr<AssetClip> slot();
    /// One frame per gift.
    static std::shared_ptr<AssetClip> goods();
};

}  // namespace pokerclassic
