/*
 * Tests the services that talk to the back office, using a local server that returns prepared
 * replies. A test sets the reply for a path, calls a service and lets time pass until a listener
 * has stored the answer. It then checks the request that reached the server, the text passed to
 * the listener or the data kept in `UserInfo`. That object and the configuration are shared by the
 * whole process, so the setup writes the values it needs.
 */
#include "services/DataService.h"

#include <gtest/gtest.h>

#include "core/ApplicationConfig.h"
#include "core/Readers.h"
#include "localserver/LocalServer.h"
#include "services/UserInfo.h"
#include "tests/TestServer.h"

namespace services {

namespace {

TEST(DataServiceTest, RequestsTournamentsOfTheMoneyEdition) {
    localserver::LocalServer server;
    ApplicationConfig::instance().setValue("appBaseURL", server.url());
    auto& user = UserInfo::getInstance();
    user.sessionID = "ann's";
    Owner listener;
    std::string received;
    const auto tournaments = make<DataServiceTournaments>();
    tournaments->on(WebService::SUCCESSFUL, &listener, [&](const std::string& text) { received = text; });
    user.on(UserInfo::SESSION_INVALID, &listener, [&] { received = "lost"; });
    // Emptying the stored text makes the next wait depend on a new reply instead of the previous
    // one.
    const auto waitFor = [&] {
        passUntil([&] { return !received.empty(); });
        return std::exchange(received, "");
    };

    server.faults()->answer("check-invitations", {.body = R"({"session_invalid":0})"});
    tournaments->callCheckInvitations({"one", "two"}, {"7"});
    EXPECT_EQ(waitFor(), R"({"session_invalid":0})");
    const auto request = server.lastRequest();
    EXPECT_EQ(request.path, "/external.php/rest/index/check-invitations");
    EXPECT_EQ(request.field("session_token"), "ann's");
    // Each token is sent as a field of its own with the same name, so two tokens give two entries.
    EXPECT_EQ(request.fields.count("tokens[]"), 2u);

    server.faults()->answer("register", {.body = R"({"session_invalid":1})"});
    tournaments->registerForTournament("7", "scheduled", "PLAY", "", 3);
    // With `session_invalid` set to 1, the session event of the user object sets the text to
    // "lost".
    EXPECT_EQ(waitFor(), "lost");
    EXPECT_EQ(server.lastRequest().field("buyin_chip_type_code"), "ticket");
}

/// Tests `DataService` with simulated replies of the back office.
struct BackOffice : testing::Test {
    BackOffice() {
        ApplicationConfig::instance().setValue("appBaseURL", server.url());
        user.sessionID = "ann's";
        user.customerID = "7";
        service = make<DataService>();
        service->on(WebService::SUCCESSFUL, &listener, [this](const std::string& text) { received.push_back(text); });
    }
    void answer(const char* path, const char* body) { server.faults()->answer(path, {.body = body}); }
    // The count covers the replies since the list was last cleared, not since this call: a second
    // `wait()` without clearing returns at once.
    void wait(size_t count = 1) {
        passUntil([&] { return received.size() >= count; });
    }

    // Members are destroyed in reverse order, so the fixture lets go of the service before the
    // list and the listener it reports to, and the server goes last.
    localserver::LocalServer server;
    UserInfo& user = UserInfo::getInstance();
    Owner listener;
    std::vector<std::string> received;
    std::shared_ptr<DataService> service;
};

TEST_F(BackOffice, UpdatesThePlayerDataBeforeListeners) {
    answer("loyalty-points",
           R"({"current_level_name":"Gold","earned_monthly":{"value":12,"month":"May"},
               "monthly_tier":[{"level":1,"rp_per_sp":3}],"yearly_tier":[{"level":5,"sp_monthly":900}]})");
    answer("poker-bonus", R"({"bonus_money":"20.00","bonus_details":[{"status":"ACTIVE","progress":0.5}]})");
    service->callGetLoyaltyPoints();
    wait(2);
    ASSERT_TRUE(user.loyaltyLevelDescriptor && user.bonusDollars) << "the bonus dollars are requested automatically";
    const auto& loyalty = *user.loyaltyLevelDescriptor;
    EXPECT_EQ(loyalty.current_level_name + loyalty.earned_monthly + loyalty.month, "Gold12May");
    // Both kinds of tiers end up in one list, monthly before yearly. An `rp_per_sp` of 3 becomes
    // the text "3 for 1".
    ASSERT_EQ(loyalty.loyaltyLevelTiers.size(), 2u);
    EXPECT_EQ(loyalty.loyaltyLevelTiers[0].RPperSP, "3 for 1");
    EXPECT_EQ(loyalty.loyaltyLevelTiers[1]._term, LoyaltyLevel::YEARLY_TERM);
    EXPECT_EQ(user.bonusDollars->descriptors.at(0).status, "ACTIVE");

