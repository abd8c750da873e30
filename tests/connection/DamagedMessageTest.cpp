/*
 * Sends randomly damaged messages through the app's client and game handler and checks that they
 * neither crash it nor leave memory behind. Damage picks a valid message, changes it and puts it
 * into a frame. Game passes each message that the client reports to Reader and then to the
 * handler's own onMessage. A new Game is made for every 100 frames, so leaks of a whole connection
 * are noticed too.
 */
#include <gtest/gtest.h>
#include <malloc.h>

#include <random>

#include "connection/GameBaseMessageHandlerJSON.h"

namespace connection {

namespace {

#ifdef __SANITIZE_ADDRESS__
constexpr int ROUNDS = 100'000;
#else
constexpr int ROUNDS = 1'000'000;
#endif

constexpr std::string_view MESSAGES[] = {
    R"({"ID":"IPGSPlayerStatus","Seat":3,"Balance":{"amount":150000,"currency":"PLAY"},"Name":"Ann","Winner":false})",
    R"({"ID":"IPSlotsWindow","SignIDs":[{"SignID":1},{"SignID":4},{"SignID":7}],"AutoSpinsLeft":0,"Count":3})",
    R"({"ID":"IPVPHandRankPayouts","HandRankPayouts":[{"HandRank":"1","Payouts":"1,2,3,4,5"}],"Count":1})",
    R"({"ID":"IPVPGSTableInfo","Currency":{"amount":0,"currency":"USD"},"Denoms":"25,100","MinBetCoins":1})",
    R"({"ID":"IPTournRebuyInfoAck","RebuyInfos":[{"RebuyInfo":{"Enabled-":true}}],"AddOnAmount":{"amount":350}})",
    R"({"ID":"IPClaimSeatAckV2","Seat":0,"MaxChips":{"amount":150000,"currency":"PLAY"}})",
    R"({"ID":"IPCloseView","Reason":"You were idle for too long","ReasonCode":"3","TimeSpent":60})",
    R"({"ID":"IPTournPlayerStanding","TournamentID":4,"Final":1,"Rank":2,"Score":{"amount":100,"currency":"PLAY"}})",
    R"({"ID":"IPMulti","MultiMessages":[{"Message":{"ID":"IPPing","Time":"1"}},{"Message":{"ID":"IPEndHand"}}]})",
};

constexpr std::string_view UNUSUAL_VALUES[] = {
    "null",
    "true",
    "-0",
    "1e308",
    "-1e-308",
    "1e999",
    "18446744073709551616",
    "-9223372036854775808",
    R"("")",
    R"("NaN")",
    R"("1e999")",
    R"("\ud800")",
    R"("\u0000")",
    "{}",
    "[]",
    "[[[]]]",
    R"({"amount":{},"currency":[]})",
    R"({"amount":"1e400","currency":"USD"})",
    R"({"amount":-1e308,"currency":7})",
    R"([{"SignID":null},7,null])",
};

/// Reads every key of a message with every field type.
struct Reader : JSONMsg {
    using JSONMsg::JSONMsg;

    void readAll() {
        for (const auto& entry : *msg()) read(entry.key_c_str());
    }
    void read(const char* key) {
        length += Number(*this, key).toInt() + Flag(*this, key)();
        length += String(*this, key)().size();
        if (const auto chips = Chips(*this, key)()) length += chips->clientString().size();
        for (const std::string& text : ListOf<std::string>(*this, key, "SignID")) length += text.size();
        for (const Reader& item : ListOf<Reader>(*this, key)) length += item.msg()->size();
    }

    // Has no expected value; it only gives the results of the reads a use. Negative numbers wrap
    // around, which is defined for unsigned types.
    size_t length = 0;
};

class Damage {
public:
    std::string nextFrame() {
        std::string text(pick(MESSAGES));
        for (int count = number(2); count >= 0; --count) damage(text);
        // The length is taken after the damage, so the header still fits and the damaged JSON gets
        // past the framing. A text of 75 characters gives 10000075 and, without the first digit,
        // the header #0000075.
        std::string frame = "#" + std::to_string(10'000'000 + text.size()).substr(1) + text;
        if (number(10) == 0) damage(frame);
        return frame;
    }

private:
    size_t number(size_t limit) { return random() % limit; }
    template <size_t Count>
    std::string_view pick(const std::string_view (&texts)[Count]) {
        return texts[number(Count)];
    }

    // The text must not be empty, because number(0) would divide by zero.
    void damage(std::string& text) {
        const size_t place = number(text.size());
        const size_t colon = text.find(':', place);
        switch (number(6)) {
            case 0:
                text[place] = char(random());
                break;
            case 1:
                text.erase(place, number(8));
                break;
            case 2:
                text.insert(place, text.substr(number(text.size()), number(40)));
                break;
            case 3:
                text.insert(1, R"("Extra":)" + nested() + ",");
                break;
            default:
                // The old value is cut only up to the next comma or closing brace, so replacing an
                // object also upsets the nesting. If neither character follows, the rest of the
                // text is replaced.
                if (colon != text.npos)
                    text.replace(colon + 1, text.find_first_of(",}", colon) - colon - 1, pick(UNUSUAL_VALUES));
        }
    }
    std::string nested() {
        const size_t depth = number(60);
        return std::string(depth, '[') + std::string(pick(UNUSUAL_VALUES)) + std::string(depth, ']');
    }

    // Starts with the default seed, so each run produces the same frames and a failure can be
    // repeated.
    std::mt19937 random;
};

/// A game handler without a connection. The test passes the messages to it.
struct Game : GameBaseMessageHandlerJSON {
    struct Client : MessageClientJSON {
        using MessageClientJSON::OnRecieve;
    };

    Game() {
        client.on(MessageClientJSON::EVENT_MESSAGE_RECEIVED, this, [this](const JSONMessageBase& message) {
            ++received;
            Reader(message.msg()).readAll();
            onMessage(message);
        });
    }

    Client client;
    int received = 0;
};

}  // namespace

TEST(DamagedMessage, CausesNoCrashOrLeak) {
    constexpr int FRAMES_OF_A_CONNECTION = 100;
    Damage damage;
    int received = 0;
    size_t memory = 0;
    for (int round = 0; round < ROUNDS; round += FRAMES_OF_A_CONNECTION) {
        // By halftime, whatever is allocated only on first use is already there. ROUNDS / 2 must
        // be a multiple of 100, or this line is never reached with the right value. With 1,000,000
        // rounds, a leak of 16 bytes in each of the remaining 5,000 connections would add 80,000
        // bytes, far more than the 10,000 allowed.
        if (round == ROUNDS / 2) memory = mallinfo2().uordblks;

        Game game;
        for (int i = 0; i < FRAMES_OF_A_CONNECTION; ++i) game.client.OnRecieve(damage.nextFrame());
        received += game.received;
    }
    // Without this, the test would also pass if the client rejected everything.
    EXPECT_GT(received, ROUNDS / 5);
    EXPECT_LT(mallinfo2().uordblks, memory + 10'000);
}

}  // namespace connection
