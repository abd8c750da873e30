/*
 * Paints the pictures of a slot title and hands them, with its colours and music, to makeSlotTitle
 * in one description. The symbols are functions of a canvas and a swing: they are drawn around the
 * origin, and swing stretches, turns or shifts parts of them, with 0 as the pose at rest. Parts
 * are painted from back to front, so the order of the calls decides what covers what. Scattered
 * details come from remainders of loop counters, not from chance, so they do not jump between two
 * drawings.
 */
#include <cmath>

#include "content/kit.h"

using namespace content;

// The slot title Tindlepop. Theme: a land of sweets.

namespace {

constexpr Tint ROSE{0xFFE0F4, 0xFF8CCB, 0xE8479C, 0x6A1058}, MINT{0xDCFFE8, 0x5CE0A0, 0x1FA070, 0x07483A};
constexpr Tint LIME{0xE8FF9A, 0x8CDC2E, 0x3E9A1A, 0x16480E}, BERRY{0xFFA8B8, 0xF0304E, 0xA8102E, 0x4E0418};
constexpr Tint SKY{0xC8F2FF, 0x45B4FA, 0x1C6CD0, 0x0A2A6A}, PLUM_JAM{0xF0CCFF, 0xB870F0, 0x7A34BC, 0x34105E};
constexpr Tint DOUGH{0xFFE6B0, 0xEDB164, 0xB8702A, 0x52280A}, CREAM{0xFFFFFF, 0xFFF6E4, 0xF2CFB0, 0x6A3A34};
constexpr Tint HONEY{0xFFF6A0, 0xFFC82E, 0xF08A12, 0x6E3206};
// The order matters: cupcake, doughnut and lollipop pick flavours by position. The loops that wrap
// around use a literal 7, which has to follow the length of this list.
constexpr Tint FLAVOURS[] = {ROSE, MINT, HONEY, SKY, PLUM_JAM, BERRY, LIME};

// The x and y of the box are the middle of the spot, not its corner, because the ellipse is turned
// around the origin before it moves. {-16, -22, 16, 30} spans -24 to -8 and -37 to -7 before the
// turn.
void drawShine(Canvas& canvas, const Box& box, double turn = 20) {
    const Shape light = ellipse({-box.width / 2, -box.height / 2, box.width, box.height}).turned(turn);
    canvas.fill(light.moved(box.x, box.y), Color(WHITE, 0.8));
}

// ---------------------------------------------------------------- symbols

void gumdrop(Canvas& canvas, double swing) {
    // Height and width change by inverse factors, so the area stays the same: at swing 1 the drop
    // is 1.08 times as high and about 0.93 times as wide.
    const double squash = 1 + swing * 0.08;
    const Shape drop = smooth({{0, -48}, {32, -30}, {46, 14}, {44, 40}, {0, 48}, {-44, 40}, {-46, 14}, {-32, -30}})
                           .scaled(1 / squash, squash);
    drawBody(canvas, drop, LIME, 0);
    canvas.within(drop, [&] {
        // The steps 41 and 67 share no divisor with 92 and 94, so no two grains get the same
        // column or row. Grain 3 is placed at -46 + 31 = -15 and -46 + 13 = -33 before its small
        // turn.
        for (int grain = 0; grain < 46; ++grain)
            canvas.fill(rectangle({-46.0 + grain * 41 % 92, -46.0 + grain * 67 % 94, 4, 4}, 1).turned(grain % 7 - 3),
                        Color(WHITE, 0.55));
    });
    drawShine(canvas, {-16, -22, 16, 30});
}

void bonbon(Canvas& canvas, double swing) {
    const auto twist = [&](const Shape& shape) { return shape.turned(-24 + swing * 9); };
    for (const int side : {-1, 1}) {
        // Mirrored first and twisted afterwards, so the two ends of the wrapper stay on one
        // slanted line; the other way round they would form a V.
        drawBody(canvas, twist(polygon({{28, 0}, {60, -26}, {55, -9}, {62, 0}, {55, 9}, {60, 26}}).scaled(side, 1)),
                 SKY, 0);
        canvas.line(twist(polygon({{34, 0}, {52, -9}, {34, 0}, {52, 9}}).scaled(side, 1)), 1.5, SKY.edge);
    }
    const Shape ball = disc({}, 34);
    drawBody(canvas, ball, SKY, 0);
    canvas.within(ball, [&] {
        for (int stripe = -2; stripe <= 2; ++stripe)
            canvas.fill(twist(smooth({{stripe * 20 - 4.0, -40},
                                      {stripe * 20 + 5.0, -40},
                                      {stripe * 20 + 14.0, 0},
                                      {stripe * 20 + 5.0, 40},
                                      {stripe * 20 - 4.0, 40},
                                      {stripe * 20 + 5.0, 0}})),
                        Color(WHITE, 0.85));
    });
    canvas.inner(ball, {0, -5}, 8, Color(SKY.edge, 0.6));
    drawShine(canvas, {-12, -17, 20, 11}, -30);
}

void jellyHeart(Canvas& canvas, double swing) {
    // Scaled before it is turned, so the heart stretches along its own axes. The two factors move
    // against each other: swing 1 gives 105 and 91.
    const Shape heart = suit(Suit::HEARTS).scaled(98 + swing * 7, 96 - swing * 5).turned(8).moved(0, 2);
    drawBody(canvas, heart, BERRY, 0);
    canvas.line(heart.scaled(0.78).moved(0, -1), 2.5, Color(WHITE, 0.35));
    drawShine(canvas, {-22, -24, 18, 26}, 32);
}

void macaron(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(-10 + swing * 8); };
    drawBody(canvas, tilt(rectangle({-50, 12, 100, 30}, 15)), PLUM_JAM, 0);
    drawBody(canvas, tilt(rectangle({-46, -4, 92, 22}, 11)), CREAM, 0);
    const Shape lid = tilt(smooth({{-50, -4}, {-46, -28}, {0, -44}, {46, -28}, {50, -4}, {26, 2}, {0, -2}, {-26, 2}}));
    drawBody(canvas, lid, PLUM_JAM, 0);
    drawShine(canvas, {-20, -28, 30, 9}, -20);
}

