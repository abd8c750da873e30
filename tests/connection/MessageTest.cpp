/*
 * Tests the message classes without a connection: how fields read loosely typed JSON, how messages
 * are written as framed text and read back, and how the factory finds the class for an ID. Small
 * helpers decode a text either through the factory, which picks the class, or directly into a
 * class that the test names. Tables of inputs and expected results carry most of the cases. The
 * last test registers an additional message with the factory, and the check that this message is
 * unknown has to come before that.
 */
#include <gmock/gmock.h>

#include "connection/ClientMessages.h"
#include "connection/CrapsMessages.h"
#include "connection/SeatMessages.h"
#include "connection/SessionMessages.h"
#include "connection/SlotMessages.h"
#include "connection/TableMessages.h"
#include "connection/TournamentMessages.h"
#include "connection/VideoPokerMessages.h"
#include "core/Logger.h"

namespace connection {

namespace {

// Gives null for a text that decodes but has no known ID. A text that can't be decoded at all has
// no value to pass on, so tests of such texts call decode() themselves.
std::unique_ptr<JSONMessageBase> receive(std::string_view text) {
    return JSONMessageFactory::getMessage(JSONMsg::decode(text).value());
}

// Bypasses the factory, so the JSON needs no ID and the class may be one that was never
// registered.
template <class Message>
std::unique_ptr<Message> receiveAs(std::string_view text) {
    return std::make_unique<Message>(asObject(JSONMsg::decode(text).value()));
}

// Drops the frame's header, a # and seven digits. The message must fit into a frame:
// serverString() is empty for one that is too long, and substr(8) would throw.
std::string textOf(const JSONMessageBase& message) { return message.serverString().substr(8); }

/// Every field type, all reading the same key.
struct Everything : JSONMsg {
    using JSONMsg::JSONMsg;
    Number number{*this, "value"};
    String text{*this, "value"};
    RawText rawText{*this, "value"};
    Flag flag{*this, "value"};
    Chips chips{*this, "value"};
};

// Stands for "not a number" when reading and is written as null. It never equals itself, so it has
// to be compared with a matcher that knows NaN.
constexpr double NONE = std::numeric_limits<double>::quiet_NaN();

/// A JSON value from the server, and the result of each field type for it.
struct Reading {
    const char* value;
    double number;
    const char* text;
    bool flag = false;
    // "none" means that the field yields no chips at all.
    const char* chips = "none";
};

// Only 1 and true, or texts equal to them in value, set a flag: 2 and "TRUE" don't, but "01" does.
// Texts may have spaces and a sign around a number, but no other letters. Large whole numbers keep
// all their digits as text, although the double can't hold 18446744073709551615 exactly. Chips
// need both an amount and a currency, and 12.5 is rounded to 13.
constexpr Reading READINGS[] = {
    {"1", 1, "1", true},
    {"1.0", 1, "1", true},
    {"2", 2, "2"},
    {"-1.5", -1.5, "-1.5"},
    {"1e20", 1e20, "100000000000000000000"},
    {"18446744073709551615", 18446744073709551615., "18446744073709551615"},
    {"true", 1, "true", true},
    {"false", 0, "false"},
    {"null", NONE, ""},
    {"[1]", NONE, ""},
    {R"("true")", NONE, "true", true},
    {R"("TRUE")", NONE, "TRUE"},
    {R"("01")", 1, "01", true},
    {R"(" +12 ")", 12, " +12 "},
    {R"("12 chips")", NONE, "12 chips"},
    {R"("infinity")", NONE, "infinity"},
    {R"("")", 0, ""},
    {R"({"amount":12.5,"currency":"USD"})", NONE, "", false, "R13"},
    {R"({"amount":"150","currency":"PLAY"})", NONE, "", false, "P150"},
    {R"({"amount":5})", NONE, ""},
    {R"({"amount":5,"currency":null})", NONE, ""},
};

}  // namespace

TEST(Message, ReadsEachFieldType) {
    for (const Reading& reading : READINGS) {
        SCOPED_TRACE(reading.value);
        const auto message = receiveAs<Everything>(R"({"value":)" + std::string(reading.value) + "}");
        const auto chips = message->chips();

        EXPECT_THAT(message->number(), testing::NanSensitiveDoubleEq(reading.number));
        EXPECT_EQ(message->text(), reading.text);
        EXPECT_EQ(message->flag(), reading.flag);
        EXPECT_EQ(chips ? chips->serverString() : "none", reading.chips);
    }

    // A message without the key reads like one with null, except that the raw text tells a missing
    // value from an empty one.
    const Everything empty;
    EXPECT_TRUE(std::isnan(empty.number()));
    EXPECT_EQ(empty.number.toInt(), 0);
    EXPECT_EQ(empty.text(), "");
    EXPECT_EQ(empty.rawText(), std::nullopt);
}

TEST(Message, EncodesAndDecodes) {
    const JSONDisconnect disconnect;
    JSONGameJoinReq join;
    join.Amount = ChipType(10000, "PLAY");
    join.Seat = 2;
    JSONTournRebuyReq rebuy;
    rebuy.AddOn = false;
    rebuy.Amount = ChipType(250, "PROMO MONEY");
    JSONConnectGameReq connect;
    connect.GID = 1234567;
    // An empty optional is written as null; a field that is never assigned is left out of the
    // text.
    connect.User = std::optional<std::string>();
    JSONReconnectReqV2 reconnect;
    // The server has cut the name in the middle of a letter.
    reconnect.User = "Jos\xC3";
    JSONChat chat;
    chat.Text = "Grüße \"♠\" 🎲";
    chat.Type = NONE;
    JSONPing ping;
    ping.Time = "1760000000123";

    const std::pair<const JSONMessageBase&, const char*> MESSAGES[] = {
        {disconnect, R"({"ID":"IPDisconnect"})"},
        {join, R"({"ID":"IPGameJoinReq","Amount":{"amount":10000,"currency":"PLAY"},"Seat":2})"},
        {rebuy, R"({"ID":"IPTournRebuyReq","AddOn":false,"Amount":{"amount":250,"currency":"PROMO MONEY"}})"},
        {connect, R"({"ID":"IPConnectGameReq","GID":1234567,"User":null})"},
        {reconnect, R"({"ID":"IPReconnectReqV2","User":"Jos\ufffd"})"},
        {chat, R"({"ID":"IPChat","Text":"Gr\u00fc\u00dfe \"\u2660\" \ud83c\udfb2","Type":null})"},
        {ping, R"({"ID":"IPPing","ProxyID":-1,"ProxyClientID":-1,"Time":"1760000000123"})"},
    };
    for (const auto& [message, text] : MESSAGES) {
        EXPECT_EQ(textOf(message), text);
        // Reading the text back and writing it again must give the same text, so decoding may
        // neither reorder nor drop fields.
        const auto received = receive(text);
        ASSERT_TRUE(received);
        EXPECT_EQ(received->msgName(), message.msgName());
        EXPECT_EQ(textOf(*received), text);
    }
}

