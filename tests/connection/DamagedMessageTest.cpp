#include <gtest/gtest.h>
#include <malloc.h>

#include <random>

#include "connection/JSONMessageFactory.h"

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
    R"({"ID":"IPMulti","MultiMessages":[{"Message":{"ID":"IPPing","Time":"1"}},{"Message":{"ID":"IPEndHand"}}]})",
};

constexpr std::string_view ODD_VALUES[] = {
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

/// Reads a key as every kind of field.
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

    size_t length = 0;
};

class Damage {
public:
    std::string nextText() {
        std::string text(pick(MESSAGES));
        for (int count = number(2); count >= 0; --count) damage(text);
        return text;
    }

private:
    size_t number(size_t limit) { return random() % limit; }
    template <size_t Count>
    std::string_view pick(const std::string_view (&texts)[Count]) {
        return texts[number(Count)];
    }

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
                if (colon != text.npos)
                    text.replace(colon + 1, text.find_first_of(",}", colon) - colon - 1, pick(ODD_VALUES));
        }
    }
    std::string nested() {
        const size_t depth = number(60);
        return std::string(depth, '[') + std::string(pick(ODD_VALUES)) + std::string(depth, ']');
    }

    std::mt19937 random;
};

}  // namespace

TEST(DamagedMessage, IsReadOrRefusedAndForgotten) {
    Damage damage;
    int made = 0;
    size_t memory = 0;
    for (int round = 0; round < ROUNDS; ++round) {
        if (round == ROUNDS / 10) memory = mallinfo2().uordblks;

        const auto value = JSONMsg::decode(damage.nextText());
        if (!value) continue;
        if (const RawObject object = asObject(*value)) Reader(object).readAll();
        if (JSONMessageFactory::getMessage(*value)) ++made;
    }
    EXPECT_GT(made, ROUNDS / 5);
    EXPECT_LT(mallinfo2().uordblks, memory + 10'000);
}

}  // namespace connection
