/*
 * Paints the symbols, the scenery and the frame of one slot title and hands them, with its colours
 * and music, to makeSlotTitle. The symbol functions draw around the origin, from back to front,
 * and keep no state between calls. Their second argument, swing, moves the parts: 0 is the pose at
 * rest, and the sign gives the direction, except for the butterfly. Most symbols wrap their
 * transformation in a small lambda, and a part that bypasses it stays still. Nothing here limits
 * swing, so larger values simply exaggerate the motion.
 */
#include <cmath>

#include "content/kit.h"

using namespace content;

// The slot title Ambervale. Theme: a valley in the style of the flower-power era.

namespace {

// The last colour of each tint is its darkest and is read as edge, for outlines and small dark
// details.
constexpr Tint CREAM{0xFFFFFF, 0xFFF6DE, 0xF2D2A4, 0x5A2A12}, RUST{0xFFB46A, 0xE8641E, 0xA2340C, 0x481404};
constexpr Tint MUSTARD{0xFFF09A, 0xFFC42A, 0xDC8A10, 0x5E3006}, LAGOON{0xC0FFF0, 0x2CC4B4, 0x0E7E82, 0x063A40};
constexpr Tint CANDY{0xFFC0D4, 0xF8487E, 0xB41650, 0x540828}, GRAPE{0xE6BEFF, 0x9A4CE0, 0x5C1E9E, 0x26084A};
constexpr Tint SKY{0xC4EEFF, 0x3A9EF2, 0x1658B4, 0x081E50}, AVOCADO{0xE6F48A, 0x96BC2E, 0x527A18, 0x223A0A};
constexpr Tint CHOCOLATE{0xC08A5A, 0x7E4624, 0x4C2412, 0x220C04}, MIRROR{0xFFFFFF, 0xC4D8F0, 0x7E94C4, 0x262E5A};

/// Round petals around a centre.
Shape flower(double radius, int petals, double fullness = 0.36) {
    // Petal centres lie at radius * (1 - fullness) and petals have the radius radius * fullness,
    // so the flower ends exactly at radius. With radius 10 and fullness 0.36, centres are at 6.4
    // and petals 3.6 wide from their centre. The petals start only at 2.8 from the middle, and
    // this disc of radius 5 closes the hole.
    Shape shape = disc({}, radius * 0.5);
    for (int petal = 0; petal < petals; ++petal)
        shape = shape + disc(around({}, radius * (1 - fullness), petal * 360.0 / petals), radius * fullness);
    return shape;
}

void drawFlower(Canvas& canvas, const Point& place, double radius, const Tint& tint, const Tint& heart,
                double turn = 0) {
    // The turn comes before the move, so the flower spins around its own centre and not around the
    // canvas origin.
    const Shape petals = flower(radius, 6).turned(turn).moved(place);
    // The rim grows with the flower, but the constant part keeps small ones outlined: radius 10
    // gives 1.5, radius 27 about 2.7.
    canvas.rim(petals, radius * 0.07 + 0.8, tint.edge);
    canvas.fill(petals, down({tint.light, tint.main, tint.main}));
    canvas.fill(disc(place, radius * 0.34), heart.main);
}

// ---------------------------------------------------------------- symbols

void daisy(Canvas& canvas, double swing) {
    // The petals are bodies of their own, not one joined shape, so each keeps its own shading
    // where it overlaps its neighbour. They reach inwards to 10 from the centre, where the yellow
    // heart of radius 19 hides their ends.
    for (int petal = 0; petal < 10; ++petal)
        drawBody(canvas, ellipse({-11, -56, 22, 46}).turned(petal * 36 + swing * 16), CREAM, 0);
    drawBody(canvas, disc({}, 19), MUSTARD, 0);
}

void butterfly(Canvas& canvas, double swing) {
    // Because of the absolute value the wings fold alike for both directions of swing. At 1 and at
    // -1 they are 0.78 of their full width.
    const double spread = 1 - std::abs(swing) * 0.22;
    for (const int side : {-1, 1}) {
        // A negative horizontal scale mirrors the wing, so one set of points serves both sides.
        // Feelers go through it too and move with the wings.
        const auto wing = [&](const Shape& shape) { return shape.scaled(side * spread, 1); };
        drawBody(canvas, wing(smooth({{4, 6}, {34, 8}, {44, 28}, {28, 50}, {12, 36}})), SKY, 0);
        drawBody(canvas, wing(smooth({{4, 6}, {14, -34}, {44, -50}, {58, -32}, {44, 6}, {20, 14}})), SKY, 0);
        canvas.fill(wing(disc({40, -27}, 9)), CREAM.main);
        canvas.fill(wing(disc({28, 28}, 6)), CREAM.main);
        canvas.line(wing(polygon({{2, -26}, {14, -50}})), 3, SKY.edge);
        canvas.fill(wing(disc({14, -51}, 4)), SKY.edge);
    }
    // The body comes last because it has to cover the roots of both wings.
    drawBody(canvas, ellipse({-6, -30, 12, 68}), {0x6E8ACC, 0x2C4488, 0x14245A, SKY.edge}, 0);
}

void heartGlasses(Canvas& canvas, double swing) {
    // The glasses hang at -8 degrees even at rest; swing adds up to 8 degrees for each unit. The
    // bridge is drawn first, so that the frames cover its ends.
    const auto tilt = [&](const Shape& shape) { return shape.turned(-8 + swing * 8); };
    drawBody(canvas, tilt(smooth({{-14, -12}, {0, -18}, {14, -12}, {12, -4}, {0, -9}, {-12, -4}})), CANDY, 0);
    for (const double x : {-30.0, 30.0}) {
        drawBody(canvas, tilt(suit(Suit::HEARTS).scaled(60, 58).moved(x, 2)), CANDY, 0);
        const Shape glass = tilt(suit(Suit::HEARTS).scaled(42, 40).moved(x, 1));
        canvas.fill(glass, down({0x8A1048, 0x4A0628}));
        // The stripe of light is not tilted. It stays where it is while the clip tilts with the
        // glass, so the reflection seems to slide over the lens.
        canvas.within(glass, [&] {
            canvas.fill(polygon({{x - 20, 30}, {x + 4, -30}, {x + 13, -30}, {x - 11, 30}}), Color(WHITE, 0.5));
        });
    }
}

void lavaLamp(Canvas& canvas, double swing) {
    const Shape glass = polygon({{-13, -40}, {13, -40}, {25, 18}, {-25, 18}});
    drawBody(canvas, glass, {0xF6E0FF, 0xC88CF8, 0x8E48D4, GRAPE.edge}, 0);
    // The blobs rise by 7 and drift sideways by 3 for each unit of swing. Only the clip keeps them
    // inside the glass, as the lowest one reaches past its bottom.
    canvas.within(glass, [&] {
        for (const auto& [x, y, radius] : {std::tuple{-4.0, 16.0, 17.0}, {5.0, -10.0, 10.0}, {-3.0, -30.0, 6.0}})
            canvas.fill(disc({x + swing * 3, y - swing * 7}, radius), down({0xFF9CC0, 0xE02470}));
    });
    // The blobs have painted over the inner half of the outline, so it is drawn again. Cap and
    // foot follow, each overlapping the glass by 2 to hide its ends.
    canvas.line(glass, 1.8, GRAPE.edge);
    drawBody(canvas, polygon({{-9, -60}, {9, -60}, {14, -38}, {-14, -38}}), GRAPE, 0);
    drawBody(canvas, polygon({{-26, 16}, {26, 16}, {12, 38}, {26, 60}, {-26, 60}, {-12, 38}}), GRAPE, 0);
}

void rollerSkate(Canvas& canvas, double swing) {
    // All parts turn around the origin and not around their own centres, so the skate rocks as one
    // piece.
    const auto roll = [&](const Shape& shape) { return shape.turned(swing * 7); };
    for (const double x : {-30.0, 26.0}) {
        drawBody(canvas, roll(disc({x, 44}, 14)), MUSTARD, 0);
        canvas.fill(roll(disc({x, 44}, 5)), MUSTARD.edge);
    }
    // The plate goes over the tops of the wheels, and the boot's sole, down to 28, goes over the
    // plate's upper edge at 24.
    drawBody(canvas, roll(rectangle({-46, 24, 90, 11}, 5)), LAGOON, 0);
    const Shape boot = roll(smooth(
        {{-36, -54}, {2, -56}, {6, -16}, {36, -6}, {50, 10}, {48, 26}, {0, 28}, {-44, 26}, {-42, -6}, {-38, -34}}));
    drawBody(canvas, boot, CREAM, 0);
    // The stripes and the toe cap are larger than the boot and are cut to its outline. The loop
    // takes whole numbers for y, hence the conversion inside the braces, where C++ rejects a
    // narrowing one.
    canvas.within(boot, [&] {
        for (const auto& [y, tint] : {std::pair{-40, RUST}, {-29, MUSTARD}, {-18, CANDY}})
            canvas.fill(roll(rectangle({-50, double(y), 70, 8})), tint.main);
        canvas.fill(roll(disc({48, 22}, 17)), RUST.main);
    });
    // Each lace lies 10 further right and 5 lower than the one before, which follows the slope of
    // the instep.
    for (int lace = 0; lace < 3; ++lace)
        canvas.line(roll(polygon({{2.0 + lace * 10, -16.0 + lace * 5}, {-6.0 + lace * 10, -2.0 + lace * 5}})), 3.5,
                    CANDY.main);
    // Stripes and toe cap run up to the edge and cover part of the outline, so it is drawn once
    // more.
    canvas.line(boot, 1.8, CREAM.edge);
}

void guitar(Canvas& canvas, double swing) {
    // The guitar is described upright and then leaned over by 34 degrees. The order matters: the
    // first move sets the point around which it turns, the last one only shifts the finished
    // picture. Moving it after the turn instead would swing it around another point.
    const auto tilt = [&](const Shape& shape) {
        return shape.moved(0, -8).scaled(0.93).turned(34 + swing * 7).moved(-2, 5);
    };
    // The neck comes before the body, which covers its lower end. The strings come after both,
    // since they run across the two.
    drawBody(canvas, tilt(rectangle({-5, -52, 10, 64}, 2)), CHOCOLATE, 0);
    drawBody(canvas, tilt(polygon({{-8, -70}, {8, -70}, {10, -50}, {-10, -50}})), RUST, 0);
    for (const int side : {-1, 1})
        for (const double y : {-65.0, -56.0}) drawBody(canvas, tilt(disc({side * 11.0, y}, 3.4)), CREAM, 0);
    drawBody(canvas,
             tilt(smooth({{0, -10},
                          {22, -6},
                          {23, 12},
                          {20, 22},
                          {33, 40},
                          {26, 62},
                          {0, 70},
                          {-26, 62},
                          {-33, 40},
                          {-20, 22},
                          {-23, 12},
                          {-22, -6}})),
             RUST, 0);
    drawBody(canvas, tilt(disc({0, 20}, 11)), CHOCOLATE, 0);
    canvas.fill(tilt(rectangle({-14, 46, 28, 6}, 2)), CHOCOLATE.dark);
    for (const double x : {-2.4, 0.0, 2.4}) canvas.line(tilt(polygon({{x, -52}, {x, 47}})), 0.9, CREAM.main);
    // tilt works on shapes only, but drawFlower wants a point. A tiny disc is therefore sent
    // through tilt, and the centre of its box is the place on the tilted guitar.
    const Point sticker = tilt(disc({17, 56}, 1)).box().centre();
    drawFlower(canvas, sticker, 10, CREAM, CANDY, swing * 40);
}

void camperVan(Canvas& canvas, double swing) {
    const auto bounce = [&](const Shape& shape) { return shape.moved(0, swing * 2.5).turned(swing * 3); };
    // The wheels don't go through bounce, so they stay on the ground while the van rocks above
    // them. They are drawn first, and the van hides their upper parts.
    for (const int side : {-1, 1}) drawBody(canvas, rectangle({22, 34, 20, 25}, 6).scaled(side, 1), COAL, 0);
    drawBody(canvas, bounce(rectangle({-50, -48, 100, 94}, 25)), LAGOON, 0);
    const Shape roof =
        bounce(smooth({{-47, -8}, {-46, -36}, {-24, -51}, {24, -51}, {46, -36}, {47, -8}, {22, 2}, {0, 17}, {-22, 2}}));
    drawBody(canvas, roof, CREAM, 0);
    for (const int side : {-1, 1}) {
        // The window is mirrored before it bounces, so both windows lean the same way as the van.
        const Shape window = bounce(rectangle({3, -38, 36, 26}, 7).scaled(side, 1));
        canvas.rim(window, 2, LAGOON.edge);
        canvas.fill(window, down({0xE4FBFF, 0x7CC4E4}));
        canvas.within(window, [&] {
            canvas.fill(bounce(polygon({{28.0, -40}, {44, -40}, {44, -10}})).scaled(side, 1), RUST.main);
        });
        drawBody(canvas, bounce(disc({side * 31.0, 17}, 11.5)), MUSTARD, 0);
        canvas.fill(bounce(disc({side * 31.0, 17}, 6)), 0xFFFDE0);
    }
    drawBody(canvas, bounce(rectangle({-54, 36, 108, 11}, 5)), CREAM, 0);
    drawFlower(canvas, {0, 16}, 14, CANDY, MUSTARD, swing * 30);
}

/// The lion, Brother Sol.
void lion(Canvas& canvas, double swing) {
    const auto sway = [&](const Shape& shape) { return shape.turned(swing * 4); };
    std::vector<Point> mane;
    // The 28 points alternate between 60 and 52 from the centre, one every 12.9 degrees. The
    // smooth curve through them gives 14 tufts. The count must stay even, or two points of equal
    // distance would meet where the ring closes.
    for (int lock = 0; lock < 28; ++lock) mane.push_back(around({0, -1}, lock % 2 ? 52 : 60, lock * 360 / 28.0));
    // Only the mane sways. Ears, face and glasses hold still in front of it, so the lion seems to
    // shake its hair.
    drawBody(canvas, sway(smooth(mane)), RUST, 0);
    for (const int side : {-1, 1}) {
        drawBody(canvas, disc({side * 33.0, -26}, 12), MUSTARD, 0);
        canvas.fill(disc({side * 33.0, -26}, 5), RUST.main);
    }
    drawBody(canvas, smooth({{-39, 0}, {-30, -28}, {0, -37}, {30, -28}, {39, 0}, {30, 30}, {0, 43}, {-30, 30}}),
             MUSTARD, 0);
    drawBody(canvas, ellipse({-21, 10, 23, 20}) + ellipse({-2, 10, 23, 20}), CREAM, 0);
    canvas.fill(ellipse({-18, 12, 36, 16}), CREAM.main);
    // Angles start at the top, so 90 to 270 is the lower half of the disc, and the tongue's flat
    // side lies on the mouth.
    const Shape tongue = slice({0, 26}, 8, 0, 90, 270);
    canvas.fill(tongue, CANDY.main);
    canvas.line(tongue, 2, RUST.edge);
    drawBody(canvas, smooth({{-9, 5}, {0, 3}, {9, 5}, {0, 15}}), CHOCOLATE, 0);
    for (const int side : {-1, 1}) {
        drawBody(canvas, disc({side * 18.0, -7}, 15.5), GRAPE, 0);
        // The reflections slide by 4 for each unit of swing while the lenses stay in place.
        canvas.fill(ellipse({side * 18.0 - 10 + swing * 4, -18, 10, 8}), Color(WHITE, 0.75));
    }
    // The lenses have a radius of 15.5 around -18 and 18, which leaves a gap from -2.5 to 2.5.
    // This bridge just covers it.
    canvas.line(polygon({{-3, -8}, {3, -8}}), 4, GRAPE.edge);
    const Shape band = smooth({{-38, -21}, {0, -31}, {38, -21}, {35, -32}, {0, -42}, {-35, -32}});
    drawBody(canvas, band, LAGOON, 0);
    drawFlower(canvas, {-21, -33}, 13, CREAM, CANDY, swing * 40);
}

void mirrorBall(Canvas& canvas, double swing) {
    const Point middle{0, -8};
    canvas.fill(rectangle({-2, -64, 4, 14}), MIRROR.edge);
    const Shape ball = disc(middle, 48);
    canvas.fill(ball, down({0xFFFFFF, 0xB8CCF0, 0x6A7CC0}));
    canvas.within(ball, [&] {
        constexpr Color SHINE[] = {0xFFFFFF, 0x8ED8FF, 0xFF8CC8, 0xFFE27A, 0x7C90D8, 0xBEE8FF, 0x9C7CE0};
        for (int row = 0; row < 9; ++row) {
            // half is half of the ball's width, by Pythagoras, measured 5 below the top of the
            // row. Row 0 gives the square root of 48 * 48 - 43 * 43, about 21; row 4 gives almost
            // 48. The lower limit of 0 keeps the root valid if the rows are changed to reach
            // beyond the ball.
            const double top = -48 + row * 96 / 9.0, half = std::sqrt(std::max(0.0, 48.0 * 48 - (top + 5) * (top + 5)));
            for (int tile = -5; tile < 5; ++tile) {
                // The sine spaces the tiles as on a round surface seen from the front. In the
                // widest row at rest, tile 0 takes about 15 and tile 4 about 2. Five steps of 0.32
                // make 1.6, roughly a right angle, so the last edge lands on the rim. Swing moves
                // the whole pattern by 0.9 tiles and the ball seems to turn.
                const auto edge = [&](double at) { return std::sin((at + swing * 0.9) * 0.32) * half; };
                canvas.fill(rectangle({edge(tile) + 0.8, middle.y + top + 0.8, edge(tile + 1) - edge(tile) - 1.6, 9}),
                            Color(SHINE[(row * 5 + tile * 3 + 21) % 7], 0.85));
            }
        }
    });
    canvas.inner(ball, {0, -6}, 12, Color(0x20286A, 0.75));
    canvas.inner(ball, {0, 4}, 6, Color(WHITE, 0.8));
    canvas.line(ball, 2.4, MIRROR.edge);
    drawBody(canvas, rectangle({-11, -62, 22, 10}, 4), MUSTARD, 0);
    drawSparkle(canvas, {-18, -30}, 16);
}

void smilingFlower(Canvas& canvas, double swing) {
    const Point middle{0, -8};
    // The petals move around the face by 14 degrees for each unit of swing, while the face stays
    // upright. The yellow disc of radius 32 hides their inner parts.
    for (int petal = 0; petal < 7; ++petal)
        drawBody(canvas, disc(around(middle, 35, petal * 360 / 7.0 + swing * 14), 19), CANDY, 0);
    drawBody(canvas, disc(middle, 32), MUSTARD, 0);
    for (const int side : {-1, 1}) {
        // Eyes and glints shift by the same 2, so the flower glances sideways without its eyes
        // coming apart.
        canvas.fill(ellipse({side * 12.0 - 5 + swing * 2, -26, 10, 17}), INK);
        canvas.fill(disc({side * 12.0 - 1.5 + swing * 2, -21}, 2.8), WHITE);
        canvas.fill(disc({side * 22.0, -5}, 5), Color(0xFF5A3A, 0.5));
    }
    const Shape smile = slice({0, -6}, 14, 0, 90, 270);
    canvas.fill(smile, down({0x7A1226, 0xFF6A7A}));
    canvas.line(smile, 2.2, INK);
}

void rainbow(Canvas& canvas, double swing) {
    constexpr Tint BANDS[] = {CANDY, RUST, MUSTARD, AVOCADO, SKY};
    // Each arch is 9 wide and the next starts where it ends: outer radii 59, 50, 41, 32 and 23,
    // which leaves an opening of 14. Another band would need a larger start or thinner bands.
    double radius = 59;
    for (const Tint& band : BANDS) {
        const Shape arch = slice({0, 22}, radius, radius - 9, -90, 90);
        canvas.fill(arch, band.main);
        canvas.line(slice({0, 22}, radius - 2, radius - 3, -84, 84), 1.2, Color(WHITE, 0.5));
        canvas.line(arch, 1.8, band.edge);
        radius -= 9;
    }
    for (const int side : {-1, 1}) {
        // The factor side makes the clouds drift apart for a positive swing and together for a
        // negative one. At rest they span 11 to 62 and hide the feet of the arches, which stand
        // between 14 and 59.
        const auto drift = [&](const Shape& shape) { return shape.moved(side * (36 + swing * 3), 16); };
        const Shape cloud = drift(disc({-13, 4}, 12) + disc({0, -5}, 15) + disc({14, 4}, 12));
        canvas.rim(cloud, 2, SKY.edge);
        canvas.fill(cloud, down({WHITE, WHITE, 0xCBE4FA}));
    }
}

// ---------------------------------------------------------------- background

/// Concentric rings, as on a poster.
void drawRings(Canvas& canvas, const Point& middle, double radius, const std::vector<Color>& colors) {
    // The colours go from the outside in, and each smaller disc covers the middle of the last.
    // Seven colours and radius 300 give 300, then about 257, down to about 43. An empty list draws
    // nothing.
    for (size_t i = 0; i < colors.size(); ++i)
        canvas.fill(disc(middle, radius * (1 - double(i) / double(colors.size()))), colors[i]);
}

void drawBigFlower(Canvas& canvas, const Point& foot, double height, double lean, const Tint& petals,
                   const Tint& heart) {
    const Point top{foot.x + lean, foot.y - height};
    // The points run up the left side of the stem and down the right. Halfway up, only a fifth of
    // the lean is applied, so the stem bends instead of slanting. For foot 58, 560, height 170 and
    // lean -10, it passes x = 56 at y = 475 and ends at 48, 390.
    canvas.fill(smooth({foot + Point{-5, 10}, foot + Point{lean * 0.2 - 5, -height * 0.5}, top + Point{-4, 0},
                        top + Point{4, 0}, foot + Point{lean * 0.2 + 6, -height * 0.5}, foot + Point{6, 10}}),
                AVOCADO.dark);
    // The leaf is mirrored while it still starts at the origin, and only then moved to a third of
    // the stem's height. The other way round, the mirrored one would land on the far side of the
    // canvas's left edge.
    for (const int side : {-1, 1})
        canvas.fill(smooth({{0, 0}, {16, -16}, {46, -20}, {30, -2}}).scaled(side, 1).moved(foot.x, foot.y - height / 3),
                    down({AVOCADO.main, AVOCADO.dark}));
    const Shape blossom = flower(height * 0.3, 7, 0.32).moved(top);
    canvas.shadow(blossom, {0, 4}, 8, {0x3A1404, 0.5});
    canvas.fill(blossom, outward({petals.light, petals.main, petals.main}));
    drawRings(canvas, top, height * 0.12, {heart.edge.lighter(0.2), heart.main, heart.light});
}

// The unnamed argument is not used, so the scenery stands still. What comes later lies in front:
// sky, suns, hills, then flowers.
void drawValley(Canvas& canvas, double) {
    canvas.fill(rectangle(SLOT_STAGE), down({0xFFE9A8, 0xFFCE6A}));
    drawRings(canvas, {40, 250}, 300, {0xFFC04A, 0xFFDC8A, 0xFFA434, 0xFFE9B0, 0xF4762A, 0xFFF6DE, 0xE2482A});
    drawRings(canvas, {1110, 190}, 250, {0xFFC04A, 0xFFDC8A, 0xFFA434, 0xFFE9B0, 0xF4762A, 0xFFF6DE, 0xE2482A});
    const auto hill = [&](double left, double top, double width, const std::vector<Color>& colors) {
        // Each colour is a stripe 17 further in and 17 lower than the one before. The first hill's
        // fourth ellipse starts at 691, 391 and is 658 wide.
        for (size_t i = 0; i < colors.size(); ++i) {
            const double in = double(i) * 17;
            canvas.fill(ellipse({left + in, top + in, width - 2 * in, 620}), colors[i]);
        }
    };
    hill(640, 340, 760, {0x0E7E82, 0x2CC4B4, 0xFFF6DE, 0x7EA82A});
    hill(-330, 380, 780, {0x5C1E9E, 0xF8487E, 0xFFF6DE, 0x96BC2E});
    hill(250, 470, 640, {0x4C2412, 0xE8641E, 0xFFC42A, 0x7E4624});
    drawBigFlower(canvas, {58, 560}, 170, -10, CANDY, MUSTARD);
    drawBigFlower(canvas, {122, 600}, 120, 8, CREAM, RUST);
    drawBigFlower(canvas, {1084, 500}, 160, 10, RUST, MUSTARD);
    drawBigFlower(canvas, {1022, 530}, 110, -6, GRAPE, MUSTARD);
}

// ---------------------------------------------------------------- frame: painted waves

void drawWaves(Canvas& canvas, const Shape& shape) {
    constexpr Color PAINTS[] = {0xE8641E, 0xF7A22C, 0xD9522A, 0xB03A14, 0x7E3414};
    constexpr double WIDTH = 16;
    const Box& box = shape.box();
    // This coat lies under the bands, so a spot that they miss shows orange paint and no hole.
    canvas.fill(shape, PAINTS[0]);
    int band = 0;
    // The waves swing 11 up and down, so the bands start 24 above the box and continue to 24 below
    // it. Otherwise the curves would leave bare patches at top and bottom.
    for (double y = box.y - 24; y < box.bottom() + 24; y += WIDTH) {
        std::vector<Point> edge;
        const auto wave = [](double x) { return 11 * std::sin(x / 46); };
        for (double x = box.x; x <= box.right() + 8; x += 8) edge.push_back({x, y + wave(x)});
        // The lower edge runs back from right to left, which closes the outline without crossing.
        // The extra 0.5 makes a band reach under the next one, so no thin gap shows between them.
        for (double x = box.right() + 8; x >= box.x - 8; x -= 8) edge.push_back({x, y + WIDTH + 0.5 + wave(x)});
        canvas.fill(polygon(edge), PAINTS[band++ % 5]);
    }
}

void drawGarlands(Canvas& canvas) {
    constexpr Tint PETALS[] = {CREAM, CANDY, LAGOON, GRAPE};
    // The kind decides both the petals' tint, in a cycle of four, and the turn, 25 degrees for
    // each step, so neighbours don't look alike.
    const auto bloom = [&](const Point& place, double radius, int kind) {
        canvas.shadow(disc(place, radius * 0.9), {0, 3}, 5, {0x3A1404, 0.6});
        drawFlower(canvas, place, radius, PETALS[kind % 4], MUSTARD, kind * 25);
    };
    for (const double side : {-1, 1}) {
        // All offsets are multiplied by side and so mirror around the middle of the stage.
        const double x = SLOT_STAGE.width / 2 + side * 400;
        // Eight flowers go down each side, 49 apart from 168 to 511, in two sizes and slightly
        // zigzag. On the right the kind is one higher, so the two sides differ in colour.
        for (int i = 0; i < 8; ++i)
            bloom({x + side * (i % 2 ? 3 : -3), 168.0 + i * 49}, i % 2 ? 11 : 14, i + (side > 0));
        bloom({x - side * 2, 98}, 27, side > 0 ? 1 : 0);
        bloom({x - side * 40, 84}, 16, side > 0 ? 2 : 3);
        bloom({x + side * 4, 134}, 15, side > 0 ? 3 : 2);
        bloom({x - side * 66, 90}, 10, side > 0 ? 0 : 1);
    }
}

}  // namespace