TEST(Message, HasALimitedLength) {
    EXPECT_EQ(JSONGSBegin().serverString(), R"(#0000018{"ID":"IPGSBegin"})");

    JSONChat chat;
    chat.Text = "";
    // The empty text is set first so that the measured length includes the key and quotes: 25
    // bytes here, which leaves 9,999,974 letters. Each "a" is written as one byte, so the frame is
    // exactly full.
    chat.Text = std::string(9'999'999 - textOf(chat).size(), 'a');
    EXPECT_TRUE(chat.serverString().starts_with("#9999999{"));
    // One more byte would need an eighth digit in the header, so nothing is written at all.
    chat.Text = chat.Text() + "a";
    EXPECT_EQ(chat.serverString(), "");
}

TEST(Message, SharesItsJsonObject) {
    JSONGameJoinAck first;
    // Builds a second message on the first one's object. Its constructor replaces the ID there,
    // which is why the first then reports the second's ID.
    JSONStandbyOff second(first.msg());
    first.Seat = 4;
    EXPECT_EQ(second.Seat(), 4);
    EXPECT_EQ(first.ID(), "IPStandbyOff");

    // Only this message lets go of the object. The other still reads it, while any use of the
    // disposed one throws.
    first.dispose();
    EXPECT_EQ(second.Seat(), 4);
    EXPECT_THROW(first.Seat(), std::logic_error);
    EXPECT_THROW(first.serverString(), std::logic_error);
}

TEST(Message, ReadsLists) {
    // Malformed entries aren't skipped: the last three read as empty fields, so each adds just "=
    // ", and positions in the list stay as the server sent them.
    const auto stats = receiveAs<JSONPlayerStatsInfo>(
        R"({"Data":[{"Field":{"FieldName":"Hands","FieldValue":12}},{"Field":7},{},5]})");
    std::string texts;
    for (const auto& statistic : stats->Data) texts += statistic.FieldName() + "=" + statistic.FieldValue() + " ";
    EXPECT_EQ(texts, "Hands=12 = = = ");

    const auto window = receiveAs<JSONSlotsWindow>(R"({"SignIDs":[{"SignID":4},{"SignID":"7"}]})");
    EXPECT_EQ(window->SignIDs[0] + window->SignIDs[1], 11);
    // An object in place of a list counts as an empty list, and an index beyond the end gives an
    // entry without values instead of failing.
    const auto noList = receiveAs<JSONSlotsJackpotUpdate>(R"({"Jackpots":{"Jackpot":4}})");
    EXPECT_EQ(noList->Jackpots.size(), 0);
    EXPECT_FALSE(noList->Jackpots[2].Amount());
}

