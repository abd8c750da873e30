#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

#include "core/Logger.h"
#include "core/TimeUtil.h"
#include "platform/event/Loop.h"

namespace core {

namespace {

/// 5 October 2026, 09:05:03.007
struct FixedClock : Clock {
    WallTime wallTime() const override { return WallTime(std::chrono::milliseconds(1'791'191'103'007)); }
};

struct LoggerTest : testing::Test {
    LoggerTest() {
        setenv("TZ", "UTC", 1);
        tzset();
        Loop::instance().setClock(std::make_shared<FixedClock>());
    }
};

TEST_F(LoggerTest, WritesLinesWithTheGameAndTheTimeOnceItIsOn) {
    Logger::log("lost");
    EXPECT_EQ(Logger::getLogs(), "");
    Logger::enableLogging(true);
    Logger::enableLogging(false);
    Logger::log("Starting");
    Logger::setGID("77");
    Logger::log("Deal", Logger::MESSAGE_LOG);
    EXPECT_EQ(Logger::getLogs(), "CLASSIC: (null) 09:05:03.007 Starting\nCLASSIC: (77) 09:05:03.007 Deal\n");
}

TEST_F(LoggerTest, KeepsAsManyLinesAsItMay) {
    Logger::enableLogging(true);
    const auto logLines = [](int limit, int count) {
        Logger::setLogsLength(limit);
        for (int i = 0; i < count; ++i) Logger::log("line");
        return std::ranges::count(Logger::getLogs(), '\n');
    };
    EXPECT_EQ(logLines(0, 5), 0);
    EXPECT_EQ(logLines(3, 5), 3);
    EXPECT_EQ(logLines(-1, 5), 8);
    EXPECT_EQ(logLines(2, 5), 8) << "a lower limit doesn't shrink the buffer";
    EXPECT_EQ(logLines(0, 5), 8);
}

TEST_F(LoggerTest, SpellsTimes) {
    EXPECT_EQ(TimeUtil::CurrentDate(), "05:10:2026");
    EXPECT_EQ(TimeUtil::CurrentTime(), "09:05");
    EXPECT_EQ(TimeUtil::convertToHHMMSS(125), "02 minutes and 05 seconds.");
    EXPECT_EQ(TimeUtil::convertToHHMMSS(3661), "01 hour, 01 minute and 01 second. ");
    EXPECT_EQ(TimeUtil::convertToHHMMSS(360'000), "100 hours, 00 minutes and 00 seconds.");
}

}  // namespace

}  // namespace core
