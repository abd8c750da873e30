/*
 * Paints the pictures of one slot title and hands them to the kit in a single description. Each
 * symbol is a free function that takes a canvas and a swing, draws around the origin with y
 * growing downwards, and stacks its parts from back to front, so the order of the calls decides
 * what covers what. The swing shifts angles, offsets or widths, and no state is kept between
 * calls. One small set of letters serves symbols, sky, carved stone and side plates. The function
 * at the end calls none of the painters itself; it passes them by name.
 */
#include <cmath>

#include "content/kit.h"

using namespace content;

// The slot title Quillbank. Theme: a library in the desert.

namespace {

constexpr Tint CLAY{0xFFC09A, 0xDC744A, 0x94402A, 0x32100A}, JADE{0xB4FFC4, 0x2CBC74, 0x0C7050, 0x022A20};
constexpr Tint LOTUS{0xFFDCF0, 0xFF7EBE, 0xC83688, 0x460A34}, PLUME{0xD4FFFF, 0x2EDCEC, 0x0C86AC, 0x042C46};
constexpr Tint SAND{0xFFF2CC, 0xECC888, 0xB28650, 0x3A2010}, CAMEL{0xFFDCA4, 0xDCA05C, 0x9C6430, 0x36180A};
constexpr Tint FOX{0xFFF0D0, 0xF8C484, 0xCC8846, 0x3C1C0C}, LAPIS{0x8AB4FF, 0x2A50D0, 0x122A84, 0x060C34};
constexpr Tint PAPYRUS{0xFFFAE0, 0xF6E2AC, 0xCCA664, 0x40260E}, CARNELIAN{0xFF9E7A, 0xE23C1E, 0x961A12, 0x360806};
// The glow of ink, shared by the sphinx's eyes, the tower windows, the river and the letters in
// the sky, so a change here recolours them together.
constexpr Color INKLIGHT = 0x2FF3FF;

/// A letter of an invented script, around the origin and about ten points high.
Shape glyph(int number) {
    const auto bar = [](double x, double y, double width, double height) {
        return rectangle({x, y, width, height}, 0.8);
    };
    // The remainder makes six shapes repeat, so a caller may pass a running count: 14 gives shape
    // 2. A negative number can leave a negative remainder, which falls to the default case.
    switch (number % 6) {
        case 0:
            return ring({0, -1}, 5, 3) + bar(-1, 3, 2, 4);
        case 1:
            return polygon({{-5, 5}, {0, -6}, {5, 5}, {2.6, 5}, {0, -1}, {-2.6, 5}});
        case 2:
            return bar(-5, -5, 10, 2) + bar(-5, -1, 6, 2) + bar(-5, 3, 10, 2);
        case 3:
            return slice({0, 2}, 7, 5, -80, 80) + disc({0, 2}, 2);
        case 4:
            return polygon({{-6, 2}, {-3, -4}, {0, 1}, {3, -4}, {6, 2}, {3, -0.6}, {0, 4.4}, {-3, -0.6}}) +
                   bar(-5, 5, 10, 2);
        default:
            return polygon({{-5, -5}, {5, -5}, {-1, 0}, {5, 5}, {-5, 5}, {1, 0}});
    }
}

// ---------------------------------------------------------------- symbols

void tablet(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(-8 + swing * 8); };
    drawBody(canvas,
             tilt(smooth({{-34, -54},
                          {0, -57},
                          {34, -54},
                          {40, -46},
                          {42, 0},
                          {40, 46},
                          {34, 54},
                          {0, 57},
                          {-34, 54},
                          {-40, 46},
                          {-42, 0},
                          {-40, -46}})),
             CLAY, 0);
    for (int row = 0; row < 4; ++row)
        for (int sign = 0; sign < 3; ++sign) {
            // Columns stand at -23, 0 and 23, rows at -37, -12, 13 and 38. Row 1 asks for 5, 7 and
            // 9, which glyph turns into shapes 5, 1 and 3.
            const Shape mark = tilt(glyph(row * 5 + sign * 2).scaled(1.7).moved(sign * 23.0 - 23, row * 25.0 - 37));
            // The pale copy is shifted after the turn, so it sits straight below the dark letter
            // however the slab leans, like light on the lower lip of a groove.
            canvas.fill(mark.moved(0, 1.4), Color(WHITE, 0.45));
            canvas.fill(mark, CLAY.edge);
        }
}

