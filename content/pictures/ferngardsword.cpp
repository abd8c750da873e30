/*
 * Draws the forest slot title and hands it to makeSlotTitle as one table of colours, texts, music
 * and drawing functions. frond supplies the fern leaf that symbols, background and frame ornaments
 * reuse. The symbol functions take a canvas and a swing and draw around the origin; swing 0 is the
 * pose at rest, and the sign of swing picks the direction of movement. Within a function later
 * shapes cover earlier ones, so parts whose roots must be hidden come first. The functions share
 * constants but no changeable state, and draw passes them on without calling them.
 */
#include <cmath>

#include "content/kit.h"

using namespace content;

// The slot title Ferngard Sword. Theme: an enchanted forest with knights.

namespace {

constexpr Tint FERN{0xF6FFAE, 0xB8EC40, 0x62A81A, 0x12330C}, IVORY_HORN{0xFFFFFF, 0xFFF0C8, 0xDEB676, 0x40220C};
constexpr Tint AZURE{0xB4E4FF, 0x2E8AF0, 0x1250AE, 0x061A4C}, GULES{0xFF9A7E, 0xE8301E, 0x9C1016, 0x3C0408};
constexpr Tint ARMOUR{0xFFFFFF, 0xC0CCDA, 0x6E8096, 0x16202C}, HORSE{0xFFFFFF, 0xF4F2F0, 0xBEBCCA, 0x2A2836};
constexpr Tint STONE{0xE4E4DA, 0xA4A89E, 0x646C66, 0x1A221E}, STAG{0xF6C488, 0xC47E3E, 0x7E4620, 0x2A1206};
constexpr Tint DRAGON{0xFFA4D0, 0xC82A7E, 0x72104E, 0x2C0422};

/// The leaf of a fern, upwards from its foot. `length` is in points.
Shape frond(double length, double bow = 0, int pairs = 9) {
    // Gives the point on the stem at a share of its length, 0 at the foot and 1 at the end. The
    // sideways part grows with the square, so the stem leaves the foot upright and bends more
    // towards the tip. A bent stem also loses height: length 120 and bow 30 end at (30, -116.4).
    // The length must not be 0, because the bow is divided by it.
    const auto stem = [&](double share) {
        return Point{bow * share * share, -length * (share - 0.12 * std::abs(bow) / length * share * share)};
    };
    // The tip is a small ellipse around share 0.94. It reaches 0.09 of the length above that
    // point, so a straight leaf of 100 points ends at about -103, slightly beyond its nominal
    // length.
    Shape leaf = ellipse({-length * 0.035, -length * 0.09, length * 0.07, length * 0.12}).moved(stem(0.94));
    for (int pair = 0; pair < pairs; ++pair) {
        // The pairs start at share 0.14 and stay below 0.94, where the tip sits. The sine makes
        // the leaflets longest a little below the middle: for length 100 and 9 pairs they reach 28
        // at the foot, up to 36 near share 0.45, and 23 at the top.
        const double share = 0.14 + 0.8 * pair / pairs, reach = length * 0.36 * std::sin((1 - share) * 2.2 + 0.35);
        // The order of the steps matters. The leaflet is first raised by 22 degrees and then
        // mirrored, so both sides point upwards; next it is turned with the bend of the stem, and
        // last moved to its place. Turning for the bend before mirroring would tilt the two sides
        // against each other.
        for (const int side : {-1, 1})
            leaf =
                leaf +
                smooth({{0, 3}, {reach * 0.5, -length * 0.058}, {reach, -length * 0.03}, {reach * 0.5, length * 0.03}})
                    .turned(-22)
                    .scaled(side, 1)
                    .turned(bow / length * 80 * share)
                    .moved(stem(share));
    }
    return leaf;
}

// ---------------------------------------------------------------- symbols

void fern(Canvas& canvas, double swing) {
    // The leaf is lowered by 56 before the turn, so it rocks about a point near its middle and not
    // about its foot. The angle is 20 degrees at rest and runs from 11 to 29 for swings from -1 to
    // 1.
    const auto turn = [&](const Shape& shape) { return shape.moved(0, 56).turned(20 + swing * 9).moved(-18, 0); };
    const Shape leaf = turn(frond(114, 10, 8));
    canvas.rim(leaf, 2.4, FERN.edge);
    canvas.fill(leaf, down({FERN.light, FERN.main, FERN.dark}));
    canvas.line(leaf, 1, Color(FERN.edge, 0.4));
    // The points climb to the tip and come back through {2, -50}, so the outline folds into a
    // single rib. It uses the same turn as the leaf, which keeps it on the stem.
    canvas.line(turn(smooth({{0, 4}, {2, -50}, {9, -100}, {2, -50}})), 2.6, Color(FERN.edge, 0.7));
}

// Each part passes through tilt, so the fittings stay on the horn while it rocks by 10 degrees per
// unit of swing. The mouth is a gold ellipse with a smaller dark one on it; both get the same turn
// and move, which leaves a lip 6 wide at the ends and 4.5 at the flat sides.
void drinkingHorn(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(swing * 10); };
    drawBody(canvas,
             tilt(smooth({{-50, -38},
                          {-14, -50},
                          {-10, -20},
                          {8, 4},
                          {32, 4},
                          {50, -24},
                          {56, -22},
                          {50, 16},
                          {24, 40},
                          {-8, 38},
                          {-34, 14},
                          {-48, -16}})),
             IVORY_HORN, 0);
    drawBody(canvas, tilt(smooth({{-28, 22}, {-8, 4}, {2, 12}, {-14, 33}})), GOLD, 0);
    drawBody(canvas, tilt(smooth({{28, 2}, {36, 0}, {44, 26}, {34, 33}})), GOLD, 0);
    drawBody(canvas, tilt(ellipse({-21, -11, 42, 22}).turned(-18).moved(-32, -42)), GOLD, 0);
    canvas.fill(tilt(ellipse({-15, -6.5, 30, 13}).turned(-18).moved(-32, -42)), 0x5A1A06);
}

