/*
 * Draws each gift as a square cell and lays one page of cells in a row between two arrows. The
 * cells are created once, empty and invisible, and update() gives a cell its gift. A click makes
 * the cell send that gift up the display tree and mark itself as chosen.
 */
#include "poker/VirtualGoodCarouselGpu.h"

namespace poker {

namespace {

constexpr double SIDE = 140;

}  // namespace

VirtualGoodCarouselItemGpu::VirtualGoodCarouselItemGpu(const VirtualGoodsConfig& config) : config(config) {
    const auto square = add<QuadButton>(SIDE, SIDE, 0xEADFE8);
    square->setScale(1);
    square->on(BaseAsset::CLICKED, this, &VirtualGoodCarouselItemGpu::onItemClick);
    picture = add<Image>(nullptr);
    // The picture, the texts and the cover lie over the square and would catch its clicks if they
    // were touchable.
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
    cover = add<Sprite>();
    cover->setTouchable(false);
    cover->add<Quad>(SIDE, SIDE)->setAlpha(0.5);
    // With only the pale cover, the gift would look sold out.
    const auto frame = cover->add<Image>(GlobalAssets::getTexture("Poker_VirtualGoods_Chosen"));
    frame->centerPivot();
    frame->moveTo(SIDE / 2, SIDE / 2);
    setSelected(false);
}

void VirtualGoodCarouselItemGpu::update(const VGItemGpu& item) {
    vgItem = item;
    name->setText(item.vgName);
    price->setText(item.vgPrice);
    const Textures& pictures = config.textureVGItems;
    if (pictures.empty()) return;
    // A frame without a picture shows the first one: with 5 pictures, frame 7 becomes 0.
    const auto frame = size_t(item.vgFrame);
    picture->setTexture(pictures[frame < pictures.size() ? frame : 0]);
    // The new texture can have another size, so measure it before the pivot is centred.
    picture->readjustSize();
    picture->centerPivot();
    picture->moveTo(SIDE / 2, SIDE / 2);
}

void VirtualGoodCarouselItemGpu::onItemClick() {
    // Send the event before setting the mark, so that a listener may clear the marks of all cells
    // and this one still ends up chosen.
    dispatchBubbling(ITEM_SELECTED, vgItem);
    setSelected(true);
}

// ---------------------------------------------------------------- carousel

VirtualGoodCarouselGpu::VirtualGoodCarouselGpu(const VirtualGoodsConfig& config, const GiftCatalogue& goods,
                                               double width)
    : GiftCarousel(goods) {
    // The space that the cells don't need is split evenly. If they took 600 of a width of 700,
    // `left` would be 50 and the arrows would go to x = 25 and 675.
    const double left = (width - CAROUSEL_ITEM_WIDTH * GiftCatalogue::PAGE) / 2;
    for (size_t i = 0; i < GiftCatalogue::PAGE; ++i) {
        allItems.push_back(add<VirtualGoodCarouselItemGpu>(config));
        allItems.back()->moveTo(left + 5 + CAROUSEL_ITEM_WIDTH * double(i), 5);
        allItems.back()->setVisible(false);
    }
    addArrow(config.textureVGBtnLeft, left / 2, &VirtualGoodCarouselGpu::onPrevPage);
    addArrow(config.textureVGBtnRight, width - left / 2, &VirtualGoodCarouselGpu::onNextPage);
}

void VirtualGoodCarouselGpu::addArrow(const TexturePtr& picture, double x, void (VirtualGoodCarouselGpu::*turn)()) {
    const auto arrow = add<TextureButton>(picture);
    arrow->moveTo(x, 5 + SIDE / 2);
    arrow->on(BaseAsset::CLICKED, this, turn);
}

}  // namespace poker
