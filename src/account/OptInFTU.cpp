#include "account/OptInFTU.h"

#include "account/Introduction.h"
#include "core/Readers.h"
#include "core/StringUtil.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "shell/DialogParts.h"
#include "shell/OptIn.h"

namespace account {

namespace {

constexpr double EMAIL_WIDTH = 500, EMAIL_HEIGHT = 52;

}  // namespace

void OptInFTU::build() {
    service->on(VozudiService::SUCCESSFUL, this, &OptInFTU::onReply);
    service->on(VozudiService::FAILED, this, [this] { setTouchBlocked(false); });
    loadDialogAssets({{"optin_button", packagePicture("ftu/optin_button.png")},
                      {"nothanks_button", packagePicture("ftu/nothanks_button.png")},
                      {"owl", packagePicture("ftu/owl.png")}});
}

void OptInFTU::onLoadComplete() { loadDialogBackground(GlobalAssets::getTexture("vozudi_lobby_bg")); }

void OptInFTU::buildDialog() {
    addCloseButton()->moveTo(RIGHT - 40, TOP + 40);
    addTitle();
    addAmount();
    addField();

    btnNoThanks = add<TextureButton>(assetManager->texture("nothanks_button"));
    btnNoThanks->moveTo(CENTER_X + 170, BOTTOM - 100);
    btnNoThanks->on(BaseAsset::CLICKED, this, [this] {
        setTouchBlocked(true);
        service->callSetOptIn(0);
    });
}

void OptInFTU::addTitle() {
    const auto owl = add<Image>(assetManager->texture("owl"));
    owl->moveTo(LEFT + 156, TOP + 20);
    owl->setTouchable(false);
    addText("     BE WISE LIKE THE OWL", TOP + 80, titleFont(52));
    addText("OPT IN to receive notifications and emails from us and\nget even more play chips.", TOP + 186,
            plainFont(28));
}

/// Centres the coin and the number together.
void OptInFTU::addAmount() {
    const auto& settings = StartupInfoVozudi::getInstance();
    const int chips = std::atoi(settings.getConfigDataByID("FEATURE_FTU_OPTIN_NUMCHIPS").value_or("").c_str());
    const auto coin = add<Image>(GlobalAssets::getTexture("coin_large"));
    const auto amount = addText(StringUtil::injectCommas(chips), TOP + 282, titleFont(64, 0xFFD34D));
    amount->setGlow({.color = 0x68331C, .blur = 5, .strength = 3});
    amount->setAutoSize(AutoSize::BOTH);
    coin->setTouchable(false);
    coin->moveTo(CENTER_X - (coin->width() + 10 + amount->width()) / 2,
                 amount->y() + (amount->height() - coin->height()) / 2);
    amount->setX(coin->x() + coin->width() + 10);
}

void OptInFTU::addField() {
    email = add<TovraFormTextInput>();
    email->setSize(EMAIL_WIDTH, EMAIL_HEIGHT);
    email->moveTo(CENTER_X - EMAIL_WIDTH / 2, TOP + 390);
    email->setPrompt("Your e-mail address");
    email->ignoreSpaces();

    btnOptIn = add<TextureButton>(assetManager->texture("optin_button"));
    btnOptIn->disabledAlpha = 0.7;
    btnOptIn->moveTo(CENTER_X - 170, BOTTOM - 100);
    btnOptIn->on(BaseAsset::CLICKED, this, &OptInFTU::onOptIn);

    const auto& user = UserInfo::getInstance();
    if (user.hasPlaceholderEmail())
        btnOptIn->setEnabled(false);
    else
        email->setText(user.email);
    email->on(controls::Control::CHANGE, this, [this] { btnOptIn->setEnabled(!email->text().empty()); });
}

std::shared_ptr<TextField> OptInFTU::addText(const std::string& text, double y, const SSFonts& font) {
    return shell::addText(*this, {double(LEFT), y, double(RIGHT - LEFT)}, text, font);
}

void OptInFTU::onOptIn() {
    const std::string address = email->text();
    if (address.empty() || !isEmailValid(address)) return;
    setTouchBlocked(true);
    service->callSetOptIn(1, address);
}

void OptInFTU::onReply(const std::string& text) {
    setTouchBlocked(false);
    const boost::json::value reply = parsed(text);
    if (numberOf(at(reply, "result")) != 0) return close();
    showRefusal(reply);
}

void OptInFTU::setTouchBlocked(bool isBlocked) {
    for (const auto& button : {btnOptIn, btnNoThanks}) button->setTouchable(!isBlocked);
}

void OptInFTU::close() { endStep(*this, UserInfo::FTU_STEP_OPTIN); }

}  // namespace account