// The outline lies around the origin, so shield can shrink it with scaled and get an even-looking
// border without a second list of points.
Shape heater() {
    return smooth({{-38, -50}, {0, -44}, {38, -50}, {42, -10}, {28, 26}, {0, 56}, {-28, 26}, {-42, -10}});
}

void shield(Canvas& canvas, double swing) {
    const auto turn = [&](const Shape& shape) { return shape.turned(swing * 9); };
    drawBody(canvas, turn(heater()), ARMOUR, 0);
    // Scaling by 0.84 takes the half width from 42 to about 35, which leaves nearly 7 points of
    // metal visible at the sides.
    const Shape field = turn(heater().scaled(0.84));
    drawBody(canvas, field, AZURE, 0);
    // The chevron runs out to 50 on both sides, beyond the blue field, and is cut to the field
    // here. Its ends therefore follow the curved edge exactly, whatever the turn.
    canvas.within(field, [&] {
        canvas.fill(turn(polygon({{-50, 20}, {0, -14}, {50, 20}, {50, 38}, {0, 4}, {-50, 38}})), 0xFFF6DA);
    });
    for (const double x : {-17.0, 17.0}) canvas.fill(turn(star({x, -22}, 9)), 0xFFF6DA);
    canvas.line(field, 1.8, AZURE.edge);
}

void banner(Canvas& canvas, double swing) {
    const auto wave = [&](const Shape& shape) {
        return shape.bent([&](const Point& point) {
            // fall is 0 at the upper edge of the cloth, y -44, and 1 at its lowest points, y 56.
            // The shift is multiplied by it, so the cloth stays fixed at the pole and moves most
            // at the bottom: at y 56 it is -4.8 at rest and 7.2 at swing 1. Heights do not change.
            const double fall = (point.y + 44) / 100;
            return Point{point.x + (5 * std::sin(fall * 5) + swing * 12 * fall) * fall, point.y};
        });
    };
    const Shape cloth = wave(polygon({{-34, -44}, {34, -44}, {34, 56}, {0, 32}, {-34, 56}}));
    drawBody(canvas, cloth, GULES, 0);
    canvas.line(wave(polygon({{-27, -44}, {27, -44}, {27, 42}, {0, 23}, {-27, 42}})), 2.4, GOLD.main);
    // The leaf is put in place before it is waved. Bent the other way round, it would not follow
    // the folds of the cloth beneath it.
    const Shape sign = wave(frond(54, 0, 6).moved(0, 18));
    canvas.rim(sign, 1.4, GULES.edge);
    canvas.fill(sign, down({GOLD.light, GOLD.main}));
    // The pole and its knobs do not wave. The pole covers y -52 to -43 and is painted after the
    // cloth, so it hides the cloth's upper edge at -44.
    drawBody(canvas, rectangle({-46, -52, 92, 9}, 4), BRASS, 0);
    for (const double x : {-48.0, 48.0}) drawBody(canvas, disc({x, -47.5}, 7), GOLD, 0.5);
}