void doughnut(Canvas& canvas, double swing) {
    const auto turn = [&](const Shape& shape) { return shape.turned(swing * 18); };
    drawBody(canvas, ring({0, 3}, 55, 15), DOUGH, 0);
    std::vector<Point> edge;
    // Even points lie at 51 and odd ones at 44, which gives seven waves. The count must stay even
    // for the waves to close, and 14.0 keeps the fraction of the 25.7 degrees between points.
    for (int i = 0; i < 14; ++i) edge.push_back(around({}, i % 2 ? 44 : 51, i * 360 / 14.0));
    // Mirroring leaves the form of a disc alone but reverses the direction of its outline, and
    // that opposite winding cuts a hole into the icing.
    const Shape icing = turn(smooth(edge) + disc({}, 17).scaled(-1, 1));
    drawBody(canvas, icing, ROSE, 0);
    for (int crumb = 0; crumb < 22; ++crumb) {
        // Each sprinkle gets its own angle at the origin, moves to a radius from 24 to 43, between
        // the hole and the waves, and then turns along with the icing. Sprinkle 3 lands at radius
        // 24 + 13 = 37.
        const Shape sprinkle =
            turn(rectangle({-5, -2, 10, 4}, 2).turned(crumb * 67).moved(around({}, 24 + crumb * 11 % 20, crumb * 49)));
        canvas.rim(sprinkle, 0.8, ROSE.edge);
        // Positions 1 to 5 leave out ROSE, the colour of the icing itself.
        canvas.fill(sprinkle, FLAVOURS[1 + crumb % 5].main);
    }
    drawShine(canvas, {-28, -27, 26, 9}, -44);
}

