/*
 * Parses the server's short texts about a slot machine and works out which window cells a win
 * covers. The `read` functions split an entry at its separator and convert the fields by position.
 * `SlotTable` then looks records up by id, and `cellsOf` combines them with the win or the window.
 */
#include "reels/SlotData.h"

#include <boost/algorithm/string.hpp>

#include "platform/event/FindIn.h"

namespace reels {

namespace {

std::vector<std::string> split(std::string_view text, char mark) {
    std::vector<std::string> parts;
    boost::split(parts, text, [mark](char letter) { return letter == mark; });
    return parts;
}

int number(const std::vector<std::string>& fields, size_t index) {
    // A missing field counts as 0, and so does one that doesn't start with a number.
    return index < fields.size() ? int(std::strtol(fields[index].c_str(), nullptr, 10)) : 0;
}

}  // namespace

std::vector<int> parseNumbers(std::string_view text) {
    std::vector<int> found;
    const auto parts = split(text, ',');
    // A trailing comma, as in "8,8,", leaves an empty last part, which would otherwise be read as
    // 0.
    for (size_t i = 0; i < parts.size(); ++i)
        if (!parts[i].empty()) found.push_back(number(parts, i));
    return found;
}

std::optional<SignData> SignData::read(std::string_view text) {
    const auto fields = split(text, '|');
    // A sixth field is accepted but not stored.
    if (fields.size() != 5 && fields.size() != 6) return std::nullopt;
    return SignData{number(fields, 0), fields[1], fields[2], fields[3], fields[4]};
}

std::optional<PaylineData> PaylineData::read(std::string_view text) {
    const auto fields = split(text, ':');
    if (fields.size() != 3) return std::nullopt;
    // The number of reels in `fields[1]` is not compared with the rows, so `rows` can have any
    // length.
    return PaylineData{number(fields, 0), parseNumbers(fields[2])};
}

PatternData PatternData::read(std::string_view text) {
    const auto fields = split(text, '|');
    PatternData pattern{.id = number(fields, 0), .signCount = number(fields, 3)};
    if (fields.size() > 1) pattern.coinCost = fields[1];
    if (fields.size() > 2) pattern.isBonus = fields[2] == "1";
    if (fields.size() > 4) pattern.signs = parseNumbers(fields[4]);
    return pattern;
}

ScatterData ScatterData::read(std::string_view text) {
    const auto fields = split(text, '|');
    // The values are assigned in the order in which the members are declared, so reordering the
    // members would mix up the fields.
    return {number(fields, 0), number(fields, 1), number(fields, 2),
            number(fields, 3), number(fields, 4), number(fields, 5)};
}

bool SlotTable::hasBonusGame() const {
    return std::ranges::any_of(scatters, [](const ScatterData& scatter) { return scatter.bonusGameID != -1; });
}

const PaylineData* SlotTable::payline(int id) const { return findIn(paylines, id, &PaylineData::id); }
const PatternData* SlotTable::pattern(int id) const { return findIn(patterns, id, &PatternData::id); }
const ScatterData* SlotTable::scatter(int id) const { return findIn(scatters, id, &ScatterData::scatterID); }

std::vector<int> SlotTable::cellsOf(const WinningLineData& win) const {
    std::vector<int> cells;
    const PaylineData* line = payline(win.paylineID);
    const PatternData* signs = pattern(win.patternID);
    if (!line || !signs) return cells;
    // Computed in 64 bits, because `shift` and `signCount` come from outside and their sum could
    // overflow an int.
    const int64_t end = int64_t(win.shift) + signs->signCount;
    // With shift 1, three signs and rows 0,1,2,1,0 this visits reels 1 to 3 and gives the cells 6,
    // 12 and 8.
    for (int reel = std::max(win.shift, 0); reel < std::min<int64_t>(end, REELS); ++reel) {
        if (size_t(reel) >= line->rows.size()) continue;
        const int row = line->rows[size_t(reel)];
        if (row >= 0 && row < ROWS) cells.push_back(reel + row * REELS);
    }
    return cells;
}

std::vector<int> SlotTable::cellsOf(const WinningScatterData& win) const {
    std::vector<int> cells;
    const ScatterData* wanted = scatter(win.scatterID);
    // An unknown scatter ends the loop before its first step. Each cell with the scatter's sign is
    // taken, whatever `required` says.
    for (size_t cell = 0; wanted && cell < window.size() && cell < CELLS; ++cell)
        if (window[cell] == wanted->signID) cells.push_back(int(cell));
    return cells;
}

}  // namespace reels
