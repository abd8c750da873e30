#include "content/pictures/wrenhollow.h"

#include <cmath>

#include "content/kit/Band.h"
#include "content/kit/SlotParts.h"
#include "localserver/tables/Wrenhollow.h"

using namespace wrenhollow;

namespace {

constexpr Size STAGE{1024, 600}, SYMBOL{138, 118}, REEL_CELL{142, 121};
const Box WINDOW{157, 75, 5 * REEL_CELL.width, 366};

// ---------------------------------------------------------------- the harbour

void drawYacht(Canvas& canvas, const Point& place, double size, const Color& sail) {
    const auto put = [&](const Shape& shape) { return shape.scaled(size).moved(place); };
    canvas.fill(put(polygon({{-1, 0}, {1.1, 0}, {0.8, 0.28}, {-0.8, 0.28}})), down({WHITE, 0xC8DCEC}));
    canvas.fill(put(polygon({{-0.92, 0.1}, {0.98, 0.1}, {0.94, 0.15}, {-0.88, 0.15}})), MARINE.main);
    canvas.fill(put(rectangle({-0.03, -2.3, 0.06, 2.3})), 0x8A6A4A);
    canvas.fill(put(polygon({{0.08, -2.25}, {0.95, -0.16}, {0.08, -0.16}})), across({sail, sail.darker(0.12)}));
    canvas.fill(put(polygon({{-0.08, -2}, {-0.8, -0.16}, {-0.08, -0.16}})), across({sail.darker(0.05), WHITE}));
}

void drawPalm(Canvas& canvas, const Point& foot, double height, double lean) {
    const auto bend = [&](const Shape& shape) {
        return shape.bent([&](const Point& point) {
            const double up = -point.y / height;
            return Point{foot.x + point.x + lean * up * up, foot.y + point.y};
        });
    };
    canvas.fill(bend(polygon({{-7, 0}, {7, 0}, {4, -height}, {-4, -height}})), across({0xB07A46, 0x7A4A26, 0x4E2C14}));
    const Point top{foot.x + lean, foot.y - height};
    for (int leaf = 0; leaf < 9; ++leaf) {
        const double angle = -120 + leaf * 30, reach = height * 0.42;
        const Point tip = around(top, reach, angle) + Point{0, reach * 0.35 * std::abs(std::sin(angle * 0.0175))};
        const Point middle = (top + tip) * 0.5 + Point{0, -reach * 0.3};
        canvas.fill(smooth({top, middle, tip, middle + Point{0, reach * 0.16}}),
                    across({0x2E8A4A, leaf % 2 ? Color(0x52B84E) : Color(0x1F7044)}));
    }
}

/// Houses that climb a hill, one above the other.
void drawTown(Canvas& canvas, double x, double width, double shore, int seed) {
    constexpr Color WALLS[] = {0xFFF4E0, 0xFFD9B8, 0xFFE9A8, 0xF8C4B4, 0xE8F4F4};
    for (int row = 3; row >= 0; --row)
        for (int i = 0; i * 46 < width - row * 60; ++i) {
            const int look = seed + row * 3 + i * 5;
            const double left = x + row * 30 + i * 46, high = 40 + look % 4 * 7, top = shore - row * 30 - high;
            canvas.fill(rectangle({left, top, 43, high + 20}), across({WALLS[look % 5], WALLS[look % 5].darker(0.14)}));
            canvas.fill(polygon({{left - 3, top + 2}, {left + 21, top - 15}, {left + 46, top + 2}}),
                        down({0xF08A5A, 0xB8482E}));
            for (const double window : {8.0, 26.0})
                canvas.fill(rectangle({left + window, top + 12, 9, 12}, 2), Color(0x2A6A9A, 0.8));
        }
}

void drawHarbour(Canvas& canvas, const Size& size) {
    // Drawn for a stage of 1024 by 600 points.
    const auto context = canvas.context();
    cairo_save(context);
    cairo_scale(context, size.width / STAGE.width, size.height / STAGE.height);
    constexpr double SHORE = 300;
    canvas.fill(rectangle(STAGE), down({0x1E90DC, 0x6CCBF4, 0xFFE9B0, 0xFFD08A}));
    const Point sun{760, 150};
    canvas.shine(0.9, [&] {
        canvas.fill(disc(sun, 330), outward({Color(0xFFF6C0, 1), Color(0xFFE08A, 0.35), Color(0xFFE08A, 0)}));
    });
    for (const auto& [x, y, wide] : {std::tuple{90.0, 92.0, 190.0}, {430.0, 120.0, 150.0}, {880.0, 60.0, 170.0}})
        for (int puff = 0; puff < 5; ++puff)
            canvas.fill(ellipse({x + puff * wide / 6, y - puff % 2 * 16, wide / 3, 34}), Color(WHITE, 0.55));
    canvas.fill(ellipse({-200, 190, 560, 260}), down({0x6CB86A, 0x3A8A5A}));
    canvas.fill(ellipse({700, 200, 560, 260}), down({0x7CC070, 0x3A8A5A}));
    drawTown(canvas, -30, 330, SHORE, 1);
    drawTown(canvas, 800, 330, SHORE, 3);
    const Shape sea = rectangle({0, SHORE, STAGE.width, STAGE.height - SHORE});
    canvas.fill(sea, down({0x7AE4E4, 0x1FB4CC, 0x0E7AB4, 0x0A4A86}));
    canvas.within(sea, [&] {
        for (int wave = 0; wave < 90; ++wave) {
            const double y = SHORE + 5 + wave * wave * 0.037;
            canvas.fill(ellipse({double(wave * 331 % 1060) - 30, y, 26 + wave * 0.9, 1.6 + wave * 0.03}),
                        Color(WHITE, 0.45));
            canvas.fill(ellipse({sun.x - 60 + wave * 71 % 120, y, 30 + wave * 0.8, 2}), Color(0xFFF2B0, 0.7));
        }
    });
    drawYacht(canvas, {86, 350}, 44, 0xFFFFFF);
    drawYacht(canvas, {960, 366}, 52, 0xFFE0D0);
    drawYacht(canvas, {520, 318}, 22, 0xFFFFFF);
    cairo_restore(context);
}

void drawGame(Canvas& canvas) {
    drawHarbour(canvas, STAGE);
    drawPalm(canvas, {24, 470}, 250, 26);
    drawPalm(canvas, {1004, 470}, 230, -30);
    // The logo and the jackpots stand on an awning.
    canvas.fill(rectangle({0, 0, STAGE.width, 70}), down({Color(MARINE.edge, 0.85), Color(MARINE.edge, 0.25)}));
    // Calm ground for the lines' numbers.
    for (const double x : {68.0, 858.0})
        canvas.fill(rectangle({x, 72, 98, 374}, 12), across({Color(MARINE.edge, 0.5), Color(MARINE.edge, 0.35)}));
    for (int reel = 0; reel < 5; ++reel) {
        const Box box{WINDOW.x + reel * REEL_CELL.width, WINDOW.y - 4, REEL_CELL.width, WINDOW.height + 8};
        canvas.fill(rectangle(box), across({SAND.dark, SAND.main, WHITE, SAND.main, SAND.dark}));
    }
    canvas.fill(rectangle({0, 446, STAGE.width, 154}), down({Color(MARINE.edge, 0), MARINE.edge, MARINE.edge}));
}

void drawRails(Canvas& canvas) {
    const Size size{718, 376};
    const Shape hole = rectangle({4, 4, 710, 366});
    canvas.line(rectangle(Box(size).inset(2.2)), 4.4, down({GOLD.light, GOLD.main, GOLD.light, GOLD.dark}));
    canvas.within(hole, [&] {
        for (const bool isTop : {true, false})
            canvas.fill(rectangle({4, isTop ? 4.0 : 340.0, 710, 30}),
                        isTop ? down({Color(0x3A1E06, 0.5), Color(0x3A1E06, 0)})
                              : down({Color(0x3A1E06, 0), Color(0x3A1E06, 0.45)}));
        for (int seam = 1; seam < 5; ++seam) {
            const double x = 4 + seam * REEL_CELL.width;
            canvas.fill(rectangle({x - 2.5, 4, 5, 366}), across({GOLD.dark, GOLD.light, GOLD.main, GOLD.dark}));
            canvas.fill(rectangle({x - 9, 4, 6, 366}), across({Color(0x3A1E06, 0), Color(0x3A1E06, 0.28)}));
            canvas.fill(rectangle({x + 3, 4, 6, 366}), across({Color(0x3A1E06, 0.28), Color(0x3A1E06, 0)}));
        }
    });
}

// ---------------------------------------------------------------- people at the beach

struct Person {
    Tint ground, skin, cloth;
    Color hair;
};

constexpr Tint FAIR{0xFFEBD6, 0xFFCFA4, 0xE89A6A, 0x6A2E16}, TANNED{0xFFD0A0, 0xE09A62, 0xB0683A, 0x4A1E0C};
constexpr Tint DARK{0xC88A5E, 0x94582F, 0x643618, 0x2C1206};

Shape nod(const Shape& shape, double swing) { return shape.moved(0, -30).turned(swing * 6).moved(0, 30); }

/// A guest in front of a round cloth of the beach.
void drawPerson(Canvas& canvas, const Person& who, double swing, const std::function<void()>& behind = nullptr) {
    const Shape ground = disc({0, 0}, 56);
    drawBody(canvas, ground, who.ground, 0);
    canvas.within(ground, [&] {
        for (int ray = 0; ray < 360; ray += 45)
            canvas.fill(slice({0, 0}, 58, 0, ray + swing * 10, ray + 22 + swing * 10), Color(WHITE, 0.2));
        if (behind) behind();
        drawBody(canvas, ellipse({-44, 28, 88, 60}), who.cloth, 0);
        canvas.fill(rectangle({-10, 14, 20, 24}, 8), who.skin.dark);
    });
    drawBody(canvas, nod(ellipse({-30, -36, 60, 64}), swing), who.skin, 0);
}

void drawSmile(Canvas& canvas, double swing, bool hasLips = false) {
    const Shape grin = nod(slice({0, 5}, 14, 0, 95, 265), swing);
    canvas.fill(grin, 0x7A1226);
    canvas.within(grin, [&] { canvas.fill(nod(rectangle({-15, 4, 30, 6}), swing), WHITE); });
    canvas.line(grin, hasLips ? 4 : 1.8, hasLips ? Color(0xE0142E) : Color(INK, 0.8));
}

void drawEyes(Canvas& canvas, double swing) {
    for (const double x : {-11.0, 11.0}) drawEye(canvas, nod(disc({x, -8}, 1), swing).box().centre(), 5, swing);
}

void drawShades(Canvas& canvas, double swing, const Color& glass, double size) {
    const Shape shades = nod(
        rectangle({-27, -17, 25, 17 * size}, 7) + rectangle({2, -17, 25, 17 * size}, 7) + rectangle({-6, -14, 12, 4}),
        swing);
    canvas.rim(shades, 2, INK);
    canvas.fill(shades, down({glass.lighter(0.5), glass, glass.darker(0.4)}));
    for (const double x : {-22.0, 7.0}) canvas.fill(nod(rectangle({x, -14, 8, 4}, 2), swing), Color(WHITE, 0.7));
}

void surfer(Canvas& canvas, double swing) {
    const Person who{TURQUOISE, TANNED, {0xFFF2A0, 0xFFD02E, 0xE0900E, 0x5A3404}, 0xFFE27A};
    drawPerson(canvas, who, swing, [&] {
        const Shape board = ellipse({20, -74, 30, 150}).turned(16);
        drawBody(canvas, board, CORAL, 0);
        canvas.fill(ellipse({31, -66, 6, 134}).turned(16), WHITE);
    });
    const Shape mop = smooth({{-35, -8},
                              {-40, -34},
                              {-22, -50},
                              {2, -54},
                              {26, -48},
                              {38, -30},
                              {34, -8},
                              {24, -24},
                              {10, -18},
                              {0, -27},
                              {-12, -17},
                              {-22, -25}});
    drawBody(canvas, nod(mop, swing), {0xFFF8C0, 0xFFDC50, 0xD89A1E, 0x6A4206}, 0);
    drawEyes(canvas, swing);
    drawSmile(canvas, swing);
}

void swimmer(Canvas& canvas, double swing) {
    const Person who{{0xFFD0E4, 0xFF86B4, 0xD84486, 0x5A0E36}, FAIR, TURQUOISE, 0xB8402A};
    drawPerson(canvas, who, swing);
    // A bathing cap with a flower.
    drawBody(canvas, nod(slice({0, -6}, 35, 0, 270, 450), swing), {WHITE, 0xF4F4FF, 0xB8C4E8, 0x2A2A5A}, 0.6);
    canvas.fill(nod(rectangle({-35, -12, 70, 7}, 3), swing), RED.main);
    const Point flower = nod(disc({20, -32}, 1), swing).box().centre();
    for (int petal = 0; petal < 6; ++petal)
        drawBody(canvas, disc(around(flower, 8, petal * 60 + swing * 30), 7), RED, 0);
    canvas.fill(disc(flower, 5), GOLD.main);
    drawEyes(canvas, swing);
    drawSmile(canvas, swing, true);
    // The swimming ring.
    canvas.line(slice({0, 62}, 46, 45, 290, 430), 15, INK);
    canvas.line(slice({0, 62}, 46, 45, 290, 430), 12, GOLD.main);
    canvas.dashes(slice({0, 62}, 46, 45, 290, 430), 12, RED.main, 12, 14);
}

void lifeguard(Canvas& canvas, double swing) {
    const Person who{{0xFFF4A8, 0xFFD83A, 0xF0A012, 0x5E3604}, DARK, RED, 0x1E1210};
    drawPerson(canvas, who, swing);
    drawBody(canvas, nod(slice({0, -8}, 36, 0, 270, 450), swing), RED, 0.4);
    drawBody(canvas, nod(ellipse({-2, -18, 50, 14}), swing), RED, 0);
    const Shape mark = nod(rectangle({-16, -36, 16, 5}) + rectangle({-10.5, -41.5, 5, 16}), swing);
    canvas.fill(mark, WHITE);
    drawEyes(canvas, swing);
    drawSmile(canvas, swing);
    canvas.line(polygon({{-16, 32}, {0, 50}, {16, 32}, {0, 50}}), 2.5, WHITE);
    drawBody(canvas, rectangle({-8, 46, 16, 10}, 5), GOLD, 0);
}

void diver(Canvas& canvas, double swing) {
    const Person who{{0xC8FF9A, 0x6ED04A, 0x2A8A34, 0x0C421C}, FAIR, COAL, 0x2A1A14};
    drawPerson(canvas, who, swing);
    drawBody(canvas, nod(slice({0, -8}, 34, 0, 270, 450), swing), COAL, 0.3);
    drawSmile(canvas, swing);
    const Shape mask = nod(rectangle({-32, -26, 64, 31}, 14), swing);
    drawBody(canvas, mask, ORANGE, 0);
    const Shape glass = nod(rectangle({-26, -21, 52, 21}, 9), swing);
    canvas.fill(glass, down({0xD8FAFF, 0x5AC8F0}));
    drawEyes(canvas, swing);
    canvas.fill(nod(polygon({{-18, -20}, {-8, -20}, {-18, 0}, {-25, 0}}), swing), Color(WHITE, 0.6));
    const Shape pipe = rectangle({36, -56, 9, 66}, 4);
    drawBody(canvas, pipe, ORANGE, 0);
    canvas.fill(rectangle({36, -56, 9, 12}, 4), RED.main);
    canvas.line(smooth({{40, 8}, {34, 20}, {18, 16}, {34, 18}}), 5, ORANGE.dark);
}

void captain(Canvas& canvas, double swing) {
    const Person who{{0x8AD0FF, 0x2E86D8, 0x124E96, 0x06224A}, TANNED, {0x5A78B0, 0x24407A, 0x12244E, 0x060E24}, WHITE};
    drawPerson(canvas, who, swing);
    const Shape beard =
        smooth({{-32, -8}, {-32, 18}, {-16, 38}, {0, 44}, {16, 38}, {32, 18}, {32, -8}, {20, 6}, {0, 2}, {-20, 6}});
    drawBody(canvas, nod(beard, swing), {WHITE, 0xF4F6FA, 0xB8C2D4, 0x4A5468}, 0);
    canvas.fill(nod(slice({0, 12}, 9, 0, 90, 270), swing), 0x7A1226);
    drawEyes(canvas, swing);
    drawBody(canvas, nod(ellipse({-38, -62, 76, 34}), swing), {WHITE, 0xF8FAFF, 0xC0CCE0, 0x2A3A5A}, 0);
    drawBody(canvas, nod(rectangle({-33, -40, 66, 13}, 4), swing), {0x5A78B0, 0x24407A, 0x12244E, 0x060E24}, 0);
    drawBody(canvas, nod(ellipse({-30, -30, 60, 11}), swing), COAL, 0.6);
    drawBody(canvas, nod(disc({0, -40}, 9), swing), GOLD, 0.5);
}

void diva(Canvas& canvas, double swing) {
    const Person who{
        {0xFFC89A, 0xFF7A4A, 0xD0402E, 0x5A1210}, FAIR, {0xFFF6DC, 0xFFE08A, 0xD8A23A, 0x5A3A0A}, 0x2A1210};
    drawPerson(canvas, who, swing, [&] {
        canvas.fill(nod(rectangle({-40, -34, 80, 84}, 34), swing), down({0x5A2A20, 0x2A1210}));
    });
    drawShades(canvas, swing, 0x3A1A4A, 1.25);
    drawSmile(canvas, swing, true);
    const auto hat = [&](const Shape& shape) { return nod(shape.turned(-8), swing); };
    drawBody(canvas, hat(ellipse({-60, -42, 120, 27})), CREAM, 0);
    drawBody(canvas, hat(slice({0, -28}, 32, 0, 270, 450)), CREAM, 0.3);
    canvas.fill(hat(rectangle({-32, -38, 64, 9})), across({RED.dark, RED.main, RED.dark}));
    for (const double x : {-32.0, 32.0}) drawBody(canvas, disc({x, 10 + swing * 3}, 5), GOLD, 0.6);
}

void sportsCar(Canvas& canvas, double swing) {
    const auto shake = [&](const Shape& shape) { return shape.moved(swing * 3, -std::abs(swing) * 2); };
    canvas.fill(ellipse({-60, 32, 120, 16}), Color(0x3A1E06, 0.35));
    // Seen from before, low and wide, with its roof down.
    drawBody(canvas, shake(polygon({{-34, -10}, {-26, -42}, {26, -42}, {34, -10}})),
             {0xE8FAFF, 0x9AD8F0, 0x4A98C0, 0x0A2A40}, 0.4);
    for (const double x : {-12.0, 12.0}) drawBody(canvas, shake(rectangle({x - 7, -26, 14, 18}, 6)), CREAM, 0);
    for (const double x : {-46.0, 46.0}) drawBody(canvas, rectangle({x - 11, 12, 22, 32}, 7), COAL, 0);
    const Shape body = shake(smooth(
        {{-58, 18}, {-56, -2}, {-34, -14}, {0, -17}, {34, -14}, {56, -2}, {58, 18}, {46, 30}, {0, 33}, {-46, 30}}));
    drawBody(canvas, body, {0xFF9A80, 0xF02A22, 0xA00A18, 0x42040C}, 0.8);
    for (const double x : {-38.0, 38.0}) {
        drawBody(canvas, shake(ellipse({x - 14, -6, 28, 17})), {WHITE, 0xFFF8C8, 0xFFD84A, 0x4A2A04}, 0);
        canvas.shine(0.4 + 0.5 * std::abs(swing), [&] {
            canvas.fill(shake(disc({x, 2}, 24)), outward({WHITE, Color(0xFFF0A0, 0.5), Color(0xFFF0A0, 0)}));
        });
    }
    canvas.fill(shake(rectangle({-22, 10, 44, 13}, 6)), COAL.edge);
    for (int bar = 0; bar < 5; ++bar) canvas.fill(shake(rectangle({-18 + bar * 8.0, 11, 4, 11}, 2)), SILVER.main);
    drawBody(canvas, shake(disc({0, -6}, 5)), GOLD, 0.6);
}

void speedboat(Canvas& canvas, double swing) {
    const auto leap = [&](const Shape& shape) { return shape.turned(-12 - swing * 5).moved(0, -4); };
    const Shape wake =
        smooth({{-62, 40}, {-50, 20}, {-36, 28}, {-20, 18}, {0, 28}, {24, 22}, {48, 34}, {60, 44}, {0, 54}, {-40, 52}});
    drawBody(canvas, leap(polygon({{-30, -14}, {-8, -36}, {14, -14}})), {0xE8FAFF, 0x8AD4F4, 0x3A90C4, 0x0A2A40}, 0.5);
    drawBody(canvas, leap(disc({-34, -18}, 10)), {0xFFD0A0, 0xE09A62, 0xB0683A, 0x4A1E0C}, 0);
    canvas.fill(leap(slice({-34, -20}, 11, 0, 270, 450)), RED.main);
    const Shape hull =
        leap(smooth({{-58, -12}, {-10, -14}, {34, -14}, {64, -24}, {50, 4}, {20, 22}, {-30, 24}, {-56, 18}}));
    drawBody(canvas, hull, {WHITE, 0xF4FAFF, 0xB8D0E8, 0x0E2A4E}, 0.3);
    canvas.within(hull, [&] {
        canvas.fill(leap(polygon({{-60, 4}, {60, -14}, {52, 0}, {-60, 14}})), down({0xFF8A5A, 0xF0341E}));
        canvas.fill(leap(polygon({{-60, 16}, {46, 2}, {40, 7}, {-60, 21}})), GOLD.main);
    });
    drawBody(canvas, wake, {WHITE, 0xC8F4FF, 0x4AC0E8, 0x0E5A8A}, 0);
    for (int drop = 0; drop < 7; ++drop)
        canvas.fill(disc({-58 + drop * 19.0, 14.0 - drop * 37 % 22 - std::abs(swing) * 6}, 3.0 + drop % 3), WHITE);
}

// ---------------------------------------------------------------- what opens something

/// Free spins: a parasol that turns.
void parasol(Canvas& canvas, double swing) {
    constexpr Color STRIPES[] = {0x2ED0B4, 0xFFFFFF};
    drawBody(canvas, rectangle({-3, -10, 6, 56}, 3).turned(8), {0xF2D8A8, 0xC69A5A, 0x8A5E2A, 0x3A2208}, 0);
    const Shape top = disc({0, -14}, 46);
    canvas.rim(top, 3, MARINE.edge);
    canvas.within(top, [&] {
        for (int stripe = 0; stripe < 12; ++stripe)
            canvas.fill(slice({0, -14}, 48, 0, stripe * 30 + swing * 40, stripe * 30 + 30 + swing * 40),
                        STRIPES[stripe % 2]);
        canvas.fill(top, outward({Color(WHITE, 0.4), Color(WHITE, 0), Color(0x063E38, 0.45)}));
    });
    drawBody(canvas, disc({0, -14}, 8), GOLD, 0.6);
}

/// Wild: the sun itself, and it knows.
void sun(Canvas& canvas, double swing) {
    drawBody(canvas, star({0, -12}, 52, 14, 0.74).moved(0, 12).turned(swing * 12).moved(0, -12),
             {0xFFE88A, 0xFF9E1E, 0xE8620A, 0x5A1E02}, 0);
    drawBody(canvas, disc({0, -12}, 35), {0xFFFFC0, 0xFFE02E, 0xFFB012, 0x6A3404}, 0.5);
    const Shape shades =
        rectangle({-29, -25, 27, 17}, 7) + rectangle({2, -25, 27, 17}, 7) + rectangle({-6, -23, 12, 4});
    canvas.fill(shades, down({0x3A5A8A, INK}));
    for (const double x : {-24.0, 7.0}) canvas.fill(rectangle({x + swing * 3, -22, 9, 5}, 2), Color(WHITE, 0.75));
    canvas.line(slice({0, -8}, 19, 18.5, 110, 250), 3, 0x7A3404);
}

/// Wheel bonus: a ship's wheel of gold.
void helm(Canvas& canvas, double swing) {
    const Point hub{0, -10};
    for (int spoke = 0; spoke < 8; ++spoke) {
        const double turn = spoke * 45 + swing * 30;
        drawBody(canvas, rectangle({-4.5, -50, 9, 50}, 4).turned(turn).moved(hub), WOOD, 0);
        drawBody(canvas, ellipse({-6, -54, 12, 18}).turned(turn).moved(hub), GOLD, 0);
    }
    canvas.line(disc(hub, 30), 15, GOLD.edge);
    canvas.line(disc(hub, 30), 11.5, down({GOLD.light, GOLD.main, GOLD.dark}));
    for (int stone = 0; stone < 8; ++stone)
        canvas.fill(disc(around(hub, 30, stone * 45 + 22 + swing * 30), 3.6), PRIZES[stone % 3].main);
    drawBody(canvas, disc(hub, 12), RED, 0.8);
}

const SlotTitle TITLE{
    .word = "Wrenhollow",
    .folder = "wrenhollow",
    .title = "WRENHOLLOW",
    .icon = "ICON_wrenhollow.png",
    .face = STYLE.face,
    .lettering = STYLE.lettering,
    .panel = STYLE.panel,
    .button = STYLE.button,
    .light = STYLE.light,
    .reel = 0xFFFAEA,
    .reelSide = SAND.dark,
    .material = STYLE.material,
    .edging = STYLE.edging,
    .scenery = [](Canvas& canvas, double) { drawHarbour(canvas, SLOT_STAGE); },
    .symbols = {surfer, swimmer, lifeguard, diver, captain, diva, sportsCar, speedboat},
    .freeSpins = parasol,
    .wild = sun,
    .scatter = helm,
    .voice = {.scale = {"C5", "D5", "E5", "G5", "A5"},
              .lead = bell,
              .accompaniment = harp,
              .beat = 0.17,
              .melody = "4 - 2 - 3 4 - 2 - - 3 - 2 1 0 - 2 - 3 - 4 5 - 4 - - 3 - 2 3 1 - "
                        "4 - 2 - 3 4 - 5 - - 4 - 3 2 3 - 1 - 2 - 3 2 - 1 0 - - - 0 - - -",
              .bass = "0 3 1 4 0 3 4 0"},
};

// ---------------------------------------------------------------- what the player holds on to

/// On, and off.
std::vector<Picture> onOff(const Size& size, const Tint& tint, const std::string& text) {
    return {button(size, tint, text), button(size, tint, text, Look::DISABLED)};
}

/// The same with its words above, for a value below them.
std::vector<Picture> captioned(const Size& size, const Tint& tint, const std::string& text) {
    std::vector<Picture> looks;
    for (const Look look : {Look::NORMAL, Look::DISABLED})
        looks.push_back({size, [=](Canvas& canvas) {
                             canvas.place(button(size, tint, "", look), {});
                             canvas.sheet(look == Look::DISABLED ? 0.6 : 1, [&] {
                                 drawWords(canvas, STYLE, text, {10, 10, size.width - 20, 13}, 2);
                             });
                         }});
    return looks;
}

Picture sign(const Size& size, const Tint& tint, const Shape& mark, Look look) {
    return {size, [=](Canvas& canvas) {
                canvas.place(button(size, tint, "", look), {});
                canvas.sheet(look == Look::DISABLED ? 0.6 : 1, [&] {
                    drawTitle(canvas, mark.moved(size.width / 2, size.height / 2 - 2), STYLE.lettering, 2);
                });
            }};
}

std::vector<Picture> signs(const Size& size, const Tint& tint, const Shape& mark) {
    return {sign(size, tint, mark, Look::NORMAL), sign(size, tint, mark, Look::DISABLED)};
}

Picture plainBox(const Size& size, const Color& color, double corner) {
    return {size, [=](Canvas& canvas) {
                const Shape box = rectangle(Box(size).inset(1.5), corner);
                canvas.fill(box, down({color.darker(0.3), color}));
                canvas.inner(box, {0, 2}, 3, {0x000000, 0.6});
                canvas.line(box, 1.5, Color(GOLD.light, 0.8));
            }};
}

void addControls(Atlas& atlas) {
    constexpr Size LARGE{150, 62}, SMALL{90, 30}, CORNER{60, 38}, ENTRY{150, 48}, ARROW{44, 36};
    const auto add = [&](const std::string& name, const auto& picture) { atlas.add(WORD + name, picture); };
    add("controlPanel_bg", Picture{{994, 68}, [](Canvas& canvas) {
                                       drawPanel(canvas, STYLE, rectangle({4, 4, 986, 60}, 16), 4);
                                   }});
    add("tickerPanel_bg", plainBox({728, 26}, MARINE.edge, 8));
    add("baseBar_bg", Picture{{1024, 45}, [](Canvas& canvas) {
                                  canvas.fill(rectangle({0, 0, 1024, 45}), down({0x0F4C82, 0x08294C, 0x04162C}));
                                  canvas.fill(rectangle({0, 0, 1024, 2}), GOLD.main);
                              }});
    add("baseBarAmount_bg", plainBox({226, 28}, 0x061A34, 8));
    add("btnValue_bg_large", plainBox({116, 26}, 0x2A0812, 8));
    add("btnValue_bg_small", plainBox({46, 26}, 0x06264A, 8));

    add("SpinBTN_", onOff(LARGE, GREEN, "SPIN"));
    add("betMaxBTN_", onOff(LARGE, GOLD, "BET MAX"));
    add("autoSpinBTN_", onOff(LARGE, CORAL, "AUTO SPIN"));
    add("autoStopBTN_", captioned(LARGE, RED, "STOP"));
    add("BetPerLineBTN_", captioned(LARGE, CORAL, "BET PER LINE"));
    add("linesBTN_BG_", captioned(LARGE, MARINE, "LINES"));
    add("linesDownBTN_", signs(ARROW, CORAL, arrow().scaled(-17, 15)));
    add("linesUpBTN_", signs(ARROW, CORAL, arrow().scaled(17, 15)));
    add("infoBTN_", onOff(SMALL, BLUE, "PAY TABLE"));
    add("featurePreviewBTN_", onOff(SMALL, PURPLE, "PREVIEW"));
    add("cashierBTN_", onOff(CORNER, GOLD, "$"));
    add("closeBTN_", signs(CORNER, RED, cross().scaled(17)));
    const Shape speaker =
        (polygon({{-0.5, -0.16}, {-0.28, -0.16}, {0, -0.42}, {0, 0.42}, {-0.28, 0.16}, {-0.5, 0.16}}) +
         slice({0.05, 0}, 0.3, 0.2, 50, 130) + slice({0.05, 0}, 0.5, 0.4, 50, 130))
            .scaled(24);
    add("soundBTN_", signs(CORNER, MARINE, speaker));
    for (const char* name : {"autoSpin_PopupTop_", "autoSpin_PopupMid_"})
        add(name, std::vector{button(ENTRY, CREAM), button(ENTRY, GOLD)});

    add("paytableBtn_Previous_", onOff({150, 46}, BLUE, "PREVIOUS"));
    add("paytableBtn_Next_", onOff({150, 46}, BLUE, "NEXT"));
    add("paytableBtn_BackToGame_", onOff({170, 46}, GREEN, "BACK TO GAME"));
    add("continue_btn_000", button({210, 58}, GREEN, "CONTINUE"));
    add("CheckBox_", std::vector{checkBox(24, MARINE, false), checkBox(24, MARINE, true)});
    add("StartFreeSpinBTN_", onOff({220, 60}, GREEN, "START"));
    for (const auto& [name, text] : {std::pair{"freeSpinsLeft_bg", "FREE SPINS LEFT"},
                                     {"freeSpinMultiplier_bg", "MULTIPLIER"},
                                     {"freeSpinTotalWin_bg", "TOTAL WIN"}})
        add(name, captioned(LARGE, TURQUOISE, text).front());
}

void addTop(Atlas& atlas) {
    atlas.add(WORD + "logo",
              {{345, 66}, [](Canvas& canvas) {
                   const Shape name = letters("Wrenhollow", 60, "Lobster Two Bold").fitted({58, 4, 282, 56});
                   canvas.shadow(name, {0, 2}, 7, Color(STYLE.light, 0.9));
                   canvas.rim(name, 6, MARINE.edge);
                   canvas.rim(name, 3, down({GOLD.light, GOLD.main}));
                   drawTitle(canvas, name, {WHITE, 0xFFF2C8, 0xFF8A5A, 0x8A1E1E}, 1.5);
                   placeSymbol(canvas, sun, MARINE.edge, {33, 38}, 0.52);
               }});
    struct Plate {
        const char *name, *words;
        Size size;
        Box amount;
    };
    const Plate PLATES[] = {{"rapid_jackpot_bg", "RAPID JACKPOT", {182, 62}, {42, 29, 98, 25}},
                            {"super_jackpot_bg", "SUPER JACKPOT", {210, 65}, {39, 31, 132, 27}},
                            {"mega_jackpot_bg", "MEGA JACKPOT", {230, 67}, {30, 32, 170, 29}}};
    int number = 0;
    for (const Plate& plate : PLATES) {
        const Tint tint = PRIZES[number++];
        atlas.add(WORD + plate.name, {plate.size, [=](Canvas& canvas) {
                                          const Shape body = rectangle(Box(plate.size).inset(4, 3, 4, 5), 14);
                                          canvas.shadow(body, {0, 1}, 5, Color(tint.main, 0.9));
                                          canvas.rim(body, 1.5, tint.edge);
                                          canvas.fill(body, down({tint.light, tint.main, tint.dark}));
                                          canvas.gloss(body, 0.7);
                                          canvas.line(rectangle(Box(plate.size).inset(7, 6, 7, 8), 11), 1.5,
                                                      Color(WHITE, 0.7));
                                          drawInk(canvas, plate.words, {26, 10, plate.size.width - 52, 15}, tint.edge);
                                          const Shape well = rectangle(plate.amount, 9);
                                          canvas.fill(well, down({0x04101E, 0x0A2A4A}));
                                          canvas.line(well, 2, tint.edge);
                                      }});
    }
    atlas.add(WORD + "baseline_numbers_bg", {{34, 22}, [](Canvas& canvas) {
                                                 const Shape tab = rectangle({1.5, 1.5, 31, 19}, 7);
                                                 canvas.fill(tab, down({RED.main, RED.dark}));
                                                 canvas.line(tab, 1.5, GOLD.light);
                                             }});
    atlas.add(WORD + "baseline_wins_bg", {{48, 22}, [](Canvas& canvas) {
                                              const Shape tab = rectangle({1.5, 1.5, 45, 19}, 7);
                                              canvas.fill(tab, down({GREEN.dark, GREEN.edge}));
                                              canvas.line(tab, 1.5, GOLD.light);
                                          }});
}

// ---------------------------------------------------------------- wins and free spins

void addFreeSpins(Atlas& atlas, Atlas& soft) {
    constexpr Size VALUE{120, 50};
    std::vector<Picture> values;
    const auto words = [&](const std::string& text, const Tint& tint, const Box& place = {8, 7, 104, 36}) {
        return Picture{VALUE, [=](Canvas& canvas) { drawTitle(canvas, letters(text, 40).fitted(place), tint, 4); }};
    };
    const Tint gold{0xFFFFE0, 0xFFE86A, 0xFFB020, 0x4A0E1E};
    for (const int spins : wrenhollow::SPINS_OFFERED) values.push_back(words(std::to_string(spins), gold));
    for (const auto& times : wrenhollow::MULTIPLIERS) values.push_back(words("x" + std::to_string(times.value), gold));
    atlas.add(WORD + "freeSpinAmount_", values);
    const Tint white{WHITE, WHITE, 0xFFE9C0, 0x06264A};
    atlas.add(WORD + "freeSpinPrizeType_",
              {words("FREE SPINS", white, {3, 19, 114, 28}), words("MULTIPLIER", white, {3, 19, 114, 28})});
    atlas.add(WORD + "freeSpinPickOne", words("PICK ME!", white));
    for (const auto& [name, text] : {std::pair{"pickAsymbolForFreeSpin", "PICK A SYMBOL FOR YOUR FREE SPINS"},
                                     {"pickAnotherForMultiplier", "PICK ANOTHER ONE FOR THE MULTIPLIER"}})
        atlas.add(WORD + name, {{700, 42}, [text = std::string(text)](Canvas& canvas) {
                                    drawWords(canvas, STYLE, text, {20, 8, 660, 24}, 3);
                                }});

    soft.add(WORD + "bigWin_bg", {{860, 330}, [](Canvas& canvas) {
                                      const Point middle{430, 160};
                                      canvas.fill(star({}, 430, 24, 0.6).scaled(1, 0.4).moved(middle),
                                                  outward({WHITE, STYLE.light, Color(STYLE.light, 0.2)}));
                                      drawPalePage(canvas, rectangle({60, 62, 740, 236}, 40));
                                      const Shape text = letters("BIG WIN!", 80).fitted({220, 18, 420, 84});
                                      canvas.rim(text, 9, MARINE.edge);
                                      drawTitle(canvas, text, {0xFFFFC0, 0xFFD02E, 0xF07A12, 0x7A1A0A}, 4);
                                      placeSymbol(canvas, sportsCar, MARINE.edge, {106, 236}, 1.3, -8);
                                      placeSymbol(canvas, speedboat, MARINE.edge, {752, 236}, 1.3, 8);
                                  }});
    soft.add(WORD + "startFreeSpins_bg", {{620, 380}, [](Canvas& canvas) {
                                              drawPalePage(canvas, rectangle({24, 30, 572, 326}, 40));
                                              drawInk(canvas, "YOU HAVE WON", {170, 62, 280, 34}, CORAL.dark);
                                              drawInk(canvas, "FREE SPINS", {160, 256, 300, 34}, CORAL.dark);
                                              drawInk(canvas, "ALL WINS MULTIPLIED BY", {146, 309, 250, 20});
                                              placeSymbol(canvas, parasol, MARINE.edge, {62, 66}, 1, -14);
                                              placeSymbol(canvas, parasol, MARINE.edge, {558, 66}, 1, 14);
                                          }});
}

// ---------------------------------------------------------------- pages about the game

void drawSplash(Canvas& canvas) {
    const Size size{920, 480};
    const Shape page = rectangle(Box(size).inset(10), 36);
    drawPalePage(canvas, page);
    canvas.within(rectangle({22, 22, 876, 322}, 26), [&] { drawHarbour(canvas, {920, 560}); });
    canvas.fill(rectangle({22, 60, 876, 284}), down({Color(MARINE.edge, 0.1), Color(MARINE.edge, 0.6)}));
    const Shape name = letters("Wrenhollow", 80, "Lobster Two Bold").fitted({260, 30, 400, 84});
    canvas.rim(name, 8, MARINE.edge);
    drawTitle(canvas, name, {WHITE, 0xFFF2C8, 0xFF8A5A, 0x8A1E1E}, 3);
    // Behind free spins, wheel and wild, which move.
    constexpr std::pair<const char*, const char*> FEATURES[] = {{"Pick up to 50 spins,", "times up to 10"},
                                                                {"Three rings lead", "to three jackpots"},
                                                                {"Takes the place", "of any beach guest"}};
    for (int i = 0; i < 3; ++i) {
        const double x = size.width / 2 + (i - 1) * 240;
        const Shape frame = rectangle({x - 82, 158, 164, 140}, 16);
        canvas.fill(frame, down({WHITE, SAND.main}));
        metalEdging(canvas, frame, 5, GOLD);
        canvas.fill(letters(FEATURES[i].first, 17, TEXT_FACE).moved(x, 316), WHITE);
        canvas.fill(letters(FEATURES[i].second, 17, TEXT_FACE).moved(x, 334), WHITE);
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
    const Shape words = letters(text, size, TEXT_FACE);
    canvas.fill(words.moved(left.x + words.box().width / 2, left.y), color);
}

Picture pays() {
    return {PAGE, [](Canvas& canvas) {
                drawPage(canvas, "PAYS TIMES THE BET ON A LINE");
                for (int symbol = 0; symbol < 8; ++symbol) {
                    // The best stands first.
                    const int sign = 7 - symbol;
                    const double x = 40 + symbol % 4 * 208, y = 72 + symbol / 4 * 142;
                    placeSymbol(canvas, TITLE.symbols[sign], MARINE.edge, {x + 52, y + 62}, 0.86);
                    for (int count = 5; count >= 3; --count) {
                        const double line = y + 34 + (5 - count) * 29;
                        write(canvas, std::to_string(count), 17, {x + 112, line}, GOLD.main);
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
                      "their wins are multiplied by, from 2 to 10."}},
                    {helm,
                     {"WHEEL BONUS", "Three side by side on reels 2, 3 and 4 of a line you play open the wheel.",
                      "A number pays that many times the total bet, an arrow leads further in.",
                      "RAPID JACKPOT on the middle ring, SUPER and MEGA on the inner one."}}};
                double y = 106;
                for (const Feature& feature : FEATURES) {
                    placeSymbol(canvas, feature.symbol, MARINE.edge, {96, y + 8}, 0.78);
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
                    const double x = 46 + number % 9 * 91, y = 74 + number / 9 * 94;
                    for (int cell = 0; cell < 15; ++cell) {
                        const bool isOn = rows[cell % 5] == cell / 5;
                        canvas.fill(rectangle({x + cell % 5 * 15.0, y + cell / 5 * 15.0, 13, 13}, 3),
                                    isOn ? GOLD.main : Color(WHITE, 0.18));
                    }
                    canvas.fill(letters(std::to_string(++number), 17, TEXT_FACE).moved(x + 37, y + 62), WHITE);
                }
            }};
}

// ---------------------------------------------------------------- what is heard

void makeSounds(Album& album) {
    const Band band(TITLE.voice);
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        album.sound(PACKAGES + "games/jackpotslot/wrenhollow/sounds/WRHO_" + name + ".wav", track, peak);
    };
    // Waves and gulls, as long as the tune.
    const double tune = 2 * 64 * TITLE.voice.beat;
    Track sea;
    for (double at = 0; at < tune; at += tune / 6)
        sea.add(at, breath(240, 700, 2.2), 0.7).add(at + 1.7, breath(700, 200, 1.9), 0.5);
    for (const double at : {3.1, 3.6, 11.4, 17.2, 17.6}) sea.add(at, breath(1900, 1300, 0.25), 0.12);
    sound("BG_Ambient_loop_v1", sea.loop(tune), 0.16);
    sound("BG_Music_loop_v1", band.music(), 0.28);
    Track entry = band.run({0, 2, 4, 5, 7, 5, 7, 9, 7, 9, 11, 12}, 0.17, 1.1, 0.7);
    for (const auto& [at, root] : {std::pair{0.0, 0}, {0.68, 3}, {1.36, 4}, {2.04, 0}})
        band.addChord(entry, at, root, 1.2, 0.4);
    sound("Entry_Music_v1", entry.room(0.3), 0.5);
    sound("Bonus_Game_Transition_v1",
          band.run({0, 2, 4, 7, 9, 11, 12, 14, 16}, 0.07, 1.2).add(0, breath(300, 6000, 1), 0.6).room(0.3), 0.55);
    sound("Click3_v1", band.run({4}, 0, 0.15, 0.5).add(0, wood(band.pitch(0), 0.07)), 0.35);
    Track spinning;
    for (int tick = 0; tick < 30; ++tick)
        spinning.add(0.03 + tick * 0.053, wood(band.pitch(tick * 2 % 5) * 2, 0.06), 0.35);
    sound("reelspinning_loop_v1", spinning.add(0, breath(900, 1100, 1.65), 0.4).loop(1.7), 0.3);
    sound("Reelspin_pull_v1", band.run({0, 4, 7}, 0.06, 0.2, 0.6).add(0, breath(400, 2600, 0.25), 0.9), 0.45);
    sound("Reelstop_A_v1", Track().add(0, wood(95, 0.16)).add(0, wood(band.pitch(0) / 2, 0.12), 0.6), 0.5);
    sound("Beach_Babe_Symbol_v1", band.sign(3), 0.5);
    sound("Sportscar_Symbol_v1",
          Track().add(0, horn(note("A3"), 0.35)).add(0.4, horn(note("A3"), 0.5)).add(0, breath(120, 900, 1.1), 0.8),
          0.5);
    sound("Speedboat_Symbol_v1",
          Track()
              .add(0, breath(90, 420, 1.2), 1)
              .add(0.4, breath(800, 5000, 0.9), 0.5)
              .add(0.2, band.sign(7).mixed(1), 0.5),
          0.5);
    sound("Freespins_v1", band.run({4, 7, 9, 7, 9, 11, 14}, 0.12, 1).add(0, breath(1000, 6000, 1), 0.3).room(), 0.55);
    sound("Wild_v1", band.run({0, 2, 4, 5, 7, 9, 11, 12, 14}, 0.055, 0.8).room(), 0.5);
    sound("Bonus_Symbol_v1", band.run({0, 4, 7, 4, 7, 11, 7, 11, 14}, 0.09, 1).room(0.3), 0.55);
    Track small = coins(16);
    band.addRun(small, 0, {0, 2, 4, 7, 9, 11}, 0.1, 0.9, 0.7);
    sound("Small_Win_v1", small, 0.55);
    sound("Med_Win_v1", band.fanfare(false), 0.65);
    sound("Big_Win_v1", band.fanfare(true), 0.7);
    sound("Spin_MaxBet_select_v1", band.run({0, 2, 4, 7, 9}, 0.06, 0.2, 0.6), 0.4);
}

}  // namespace

