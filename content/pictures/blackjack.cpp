/*
 * Paints the table of a blackjack game in code: the felt with its print, the rail, the betting
 * spots, shoes, trays, labels and buttons. A picture is a size together with a function that
 * paints it; small functions build such pairs, and draw() enters them into four atlases under the
 * names of their textures. The painting functions capture what they need by value, because they
 * can run after the function that made them has returned. Coordinates are local to each picture,
 * with y growing downwards, and several shapes reach beyond the picture on purpose, to hide an
 * edge.
 */
#include "content/kit.h"
#include "src/blackjack/TablePictures.h"

using namespace content;

// The blackjack table: plum-coloured felt with a brass-coloured print, and a wooden rail.

namespace {

const std::string FOLDER = PACKAGES + "games/blackjack/spblackjack/textures/", PREFIX = "Tovra_SPBlackJack_";
constexpr Size STAGE{1136, 640};
constexpr double MIDDLE = STAGE.width / 2;
constexpr Color PRINT = 0xE9C070;

// ---------------------------------------------------------------- the felt

/// The light comes from a lamp above the dealer.
void drawCloth(Canvas& canvas) {
    drawFelt(canvas, rectangle(canvas.box()), PLUM_FELT);
    // Both ellipses end in a fully transparent stop, so the light fades out without a visible rim.
    // The wide one is centred at (568, 140); the candle-coloured one sits higher, at (568, 40),
    // and is painted second so that it lies on top.
    canvas.fill(ellipse({MIDDLE - 560, -250, 1120, 780}),
                outward({Color(PLUM_FELT.light, 0.75), Color(PLUM_FELT.main, 0.6), Color(PLUM_FELT.main, 0)}));
    canvas.fill(ellipse({MIDDLE - 300, -160, 600, 400}), outward({Color(CANDLE, 0.22), Color(CANDLE, 0)}));
}

/// The vertical offset of the print, which follows the arc of the seats around the dealer.
double sag(double x) { return -44 * (x - MIDDLE) * (x - MIDDLE) / (340 * 340); }

// Expects a shape whose middle is at x = 0. It is moved to the middle of the stage first, because
// sag() measures the distance from there. The sag is 0 in the middle and negative towards the
// sides, so the ends rise: with y = 234, the point (-340, 0) lands at x = 228, y = 234 - 44 = 190.
Shape onArc(const Shape& shape, double y) {
    return shape.moved(MIDDLE, 0).bent([=](Point at) { return Point{at.x, at.y + y + sag(at.x)}; });
}

void drawPrint(Canvas& canvas) {
    // The words are painted twice: a dark copy one unit lower, then the coloured copy. In the
    // reverse order the dark copy would cover the print. `y` is the height in the middle of the
    // stage, before the arc lifts the ends.
    const auto write = [&](const char* text, double size, double y, double strength) {
        const Shape words = onArc(letters(text, size, TITLE_FONT, size * 0.1), y);
        canvas.fill(words.moved(0, 1), Color(DEEP_PLUM, 0.5));
        canvas.fill(words, Color(PRINT, strength));
    };
    write("BLACKJACK PAYS 3 TO 2", 31, 234, 0.85);
    write("INSURANCE PAYS 2 TO 1", 16, 261, 0.75);
    // The rectangle is only 0.1 high, so its outline looks like a single curved line. The lines at
    // 249 and 273 run between the texts at 234, 261 and 283; whoever moves or enlarges a text has
    // to keep it clear of them.
    for (const double y : {249.0, 273.0}) canvas.line(onArc(rectangle({-300, 0, 600, 0.1}), y), 1.6, Color(PRINT, 0.5));
    write("DEALER STANDS ON 17", 16, 283, 0.6);
}

void drawRail(Canvas& canvas) {
    const GameStyle style = GameStyle::house();
    // draw() gives the rail's picture the same size, so the two have to change together.
    const Size size{STAGE.width, 156};
    // The outline runs 20 units past the left, right and lower sides of the picture, so the
    // panel's border shows along the top only. That top edge sinks from y = 8 at its ends to 18.5
    // in the middle: (8 + 3 * 22 + 3 * 22 + 8) / 8.
    const Shape rail = Shape::drawn([&](cairo_t* context) {
        cairo_move_to(context, -20, 8);
        cairo_curve_to(context, 300, 22, size.width - 300, 22, size.width + 20, 8);
        cairo_line_to(context, size.width + 20, size.height + 20);
        cairo_line_to(context, -20, size.height + 20);
        cairo_close_path(context);
    });
    drawPanel(canvas, style, rail, 6);
}

// ---------------------------------------------------------------- objects on the felt

constexpr Size SPOT{250, 130};

// The corner radius shrinks by as much as the inset grows, which keeps outlines with different
// insets parallel: an inset of 4 gives a radius of 34, an inset of 10 gives 28, with a gap of 6
// all round. The inset has to stay below 38.
Shape spot(double inset = 4) { return rectangle(Box(SPOT).inset(inset), 38 - inset); }

Picture playerSpot() {
    return {SPOT, [](Canvas& canvas) {
                canvas.fill(spot(), Color(DEEP_PLUM, 0.3));
                canvas.line(spot(), 3, Color(PRINT, 0.9));
                canvas.line(spot(10), 1, Color(PRINT, 0.5));
            }};
}

/// The highlight of a betting spot, with an optional instruction.
Picture litSpot(const Color& light, double strength, const char* text) {
    // One unit larger on each side than the plain spot. The shape is moved by (1, 1) to match, so
    // the outlines coincide when both pictures share a centre.
    const Size size{SPOT.width + 2, SPOT.height + 2};
    return {size, [=](Canvas& canvas) {
                const Shape shape = spot().moved(1, 1);
                canvas.fill(shape, outward({Color(light, strength * 0.5), Color(light, strength)}));
                canvas.inner(shape, {0, 0}, 12, Color(light, 0.9));
                canvas.line(shape, 4, light.lighter(0.4));
                // An empty text means no letters. The picture keeps only the pointer, so the text
                // must live as long as the picture does, as a string literal will.
                if (*text) canvas.fill(letters(text, 20).moved(size.width / 2, size.height * 0.42), Color(IVORY, 0.9));
            }};
}

/// The card shoe, with the next card partly visible.
Picture shoe(const Tint& back) {
    return {{160, 150}, [=](Canvas& canvas) {
                // Body and lid share the edge from (44, 24) to (62, 132). One shadow is cast for
                // the union of both, so it is not doubled where they meet, and the brass edging
                // comes last to cover the seam.
                const Shape body = polygon({{44, 24}, {150, 10}, {154, 96}, {62, 132}});
                const Shape lid = polygon({{44, 24}, {62, 132}, {26, 122}, {12, 48}});
                canvas.shadow(body + lid, {-4, 8}, 10, {0x000000, 0.6});
                drawBody(canvas, body, WOOD, 0.35);
                canvas.fill(lid, down({back.main, back.dark}));
                canvas.line(polygon({{38, 34}, {54, 120}, {30, 114}, {18, 54}}), 1.6, Color(GOLD.light, 0.8));
                canvas.fill(suit(Suit::SPADES).scaled(14).turned(-10).moved(35, 80), Color(GOLD.light, 0.9));
                canvas.line(lid, 2, WHITE);
                metalEdging(canvas, polygon({{44, 24}, {150, 10}, {154, 96}, {62, 132}}), 3, BRASS);
            }};
}

/// The tray for played cards. The app writes the table's limits above it.
Picture discardTray(const Tint& back) {
    return {{130, 150}, [=](Canvas& canvas) {
                const Shape floor = polygon({{16, 82}, {114, 78}, {122, 140}, {10, 144}});
                canvas.shadow(floor, {3, 5}, 7, {0x000000, 0.6});
                drawBody(canvas, floor, WOOD, 0.2);
                metalEdging(canvas, floor, 3, BRASS);
                // Each sheet lies 1.8 higher than the one before, from y = 92 up to 81.2. The
                // alternating paper colours keep their edges apart.
                for (int card = 0; card < 7; ++card) {
                    const Shape paper = rectangle({31, 92.0 - card * 1.8, 70, 48}, 5);
                    canvas.fill(paper, card % 2 ? Color(0xF6EFE0) : Color(0xD8CDBC));
                    canvas.line(paper, 0.8, Color(BLACK, 0.35));
                }
                // A card of 48 by 70, turned by 90 degrees, covers 70 by 48 like the sheets below
                // it. Centred at (66, 103), it starts at x = 31, y = 79, about one more step above
                // the last sheet.
                canvas.placeCentred(cardBack({48, 70}, back), {66, 103}, 1, 90);
            }};
}

/// The dealer's chips, with a row for each colour.
Picture chipTray() {
    return {{300, 90}, [](Canvas& canvas) {
                // The panel starts above the picture, so its upper border and corners stay out of
                // sight.
                const Shape box = rectangle({4, -20, 292, 104}, 14);
                drawPanel(canvas, GameStyle::house(), box, 4);
                constexpr const Tint* COLORS[] = {&PURPLE, &GOLD, &COAL, &GREEN, &BLUE, &RED, &SILVER};
                // Seven grooves, 34 wide with a step of 38, take up x = 20 to 282, and the panel
                // ends at 296. Another colour would need a wider panel and picture.
                double x = 20;
                for (const Tint* tint : COLORS) {
                    const Shape groove = rectangle({x, -10, 34, 82}, 10);
                    canvas.fill(groove, Color(BLACK, 0.55));
                    // The column of chips starts at y = -14, above the groove's own top at -10, so
                    // it has to be clipped. The groove's inner shadow follows after the chips, so
                    // that it falls on them as well.
                    canvas.within(groove, [&] {
                        for (int chip = 0; chip < 14; ++chip) {
                            const Shape edge = rectangle({x + 1, chip * 6.0 - 14, 32, 5.4}, 2.4);
                            canvas.fill(edge, across({tint->dark, tint->light, tint->main, tint->dark}));
                            canvas.fill(rectangle({x + 11, chip * 6.0 - 14, 9, 5.4}, 1), Color(WHITE, 0.75));
                        }
                    });
                    canvas.inner(groove, {0, 3}, 6, {0x000000, 0.6});
                    x += 38;
                }
            }};
}

// ---------------------------------------------------------------- labels

/// The background for the value of a hand. With `hasTwo`, a line separates two values.
Picture badge(bool hasTwo) {
    return {{80, 80}, [=](Canvas& canvas) {
                const Point middle{40, 40};
                // The qualification is needed: the variable hides the function of the same name,
                // even within its own initialiser.
                const Shape disc = content::disc(middle, 29);
                canvas.shadow(disc, {0, 3}, 5, {0x000000, 0.6});
                canvas.fill(disc, down({PLUM, DEEP_PLUM}));
                // The line rises from the lower left to the upper right, which leaves the upper
                // left and the lower right for the two values.
                if (hasTwo)
                    canvas.within(disc, [&] { canvas.line(polygon({{20, 60}, {60, 20}}), 2, Color(GOLD.light, 0.8)); });
                metalEdging(canvas, disc, 4, BRASS);
            }};
}

/// A label that slides out from under a badge or a chip stack.
Picture strip(const Size& size) {
    return {size, [=](Canvas& canvas) {
                // The radius is just under half the height of the inset box, so the ends are
                // almost semicircles: a strip 28 high gives a box of 25 and a radius of 12.
                const Shape shape = rectangle(Box(size).inset(1.5), size.height / 2 - 2);
                canvas.fill(shape, down({Color(PLUM, 0.95), Color(DEEP_PLUM, 0.95)}));
                canvas.line(shape, 1.6, BRASS.main);
            }};
}

// ---------------------------------------------------------------- controls

Picture actionButton(const Tint& tint, const std::vector<std::string>& lines, double height = 118) {
    const Size size{140, height};
    return {size, [=](Canvas& canvas) {
                canvas.place(button(size, tint), {});
                const Box room = Box(size).inset(13, 16, 13, 24);
                // The lines share the height of the room, but are at most 34 apart. Two lines on a
                // button 118 high reach this limit and sit 17 above and 17 below the centre of the
                // room; a single line sits on the centre. `lines` must hold at least one text,
                // because the step is divided by their number.
                const double step = std::min(room.height / double(lines.size()), 34.0);
                double y = room.centre().y - step * double(lines.size() - 1) / 2;
                for (const std::string& line : lines) {
                    Shape words = letters(line, line == "&" ? 18 : 27);
                    // Shrinks a line that is wider than the room and leaves shorter ones at their
                    // size. This happens before the words are moved, so the scaling does not
                    // affect their position.
                    words = words.scaled(std::min(1.0, room.width / words.box().width));
                    drawTitle(canvas, words.moved(size.width / 2, y), {WHITE, IVORY, CANDLE, tint.edge}, 2.4);
                    y += step;
                }
            }};
}

void addActionButtons(Atlas& atlas) {
    using enum blackjack::ButtonPicture;
    // The names come from textureName() and not from PREFIX, so the buttons are tied to the
    // enumeration in the game's own header.
    const auto add = [&](blackjack::ButtonPicture name, const Picture& picture) {
        atlas.add(textureName(name), picture);
    };
    add(DOUBLE, actionButton(GOLD, {"DOUBLE"}));
    add(DOUBLE_AND_DEAL, actionButton(GOLD, {"DOUBLE", "& DEAL"}));
    add(DEAL, actionButton(GREEN, {"DEAL"}));
    add(WAIT, actionButton(COAL, {"WAIT"}));
    add(CLEAR_ALL, actionButton(RED, {"CLEAR", "ALL"}));
    add(STAND, actionButton(RED, {"STAND"}));
    add(SPLIT, actionButton(PURPLE, {"SPLIT"}, 76));
    add(REBET_AND_DEAL, actionButton(GREEN, {"REBET", "& DEAL"}));
    add(PLAY_ALL, actionButton(TURQUOISE, {"PLAY ALL", "HANDS"}));
    add(NEVER, actionButton(COAL, {"NEVER", "INSURE"}));
    // The names are answers to the offer of insurance, while the captions spell out what the
    // answer does: NO reads "DON'T INSURE", and NO_TO_ALL reads "INSURE NONE".
    add(NO, actionButton(RED, {"DON'T", "INSURE"}));
    add(NO_TO_ALL, actionButton(RED, {"INSURE", "NONE"}));
    add(YES, actionButton(GREEN, {"INSURE"}));
    add(YES_TO_ALL, actionButton(GREEN, {"INSURE", "ALL"}));
    add(HIT, actionButton(GREEN, {"HIT"}));
    add(SURRENDER, actionButton(COAL, {"SURRENDER"}));
    add(UNDO, actionButton(BLUE, {"UNDO"}));
}

Picture chipGlow() {
    return {{96, 84}, [](Canvas& canvas) {
                // The last two stops share one colour and differ only in opacity, so the glow
                // fades out without changing its hue.
                canvas.fill(ellipse({4, 4, 88, 76}),
                            outward({Color(0xFFFF99, 0.95), Color(CANDLE, 0.7), Color(CANDLE, 0)}));
            }};
}

Picture optionsRow(const GameStyle& style, double height, bool isLast) {
    return {{170, height}, [=](Canvas& canvas) {
                // The panel is off-centre, because the app writes the text slightly to the right. Only the last row has
                // a lower edge.
                const Box box{34, -30, 132, height + (isLast ? 24 : 60)};
                // The top lies 30 above the picture in each row, which lets stacked rows look like
                // one panel. A middle row of 80 has its panel end at 110, outside the picture; the
                // last row of 26 has it end at 20, inside.
                drawPanel(canvas, style, rectangle(box, 16), 4);
                if (!isLast) canvas.fill(rectangle({46, height - 5, 108, 1.5}), Color(BRASS.main, 0.5));
            }};
}

// These rules repeat what the felt says about payouts, insurance and the dealer's 17, so a change
// to one belongs in drawPrint() too.
constexpr const char* RULES = R"(
<p>Get closer to 21 than the dealer, without going over it. You play up to three hands at once.</p>
<h2>What cards count</h2>
<p>Two to ten count their value, jack, queen and king ten, an ace one or eleven.</p>
<h2>Your hands</h2>
<ul>
<li><b>Hit</b> for another card, <b>stand</b> with what you have. 21 stands by itself.</li>
<li><b>Double</b> your bet on any two cards, for one more card.</li>
<li><b>Split</b> two cards of the same value into two hands, once per seat, for a second bet.</li>
<li><b>Surrender</b> your first two cards, and keep half of your bet.</li>
</ul>
<h2>The dealer</h2>
<p>The dealer draws to 16 and stands on every 17. If he shows an ace or a ten, he checks for a blackjack before you
play. If he shows an ace, he first offers insurance, for half of your bet.</p>
<h2>What it pays</h2>
<table>
<tr><td>Blackjack: an ace and a ten as the first two cards</td><td>3 to 2</td></tr>
<tr><td>Closer to 21 than the dealer, or the dealer goes over</td><td>1 to 1</td></tr>
<tr><td>Insurance, when the dealer has a blackjack</td><td>2 to 1</td></tr>
<tr><td>As much as the dealer</td><td>your bet back</td></tr>
</table>
<p>Each win is rounded down to whole chips.</p>
)";

}  // namespace