void steed(Canvas& canvas, double swing) {
    // The two moves put the point (-20, 50), at the base of the neck, on the origin for the turn
    // and back again. The head nods from there, and the lower end of the neck hardly shifts.
    const auto nod = [&](const Shape& shape) { return shape.moved(20, -50).turned(swing * 6).moved(-20, 50); };
    // The five locks step down the neck from (-8, -52) to (-36, 20). They are painted before the
    // head, which covers their inner ends.
    for (int lock = 0; lock < 5; ++lock)
        drawBody(canvas, nod(smooth({{0, 0}, {-20, 6}, {-26, 26}, {-8, 22}}).moved(-8.0 - lock * 7, -52.0 + lock * 18)),
                 GOLD, 0);
    const Shape head = nod(smooth({{-2, -44},
                                   {8, -50},
                                   {22, -40},
                                   {36, -18},
                                   {52, 0},
                                   {54, 16},
                                   {42, 22},
                                   {28, 14},
                                   {12, 10},
                                   {12, 28},
                                   {30, 56},
                                   {-34, 56},
                                   {-36, 24},
                                   {-24, -14},
                                   {-14, -36}}));
    drawBody(canvas, nod(polygon({{-8, -38}, {-3, -62}, {9, -44}})), HORSE, 0);
    drawBody(canvas, head, HORSE, 0);
    drawBody(canvas, nod(smooth({{8, -48}, {22, -40}, {38, -16}, {32, -10}, {16, -24}, {4, -38}})), GOLD, 0);
    drawBody(canvas, nod(smooth({{-18, -52}, {2, -60}, {16, -46}, {14, -34}, {2, -44}, {-6, -38}})), GOLD, 0);
    drawEye(canvas, nod(disc({13, -16}, 1)).box().centre(), 6.5, swing);
    canvas.fill(nod(ellipse({42, 2, 7, 5})), HORSE.edge);
    canvas.line(nod(smooth({{48, 15}, {38, 12}, {36, 11}, {39, 13}})), 2.4, HORSE.edge);
    for (const auto& strap :
         {polygon({{24, -22}, {32, -24}, {30, 15}, {23, 13}}), polygon({{-14, -20}, {28, -2}, {27, 5}, {-17, -12}}),
          polygon({{-38, 26}, {14, 30}, {20, 42}, {-38, 40}})}) {
        canvas.fill(nod(strap), GULES.main);
        canvas.line(nod(strap), 1.6, GULES.edge);
    }
    // Each bell sits 14 further right and 0.8 lower than the one before, following the slight
    // slope of the strap across the neck.
    for (int bell = 0; bell < 4; ++bell)
        drawBody(canvas, nod(disc({-28.0 + bell * 14, 42.0 + bell * 0.8}, 5)), GOLD, 0.5);
}

// Nothing but the flag uses swing; the walls stand still. The keep comes first, then the side
// towers, and the front wall last, so that it hides the feet of the keep and the inner edges of
// the towers.
void castle(Canvas& canvas, double swing) {
    const auto wall = [&](const Box& box, int merlons) {
        Shape shape = rectangle({box.x, box.y + 8, box.width, box.height - 8});
        // Merlons and gaps have the same width, and both ends of the wall carry a merlon, hence
        // merlons * 2 - 1 steps. The keep, 40 wide with 3 merlons, gets steps of 8 and merlons at
        // -20, -4 and 12. Each is 9 high over a body that starts 8 down, so they overlap by 1 and
        // show no seam.
        const double step = box.width / (merlons * 2 - 1);
        for (int merlon = 0; merlon < merlons; ++merlon)
            shape = shape + rectangle({box.x + merlon * 2 * step, box.y, step, 9});
        canvas.rim(shape, 1.8, STONE.edge);
        canvas.fill(shape, across({STONE.main, STONE.light, STONE.main, STONE.dark}));
    };
    const auto flag = [&](double x, double y) {
        canvas.fill(rectangle({x - 1.2, y - 16, 2.4, 18}), STONE.edge);
        drawBody(canvas, polygon({{x, y - 16}, {x + 15 + swing * 3, y - 11 - swing * 3}, {x, y - 6}}), GOLD, 0);
    };
    wall({-20, -34, 40, 60}, 3);
    // The flag comes before the roof, whose peak at -50 covers the foot of the pole, which goes
    // down to -44.
    flag(0, -46);
    drawBody(canvas, polygon({{-15, -30}, {0, -50}, {15, -30}}), AZURE, 0);
    for (const int side : {-1, 1}) {
        wall({side * 39.0 - 15, -16, 30, 72}, 3);
        drawBody(canvas, polygon({{side * 39.0 - 19, -12}, {side * 39.0, -48}, {side * 39.0 + 19, -12}}), AZURE, 0);
        canvas.fill(rectangle({side * 39.0 - 4, 2, 8, 17}, 4), 0x3A2210);
        canvas.fill(rectangle({side * 39.0 - 3, 4, 6, 14}, 3), 0xFFD24A);
    }
    wall({-27, 8, 54, 48}, 5);
    canvas.fill(rectangle({-4, -16, 8, 16}, 4), 0xFFD24A);
    // The gate is a rounded rectangle that ends at y 70, but the clip below stops at 56. That is
    // just where its lower corners would start to curve, so the round top remains and the foot is
    // flat.
    const Shape gate = rectangle({-14, 24, 28, 46}, 14);
    canvas.within(rectangle({-30, 0, 60, 56}), [&] {
        canvas.rim(gate, 2, STONE.edge);
        canvas.fill(gate, down({0x9A5E2E, 0x5A3218}));
        for (const double x : {-7.0, 0.0, 7.0}) canvas.fill(rectangle({x - 0.8, 24, 1.6, 34}), 0x2A1408);
        canvas.fill(rectangle({-14, 40, 28, 3}), 0x2A1408);
    });
}

