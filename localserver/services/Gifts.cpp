#include "localserver/Gifts.h"

#include <boost/algorithm/string/split.hpp>

#include "localserver/Service.h"

namespace localserver {

namespace {

using namespace boost;

/// The first entry is a placeholder without a price or picture. Apps don't offer it.
Reply catalogue() {
    json::array list;
    const auto add = [&](std::string_view name, int price) {
        const json::object gift{{"id", list.size()},        {"title", name},  {"name", name},
                                {"frame", list.size() + 1}, {"price", price}, {"permanent", false}};
        list.push_back(json::object{{"vg", gift}});
    };
    add("Nothing", 0);
    for (const Gift& gift : GIFTS) add(gift.name, gift.price);
    return success(std::move(list));
}

/// Each receiver gets one gift, even if a name occurs twice.
Reply buyGift(Player& player, const Request& request) {
    const auto refuse = [](std::string_view text) { return refusal("PURCHASE_FAILED", {{"message", text}}); };
    const int item = std::atoi(request.field("item").c_str());
    if (item < 1 || size_t(item) > GIFTS.size()) return refuse("This gift is sold out.");
    std::set<std::string> names;
    algorithm::split(names, request.field("users"), [](char letter) { return letter == ','; });
    names.erase("");
    if (names.empty()) return refuse("Please choose somebody to give it to.");
    const Chips price = 100 * Chips(GIFTS[size_t(item) - 1].price) * Chips(names.size());
    if (price > player.balance) return refuse("You don't have enough chips for this gift.");
    player.balance -= price;
    return success(json::object());
}

}  // namespace

/// The gift shop of the poker tables.
Service gifts(House& house) {
    return {
        {"GET", "/lobby/virtual-goods-index", sessionAnd({}),
         forPlayer(house, [](Player&, const Request&) { return catalogue(); })},
        {"POST", "/lobby/virtual-goods-buy-gift", sessionAnd({"item", "method", "users"}), forPlayer(house, buyGift)},
    };
}

}  // namespace localserver
