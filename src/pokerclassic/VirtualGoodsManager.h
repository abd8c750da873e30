#pragma once

#include "pokerclassic/GiftShopDialog.h"

namespace pokerclassic {

/// The table's gift shop. An edition derives from it and brings the drawings along.
class VirtualGoodsManager : public Sprite, public GiftShop {
public:
    explicit VirtualGoodsManager(const PokerConfig& config);

    /// Asks for the catalogue when it first shows.
    void init();
    void getVirtualItems();
    /// What `buyer` may give to one player, or to all of `players`.
    void showGiftShop(bool isWanted = true, const std::string& buyer = "", const std::string& receiver = "",
                      const std::vector<std::string>& players = {}, int buyerSeatID = -1);
    /// A picture of that gift, or of the first one. Null without such drawings.
    std::shared_ptr<AssetClip> getVirtualGoods(const std::string& id) const;

    void setGameID(const std::string& id) override { gameID = id; }

    std::string gameID, customerID, appSessionID, appBaseURL;
    GiftCatalogue virtualGoodsList;

protected:
    void build() override { init(); }

    std::shared_ptr<GiftShopDialog> dialog;
    ClipFactory slotHolder;
    /// A frame for each gift.
    ClipFactory goodsPicture;

private:
    void onGetVirtualItemsSuccess(const std::string& text);

    std::shared_ptr<services::VozudiService> service;
};

}  // namespace pokerclassic
