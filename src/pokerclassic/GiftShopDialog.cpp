/*
 * Connects a gift carousel, two checkboxes and the buttons of a drawing to a `GiftOrder`. `build`
 * creates the controls, `addGiftShopItems` fills the carousel, and `show` opens the order for a
 * buyer and a receiver. Selecting an item stores its id in the order, and the buy button sends it.
 * The methods that touch the checkboxes or arrows need `build` to have run first.
 */
#include "pokerclassic/GiftShopDialog.h"

namespace pokerclassic {

GiftShopDialog::GiftShopDialog(const PokerConfig& config, std::shared_ptr<AssetClip> drawing, std::string font)
    : config(config),
      drawing(std::move(drawing)),
      font(std::move(font)),
      order(make<GiftOrder>(*this,
                            "Sorry, the gift shop is having technical issues at the moment. Please try again later.")) {
    // Unlike the phone's dialog, this one lets the table show the error.
    order->on(GiftOrder::REFUSED, this, [this](const std::string& reason) {
        dispatchBubbling(VirtualGoodEvent::PURCHASE_FAIL, {.error = reason});
    });
}

void GiftShopDialog::build() {
    // Index 0 keeps the drawing behind the controls.
    addChildAt(drawing, 0);
    setFontFace(*drawing->part<TextField>("selectedName_txt"), font);
    addButton("btnClose", {this, [this] { setVisible(false); }});
    btnArrowLeft = addButton("btnArrowLeft", {this, [this] {
                                                  // There is no carousel until `addGiftShopItems` is
                                                  // called, so the arrows do nothing before that.
                                                  if (carousel) carousel->onPrevPage();
                                              }});
    btnArrowRight = addButton("btnArrowRight", {this, [this] {
                                                    if (carousel) carousel->onNextPage();
                                                }});
    btnBuyGift = addButton("btnBuyGift", {this, &GiftShopDialog::onBuyGift});
    setFontFace(*btnBuyGift->button->part<TextField>("label_txt"), font);
    // Buying is blocked while an order is pending, which prevents a second click from sending
    // another one.
    order->on(GiftOrder::PENDING_CHANGED, this, [this](bool isPending) { btnBuyGift->setEnabled(!isPending); });

    forOne = addBox("BUY FOR YOURSELF?", 80, true);
    forTable = addBox("BUY FOR THE WHOLE TABLE?", 44, false);
    // Each box checks itself when it reaches the stage, so the choice is made only after both
    // exist.
    chooseForOne(true);
}

std::shared_ptr<SimpleButton> GiftShopDialog::addButton(const char* part, Callback<> onClick) {
    const auto button = add<SimpleButton>(drawing->part<AssetClip>(part));
    button->on(BaseAsset::CLICKED, this, [onClick] { onClick(); });
    return button;
}

std::shared_ptr<ActionCheckBox> GiftShopDialog::addBox(const char* text, double aboveTheEnd, bool isForOne) {
    const LayoutButtonEntry entry{.text = text,
                                  .xPos = 150,
                                  .yPos = drawing->height() - aboveTheEnd,
                                  .fontSize = 16,
                                  .color = WHITE,
                                  .keyframe = 2,
                                  .align = HorizontalAlign::LEFT,
                                  .hitzoneHeight = 20,
                                  .width = 300};
    return add<ActionCheckBox>(config, entry, Callback<>(this, [this, isForOne] { chooseForOne(isForOne); }));
}

// The boxes act like radio buttons: exactly one is checked, and clicking the checked one leaves it
// checked.
void GiftShopDialog::chooseForOne(bool value) {
    forOne->setChecked(value);
    forTable->setChecked(!value);
}

void GiftShopDialog::addGiftShopItems(const GiftCatalogue& goods, const ClipFactory& slotHolder,
                                      const CustomerSession& customer, const std::string& baseURL) {
    constexpr Point PLACE{45, 112};
    order->customer = customer;
    order->baseURL = baseURL;
    // A repeated call replaces the old carousel instead of stacking a second one on it.
    if (carousel) carousel->removeFromParent(true);
    carousel = add<VirtualGoodCarousel>(goods, slotHolder, font);
    carousel->moveTo(PLACE.x, PLACE.y);
    carousel->on(VirtualGoodCarouselItem::ITEM_SELECTED, this, [this](const VGItem& chosen) {
        // The order keeps the id for sending, while the name is only displayed.
        order->item = chosen.vgID;
        drawing->part<TextField>("selectedName_txt")->setText(chosen.vgName);
    });
    // The new carousel was added in front, so the arrows are raised above it again.
    for (const auto& arrow : {btnArrowLeft, btnArrowRight}) setChildIndex(arrow.get(), childCount());
}

void GiftShopDialog::show(const std::string& buyer, const std::string& receiver,
                          const std::vector<std::string>& players, int buyerSeatID) {
    // The order must know the buyer and receiver before `question` is asked for the text of the
    // first box.
    order->open(buyer, receiver, players, buyerSeatID);
    if (carousel) carousel->showPage(0);
    forOne->setText(order->question());
    setVisible(true);
}

void GiftShopDialog::onBuyGift() {
    // `forOne` alone tells the choice, because `chooseForOne` keeps `forTable` opposite to it.
    order->send(forOne->isChecked());
    if (carousel) carousel->unselectAllItems();
    // Closes without waiting for the result. A refusal reaches the table through the event set up
    // in the constructor.
    setVisible(false);
}

}  // namespace pokerclassic
