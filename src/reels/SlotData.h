#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace reels {

// How the server describes a slot machine, each thing in a short text, and what it says was won.

constexpr int REELS = 5, ROWS = 3, CELLS = REELS * ROWS;

/// "8,10,12"; what is empty is left out.
std::vector<int> numbersIn(std::string_view text);

/// A symbol.
struct SignData {
    int id = -1;
    std::string name, wild, scatter, embedMultiple;

    /// "5|Crown|0|0|1"; nothing for a text of another shape.
    static std::optional<SignData> read(std::string_view text);
};

/// A line across the reels: the row it crosses on each, 0 the uppermost.
struct PaylineData {
    int id = -1;
    std::vector<int> rows;

    /// "4:5:0,1,2,1,0"
    static std::optional<PaylineData> read(std::string_view text);
};

/// Signs that pay when they stand side by side on a line.
struct PatternData {
    int id = -1;
    /// In coins.
    std::string coinCost;
    bool isBonus = false;
    int signCount = -1;
    std::vector<int> signs;

    /// "223|25000|0|5|8,8,8,8,8,"
    static PatternData read(std::string_view text);
};

/// A sign that pays or awards wherever it lands.
struct ScatterData {
    int scatterID = 0, signID = 0, required = 0;
    /// −1 for none.
    int bonusGameID = 0;
    int freeSpins = 0;
    /// Of the free spins; without them, what it pays in times the bet.
    int multiplier = 0;

    /// "29|9|2|-1|5|1"
    static ScatterData read(std::string_view text);
};

struct WinningLineData {
    int patternID = -1, paylineID = -1;
    /// The reel on which the pattern begins.
    int shift = -1;
    int64_t coins = 0, multiplier = 0;

    int64_t amount() const { return multiplier * coins; }
    /// The best are shown first. One without an amount stands for something else than chips, and leads.
    int64_t rank() const { return amount() == 0 ? std::numeric_limits<int64_t>::max() : amount(); }
};

struct WinningScatterData {
    int scatterID = -1, signs = -1, freeSpins = 0, spinsMultiplier = 0, bonusGameID = -1;
    int64_t coins = 0, multiplier = 0;
    /// What else the player could have picked, where there is a choice.
    std::vector<int> freeSpinsOptions, multiplierOptions;

    int64_t amount() const { return multiplier * coins; }
};

/// A machine's table as its server describes it, and the spin that it shows.
struct SlotTable {
    std::string currency;
    /// The values that a coin can have, in hundredths.
    std::vector<int64_t> denominations;
    std::vector<SignData> signs;
    std::vector<PaylineData> paylines;
    std::vector<PatternData> patterns;
    std::vector<ScatterData> scatters;
    /// Sign ids row by row from the top: reel r in row w is number r + 5 w.
    std::vector<int> window;
    std::vector<WinningLineData> winningLines;
    std::vector<WinningScatterData> winningScatters;

    bool hasBonusGame() const;
    /// Null for an id that the server never described.
    const PaylineData* payline(int id) const;
    const PatternData* pattern(int id) const;
    const ScatterData* scatter(int id) const;

    /// Which cells of the window a win covers; those outside it are left out.
    std::vector<int> cellsOf(const WinningLineData& win) const;
    std::vector<int> cellsOf(const WinningScatterData& win) const;
};

}  // namespace reels