void stag(Canvas& canvas, double swing) {
    // Shrinks the head by 5 percent and turns it about the point (0, 30), then puts it back 1
    // lower. The antlers, written up to y -62, end near -56 at rest.
    const auto nod = [&](const Shape& shape) {
        return shape.moved(0, -30).scaled(0.95).turned(swing * 5).moved(0, 31);
    };
    for (const int side : {-1, 1}) {
        const Shape antler = polygon({{5, -14},
                                      {10, -32},
                                      {3, -54},
                                      {17, -38},
                                      {27, -40},
                                      {24, -62},
                                      {37, -42},
                                      {46, -45},
                                      {54, -60},
                                      {56, -38},
                                      {46, -30},
                                      {28, -29},
                                      {20, -22},
                                      {17, -10}});
        // The wider dark rim must come before the narrower one, or it would cover it. Together
        // they give the antler an outline in two tones under the fill.
        canvas.rim(nod(antler.scaled(side, 1)), 3.4, IVORY_HORN.edge);
        canvas.rim(nod(antler.scaled(side, 1)), 1.6, IVORY_HORN.dark);
        canvas.fill(nod(antler.scaled(side, 1)), down({IVORY_HORN.light, IVORY_HORN.main, IVORY_HORN.dark}));
        // The ear's own turn comes before the mirroring, so both ears rise or drop together. The
        // nod of the head is added on top.
        drawBody(canvas,
                 nod(smooth({{16, -10}, {36, -20}, {52, -14}, {38, 0}, {20, 2}}).turned(swing * 6).scaled(side, 1)),
                 STAG, 0);
    }
    drawBody(
        canvas,
        nod(smooth(
            {{-24, -12}, {0, -22}, {24, -12}, {26, 8}, {17, 34}, {14, 50}, {0, 57}, {-14, 50}, {-17, 34}, {-26, 8}})),
        STAG, 0);
    canvas.fill(nod(smooth({{-13, 34}, {0, 28}, {13, 34}, {11, 50}, {0, 54}, {-11, 50}})), IVORY_HORN.main);
    drawBody(canvas, nod(smooth({{-10, 34}, {0, 31}, {10, 34}, {6, 43}, {0, 46}, {-6, 43}})), COAL, 0.5);
    for (const int side : {-1, 1}) {
        canvas.fill(nod(ellipse({side * 15.0 - 7, -1, 14, 13})), WHITE);
        drawEye(canvas, nod(disc({side * 15.0, 5}, 1)).box().centre(), 5.6, swing);
    }
    drawTitle(canvas, nod(frond(24, 0, 5).moved(0, 4)), FERN, 1.6);
}

