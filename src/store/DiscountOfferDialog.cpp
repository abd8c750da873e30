/*
 * Shows a sale with a background and a buy button whose pictures come from the server. init
 * requests the pictures, and buildDialog registers the product and places the controls. A tap
 * either buys in the platform's store or launches CreditCardPurchaseDialog with the data of the
 * pack.
 */
#include "store/DiscountOfferDialog.h"

#include "core/Readers.h"
#include "managers/NotificationManagerVozudi.h"
#include "managers/OfferManager.h"
#include "shell/DialogParts.h"
#include "store/OfferDialogs.h"

namespace store {

using boost::json::value;

namespace {

const value& productOf(const value& offer) { return at(offer, "offerDefinition", "offerVoucherDefinition", "product"); }

/// The product's ids in reverse order: if there are several for one store, the last one must be used.
value idsOf(const value& offer) {
    const auto* const ids = at(productOf(offer), "external_ids").if_array();
    // If external_ids isn't an array, the result is an empty array and not null, so both callers
    // get an array to work with.
    return ids ? boost::json::array(ids->rbegin(), ids->rend()) : boost::json::array();
}

}  // namespace

void DiscountOfferDialog::init(const value& offer) {
    ChipSaleScene::init(offer);
    const std::string background = appearance(offer, 0), button = appearance(offer, 1);
    // Both pictures are required, so the dialog closes before it loads anything if one has no
    // name.
    if (background.empty() || button.empty()) return close();
    loadDialogAssets({{"imgBG", serverPicture(background)}, {"btnBuy", serverPicture(button)}});
}

void DiscountOfferDialog::buildDialog() {
    const TexturePtr picture = assetManager->findTexture("btnBuy");
    if (!picture) return close();
    registerProducts({idsOf(initObj)});
    addCloseButton();
    if (!at(initObj, "endTimestamp").is_null()) addClock();
    btnBuy = addButton(*this, picture, {double(CENTER_X), CENTER_Y + 90.0}, this, &DiscountOfferDialog::onBuy);
}

void DiscountOfferDialog::addClock() {
    txtTimeLeft = addText(*this, {CENTER_X + 0.0, CENTER_Y + 169.0, 200}, "", titleFont(36, WHITE));
    txtTimeLeft->setGlow({.color = BLACK, .blur = 5, .strength = 5});
    clock.start(at(initObj, "endTimestamp"), this, [this](int seconds) {
        const std::string time = OfferClock::formatTimeMMSS(seconds);
        // Pads a single minute digit, recognized by the colon at index 1: "5:07" becomes "05:07",
        // while "12:30" stays as it is.
        txtTimeLeft->setText(seconds <= 0 ? "Expired" : (time[1] == ':' ? "0" : "") + time);
    });
}

void DiscountOfferDialog::onBuy() {
    const std::string offerId = textOf(at(initObj, "id"));
    if (!PhoneStore::acceptsCards()) return buy({.id = getProductIdByPlatform(idsOf(initObj)), .offer_id = offerId});

    // The card dialog reads other keys than the server sends: display_name becomes purchase_item,
    // and num_chips becomes chip_amt. The flag isDiscountOffer makes it add the suffix and end the
    // offer after the purchase.
    const value& pack = at(productOf(initObj), "product_attributes");
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "CreditCardPurchaseDialog",
                                                        .templateData = {{{"offer_id", offerId},
                                                                          {"product_code", at(pack, "product_code")},
                                                                          {"purchase_item", at(pack, "display_name")},
                                                                          {"chip_amt", at(pack, "num_chips")},
                                                                          {"value", at(pack, "display_price")},
                                                                          {"isDiscountOffer", true}}}});
}

void DiscountOfferDialog::onBought(const value& payload) {
    NotificationManagerVozudi::getInstance().checkNotifications();
    OfferManager::getInstance().killOfferButton();
    // The base class requests the balance, shows the message and closes the dialog afterwards, so
    // it must still be called.
    ChipSaleScene::onBought(payload);
}

}  // namespace store
