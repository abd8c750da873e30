#include "account/VozudiMainMenu.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "platform/device/Application.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "shell/Dialog.h"
#include "shell/LinkedNetwork.h"
#include "shell/MobileWindowManager.h"
#include "widgets/Avatar.h"

namespace account {

namespace {

constexpr double PLAYER_X = 200, PLAYER_Y = 280, NAME_WIDTH = 340;
constexpr double COLUMNS[] = {550, 900}, FIRST_ROW = 154, ROW_SPACING = 112;

}  // namespace

void VozudiMainMenu::build() { loadDialogBackground(GlobalAssets::getTexture("vozudi_lobby_bg")); }

void VozudiMainMenu::buildDialog() {
    add<Quad>(imgBG->width(), imgBG->height(), BLACK)->setAlpha(0.7);
    addCloseButton("close_tan");
    addPlayer();

    const bool isPlayer = UserInfo::getInstance().isLoggedIn();
    addEntry(
        "rewards_store_button", 0, 0, [this] { openRewardStore(); }, isPlayer);
    if (Application::instance().capabilities().manufacturer.find("iOS") != std::string::npos)
        addEntry("achievements_button", 0, 1, opening("AchievementsDialog"), isPlayer);
    else
        addEntry("redeem_coupon_button", 0, 1, opening("CouponCodeDialog"));
    addEntry("change_avatar_button", 0, 2, opening("ChangeAvatar"), isPlayer);
    addEntry("options_button", 0, 3, opening("Options"), isPlayer);

    addEntry(
        "connect_facebook_button", 1, 0, [this] { connectNetwork(); }, isPlayer);
    addEntry("terms_button", 1, 1,
             [] { Application::instance().openUrl(StartupInfoVozudi::getInstance().termsUrl()); });
    addEntry("help_button", 1, 2,
             [] { Application::instance().openUrl(ApplicationConfig::instance().value("helpDeskSupportURL")); });
    if (isPlayer)
        addEntry("log_out_button", 1, 3, [this] { logOut(); });
    else
        addEntry("signin_button", 1, 3, [this] { signIn(); });
}

void VozudiMainMenu::addPlayer() {
    const auto& user = UserInfo::getInstance();
    const auto avatar = add<MovieButton>("avatar_");
    avatar->setScale(1.5, 1.4);
    avatar->moveTo(PLAYER_X, PLAYER_Y);
    showAvatar(*avatar, user.avatarID);
    avatar->on(BaseAsset::CLICKED, this, opening("ChangeAvatar"));
    addAvatarFrame(*avatar, 2, BLACK);

    // Long names are scaled down to the width of their column.
    const auto name = add<TextField>(NAME_WIDTH, 64, user.nickName, SSFonts(TTFonts::LATO, 48, WHITE));
    name->setAutoScale(true);
    name->moveTo(PLAYER_X - NAME_WIDTH / 2, PLAYER_Y + avatar->height() / 2 + 12);
    name->setTouchable(false);
}

void VozudiMainMenu::addEntry(const char* texture, int column, int row, Action action, bool isEnabled) {
    const auto button = add<TextureButton>(texture);
    button->moveTo(COLUMNS[column], FIRST_ROW + row * ROW_SPACING);
    button->setEnabled(isEnabled);
    button->on(BaseAsset::CLICKED, this, std::move(action));
}

VozudiMainMenu::Action VozudiMainMenu::opening(const char* scene) {
    return [this, scene] { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = scene}); };
}

void VozudiMainMenu::openRewardStore() {
    opening(UserInfo::getInstance().rewardsAccountId.empty() ? "RewardsStoreConnectDialog" : "RewardsStoreDialog")();
}

void VozudiMainMenu::connectNetwork() {
    if (UserInfo::getInstance().facebookID.empty())
        opening("FacebookConnectDialog")();
    else
        LinkedNetwork::showAlreadyLinked();
}

void VozudiMainMenu::logOut() {
    MobileWindowManager::instance().minimizeWindows();
    dispatchBubbling(SceneEvents::LOG_USER_OUT, {});
}

void VozudiMainMenu::onExitDialogComplete(int answer) {
    Logger::log("onExitDialogComplete");
    if (answer == Dialog::DLG_ACTION_YES) dispatchBubbling(SceneEvents::LOG_USER_OUT, {});
}

void VozudiMainMenu::signIn() {
    dispatchBubbling(SceneEvents::LAUNCH_LOGIN_SCENE);
    close();
}

}  // namespace account
