/*
 * Draws a slot title and hands it to the shared builder as a set of colours, tunes and drawing
 * functions. The symbol functions paint around the origin, back to front, and take a swing that is
 * 0 in the resting pose and moves some or all of the parts. The functions are passed on without
 * being called here, so their parameters must fit what the builder expects. The town serves as
 * scenery for both the title and a puzzle, and several symbols return in that puzzle, so a change
 * to them shows in both places.
 */
#include "content/pictures/dovecrest.h"

#include "content/kit/Puzzle.h"

using namespace dovecrest;

// The slot title Dovecrest Nights. Theme: a city at night with music and burglars.

namespace {

// ---------------------------------------------------------------- symbols

void key(Canvas& canvas, double swing) {
    // All parts pass through this turn, so the key stays in one piece: 38 degrees at rest, 50 at a
    // swing of 1 and 26 at -1.
    const auto turn = [&](const Shape& shape) { return shape.turned(38 + swing * 12); };
    // The two teeth start at x = 4, inside the shank that ends at x = 7. The shank is drawn after
    // them and hides the joints.
    drawBody(canvas, turn(rectangle({4, 24, 24, 11}, 3)), SILVERWARE, 0);
    drawBody(canvas, turn(rectangle({4, 42, 18, 11}, 3)), SILVERWARE, 0);
    drawBody(canvas, turn(rectangle({-7, -14, 14, 76}, 5)), SILVERWARE, 0);
    // The discs are joined into one shape so that the rim follows the clover's outside and doesn't
    // cross it where they overlap.
    const Shape bow = disc({0, -52}, 13) + disc({-20, -30}, 13) + disc({20, -30}, 13) + disc({0, -30}, 17);
    const Shape clover = turn(bow);
    canvas.rim(clover, 2, SILVERWARE.edge);
    canvas.fill(clover, down({SILVERWARE.light, SILVERWARE.main, SILVERWARE.dark}));
    // Only the first point names its type. The list takes its element type from it, and the bare
    // braces after it are converted.
    for (const Point& hole : {Point{0, -51}, {-20, -30}, {20, -30}})
        canvas.fill(turn(disc(hole, 5.5)), SILVERWARE.edge);
}

void umbrella(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(-14 + swing * 10); };
    const Shape hook = tilt(Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, -3, -20);
        cairo_line_to(context, 3, -20);
        cairo_line_to(context, 3, 44);
        // The inner and outer arcs share the centre (11, 44). Radius 8 meets the shaft's right
        // side at x = 3, and radius 14 returns to its left side at x = -3, which keeps the handle
        // 6 wide all round. The inner arc must run in the negative direction to pass below the
        // centre like the outer one.
        cairo_arc_negative(context, 11, 44, 8, 3.14, 0);
        cairo_line_to(context, 25, 44);
        cairo_arc(context, 11, 44, 14, 0, 3.14);
        cairo_close_path(context);
    }));
    drawBody(canvas, hook, SILVERWARE, 0);
    drawBody(canvas, tilt(polygon({{-3, -42}, {0, -62}, {3, -42}})), SILVERWARE, 0);
    const Shape cloth = tilt(Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, -54, 4);
        cairo_curve_to(context, -48, -64, 48, -64, 54, 4);
        // Draws the scalloped hem from right to left, with the corners held within the dome's ends
        // at 54 and -54. The corners fall at 54, 30, 0, -30 and -54, so the outer scallops are 24
        // wide and the inner ones 30. For x = 45 the start would be 60 and is cut to 54; for x =
        // -45 the end would be -60 and is cut to -54.
        for (const double x : {45.0, 15.0, -15.0, -45.0}) {
            const double from = x + 12 > 54 ? 54 : x + 15;
            cairo_curve_to(context, from - 4, -8, x - 9 > -54 ? x - 11 : -50, -8, x - 15 < -54 ? -54 : x - 15, 4);
        }
        cairo_close_path(context);
    }));
    drawBody(canvas, cloth, LAGOON, 0);
    canvas.within(cloth, [&] {
        // The ribs name their middle point twice, so the closed curve goes out and comes back
        // along the same way and looks like a single line. For the left rib that point is at x =
        // -20 * 1.1 = -22.
        for (const auto& [at, bow] : {std::pair{-27, -20}, {0, 0}, {27, 20}})
            canvas.line(tilt(smooth({{0, -48}, {bow * 1.1, -26}, {double(at), 4}, {bow * 1.1, -26}})), 2,
                        Color(LAGOON.edge, 0.6));
    });
}

