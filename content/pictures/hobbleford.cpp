/*
 * Paints the artwork of one slot title and registers it, with its colours and music, in an album.
 * The functions in the unnamed namespace each draw on a canvas they are given and share nothing
 * but constants. The symbols are built around the origin and take a swing that moves their parts,
 * while the scenery and the lights use stage coordinates. At the end, draw collects these
 * functions as callbacks in one SlotTitle, passes it on, and uses the scenery and some symbols
 * again for a puzzle.
 */
#include <cmath>

#include "content/kit.h"
#include "content/kit/Puzzle.h"

using namespace content;

// The slot title Hobbleford Frenzy. Theme: a village fair in the evening.

namespace {

// A house of the backdrop. x is its left side on the stage, and width and height measure the wall
// without the roof. lean is signed: positive tips the house to the right, negative to the left.
struct House {
    double x, width, height, lean;
    Color wall, roof;
};

// Painted in this order, so where neighbours overlap the later one is in front: the first wall
// ends at x 160 and the second begins at 150. The gap between 484 and 760 leaves room for the
// moon, centred at 600.
constexpr House HOUSES[] = {
    {40, 120, 150, 7, 0x5A3A7A, 0x2C1B4E},   {150, 100, 215, -5, 0x7A3F62, 0x3E1A42},
    {255, 135, 165, 4, 0x4A4488, 0x252050},  {392, 92, 250, 6, 0x8A4A58, 0x451C3C},
    {760, 108, 235, -6, 0x54408A, 0x2A1E54}, {862, 130, 170, 5, 0x7E4460, 0x3C1A40},
    {985, 96, 220, -4, 0x8A4A58, 0x451C3C},  {1070, 120, 150, -8, 0x4A4488, 0x252050},
};

void drawHouse(Canvas& canvas, const House& house, double ground) {
    const auto stand = [&](const Shape& shape) {
        return shape.bent([&](const Point& point) {
            // Houses are drawn with their foot at y 0 and upwards in negative y. The share is 0 at
            // the foot and 1 at the top of the wall, and goes past 1 in the roof, which therefore
            // leans further. For the first house the wall top shifts by 7 * 3 = 21 and the ridge,
            // 224 up on a height of 150, by about 47.
            const double up = -point.y / house.height;
            return Point{house.x + point.x + house.lean * 3 * up * up, ground + point.y};
        });
    };
    const double width = house.width, height = house.height;
    canvas.fill(stand(rectangle({0, -height, width, height})),
                across({house.wall.darker(0.2), house.wall, house.wall.darker(0.35)}));
    canvas.fill(stand(polygon({{-14, -height + 6}, {width * 0.46, -height - 74}, {width + 14, -height + 6}})),
                across({house.roof.lighter(0.15), house.roof, house.roof.darker(0.3)}));
    canvas.fill(stand(rectangle({width * 0.72, -height - 62, 13, 44})), house.roof);
    // Rows start 26 below the top of the wall and repeat every 54. The limit keeps the lower side
    // of a 30 high window more than 14 above the ground: a height of 150 gives two rows, at -124
    // and -70, and 250 gives four.
    for (double y = -height + 26; y < -44; y += 54)
        for (const double x : {0.18, 0.58}) {
            const Shape window = stand(rectangle({width * x, y, width * 0.24, 30}, 4));
            // The glow goes down first, so that the pane and its frame stay crisp on top of it.
            canvas.shine(0.7, [&] { canvas.shadow(window, {}, 16, 0xFF9A2E); });
            canvas.fill(window, down({0xFFF3A8, 0xFFC23E}));
            canvas.line(window, 2.5, house.roof);
        }
}

/// Paper lanterns on a string between two points.
void drawLamps(Canvas& canvas, const Point& from, const Point& to, double sag) {
    // Counts the gaps and not the lamps: the loop below runs from 1 to 8 and leaves both ends
    // bare, since neighbouring strings share an end point and would put two lamps on the same
    // spot.
    constexpr int LAMPS = 9;
    constexpr Color COLORS[] = {0xFFE04A, 0xFF7A4E, 0x7CE86A, 0x5AD0FF};
    // A straight line plus a parabola that is 0 at both ends and equals sag in the middle, where 4
    // * 0.5 * 0.5 is 1. From (210, 196) to (478, 176) with sag 34 the lowest part hangs near (344,
    // 220).
    const auto at = [&](double share) {
        return Point{from.x + (to.x - from.x) * share,
                     from.y + (to.y - from.y) * share + sag * 4 * share * (1 - share)};
    };
    std::vector<Point> string;
    for (int i = 0; i <= 40; ++i) string.push_back(at(i / 40.0));
    // Going back along the same curve 1.5 lower closes the points into a thin band that can be
    // filled like any polygon.
    for (int i = 40; i >= 0; --i) string.push_back(at(i / 40.0) + Point{0, 1.5});
    canvas.fill(polygon(string), Color(0x160A26));
    for (int i = 1; i < LAMPS; ++i) {
        // The centre hangs 11 below the string and the radius is 9, which leaves the lamp just
        // clear of it.
        const Shape lamp = disc(at(double(i) / LAMPS) + Point{0, 11}, 9);
        canvas.shine(0.8, [&] { canvas.shadow(lamp, {}, 18, COLORS[i % 4]); });
        canvas.fill(lamp, outward({WHITE, COLORS[i % 4], COLORS[i % 4].darker(0.15)}));
    }
}

// The number passed in is ignored, so the scene is the same for any value. It is built from back
// to front: sky, stars, moon, hills, houses, lamps, then the river, which covers whatever reaches
// below the shore.
void drawVillage(Canvas& canvas, double) {
    constexpr Size SIZE = SLOT_STAGE;
    constexpr double SHORE = 450;
    canvas.fill(rectangle(SIZE), down({0x140A34, 0x3A1B66, 0x8A3A78, 0xE8774E, 0xE8774E}));
    // Multiplying and taking the remainder scatters the stars without a random generator, so each
    // run paints the same sky. Star 3, for example, lands at 1191 % 1136 = 55 and 633 % 300 = 33.
    for (int i = 0; i < 90; ++i)
        canvas.fill(disc({double(i * 397 % 1136), double(i * 211 % 300)}, 0.8 + i % 3 * 0.5),
                    Color(WHITE, 0.35 + i % 4 * 0.15));
    const Point moon{600, 190};
    canvas.shine(0.9, [&] {
        canvas.fill(disc(moon, 300), outward({Color(0xFFE9A0, 0.9), Color(0xFFB45A, 0.25), Color(0xFFB45A, 0)}));
    });
    canvas.fill(disc(moon, 96), outward({0xFFFDE8, 0xFFF3B8, 0xFFE082}));
    // Naming the tuple in the first entry gives the list its element type; the bare braces after
    // it depend on that.
    for (const auto& [x, y, radius] : {std::tuple{570.0, 165.0, 15.0}, {632.0, 214.0, 20.0}, {622.0, 150.0, 8.0}})
        canvas.fill(disc({x, y}, radius), Color(0xF0C866, 0.6));

    canvas.fill(ellipse({-160, 350, 820, 300}), down({0x4A2260, 0x2A1440}));
    canvas.fill(ellipse({480, 362, 860, 300}), down({0x54265E, 0x2A1440}));
    for (const House& house : HOUSES) drawHouse(canvas, house, SHORE);
    drawLamps(canvas, {210, 196}, {478, 176}, 34);
    drawLamps(canvas, {478, 176}, {772, 190}, 46);
    drawLamps(canvas, {772, 190}, {1030, 200}, 34);

    const Shape river = rectangle({0, SHORE, SIZE.width, SIZE.height - SHORE});
    canvas.fill(river, down({0x6A2E6E, 0x2C1850, 0x100A2C}));
    canvas.within(river, [&] {
        for (int wave = 0; wave < 60; ++wave) {
            // The square packs the ripples tightly at the shore and spreads them towards the
            // viewer: the first two are 0.055 apart, the last two about 6.4. The final one lies
            // near y 647. The remainders vary width and offset, so the reflection of the moon gets
            // a ragged outline instead of a clean wedge.
            const double y = SHORE + 6 + wave * wave * 0.055, width = 30 + wave * 3.2 + wave * 53 % 60;
            canvas.fill(ellipse({moon.x - width / 2 + wave * 71 % 60 - 30, y, width, 2 + wave * 0.05}),
                        Color(0xFFE9A0, 0.6));
            canvas.fill(ellipse({double(wave * 331 % 1136), y, 46, 2}), Color(0xFFB84E, 0.5));
        }
    });
    // Painted last, from 4 above the shore to 5 below it, to cover the seam between the houses and
    // the water.
    canvas.fill(rectangle({0, SHORE - 4, SIZE.width, 9}), down({0x3E1E4A, 0x1A0C26}));
}

// ---------------------------------------------------------------- symbols

constexpr Tint PINK{0xFFD9E0, 0xFF9DB4, 0xE0628A, 0x5C1238}, DUCK{0xFFF9A8, 0xFFD52E, 0xF09A12, 0x6A3006};
// These tints are shared between symbols. APPLE alone also colours the tassel of the lantern, the
// door of the crooked house, the bow of the owl and the stripes of the tent, so a change here
// shows in several pictures.
constexpr Tint APPLE{0xFF9A80, 0xE8241E, 0x96081A, 0x46040E}, LEAF{0xC8FF8A, 0x4FC234, 0x1B7A2C, 0x08381C};
constexpr Tint LAMP{0xFFF0A0, 0xFF9A2E, 0xD8480E, 0x561606}, SKY{0xB8ECFF, 0x3A9CF0, 0x1A56B8, 0x081E54};
constexpr Tint OAK{0xF2B878, 0xC67836, 0x7E401C, 0x32140C}, FEATHER{0xC79CF2, 0x7A4CC0, 0x46248A, 0x180A38};
constexpr Tint CREAM{0xFFFFFF, 0xFFF3D4, 0xE6BE8C, 0x5A2C14};

void ticket(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(-14 + swing * 6); };
    const Shape paper = tilt(Shape::drawn([](cairo_t* context) {
        // Both notches must curve into the paper, which is why the arcs run in the negative
        // direction. The left one passes angle 0, at x -45. For the right one cairo takes a full
        // turn off the end angle, so the arc passes x 45; plain cairo_arc would go through x 63
        // and make a bump.
        cairo_arc_negative(context, -54, 0, 9, 1.5, -1.5);
        cairo_line_to(context, -54, -33);
        cairo_line_to(context, 54, -33);
        cairo_arc_negative(context, 54, 0, 9, -1.57, 1.57);
        cairo_line_to(context, 54, 33);
        cairo_line_to(context, -54, 33);
        cairo_close_path(context);
    }));
    drawBody(canvas, paper, SKY, 0.3);
    canvas.line(tilt(rectangle({-38, -24, 76, 48}, 5)), 2.5, Color(WHITE, 0.8));
    canvas.fill(tilt(star({}, 19)), down({WHITE, 0xCFEFFF}));
}

