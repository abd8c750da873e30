#pragma once

#include <boost/json/value.hpp>
#include <string>
#include <vector>

#include "platform/event/EventDispatcher.h"

namespace poker {

/// What the gift shop and those around it tell each other. One record serves nearly all: each kind fills in what it has
/// to tell.
struct VirtualGoodEvent {
    /// Gifts are looked at, for the player `buyForName`. These bubble up to the table.
    static constexpr EventType<VirtualGoodEvent> SHOW_GIFT_SHOP_FOR_ONE{"SHOW_GIFT_SHOP_FOR_ONE"};
    static constexpr EventType<VirtualGoodEvent> SHOW_GIFT_SHOP_FOR_TABLE{"SHOW_GIFT_SHOP_FOR_TABLE"};
    /// `buyer` gives `virtualGoodID` to `buyToPlayers`.
    static constexpr EventType<VirtualGoodEvent> PURCHASE_SUCCESS{"PURCHASE_SUCCESS"};
    /// `error` is for the player to read.
    static constexpr EventType<VirtualGoodEvent> PURCHASE_FAIL{"PURCHASE_FAIL"};
    /// The catalogue is there.
    static constexpr EventType<boost::json::value> VIRTUAL_GOODS_UPDATE{"VIRTUAL_GOODS_UPDATE"};

    // Names of the shop's vocabulary that nobody raises here.
    static constexpr EventType<VirtualGoodEvent> SHOW_PLAYER_PROFILE{"SHOW_PLAYER_PROFILE"};
    static constexpr EventType<VirtualGoodEvent> BUY_VIRTUAL_GOOD{"BUY_VIRTUAL_GOOD"};
    static constexpr EventType<VirtualGoodEvent> DEFAULT_ITEM_UPDATE{"DEFAULT_ITEM_UPDATE"};

    std::string virtualGoodID, virtualGoodName, buyForName, avatar;
    int buyToSeatID = -1;
    bool buyToTable = false;
    std::vector<std::string> buyToPlayers, trophies, badges;
    std::string buyer, error;
};

}  // namespace poker
