/*
 * Builds a row of gift slots from the first entries of a catalogue and reports clicks on them. A
 * slot takes its drawing from the factory, fills in the gift's texts and picture, and keeps a copy
 * of the gift, which it sends along with the selection event when it is clicked.
 */
#include "pokerclassic/VirtualGoodCarousel.h"

#include <ranges>

#include "core/Logger.h"

namespace pokerclassic {

VirtualGoodCarouselItem::VirtualGoodCarouselItem(const ClipFactory& slotHolder, const VGItem& item,
                                                 const std::string& font)
    : ClipButton(slotHolder()), mark(button->part<DisplayObject>("selected")) {
    for (const char* name : {"itemName", "itemPrice"}) setFontFace(*button->part<TextField>(name), font);
    setSelected(false);
    update(item);
}

void VirtualGoodCarouselItem::update(const VGItem& item) {
    vgItem = item;
    button->part<TextField>("itemName")->setText(item.vgName);
    button->part<TextField>("itemPrice")->setText(item.vgPrice);
    button->part<AssetClip>("imageHolder")->gotoAndStop(item.vgFrame);
}

// The event goes out before the mark is set, so a listener that clears the marks while handling it
// doesn't clear this one.
void VirtualGoodCarouselItem::onItemClick() {
    dispatchBubbling(ITEM_SELECTED, vgItem);
    setSelected(true);
}

void VirtualGoodCarouselItem::setSelected(bool value) {
    ClipButton::setSelected(value);
    mark->setVisible(value);
}

void VirtualGoodCarouselItem::onClick() {
    ClipButton::onClick();
    onItemClick();
}

void VirtualGoodCarousel::build() {
    constexpr size_t CHECKED_ENTRIES = 5;
    constexpr Rectangle WINDOW{-5, -5, 600, 200};
    const auto slots = add<Sprite>();
    slots->setClipRect(WINDOW);
    for (const auto& goods : catalogue.entries() | std::views::take(CHECKED_ENTRIES)) {
        Logger::log("adding VG Object = " + boost::json::serialize(goods));
        const VGItem gift(goods);
        // Skipped entries leave no gap, because the position below comes from the number of items
        // already added, not from the index in the catalogue.
        if (gift.vgID == "0" || allItems.size() == GiftCatalogue::PAGE) continue;
        allItems.push_back(slots->add<VirtualGoodCarouselItem>(slotHolder, gift, font));
        allItems.back()->setX(CAROUSEL_ITEM_WIDTH * double(allItems.size() - 1));
    }
}

}  // namespace pokerclassic