void balloon(Canvas& canvas, double swing) {
    const double sway = swing * 7;
    // The upper end follows the balloon while the lower end stays at (2, 62), so the string flexes
    // as the balloon drifts. The second curve returns to the start with other control points,
    // giving a narrow loop.
    const Shape string = Shape::drawn([&](cairo_t* context) {
        cairo_move_to(context, sway, 34);
        cairo_curve_to(context, 12, 44, -12, 50, 2, 62);
        cairo_curve_to(context, -8, 50, 16, 44, sway, 34);
    });
    canvas.line(string, 2.5, LEAF.edge);
    drawBody(canvas, polygon({{-8, 40}, {0, 28}, {8, 40}}).moved(sway, 0), LEAF, 0);
    const Shape skin = Shape::drawn([](cairo_t* context) {
                           cairo_move_to(context, 0, 34);
                           cairo_curve_to(context, -26, 22, -40, 0, -40, -20);
                           cairo_curve_to(context, -40, -46, -22, -60, 0, -60);
                           cairo_curve_to(context, 22, -60, 40, -46, 40, -20);
                           cairo_curve_to(context, 40, 0, 26, 22, 0, 34);
                       }).moved(sway, 0);
    drawBody(canvas, skin, LEAF, 0);
    canvas.fill(ellipse({-27 + sway, -50, 20, 30}).turned(8), Color(WHITE, 0.75));
}

