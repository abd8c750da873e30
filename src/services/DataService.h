#pragma once

#include "services/VozudiServiceTime.h"

namespace services {

struct AttributionRecord;

/// A new password, and what proves who asks for it.
struct EditPasswordInfo {
    std::string current, password, confirm_pswd, securityAnswer, secondSecurityAnswer;
};

struct EditAccountInfo {
    int emailOnLogin = 0, confirmAuth = 0;
    std::string street1, street2, country, province, city, postal, phone;
    std::string securityQuestion, securityAnswer, secondSecurityQuestion, secondSecurityAnswer;
};

/// The back office's web service, which chooses the server for all others. A phone asks it only whether it belongs to
/// a tester; the rest is for the edition that plays for money. What a reply tells of the player goes to `UserInfo`
/// before the event.
class DataService : public WebService {
public:
    static constexpr LogWords LOG{"DataService", "Call DataService @ ", "onDataServiceSuccess", "onDataServiceIOError",
                                  "?",           "onDataService",       "onDataServiceProgress"};

    DataService();

    // The session
    void callLogin(const std::string& username, const std::string& password, bool forceLogout = false);
    void callLogout(const std::string& customerId, const std::string& sessionToken);
    void callCheckSession() { tell("/check-session", Fields{{"lang", "en"}} + externalSession()); }
    void callRefreshSession() { tell("/refresh-session", externalSession()); }
    void callEndGameSession(const std::string& gameSessionId);
    void callGetPlayerStatus();

    // What is known of the player
    void callGetAccountInfo() { post("/get-account", {token()}); }
    void callGetAccountBalances() { tell("/get-balance"); }
    void callGetGameSettings() { tell("/get-game-settings"); }
    void callGetSessionData() { tell("/get-player-session-data"); }
    /// Asks for the bonus money next, by itself.
    void callGetLoyaltyPoints() { tell("/loyalty-points"); }
    void callGetBonusMoneyInfo() { tell("/poker-bonus"); }
    void callGetBonusOffers() { tell("/get-bonus-offers"); }

    // What the app's forms and texts are made of
    void callGetListOfCountries() { get("/get-all-countries"); }
    void callGetListOfStates(const std::string& country) { post("/get-state-by-country", {{"country", country}}); }
    void callGetListOfAvatars() { get("/get-all-avatars"); }
    void callGetSecurityQuestions() { get("/get-security-questions"); }
    void callGetConfigDataService() { get("/get-config-data"); }
    void callGetLobbyMessages() { get("/get-lobby-messages"); }

    // Accounts of the past. Dates are texts, as the server knows them.
    void callGetAccountSummary(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "");
    void callGetAccountSummaryV2(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "",
                                 const std::string& currency = "US Dollars");
    void getTaxReportByPage(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "");
    void sendTaxReportByEmail(const std::string& id) { tell("/send-tax-report/id/" + id); }
    void sendConfirmTaxReport(const std::string& id) { tell("/tax-report-confirm", {{"id", id}}); }

    // Changes
    void callEditAccount(const EditAccountInfo& info);
    void callEditPassword(const EditPasswordInfo& info);
    /// The short cuts of poker's bets are lists.
    void callEditGameSettings(const boost::json::object& settings, const boost::json::object& betOptions = {});
    void callEditNickName(const std::string& nickName) { tell("/edit-avatar", {{"nickName", nickName}}); }
    void callEditAvatar(const std::string& avatarId) { tell("/edit-avatar", {{"avatarId", avatarId}}); }
    void callCoolOff(int days);
    void callEditSelfExclude(const std::string& pin, int period);
    void callAcceptTerms() { tell("/accept-terms"); }
    void callCloseAccount() { tell("/close-account", {{"close", "1"}}); }
    void sendSupportReport(const std::string& email, const std::string& subject, const std::string& body) {
        tell("/send-report", {{"email", email}, {"subject", subject}, {"body", body}});
    }

    // Where players come from, and where they go
    void callSendAttributionData(const AttributionRecord& record);
    void callUpdateAffiliate(const std::string& affiliateId, const std::string& campaignId) {
        tell("/update-affiliate", {{"extAffiliateCampaignId", campaignId}, {"extAffiliateId", affiliateId}});
    }
    void callTrackPageClick(const std::string& page) { tell("/track-page-click/page/" + page); }
    void callGetCasinoLaunchURL(int gameTypeId);
    void callGetExternalURL(const std::string& gameTypeId, const std::string& vendor);

    /// Whether the player has a spin today, or the spin itself.
    void callMillionDollarSpin(bool spin = false) { tell(spin ? "/spin-daily-bonus" : "/init-daily-bonus"); }
    void callIsPokerRoomOpen() { post("/is-poker-room-open", {}); }
    void checkNotifications() { tell("/get-marketing-notifications"); }
    void checkEarnedNotifications() { tell("/get-earned-marketing-notification"); }
    void declineNotification(const std::string& id) { tell("/decline-bonus/notif_id/" + id); }
    void readNotification(const std::string& id) { tell("/read-notification/notif_id/" + id); }

protected:
    /// A page of what lies between two dates.
    static Fields period(int page, const std::string& dateFrom, const std::string& dateTo) {
        return {{"page", std::to_string(page)}, {"date_from", dateFrom}, {"date_to", dateTo}};
    }

