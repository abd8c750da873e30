#include "content/kit.h"

using namespace content;

// The poker room and its table, seen by somebody who sits down. The lamp hangs above the middle of the felt: rail,
// plates and cards are lit from there.

namespace {

constexpr Size STAGE{1024, 600};
/// The felt's middle on the stage. The lobby shows on both sides of it.
constexpr Point FELT{512, 250};
constexpr Curtain CURTAIN{.floor = STAGE.height, .tie = 360, .waist = 14, .top = 46, .foot = 12};

constexpr Tint LACQUER{0x6A2A5C, 0x3A1236, 0x200A22, 0x0C030E};
constexpr Tint LEATHER{0xA85A4A, 0x6E2A2C, 0x3E121E, 0x18060C};

// ---------------------------------------------------------------- the room

void drawWall(Canvas& canvas) {
    const Shape wall = rectangle(STAGE);
    canvas.fill(wall, down({0x2A0C2C, 0x4A1842, 0x34102F, 0x1A071C}));
    constexpr double WIDTH = 64, HEIGHT = 88;
    for (int row = -1; row * HEIGHT / 2 < STAGE.height; ++row)
        for (int column = -1; column * WIDTH < STAGE.width; ++column)
            canvas.fill(suit(Suit((row + column + 8) % 4))
                            .scaled(20)
                            .moved((column + row % 2 * 0.5 + 0.5) * WIDTH, (row + 1) * HEIGHT / 2),
                        Color(0xE89AB0, 0.055));
    canvas.fill(ellipse({FELT.x - 620, FELT.y - 420, 1240, 840}),
                outward({Color(0xFFB870, 0.5), Color(0xD86A50, 0.24), Color(0x80305A, 0.06), Color(0x80305A, 0)}));
}

Picture room() {
    return {STAGE, [](Canvas& canvas) {
                drawWall(canvas);
                for (const bool isRight : {false, true}) drawCurtain(canvas, CURTAIN, isRight);
                for (const double x : {0.0, STAGE.width - 7})
                    canvas.fill(rectangle({x, 0, 7, STAGE.height}),
                                across({BRASS.edge, BRASS.main, BRASS.light, BRASS.main, BRASS.edge}));
            }};
}

// ---------------------------------------------------------------- the table

/// Two half circles and what lies between them, softened.
Shape oval(const Box& box) { return rectangle(box, box.height * 0.48); }

void drawRail(Canvas& canvas, const Box& whole) {
    constexpr double DEPTH = 12;
    const Shape foot = oval({whole.x, whole.y + DEPTH, whole.width, whole.height}), rail = oval(whole);
    canvas.shadow(foot, {0, 14}, 24, {0x08020A, 0.9});
    canvas.fill(foot, down({WOOD.dark, WOOD.edge}));
    canvas.line(foot, 2, BRASS.edge);

    canvas.fill(rail, down({0xC8705A, LEATHER.main, LEATHER.dark, 0x55202A}));
    canvas.grain(rail, 0.1, 1.2);
    canvas.inner(rail, {0, -7}, 10, Color(LEATHER.edge, 0.8));
    canvas.inner(rail, {0, 5}, 7, Color(0xFFC898, 0.55));
    canvas.line(oval(whole.inset(1)), 2.5, slanted({BRASS.main, BRASS.light, BRASS.dark, BRASS.main, BRASS.dark}));
}

/// Texts are written on the cloth, faintly: its middle is calm and dark enough for them.
void drawCloth(Canvas& canvas, const Box& box) {
    const Shape cloth = oval(box);
    canvas.rim(cloth, 5, down({0x140410, 0x4A1A24}));
    canvas.rim(cloth, 3, slanted({BRASS.light, BRASS.dark, BRASS.main, BRASS.dark, BRASS.light}));
    canvas.fill(cloth, outward({0x4E1842, 0x4A163F, 0x3F1239, 0x280A2A}));
    canvas.within(cloth, [&] {
        canvas.fill(ellipse({box.x + 40, box.y - 90, box.width - 80, 260}),
                    outward({Color(0xFFB070, 0.2), Color(0xE87A60, 0.1), Color(0xE87A60, 0)}));
    });
    canvas.grain(cloth, 0.08, 1);
    canvas.grain(cloth, 0.05, 2.6);
    canvas.inner(cloth, {0, 9}, 22, {0x0A0208, 0.8});
    canvas.line(oval(box.inset(52, 46)), 2, Color(0xE0A060, 0.34));
}

Picture feltTable() {
    constexpr Size SIZE{860, 400};
    return {SIZE, [](Canvas& canvas) {
                const Box whole{16, 10, SIZE.width - 32, 352};
                drawRail(canvas, whole);
                drawCloth(canvas, whole.inset(33, 31));
            }};
}

/// Stitched into the cloth.
void drawStitched(Canvas& canvas, const Shape& shape, const Color& thread) {
    canvas.shadow(shape, {0, 1}, 1, {0x14040E, 0.7});
    canvas.fill(shape, down({Color(thread.lighter(0.1), 0.85), Color(thread.darker(0.15), 0.85)}));
    canvas.inner(shape, {0, 1}, 0.8, {0xFFE0C0, 0.25});
}

Picture logo() {
    return {{236, 70}, [](Canvas& canvas) {
                constexpr Color THREAD = 0x8E3C6C;
                drawStitched(canvas, crown().scaled(36, 24).moved(118, 14), THREAD);
                drawStitched(canvas, letters("TOVRA POKER", 27, TITLE_FACE, 2).moved(118, 45), THREAD);
                for (const double side : {-1.0, 1.0}) {
                    drawStitched(canvas, rectangle({118 + side * 62 - 32, 13, 64, 2.4}, 1), THREAD);
                    drawStitched(canvas,
                                 suit(side < 0 ? Suit::SPADES : Suit::HEARTS).scaled(11).moved(118 + side * 104, 14),
                                 THREAD);
                }
            }};
}

Picture fastLogo() {
    return {{150, 24}, [](Canvas& canvas) {
                drawStitched(canvas, letters("FAST FOLD", 17, TITLE_FACE, 1).moved(66, 12), 0xC8743E);
                for (const double x : {128.0, 138.0}) drawStitched(canvas, arrow().scaled(13).moved(x, 12), 0xC8743E);
            }};
}

// ---------------------------------------------------------------- seats

constexpr Size PLATE{208, 62};
/// The border leaves room for its glow.
constexpr Size BORDER{240, 94};

Picture plate() {
    return {PLATE, [](Canvas& canvas) {
                const Shape body = rectangle(Box(PLATE).inset(3), 26);
                canvas.shadow(body, {0, 1}, 2, {BLACK, 0.8});
                canvas.fill(body, down({LACQUER.light, LACQUER.main, LACQUER.dark, LACQUER.edge}));
                canvas.inner(body, {0, 1.5}, 1.5, {0xFFD0C0, 0.35});
                const Shape page = rectangle({80, 8, 121, 46}, 17);
                canvas.fill(page, Color(0x0A020C, 0.5));
                canvas.inner(page, {0, 1.5}, 3, {BLACK, 0.6});
            }};
}

Picture border(bool isToAct) {
    return {BORDER, [=](Canvas& canvas) {
                const Shape edge = rectangle(Box(BORDER).inset(19), 26);
                if (!isToAct) return canvas.line(edge, 2, slanted({BRASS.light, BRASS.dark, BRASS.main, BRASS.dark}));
                canvas.sheet(1, [&] {
                    for (const double blur : {15.0, 6.0}) canvas.shadow(edge, {}, blur, Color(0xFFB52E, 0.95));
                    // What is inside stays to be seen.
                    cairo_set_operator(canvas.context(), CAIRO_OPERATOR_CLEAR);
                    edge.trace(canvas.context());
                    cairo_fill(canvas.context());
                    cairo_set_operator(canvas.context(), CAIRO_OPERATOR_OVER);
                });
                canvas.inner(edge, {}, 6, Color(0xFFC040, 0.7));
                canvas.line(edge, 4.5, down({0xFFF6C8, GOLD.main, 0xFFE070}));
                canvas.line(edge, 1.4, WHITE);
            }};
}

Picture pill(const std::string& text, const Tint& tint, double width = 116) {
    return {{width, 26}, [=](Canvas& canvas) {
                const Box box = Box({width, 26}).inset(2);
                const Shape body = rectangle(box, box.height / 2);
                canvas.fill(body, down({tint.light, tint.main, tint.dark}));
                canvas.inner(body, {0, 1}, 1, {WHITE, 0.5});
                canvas.line(body, 1.5, tint.edge);
                const Shape label = letters(text, 40).fitted(box.inset(14, box.height * 0.24));
                canvas.rim(label, 1, Color(tint.edge, 0.8));
                canvas.fill(label, IVORY);
            }};
}

/// It empties from its right end: what is left gets warmer.
Picture timeLeft() {
    return {{130, 8}, [](Canvas& canvas) {
                const Shape bar = rectangle({1, 1, 128, 6}, 3);
                canvas.fill(bar, across({0xF0281E, 0xFF6A1A, 0xFFC02A, 0xB8E83A, 0x5AD83A, 0x3CC83A}));
                canvas.inner(bar, {0, 1}, 0.8, {WHITE, 0.7});
            }};
}

Picture noTimeLeft() {
    return {{130, 8}, [](Canvas& canvas) {
                const Shape groove = rectangle({0.5, 0.5, 129, 7}, 3.5);
                canvas.fill(groove, 0x120412);
                canvas.line(groove, 1, BRASS.dark);
            }};
}

/// White, since notes have colours.
Picture noteMark() {
    return {{18, 18}, [](Canvas& canvas) {
                const Shape page = polygon({{3, 2}, {15, 2}, {15, 11}, {10, 16}, {3, 16}});
                canvas.rim(page, 1.5, INK);
                canvas.fill(page, WHITE);
                for (const double y : {5.0, 8.0, 11.0})
                    canvas.fill(rectangle({5, y, y > 10 ? 5.0 : 8.0, 1.3}), 0x6A6070);
            }};
}

// ---------------------------------------------------------------- what lies on the felt

Picture dealerButton() {
    return {{26, 26}, [](Canvas& canvas) {
                const Point middle{13, 12.5};
                canvas.shadow(disc(middle, 11), {0, 2}, 2, {BLACK, 0.7});
                canvas.fill(disc({13, 14}, 11), BRASS.dark);
                canvas.fill(disc(middle, 11), slanted({WHITE, IVORY, 0xD8C6A0}));
                canvas.line(disc(middle, 10.4), 1.3, BRASS.main);
                canvas.line(disc(middle, 8.2), 0.8, Color(BRASS.dark, 0.7));
                canvas.fill(letters("D", 12.5).moved(middle), 0x5A1030);
            }};
}

Picture muck() {
    return {{34, 24}, [](Canvas& canvas) {
                for (const auto& [x, degrees] : {std::pair{13.0, -14.0}, {21.0, 11.0}}) {
                    const Shape card = rectangle({-7, -9.5, 14, 19}, 2).turned(degrees).moved(x, 12);
                    canvas.shadow(card, {0, 1}, 1.5, {BLACK, 0.7});
                    canvas.placeCentred(cardBack({62, 86}), {x, 12}, 0.224, degrees);
                }
            }};
}

/// A chip without a value: the code colours its body.
void addBareChip(Atlas& atlas) {
    constexpr Size SIZE{24, 18};
    atlas.add("Poker_Chip_Body", {SIZE, [](Canvas& canvas) {
                                      canvas.fill(ellipse({1, 4, 22, 13}), 0x9A9A9A);
                                      canvas.fill(ellipse({1, 1, 22, 13}), WHITE);
                                      canvas.line(ellipse({1, 1, 22, 13}), 0.8, 0x5A5A5A);
                                  }});
    atlas.add("Poker_Chip_Face", {SIZE, [](Canvas& canvas) {
                                      canvas.fill(ellipse({4, 3, 16, 9}), Color(WHITE, 0.75));
                                      canvas.line(ellipse({4, 3, 16, 9}), 0.8, Color(0x5A5A5A, 0.7));
                                  }});
}

}  // namespace