void toffeeApple(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(12 + swing * 7); };
    // The stick comes first because the fruit, which reaches down to y 26, has to cover its upper
    // end at y 10.
    drawBody(canvas, tilt(rectangle({-5, 10, 10, 50}, 4)), CREAM, 0);
    const Shape fruit = tilt(Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, 0, -44);
        cairo_curve_to(context, 16, -58, 46, -46, 44, -14);
        cairo_curve_to(context, 42, 16, 22, 32, 0, 26);
        cairo_curve_to(context, -22, 32, -42, 16, -44, -14);
        cairo_curve_to(context, -46, -46, -16, -58, 0, -44);
    }));
    drawBody(canvas, fruit, APPLE, 0);
    canvas.fill(tilt(ellipse({-32, -42, 22, 28}).turned(14)), Color(WHITE, 0.8));
    canvas.fill(tilt(disc({-22, -4}, 4)), Color(WHITE, 0.6));
}

void lantern(Canvas& canvas, double swing) {
    // Shifting by 60, turning and shifting back makes (0, -60) the pivot, so the lantern swings
    // from its top instead of spinning about its middle. At swing 1 the foot of the tassel, 120
    // below the pivot, moves sideways by about 19.
    const auto tilt = [&](const Shape& shape) { return shape.moved(0, 60).turned(swing * 9).moved(0, -60); };
    canvas.line(tilt(disc({0, -52}, 6)), 3, BRASS.edge);
    const Shape paper = tilt(rectangle({-40, -38, 80, 68}, 32));
    drawBody(canvas, paper, LAMP, 0);
    canvas.within(paper, [&] {
        canvas.fill(tilt(disc({0, 2}, 40)), outward({Color(0xFFFFD8, 0.95), Color(0xFFE070, 0.5), Color(0xFFB030, 0)}));
    });
    // Ellipses as tall as the paper but narrower suggest ribs running round a curved body.
    for (const double width : {26.0, 56.0})
        canvas.line(tilt(ellipse({-width / 2, -38, width, 68})), 1.8, Color(LAMP.edge, 0.5));
    drawBody(canvas, tilt(rectangle({-22, -46, 44, 11}, 4)), BRASS, 0);
    drawBody(canvas, tilt(rectangle({-22, 27, 44, 11}, 4)), BRASS, 0);
    drawBody(canvas, tilt(polygon({{-5, 38}, {5, 38}, {9, 60}, {-9, 60}})), APPLE, 0);
}