void cupcake(Canvas& canvas, double swing) {
    const Shape cup = polygon({{-42, 8}, {42, 8}, {30, 58}, {-30, 58}});
    drawBody(canvas, cup, HONEY, 0);
    for (int fold = -3; fold <= 3; ++fold)
        canvas.line(polygon({{fold * 12.0, 10}, {fold * 8.6, 56}}), 2.4, Color(HONEY.edge, 0.55));
    // From the bottom up, so each layer covers the top of the one below. The shift grows with
    // height: at swing 1 the layers move by about 2.4, 4.6 and 6.3, and the cherry by 6.5.
    const Box SWIRLS[] = {{-52, -12, 104, 32}, {-41, -31, 82, 30}, {-28, -47, 56, 26}};
    for (const Box& swirl : SWIRLS)
        drawBody(canvas, rectangle(swirl, swirl.height / 2).moved(swing * (10 - swirl.y) / 9, 0), MINT, 0);
    // The numbers are x, y and a position in FLAVOURS. y needs its cast below because braces do
    // not allow the narrowing from int to double.
    for (const auto& [x, y, flavour] :
         {std::tuple{-30, 4, 0}, {-8, -2, 2}, {18, 6, 5}, {36, -1, 4}, {-20, -18, 5}, {6, -14, 0}, {24, -19, 2}})
        canvas.fill(disc({x + swing * 2, double(y)}, 3.4), FLAVOURS[flavour].main);
    drawBody(canvas, disc({swing * 6.5, -50}, 11), BERRY, 0);
    canvas.fill(disc({swing * 6.5 - 4, -54}, 3), WHITE);
}

// Sets a face around the point midway between the eyes, with size as half their distance. At size
// 18 the eyes have a radius of 6.84, and the mouth, the lower half of a disc of radius 9.9, starts
// 5.4 below them.
void drawSmile(Canvas& canvas, const Point& place, double size, double look) {
    for (const int side : {-1, 1}) {
        canvas.fill(disc(place + Point{side * size * 1.5, size * 0.45}, size * 0.42), Color(0xFF4A7A, 0.5));
        drawEye(canvas, place + Point{side * size, 0}, size * 0.38, look);
    }
    const Shape mouth = slice(place + Point{0, size * 0.3}, size * 0.55, 0, 90, 270);
    canvas.fill(mouth, down({0x7A1030, 0xFF5A7A}));
    canvas.line(mouth, 1.8, INK);
}

void iceCream(Canvas& canvas, double swing) {
    const Shape cone = polygon({{-28, 8}, {28, 8}, {2, 62}, {-2, 62}});
    drawBody(canvas, cone, DOUGH, 0);
    canvas.within(cone, [&] {
        for (int line = -6; line <= 6; ++line)
            for (const double slope : {-34.0, 34.0})
                canvas.line(polygon({{line * 11.0 - slope, 0}, {line * 11.0 + slope, 64}}), 1.8,
                            Color(DOUGH.edge, 0.5));
    });
    // Higher parts get a larger factor and the cone gets none, so the ice cream bends upwards from
    // the cone instead of sliding as a whole.
    const auto lean = [&](double much) { return swing * much; };
    drawBody(canvas, disc({lean(7), -36}, 22), ROSE, 0);
    drawShine(canvas, {lean(7) - 9, -47, 13, 7}, -30);
    drawBody(
        canvas,
        smooth({{-38, 4}, {-32, -26}, {0, -38}, {32, -26}, {38, 4}, {27, 14}, {14, 8}, {0, 18}, {-14, 8}, {-26, 15}})
            .moved(lean(2), 0),
        SKY, 0);
    drawSmile(canvas, {lean(4), -14}, 15, swing);
    drawBody(canvas, rectangle({-4, -20, 8, 32}, 2).turned(24).moved(25 + lean(8), -36), DOUGH, 0);
}