void inkJar(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(swing * 7); };
    for (const int side : {-1, 1})
        canvas.line(tilt(smooth({{22, -24}, {46, -26}, {44, 2}, {34, 8}, {42, -2}, {43, -22}}).scaled(side, 1)), 5,
                    JADE.dark);
    const Shape jar = tilt(smooth(
        {{-16, -40}, {16, -40}, {17, -26}, {40, 0}, {36, 34}, {18, 58}, {-18, 58}, {-36, 34}, {-40, 0}, {-17, -26}}));
    drawBody(canvas, jar, JADE, 0);
    canvas.within(jar, [&] {
        // The label is 100 wide, wider than the jar, and the clip trims it to the curved sides. It
        // reaches from -2 to 20, so the letters at 9 are centred in it.
        canvas.fill(tilt(rectangle({-50, -2, 100, 22})), PAPYRUS.main);
        for (int sign = -1; sign <= 1; ++sign)
            canvas.fill(tilt(glyph(sign + 4).scaled(1.5).moved(sign * 22.0, 9)), JADE.edge);
    });
    canvas.line(jar, 1.8, JADE.edge);
    canvas.fill(tilt(ellipse({-28, -18, 9, 16}).turned(20)), Color(WHITE, 0.6));
    drawBody(canvas, tilt(rectangle({-22, -50, 44, 14}, 5)), JADE, 0);
}

void lotus(Canvas& canvas, double swing) {
    const double open = 1 + swing * 0.14;
    // Petals are turned at the origin and then moved 34 down, so they share one hinge at the base
    // of the flower. The turn is multiplied by open: with a swing of 1 a petal at 74 goes to 84.36
    // and one at 25 to 28.5, while the middle ones stand still.
    const auto petal = [&](double turn, double length, double width) {
        drawBody(canvas,
                 smooth({{0, 4}, {-width, -length * 0.5}, {0, -length}, {width, -length * 0.5}})
                     .turned(turn * open)
                     .moved(0, 34),
                 LOTUS, 0);
    };
    for (const double turn : {-74.0, 74.0}) petal(turn, 58, 13);
    for (const double turn : {-50.0, 50.0}) petal(turn, 72, 15);
    for (const double turn : {-25.0, 25.0}) petal(turn, 82, 16);
    petal(0, 88, 17);
    for (const double turn : {-38.0, 38.0}) petal(turn, 48, 14);
    petal(0, 50, 16);
    drawBody(canvas, smooth({{-30, 34}, {0, 27}, {30, 34}, {18, 47}, {0, 51}, {-18, 47}}), JADE, 0);
}

void quill(Canvas& canvas, double swing) {
    const auto write = [&](const Shape& shape) { return shape.turned(32 + swing * 10); };
    const Shape vane =
        write(smooth({{0, -66}, {14, -52}, {20, -24}, {16, 4}, {4, 26}, {-4, 26}, {-18, 6}, {-21, -22}, {-13, -48}}));
    drawBody(canvas, write(polygon({{-3, 20}, {3, 20}, {2, 56}, {0, 64}, {-2, 56}})), PAPYRUS, 0);
    drawBody(canvas, vane, PLUME, 0);
    // Notches in the vane: dark triangles with their tip 3 from the middle, opening towards the
    // edge. The first pair names its type, and the list takes the others from it.
    for (const auto& [y, side] : {std::pair{-28, 1}, {-4, 1}, {-36, -1}, {-10, -1}})
        canvas.fill(write(polygon({{side * 3.0, y + 8.0}, {side * 24.0, y - 3.0}, {side * 24.0, y + 3.0}})),
                    PLUME.edge);
    canvas.line(write(smooth({{0, -58}, {1.5, -20}, {0, 30}, {-0.5, -20}})), 2, PLUME.edge);
}

