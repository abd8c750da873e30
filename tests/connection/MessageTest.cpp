#include <gtest/gtest.h>

#include "connection/SeatMessages.h"
#include "connection/SessionMessages.h"

namespace connection {

namespace {

std::unique_ptr<JSONMessageBase> receive(std::string_view text) {
    return JSONMessageFactory::getMessage(JSONMsg::decode(text).value());
}

struct Everything : JSONMsg {
    using JSONMsg::JSONMsg;
    Number number{*this, "value"};
    String text{*this, "value"};
    Flag flag{*this, "value"};
};

constexpr double NONE = std::numeric_limits<double>::quiet_NaN();

/// A value as the server sent it, and what the readers make of it.
struct Reading {
    const char* value;
    double number;
    const char* text;
    bool flag;
};

constexpr Reading READINGS[] = {
    {"1", 1, "1", true},
    {"1.0", 1, "1", true},
    {"2", 2, "2", false},
    {"-1.5", -1.5, "-1.5", false},
    {"1e20", 1e20, "100000000000000000000", false},
    {"18446744073709551615", 18446744073709551615., "18446744073709551615", false},
    {"true", 1, "true", true},
    {"false", 0, "false", false},
    {"null", NONE, "", false},
    {"[1]", NONE, "", false},
    {"{}", NONE, "", false},
    {R"("true")", NONE, "true", true},
    {R"("TRUE")", NONE, "TRUE", false},
    {R"("01")", 1, "01", true},
    {R"(" +12 ")", 12, " +12 ", false},
    {R"("12 chips")", NONE, "12 chips", false},
    {R"("infinity")", NONE, "infinity", false},
    {R"("")", 0, "", false},
};

}  // namespace

TEST(Message, ReadsWhateverTheServerSends) {
    for (const Reading& reading : READINGS) {
        SCOPED_TRACE(reading.value);
        const auto value = JSONMsg::decode(R"({"value":)" + std::string(reading.value) + "}").value();
        const Everything message(asObject(value));

        if (std::isnan(reading.number))
            EXPECT_TRUE(std::isnan(message.number()));
        else
            EXPECT_EQ(message.number(), reading.number);
        EXPECT_EQ(message.text(), reading.text);
        EXPECT_EQ(message.flag(), reading.flag);
    }
}

TEST(Message, TravelsAsAFrame) {
    JSONClaimSeatReq request;
    request.Seat = 2;
    EXPECT_EQ(request.serverString(), R"(#0000032{"ID":"IPClaimSeatReq","Seat":2})");
}

TEST(Message, KnowsItsClass) {
    EXPECT_EQ(receive(R"({"ID":"IPReconnectAck","ServerPID":"abc"})")->as<JSONReconnectAck>()->SessionID(), "abc");
}

}  // namespace connection
