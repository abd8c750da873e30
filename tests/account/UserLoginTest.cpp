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
struct Door : testing::Test {
    Door() {
        core::ApplicationConfig::instance().setValue("appBaseURL", server.url());
        login = make<Flow>();
        const auto hear = [this](const auto& event, const char* name) {
            login->on(event, &listener, [this, name] { heard += name; });
        };
        hear(Flow::LOGIN_SUCCESSFUL, "in");
        hear(Flow::LOGIN_FAILURE, "failed");
        hear(Flow::LOGIN_ERROR, "error");
        hear(Flow::LOGOUT_SUCCESS, "out");
        hear(Flow::SHOW_ACCOUNT_SUSPENDED, "suspended");
        hear(Flow::SHOW_ACCOUNT_LOCKED, "locked");
        hear(Flow::SHOW_ACCOUNT_COOLOFF, "cooling off");
        hear(Flow::SHOW_STRONG_AUTHENTICATION, "more than a password");
        hear(Flow::SHOW_LOCKOUT_RESET, "lockout");
        hear(Flow::SHOW_TERMINATE_SESSION, "terminate");
    }
    void answer(const char* path, const std::string& body) { server.faults()->answer(path, {.body = body}); }
    std::string attempt() {
        heard.clear();
        login->attemptLogin("ann", "secret");
        passUntil([this] { return !heard.empty(); });
        return heard;
    }
    void leave() {
        login->attemptLogout();
        EXPECT_TRUE(passUntil([this] { return heard.ends_with("out"); }));
        EXPECT_TRUE(services::UserInfo::getInstance().sessionID.empty());
    }

    localserver::LocalServer server;
    Owner listener;
    std::shared_ptr<Flow> login;
    std::string heard;
};

using OfficeDoor = Door<UserLogin>;

TEST_F(OfficeDoor, OpensStepByStep) {
    answer("/login", R"({"result":1,"sessionToken":"token","login_messages":{"externalSessionToken":"other"}})");
    answer("/get-account", R"({"email":"ann@example.com"})");
    answer("/check-session", R"({"result":1})");
    EXPECT_EQ(attempt(), "in");
    const auto& user = services::UserInfo::getInstance();
    EXPECT_EQ(user.sessionID + " " + user.externalSessionToken, "token other");
    server.faults()->fail("/logout");
    leave();
}

TEST_F(OfficeDoor, StaysClosedForAReason) {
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
TEST_F(OfficeDoor, OpensAgainAfterAnAccountThatIsCoolingOff) {
    answer("/login", R"({"result":1,"sessionToken":"token"})");
    answer("/get-account", R"({"result":1,"customer":{"customer":{"status":"IS_COOL_OFF_WIDTHDRAW"}}})");
    EXPECT_EQ(attempt(), "cooling off");
    EXPECT_EQ(attempt(), "cooling off");
    answer("/logout", R"({"session_invalid":1})");
    leave();
}

using CasinoDoor = Door<VozudiUserLogin>;

TEST_F(CasinoDoor, TellsWhatIsWrongWithAnAccount) {
    const auto account = [this](const char* customer) {
        answer("/get-account", std::string(R"({"result":1,"payload":{"customer":)") + customer + "}}");
    };
    answer("/login", R"({"result":0,"code":"CUSTOMER_SUSPENDED"})");
    EXPECT_EQ(attempt(), "suspended");

    answer("/login", R"({"result":1,"payload":{"sessionToken":"token"}})");
    answer("/check-session", R"({"result":0})");
    account(R"({"status":"REAL_LOCKED","customData":[{"key":"CONFIRM_AUTH"}]})");
    EXPECT_EQ(attempt(), "locked");
    account(R"({"status":"ACTIVE","customData":[{"key":"CONFIRM_AUTH"}]})");
    EXPECT_EQ(attempt(), "more than a password");

    account(R"({"status":"ACTIVE"})");
    answer("reward-store-account", R"({"result":0})");
    answer("loyalty-points", R"({"result":0})");
    EXPECT_EQ(attempt(), "in") << "the second factor was required by the previous account only";
    server.faults()->fail("/logout");
    leave();
}

}  // namespace

}  // namespace account