void draw(Album& album) {
    const GameStyle style = GameStyle::house();

    Atlas& felt = album.atlas(FOLDER + "felt", SOFT);
    felt.add(PREFIX + "bg_felt", {STAGE, drawCloth});
    felt.add(PREFIX + "bg_felt_overlay", {STAGE, drawPrint});
    felt.add(PREFIX + "bg_tableEdge", {{STAGE.width, 156}, drawRail});

    Atlas& table = album.atlas(FOLDER + "table");
    table.add(PREFIX + "table_playerspot", playerSpot());
    table.add(PREFIX + "table_playerspot_fill", litSpot(CANDLE, 0.35, ""));
    table.add(PREFIX + "table_playerspot_prompt", litSpot(0x58D8C8, 0.25, "TAP TO BET"));
    // One for each colour of the cards' backs.
    table.add(PREFIX + "table_shoe_", {shoe(RED), shoe(BLUE), shoe(COAL)});
    // The same order of colours as for the shoes, so that equal positions in both lists belong to
    // the same card back.
    table.add(PREFIX + "table_discard", {discardTray(RED), discardTray(BLUE), discardTray(COAL)});
    table.add(PREFIX + "table_chips", chipTray());
    table.add(PREFIX + "hand_value_circle", badge(false));
    table.add(PREFIX + "hand_value_alt_circle", badge(true));
    table.add(PREFIX + "hand_message_bg", strip({120, 28}));
    table.add(PREFIX + "chip_message_bg", strip({70, 26}));

    Atlas& controls = album.atlas(FOLDER + "controls");
    controls.add(PREFIX + "hud_bg", topBar(style, {260, 585, 910}));
    controls.add(PREFIX + "QuitButton", quitButton());
    controls.add(PREFIX + "OptionsButton", optionsButton(style));
    controls.add(PREFIX + "AudioToggle", audioToggle(style, {108, 60}));
    controls.add(PREFIX + "OptionsPanel", optionsRow(style, 80, false));
    controls.add(PREFIX + "OptionsPanelBottom", optionsRow(style, 26, true));
    addActionButtons(controls);
    controls.add(PREFIX + "hud_rightbtn", roundButton(44, TURQUOISE, arrow()));
    controls.add(PREFIX + "hud_leftbtn", roundButton(44, TURQUOISE, arrow().turned(180)));
    controls.add(PREFIX + "hud_chipglow", chipGlow());

    // With twice the resolution, because the bet carousel enlarges the chips.
    album.atlas(FOLDER + "chips", 2).add(PREFIX + "chip_", chips({34, 28}, blackjack::CHIP_VALUES));

    addRules(album, "blackjack", "Blackjack", RULES);
}
