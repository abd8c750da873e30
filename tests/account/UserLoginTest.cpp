#include "account/UserLogin.h"

#include <gtest/gtest.h>

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "services/UserInfo.h"
#include "tests/TestServer.h"

namespace account {

namespace {

/// The back office's door.
struct Door : testing::Test {
    Door() {
        core::ApplicationConfig::instance().setValue("appBaseURL", server.url());
        login = make<UserLogin>();
        const auto hear = [this](const auto& event, const char* name) {
            login->on(event, &listener, [this, name] { heard = name; });
        };
        hear(UserLogin::LOGIN_SUCCESSFUL, "in");
        hear(UserLogin::LOGIN_FAILURE, "failed");
        hear(UserLogin::LOGIN_ERROR, "error");
        hear(UserLogin::LOGOUT_SUCCESS, "out");
        hear(UserLogin::SHOW_ACCOUNT_LOCKED, "locked");
        hear(UserLogin::SHOW_FUNDS_HELD, "held");
        hear(UserLogin::SHOW_LOCKOUT_RESET, "lockout");
        hear(UserLogin::SHOW_TERMINATE_SESSION, "terminate");
    }
    void answer(const char* path, const std::string& body) { server.faults()->answer(path, {.body = body}); }
    std::string attempt() {
        heard.clear();
        login->attemptLogin("ann", "secret");
        passUntil([this] { return !heard.empty(); });
        return heard;
    }

    localserver::LocalServer server;
    Owner listener;
    std::shared_ptr<UserLogin> login;
    std::string heard;
};

TEST_F(Door, OpensStepByStep) {
    answer("/login", R"({"result":1,"sessionToken":"token","login_messages":{"externalSessionToken":"other"}})");
    answer("/get-account", R"({"email":"ann@example.com"})");
    answer("/check-session", R"({"result":1})");
    EXPECT_EQ(attempt(), "in");
    const auto& user = services::UserInfo::getInstance();
    EXPECT_EQ(user.sessionID + " " + user.externalSessionToken, "token other");

    server.faults()->fail("/logout");
    login->attemptLogout();
    passUntil([this] { return heard == "out"; });
    EXPECT_TRUE(user.sessionID.empty()) << "whatever the server says";
}

TEST_F(Door, StaysClosedForAReason) {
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
    // A session that is open in the same house is ended by force, without a question, and once.
    EXPECT_EQ(std::ranges::count_if(server.requests(),
                                    [](const auto& request) { return request.field("force_logout") == "true"; }),
              1);
}

}  // namespace

}  // namespace account
