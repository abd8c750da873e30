#pragma once

#include "poker/GiftCarousel.h"
#include "pokerclassic/ClipButton.h"

namespace pokerclassic {

/// A gift in its slot: a drawing with the texts "itemName" and "itemPrice", the clip "imageHolder", which has a frame
/// for each gift, and "selected", which marks the chosen one.
class VirtualGoodCarouselItem : public ClipButton {
public:
    /// It bubbles.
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

/// Four gifts at a time. Whoever shows it brings the arrows along.
class VirtualGoodCarousel : public GiftCarousel<VirtualGoodCarouselItem> {
public:
    // For an edition whose pages slide.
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
