#include "core/Readers.h"

#include <gtest/gtest.h>

namespace core {

namespace {

TEST(ReadersTest, ReadWhatServersMean) {
    const struct {
        const char* json;
        const char* text;
        double number;
        bool isOne;
    } CASES[] = {
        {"381", "381", 381, false},
        {"381.0", "381", 381, false},
        {"4.99", "4.99", 4.99, false},
        {R"("4.99")", "4.99", 4.99, false},
        {"1e21", "1000000000000000000000", 1e21, false},
        {"1", "1", 1, true},
        {"1.0", "1", 1, true},
        {R"("1")", "1", 1, true},
        {"true", "true", 1, true},
        {R"("true")", "true", 0, true},
        {"false", "false", 0, false},
        {"null", "", 0, false},
        {R"("")", "", 0, false},
        {R"("soon")", "soon", 0, false},
        {"[1]", "[1]", 0, false},
    };
    for (const auto& expected : CASES) {
        const boost::json::value value = parsed(expected.json);
        EXPECT_EQ(textOf(value), expected.text) << expected.json;
        EXPECT_EQ(numberOf(value), expected.number) << expected.json;
        EXPECT_EQ(isOne(value), expected.isOne) << expected.json;
    }
    EXPECT_TRUE(isSame("8", 8));
    EXPECT_TRUE(isSame(8.0, "8"));
    EXPECT_FALSE(isSame("8", 9));
    EXPECT_TRUE(parsed("<html>").is_null());

    const boost::json::value reply = parsed(R"({"payload": {"city": "Riga", "list": []}})");
    EXPECT_EQ(textOf(at(reply, "payload", "city")), "Riga");
    EXPECT_TRUE(at(reply, "payload", "list", "city").is_null());
    EXPECT_TRUE(at(reply, "nothing", "city").is_null());
}

}  // namespace

}  // namespace core
