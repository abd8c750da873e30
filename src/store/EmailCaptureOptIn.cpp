#include "store/EmailCaptureOptIn.h"

#include "core/Readers.h"
#include "services/UserInfo.h"
#include "shell/DialogPieces.h"
#include "shell/OptIn.h"

namespace store {

using core::at;
using services::UserInfo;
using services::VozudiService;

namespace {

constexpr double EMAIL_WIDTH = 460, EMAIL_HEIGHT = 56;

}  // namespace

void EmailCaptureOptIn::init(const boost::json::value& templateData) {
    TemplateDialogScene::init(templateData);
    service->on(VozudiService::SUCCESSFUL, this, &EmailCaptureOptIn::onAnswered);
    service->on(VozudiService::FAILED, this, [this] { setDeaf(false); });
    loadDialogAssets({{"imgBG", ownPicture("optin/email_bg.jpg")},
                      {"btnClose", ownPicture("optin/close_button.png")},
                      {"btnSignUp", ownPicture("optin/signup_button.png")},
                      {"btnNoThanks", ownPicture("optin/nothanks_button.png")}});
}

void EmailCaptureOptIn::buildDialog() {
    const TexturePtr signUp = assetManager->textureIfAny("btnSignUp"), no = assetManager->textureIfAny("btnNoThanks");
    const TexturePtr closeButton = assetManager->textureIfAny("btnClose");
    if (!signUp || !no || !closeButton) return close();
    addCloseButton(closeButton);
    btnSignUp = addButton(*this, signUp, {RIGHT - 150.0, CENTER_Y + 98.0}, this, &EmailCaptureOptIn::onSignUp);
    addField();
    btnNoThanks = addButton(*this, no, {double(CENTER_X), BOTTOM - 56.0}, this, &EmailCaptureOptIn::onNoThanks);
}

void EmailCaptureOptIn::addField() {
    email = add<TovraFormTextInput>();
    email->setSize(EMAIL_WIDTH, EMAIL_HEIGHT);
    email->moveTo(LEFT + 60, CENTER_Y + 98 - EMAIL_HEIGHT / 2);
    const auto& user = UserInfo::getInstance();
    if (user.hasPlaceholderEmail())
        btnSignUp->setEnabled(false);
    else
        email->setText(user.email);
    email->on(controls::Control::CHANGE, this, [this] { btnSignUp->setEnabled(!email->text().empty()); });
}

void EmailCaptureOptIn::onSignUp() {
    if (email->text().empty() || !isEmailValid(email->text())) return;
    setDeaf(true);
    service->callSetOptIn(1, email->text(), core::textOf(at(initObj, "offerDefinitionId")));
}

void EmailCaptureOptIn::onNoThanks() {
    hasDeclined = true;
    setDeaf(true);
    service->callSetOptIn(0);
}

void EmailCaptureOptIn::onAnswered(const std::string& text) {
    setDeaf(false);
    const boost::json::value reply = core::parsed(text);
    if (core::numberOf(at(reply, "result")) == 0) return tellRefusal(reply);
    if (hasDeclined) return close();
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "EmailCaptureOptInConfirmation"});
}

void EmailCaptureOptIn::setDeaf(bool deaf) {
    for (const auto& button : {btnSignUp, btnNoThanks}) button->setTouchable(!deaf);
}

void EmailCaptureOptInConfirmation::build() {
    loadDialogAssets(
        {{"imgBG", ownPicture("optin/email_confirmation_bg.png")}, {"btnClose", ownPicture("optin/close_button.png")}});
}

void EmailCaptureOptInConfirmation::buildDialog() {
    const TexturePtr closeButton = assetManager->textureIfAny("btnClose");
    closeButton ? void(addCloseButton(closeButton)) : close();
}

}  // namespace store
