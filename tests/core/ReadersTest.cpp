/*
 * Checks the helpers that read loosely typed JSON, where the same value may come as a number, a
 * text or a boolean. Unsuitable input gives null, an empty text, NaN or zero instead of an
 * exception, so callers can chain at(), textOf() and the number helpers without checking each
 * step.
 */
#include "core/Readers.h"

#include <gmock/gmock.h>

namespace core {

namespace {

TEST(ReadersTest, ConvertLooselyTypedValues) {
    // A flag is set only by 1 or true, also as text, while any text that isn't empty is truthy. So
    // "0" in quotes is truthy but not a set flag, and the number 0 is neither.
    const struct {
        const char* json;
        const char* text;
        double number;
        bool isFlagSet = false;
        bool isTruthy = true;
    } CASES[] = {
        {"381", "381", 381},
        {"381.0", "381", 381},
        {"4.99", "4.99", 4.99},
        {R"("4.99")", "4.99", 4.99},
        {"1e21", "1000000000000000000000", 1e21},
        {"0", "0", 0, false, false},
        {R"("0")", "0", 0},
        {"1", "1", 1, true},
        {"1.0", "1", 1, true},
        {R"("1")", "1", 1, true},
        {"true", "true", 1, true},
        {R"("true")", "true", NAN, true},
        {"false", "false", 0, false, false},
        {"null", "", NAN, false, false},
        {R"("")", "", 0, false, false},
        {R"("soon")", "soon", NAN},
        {"[1]", "[1]", NAN},
    };
    for (const auto& expected : CASES) {
        SCOPED_TRACE(expected.json);
        const boost::json::value value = parsed(expected.json);
        EXPECT_EQ(textOf(value), expected.text);
        // NaN is not equal to itself, so the usual comparison would fail here.
        EXPECT_THAT(numberOrNaN(value), testing::NanSensitiveDoubleEq(expected.number));
        EXPECT_EQ(numberOf(value), std::isnan(expected.number) ? 0 : expected.number);
        EXPECT_EQ(isFlagSet(value), expected.isFlagSet);
        EXPECT_EQ(isTruthy(value), expected.isTruthy);
    }
    EXPECT_TRUE(isSame("8", 8));
    EXPECT_TRUE(isSame(8.0, "8"));
    EXPECT_FALSE(isSame("8", 9));
    EXPECT_TRUE(parsed("<html>").is_null());

    const boost::json::value reply = parsed(R"({"payload": {"city": "Riga", "list": []}})");
    EXPECT_EQ(textOf(at(reply, "payload", "city")), "Riga");
    // The list is an array and has no keys, so the path ends in null just as with a missing
    // member.
    EXPECT_TRUE(at(reply, "payload", "list", "city").is_null());
    EXPECT_TRUE(at(reply, "nothing", "city").is_null());
}

TEST(ReadersTest, ConvertToWholeNumbers) {
    // Up to 2^53 a double holds every whole number exactly. Larger input is limited to this value,
    // or to INT_MAX for an int.
    constexpr int64_t EXACT = int64_t(1) << 53;
    const struct {
        const char* json;
        int number;
        int64_t large;
        size_t size;
    } CASES[] = {
        {"12.9", 12, 12, 12},
        {"-12.9", -12, -12, 0},
        {R"("443")", 443, 443, 443},
        {R"("soon")", 0, 0, 0},
        {"1700000000000", INT_MAX, 1'700'000'000'000, 1'700'000'000'000},
        {"18446744073709551615", INT_MAX, EXACT, EXACT},
        {"1e300", INT_MAX, EXACT, EXACT},
        {"-1e300", INT_MIN, -EXACT, 0},
    };
    for (const auto& expected : CASES) {
        const boost::json::value value = parsed(expected.json);
        EXPECT_EQ(integerOf(value), expected.number) << expected.json;
        EXPECT_EQ(integerOf<int64_t>(value), expected.large) << expected.json;
        EXPECT_EQ(integerOf<size_t>(value), expected.size) << expected.json;
    }
    // Converting NaN to an integer is undefined in C++, so it needs a case of its own.
    EXPECT_EQ(toInteger(NAN), 0);
}

}  // namespace

}  // namespace core
