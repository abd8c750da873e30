#include "poker/VirtualGoodCarouselGpu.h"

#include "core/Readers.h"

namespace poker {

using core::at;
using core::numberOf;
using core::textOf;

namespace {

constexpr double SIDE = 140;

}  // namespace

VGItemGpu::VGItemGpu(const boost::json::value& goods) {
    const boost::json::value& item = at(goods, "vg").is_null() ? goods : at(goods, "vg");
    const double cost = std::trunc(numberOf(at(item, "price")));
    vgFrame = size_t(std::max(0.0, numberOf(at(item, "frame"))));
    vgID = textOf(at(item, "id"));
    vgDesc = textOf(at(item, "name"));
    vgName = textOf(at(item, "title")).empty() ? vgDesc : textOf(at(item, "title"));
    vgPrice = cost > 0 ? std::to_string(int64_t(cost)) : "FREE";
    isPermanent = core::isOne(at(item, "permanent"));
}

// ---------------------------------------------------------------- a gift

VirtualGoodCarouselItemGpu::VirtualGoodCarouselItemGpu(const VirtualGoodsConfig& config) : config(config) {
    const auto square = add<QuadButton>(SIDE, SIDE, 0xEADFE8);
    square->setScale(1);
    square->on(BaseAsset::CLICKED, this, &VirtualGoodCarouselItemGpu::onItemClick);
    picture = add<Image>(nullptr);
    picture->setTouchable(false);
    const auto write = [this](double y, const std::optional<SSFonts>& font) {
        const auto text = add<TextField>(SIDE - 8, 20, "", font.value_or(DEFAULT_FONT));
        text->setAutoScale(true);
        text->moveTo(4, y);
        text->setTouchable(false);
        return text;
    };
    name = write(4, config.fontVGItemName);
    price = write(SIDE - 24, config.fontVGItemPrice);
    cover = add<Quad>(SIDE, SIDE);
    cover->setAlpha(0.5);
    cover->setTouchable(false);
    setSelected(false);
}

void VirtualGoodCarouselItemGpu::update(const VGItemGpu& item) {
    vgItem = item;
    name->setText(item.vgName);
    price->setText(item.vgPrice);
    const Textures& pictures = config.textureVGItems;
    if (pictures.empty()) return;
    picture->setTexture(pictures[item.vgFrame < pictures.size() ? item.vgFrame : 0]);
    picture->readjustSize();
    picture->centerPivot();
    picture->moveTo(SIDE / 2, SIDE / 2);
}

void VirtualGoodCarouselItemGpu::onItemClick() {
    if (vgItem) dispatchBubbling(ITEM_SELECTED, *vgItem);
    setSelected(true);
}

// ---------------------------------------------------------------- all of them

VirtualGoodCarouselGpu::VirtualGoodCarouselGpu(const VirtualGoodsConfig& config, boost::json::array goods, double width)
    : catalogue(std::move(goods)) {
    const double left = (width - CAROUSEL_ITEM_WIDTH * SLOTS) / 2;
    for (size_t i = 0; i < SLOTS; ++i) {
        allItems[i] = add<VirtualGoodCarouselItemGpu>(config);
        allItems[i]->moveTo(left + 5 + CAROUSEL_ITEM_WIDTH * double(i), 5);
        allItems[i]->setVisible(false);
    }
    on(VirtualGoodCarouselItemGpu::ITEM_SELECTED, this, [this] { unselectAllItems(); });
    addArrow(config.textureVGBtnLeft, left / 2, -1);
    addArrow(config.textureVGBtnRight, width - left / 2, +1);
}

void VirtualGoodCarouselGpu::addArrow(const TexturePtr& picture, double x, int step) {
    const auto arrow = add<TextureButton>(picture);
    arrow->moveTo(x, 5 + SIDE / 2);
    arrow->on(BaseAsset::CLICKED, this, [this, step] { showPage(current + step); });
}

void VirtualGoodCarouselGpu::unselectAllItems() {
    for (const auto& item : allItems) item->setSelected(false);
}

void VirtualGoodCarouselGpu::showPage(int page) {
    const int last = catalogue.size() < 2 ? 0 : int((catalogue.size() - 2) / SLOTS);
    current = page < 0 ? last : page > last ? 0 : page;
    unselectAllItems();
    for (size_t i = 0; i < SLOTS; ++i) {
        const size_t place = size_t(current) * SLOTS + 1 + i;
        allItems[i]->setVisible(place < catalogue.size());
        if (place < catalogue.size()) allItems[i]->update(VGItemGpu(catalogue[place]));
    }
    if (allItems.front()->isVisible()) allItems.front()->onItemClick();
}

}  // namespace poker
