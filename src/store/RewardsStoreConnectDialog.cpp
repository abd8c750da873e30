/*
 * Collects the card number and PIN, sends them to the server and acts on the answer. build
 * registers the service handlers and requests the pictures that buildDialog places. Each edit runs
 * isComplete to switch the connect button, onConnect sends the fields, and onReply opens another
 * scene, shows a message or calls askForBirthday. That last call reveals four more fields, and
 * DOBRequired makes isComplete count them from then on.
 */
#include "store/RewardsStoreConnectDialog.h"

#include "core/ApplicationConfig.h"
#include "core/Readers.h"
#include "core/Refusal.h"
#include "platform/device/Application.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"

namespace store {

// Describes one input for addField. The height in place isn't used, as all fields share
// FIELD_HEIGHT, and maxChars is handed on even when it's left at 0.
struct RewardsStoreConnectDialog::Field {
    const char* prompt;
    Rectangle place;
    size_t maxChars = 0;
    bool takesDigitsOnly = true;
};

namespace {

constexpr double FIELD_WIDTH = 430, FIELD_HEIGHT = 54, FIELD_SPACING = 70;
/// How far the form moves up when more fields are added, and the scale of the picture then.
constexpr double LIFT = 70, SMALL_PICTURE_SCALE = 0.6;

constexpr const char* WRONG_CARD =
    "There was an issue with your Privileges Card Number or PIN. Please re-enter and try again.";

constexpr Refusal CARD_REFUSALS[] = {
    {"ACCOUNT_ALREADY_LINKED",
     "The Priviliges card number that you entered is already associated with another customer. Please try another card "
     "number or contact support."},
};

}  // namespace

void RewardsStoreConnectDialog::build() {
    service->on(VozudiService::SUCCESSFUL, this, &RewardsStoreConnectDialog::onReply);
    // The fields stay editable during a request, so the button's state is computed afresh instead
    // of simply being enabled.
    service->on(VozudiService::FAILED, this, [this] { btnConnect->setEnabled(isComplete()); });
    const std::string folder = "rewardstore/connect/default/";
    loadDialogAssets({{"imgBG", packagePicture(folder + "bg_tovra_privileges.png")},
                      {"imgPrivileges", packagePicture(folder + "middle_connect.png")},
                      {"btnNoCard", packagePicture(folder + "connect_card_profile.png")},
                      {"btnClose", packagePicture(folder + "close_orange.png")},
                      {"btnConnect", packagePicture(folder + "connect_button.png")},
                      {"btnLater", packagePicture(folder + "later_button.png")}});
}

void RewardsStoreConnectDialog::buildDialog() {
    imgPrivileges = add<Image>(assetManager->findTexture("imgPrivileges"));
    // With the pivot at the middle of the top edge, the picture keeps its top and stays centred
    // when askForBirthday scales it down.
    imgPrivileges->setPivot(imgPrivileges->width() / 2, 0);
    imgPrivileges->moveTo(CENTER_X, TOP + 30);
    txtSubtitle = addText(*this, {LEFT + 40.0, TOP + 216.0, RIGHT - LEFT - 80.0},
                          "Connect your Tovra Privileges Card\nby entering the information below:", plainFont(26));
    // The change handlers of the fields use btnConnect, which is created further down, so no field
    // may report a change before that.
    addFields();
    addCloseButton(assetManager->findTexture("btnClose"));

    const double y = BOTTOM - 84;
    btnConnect = addButton(*this, assetManager->texture("btnConnect"), {CENTER_X - 130.0, y}, this,
                           &RewardsStoreConnectDialog::onConnect);
    btnConnect->setEnabled(false);
    addButton(*this, assetManager->texture("btnLater"), {CENTER_X + 130.0, y}, this,
              [this] { open("RewardsStoreDialog"); });
    const auto noCard = addButton(*this, assetManager->texture("btnNoCard"), {RIGHT - 104.0, BOTTOM - 76.0}, this, [] {
        Application::instance().openUrl(ApplicationConfig::instance().value("privilegesSignupURL"));
    });
    noCard->setScale(0.8, 0.72);
}

void RewardsStoreConnectDialog::addFields() {
    const double x = CENTER_X - FIELD_WIDTH / 2, y = TOP + 300;
    inputCardNumber = addField(*this, {"Privileges Card Number", {x, y, FIELD_WIDTH}});
    inputPIN = addField(*this, {"PIN", {x, y + FIELD_SPACING, FIELD_WIDTH}});
    inputPIN->setDisplayAsPassword(true);

    // The four fields have coordinates relative to this sprite, so they can be revealed and moved
    // together.
    birthday = add<Sprite>();
    birthday->moveTo(x, y + 2 * FIELD_SPACING);
    birthday->setVisible(false);
    inputMonth = addField(*birthday, {"MM", {0, 0, 76}, 2});
    inputDay = addField(*birthday, {"DD", {88, 0, 76}, 2});
    inputYear = addField(*birthday, {"YYYY", {176, 0, 104}, 4});
    // The zip code is the one field that also takes characters other than digits.
    inputZipCode = addField(*birthday, {"ZIP CODE", {292, 0, 138}, 6, false});
}

std::shared_ptr<TovraFormTextInput> RewardsStoreConnectDialog::addField(Sprite& to, const Field& field) {
    const auto input = to.add<TovraFormTextInput>();
    input->setPrompt(field.prompt);
    input->setSize(field.place.width, FIELD_HEIGHT);
    input->moveTo(field.place.x, field.place.y);
    input->setMaxChars(field.maxChars);
    if (field.takesDigitsOnly) input->setRestrict("0-9");
    input->on(controls::Control::CHANGE, this, [this] { btnConnect->setEnabled(isComplete()); });
    return input;
}

void RewardsStoreConnectDialog::open(const char* scene) {
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = scene});
}

