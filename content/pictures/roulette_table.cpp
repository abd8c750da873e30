/*
 * Builds the picture atlases of the European and the American game. draw() runs addTable once for
 * each: the room goes into one atlas, the printed table, the marker and the controls into another.
 * The rules are added once for both. A Picture pairs a size with a lambda that paints on a Canvas;
 * these lambdas capture by copy or not at all, so they hold no references to the locals of the
 * function that made them. The grid comes from columnAt() and the bet zones, so the print follows
 * the geometry of the game.
 */
#include "content/kit.h"
#include "src/roulette/BetZone.h"

using namespace content;

// Both roulette tables and their controls. The printed tables are drawn from the bet zones of the game.

namespace {

using roulette::BetZone;
using roulette::columnAt;

// The three cell colours have the same values as the pocket colours in roulette_wheel.cpp. Change
// them together, or table and wheel no longer match.
constexpr Color LINES = 0xF6E7BE, CELL_RED = 0xB3141E, CELL_BLACK = 0x17131C, CELL_GREEN = 0x0F7A3C;
constexpr const char* FACE = "URW Gothic Semi-Bold";
constexpr Tint BAIZE{0x3FA06A, 0x1C7548, 0x0D4A32, 0x05261C}, NIGHT{0x4C7FB8, 0x1E4E86, 0x102C58, 0x07152E};

GameStyle style() {
    GameStyle style = GameStyle::house();
    style.button = TURQUOISE;
    return style;
}

// ---------------------------------------------------------------- the printed table

/// The area between two columns and two heights of the printed table.
Shape cell(double left, double right, double top, double bottom) {
    // The sides can slant, because x is asked for separately at the top and at the bottom height.
    // Whole columns are the middles of the numbers, so column 5 reaches from 4.5 to 5.5.
    return polygon({{columnAt(left, top), top},
                    {columnAt(right, top), top},
                    {columnAt(right, bottom), bottom},
                    {columnAt(left, bottom), bottom}});
}

// The sign is filled last, so that neither the shading nor the outline covers it.
void print(Canvas& canvas, const Shape& shape, const Color& color, const Shape& sign, const Color& ink = LINES) {
    canvas.fill(shape, down({color.lighter(0.1), color, color.darker(0.15)}));
    canvas.inner(shape, {0, 0}, 5, {BLACK, 0.35});
    canvas.line(shape, 1.8, LINES);
    canvas.fill(sign, ink);
}

Shape words(const std::string& text, double size, const roulette::Place& middle) {
    return letters(text, size, FACE).moved(middle.x, middle.y);
}

/// The American table is printed slightly lower. `lower` is the difference.
void printNumbers(Canvas& canvas, const std::vector<BetZone>& zones, double lower) {
    // Row 0 is the lowest on the picture and holds 1, 4, 7 and so on. The top of each row is the
    // bottom of the next, which leaves no gap.
    constexpr double TOPS[] = {126, 63, 2}, BOTTOMS[] = {191, 126, 63};
    for (const BetZone& zone : zones) {
        if (zone.type != "Straight") continue;
        const int number = zone.serverIndexes;
        const Color color = zone.color == "red" ? CELL_RED : zone.color == "black" ? CELL_BLACK : CELL_GREEN;
        const std::string text = number == 37 ? "00" : std::to_string(number);
        // Zeros have no place in the grid of three rows: for 0 the row below would be (0 - 1) % 3
        // = -1. They take their outline from the zone and must leave the loop here.
        if (zone.color == "green") {
            std::vector<Point> corners;
            for (const auto& [x, y] : zone.points) corners.push_back({x, y});
            const Shape outline = polygon(corners);
            const Box& box = outline.box();
            // Only half of the box is subtracted, not its position. The outline is centred on
            // zone.pos if its points are measured from the top left corner of the box.
            print(canvas, outline.moved(zone.pos.x - box.width / 2, zone.pos.y - box.height / 2), color,
                  words(text, 28, {zone.pos.x + 4, zone.pos.y}));
            continue;
        }
        // Number 17 gives row 16 % 3 = 1 and column 16 / 3 = 5. The column is divided as an
        // integer before it becomes a double; a fraction would shift the three rows against each
        // other.
        const int row = (number - 1) % 3;
        const double column = (number - 1) / 3;
        // Only the cell is moved by `lower`. The text stands at zone.pos, which is taken as it
        // comes from the zones of this table.
        print(canvas, cell(column - 0.5, column + 0.5, TOPS[row], BOTTOMS[row]).moved(0, lower), color,
              words(text, 24, zone.pos));
    }
    for (int row = 0; row < 3; ++row) {
        const double middle = roulette::ROW_MIDDLES[row];
        // The text is centred at (11.5 + 12.62) / 2 = 12.06. ROW_MIDDLES is the same for both
        // tables, so this text needs `lower` too, unlike the numbers above.
        print(canvas, cell(11.5, 12.62, TOPS[row], BOTTOMS[row]).moved(0, lower), Color(BLACK, 0.15),
              letters("2 to 1", 15, FACE).turned(-84).moved(columnAt(12.06, middle), middle + lower));
    }
}

void printChances(Canvas& canvas) {
    const char* const dozens[] = {"1st 12", "2nd 12", "3rd 12"};
    // A dozen is four columns wide. For i = 1 the field reaches from 3.5 to 7.5 and holds columns
    // 4 to 7, the numbers 13 to 24; its text is centred at 5.5.
    for (int i = 0; i < 3; ++i)
        print(canvas, cell(4 * i - 0.5, 4 * i + 3.5, 191, 232), Color(BLACK, 0.15),
              words(dozens[i], 20, {columnAt(4 * i + 1.5, 212), 212}));
    const char* const chances[] = {"1-18", "EVEN", "", "", "ODD", "19-36"};
    for (int i = 0; i < 6; ++i) {
        const roulette::Place middle{columnAt(2 * i + 0.5, 253), 253};
        const bool isColor = !*chances[i];
        print(canvas, cell(2 * i - 0.5, 2 * i + 1.5, 232, 273), Color(BLACK, 0.15),
              isColor ? suit(Suit::DIAMONDS).scaled(52, 30).moved(middle.x, middle.y) : words(chances[i], 18, middle),
              !isColor ? LINES
              : i == 2 ? CELL_RED.lighter(0.1)
                       : CELL_BLACK);
        // print() only fills the sign, so the diamond gets its outline here. Size and place must
        // equal those above.
        if (isColor) canvas.line(suit(Suit::DIAMONDS).scaled(52, 30).moved(middle.x, middle.y), 1.2, LINES);
    }
}

Picture printedTable(bool isAmerican, const Tint& felt) {
    constexpr Size SIZE{624, 282};
    const std::vector<BetZone> zones = roulette::BetZones(isAmerican).list;
    return {SIZE, [=](Canvas& canvas) {
                const double lower = isAmerican ? 3 : 0;
                // Two shapes, because the "2 to 1" fields reach out to 12.62 only beside the
                // numbers. Below 191 the table ends at 11.5.
                canvas.fill((cell(-0.5, 12.62, 2, 191) + cell(-0.5, 11.5, 191, 273)).moved(0, lower), felt.dark);
                printNumbers(canvas, zones, lower);
                // printChances() knows nothing of `lower`, so the canvas is shifted for it. This
                // has to follow printNumbers(), which adds `lower` itself; otherwise the number
                // cells of the American table would move by 6 instead of 3.
                cairo_translate(canvas.context(), 0, lower);
                printChances(canvas);
            }};
}

/// An animated frame that fades in and out.
std::vector<Picture> marker() {
    constexpr Size SIZE{60, 80};
    constexpr int FRAMES = 18;
    std::vector<Picture> frames;
    for (int frame = 0; frame < FRAMES; ++frame)
        frames.push_back({SIZE, [=](Canvas& canvas) {
                              // Rises from 0 in frame 0 to 1 in frame 9 and is back at 0.03 in
                              // frame 17, so the animation can repeat without a jump.
                              const double glow = 0.5 - 0.5 * std::cos(2 * M_PI * frame / FRAMES);
                              const Shape outline = rectangle({13, 14, 34, 52}, 4);
                              // The glow also fills the inside, which the sheet below cuts out
                              // again. The tint and the lines come after the cut, or it would
                              // remove them from the inside too.
                              canvas.shadow(outline, {0, 0}, 9, Color(CANDLE, 0.25 + 0.75 * glow));
                              // Transparent inside, because the marker lies on the chips that have won.
                              canvas.sheet(
                                  1, [&] { canvas.fill(outline, WHITE); }, CAIRO_OPERATOR_DEST_OUT);
                              canvas.fill(outline, Color(CANDLE, 0.25 * glow));
                              canvas.line(outline, 4.5, GOLD.edge);
                              canvas.line(outline, 3, GOLD.main.mixed(WHITE, glow));
                          }});
    return frames;
}

// ---------------------------------------------------------------- room and controls

Picture room(const std::string& title, const Tint& felt) {
    constexpr Size SIZE{1136, 640};
    return {SIZE, [=](Canvas& canvas) {
                drawFelt(canvas, rectangle(SIZE), felt);
                canvas.shine(0.5, [&] {
                    canvas.fill(ellipse({420, 20, 860, 520}), outward({Color(felt.light, 0.75), Color(felt.light, 0)}));
                });
                const Shape lace = rectangle({92, 78, 1030, 470}, 30);
                canvas.line(lace, 1.5, Color(LINES, 0.4));
                canvas.line(rectangle({98, 84, 1018, 458}, 25), 0.8, Color(LINES, 0.3));
                // Hidden while the large table is open.
                canvas.fill(letters(title, 25, FACE, 5).fitted({642, 430, 256, 17}), Color(LINES, 0.45));
                // The strip with the last numbers covers the left end.
                canvas.place(well(style(), {110, 62}), {78, 475});
                canvas.place(topBar(style(), {238, 568, 898}), {});
            }};
}

Picture controlBar() {
    constexpr Size SIZE{1136, 151};
    // The panel reaches past the picture on the right (488 + 720 = 1208) and at the bottom (32 +
    // 190 = 222), so only its upper left corner is seen rounded.
    return {SIZE, [](Canvas& canvas) { drawPanel(canvas, style(), rectangle({488, 32, 720, 190}, 34), 5); }};
}

// `body` may reach beyond `size`, and the part outside is cut off. The strip for the last numbers
// starts at -14 and ends at 604 in a height of 580, so its left and lower edges vanish.
Picture sideStrip(const Size& size, const Box& body) {
    return {size, [=](Canvas& canvas) {
                const Shape strip = rectangle(body, 16);
                canvas.shadow(strip, {0, 2}, 5, {BLACK, 0.6});
                canvas.fill(strip, across({0x12060F, 0x2A1018, 0x12060F}));
                canvas.inner(strip, {0, 3}, 6, BLACK);
                metalEdging(canvas, strip, 3, BRASS);
            }};
}

Picture lastNumbers() {
    const Picture strip = sideStrip({94, 580}, {-14, 4, 101, 600});
    return {strip.size, [=](Canvas& canvas) {
                canvas.place(strip, {});
                drawTitle(canvas, letters("LAST", 16, FACE).moved(57, 27), GOLD, 1.5);
            }};
}

Picture statistics() {
    constexpr Size SIZE{375, 540};
    return {SIZE, [=](Canvas& canvas) {
                canvas.place(drawer(style(), SIZE), {});
                // Ends at 58 + 520 = 578, below the picture, so the lower corners aren't seen.
                const Shape page = rectangle({18, 58, 339, 520}, 14);
                canvas.fill(page, down({{0x12060F, 0.85}, {0x2A1018, 0.85}}));
                canvas.inner(page, {0, 3}, 7, BLACK);
                for (const double y : {151.0, 243.0, 335.0})
                    canvas.fill(rectangle({40, y, 295, 1.5}), Color(BRASS.main, 0.6));
            }};
}

/// A large round button. The corner of the stage cuts it off.
Picture dome(const Tint& tint, double scale = 1) {
    constexpr Size SIZE{300, 310};
    GameStyle look = style();
    look.button = tint;
    // Centred in a picture of fixed size, so that a scaled button shrinks towards its own middle:
    // 0.95 gives 245.1 instead of 258.
    return {SIZE, [=](Canvas& canvas) { canvas.placeCentred(spinButton(look, 258 * scale), {150, 155}); }};
}

Picture tapToBet() {
    constexpr Size SIZE{250, 48};
    return {SIZE, [=](Canvas& canvas) {
                canvas.place(button(SIZE, ORANGE), {});
                drawTitle(canvas, letters("TAP TO BET", 26).fitted({30, 11, 190, 19}), style().lettering, 2.4);
            }};
}

/// The button that leads back to the wheel.
Picture wheelButton() {
    constexpr double SIDE = 62;
    constexpr Point HUB{SIDE / 2, SIDE / 2 - 2};
    return {{SIDE, SIDE}, [=](Canvas& canvas) {
                // The disc of radius 0.01 stands in the place of a sign and is practically
                // invisible. The small wheel is drawn over it.
                canvas.place(roundButton(SIDE, TURQUOISE, disc({}, 0.01)), {});
                canvas.rim(disc(HUB, 19), 2, BRASS.light);
                // Twelve slices of 30 degrees. Because the number is even, the green slice has red
                // neighbours on both sides (1 and 11), and no two equal colours touch.
                for (int i = 0; i < 12; ++i)
                    canvas.fill(slice(HUB, 19, 0, i * 30, i * 30 + 30), i == 0  ? CELL_GREEN
                                                                        : i % 2 ? CELL_RED
                                                                                : CELL_BLACK);
                canvas.fill(disc(HUB, 11), outward({WOOD.light, WOOD.main}));
                canvas.line(disc(HUB, 11), 1.5, BRASS.light);
                canvas.fill(disc(HUB, 4), outward({WHITE, BRASS.light, BRASS.main}));
                canvas.fill(disc(around(HUB, 15, 45), 3), WHITE);
            }};
}

/// Chips with a margin that enlarges their hit areas.
std::vector<Picture> roomyChips() {
    constexpr Size CHIP{36, 30}, ROOM{62, 60};
    std::vector<Picture> roomy;
    for (const Picture& chip : chips(CHIP, {10000, 5000, 1000, 500, 100, 25, 10, 5, 1, 0.5}))
        roomy.push_back({ROOM, [=](Canvas& canvas) {
                             canvas.place(chip, {(ROOM.width - CHIP.width) / 2, (ROOM.height - CHIP.height) / 2});
                         }});
    return roomy;
}

void addControls(Atlas& atlas) {
    const auto addButton = [&](const std::string& name, const std::string& text, const Tint& tint) {
        GameStyle look = style();
        look.button = tint;
        atlas.add("Roulette_controls_hud_" + name + "_", plates(look, {130, 72}, text));
    };
    addButton("double", "DOUBLE", TURQUOISE);
    addButton("undo", "UNDO", TURQUOISE);
    addButton("rebet", "REBET", GREEN);
    addButton("rebetSpin", "REBET & SPIN", GREEN);
    addButton("clearall", "CLEAR ALL", RED);
    atlas.add("Roulette_controls_hud_spin_", std::vector<Picture>{dome(GREEN), dome(GREEN, 0.95)});
    atlas.add("BigSpinDisabledBtn", dome(COAL));
    atlas.add("Roulette_controls_bg", controlBar());
    atlas.add("Roulette_controls_chipsBtn_", roomyChips());
    atlas.add("ChipsBG", sideStrip({90, 392}, {5, 4, 110, 382}));
    atlas.add("PreviousNumbersBg", lastNumbers());
    atlas.add("Phone_RedivAvizaz_Roulette_StatsPanel", statistics());
    // The app rotates this picture by 180 degrees. Then the arrows are on both sides of the status line.
    atlas.add("uparrow", {{340, 44}, [](Canvas& canvas) {
                              // Symmetric in x, because 340 - 324 = 16. The half turn swaps the
                              // arrows, reverses them and changes their height from 17 to 44 - 17
                              // = 27.
                              for (const double x : {16.0, 324.0})
                                  drawTitle(canvas, arrow().turned(90).scaled(24, 13).moved(x, 17), GOLD, 2);
                          }});
    atlas.add("minimize", wheelButton());
    atlas.add("TapToBet", tapToBet());
    addTableButtons(atlas, style());
}

// HTML for the rules page. The odds are plain text and aren't taken from the bet zones, so they
// must be kept in step with the game by hand. They follow 36 / n - 1 for n numbers: a corner pays
// 36 / 4 - 1 = 8. Five numbers would give 6.2 and pay 6.
constexpr const char* RULES = R"(
<p>A ball runs round a wheel with a pocket for each number. Put chips on the numbers, or on what several of them share,
and press SPIN. The European wheel has one zero, the American one two.</p>
<h2>Bets on numbers</h2>
<table>
<tr><th>Bet</th><th>Where the chip lies</th><th>Pays</th></tr>
<tr><td>Straight</td><td>on a number</td><td>35 to 1</td></tr>
<tr><td>Split</td><td>on the line between two</td><td>17 to 1</td></tr>
<tr><td>Street</td><td>below a row of three, or between a zero and two others</td><td>11 to 1</td></tr>
<tr><td>Corner</td><td>where four meet; for 0, 1, 2 and 3 on the lower corner between 0 and 1</td><td>8 to 1</td></tr>
<tr><td>Five</td><td>on the lower corner between 0 and 1, for 0, 00, 1, 2 and 3; American wheel only</td><td>6 to 1</td></tr>
<tr><td>Six</td><td>below the line between two rows</td><td>5 to 1</td></tr>
</table>
<h2>Bets beside the numbers</h2>
<table>
<tr><th>Bet</th><th>Wins with</th><th>Pays</th></tr>
<tr><td>Column</td><td>twelve numbers in a line</td><td>2 to 1</td></tr>
<tr><td>Dozen</td><td>1 to 12, 13 to 24, or 25 to 36</td><td>2 to 1</td></tr>
<tr><td>Red or black, odd or even, 1–18 or 19–36</td><td>half of the numbers</td><td>1 to 1</td></tr>
</table>
<p>A winning bet comes back with its win. When a zero comes, only bets on it win.</p>
)";

}  // namespace

void draw(Album& album) {
    const auto addTable = [&](const std::string& package, const std::string& name, const std::string& title,
                              const Tint& felt, bool isAmerican) {
        const std::string folder = PACKAGES + "games/roulette/" + package + "/textures/";
        album.atlas(folder + "room", SOFT).add("TovraRoulettePhoneBoardLayout", room(title, felt));
        Atlas& atlas = album.atlas(folder + "table");
        atlas.add(name, printedTable(isAmerican, felt));
        atlas.add("Roulette_table_selected_number_", marker());
        addControls(atlas);
    };
    addTable("european", "Roulette_table_numbers_mc", "EUROPEAN ROULETTE", BAIZE, false);
    addTable("american", "am_roulette_table", "AMERICAN ROULETTE", NIGHT, true);
    addRules(album, "roulette", "Roulette", RULES);
}
