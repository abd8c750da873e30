/*
 * Paints a fixed set of pictures for a tournament and collects them in one atlas. Small functions
 * return a Picture, which is a size with a painting function, and the painting functions copy
 * their arguments, so a picture doesn't depend on values that end with the call. Boards, wells and
 * plaques are blank grounds, while headings, signs and results have their words painted in.
 */
#include "content/kit.h"

using namespace content;

// The bar and the ranking that a slot shows during a tournament: time, prizes, and plaques of the player and the
// others. They have the app's basic colours in all slots.

namespace {

constexpr Tint VELVET{0x9A3A86, 0x5E1C5C, 0x34103C, 0x16061C};

// The shade inside comes after the fill, which would cover it, and the metal edge comes last. The
// offset of the shade is negative here and positive in well, so boards look raised and wells look
// sunk.
void drawBoard(Canvas& canvas, const Shape& shape, const Tint& tint, double edge) {
    canvas.shadow(shape, {0, 2}, 4, {BLACK, 0.6});
    canvas.fill(shape, down({tint.light, tint.main, tint.dark}));
    canvas.inner(shape, {0, -4}, 8, Color(tint.edge, 0.7));
    metalEdging(canvas, shape, edge, BRASS);
}

Picture board(const Size& size, const Tint& tint, double corner, double edge = 3) {
    // The inset of 5 leaves room for the metal edge and the shadow, which the border of the
    // picture would otherwise cut. A size of 126 by 48 gives a board of 116 by 38.
    return {size, [=](Canvas& canvas) { drawBoard(canvas, rectangle(Box(size).inset(5), corner), tint, edge); }};
}

/// The background of a number.
Picture well(const Size& size) {
    return {size, [=](Canvas& canvas) {
                const Shape hole = rectangle(Box(size).inset(4), 12);
                canvas.fill(hole, down({0x0C0312, 0x2A0C30}));
                canvas.inner(hole, {0, 3}, 6, BLACK);
                metalEdging(canvas, hole, 3, BRASS);
            }};
}

Picture heading(const std::string& text) {
    return {{190, 30}, [=](Canvas& canvas) {
                drawTitle(canvas, letters(text, 22).fitted({6, 5, 178, 18}), GOLD, 2.5);
            }};
}

Picture column() {
    constexpr Size SIZE{194, 533};
    return {SIZE, [=](Canvas& canvas) {
                canvas.fill(rectangle(SIZE), across({VELVET.edge, VELVET.dark, VELVET.main, VELVET.dark}));
                for (double y = 20; y < SIZE.height; y += 40)
                    for (const double x : {48.0, 97.0, 146.0})
                        canvas.fill(suit(Suit::DIAMONDS).scaled(22).moved(x, y), Color(VELVET.light, 0.16));
                canvas.fill(rectangle({0, 0, 5, SIZE.height}), across({BRASS.light, BRASS.main, BRASS.dark}));
            }};
}

Picture bar() {
    constexpr Size SIZE{1136, 108};
    return {SIZE, [=](Canvas& canvas) {
                canvas.fill(rectangle(SIZE), down({VELVET.light, VELVET.main, VELVET.dark, VELVET.edge}));
                canvas.gloss(rectangle({0, 0, SIZE.width, 60}), 0.5);
                canvas.fill(rectangle({0, 102, SIZE.width, 6}), down({BRASS.light, BRASS.main, BRASS.edge}));
                // The step of 27.8 makes the row symmetric: 41 bulbs, the first 12 from the left
                // edge and the last at 12 + 40 * 27.8 = 1124, which is 12 from the right. A new
                // width needs a new step.
                for (double x = 12; x < SIZE.width; x += 27.8) drawBulb(canvas, {x, 95}, 2.6, 0.5);
            }};
}

// A trophy of height 1 around the origin, so the factor of scaled is its height in the picture.
// The handles reach 0.56 to each side. Bowl and foot overlap between 0.1 and 0.16, which leaves no
// gap at the stem.
Shape cup() {
    return smooth({{-0.38, -0.5}, {0.38, -0.5}, {0.34, -0.1}, {0.08, 0.16}, {-0.08, 0.16}, {-0.34, -0.1}}) +
           polygon({{-0.06, 0.1},
                    {0.06, 0.1},
                    {0.08, 0.34},
                    {0.28, 0.4},
                    {0.28, 0.5},
                    {-0.28, 0.5},
                    {-0.28, 0.4},
                    {-0.08, 0.34}}) +
           ring({-0.4, -0.26}, 0.16, 0.09) + ring({0.4, -0.26}, 0.16, 0.09);
}

Picture logo() {
    return {{250, 88}, [](Canvas& canvas) {
                drawTitle(canvas, cup().scaled(70).moved(40, 44), GOLD, 3.5);
                drawTitle(canvas, letters("SLOT", 30).fitted({84, 12, 156, 27}), {WHITE, 0xFFF0C8, 0xF0B860, 0x2A0820},
                          3.5);
                drawTitle(canvas, letters("TOURNAMENT", 30).fitted({84, 49, 156, 24}), GOLD, 3.5);
                drawSparkle(canvas, {28, 18}, 13);
            }};
}

/// Ten plaques fit below each other. They are dark because the names on them have thin white letters.
Picture plaque(const Tint& tint) { return board({126, 48}, {tint.main, tint.dark, tint.edge, tint.edge}, 10, 2.2); }

Picture highlight() {
    return {{126, 48}, [](Canvas& canvas) {
                // This is the outline of a plaque after its inset of 5, with the same corner, so
                // the glow lies exactly on the plaque. Change both together.
                const Shape edge = rectangle({5, 5, 116, 38}, 10);
                canvas.inner(edge, {}, 7, Color(0xFFE070, 0.35));
                canvas.line(edge, 3.5, GOLD.light);
            }};
}

/// A large word that appears for a moment.
Picture sign(const Size& size, const std::string& text, const Tint& tint) {
    return {size, [=](Canvas& canvas) {
                const Point middle{size.width / 2, size.height / 2};
                // The star is round at first and is flattened around the origin before it moves to
                // the middle. For 620 by 190 the radius is 310 and the factor about 0.31, so the
                // rays reach 95 up and down, just to the borders.
                canvas.fill(star({}, size.width / 2, 22, 0.6).scaled(1, size.height / size.width).moved(middle),
                            outward({Color(WHITE, 0.9), Color(tint.light, 0.6), Color(tint.main, 0)}));
                drawTitle(canvas, letters(text, 60).fitted(Box(size).inset(size.width * 0.1, size.height * 0.22)), tint,
                          7);
                for (const double side : {0.06, 0.94}) drawSparkle(canvas, {size.width * side, size.height * 0.3}, 22);
            }};
}

/// The final result. The app writes the player's name below the title and, for a winner, the rank and the prize.
Picture result(const std::string& title, const Tint& tint, bool isWinner) {
    constexpr Size SIZE{720, 390};
    return {SIZE, [=](Canvas& canvas) {
                drawBoard(canvas, rectangle({20, 78, 680, 300}, 28), VELVET, 7);
                const Shape page = rectangle({38, 96, 644, 264}, 16);
                canvas.fill(page, Color(0x0C0312, 0.6));
                // A winner gets two cups, 62 from either side. A loser gets a line of comfort at y
                // 236 to 280, a space that stays empty in a winner's picture.
                if (isWinner)
                    for (const double x : {62.0, 658.0}) drawTitle(canvas, cup().scaled(96).moved(x, 62), GOLD, 5);
                else
                    drawTitle(canvas, letters("BETTER LUCK NEXT TIME!", 60).fitted({150, 236, 420, 44}), GOLD, 5);
                drawTitle(canvas, letters(title, 60).fitted({110, 28, 500, 74}), tint, 8);
                for (const Point& glint : {Point{96, 30}, {624, 40}, {360, 18}}) drawSparkle(canvas, glint, 20);
            }};
}

}  // namespace