void knight(Canvas& canvas, double swing) {
    const auto turn = [&](const Shape& shape) { return shape.turned(swing * 4); };
    // The plume swings about (0, -50), the crown of the helmet, and by 9 degrees where the helmet
    // turns by 4, so it seems to trail loosely.
    const auto blow = [&](const Shape& shape) { return shape.moved(0, 50).turned(swing * 9).moved(0, -50); };
    // The first entry spells out std::tuple, and the bare braces after it take their type from
    // there, so an entry moved to the front needs the name. The feathers come before the helmet,
    // which hides their roots.
    for (const auto& [x, y, size] : {std::tuple{38.0, -14.0, 0.9}, {28.0, -34.0, 1.05}, {6.0, -46.0, 1.0}})
        drawBody(canvas,
                 blow(smooth({{-16, 6}, {-12, -12}, {6, -17}, {20, -4}, {18, 14}, {4, 12}}).scaled(size).moved(x, y)),
                 GULES, 0);
    // The shoulders do not go through turn: the body stays still while the head moves.
    for (const int side : {-1, 1})
        drawBody(canvas, smooth({{4, 38}, {34, 32}, {54, 44}, {54, 60}, {4, 60}}).scaled(side, 1), ARMOUR, 0);
    drawBody(canvas,
             turn(smooth({{-34, -14},
                          {-24, -40},
                          {0, -50},
                          {24, -40},
                          {34, -14},
                          {36, 20},
                          {24, 42},
                          {0, 52},
                          {-24, 42},
                          {-36, 20}})),
             ARMOUR, 0);
    const Shape visor =
        turn(smooth({{-39, -12}, {0, -20}, {39, -12}, {34, 14}, {17, 34}, {0, 46}, {-17, 34}, {-34, 14}}));
    drawBody(canvas, visor, ARMOUR, 0);
    for (const int side : {-1, 1}) {
        const Shape slit = turn(smooth({{5, -1}, {18, -7}, {32, -6}, {30, 5}, {16, 6}}).scaled(side, 1));
        canvas.fill(slit, 0x0A1014);
        // The glowing eyes are not clipped to the slit. They keep inside it because the shift is
        // small: at swing 1 the right one spans x 12.5 to 26.5, and the slit 5 to 32.
        canvas.fill(turn(ellipse({side * 18.0 - 5.5 + swing * 3, -4, 11, 7})), outward({0xFFFFE0, 0xFFD83A}));
        canvas.line(slit, 1.8, ARMOUR.edge);
        // The pairs hold whole numbers, and braces refuse to turn an int variable into a double
        // silently, hence the explicit conversions.
        for (const auto& [x, y] : {std::pair{9, 18}, {17, 16}, {12, 26}})
            canvas.fill(turn(disc({side * double(x), double(y)}, 2.5)), ARMOUR.edge);
    }
    drawBody(canvas, turn(smooth({{-4.5, -52}, {4.5, -52}, {4, 0}, {3.5, 44}, {0, 48}, {-3.5, 44}, {-4, 0}})), GOLD, 0);
    for (const double x : {-37.0, 37.0}) drawBody(canvas, turn(disc({x, -8}, 6.5)), GOLD, 0.4);
}

// Eight fields of 45 degrees fill the circle. Their number has to stay even, because the colours
// alternate and the last field lies next to the first.
void roundShield(Canvas& canvas, double swing) {
    const Point middle{0, -9};
    drawBody(canvas, disc(middle, 51), BRASS, 0);
    for (int field = 0; field < 8; ++field) {
        // The whole wheel turns by 60 degrees per unit of swing, which is more than one field, so
        // the rotation shows clearly in spite of the repeating pattern.
        const double turn = field * 45 + swing * 60;
        const Shape part = slice(middle, 44, 0, turn, turn + 45);
        canvas.fill(part,
                    outward({field % 2 ? IVORY_HORN.light : GULES.light, field % 2 ? IVORY_HORN.main : GULES.main}));
        canvas.line(part, 1.6, GULES.edge);
        // The studs sit at radius 47.5, the middle of the brass band between the fields at 44 and
        // the rim at 51. They use the same angle as the fields and so turn with them.
        drawBody(canvas, disc(around(middle, 47.5, turn), 3.4), GOLD, 0);
    }
    canvas.inner(disc(middle, 44), {0, -5}, 9, {0x3C0408, 0.5});
    // The boss hides the point where the eight fields meet. It is drawn after the shade along the
    // edge, which therefore leaves it bright.
    drawBody(canvas, disc(middle, 16), ARMOUR, 0.6);
}

