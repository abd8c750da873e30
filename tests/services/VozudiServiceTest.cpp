/*
 * Runs VozudiService against a local server and checks how replies reach the listeners and the
 * shared UserInfo. The fixture turns each outcome into one text in answer, which the tests wait
 * for and empty again. Faults set on the server replace or delay single replies to produce
 * failures, lost sessions and late answers. Most tests begin with signIn, because the calls that
 * follow concern a player with a session.
 */
#include "services/VozudiService.h"

#include <gtest/gtest.h>

#include "core/ApplicationConfig.h"
#include "core/ConfigFileReader.h"
#include "core/Readers.h"
#include "localserver/LocalServer.h"
#include "services/UserInfo.h"
#include "tests/TestServer.h"

namespace services {

namespace {

/// Tests `VozudiService` with a player of the local server.
struct VozudiServiceTest : testing::Test, Owner {
    // The three outcomes stay distinguishable: the reply's text, "failed", or "lost: " with a
    // code. A lost session is announced by the user object, not by the service.
    VozudiServiceTest() {
        service->on(VozudiService::SUCCESSFUL, this, [this](const std::string& text) { answer = text; });
        service->on(VozudiService::FAILED, this, [this] { answer = "failed"; });
        user.on(UserInfo::SESSION_INVALID, this,
                [this](const boost::json::object& reply) { answer = "lost: " + textOf(at(reply, "code")); });
    }

    /// Waits for the result of a call and returns it.
    std::string waitFor() {
        passUntil([this] { return !answer.empty(); });
        // Emptying the answer is what lets the next wait begin anew, and what lets a test notice
        // an unexpected second report.
        return std::exchange(answer, "");
    }
    /// Waits for the result of a call and returns the reply's code.
    std::string code() {
        const std::string text = waitFor();
        const boost::json::value reply = parsed(text);
        // If the text doesn't parse, it is returned as it is, so an answer like "failed" shows up
        // in the failure message of the test.
        return reply.is_null() ? text : textOf(at(reply, "code"));
    }

    // Signs in as a guest. The session token has to be copied from the login reply to the user
    // before the account info is requested.
    void signIn() {
        service->callLoginGuest("");
        const boost::json::value reply = parsed(waitFor());
        user.sessionID = textOf(at(reply, "payload", "sessionToken"));
        service->callGetAccountInfo();
        waitFor();
    }

