#pragma once

#include "platform/display/Sprite.h"
#include "poker/GiftCatalogue.h"

namespace poker {

/// The catalogue's pages, round and round. An edition puts its own kind of slots in, which raise `ITEM_SELECTED`.
template <class Slot>
class GiftCarousel : public Sprite {
public:
    /// From one slot to the next.
    static constexpr double CAROUSEL_ITEM_WIDTH = 150;

    /// The first gift is chosen.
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
