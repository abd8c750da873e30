#pragma once

#include <boost/json/value.hpp>

#include "platform/event/EventDispatcher.h"

namespace poker {

/// The events of the gift shop, and the data that most of them share. Each event sets only the fields that it needs.
struct VirtualGoodEvent {
    /// Opens the gift shop for the player `buyForName`. These two bubble up to the table.
    static constexpr EventType<VirtualGoodEvent> SHOW_GIFT_SHOP_FOR_ONE{"SHOW_GIFT_SHOP_FOR_ONE"};
    static constexpr EventType<VirtualGoodEvent> SHOW_GIFT_SHOP_FOR_TABLE{"SHOW_GIFT_SHOP_FOR_TABLE"};
    /// `buyer` has bought `virtualGoodID` for `buyToPlayers`.
    static constexpr EventType<VirtualGoodEvent> PURCHASE_SUCCESS{"PURCHASE_SUCCESS"};
    /// `error` is a text for the player.
    static constexpr EventType<VirtualGoodEvent> PURCHASE_FAIL{"PURCHASE_FAIL"};
    /// The catalogue was loaded.
    static constexpr EventType<boost::json::value> VIRTUAL_GOODS_UPDATE{"VIRTUAL_GOODS_UPDATE"};

    // Events that this app never dispatches.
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