TEST(Message, TruncatesTheAddOnAmount) {
    // The amount is divided by 100 and the rest is cut off, so 350 gives 3. 5000000000 doesn't fit
    // into 32 bits, so it must be divided before it is narrowed. No currency is needed here.
    const auto amountOf = [](std::string_view text) { return receiveAs<JSONTournRebuyInfoAck>(text)->AddOnAmount(); };
    EXPECT_EQ(amountOf(R"({"AddOnAmount":{"amount":350}})"), 3);
    EXPECT_EQ(amountOf(R"({"AddOnAmount":{"amount":5000000000}})"), 50'000'000);
    EXPECT_EQ(amountOf("{}"), 0);
}

TEST(Message, LogsVideoPokerTables) {
    Logger::enableLogging(true);
    // The returned message is dropped, because receiving it is what writes the log. A bet must
    // leave no entry.
    receive(R"({"ID":"IPVPBetReq"})");
    EXPECT_EQ(Logger::getLogs(), "");

    receive(R"({"ID":"IPVPGSTableInfo","MinBetCoins":1,"MaxBetCoins":5,"Denoms":"25,100","UsesJoker":1})");
    EXPECT_THAT(Logger::getLogs(),
                testing::HasSubstr("JSONMsg JSONVPGSTableInfo: MinBetCoins = 1 TableState =  Denoms = "
                                   "25,100 HandID =  MaxBetCoins = 5 MinBetCoins = 1 UsesJoker = "
                                   "true Currency =  WildDeuces = false"));
    receive(R"({"ID":"IPVPHandRankPayouts","Count":1,"HandRankPayouts":[{"HandRank":8,"Payouts":"1,2"}]})");
    EXPECT_THAT(Logger::getLogs(),
                testing::HasSubstr("JSONMsg JSONVPHandRankPayouts: \n\t\tCount = 1\n\t\tHandRank = 8 "
                                   "HandRankName =  Payouts = 1,2"));
}

TEST(MessageFactory, CreatesTheClassOfEachMessage) {
    // An ID can't be derived from the class name: IPGamePlayerMoveReq belongs to
    // JSONTrnPlayerMoveReq. IDs and the key are compared exactly, including case and spaces, and
    // valid JSON that isn't an object gives no message.
    const std::pair<const char*, const char*> CLASSES[] = {
        {R"({"ID":"IPClaimSeatAckV2"})", "JSONClaimSeatAckV2"},
        {R"({"ID":"IPPlayerSitDownReq"})", "JSONTrnPlayerSitDownReq"},
        {R"({"ID":"IPGamePlayerMoveReq"})", "JSONTrnPlayerMoveReq"},
        {R"({"ID":"IPCrapsBetLost"})", "JSONCrapsBetLost"},
        {R"({"ID":"IPTrnPlayerSitDownReq"})", "none"},
        {R"({"ID":"IPCrapsBet"})", "none"},
        {R"({"ID":"IPBJAutoInsurance"})", "none"},
        {R"({"ID":"ipping"})", "none"},
        {R"({"ID":"IPPing "})", "none"},
        {R"({"ID":""})", "none"},
        {R"({"ID":5})", "none"},
        {R"({"id":"IPPing"})", "none"},
        {R"(["IPPing"])", "none"},
        {R"("IPPing")", "none"},
    };
    for (const auto& [text, name] : CLASSES) {
        const auto message = receive(text);
        EXPECT_EQ(message ? message->msgName() : "none", name) << text;
    }
    // Plain null is valid JSON but counts as undecodable, like a text that is cut off.
    EXPECT_FALSE(JSONMsg::decode("null"));
    EXPECT_FALSE(JSONMsg::decode(R"({"ID":"IPPing")"));
}

namespace {

struct JSONDealCards : JSONMessageBase {
    MESSAGE(JSONDealCards, "IPDealCards")
    List Cards{*this, "Cards"};
};
using PokerMessages = Messages<JSONDealCards>;

// Both handlers append to one string, so it shows which of them ran and in what order.
struct Game {
    void onChat(const JSONChat& chat) { received += chat.Text(); }
    void onDeal(const JSONDealCards& deal) { received += std::to_string(deal.Cards.size()); }
    std::string received;
};

}  // namespace

TEST(MessageFactory, AddsMessagesOfAGame) {
    constexpr std::string_view DEAL = R"({"ID":"IPDealCards","Cards":[1,2]})";
    // Must run before add(), which changes the factory for later calls.
    EXPECT_FALSE(receive(DEAL));
    JSONMessageFactory::add(PokerMessages::ROWS);

    Game game;
    const auto dispatchTo = [&](std::string_view text) {
        // The handler is chosen by its parameter's type, and false means that none fits. The
        // message is a temporary that lives until the call returns, so handlers may not keep the
        // reference.
        return receive(text)->dispatchTo(&game, &Game::onChat, &Game::onDeal);
    };
    EXPECT_TRUE(dispatchTo(DEAL));
    EXPECT_TRUE(dispatchTo(R"({"ID":"IPChat","Text":"!"})"));
    EXPECT_FALSE(dispatchTo(R"({"ID":"IPPing"})"));
    EXPECT_EQ(game.received, "2!");
}

}  // namespace connection