void notes(Canvas& canvas, double swing) {
    const auto dance = [&](const Shape& shape) { return shape.turned(swing * 11); };
    const Shape sign =
        dance(polygon({{-28, -42}, {42, -56}, {42, 32}, {32, 32}, {32, -26}, {-18, -16}, {-18, 42}, {-28, 42}}));
    // The ellipse is centred on the origin, so it tilts in place before it is moved to the foot of
    // its stem.
    const Shape heads = dance(ellipse({-21, -14, 42, 28}).turned(-18).moved(-32, 40)) +
                        dance(ellipse({-21, -14, 42, 28}).turned(-18).moved(27, 30));
    // Stems and heads get their rim as one shape, and the fills follow separately. Rimming them
    // one by one would draw an edge where they meet.
    canvas.rim(sign + heads, 2.2, NEON_PINK.edge);
    canvas.fill(sign, down({NEON_PINK.light, NEON_PINK.main, NEON_PINK.main}));
    canvas.fill(heads, down({NEON_PINK.main.lighter(0.3), NEON_PINK.main, NEON_PINK.dark}));
    canvas.fill(dance(ellipse({-46, 30, 14, 7}).turned(0)), Color(WHITE, 0.7));
    canvas.fill(dance(ellipse({14, 20, 14, 7})), Color(WHITE, 0.7));
}

void rose(Canvas& canvas, double swing) {
    // Moving up by 50, turning and moving back makes (0, 50) the pivot, so the stem's foot stays
    // almost still while the bloom nods. At a swing of 1 the top petal, 112 units above the pivot,
    // shifts sideways by about 14.
    const auto nod = [&](const Shape& shape) { return shape.moved(0, -50).turned(swing * 7).moved(0, 50); };
    drawBody(canvas, nod(smooth({{-4, 4}, {4, 4}, {3, 34}, {8, 60}, {0, 60}, {-5, 34}})), LEAF, 0);
    for (const int side : {-1, 1})
        drawBody(canvas, nod(smooth({{0, 46}, {10, 26}, {40, 18}, {34, 36}, {14, 48}}).scaled(side, 1)), LEAF, 0);
    // The bloom is layered from the outside in: the full outline, the two side petals, the bud and
    // last the spiral line. Another order would bury the inner petals.
    drawBody(canvas, nod(smooth({{-22, -58}, {0, -62}, {24, -56}, {44, -28}, {34, 2}, {0, 16}, {-34, 2}, {-44, -28}})),
             ROSE, 0);
    drawBody(canvas, nod(smooth({{-44, -30}, {-18, -30}, {2, 0}, {0, 16}, {-30, 6}})), ROSE, 0);
    drawBody(canvas, nod(smooth({{44, -30}, {20, -32}, {-4, 2}, {2, 16}, {32, 4}})), ROSE, 0);
    drawBody(canvas, nod(smooth({{-22, -42}, {0, -52}, {22, -42}, {14, -18}, {0, -8}, {-14, -18}})), ROSE, 0);
    canvas.line(nod(smooth({{-8, -36}, {4, -42}, {12, -32}, {2, -24}, {-4, -30}, {3, -34}, {4, -30}, {-2, -22}})), 2.2,
                ROSE.edge);
}

