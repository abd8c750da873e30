#include "account/FacebookConnectDialog.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/StringUtil.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/LinkedNetwork.h"

namespace account {

namespace {

constexpr const char* CONNECT_FOLDER = "/assets/downloadable/dynamic/vozudi_assets/dialog/friends/connect/default/";

void logBanner(const char* text) {
    constexpr const char* RULE = "=============================================";
    for (const char* line : {RULE, text, RULE}) Logger::log(line);
}

void showMessage(const char* text, const char* title) {
    DialogManager::getInstance().showGpuMessageDialog({.text = text, .title = title});
}

}  // namespace

void FacebookConnectDialog::build() {
    const std::string folder = ApplicationConfig::instance().value("cdnURL") + CONNECT_FOLDER;
    loadDialogAssets({{"imgBG", folder + "bg_connectFB.png"},
                      {"imgCoin", folder + "coin_large.png"},
                      {"btnClose", folder + "close_blue.png"},
                      {"btnConnect", folder + "connect_button.png"},
                      {"btnLater", folder + "later_button.png"}});
}

void FacebookConnectDialog::buildDialog() {
    addCloseButton(assetManager->texture("btnClose"))->moveTo(RIGHT - 50, TOP + 50);
    addReward();
    addButton("btnConnect", CENTER_X - 120)->on(BaseAsset::CLICKED, this, [this] {
        userLogin->attemptFacebookLogin();
    });
    addButton("btnLater", CENTER_X + 120)->on(BaseAsset::CLICKED, this, [this] { close(); });

    userLogin->on(VozudiUserLogin::LOGIN_FACEBOOK_SUCCESSFUL, this, &FacebookConnectDialog::onConnected);
    userLogin->on(VozudiUserLogin::LOGIN_FACEBOOK_FAILURE, this, &FacebookConnectDialog::onRefused);
    for (const auto& reason : VozudiUserLogin::ACCOUNT_CLOSED)
        userLogin->on(reason, this, &FacebookConnectDialog::onRefused);
}

std::shared_ptr<TextureButton> FacebookConnectDialog::addButton(const char* texture, double x) {
    const auto button = add<TextureButton>(assetManager->texture(texture));
    button->moveTo(x, BOTTOM - 80);
    return button;
}

/// The text continues the sentence in the background picture.
void FacebookConnectDialog::addReward() {
    constexpr double MAX_WIDTH = 360;
    const double middle = CENTER_X - 100;
    const auto text = add<TextField>(200, 44, "and get", SSFonts(TTFonts::LATO, 32, 0x9B9784));
    text->moveTo(middle - 100, CENTER_Y - 46);

    const auto& settings = StartupInfoVozudi::getInstance();
    const int chips =
        std::atoi(settings.getConfigDataByID("FEATURE_FACEBOOK_CONNECT_INCENTIVE_CHIPS").value_or("").c_str());
    const auto coin = add<Image>(assetManager->texture("imgCoin"));
    const auto amount =
        add<TextField>(10, 10, StringUtil::injectCommas(chips), SSFonts(TTFonts::LUCKIESTGUY, 96, 0xF7D600));
    amount->setGlow({.color = BLACK, .blur = 5, .strength = 3});
    amount->setAutoSize(AutoSize::BOTH);
    amount->setScale(std::min(1.0, MAX_WIDTH / amount->width()));
    coin->moveTo(middle - (coin->width() + 10 + amount->width()) / 2, CENTER_Y + 10);
    amount->moveTo(coin->x() + coin->width() + 10, coin->y() + (coin->height() - amount->height()) / 2);
}

void FacebookConnectDialog::onConnected() {
    logBanner("The Facebook account is connected to the player's account.");
    const auto& network = NativeVozudiKitManager::getInstance();
    if (network.loggedInFacebookID.empty()) return;
    if (network.loggedInFacebookID == UserInfo::getInstance().facebookID) return continueAfterConnecting();
    showMessage(LinkedNetwork::WRONG_ACCOUNT, "Oops");
}

void FacebookConnectDialog::onRefused() {
    logBanner("The Facebook account could not be connected.");
    showMessage("We were unable to connect your Facebook account.\n", "Oops");
}

void FacebookConnectDialog::continueAfterConnecting() {
    // Shows the chips for connecting.
    UserInfo::getInstance().requestCustomerBalance();
    const auto wants = [this](const char* what) { return isFlagSet(at(initObj, what)); };
    const std::string news = textOf(at(initObj, "shareContent"));
    if (wants("showGift")) {
        dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "FacebookFriendsGiftDialog"});
    } else if (wants("showInvite")) {
        dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "FacebookFriendsInviteInfoDialog"});
    } else if (wants("showShare") && !news.empty()) {
        share(news);
    } else {
        showMessage("You have successfully connected your Facebook account.", "Facebook Connection Successful!");
        close();
    }
}

}  // namespace account
