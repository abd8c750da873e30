/*
 * Lays out the pay table, the payline diagrams and the rules as static pages, from the table
 * description and the fonts and textures in `config`. Each build() places its content through the
 * shared addTitle and addText. The pay table sorts payouts, counts and multipliers into columns
 * and pairs them with fixed positions by rank, not by symbol id. Its one order to keep is that the
 * common payout font is measured before any text that uses it is added.
 */
#include "slots/PaytablePages.h"

#include "platform/display/Quad.h"
#include "platform/display/RoundedRectangle.h"

namespace slots {

namespace {

constexpr double SYMBOL_SCALE = 0.8;
// LINE_SYMBOLS is the number of payout columns, and FREE_SPIN_ROWS the number of free spin
// entries, which stand side by side.
constexpr int LINE_SYMBOLS = 8, FREE_SPIN_ROWS = 3, MAX_LINES = 20;

// Positions on the pay table. A rectangle's width and height are the distances to the next entry.
constexpr Rectangle SYMBOLS{185, 120, 115}, COUNTS{100, 190, 0, 45}, PAYOUTS{180, 190, 115, 45};
constexpr double HEADERS_Y = 340, DESCRIPTIONS_Y = 385;
constexpr Point FREE_SPINS_SYMBOL{150, 465}, SCATTER_SYMBOL{645, 465}, WILD_SYMBOL{925, 465};
constexpr Rectangle FREE_SPIN_COUNTS{215, 430, 110}, FREE_SPIN_WINS{250, 460, 110}, FREE_SPIN_TIMES{250, 490, 110};
constexpr Point SCATTER_COUNT{735, 430}, SCATTER_WIN{780, 460}, SCATTER_TIMES{780, 490};

constexpr const char* RULES =
    "This is an ANY sequence slot.\n"
    "Wins only occur on lines that have been selected,\n"
    "sequences can start on any reel.\n"
    "Wins are multiplied by the amount staked per pay-line.\n"
    "Coinciding wins on different selected lines\n"
    "are all added to your total.\n"
    "Only the highest win on each winning line is paid.\n"
    "The payout is your LINE stake times the SYMBOL multiplier.\n"
    "MALFUNCTION VOIDS ALL PAYS";

/// A sorted column of values. Rows beyond the last value are empty.
class Column {
public:
    // Sorts after each insertion, so values may come in any order, and equal values are kept.
    // Adding 50, 10, 50 gives 10, 50, 50.
    void add(double value) {
        values.push_back(value);
        std::ranges::sort(values);
    }
    std::optional<double> operator[](size_t row) const {
        return row < values.size() ? std::optional(values[row]) : std::nullopt;
    }

private:
    std::vector<double> values;
};

// Rounds to the nearest whole number, so 2.6 becomes "3".
std::string text(double number) { return std::to_string(std::lround(number)); }

}  // namespace

void PaytablePage::addTitle(const std::string& title) {
    addText(title, STAGE_WIDTH / 2, 40, config.fontManager.fontPaytableTitles, STAGE_WIDTH);
    setTouchable(false);
}

std::shared_ptr<TextFieldFilters> PaytablePage::addText(const std::string& text, double x, double y,
                                                        const SSFonts& font, double width, int lines) {
    // The box gets 1.35 font sizes of height per line: a font of size 20 with two lines makes it
    // 54 high.
    const auto field = add<TextFieldFilters>(width, font.size * 1.35 * lines, text, font);
    field->moveTo(x, y);
    return field;
}

// ---------------------------------------------------------------- pay table

void SlotPaytable::build() {
    // Backgrounds come first so that the symbols and texts added later are drawn on top of them.
    addBackgrounds();
    addSymbols();
    addTitle("Slot Paytable");
    // The payouts, free spins and scatter texts all use this font, so it has to be set before they
    // are added.
    payoutFont = fittingPayoutFont();
    addPayouts();
    addFreeSpins();
    addScatter();
    flatten();
}

/// The backgrounds of the rows of payouts and of the special symbols below.
void SlotPaytable::addBackgrounds() {
    constexpr double PAYOUTS_LEFT = 40, PAYOUTS_WIDTH = 1058, TOP = 321, HEIGHT = 206;
    const auto addBackground = [this](const Rectangle& place, double alpha) {
        const auto background = add<RoundedRectangle>(place.width, place.height, 12);
        background->setAlpha(alpha);
        background->moveTo(place.x, place.y);
    };
    // PAYOUTS.y is the middle of the first row, so a strip starts half a row above it. Row 0
    // covers 169.5 to 210.5 and row 1 starts at 214.5, which leaves a gap of 4 between strips.
    for (int row = 0; row < 3; ++row)
        addBackground({PAYOUTS_LEFT, PAYOUTS.y + (row - 0.5) * PAYOUTS.height + 2, PAYOUTS_WIDTH, PAYOUTS.height - 4},
                      row % 2 ? 0.06 : 0.13);
    addBackground({PAYOUTS_LEFT, TOP, PAYOUTS_WIDTH, HEIGHT}, 0.08);
}

void SlotPaytable::addSymbols() {
    look = {.symbols = config.textureManager.symbols};
    const auto addSymbol = [&](int sign, const Point& place) {
        const auto symbol = add<SlotSymbol>(look);
        symbol->setSign(sign);
        symbol->setScale(SYMBOL_SCALE);
        symbol->moveTo(place.x, place.y);
    };
    // Signs count from 1, so sign 1 stands at x 185 and sign 8 at 185 + 7 * 115 = 990.
    for (int sign = 1; sign <= LINE_SYMBOLS; ++sign)
        addSymbol(sign, {SYMBOLS.x + (sign - 1) * SYMBOLS.width, SYMBOLS.y});
    addSymbol(9, FREE_SPINS_SYMBOL);
    addSymbol(10, WILD_SYMBOL);
    addSymbol(11, SCATTER_SYMBOL);

    const auto& fonts = config.fontManager;
    addText("FREE SPINS", FREE_SPINS_SYMBOL.x + 40, HEADERS_Y, fonts.fontPaytableHeaders);
    addText("SCATTER", SCATTER_SYMBOL.x, HEADERS_Y, fonts.fontPaytableHeaders);
    addText("WILD", WILD_SYMBOL.x, HEADERS_Y, fonts.fontPaytableHeaders);
    addText(
        "FREE SPINS AND SCATTER WINS OCCUR WHEN THERE ARE\nTWO OR MORE SYMBOLS IN ANY POSITION IN THE SPIN RESULTS.",
        (FREE_SPINS_SYMBOL.x + SCATTER_SYMBOL.x) / 2, DESCRIPTIONS_Y, fonts.fontPaytableFreeScatDesc, 640, 2)
        ->setAutoScale(true);
    addText("REPLACES ANY SYMBOL EXCEPT\nFREE SPINS AND SCATTERS.", WILD_SYMBOL.x, DESCRIPTIONS_Y,
            fonts.fontPaytableWildDesc, 340, 2)
        ->setAutoScale(true);
}

/// The font size of all payouts, chosen so that the longest one fits its column.
SSFonts SlotPaytable::fittingPayoutFont() const {
    constexpr double GAP = 16;
    SSFonts font = config.fontManager.fontPaytablePayouts;
    for (const PatternData& pattern : config.table.patterns) {
        const auto pay =
            make<TextField>(PAYOUTS.width, font.size * 1.35, "x" + text(std::atof(pattern.coinCost.c_str())), font);
        pay->setAutoSize(AutoSize::HORIZONTAL);
        // The factor is capped at 1, so the font only ever shrinks, and each later payout is
        // measured at the size reached so far. With 99 usable units, a payout 132 wide at size 40
        // reduces the font to 30. The size is cut to a whole number, which errs on the small side.
        font.size = int(font.size * std::min(1.0, (PAYOUTS.width - GAP) / pay->width()));
    }
    return font;
}

/// The payouts of each row in ascending order, one below each symbol.
void SlotPaytable::addPayouts() {
    for (int signs = 3; signs <= REELS; ++signs) {
        // The row for three signs is at y 190, the one for four at 235.
        const double y = PAYOUTS.y + (signs - 3) * PAYOUTS.height;
        addText(text(signs), COUNTS.x, y, payoutFont, 60);
        Column pays;
        for (const PatternData& pattern : config.table.patterns)
            if (pattern.signCount == signs) pays.add(std::atof(pattern.coinCost.c_str()));
        // The smallest payout goes below sign 1, the next below sign 2, so this relies on the
        // signs being numbered by rising value. With fewer than eight payouts the columns on the
        // right stay empty, and those beyond the eighth are not shown.
        for (int symbol = 0; symbol < LINE_SYMBOLS; ++symbol)
            if (const auto pay = pays[size_t(symbol)])
                addText("x" + text(*pay), PAYOUTS.x + symbol * PAYOUTS.width, y, payoutFont, PAYOUTS.width);
    }
}

// The three columns are sorted independently. Their rows belong together as long as more symbols
// never give fewer spins or a smaller multiplier.
void SlotPaytable::addFreeSpins() {
    Column counts, wins, times;
    for (const ScatterData& scatter : config.table.scatters) {
        // Entries without free spins are plain scatter wins, which addScatter shows.
        if (scatter.freeSpins <= 0) continue;
        counts.add(scatter.required);
        wins.add(scatter.freeSpins);
        times.add(scatter.multiplier);
    }
    // The smallest multiplier decides the wording for all entries: only if it is above 1 do they
    // read like "SPINS @ x3". Without any entry it counts as 1.
    const bool isMultiplied = times[0].value_or(1) > 1;
    for (size_t row = 0; row < FREE_SPIN_ROWS; ++row) {
        const double shift = double(row) * FREE_SPIN_COUNTS.width;
        addText(wins[row] ? text(*wins[row]) : "N/A", FREE_SPIN_WINS.x + shift, FREE_SPIN_WINS.y, payoutFont, 100);
        // All three columns have the same length, so this check also covers the multiplier read
        // below. An absent entry shows just "N/A".
        if (!counts[row]) continue;
        addText("x" + text(*counts[row]), FREE_SPIN_COUNTS.x + shift, FREE_SPIN_COUNTS.y, payoutFont, 60);
        addText(isMultiplied ? "SPINS @ x" + text(*times[row]) : "SPINS", FREE_SPIN_TIMES.x + shift, FREE_SPIN_TIMES.y,
                payoutFont, 88)
            ->shrinkToFit();
    }
}

void SlotPaytable::addScatter() {
    Column counts, pays;
    for (const ScatterData& scatter : config.table.scatters) {
        if (scatter.freeSpins > 0) continue;
        counts.add(scatter.required);
        pays.add(scatter.multiplier);
    }
    // These words stand if there is a bonus game. Otherwise they are replaced by the lowest count
    // and the lowest pay of the scatter entries.
    std::array<std::string, 3> words{"2 OR MORE", "TRIGGERS", "BONUS GAME"};
    if (!config.table.hasBonusGame()) {
        const double pay = pays[0].value_or(0);
        words = {counts[0] ? "x" + text(*counts[0]) : "", pay > 1 ? text(pay) + "x" : "5x", "TOTAL BET"};
    }
    // The bonus text is wider than a count such as "x3", so it is lined up with the two texts
    // below it instead of standing further left.
    const Point places[] = {
        {config.table.hasBonusGame() ? SCATTER_WIN.x : SCATTER_COUNT.x, SCATTER_COUNT.y}, SCATTER_WIN, SCATTER_TIMES};
    for (size_t i = 0; i < words.size(); ++i)
        addText(words[i], places[i].x, places[i].y, payoutFont, 150)->shrinkToFit();
}

// ---------------------------------------------------------------- paylines

void SlotPaylines::build() {
    addTitle("Slot Paylines");
    // Lines are numbered from 1 by their place in the list. Those after the twentieth get no
    // diagram, as 20 fill the five rows of four.
    int number = 0;
    for (const PaylineData& line : config.table.paylines)
        if (number < MAX_LINES) addLine(line, ++number);
    flatten();
}

void SlotPaylines::addLine(const PaylineData& line, int number) {
    constexpr double SIDE = 20, SPACING = 22;
    // Four diagrams per row, 80 apart vertically. Number 6 gives column 5 % 4 + 1 = 2 and row 5 /
    // 4 = 1, so it stands in the second column at y 220.
    const Point origin{STAGE_WIDTH / 5 * ((number - 1) % 4 + 1) - 35, 140.0 + 80 * ((number - 1) / 4)};
    addText(std::to_string(number), origin.x - 30, origin.y, config.fontManager.fontPaytablePaylines, 54)
        ->setAutoScale(true);
    for (int reel = 0; reel < REELS; ++reel)
        for (int row = 0; row < ROWS; ++row) {
            // `rows` holds one row index per reel. If it is shorter than the number of reels, the
            // remaining reels have no white square.
            const bool isOnLine = size_t(reel) < line.rows.size() && line.rows[size_t(reel)] == row;
            add<Quad>(SIDE, SIDE, isOnLine ? WHITE : 0x808080)
                ->moveTo(origin.x + reel * SPACING, origin.y - 32 + row * SPACING);
        }
}

// ---------------------------------------------------------------- rules

void SlotRules::build() {
    addTitle("Slot Rules");
    const auto& fonts = config.fontManager;
    const size_t lines = config.table.paylines.size();
    addText("This Slot Machine is a five-reel, " + (lines ? std::to_string(lines) : "??") + " line slot. ",
            STAGE_WIDTH / 2, 100, fonts.fontPaytableRulesHeader, STAGE_WIDTH);
    const auto body = addText(RULES, STAGE_WIDTH / 2, 330, fonts.fontPaytableRulesBody, STAGE_WIDTH - 60, 9);
    body->setHeight(400);
    // addText made the box for nine lines of text. After the height is fixed at 400, the pivot has
    // to move to its new middle, and only then is the text shrunk to that final box.
    body->setPivot(body->width() / 2, 200);
    body->shrinkToFit();
}

}  // namespace slots
