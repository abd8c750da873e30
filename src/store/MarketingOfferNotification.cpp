/*
 * Sells the product of a marketing campaign through an invisible button over a picture. `init`
 * requests the campaign, and the reply supplies the store ids for `product`. Only then is the
 * picture loaded, so `product` is ready when `buildDialog` registers it. Without a campaign id, a
 * good reply or a picture name, the dialog closes.
 */
#include "store/MarketingOfferNotification.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "managers/NotificationManagerVozudi.h"
#include "shell/DialogManager.h"
#include "widgets/QuadButton.h"

namespace store {

using boost::json::value;

void MarketingOfferNotification::init(const value& item) {
    SellingDialogScene::init(item);
    Logger::log("MarketingOfferNotification.init(" + serialize(item) + ")");
    const std::string campaign = textOf(at(item, "campaignId"));
    if (campaign.empty()) return close();
    service->on(VozudiService::SUCCESSFUL, this, &MarketingOfferNotification::onCampaignDataSuccess);
    service->on(VozudiService::FAILED, this, &MarketingOfferNotification::onCampaignDataFailed);
    service->callGetCampaign(campaign);
}

void MarketingOfferNotification::onCampaignDataSuccess(const std::string& text) {
    const value reply = parsed(text);
    // A reply can arrive and still report a failure, which is handled like a failed request.
    if (!isFlagSet(at(reply, "result"))) return onCampaignDataFailed(text);
    product = boost::json::array();
    // A missing price code is skipped. If the payload has just `priceCodeGoogle` "x1", the array
    // holds one entry with the vendor "googleplay" and the id "x1".
    for (const auto& [vendor, key] : {std::pair("itunes", "priceCodeiTunes"), {"googleplay", "priceCodeGoogle"}})
        if (const value& id = at(reply, "payload", key); !id.is_null())
            product.get_array().push_back({{"external_vendor", vendor}, {"external_id", id}});

    // The picture's name comes from the notification passed to `init`, not from the campaign's
    // reply.
    const std::string picture = textOf(at(initObj, "notificationImage"));
    if (!picture.empty()) return loadDialogAssets({{"imgBG", serverPicture("marketing/" + picture)}});
    Logger::log("MarketingOfferNotification BOOM!");
    Logger::log("It names no picture");
    close();
}

void MarketingOfferNotification::onCampaignDataFailed(const std::string& text) {
    Logger::log("onCampaignDataFailed " + text);
    close();
}

void MarketingOfferNotification::buildDialog() {
    constexpr double WIDTH = 300, HEIGHT = 140;
    const auto area = add<QuadButton>(WIDTH, HEIGHT);
    // The button is painted in the picture, so this one only has to receive taps.
    area->button->setAlpha(0);
    // Centred 130 below the middle, so it reaches from `CENTER_Y` + 60 to `CENTER_Y` + 200. It
    // must match the place of the painted button.
    area->moveTo(CENTER_X - WIDTH / 2, CENTER_Y + 130 - HEIGHT / 2);
    area->on(BaseAsset::CLICKED, this, &MarketingOfferNotification::onBuy);
    btnBuy = area;
    addCloseButton()->moveTo(RIGHT - 40, TOP + 40);
    registerProducts({product});
}

void MarketingOfferNotification::onBuy() {
    buy({.id = getProductIdByPlatform(product),
         .campaign_id = textOf(at(initObj, "campaignId")),
         .notification_id = textOf(at(initObj, "id"))});
}

void MarketingOfferNotification::onBought(const value&) {
    NotificationManagerVozudi::getInstance().checkNotifications();
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "Your purchase was successful. You will receive your chips momentarily.", .timeout = 10});
    close();
}

}  // namespace store