void duck(Canvas& canvas, double swing) {
    const auto nod = [&](const Shape& shape) { return shape.turned(swing * 6); };
    const Shape body = Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, -58, -8);
        cairo_curve_to(context, -40, 4, -30, -2, -14, -4);
        cairo_curve_to(context, 20, -10, 52, 0, 50, 26);
        cairo_curve_to(context, 48, 50, 20, 54, -6, 54);
        cairo_curve_to(context, -44, 54, -60, 30, -58, -8);
    });
    drawBody(canvas, body, DUCK, 0);
    // The beak is painted before the head, whose disc reaches x 46 and so hides the root of the
    // beak, which starts at 36.
    const Shape beak = nod(ellipse({38, -26, 24, 12}) + ellipse({36, -18, 20, 10}));
    drawBody(canvas, beak, ORANGE, 0);
    drawBody(canvas, nod(disc({16, -26}, 30)), DUCK, 0);
    canvas.fill(nod(ellipse({-4, -50, 22, 14})), Color(WHITE, 0.7));
    // The eye is drawn from a point, and nod accepts shapes. Sending a small disc through nod and
    // taking the centre of its box keeps the eye on the moving head.
    drawEye(canvas, nod(disc({26, -32}, 1)).box().centre(), 7, swing);
    const Shape wing = Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, 18, 18);
        cairo_curve_to(context, 14, 44, -22, 46, -40, 14);
        cairo_curve_to(context, -20, 14, 0, 4, 18, 18);
    });
    drawBody(canvas, wing.turned(swing * 8), DUCK, 0);
}

