#pragma once

#include "poker/GiftShopDialogGpu.h"

namespace poker {

/// The table's gift shop: it opens as soon as its catalogue is there.
class VirtualGoodsManagerGpu : public Sprite {
public:
    explicit VirtualGoodsManagerGpu(PokerConfig& config) : config(config) {}

    void getVirtualItems();
    /// An entry of the catalogue, {"vg": {"id", "frame", …}}, or null.
    const boost::json::value& getVirtualGoods(const std::string& id = "") const;
    /// What `buyer` may give to one player, or to all of `players`.
    void showGiftShop(bool isWanted = true, const std::string& buyer = "", const std::string& receiver = "",
                      const std::vector<std::string>& players = {}, int buyerSeatID = -1);

protected:
    void build() override { getVirtualItems(); }

private:
    void onGetVirtualItemsSuccess(const std::string& text);

    PokerConfig& config;
    std::shared_ptr<services::VozudiService> service;
    GiftCatalogue catalogue;
    std::shared_ptr<GiftShopDialogGpu> dialog;
};

}  // namespace poker