void jellyBear(Canvas& canvas, double swing) {
    const Tint jelly{0xFFD08A, 0xFF7A1E, 0xD03A0A, 0x5A1206};
    for (const int side : {-1, 1}) {
        drawBody(canvas, ellipse({8, 34, 30, 26}).scaled(side, 1), jelly, 0);
        // Turned first and mirrored afterwards, so both arms rise and sink together. The body and
        // head come later and hide where limbs and ears join.
        drawBody(canvas, ellipse({22, 2, 34, 20}).turned(-swing * 14 - 12).scaled(side, 1), jelly, 0);
        drawBody(canvas, disc({31, -40}, 13).scaled(side, 1), jelly, 0);
        canvas.fill(disc({31, -40}, 6).scaled(side, 1), jelly.dark);
    }
    drawBody(canvas, ellipse({-33, -8, 66, 64}), jelly, 0);
    canvas.fill(ellipse({-20, 10, 40, 38}), outward({Color(0xFFF0B0, 0.95), Color(0xFFC060, 0)}));
    drawBody(canvas, ellipse({-41, -50, 82, 62}), jelly, 0);
    drawSmile(canvas, {0, -22}, 18, swing);
    drawShine(canvas, {-24, -38, 20, 9}, -28);
    drawTitle(canvas, crown().scaled(42, 30).turned(swing * 6).moved(0, -47), GOLD, 2);
}

void lollipop(Canvas& canvas, double swing) {
    drawBody(canvas, rectangle({-4, 20, 8, 42}, 4), CREAM, 0);
    const Shape sweet = disc({0, -12}, 46);
    canvas.fill(sweet, WHITE);
    canvas.within(sweet, [&] {
        // Each arm is a polygon that goes out along one spiral edge and returns along another, 24
        // degrees further on. Arms start every 45 degrees, which leaves 21 degrees of white
        // between them. The angle grows by 2.4 degrees per point of radius. The edges run to 52,
        // beyond the sweet's radius of 46, so that the clip gives the arms a round end.
        for (int arm = 0; arm < 8; ++arm) {
            std::vector<Point> edge;
            const auto add = [&](double from, int radius) {
                edge.push_back(around({0, -12}, radius, from + radius * 2.4 + swing * 45));
            };
            for (int radius = 0; radius <= 52; radius += 4) add(arm * 45, radius);
            for (int radius = 52; radius >= 0; radius -= 4) add(arm * 45 + 24, radius);
            canvas.fill(polygon(edge), FLAVOURS[arm % 2 ? 0 : arm / 2 + 1].main);
        }
    });
    canvas.inner(sweet, {0, -5}, 9, Color(ROSE.edge, 0.6));
    canvas.line(sweet, 2.4, ROSE.edge);
    drawShine(canvas, {-18, -36, 26, 11}, -32);
}

void popper(Canvas& canvas, double swing) {
    for (int spark = 0; spark < 10; ++spark) {
        const Point place = around({0, -4}, 52 + swing * 4, spark * 36 + 18);
        drawBody(canvas, disc(place, 6.5), FLAVOURS[spark % 7], 0.6);
    }
    drawBody(canvas, star({}, 50, 8, 0.74).turned(swing * 12).moved(0, -6), HONEY, 0);
    drawSmile(canvas, {0, -16}, 18, swing);
}

void sweetMachine(Canvas& canvas, double swing) {
    drawBody(canvas, polygon({{-26, 30}, {26, 30}, {38, 60}, {-38, 60}}), BERRY, 0);
    const Shape glass = disc({0, -12}, 42);
    canvas.fill(glass, down({0xE8FAFF, 0xA8DCF4}));
    canvas.within(glass, [&] {
        for (int ball = 0; ball < 19; ++ball) {
            // Rows are counted from the bottom, and odd ones are shifted by 7 to sit in the gaps.
            // Ball 8 is in row 1, column 2, at x -36 + 29 + 7 = 0 and y 22 - 12.5 = 9.5. The
            // absolute value makes balls hop upwards for either sign of swing: ball 8 rises by 12
            // at 1 and at -1.
            const int row = ball / 6;
            drawBody(
                canvas,
                disc({-36.0 + ball % 6 * 14.5 + row % 2 * 7, 22 - row * 12.5 - (ball % 3) * std::abs(swing) * 6}, 8),
                FLAVOURS[ball * 5 % 7], 0.6);
        }
    });
    canvas.inner(glass, {0, -4}, 8, Color(SKY.edge, 0.6));
    canvas.line(glass, 3, SKY.edge);
    drawShine(canvas, {-20, -30, 14, 26}, 34);
    drawBody(canvas, rectangle({-24, -62, 48, 14}, 6), BERRY, 0);
    drawBody(canvas, rectangle({-32, 24, 64, 12}, 5), BERRY, 0);
}