void pig(Canvas& canvas, double swing) {
    for (const int side : {-1, 1}) {
        // The mirroring comes after the turn, so both ears flap outwards or inwards together
        // instead of tilting the same way.
        const Shape ear = polygon({{8, -30}, {41, -54}, {40, -12}}).turned(swing * 7).scaled(side, 1);
        canvas.rim(ear, 4, PINK.edge);
        canvas.rim(ear, 2.5, PINK.dark);
        canvas.fill(ear, PINK.main);
    }
    drawBody(canvas, ellipse({-47, -40, 94, 86}), PINK, 0.3);
    for (const double x : {-24.0, 24.0}) {
        canvas.fill(disc({x * 1.45, 10}, 10), Color(0xFF5A8A, 0.45));
        drawEye(canvas, {x, -12}, 8, swing);
    }
    drawBody(canvas, ellipse({-23, -4, 46, 32}), {0xFFC2CE, 0xFF7E9E, 0xD84A78, PINK.edge}, 0);
    for (const double x : {-8.0, 8.0}) canvas.fill(ellipse({x - 4, 5, 8, 13}), PINK.edge);
    canvas.line(slice({0, 22}, 14, 13, 130, 230), 2.5, PINK.edge);
    // The rosette of the first prize.
    for (const double turn : {-18.0, 16.0})
        drawBody(canvas, polygon({{-7, 0}, {7, 0}, {9, 30}, {0, 24}, {-9, 30}}).turned(turn).moved(38, 32), SKY, 0);
    // The star and the disc are centred on (38, 28), over the upper ends of the two ribbons, and
    // hide where they meet.
    drawBody(canvas, star({38, 28}, 20, 12, 0.82), SKY, 0);
    drawBody(canvas, disc({38, 28}, 11), GOLD, 0);
    canvas.fill(letters("1", 15).moved(38, 28), GOLD.edge);
}

void crookedHouse(Canvas& canvas, double swing) {
    const auto lean = [&](const Shape& shape) {
        return shape.bent([&](const Point& point) {
            // The share is 0 at the ground, y 56, and 1 at y -60. The sine makes an S: at rest the
            // wall bulges 9 to the right near y 13, and the tip of the roof swings back about 8 to
            // the left. The constant 9 keeps the house crooked even when swing is 0, and the foot
            // stays put.
            const double up = (56 - point.y) / 116;
            return Point{point.x + (9 + swing * 7) * std::sin(up * 4.2), point.y};
        });
    };
    drawBody(canvas, lean(rectangle({14, -48, 13, 34})), APPLE, 0);
    drawBody(canvas, lean(rectangle({-34, -14, 68, 70})), CREAM, 0);
    for (const double x : {-34.0, -3.0, 27.0})
        canvas.fill(lean(rectangle({x, -12, 7, 68})), down({OAK.main, OAK.dark}));
    canvas.fill(lean(rectangle({-34, 16, 68, 6})), OAK.dark);
    drawBody(canvas, lean(polygon({{-50, -8}, {-4, -60}, {50, -8}})), {0xB98CFF, 0x6E3CC8, 0x3E1A86, 0x180A38}, 0.4);
    // Three openings are joined into one shape so that a single rim and a single gradient run
    // across them all.
    const Shape light =
        lean(rectangle({-25, -6, 19, 19}, 3)) + lean(rectangle({7, -6, 18, 19}, 3)) + lean(disc({-2, -28}, 8));
    canvas.rim(light, 2.2, OAK.edge);
    canvas.fill(light, down({0xFFFFD0, 0xFFC62E}));
    drawBody(canvas, lean(rectangle({6, 26, 20, 30}, 8)), APPLE, 0);
    canvas.fill(lean(rectangle({-25, 28, 19, 14}, 3)), down({0xFFFFD0, 0xFFC62E}));
}

