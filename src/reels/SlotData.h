#pragma once

namespace reels {

// The server's description of a slot machine, each entry as a short text, and the wins that it reports.

constexpr int REELS = 5, ROWS = 3, CELLS = REELS * ROWS;

/// Parses a list such as "8,10,12". Empty entries are skipped.
std::vector<int> parseNumbers(std::string_view text);

/// A symbol on the reels. The protocol calls it a sign.
struct SignData {
    int id = -1;
    std::string name, wild, scatter, embedMultiple;

    /// Parses "5|Crown|0|0|1". Returns nothing if the number of fields is wrong.
    static std::optional<SignData> read(std::string_view text);
};

/// A payline: its row on each reel, with 0 for the top row.
struct PaylineData {
    int id = -1;
    std::vector<int> rows;

    /// Parses "4:5:0,1,2,1,0": the id, the number of reels and the rows.
    static std::optional<PaylineData> read(std::string_view text);
};

/// A sequence of signs that pays if it appears on a payline.
struct PatternData {
    int id = -1;
    /// The payout in coins, as a decimal number.
    std::string coinCost;
    bool isBonus = false;
    int signCount = -1;
    std::vector<int> signs;

    /// Parses "223|25000|0|5|8,8,8,8,8,".
    static PatternData read(std::string_view text);
};

/// A sign that pays or awards free spins at any position.
struct ScatterData {
    int scatterID = 0, signID = 0, required = 0;
    /// −1 if the scatter starts no bonus game.
    int bonusGameID = 0;
    int freeSpins = 0;
    /// With free spins, the multiplier of their wins. Otherwise the payout as a multiple of the bet.
    int multiplier = 0;

    /// Parses "29|9|2|-1|5|1".
    static ScatterData read(std::string_view text);
};

struct WinningLineData {
    int patternID = -1, paylineID = -1;
    /// The reel on which the pattern begins.
    int shift = -1;
    int64_t coins = 0, multiplier = 0;

    int64_t amount() const { return multiplier * coins; }
    /// Sort key: higher amounts are shown first. A win without an amount is a prize other than chips, and comes before
    /// all others.
    int64_t rank() const { return amount() == 0 ? std::numeric_limits<int64_t>::max() : amount(); }
};

struct WinningScatterData {
    int scatterID = -1, signs = -1, freeSpins = 0, spinsMultiplier = 0, bonusGameID = -1;
    int64_t coins = 0, multiplier = 0;
    /// The other counts and multipliers that were available, if the player may pick one.
    std::vector<int> freeSpinsOptions, multiplierOptions;

    int64_t amount() const { return multiplier * coins; }
};

/// The server's description of a machine, and the result of the current spin.
struct SlotTable {
    std::string currency;
    /// The selectable coin values, in hundredths.
    std::vector<int64_t> denominations;
    std::vector<SignData> signs;
    std::vector<PaylineData> paylines;
    std::vector<PatternData> patterns;
    std::vector<ScatterData> scatters;
    /// Sign ids by row, starting at the top: the sign of reel r in row w has index r + 5 w.
    std::vector<int> window;
    std::vector<WinningLineData> winningLines;
    std::vector<WinningScatterData> winningScatters;

    bool hasBonusGame() const;
    /// Return null for an unknown id.
    const PaylineData* payline(int id) const;
    const PatternData* pattern(int id) const;
    const ScatterData* scatter(int id) const;

    /// The indices in `window` that a win covers. Positions outside the window are left out.
    std::vector<int> cellsOf(const WinningLineData& win) const;
    std::vector<int> cellsOf(const WinningScatterData& win) const;
};

}  // namespace reels