// Tests only that there is text, not its length or form. The hidden birthday fields are skipped
// until DOBRequired is set, because otherwise the first form could never be sent.
bool RewardsStoreConnectDialog::isComplete() const {
    const auto isFilled = [](const auto& input) { return !input->text().empty(); };
    const auto birthdayFields = {inputMonth, inputDay, inputYear, inputZipCode};
    return isFilled(inputCardNumber) && isFilled(inputPIN) &&
           (!DOBRequired || std::ranges::all_of(birthdayFields, isFilled));
}

void RewardsStoreConnectDialog::onConnect() {
    // The fields suggest two digits, but the server knows the birthday without leading zeros.
    const auto shortened = [](const std::string& digits) { return digits.substr(digits.starts_with('0')); };
    // substr starts at 1 if there is a leading zero and at 0 otherwise, so "07" becomes "7" while
    // "12" stays. "07", "04" and "1980" are sent as 7/4/1980. A lone "0" becomes empty, and then
    // no birthday is sent.
    const std::string month = shortened(inputMonth->text()), day = shortened(inputDay->text()),
                      year = inputYear->text();
    const bool hasBirthday = !month.empty() && !day.empty() && !year.empty();
    // A repeated tap on the unchanged form sends nothing more. onReply or the FAILED handler
    // updates the button again.
    btnConnect->setEnabled(false);
    service->callConnectRewardStoreAccount(inputCardNumber->text(), inputPIN->text(),
                                           hasBirthday ? month + "/" + day + "/" + year : "", inputZipCode->text());
}

void RewardsStoreConnectDialog::onReply(const std::string& text) {
    btnConnect->setEnabled(isComplete());
    const boost::json::value reply = parsed(text);
    if (numberOf(at(reply, "result")) != 0) return open("RewardsStoreDialog");
    const std::string code = textOf(at(reply, "code"));
    if (code == "TOVRA_ACCOUNT_REQUIRED_BIRTHDAY_AND_ZIP_CODE") return askForBirthday();
    // A failed login leads to the other dialog only if the birthday had been asked for before.
    // Until then it falls through to the message, and the player can correct the card number or
    // PIN.
    if (code == "TOVRA_ACCOUNT_LOGIN_FAIL" && DOBRequired) return open("RewardsStoreConnectFailDialog");
    const char* known = Refusal::textFor(reply, CARD_REFUSALS);
    DialogManager::getInstance().showGpuMessageDialog({.text = known ? known : WRONG_CARD});
}

void RewardsStoreConnectDialog::askForBirthday() {
    for (const auto& input : {inputMonth, inputDay, inputYear, inputZipCode}) input->showRequiredStar();
    // exchange returns the old value, so a second request for the birthday ends here after showing
    // the stars. Otherwise the parts would move up by another 70.
    if (std::exchange(DOBRequired, true)) return;
    birthday->setVisible(true);
    imgPrivileges->setScale(SMALL_PICTURE_SCALE);
    txtSubtitle->setText("Please re-enter your Privileges Card Number,\nPIN and your date of birth and zip code:");
    // Moves the parts into the room left by the smaller picture: the PIN field goes from TOP + 370
    // to TOP + 300. The casts give the list a single element type.
    for (DisplayObject* part :
         {static_cast<DisplayObject*>(txtSubtitle.get()), static_cast<DisplayObject*>(inputCardNumber.get()),
          static_cast<DisplayObject*>(inputPIN.get()), static_cast<DisplayObject*>(birthday.get())})
        part->setY(part->y() - LIFT);
}

void RewardsStoreConnectFailDialog::build() {
    const std::string folder = "rewardstore/connect_fail/default/";
    loadDialogAssets({{"imgBG", packagePicture(folder + "bg_failuretoconnect.png")},
                      {"btnClose", packagePicture(folder + "close_orange.png")},
                      {"btnPlay", packagePicture(folder + "lets_play_button.png")}});
}

void RewardsStoreConnectFailDialog::buildDialog() {
    addCloseButton(assetManager->findTexture("btnClose"));
    // Closes the dialog without opening another scene.
    addButton(*this, assetManager->texture("btnPlay"), {double(CENTER_X), BOTTOM - 84.0}, this, [this] { close(); });
}

}  // namespace store