void owl(Canvas& canvas, double swing) {
    for (const int side : {-1, 1})
        drawBody(canvas, ellipse({24, -6, 28, 58}).turned(-swing * 8 - 6).scaled(side, 1), FEATHER, 0);
    drawBody(canvas, rectangle({-40, -32, 80, 92}, 38), FEATHER, 0);
    const Shape breast = ellipse({-25, 12, 50, 46});
    canvas.fill(breast, down({CREAM.main, CREAM.dark}));
    for (int row = 0; row < 3; ++row)
        for (int i = -1; i <= 1; ++i)
            canvas.line(slice({i * 14.0 + row % 2 * 7 - 3, 24 + row * 10.0}, 6, 5.8, 110, 250), 1.6,
                        Color(OAK.dark, 0.8));
    for (const double x : {-20.0, 20.0}) {
        drawBody(canvas, disc({x, -12}, 22), {0xFFE27A, 0xFF9E1E, 0xD05A0C, FEATHER.edge}, 0);
        canvas.fill(disc({x, -12}, 16), WHITE);
        // The pupil slides inside the white, which has radius 16. At swing 1 it is about 5.1 off
        // centre with radius 10.5, so it still fits; a larger shift would push it over the edge.
        drawEye(canvas, {x + swing * 5, -11}, 10.5, 0);
    }
    drawBody(canvas, polygon({{-8, -6}, {8, -6}, {0, 13}}), DUCK, 0);
    for (const int side : {-1, 1}) drawBody(canvas, polygon({{0, 20}, {19, 11}, {19, 31}}).scaled(side, 1), APPLE, 0);
    drawBody(canvas, disc({0, 21}, 5), APPLE, 0);
    const auto hat = [&](const Shape& shape) { return shape.turned(-7 + swing * 5).moved(2, 0); };
    const Tint felt{0x7A5AB0, 0x35205E, 0x1C0E38, 0x0A0418};
    drawBody(canvas, hat(rectangle({-22, -62, 44, 32}, 4)), felt, 0.5);
    canvas.fill(hat(rectangle({-22, -42, 44, 8})), across({APPLE.dark, APPLE.main, APPLE.dark}));
    // The brim goes last to cover the lower end of the crown and of the band.
    drawBody(canvas, hat(rectangle({-36, -36, 72, 9}, 4)), felt, 0.4);
}

void bigWheel(Canvas& canvas, double swing) {
    constexpr Tint CABINS[] = {APPLE, DUCK, LEAF, SKY};
    const Point hub{0, -10};
    for (const int side : {-1, 1})
        drawBody(canvas, polygon({{-3, -10}, {3, -10}, {33, 56}, {23, 56}}).scaled(side, 1), OAK, 0);
    for (int spoke = 0; spoke < 8; ++spoke)
        canvas.fill(rectangle({-1.8, -42, 3.6, 42}).turned(spoke * 45 + swing * 22).moved(hub), BRASS.light);
    // A wide dark stroke under a narrower gold one leaves an outline 1.5 wide on both sides of the
    // rim.
    canvas.line(disc(hub, 41), 8, BRASS.edge);
    canvas.line(disc(hub, 41), 5, down({GOLD.light, GOLD.main, GOLD.dark}));
    for (int cabin = 0; cabin < 8; ++cabin) {
        const Point place = around(hub, 41, cabin * 45 + swing * 22);
        // Only the position follows the wheel; the cabin itself is not turned and so hangs
        // upright. With four colours for eight cabins, opposite ones match.
        drawBody(canvas, rectangle({place.x - 9, place.y - 6, 18, 16}, 6), CABINS[cabin % 4], 0.6);
    }
    drawBody(canvas, disc(hub, 10), APPLE, 0.7);
}