// The head itself keeps still, while the horns and ears tilt behind it. Their angle is multiplied
// by side before the mirroring, which cancels the mirror's effect: both sides turn in the same
// direction, unlike the ears of stag, which move as mirror images.
void dragon(Canvas& canvas, double swing) {
    for (const int side : {-1, 1}) {
        drawBody(
            canvas,
            smooth({{12, -26}, {20, -46}, {40, -62}, {38, -42}, {30, -22}}).turned(side * swing * 3).scaled(side, 1),
            IVORY_HORN, 0);
        drawBody(canvas,
                 polygon({{30, -16}, {58, -32}, {51, -14}, {60, -2}, {48, 2}, {50, 16}, {30, 12}})
                     .turned(side * swing * 7)
                     .scaled(side, 1),
                 FERN, 0);
    }
    drawBody(canvas,
             smooth({{-34, -20},
                     {-14, -34},
                     {0, -38},
                     {14, -34},
                     {34, -20},
                     {38, 4},
                     {26, 20},
                     {30, 38},
                     {0, 50},
                     {-30, 38},
                     {-26, 20},
                     {-38, 4}}),
             DRAGON, 0);
    for (const double y : {-30.0, -18.0, -6.0})
        drawBody(canvas, polygon({{-6, y + 7}, {0, y - 7}, {6, y + 7}}), FERN, 0);
    for (const int side : {-1, 1}) {
        const Shape eye = smooth({{9, -4}, {18, -17}, {32, -16}, {28, -1}, {16, 2}}).scaled(side, 1);
        canvas.fill(eye, down({0xFFFFB0, 0xFFC21E}));
        // The pupil is an upright ellipse taller than the eye. Clipped to the eye it becomes a
        // slit from lid to lid, and it may wander by 4 points per unit of swing without leaving
        // the outline.
        canvas.within(eye, [&] { canvas.fill(ellipse({side * 21.0 - 3 + swing * 4, -20, 6, 24}), INK); });
        canvas.line(eye, 2, DRAGON.edge);
        canvas.line(polygon({{side * 7.0, -8}, {side * 34.0, -22}}), 4.5, DRAGON.edge);
        canvas.fill(ellipse({side * 10.0 - 5, 12, 10, 7}), DRAGON.edge);
    }
}

// Only the ferns move. They are mirrored as the last step, so they spread and close together
// instead of leaning to one side.
void swordInStone(Canvas& canvas, double swing) {
    for (const int side : {-1, 1}) {
        const Shape leaf = frond(56, 12, 6).turned(48 + swing * 5).moved(14, 26).scaled(side, 1);
        canvas.rim(leaf, 2, FERN.edge);
        canvas.fill(leaf, down({FERN.light, FERN.main, FERN.dark}));
    }
    const Shape blade = polygon({{-7, -34}, {7, -34}, {7, 20}, {-7, 20}});
    canvas.rim(blade, 2, ARMOUR.edge);
    canvas.fill(blade, across({0xFFFFFF, 0xE4F0FF, 0x8EA4C0, 0xB8CCE4}));
    // The stone is painted over the blade, which goes down to y 20, so the sword seems to be stuck
    // in it. The small dark shape that follows marks the slit where the blade enters.
    drawBody(canvas, smooth({{-50, 44}, {-42, 14}, {-16, 2}, {14, 4}, {40, 12}, {52, 44}}), STONE, 0);
    canvas.fill(smooth({{-8, 6}, {0, 3}, {8, 6}, {0, 11}}), STONE.edge);
    drawBody(canvas, rectangle({-4, -54, 8, 20}, 3), GULES, 0);
    drawBody(canvas, smooth({{-28, -40}, {0, -36}, {28, -40}, {30, -32}, {0, -27}, {-30, -32}}), GOLD, 0);
    drawBody(canvas, disc({0, -56}, 7), GOLD, 0);
    drawBody(canvas, disc({0, -32}, 4.5), AZURE, 0.5);
}

// ---------------------------------------------------------------- background

void drawTrunk(Canvas& canvas, double x, double width, const Color& color) {
    // x is the middle of the trunk and width its thickness at the top. The roots spread to 2.2
    // times that width: a trunk of 50 is 110 wide at y 660. Both ends run past y 0 and y 640, so
    // no cut edge shows.
    canvas.fill(smooth({{x - width * 0.5, -40},
                        {x + width * 0.5, -40},
                        {x + width * 0.46, 300},
                        {x + width * 0.6, 520},
                        {x + width * 1.1, 660},
                        {x - width * 1.1, 660},
                        {x - width * 0.6, 520},
                        {x - width * 0.44, 300}}),
                across({color.lighter(0.1), color, color.darker(0.5)}));
}

