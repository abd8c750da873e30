#pragma once

#include "platform/event/EventDispatcher.h"
#include "services/LoyaltyLevelDescriptor.h"

namespace services {

class DataService;
class VozudiService;

/// The player's settings, as texts. All users of the settings share one object.
using PlayerSettings = std::shared_ptr<boost::json::object>;

/// The data of the signed-in player. Unknown texts are empty. Logging out resets everything.
struct PlayerRecord {
    /// The player is signed in if `sessionID`, the session token, isn't empty.
    std::string sessionID, customerID;
    std::string externalSessionToken, externalCustomerID;
    /// The cookie of the server that responded first. All web services send it back.
    std::string zendServerID;
    /// Only players with the status "ACTIVE" can sign in.
    std::string userStatus;
    /// The last login attempt, for repeating it without a prompt. Never saved.
    std::string userName, silentPassword;

    std::string firstName, lastName, middleName, nickName, birthDate, email;
    std::string country, state, city, street1, street2, postalCode, phoneNumber;
    std::string avatarID, facebookID, accountCreatedDate, lastLoginTime, preferredCurrency;
    /// The server time and the time online, as shown in the lobby.
    std::string sessionTime;
    std::string securityQuestion, securityAnswer, securityQuestion2, securityAnswer2;
    std::string governmentId, governmentTypeId, passport, driversLicense;

    /// Whether the account requires more than a password.
    bool strongAuth = false;
    int kycRetryCount = 0;
    /// A `FirstTimeUserStep`.
    int firstTimeUserStep = 0;

    /// By currency code, in the server's format.
    boost::json::object balances;
    /// Null if signed out.
    PlayerSettings gameSettings;
    /// Level, progress and next award, in the server's format.
    boost::json::value loyaltyVozudiXP;
    /// The rewards card that is connected to the account.
    std::string rewardsAccountId, rewardsLevel;
    /// Only provided by the back office.
    std::shared_ptr<const LoyaltyLevelDescriptor> loyaltyLevelDescriptor;
    std::shared_ptr<const BonusDollars> bonusDollars;
};

/// The player and the session. The web services update it, and dispatch `SESSION_INVALID` here.
class UserInfo : public EventDispatcher, public PlayerRecord {
public:
    /// The steps of the introduction for new players.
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

    /// With the server's reply. Its `code` is the reason.
    static constexpr EventType<boost::json::object> SESSION_INVALID{"SESSION_INVALID"};
    static constexpr EventType<> UPDATE_CUSTOMER_BALANCE{"UPDATE_CUSTOMER_BALANCE"};
    static constexpr EventType<> SHOW_CUSTOMER_BALANCE{"SHOW_CUSTOMER_BALANCE"};
    static constexpr EventType<> UPDATE_GAME_SETTINGS{"UPDATE_GAME_SETTINGS"};
    static constexpr EventType<> HIDE_CUSTOMER_BALANCE{"HIDE_CUSTOMER_BALANCE"};
    static constexpr EventType<> UPDATE_USER_LOYALTY{"UPDATE_USER_LOYALTY"};
    static constexpr EventType<> REWARDS_CONNECTED{"REWARDS_CONNECTED"};
    /// Chip coupons that were received with the rewards card.
    static constexpr EventType<boost::json::array> REWARDS_COUPONS{"REWARDS_COUPONS"};
    /// The player's data was reset, at logout or after a failed login.
    static constexpr EventType<> PURGED{"PURGED"};

    static UserInfo& getInstance();

    bool isLoggedIn() const { return !sessionID.empty(); }
    /// Whether the email address is one that the server generated because the player gave none.
    bool hasPlaceholderEmail() const;

    /// Request the data from the casino's web service or, if not `social`, from the back office. The reply updates this
    /// object.
    void requestGameSettings(bool social = true);
    void requestCustomerBalance(bool social = true);
    /// Replaces the settings with the player's changes, and cancels a pending request for the old ones.
    void changeGameSettings(PlayerSettings settings);

    /// Store the data of a server reply.
    void updateAccountInfo(const boost::json::value& reply);
    void updateGameSettings(const boost::json::value& reply);
    void updateCustomerBalance(const boost::json::value& payload);
    void updateUserRewards(const boost::json::value& payload);
    /// If the request failed, the player keeps the level and the games that it unlocks.
    void updateUserLoyalty(const boost::json::value& payload);

    void updateRewards(const boost::json::value& loyalty);
    void updateBonusMoney(const boost::json::value& reply);

    void showCustomerBalance();
    void hideCustomerBalance();

    /// Resets the player's data at logout.
    void purge();
    /// Resets the player's data after a failed login, but keeps the server's cookie.
    void clearLogin();

    // These are not reset at logout.
    std::string activeCurrency;
    /// Whether a login ends the account's other session.
    bool forceTerminateSession = false;
    /// Whether a minimised desktop game stays minimised until the player has confirmed a message.
    bool forceAcknowledge = false;
    bool testAccount = false, isBeginner = false, emailOnLogin = false, emailValidated = false;
    std::string charmID;
    int rafInviteCount = 0, rafInviteAcceptedCount = 0, rafInviteAmountEarned = 0;

private:
    UserInfo() = default;
    void readCustomData(const boost::json::array& entries);

    std::shared_ptr<VozudiService> balanceRequest, settingsRequest;
    std::shared_ptr<DataService> officeBalanceRequest, officeSettingsRequest;
};

}  // namespace services
