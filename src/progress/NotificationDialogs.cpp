/*
 * Fills notification dialogs from the JSON item that is passed to `init`. Each `init` hands the
 * item to the base class first, then logs it. The gift dialog loads packaged pictures and composes
 * its text in `buildDialog`, while the others pass a picture name from the item to `showPicture`.
 */
#include "progress/NotificationDialogs.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "shell/DialogParts.h"

namespace progress {

using boost::json::value;

void GiftReceivedNotification::init(const value& item) {
    TemplateDialogScene::init(item);
    Logger::log("GiftReceivedNotification.init(" + serialize(item) + ")");
    const std::string folder = "notifications/gift_received/";
    // `buildDialog` fetches the close button's texture by the key given here, so both must be
    // changed together.
    loadDialogAssets({{"imgBG", packagePicture(folder + "bg_gift_received.png")},
                      {"close_orange", packagePicture(folder + "close_orange.png")}});
}

void GiftReceivedNotification::buildDialog() {
    constexpr double WIDTH = 550;
    addCloseButton(assetManager->texture("close_orange"));
    // With "500" and "Ann" the dialog reads "Ann has sent you 500 chips!".
    const std::string chips = textOf(at(initObj, "customField1")), sender = textOf(at(initObj, "customField2"));
    addText(*this, {CENTER_X - WIDTH / 2, BOTTOM - 206.0, WIDTH}, sender + " has sent you " + chips + " chips!",
            titleFont(34, WHITE));
    addButton(*this, "okay_button", {double(CENTER_X), BOTTOM - 66.0}, this, [this] { close(); });
}

void MessageNotification::init(const value& item) {
    TemplateDialogScene::init(item);
    Logger::log("MessageNotification.init(" + serialize(item) + ")");
    showPicture("MessageNotification", "notifications/", at(item, "notificationImage"));
}

void MarketingMessageNotification::init(const value& item) {
    TemplateDialogScene::init(item);
    Logger::log("MarketingMessageNotification.init(" + serialize(item) + ")");
    showPicture("MarketingMessageNotification", "marketing/", at(item, "notificationImage"));
}

void FreeSpinNotification::init(const value& item) {
    TemplateDialogScene::init(item);
    Logger::log("FreeSpinNotification.init(" + serialize(item) + ")");
    // The field differs from the other picture notifications, which read `notificationImage`.
    showPicture("FreeSpinNotification", "notifications/", at(item, "customField2"));
}

}  // namespace progress
