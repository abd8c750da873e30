#pragma once

#include "poker/VirtualGoodsConfig.h"
#include "widgets/QuadButton.h"
#include "widgets/TextureButton.h"

namespace poker {

/// A gift as the shop shows it.
struct VGItemGpu {
    /// From an entry of the catalogue.
    explicit VGItemGpu(const boost::json::value& goods);

    size_t vgFrame;
    std::string vgID, vgName, vgDesc, vgPrice;
    bool isPermanent;
};

class VirtualGoodCarouselItemGpu : public Sprite {
public:
    /// It bubbles.
    static constexpr EventType<VGItemGpu> ITEM_SELECTED{"ITEM_SELECTED"};

    explicit VirtualGoodCarouselItemGpu(const VirtualGoodsConfig& config);

    void update(const VGItemGpu& item);
    void onItemClick();
    bool isSelected() const { return cover->isVisible(); }
    void setSelected(bool value) { cover->setVisible(value); }

private:
    const VirtualGoodsConfig& config;
    std::optional<VGItemGpu> vgItem;
    std::shared_ptr<Image> picture;
    std::shared_ptr<TextField> name, price;
    std::shared_ptr<Quad> cover;
};

/// Four gifts at a time, round and round. The catalogue's first entry is never offered.
class VirtualGoodCarouselGpu : public Sprite {
public:
    static constexpr double CAROUSEL_ITEM_WIDTH = 150;
    static constexpr size_t SLOTS = 4;

    VirtualGoodCarouselGpu(const VirtualGoodsConfig& config, boost::json::array catalogue, double width);

    /// Beyond either end it goes on at the other. The first gift is chosen.
    void showPage(int page);
    void unselectAllItems();

private:
    void addArrow(const TexturePtr& picture, double x, int step);

    const boost::json::array catalogue;
    std::array<std::shared_ptr<VirtualGoodCarouselItemGpu>, SLOTS> allItems;
    int current = 0;
};

}  // namespace poker
