#include "account/CreateAccount.h"

#include "core/Refusal.h"
#include "platform/device/Application.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"

namespace account {

namespace {

constexpr const char* EMAIL_IN_USE = "The email you entered is already in use. Please enter a different email address.";

constexpr Refusal ACCOUNT_REFUSALS[] = {
    {"UNKNOWN", "An error occured while trying to create your account."},
    {"PASSWORD_INVALID",
     "Invalid password. Must be a minimum of 8 characters and contain 1 uppercase character, 1 number and 1 symbol."},
    {"EMAIL_INVALID", "The email you entered is invalid. Please enter a valid email address."},
    {"EMAIL_ALREADY_EXISTS", EMAIL_IN_USE},
    {"USERNAME_ALREADY_EXISTS", EMAIL_IN_USE},
};

}  // namespace

void CreateAccount::buildDialog() {
    addText("SIGN UP", TOP + 14, 44);
    addTerms();
    addButton("already_cool_button", LEFT + 150, TOP + 50)->on(BaseAsset::CLICKED, this, [this] {
        dispatchBubbling(SceneEvents::LAUNCH_LOGIN_SCENE);
        close();
    });
    addOtherLogins(TOP + 185, BOTTOM - 80);
    addFields(TOP + 280, "join_now_button", 0.5);
    addText("8+ characters (min: 1 capital, 1 number, 1 symbol)", TOP + 408, 22, TTFonts::LATO);
    setControlsEnabled(true);

    createAccountService->on(VozudiService::SUCCESSFUL, this, &CreateAccount::onCreated);
    createAccountService->on(VozudiService::FAILED, this, [this] {
        unconfirmedEmail = email->text();
        refuse(ACCOUNT_REFUSALS[0].text);
    });
}

/// The link is in the middle of a sentence, so its position depends on the width of the text before it.
void CreateAccount::addTerms() {
    addText("You're almost ready to start your adventure.", TOP + 76, 24, TTFonts::LATO);
    const auto before = addText("By creating your account, you accept the ", TOP + 108, 24, TTFonts::LATO);
    const auto after = addText("!", TOP + 108, 24, TTFonts::LATO);
    const auto link = add<LinkText>(300, 34, "terms and conditions", TTFonts::LATO, 24, ACCOUNT_BROWN, ACCOUNT_BROWN);
    for (const auto& half : {before, after}) half->setAutoSize(AutoSize::HORIZONTAL);

    const double linkWidth = link->label->width();
    double x = CENTER_X - (before->width() + linkWidth + after->width()) / 2;
    before->setX(x);
    link->moveTo(x += before->width(), before->y() + (before->height() - link->label->height()) / 2);
    after->setX(x + linkWidth);
    link->on(BaseAsset::CLICKED, this,
             [] { Application::instance().openUrl(StartupInfoVozudi::getInstance().termsUrl()); });
}

void CreateAccount::onSend() {
    // Prevent a second request: the server would reply that the address is already in use.
    setControlsEnabled(false);
    if (!createdEmail.empty() && email->text() == createdEmail) return signIn();
    createAccountService->callCreateAccount(email->text(), password->text());
}

void CreateAccount::onCreated(const std::string& text) {
    const boost::json::value reply = parsed(text);
    const bool wasCreatedBefore =
        textOf(at(reply, "code")) == "EMAIL_ALREADY_EXISTS" && email->text() == unconfirmedEmail;
    if (!isFlagSet(at(reply, "result")) && !wasCreatedBefore) return refuse(Refusal::textFor(reply, ACCOUNT_REFUSALS));
    createdEmail = email->text();
    signIn();
}

void CreateAccount::signIn() {
    userLogin->attemptLogin(email->text(), password->text());
    // Set the step after the call, which resets it if the previous attempt was for another account.
    UserInfo::getInstance().firstTimeUserStep = UserInfo::FTU_STEP_INTRO;
}

void CreateAccount::refuse(const char* text) {
    if (text) DialogManager::getInstance().showGpuMessageDialog({.text = text, .title = "OOPS"});
    setControlsEnabled(true);
}

void CreateAccount::onLoginSuccessful() {
    AccountForm::onLoginSuccessful();
    close();
}

}  // namespace account
