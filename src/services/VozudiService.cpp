#include "services/VozudiService.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/join.hpp>

#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "services/UserInfo.h"

namespace services {

using boost::json::value;
using Method = HttpRequest::Method;

namespace {

constexpr const char* LOGIN = "/authentication/login";
constexpr const char* LOGOUT = "/authentication/logout";
constexpr const char* LOST_SESSION = "INVALID_SESSION_TOKEN";

std::string normalizedUrl(std::string url = "") {
    if (url.empty()) url = ApplicationConfig::instance().value("appBaseURL");
    if (const size_t end = url.find(".com/"); end != std::string::npos) url.erase(end + 4, 1);
    return url;
}

std::string skinCode() { return boost::to_lower_copy(GlobalConfig::clientApp); }

std::pair<std::string, std::string> version() { return {"clientapp", GlobalConfig::clientVersion}; }
std::pair<std::string, std::string> edition() { return {"clientapp", GlobalConfig::clientApp}; }
std::pair<std::string, std::string> skinId() { return {"skin_id", skinCode()}; }

using Fields = WebService::Fields;

/// Testers can simulate another IP address.
Fields overriddenAddress() {
    const auto address = ApplicationConfig::instance().getValue("vozudiOverrideIP");
    return address ? Fields{{"_override", *address}} : Fields{};
}

Fields receiptFields(const PurchaseRecord& purchase) {
    if (purchase.platform == "android")
        return {{"receipt_type", "googleplay"}, {"signature", purchase.signature}, {"jsonData", purchase.jsonData}};
    return {{"receipt_type", "itunes"},
            {"external_id", purchase.productId},
            {"transaction_id", purchase.transactionId},
            {"receipt_data", purchase.receipt}};
}

/// The function that stores the player data of a reply, by the path of the request.
struct Route {
    std::string_view path;
    void (UserInfo::*update)(const value&);
    bool wantsPayload = true;
};

constexpr Route ROUTES[] = {
    {"/authentication/get-account", &UserInfo::updateAccountInfo, false},
    {"/games/get-game-settings", &UserInfo::updateGameSettings},
    {"/customer/get-balance", &UserInfo::updateCustomerBalance},
    {"/customer/loyalty-points", &UserInfo::updateUserLoyalty},
    {"/lobby/reward-store-account", &UserInfo::updateUserRewards},
};

/// The reply's payload. Null if the request failed, because the payload then only contains the reason.
const value& successIn(const value& reply) {
    static const value NOTHING;
    const value& result = at(reply, "result");
    return result.is_null() || isFlagSet(result) ? at(reply, "payload") : NOTHING;
}

}  // namespace

VozudiService::VozudiService(const std::string& baseURL) : WebService(LOG, normalizedUrl(baseURL)) {}

Fields VozudiService::skin() { return {{"skin_code", skinCode()}}; }
Fields VozudiService::sessionOf(const CustomerSession& customer) {
    const auto& [id, sessionToken] = customer;
    if (id.empty() || sessionToken.empty()) return session();
    return {{"session_token", sessionToken}, {"customer_id", id}};
}

void VozudiService::get(const std::string& path, const Fields& fields) { call(path, Method::GET, fields); }
void VozudiService::post(const std::string& path, const Fields& fields) { call(path, Method::POST, fields); }
void VozudiService::getWithSession(const std::string& path, const Fields& fields) {
    get(path, session() + fields + skin());
}
void VozudiService::postWithSession(const std::string& path, const Fields& fields) {
    post(path, session() + fields + skin());
}
void VozudiService::changeWithSession(const std::string& path, const Fields& fields) {
    postWithSession(path, fields);
    keepUntilReply();
}

// ---------------------------------------------------------------- configuration

void VozudiService::callGetConfigVozudiService() { get("/configuration/get-config-data", skin() + Fields{edition()}); }
void VozudiService::callGetAllAvatars() { get("/configuration/get-avatars", skin()); }
void VozudiService::callGetLoyaltyLevels() { get("/configuration/get-loyalty-tiers", skin()); }
void VozudiService::callGetCountriesVozudiService() {
    get("/configuration/get-all-countries", skin() + Fields{edition()});
}
void VozudiService::callGetStatesByCountryVozudiService(const std::string& country) {
    get("/configuration/get-states-by-country", Fields{{"country", country}} + skin() + Fields{edition()});
}

// ---------------------------------------------------------------- login and logout

void VozudiService::callLogin(const std::string& userName, const std::string& password, bool force) {
    Fields fields{{"username", userName}, {"password", password}, version()};
    if (force || UserInfo::getInstance().forceTerminateSession) fields.emplace_back("force_logout", "true");
    post(LOGIN, fields + skin() + overriddenAddress());
}

void VozudiService::callLoginGuest(const std::string& deviceId) {
    post("/authentication/login-guest",
         optionalField("uuid", deviceId) + Fields{version()} + skin() + overriddenAddress());
}

void VozudiService::callConnectFacebook(const std::string& uid, const std::string& accessToken) {
    const bool links = !UserInfo::getInstance().customerID.empty();
    post("/authentication/connect-facebook", Fields{{"uid", uid}, {"access_token", accessToken}, version()} + skin() +
                                                 overriddenAddress() + (links ? session() : Fields{}));
}

void VozudiService::callLogout(const std::string& sessionToken) {
    post(LOGOUT, Fields{{"session_token", sessionToken}} + skin());
    // The app is blocked until the request ends.
    shortenTimeout();
}

void VozudiService::callGetAccountInfo() { get("/authentication/get-account", Fields{token()} + skin()); }

void VozudiService::callCreateAccount(const std::string& email, const std::string& password) {
    post("/authentication/create-account", Fields{{"email", email}, {"password", password}, version()} + skin());
}

void VozudiService::callSendAttributionData(const AttributionRecord& record) {
    post("/authentication/update-account", session() + optionalField("customerAttributionData", record.data) +
                                               optionalField("extAffiliateCampaignId", record.extAffiliateCampaignId) +
                                               optionalField("extAffiliateId", record.id));
    keepUntilReply();
}

void VozudiService::callCheckSession() { getWithSession("/authentication/check-session", {{"lang", "en"}}); }
void VozudiService::callForgotPassword(const std::string& email) {
    post("/authentication/forgot-password", Fields{{"email", email}} + skin());
}

// ---------------------------------------------------------------- player

void VozudiService::callGetAccountBalances() { getWithSession("/customer/get-balance"); }
void VozudiService::callGetLoyaltyPoints() { getWithSession("/customer/loyalty-points"); }
void VozudiService::callGetAchievements(const std::string& category) {
    getWithSession("/customer/achievements", {{"category", category}});
}
void VozudiService::callSetAvatar(const std::string& avatarId, const std::string& nickname) {
    changeWithSession("/customer/set-avatar", Fields{{"avatar_id", avatarId}} + optionalField("nickname", nickname));
}
void VozudiService::callGetAvatar() { getWithSession("/customer/get-avatar"); }
void VozudiService::callGetUserStats() { getWithSession("/customer/stats"); }
void VozudiService::callGetOptIn() { getWithSession("/customer/get-optin"); }
void VozudiService::callValidateEmail(const std::string& email) {
    post("/customer/validation", session() + optionalField("email", email));
    keepUntilReply();
}
void VozudiService::callSetOptIn(int value, const std::string& email, const std::string& offerDefinitionId) {
    changeWithSession("/customer/set-optin", Fields{{"opt_in", std::to_string(value)}} + optionalField("email", email) +
                                                 optionalField("offer_definition_id", offerDefinitionId));
}
void VozudiService::callVozudiDailyWheel() { changeWithSession("/customer/daily-spin"); }

// ---------------------------------------------------------------- lobby, store and rewards

void VozudiService::callGetLobby() {
    get("/lobby/main",
        (UserInfo::getInstance().isLoggedIn() && !UserInfo::getInstance().customerID.empty() ? session() : Fields{}) +
            Fields{{"environment", "phone"}} + skin());
}
void VozudiService::callGetLeaderboard() { getWithSession("/lobby/get-global-stats"); }
void VozudiService::callNextPeriodicBonus() { getWithSession("/lobby/next-periodic-bonus"); }
void VozudiService::callGrantPeriodicBonus(const std::string& id) {
    changeWithSession("/lobby/grant-periodic-bonus", {{"periodic_bonus_id", id}});
}
void VozudiService::callGetBuyChipsData() { getWithSession("/lobby/get-chip-pricepoints"); }
void VozudiService::callBuyChipsWithReceipt(const PurchaseRecord& purchase) {
    changeWithSession("/lobby/buy-chips-with-receipt",
                      receiptFields(purchase) + Fields{{"offer_id", orNull(purchase.offer_id)}});
}
void VozudiService::callPurchaseWithReceipt(const PurchaseRecord& purchase) {
    changeWithSession("/lobby/purchase-with-receipt",
                      receiptFields(purchase) +
                          Fields{{"notification_id", purchase.notification_id}, {"campaign_id", purchase.campaign_id}});
}
void VozudiService::callBuyChips(const Fields& card) {
    changeWithSession("/lobby/buy-chips", card);
    // After a timeout, the player might pay again.
    lengthenTimeout();
}
void VozudiService::callGetRewardStoreAccount() { postWithSession("/lobby/reward-store-account"); }
void VozudiService::callConnectRewardStoreAccount(const std::string& number, const std::string& pin,
                                                  const std::string& birthday, const std::string& zipCode) {
    changeWithSession("/lobby/reward-store-account", Fields{{"account_number", number}, {"account_pin", pin}} +
                                                         optionalField("birthday", birthday) +
                                                         optionalField("zipcode", zipCode));
}
void VozudiService::callGetRewardStoreItems() { getWithSession("/lobby/get-reward-store-items"); }
void VozudiService::callRewardStoreClaim(const std::string& accountNumber, const std::string& rewardId,
                                         const std::string& email) {
    changeWithSession("/lobby/reward-store-claim", Fields{{"account_number", accountNumber}, {"reward_id", rewardId}} +
                                                       optionalField("email", email));
}
void VozudiService::callRewardStoreClaimShip(const std::string& rewardId, const Fields& address) {
    changeWithSession("/lobby/reward-store-claim-ship", Fields{{"reward_id", rewardId}} + address);
}
void VozudiService::callRewardStoreCancel(const std::string& customerRewardId) {
    changeWithSession("/lobby/reward-store-cancel", {{"customer_reward_id", customerRewardId}});
}
void VozudiService::callGetRewardStoreHistory() { getWithSession("/lobby/reward-store-history"); }
void VozudiService::callRedeemCoupon(const std::string& code) {
    changeWithSession("/lobby/redeem-coupon", {{"coupon_code", code}});
}
void VozudiService::callRedeemChipCoupon(const std::string& ids) {
    changeWithSession("/lobby/claim-chip-coupon", {{"coupon_ids", ids}});
}
void VozudiService::callCustomerStartedCollectibleGames() { getWithSession("/lobby/customer-collectible-games"); }
void VozudiService::callCollectibleGames() { getWithSession("/lobby/collectible-games"); }
void VozudiService::callCollectibleGamePieces(const std::string& customerGameId) {
    getWithSession("/lobby/collectible-game-pieces", {{"customer_collectible_game_id", customerGameId}});
}
void VozudiService::callStartCollectibleGame(const std::string& gameCode) {
    changeWithSession("/lobby/collectible-game-start", {{"game_code", gameCode}});
}
void VozudiService::callCancelCollectibleGame(const std::string& gameCode) {
    changeWithSession("/lobby/collectible-game-cancel", {{"game_code", gameCode}});
}
void VozudiService::callCollectibleGamesHistory() { getWithSession("/lobby/collectible-game-history"); }
void VozudiService::callGetJackpotValues() { get("/lobby/get-jackpot", skin()); }
void VozudiService::callGetCampaign(const std::string& id) {
    get("/lobby/get-campaign", session() + Fields{{"campaign_id", id}});
}
void VozudiService::callGetVirtualItems(const CustomerSession& customer) {
    get("/lobby/virtual-goods-index", sessionOf(customer) + skin());
}
void VozudiService::callBuyVirtualItems(const std::string& item, const std::string& method,
                                        const std::vector<std::string>& users, const CustomerSession& customer) {
    post("/lobby/virtual-goods-buy-gift",
         sessionOf(customer) +
             Fields{{"item", item}, {"method", method}, {"users", boost::algorithm::join(users, ",")}} + skin());
    keepUntilReply();
}
void VozudiService::callGetFriendsGiftList(const std::string& externalSystem, const std::string& uids) {
    postWithSession("/lobby/giftfriends-reduce-friends", {{"external_system", externalSystem}, {"uids", uids}});
}

void VozudiService::callInviteFriends(const std::string& externalSystem, const std::string& uids) {
    changeWithSession("/lobby/invitefriends-invites", {{"external_system", externalSystem}, {"uids", uids}});
}
void VozudiService::callGetInvitedFriends(const std::string& externalSystem) {
    get("/lobby/invitefriends-invited", session() + Fields{{"external_system", externalSystem}});
}

// ---------------------------------------------------------------- social network, games and offers

void VozudiService::callSendFriendsGift(const std::string& friends) {
    changeWithSession("/facebook/gift-friends", {version(), {"friends", friends}});
}
void VozudiService::callFacebookShare(const std::string& uid, const std::string& accessToken,
                                      const std::string& shareType) {
    changeWithSession("/facebook/share",
                      {version(), {"fb_uid", uid}, {"fb_token", accessToken}, {"share_type", shareType}});
}
void VozudiService::callGameLaunchURL(const std::string& gameTypeId, const std::string& vendor) {
    get("/games/casino-launch-direct", session() + Fields{{"game_type_id", gameTypeId},
                                                          {"chip_type", UserInfo::getInstance().activeCurrency},
                                                          {"vendor", vendor},
                                                          {"noredirect", "1"}});
}
std::string VozudiService::callGetInternalHTML5GameURL(const std::string& gameTypeId, const std::string& vendor) const {
    const auto& user = UserInfo::getInstance();
    return baseURL + "/games/casino-launch-direct?customer_id=" + user.customerID + "&session_token=" + user.sessionID +
           "&game_type_id=" + gameTypeId + "&chip_type=" + user.activeCurrency + "&vendor=" + vendor;
}
void VozudiService::callGetGameSettings() { getWithSession("/games/get-game-settings"); }
void VozudiService::callSetGameSettings(const boost::json::object& settings) {
    const std::string text = boost::json::serialize(settings);
    Logger::log("     SAVE GAME SETTINGS " + text);
    changeWithSession("/games/set-game-settings", {{"settings", text}});
}
void VozudiService::checkNotifications() { postWithSession("/pep/check-notifications", {skinId()}); }
void VozudiService::checkOldNotifications() { postWithSession("/pep/check-old-notifications", {skinId()}); }
void VozudiService::callInitializePEP() { post("/pep/initialise", {token(), skinId()}); }
void VozudiService::checkForOffer(const std::string& eventUri) {
    post("/pep/event", {{"event_uri", eventUri}, token(), skinId()});
    // The player waits for the reply when opening the chip store.
    shortenTimeout();
}
void VozudiService::checkForPendingOffers() { post("/pep/pending-offers", {token(), skinId()}); }

// ---------------------------------------------------------------- replies

void VozudiService::onReply(const Result<value>& reply, const std::string& text) {
    if (reply && isSessionLost(*reply)) return onSessionLost(reply->get_object());

    auto& user = UserInfo::getInstance();
    // Checked before the update, so that the reply that sets this status is still reported.
    const bool isCoolingOff = user.userStatus == COOL_OFF;
    const bool isUsable = reply && !reply->is_null();
    if (isUsable && isCurrent())
        for (const Route& route : ROUTES)
            if (route.path == path()) (user.*route.update)(route.wantsPayload ? successIn(*reply) : *reply);
    if (!isUsable || !isCoolingOff || path() == LOGOUT) WebService::onReply(reply, text);
}

bool VozudiService::isSessionLost(const value& reply) const {
    const std::string code = textOf(at(reply, "code"));
    // Ignored for a logout, which has succeeded then, and for requests without a session.
    return path() != LOGOUT && !sentWith.empty() &&
           (code == LOST_SESSION || (code == "UNKNOWN" && textOf(at(reply, "payload", "comment")) == LOST_SESSION));
}

void VozudiService::onSessionLost(boost::json::object reply) {
    Logger::log("--> VozudiService INVALID SESSION from [ " + path() + " ] ", Logger::NETWORK_LOG);
    if (!isCurrent()) return;
    reply["code"] = LOST_SESSION;
    UserInfo::getInstance().dispatch(UserInfo::SESSION_INVALID, reply);
}

}  // namespace services