void saxophone(Canvas& canvas, double swing) {
    const auto sway = [&](const Shape& shape) { return shape.turned(6 + swing * 9); };
    drawBody(canvas, sway(smooth({{-46, -48}, {-56, -50}, {-56, -43}, {-44, -42}})), MASK, 0);
    drawBody(canvas, sway(smooth({{-14, -42}, {-16, -56}, {-30, -60}, {-48, -50}, {-46, -42}, {-32, -49}, {-26, -42}})),
             BRASS, 0);
    const Shape tube = sway(smooth({{-28, -44},
                                    {-27, 0},
                                    {-25, 30},
                                    {-10, 54},
                                    {16, 57},
                                    {37, 42},
                                    {44, 14},
                                    {58, -18},
                                    {16, -18},
                                    {23, 12},
                                    {16, 30},
                                    {6, 32},
                                    {-2, 20},
                                    {-6, -4},
                                    {-13, -44}}));
    drawBody(canvas, tube, GOLD, 0);
    drawBody(canvas, sway(ellipse({12, -27, 48, 18})), GOLD, 0);
    canvas.fill(sway(ellipse({18, -23, 36, 11})), GOLD.edge);
    // The keys follow the bend of the tube because x grows with the square of the number: -18,
    // -17.1, -14.4, -9.9 and -3.6, while y goes down in even steps of 16.
    for (int stop = 0; stop < 5; ++stop)
        drawBody(canvas, sway(disc({-18.0 + stop * stop * 0.9, -32.0 + stop * 16}, 6)), SILVERWARE, 0);
}

void taxi(Canvas& canvas, double swing) {
    // Only the parts passed through this function rock. The wheels below are drawn without it, so
    // the car sways on its wheels while they stay on the ground.
    const auto bounce = [&](const Shape& shape) { return shape.moved(0, swing * 3).turned(swing * 3); };
    drawBody(canvas, bounce(rectangle({-18, -50, 34, 16}, 5)), {0xFFFFFF, 0xFFF6C0, 0xFFD860, CAB.edge}, 0);
    canvas.fill(bounce(letters("TAXI", 10.5).moved(-1, -42)), CAB.edge);
    drawBody(canvas, bounce(smooth({{-36, 0}, {-28, -30}, {-8, -38}, {14, -38}, {28, -28}, {42, 0}})), CAB, 0);
    for (const auto& window : {polygon({{-27, -4}, {-21, -25}, {-4, -30}, {-4, -4}}),
                               polygon({{3, -4}, {3, -30}, {14, -30}, {22, -23}, {31, -4}})}) {
        canvas.fill(bounce(window), down({0xDCF6FF, 0x78B4E8}));
        canvas.line(bounce(window), 2.4, CAB.edge);
    }
    const Shape body =
        bounce(smooth({{-56, 4}, {-40, -5}, {0, -6}, {40, -5}, {58, 8}, {59, 34}, {40, 38}, {-40, 38}, {-58, 34}}));
    drawBody(canvas, body, CAB, 0);
    canvas.within(body, [&] {
        // The whole-number division gives two squares to a column. Square 0 is light at y = 7 and
        // square 1 dark at 14; in the next column square 2 is light at 14 and square 3 dark at 7,
        // which makes the chequered pattern. The 17 columns run from -60 to 62.4 and so pass both
        // ends of the body, which clips them.
        for (int square = 0; square < 34; ++square)
            canvas.fill(bounce(rectangle({-60.0 + square / 2 * 7.2, 7 + (square / 2 + square) % 2 * 7.0, 7.2, 7})),
                        square % 2 ? Color(0x14101E) : Color(0xFFFDF0));
    });
    // The squares were painted over the inner half of the body's outline, so it is drawn again.
    canvas.line(body, 1.8, CAB.edge);
    drawBody(canvas, bounce(disc({53, 14}, 8)), {0xFFFFFF, 0xFFFBD0, 0xFFE070, CAB.edge}, 0);
    for (const double x : {-30.0, 30.0}) {
        drawBody(canvas, disc({x, 37}, 17), MASK, 0);
        drawBody(canvas, disc({x, 37}, 8), SILVERWARE, 0);
    }
}

