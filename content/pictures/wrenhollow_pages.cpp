/*
 * Draws the welcome page and the three pages of the pay table. The drawings are stored as
 * functions inside Pictures, which draw() at the end hands to one atlas. Payouts and line patterns
 * are read from `PAYS` and `LINES`, so those pages follow the server's tables, while the texts,
 * such as the number of free spins, are fixed here and have to be kept in step by hand.
 */
#include "content/pictures/wrenhollow.h"

#include "localserver/tables/Wrenhollow.h"

using namespace wrenhollow;

// The welcome page and the pay table of Wrenhollow.

namespace {

void drawSplash(Canvas& canvas) {
    const Size size{920, 480};
    const Shape page = rectangle({10, 10, 900, 467}, 36);
    drawPalePage(canvas, page);
    canvas.within(rectangle({22, 22, 876, 332}, 26), [&] {
        // The scene is drawn larger than the clip, which cuts it off at y 354 instead of squeezing
        // it. The veil after it darkens towards the bottom, where the white captions at 316 and
        // 334 need contrast.
        drawHarbour(canvas, {920, 560});
        canvas.fill(rectangle({22, 60, 876, 294}), down({Color(MARINE.edge, 0.1), Color(MARINE.edge, 0.6)}));
    });
    drawName(canvas, {260, 30, 400, 84}, 8);
    // Frames behind the animated symbols for free spins, wheel and wild.
    constexpr std::pair<const char*, const char*> FEATURES[] = {{"Up to 50 free spins", "with line wins up to x10"},
                                                                {"Three rings lead", "to three jackpots"},
                                                                {"Takes the place", "of nearly any symbol"}};
    for (int i = 0; i < 3; ++i) {
        const double x = size.width / 2 + (i - 1) * 240;
        const Shape frame = rectangle({x - 82, 158, 164, 140}, 16);
        canvas.fill(frame, down({WHITE, SAND.main}));
        metalEdging(canvas, frame, 5, GOLD);
        canvas.fill(letters(FEATURES[i].first, 17, TEXT_FONT).moved(x, 316), WHITE);
        canvas.fill(letters(FEATURES[i].second, 17, TEXT_FONT).moved(x, 334), WHITE);
    }
}

constexpr Size PAGE{900, 420};

void drawPage(Canvas& canvas, const std::string& title) {
    const Shape page = rectangle(Box(PAGE).inset(10), 30);
    drawPanel(canvas, STYLE, page, 7);
    canvas.fill(rectangle(Box(PAGE).inset(24, 60, 24, 66), 16), Color(MARINE.edge, 0.6));
    drawWords(canvas, STYLE, title, {150, 24, 600, 26}, 3);
}

void write(Canvas& canvas, const std::string& text, double size, const Point& left, const Color& color = WHITE) {
    // The letters are centred on their origin, so half their width is added to make `left` the
    // start of the text.
    const Shape words = letters(text, size, TEXT_FONT);
    canvas.fill(words.moved(left.x + words.box().width / 2, left.y), color);
}

Picture pays() {
    return {PAGE, [](Canvas& canvas) {
                drawPage(canvas, "MULTIPLY BY YOUR BET PER LINE");
                for (int symbol = 0; symbol < 8; ++symbol) {
                    // The best symbol comes first.
                    const int sign = 7 - symbol;
                    // Two rows of four. Place 5 shows sign 2 at x 248, y 214. The same index goes
                    // into SYMBOLS and PAYS, so both must list the symbols in one order.
                    const double x = 40 + symbol % 4 * 208, y = 72 + symbol / 4 * 142;
                    placeSymbol(canvas, SYMBOLS[sign], MARINE.edge, {x + 52, y + 62}, 0.86);
                    for (int count = 5; count >= 3; --count) {
                        const double line = y + 34 + (5 - count) * 29;
                        write(canvas, std::to_string(count), 17, {x + 112, line}, GOLD.main);
                        // Column 0 of the table is for three symbols and column 2 for five, hence
                        // the 3 taken off.
                        write(canvas, std::to_string(wrenhollow::PAYS[sign][count - 3]), 20, {x + 132, line});
                    }
                }
            }};
}

Picture features() {
    return {PAGE, [](Canvas& canvas) {
                drawPage(canvas, "FEATURES");
                struct Feature {
                    Symbol symbol;
                    std::vector<const char*> lines;
                };
                const Feature FEATURES[] = {
                    {sun, {"WILD", "Takes the place of any symbol but FREE SPINS and WHEEL BONUS."}},
                    {parasol,
                     {"FREE SPINS", "Three or more anywhere: pick your 8 to 50 free spins, and what",
                      "their line wins are multiplied by, from 2 to 10."}},
                    {helm,
                     {"WHEEL BONUS", "Three side by side on reels 2, 3 and 4 of a line you play open the wheel.",
                      "A number pays that many times the total bet, an arrow leads further in.",
                      "RAPID JACKPOT on the middle ring, SUPER and MEGA on the inner one."}}};
                double y = 106;
                for (const Feature& feature : FEATURES) {
                    placeSymbol(canvas, feature.symbol, MARINE.edge, {96, y + 8}, 0.78);
                    // Starts the block higher the more lines it has, so that it stays level with
                    // its symbol: two lines around y 106 begin at 95, three lines around 204 at
                    // 182. The list needs at least its title, as the unsigned size would wrap
                    // around at 0 - 1.
                    double line = y - (feature.lines.size() - 1) * 11.0;
                    for (const char* text : feature.lines) {
                        const bool isTitle = text == feature.lines.front();
                        write(canvas, text, isTitle ? 20 : 16, {176, line}, isTitle ? GOLD.main : WHITE);
                        line += 24;
                    }
                    y += 98;
                }
            }};
}

Picture lines() {
    return {PAGE, [](Canvas& canvas) {
                drawPage(canvas, "27 LINES");
                int number = 0;
                for (const auto& rows : wrenhollow::LINES) {
                    // Nine small grids to a row. `number` still counts from 0 here; the increment
                    // in the label below makes the first one read 1.
                    const double x = 46 + number % 9 * 91, y = 74 + number / 9 * 94;
                    for (int cell = 0; cell < 15; ++cell) {
                        // `rows` holds one row index per reel. Cell 7 is reel 2, row 1, both
                        // counted from 0, and lights up if rows[2] is 1.
                        const bool isOn = rows[cell % 5] == cell / 5;
                        canvas.fill(rectangle({x + cell % 5 * 15.0, y + cell / 5 * 15.0, 13, 13}, 3),
                                    isOn ? GOLD.main : Color(WHITE, 0.18));
                    }
                    canvas.fill(letters(std::to_string(++number), 17, TEXT_FONT).moved(x + 37, y + 62), WHITE);
                }
            }};
}

}  // namespace

void draw(Album& album) {
    Atlas& atlas = album.atlas(TEXTURES + "wrenhollow_pages", SOFT);
    atlas.add(WORD + "splashScreen_bg", {{920, 480}, drawSplash});
    // The three pages share one name, so their order in the list tells them apart.
    atlas.add(WORD + "paytableScreen_", {pays(), features(), lines()});
}