void scarab(Canvas& canvas, double swing) {
    // The mirror comes after the turn and reverses it, and side in the angle reverses the swing
    // once more. So the swing turns the legs on both sides the same way on screen, while the fixed
    // angles -30, 4 and 34 stay mirrored.
    for (const int side : {-1, 1})
        for (const auto& [y, turn] : {std::pair{-16, -30}, {8, 4}, {30, 34}})
            drawBody(canvas,
                     smooth({{0, -4}, {20, -7}, {36, 4}, {33, 9}, {18, 2}, {0, 4}})
                         .turned(turn + side * swing * 8)
                         .moved(20, y)
                         .scaled(side, 1),
                     GOLD, 0);
    drawBody(canvas, disc({0, -44}, 15), CARNELIAN, 0.6);
    for (const int side : {-1, 1})
        drawBody(canvas, smooth({{6, -34}, {20, -42}, {26, -58}, {14, -54}, {4, -42}}).scaled(side, 1), GOLD, 0);
    drawBody(canvas, smooth({{-22, -22}, {-12, -36}, {12, -36}, {22, -22}, {14, -14}, {-14, -14}}), GOLD, 0);
    drawBody(canvas, smooth({{-34, -8}, {0, -24}, {34, -8}, {32, 4}, {-32, 4}}), LAPIS, 0);
    for (const int side : {-1, 1}) {
        // Here the angle lacks side, so the mirror makes both wings move symmetrically, and abs
        // gives the same pose for a swing of -1 and 1. The hinge is the origin, next to the wing's
        // upper inner corner.
        const Shape wing =
            smooth({{0, -2}, {30, -4}, {39, 18}, {28, 44}, {0, 58}}).turned(-std::abs(swing) * 9).scaled(side, 1);
        drawBody(canvas, wing, PLUME, 0);
        canvas.line(smooth({{10, 6}, {24, 8}, {27, 24}, {18, 40}, {25, 24}, {22, 10}})
                        .turned(-std::abs(swing) * 9)
                        .scaled(side, 1),
                    2.2, Color(PLUME.edge, 0.6));
    }
}

/// A camel that carries books.
void camel(Canvas& canvas, double swing) {
    // Moves the point (22, 8) to the origin, turns, and moves back. That point lies at the base of
    // the neck, inside the body painted later, so the joint stays covered while the head nods and
    // the legs and saddle stand still.
    const auto nod = [&](const Shape& shape) { return shape.moved(-22, -8).turned(swing * 6).moved(22, 8); };
    for (const double x : {-27.0, 17.0})
        drawBody(canvas, rectangle({x, 18, 11, 36}, 4), {0xD89A5C, 0xAE7036, 0x7A481E, CAMEL.edge}, 0);
    for (const double x : {-41.0, 5.0}) drawBody(canvas, rectangle({x, 18, 12, 41}, 4), CAMEL, 0);
    canvas.line(smooth({{-42, 4}, {-54, 12}, {-54, 28}, {-52, 12}}), 4, CAMEL.dark);
    drawBody(canvas, nod(smooth({{10, 4}, {22, 24}, {42, 18}, {50, -10}, {49, -36}, {35, -36}, {35, -14}, {28, -4}})),
             CAMEL, 0);
    drawBody(canvas,
             smooth({{-46, 10},
                     {-38, -10},
                     {-24, -20},
                     {-12, -44},
                     {2, -20},
                     {18, -8},
                     {27, 10},
                     {20, 28},
                     {-12, 32},
                     {-40, 28}}),
             CAMEL, 0);
    drawBody(canvas, nod(smooth({{30, -46}, {35, -60}, {41, -52}})), CAMEL, 0);
    drawBody(canvas, nod(smooth({{31, -42}, {38, -54}, {50, -52}, {63, -43}, {62, -32}, {50, -30}, {36, -28}})), CAMEL,
             0);
    // drawEye takes a point but nod works on shapes, so a small disc at the eye is nodded and the
    // middle of its box taken.
    drawEye(canvas, nod(disc({45, -44}, 1)).box().centre(), 4.2, swing);
    canvas.line(nod(smooth({{62, -36}, {54, -34}, {50, -36}, {54, -35}})), 2, CAMEL.edge);
    canvas.line(nod(smooth({{34, -22}, {42, -18}, {50, -22}, {42, -19}})), 4.5, CARNELIAN.main);
    drawBody(canvas, nod(disc({42, -15}, 5)), GOLD, 0.5);
    drawBody(canvas, smooth({{-33, -12}, {-12, -24}, {10, -12}, {14, 14}, {-12, 18}, {-37, 14}}), CARNELIAN, 0);
    canvas.line(smooth({{-34, 7}, {-12, 11}, {11, 7}, {-12, 10}}), 3.4, GOLD.main);
    // Two rolls below and one above the gap between them, lifted by 3 at a swing of -1 or 1. The
    // pairs hold ints, so x is converted explicitly: braces refuse to narrow it.
    for (const auto& [x, y] : {std::pair{-22, -24}, {-4, -24}, {-13, -38}}) {
        drawBody(canvas, disc({double(x), y + std::abs(swing) * -3}, 10), PAPYRUS, 0);
        canvas.line(disc({double(x), y + std::abs(swing) * -3}, 4.5), 1.8, PAPYRUS.edge);
    }
}