/// The dog, Inspector Brickett.
void inspector(Canvas& canvas, double swing) {
    // The ear is turned by side * swing before it is mirrored. Mirroring reverses a turn, so the
    // two signs cancel and both ears sway the same way.
    for (const int side : {-1, 1})
        drawBody(canvas,
                 smooth({{28, -24}, {50, -24}, {56, -2}, {42, 8}, {32, -4}}).turned(side * swing * 5).scaled(side, 1),
                 {0xE0A878, 0xA86A3C, 0x6E3E1E, DOG.edge}, 0);
    drawBody(canvas, smooth({{-36, -26}, {0, -34}, {36, -26}, {44, 10}, {34, 46}, {0, 54}, {-34, 46}, {-44, 10}}), DOG,
             0);
    // The jaw comes first, then the teeth, then the muzzle halves, which cover the tips of the
    // teeth.
    const Shape jaw = smooth({{-22, 32}, {0, 26}, {22, 32}, {18, 52}, {0, 58}, {-18, 52}});
    drawBody(canvas, jaw, DOVE, 0);
    for (const int side : {-1, 1}) {
        canvas.fill(polygon({{9, 40}, {18, 40}, {13.5, 29}}).scaled(side, 1), WHITE);
        canvas.line(polygon({{9, 40}, {18, 40}, {13.5, 29}}).scaled(side, 1), 1.5, DOG.edge);
        drawBody(canvas, smooth({{0, 6}, {20, 2}, {38, 18}, {36, 40}, {24, 42}, {12, 30}, {0, 26}}).scaled(side, 1),
                 DOVE, 0);
        for (const auto& [x, y] : {std::pair{18, 20}, {26, 26}, {26, 16}})
            canvas.fill(disc({side * double(x), double(y)}, 1.7), DOG.edge);
        canvas.fill(disc({side * 19.0, -7}, 10), WHITE);
        // The swing is added after the side is applied, so both pupils look the same way: at a
        // swing of 1 they sit at 22 and -14.
        drawEye(canvas, {side * 18.0 + swing * 4, -6}, 6.5, 0);
        drawBody(canvas, smooth({{7, -14}, {18, -22}, {33, -14}, {32, -8}, {18, -13}, {8, -8}}).scaled(side, 1), DOG,
                 0);
    }
    drawBody(canvas, smooth({{-14, 2}, {0, -3}, {14, 2}, {10, 13}, {0, 17}, {-10, 13}}), MASK, 0.6);
    // The crown, the peak and the star share this turn, so the cap tilts as one while the head
    // stays still.
    const auto cap = [&](const Shape& shape) { return shape.turned(swing * 4); };
    drawBody(canvas, cap(smooth({{-34, -28}, {-50, -46}, {-30, -60}, {0, -63}, {30, -60}, {50, -46}, {34, -28}})),
             UNIFORM, 0);
    drawBody(canvas, cap(smooth({{-38, -30}, {0, -37}, {38, -30}, {34, -17}, {0, -24}, {-34, -17}})), MASK, 0.5);
    drawTitle(canvas, cap(star({0, -47}, 12, 6, 0.6)), GOLD, 1.6);
}

// A plain disc looks the same at any angle, so the vinyl, grooves and label are drawn unturned.
// The two highlights and the star show the motion instead.
void record(Canvas& canvas, double swing) {
    const Point middle{0, -9};
    const Shape vinyl = disc(middle, 51);
    drawBody(canvas, vinyl, ROSE, 0);
    // The grooves keep between the label, of radius 20, and the vinyl's edge at 51.
    for (const double radius : {45.0, 39.0, 33.0, 27.0}) canvas.line(disc(middle, radius), 1.4, Color(ROSE.edge, 0.6));
    canvas.within(vinyl, [&] {
        // The highlights start half a turn apart and are 26 degrees wide, and the swing is added
        // to both of their angles so that the width stays the same.
        for (const double turn : {35.0, 215.0})
            canvas.fill(slice(middle, 50, 20, turn + swing * 40, turn + 26 + swing * 40), Color(WHITE, 0.38));
    });
    drawBody(canvas, disc(middle, 20), CAB, 0);
    // The star is turned at the origin and only then moved to the label. Turning it after the move
    // would carry it around the origin.
    canvas.fill(star({}, 13).turned(swing * 90).moved(middle), ROSE.main);
    canvas.fill(disc(middle, 3.4), ROSE.edge);
}

