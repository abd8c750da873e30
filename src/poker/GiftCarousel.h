#pragma once

#include "platform/display/Sprite.h"
#include "poker/GiftCatalogue.h"

namespace poker {

/// Shows the pages of the gift catalogue. The first page follows the last one. `Slot` is the edition's class for one
/// gift, which dispatches `ITEM_SELECTED`.
template <class Slot>
class GiftCarousel : public Sprite {
public:
    /// The distance from one slot to the next.
    static constexpr double CAROUSEL_ITEM_WIDTH = 150;

    /// Also selects the first gift of the page.
    void showPage(int page) {
        current = catalogue.pageAt(page);
        unselectAllItems();
        for (size_t i = 0; i < allItems.size(); ++i) {
            const std::optional<VGItem> gift = catalogue.giftAt(current, i);
            allItems[i]->setVisible(gift.has_value());
            if (gift) allItems[i]->update(*gift);
        }
        if (!allItems.empty() && allItems.front()->isVisible()) allItems.front()->onItemClick();
    }
    void onNextPage() { showPage(current + 1); }
    void onPrevPage() { showPage(current - 1); }

    void unselectAllItems() {
        for (const auto& item : allItems) item->setSelected(false);
    }

    std::vector<std::shared_ptr<Slot>> allItems;

protected:
    explicit GiftCarousel(GiftCatalogue goods) : catalogue(std::move(goods)) {
        on(Slot::ITEM_SELECTED, this, [this] { unselectAllItems(); });
    }

    const GiftCatalogue catalogue;

private:
    int current = 0;
};

}  // namespace poker