void fennec(Canvas& canvas, double swing) {
    for (const int side : {-1, 1}) {
        // As with the scarab's legs, side in the angle makes up for the mirror, and both ears lean
        // the same way on screen. Outer and inner ear must share these steps.
        const auto ear = [&](const Shape& shape) { return shape.turned(side * swing * 6).scaled(side, 1); };
        drawBody(canvas, ear(smooth({{8, -12}, {22, -52}, {46, -62}, {56, -34}, {38, 2}})), FOX, 0);
        canvas.fill(ear(smooth({{18, -14}, {28, -44}, {43, -52}, {47, -32}, {34, -6}})), 0xF58E7A);
    }
    drawBody(canvas, smooth({{-34, -8}, {0, -26}, {34, -8}, {50, 18}, {26, 36}, {0, 54}, {-26, 36}, {-50, 18}}), FOX,
             0);
    canvas.fill(smooth({{-46, 18}, {-20, 14}, {0, 30}, {20, 14}, {46, 18}, {24, 35}, {0, 51}, {-24, 35}}), WHITE);
    drawBody(canvas, ellipse({-7, 32, 14, 11}), COAL, 0.8);
    canvas.line(slice({0, 38}, 10, 9.7, 120, 240), 2.4, FOX.edge);
    for (const int side : {-1, 1}) {
        const Shape glass = disc({side * 18.0, 7}, 15.5);
        canvas.fill(glass, Color(0xE8FFFF, 0.9));
        drawEye(canvas, {side * 17.0 + swing * 4, 9}, 9, 0);
        // Two strokes on one circle make the frame: 3.6 of gold over 6.5 of dark leaves a dark
        // border of 1.45 on either side.
        canvas.line(glass, 6.5, GOLD.edge);
        canvas.line(glass, 3.6, GOLD.main);
    }
    // The bridge. A lens of radius 15.5 around 18 ends 2.5 from the middle, so a line from -3 to 3
    // meets both.
    canvas.line(polygon({{-3, 5}, {3, 5}}), 4, GOLD.edge);
    const auto tuck = [&](const Shape& shape) { return shape.turned(58 + swing * 8).moved(-22, -22); };
    drawBody(canvas, tuck(smooth({{0, -36}, {10, -20}, {7, 4}, {0, 14}, {-7, 4}, {-10, -20}})), PLUME, 0);
    canvas.line(tuck(polygon({{0, -30}, {0, 24}})), 2, PLUME.edge);
}

void sphinx(Canvas& canvas, double swing) {
    const Shape cloth = smooth({{0, -60},
                                {34, -50},
                                {47, -20},
                                {50, 20},
                                {58, 54},
                                {30, 60},
                                {0, 52},
                                {-30, 60},
                                {-58, 54},
                                {-50, 20},
                                {-47, -20},
                                {-34, -50}});
    drawBody(canvas, cloth, GOLD, 0);
    canvas.within(cloth, [&] {
        // Nine arcs around a point below the cloth, with radii from 132 down to 20. The slices are
        // 0.2 thick and serve as plain curves for a wide stroke; the clip cuts their ends.
        for (int stripe = 0; stripe < 9; ++stripe)
            canvas.line(slice({0, 70}, 132.0 - stripe * 14, 131.8 - stripe * 14, -70, 70), 6.5, LAPIS.main);
    });
    canvas.line(cloth, 2, LAPIS.edge);
    for (const int side : {-1, 1}) {
        drawBody(canvas, polygon({{8, -24}, {30, -47}, {36, -12}}).turned(side * swing * 5).scaled(side, 1), SAND, 0);
        canvas.fill(polygon({{18, -26}, {28, -37}, {31, -18}}).turned(side * swing * 5).scaled(side, 1), LOTUS.main);
    }
    drawBody(canvas, smooth({{-32, -16}, {0, -30}, {32, -16}, {38, 10}, {22, 34}, {0, 42}, {-22, 34}, {-38, 10}}), SAND,
             0);
    for (const int side : {-1, 1}) {
        const Shape eye = smooth({{5, 4}, {17, -9}, {31, -2}, {20, 9}}).scaled(side, 1);
        canvas.rim(eye, 3, LAPIS.edge);
        canvas.fill(eye, down({0xE0FFFF, INKLIGHT}));
        canvas.within(eye, [&] { canvas.fill(ellipse({side * 18.0 - 3.5 + swing * 4, -12, 7, 24}), LAPIS.edge); });
        canvas.line(polygon({{side * 30.0, -1}, {side * 41.0, -6}}), 4, LAPIS.edge);
        // The whiskers fan out from the height 23: the one at 20 ends at 16.4, the one at 26 ends
        // at 29.6.
        for (const double y : {20.0, 26.0})
            canvas.line(polygon({{side * 16.0, y}, {side * 39.0, y + (y - 23) * 1.2}}), 1.5, SAND.edge);
    }
    drawBody(canvas, smooth({{-7, 14}, {0, 12}, {7, 14}, {0, 22}}), CARNELIAN, 0);
    for (const int side : {-1, 1}) canvas.line(slice({side * 6.0, 22}, 6, 5.7, 100, 260), 2.2, SAND.edge);
    drawBody(canvas, smooth({{-34, -22}, {0, -37}, {34, -22}, {33, -30}, {0, -46}, {-33, -30}}), CARNELIAN, 0);
    drawBody(canvas, disc({0, -42}, 9), PLUME, 0.6);
}