    answer("get-player-session-data", R"({"balance":{"USD":{"availableBalance":3}}})");
    service->callGetSessionData();
    wait(3);
    EXPECT_TRUE(user.balances.contains("USD"));
    answer("get-balance", R"({"USD":{"availableBalance":5}})");
    user.requestCustomerBalance(false);
    // The session data set the balance to 3, so 5 shows that the new reply was applied. The test
    // watches the value itself because the request is made through `user`, not `service`.
    passUntil([&] { return numberOf(at(user.balances, "USD", "availableBalance")) == 5; });
}

TEST_F(BackOffice, AllowsRequestsInListeners) {
    answer("loyalty-points", "{}");
    answer("check-session", R"({"result":1})");
    service->on(WebService::SUCCESSFUL, &listener, [this] {
        // The fixture's listener must run first and store the reply, or the size would still be 0
        // here. The size is 1 just for the first reply, so the nested request isn't repeated.
        if (received.size() == 1) service->callCheckSession();
    });
    service->callGetLoyaltyPoints();
    wait(2);
    EXPECT_EQ(received.back(), R"({"result":1})");
}

TEST_F(BackOffice, SetsTheServerCookie) {
    server.faults()->answer("time.php", {.body = R"({"ts":7})", .headers = {{"Set-Cookie", "zend_srv_id=5; path=/"}}});
    const auto clock = make<DataServiceTime>();
    clock->requestTimeUpdates();
    passUntil([&] { return clock->serverDate().has_value(); });
    // The path attribute after the semicolon isn't kept.
    EXPECT_EQ(user.zendServerID, "zend_srv_id=5");
}

TEST_F(BackOffice, ReceivesTheExpectedFields) {
    answer("external.php", R"({"result":1})");
    struct Case {
        std::function<void()> call;
        const char *path, *field, *value;
    };
    const auto rewards = make<DataServiceRewards>();
    const auto casino = make<DataServiceCasino>();
    for (const auto& one :
         {std::static_pointer_cast<DataService>(rewards), std::static_pointer_cast<DataService>(casino)})
        one->on(WebService::SUCCESSFUL, &listener, [this](const std::string& text) { received.push_back(text); });
    // Some values are changed on the way: "Tournament Dollars" is sent as "TD", "EUR" as "USD",
    // and the list of bets becomes a repeated field whose first value is 2.
    const Case CASES[] = {
        {[&] { service->callLogin("ann", "secret", true); }, "index/login", "force_logout", "true"},
        {[&] { service->callCheckSession(); }, "index/check-session", "ext_cust_id", ""},
        {[&] { service->callGetPlayerStatus(); }, "rgs/get-player-status", "ext_cust_id", ""},
        {[&] { service->callGetAccountSummaryV2(2, "", "", "Tournament Dollars"); }, "index/get-account-summary-V2",
         "currency", "TD"},
        {[&] { service->callGetAccountSummaryV2(2, "", "", "EUR"); }, "index/get-account-summary-V2", "currency",
         "USD"},
        {[&] {
             service->callEditGameSettings({{"auto_post", "1"}}, {{"pre_flop_bets", {2, 3}}});
         },
         "index/edit-game-settings", "pre_flop_bets[]", "2"},
        {[&] { service->callCoolOff(3); }, "index/self-exclude", "waiver_3", "1"},
        {[&] { service->declineNotification("9"); }, "index/decline-bonus/notif_id/9", "customer_id", "7"},
        {[&] { rewards->callGetExpiredBingoBonuses(4); }, "index/bingo-bonus-expired", "bonusProduct", "BINGO"},
        {[&] { rewards->callRedeemCoupon("GIFT"); }, "index/redeem-bonus", "bonus_code", "GIFT"},
        {[&] { casino->callGetCasinoTopGames(); }, "index/get-casino-top-games", "environment", "mobile"},
    };
    for (const auto& [call, path, field, value] : CASES) {
        // Without this, `wait()` would return at once because of the previous reply, and the
        // checks could read the previous request.
        received.clear();
        call();
        wait();
        const auto request = server.lastRequest();
        EXPECT_EQ(request.path, std::string("/external.php/rest/") + path);
        EXPECT_EQ(request.field(field), value) << path;
    }

    received.clear();
    service->checkNotifications();
    wait();
    // The reply is passed on with an added `serviceType` member, which holds the path of the
    // request.
    EXPECT_EQ(received.front(), R"({"result":1,"serviceType":"/external.php/rest/index/get-marketing-notifications"})");
}

}  // namespace

}  // namespace services
