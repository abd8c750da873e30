#pragma once

#include <boost/json/value.hpp>
#include <string>
#include <vector>

#include "platform/event/EventDispatcher.h"

namespace poker {

/// What the gift shop and those around it tell each other.
struct VirtualGoodEvent {
    struct Purchase {
        std::string virtualGoodID;
        std::vector<std::string> buyToPlayers;
        std::string buyer;
    };

    /// With the name of the player for whom gifts are looked at. These bubble up to the table.
    static constexpr EventType<std::string> SHOW_GIFT_SHOP_FOR_ONE{"SHOW_GIFT_SHOP_FOR_ONE"};
    static constexpr EventType<std::string> SHOW_GIFT_SHOP_FOR_TABLE{"SHOW_GIFT_SHOP_FOR_TABLE"};
    static constexpr EventType<Purchase> PURCHASE_SUCCESS{"PURCHASE_SUCCESS"};
    /// With the text to show.
    static constexpr EventType<std::string> PURCHASE_FAIL{"PURCHASE_FAIL"};
    /// The catalogue is there.
    static constexpr EventType<boost::json::value> VIRTUAL_GOODS_UPDATE{"VIRTUAL_GOODS_UPDATE"};
};

}  // namespace poker
