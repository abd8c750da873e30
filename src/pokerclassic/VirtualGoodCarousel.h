#pragma once

#include "poker/GiftCarousel.h"
#include "pokerclassic/ClipButton.h"

namespace pokerclassic {

/// A gift in the carousel. Its drawing has the texts "itemName" and "itemPrice", the clip "imageHolder" with a frame
/// for each gift, and the part "selected", which marks the chosen gift.
class VirtualGoodCarouselItem : public ClipButton {
public:
    /// Bubbles.
    static constexpr EventType<VGItem> ITEM_SELECTED{"ITEM_SELECTED"};

    VirtualGoodCarouselItem(const ClipFactory& slotHolder, const VGItem& item, const std::string& font);

    void update(const VGItem& item);
    void onItemClick();
    void setSelected(bool value) override;

    VGItem vgItem;

protected:
    void build() override { setEnabled(true); }
    void onClick() override;

private:
    const std::shared_ptr<DisplayObject> mark;
};

/// Shows four gifts at a time. The dialog provides the arrows.
class VirtualGoodCarousel : public GiftCarousel<VirtualGoodCarouselItem> {
public:
    // For editions that animate the change of the page.
    static constexpr const char *LEFT = "LEFT", *RIGHT = "RIGHT";
    static constexpr double CAROUSEL_ANIM_LENGTH = 0.35;

    VirtualGoodCarousel(const GiftCatalogue& goods, ClipFactory slotHolder, std::string font)
        : GiftCarousel(goods), slotHolder(std::move(slotHolder)), font(std::move(font)) {}

protected:
    void build() override;

private:
    const ClipFactory slotHolder;
    const std::string font;
};

}  // namespace pokerclassic
