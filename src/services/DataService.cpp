/*
 * Sends the back office's requests and sorts its replies. A request method builds form fields,
 * often from `UserInfo`, and hands them with a path to a helper that starts the call. In a reply,
 * `onReply` first looks for an invalid session, then lets `updatePlayer` store player data in
 * `UserInfo`, and only then passes the reply to `WebService::onReply`. The order matters, since
 * listeners may read `UserInfo`. The server cookie is shared state too: `storeServerCookie` fills
 * it for both `DataService` and `DataServiceTime`.
 */
#include "services/DataService.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "core/Readers.h"
#include "core/VersionUtil.h"
#include "platform/event/FindIn.h"
#include "services/UserInfo.h"
#include "services/VozudiServiceTournaments.h"

namespace services {

using Method = HttpRequest::Method;

namespace {

// Used for the base URL and again for `serviceType` in `onReply`, so a change here also changes
// the text that listeners compare.
constexpr const char* PREFIX = "/external.php/rest/index";

/// The confirmations that a self-exclusion requires.
const WebService::Fields WAIVERS{{"waiver", "1"}, {"waiver_1", "1"}, {"waiver_2", "1"}, {"waiver_3", "1"}};

/// For these paths, the reply gets a `serviceType`, because one listener may handle several of them.
constexpr const char* TAGGED[] = {"/send-tax-report", "/get-marketing-notifications"};

/// Keeps the cookie of the back-office server that responded first. All services send it back, to stay on that server.
void storeServerCookie(const HttpReply& reply) {
    std::string& cookie = UserInfo::getInstance().zendServerID;
    // Once a cookie is stored, later replies can't replace it, and the player stays on one server
    // until the field is emptied.
    if (!cookie.empty()) return;
    const auto [first, last] = reply.headers.equal_range("set-cookie");
    for (auto header = first; header != last; ++header) {
        if (header->second.find("zend_srv_id") == std::string::npos) continue;
        // Cuts off the attributes: `zend_srv_id=a1; path=/` is stored as `zend_srv_id=a1`. Without
        // a semicolon, `find` gives `npos` and the whole header is kept.
        cookie = header->second.substr(0, header->second.find(';'));
        Logger::log("UserInfo.getInstance().zendServerID = " + cookie);
    }
}

}  // namespace

DataService::DataService() : DataService(ApplicationConfig::instance().value("appBaseURL") + PREFIX) {}

// ---------------------------------------------------------------- session

WebService::Fields DataService::externalSession() {
    const auto& user = UserInfo::getInstance();
    return optionalField("ext_cust_id", user.externalCustomerID) +
           optionalField("external_session_token", user.externalSessionToken);
}

void DataService::callLogin(const std::string& username, const std::string& password, bool forceLogout) {
    extraVerbose = true;
    // Either the caller or the flag in `UserInfo` is enough to force the logout of another
    // session.
    const bool isForced = forceLogout || UserInfo::getInstance().forceTerminateSession;
    post("/login", Fields{{"username", username}, {"password", password}, {"clientapp", GlobalConfig::clientVersion}} +
                       optionalField("force_logout", isForced ? "true" : ""));
}

// The caller passes both values, so this request doesn't depend on what `UserInfo` holds at that
// moment.
void DataService::callLogout(const std::string& customerId, const std::string& sessionToken) {
    post("/logout", {{"customer_id", customerId}, {"session_token", sessionToken}});
}

void DataService::callEndGameSession(const std::string& gameSessionId) {
    post("/end-game-session",
         {{"game_session_id", gameSessionId}, {"currency", UserInfo::getInstance().activeCurrency}});
    // Comes after `post`, because it concerns the request that was just started.
    keepUntilReply();
}

// With the default base URL, the path resolves to `/external.php/rest/rgs/get-player-status`.
// Unlike in `externalSession`, both fields are listed directly, without `optionalField`.
void DataService::callGetPlayerStatus() {
    const auto& user = UserInfo::getInstance();
    // This service is next to `index`, not below it.
    post("/../rgs/get-player-status",
         {{"ext_cust_id", user.externalCustomerID}, {"external_session_token", user.externalSessionToken}});
}

// ---------------------------------------------------------------- account history

void DataService::callGetAccountSummary(int page, const std::string& dateFrom, const std::string& dateTo) {
    postWithSession("/get-account-summary", period(page, dateFrom, dateTo));
}

// Accepts a currency's code or its display name: "Bingo Dollars" and "BGD" both send "BGD".
// Anything else sends "USD", including the default argument "US Dollars", which isn't in the
// table.
void DataService::callGetAccountSummaryV2(int page, const std::string& dateFrom, const std::string& dateTo,
                                          const std::string& currency) {
    constexpr std::pair<std::string_view, const char*> CODES[] = {
        {"TD", "TD"}, {"Tournament Dollars", "TD"}, {"BGD", "BGD"}, {"Bingo Dollars", "BGD"}};
    const auto* code = findIn(CODES, currency);
    postWithSession("/get-account-summary-V2",
                    period(page, dateFrom, dateTo) + Fields{{"currency", code ? code->second : "USD"}});
}

void DataService::getTaxReportByPage(int page, const std::string& dateFrom, const std::string& dateTo) {
    postWithSession("/get-tax-report/date_from/" + dateFrom + "/date_to/" + dateTo, period(page, dateFrom, dateTo));
}

// ---------------------------------------------------------------- changes

void DataService::callEditAccount(const EditAccountInfo& info) {
    const auto& user = UserInfo::getInstance();
    changeWithSession("/edit-account", optionalField("confirmAuth", user.strongAuth ? "1" : "") +
                                           Fields{{"sendEmailUponLogin", user.emailOnLogin ? "1" : "0"},
                                                  {"street", info.street1},
                                                  {"street2", info.street2},
                                                  {"country", info.country},
                                                  {"province", info.province},
                                                  {"city", info.city},
                                                  {"postal", info.postal},
                                                  {"phone", info.phone},
                                                  {"securityQuestion", info.securityQuestion},
                                                  {"securityAnswer", info.securityAnswer},
                                                  {"secondSecurityQuestion", info.secondSecurityQuestion},
                                                  {"secondSecurityAnswer", info.secondSecurityAnswer}});
}

// The two security answers travel as `q1` and `q2`, so their order must match the order of the
// questions.
void DataService::callEditPassword(const EditPasswordInfo& info) {
    changeWithSession("/edit-password", {{"current", info.current},
                                         {"password", info.password},
                                         {"confirm_pswd", info.confirm_pswd},
                                         {"q1", info.securityAnswer},
                                         {"q2", info.secondSecurityAnswer}});
}

void DataService::callEditGameSettings(const boost::json::object& settings, const boost::json::object& betOptions) {
    // The session's fields go in first, so the final call is a plain `post`; `postWithSession`
    // would add them a second time.
    Fields fields = session();
    // A list becomes one field per entry, all with the same name: `pre_flop_bets` with 2 and 3
    // gives `pre_flop_bets[]=2` and `pre_flop_bets[]=3`. A missing list, or a value that isn't an
    // array, adds nothing.
    for (const char* bets : {"pre_flop_bets", "post_flop_bets"})
        if (const auto* list = at(betOptions, bets).if_array())
            for (const auto& bet : *list) fields.emplace_back(std::string(bets) + "[]", textOf(bet));
    for (const auto& [name, value] : settings) {
        // A setting replaces any field of the same name that was added before it, even one of the
        // session's, so that no name from `settings` is sent twice.
        std::erase_if(fields, [&](const auto& earlier) { return earlier.first == name; });
        fields.emplace_back(name, textOf(value));
    }
    post("/edit-game-settings", fields);
    keepUntilReply();
}

// Shares its path with `callEditSelfExclude`; `exclude_type` tells them apart. Here the length is
// in `cooloff_days` and `cooloff` stays 0, whereas the other method puts its period into
// `cooloff`.
void DataService::callCoolOff(int days) {
    changeWithSession(
        "/self-exclude",
        Fields{{"exclude_type", "cooloff"}, {"cooloff", "0"}, {"cooloff_days", std::to_string(days)}} + WAIVERS);
}

void DataService::callEditSelfExclude(const std::string& pin, int period) {
    changeWithSession("/self-exclude",
                      Fields{{"cooloff", std::to_string(period)}, {"exclude_type", "self"}, {"pin", pin}} + WAIVERS);
}

// ---------------------------------------------------------------- attribution and game launch

void DataService::callSendAttributionData(const AttributionRecord& record) {
    changeWithSession("/edit-affiliate-data",
                      optionalField("extAffiliateId", record.id) +
                          optionalField("extAffiliateCampaignId", record.extAffiliateCampaignId) +
                          optionalField("customerAttributionData", record.data));
}

void DataService::callGetCasinoLaunchURL(int gameTypeId) {
    postWithSession("/get-casino-launch-url",
                    {{"vendor", "internal"}, {"currency", "USD"}, {"gameTypeId", std::to_string(gameTypeId)}});
}

// Same service as `callGetCasinoLaunchURL`, but for a vendor of the caller's choice and with the
// platform stated.
void DataService::callGetExternalURL(const std::string& gameTypeId, const std::string& vendor) {
    postWithSession("/get-casino-launch-url",
                    {{"gameTypeId", gameTypeId}, {"vendor", vendor}, {"currency", "USD"}, {"platform", "html5"}});
}

// ---------------------------------------------------------------- replies

void DataService::onHeaders(const HttpReply& reply) { storeServerCookie(reply); }

void DataService::onReply(const Result<boost::json::value>& reply, const std::string& text) {
    // A logout also succeeds with an invalid session, and during a cool-off period.
    if (path() == "/logout") return WebService::onReply(reply, text);
    auto& user = UserInfo::getInstance();
    // Checked before anything is stored, so a reply to an invalid session can't change the
    // player's data. The return also keeps the usual success event from being sent.
    if (reply && isFlagSet(at(*reply, "session_invalid"))) {
        Logger::log("--> DataService INVALID SESSION from [ " + path() + " ] ", Logger::NETWORK_LOG);
        user.dispatch(UserInfo::SESSION_INVALID, reply->get_object());
        return;
    }
    // A reply may be valid JSON and still be just `null`, which has nothing to store or tag.
    const bool isUsable = reply && !reply->is_null();
    // Read before `updatePlayer`, so the decision below rests on the status from before this
    // reply.
    const bool isCoolingOff = user.userStatus == VozudiService::COOL_OFF;
    if (isUsable) updatePlayer(*reply);
    // During a cool-off period the data is still stored, but no event follows. Failed and `null`
    // replies go on to the base class.
    if (isUsable && isCoolingOff) return;

    // Compares only the start, because some paths end in parameters: `/send-tax-report/id/7`
    // matches `/send-tax-report`.
    const auto* tagged = std::ranges::find_if(TAGGED, [&](const char* one) { return path().starts_with(one); });
    if (!isUsable || !reply->is_object() || tagged == std::end(TAGGED)) return WebService::onReply(reply, text);
    boost::json::object named = reply->get_object();
    // Uses the entry of the table and not the full path, so the listener gets
    // `/external.php/rest/index/send-tax-report` whatever the ID. The tag is only in the text;
    // `reply` is passed on unchanged.
    named["serviceType"] = PREFIX + std::string(*tagged);
    WebService::onReply(reply, boost::json::serialize(named));
}

// Chooses the part of `UserInfo` by the exact path of the request. A path that isn't listed here
// stores nothing, so a new service with player data needs its own line.
void DataService::updatePlayer(const boost::json::value& reply) {
    auto& user = UserInfo::getInstance();
    const std::string requestPath = path();
    if (requestPath == "/get-account") user.updateAccountInfo(reply);
    if (requestPath == "/get-game-settings") user.updateGameSettings(reply);
    if (requestPath == "/get-balance") user.updateCustomerBalance(reply);
    if (requestPath == "/poker-bonus") user.updateBonusMoney(reply);
    // One reply carries two kinds of data, each under its own key.
    if (requestPath == "/get-player-session-data") {
        user.updateRewards(at(reply, "loyalty"));
        user.updateCustomerBalance(at(reply, "balance"));
    }
    if (requestPath == "/loyalty-points") {
        user.updateRewards(reply);
        // Must be sent before the event: a request by a listener then replaces it, and not the other way round.
        callGetBonusMoneyInfo();
    }
}

// ---------------------------------------------------------------- special services

DataServiceDeviceCheck::DataServiceDeviceCheck(const std::string& baseURL)
    : DataService(baseURL.empty() ? ApplicationConfig::instance().value("deviceListUrl") : baseURL) {}

void DataServiceDeviceCheck::callDeviceCheck(const std::string& deviceId) {
    call("/check_device.php", Method::GET, {{"device_id", deviceId}, {"version", VersionUtil::getVersion()}});
    shortenTimeout();
}

// Replaces the handling in `DataService` completely: no session check, no update of `UserInfo` and
// no `serviceType`. Listeners get the text as received, also on failure.
void DataServiceDeviceCheck::onReply(const Result<boost::json::value>& reply, const std::string& text) {
    if (reply) Logger::log("  data = " + boost::json::serialize(*reply));
    dispatch(reply ? SUCCESSFUL : FAILED, text);
}

void DataServiceTournaments::callCheckInvitations(const std::vector<std::string>& tokens,
                                                  const std::vector<std::string>& launchConfigIds) {
    Fields fields;
    // Repeats the field name for each entry, which is how the server receives a list. Empty
    // vectors leave only the session's fields.
    for (const std::string& one : tokens) fields.emplace_back("tokens[]", one);
    for (const std::string& id : launchConfigIds) fields.emplace_back("launch_config_ids[]", id);
    getWithSession("/check-invitations", fields);
}

void DataServiceTournaments::registerForTournament(const std::string& id, const std::string& type,
                                                   const std::string& chipType, const std::string& password,
                                                   int ticketId) {
    changeWithSession("/register", Fields{{"id", id}, {"type", type}} + payment(chipType, password, ticketId));
}

// `store` is the path of a points store. A GET request to the same path asks for the rate, and
// this POST request does the conversion.
void DataServiceRewards::convert(const std::string& store, double conversion, const std::string& convertTo) {
    changeWithSession(store, Fields{{"conversion", decimalText(conversion)}} + optionalField("convert_to", convertTo));
}

void DataServiceRewards::callRedeemCoupon(const std::string& code) {
    // The skin code is sent in lower case, however the app's name is written in the configuration.
    changeWithSession("/redeem-bonus",
                      {{"bonus_code", code}, {"skin_code", boost::to_lower_copy(GlobalConfig::clientApp)}});
}

void DataServiceCasino::callGetCasinoGames() {
    get("/get-casino-lobby-games", {{"context", "tovracasinolobby"}, {"environment", environment}});
}

void DataServiceCasino::callGetCasinoTopGames() {
    const auto& user = UserInfo::getInstance();
    // Players who aren't logged in get the list too. Both IDs must be present, or the request goes
    // out without any session fields.
    const bool isKnown = !user.sessionID.empty() && !user.customerID.empty();
    get("/get-casino-top-games",
        (isKnown ? session() : Fields()) + Fields{{"chip_type", "USD"}, {"environment", environment}});
}

// This class doesn't derive from `DataService`, so it needs its own override to keep the cookie if
// the clock's reply is the first to arrive.
void DataServiceTime::onHeaders(const HttpReply& reply) { storeServerCookie(reply); }

void DataServiceTime::startOnlineClock() {
    // Starting again would restart a clock that other code may already be reading.
    if (!isOnline()) VozudiServiceTime::startOnlineClock();
}

}  // namespace services
