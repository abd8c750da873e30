#pragma once

#include "platform/display/Texture.h"
#include "widgets/SSFonts.h"

namespace poker {

/// The appearance of the table's gift shop. The edition sets it; a table without it has no shop.
struct VirtualGoodsConfig {
    int stageWidth = 1024, stageHeight = 570;
    std::optional<SSFonts> fontVGTitle, fontVGSubTitle, fontVGItemName, fontVGItemPrice, fontVGDisplayName,
        fontVGDisplayPrice, fontVGButton, fontVGBuyForDesc;
    TexturePtr textureVGWindow, textureVGBtnClose, textureVGBtnLeft, textureVGBtnRight, textureVGBtnBuy;
    /// The first is the empty cart. The others are the gifts, indexed by their `frame`.
    Textures textureVGItems;
};

}  // namespace poker
