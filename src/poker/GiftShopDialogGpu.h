#pragma once

#include "poker/ActionCheckBox.h"
#include "poker/GiftOrder.h"
#include "poker/VirtualGoodCarouselGpu.h"

namespace poker {

/// Lets a player choose a gift and who receives it. Closes when the gift is ordered. The result bubbles as
/// `PURCHASE_SUCCESS` or `PURCHASE_FAIL`.
class GiftShopDialogGpu : public Sprite {
public:
    GiftShopDialogGpu(PokerConfig& config, const GiftCatalogue& catalogue);

    void show(const std::string& buyer, const std::string& receiver, const std::vector<std::string>& players,
              int buyerSeatID);

private:
    void addTexts(double width);
    std::shared_ptr<ActionCheckBox> addBox(const char* text, const Point& place, bool isForOne);
    void chooseForOne(bool value);
    void onBuyGift();

    PokerConfig& config;
    const std::shared_ptr<GiftOrder> order;
    std::shared_ptr<Sprite> window;
    std::shared_ptr<VirtualGoodCarouselGpu> carousel;
    std::shared_ptr<ActionCheckBox> forOne, forTable;
    std::shared_ptr<TextField> name;
    std::shared_ptr<TextureButton> btnBuy;
};

}  // namespace poker