void draw(Album& album) {
    // The painting functions are passed on here, not called. The named fields must keep the order
    // in which their struct declares them, or C++ rejects the call.
    makeSlotTitle(album,
                  {
                      .texturePrefix = "Ambervale",
                      .folder = "ambervale",
                      .sounds = "Ambervale",
                      .title = "Ambervale",
                      .icon = "ICON_ambervale.png",
                      .face = "Leckerli One",
                      .lettering = {0xFFFFFF, 0xFFF2C0, 0xFFC24A, 0x5A1A06},
                      .panel = {0xFFB46A, 0xE8641E, 0x8E340E, 0x3E1404},
                      .button = {0xB4FFEE, 0x1EB4A8, 0x0A7078, 0x04343C},
                      .light = 0xFF4E8A,
                      .reel = LAGOON.dark,
                      .reelSide = LAGOON.edge,
                      .material = drawWaves,
                      .edging = [](Canvas& canvas, const Shape& outline,
                                   double width) { metalEdging(canvas, outline, width, CREAM); },
                      .scenery = drawValley,
                      .frame = rectangle({146, 54, 844, 640}, 60),
                      .ornaments = drawGarlands,
                      .symbols = {daisy, butterfly, heartGlasses, lavaLamp, rollerSkate, guitar, camperVan, lion},
                      .freeSpins = mirrorBall,
                      .wild = smilingFlower,
                      .scatter = rainbow,
                      .music = {.scale = {"G4", "A4", "B4", "D5", "E5", "F5"},
                                .lead = wood,
                                .accompaniment = horn,
                                .beat = 0.19,
                                .melody = "0 - 3 - 4 3 - 2 - 3 - - 0 2 - - 1 - 3 - 4 5 - 4 - 3 - - 2 1 - - "
                                          "0 - 3 - 4 3 - 6 - 5 - 4 3 - - - 4 3 - 2 1 - 2 - 0 - - 0 - - - -",
                                .bass = "0 0 3 3 0 5 3 0"},
                      .hasTallReels = true,
                      .names = {{"ScorePanel", ""}},
                  });
}