void dove(Canvas& canvas, double swing) {
    for (const int side : {-1, 1}) {
        // The wing turns about its root, which is then moved to the shoulder at (10, -2).
        // Mirroring comes last, so the left wing is the exact reflection of the right and both
        // beat together.
        const auto beat = [&](const Shape& shape) { return shape.turned(-swing * 12).moved(10, -2).scaled(side, 1); };
        drawBody(canvas,
                 beat(smooth({{0, 10},
                              {4, -18},
                              {26, -42},
                              {50, -50},
                              {46, -32},
                              {52, -22},
                              {44, -12},
                              {46, 0},
                              {34, 6},
                              {30, 16},
                              {10, 22}})),
                 DOVE, 0);
        // The pairs hold whole numbers, and braces refuse to narrow them to the coordinates' type,
        // hence the casts and the 20.0 and 6.0.
        for (const auto& [x, y] : {std::pair{44, -30}, {40, -12}, {30, 4}})
            canvas.line(beat(polygon({{double(x), double(y)}, {x - 20.0, y + 6.0}})), 2, Color(DOVE.edge, 0.5));
    }
    drawBody(canvas, smooth({{-20, -12}, {0, -20}, {20, -12}, {24, 18}, {14, 40}, {-14, 40}, {-24, 18}}), DOVE, 0);
    drawBody(canvas, disc({0, -30}, 24), DOVE, 0);
    for (const int side : {-1, 1}) drawEye(canvas, {side * 10.0, -33}, 6, swing);
    drawBody(canvas, polygon({{-8, -27}, {8, -27}, {0, -13}}), ORANGE, 0);
    // The triangles of the bow meet at x = 0, where the knot drawn next hides the joint.
    for (const int side : {-1, 1}) drawBody(canvas, polygon({{0, -2}, {19, -11}, {19, 9}}).scaled(side, 1), ROSE, 0);
    drawBody(canvas, disc({0, -1}, 5.5), ROSE, 0);
}

void safe(Canvas& canvas, double swing) {
    drawBody(canvas, rectangle({-54, -60, 108, 106}, 12), SILVERWARE, 0);
    drawBody(canvas, rectangle({-43, -49, 86, 84}, 7), {0xDCE8FA, 0x8EA4C8, 0x4E648E, SILVERWARE.edge}, 0);
    for (const double y : {-38.0, 10.0}) drawBody(canvas, rectangle({-53, y, 14, 17}, 3), CAB, 0);
    // Spokes, ring and hub all use this centre. Only the spokes turn, since the ring and the hub
    // look alike at any angle.
    const Point middle{4, -14};
    for (int spoke = 0; spoke < 4; ++spoke) {
        // The spokes stand at 45, 135, 225 and 315 degrees at rest, and a swing of 1 adds 80. They
        // are built around the origin and moved last, so they turn about the wheel's centre.
        const auto turn = [&](const Shape& shape) { return shape.turned(spoke * 90 + 45 + swing * 80).moved(middle); };
        drawBody(canvas, turn(rectangle({-3.5, -31, 7, 30}, 3)), CAB, 0);
        drawBody(canvas, turn(disc({0, -29}, 6)), CAB, 0);
    }
    drawBody(canvas, ring(middle, 21, 14), CAB, 0);
    drawBody(canvas, disc(middle, 8), ROSE, 0.5);
}

// ---------------------------------------------------------------- background