void draw(Album& album) {
    Atlas& atlas = album.atlas(TEXTURES + "wrenhollow");
    Atlas& soft = album.atlas(TEXTURES + "wrenhollow_soft", HALF);
    const auto addSymbol = [&](int number, const Symbol& symbol, bool isPlain, const std::string& word = "") {
        const std::vector<Picture> frames = slotSymbol(TITLE, symbol, isPlain, word, SYMBOL);
        const std::string prefix = WORD + "slot_symbol" + std::to_string(number) + "_";
        atlas.add(prefix, {frames.front()}, symbolAtRest(1));
        soft.add(prefix, {frames.begin() + 1, frames.end()}, symbolWinning(1));
    };
    for (int i = 0; i < 8; ++i) addSymbol(i + 1, TITLE.symbols[i], i < 4);
    addSymbol(9, TITLE.freeSpins, false, "FREE SPINS");
    addSymbol(10, TITLE.wild, false, "WILD");
    addSymbol(11, TITLE.scatter, false, "WHEEL");
    atlas.add(WORD + "blurred_reels_", slotBlurredReels(TITLE, album.scale(), WINDOW.height, {REEL_CELL.width, 120}));
    atlas.add(WORD + "symbol_rails", {{718, 376}, drawRails});
    addTop(atlas);
    addControls(atlas);
    addFreeSpins(atlas, soft);

    soft.add(WORD + "game_bg", {STAGE, drawGame});
    soft.add(WORD + "splashScreen_bg", {{920, 480}, drawSplash});
    album.atlas(TEXTURES + "wrenhollow_pages", SOFT).add(WORD + "paytableScreen_", {pays(), features(), lines()});

    makeSounds(album);
    album.picture("network/assets/vozudi/games_small/internal/" + TITLE.icon, slotIcon(TITLE, {180, 190}));
}