    explicit DataService(std::string baseURL) : WebService(LOG, std::move(baseURL)) {}

    void onHeaders(const HttpReply& reply) override;
    /// A reply may tell that the session is lost: nothing else is told then.
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;

    void get(const std::string& path, const Fields& fields = {}) { call(path, HttpRequest::Method::GET, fields); }
    void post(const std::string& path, const Fields& fields) { call(path, HttpRequest::Method::POST, fields); }
    /// With the session's fields.
    void ask(const std::string& path, const Fields& fields = {}) {
        call(path, HttpRequest::Method::GET, session() + fields);
    }
    void tell(const std::string& path, const Fields& fields = {}) {
        call(path, HttpRequest::Method::POST, session() + fields);
    }

private:
    static Fields externalSession();
    void updatePlayer(const boost::json::value& reply);
};

/// Asks the back office whether this device belongs to a tester.
class DataServiceDeviceCheck : public DataService {
public:
    /// The deployment's usual address unless given.
    explicit DataServiceDeviceCheck(const std::string& baseURL = "");

    void callDeviceCheck(const std::string& deviceId);

protected:
    /// Any answer in JSON is one.
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;
};

/// The same as `VozudiServiceTournaments`, for tournaments that cost money.
class DataServiceTournaments : public DataService {
public:
    void callCheckWaitList() { tell("/get-customer-waitlist"); }
    void callCheckInvitations(const std::vector<std::string>& tokens, const std::vector<std::string>& launchConfigIds);
    void registerForTournament(const std::string& id, const std::string& type, const std::string& chipType = "",
                               const std::string& password = "", int ticketId = -1);
    void unregisterForTournament(const std::string& id, const std::string& type) {
        tell("/unregister", {{"id", id}, {"type", type}});
    }
};

/// Points, bonuses, tickets and coupons.
class DataServiceRewards : public DataService {
public:
    void callGetCasinoPointsRate() { ask("/casino-point-store"); }
    void callConvertCasinoPoints(double conversion, const std::string& convertTo = "") {
        convert("/casino-point-store", conversion, convertTo);
    }
    void callGetPokerPointsRate() { ask("/poker-point-store"); }
    void callConvertPokerPoints(double conversion, const std::string& convertTo = "") {
        convert("/poker-point-store", conversion, convertTo);
    }

    void callGetActivePokerBonuses() { ask("/poker-bonus-active", POKER); }
    void callGetExpiredPokerBonuses(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "") {
        ask("/poker-bonus-expired", POKER + period(page, dateFrom, dateTo));
    }
    void callGetPokerBonusDetails(int id) { ask("/poker-bonus-details", POKER + bonus(id)); }
    void callSetPokerBonusActive(int id) { ask("/set-active-poker-bonus", POKER + bonus(id)); }

    void callGetActiveBingoBonuses() { ask("/bingo-bonus-active", BINGO); }
    void callGetExpiredBingoBonuses(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "") {
        ask("/bingo-bonus-expired", BINGO + period(page, dateFrom, dateTo));
    }
    void callGetBingoBonusDetails(int id) { ask("/bingo-bonus-details", BINGO + bonus(id)); }
    void callSetBingoBonusActive(int id) { ask("/set-active-bingo-bonus", BINGO + bonus(id)); }

    void callGetActiveCasinoBonuses() { ask("/get-casino-bonuses-active"); }
    void callGetExpiredCasinoBonuses(int page = 1, const std::string& dateFrom = "", const std::string& dateTo = "") {
        ask("/get-casino-bonuses-expired", period(page, dateFrom, dateTo));
    }
    void callGetCasinoBonusDetails(int id) { ask("/get-casino-bonus", bonus(id)); }
    void callForfeitBonus(int id) { ask("/set-forfeit-casino-bonus", bonus(id)); }

    void callGetAchievements(const std::string& category) { ask("/get-achievements", {{"category", category}}); }
    void callGetMilestones() { ask("/get-milestones"); }
    void callGetTournamentTickets() { ask("/get-tournament-tickets"); }
    void callRedeemCoupon(const std::string& code);

private:
    inline static const Fields POKER{{"bonusProduct", "POKER"}}, BINGO{{"bonusProduct", "BINGO"}};
    static Fields bonus(int id) { return {{"bonus_id", std::to_string(id)}}; }
    void convert(const std::string& store, double conversion, const std::string& convertTo);
};

/// What the casino's lobby shows to those who play for money.
class DataServiceCasino : public DataService {
public:
    explicit DataServiceCasino(std::string environment = "mobile", bool isVerbose = false)
        : environment(std::move(environment)) {
        verbose = isVerbose;
    }

    void callGetCasinoGames();
    void callGetCasinoTopGames();
    void callGetCasinoImagePaths() { get("/get-casino-image-paths"); }
    void callGetJackpotValues() { get("/get-jackpot"); }

private:
    const std::string environment;
};

/// The back office's clock.
class DataServiceTime : public VozudiServiceTime {
public:
    DataServiceTime() : VozudiServiceTime(DataService::LOG, "/time.php", "m") {}

    /// Goes on when it runs.
    void startOnlineClock() override;

protected:
    void onHeaders(const HttpReply& reply) override;
    const boost::json::value& timeIn(const boost::json::value& reply) const override { return reply; }
};

}  // namespace services