// Builds the wood from back to front: sky, two pale glows, thin trunks, shafts of light, two thick
// trunks, ferns and sparks. The second argument is not used, so the scene does not move.
void drawWood(Canvas& canvas, double) {
    canvas.fill(rectangle(SLOT_STAGE), down({0x0A2418, 0x1E5438, 0x123A28, 0x061A12}));
    canvas.fill(disc({30, 250}, 230), outward({Color(0xC8F0A0, 0.4), Color(0x7ED08A, 0.12), Color(0x7ED08A, 0)}));
    canvas.fill(disc({1106, 250}, 230), outward({Color(0xC8F0A0, 0.4), Color(0x7ED08A, 0.12), Color(0x7ED08A, 0)}));
    for (int trunk = 0; trunk < 17; ++trunk) drawTrunk(canvas, trunk * 73.0 - 12, 15 + trunk % 3 * 6, 0x1C4A34);
    canvas.shine(0.6, [&] {
        // Each shaft drifts 130 to the left on its way down and grows to 1.6 times its width. The
        // one for {60, 40} runs from 120 to 160 at the top and from -10 to 54 at the bottom, where
        // it has faded out.
        for (const auto& [x, width] : {std::pair{60, 40}, {150, 26}, {980, 30}, {1070, 46}})
            canvas.fill(
                polygon({{x + 60.0, -10}, {x + 60.0 + width, -10}, {x - 70.0 + width * 1.6, 620}, {x - 70.0, 620}}),
                down({Color(0xE4FFB0, 0.4), Color(0xE4FFB0, 0)}));
    });
    for (const auto& [x, width] : {std::pair{16, 50}, {1122, 56}}) drawTrunk(canvas, x, width, 0x12301F);
    for (int leaf = 0; leaf < 46; ++leaf) {
        // The remainders scatter the leaves without a random generator, so each run paints the
        // same picture. 167 and 1136 have no common factor, which gives the 46 leaves different
        // places. Later leaves stand lower and are lighter, so the nearest ones lie in front.
        const double x = leaf * 167 % 1136, depth = leaf / 46.0;
        const Shape green = frond(80 + leaf * 29 % 50, leaf * 37 % 60 - 30.0, 8).moved(x, 590 + depth * 70);
        canvas.fill(green, Color(0x123A20).mixed(0x3E8A34, depth));
    }
    for (int spark = 0; spark < 26; ++spark) {
        // Odd sparks fall between x 0 and 139, even ones between 996 and 1135. That keeps them in
        // the strips beside the frame, which spans 146 to 990.
        const Point place{double(spark % 2 ? spark * 61 % 140 : 996 + spark * 47 % 140), 110.0 + spark * 97 % 400};
        canvas.fill(disc(place, 7), outward({Color(0xF6FFB0, 0.5), Color(0xF6FFB0, 0)}));
        canvas.fill(disc(place, 1.6), 0xFFFFE0);
    }
}

// ---------------------------------------------------------------- frame: a suit of armour

void drawPlates(Canvas& canvas, const Shape& shape) {
    constexpr double WIDTH = 58, HEIGHT = 28;
    const Box& box = shape.box();
    canvas.fill(shape, ARMOUR.edge);
    // The rows go from bottom to top. Each plate is 6 taller than the step between rows, so the
    // lower point of a row overlaps the row beneath it like scales. In the opposite order the
    // points would be hidden.
    for (int row = int(box.height / HEIGHT) + 1; row >= 0; --row)
        for (int plate = -1; plate * WIDTH < box.width + WIDTH; ++plate) {
            // Odd rows shift by half a plate, 29 points. Plates therefore start one to the left of
            // the box and continue past its right side, or the shifted rows would leave gaps at
            // the ends.
            const Box place{box.x + plate * WIDTH + (row & 1) * WIDTH / 2, box.y + row * HEIGHT - 6, WIDTH, HEIGHT + 6};
            const Shape metal = smooth({{place.x + 1, place.y},
                                        {place.right() - 1, place.y},
                                        {place.right() - 1, place.bottom() - 7},
                                        {place.centre().x, place.bottom()},
                                        {place.x + 1, place.bottom() - 7}});
            // Varies the metal in a fixed pattern with the values 0, 0.1, 0.2 and 0.3. The 40
            // keeps the remainder from going negative for plate -1, and as a multiple of 4 it does
            // not alter the pattern: plate -1 in row 0 gives 37 % 4, so 0.1.
            const double shade = (plate * 3 + row * 5 + 40) % 4 * 0.1;
            canvas.fill(metal, down({0x3E4C52, Color(0x6E8086).mixed(0x56686E, shade),
                                     Color(0x9AACB0).mixed(0x74888E, shade * 2)}));
            canvas.line(metal, 1.4, ARMOUR.edge);
            canvas.fill(disc({place.centre().x, place.bottom() - 9}, 2.4), GOLD.main);
        }
}

