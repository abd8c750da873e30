/*
 * Reads server dates and writes them in twelve-hour form, using a table in which a null result
 * marks text that must be rejected as a whole.
 */
#include "core/TimeUtil.h"

#include <gtest/gtest.h>

namespace core {

namespace {

TEST(TimeUtilTest, ReadsAndFormatsServerDates) {
    const std::pair<const char*, const char*> CASES[] = {
        {"2026-03-05 13:07:00", "Mar-05-2026 1:07PM"}, {"2026-12-31 00:00:59", "Dec-31-2026 12:00AM"},
        {"9999/12/31", "Dec-31-9999 12:00AM"},         {"soon", nullptr},
        {"2026-03-05 13:07:00 or so", nullptr},        {"", nullptr},
    };
    // Seconds are dropped, and a date without a time counts as midnight, written 12:00AM.
    for (const auto& [read, written] : CASES) {
        const auto date = TimeUtil::readDate(read);
        ASSERT_EQ(date.has_value(), written != nullptr) << read;
        if (!date) continue;
        EXPECT_EQ(TimeUtil::writeDate(*date), written);
    }
}

}  // namespace

}  // namespace core
