#pragma once

#include "platform/display/Texture.h"
#include "widgets/SSFonts.h"

namespace poker {

/// How the table's gift shop looks. An edition fills it in; a table without one has no shop.
struct VirtualGoodsConfig {
    int stageWidth = 1024, stageHeight = 570;
    std::optional<SSFonts> fontVGTitle, fontVGSubTitle, fontVGItemName, fontVGItemPrice, fontVGDisplayName,
        fontVGDisplayPrice, fontVGButton, fontVGBuyForDesc;
    TexturePtr textureVGWindow, textureVGBtnClose, textureVGBtnLeft, textureVGBtnRight, textureVGBtnBuy;
    /// The first is the empty cart; each gift has the picture of its `frame`.
    Textures textureVGItems;
};

}  // namespace poker
