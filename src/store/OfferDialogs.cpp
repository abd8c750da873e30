/*
 * Builds the dialogs for the different kinds of offers from the server's data. Each `init` picks
 * the pictures, from the offer, from a default or from the package, and the `buildDialog` methods
 * shown here add the buttons on top. Buttons either close the dialog or ask for another one by a
 * bubbling `LAUNCH_DIALOG_SCENE` event. `FormOfferDialog` leaves the choice of that next dialog to
 * its subclasses through `form`.
 */
#include "store/OfferDialogs.h"

#include "core/Readers.h"
#include "platform/controls/Button.h"
#include "shell/DialogParts.h"
#include "widgets/LinkText.h"
#include "widgets/QuadButton.h"

namespace store {

using boost::json::value;

// A missing list, a number past its end and an entry without a path all lead to an empty string,
// so callers need to check only for that.
std::string appearance(const value& offer, size_t number) {
    const auto* all = at(offer, "offerDefinition", "offerAppearanceDefinitions").if_array();
    return all && number < all->size() ? textOf(at((*all)[number], "assetPath")) : "";
}

// ---------------------------------------------------------------- offers with default pictures

void PictureOfferDialog::init(const value& offer) {
    TemplateDialogScene::init(offer);
    const std::string own = textOf(at(offer, "bgImagePath"));
    // The offer's own path is used as it stands, while the default is a relative path that
    // `serverPicture` has to complete.
    loadBackgroundImage(own.empty() ? serverPicture(defaultPicture) : own);
}

void PictureOfferDialog::addCloseButtons(const char* label) {
    constexpr double WIDTH = 160, HEIGHT = 56;
    addCloseButton();
    const auto button = add<controls::Button>(label);
    button->setSize(WIDTH, HEIGHT);
    // The button is 56 high, so it ends 34 above the bottom edge.
    button->moveTo(CENTER_X - WIDTH / 2, BOTTOM - 90);
    button->on(controls::Button::TRIGGERED, this, [this] { close(); });
}

void FreeChipsOfferDialog::buildDialog() {
    const auto veil = add<QuadButton>(260, 90, 0xFFFF00);
    veil->button->setAlpha(0.4);
    veil->setScale(1);
    // Half of the width of 260 is 130, which centres the area. It reaches from 110 to 20 above the
    // bottom edge and must cover the button painted in the picture.
    veil->moveTo(CENTER_X - 130, BOTTOM - 110);
    veil->on(BaseAsset::CLICKED, this, [this] { close(); });
}

// ---------------------------------------------------------------- other offers

void MarketingMessageDialog::init(const value& offer) {
    PictureDialogScene::init(offer);
    showPicture("MarketingMessageDialog", "", value(appearance(offer, 0)));
}

void FreeSpinOfferDialog::init(const value& offer) {
    TemplateDialogScene::init(offer);
    const std::string folder = "offers/marketing/free_spin_offer/";
    loadDialogAssets({{"imgBG", packagePicture(folder + "free_spin_offer_bg.png")},
                      {"yes_button", packagePicture(folder + "gold_letsdoit_button.png")},
                      {"close_orange", packagePicture(folder + "close_orange.png")}});
}

void FreeSpinOfferDialog::buildDialog() {
    const TexturePtr yes = assetManager->findTexture("yes_button");
    const TexturePtr closeButton = assetManager->findTexture("close_orange");
    // Without these textures the player would miss the button to accept or the one to close, so
    // the dialog isn't shown.
    if (!yes || !closeButton) return close();
    addCloseButton(closeButton);
    addButton(*this, yes, {double(CENTER_X), BOTTOM - 112.0}, this,
              [this] { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "FreeSpinEmailDialog"}); });
    const auto no = add<LinkText>(200, 30, "No Thanks", TTFonts::LATO, 22, WHITE, WHITE);
    // Uses the width of the text itself, not the 200 given to the link, so that the visible words
    // are centred.
    no->moveTo(CENTER_X - no->label->width() / 2, BOTTOM - 62);
    no->on(BaseAsset::CLICKED, this, [this] { close(); });
}

void FormOfferDialog::init(const value& offer) {
    TemplateDialogScene::init(offer);
    const std::string background = appearance(offer, 0), button = appearance(offer, 1);
    // Both pictures are required. An offer with a single appearance closes here, before anything
    // is loaded.
    if (background.empty() || button.empty()) return close();
    loadDialogAssets({{"imgBG", serverPicture(background)}, {"btnClose", serverPicture(button)}});
}

void FormOfferDialog::buildDialog() {
    const TexturePtr closeButton = assetManager->findTexture("btnClose");
    if (!closeButton) return close();
    addCloseButton(closeButton);
    // `form` is called at the tap, not while the dialog is built.
    addButton(*this, "okay_button", {double(CENTER_X), BOTTOM - 80.0}, this,
              [this] { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, form()); });
}

DialogLaunch EmailCaptureOfferDialog::form() const {
    boost::json::object data;
    // The key is left out if the offer has no id: an id of 7 gives {"offerDefinitionId": 7}, no id
    // gives an empty object.
    if (const value& id = at(initObj, "offerDefinition", "id"); !id.is_null()) data["offerDefinitionId"] = id;
    return {.scene = "EmailCaptureOptIn", .templateData = data};
}

}  // namespace store
