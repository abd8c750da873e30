#pragma once

#include "poker/GiftOrder.h"
#include "pokerclassic/ActionCheckBox.h"
#include "pokerclassic/VirtualGoodCarousel.h"

namespace pokerclassic {

/// Lets a player choose a gift and who receives it. The drawing needs the text "selectedName_txt" and the clips
/// "btnClose", "btnArrowLeft", "btnArrowRight" and "btnBuyGift".
class GiftShopDialog : public Sprite {
public:
    GiftShopDialog(const PokerConfig& config, std::shared_ptr<AssetClip> drawing, std::string font = "");

    /// Sets the gifts for sale, the drawing of a gift's slot, the session of the buyer, and the address of the web
    /// service.
    void addGiftShopItems(const GiftCatalogue& goods, const ClipFactory& slotHolder, const CustomerSession& customer,
                          const std::string& baseURL);
    /// Opens the dialog. `buyer` can send a gift to `receiver` or to all of `players`.
    void show(const std::string& buyer, const std::string& receiver, const std::vector<std::string>& players,
              int buyerSeatID);
    void onBuyGift();

protected:
    void build() override;

private:
    std::shared_ptr<SimpleButton> addButton(const char* part, Callback<> onClick);
    std::shared_ptr<ActionCheckBox> addBox(const char* text, double y, bool isForOne);
    void chooseForOne(bool value);

    const PokerConfig& config;
    const std::shared_ptr<AssetClip> drawing;
    const std::string font;
    const std::shared_ptr<GiftOrder> order;
    std::shared_ptr<VirtualGoodCarousel> carousel;
    std::shared_ptr<ActionCheckBox> forOne, forTable;
    std::shared_ptr<SimpleButton> btnArrowLeft, btnArrowRight, btnBuyGift;
};

}  // namespace pokerclassic
