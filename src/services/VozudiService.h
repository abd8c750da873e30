#pragma once

#include "services/WebService.h"

namespace services {

/// A purchase in the phone's app store.
struct PurchaseRecord {
    /// "android" or "itunes".
    std::string platform;
    /// Google Play's receipt.
    std::string signature, jsonData;
    /// The iOS store's receipt.
    std::string productId, transactionId, receipt;
    /// The purchased offer, or the notification and its campaign.
    std::string offer_id, notification_id, campaign_id;
};

/// The campaign or affiliate that led the player to the app.
struct AttributionRecord {
    std::string data, extAffiliateCampaignId, id;
};

/// The session of a request. If either field is empty, the signed-in player's session is used.
struct CustomerSession {
    std::string customerID, sessionToken;
};

/// The web service of the social casino. Each reply is an object with `result` (1 for success), `code` and `payload`.
/// Player data in a reply is stored in `UserInfo` before the event is dispatched.
class VozudiService : public WebService {
public:
    static constexpr LogTexts LOG{"VozudiService", "Call VozudiService @ ", "onVozudiServiceSuccess",
                                  "onVozudiServiceFail"};
    /// The status of a player in a cool-off period. Replies are not reported then.
    static constexpr const char* COOL_OFF = "IS_COOL_OFF_WIDTHDRAW";

    /// If empty, the URL is the configured one.
    explicit VozudiService(const std::string& baseURL = "");

    /// These need no session.
    void callGetConfigVozudiService();
    void callGetAllAvatars();
    void callGetLoyaltyLevels();
    void callGetCountriesVozudiService();
    void callGetStatesByCountryVozudiService(const std::string& country);

    void callLogin(const std::string& userName, const std::string& password, bool force = false);
    /// Without a device ID, the server creates a new guest.
    void callLoginGuest(const std::string& deviceId);
    /// If a player is signed in, links the social network's account to the player's.
    void callConnectFacebook(const std::string& uid, const std::string& accessToken);
    void callLogout(const std::string& sessionToken);
    void callGetAccountInfo();
    void callCreateAccount(const std::string& email, const std::string& password);
    void callSendAttributionData(const AttributionRecord& record);
    void callCheckSession();
    void callForgotPassword(const std::string& email);

    void callGetAccountBalances();
    void callGetLoyaltyPoints();
    void callGetAchievements(const std::string& category);
    void callSetAvatar(const std::string& avatarId, const std::string& nickname = "");
    void callGetAvatar();
    void callGetUserStats();
    void callGetOptIn();
    void callValidateEmail(const std::string& email = "");
    void callSetOptIn(int value, const std::string& email = "", const std::string& offerDefinitionId = "");
    void callVozudiDailyWheel();

    void callGetLobby();
    void callGetLeaderboard();
    void callNextPeriodicBonus();
    void callGrantPeriodicBonus(const std::string& id);
    void callGetBuyChipsData();
    void callBuyChipsWithReceipt(const PurchaseRecord& purchase);
    void callPurchaseWithReceipt(const PurchaseRecord& purchase);
    /// The fields of the card form, by the server's names.
    void callBuyChips(const Fields& card);
    void callGetRewardStoreAccount();
    void callConnectRewardStoreAccount(const std::string& number, const std::string& pin,
                                       const std::string& birthday = "", const std::string& zipCode = "");
    void callGetRewardStoreItems();
    void callRewardStoreClaim(const std::string& accountNumber, const std::string& rewardId,
                              const std::string& email = "");
    /// For rewards that are sent by mail. `address` has the server's field names.
    void callRewardStoreClaimShip(const std::string& rewardId, const Fields& address = {});
    void callRewardStoreCancel(const std::string& customerRewardId);
    void callGetRewardStoreHistory();
    void callRedeemCoupon(const std::string& code);
    void callRedeemChipCoupon(const std::string& ids);
    void callCustomerStartedCollectibleGames();
    void callCollectibleGames();
    void callCollectibleGamePieces(const std::string& customerGameId);
    void callStartCollectibleGame(const std::string& gameCode);
    void callCancelCollectibleGame(const std::string& gameCode);
    void callCollectibleGamesHistory();
    void callGetJackpotValues();
    void callGetCampaign(const std::string& id);
    void callGetVirtualItems(const CustomerSession& customer = {});
    void callBuyVirtualItems(const std::string& item, const std::string& method = "self",
                             const std::vector<std::string>& users = {}, const CustomerSession& customer = {});
    void callGetFriendsGiftList(const std::string& externalSystem, const std::string& uids);

    void callInviteFriends(const std::string& externalSystem = "", const std::string& uids = "");
    void callGetInvitedFriends(const std::string& externalSystem = "");

    void callSendFriendsGift(const std::string& friends);
    void callFacebookShare(const std::string& uid, const std::string& token, const std::string& shareType);
    void callGameLaunchURL(const std::string& gameTypeId, const std::string& vendor);
    /// Returns the URL of an internal HTML5 game. Sends no request.
    std::string callGetInternalHTML5GameURL(const std::string& gameTypeId, const std::string& vendor) const;
    void callGetGameSettings();
    void callSetGameSettings(const boost::json::object& settings);

    void checkNotifications();
    void checkOldNotifications();
    void callInitializePEP();
    void checkForOffer(const std::string& eventUri = "");
    void checkForPendingOffers();

protected:
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;

    static Fields skin();
    static Fields sessionOf(const CustomerSession& customer);

    /// Send only the given fields.
    void get(const std::string& path, const Fields& fields);
    void post(const std::string& path, const Fields& fields);

private:
    /// Also send the session's and the skin's fields.
    void getWithSession(const std::string& path, const Fields& fields = {});
    void postWithSession(const std::string& path, const Fields& fields = {});
    /// Like `postWithSession`, for a request that changes something on the server. See `keepUntilReply`.
    void changeWithSession(const std::string& path, const Fields& fields = {});

    bool isSessionLost(const boost::json::value& reply) const;
    void onSessionLost(boost::json::object reply);
};

}  // namespace services
