/*
 * Reads the shop's JSON list into gifts and divides it into pages of four. Paging skips entry 0,
 * but `find` searches it too.
 */
#include "poker/GiftCatalogue.h"

#include "core/Readers.h"

namespace poker {

using core::textOf;

VGItem::VGItem(const boost::json::value& goods) {
    // Accepts an entry with a "vg" object as well as the bare object.
    const boost::json::value& item = at(goods, "vg").is_null() ? goods : at(goods, "vg");
    const auto cost = integerOf<int64_t>(at(item, "price"));
    vgFrame = std::max(integerOf(at(item, "frame")), 0);
    vgID = textOf(at(item, "id"));
    vgDesc = textOf(at(item, "name"));
    vgName = textOf(at(item, "title")).empty() ? vgDesc : textOf(at(item, "title"));
    vgPrice = cost > 0 ? std::to_string(cost) : "FREE";
    isPermanent = isFlagSet(at(item, "permanent"));
}

GiftCatalogue::GiftCatalogue(const boost::json::value& payload) {
    if (const auto* const list = payload.if_array()) goods = *list;
}

const boost::json::value& GiftCatalogue::find(const std::string& id) const {
    // Static, because a reference to it is returned.
    static const boost::json::value NONE;
    if (id.empty()) return NONE;
    const auto found = std::ranges::find(goods, id, [](const auto& entry) { return textOf(at(entry, "vg", "id")); });
    return found == goods.end() ? NONE : *found;
}

int GiftCatalogue::pageAt(int number) const {
    // With 9 entries, 8 are offered and the last page is (9 - 2) / 4 = 1. Below 2 entries, the
    // unsigned subtraction would wrap.
    const int last = goods.size() < 2 ? 0 : int((goods.size() - 2) / PAGE);
    return number < 0 ? last : number > last ? 0 : number;
}

std::optional<VGItem> GiftCatalogue::giftAt(int page, size_t slot) const {
    // Page 1, slot 2 is entry 1 * 4 + 1 + 2 = 7.
    const size_t index = size_t(page) * PAGE + 1 + slot;
    return index < goods.size() ? std::optional<VGItem>(goods[index]) : std::nullopt;
}

}  // namespace poker
