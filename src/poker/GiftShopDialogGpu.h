#pragma once

#include "poker/ActionCheckBox.h"
#include "poker/VirtualGoodCarouselGpu.h"
#include "poker/VirtualGoodEvent.h"
#include "services/VozudiService.h"

namespace poker {

/// Where a player chooses a gift, and who gets it. It closes with the purchase; the answer bubbles as
/// `PURCHASE_SUCCESS` or `PURCHASE_FAIL`.
class GiftShopDialogGpu : public Sprite {
public:
    GiftShopDialogGpu(PokerConfig& config, const boost::json::array& catalogue);

    void show(const std::string& buyer, const std::string& receiver, const std::vector<std::string>& players);

private:
    using Purchase = VirtualGoodEvent::Purchase;

    void addTexts(double width);
    std::shared_ptr<ActionCheckBox> addBox(const char* text, const Point& place, bool isForOne);
    void chooseForOne(bool value);
    void onBuyGift();
    void onBuyVirtualItemsSuccess(const std::string& text);
    void onBuyVirtualItemsFail();
    void endPurchase();

    PokerConfig& config;
    std::string buyer, receiver, item;
    std::vector<std::string> players;
    /// Under way: the answer is told of this one, whatever is chosen by then.
    std::optional<Purchase> purchase;

    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
    std::shared_ptr<Sprite> window;
    std::shared_ptr<VirtualGoodCarouselGpu> carousel;
    std::shared_ptr<ActionCheckBox> forOne, forTable;
    std::shared_ptr<TextField> name;
    std::shared_ptr<TextureButton> btnBuy;
};

}  // namespace poker
