/*
 * Checks with tables of examples how numbers are written with commas and read back, and which
 * texts count as e-mail addresses.
 */
#include "core/StringUtil.h"

#include <gtest/gtest.h>

namespace core {

namespace {

TEST(StringUtilTest, InsertsCommas) {
    // The whole form is cut after rounding to two decimals: 0.996 becomes 1.00 and then "1", while
    // 2.675 becomes 2.68 and then "2". NaN gives "0.00" in both forms.
    const struct {
        double number;
        const char *whole, *withDecimals;
    } CASES[] = {
        {0, "0", "0.00"},
        {999, "999", "999.00"},
        {1'000'000, "1,000,000", "1,000,000.00"},
        {1'234.56, "1,234", "1,234.56"},
        {1'234.5, "1,234", "1,234.50"},
        {0.996, "1", "1.00"},
        {1.005, "1", "1.00"},
        {2.675, "2", "2.68"},
        {NAN, "0.00", "0.00"},
    };
    for (const auto& expected : CASES) {
        EXPECT_EQ(StringUtil::injectCommas(expected.number), expected.whole);
        EXPECT_EQ(StringUtil::injectCommas(expected.number, true), expected.withDecimals);
    }
}

TEST(StringUtilTest, ReadsNumbersWithCommas) {
    EXPECT_EQ(StringUtil::extractCommas(" 1,234,567.5 "), 1'234'567.5);
    EXPECT_EQ(StringUtil::extractCommas("+5"), 5);
    EXPECT_EQ(StringUtil::extractCommas(""), 0);
    // Text that isn't entirely a number gives NaN, which is unequal even to itself and so needs
    // `isnan`.
    for (const char* text : {"$5", "5 chips", "+-5", "infinity", "-"})
        EXPECT_TRUE(std::isnan(StringUtil::extractCommas(text))) << text;
}

TEST(StringUtilTest, ValidatesEmailAddresses) {
    for (const char* text : {"a@bc.de", "ANN.LEE-2@Mail.Example.COM", "_@a-b.c-d.ef"})
        EXPECT_TRUE(StringUtil::isEmail(text)) << text;
    for (const char* text :
         {"", "ann", "@bc.de", "a@b.de", "a@bc.d1", "a@bc.d", "a@.cde", "a@bcde", "a b@cd.ef", "a@b@cd.ef"})
        EXPECT_FALSE(StringUtil::isEmail(text)) << text;
}

}  // namespace

}  // namespace core
