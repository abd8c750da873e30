#pragma once

#include "pokerclassic/GiftShopDialog.h"

namespace pokerclassic {

/// The gift shop of the table. Editions derive from this class and set the drawings.
class VirtualGoodsManager : public Sprite, public GiftShop {
public:
    explicit VirtualGoodsManager(const PokerConfig& config);

    /// Adds the dialog, and requests the catalogue. Called when the object is added to the stage.
    void init();
    void getVirtualItems();
    /// Opens the dialog. `buyer` can send a gift to `receiver` or to all of `players`.
    void showGiftShop(bool isEnabled = true, const std::string& buyer = "", const std::string& receiver = "",
                      const std::vector<std::string>& players = {}, int buyerSeatID = -1);
    /// The picture of a gift, or of the first gift if the id is unknown. Null if `goodsPicture` isn't set.
    std::shared_ptr<AssetClip> getVirtualGoods(const std::string& id) const;

    void setGameID(const std::string& id) override { gameID = id; }

    std::string gameID, customerID, appSessionID, appBaseURL;
    GiftCatalogue virtualGoodsList;

protected:
    void build() override { init(); }

    std::shared_ptr<GiftShopDialog> dialog;
    ClipFactory slotHolder;
    /// A drawing with a frame for each gift.
    ClipFactory goodsPicture;

private:
    void onGetVirtualItemsSuccess(const std::string& text);

    std::shared_ptr<VozudiService> service;
};

}  // namespace pokerclassic