void draw(Album& album) {
    Atlas& atlas = album.atlas("packaged/games/slot/textures/slot_tournament");
    // The prefix is added here, so the calls below give just the last part of a name. The atlas is
    // held by reference: a copy would take the pictures and leave the album without them.
    const auto add = [&](const std::string& name, const Picture& picture) {
        atlas.add("TovraVozudi_SlotTournament_" + name, picture);
    };
    constexpr Tint LIGHT{WHITE, 0xFFF0C8, 0xF0B860, 0x3A0C30}, CALM{0xF0F0FF, 0xB4B8E8, 0x6A6EB4, 0x16143E};
    add("bg_side", column());
    add("bg_top", bar());
    add("tovra_logo", logo());
    add("player_plaque_bg_1", plaque(PURPLE));
    add("player_plaque_bg_2", plaque(GREEN));
    add("player_plaque_highlight", highlight());
    add("player_plaque_tab", board({76, 40}, RED, 9, 2));
    add("prize_pool_bg", well({200, 52}));
    add("prize_pool_heading", heading("PRIZE POOL"));
    add("time_bg", well({150, 52}));
    add("time_heading", heading("TIME LEFT"));
    add("howto_bg", board({640, 210}, VELVET, 22, 6));
    add("screen_intro", sign({620, 190}, "GET READY!", LIGHT));
    add("screen_intro_go", sign({460, 300}, "GO!", GREEN));
    add("screen_win", result("CONGRATULATIONS!", LIGHT, true));
    add("screen_lose", result("WELL PLAYED!", CALM, false));
}