/// The wild symbol.
void moon(Canvas& canvas, double swing) {
    drawBody(canvas, disc({0, -6}, 54), {0xFFFFE8, 0xFFEE8A, 0xF2B83A, 0x5A2E08}, 0);
    for (const auto& [x, y, radius] :
         {std::tuple{-34.0, -30.0, 7.0}, {36.0, -18.0, 9.0}, {-40.0, 8.0, 5.0}, {12.0, -48.0, 5.0}})
        canvas.fill(disc({x, y}, radius), Color(0xE0A030, 0.5));
    drawEye(canvas, {-18, -16}, 9, swing);
    // Past 0.4 the right eye becomes a wink. The slice is merely 0.2 thick, so its stroke reads as
    // one curved line. At exactly 0.4 the eye is still open.
    if (swing > 0.4)
        canvas.line(slice({20, -12}, 9, 8.8, -70, 70), 3.5, INK);
    else
        drawEye(canvas, {20, -16}, 9, swing);
    const Shape grin = slice({0, 2}, 25, 0, 90, 270);
    canvas.fill(grin, 0x7A1226);
    canvas.within(grin, [&] { canvas.fill(rectangle({-26, 0, 52, 9}), WHITE); });
    canvas.line(grin, 2.5, INK);
}

void tent(Canvas& canvas, double swing) {
    canvas.fill(rectangle({-1.5, -62, 3, 20}), OAK.edge);
    drawBody(canvas, polygon({{1, -62}, {26 + swing * 5, -54 - swing * 3}, {1, -46}}), DUCK, 0);
    const Shape cloth = Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, 0, -46);
        cairo_curve_to(context, 10, -26, 34, -14, 56, -6);
        cairo_line_to(context, 48, 54);
        cairo_line_to(context, -48, 54);
        cairo_line_to(context, -56, -6);
        cairo_curve_to(context, -34, -14, -10, -26, 0, -46);
    });
    canvas.fill(cloth, down({CREAM.light, CREAM.main, CREAM.dark}));
    canvas.within(cloth, [&] {
        // Five stripes fan out from the peak: 1 wide at the top, 12 wide from the shoulder down.
        // Stripe 2 starts at x 4 and is centred on 46 at the shoulder and 42 at the foot. Stripes
        // and entrance run on to y 60, and the clip trims them at the hem.
        for (int stripe = -2; stripe <= 2; ++stripe)
            canvas.fill(polygon({{stripe * 2.0, -50},
                                 {stripe * 2.0 + 1, -50},
                                 {stripe * 23.0 + 6, -6},
                                 {stripe * 21.0 + 6, 60},
                                 {stripe * 21.0 - 6, 60},
                                 {stripe * 23.0 - 6, -6}}),
                        down({APPLE.light, APPLE.main, APPLE.dark}));
        canvas.fill(polygon({{0, 2}, {15, 60}, {-15, 60}}), down({0xFFE070, 0x8A2E10}));
    });
    canvas.inner(cloth, {0, -4}, 8, {0x3A0A10, 0.5});
    canvas.line(cloth, 2, APPLE.edge);
    // Seven scallops of radius 9 stand 16 apart from x -48 to 48, so neighbours overlap by 2 and
    // leave no gap. An odd count gives both ends the same colour.
    for (int edge = 0; edge < 7; ++edge)
        drawBody(canvas, slice({-48 + edge * 16.0, -8}, 9, 0, 90, 270), edge % 2 ? CREAM : SKY, 0);
}

// ---------------------------------------------------------------- frame: a booth

void drawBoards(Canvas& canvas, const Shape& shape) {
    // These four colours repeat the panel entry of the title below; change both to keep the booth
    // and the panels alike.
    drawPlanks(canvas, shape, {0xC07AE0, 0x7E3AA8, 0x4E1E78, 0x1C0A36}, 30);
}

