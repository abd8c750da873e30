#pragma once

#include "pokerclassic/AssetClip.h"

namespace pokerclassic {

/// An edition's drawings, made of plain shapes. Buttons, boxes and the scroll bar stand about their middle.
struct Drawings {
    /// Puts those in that the table's widgets ask for.
    Drawings();
    ~Drawings();

    static std::shared_ptr<AssetClip> button(double width, double height, const std::string& text);
    static std::shared_ptr<AssetClip> giftShop();
    static std::shared_ptr<AssetClip> slot();
    /// A frame for each gift.
    static std::shared_ptr<AssetClip> goods();
};

}  // namespace pokerclassic
