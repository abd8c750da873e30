/*
 * Shows a coupon for chips and redeems it when the player taps the button. All the contents are
 * built directly in `init`, which also registers the reply listeners before a tap can send the
 * request. A confirmed redemption closes the dialog. A failed one shows a message first and closes
 * afterwards, so there is no second try from the same dialog.
 */
#include "store/RewardCouponNotification.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "core/StringUtil.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"

namespace store {

void RewardCouponNotification::init(const boost::json::value& coupon) {
    TemplateDialogScene::init(coupon);
    Logger::log("RewardCouponNotification.init(" + serialize(coupon) + ")");
    service->on(VozudiService::SUCCESSFUL, this, &RewardCouponNotification::onCouponRewardSuccess);
    service->on(VozudiService::FAILED, this, &RewardCouponNotification::onCouponRewardFailed);

    addDialogBG(740, 460, TovraVozudiDialogAssets::getGpuBG);
    addCloseButton();
    constexpr double MESSAGE_HEIGHT = 80;
    const double width = RIGHT - LEFT;
    addText(*this, {double(LEFT), TOP + 44.0, width}, "AWESOME PLAY!", titleFont(48));
    // The text is inset by 50 on both sides, hence the width less 100. The amount starts below the
    // full 80 of height, however short the message is.
    const auto message =
        addText(*this, {LEFT + 50.0, TOP + 118.0, width - 100, HorizontalAlign::CENTER, MESSAGE_HEIGHT},
                textOf(at(coupon, "displayMessage")), plainFont(26));
    addAmount(message->y() + MESSAGE_HEIGHT);
    btnCollect = addButton(*this, "collect_button", {double(CENTER_X), BOTTOM - 78.0}, this,
                           &RewardCouponNotification::onCollect);
}

/// Centres the coin and the number together.
void RewardCouponNotification::addAmount(double y) {
    const auto coin = add<Image>(GlobalAssets::getTexture("coin_large"));
    // Drops a fraction, so 1500.75 is shown as 1500 with its comma.
    const double chips = std::trunc(numberOf(at(initObj, "chipsAmount")));
    const auto amount = add<TextField>(10, 10, StringUtil::injectCommas(chips), titleFont(84, 0xFBBE00));
    amount->setGlows(
        {{.color = 0x68331C, .blur = 5, .strength = 3}, {.color = 0x68331C, .blur = 0, .offset = {1.6, 4.7}}});
    // The field starts at 10 by 10. It must take the size of its text before the lines below
    // measure it.
    amount->setAutoSize(AutoSize::BOTH);
    // With a coin 60 wide and a number 200 wide, the pair takes 270 with the gap of 10. The coin
    // starts 135 left of the centre and the number 65 left of it.
    coin->moveTo(CENTER_X - (coin->width() + 10 + amount->width()) / 2, y + (amount->height() - coin->height()) / 2);
    amount->moveTo(coin->x() + coin->width() + 10, y);
}

void RewardCouponNotification::onCollect() {
    // Stops a second tap from sending another request. The button isn't enabled again, because
    // both outcomes end in closing.
    btnCollect->setEnabled(false);
    service->callRedeemChipCoupon(textOf(at(initObj, "id")));
}

void RewardCouponNotification::onCouponRewardSuccess(const std::string& text) {
    const boost::json::value reply = parsed(text);
    // A reply alone doesn't mean that the chips were granted. The `result` flag decides.
    isFlagSet(at(reply, "result")) ? close() : onCouponRewardFailed();
}

void RewardCouponNotification::onCouponRewardFailed() {
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "There was an issue collecting your chips. Please try again later. If the problem persists, please "
                 "contact support.",
         .title = "OOPS"});
    // Closes only once "GPU" is clear, so the message above has to be requested first.
    whenClear("GPU", this, &RewardCouponNotification::close);
}

}  // namespace store