void sun(Canvas& canvas, double swing) {
    const Point middle{0, -8};
    // Rays stand 30 degrees apart, even ones gold and 54 long, odd ones red and 47 long. Their
    // feet at 33 vanish under the disc of radius 35, which must come later.
    for (int ray = 0; ray < 12; ++ray)
        drawBody(
            canvas,
            polygon({{-7, -33}, {0, ray % 2 ? -47.0 : -54.0}, {7, -33}}).turned(ray * 30 + swing * 45).moved(middle),
            ray % 2 ? CARNELIAN : GOLD, 0);
    drawBody(canvas, disc(middle, 35), GOLD, 0);
    canvas.line(disc(middle, 28), 2.4, GOLD.edge);
    // The letters travel with the rays, as both add swing * 45, but only their places turn, so
    // they stay upright. At 20.5 they fit between the gem and the ring at 28.
    for (int sign = 0; sign < 6; ++sign)
        canvas.fill(glyph(sign).scaled(0.95).moved(around(middle, 20.5, sign * 60 + swing * 45)), GOLD.edge);
    drawBody(canvas, disc(middle, 10), PLUME, 0.6);
}

void cobra(Canvas& canvas, double swing) {
    // The hinge is (0, 50), near the foot of the neck, so the head travels far and the foot hardly
    // moves.
    const auto sway = [&](const Shape& shape) { return shape.moved(0, -50).turned(swing * 7).moved(0, 50); };
    const Shape hood = sway(smooth({{0, -54},
                                    {28, -48},
                                    {50, -20},
                                    {40, 14},
                                    {20, 34},
                                    {20, 58},
                                    {-20, 58},
                                    {-20, 34},
                                    {-40, 14},
                                    {-50, -20},
                                    {-28, -48}}));
    drawBody(canvas, hood, JADE, 0);
    canvas.within(hood, [&] {
        // Each plate is 2 narrower and starts 1 farther in, so they stay centred: the first is 34
        // wide from -17, the last 24 wide from -12. A height of 9 leaves gaps of 1.
        for (int scale = 0; scale < 6; ++scale)
            drawBody(canvas, sway(rectangle({-17.0 + scale, -4.0 + scale * 10, 34.0 - scale * 2, 9}, 3)), GOLD, 0);
        for (const int side : {-1, 1})
            canvas.fill(sway(ellipse({side * 32.0 - 6, -18, 12, 24}).turned(side * 6)), CARNELIAN.main);
    });
    canvas.line(hood, 1.8, JADE.edge);
    drawBody(canvas,
             sway(smooth({{-18, -52}, {0, -60}, {18, -52}, {24, -32}, {12, -12}, {0, -7}, {-12, -12}, {-24, -32}})),
             JADE, 0);
    for (const int side : {-1, 1}) {
        const Shape eye = sway(smooth({{5, -31}, {12, -42}, {21, -40}, {17, -29}}).scaled(side, 1));
        canvas.fill(eye, down({0xFFFFB0, 0xFFB81E}));
        canvas.within(eye, [&] { canvas.fill(sway(ellipse({side * 13.0 - 2 + swing * 2, -44, 4, 18})), INK); });
        canvas.line(eye, 2, JADE.edge);
        canvas.fill(sway(disc({side * 4.0, -18}, 1.8)), JADE.edge);
    }
    canvas.line(sway(polygon({{0, -8}, {0, 6}})), 3, CARNELIAN.main);
    for (const int side : {-1, 1}) canvas.line(sway(polygon({{0, 5}, {side * 6.0, 13}})), 2.6, CARNELIAN.main);
}

