/*
 * Checks which lines the log keeps and what they look like: the game and time in front, masked
 * secrets and replaced control characters. It also covers the formatting of dates and durations.
 * The fixture sets the time zone to UTC and installs a fixed clock before each test, so the
 * expected times can be written out exactly.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

#include "core/HostPage.h"
#include "core/Logger.h"
#include "core/Secrets.h"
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
        // Makes the C library read the changed TZ variable.
        tzset();
        Loop::instance().setClock(std::make_shared<FixedClock>());
    }
};

TEST_F(LoggerTest, WritesTheGameAndTheTime) {
    // Nothing is kept before logging is enabled for the first time.
    Logger::log("lost");
    EXPECT_EQ(Logger::getLogs(), "");
    Logger::enableLogging(true);
    // Disabling it again doesn't stop the recording, since "Starting" is still found below.
    Logger::enableLogging(false);
    Logger::log("Starting");
    // The game is written when a line is logged, so the earlier line keeps "(null)".
    Logger::setGID("77");
    Logger::log("Deal", Logger::MESSAGE_LOG);
    EXPECT_EQ(Logger::getLogs(), "CLASSIC: (null) 09:05:03.007 Starting\nCLASSIC: (77) 09:05:03.007 Deal\n");
}

TEST_F(LoggerTest, LimitsTheNumberOfLines) {
    Logger::enableLogging(true);
    const auto logLines = [](int limit, int count) {
        Logger::setLogsLength(limit);
        for (int i = 0; i < count; ++i) Logger::log("line");
        return std::ranges::count(Logger::getLogs(), '\n');
    };
    EXPECT_EQ(logLines(0, 5), 0);
    EXPECT_EQ(logLines(3, 5), 3);
    // A negative limit means no limit: the 3 lines kept so far and 5 new ones make 8.
    EXPECT_EQ(logLines(-1, 5), 8);
    EXPECT_EQ(logLines(2, 5), 8) << "a lower limit doesn't shrink the buffer";
    EXPECT_EQ(logLines(0, 5), 8);
}

TEST_F(LoggerTest, SurvivesAFailingHostPage) {
    std::string output;
    HostPage::setScript([&](const std::string& function, const boost::json::array& arguments) {
        output = function + serialize(arguments);
        // The exception must not leave Logger::log, and the line must still reach the buffer.
        throw std::runtime_error("no console");
    });
    Logger::enableLogging(true);
    Logger::log("Starting");
    // The script refers to the local output, so it is removed before that goes out of scope.
    HostPage::setScript({});
    EXPECT_EQ(output, R"(console.log["CLASSIC: (null) 09:05:03.007 Starting"])");
    EXPECT_THAT(Logger::getLogs(), testing::EndsWith("Starting\n"));
}

TEST_F(LoggerTest, MasksSecrets) {
    struct Case {
        std::string_view text, logged;
    };
    // Only the value is replaced, by four asterisks whatever its length, so names and neighbouring
    // fields stay readable. It ends at the next & in a query, at the line break in a settings list
    // and at the closing quote in JSON, where the escaped quote in a\"b still belongs to it. If
    // the closing quote is missing, the rest of the text is masked. The name "current" is masked
    // in the query but not in the last case's sentence.
    constexpr Case CASES[] = {
        {"--> Call @ http://host/login?email=a%40b.c&password=a%26b&current=old&tokens%5B%5D=9&skin_code=x",
         "--> Call @ http://host/login?email=a%40b.c&password=****&current=****&tokens%5B%5D=****&skin_code=x"},
        {"customer_id=1&customerAttributionData=%22%7B%20id_value%3A%20%27A371%27%20%7D%22&extAffiliateId=7",
         "customer_id=1&customerAttributionData=****&extAffiliateId=7"},
        {R"({"sessionToken":"a\"b","GameSession":"c","id":7,"pin_SessionID" : 12,"securityAnswer":"","spin":3})",
         R"({"sessionToken":"****","GameSession":"****","id":7,"pin_SessionID" : ****,"securityAnswer":"****","spin":3})"},
        {R"({"game":"{\"sessionID\":\"abc\",\"seat\":1}"})", R"({"game":"{\"sessionID\":\"****\",\"seat\":1}"})"},
        {"[ GameSettings ] [ appSessionID ] = abc\n[ GameSettings ] [ port ] = 443",
         "[ GameSettings ] [ appSessionID ] = ****\n[ GameSettings ] [ port ] = 443"},
        {R"({"account":{"AccountId":4711,"CardLevel":"gold"}})",
         R"({"account":{"AccountId":****,"CardLevel":"gold"}})"},
        {"  prefillPassword\t\t=\t\tabc", "  prefillPassword\t\t=\t\t****"},
        {R"({"Password":"cut off)", R"({"Password":"****)"},
        {"Wrong password: current = 3, a token = ", "Wrong password: current = 3, a token = ****"},
    };
    for (const Case& example : CASES) EXPECT_EQ(maskSecrets(example.text), example.logged);

    // Logging has to apply the mask by itself, before the line is stored.
    Logger::enableLogging(true);
    Logger::log("password=secret");
    EXPECT_THAT(Logger::getLogs(), testing::EndsWith("password=****\n"));
}

TEST_F(LoggerTest, DoesNotControlTheTerminal) {
    Logger::enableLogging(true);
    // The escape character would start a terminal command. It is replaced by a question mark and
    // the rest stays as plain text.
    Logger::log("\x1b]0;title");
    EXPECT_THAT(Logger::getLogs(), testing::EndsWith(" ?]0;title\n"));
}

TEST_F(LoggerTest, FormatsAscendingMilliseconds) {
    struct RunningClock : Clock {
        // Each reading moves the clock on by a millisecond, so the expected times hold only if a
        // call reads it once. Separate readings for seconds and milliseconds could disagree at the
        // change from 03.999 to 04.000.
        WallTime wallTime() const override { return time += std::chrono::milliseconds(1); }
        mutable WallTime time{std::chrono::milliseconds(1'791'191'103'997)};
    };
    Loop::instance().setClock(std::make_shared<RunningClock>());
    EXPECT_EQ(TimeUtil::CurrentTimeWithMilliseconds(), "09:05:03.998");
    EXPECT_EQ(TimeUtil::CurrentTimeWithMilliseconds(), "09:05:03.999");
    EXPECT_EQ(TimeUtil::CurrentTimeWithMilliseconds(), "09:05:04.000");
}

TEST_F(LoggerTest, FormatsTimes) {
    // The day comes first, then the month.
    EXPECT_EQ(TimeUtil::CurrentDate(), "05:10:2026");
    EXPECT_EQ(TimeUtil::CurrentTime(), "09:05");
    // 125 seconds are 2 * 60 + 5. Hours are left out when there are none, a one takes the
    // singular, and 100 hours are not turned into days.
    EXPECT_EQ(TimeUtil::convertToHHMMSS(125), "02 minutes and 05 seconds.");
    EXPECT_EQ(TimeUtil::convertToHHMMSS(3661), "01 hour, 01 minute and 01 second. ");
    EXPECT_EQ(TimeUtil::convertToHHMMSS(360'000), "100 hours, 00 minutes and 00 seconds.");
}

}  // namespace

}  // namespace core
