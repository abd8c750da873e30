/*
 * Tests two login flows against a local server. The fixture points the app's base URL at that
 * server, records the flow's events as short words, and runs the loop until a word arrives. A test
 * first sets the answers for the paths that the flow requests, then logs in and compares the word.
 * Several tests log in repeatedly with the same flow object, so they also show whether one attempt
 * affects the next.
 */
#include "account/UserLogin.h"

#include <gtest/gtest.h>

#include "account/VozudiUserLogin.h"
#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "services/UserInfo.h"
#include "tests/TestServer.h"

namespace account {

namespace {

/// Runs a login flow and records the events that it dispatches.
template <class Flow>
struct LoginFlowTest : testing::Test {
    LoginFlowTest() {
        // Set before the flow is made, so that the flow finds the server's address whenever it
        // reads it.
        ApplicationConfig::instance().setValue("appBaseURL", server.url());
        login = make<Flow>();
        // This is a generic lambda, because the events can have different types. The inner
        // function takes no parameters, so it suits them all.
        const auto record = [this](const auto& event, const char* name) {
            login->on(event, &listener, [this, name] { received += name; });
        };
        record(Flow::LOGIN_SUCCESSFUL, "in");
        record(Flow::LOGIN_FAILURE, "failed");
        record(Flow::LOGIN_ERROR, "error");
        record(Flow::LOGOUT_SUCCESS, "out");
        record(Flow::SHOW_ACCOUNT_SUSPENDED, "suspended");
        record(Flow::SHOW_ACCOUNT_LOCKED, "locked");
        record(Flow::SHOW_ACCOUNT_COOLOFF, "cooling off");
        record(Flow::SHOW_STRONG_AUTHENTICATION, "more than a password");
        record(Flow::SHOW_LOCKOUT_RESET, "lockout");
        record(Flow::SHOW_TERMINATE_SESSION, "terminate");
    }
    void answer(const char* path, const std::string& body) { server.faults()->answer(path, {.body = body}); }
    std::string attempt() {
        // Otherwise the word from the previous attempt would end the wait at once.
        received.clear();
        login->attemptLogin("ann", "secret");
        passUntil([this] { return !received.empty(); });
        // Empty if no event came in time, which then fails the comparison in the test.
        return received;
    }
    void logOut() {
        login->attemptLogout();
        // The text isn't cleared before a logout, so "in" becomes "inout", and only its end is
        // compared.
        EXPECT_TRUE(passUntil([this] { return received.ends_with("out"); }));
        EXPECT_TRUE(UserInfo::getInstance().sessionID.empty());
    }

    localserver::LocalServer server;
    Owner listener;
    std::shared_ptr<Flow> login;
    std::string received;
};

using UserLoginTest = LoginFlowTest<UserLogin>;

TEST_F(UserLoginTest, LogsInAndOut) {
    answer("/login", R"({"result":1,"sessionToken":"token","login_messages":{"externalSessionToken":"other"}})");
    answer("/get-account", R"({"email":"ann@example.com"})");
    answer("/check-session", R"({"result":1})");
    EXPECT_EQ(attempt(), "in");
    const auto& user = UserInfo::getInstance();
    // The second token comes from the nested login_messages object. Both are compared as one text.
    EXPECT_EQ(user.sessionID + " " + user.externalSessionToken, "token other");
    // The logout request fails on purpose: the session on the device must end all the same.
    server.faults()->fail("/logout");
    logOut();
}

TEST_F(UserLoginTest, ReportsWhyALoginFailed) {
    const std::pair<const char*, const char*> CASES[] = {
        {"CUSTOMER_HAD_PREVIOUS_SESSIONS_DIFF_IP", "terminate"},
        {"FAILED_TOO_MANY_ATTEMPTS", "lockout"},
        {"CUSTOMER_HAD_PREVIOUS_SESSIONS_SAME_IP", "error"},
        {"SOMETHING_ELSE", "error"},
    };
    for (const auto& [code, expected] : CASES) {
        answer("/login", std::string(R"({"result":0,"code":")") + code + "\"}");
        EXPECT_EQ(attempt(), expected) << code;
    }
    // If the player has another session at the same address, the login is repeated once with `force_logout`, without a
    // dialog.
    EXPECT_EQ(std::ranges::count_if(server.requests(),
                                    [](const auto& request) { return request.field("force_logout") == "true"; }),
              1);
}

/// In the cool-off status the service reports no replies. Logging in again and logging out must still work.
TEST_F(UserLoginTest, AllowsAnotherLoginAfterACoolOff) {
    answer("/login", R"({"result":1,"sessionToken":"token"})");
    answer("/get-account", R"({"result":1,"customer":{"customer":{"status":"IS_COOL_OFF_WIDTHDRAW"}}})");
    EXPECT_EQ(attempt(), "cooling off");
    EXPECT_EQ(attempt(), "cooling off");
    // The server says that the session is no longer valid, and the logout must still finish as
    // usual.
    answer("/logout", R"({"session_invalid":1})");
    logOut();
}

TEST_F(UserLoginTest, RequiresTheSecondFactorOnlyForItsAccount) {
    answer("/login", R"({"result":1,"sessionToken":"token"})");
    answer("/check-session", R"({"result":1})");
    answer("/get-account", R"({"result":1,"customer":{"customer":{"customData":[{"key":"CONFIRM_AUTH"}]}}})");
    EXPECT_EQ(attempt(), "more than a password");
    // The same flow now gets an account without the key. A requirement left over from the first
    // login would show up here as "more than a password".
    answer("/get-account", R"({"result":1,"customer":{"customer":{"customData":[]}}})");
    EXPECT_EQ(attempt(), "in");
}

using VozudiUserLoginTest = LoginFlowTest<VozudiUserLogin>;

TEST_F(VozudiUserLoginTest, ReportsAccountProblems) {
    // Here the customer lies directly in payload, not in customer.customer as in the tests above.
    const auto account = [this](const char* customer) {
        answer("/get-account", std::string(R"({"result":1,"payload":{"customer":)") + customer + "}}");
    };
    answer("/login", R"({"result":0,"code":"CUSTOMER_SUSPENDED"})");
    EXPECT_EQ(attempt(), "suspended");
    // The repeated login gets this answer too, so it must end with an error instead of another
    // repetition.
    answer("/login", R"({"result":0,"code":"CUSTOMER_HAS_ACTIVE_SESSION"})");
    EXPECT_EQ(attempt(), "error") << "the login must be repeated only once";

    answer("/login", R"({"result":1,"payload":{"sessionToken":"token"}})");
    answer("/check-session", R"({"result":0})");
    // The account is locked and also has the key for the second factor. The lock must be reported,
    // not the second factor.
    account(R"({"status":"REAL_LOCKED","customData":[{"key":"CONFIRM_AUTH"}]})");
    EXPECT_EQ(attempt(), "locked");
    account(R"({"status":"ACTIVE","customData":[{"key":"CONFIRM_AUTH"}]})");
    EXPECT_EQ(attempt(), "more than a password");

    // The server has cut the name in the middle of a letter.
    account("{\"status\":\"ACTIVE\",\"nickName\":\"Jos\xC3\"}");
    // Result 0 for the rewards and the points must not keep the player from logging in.
    answer("reward-store-account", R"({"result":0})");
    answer("loyalty-points", R"({"result":0})");
    EXPECT_EQ(attempt(), "in") << "the second factor was required by the previous account only";
    server.faults()->fail("/logout");
    logOut();
}

}  // namespace

}  // namespace account
