#include "services/UserInfo.h"

#include "core/ApplicationConfig.h"
#include "core/HostPage.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "services/DataService.h"
#include "services/VozudiService.h"

namespace services {

using boost::json::value;

namespace {

/// Maps a key of the account data to a field of the player. If the key is missing, the field stays unchanged.
struct Field {
    std::string_view key;
    std::string PlayerRecord::*field;
};

constexpr Field ACCOUNT_FIELDS[] = {
    {"customerId", &PlayerRecord::customerID},
    {"securityQuestion", &PlayerRecord::securityQuestion},
    {"securityAnswer", &PlayerRecord::securityAnswer},
    {"secondSecurityQuestion", &PlayerRecord::securityQuestion2},
    {"secondSecurityAnswer", &PlayerRecord::securityAnswer2},
    {"firstName", &PlayerRecord::firstName},
    {"lastName", &PlayerRecord::lastName},
    {"middleName", &PlayerRecord::middleName},
    {"nickName", &PlayerRecord::nickName},
    {"userName", &PlayerRecord::userName},
    {"governmentId", &PlayerRecord::governmentId},
    {"governmentTypeId", &PlayerRecord::governmentTypeId},
    {"birthDate", &PlayerRecord::birthDate},
    {"email", &PlayerRecord::email},
    {"avatarId", &PlayerRecord::avatarID},
    {"status", &PlayerRecord::userStatus},
    {"createdDate", &PlayerRecord::accountCreatedDate},
    {"lastLoginTime", &PlayerRecord::lastLoginTime},
    {"facebookId", &PlayerRecord::facebookID},
    {"extCustId", &PlayerRecord::externalCustomerID},
};

constexpr Field ADDRESS_FIELDS[] = {
    {"city", &PlayerRecord::city},
    {"state", &PlayerRecord::state},
    {"country", &PlayerRecord::country},
    {"street", &PlayerRecord::street1},
    {"street2", &PlayerRecord::street2},
    {"postalCode", &PlayerRecord::postalCode},
    {"phoneNumber", &PlayerRecord::phoneNumber},
};

void readFields(PlayerRecord& player, std::span<const Field> fields, const value& record) {
    for (const Field& field : fields)
        if (const value& given = at(record, field.key); !given.is_null()) player.*field.field = textOf(given);
}

PlayerSettings defaultSettings() {
    return std::make_shared<boost::json::object>(boost::json::object{{"play_sounds", "1"},
                                                                     {"use_four_color_deck", "0"},
                                                                     {"auto_muck", "0"},
                                                                     {"confirm_fold", "1"},
                                                                     {"auto_post", "1"},
                                                                     {"hide_achievements", "0"}});
}

PlayerSettings settingsOf(const value& given) {
    return given.is_object() ? std::make_shared<boost::json::object>(given.get_object()) : defaultSettings();
}

}  // namespace

UserInfo& UserInfo::getInstance() {
    static auto* user = new UserInfo;
    return *user;
}

bool UserInfo::hasPlaceholderEmail() const {
    const std::string domain = ApplicationConfig::instance().value("placeholderEmailDomain");
    return !domain.empty() && email.find("@" + domain) != std::string::npos;
}

void UserInfo::requestGameSettings(bool social) {
    if (!settingsRequest) settingsRequest = make<VozudiService>();
    if (!officeSettingsRequest) officeSettingsRequest = make<DataService>();
    social ? settingsRequest->callGetGameSettings() : officeSettingsRequest->callGetGameSettings();
}

void UserInfo::requestCustomerBalance(bool social) {
    if (!balanceRequest) balanceRequest = make<VozudiService>();
    if (!officeBalanceRequest) officeBalanceRequest = make<DataService>();
    balanceRequest->verbose = officeBalanceRequest->verbose = false;
    social ? balanceRequest->callGetAccountBalances() : officeBalanceRequest->callGetAccountBalances();
}

void UserInfo::changeGameSettings(PlayerSettings settings) {
    settingsRequest = nullptr;
    officeSettingsRequest = nullptr;
    gameSettings = std::move(settings);
}

void UserInfo::updateAccountInfo(const value& reply) {
    const value& inCustomer = at(reply, "customer", "customer");
    const value& record = inCustomer.is_object() ? inCustomer : at(reply, "payload", "customer");
    if (!isFlagSet(at(reply, "result")) || !record.is_object()) return;

    readFields(*this, ACCOUNT_FIELDS, record);
    readFields(*this, ADDRESS_FIELDS, at(record, "address"));
    if (const value& charm = at(record, "charmId"); !charm.is_null()) charmID = textOf(charm);
    if (const value& code = at(record, "preferredCurrency", "currencies", "currencyCode"); !code.is_null())
        preferredCurrency = textOf(code);
    testAccount = isFlagSet(at(record, "testAccount"));
    isBeginner = isFlagSet(at(record, "isBeginner"));
    if (const value& given = at(record, "emailValidated"); !given.is_null()) emailValidated = isFlagSet(given);
    if (const value& given = at(record, "sendEmailUponLogin"); !given.is_null()) emailOnLogin = isFlagSet(given);

    if (const auto* documents = at(record, "governmentIDs").if_array())
        for (const value& document : *documents) {
            const std::string key = textOf(at(document, "key"));
            if (key == "passport") passport = textOf(at(document, "value"));
            if (key == "drivers_license") driversLicense = textOf(at(document, "value"));
        }
    gameSettings = defaultSettings();
    if (const auto* entries = at(record, "customData").if_array()) readCustomData(*entries);
}

void UserInfo::readCustomData(const boost::json::array& entries) {
    const std::pair<std::string_view, int*> counts[] = {{"KYC_RETRY", &kycRetryCount},
                                                        {"invite_count", &rafInviteCount},
                                                        {"invite_accepted_count", &rafInviteAcceptedCount},
                                                        {"invite_total_award_amount", &rafInviteAmountEarned}};
    for (const value& entry : entries) {
        const std::string key = textOf(at(entry, "key"));
        const value& given = at(entry, "value");
        if (key == "CONFIRM_AUTH") strongAuth = true;
        if (key == "game_settings")
            if (const value settings = parsed(textOf(given)); settings.is_object()) {
                gameSettings = settingsOf(settings);
                (*gameSettings)["auto_post"] = "0";
            }
        for (const auto& [name, count] : counts)
            if (key == name) *count = integerOf(given);
    }
}

void UserInfo::updateGameSettings(const value& reply) {
    const value& payload = at(reply, "payload");
    const value& given = payload.is_null() ? reply : payload;
    if (given.is_object() || !gameSettings) gameSettings = settingsOf(given);
    dispatch(UPDATE_GAME_SETTINGS);
}

void UserInfo::updateCustomerBalance(const value& payload) {
    const auto* currencies = payload.if_object();
    if (!currencies) return;
    for (const auto& [code, balance] : *currencies) {
        // A balance without an amount doesn't mean 0. Keep the previous one.
        const bool hasAmount = !at(balance, "availableBalance").is_null() || !at(balance, "amount").is_null();
        if (hasAmount) balances[code] = balance;
    }
    dispatch(UPDATE_CUSTOMER_BALANCE);
}

void UserInfo::updateUserRewards(const value& payload) {
    const value& account = at(payload, "account");
    if (!account.is_object()) return;
    rewardsAccountId = textOf(at(account, "AccountId"));
    rewardsLevel = textOf(at(account, "CardLevel"));
    if (const auto* coupons = at(payload, "chip_coupons").if_array()) dispatch(REWARDS_COUPONS, *coupons);
    dispatch(REWARDS_CONNECTED);
}

void UserInfo::updateUserLoyalty(const value& payload) {
    if (payload.is_object()) loyaltyVozudiXP = payload;
    dispatch(UPDATE_USER_LOYALTY);
}

void UserInfo::updateRewards(const value& loyalty) {
    if (loyalty.is_object())
        loyaltyLevelDescriptor = std::make_shared<const LoyaltyLevelDescriptor>(loyalty.get_object());
}

void UserInfo::updateBonusMoney(const value& reply) { bonusDollars = std::make_shared<const BonusDollars>(reply); }

void UserInfo::showCustomerBalance() {
    Logger::log("UserInfo.showCustomerBalance");
    HostPage::call("PGBR.showBalance");
    dispatch(SHOW_CUSTOMER_BALANCE);
}

void UserInfo::hideCustomerBalance() {
    Logger::log("UserInfo.hideCustomerBalance");
    HostPage::call("PGBR.hideBalance");
    dispatch(HIDE_CUSTOMER_BALANCE);
}

void UserInfo::purge() {
    settingsRequest = balanceRequest = nullptr;
    officeSettingsRequest = officeBalanceRequest = nullptr;
    static_cast<PlayerRecord&>(*this) = {};
    dispatch(PURGED);
}

void UserInfo::clearLogin() {
    const std::string server = zendServerID;
    purge();
    zendServerID = server;
}

}  // namespace services
