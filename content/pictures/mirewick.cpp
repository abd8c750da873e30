/*
 * Describes one slot title: its colours, its symbols, its night scenery and its stone frame, all
 * painted by code. draw() gathers the painting functions, colours and music into one description
 * and passes it to makeSlotTitle(). The symbol painters draw around the origin, y pointing down,
 * and take a swing that moves some parts while others hold still; 0 is the resting pose. The
 * scenery and the ornaments use stage coordinates instead. Shapes are scaled and turned at the
 * origin before they are moved, and parts are painted from back to front, so neither order can be
 * changed freely.
 */
#include <cmath>

#include "content/kit.h"

using namespace content;

// The slot title Mirewick. Theme: a moor at night with will-o'-the-wisps.

namespace {

// The four colours of a Tint are light, main, dark and edge, in that order. A painter that writes
// its own tint in braces has to keep to it.
constexpr Tint MOSS{0xC6F08A, 0x5E9E3A, 0x2A5E2C, 0x0A2418}, BRONZE{0xD8FFE0, 0x6CC09A, 0x2A7A66, 0x06241E};
constexpr Tint STONE{0xAEC4C0, 0x5E7C7C, 0x344E54, 0x0C1C22}, TOADSTOOL{0xFFA486, 0xE43A26, 0x96121A, 0x3E0410};
constexpr Tint CRYSTAL{0xDCFBFF, 0x58C8F4, 0x1C6CB4, 0x062448}, AMBER{0xFFF0A0, 0xF4A62A, 0xAA5A10, 0x3E1A04};
constexpr Tint TOAD{0xE4F88A, 0x88C43A, 0x3E7E2A, 0x0E3018}, RAVEN{0x8A96D0, 0x3A3E72, 0x1A1C40, 0x060618};
constexpr Tint IRON{0x9AA6B4, 0x465060, 0x20262E, 0x05080E}, BONE{0xFFFFFF, 0xF2F2D8, 0xB8BC96, 0x2E3624};
constexpr Tint LEATHER{0xE0A0F0, 0x8A3EA8, 0x4C1A68, 0x1A0628};
constexpr Color WISP = 0x7CFFD0;

// ---------------------------------------------------------------- symbols

void leaf(Canvas& canvas, double swing) {
    // Every part goes through this same turn, so stem, blade and veins stay joined. With a swing
    // from -1 to 1 the leaf leans between 24 and 40 degrees.
    const auto turn = [&](const Shape& shape) { return shape.turned(32 + swing * 8); };
    const Shape blade = smooth({{0, -58},
                                {13, -40},
                                {26, -38},
                                {22, -20},
                                {38, -8},
                                {28, 8},
                                {34, 26},
                                {14, 32},
                                {0, 42},
                                {-14, 32},
                                {-34, 26},
                                {-28, 8},
                                {-38, -8},
                                {-22, -20},
                                {-26, -38},
                                {-13, -40}});
    // The stem starts at y 34, above the blade's lower end at 42, so the blade painted next hides
    // the joint.
    drawBody(canvas, turn(rectangle({-3, 34, 6, 26}, 3)), MOSS, 0);
    drawBody(canvas, turn(blade), MOSS, 0);
    canvas.line(turn(polygon({{0, -42}, {0, 40}})), 2.6, Color(MOSS.edge, 0.6));
    for (const double y : {-14.0, 6.0, 24.0})
        for (const int side : {-1, 1})
            canvas.line(turn(polygon({{0, y}, {side * 19.0, y - 15}})), 2, Color(MOSS.edge, 0.5));
}

void toadstool(Canvas& canvas, double swing) {
    // The stem does not swing. Its top at y 0 stays under the hat, which reaches down to about 12
    // in the middle, so no gap opens as the hat nods.
    drawBody(canvas, smooth({{-11, 0}, {11, 0}, {14, 40}, {22, 54}, {0, 58}, {-22, 54}, {-14, 40}}), BONE, 0);
    const auto nod = [&](const Shape& shape) { return shape.turned(swing * 6); };
    const Shape hat = nod(smooth({{-54, 8}, {-42, -30}, {0, -54}, {42, -30}, {54, 8}, {28, 16}, {0, 12}, {-28, 16}}));
    drawBody(canvas, hat, TOADSTOOL, 0);
    // The spots nod with the hat and are clipped to it, so those near the brim cannot spill over
    // its outline.
    canvas.within(hat, [&] {
        // Only the first entry names its type and the others follow it, which is why the numbers
        // are written as doubles.
        for (const auto& [x, y, radius] : {std::tuple{-24.0, -16.0, 9.0},
                                           {6.0, -32.0, 10.0},
                                           {28.0, -8.0, 8.0},
                                           {-2.0, -2.0, 6.0},
                                           {-42.0, 4.0, 6.0}})
            canvas.fill(nod(disc({x, y}, radius)), BONE.main);
    });
}

void crystal(Canvas& canvas, double swing) {
    // Moves only the inner ridge, while the outline holds still, so that the facets seem to catch
    // the light. At swing 1 the upper ridge point goes from x 6 to 12, well inside the corners at
    // -24 and 24.
    const double shift = swing * 6;
    const auto facet = [&](const std::vector<Point>& corners, const Color& color) {
        canvas.fill(polygon(corners), color);
        canvas.line(polygon(corners), 1.4, Color(CRYSTAL.edge, 0.6));
    };
    // The two side crystals come first so that the large one stands in front of them.
    drawBody(canvas, polygon({{24, -22}, {40, -8}, {36, 46}, {12, 46}}), CRYSTAL, 0);
    drawBody(canvas, polygon({{-30, -8}, {-42, 8}, {-32, 46}, {-10, 46}}), CRYSTAL, 0);
    drawBody(canvas, polygon({{0, -58}, {24, -30}, {18, 50}, {-18, 50}, {-24, -30}}), CRYSTAL, 0);
    facet({{0, -58}, {24, -30}, {6 + shift, -22}}, CRYSTAL.main);
    facet({{0, -58}, {6 + shift, -22}, {-24, -30}}, WHITE);
    // The left face gets no facet of its own and shows the body painted underneath.
    facet({{24, -30}, {18, 50}, {4 + shift, 50}, {6 + shift, -22}}, CRYSTAL.dark);
}

void rune(Canvas& canvas, double swing) {
    drawBody(canvas, smooth({{-30, -50}, {18, -56}, {42, -26}, {40, 26}, {20, 54}, {-26, 52}, {-44, 18}, {-42, -24}}),
             AMBER, 0);
    const Shape sign = polygon({{-5, -34},
                                {5, -34},
                                {5, -14},
                                {24, -30},
                                {24, -17},
                                {5, 0},
                                {5, 36},
                                {-5, 36},
                                {-5, 14},
                                {-24, -2},
                                {-24, -15},
                                {-5, 1}});
    // A pale copy 2 units lower leaves a light lower edge around the sign, which makes it look
    // carved.
    canvas.fill(sign.moved(0, 2), Color(WHITE, 0.5));
    // The absolute value makes the sign glow equally at both ends of the swing and keeps the
    // mixing amount from going negative. At swing 0 the sign has the plain edge colour.
    canvas.fill(sign, AMBER.edge.mixed(0xFFF4B0, std::abs(swing)));
}

void toad(Canvas& canvas, double swing) {
    // Scaling the width by -1 mirrors a shape about x 0, so one outline serves for both legs.
    for (const int side : {-1, 1})
        drawBody(canvas, smooth({{20, 22}, {52, 14}, {58, 40}, {60, 54}, {24, 54}}).scaled(side, 1), TOAD, 0);
    drawBody(canvas, smooth({{-46, 4}, {-40, -24}, {0, -30}, {40, -24}, {46, 4}, {34, 46}, {0, 54}, {-34, 46}}), TOAD,
             0);
    // Top and height change by opposite amounts, so the belly's lower edge stays at 18 + 32 = 50
    // while it breathes. At swing 1 it spans y 15 to 50, at -1 it spans 21 to 50.
    canvas.fill(ellipse({-28, 18 - swing * 3, 56, 32 + swing * 3}), down({0xFFFCC0, 0xD8E070}));
    for (const int side : {-1, 1}) {
        drawBody(canvas, disc({side * 24.0, -30}, 17), TOAD, 0);
        canvas.fill(disc({side * 24.0, -30}, 11), down({0xFFF0A0, 0xFFB01E}));
        // Both pupils shift the same way, so the toad looks aside. The shift of 3 plus half the
        // pupil's width gives 7, which stays within the iris radius of 11.
        canvas.fill(ellipse({side * 24.0 - 4 + swing * 3, -38, 8, 16}), INK);
        canvas.fill(disc({side * 24.0 - 3 + swing * 3, -34}, 2.5), WHITE);
    }
    // The two radii of 34 and 33.8 nearly coincide, so outlining this sliver gives a single curved
    // stroke. The angles lie evenly about 180, straight down, and the mouth's lowest point is at y
    // 12.
    canvas.line(slice({0, -22}, 34, 33.8, 116, 244), 3.4, TOAD.edge);
    // The pairs hold ints, and braces refuse to narrow an int variable to a double, hence the
    // explicit conversions below.
    for (const auto& [x, y] : {std::pair{-38, 8}, {40, 12}, {-30, -2}, {34, -2}})
        canvas.fill(disc({double(x), double(y)}, 3.4), TOAD.dark);
    // The crown is turned while still at the origin, so it tilts in place on the head instead of
    // circling around the body.
    drawTitle(canvas, crown().scaled(36, 26).turned(swing * 8).moved(0, -46), GOLD, 2);
}

void raven(Canvas& canvas, double swing) {
    drawBody(canvas, polygon({{-20, 20}, {-60, 44}, {-52, 54}, {-4, 44}}), RAVEN, 0);
    for (const double x : {-2.0, 12.0}) canvas.line(polygon({{x, 40}, {x + 2, 58}}), 4, AMBER.dark);
    drawBody(canvas, smooth({{10, -40}, {34, -20}, {36, 14}, {14, 44}, {-18, 42}, {-32, 14}, {-18, -10}}), RAVEN, 0);
    // Beak, head, crest and eye share this turn and nod as one piece, while body, legs and tail
    // stay still.
    const auto nod = [&](const Shape& shape) { return shape.turned(swing * 6); };
    // The beak comes before the head, whose disc reaches x 42 and so covers the beak's root at 34.
    drawBody(canvas, nod(smooth({{34, -46}, {58, -36}, {60, -24}, {36, -24}})), AMBER, 0);
    drawBody(canvas, nod(disc({18, -34}, 24)), RAVEN, 0);
    drawBody(canvas, nod(polygon({{4, -50}, {-5, -57}, {12, -55}, {11, -61}, {24, -54}})), RAVEN, 0);
    canvas.fill(nod(disc({26, -38}, 8)), down({0xFFFFC0, 0xFFC01E}));
    // drawEye() takes a point but nod() turns shapes. A tiny disc is turned in its place, and the
    // centre of its box gives the turned position.
    drawEye(canvas, nod(disc({27, -38}, 1)).box().centre(), 5, 0);
    const Shape wing =
        smooth({{6, -8}, {18, 14}, {4, 34}, {-20, 40}, {-46, 36}, {-26, 22}, {-34, 14}, {-18, 4}}).turned(swing * 10);
    // The wing comes last because it lies over the body, and its lighter colours set it apart. It
    // shares only the edge colour with the rest of the bird.
    drawBody(canvas, wing, {0xA8B4F0, 0x525AA0, 0x262A5A, RAVEN.edge}, 0);
}

void cauldron(Canvas& canvas, double swing) {
    for (const int side : {-1, 1})
        drawBody(canvas, polygon({{20, 38}, {32, 36}, {36, 60}, {26, 60}}).scaled(side, 1), IRON, 0);
    for (const auto& [x, y, radius] : {std::tuple{-20.0, -38.0, 9.0}, {6.0, -46.0, 13.0}, {28.0, -34.0, 7.0}})
        drawBody(canvas, disc({x, y - swing * 5}, radius), TOAD, 0.8);
    drawBody(canvas, smooth({{-44, -14}, {44, -14}, {54, 16}, {34, 46}, {0, 52}, {-34, 46}, {-54, 16}}), IRON, 0);
    drawBody(canvas, ellipse({-50, -32, 100, 28}), IRON, 0);
    const Shape brew = ellipse({-42, -28, 84, 19});
    canvas.fill(brew, down({0xE4FF70, 0x5EC82A}));
    // A drip that starts within the brew and hangs over the rim to y 12, so it has to follow both.
    // It takes the same tint as the bubbles.
    drawBody(canvas, smooth({{-30, -16}, {-18, -14}, {-17, 4}, {-24, 12}, {-31, 4}}), TOAD, 0);
    canvas.fill(disc({0, 18}, 15), Color(0x000000, 0.35));
    for (const int side : {-1, 1}) canvas.fill(polygon({{4, 14}, {17, 8}, {13, 19}}).scaled(side, 1), WISP);
    canvas.fill(smooth({{-14, 26}, {-5, 30}, {0, 27}, {5, 30}, {14, 26}, {6, 36}, {-6, 36}}), WISP);
}

/// A will-o'-the-wisp.
void wisp(Canvas& canvas, double swing) {
    // The higher a point, the more of the sway it gets: at swing 1 the tip moves 14.4, the points
    // below it 9 or 4.5, and the base nothing. The flame therefore bends instead of sliding
    // sideways.
    const double sway = swing * 9;
    const Shape flame = smooth({{sway * 1.6, -62},
                                {14 + sway, -36},
                                {38, -22},
                                {47, 12},
                                {34, 42},
                                {0, 54},
                                {-34, 42},
                                {-47, 12},
                                {-36, -12},
                                {-22 + sway * 0.5, -20},
                                {-12 + sway, -40}});
    drawBody(canvas, flame, {0xE8FFF4, 0x5CF0C4, 0x149A92, 0x04363C}, 0);
    // The glow ends in full transparency and is clipped to the flame, so it brightens the middle
    // without an edge of its own.
    canvas.within(flame, [&] {
        canvas.fill(ellipse({-34, -16, 68, 66}), outward({WHITE, Color(0xD8FFF0, 0.85), Color(0x9CFFE0, 0)}));
    });
    for (const int side : {-1, 1}) {
        const Shape eye = ellipse({side * 15.0 - 8, -6, 16, 24});
        canvas.fill(eye, 0x04363C);
        canvas.fill(disc({side * 15.0 - 2 + swing * 3, 1}, 4), WHITE);
    }
    const Shape mouth = smooth({{-14, 24}, {0, 28}, {14, 24}, {7, 38}, {-7, 38}});
    canvas.fill(mouth, 0x04363C);
    canvas.fill(ellipse({-5, 32, 10, 6}), 0xFF7A9A);
    for (const int side : {-1, 1})
        drawBody(canvas, disc({side * 48.0, 24 - side * swing * 9}, 9), {0xE8FFF4, 0x5CF0C4, 0x149A92, 0x04363C}, 0);
}

void moon(Canvas& canvas, double swing) {
    const Shape crescent =
        smooth({{18, -58}, {-22, -52}, {-50, -18}, {-46, 22}, {-14, 46}, {26, 42}, {-2, 24}, {-12, -4}, {-4, -34}})
            .scaled(0.94)
            .turned(swing * 8);
    drawBody(canvas, crescent, {0xFFFFE0, 0xFBE98A, 0xD0A63A, 0x3E2C08}, 0);
    for (const auto& [x, y, size] : {std::tuple{28.0, -26.0, 15.0}, {44.0, 4.0, 10.0}, {16.0, 4.0, 9.0}})
        drawBody(canvas, star({}, size, 5, 0.5).turned(swing * 40).moved(x, y), AMBER, 0);
}

void cat(Canvas& canvas, double swing) {
    const Tint fur{0x6E6A9A, 0x2E2A50, 0x15122C, 0x04030E};
    for (const int side : {-1, 1}) {
        // Turning before mirroring makes the ears move symmetrically, together outwards or
        // inwards. The other order would tilt both to the same side.
        drawBody(canvas, polygon({{10, -30}, {42, -60}, {48, -12}}).turned(swing * 5).scaled(side, 1), fur, 0);
        canvas.fill(polygon({{22, -32}, {38, -48}, {41, -22}}).turned(swing * 5).scaled(side, 1), 0xE878B0);
    }
    drawBody(canvas, smooth({{-50, -4}, {-34, -36}, {0, -42}, {34, -36}, {50, -4}, {36, 32}, {0, 42}, {-36, 32}}), fur,
             0);
    for (const int side : {-1, 1}) {
        const Shape eye = smooth({{6, -6}, {20, -22}, {38, -14}, {26, 4}}).scaled(side, 1);
        canvas.fill(eye, down({0xF4FFA0, 0x7CF03A}));
        // The pupil is taller than the eye and is clipped to it, which gives a slit that follows
        // the lids. It moves by 5 in the same direction in both eyes.
        canvas.within(eye, [&] { canvas.fill(ellipse({side * 21.0 - 4 + swing * 5, -24, 8, 32}), INK); });
        for (const double y : {8.0, 15.0})
            canvas.line(polygon({{side * 16.0, y}, {side * 50.0, y + (y - 12) * 1.4}}), 1.6, BONE.main);
    }
    canvas.fill(polygon({{-6, 5}, {6, 5}, {0, 12}}), 0xFF8ABC);
}

void spellBook(Canvas& canvas, double swing) {
    // All parts share this tilt, between -12 and -2 degrees, and are lifted by 6 after the turn.
    const auto tilt = [&](const Shape& shape) { return shape.turned(-7 + swing * 5).moved(0, -6); };
    // Back cover, pages and front cover are stacked in this order with small offsets. On the right
    // they end at x 46, 44 and 38, so the pages and the back cover stay visible beside the front.
    drawBody(canvas, tilt(rectangle({-42, -48, 88, 100}, 8)), LEATHER, 0);
    drawBody(canvas, tilt(rectangle({-34, -46, 78, 94}, 4)), BONE, 0);
    drawBody(canvas, tilt(rectangle({-46, -52, 84, 98}, 8)), LEATHER, 0);
    for (const auto& [x, y] : {std::pair{-40, -46}, {20, -46}, {-40, 28}, {20, 28}})
        drawTitle(canvas, tilt(rectangle({double(x), double(y), 12, 12}, 3)), GOLD, 1.5);
    canvas.line(tilt(disc({-4, -10}, 22)), 3.4, GOLD.main);
    // The star turns about its own centre, then moves to the ring's. A five-pointed star looks the
    // same after 72 degrees, so the two ends of the swing, at -36 and 36, match.
    drawTitle(canvas, tilt(star({}, 21, 5, 0.45).turned(swing * 36).moved(-4, -10)),
              {0xFFFFFF, WISP, 0x1FA08A, 0x04363C}, 1.5);
}

// ---------------------------------------------------------------- background

void drawWisp(Canvas& canvas, const Point& place, double size) {
    // The glow reaches seven times the size, 70 units for size 10, and fades to nothing at its
    // border.
    canvas.shine(1, [&] {
        canvas.fill(disc(place, size * 7), outward({Color(WISP, 0.55), Color(WISP, 0.14), Color(WISP, 0)}));
    });
    // The flame is drawn in units of its size. At size 10 it reaches 22 above the given place and
    // 10 below.
    canvas.fill(smooth({{0, -2.2}, {0.9, 0}, {0, 1}, {-0.9, 0}}).scaled(size).moved(place),
                outward({WHITE, 0xDCFFF2, WISP}));
}

void drawTree(Canvas& canvas, const Point& foot, double height, int lean) {
    // A std::function lets the lambda call itself, which a lambda held in a plain auto variable
    // could not do by its own name.
    const std::function<void(Point, double, double, double)> grow = [&](Point from, double length, double angle,
                                                                        double width) {
        const Point to = around(from, length, angle);
        // The far end is 0.65 times as wide as the near end, and the disc there rounds off the
        // joint where the next branches begin.
        const Point side = around({}, width / 2, angle + 90), thin = side * 0.65;
        canvas.fill(polygon({from + side, to + thin, to - thin, from - side}) + disc(to, width * 0.33), 0x071A20);
        // This check ends the recursion, and it comes after the fill so that the last thin twigs
        // are still painted. A tree 330 high starts with a width of 36.3 and ends after seven
        // segments on every path, which makes 127 pieces. The width factors below must stay under
        // 1, or it would never end.
        if (width < 2.2) return;
        // The children turn relative to their parent. With a lean of 1 they go by -18 and 38
        // degrees, with -1 by -36 and 24, so the crown is pulled towards the side of the lean.
        grow(to, length * 0.74, angle - 27 + lean * 9, width * 0.62);
        grow(to, length * 0.66, angle + 31 + lean * 7, width * 0.58);
    };
    grow(foot, height * 0.36, lean * 6, height * 0.11);
}

// Works from far to near: sky, moon, hills, trees, bog, mist, reeds and finally the wisps, which
// glow over everything else.
void drawMoor(Canvas& canvas, double) {
    canvas.fill(rectangle(SLOT_STAGE), down({0x04161E, 0x0C3A42, 0x2A7470, 0x5EA088}));
    canvas.shine(0.8, [&] {
        canvas.fill(disc({980, 170}, 240), outward({Color(0xE8FFE0, 0.8), Color(0x9CE0C0, 0.2), Color(0x9CE0C0, 0)}));
    });
    canvas.fill(disc({1046, 160}, 44), outward({0xFFFFF0, 0xF0FFDC, 0xCCE8B8}));
    canvas.fill(ellipse({-200, 350, 640, 260}), 0x174A4C);
    canvas.fill(ellipse({620, 330, 760, 280}), 0x123E44);
    drawTree(canvas, {66, 500}, 330, 1);
    drawTree(canvas, {1092, 520}, 290, -1);
    drawTree(canvas, {470, 470}, 200, 1);
    const Shape bog = rectangle({0, 470, SLOT_STAGE.width, 170});
    canvas.fill(bog, down({0x3A7E74, 0x114048, 0x04161E}));
    // Multiplying and taking the remainder scatters the ripples without random numbers, so the
    // picture is the same each time. Ripple 5 gets 1415 % 1136 - 40 = 239 as its x. The square in
    // y spaces the ripples wider towards the viewer, from 480 down to about 623, and they grow
    // longer on the way.
    for (int ripple = 0; ripple < 30; ++ripple)
        canvas.fill(ellipse({double(ripple * 283 % 1136) - 40, 480 + ripple * ripple * 0.17, 60 + ripple * 3.0, 2.4}),
                    Color(0xA8F0D0, 0.28));
    // The bands of mist start above the bog's edge at y 470 and continue over it, which softens
    // the line between land and water.
    for (int band = 0; band < 9; ++band)
        canvas.fill(ellipse({double(band * 421 % 1136) - 260, 380 + band * 23.0, 520, 44}),
                    outward({Color(0xD0FFF0, 0.24), Color(0xD0FFF0, 0.1), Color(0xD0FFF0, 0)}));
    for (int reed = 0; reed < 60; ++reed) {
        // The remainders bind before the additions, so the feet lie at y 560 to 639 and the
        // heights run from 46 to 95. Reed 7 stands at (581, 579) and is 49 high.
        const double x = reed * 83 % 1136, y = 560 + reed * 37 % 80, height = 46 + reed * 29 % 50;
        // The tip is offset by -8, -3, 2, 7 or 12 from the left foot, so neighbouring reeds lean
        // differently.
        canvas.fill(polygon({{x, y}, {x + 5, y}, {x + reed % 5 * 5 - 8, y - height}}), 0x06232A);
    }
    for (const auto& [x, y, size] : {std::tuple{44.0, 300.0, 9.0},
                                     {120.0, 400.0, 6.0},
                                     {1010.0, 330.0, 8.0},
                                     {1096.0, 420.0, 10.0},
                                     {560.0, 330.0, 10.0},
                                     {400.0, 410.0, 7.0}})
        drawWisp(canvas, {x, y}, size);
}

// ---------------------------------------------------------------- frame: old stones

void drawStones(Canvas& canvas, const Shape& shape) {
    constexpr double HEIGHT = 32;
    const Box& box = shape.box();
    // The edge colour goes down first and shows through the gaps of 3 between the blocks as
    // mortar.
    canvas.fill(shape, STONE.edge);
    for (int row = 0; row * HEIGHT < box.height; ++row) {
        // Each row starts up to 49 units left of the box, 37 for row 1 and 24 for row 2, so that
        // the joints do not line up from row to row.
        double x = box.x - row * 37 % 50;
        for (int stone = 0; x < box.right(); ++stone) {
            // Widths run from 52 to 94 in steps of 7. Row 1, stone 2 gives 11 % 7 = 4 and so 52 +
            // 28 = 80. The width is always positive, which the loop needs to reach the right side.
            const double width = 52 + (row * 5 + stone * 3) % 7 * 7;
            const Shape block = rectangle({x + 1.5, box.y + row * HEIGHT + 1.5, width - 3, HEIGHT - 3}, 7);
            // One of 0, 0.12, 0.24 or 0.36. Together with the 0.25 added below, the mixing amount
            // stays under 1.
            const double shade = (row * 3 + stone * 5) % 4 * 0.12;
            canvas.fill(block, down({STONE.light.mixed(STONE.main, 0.25 + shade), STONE.main.mixed(STONE.dark, shade),
                                     STONE.dark}));
            // Moss grows on every third stone, shifted from row to row. Its outline is measured in
            // shares of the stone's width, so it covers at most 0.7 of it.
            if ((row + stone) % 3 == 0)
                canvas.fill(
                    smooth({{0, 0}, {width * 0.7, 0}, {width * 0.6, 7}, {width * 0.4, 5}, {width * 0.25, 11}, {4, 6}})
                        .moved(x + 3, box.y + row * HEIGHT + 1),
                    down({MOSS.light, MOSS.main}));
            x += width;
        }
    }
    // The grain comes last, so that it runs over stones, moss and mortar alike.
    canvas.grain(shape, 0.16, 1.6);
}

/// Ivy and will-o'-the-wisps on the frame.
void drawIvy(Canvas& canvas) {
    // Walks from the starting point, one step and one leaf at a time. The starting point is taken
    // by value because the walk changes it.
    const auto climb = [&](Point at, const Point& step, int leaves, double bow) {
        for (int i = 0; i < leaves; ++i) {
            // The sine and cosine bend each step, and since they keep changing sign, the vine
            // winds around its line without drifting far from it. The first leaf of the vine at
            // (156, 596) lands at (156.4, 581), as the cosine of 0 adds 2 to the step of -17.
            at = at + step + Point{std::sin(i * 1.3) * bow, std::cos(i * 1.1) * bow * 0.4};
            const Shape blade =
                smooth({{0, -15}, {5, -6}, {14, -5}, {8, 3}, {8, 12}, {0, 8}, {-8, 12}, {-8, 3}, {-14, -5}, {-5, -6}})
                    .scaled(0.8 + i % 3 * 0.2)
                    .turned(i * 73)
                    .moved(at);
            canvas.shadow(blade, {0, 2}, 3, {0x000000, 0.5});
            // Every fourth leaf, beginning with the first, takes the yellower TOAD colours.
            drawBody(canvas, blade, i % 4 ? MOSS : TOAD, 0);
        }
    };
    // The four vines run up the left side, along the top to the right, down the right side and
    // back along the bottom. Their starts and steps follow the frame outline given in draw(), so
    // the two have to be changed together.
    climb({156, 596}, {0.4, -17}, 24, 5);
    climb({176, 84}, {13, 0}, 12, 4);
    climb({982, 80}, {-1, 16}, 22, 5);
    climb({960, 592}, {-14, -1}, 16, 4);
    for (const Point& place : {Point{168, 96}, {968, 330}, {960, 100}, {166, 470}}) drawWisp(canvas, place, 7);
}

}  // namespace