void drawTower(Canvas& canvas, double x, double top, double width, const Color& wall, int number) {
    // The wall reaches from the given top to the bottom of the stage, so only the roof line has to
    // be chosen by the caller.
    const double height = SLOT_STAGE.height - top;
    canvas.fill(rectangle({x, top, width, height}), across({wall.lighter(0.1), wall, wall.darker(0.35)}));
    canvas.fill(rectangle({x - 4, top - 6, width + 8, 10}), wall.lighter(0.14));
    // The number's remainder by 3 chooses the roof: 0 gives the tank, 1 a mast and 2 neither. The
    // tank's roof ends at x + 54, so a tower with a tank has to be wider than that.
    if (number % 3 == 0) {  // A water tank
        canvas.fill(polygon({{x + 14, top - 34}, {x + 34, top - 50}, {x + 54, top - 34}}), wall.darker(0.3));
        canvas.fill(rectangle({x + 17, top - 34, 34, 22}), wall.darker(0.15));
        for (const double leg : {20.0, 44.0}) canvas.fill(rectangle({x + leg, top - 13, 4, 8}), wall.darker(0.3));
    }
    if (number % 3 == 1) canvas.fill(rectangle({x + width / 2 - 1.5, top - 60, 3, 56}), wall.lighter(0.1));
    // The window counter stands in for chance and gives the same lights on every drawing. Of any
    // seven windows in a row three are dark. A lit one is red when its count is a multiple of 11,
    // such as 11 or 22.
    int window = number * 7;
    // Columns are 19 apart and must end inside the wall, so a tower 76 wide gets three to a row,
    // at 9, 28 and 47. The counter goes up in the loop header, so a dark window that skips the
    // rest of the body is still counted.
    for (double y = top + 16; y < 620; y += 24)
        for (double at = x + 9; at + 11 < x + width; at += 19, ++window) {
            if (window * 31 % 7 < 3) {
                canvas.fill(rectangle({at, y, 10, 14}, 1), Color(0x06081A, 0.5));
                continue;
            }
            canvas.fill(rectangle({at, y, 10, 14}, 1), window * 13 % 11 ? Color(0xFFD87A) : Color(0xFF6A6A));
        }
}

// The second parameter stays unnamed because the town doesn't move, but it keeps the form in which
// the function is passed on.
void drawTown(Canvas& canvas, double) {
    canvas.fill(rectangle(SLOT_STAGE), down({0x050818, 0x101A48, 0x3A1E58, 0x8E2450}));
    // Multiplying and taking remainders scatters the stars without a random generator, so the sky
    // is always the same. Star 1 falls at (397, 211), star 2 at (794, 92) and star 3 at (55, 303).
    for (int point = 0; point < 100; ++point)
        canvas.fill(disc({double(point * 397 % 1136), double(point * 211 % 330)}, 0.7 + point % 3 * 0.5),
                    Color(WHITE, 0.3 + point % 4 * 0.15));
    canvas.shine(0.8, [&] {
        // A beam is drawn upright with its narrow foot at the origin, so the turn leans it about
        // the foot. The move then sets the foot at y = 560, where the towers painted later cover
        // it.
        for (const auto& [x, turn] : {std::pair{60, 14}, {1060, -18}, {500, -22}, {640, 20}})
            canvas.fill(polygon({{-6, 0}, {6, 0}, {52, -560}, {-52, -560}}).turned(turn).moved(x, 560),
                        down({Color(0xB4C8FF, 0), Color(0xB4C8FF, 0.28)}));
    });
    const Point moon{1052, 168};
    // The glow goes under the moon's disc. Its outermost colour is fully transparent, so no edge
    // shows at radius 150.
    canvas.shine(0.9, [&] {
        canvas.fill(disc(moon, 150), outward({Color(0xFFE0C0, 0.9), Color(0xFF9A8A, 0.25), Color(0xFF9A8A, 0)}));
    });
    canvas.fill(disc(moon, 48), outward({0xFFFFF4, 0xFFF4D8, 0xFFDCB4}));
    constexpr Color FAR = 0x2A2458, NEAR = 0x171B40;
    // Far towers are 76 wide at steps of 92, which leaves gaps of 16 from x = -30 to 1150. The
    // remainder is taken before 250 is added, so the tops vary between 250 and 369: the first four
    // are 250, 333, 296 and 259.
    for (int tower = 0; tower < 13; ++tower)
        drawTower(canvas, tower * 92.0 - 30, 250.0 + tower * 83 % 120, 76, FAR, tower);
    // The near towers are painted over the far ones and kept to the sides, because the title's
    // frame spans 144 to 992. Their last number sets the roof as well as the lights: 3 and 6 bring
    // a tank, 4 a mast and 5 a bare roof.
    drawTower(canvas, -30, 330, 106, NEAR, 3);
    drawTower(canvas, 82, 430, 90, NEAR, 4);
    drawTower(canvas, 960, 440, 86, NEAR, 6);
    drawTower(canvas, 1052, 350, 110, NEAR, 5);
    // The birds sit on the ledges of the outer near towers, which begin 6 above the tops of 330
    // and 350. If those towers move, these points must follow.
    for (const Point& perch : {Point{16, 320}, {44, 321}, {1092, 340}}) {
        // The bird is drawn facing right, so those on the left half keep that and the one on the
        // right is mirrored; all look towards the middle.
        const int way = perch.x < 500 ? 1 : -1;
        canvas.fill(smooth({{-13, -2}, {-4, -10}, {4, -18}, {10, -18}, {13, -14}, {9, -10}, {6, 0}, {-4, 3}})
                        .scaled(way, 1)
                        .moved(perch),
                    0xDCE4FF);
    }
}

