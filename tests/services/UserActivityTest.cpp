/*
 * Checks the inactivity handling of the shared UserActivity object and its session refresh, both
 * driven by simulated time. The parameterized test runs once per "inactivity" setting and counts
 * the USER_INACTIVE events and the calls of closeWindows. The other test runs against a local
 * server and counts the requests that reach the refresh path. Since both work on the same
 * singleton, each writes its settings before it calls startActivityCheck.
 */
#include "services/UserActivity.h"

#include <gtest/gtest.h>

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "tests/TestServer.h"
#include "tests/TestTime.h"

namespace services {

namespace {

struct Limit {
    std::string name, setting;
    /// Minutes until the player counts as inactive, or nothing for no limit.
    std::optional<int> minutes;
};
// GoogleTest finds this overload by its name and uses it to print the parameter of a failed case.
void PrintTo(const Limit& limit, std::ostream* out) { *out << '"' << limit.setting << '"'; }

class UserActivityTest : public testing::TestWithParam<Limit> {};

}  // namespace

TEST_P(UserActivityTest, ReportsInactivity) {
    const TestTime time;
    EventDispatcher player;
    int warnings = 0, closings = 0;
    ApplicationConfig::instance().setValue("inactivity", GetParam().setting);
    auto& activity = UserActivity::getInstance();
    activity.on(UserActivity::USER_INACTIVE, &player, [&] { ++warnings; });
    activity.closeWindows = [&] { ++closings; };

    // One second short of the limit, so 59 for one minute and 1199 for twenty. Without a limit,
    // 1000 minutes take its place, long enough to show that nothing happens.
    const double almost = GetParam().minutes.value_or(1000) * 60 - 1;
    const int once = GetParam().minutes ? 1 : 0;
    activity.startActivityCheck();
    time.pass(almost);
    activity.registerActivity();
    time.pass(almost);
    EXPECT_EQ(warnings, 0);
    // For one minute, 59 + 59 seconds have passed without a warning because the activity in
    // between restarted the count. These 3 seconds make it 62 since that activity.
    time.pass(3);
    EXPECT_EQ(warnings, once);
    time.pass(almost * 2);
    EXPECT_EQ(warnings, once);
    EXPECT_EQ(closings, 0);

    activity.startActivityCheck();
    time.advance(almost * 2);
    activity.wakeUp();
    EXPECT_EQ(closings, once) << "after such a long absence, the games were closed";
    EXPECT_EQ(warnings, once * 2);
}

TEST(SessionRefreshTest, RefreshesActiveSessions) {
    localserver::LocalServer server;
    ApplicationConfig::instance().setValue("appBaseURL", server.url());
    ApplicationConfig::instance().setValue("inactivity", "20");
    const TestTime time;
    auto& activity = UserActivity::getInstance();
    const auto count = [&] {
        return std::ranges::count(server.requests(), "/external.php/rest/index/refresh-session",
                                  &localserver::Request::path);
    };
    const auto passSeconds = [&](int seconds) {
        for (int i = 0; i < seconds; ++i) time.pass(1);
    };
    const auto hasRefreshed = [&](int times) {
        passSeconds(31);
        return passUntil([&] { return count() >= times; });
    };
    activity.startActivityCheck();
    activity.setRefreshSessionEnabled(true);
    passSeconds(31);
    activity.registerActivity();
    EXPECT_TRUE(hasRefreshed(1));
    passSeconds(31);
    activity.hasWindowsOpen = [] { return true; };
    EXPECT_TRUE(hasRefreshed(2));
    // The helper only waits for at least the given count, so the exact number is checked here,
    // after four stretches of 31 seconds.
    EXPECT_EQ(count(), 2) << "no refresh while the player was inactive";
}

// A setting that is no number falls back to 20 minutes, while an empty or negative one turns the
// limit off.
INSTANTIATE_TEST_SUITE_P(Settings, UserActivityTest,
                         testing::Values(Limit{"OneMinute", "1", 1}, Limit{"Nonsense", "abc", 20}, Limit{"Nothing", ""},
                                         Limit{"Off", "-1"}),
                         [](const auto& info) { return info.param.name; });

}  // namespace services
