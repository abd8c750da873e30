/*
 * Builds the gift shop window once, hidden, and reuses it for each order. `show` opens the order
 * and then the first page of the carousel, whose selection event fills in the gift and its name.
 * The buy button hands the order the choice between one player and the table, and closes the
 * dialog without waiting for the reply. The order's events then enable the button again and show a
 * refusal.
 */
#include "poker/GiftShopDialogGpu.h"

#include "core/Logger.h"
#include "shell/DialogManager.h"

namespace poker {

GiftShopDialogGpu::GiftShopDialogGpu(PokerConfig& config, const GiftCatalogue& catalogue)
    : config(config),
      order(make<GiftOrder>(
          *this, "Sorry, the gift store is having technical issues at the moment. Please try again later.")) {
    Logger::log("GiftShopDialog.onAddedToStage");
    const VirtualGoodsConfig& look = *config.vgConfig;
    add<Quad>(config.stageWidth, config.stageHeight, BLACK)->setAlpha(0.2);
    window = add<Sprite>();
    const auto background = window->add<Image>(look.textureVGWindow);
    const double width = background->width(), height = background->height();
    // Truncated to whole pixels: a window 701 wide on a stage of 1000 is at 149, not 149.5.
    window->moveTo(std::trunc((config.stageWidth - width) / 2), std::trunc((config.stageHeight - height) / 2));
    addTexts(width);
    carousel = window->add<VirtualGoodCarouselGpu>(look, catalogue, width);
    carousel->setY(112);
    // Runs for the gift that `showPage` selects as well as for a tap, so the order and the
    // displayed name stay in step.
    carousel->on(VirtualGoodCarouselItemGpu::ITEM_SELECTED, this, [this](const VGItemGpu& chosen) {
        order->item = chosen.vgID;
        name->setText(chosen.vgName);
    });
    forOne = addBox("BUY FOR YOURSELF?", {150, height - 80}, true);
    forTable = addBox("BUY FOR THE WHOLE TABLE?", {150, height - 44}, false);
    // Needs both boxes, since it sets the state of each.
    chooseForOne(true);

    const auto btnClose = window->add<TextureButton>(look.textureVGBtnClose);
    btnClose->moveTo(width - 26, 26);
    btnClose->on(BaseAsset::CLICKED, this, [this] { setVisible(false); });
    btnBuy = window->add<TextureButton>(look.textureVGBtnBuy);
    btnBuy->addLabel(look.fontVGButton.value_or(DEFAULT_FONT));
    btnBuy->setText("BUY GIFT");
    btnBuy->moveTo(width - btnBuy->width() / 2 - 24, height - btnBuy->height() / 2 - 22);
    btnBuy->on(BaseAsset::CLICKED, this, &GiftShopDialogGpu::onBuyGift);

    // The dialog can be opened again while a purchase is pending. The button then stays disabled
    // until the reply arrives.
    order->on(GiftOrder::PENDING_CHANGED, this, [this](bool isPending) { btnBuy->setEnabled(!isPending); });
    // The dialog is hidden by the time the reply arrives, so the reason appears in a message
    // dialog of its own.
    order->on(GiftOrder::REFUSED, this,
              [](const std::string& reason) { DialogManager::getInstance().showGpuMessageDialog({.text = reason}); });
    setVisible(false);
}

void GiftShopDialogGpu::addTexts(double width) {
    const VirtualGoodsConfig& look = *config.vgConfig;
    // Text too long for its box is scaled down. The fields take no touches.
    const auto write = [&](const Rectangle& box, const char* text, const std::optional<SSFonts>& font,
                           HorizontalAlign align = HorizontalAlign::LEFT) {
        const auto field = window->add<TextField>(box.width, box.height, text, font.value_or(DEFAULT_FONT));
        field->setAlign(align);
        field->setAutoScale(true);
        field->moveTo(box.x, box.y);
        field->setTouchable(false);
        return field;
    };
    write({22, 12, width - 90, 30}, "GIFT SHOP - TABLE GOODIES", look.fontVGTitle);
    write({22, 46, 270, 22}, "SELECT AN ITEM TO ADD TO TABLE", look.fontVGSubTitle);
    write({300, 46, width - 324, 22}, "Note: each Virtual Good expires at the end of table session.",
          look.fontVGSubTitle, HorizontalAlign::RIGHT);
    // "Name" is a placeholder until a gift is selected.
    name = write({30, 276, width - 60, 26}, "Name", look.fontVGDisplayName);
    name->setColor(BLACK);
}

std::shared_ptr<ActionCheckBox> GiftShopDialogGpu::addBox(const char* text, const Point& place, bool isForOne) {
    const LayoutButtonEntry entry{.text = text,
                                  .xPos = place.x,
                                  .yPos = place.y,
                                  .fontSize = 16,
                                  .color = BLACK,
                                  .keyframe = 2,
                                  .align = HorizontalAlign::LEFT,
                                  .hitzoneHeight = 30};
    const auto box =
        window->add<ActionCheckBox>(config, entry, config.vgConfig->fontVGBuyForDesc.value_or(DEFAULT_FONT));
    // Sets both boxes instead of toggling one, so they act like radio buttons: a tap on the
    // checked box leaves it checked.
    box->on(BaseAsset::CLICKED, this, [this, isForOne] { chooseForOne(isForOne); });
    return box;
}

void GiftShopDialogGpu::chooseForOne(bool value) {
    forOne->setChecked(value);
    forTable->setChecked(!value);
}

void GiftShopDialogGpu::show(const std::string& buyer, const std::string& receiver,
                             const std::vector<std::string>& players, int buyerSeatID) {
    // Has to come before `showPage`: `open` clears the selected gift, and the first page then
    // selects one again. In the opposite order, `send` would find no gift and do nothing.
    order->open(buyer, receiver, players, buyerSeatID);
    carousel->showPage(0);
    // Only the label depends on the receiver. The boxes keep the choice from the last time.
    forOne->setText(order->question());
    setVisible(true);
}

void GiftShopDialogGpu::onBuyGift() {
    order->send(forOne->isChecked());
    carousel->unselectAllItems();
    setVisible(false);
}

}  // namespace poker
