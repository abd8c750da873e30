/*
 * Provides the building blocks of an account form and reacts to the outcome of a login. The add
 * functions create texts, fields and buttons and record the usable ones in `controls` and
 * `buttons`, through which setControlsEnabled() locks the whole form during an attempt. The
 * constructor subscribes to the events of `userLogin`: success and a session to terminate are
 * passed on as scene events, while errors are turned into a text for the player and shown in a
 * dialog.
 */
#include "account/AccountForm.h"

#include "core/GlobalConfig.h"
#include "core/Refusal.h"
#include "managers/NativeUniqueIDManager.h"
#include "shell/DialogManager.h"

namespace account {

using boost::json::value;

namespace {

constexpr double FIELD_WIDTH = 500, FIELD_HEIGHT = 52;
constexpr double FIELD_SPACING = 68;

constexpr Refusal REFUSALS[] = {
    {"SECURE_LOGIN_REQUIRED", "A secure login is required with your account."},
    {"LOGIN_WRONG_USERNAME", "The username and/or password you entered are incorrect. Please try again."},
    {"LOGIN_WRONG_PASSWORD",
     "Invalid password. Must be a minimum of 8 characters and contain 1 uppercase character, 1 lowercase character "
     "and 1 digit."},
    {"CUSTOMER_EXCLUDED_BY_AUTHORITY", "Your account has been excluded from this site."},
    {"CUSTOMER_WRONG_STATUS", "There is an issue with your account. Please contact support."},
    {"NOT_AUTHORIZED_CLIENT_APP", "There is an issue with your application. Please download the latest version."},
    {"FAILED_TOO_MANY_ATTEMPTS", "Too many failed login attempts. Please reset your password."},
    {"GEO_FAIL", "Sorry, You are unable to play from your location."},
};

// For an exceeded time limit, the first message of the reply is shown as it is. Without such a
// message, the lookup below decides, and codes that REFUSALS doesn't list get the general text.
std::string refusalText(const value& reply) {
    if (const auto* messages = at(reply, "messages").if_array();
        textOf(at(reply, "code")) == "TIME_LIMIT_EXCEEDED" && messages && !messages->empty())
        return textOf(messages->front());
    const char* known = Refusal::textFor(reply, REFUSALS);
    return known ? known : "There is an issue attempting to login. Please try again later.";
}

}  // namespace

AccountForm::AccountForm() {
    userLogin->on(VozudiUserLogin::LOGIN_SUCCESSFUL, this, &AccountForm::onLoginSuccessful);
    userLogin->on(VozudiUserLogin::LOGIN_ERROR, this, &AccountForm::onLoginError);
    userLogin->on(VozudiUserLogin::LOGIN_FAILURE, this, &AccountForm::onLoginFailed);
    userLogin->on(VozudiUserLogin::SHOW_TERMINATE_SESSION, this, &AccountForm::onTerminateSession);
    // Each reason for a closed account is an event of its own. They all become one made-up reply,
    // so that the player sees the same advice to contact support.
    for (const auto& reason : VozudiUserLogin::ACCOUNT_CLOSED)
        userLogin->on(reason, this, [this] { onLoginError(boost::json::object{{"code", "CUSTOMER_WRONG_STATUS"}}); });
}

void AccountForm::build() { loadDialogBackground(GlobalAssets::getTexture("vozudi_lobby_bg")); }

// ---------------------------------------------------------------- construction

std::shared_ptr<TextField> AccountForm::addText(const std::string& text, double y, int size, const char* font) {
    // The height leaves room around the letters: size 28 gives 39.2.
    const auto field = add<TextField>(GlobalConfig::stageWidth, size * 1.4, text, SSFonts(font, size, ACCOUNT_BROWN));
    field->setY(y);
    // The text is as wide as the stage and could otherwise catch touches meant for controls that
    // it overlaps.
    field->setTouchable(false);
    return field;
}

std::shared_ptr<TovraFormTextInput> AccountForm::addField(const std::string& label, double y) {
    const double left = CENTER_X - FIELD_WIDTH / 2;
    const auto caption =
        add<TextField>(left - 30, FIELD_HEIGHT, label, SSFonts(TTFonts::LUCKIESTGUY, 30, ACCOUNT_BROWN));
    caption->setAlign(HorizontalAlign::RIGHT);
    caption->moveTo(10, y);
    caption->setTouchable(false);
    const auto field = add<TovraFormTextInput>();
    field->setSize(FIELD_WIDTH, FIELD_HEIGHT);
    field->moveTo(left, y);
    // A control missing from this list would stay usable while a login is running.
    controls.push_back(field);
    return field;
}

std::shared_ptr<TextureButton> AccountForm::addButton(const char* texture, double x, double y, double scale,
                                                      double pressedScale) {
    const auto button = add<TextureButton>(texture);
    button->setScale(scale, pressedScale);
    button->moveTo(x, y);
    controls.push_back(button);
    // Buttons are in both lists, because locking the form changes their enabled state as well as
    // their touchability.
    buttons.push_back(button);
    return button;
}

void AccountForm::addFields(double y, const char* sendTexture, double pressedScale) {
    email = addField("EMAIL:", y);
    email->ignoreSpaces();
    // Fields are 52 high and start 68 apart, which leaves a gap of 16.
    password = addField("PASSWORD:", y + FIELD_SPACING);
    password->setDisplayAsPassword(true);
    btnSend = addButton(sendTexture, CENTER_X + FIELD_WIDTH / 2 + 120, y + FIELD_HEIGHT / 2, 0.6, pressedScale);
    btnSend->on(BaseAsset::CLICKED, this, &AccountForm::onSend);
    // Both fields report changes, because onTyped() needs the two texts together to decide about
    // the send button.
    for (const auto& field : {email, password}) field->on(controls::Control::CHANGE, this, &AccountForm::onTyped);
}

void AccountForm::addOtherLogins(double networkY, double guestY) {
    addButton("continue-with-fb", CENTER_X, networkY)->on(BaseAsset::CLICKED, this, [this] {
        // Locked before the attempt starts, so that a second click can't start another login
        // meanwhile.
        setControlsEnabled(false);
        userLogin->attemptFacebookLogin();
    });
    addText("OR", networkY + 36, 28);

    const auto guest = add<LinkText>(300, 40, "PLAY AS GUEST", TTFonts::LUCKIESTGUY, 30, ACCOUNT_BROWN, ACCOUNT_BROWN);
    // Centred by the measured width of the text, not by the 300 of the link. Truncating avoids a
    // half pixel: a width of 245 moves it left by 122.
    guest->moveTo(CENTER_X - std::trunc(guest->label->width() / 2), guestY);
    guest->on(BaseAsset::CLICKED, this, [this] {
        setControlsEnabled(false);
        const auto& device = NativeUniqueIDManager::getInstance();
        // A device without a unique ID logs in with an empty one.
        userLogin->attemptLoginGuest(device.isSupported() ? device.getUniqueID() : "");
    });
    // The link isn't a TextureButton, so it is locked through its touchability alone.
    controls.push_back(guest);
}

void AccountForm::onTyped() { btnSend->setEnabled(!email->text().empty() && !password->text().empty()); }

void AccountForm::setControlsEnabled(bool enabled) {
    for (const auto& control : controls) control->setTouchable(enabled);
    for (const auto& button : buttons) button->setEnabled(enabled);
}

// ---------------------------------------------------------------- results

void AccountForm::onLoginSuccessful() { dispatchBubbling(SceneEvents::LOGIN_SUCCESSFUL); }

void AccountForm::onLoginError(const value& reply) {
    // The dialog is the only difference from a plain LOGIN_FAILURE, which goes to onLoginFailed()
    // directly and shows no text here.
    DialogManager::getInstance().showGpuMessageDialog({.text = refusalText(reply), .title = "OOPS"});
    onLoginFailed();
}

void AccountForm::onTerminateSession() {
    // Not treated as a failure: neither the error dialog nor onLoginFailed() is involved, and the
    // launched scene takes over.
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "TerminateSession"});
}

}  // namespace account