void scroll(Canvas& canvas, double swing) {
    const double wide = 40 + swing * 4;
    const Shape sheet = rectangle({-wide, -40, wide * 2, 70});
    drawBody(canvas, sheet, PAPYRUS, 0);
    canvas.within(sheet, [&] {
        // Five columns and three rows. The number equals sign + sign / 5 modulo 6, so each row
        // reads 0, 1, 2, 3, 4. Sign 7 falls in column 2 of row 1, at (0, -8), and is the one red
        // letter.
        for (int sign = 0; sign < 15; ++sign)
            canvas.fill(glyph(sign * 7 + sign / 5).scaled(1.3).moved(sign % 5 * 15 - 30, sign / 5 * 19 - 27),
                        sign == 7 ? CARNELIAN.main : LAPIS.dark);
    });
    // The rolls are centred 5 outside the sheet. At rest one reaches from 36 to 54 and covers the
    // end of the sheet at 40, also while the swing changes the width.
    for (const int side : {-1, 1}) {
        drawBody(canvas, rectangle({side * (wide + 5) - 9, -52, 18, 94}, 8), PAPYRUS, 0);
        for (const double y : {-60.0, 40.0})
            drawBody(canvas, rectangle({side * (wide + 5) - 5, y, 10, 12}, 4), GOLD, 0);
    }
}

// ---------------------------------------------------------------- background

void drawSteps(Canvas& canvas, double x, double ground, double width, int steps) {
    // Stacks blocks from widest to narrowest. Each starts at the ground and is 26 taller than the
    // one before, so it covers the middle and leaves the sides as steps. Six steps on a ground of
    // 440 end at 284.
    for (int step = 0; step < steps; ++step) {
        const double in = step * width / steps / 2.3, top = ground - (step + 1) * 26;
        canvas.fill(polygon({{x + in, ground}, {x + in + 5, top}, {x + width - in - 5, top}, {x + width - in, ground}}),
                    across({0xE8C48A, 0xB8865A, 0x6A4444}));
        canvas.fill(rectangle({x + in + 5, top, width - 2 * in - 10, 4}), 0xFFE9B4);
        for (double at = x + in + 18; at < x + width - in - 22; at += 21)
            canvas.fill(rectangle({at, top + 10, 7, 12}, 3), (int(at) + step) % 3 ? INKLIGHT : Color(0x4A2E3E));
    }
}

void drawPalm(Canvas& canvas, const Point& foot, double height, double lean) {
    // The trunk bends because at half height it has moved by 0.3 of the lean, not by half. A palm
    // at (112, 500) with height 150 and lean -14 has its crown at (98, 350).
    const Point top{foot.x + lean, foot.y - height};
    canvas.fill(smooth({foot + Point{-7, 4}, foot + Point{lean * 0.3 - 5, -height / 2}, top + Point{-4, 0},
                        top + Point{4, 0}, foot + Point{lean * 0.3 + 6, -height / 2}, foot + Point{8, 4}}),
                across({0x9A6A4A, 0x4A2E2E}));
    for (const double turn : {-112.0, -78.0, -44.0, -10.0, 30.0, 66.0, 102.0})
        canvas.fill(smooth({{0, 4}, {-9, -height * 0.2}, {-4, -height * 0.42}, {8, -height * 0.48}, {9, -height * 0.2}})
                        .turned(turn)
                        .moved(top),
                    down({0x3AAE8A, 0x0E5A5A}));
}

