/*
 * Asks for an email address, sends it as an opt-in and launches a confirmation dialog when the
 * server accepts it. `build` registers the reply listeners and requests the pictures, and
 * `buildDialog` makes the form from those textures. `onSend` locks the form, and a refusal or
 * failed request unlocks it through `enableForm`. The confirmation dialog loads its own pictures,
 * and both of its buttons just close it.
 */
#include "store/FreeSpinEmailDialog.h"

#include "core/Readers.h"
#include "shell/DialogParts.h"
#include "shell/OptIn.h"

namespace store {

namespace {

const std::string MARKETING_FOLDER = "offers/marketing/";
constexpr double ADDRESS_WIDTH = 610, ADDRESS_HEIGHT = 56;

/// Without `STATUS_EMAIL_IN_USE`, for which this form shows no message.
constexpr auto ADDRESS_REFUSALS = std::span(OPT_IN_REFUSALS).first<3>();

}  // namespace

void FreeSpinEmailDialog::build() {
    service->on(VozudiService::SUCCESSFUL, this, &FreeSpinEmailDialog::onReply);
    service->on(VozudiService::FAILED, this, &FreeSpinEmailDialog::enableForm);
    loadDialogAssets({{"imgBG", packagePicture(MARKETING_FOLDER + "free_spin_email/enter_email_bg.png")},
                      {"send_button", packagePicture(MARKETING_FOLDER + "free_spin_email/gold_send_button.png")},
                      {"close_orange", packagePicture(MARKETING_FOLDER + "free_spin_email/close_orange.png")}});
}

void FreeSpinEmailDialog::buildDialog() {
    const TexturePtr send = assetManager->findTexture("send_button");
    const TexturePtr closeButton = assetManager->findTexture("close_orange");
    // Without these textures the player could neither send nor leave, so the dialog closes at
    // once.
    if (!send || !closeButton) return close();
    addCloseButton(closeButton);
    email = add<TovraFormTextInput>();
    email->setSize(ADDRESS_WIDTH, ADDRESS_HEIGHT);
    email->moveTo(CENTER_X - ADDRESS_WIDTH / 2, CENTER_Y - ADDRESS_HEIGHT / 2);
    email->ignoreSpaces();
    // The handler looks up `btnSend` when it runs, so it can be registered before the button is
    // made below.
    email->on(controls::Control::CHANGE, this, [this] { btnSend->setEnabled(!email->text().empty()); });
    btnSend = addButton(*this, send, {double(CENTER_X), CENTER_Y + 90.0}, this, &FreeSpinEmailDialog::onSend);
    // The field starts empty. The handler above enables the button from the first character on.
    btnSend->setEnabled(false);
}

void FreeSpinEmailDialog::onSend() {
    // The button is enabled for any text, so "ab" gets this far. It is dropped here without a
    // request, and the form stays editable.
    if (email->text().empty() || !isEmailValid(email->text())) return;
    service->callSetOptIn(1, email->text());
    // Locked until the reply, so that the address can't change and no second request starts.
    email->setEnabled(false);
    btnSend->setEnabled(false);
}

void FreeSpinEmailDialog::onReply(const std::string& text) {
    const boost::json::value reply = parsed(text);
    // Any number but 0 means success. The form then stays locked, and the reply is passed on as a
    // JSON string of the raw text, not as a parsed object.
    if (numberOf(at(reply, "result")) != 0)
        return void(dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "FreeSpinEmailConfirmedDialog",
                                                                        .templateData = boost::json::value(text)}));
    showRefusal(reply, ADDRESS_REFUSALS);
    enableForm();
}

// Both controls exist by now, because a request starts only in `onSend`. The button needs no check
// for empty text: the field has been locked since a valid address was sent.
void FreeSpinEmailDialog::enableForm() {
    email->setEnabled(true);
    btnSend->setEnabled(true);
}

void FreeSpinEmailConfirmedDialog::init(const boost::json::value& reply) {
    TemplateDialogScene::init(reply);
    const std::string folder = MARKETING_FOLDER + "free_spin_email_confirmed/";
    loadDialogAssets({{"imgBG", packagePicture(folder + "confirmed_free_spin_bg.png")},
                      {"lobby_button", packagePicture(folder + "gold_lobby_button.png")},
                      {"close_orange", packagePicture(folder + "close_orange.png")}});
}

void FreeSpinEmailConfirmedDialog::buildDialog() {
    const TexturePtr lobby = assetManager->findTexture("lobby_button");
    const TexturePtr closeButton = assetManager->findTexture("close_orange");
    if (!lobby || !closeButton) return close();
    addCloseButton(closeButton);
    addButton(*this, lobby, {double(CENTER_X), BOTTOM - 80.0}, this, [this] { close(); });
}

}  // namespace store
