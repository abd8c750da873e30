#include "account/VozudiLogin.h"

#include "core/ApplicationConfig.h"
#include "core/Readers.h"
#include "services/UserInfo.h"
#include "services/UserSharedObject.h"
#include "shell/DialogManager.h"

namespace account {

void VozudiLogin::build() {
    if (!isSilent) return AccountForm::build();
    // Show the background until the lobby opens.
    add<Image>(GlobalAssets::getTexture("vozudi_lobby_bg"));
    const auto& user = UserInfo::getInstance();
    userLogin->attemptLogin(user.userName, user.silentPassword, true);
}

void VozudiLogin::buildDialog() {
    addButton("forgot_password", LEFT + 150, TOP + 50)->on(BaseAsset::CLICKED, this, [this] {
        dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "ForgotPasswordDialog"});
    });
    addButton("join_now_plus_button", CENTER_X, TOP + 70)->on(BaseAsset::CLICKED, this, [this] {
        dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "CreateAccount"});
        dispatchBubbling(SceneEvents::CLOSE_LOGIN_SCENE);
    });
    addOtherLogins(TOP + 165, BOTTOM - 80);
    addFields(TOP + 260, "sign-in_button", 0.55);

    const auto question = addText("REMEMBER ME?", TOP + 410, 28);
    question->setAutoSize(AutoSize::HORIZONTAL);
    question->setX(CENTER_X - question->width() + 30);
    rememberMe = add<controls::ToggleSwitch>();
    rememberMe->moveTo(CENTER_X + 50, question->y() + (question->height() - rememberMe->height()) / 2);
    controls.push_back(rememberMe);
    fillIn();
    // Listen only now, so that `fillIn` doesn't call `remember`.
    rememberMe->on(controls::Control::CHANGE, this, &VozudiLogin::remember);
}

void VozudiLogin::fillIn() {
    const auto& config = ApplicationConfig::instance();
    email->setText(config.value("prefillUsername"));
    password->setText(config.value("prefillPassword"));
    const auto& device = UserSharedObject::getInstance();
    if (!device.rememberMe()) return setControlsEnabled(true);
    rememberMe->setSelected(true);
    email->setText(device.loginName());
    password->setText(device.loginPassword());
}

void VozudiLogin::remember() {
    auto& device = UserSharedObject::getInstance();
    const bool remembers = rememberMe->isSelected();
    device.setRememberMe(remembers);
    device.setLoginName(remembers ? email->text() : "");
    device.setLoginPassword(remembers ? password->text() : "");
    device.saveSharedObject();
}

void VozudiLogin::onSend() {
    setControlsEnabled(false);
    remember();
    userLogin->attemptLogin(email->text(), password->text());
}

void VozudiLogin::onLoginSuccessful() {
    AccountForm::onLoginSuccessful();
    dispatchBubbling(SceneEvents::CLOSE_LOGIN_SCENE);
}

void VozudiLogin::onTerminateSession() {
    AccountForm::onTerminateSession();
    dispatchBubbling(SceneEvents::CLOSE_LOGIN_SCENE);
}

void VozudiLogin::onLoginError(const boost::json::value& reply) {
    if (textOf(at(reply, "code")) != "FAILED_TOO_MANY_ATTEMPTS") return AccountForm::onLoginError(reply);
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "Too many failed login attempts. Please reset your password.",
         .title = "OOPS",
         .onComplete = {
             this, [this] { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "ForgotPasswordDialog"}); }}});
    onLoginFailed();
}

/// If a silent login fails, shows the login screen, so that the player can try again.
void VozudiLogin::onLoginFailed() {
    std::exchange(isSilent, false) ? AccountForm::build() : AccountForm::onLoginFailed();
}

}  // namespace account