void drawDesert(Canvas& canvas, double) {
    canvas.fill(rectangle(SLOT_STAGE), down({0x040A38, 0x10348A, 0x2A86B4, 0xF2C8A0}));
    // Multiplying and taking the remainder scatters the stars, yet gives the same sky at every
    // call. Star 3 lands at (55, 303) with radius 0.8 and opacity 0.85.
    for (int star = 0; star < 110; ++star)
        canvas.fill(disc({double(star * 397 % 1136), double(star * 211 % 330)}, 0.8 + star % 3 * 0.5),
                    Color(WHITE, 0.4 + star % 4 * 0.15));
    canvas.shine(0.9, [&] {
        canvas.fill(disc({60, 160}, 130), outward({Color(0xFFF4C8, 0.9), Color(0xC8E4FF, 0.25), Color(0xC8E4FF, 0)}));
    });
    canvas.fill(smooth({{72, 116}, {36, 124}, {18, 158}, {34, 194}, {74, 200}, {50, 182}, {42, 158}, {52, 134}}),
                0xFFFBE0);
    drawSteps(canvas, 950, 440, 240, 6);
    drawSteps(canvas, -90, 430, 190, 4);
    // The crest is taken by value because two lower corners are added to it. It must run from left
    // to right, as the right corner follows first; otherwise the outline would cross itself.
    const auto dune = [&](std::vector<Point> crest, const Paint& paint) {
        crest.insert(crest.end(), {{1260, 760}, {-120, 760}});
        canvas.fill(smooth(crest), paint);
    };
    dune({{-140, 440}, {120, 410}, {420, 440}, {800, 420}, {1260, 440}}, down({0xF8DCA0, 0xD89A6A, 0x8A4E5A}));
    // A river of ink.
    const Shape river =
        smooth({{1160, 470}, {1010, 476}, {1050, 510}, {980, 560}, {1040, 650}, {1180, 650}, {1090, 570}, {1130, 510}});
    const Shape bend =
        smooth({{-30, 486}, {110, 492}, {70, 526}, {140, 570}, {70, 650}, {-60, 650}, {30, 570}, {-10, 520}});
    for (const Shape& water : {river, bend}) {
        // A shadow without an offset, in the colour of ink, becomes a glow around the water. It is
        // painted first so the water covers its middle.
        canvas.shine(0.7, [&] { canvas.shadow(water, {}, 26, INKLIGHT); });
        canvas.fill(water, down({0x8AFFFF, 0x14B4D8, 0x0A4A9A}));
        canvas.line(water, 3, 0xD8FFFF);
    }
    drawPalm(canvas, {112, 500}, 150, -14);
    drawPalm(canvas, {30, 540}, 110, 10);
    drawPalm(canvas, {1098, 486}, 120, 12);
    for (int letter = 0; letter < 13; ++letter) {
        // These two would lie on the moon.
        if (letter == 1 || letter == 9) continue;
        // Odd letters go left, between 14 and 133, and even ones right, between 1002 and 1123,
        // beside the frame, which spans 134 to 1002 at its foot. Letter 2 lands at (1076, 216).
        // Letter 1 would lie at (55, 163), close to the moon at (60, 160).
        const Point place{double(letter % 2 ? 14 + letter * 41 % 120 : 1002 + letter * 37 % 122),
                          110.0 + letter * 53 % 210};
        const Shape sign = glyph(letter).scaled(1.2 + letter % 3 * 0.5).turned(letter * 40).moved(place);
        canvas.shine(0.9, [&] { canvas.shadow(sign, {}, 9, INKLIGHT); });
        canvas.fill(sign, Color(0xC8FFFF, 0.85));
    }
}

// ---------------------------------------------------------------- frame: carved stone

void drawCarvings(Canvas& canvas, const Shape& shape) {
    constexpr double WIDTH = 76, HEIGHT = 30;
    const Box& box = shape.box();
    canvas.fill(shape, SAND.dark);
    // Odd rows are shifted by half a block, 38, and block starts at -1 to fill the gap this leaves
    // on the left. Blocks are 2 smaller than their grid, so the dark fill below shows as joints.
    for (int row = 0; row * HEIGHT < box.height; ++row)
        for (int block = -1; block * WIDTH < box.width + WIDTH; ++block) {
            const Box place{box.x + block * WIDTH + (row & 1) * WIDTH / 2 + 1, box.y + row * HEIGHT + 1, WIDTH - 2,
                            HEIGHT - 2};
            // One of four shades by position. The 40 keeps the sum positive: block -1 in row 0
            // gives 37 % 4 = 1, a shade of 0.09. The largest, 0.27, lifts 0.65 to 0.92, still
            // short of a full mix.
            const double shade = (block * 3 + row * 5 + 40) % 4 * 0.09;
            canvas.fill(rectangle(place, 3),
                        down({SAND.light.mixed(SAND.main, 0.5 + shade), SAND.main.mixed(SAND.dark, 0.2 + shade),
                              SAND.main.mixed(SAND.dark, 0.65 + shade)}));
            for (int sign = 0; sign < 3; ++sign) {
                const Shape mark = glyph(block * 5 + row * 7 + sign * 2 + 60)
                                       .scaled(1.25)
                                       .moved(place.x + 15 + sign * 22.0, place.centre().y);
                canvas.fill(mark.moved(0, 1.2), Color(WHITE, 0.3));
                canvas.fill(mark, Color(0x8A5E34, 0.5));
            }
        }
    canvas.grain(shape, 0.12, 1.5);
}

