/*
 * Runs the phone lobby from login to logout and opens the dialogs that the server's notifications
 * and offers call for. `build` must come first, since the other methods use the parts and handlers
 * it sets up. After login, a new player is led through the introduction, and others are asked
 * about the daily wheel. Both ways meet in `onDailyWheelComplete`, which alone starts the session.
 * `firstTimeUserStep` in `UserInfo` decides the path, and until it is reset to FTU_STEP_NONE the
 * lobby ignores touches and `showLobby`.
 */
#include "lobby/TovraVozudi_Phone_Lobby.h"

#include "core/ContentManager.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "core/Readers.h"
#include "managers/GameManager.h"
#include "managers/GameManagerVozudi.h"
#include "managers/NotificationManagerVozudi.h"
#include "managers/OfferManager.h"
#include "managers/PhoneStore.h"
#include "managers/WaitListManager.h"
#include "platform/event/FindIn.h"
#include "progress/WinPanel.h"
#include "services/UserInfo.h"
#include "shell/GameTypes.h"
#include "shell/MobileWindowManager.h"
#include "shell/SceneEvents.h"

namespace lobby {

using boost::json::object;
using progress::WHEEL_FIELDS;

namespace {

using Scenes = std::pair<std::string_view, const char*>;

// Maps the `type` of a notification to its dialog. A type without a row is skipped by
// `onShowNotificationDialog`, so a new kind of notification stays invisible until it gets one.
constexpr Scenes NOTIFICATIONS[] = {
    {"WHEEL_SPIN", "FreeSpinNotification"},
    {"LOYALTY_NEW_TIER", "LevelUpNotification"},
    {"COLLECTIBLE_PIECE_AWARDED", "PuzzlePieceEarnedNotification"},
    // The server's spelling.
    {"BAGDE_AWARDED", "BadgeEarnedNotification"},
    {"COLLECTIBLE_GAME_AWARDED", "CollectableGameCompleteNotification"},
    {"GIFT_RECEIVED", "GiftReceivedNotification"},
    {"REWARD_COUPON_RECEIVED", "RewardCouponNotification"},
    {"MESSAGE", "MessageNotification"},
    {"MARKETING_MESSAGE", "MarketingMessageNotification"},
    {"MARKETING_OFFER", "MarketingOfferNotification"},
};

/// Offers that are queued with the notifications.
constexpr Scenes QUEUED_OFFERS[] = {
    {OfferManager::EMAIL_INCENTIVE_OFFER, "FreeSpinOfferDialog"},
    {OfferManager::MARKETING_MESSAGE, "MarketingMessageDialog"},
    {OfferManager::DISCOUNT_OFFER, "DiscountOfferDialog"},
    {OfferManager::EMAIL_CAPTURE_OFFER, "EmailCaptureOfferDialog"},
    {OfferManager::CONNECT_CARD_OFFER, "ConnectCardOfferDialog"},
};

// For offers that the player opens with the sale button. Some types are also in `QUEUED_OFFERS`,
// but the tables are searched on different paths, so a type that can arrive both ways needs a row
// in each.
constexpr Scenes OFFERS[] = {
    {OfferManager::DISCOUNT_OFFER, "DiscountOfferDialog"},       {OfferManager::IBA_OFFER, "IBAOfferDialog"},
    {OfferManager::FREE_CHIPS_OFFER, "FreeChipsOfferDialog"},    {OfferManager::LEVEL_UP_OFFER, "LevelUpOfferDialog"},
    {OfferManager::MARKETING_MESSAGE, "MarketingMessageDialog"},
};

/// The dialog for each step of the introduction for new players.
constexpr std::pair<int, const char*> INTRODUCTION_DIALOGS[] = {
    {UserInfo::FTU_STEP_OPTIN, "OptInFTU"},         {UserInfo::FTU_STEP_INTRO_AVATAR, "IntroAvatarFTU"},
    {UserInfo::FTU_STEP_AVATAR, "ChangeAvatarFTU"}, {UserInfo::FTU_STEP_FIRST_SLOT, "SlotFTU"},
    {UserInfo::FTU_STEP_FINAL, "SummaryFTU"},
};

// Returns null if the table has no row for the key. Callers use this to decide whether there is
// anything to open.
const char* sceneFor(std::span<const Scenes> table, const std::string& key) {
    const Scenes* row = findIn(table, key);
    return row ? row->second : nullptr;
}

// Works on offers and on queued notifications, because both keep the type under `offerDefinition`.
std::string offerType(const object& record) { return textOf(at(record, "offerDefinition", "offer_type_name")); }

/// Whether the reply has a wheel that can be shown: all fields and a valid winning index.
bool hasValidWheel(const boost::json::value& reply) {
    // Null if the reply has no such array, which is checked below before the array is used.
    const auto* options = at(reply, "payload", "winningOptions").if_array();
    // These comparisons are false for NaN.
    const double index = leadingNumber(textOf(at(reply, "payload", "winningIndex")));
    // The order of the conditions matters: the array must exist and have the right size, and the
    // index must be in range, before the element is read, because `operator[]` doesn't check
    // bounds. The conversion to `size_t` cuts off a fraction, so 2.5 would read element 2. Of the
    // fields, only the winning one has to start with a number of at least 0.
    return isFlagSet(at(reply, "result")) && options && options->size() == WHEEL_FIELDS && index >= 0 &&
           index < WHEEL_FIELDS && leadingNumber(textOf((*options)[size_t(index)])) >= 0;
}

}  // namespace

// Call this once, before any login. A second call would add the parts and the handlers again.
void TovraVozudi_Phone_Lobby::build() {
    const auto background = add<Image>(GlobalAssets::getTexture("vozudi_lobby_bg"));
    background->setSize(GlobalConfig::stageWidth, GlobalConfig::stageHeight);
    shadow = add<Image>(GlobalAssets::getTexture("top_hud_shadow"));
    shadow->setY(84);
    shadow->setTouchable(false);
    page = add<VozudiMainPage>();
    banner = add<VozudiBanner>();
    status = add<VozudiCustomerStatus>();
    clock = add<VozudiServerStatus>();
    clock->moveTo(822, 597);
    // Phones show the time themselves.
    clock->setVisible(false);

    // Every outcome has to lead to `onDailyWheelComplete`, because the session starts there. A
    // failed request goes there directly, so a missing wheel can't keep the player out of the
    // lobby.
    dailySpin->on(VozudiService::SUCCESSFUL, this, &TovraVozudi_Phone_Lobby::onDailyWheel);
    dailySpin->on(VozudiService::FAILED, this, [this] {
        Logger::log("onDailyWheelFailed");
        onDailyWheelComplete();
    });
    OfferManager::getInstance().on(OfferManager::SHOW_OFFER_DIALOG, this, &TovraVozudi_Phone_Lobby::onShowOfferDialog);
    // Only refreshes the button. The dialog belongs to SHOW_OFFER_DIALOG.
    OfferManager::getInstance().on(OfferManager::SHOW_OFFER_BUTTON, this, [this](const object& offer) {
        Logger::log("onShowOfferButton " + boost::json::serialize(offer));
        updateSaleOffer(offer);
    });
    NotificationManagerVozudi::getInstance().on(NotificationManagerVozudi::SHOW_NOTIFICATION_DIALOG, this,
                                                &TovraVozudi_Phone_Lobby::onShowNotificationDialog);
}

void TovraVozudi_Phone_Lobby::showLobby(bool show) {
    // During the introduction, both showing and hiding are ignored, so the parts keep the state
    // that `onLoginComplete` gave them.
    if (UserInfo::getInstance().firstTimeUserStep != UserInfo::FTU_STEP_NONE) return;
    page->setLobbyState(show);
    banner->setLobbyState(show);
    status->setLobbyState(show);
    // Windows and tabs are put away only when the lobby appears. Hiding the lobby leaves them
    // alone, so that a table can take its place.
    if (!show) return;
    MobileWindowManager::instance().hideAllWindows();
    MobileWindowManager::instance().hideTabs();
}

// ---------------------------------------------------------------- after login

void TovraVozudi_Phone_Lobby::onLoginComplete() {
    // Decides by `firstTimeUserStep` what the player sees first. The comparison with
    // FTU_STEP_FIRST_SLOT relies on the order of the step numbers, so a new step must be numbered
    // according to whether the lobby should be visible behind its dialog.
    auto& user = UserInfo::getInstance();
    user.activeCurrency = "PLAY";
    // During the introduction for new players, a dialog opened from the lobby would replace the next one.
    setTouchable(user.firstTimeUserStep == UserInfo::FTU_STEP_NONE);
    // Also hide the controls until the introduction reaches the lobby. Otherwise, they would appear briefly between
    // dialogs.
    const bool isShown =
        user.firstTimeUserStep == UserInfo::FTU_STEP_NONE || user.firstTimeUserStep >= UserInfo::FTU_STEP_FIRST_SLOT;
    // The list's type is written out because the four parts have different classes. Alpha is set
    // in both cases, so a player who logs in after someone left during the introduction sees the
    // controls again.
    for (const std::shared_ptr<DisplayObject>& part :
         std::initializer_list<std::shared_ptr<DisplayObject>>{shadow, page, banner, status})
        part->setAlpha(isShown ? 1 : 0);
    page->onLoginComplete();
    // At the very first step, the wheel isn't requested. The later steps do request it and reach
    // their dialogs through `onDailyWheelComplete`.
    if (user.firstTimeUserStep == UserInfo::FTU_STEP_INTRO) return startIntroduction();
    dailySpin->callVozudiDailyWheel();
}

/// The introduction ends with the first slot. If its download failed when the app started, try again now.
void TovraVozudi_Phone_Lobby::startIntroduction() {
    if (!ContentManager::isContentDescriptorUpToDate(ContentManager::FIRST_SLOT))
        ContentManager::getContentDownloader(ContentManager::FIRST_SLOT)->beginUpdate();
    // The dialog opens whether or not a download was needed.
    openDialog("IntroFTU");
}

void TovraVozudi_Phone_Lobby::onDailyWheel(const std::string& text) {
    const boost::json::value reply = parsed(text);
    // A reply without a usable wheel is treated like a failed request, and the login continues.
    if (!hasValidWheel(reply)) return onDailyWheelComplete();
    Logger::log("DAILY SPIN READY FOR TODAY: " + boost::json::serialize(at(reply, "payload")));
    // Listeners get the whole reply, not just the logged payload. The login pauses here:
    // `onDailyWheelComplete` must be called once the wheel is done, or the session never starts.
    dispatch(SHOW_DAILY, reply);
}

void TovraVozudi_Phone_Lobby::onDailyWheelComplete() {
    auto& user = UserInfo::getInstance();
    // While a step has a dialog, open it and stop. The step isn't advanced here, so calling this
    // again without changing it opens the same dialog.
    if (const auto* step = findIn(INTRODUCTION_DIALOGS, user.firstTimeUserStep)) return openDialog(step->second);

    // Must be read before the next line resets the step, which is the only sign that the player
    // has just finished the introduction.
    const bool isNew = user.firstTimeUserStep == UserInfo::FTU_STEP_LAUNCH_SLOT;
    user.firstTimeUserStep = UserInfo::FTU_STEP_NONE;
    // Undoes the lock from `onLoginComplete`. The reset above does the same for `showLobby`.
    setTouchable(true);
    // For new players, offers are set up before the session starts. For others, this happens after
    // it, with the opposite argument.
    if (isNew) OfferManager::getInstance().initializeOffers(false);
    startSession();
    if (!isNew) return OfferManager::getInstance().initializeOffers(true);
    launchFirstSlot();
    // They were paused during the introduction.
    NotificationManagerVozudi::getInstance().resumeNotifications();
}

// Everything here needs a logged-in player. It waits until the wheel or the introduction is over,
// so nothing it triggers can get in their way.
void TovraVozudi_Phone_Lobby::startSession() {
    status->refreshAccountStatus();
    banner->onLoginComplete();
    clock->startOnlineClock();
    UserInfo::getInstance().requestGameSettings();
    GameManagerVozudi::getInstance().checkWaitListForGames();
    // Verify earlier purchases in both stores, even if chips are now sold by card.
    NativeAndroidIABManager::getInstance().verifyOwned();
    NativeIOSIABManager::getInstance().verifyOwned();
}

void TovraVozudi_Phone_Lobby::launchFirstSlot() {
    // The record is written out here, so the launch doesn't depend on a list of games. Its IDs
    // come from the same constant as the download in `startIntroduction`, so change the slot there
    // and the name, tags and picture here together.
    dispatchBubbling(SceneEvents::LAUNCH_CASINO_SCENE,
                     {GameTypes::SLOTS, std::make_shared<GameVO>(object{
                                            {"name", "Hobbleford Frenzy"},
                                            {"type", "game"},
                                            {"gameTypeId", std::to_string(ContentManager::FIRST_SLOT)},
                                            {"buttonText", ""},
                                            {"launchType", GameTypes::SLOTS},
                                            {"tags", "Hobbleford Frenzy, slots"},
                                            {"unlock_level", "1"},
                                            {"assetpath", "internal/ICON_hobbleford-frenzy.png"},
                                            {"vendor", "redivavizaz"},
                                            {"id", std::to_string(ContentManager::FIRST_SLOT)},
                                        })});
}

void TovraVozudi_Phone_Lobby::onLogoutComplete() {
    // Offers are stopped first, so that none appears while the parts are being reset.
    OfferManager::getInstance().stop();
    OfferManager::getInstance().killOfferButton();
    status->refreshAccountStatus();
    page->onLogoutComplete();
    banner->onLogoutComplete();
    clock->onLogoutComplete();
    // Invitations are kept by two managers and the wait list by a third. All three must be
    // cleared, or the next player to log in could be called to the previous one's tables.
    GameManagerVozudi::getInstance().clearInvitations();
    GameManager::getInstance().clearInvitations();
    WaitListManager::getInstance().clearWaitList();
}

// ---------------------------------------------------------------- notifications and offers

void TovraVozudi_Phone_Lobby::openDialog(const std::string& scene, std::optional<boost::json::value> templateData) {
    // `isUnasked` marks dialogs that open by themselves. Those the player has asked for are
    // dispatched directly, as in `onShowOfferDialog`. Without `templateData`, as in the
    // introduction, the scene gets no record.
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE,
                     {.scene = scene, .templateData = std::move(templateData), .isUnasked = true});
}