void draw(Album& album) {
    const std::string folder = "packaged/games/poker/textures/";
    album.atlas(folder + "room", SOFT).add("Poker_Background", room());
    album.atlas(folder + "felt", 0.8).add("Poker_Table", feltTable());

    Atlas& atlas = album.atlas(folder + "table");
    atlas.add("Poker_Table_Logo", logo());
    atlas.add("Poker_Table_Logo_Fast", fastLogo());
    atlas.add("Poker_Seat_BG", plate());
    atlas.add("Poker_Seat_Border_", {border(false), border(true)});
    atlas.add("Poker_Seat_Open", pill("SIT DOWN", GREEN));
    atlas.add("Poker_Seat_Reserved", pill("RESERVED", {0xB88A5A, 0x7A4E2A, 0x4A2A18, 0x1E0E0A}));
    atlas.add("Poker_Seat_SittingOut", pill("SITTING OUT", COAL));
    atlas.add("Poker_Seat_Allin", pill("ALL-IN", RED, 130));
    atlas.add("Poker_Seat_TimerBar", timeLeft());
    atlas.add("Poker_Seat_TimerBar_Empty", noTimeLeft());
    atlas.add("Poker_PlayerNote_Icon", noteMark());
    atlas.add("Poker_DealerButton", dealerButton());
    atlas.add("Poker_Muck_", {muck()});
    addBareChip(atlas);
}
