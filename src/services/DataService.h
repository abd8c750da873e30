/*
 * Declares the back office's requests, mostly as one-line methods that name a path and its fields.
 * Five protected helpers do the common work: `get` and `post` send only the given fields,
 * `getWithSession` and `postWithSession` put the session's fields in front, and
 * `changeWithSession` also calls `keepUntilReply`. The subclasses for tournaments, rewards and the
 * casino add requests but keep the reply handling of `DataService`, while the device check
 * replaces it. `DataServiceTime` belongs to another base class and shares only the log texts and
 * the server cookie.
 */
#pragma once

#include "services/VozudiServiceTime.h"

namespace services {

struct AttributionRecord;

/// A new password, with the current one and the security answers as proof of identity.
struct EditPasswordInfo {
    // `callEditPassword` sends `password` and `confirm_pswd` separately and doesn't compare them.
    std::string current, password, confirm_pswd, securityAnswer, secondSecurityAnswer;
};

struct EditAccountInfo {
    int emailOnLogin = 0, confirmAuth = 0;
    // `callEditAccount` sends each of these texts, even an empty one, so fill in the unchanged
    // values as well.
    std::string street1, street2, country, province, city, postal, phone;
    std::string securityQuestion, securityAnswer, secondSecurityQuestion, secondSecurityAnswer;
};

/// The web service of the back office. The phone app uses it only to check for testers' devices; the rest is for the
/// real-money edition. Player data in a reply is stored in `UserInfo` before the event is dispatched.
class DataService : public WebService {
public:
    // Public because `DataServiceTime`, which isn't a subclass, passes it to its own base class.
    static constexpr LogTexts LOG{"DataService", "Call DataService @ ", "onDataServiceSuccess", "onDataServiceIOError",
                                  "?",           "onDataService",       "onDataServiceProgress"};

    DataService();

    // Session
    void callLogin(const std::string& username, const std::string& password, bool forceLogout = false);
    void callLogout(const std::string& customerId, const std::string& sessionToken);
    // Sends the external session along with the normal one, as `callRefreshSession` does.
    void callCheckSession() { postWithSession("/check-session", Fields{{"lang", "en"}} + externalSession()); }
    void callRefreshSession() { postWithSession("/refresh-session", externalSession()); }
    void callEndGameSession(const std::string& gameSessionId);
    void callGetPlayerStatus();

    // Player data
    void callGetAccountInfo() { post("/get-account", {token()}); }
    // The reply also goes into `UserInfo` as the customer's balance, so listeners can read it
    // there.
    void callGetAccountBalances() { postWithSession("/get-balance"); }
    void callGetGameSettings() { postWithSession("/get-game-settings"); }
    // Brings the rewards and the balance in one reply; `updatePlayer` stores both.
    void callGetSessionData() { postWithSession("/get-player-session-data"); }
    /// Also requests the bonus money afterwards.
    void callGetLoyaltyPoints() { postWithSession("/loyalty-points"); }
    // Also sent by `updatePlayer` after each usable reply to `callGetLoyaltyPoints`.
    void callGetBonusMoneyInfo() { postWithSession("/poker-bonus"); }
    void callGetBonusOffers() { postWithSession("/get-bonus-offers"); }

    // Configuration for forms and texts
    void callGetListOfCountries() { get("/get-all-countries"); }
    // Needs no session, like the other requests in this group.
    void callGetListOfStates(const std::string& country) { post("/get-state-by-country", {{"country", country}}); }
    void callGetListOfAvatars() { get("/get-all-avatars"); }
    void callGetSecurityQuestions() { get("/get-security-questions"); }
    void callGetConfigDataService() { get("/get-config-data"); }
    void callGetLobbyMessages() { get("/get-lobby-messages"); }

    // Account history. Dates are in the server's text format.
    void callGetAccountSummary(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "");
    // The default currency is a display name, which the method turns into the code "USD".
    void callGetAccountSummaryV2(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "",
                                 const std::string& currency = "US Dollars");
    void getTaxReportByPage(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "");
    // The ID is part of the path here. `onReply` therefore recognises the service by the start of
    // its path.
    void sendTaxReportByEmail(const std::string& id) { changeWithSession("/send-tax-report/id/" + id); }
    void sendConfirmTaxReport(const std::string& id) { changeWithSession("/tax-report-confirm", {{"id", id}}); }

    // Changes
    void callEditAccount(const EditAccountInfo& info);
    void callEditPassword(const EditPasswordInfo& info);
    /// The shortcuts for poker bets are lists.
    void callEditGameSettings(const boost::json::object& settings, const boost::json::object& betOptions = {});
    // Shares its path with `callEditAvatar`. Only the field that is sent tells the server which of
    // the two to change.
    void callEditNickName(const std::string& nickName) { changeWithSession("/edit-avatar", {{"nickName", nickName}}); }
    void callEditAvatar(const std::string& avatarId) { changeWithSession("/edit-avatar", {{"avatarId", avatarId}}); }
    void callCoolOff(int days);
    void callEditSelfExclude(const std::string& pin, int period);
    void callAcceptTerms() { changeWithSession("/accept-terms"); }
    void callCloseAccount() { changeWithSession("/close-account", {{"close", "1"}}); }
    void sendSupportReport(const std::string& email, const std::string& subject, const std::string& body) {
        changeWithSession("/send-report", {{"email", email}, {"subject", subject}, {"body", body}});
    }

