/*
 * Shows the player's name, avatar, balance, rewards and loyalty, and keeps them current while the
 * account is active. refreshAccountStatus sends two requests and schedules itself again; the
 * display methods run later, on the events connected in build, and read their values from
 * UserInfo. Taps on the avatar and on the transparent areas ask for dialogs by event.
 * setLobbyState swaps the balance for IN PLAY and times the next refresh.
 */
#include "lobby/VozudiCustomerStatus.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/ChipType.h"
#include "core/Readers.h"
#include "core/StringUtil.h"
#include "platform/event/Loop.h"
#include "services/UserInfo.h"
#include "shell/SceneEvents.h"
#include "widgets/Avatar.h"
#include "widgets/QuadButton.h"

namespace lobby {

namespace {

constexpr double REFRESH_SECONDS = 15;
constexpr double BAR_HEIGHT = 80, FULL_PROGRESS_WIDTH = 178;
// The parts of the rewards and loyalty blocks are placed relative to their value here, so changing
// it moves the whole block.
constexpr double BALANCE_X = 118, REWARDS_X = 690, LOYALTY_X = 840;

}  // namespace

void VozudiCustomerStatus::build() {
    btnAvatar = add<MovieButton>("avatar_");
    btnAvatar->currentFrame(0);
    // Makes the avatar 66 wide whatever its texture: a button 132 wide is scaled by 0.5.
    btnAvatar->setScale(66 / btnAvatar->button->width());
    btnAvatar->moveTo(46, 40);
    btnAvatar->on(BaseAsset::CLICKED, this,
                  [this] { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "AccountProfileDialog"}); });
    txtPlayerName = addText(92, 6, 280, 22, TTFonts::LATO);
    const auto coin = add<Image>(GlobalAssets::getTexture("icon_balance"));
    coin->moveTo(90, 38);
    coin->setTouchable(false);
    txtPlayerBalance = addText(BALANCE_X + 8, 34, 246, 28, TTFonts::LUCKIESTGUY);
    // Lies exactly over the balance, so only one of the two may be visible at a time;
    // setLobbyState switches them together.
    txtPlayerInPlay = addText(BALANCE_X + 8, 34, 246, 28, TTFonts::LUCKIESTGUY);
    txtPlayerInPlay->setText("IN PLAY");
    txtPlayerInPlay->setVisible(false);
    addRewards();
    addLoyalty();

    // Connected after the texts and pictures exist, because the handlers write to them.
    UserInfo::getInstance().on(UserInfo::UPDATE_CUSTOMER_BALANCE, this, &VozudiCustomerStatus::displayCustomerBalances);
    UserInfo::getInstance().on(UserInfo::REWARDS_CONNECTED, this, &VozudiCustomerStatus::onUpdateRewardsCard);
    userLoyaltyRequest->on(VozudiService::SUCCESSFUL, this, &VozudiCustomerStatus::displayLoyalty);
    for (const auto& request : {userBalanceRequest, userLoyaltyRequest}) request->verbose = false;
}

std::shared_ptr<TextField> VozudiCustomerStatus::addText(double x, double y, double width, int size, const char* font) {
    const auto text = add<TextField>(width, size * 1.4, "", SSFonts(font, size, WHITE));
    text->setAlign(HorizontalAlign::LEFT);
    text->shrinkToFit();
    text->moveTo(x, y);
    text->setTouchable(false);
    return text;
}

/// Adds a touch area that opens a scene. `scene` is called when the player taps it.
void VozudiCustomerStatus::addArea(double x, double width, std::function<std::string()> scene) {
    const auto area = add<QuadButton>(width, BAR_HEIGHT);
    // Transparent, as the area only takes the taps for the untouchable pictures and texts it
    // covers.
    area->button->setAlpha(0);
    area->setScale(1, 1);
    area->setX(x);
    area->on(BaseAsset::CLICKED, this, [this, scene = std::move(scene)] {
        dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = scene()});
    });
}

void VozudiCustomerStatus::addRewards() {
    btnRewardCard = add<TextureButton>("rewards_card_connect");
    btnRewardCard->moveTo(REWARDS_X + 60, 26);
    btnRewardCard->setTouchable(false);
    const auto icon = add<Image>(GlobalAssets::getTexture("icon_RP"));
    icon->moveTo(REWARDS_X + 16, 47);
    icon->setTouchable(false);
    txtRPBalance = addText(REWARDS_X + 44, 48, 90, 20, TTFonts::LUCKIESTGUY);
    // Evaluated at each tap, so an account that is connected after build opens the store.
    addArea(REWARDS_X, 130, [] {
        return UserInfo::getInstance().rewardsAccountId.empty() ? "RewardsStoreConnectDialog" : "RewardsStoreDialog";
    });
    onUpdateRewardsCard();
}

