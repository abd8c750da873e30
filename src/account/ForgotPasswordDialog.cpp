/*
 * Takes an email address, asks the server to send a reset link and then shows a confirmation. Both
 * views are built at the start as panels in the same area, the second one hidden, and onReply
 * makes exactly one of them visible. The confirmation text is filled in by send before the request
 * goes out, so it is ready when the reply comes. Cancel and okay both leave through returnToLogin.
 */
#include "account/ForgotPasswordDialog.h"

#include "account/AccountForm.h"
#include "core/ApplicationConfig.h"
#include "platform/device/Application.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"

namespace account {

namespace {

constexpr double TEXT_WIDTH = 800;
// Catches an empty field or a single character. The form of the address isn't checked here.
constexpr size_t MIN_EMAIL_LENGTH = 2;

std::string sentMessage(const std::string& email) {
    return "We have processed your request.\n\nIf " + email +
           " is a valid email address in our system, you will receive an email with a link and instructions on how to "
           "reset your password.";
}

std::shared_ptr<TextField> addBody(Sprite& panel, double left, double y, const std::string& text) {
    return addText(panel, {left, y, TEXT_WIDTH}, text, plainFont(26, ACCOUNT_BROWN));
}

}  // namespace

void ForgotPasswordDialog::build() { loadDialogBackground(GlobalAssets::getTexture("vozudi_lobby_bg")); }

void ForgotPasswordDialog::buildDialog() {
    const auto cancel = add<TextureButton>("cancel_forgot_password_button");
    cancel->moveTo(LEFT + 150, TOP + 50);
    cancel->on(BaseAsset::CLICKED, this, &ForgotPasswordDialog::returnToLogin);
    const auto heading =
        add<TextField>(RIGHT - LEFT, 60, "Forgot Password", SSFonts(TTFonts::LUCKIESTGUY, 44, ACCOUNT_BROWN));
    heading->moveTo(LEFT, TOP + 80);
    heading->setTouchable(false);
    buildRequest();
    buildSent();

    // Both outcomes must reach onReply, because it is what enables btnSend again.
    sendEmailService->on(VozudiService::SUCCESSFUL, this, [this] { onReply(true); });
    sendEmailService->on(VozudiService::FAILED, this, [this] { onReply(false); });
}

void ForgotPasswordDialog::buildRequest() {
    requestPanel = add<Sprite>();
    addBody(*requestPanel, CENTER_X - TEXT_WIDTH / 2, TOP + 170,
            "Simply enter the email address associated with your account into the field below.\n\nYou will be sent an "
            "email with a link and instructions on how to reset your password.");
    const auto label =
        requestPanel->add<TextField>(150, 52, "EMAIL:", SSFonts(TTFonts::LUCKIESTGUY, 30, ACCOUNT_BROWN));
    label->setAlign(HorizontalAlign::RIGHT);
    label->moveTo(CENTER_X - 420, TOP + 370);
    email = requestPanel->add<TovraFormTextInput>();
    email->setSize(500, 52);
    email->moveTo(CENTER_X - 250, TOP + 370);
    email->ignoreSpaces();
    btnSend = requestPanel->add<TextureButton>("send_button");
    btnSend->moveTo(CENTER_X, BOTTOM - 90);
    btnSend->on(BaseAsset::CLICKED, this, &ForgotPasswordDialog::send);
}

void ForgotPasswordDialog::buildSent() {
    sentPanel = add<Sprite>();
    sentPanel->setVisible(false);
    sentText = addBody(*sentPanel, CENTER_X - TEXT_WIDTH / 2, TOP + 180, "");

    const auto question = addBody(*sentPanel, 0, TOP + 400, "If you need further assistance, please ");
    // The field must shrink to its text, because the lines below use its width to place the link
    // directly behind it.
    question->setAutoSize(AutoSize::BOTH);
    const auto link = sentPanel->add<LinkText>(200, 36, "contact us.", TTFonts::LATO, 26, ACCOUNT_BROWN, ACCOUNT_BROWN);
    // Centres the sentence and the link as one line. With widths of 400 and 100 the line would
    // start 250 left of the centre. The link's label is measured, not the link, which is created
    // with a fixed width of 200.
    question->setX(CENTER_X - (question->width() + link->label->width()) / 2);
    link->moveTo(question->x() + question->width(), question->y());
    link->on(BaseAsset::CLICKED, this,
             [] { Application::instance().openUrl(ApplicationConfig::instance().value("helpDeskSupportURL")); });
    const auto okay = sentPanel->add<TextureButton>("okay_button");
    okay->moveTo(CENTER_X, BOTTOM - 90);
    okay->on(BaseAsset::CLICKED, this, &ForgotPasswordDialog::returnToLogin);
}

void ForgotPasswordDialog::send() {
    // Returns before the button is disabled, so the player can correct the input and tap again.
    if (email->text().size() < MIN_EMAIL_LENGTH) {
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = "Please enter the email you used to create your account.", .title = "Recover Password"});
        email->showRequiredStar();
        return;
    }
    // Uses the same input as the request below, so the confirmation names the address that was
    // sent even if the field is edited while waiting.
    sentText->setText(sentMessage(email->text()));
    // Stays disabled until a reply comes, so a second tap can't start another request.
    btnSend->setEnabled(false);
    sendEmailService->callForgotPassword(email->text());
}

void ForgotPasswordDialog::onReply(bool isSent) {
    // Enabled after a success too, when the hidden panel keeps it out of reach. After a failure
    // the request panel stays with the typed address, ready for another try.
    btnSend->setEnabled(true);
    requestPanel->setVisible(!isSent);
    sentPanel->setVisible(isSent);
    if (isSent) return;
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "We are unable to send your request at this time.\n\nPlease check your internet connection and try "
                 "again.",
         .title = "Recover Password"});
}

void ForgotPasswordDialog::returnToLogin() {
    // Dispatch before closing, because a bubbling event travels through the parents, and the
    // dialog may lose them when it closes.
    dispatchBubbling(SceneEvents::LAUNCH_LOGIN_SCENE);
    close();
}

}  // namespace account
