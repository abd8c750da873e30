/*
 * Checks amounts that are held in hundredths of a unit together with a currency: how they are
 * rounded, combined, copied, shown to players and exchanged with the server. The constructor,
 * setValue and the server formats take hundredths, whereas clientString shows units.
 */
#include <gtest/gtest.h>

#include "core/ChipType.h"
#include "core/NumberToString.h"

namespace core {

namespace {

TEST(ChipTypeTest, FormatsAmounts) {
    // PLAY amounts are shown in whole units with halves rounded up: -150 is -1.5 and becomes -1,
    // -250 becomes -2. USD drops the decimals of a whole amount unless forceDecimals is set, which
    // has no effect on PLAY. An unknown currency gives the bare number.
    const struct {
        double value;
        const char* currency;
        bool force;
        const char* shown;
    } CASES[] = {
        {123'456, "PLAY", false, "1,235"},    {-150, "PLAY", false, "-1"},
        {-250, "PLAY", false, "-2"},          {123'456'789'012'345, "PLAY", true, "1,234,567,890,123"},
        {123'456, "USD", false, "$1,234.56"}, {100'000, "USD", false, "$1,000"},
        {100'000, "USD", true, "$1,000.00"},  {5, "EUR", false, "€0.05"},
        {-150, "GBP", false, "£-1.50"},       {100'000, "SECRET", false, "S (1,000)"},
        {2'500, "LLTY", false, "QMR25"},      {0, "no such currency", false, "0"},
        {NAN, "PLAY", false, "NaN"},          {NAN, "USD", false, "$NaN.00"},
    };
    for (const auto& expected : CASES) {
        ChipType amount(expected.value, expected.currency);
        amount.forceDecimals = expected.force;
        EXPECT_EQ(amount.clientString(), expected.shown);
    }
    // This function takes units, not hundredths, so 1234.5 is the same amount as a ChipType of
    // 123'450.
    EXPECT_EQ(ChipType::convertNumberToClientString(1234.5), "$1,234.50");
    EXPECT_EQ(ChipType::convertNumberToClientString(1234.5, "PLAY"), "1,235");
    EXPECT_EQ(ChipType(123'456, "USD").debugString(), "[ChipType value=1,234.56 chipID=4 chipType=CT_RealMoney_USD]");
}

TEST(ChipTypeTest, RoundsToHundredths) {
    ChipType amount;
    amount.setValue(12.5);
    EXPECT_EQ(amount.value(), 13);
    amount.setValue(-2.5);
    EXPECT_EQ(amount.value(), -2);
    amount.add(ChipType(102, "USD"));
    EXPECT_EQ(amount.value(), 100);
    // Taking 500 from 100 gives 0, not -400.
    EXPECT_EQ(amount.subtract(ChipType(500, "PLAY")), 0);
    // Fractions are cut towards zero, so -150 becomes -100 and not -200.
    EXPECT_EQ(ChipType(12'345, "USD").removeFractions().value(), 12'300);
    EXPECT_EQ(ChipType(-150, "USD").removeFractions().value(), -100);

    amount.clear();
    // A cleared amount ignores a new currency and stays UNDEFINED.
    amount.setCurrency("USD");
    EXPECT_EQ(amount.currency(), "UNDEFINED");
    EXPECT_EQ(boost::json::serialize(amount.serverObject()), R"({"amount":0,"currency":"UNDEFINED"})");
}

TEST(ChipTypeTest, CopiesAmounts) {
    std::vector<ChipType> bets(1, {100'000, "USD"});
    bets[0].forceDecimals = true;
    // Growing the vector relocates its first element, which must keep forceDecimals. Only clone()
    // goes back to the default format.
    for (int i = 0; i < 10; ++i) bets.emplace_back();
    EXPECT_EQ(bets[0].clientString(), "$1,000.00");
    EXPECT_EQ(bets[0].clone().clientString(), "$1,000") << "the display format isn't copied";

    ChipType cleared(5, "EUR");
    cleared.clear();
    // Copying from a cleared amount takes over its value 0 but leaves the target's currency as it
    // was.
    EXPECT_EQ(ChipType(7, "USD").copy(cleared).debugString(), ChipType(0, "USD").debugString());
    // Unlike the cleared amount itself, its clone accepts a currency again.
    ChipType again = cleared.clone();
    again.setCurrency("USD");
    EXPECT_EQ(again.currency(), "USD");
}

TEST(ChipTypeTest, ReadsAndWritesServerFormats) {
    EXPECT_EQ(ChipType(150'000, "PLAY").serverString(), "P150000");
    EXPECT_EQ(ChipType(-250, "USD").serverString(), "R-250");
    const struct {
        const char* text;
        int id;
        // The first character is taken as the currency letter even if it is a digit, so "2500" is
        // read as 500 with the ID 0. Lower case works too, text after the number is ignored, and
        // 12.6 is rounded to 13.
        double value;
    } TEXTS[] = {{"p2500", 1, 2500}, {"X12", 0, 12}, {"2500", 0, 500}, {"R12.6 and more", 4, 13}};
    for (const auto& expected : TEXTS) {
        const ChipType read = ChipType::fromServerString(expected.text);
        EXPECT_EQ(read.chipID(), expected.id) << expected.text;
        EXPECT_EQ(read.value(), expected.value) << expected.text;
    }
    EXPECT_TRUE(std::isnan(ChipType::fromServerString("Pnothing").value()));

    EXPECT_EQ(boost::json::serialize(ChipType(150'000, "PLAY").serverObject()),
              R"({"amount":150000,"currency":"PLAY"})");
    EXPECT_EQ(ChipType(1, "VIP POINT").serverObject()["currency"], "VIP POINT");
    // JSON has no NaN, so such an amount is written as null.
    EXPECT_TRUE(ChipType(NAN, "USD").serverObject()["amount"].is_null());
    const auto read = [](const char* json) { return ChipType::fromServerObject(boost::json::parse(json)); };
    EXPECT_EQ(read(R"({"amount": "1500", "currency": "PLAY"})")->clientString(), "15");
    EXPECT_EQ(read(R"({"amount": [], "currency": "?"})")->value(), 0);
    EXPECT_TRUE(std::isnan(read(R"({"amount": "x", "currency": "USD"})")->value()));
    // Without a usable currency there is no result at all, whereas an unreadable amount above
    // still gives an object with 0 or NaN.
    for (const char* incomplete : {"null", "{}", R"({"amount": 5})", R"({"amount": 5, "currency": null})", "7"})
        EXPECT_FALSE(read(incomplete)) << incomplete;
}

TEST(NumberToStringTest, GroupsDigits) {
    // By default a dot groups the thousands and a comma starts the decimals. Passing false as the
    // last argument swaps them.
    EXPECT_EQ(NumberToString::numberFormat(1'234'567.891), "1.234.567,89");
    EXPECT_EQ(NumberToString::numberFormat(1'234.5, 2, true, false), "1,234.50");
    EXPECT_EQ(NumberToString::numberFormat(-1'234, 0, false, false), "-1,234");
    // The sign must not count as a digit, or a separator would follow it.
    EXPECT_EQ(NumberToString::numberFormat(-123), "-123");
}

}  // namespace

}  // namespace core
