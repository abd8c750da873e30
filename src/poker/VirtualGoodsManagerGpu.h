#pragma once

#include "poker/GiftShopDialogGpu.h"

namespace poker {

/// The gift shop of the table. It can be opened as soon as the catalogue is loaded.
class VirtualGoodsManagerGpu : public Sprite {
public:
    explicit VirtualGoodsManagerGpu(PokerConfig& config) : config(config) {}

    void getVirtualItems();
    /// An entry of the catalogue, {"vg": {"id", "frame", …}}, or null.
    const boost::json::value& getVirtualGoods(const std::string& id = "") const;
    /// Opens the dialog. `buyer` can send a gift to `receiver` or to all of `players`.
    void showGiftShop(bool isEnabled = true, const std::string& buyer = "", const std::string& receiver = "",
                      const std::vector<std::string>& players = {}, int buyerSeatID = -1);
    void hideGiftShop();

protected:
    void build() override { getVirtualItems(); }

private:
    void onGetVirtualItemsSuccess(const std::string& text);

    PokerConfig& config;
    std::shared_ptr<VozudiService> service;
    GiftCatalogue catalogue;
    std::shared_ptr<GiftShopDialogGpu> dialog;
};

}  // namespace poker
