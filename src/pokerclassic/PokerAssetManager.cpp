/*
 * Keeps one factory for each drawing in a single shared instance and makes a new clip on each
 * request.
 */
#include "pokerclassic/PokerAssetManager.h"

#include "core/Logger.h"

namespace pokerclassic {

PokerAssetManager& PokerAssetManager::instance() {
    static PokerAssetManager manager;
    return manager;
}

std::shared_ptr<AssetClip> PokerAssetManager::makeClip(Slot slot) const {
    if (factories[slot]) return factories[slot]();
    Logger::log("Nobody has put in the poker table's drawing " + std::to_string(slot));
    // An empty clip instead of null lets widgets go on, since `AssetClip::part` adds whatever is
    // missing.
    return make<AssetClip>();
}

void PokerAssetManager::purge() {
    constexpr Slot KEPT[] = {PokerFontArial,  PokerFontHelvetica, PokerEmptySeat,
                             PokerWordBubble, PokerGiftShop,      PokerVirtualGoods};
    // Only the factories are dropped; clips already made stay alive with their owners.
    for (int slot = 0; slot < SLOTS; ++slot)
        if (std::ranges::find(KEPT, slot) == std::end(KEPT)) instance()[Slot(slot)] = nullptr;
}

}  // namespace pokerclassic
