/*
 * Checks that VozudiServiceTime keeps a server date running between replies and corrects it with
 * each valid one. The local server answers with a fixed timestamp, so the distance from it shows
 * how far the clock has run by itself. The steps build on each other: a failed request, a first
 * valid reply, a minute without requests, a correction, and finally a rejected and an extreme
 * reply.
 */
#include "services/VozudiServiceTime.h"

#include <gtest/gtest.h>

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "tests/TestServer.h"
#include "tests/TestTime.h"

namespace services {

namespace {

TEST(VozudiServiceTimeTest, ContinuesBetweenReplies) {
    TestTime time;
    Owner listener;
    localserver::LocalServer server;
    ApplicationConfig::instance().setValue("appBaseURL", server.url());
    VozudiServiceTime clock;
    int updates = 0;
    std::string online;
    clock.on(VozudiServiceTime::TIME_UPDATE, &listener, [&](const std::string& text) { updates += !text.empty(); });
    clock.on(VozudiServiceTime::TIME_ONLINE_UPDATE, &listener, [&](const std::string& text) { online = text; });
    // Seconds by which the clock is ahead of the timestamp 1000000 in the replies. It dereferences
    // the date, so a valid reply must have come in before.
    const auto ahead = [&] {
        return std::chrono::duration<double>(*clock.serverDate() - Clock::WallTime(std::chrono::seconds(1'000'000)))
            .count();
    };

    server.faults()->fail("time", 1);
    clock.requestTimeUpdates();
    ASSERT_TRUE(passUntil([&] { return server.lastRequest().path == "/configuration/time"; }));
    ASSERT_TRUE(passUntilIdle());
    EXPECT_FALSE(clock.serverDate());

    // After a failed request, only the online clock requests the time again.
    server.faults()->answer("time", {.body = R"({"result":1,"payload":{"str":"noon","ts":1000000}})"});
    clock.startOnlineClock();
    ASSERT_TRUE(passUntil([&] { return updates == 1; }));
    EXPECT_EQ(ahead(), 0);
    EXPECT_EQ(online, "0 min.");

    time.pass(60);
    EXPECT_EQ(ahead(), 60);
    // The failed request and the one of the online clock are still the only ones after a minute.
    EXPECT_EQ(server.requests().size(), 2u);
    time.pass(6);
    EXPECT_EQ(online, "1 min.");
    // After 66 seconds, a new reply with the same timestamp sets the clock back, so the lead falls
    // below 6.
    ASSERT_TRUE(passUntil([&] { return ahead() < 6; })) << "corrected by the server's time";

    server.faults()->answer("time", {.body = R"({"result":0,"payload":{"comment":"Ask later"}})"});
    clock.requestTimeUpdates();
    ASSERT_TRUE(passUntilIdle());
    EXPECT_GE(ahead(), 0) << "a failed reply is ignored";

    server.faults()->answer("time", {.body = R"({"result":1,"payload":{"str":"never","ts":1e300}})"});
    clock.requestTimeUpdates();
    // The limit must still lie more than 100 years, or 3153600000 seconds, after the usual
    // timestamp.
    ASSERT_TRUE(passUntil([&] { return ahead() > 100 * 365.0 * 86'400; }))
        << "a huge timestamp is limited to a valid date";
}

}  // namespace

}  // namespace services