// ---------------------------------------------------------------- background

void drawLollyTree(Canvas& canvas, const Point& foot, double height, const Tint& tint) {
    canvas.fill(rectangle({foot.x - 6, foot.y - height, 12, height}, 5), across({WHITE, 0xFFE0EC, 0xE8A8C4}));
    const Point top{foot.x, foot.y - height};
    drawBody(canvas, disc(top, height * 0.34), tint, 0.4);
    for (const double radius : {0.24, 0.13}) canvas.line(disc(top, height * radius), 5, Color(WHITE, 0.75));
}

void drawCloud(Canvas& canvas, const Point& place, double size) {
    for (const auto& [x, y, radius] :
         {std::tuple{-1.0, 0.1, 0.55}, {-0.4, -0.3, 0.7}, {0.35, -0.2, 0.75}, {1.0, 0.1, 0.5}})
        canvas.fill(disc(place + Point{x, y} * size, radius * size), down({WHITE, 0xFFE4F6, 0xFFC4E6}));
}

// The second argument has no name because nothing in the scenery moves. The layers go from far to
// near.
void drawLand(Canvas& canvas, double) {
    canvas.fill(rectangle(SLOT_STAGE), down({0x4EBDF8, 0x9CE4FF, 0xFFE0F4, 0xFFB8DE}));
    for (const auto& [x, y, size] :
         {std::tuple{70.0, 150.0, 44.0}, {1050.0, 130.0, 52.0}, {470.0, 120.0, 48.0}, {720.0, 210.0, 40.0}})
        drawCloud(canvas, {x, y}, size);
    canvas.fill(ellipse({-260, 370, 700, 420}), down({0xFFF2A8, 0xFFC46A}));
    canvas.fill(ellipse({700, 380, 760, 420}), down({0xE4C4FF, 0xA878E8}));
    canvas.fill(ellipse({180, 420, 800, 420}), down({0xC8FFE0, 0x5AD8A4}));
    drawLollyTree(canvas, {78, 480}, 190, BERRY);
    drawLollyTree(canvas, {142, 520}, 120, SKY);
    drawLollyTree(canvas, {1062, 470}, 200, HONEY);
    drawLollyTree(canvas, {996, 500}, 120, PLUM_JAM);
    // The near hills come after the trees and hide the feet of the two small ones.
    canvas.fill(ellipse({-300, 500, 1000, 380}), down({0xFFB4DC, 0xF0549E}));
    canvas.fill(ellipse({500, 490, 1000, 380}), down({0xFFC4E4, 0xF0549E}));
    for (int drop = 0; drop < 26; ++drop)
        drawBody(canvas, disc({double(drop * 197 % 1136), 560.0 + drop * 31 % 70}, 9), FLAVOURS[drop % 7], 0.7);
}

void drawStripes(Canvas& canvas, const Shape& shape) {
    const Box& box = shape.box();
    canvas.fill(shape, down({0xFFB4E0, 0xFF86C8, 0xF25AAE}));
    // Each stripe leans right by the full height of the box, so the first has to start one height
    // further left to meet the upper left corner. Stripes of 22 at a step of 44 leave gaps just as
    // wide.
    for (double x = box.x - box.height; x < box.right(); x += 44)
        canvas.fill(
            polygon({{x, box.bottom()}, {x + box.height, box.y}, {x + box.height + 22, box.y}, {x + 22, box.bottom()}}),
            Color(WHITE, 0.28));
}