    // Attribution and game launch
    void callSendAttributionData(const AttributionRecord& record);
    void callUpdateAffiliate(const std::string& affiliateId, const std::string& campaignId) {
        changeWithSession("/update-affiliate",
                          {{"extAffiliateCampaignId", campaignId}, {"extAffiliateId", affiliateId}});
    }
    void callTrackPageClick(const std::string& page) { changeWithSession("/track-page-click/page/" + page); }
    void callGetCasinoLaunchURL(int gameTypeId);
    void callGetExternalURL(const std::string& gameTypeId, const std::string& vendor);

    /// Checks whether the player has a spin today or, with `spin`, uses it.
    void callMillionDollarSpin(bool spin = false) {
        // Both branches return `void`. Only the one that uses up the spin is a change and calls
        // `keepUntilReply`; the check is an ordinary request.
        spin ? changeWithSession("/spin-daily-bonus") : postWithSession("/init-daily-bonus");
    }
    // Sends no session, so it also works before login.
    void callIsPokerRoomOpen() { post("/is-poker-room-open", {}); }
    // One of the services whose reply gets a `serviceType` in `onReply`.
    void checkNotifications() { postWithSession("/get-marketing-notifications"); }
    void checkEarnedNotifications() { postWithSession("/get-earned-marketing-notification"); }
    void declineNotification(const std::string& id) { changeWithSession("/decline-bonus/notif_id/" + id); }
    void readNotification(const std::string& id) { changeWithSession("/read-notification/notif_id/" + id); }

protected:
    /// The fields for one page of the records between two dates.
    static Fields period(int page, const std::string& dateFrom, const std::string& dateTo) {
        // Dates are passed on as given, and empty ones are still sent as fields.
        return {{"page", std::to_string(page)}, {"date_from", dateFrom}, {"date_to", dateTo}};
    }

    // For subclasses with another address, such as the device check. The default constructor
    // delegates to it as well.
    explicit DataService(std::string baseURL) : WebService(LOG, std::move(baseURL)) {}

    void onHeaders(const HttpReply& reply) override;
    /// If the reply says that the session is invalid, only `UserInfo::SESSION_INVALID` is dispatched.
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;

    // Use this or `post` for requests that must work without a login, or that bring their own
    // session fields.
    void get(const std::string& path, const Fields& fields = {}) { call(path, HttpRequest::Method::GET, fields); }
    void post(const std::string& path, const Fields& fields) { call(path, HttpRequest::Method::POST, fields); }
    /// `getWithSession` and `postWithSession` add the session's fields to a GET or POST request.
    void getWithSession(const std::string& path, const Fields& fields = {}) {
        // The session's fields come first and the caller's after them. Nothing removes duplicates
        // here, so don't pass a field that `session()` already contains.
        call(path, HttpRequest::Method::GET, session() + fields);
    }
    void postWithSession(const std::string& path, const Fields& fields = {}) {
        call(path, HttpRequest::Method::POST, session() + fields);
    }
    /// Like `postWithSession`, for a request that changes something on the server. See `keepUntilReply`.
    void changeWithSession(const std::string& path, const Fields& fields = {}) {
        // The request must be started first, since `keepUntilReply` has no argument and applies to
        // the current one.
        postWithSession(path, fields);
        keepUntilReply();
    }

private:
    // The login data of the external platform, which is separate from the fields of `session()`.
    static Fields externalSession();
    // Must run before the event is dispatched, and only with a reply that isn't `null`.
    void updatePlayer(const boost::json::value& reply);
};

/// Checks whether this device belongs to a tester.
class DataServiceDeviceCheck : public DataService {
public:
    /// If empty, the URL is the configured one.
    explicit DataServiceDeviceCheck(const std::string& baseURL = "");

    // Sends the device's ID and the app's version in a GET request, with no session fields.
    void callDeviceCheck(const std::string& deviceId);

protected:
    /// Any valid JSON counts as success.
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;
};

/// Like `VozudiServiceTournaments`, but for real-money tournaments.
class DataServiceTournaments : public DataService {
public:
    void callCheckWaitList() { postWithSession("/get-customer-waitlist"); }
    void callCheckInvitations(const std::vector<std::string>& tokens, const std::vector<std::string>& launchConfigIds);
    // The defaults stand for a registration without chip type, password or ticket; -1 means no
    // ticket.
    void registerForTournament(const std::string& id, const std::string& type, const std::string& chipType = "",
                               const std::string& password = "", int ticketId = -1);
    void unregisterForTournament(const std::string& id, const std::string& type) {
        changeWithSession("/unregister", {{"id", id}, {"type", type}});
    }
};

/// Points, bonuses, tickets and coupons.
class DataServiceRewards : public DataService {
public:
    // Only reads the rate. `callConvertCasinoPoints` uses the same path with POST to change the
    // balance of points.
    void callGetCasinoPointsRate() { getWithSession("/casino-point-store"); }
    void callConvertCasinoPoints(double conversion, const std::string& convertTo = "") {
        convert("/casino-point-store", conversion, convertTo);
    }
    void callGetPokerPointsRate() { getWithSession("/poker-point-store"); }
    void callConvertPokerPoints(double conversion, const std::string& convertTo = "") {
        convert("/poker-point-store", conversion, convertTo);
    }

