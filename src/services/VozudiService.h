#pragma once

#include "services/WebService.h"

namespace services {

/// A purchase in one of the phone's stores, as its wrapper tells it.
struct PurchaseRecord {
    /// "android" or "itunes".
    std::string platform;
    /// Google Play's receipt.
    std::string signature, jsonData;
    /// The iOS store's.
    std::string productId, transactionId, receipt;
    /// What was bought: an offer, or something that a notification sold.
    std::string offer_id, notification_id, campaign_id;
};

/// Where a player came from.
struct AttributionRecord {
    std::string data, extAffiliateCampaignId, id;
};

/// In whose name a question is asked. Unless both are told, it is the player who is signed in.
struct CustomerSession {
    std::string customerID, sessionToken;
};

/// The social-casino web service. Every reply is an object of `result` (1 for success), `code` and `payload`.
/// What a reply tells of the player is in `UserInfo` before listeners hear of it.
class VozudiService : public WebService {
public:
    static constexpr LogWords LOG{"VozudiService", "Call VozudiService @ ", "onVozudiServiceSuccess",
                                  "onVozudiServiceFail"};
    /// The status of a player who may not play for a while. Nothing is told of replies that come meanwhile.
    static constexpr const char* COOL_OFF = "IS_COOL_OFF_WIDTHDRAW";

    /// Asks the app's own address unless given another one.
    explicit VozudiService(const std::string& baseURL = "");

    /// Need no session.
    void callGetConfigVozudiService();
    void callGetAllAvatars();
    void callGetLoyaltyLevels();
    void callGetCountriesVozudiService();
    void callGetStatesByCountryVozudiService(const std::string& country);

    void callLogin(const std::string& userName, const std::string& password, bool force = false);
    /// Without a device id the server makes a new guest.
    void callLoginGuest(const std::string& deviceId);
    /// Links the network's account to the signed-in player, if there is one.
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
    /// The fields of the card form, by their names on the wire.
    void callBuyChips(const Fields& card);
    void callGetRewardStoreAccount();
    void callConnectRewardStoreAccount(const std::string& number, const std::string& pin,
                                       const std::string& birthday = "", const std::string& zipCode = "");
    void callGetRewardStoreItems();
    void callRewardStoreClaim(const std::string& accountNumber, const std::string& rewardId,
                              const std::string& email = "");
    /// Rewards that are sent by mail: the fields of the address, by their names on the wire.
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
    /// Where a game of the house's own pages is. Nothing is asked.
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

    /// Send only the fields given.
    void get(const std::string& path, const Fields& fields);
    void post(const std::string& path, const Fields& fields);

private:
    /// Send the session's fields and the skin's, too.
    void ask(const std::string& path, const Fields& fields = {});
    void tell(const std::string& path, const Fields& fields = {});
    void send(const std::string& path, HttpRequest::Method method, const Fields& fields);

    /// A late answer to an earlier session's question is no news of this one.
    bool isCurrent() const;
    bool isSessionLost(const boost::json::value& reply) const;
    void onSessionLost(boost::json::object reply);

    /// The session that the question belongs to.
    std::string sentWith;
};

}  // namespace services