    // The order of these members matters: the initializer of the service reads the server's
    // address, and on destruction the service goes before the server.
    localserver::LocalServer server;
    UserInfo& user = UserInfo::getInstance();
    const std::shared_ptr<VozudiService> service = [this] {
        // The address is configured before the service is created.
        ApplicationConfig::instance().setValue("appBaseURL", server.url());
        return make<VozudiService>();
    }();
    std::string answer;
};

TEST_F(VozudiServiceTest, UpdatesThePlayerDataBeforeListeners) {
    signIn();
    EXPECT_EQ(user.userStatus, "ACTIVE");
    EXPECT_NE(user.customerID, "");
    ConfigFileReader({ConfigFileReader::DEFAULT_CONF_FILE});
    EXPECT_TRUE(user.email.ends_with("@" + ApplicationConfig::instance().value("placeholderEmailDomain")));

    // Both balances start with values that differ from the server's, so that a replaced one (1
    // becomes 50000) can be told from a kept one (2).
    user.updateCustomerBalance({{"PLAY", {{"availableBalance", 1}}}, {"USD", {{"availableBalance", 2}}}});
    boost::json::object received;
    // Copies the balances at the moment of the event. The copy holds the new amount only if the
    // user was updated before the listeners were called.
    service->on(VozudiService::SUCCESSFUL, this, [&] { received = user.balances; });
    service->callGetAccountBalances();
    waitFor();
    EXPECT_EQ(textOf(at(received, "PLAY", "availableBalance")), "50000");
    EXPECT_EQ(textOf(at(received, "USD", "availableBalance")), "2") << "balances in other currencies are kept";
    user.updateCustomerBalance({{"PLAY", {{"availableBalance", nullptr}}}, {"USD", nullptr}});
    EXPECT_EQ(user.balances, received) << "a balance without an amount is ignored";
    server.faults()->answer("get-balance", {.body = R"({"payload":{"PLAY":{"availableBalance":"7"}}})"}, 1);
    service->callGetAccountBalances();
    waitFor();
    EXPECT_EQ(textOf(at(received, "PLAY", "availableBalance")), "7") << "the result isn't required";

    // A second call replaces the first one, so only one result is reported.
    service->callGetUserStats();
    service->callCheckSession();
    EXPECT_EQ(code(), "SUCCESS");
    // The answer was emptied by the check above, so a report of the first call would show up once
    // all requests are done.
    ASSERT_TRUE(passUntilIdle());
    EXPECT_EQ(answer, "");
}

TEST_F(VozudiServiceTest, KeepsPlayerDataAfterAFailedReply) {
    signIn();
    user.updateUserLoyalty({{"current_loyalty_level", 5}});
    for (const auto call : {&VozudiService::callGetGameSettings, &VozudiService::callGetLoyaltyPoints}) {
        server.faults()->answer("", {.body = R"({"result":0,"code":"UNKNOWN","payload":{"comment":"Ask later"}})"}, 1);
        ((*service).*call)();
        // A reply with result 0 still arrives as SUCCESSFUL. With FAILED, the text would be
        // "failed" instead of the code.
        EXPECT_EQ(code(), "UNKNOWN");
    }
    EXPECT_EQ(textOf(at(*user.gameSettings, "play_sounds")), "1");
    EXPECT_EQ(textOf(at(user.loyaltyVozudiXP, "current_loyalty_level")), "5");
}

TEST_F(VozudiServiceTest, ReportsALostSession) {
    signIn();
    // The lost session can be named by the code or by the comment of the payload. In the second
    // case the listener still receives INVALID_SESSION_TOKEN as the code, not UNKNOWN.
    for (const char* body : {R"({"result":0,"code":"INVALID_SESSION_TOKEN"})",
                             R"({"result":0,"code":"UNKNOWN","payload":{"comment":"INVALID_SESSION_TOKEN"}})"}) {
        server.faults()->answer("get-balance", {.body = body}, 1);
        service->callGetAccountBalances();
        EXPECT_EQ(waitFor(), "lost: INVALID_SESSION_TOKEN");
    }
    // A body that isn't JSON counts as a failed call, not as a lost session.
    server.faults()->answer("get-balance", {.body = "<html>"}, 1);
    service->callGetAccountBalances();
    EXPECT_EQ(waitFor(), "failed");

    // A logout with an invalid session is still a logout.
    server.faults()->answer("logout", {.body = R"({"result":0,"code":"INVALID_SESSION_TOKEN"})"}, 1);
    service->callLogout(user.sessionID);
    EXPECT_EQ(code(), "INVALID_SESSION_TOKEN");
}

TEST_F(VozudiServiceTest, DiscardsRepliesForAnEarlierPlayer) {
    signIn();
    // This service has no listeners of its own. A late reply would be noticed by the balances it
    // changes or by the SESSION_INVALID event of the user.
    const auto late = make<VozudiService>();
    for (const char* body : {R"({"result":1,"payload":{"PLAY":{"availableBalance":7}}})",
                             R"({"result":0,"code":"INVALID_SESSION_TOKEN"})"}) {
        server.faults()->answer("get-balance", {.body = body}, 1);
        late->callGetAccountBalances();
        // The player changes while the request is under way, so its reply belongs to the previous
        // one. The first body must not set a balance, and the second must not end the new session.
        user.purge();
        signIn();
        ASSERT_TRUE(passUntilIdle());
        EXPECT_EQ(answer, "");
        EXPECT_TRUE(user.balances.empty());
    }
    // The screen that has sent this request is closed.
    auto closed = make<VozudiService>();
    closed->on(VozudiService::SUCCESSFUL, this, [this] { answer = "late"; });
    closed->callSetAvatar("3");
    // Setting the avatar goes on without its service, so the reply may still come in, but the
    // listener must not be called any more.
    closed.reset();
    user.purge();
    ASSERT_TRUE(passUntilIdle());
    EXPECT_EQ(answer, "");
}

TEST_F(VozudiServiceTest, FinishesChangesWithoutAnOwner) {
    signIn();
    // The requests of the sign-in are already in the list, so only the increase is compared.
    const size_t before = server.requests().size();
    server.faults()->delay("", std::chrono::milliseconds(50));
    // Both temporary services are gone at the end of their statements, while the delay holds back
    // the replies. Reading the avatar is given up with its owner, but setting it is completed. The
    // opt-in below is also a change, yet an explicit stopRequest cancels it. That leaves one
    // additional request.
    make<VozudiService>()->callGetAvatar();
    make<VozudiService>()->callSetAvatar("3");
    service->callSetOptIn(1);
    service->stopRequest();
    ASSERT_TRUE(passUntil([&] { return server.requests().size() > before; }));
    ASSERT_TRUE(passUntilIdle());
    EXPECT_EQ(server.lastRequest().path, "/customer/set-avatar");
    EXPECT_EQ(server.requests().size(), before + 1) << "other requests are cancelled";
}

TEST_F(VozudiServiceTest, UsesItsServerForGamePages) {
    // The address given here takes precedence over the configured one, and its trailing slash
    // isn't doubled in the result.
    const auto elsewhere = make<VozudiService>("https://elsewhere.com/");
    EXPECT_TRUE(elsewhere->callGetInternalHTML5GameURL("9", "internal").starts_with("https://elsewhere.com/games/"));
}

TEST_F(VozudiServiceTest, AllowsOneSessionPerAccount) {
    service->callCreateAccount("ann@example.com", "Secret.123");
    EXPECT_EQ(code(), "SUCCESS");

    auto& config = ApplicationConfig::instance();
    const auto login = [&](const char* address, const char* password = "Secret.123", bool force = false) {
        // Makes the login appear to come from this address, which the server compares with that of
        // the open session.
        config.setValue("vozudiOverrideIP", address);
        service->callLogin("ann@example.com", password, force);
        return code();
    };
    EXPECT_EQ(login("1.1.1.1", "secret"), "LOGIN_WRONG_USERNAME");
    // The wrong password before has opened no session, so this login meets none.
    EXPECT_EQ(login("1.1.1.1"), "SUCCESS");
    EXPECT_EQ(login("1.1.1.1"), "CUSTOMER_HAD_PREVIOUS_SESSIONS_SAME_IP");
    EXPECT_EQ(login("2.2.2.2"), "CUSTOMER_HAD_PREVIOUS_SESSIONS_DIFF_IP");
    // Forcing the login replaces the open session, which now belongs to 2.2.2.2.
    EXPECT_EQ(login("2.2.2.2", "Secret.123", true), "SUCCESS");
    user.forceTerminateSession = true;
    EXPECT_EQ(login("1.1.1.1"), "SUCCESS");
}

}  // namespace

}  // namespace services
