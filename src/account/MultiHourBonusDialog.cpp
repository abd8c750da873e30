#include "account/MultiHourBonusDialog.h"

#include "core/Readers.h"
#include "core/StringUtil.h"

namespace account {

void MultiHourBonusDialog::init(const boost::json::value& templateData) {
    SharingDialogScene::init(templateData);
    const std::string folder = "multihour/default/";
    loadDialogAssets({{"imgBG", packagePicture(folder + "bg_multihour_bonus.png")},
                      {"imgCoin", packagePicture(folder + "coin_large.png")},
                      {"btnClose", packagePicture(folder + "close_yellow.png")},
                      {"btnShare", packagePicture(folder + "share_button.png")}});
}

void MultiHourBonusDialog::buildDialog() {
    addCloseButton(assetManager->texture("btnClose"))->moveTo(RIGHT - 40, TOP + 40);
    const auto share = add<TextureButton>(assetManager->texture("btnShare"));
    share->moveTo(CENTER_X, BOTTOM - 60);
    share->on(BaseAsset::CLICKED, this, [this] { this->share("multi_hour_bonus"); });
    addAmount();
}

void MultiHourBonusDialog::addAmount() {
    constexpr double MAX_WIDTH = 700;
    const auto group = add<Sprite>();
    const auto coin = group->add<Image>(assetManager->texture("imgCoin"));
    const double chips = toNumber(textOf(at(initObj, "amount")));
    const auto amount =
        group->add<TextField>(10, 10, StringUtil::injectCommas(chips), SSFonts(TTFonts::LUCKIESTGUY, 124, 0xFBBE00));
    amount->setGlows(
        {{.color = 0x68331C, .blur = 5, .strength = 3}, {.color = 0x68331C, .blur = 0, .offset = {1.6, 4.7}}});
    amount->setAutoSize(AutoSize::BOTH);
    amount->setX(coin->width() + 10);
    coin->setY((amount->height() - coin->height()) / 2);
    group->setScale(std::min(1.0, MAX_WIDTH / group->width()));
    group->moveTo(CENTER_X - group->width() / 2, CENTER_Y - group->height() / 2);
    group->setTouchable(false);
}

}  // namespace account