// ---------------------------------------------------------------- frame: slates and neon

void drawSlates(Canvas& canvas, const Shape& shape) {
    constexpr double WIDTH = 30, HEIGHT = 20;
    const Box& box = shape.box();
    // This dark ground shows through the narrow gaps between the slates.
    canvas.fill(shape, SLATE.edge);
    // Rows are laid from the bottom up, so a higher row overlaps the one below as on a roof: a
    // slate is 36 tall but the rows are only 20 apart. Starting one row and one tile outside the
    // box leaves no bare strip at the top or left.
    for (int row = int(box.height / HEIGHT) + 1; row >= -1; --row)
        for (int tile = -1; tile * WIDTH < box.width + WIDTH; ++tile) {
            // Odd rows move half a slate, 15 units, to the right. Testing the lowest bit also
            // works for row -1, where a remainder by 2 would give -1 and shift it the other way.
            const double x = box.x + tile * WIDTH + (row & 1) * WIDTH / 2, y = box.y + row * HEIGHT;
            const Shape slate = rectangle({x + 0.8, y - 12, WIDTH - 1.6, HEIGHT + 16}, 13);
            // Adding 40 keeps the sum positive even at tile -1 and row -1, where it is 32. The
            // remainder then stays between 0 and 4 and the shade between 0 and 0.4.
            const double shade = (tile * 5 + row * 3 + 40) % 5 * 0.1;
            canvas.fill(slate, down({SLATE.dark.darker(0.4), SLATE.dark, SLATE.main.mixed(SLATE.dark, shade),
                                     SLATE.light.mixed(SLATE.main, 0.3 + shade)}));
            canvas.line(slate, 1.2, SLATE.edge);
        }
}