    // Poker and bingo bonuses are marked with a `bonusProduct` field. The casino's bonuses have
    // services of their own and don't need it.
    void callGetActivePokerBonuses() { getWithSession("/poker-bonus-active", POKER); }
    void callGetExpiredPokerBonuses(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "") {
        // The fields are joined in the order session, product, page and dates.
        getWithSession("/poker-bonus-expired", POKER + period(page, dateFrom, dateTo));
    }
    void callGetPokerBonusDetails(int id) { getWithSession("/poker-bonus-details", POKER + bonus(id)); }
    void callSetPokerBonusActive(int id) {
        getWithSession("/set-active-poker-bonus", POKER + bonus(id));
        // The request is a GET, so `changeWithSession` can't be used. It still changes something
        // on the server, and so `keepUntilReply` is called by hand, as in the other two methods
        // here that set or forfeit a bonus.
        keepUntilReply();
    }

    void callGetActiveBingoBonuses() { getWithSession("/bingo-bonus-active", BINGO); }
    void callGetExpiredBingoBonuses(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "") {
        getWithSession("/bingo-bonus-expired", BINGO + period(page, dateFrom, dateTo));
    }
    void callGetBingoBonusDetails(int id) { getWithSession("/bingo-bonus-details", BINGO + bonus(id)); }
    void callSetBingoBonusActive(int id) {
        getWithSession("/set-active-bingo-bonus", BINGO + bonus(id));
        keepUntilReply();
    }

    void callGetActiveCasinoBonuses() { getWithSession("/get-casino-bonuses-active"); }
    void callGetExpiredCasinoBonuses(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "") {
        getWithSession("/get-casino-bonuses-expired", period(page, dateFrom, dateTo));
    }
    void callGetCasinoBonusDetails(int id) { getWithSession("/get-casino-bonus", bonus(id)); }
    // Takes the same `bonus_id` field as the request for details, but changes the bonus.
    void callForfeitBonus(int id) {
        getWithSession("/set-forfeit-casino-bonus", bonus(id));
        keepUntilReply();
    }

    void callGetAchievements(const std::string& category) {
        getWithSession("/get-achievements", {{"category", category}});
    }
    void callGetMilestones() { getWithSession("/get-milestones"); }
    void callGetTournamentTickets() { getWithSession("/get-tournament-tickets"); }
    void callRedeemCoupon(const std::string& code);

private:
    // Shared by all instances and defined in the class by `inline`, so no definition is needed in
    // a source file.
    inline static const Fields POKER{{"bonusProduct", "POKER"}}, BINGO{{"bonusProduct", "BINGO"}};
    static Fields bonus(int id) { return {{"bonus_id", std::to_string(id)}}; }
    // Common to casino and poker points; the caller chooses the store by its path.
    void convert(const std::string& store, double conversion, const std::string& convertTo);
};

/// The game lists of the real-money casino.
class DataServiceCasino : public DataService {
public:
    explicit DataServiceCasino(std::string environment = "mobile", bool isVerbose = false)
        : environment(std::move(environment)) {
        // Set in the body because `verbose` belongs to a base class and can't be in this
        // initialiser list.
        verbose = isVerbose;
    }

    void callGetCasinoGames();
    // Adds the session's fields only if the player is known, so that guests can call it too.
    void callGetCasinoTopGames();
    void callGetCasinoImagePaths() { get("/get-casino-image-paths"); }
    void callGetJackpotValues() { get("/get-jackpot"); }

private:
    // Sent with both game lists. It is constant, so another environment needs another instance.
    const std::string environment;
};

/// The back office's clock.
class DataServiceTime : public VozudiServiceTime {
public:
    // Passes only a path, unlike `DataService`, which builds its whole base URL from the
    // configuration.
    DataServiceTime() : VozudiServiceTime(DataService::LOG, "/time.php", "m") {}

    /// If the clock is running, it isn't reset.
    void startOnlineClock() override;

protected:
    void onHeaders(const HttpReply& reply) override;
    // The reply as a whole is the time, with no key to look up. The result refers to `reply` and
    // is valid only as long as that is.
    const boost::json::value& timeIn(const boost::json::value& reply) const override { return reply; }
};

}  // namespace services
