/*
 * Turns blind codes into long and short names through one table, giving an empty string for codes
 * outside it.
 */
#include "poker/PokerCodes.h"

namespace poker {

namespace {
// The code is the index, so rows must keep the order of the BlindType enum: 2 gives "Big Blind"
// and "BB".
constexpr struct {
    std::string_view name, brief;
} BLINDS[] = {{"None", "None"},     {"Small Blind", "SB"}, {"Big Blind", "BB"}, {"Other Type Blind", "OOT"},
              {"Kill Blind", "BK"}, {"Ante", "ANT"}};

bool isBlind(int code) { return code >= 0 && code < int(std::size(BLINDS)); }
}  // namespace

std::string_view BlindType::getBlindString(int code) { return isBlind(code) ? BLINDS[code].name : ""; }

std::string_view BlindType::getBlindStringShort(int code) { return isBlind(code) ? BLINDS[code].brief : ""; }

}  // namespace poker
