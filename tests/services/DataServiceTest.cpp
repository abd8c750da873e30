#include "services/DataService.h"

#include <gtest/gtest.h>

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "services/UserInfo.h"
#include "tests/TestServer.h"

namespace services {

namespace {

TEST(DataServiceTest, AsksForTheEditionThatPlaysForMoney) {
    localserver::LocalServer server;
    core::ApplicationConfig::instance().setValue("appBaseURL", server.url());
    auto& user = UserInfo::getInstance();
    user.sessionID = "ann's";
    Owner listener;
    std::string heard;
    const auto tournaments = make<DataServiceTournaments>();
    tournaments->on(WebService::SUCCESSFUL, &listener, [&](const std::string& text) { heard = text; });
    user.on(UserInfo::SESSION_INVALID, &listener, [&] { heard = "lost"; });
    const auto waitFor = [&] {
        passUntil([&] { return !heard.empty(); });
        return std::exchange(heard, "");
    };

    server.faults()->answer("check-invitations", {.body = R"({"session_invalid":0})"});
    tournaments->callCheckInvitations({"one", "two"}, {"7"});
    EXPECT_EQ(waitFor(), R"({"session_invalid":0})");
    const auto request = server.lastRequest();
    EXPECT_EQ(request.path, "/external.php/rest/index/check-invitations");
    EXPECT_EQ(request.field("session_token"), "ann's");
    EXPECT_EQ(request.fields.count("tokens[]"), 2u);

    server.faults()->answer("register", {.body = R"({"session_invalid":1})"});
    tournaments->registerForTournament("7", "scheduled", "PLAY", "", 3);
    EXPECT_EQ(waitFor(), "lost");
    EXPECT_EQ(server.lastRequest().field("buyin_chip_type_code"), "ticket");
}

}  // namespace

}  // namespace services
