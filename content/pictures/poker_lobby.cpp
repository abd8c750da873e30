/*
 * Paints the background of the poker lobby and its entry buttons, and hands the page with the
 * rules to the album. The background follows tables of fixed coordinates that must agree, because
 * nothing computes one from another. It is painted in layers: the room, then papers and wells,
 * then the heading bands, and last the brass strips at the sides. At the end, draw() files the
 * pictures in two atlases, with the background in one of its own.
 */
#include "content/kit.h"

using namespace content;

// The lobby of a poker tournament and the page with the rules. The background has bands for white headings, light areas
// for black text, and recessed areas for lists.

namespace {

constexpr Size STAGE{1024, 600};
constexpr Tint LACQUER{0x8A3E78, 0x4A1846, 0x2C0E2E, 0x100414};

/// The upper left corner of a heading and the width of its section.
struct Heading {
    double x, y, width;
};
// The box under a heading starts 29 below the heading's y: 10 + 29 = 39 for the first paper, 382 +
// 29 = 411 for the lower wells. Move both together. The band itself is painted from y - 1 to y +
// 28, which leaves one pixel before the box.
constexpr Heading HEADINGS[] = {
    {8, 10, 634}, {8, 75, 634}, {8, 227, 314}, {328, 227, 314}, {8, 382, 314}, {328, 382, 314}, {648, 70, 368},
};
const Box PAPERS[] = {{8, 39, 634, 32}, {8, 104, 634, 119}, {8, 256, 314, 122}, {328, 256, 314, 122}};
const Box WELLS[] = {{8, 411, 314, 181}, {328, 411, 314, 181}, {648, 99, 368, 493}};

void drawRoom(Canvas& canvas) {
    const Shape wall = rectangle(STAGE);
    canvas.fill(wall, down({0x5A1E50, 0x3A1236, 0x200A22}));
    // Odd rows are shifted by 32, half the distance between two suits. Column 16 is needed because
    // in even rows it sits at 16 * 64 = 1024, right on the edge. The remainder stays in 0 to 3,
    // one number for each suit.
    for (int row = 0; row < 9; ++row)
        for (int column = 0; column < 17; ++column)
            canvas.fill(suit(Suit((row + column) % 4)).scaled(22).moved(column * 64 + row % 2 * 32, row * 72 + 30),
                        Color(0xE89AB0, 0.05));
    // The box reaches from y = -160 to 180, so only about the lower half of this light shows. Its
    // last colour has no opacity, which hides the outline of the ellipse.
    canvas.fill(ellipse({560, -160, 620, 340}), outward({Color(0xFFB870, 0.5), Color(0xD86A50, 0)}));
}

Picture background() {
    return {STAGE, [](Canvas& canvas) {
                drawRoom(canvas);
                for (const Box& box : PAPERS) {
                    const Shape paper = rectangle(box, 8);
                    canvas.fill(paper, down({0xFFF9EA, 0xFBEBC8}));
                    canvas.inner(paper, {0, 1.5}, 4, Color(0x6A3410, 0.6));
                    canvas.line(paper, 1.4, BRASS.dark);
                }
                for (const Box& box : WELLS) {
                    const Shape well = rectangle(box, 8);
                    canvas.fill(well, Color(0x0C030E, 0.55));
                    canvas.inner(well, {0, 2}, 5, {BLACK, 0.8});
                    canvas.line(well, 1.4, BRASS.dark);
                }
                for (const Heading& heading : HEADINGS) {
                    const Shape band = rectangle({heading.x, heading.y - 1, heading.width, 29}, 9);
                    canvas.shadow(band, {0, 2}, 2, {BLACK, 0.6});
                    canvas.fill(band, down({LACQUER.light, LACQUER.main, LACQUER.dark}));
                    canvas.inner(band, {0, 1.2}, 1, {0xFFD0E8, 0.5});
                    canvas.line(band, 1.4, BRASS.main);
                }
                // Written 0.0 and not 0, because both items of the list must have the same type.
                // The strips are 5 wide and stay 3 pixels clear of the sections, which span 8 to
                // 1016.
                for (const double x : {0.0, STAGE.width - 5})
                    canvas.fill(rectangle({x, 0, 5, STAGE.height}), across({BRASS.edge, BRASS.light, BRASS.edge}));
            }};
}

/// On such a flat button, the text of `button` would be too small to read.
Picture observeButton() {
    constexpr Tint LETTERS{WHITE, 0xFFFBEA, 0xFFE9BE, TURQUOISE.edge};
    const Picture plate = button({100, 30}, TURQUOISE);
    // The picture keeps this function after observeButton() has returned, so it needs its own copy
    // of the plate. A capture by reference would dangle.
    return {plate.size, [=](Canvas& canvas) {
                plate.draw(canvas);
                drawTitle(canvas, letters("OBSERVE", 13).moved(50, 12.5), LETTERS, 1.2);
            }};
}

// A closing parenthesis directly followed by a double quote ends this raw string, so that pair
// must not occur in the text. Line breaks and apostrophes need no escapes.
constexpr const char* RULES = R"(
<p>Everybody gets two cards that nobody else sees. Five more are laid open on the table for all. The best five of these
seven win the pot, and so does whoever is left when all others have folded.</p>
<h2>A hand</h2>
<ol>
<li>The two players after the dealer's button pay the small and the big blind. If only two play, the one with the button
pays the small blind.</li>
<li>Everybody gets two cards and decides: fold, call the bet before them, or raise it.</li>
<li>Three cards are laid open, the flop, and there is another round of bets. Whoever has no bet before them may check.</li>
<li>The same follows for the fourth card, the turn, and for the fifth, the river.</li>
<li>The best hand wins, and equal hands share the pot. Losers may keep their cards hidden, unless an all-in has ended the
betting early.</li>
</ol>
<p>Nobody loses more than the chips before them: whoever has put in everything plays for that part of the pot, and the
others go on for the rest.</p>
<h2>Hands, the best first</h2>
<table>
<tr><th>Hand</th><th>Cards</th><th>For example</th></tr>
<tr><td>Royal flush</td><td>ten to ace in one suit</td><td>10♠ J♠ Q♠ K♠ A♠</td></tr>
<tr><td>Straight flush</td><td>five in a row in one suit</td><td>5♥ 6♥ 7♥ 8♥ 9♥</td></tr>
<tr><td>Four of a kind</td><td>four of one rank</td><td>9♣ 9♠ 9♥ 9♦ 4♠</td></tr>
<tr><td>Full house</td><td>three of one rank and two of another</td><td>K♣ K♥ K♦ 7♠ 7♦</td></tr>
<tr><td>Flush</td><td>five of one suit</td><td>2♦ 6♦ 8♦ J♦ A♦</td></tr>
<tr><td>Straight</td><td>five in a row; the ace counts high or low</td><td>A♣ 2♥ 3♠ 4♦ 5♥</td></tr>
<tr><td>Three of a kind</td><td>three of one rank</td><td>6♣ 6♠ 6♦ 2♥ Q♠</td></tr>
<tr><td>Two pair</td><td>two of one rank, and two of another</td><td>J♥ J♦ 4♣ 4♠ 8♥</td></tr>
<tr><td>Pair</td><td>two of one rank</td><td>A♠ A♦ 5♣ 9♥ 3♦</td></tr>
<tr><td>High card</td><td>none of these: the highest card counts</td><td>K♣ 9♥ 7♦ 4♠ 2♣</td></tr>
</table>
<h2>Tournaments</h2>
<p>All begin with the same chips, and play until one has them all. The blinds go up with each level. The last who are
left share the prizes.</p>
)";

}  // namespace

void draw(Album& album) {
    const std::string folder = "packaged/games/poker/textures/";
    album.atlas(folder + "lobby_room", SOFT).add("PokerLobby_Background", background());
    // A reference, so that the buttons land in the album's own atlas.
    Atlas& atlas = album.atlas(folder + "lobby");
    constexpr Size ENTRY{180, 44};
    atlas.add("PokerLobby_RegisterButton", button(ENTRY, GREEN, "REGISTER"));
    atlas.add("PokerLobby_UnregisterButton", button(ENTRY, RED, "UNREGISTER"));
    atlas.add("PokerLobby_TakeSeatButton", button(ENTRY, GREEN, "TAKE SEAT"));
    atlas.add("PokerLobby_ObserveButton", observeButton());
    addRules(album, "poker", "Texas Hold'em", RULES);
}