void VozudiCustomerStatus::addLoyalty() {
    const auto cover = add<Image>(GlobalAssets::getTexture("loyalty_cover"));
    cover->moveTo(LOYALTY_X + 32, 24);
    imgXPLevelProgress = add<Image>(GlobalAssets::getTexture("progress_full_XP"));
    imgXPLevelProgress->moveTo(LOYALTY_X + 35, 27);
    const auto icon = add<Image>(GlobalAssets::getTexture("icon_XP"));
    icon->moveTo(LOYALTY_X - 6, 12);
    for (const auto& picture : {cover, imgXPLevelProgress, icon}) picture->setTouchable(false);
    txtXPLevelNumber = addText(LOYALTY_X - 6, 24, icon->width(), 22, TTFonts::LUCKIESTGUY);
    txtXPLevelNumber->setAlign(HorizontalAlign::CENTER);
    txtXPLevelPercent = addText(LOYALTY_X + 35, 28, FULL_PROGRESS_WIDTH, 18, TTFonts::LUCKIESTGUY);
    txtXPLevelPercent->setAlign(HorizontalAlign::CENTER);
    addArea(LOYALTY_X, 215, [] { return "LoyaltyLevelDialog"; });
    // Comes last because it uses the bar and both texts. Without loyalty data it hides the bar.
    displayLoyalty();
}

// ---------------------------------------------------------------- updates

void VozudiCustomerStatus::refreshAccountStatus() {
    // This method is also called directly. Without cancelling the scheduled call, each direct call
    // would start a further chain of refreshes.
    cancelCall(this, &VozudiCustomerStatus::refreshAccountStatus);
    const auto& user = UserInfo::getInstance();
    // Returns before the next call is scheduled, so refreshing stops until something calls this
    // method again.
    if (!user.isLoggedIn() || user.userStatus != "ACTIVE") return clear();
    txtPlayerName->setText(user.nickName);
    showAvatar(*btnAvatar, user.avatarID);
    userBalanceRequest->callGetAccountBalances();
    userLoyaltyRequest->callGetLoyaltyPoints();
    delayedCall(REFRESH_SECONDS, this, &VozudiCustomerStatus::refreshAccountStatus);
}

void VozudiCustomerStatus::clear() {
    for (const auto& text : {txtPlayerName, txtPlayerBalance, txtXPLevelNumber, txtXPLevelPercent}) text->setText("");
    txtRPBalance->setText("0");
    btnRewardCard->setTexture("rewards_card_connect");
    btnAvatar->currentFrame(0);
    imgXPLevelProgress->setVisible(false);
}

void VozudiCustomerStatus::setLobbyState(bool visible) {
    // Must be read before the visibility changes below. If IN PLAY is visible, the player comes
    // from a game; at the first showing after build it is still hidden.
    const bool isBack = visible && txtPlayerInPlay->isVisible();
    txtPlayerBalance->setVisible(visible);
    txtPlayerInPlay->setVisible(!visible);
    // Hiding leaves the schedule alone, so the refreshes go on during a game.
    if (!visible) return;
    // Asks for new values at once. The call that this schedules in 15 seconds is then replaced by
    // one in 1 second.
    if (isBack) refreshAccountStatus();
    // After a game, the table may need a moment to return the player's chips to their account. After the login, the
    // daily wheel must cover the balance first, because it already includes the win.
    cancelCall(this, &VozudiCustomerStatus::refreshAccountStatus);
    delayedCall(isBack ? 1 : 3, this, &VozudiCustomerStatus::refreshAccountStatus);
}

void VozudiCustomerStatus::displayCustomerBalances() {
    const auto& user = UserInfo::getInstance();
    const auto& balance = at(user.balances, user.activeCurrency);
    double units = numberOf(at(balance, "availableBalance"));
    // Only for USD does the restricted part count as well. ChipType receives the units times 100:
    // 12.50 available and 5 restricted give 1750.
    if (user.activeCurrency == "USD") units += numberOf(at(balance, "restrictedBalance"));
    txtPlayerBalance->setText(ChipType(units * 100, user.activeCurrency).clientString());
    txtRPBalance->setText(StringUtil::injectCommas(numberOf(at(user.balances, "RWP", "amount"))));
}

void VozudiCustomerStatus::displayLoyalty() {
    const auto& loyalty = UserInfo::getInstance().loyaltyVozudiXP;
    imgXPLevelProgress->setVisible(loyalty.is_object());
    if (!loyalty.is_object()) return;
    const double progress = numberOf(at(loyalty, "current_progress"));
    // The bar uses the percentage cut to a whole number, the text the rounded one: 49.6 gives a
    // width of 1.78 * 49 = 87.22 and the text 50%. The minimum of 1 keeps the width above zero
    // when there is no progress.
    imgXPLevelProgress->setWidth(std::max(1.0, FULL_PROGRESS_WIDTH / 100 * std::trunc(progress)));
    txtXPLevelNumber->setText(textOf(at(loyalty, "current_loyalty_level")));
    txtXPLevelPercent->setText(std::to_string(std::lround(progress)) + "%");
}

void VozudiCustomerStatus::onUpdateRewardsCard() {
    const auto& user = UserInfo::getInstance();
    const std::string card = "rewards_card_" + boost::to_lower_copy(user.rewardsLevel);
    const auto& assets = GlobalAssets::assets();
    // A level of Gold looks for the texture rewards_card_gold. If that is missing, or the assets
    // are not there yet, a connected account gets the plain card.
    const bool isKnown = !user.rewardsAccountId.empty() && assets && assets->findTexture(card);
    btnRewardCard->setTexture(user.rewardsAccountId.empty() ? "rewards_card_connect"
                              : isKnown                     ? card
                                                            : "rewards_card_plain");
}

}  // namespace lobby
