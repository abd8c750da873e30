/*
 * Checks that the startup data is read from the server's replies, and that built-in data takes its
 * place when a request fails. Both parts use the same shared object and count its events for
 * success and timeout. The prepared replies must be set before the requests start.
 */
#include "services/StartupInfo.h"

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "tests/player/SingleScreen.h"

namespace services {

namespace {

struct StartupInfoTest : EmptyStage {
    StartupInfoTest() { ApplicationConfig::instance().setValue("appBaseURL", server.url()); }
    void answer(const char* path, const char* body) { server.faults()->answer(path, {.body = body}); }

    localserver::LocalServer server;
};

TEST_F(StartupInfoTest, LoadsDataOrUsesDefaults) {
    auto& info = StartupInfo::getInstance();
    size_t complete = 0, late = 0;
    info.on(StartupInfo::ALL_CALLS_SUCCESSFUL, this, [&] { ++complete; });
    info.on(StartupInfo::GENERIC_INFO_TIMEOUT, this, [&] { ++late; });
    answer("get-all-countries", R"([{"code":"CAN","name":"CANADA"},{"code":"000","name":"UNKNOWN"}])");
    answer("get-all-avatars", R"([{"id":3,"url":"3.png"}])");
    answer("get-security-questions", R"({"1":["Where?"],"2":["When?","Who?"]})");
    answer("get-config-data", R"({"config":[{"name":"MAX_POKER_GAMES","value":"60"}]})");
    info.requestAllRequiredAppInfo();
    ASSERT_TRUE(waitUntil([&] { return complete == 1; }));
    // Of the two countries sent, the one with the code "000" is left out.
    ASSERT_EQ(info.listOfCountries.size(), 1u);
    EXPECT_EQ(info.listOfAvatars.at(0).avatarURL, "3.png");
    EXPECT_EQ(info.securityQuestions2.size(), 2u);
    EXPECT_EQ(info.getConfigDataByID("MAX_POKER_GAMES"), "60");

    // If a request fails, the app uses its built-in data.
    server.faults()->fail("get-all-avatars");
    info.requestAllRequiredAppInfo();
    ASSERT_TRUE(waitUntil([&] { return late == 1; }));
    EXPECT_EQ(complete, 1u);
    // Just the avatar request was made to fail, yet the countries also come from the built-in
    // list: 241 instead of the one from the server.
    EXPECT_EQ(info.listOfCountries.size(), 241u);
    EXPECT_EQ(info.listOfCountries[0].name, "UNITED STATES");
    EXPECT_EQ(info.listOfAvatars.size(), 98u);
    EXPECT_EQ(info.getConfigDataByID("MAX_POKER_GAMES"), "60");
}

}  // namespace

}  // namespace services