/// The doves on the title's sign.
void drawDoves(Canvas& canvas) {
    // Draws a dove at a given point and size, mirrored when way is -1. Moving comes before
    // scaling, so x and y stay in the sign's own units. The save and restore must stay paired, or
    // the next dove would inherit this one's position and scale.
    const auto perch = [&](double x, double y, double size, int way) {
        cairo_save(canvas.context());
        cairo_translate(canvas.context(), x, y);
        cairo_scale(canvas.context(), size * way, size);
        canvas.cutOut(1.4, DOVE.edge, [&] {
            drawBody(canvas, polygon({{-26, 8}, {-56, 26}, {-50, 34}, {-16, 24}}), DOVE, 0);
            drawBody(canvas, smooth({{-32, 8}, {-10, -8}, {12, -26}, {30, -14}, {26, 12}, {4, 28}, {-20, 24}}), DOVE,
                     0);
            drawBody(canvas, polygon({{36, -30}, {52, -22}, {36, -18}}), ORANGE, 0);
            drawBody(canvas, disc({24, -26}, 16), DOVE, 0);
            drawBody(canvas, smooth({{-34, 14}, {-12, -4}, {10, 0}, {0, 18}, {-18, 22}}), DOVE, 0);
            drawEye(canvas, {29, -29}, 4, 0);
        });
        cairo_restore(canvas.context());
    };
    perch(184, 90, 0.45, 1);
    perch(228, 91, 0.38, -1);
    perch(952, 90, 0.45, -1);
    // The columns stand 24 units inside the frame's edges at 144 and 992. Their lamps run from y =
    // 128 to 533, alternating between the two strengths.
    for (int lamp = 0; lamp < 10; ++lamp)
        for (const double x : {168.0, 968.0}) drawBulb(canvas, {x, 128.0 + lamp * 45}, 5, lamp % 2 ? 0.95 : 0.45);
    // The lower row runs from 208 to 928, 40 units clear of both columns, and starts with the
    // other strength.
    for (int lamp = 0; lamp < 17; ++lamp) drawBulb(canvas, {208.0 + lamp * 45, 578}, 5, lamp % 2 ? 0.45 : 0.95);
}

}  // namespace

void draw(Album& album) {
    // The named fields must keep the order in which the structure declares them, as C++ requires.
    // The melody is two literals of 32 entries that the compiler joins into one string, so the
    // space at the end of the first is needed: without it the last dash and the following 6 would
    // read as one entry.
    makeSlotTitle(album, {
                             .texturePrefix = "Dovecrest",
                             .folder = "dovecrest",
                             .sounds = "DovecrestNights",
                             .title = "DOVECREST\nNIGHTS",
                             .icon = "ICON_dovecrest-nights.png",
                             .face = "Bebas Neue Bold",
                             .lettering = {0xFFFFFF, 0xFFE4DE, 0xFF8E8A, 0x3E0414},
                             .panel = SLATE,
                             .button = {0xFF8A8A, 0xD8183A, 0x8A0626, 0x36030F},
                             .light = GLOW,
                             .reel = 0x44548E,
                             .reelSide = 0x0E1430,
                             .material = drawSlates,
                             .edging = drawNeon,
                             .scenery = drawTown,
                             .frame = polygon({{144, 80}, {180, 58}, {956, 58}, {992, 80}, {992, 604}, {144, 604}}),
                             .ornaments = drawDoves,
                             .symbols = {key, umbrella, notes, rose, saxophone, taxi, inspector, raccoon},
                             .freeSpins = record,
                             .wild = dove,
                             .scatter = safe,
                             .music = {.scale = {"D4", "F4", "G4", "G#4", "A4", "C5"},
                                       .lead = horn,
                                       .accompaniment = harp,
                                       .beat = 0.2,
                                       .melody = "0 - - 1 2 - 3 2 1 - 0 - - - 5 - 4 - 2 - 3 2 1 - 0 - - - - - - - "
                                                 "6 - - 5 4 - 3 2 4 - 2 - - - 1 - 2 - 3 2 1 - 0 -1 0 - - - - - - -",
                                       .bass = "0 2 0 4 0 2 4 0"},
                             .hasPhoneNames = true,
                             .names = {{"Button_Blank_", "Blank_Button_"},
                                       {"Button_Paytable_", "Paytable_Button_"},
                                       {"Button_Paylines_", "Paylines_Button_"},
                                       {"Button_Rules_", "Rules_Button_"},
                                       {"Button_Start_", "Start_Button_"},
                                       {"Button_Complete_", "Complete_Button_"},
                                       {"Payline_Tab", "Paylines_Tab_Button"}},
                         });
    // The puzzle reuses the functions themselves with a point and a number or two for placing
    // them, so its scene needs no drawings of its own.
    addPuzzle(album, "puzzle4", "night", drawTown,
              {{dove, {325, 90}, 1.2},
               {inspector, {130, 200}, 1.9},
               {saxophone, {560, 170}, 1.4, 10},
               {raccoon, {340, 270}, 2},
               {taxi, {540, 340}, 1.6}});
}
