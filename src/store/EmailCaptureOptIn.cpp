/*
 * Asks the player to sign up with an email address or to decline, and sends the choice. init
 * connects the service and loads the pictures, from which buildDialog makes the controls. Both
 * choice buttons ignore touches while a request is running. The reply frees them and leads to a
 * refusal, to closing or to the confirmation dialog.
 */
#include "store/EmailCaptureOptIn.h"

#include "core/Readers.h"
#include "services/UserInfo.h"
#include "shell/DialogParts.h"
#include "shell/OptIn.h"

namespace store {

namespace {

constexpr double EMAIL_WIDTH = 460, EMAIL_HEIGHT = 56;

}  // namespace

void EmailCaptureOptIn::init(const boost::json::value& templateData) {
    TemplateDialogScene::init(templateData);
    service->on(VozudiService::SUCCESSFUL, this, &EmailCaptureOptIn::onReply);
    // A failed request just frees the buttons, so the player can choose again.
    service->on(VozudiService::FAILED, this, [this] { setTouchBlocked(false); });
    loadDialogAssets({{"imgBG", packagePicture("optin/email_bg.jpg")},
                      {"btnClose", packagePicture("optin/close_button.png")},
                      {"btnSignUp", packagePicture("optin/signup_button.png")},
                      {"btnNoThanks", packagePicture("optin/nothanks_button.png")}});
}

void EmailCaptureOptIn::buildDialog() {
    const TexturePtr signUp = assetManager->findTexture("btnSignUp"), no = assetManager->findTexture("btnNoThanks");
    const TexturePtr closeButton = assetManager->findTexture("btnClose");
    // Closes the dialog if a button's picture is missing, instead of showing it incomplete.
    if (!signUp || !no || !closeButton) return close();
    addCloseButton(closeButton);
    // This button must exist before addField runs, because that method disables it for an empty
    // field.
    btnSignUp = addButton(*this, signUp, {RIGHT - 150.0, CENTER_Y + 98.0}, this, &EmailCaptureOptIn::onSignUp);
    addField();
    btnNoThanks = addButton(*this, no, {double(CENTER_X), BOTTOM - 56.0}, this, &EmailCaptureOptIn::onNoThanks);
}

void EmailCaptureOptIn::addField() {
    email = add<TovraFormTextInput>();
    email->setSize(EMAIL_WIDTH, EMAIL_HEIGHT);
    email->moveTo(LEFT + 60, CENTER_Y + 98 - EMAIL_HEIGHT / 2);
    email->ignoreSpaces();
    const auto& user = UserInfo::getInstance();
    // A placeholder address isn't filled in. The field then starts empty, and the sign-up button
    // waits for input.
    if (user.hasPlaceholderEmail())
        btnSignUp->setEnabled(false);
    else
        email->setText(user.email);
    email->on(controls::Control::CHANGE, this, [this] { btnSignUp->setEnabled(!email->text().empty()); });
}

void EmailCaptureOptIn::onSignUp() {
    // The button is enabled for any text, so the format is checked here before anything is sent.
    if (email->text().empty() || !isEmailValid(email->text())) return;
    setTouchBlocked(true);
    service->callSetOptIn(1, email->text(), textOf(at(initObj, "offerDefinitionId")));
}

void EmailCaptureOptIn::onNoThanks() {
    hasDeclined = true;
    setTouchBlocked(true);
    service->callSetOptIn(0);
}

void EmailCaptureOptIn::onReply(const std::string& text) {
    setTouchBlocked(false);
    const boost::json::value reply = parsed(text);
    // A result of 0 is a refusal. It is tested before hasDeclined, so it is also shown when the
    // player has declined.
    if (numberOf(at(reply, "result")) == 0) return showRefusal(reply);
    if (hasDeclined) return close();
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "EmailCaptureOptInConfirmation"});
}

void EmailCaptureOptIn::setTouchBlocked(bool isBlocked) {
    for (const auto& button : {btnSignUp, btnNoThanks}) button->setTouchable(!isBlocked);
}

void EmailCaptureOptInConfirmation::build() {
    loadDialogAssets({{"imgBG", packagePicture("optin/email_confirmation_bg.png")},
                      {"btnClose", packagePicture("optin/close_button.png")}});
}

void EmailCaptureOptInConfirmation::buildDialog() {
    const TexturePtr closeButton = assetManager->findTexture("btnClose");
    // The cast to void gives both branches the same type, since close returns nothing.
    closeButton ? void(addCloseButton(closeButton)) : close();
}

}  // namespace store