/// Green leather with a golden seam.
void drawSeam(Canvas& canvas, const Shape& outline, double width) {
    // The strokes narrow from edge to leather to thread, so each leaves a border of the one
    // before. A width of 10 gives 13.5, 10.5 and 3.4.
    canvas.line(outline, width + 3.5, FERN.edge);
    canvas.line(outline, width + 0.5, down({0x5AA83E, 0x2E7A30, 0x1C5A26, 0x3E8E34}));
    canvas.dashes(outline, width * 0.34, 0xFFE27A, width * 1.1, width * 0.6);
}

void drawFerns(Canvas& canvas) {
    const auto grow = [&](const Point& foot, double length, double bow, double turn) {
        const Shape leaf = frond(length, bow, 9).turned(turn).moved(foot);
        canvas.shadow(leaf, {0, 3}, 5, {0x000000, 0.6});
        canvas.rim(leaf, 1.6, FERN.edge);
        canvas.fill(leaf, down({FERN.main, FERN.dark.mixed(FERN.main, 0.3), FERN.dark.darker(0.3)}));
    };
    // Bow and turn are both multiplied by side, so the right-hand group is the mirror image of the
    // left-hand one.
    for (const int side : {-1, 1}) {
        const double x = SLOT_STAGE.width / 2 + side * 418;
        for (const auto& [length, bow, turn] :
             {std::tuple{120.0, 30.0, 38.0}, {140.0, 24.0, 12.0}, {84.0, 6.0, -8.0}, {90.0, 34.0, 64.0}})
            grow({x, 610}, length, bow * side, turn * side);
        // These leaves are turned by 96 degrees or more and hang down from the upper corners. The
        // shield is placed after them, close to their common foot, and covers the spot where they
        // meet.
        for (const auto& [length, turn] : {std::pair{62.0, 130.0}, {70.0, 168.0}, {62.0, -130.0}, {50.0, -96.0}})
            grow({x - side * 6, 84}, length, 10 * side, turn * side);
        placeSymbol(canvas, shield, ARMOUR.edge, {x - side * 8, 98}, 0.52);
    }
}

}  // namespace

// The entries name their fields, and C++ wants them in the order in which the fields are declared,
// so a new one cannot go just anywhere. The melody is two literals that are joined into one: the
// space that ends the first keeps its last dash apart from the 7 that follows, which would
// otherwise read as -7.
void draw(Album& album) {
    makeSlotTitle(album, {
                             .texturePrefix = "FerngardSword",
                             .folder = "ferngardsword",
                             .sounds = "Ferngard",
                             .title = "Ferngard\nSword",
                             .icon = "ICON_ferngard-sword.png",
                             .face = "Withstand BRK",
                             .lettering = {0xFFFFFF, 0xFFF09A, 0xE8B430, 0x14260C},
                             .panel = {0x9AB4A8, 0x4E6A5E, 0x24403A, 0x08160F},
                             .button = {0xFF9A7E, 0xD42C1E, 0x8E0E14, 0x360406},
                             .light = 0xD8FF5A,
                             .reel = 0x2A6444,
                             .reelSide = 0x0A2216,
                             .material = drawPlates,
                             .edging = drawSeam,
                             .scenery = drawWood,
                             .frame = rectangle({146, 56, 844, 620}, 16),
                             .ornaments = drawFerns,
                             .symbols = {fern, drinkingHorn, shield, banner, steed, castle, stag, knight},
                             .freeSpins = roundShield,
                             .wild = dragon,
                             .scatter = swordInStone,
                             .music = {.scale = {"E4", "F#4", "G4", "A4", "B4", "C#5", "D5"},
                                       .lead = harp,
                                       .accompaniment = harp,
                                       .beat = 0.22,
                                       .melody = "0 - 4 - 5 4 3 - 4 - 2 - 3 1 0 - 1 - 2 3 4 - 6 - 7 - - - 4 - - - "
                                                 "7 - 6 5 4 - 5 - 3 - 4 2 1 - 0 - 2 - 1 0 -1 - 1 - 0 - - - 0 - - -",
                                       .bass = "0 3 0 4 0 3 6 0"},
                             .hasTallReels = true,
                             // The background is dark enough to be used for the pay table, too.
                             .names = {{"Button_Close_", "Close_"}, {"Paytable", ""}, {"ScorePanel", ""}},
                         });
}