/// Icing with sweets on the frame.
void drawIcing(Canvas& canvas) {
    // Joins a bar and its drips into one shape first, so that shadow, rim and fill treat them as a
    // whole. From 152 to 342 with step 30 there are six drips, 24 wide and 36, 41, 46, 38, 43 and
    // 48 high.
    const auto run = [&](double left, double right, double y, double step) {
        Shape icing = rectangle({left, y - 8, right - left, 24}, 12);
        int drop = 0;
        for (double x = left + 4; x + step < right; x += step)
            icing = icing + rectangle({x, y - 4, step - 6, 36.0 + drop++ * 5 % 13}, step / 2);
        canvas.shadow(icing, {0, 3}, 5, Color(ROSE.edge, 0.7));
        canvas.rim(icing, 2, ROSE.edge);
        canvas.fill(icing, down({WHITE, WHITE, 0xFFE4F2}));
    };
    run(152, 342, 70, 30);
    run(794, 984, 70, 30);
    // Both columns run 21 points inside the frame. Adding x to the counter starts them at
    // different flavours: 167 % 7 is 6 and 969 % 7 is 3.
    for (int sweet = 0; sweet < 12; ++sweet)
        for (const double x : {167.0, 969.0})
            drawBody(canvas, disc({x, 150.0 + sweet * 37}, 9), FLAVOURS[(sweet + int(x)) % 7], 0.8);
    for (int sweet = 0; sweet < 20; ++sweet)
        drawBody(canvas, disc({202 + sweet * 38.5, 575}, 8), FLAVOURS[sweet % 7], 0.8);
}

}  // namespace

void draw(Album& album) {
    // Designated initializers have to keep the order in which the fields are declared. The
    // positions in drawIcing are written for the frame given here, so the two must change
    // together. The first half of the melody ends with a space; without it, its last entry would
    // run into the first one of the second half.
    makeSlotTitle(album, {
                             .texturePrefix = "Tindlepop",
                             .folder = "tindlepop",
                             .sounds = "Tindlepop",
                             .title = "TINDLEPOP",
                             .icon = "ICON_tindlepop.png",
                             .face = "Cherry Bomb",
                             .lettering = {0xFFFFFF, 0xFFC4F0, 0xFF6CC4, 0x6A1060},
                             .panel = {0xFFB4E0, 0xFF86C8, 0xD8408E, 0x6A1058},
                             .button = {0xB8FFE8, 0x2CCCB0, 0x0E8A8A, 0x064048},
                             .light = 0xFFC21E,
                             .reel = 0xC9508F,
                             .reelSide = 0x7A2460,
                             .material = drawStripes,
                             .edging =
                                 [](Canvas& canvas, const Shape& outline, double width) {
                                     ropeEdging(canvas, outline, width, {0xFFFFFF, 0xFFF0F8, 0xF0305E, 0x8A1040});
                                 },
                             .scenery = drawLand,
                             .frame = rectangle({146, 54, 844, 546}, 44),
                             .ornaments = drawIcing,
                             .symbols = {gumdrop, bonbon, jellyHeart, macaron, doughnut, cupcake, iceCream, jellyBear},
                             .freeSpins = lollipop,
                             .wild = popper,
                             .scatter = sweetMachine,
                             .music = {.scale = {"F5", "G5", "A5", "C6", "D6"},
                                       .lead = bell,
                                       .accompaniment = wood,
                                       .beat = 0.16,
                                       .melody = "0 2 4 - 3 2 - 0 1 3 4 - 5 - - - 4 5 7 - 5 4 - 3 2 3 1 - 0 - - - "
                                                 "0 2 4 - 3 2 - 0 1 3 4 - 7 - - - 6 5 4 - 3 4 2 - 1 2 1 - 0 - - -",
                                       .bass = "0 3 1 4 0 3 4 0"},
                             .hasPhoneNames = true,
                         });
}