/// A collar of turquoise, lapis lazuli and gold.
void drawCollar(Canvas& canvas, const Shape& outline, double width) {
    canvas.line(outline, width + 3.5, LAPIS.edge);
    canvas.line(outline, width + 0.5, down({GOLD.light, GOLD.main, GOLD.dark, GOLD.main}));
    // A bead and its gap make a period of three widths, and the second colour is shifted by half
    // of that into the gaps of the first. For a width of 10: beads of 11, gaps of 19, a shift of
    // 15.
    const double bead = width * 1.1, gap = width * 1.9;
    canvas.dashes(outline, width * 0.72, 0x14C8D8, bead, gap);
    canvas.dashes(outline, width * 0.72, LAPIS.main, bead, gap, (bead + gap) / 2);
}

void drawGuards(Canvas& canvas) {
    // Mirrors one column around the middle of the stage. The plates move outwards by 1.4 at each
    // step down, 11.2 for the ninth, as the frame also widens towards its foot.
    for (const double side : {-1, 1}) {
        const double x = SLOT_STAGE.width / 2 + side * 402;
        for (int sign = 0; sign < 9; ++sign) {
            const Shape plate = rectangle({x - 15 + side * sign * 1.4, 138 + sign * 48.0, 30, 38}, 6);
            canvas.shadow(plate, {0, 2}, 4, {0x000000, 0.5});
            drawBody(canvas, plate, sign % 2 ? LAPIS : PLUME, 0);
            canvas.fill(glyph(sign + (side > 0 ? 2 : 0)).scaled(1.9).moved(plate.box().centre()), 0xFFF4C0);
        }
        placeSymbol(canvas, scarab, LAPIS.edge, {x - side * 4, 98}, 0.5);
    }
}

}  // namespace

void draw(Album& album) {
    // Designated initialisers must keep the order in which the fields are declared. The painters
    // go in as function names and need the signatures their fields expect. The two melody literals
    // join into one string, and the space ending the first keeps its last mark apart from the
    // next.
    makeSlotTitle(album, {
                             .texturePrefix = "Quillbank",
                             .folder = "quillbank",
                             .sounds = "Vessmoor",
                             .title = "QUILLBANK",
                             .icon = "ICON_quillbank.png",
                             .face = "Klaudia Bold",
                             .lettering = {0xFFFFFF, 0x9CFBFF, 0x1EC4DC, 0x06123E},
                             .panel = {0xFFF2CC, 0xD8AE6C, 0x7E5A34, 0x1C1230},
                             .button = {0x9CBCFF, 0x2E56D8, 0x142C8A, 0x060C36},
                             .light = INKLIGHT,
                             .reel = 0x2A4CC0,
                             .reelSide = 0x0A1050,
                             .material = drawCarvings,
                             .edging = drawCollar,
                             .scenery = drawDesert,
                             .frame = polygon({{160, 56}, {976, 56}, {1002, 606}, {134, 606}}),
                             .ornaments = drawGuards,
                             .symbols = {tablet, inkJar, lotus, quill, scarab, camel, fennec, sphinx},
                             .freeSpins = sun,
                             .wild = cobra,
                             .scatter = scroll,
                             .music = {.scale = {"D4", "D#4", "F#4", "G4", "A4", "A#4", "C5"},
                                       .lead = harp,
                                       .accompaniment = wood,
                                       .beat = 0.18,
                                       .melody = "0 - 1 2 - 1 2 3 4 - - 5 4 3 2 - 3 - 4 3 2 1 2 - 1 - 0 - 0 - - - "
                                                 "4 - 5 4 - 3 4 5 7 - - 6 5 4 5 - 4 - 3 2 3 2 1 - 2 1 0 - 0 - - -",
                                       .bass = "0 0 3 1 0 3 1 0"},
                             .hasBackground = false,
                             .names = {{"Payline_Tab", "PaylineTab"}, {"ScorePanel", ""}},
                         });
}
