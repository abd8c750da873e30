/*
 * Declares a clickable gift cell and the carousel that shows a page of such cells. A cell keeps
 * the gift it was last given and sends it with ITEM_SELECTED. Its selection has no flag of its
 * own: it is the visibility of the cover.
 */
#pragma once

#include "poker/GiftCarousel.h"
#include "poker/VirtualGoodsConfig.h"
#include "widgets/QuadButton.h"
#include "widgets/TextureButton.h"

namespace poker {

using VGItemGpu = VGItem;

class VirtualGoodCarouselItemGpu : public Sprite {
public:
    /// Bubbles.
    static constexpr EventType<VGItemGpu> ITEM_SELECTED{"ITEM_SELECTED"};

    explicit VirtualGoodCarouselItemGpu(const VirtualGoodsConfig& config);

    void update(const VGItemGpu& item);
    void onItemClick();
    bool isSelected() const { return cover->isVisible(); }
    void setSelected(bool value) { cover->setVisible(value); }

private:
    // Held by reference, so the configuration must outlive the cell.
    const VirtualGoodsConfig& config;
    VGItemGpu vgItem;
    std::shared_ptr<Image> picture;
    std::shared_ptr<TextField> name, price;
    /// Marks the chosen gift.
    std::shared_ptr<Sprite> cover;
};

/// Shows four gifts at a time, between two arrows.
class VirtualGoodCarouselGpu : public GiftCarousel<VirtualGoodCarouselItemGpu> {
public:
    VirtualGoodCarouselGpu(const VirtualGoodsConfig& config, const GiftCatalogue& catalogue, double width);

private:
    // A click on the arrow calls `turn`.
    void addArrow(const TexturePtr& picture, double x, void (VirtualGoodCarouselGpu::*turn)());
};

}  // namespace poker
