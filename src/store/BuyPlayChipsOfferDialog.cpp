/*
 * Loads the chip packs, then the current offer, then the pictures, and finally shows one row for
 * each pack with a shared buy button. Each step starts the next from its reply, so `pricePoints`
 * and `offer` are complete before `addRows` uses them. Without packs the dialog closes, but
 * without an offer it goes on. The purchase runs through the platform's store or the credit card
 * dialog, depending on `PhoneStore`.
 */
#include "store/BuyPlayChipsOfferDialog.h"

#include "connection/MessageDataHandlers.h"
#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "managers/OfferManager.h"
#include "platform/display/RoundedRectangle.h"
#include "platform/event/FindIn.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "shell/DialogParts.h"

namespace store {

using boost::json::value;

namespace {

constexpr const char* OFFER_FOLDER = "/assets/downloadable/dynamic/vozudi_assets/dialog/buychips/default/";

/// The number of pictures with chips. The first pack gets the picture with the most chips.
constexpr int CHIP_PICTURE_COUNT = 6;

constexpr std::pair<std::string_view, const char*> FLAGS[] = {{"best_deal", "imgBestValue"},
                                                              {"most_popular", "imgMostPopular"}};

constexpr double FIRST_ROW = 104, ROWS_HEIGHT = 420;

std::string boolText(bool value) { return value ? "true" : "false"; }

}  // namespace

void BuyPlayChipsOfferDialog::build() {
    ChipSaleScene::build();
    // Both handlers are registered before the request, so no reply can be missed.
    service->on(VozudiService::SUCCESSFUL, this, &BuyPlayChipsOfferDialog::onPricePoints);
    service->on(VozudiService::FAILED, this, [this] { close(); });
    service->callGetBuyChipsData();
}

void BuyPlayChipsOfferDialog::onPricePoints(const std::string& text) {
    const value reply = parsed(text);
    const auto* const packs = at(reply, "payload").if_array();
    // A reply without a list of packs, or without a set `result`, leaves nothing to sell, so the
    // dialog closes.
    if (!packs || !isFlagSet(at(reply, "result"))) return close();
    Logger::log("BUY CHIPS PRICE POINTS ARE = " + serialize(*packs));
    // `packs` points into the local `reply`, so the list is copied for use after this method.
    pricePoints = *packs;
    OfferManager::getInstance().checkForBuyChipsOpenOffer({this, &BuyPlayChipsOfferDialog::onOffer});
}

void BuyPlayChipsOfferDialog::onOffer(const value& reply) {
    Logger::log(isFlagSet(at(reply, "result")) ? "BUY CHIPS OFFER IS = " + serialize(reply)
                                               : "THERE IS NO BUY CHIPS OFFER");
    // Only the first offer counts. Without one, `offer` keeps its value and the dialog still
    // opens. The `result` flag above affects nothing but the log.
    if (const auto* offers = at(reply, "payload", "offers").if_array(); offers && !offers->empty())
        offer = offers->front();

    const std::string folder = ApplicationConfig::instance().value("cdnURL") + OFFER_FOLDER;
    // `buildDialog` and `addRows` look the pictures up by these names, so both sides must change
    // together.
    Locations pictures{{"imgBG", folder + "bg_buy_chips.png"},
                       {"imgBestValue", folder + "best_value.png"},
                       {"imgMostPopular", folder + "most_popular.png"},
                       {"btnClose", folder + "close_orange.png"},
                       {"btnBuy", folder + "buy_button.png"}};
    for (int pictureNumber = 1; pictureNumber <= CHIP_PICTURE_COUNT; ++pictureNumber)
        pictures.emplace_back("imgChips" + std::to_string(pictureNumber),
                              folder + "chips" + std::to_string(pictureNumber) + ".png");
    loadDialogAssets(pictures);
}

void BuyPlayChipsOfferDialog::buildDialog() {
    addRows();
    addCloseButton(assetManager->findTexture("btnClose"));
    // If the picture for the button is missing, the app's own "buy_button" is used, so the dialog
    // can't end up without a way to buy.
    const TexturePtr picture = assetManager->findTexture("btnBuy");
    btnBuy = addButton(*this, picture ? picture : TextureRef("buy_button"), {double(CENTER_X), BOTTOM - 56.0}, this,
                       &BuyPlayChipsOfferDialog::onBuyClick);
}

// Creates the rows from top to bottom. `onBuyClick` uses the index of the selected radio button
// for `rows`, so both must keep the same order. A pack that isn't an object is skipped and gets
// neither a row nor a radio button.
void BuyPlayChipsOfferDialog::addRows() {
    std::vector<value> products;
    // If there are more than six packs, reduce the height of the rows.
    const double height = std::min(BuyPlayChipsItem::HEIGHT, ROWS_HEIGHT / double(pricePoints.size()));
    for (value& pack : pricePoints) {
        if (!pack.is_object()) continue;
        // The row reads the offer from its own copy of the pack, so it must be inserted before the
        // row is created.
        pack.get_object()["bonusMultiplier"] = offer;
        const auto* flag = findIn(FLAGS, textOf(at(pack, "tag")));
        // The first row gets picture 6 and the sixth gets picture 1. Further rows have numbers
        // below 1, for which `onOffer` lists no picture.
        const int pictureNumber = CHIP_PICTURE_COUNT - int(rows.size());
        const double y = TOP + FIRST_ROW + height * double(rows.size());
        // The background must come before its row, both to lie behind it and because it takes its
        // colour from the current size of `rows`.
        addBackground(y, height);
        const auto row =
            add<BuyPlayChipsItem>(pack, group, flag ? assetManager->findTexture(flag->second) : nullptr,
                                  assetManager->findTexture("imgChips" + std::to_string(pictureNumber)), height);
        row->moveTo(CENTER_X - BuyPlayChipsItem::WIDTH / 2, y);
        rows.push_back(row);
        products.push_back(at(pack, "external_ids"));
    }
    registerProducts(products);
}

// Draws a larger rectangle as the rim, and the textured one on top. In a row of height 70, the
// background is 64 high and the rim 68, so 2 remain between neighbouring rims.
void BuyPlayChipsOfferDialog::addBackground(double y, double height) {
    constexpr double GAP = 6, RIM = 2, CORNER = 14, WIDTH = BuyPlayChipsItem::WIDTH + 8;
    constexpr Color EDGE = 0x3E2208;
    const double left = CENTER_X - WIDTH / 2, top = y + GAP / 2;
    add<RoundedRectangle>(WIDTH + 2 * RIM, height - GAP + 2 * RIM, CORNER + RIM, EDGE)->moveTo(left - RIM, top - RIM);
    const auto background = add<RoundedRectangle>(WIDTH, height - GAP, CORNER);
    // The index alternates between 1 and 2, starting with 1 for the first row.
    background->setTexture(GlobalAssets::getTextureVector("ListItem_").at(1 + rows.size() % 2));
    background->moveTo(left, top);
}

void BuyPlayChipsOfferDialog::onBuyClick() {
    // These values are only logged. The way of payment is chosen by `acceptsCards` below.
    const auto googlePlay = StartupInfoVozudi::getInstance().getConfigDataByID("ENABLE_GOOGLE_PLAY_PURCHASES");
    Logger::log("onBuyClick");
    Logger::log("    isiTunesSupported = " + boolText(NativeIOSIABManager::getInstance().isSupported()));
    Logger::log("    isGooglePlaySupported = " + boolText(googlePlay == "1"));
    Logger::log("    isCreditCardSupported = " + boolText(googlePlay && *googlePlay != "1"));

    // A negative index means that no pack is selected. The button is then disabled, and nothing is
    // bought.
    if (group->selectedIndex() < 0) return btnBuy->setEnabled(false);
    const BuyPlayChipsItem& row = *rows[size_t(group->selectedIndex())];
    const std::string offerId = textOf(at(offer, "id"));
    // The platform's store gets its own product ID and the offer's ID, but no price or number of
    // chips.
    if (!PhoneStore::acceptsCards())
        return buy({.id = getProductIdByPlatform(at(row.offerData, "external_ids")), .offer_id = offerId});

    // The credit card dialog gets the details of the pack in this record instead. `chip_amt`
    // already includes the bonus, so it must not be multiplied again.
    boost::json::object record{{"product_code", at(row.offerData, "product_code")},
                               {"chip_amt", formatNumber(row.totalChips())},
                               {"value", at(row.offerData, "display_price")}};
    // The key is left out if there is no offer, rather than sent with an empty text.
    if (!offerId.empty()) record["offer_id"] = offerId;
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "CreditCardPurchaseDialog", .templateData = record});
}

/// Requests the balance again, because the chips may not have been included in the first reply.
void BuyPlayChipsOfferDialog::onMessageClosed() {
    UserInfo::getInstance().requestCustomerBalance();
    close();
}

}  // namespace store
