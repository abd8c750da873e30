#pragma once

#include <boost/json.hpp>
#include <map>
#include <memory>
#include <string>

#include "platform/event/EventDispatcher.h"
#include "services/LoyaltyLevelDescriptor.h"

namespace services {

class DataService;
class VozudiService;

/// The player's own choices, as texts. One record for all who read or change it.
using PlayerSettings = std::shared_ptr<boost::json::object>;

/// What is known of a signed-in player. An empty text is one that nobody has told. A logout forgets all of it.
struct PlayerRecord {
    /// With a token the player counts as signed in.
    std::string sessionID, customerID;
    std::string externalSessionToken, externalCustomerID;
    /// The cookie of the server that answered first; all web services send it back.
    std::string zendServerID;
    /// "ACTIVE" lets a player in.
    std::string userStatus;
    /// The last attempt to sign in, for one that is repeated without asking. Never stored.
    std::string userName, silentPassword;

    std::string firstName, lastName, middleName, nickName, birthDate, email;
    std::string country, state, city, street1, street2, postalCode, phoneNumber;
    std::string avatarID, facebookID, accountCreatedDate, lastLoginTime, preferredCurrency;
    /// The server's time and the time online, as the lobby writes them.
    std::string sessionTime;
    std::string securityQuestion, securityAnswer, securityQuestion2, securityAnswer2;
    std::string governmentId, governmentTypeId, passport, driversLicense;

    /// The account wants to be asked for more than a password.
    bool strongAuth = false;
    int kycRetryCount = 0;
    /// One of the `FTU_STEP_` constants.
    int firstTimeUserStep = 0;

    /// By currency code, each as the server sent it.
    boost::json::object balances;
    /// Null while signed out.
    PlayerSettings gameSettings;
    /// Level, progress and the next award, as the server sent them.
    boost::json::value loyaltyVozudiXP;
    /// The rewards card that belongs to the account.
    std::string rewardsAccountId, rewardsLevel;
    /// Only the back office tells them.
    std::shared_ptr<const LoyaltyLevelDescriptor> loyaltyLevelDescriptor;
    std::shared_ptr<const BonusDollars> bonusDollars;
};

/// The player and the session. The web services keep it current, and announce here that the session is lost.
class UserInfo : public EventDispatcher, public PlayerRecord {
public:
    /// Where a new player stands in the first minutes.
    enum FirstTimeUserStep {
        FTU_STEP_NONE,
        FTU_STEP_INTRO,
        FTU_STEP_OPTIN,
        FTU_STEP_INTRO_AVATAR,
        FTU_STEP_AVATAR,
        FTU_STEP_FIRST_SLOT,
        FTU_STEP_FINAL,
        FTU_STEP_LAUNCH_SLOT
    };

    /// The reply that told so. Its `code` says why.
    static constexpr EventType<boost::json::object> SESSION_INVALID{"SESSION_INVALID"};
    static constexpr EventType<> UPDATE_CUSTOMER_BALANCE{"UPDATE_CUSTOMER_BALANCE"};
    static constexpr EventType<> SHOW_CUSTOMER_BALANCE{"SHOW_CUSTOMER_BALANCE"};
    static constexpr EventType<> UPDATE_GAME_SETTINGS{"UPDATE_GAME_SETTINGS"};
    static constexpr EventType<> HIDE_CUSTOMER_BALANCE{"HIDE_CUSTOMER_BALANCE"};
    static constexpr EventType<> REWARDS_CONNECTED{"REWARDS_CONNECTED"};
    /// Coupons for chips that came with the rewards card.
    static constexpr EventType<boost::json::array> REWARDS_COUPONS{"REWARDS_COUPONS"};
    /// The player is gone, and what was known of them.
    static constexpr EventType<> PURGED{"PURGED"};

    static UserInfo& getInstance();

    bool isLoggedIn() const { return !sessionID.empty(); }
    /// The server makes up an address for players who have told none.
    bool hasPlaceholderEmail() const;

    /// Ask the casino's web service, or the back office. The answers come here by themselves.
    void requestGameSettings(bool social = true);
    void requestCustomerBalance(bool social = true);

    /// Take over what the web services were told.
    void updateAccountInfo(const boost::json::value& reply);
    void updateGameSettings(const boost::json::value& reply);
    void updateCustomerBalance(const boost::json::value& payload);
    void updateUserRewards(const boost::json::value& payload);
    /// A refusal tells nothing: the player keeps the level, and the games that it opens.
    void updateUserLoyalty(const boost::json::value& payload) {
        if (payload.is_object()) loyaltyVozudiXP = payload;
    }

    void updateRewards(const boost::json::value& loyalty);
    void updateBonusMoney(const boost::json::value& reply);

    void showCustomerBalance();
    void hideCustomerBalance();

    /// Forgets the player who logs out.
    void purge();
    /// Forgets what a refused login has left behind. The server that answered it stays the same.
    void forgetLogin();

    // These outlast a player.
    std::string activeCurrency;
    /// From now on a login ends the account's other session.
    bool forceTerminateSession = false;
    /// A minimised desktop game stays so until the player has acknowledged something.
    bool forceAcknowledge = false;
    bool testAccount = false, isBeginner = false, emailOnLogin = false, emailValidated = false;
    std::string charmID;
    int rafInviteCount = 0, rafInviteAcceptedCount = 0, rafInviteAmountEarned = 0;

private:
    UserInfo() = default;
    void takeCustomData(const boost::json::array& entries);

    std::shared_ptr<VozudiService> balanceRequest, settingsRequest;
    std::shared_ptr<DataService> officeBalanceRequest, officeSettingsRequest;
};

}  // namespace services