void drawLights(Canvas& canvas) {
    // Thirteen bulbs run down each side, from y 112 to 556, stepping 1.5 left and right in turn.
    // Bright and dim alternate, as they do in the row along the bottom.
    for (int lamp = 0; lamp <= 12; ++lamp)
        for (const double x : {168.0, 968.0})
            drawBulb(canvas, {x + lamp % 2 * 3 - 1.5, 112.0 + lamp * 37}, 5.5, lamp % 2 ? 0.9 : 0.5);
    for (int lamp = 0; lamp <= 20; ++lamp)
        drawBulb(canvas, {200.0 + lamp * 36.8, 573 + lamp % 2 * 2.0}, 5, lamp % 2 ? 0.5 : 0.9);
    // The first string begins at x -20, outside the picture, so it seems to go on past the edge.
    drawLamps(canvas, {-20, 84}, {166, 96}, 34);
    drawLamps(canvas, {970, 96}, {1156, 84}, 34);
}

}  // namespace

// Adds all pictures of the title to the album. The title is built once and read by both
// makeSlotTitle and slotIcon, so the icon follows any change of colours or symbols.
void draw(Album& album) {
    // Designated initialisers must keep the order in which SlotTitle declares its members. The two
    // melody strings are joined by the compiler, and the space that ends the first keeps its last
    // dash apart from the 0 that follows. Together they hold 64 marks against eight in the bass,
    // eight to each.
    const SlotTitle title{
        .texturePrefix = "Hobbleford",
        .folder = "hobbleford",
        .sounds = "HobblefordFrenzy",
        .title = "HOBBLEFORD\nFRENZY",
        .icon = "ICON_hobbleford-frenzy.png",
        .face = "StayPuft Medium",
        .lettering = {0xFFFFC0, 0xFFE62E, 0xFF9A12, 0x2A0C46},
        .panel = {0xC07AE0, 0x7E3AA8, 0x4E1E78, 0x1C0A36},
        .button = {0xFFC27A, 0xF4621E, 0xB8260E, 0x4A0A18},
        .light = 0xFFC93A,
        .reel = 0x6A48B8,
        .reelSide = 0x22154A,
        .material = drawBoards,
        .edging = [](Canvas& canvas, const Shape& outline, double width) { metalEdging(canvas, outline, width, GOLD); },
        .scenery = drawVillage,
        .frame = polygon({{146, 62}, {568, 50}, {992, 64}, {978, 330}, {990, 598}, {568, 590}, {144, 600}, {160, 330}}),
        .ornaments = drawLights,
        .symbols = {ticket, balloon, toffeeApple, lantern, duck, pig, crookedHouse, owl},
        .freeSpins = bigWheel,
        .wild = moon,
        .scatter = tent,
        .music = {.scale = {"C5", "D5", "E5", "G5", "A5"},
                  .lead = wood,
                  .accompaniment = harp,
                  .beat = 0.2,
                  .melody = "0 - 2 3 4 - 3 - 2 3 2 1 0 - - - 1 - 2 3 5 - 4 - 3 4 3 2 1 - - - "
                            "0 - 2 3 4 - 3 - 5 4 3 2 4 - - - 3 2 1 2 3 - 1 - 2 1 0 -1 0 - - -",
                  .bass = "0 3 1 4 0 3 1 0"},
        .hasBackground = false,
    };
    makeSlotTitle(album, title);
    album.picture(PACKAGES + "dialog/ftu/ICON_hobbleford-frenzy.png", slotIcon(title, {300, 300}));
    // Reuses the scenery and five symbols, each with its own position and scale, so edits to those
    // functions change the puzzle as well.
    addPuzzle(album, "puzzle1", "fair", drawVillage,
              {{bigWheel, {120, 190}, 1.9},
               {tent, {500, 190}, 1.7},
               {balloon, {330, 90}, 1.1},
               {pig, {230, 330}, 1.6},
               {owl, {440, 330}, 1.6}});
}