void TovraVozudi_Phone_Lobby::onShowNotificationDialog(const object& notification) {
    Logger::log("onShowNotificationDialog " + boost::json::serialize(notification));
    const std::string type = textOf(at(notification, "type"));
    // A queued offer has no `type` of its own, so an empty one selects the table of offers and the
    // type within the offer definition. If a dialog opens, the queue isn't resumed here.
    if (const char* scene =
            type.empty() ? sceneFor(QUEUED_OFFERS, offerType(notification)) : sceneFor(NOTIFICATIONS, type))
        return openDialog(scene, notification);
    // There is no dialog for this notification, so continue with the next one.
    auto& notifications = NotificationManagerVozudi::getInstance();
    // Goes through `delayedCall` instead of calling directly, so that the manager can finish
    // dispatching this notification before it starts the next.
    delayedCall(0, &notifications, &NotificationManagerVozudi::resumeNotifications);
}

void TovraVozudi_Phone_Lobby::onShowOfferDialog(const object& offer) {
    Logger::log("onShowOfferDialog " + boost::json::serialize(offer));
    // The button is updated even if the offer has no dialog in `OFFERS`.
    updateSaleOffer(offer);
    // The player has tapped the sale button, and is waiting for the dialog.
    if (const char* scene = sceneFor(OFFERS, offerType(offer)))
        dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = scene, .templateData = offer});
}

/// The button next to BUY CHIPS only shows sales.
void TovraVozudi_Phone_Lobby::updateSaleOffer(const object& offer) {
    // HIDE_DISCOUNT_OFFER has to get through as well, since it also concerns the button. Other
    // types would overwrite the sale with something the button isn't meant to show.
    const std::string type = offerType(offer);
    if (type == OfferManager::DISCOUNT_OFFER || type == OfferManager::HIDE_DISCOUNT_OFFER)
        banner->btnSaleOffer->updateOffer(offer);
}

}  // namespace lobby