void draw(Album& album) {
    // The fields are named, and C++ requires them in the order in which the struct declares them.
    // The painters are passed as functions, not called here. The edging is wrapped in a lambda
    // because metalEdging() also needs a tint, and the lambda supplies BRONZE.
    makeSlotTitle(album, {
                             .texturePrefix = "Mirewick",
                             .folder = "mirewick",
                             .sounds = "Mirewick",
                             .title = "MIREWICK",
                             .icon = "ICON_mirewick.png",
                             .face = "Berenika Bold",
                             .lettering = {0xFFFFFF, 0xB8FFDC, 0x2EC49A, 0x04262C},
                             .panel = {0x9CC4B8, 0x4A7672, 0x24484C, 0x06181E},
                             .button = {0xF0C2FF, 0x9A48D0, 0x5A1E90, 0x200638},
                             .light = 0x4CF0B4,
                             .reel = 0x2C6A72,
                             .reelSide = 0x08222C,
                             .material = drawStones,
                             .edging = [](Canvas& canvas, const Shape& outline,
                                          double width) { metalEdging(canvas, outline, width, BRONZE); },
                             .scenery = drawMoor,
                             .frame = smooth({{150, 66},
                                              {350, 52},
                                              {568, 60},
                                              {780, 50},
                                              {986, 66},
                                              {992, 200},
                                              {976, 340},
                                              {990, 480},
                                              {984, 596},
                                              {760, 600},
                                              {568, 594},
                                              {360, 602},
                                              {152, 594},
                                              {144, 470},
                                              {160, 330},
                                              {146, 190}}),
                             .ornaments = drawIvy,
                             .symbols = {leaf, toadstool, crystal, rune, toad, raven, cauldron, wisp},
                             .freeSpins = moon,
                             .wild = cat,
                             .scatter = spellBook,
                             .music = {.scale = {"A4", "B4", "C5", "E5", "F5"},
                                       .lead = harp,
                                       .accompaniment = horn,
                                       .beat = 0.28,
                                       .melody = "0 - 3 - 2 - 1 - 0 - - 2 3 - - - 4 - 3 - 2 1 0 - 1 - - - - - - - "
                                                 "5 - 3 - 4 - 2 - 3 - - 1 2 - - - 1 - 2 - 1 0 -1 - 0 - - - - - - -",
                                       .bass = "0 4 2 1 0 2 1 0"},
                             .hasBackground = false,
                             .names = {{"SmallPopup", "PopupSmall"}},
                         });
}
