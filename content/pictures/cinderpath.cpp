/*
 * Paints the scenes, the map and the smaller pictures of the bonus game. Each scene function
 * paints a whole stage from back to front and takes the places of its five objects from one of the
 * arrays at the top. The objects are small functions that draw around the origin and share one
 * signature, so that a scene can keep them in a table and have placeSymbol() put them at their
 * place and size. The index links a place with its object, so both lists must keep the same order.
 * At the end, draw() wraps the scenes as pictures and files them with the rest.
 */
#include "content/pictures/heltrove.h"

#include <array>

using namespace heltrove;

// Cinderpath, the bonus game of Heltrove. Its four scenes lead from the outfitter to the gold in the mine. In each
// scene, the player taps one of five objects. Their positions must match the hit areas in the game.

namespace {

using Places = std::array<Box, 5>;
// Entries are x, y, width and height on the stage. The order matches THINGS in outfitter(): index
// 2, for example, is the lantern.
const Places EQUIPMENT{
    {{34, 292, 177, 213}, {202, 165, 221, 234}, {419, 55, 209, 197}, {438, 275, 190, 234}, {638, 204, 196, 231}}};
// Same order as EMBLEMS in trails(). The trails and signposts are both derived from these boxes,
// so they move along when a box changes.
const Places TRAILS{
    {{38, 356, 187, 141}, {195, 231, 192, 137}, {396, 333, 184, 144}, {746, 240, 188, 153}, {941, 318, 184, 146}}};
const Places ENTRANCES{
    {{62, 267, 219, 197}, {405, 3, 188, 181}, {545, 223, 205, 223}, {742, 3, 243, 181}, {755, 270, 252, 254}}};
// pails() draws these in another order than they are listed, but the index of each place stays the
// same.
const Places PAILS{
    {{228, 302, 151, 209}, {402, 195, 160, 208}, {580, 303, 178, 220}, {758, 205, 162, 202}, {944, 162, 163, 203}}};

// Height on the stage at which the bottom panel starts. panel() takes its own height from it, and
// the wall of the outfitter ends there.
constexpr double FLOOR = 517;

void drawGlow(Canvas& canvas, const Point& place, double radius, double strength = 0.8) {
    canvas.shine(strength, [&] {
        // The outermost colour has an alpha of 0, so the disc fades out and shows no edge at its
        // radius.
        canvas.fill(disc(place, radius), outward({Color(0xFFC86A, 0.95), Color(0xFF8A2E, 0.3), Color(0xFF7A1E, 0)}));
    });
}

// ---------------------------------------------------------------- equipment

void shovel(Canvas& canvas, double) {
    // The shaft reaches down to y = 16, while the blade starts between 6 and 10. The blade is
    // drawn later and so hides the end of the shaft. The unnamed parameter is there for the common
    // signature.
    drawBody(canvas, rectangle({-4.5, -50, 9, 66}, 3), TIMBER, 0);
    drawBody(canvas, smooth({{-16, -60}, {16, -60}, {13, -47}, {-13, -47}}), TIMBER, 0);
    drawBody(canvas, smooth({{-24, 10}, {0, 6}, {24, 10}, {25, 36}, {0, 62}, {-25, 36}}), STEEL, 0);
    canvas.line(polygon({{0, 12}, {0, 46}}), 3, STEEL.dark);
}

void pickaxe(Canvas& canvas, double) {
    drawBody(canvas, rectangle({-5, -44, 10, 106}, 4), TIMBER, 0);
    drawBody(canvas, smooth({{-60, -16}, {-38, -42}, {0, -54}, {38, -42}, {60, -16}, {34, -30}, {0, -34}, {-34, -30}}),
             STEEL, 0);
    // Drawn last, since this block covers the spot where the handle and the steel head cross.
    drawBody(canvas, rectangle({-10, -56, 20, 26}, 4), IRON, 0.4);
}

void lantern(Canvas& canvas, double) {
    canvas.line(slice({0, -34}, 25, 24, -90, 90), 4, IRON.main);
    drawBody(canvas, smooth({{-22, -34}, {22, -34}, {32, -20}, {-32, -20}}), IRON, 0.4);
    const Shape glass = smooth({{-24, -20}, {24, -20}, {30, 8}, {24, 36}, {-24, 36}, {-30, 8}});
    drawBody(canvas, glass, {0xFFFFE0, 0xFFE46A, 0xFFA62E, IRON.edge}, 0);
    canvas.fill(smooth({{0, -12}, {9, 8}, {0, 26}, {-9, 8}}), down({0xFFFFF0, 0xFF7A1E}));
    // The factor of 1.1 lets the bars lean outwards, from 13 at the top to 14.3 at the bottom.
    for (const double x : {-13.0, 13.0}) canvas.line(polygon({{x, -19}, {x * 1.1, 35}}), 2.6, IRON.edge);
    drawBody(canvas, rectangle({-32, 34, 64, 18}, 6), IRON, 0.4);
}

void goldPan(Canvas& canvas, double) {
    drawBody(canvas, ellipse({-60, -26, 120, 68}), IRON, 0);
    canvas.fill(ellipse({-50, -20, 100, 48}), down({0x3A4650, 0x8494A2}));
    canvas.fill(ellipse({-42, -12, 84, 36}), down({0x2C8EC0, 0x9CE0F4}));
    // The element type of the list is deduced from the first entry alone, which is why that one is
    // spelled out and written with decimals. The braces after it are converted to the same type.
    for (const auto& [x, y, size] :
         {std::tuple{-18.0, 4.0, 11.0}, {4.0, -2.0, 13.0}, {22.0, 7.0, 10.0}, {2.0, 14.0, 9.0}})
        drawNugget(canvas, {x, y}, size, int(x));
}

// Gives dynamite() the common signature and ignores the number that is passed, so that THINGS can
// hold it.
void dynamiteAtRest(Canvas& canvas, double) { dynamite(canvas, 0); }

void outfitter(Canvas& canvas) {
    const Shape wall = rectangle({0, 0, SLOT_STAGE.width, FLOOR});
    drawPlanks(canvas, wall, {0x6E8E8A, 0x44625E, 0x2A4240, 0x10201F}, 43);
    for (const double x : {300.0, 930.0}) drawGlow(canvas, {x, 40}, 420, 0.45);
    // Transparent in the middle and dark towards the rim. It comes after the two glows and
    // therefore dims their outer parts as well.
    canvas.fill(wall, outward({Color(0x0A1414, 0), Color(0x0A1414, 0.15), Color(0x0A1414, 0.7)}));
    constexpr void (*THINGS[])(Canvas&, double) = {shovel, pickaxe, lantern, dynamiteAtRest, goldPan};
    for (int i = 0; i < 5; ++i) {
        // The board stays 9 inside the hit area on each side, so taps slightly beside it still
        // count. The first place shrinks from 177 by 213 to 159 by 195.
        const Box place = EQUIPMENT[i].inset(9);
        const Shape board = rectangle(place, 14);
        canvas.shadow(board, {0, 6}, 10, {0x000000, 0.7});
        canvas.fill(board, down({HIDE.main, HIDE.dark, HIDE.dark.darker(0.25)}));
        canvas.grain(board, 0.14, 1.6);
        canvas.bevel(board, 3);
        canvas.line(rectangle(place.inset(7), 9), 2, Color(HIDE.edge, 0.45));
        canvas.line(board, 2.5, HIDE.edge);
        for (const double x : {place.x + 12, place.right() - 12})
            drawBody(canvas, disc({x, place.y + 12}, 4.5), STEEL, 0.4);
        // The shorter side decides the scale, so that the object fits on boards of either shape:
        // for the first board 159 / 142, about 1.12. The pickaxe, at index 1, is also tilted by 12
        // degrees.
        placeSymbol(canvas, THINGS[i], HIDE.edge, place.centre(), std::min(place.width, place.height) / 142,
                    i == 1 ? 12 : 0);
    }
}

// ---------------------------------------------------------------- trails

void drawGround(Canvas& canvas, double top) {
    // The outline runs past the left and right edges of the stage and far below it, so that the
    // rounded corners of the smooth shape stay out of sight and only the wavy upper edge shows.
    canvas.fill(
        smooth({{-80, top}, {250, top + 10}, {600, top - 8}, {900, top + 10}, {1220, top}, {1260, 720}, {-120, 720}}),
        down({0xF6B878, 0xCC7040, 0x8A3A24}));
}

void drawTrail(Canvas& canvas, const Point& from, const Point& to) {
    // The middle of the trail is pushed sideways by 22% of the horizontal distance and down by 18,
    // which bends it. From {568, 560} to {131.5, 509}, the plain midpoint {349.75, 534.5} becomes
    // about {253.7, 552.5}.
    const Point half = (from + to) * 0.5 + Point{(to.x - from.x) * 0.22, 18};
    // Up one side and back down the other. Half the width shrinks from 34 through 17 to 9, so the
    // trail seems to lead into the distance.
    const Shape way = smooth({from + Point{-34, 0}, half + Point{-17, 0}, to + Point{-9, 0}, to + Point{9, 0},
                              half + Point{17, 0}, from + Point{34, 0}});
    canvas.line(way, 6, Color(0x7A3420, 0.45));
    canvas.fill(way, down({0xFFE6B0, 0xF4C88A}));
}

void signpost(Canvas& canvas, const Box& place, bool pointsLeft, const std::function<void(Canvas&, double)>& emblem) {
    const Box board = place.inset(6, 8, 6, 34);
    // The post begins 8 above the lower edge of the board and is drawn before it, so the joint is
    // hidden.
    drawBody(canvas, rectangle({place.centre().x - 9, board.bottom() - 8, 18, 62}, 4), TIMBER, 0);
    const double tip = board.height * 0.38, middle = board.centre().y;
    Shape sign = polygon({{board.x, board.y},
                          {board.right() - tip, board.y + 3},
                          {board.right(), middle},
                          {board.right() - tip, board.bottom() - 2},
                          {board.x + 4, board.bottom()}});
    // Mirrors the sign around its own centre: move the centre to x = 0, flip, move back. This
    // happens to the shape before anything is painted, so the emblem placed later is not mirrored.
    if (pointsLeft) sign = sign.moved(-board.centre().x, 0).scaled(-1, 1).moved(board.centre().x, 0);
    canvas.shadow(sign, {0, 5}, 8, {0x000000, 0.6});
    // The planks are clipped to the sign, or they would stick out beside its tip.
    canvas.within(sign, [&] { drawPlanks(canvas, sign, TIMBER, board.height / 3 + 0.5); });
    canvas.bevel(sign, 3);
    canvas.line(sign, 3, TIMBER.edge);
    placeSymbol(canvas, emblem, TIMBER.edge, board.centre(), board.height / 150);
}

void sheriffStar(Canvas& canvas, double) { drawBody(canvas, star({}, 58, 6, 0.62), GOLD, 0); }
void crescent(Canvas& canvas, double) {
    drawBody(canvas,
             smooth({{18, -56}, {-22, -50}, {-48, -16}, {-44, 22}, {-12, 46}, {28, 42}, {0, 24}, {-12, -4}, {-4, -34}}),
             STEEL, 0);
}
void skull(Canvas& canvas, double) {
    drawBody(canvas, rectangle({-22, 14, 44, 40}, 9), BEARD, 0);
    drawBody(canvas, smooth({{-46, -8}, {-32, -44}, {0, -54}, {32, -44}, {46, -8}, {32, 26}, {-32, 26}}), BEARD, 0);
    for (const double x : {-19.0, 19.0}) canvas.fill(disc({x, -4}, 12), BEARD.edge);
    canvas.fill(polygon({{0, 8}, {7, 22}, {-7, 22}}), BEARD.edge);
}
// These two adapt drawings from the shared kit to the signature that EMBLEMS needs.
void plant(Canvas& canvas, double) { cactus(canvas, 0); }
void nugget(Canvas& canvas, double) { drawNugget(canvas, {0, 4}, 50); }

void trails(Canvas& canvas) {
    canvas.fill(rectangle(SLOT_STAGE), down({0x1486B8, 0x62C8D8, 0xFFE9B4, 0xFFC886}));
    canvas.fill(disc({640, 120}, 170), outward({0xFFFFF0, Color(0xFFF0A0, 0.7), Color(0xFFE080, 0)}));
    drawMesa(canvas, 40, 300, 150, 470, 0);
    drawMesa(canvas, 860, 1130, 120, 470, 4);
    drawMesa(canvas, 330, 520, 230, 470, -4);
    // Comes after the mesas, so that the ground covers whatever of them reaches below its upper
    // edge.
    drawGround(canvas, 380);
    // All five trails fork from this point. Each ends 12 below the middle of its place, near the
    // foot of the signpost.
    const Point start{568, 560};
    for (const Box& place : TRAILS) drawTrail(canvas, start, {place.centre().x, place.bottom() + 12});
    constexpr void (*EMBLEMS[])(Canvas&, double) = {plant, sheriffStar, skull, crescent, nugget};
    // Signs higher up on the stage look farther away, so 1 and 3 are painted before the rest and
    // may be overlapped by them. Indexes 0 to 2 lie to the left of the fork and point left.
    for (const int i : {1, 3, 0, 2, 4}) signpost(canvas, TRAILS[i], i < 3, EMBLEMS[i]);
}

// ---------------------------------------------------------------- mine

void drawCliff(Canvas& canvas, const Shape& shape, const Tint& rock, double size) {
    const Box& box = shape.box();
    // Displaces a grid corner by an amount that depends only on its column and row. Neighbouring
    // cells therefore agree on the corners they share and leave no gaps, and the rock looks the
    // same each time. For column 0 and row 0, 5000 % 97 is 53, which gives -0.09 and 0.05 cells:
    // at a size of 74, about 6.7 to the left and 3.7 down.
    const auto corner = [&](int column, int row) {
        const int chance = (column * 7919 + row * 104729 + 5000) % 97;
        return Point{box.x + (column + chance % 10 * 0.07 - 0.3) * size,
                     box.y + (row + chance / 10 * 0.07 - 0.3) * size};
    };
    canvas.within(shape, [&] {
        canvas.fill(shape, rock.dark);
        // The grid starts one cell before the box and runs past its far side, because displaced
        // corners could otherwise leave the border uncovered. The clip around it cuts off the
        // excess.
        for (int row = -1; row * size < box.height + size; ++row)
            for (int column = -1; column * size < box.width + size; ++column) {
                const Point a = corner(column, row), b = corner(column + 1, row), c = corner(column + 1, row + 1),
                            d = corner(column, row + 1);
                // Adding 40 keeps the sum positive at column and row -1, where it is 32. The
                // result lies between 0 and 0.48 and varies how strongly the two triangles of a
                // cell are mixed.
                const double shade = (column * 5 + row * 3 + 40) % 5 * 0.12;
                // Each cell is split along the line from b to d. The upper left triangle gets the
                // lighter colours and the lower right one the darker, which makes the cells look
                // like facets lit from the upper left.
                canvas.fill(polygon({a, b, d}), rock.light.mixed(rock.main, 0.4 + shade));
                canvas.fill(polygon({b, c, d}), rock.main.mixed(rock.dark, 0.1 + shade));
            }
    });
}

void drawEntrance(Canvas& canvas, const Box& place) {
    const Box frame = place.inset(14, 12, 14, 4);
    // The timber and the opening are measured in units of this beam, so the entrance keeps its
    // proportions at any width.
    const double beam = frame.width * 0.1;
    const Shape hole = polygon({{frame.x + beam * 1.5, frame.bottom()},
                                {frame.x + beam * 2, frame.y + beam},
                                {frame.right() - beam * 2, frame.y + beam},
                                {frame.right() - beam * 1.5, frame.bottom()}});
    canvas.shadow(hole, {0, 0}, 22, {0x000000, 0.8});
    canvas.fill(hole, down({0x0E0404, 0x2E1008}));
    // Without the clip, the glow would spill over the cliff around the opening.
    canvas.within(hole, [&] {
        drawGlow(canvas, {frame.centre().x, frame.bottom() - frame.height * 0.25}, frame.width * 0.45, 0.55);
    });
    // `side` multiplies the horizontal offsets, so one set of numbers gives the left and the right
    // half. The rails narrow towards the back: in a frame 200 wide they lie 38 to 48 from the
    // centre at the front and 6 to 10 at the far end.
    for (const int side : {-1, 1}) {
        const double x = frame.centre().x + side * frame.width / 2;
        const Shape rail = polygon({{frame.centre().x + side * 6.0, frame.bottom() - frame.height * 0.42},
                                    {frame.centre().x + side * 10.0, frame.bottom() - frame.height * 0.42},
                                    {frame.centre().x + side * frame.width * 0.24, frame.bottom()},
                                    {frame.centre().x + side * frame.width * 0.19, frame.bottom()}});
        canvas.fill(rail, STEEL.main);
        drawBody(canvas,
                 polygon({{x - side * beam * 0.6, frame.bottom()},
                          {x - side * beam * 1.1, frame.y + beam},
                          {x - side * beam * 2.2, frame.y + beam},
                          {x - side * beam * 1.8, frame.bottom()}}),
                 TIMBER, 0);
    }
    // The crossbeam comes after the posts and covers their upper ends. Its bolts follow last.
    drawBody(canvas, rectangle({frame.x, frame.y, frame.width, beam * 1.5}, 4), TIMBER, 0);
    for (const double x : {frame.x + beam * 1.3, frame.right() - beam * 1.3})
        drawBody(canvas, disc({x, frame.y + beam * 0.75}, beam * 0.3), IRON, 0.4);
}

void entrances(Canvas& canvas) {
    drawCliff(canvas, rectangle(SLOT_STAGE), {0xF0A068, 0xB45C36, 0x6E2E20, 0x220A08}, 74);
    canvas.fill(rectangle(SLOT_STAGE), down({Color(0xFFE0A0, 0.25), Color(0x3A1010, 0), Color(0x3A1010, 0.45)}));
    const auto ledge = [&](double x, double y, double width) {
        const Shape stone = smooth({{x, y},
                                    {x + width * 0.5, y - 3},
                                    {x + width, y},
                                    {x + width - 16, y + 22},
                                    {x + width * 0.5, y + 30},
                                    {x + 16, y + 22}});
        canvas.shadow(stone, {0, 8}, 10, {0x1A0604, 0.7});
        drawBody(canvas, stone, {0xFFC890, 0xD88A54, 0x8E4428, ROCK.edge}, 0);
    };
    for (const Box& place : ENTRANCES) {
        drawEntrance(canvas, place);
        // Painted after the entrance, so the ledge covers its lower edge. It sticks out by 6 on
        // both sides: the first place, from x = 62 and 219 wide, gets a ledge from 56 that is 231
        // wide.
        ledge(place.x - 6, place.bottom() - 6, place.width + 12);
    }
    const auto ladder = [&](double x, double top, double bottom) {
        for (const double side : {-13.0, 9.0})
            drawBody(canvas, rectangle({x + side, top, 5, bottom - top}, 2), TIMBER, 0);
        // Rungs follow every 17 and stop short of the end. From 190 to 470 that gives 16 of them,
        // the last at 455.
        for (double y = top + 10; y < bottom - 6; y += 17)
            drawBody(canvas, rectangle({x - 12, y, 25, 5}, 2), TIMBER, 0);
    };
    // These positions are fixed numbers. They do not follow ENTRANCES, so they need to be adjusted
    // by hand when the places change.
    ladder(522, 190, 470);
    ladder(1040, 190, 517);
}

void pail(Canvas& canvas, double) {
    // The gold is painted before the pail, whose body and brim then hide its lower part, so it
    // seems to lie inside.
    for (const auto& [x, y, size] : {std::tuple{-26.0, -24.0, 14.0},
                                     {26.0, -24.0, 14.0},
                                     {0.0, -22.0, 15.0},
                                     {-14.0, -37.0, 14.0},
                                     {13.0, -37.0, 15.0},
                                     {0.0, -48.0, 13.0}})
        drawNugget(canvas, {x, y}, size, int(x + y));
    drawBody(canvas, polygon({{-43, -16}, {43, -16}, {31, 58}, {-31, 58}}), STEEL, 0);
    // The factor of 0.14 makes the hoops shorter towards the bottom, in step with the tapering
    // sides: half the width is 39.4 at y = 4 and 34.4 at y = 40.
    for (const double y : {4.0, 40.0})
        canvas.line(smooth({{-40 + y * 0.14, y}, {0, y + 5}, {40 - y * 0.14, y}, {0, y + 5.5}}), 2.4, STEEL.dark);
    drawBody(canvas, rectangle({-47, -22, 94, 11}, 5), STEEL, 0);
    canvas.line(slice({0, -14}, 50, 49, 118, 242), 3.4, IRON.main);
    drawBody(canvas, rectangle({-12, 32, 24, 9}, 4), TIMBER, 0);
}

void pails(Canvas& canvas) {
    drawCliff(canvas, rectangle(SLOT_STAGE), {0x8A6A78, 0x503A4C, 0x2A1C2E, 0x0C060E}, 80);
    canvas.fill(rectangle(SLOT_STAGE), outward({Color(0x180A18, 0), Color(0x180A18, 0.3), Color(0x0A040A, 0.9)}));
    for (int vein = 0; vein < 34; ++vein) {
        // Multiplying and taking the remainder scatters the veins without random numbers, so the
        // picture stays the same. Vein 1 is at {211, 109}; vein 6 wraps around to {130, 114}.
        const Point place{double(vein * 211 % 1136), 20.0 + vein * 89 % 440};
        canvas.fill(polygon({place + Point{-12, 2}, place + Point{0, -5}, place + Point{14, 0}, place + Point{2, 6}}),
                    down({GOLD.light, GOLD.dark}));
    }
    // From the highest place to the lowest, so that the nearer rocks and pails overlap the ones
    // behind them.
    for (const int i : {4, 1, 3, 0, 2}) {
        const Box& place = PAILS[i];
        drawGlow(canvas, place.centre(), 130, 0.7);
        // `foot` sets the top of the rock so that the pail stands on it. For index 0 the rock
        // peaks at 485, while the bottom of the pail, 58 units below its origin at a scale of
        // about 1.45, comes to 489.
        const double middle = place.centre().x, foot = place.bottom() - 16;
        drawCliff(canvas,
                  smooth({{middle - 84, foot + 2},
                          {middle, foot - 10},
                          {middle + 84, foot + 2},
                          {middle + 104, 560},
                          {middle - 104, 560}}),
                  {0xC8906E, 0x7E5248, 0x46282E, 0x0C060E}, 46);
        placeSymbol(canvas, pail, IRON.edge, {middle, place.centre().y - 2},
                    std::min(place.width / 104, place.height / 136));
    }
}

// ---------------------------------------------------------------- map, prospector and panels

/// The map of the four scenes, with a cross at the player's position.
Picture map(int level) {
    // `level` counts from 0 and must stay below 4, since it is used as an index into STATIONS.
    constexpr Size SIZE{186, 148};
    return {SIZE, [=](Canvas& canvas) {
                const Shape sheet = smooth({{8, 10},
                                            {60, 6},
                                            {120, 11},
                                            {178, 7},
                                            {180, 74},
                                            {177, 138},
                                            {120, 142},
                                            {62, 137},
                                            {9, 141},
                                            {6, 74}});
                canvas.shadow(sheet, {0, 3}, 5, {0x000000, 0.6});
                canvas.fill(sheet, outward({0xFFF4D0, 0xF4D89A, 0xCE9A56}));
                canvas.line(sheet, 2.4, HIDE.edge);
                constexpr Point STATIONS[] = {{36, 108}, {78, 62}, {116, 100}, {148, 44}};
                // Five dots between two stations; steps 0 and 6 are left out because they would
                // lie on the stations. The divisor has to be 6.0, as whole numbers would give 0
                // for each step. At level 2, legs 0 and 1 are coloured as travelled.
                for (int leg = 0; leg < 3; ++leg)
                    for (int step = 1; step < 6; ++step)
                        canvas.fill(disc(STATIONS[leg] + (STATIONS[leg + 1] - STATIONS[leg]) * (step / 6.0), 2.6),
                                    leg < level ? POWDER.main : Color(HIDE.edge, 0.5));
                // Stations already passed get a tick, later ones their number counted from 1. At
                // level 2 that means two ticks, the cross, and then a 4.
                for (int i = 0; i < 4; ++i) {
                    if (i == level) continue;
                    drawBody(canvas, disc(STATIONS[i], 11), i < level ? CACTUS : HIDE, 0);
                    canvas.fill(i < level ? check().scaled(15).moved(STATIONS[i])
                                          : letters(std::to_string(i + 1), 15).moved(STATIONS[i]),
                                WHITE);
                }
                drawTitle(canvas, cross().scaled(36).moved(STATIONS[level]), POWDER, 3);
            }};
}

/// The prospector. He stands in the left half of the picture, so that he fits between the objects.
Picture miner() {
    return {{316, 335}, [](Canvas& canvas) {
                // The parts overlap from back to front: boots, shirt and far arm, trousers,
                // lantern, near arm and hand, and the head last.
                canvas.cutOut(3, BEARD.edge, [&] {
                    // One boot is described relative to the middle of the body. It is mirrored
                    // first and then moved to x = 163, the axis that the shirt and head share; the
                    // other way round, the mirrored one would land outside the picture.
                    for (const int side : {-1, 1})
                        drawBody(canvas,
                                 smooth({{6, 286}, {38, 286}, {42, 306}, {62, 318}, {62, 331}, {4, 331}})
                                     .scaled(side, 1)
                                     .moved(163, 0),
                                 HIDE, 0);
                    drawBody(canvas, smooth({{118, 132}, {208, 132}, {218, 170}, {208, 232}, {118, 232}, {108, 170}}),
                             POWDER, 0);
                    drawBody(canvas, smooth({{116, 134}, {96, 160}, {84, 200}, {100, 206}, {118, 178}, {128, 156}}),
                             POWDER, 0);
                    drawBody(canvas, disc({92, 208}, 11), SKIN, 0);
                    drawBody(canvas,
                             smooth({{118, 202},
                                     {208, 202},
                                     {214, 252},
                                     {206, 300},
                                     {170, 300},
                                     {163, 262},
                                     {156, 300},
                                     {120, 300},
                                     {112, 252}}),
                             DENIM, 0);
                    drawBody(canvas, rectangle({134, 150, 58, 60}, 6), DENIM, 0);
                    canvas.line(rectangle({148, 170, 30, 24}, 4), 2, Color(DENIM.edge, 0.6));
                    for (const double x : {140.0, 186.0}) drawBody(canvas, disc({x, 158}, 4.5), GOLD, 0);
                    // The lantern draws around the origin, so it is wrapped in a picture without a
                    // size, which puts its origin on the given point. It comes before the hand,
                    // which then closes over the handle.
                    canvas.placeCentred({{}, [](Canvas& canvas) { lantern(canvas, 0); }}, {226, 232}, 0.46);
                    drawBody(canvas, smooth({{208, 134}, {228, 152}, {238, 192}, {224, 200}, {212, 176}, {200, 156}}),
                             POWDER, 0);
                    drawBody(canvas, disc({229, 202}, 11), SKIN, 0);
                    canvas.placeCentred({{}, [](Canvas& canvas) { prospector(canvas, 0); }}, {163, 82}, 1.2);
                });
            }};
}

Picture panel() {
    // Exactly the part of the stage below FLOOR, so the panel meets the scenes without a gap.
    constexpr Size SIZE{SLOT_STAGE.width, SLOT_STAGE.height - FLOOR};
    return {SIZE, [=](Canvas& canvas) {
                const Shape boards = rectangle({0, 8, SIZE.width, SIZE.height - 8});
                canvas.shadow(boards, {0, -3}, 7, {0x000000, 0.8});
                drawPlanks(canvas, boards, {0x8E5A34, 0x5E361E, 0x3A1E12, 0x140805}, 39);
                canvas.fill(boards, across({Color(0x140805, 0.6), Color(0x140805, 0.1), Color(0x140805, 0.6)}));
                canvas.fill(rectangle({0, 4, SIZE.width, 11}), down({STEEL.light, STEEL.main, STEEL.dark}));
                canvas.fill(rectangle({0, 15, SIZE.width, 3}), STEEL.edge);
                // The height of 9.5 is the middle of the steel rail, which spans 4 to 15.
                for (double x = 24; x < SIZE.width; x += 64) drawBody(canvas, disc({x, 9.5}, 4), IRON, 0.4);
            }};
}

Picture bubble() {
    return {{220, 110}, [](Canvas& canvas) {
                const Shape cloud = rectangle({8, 6, 204, 76}, 30);
                const Shape tip = polygon({{58, 76}, {92, 76}, {60, 104}});
                // The tip reaches 6 into the cloud, and both are joined before the rim is drawn.
                // Separate rims would leave a line across the place where they meet.
                canvas.rim(cloud + tip, 3, HIDE.edge);
                canvas.fill(cloud + tip, IVORY);
            }};
}

Picture evening() {
    return {SLOT_STAGE, [](Canvas& canvas) {
                canvas.fill(rectangle(SLOT_STAGE), down({0x2A1050, 0x8A2A5E, 0xF0683A, 0xFFC46A}));
                drawMesa(canvas, -60, 170, 190, 520, 0);
                drawMesa(canvas, 960, 1200, 170, 520, 4);
                drawMesa(canvas, 210, 360, 330, 520, 0);
                drawGround(canvas, 470);
                // Darkens the landscape only. The plants and tools come afterwards and keep their
                // full colours, so they stand out in the foreground.
                canvas.fill(rectangle(SLOT_STAGE),
                            down({Color(0x1A0626, 0.55), Color(0x1A0626, 0.35), Color(0x1A0626, 0.1)}));
                placeSymbol(canvas, plant, CACTUS.edge, {92, 520}, 1.6);
                placeSymbol(canvas, plant, CACTUS.edge, {1052, 550}, 1.1);
                placeSymbol(canvas, goldPan, IRON.edge, {300, 580}, 1);
                placeSymbol(canvas, pickaxe, IRON.edge, {430, 560}, 0.9, 28);
            }};
}

// Wraps a scene function as a picture of the size of the stage.
Picture scene(void (*draw)(Canvas&)) { return {SLOT_STAGE, draw}; }

}  // namespace

void draw(Album& album) {
    const std::string folder = PACKAGES + "games/slot/heltrove/textures/";
    Atlas& scenes = album.atlas(folder + "cinderpath_scenes", SOFT);
    scenes.add("Cinderpath_Start_End_Background", evening());
    // The order is that of the game, and it matches the levels 0 to 3 of the map pictures below.
    scenes.add("Cinderpath_Game_Background_", {scene(outfitter), scene(trails), scene(entrances), scene(pails)});

    Atlas& atlas = album.atlas(folder + "cinderpath");
    atlas.add("Cinderpath_Start_PlayNowBtn", button({150, 80}, GREEN, "PLAY NOW"));
    atlas.add("Cinderpath_End_Coin", coin(104));
    atlas.add("Cinderpath_End_CollectBtn", button({250, 80}, GOLD, "COLLECT"));
    atlas.add("Cinderpath_Game_Map_", {map(0), map(1), map(2), map(3)});
    atlas.add("Cinderpath_Game_Miner", miner());
    atlas.add("Cinderpath_Game_Bottom_Panel", panel());
    atlas.add("Cinderpath_Game_Bubble", bubble());
}
