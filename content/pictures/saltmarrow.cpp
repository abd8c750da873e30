/*
 * Draws a slot title from code: its symbols, a moving sea, a ship's deck and a tune, and hands
 * them to the album together with a puzzle built from the same figures. The symbol functions paint
 * around the origin and take a swing that is 0 at rest and moves some of their parts. The sea uses
 * the coordinates of SLOT_STAGE and a time whose whole units are full cycles. The functions share
 * constants but no changing state. Within a function the order of the calls is the order of the
 * layers, from back to front.
 */
#include <cmath>
#include <numbers>

#include "content/kit.h"
#include "content/kit/Puzzle.h"

using namespace content;

// The slot title Saltmarrow. Theme: pirates and the sea.

namespace {

// The four colours of a Tint run from the highlight to the outline: light, main, dark and edge.
// The functions below read some of them by name, so the order of the values matters.
constexpr Tint STEEL{0xF2FAFF, 0x9CB8CC, 0x54708A, 0x142838}, GLASS{0xB4F8A0, 0x3EB050, 0x147040, 0x04301E};
constexpr Tint SHELL{0xFFF0E0, 0xFFA890, 0xE2604E, 0x5A141E}, IRON{0x8E9AAA, 0x3E4858, 0x1A2230, 0x04080E};
constexpr Tint TIMBER{0xE8A868, 0xAA6430, 0x66341A, 0x2A100A}, ROPE{0xFFEAB0, 0xE0B468, 0x9A6628, 0x3E200A};
constexpr Tint SCARLET{0xFF9070, 0xE62E20, 0x9A0E1C, 0x40040E}, BONE{0xFFFFFF, 0xFBF3DC, 0xD4BE98, 0x4A3020};
constexpr Tint SEA{0xA8F8FF, 0x22B4D8, 0x0C64A0, 0x04244A}, INKFISH{0xF2B8FF, 0xB050D8, 0x681C94, 0x280640};
constexpr Tint PARCHMENTS{0xFFF4CC, 0xF0CE8A, 0xC08A46, 0x4E2A0E};

// ---------------------------------------------------------------- symbols

void anchor(Canvas& canvas, double swing) {
    // The pivot is (0, -50), close to the ring: the shape is moved until this point lies on the
    // origin, turned there and moved back. Without the two moves the anchor would spin around its
    // middle instead of hanging. A swing of 1 turns it by 9 degrees.
    const auto hang = [&](const Shape& shape) { return shape.moved(0, 50).turned(swing * 9).moved(0, -50); };
    drawBody(canvas, hang(ring({0, -44}, 13, 6)), STEEL, 0);
    drawBody(canvas, hang(rectangle({-30, -28, 60, 11}, 5)), STEEL, 0);
    drawBody(canvas,
             hang(smooth({{-50, 10},
                          {-58, 24},
                          {-42, 22},
                          {-30, 44},
                          {0, 60},
                          {30, 44},
                          {42, 22},
                          {58, 24},
                          {50, 10},
                          {34, 4},
                          {30, 20},
                          {0, 40},
                          {-30, 20},
                          {-34, 4}})),
             STEEL, 0);
    drawBody(canvas, hang(rectangle({-6.5, -34, 13, 84}, 4)), STEEL, 0);
}

void bottle(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(18 + swing * 8); };
    drawBody(canvas, tilt(rectangle({-7, -62, 14, 18}, 4)), TIMBER, 0);
    drawBody(canvas,
             tilt(smooth({{-9, -48},
                          {9, -48},
                          {10, -26},
                          {27, -8},
                          {27, 48},
                          {20, 56},
                          {-20, 56},
                          {-27, 48},
                          {-27, -8},
                          {-10, -26}})),
             GLASS, 0);
    canvas.fill(tilt(rectangle({-22, -4, 6, 44}, 3)), Color(WHITE, 0.55));
    drawBody(canvas, tilt(rectangle({-27, 6, 54, 32}, 3)), PARCHMENTS, 0);
    // The bars of the cross are turned around their own middle first and then moved down to 22,
    // the middle of the label, which reaches from 6 to 38. Moving first would swing them apart to
    // the left and right.
    for (const double turn : {-40.0, 40.0})
        canvas.fill(tilt(rectangle({-2.5, -15, 5, 30}, 2).turned(turn).moved(0, 22)), TIMBER.edge);
}

void conch(Canvas& canvas, double swing) {
    const auto turn = [&](const Shape& shape) { return shape.turned(swing * 8); };
    std::vector<Point> edge;
    // Seven tips at radius 92 alternate with six notches at radius 84: the tips lie at -48 to 48
    // degrees, the notches halfway between them at -40 to 40. The outline then returns along the
    // foot from right to left, which keeps it from crossing itself.
    for (int rib = 0; rib <= 6; ++rib) {
        edge.push_back(around({0, 40}, 92, -48 + rib * 16));
        if (rib < 6) edge.push_back(around({0, 40}, 84, -40 + rib * 16));
    }
    edge.insert(edge.end(), {{14, 42}, {20, 54}, {-20, 54}, {-14, 42}});
    const Shape fan = turn(smooth(edge));
    drawBody(canvas, fan, SHELL, 0);
    // The grooves use the angles of the notches, so both loops must keep the same -40 and 16. They
    // run to radius 88, past the notches at 84, and the clip cuts off what sticks out.
    canvas.within(fan, [&] {
        for (int rib = 0; rib < 6; ++rib)
            canvas.line(turn(polygon({{0, 44}, around({0, 40}, 88, -40 + rib * 16)})), 2.6, Color(SHELL.edge, 0.5));
    });
}

void hook(Canvas& canvas, double swing) {
    // The hook is mirrored before it is turned. The other way round the mirror would also reverse
    // the angle, and the hook would lean to the other side.
    const auto turn = [&](const Shape& shape) { return shape.scaled(-1, 1).turned(10 + swing * 9); };
    const Shape claw = turn(Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, -7, 14);
        cairo_line_to(context, -7, -4);
        cairo_curve_to(context, 34, 2, 42, -46, 4, -46);
        cairo_curve_to(context, -14, -46, -24, -34, -26, -18);
        cairo_curve_to(context, -48, -64, 4, -72, 26, -56);
        cairo_curve_to(context, 56, -32, 38, 8, 8, 12);
        cairo_close_path(context);
    }));
    drawBody(canvas, claw, STEEL, 0);
    drawBody(canvas, turn(polygon({{-18, 8}, {18, 8}, {30, 46}, {-30, 46}})), TIMBER, 0);
    drawBody(canvas, turn(rectangle({-34, 42, 68, 14}, 6)), GOLD, 0);
}

void cannon(Canvas& canvas, double swing) {
    // The point (-16, 0) of the barrel is the pivot: it goes to the origin, stays there during the
    // turn and ends at (-12, -8). The angle is -16 degrees at rest and -23 at a swing of 1. The
    // carriage and the wheels don't pass through aim, so they stand still.
    const auto aim = [&](const Shape& shape) { return shape.moved(16, 0).turned(-16 - swing * 7).moved(-12, -8); };
    drawBody(canvas, aim(disc({-38, 0}, 9)), IRON, 0);
    drawBody(canvas, aim(smooth({{-34, -20}, {-6, -21}, {44, -15}, {44, 15}, {-6, 21}, {-34, 20}, {-40, 0}})), IRON,
             0.5);
    for (const double x : {-14.0, 16.0}) drawBody(canvas, aim(rectangle({x, -21, 8, 42}, 3)), GOLD, 0);
    drawBody(canvas, aim(rectangle({42, -20, 13, 40}, 4)), IRON, 0.5);
    drawBody(canvas, polygon({{-50, 18}, {30, 14}, {40, 44}, {-56, 44}}), SCARLET, 0);
    for (const double x : {-32.0, 20.0}) {
        drawBody(canvas, disc({x, 40}, 18), TIMBER, 0);
        for (int spoke = 0; spoke < 4; ++spoke)
            canvas.fill(rectangle({-1.6, -15, 3.2, 30}).turned(spoke * 45).moved(x, 40), TIMBER.edge);
        drawBody(canvas, disc({x, 40}, 6), GOLD, 0);
    }
}

void parrot(Canvas& canvas, double swing) {
    // The first element fixes the type of the list, so x is an int. Adding 6.0 and the like gives
    // doubles, which the braces of a point need: they reject the conversion of an int variable.
    for (const auto& [x, tint] : {std::pair{-30, SEA}, {-18, GOLD}, {-8, SCARLET}})
        drawBody(canvas, smooth({{x + 6.0, 14}, {x + 16.0, 18}, {x + 2.0, 58}, {x - 8.0, 56}}), tint, 0);
    drawBody(canvas, smooth({{14, -40}, {38, -14}, {32, 22}, {4, 42}, {-22, 28}, {-24, -6}}), SCARLET, 0);
    const Shape wing = smooth({{-4, -12}, {14, 8}, {4, 32}, {-22, 46}, {-42, 44}, {-34, 16}}).turned(swing * 12);
    drawBody(canvas, wing, SEA, 0);
    // The golden part doesn't turn with the wing, and the clip keeps it inside. It can paint over
    // the outline, so the outline is drawn again afterwards.
    canvas.within(wing, [&] { canvas.fill(ellipse({-30, -24, 50, 38}), GOLD.main); });
    canvas.line(wing, 1.8, SEA.edge);
    const auto nod = [&](const Shape& shape) { return shape.turned(swing * 5); };
    drawBody(canvas, nod(smooth({{34, -44}, {56, -36}, {56, -12}, {46, -8}, {44, -20}, {30, -20}})), IRON, 0);
    drawBody(canvas, nod(disc({16, -32}, 25)), SCARLET, 0);
    canvas.fill(nod(ellipse({12, -46, 24, 26})), WHITE);
    // The eye needs a point, but nod turns shapes. A tiny disc is therefore turned with the head,
    // and the centre of its box is the place of the eye.
    drawEye(canvas, nod(disc({25, -34}, 1)).box().centre(), 7, swing);
    drawBody(canvas, nod(polygon({{2, -52}, {-12, -60}, {6, -60}, {6, -68}, {18, -56}}).scaled(0.94)), GOLD, 0);
}

void chest(Canvas& canvas, double swing) {
    // The absolute value makes the lid rise on both halves of the swing and keeps it from sinking
    // into the box: the value is 6 at rest and 15 at a swing of 1 or -1.
    const double open = 6 + std::abs(swing) * 9;
    const Shape lid = smooth({{-52, -10}, {-52, -34}, {-30, -48}, {30, -48}, {52, -34}, {52, -10}}).moved(0, -open + 4);
    drawBody(canvas, lid, TIMBER, 0);
    canvas.within(lid, [&] {
        for (const double x : {-40.0, 28.0})
            canvas.fill(rectangle({x, -70, 12, 70}), across({GOLD.light, GOLD.main, GOLD.dark}));
    });
    canvas.line(lid, 2, TIMBER.edge);
    // The dark inside grows with the lid. Its top at -14 - open is 8 above the lower edge of the
    // lid at -6 - open, and its bottom stays at 6, behind the front that starts at 2, so no
    // background shows through the gap.
    canvas.fill(rectangle({-48, -14 - open, 96, 20 + open}), 0x3A1206);
    // The operators run from left to right: piece * 5 % 3 gives 0, 2, 1 in turn, which becomes a
    // lift of 0, 10 or 5. The pieces 3 to 9 lie 4 higher and form a mound. Piece 4, for example,
    // is at x -14 and y -3 - 10 - 4 = -17.
    for (int piece = 0; piece < 13; ++piece)
        drawBody(canvas, disc({-42.0 + piece * 7, -3 - piece * 5 % 3 * 5.0 - (piece > 2 && piece < 10 ? 4 : 0)}, 8),
                 GOLD, 0.6);
    drawBody(canvas, star({}, 10, 4, 0.7).moved(20, -12), SCARLET, 0.6);
    drawBody(canvas, star({}, 9, 4, 0.7).moved(-18, -13), GLASS, 0.6);
    drawBody(canvas, rectangle({-54, 2, 108, 52}, 6), TIMBER, 0);
    canvas.fill(rectangle({-52, 26, 104, 2.4}), TIMBER.edge);
    for (const double x : {-40.0, 28.0}) drawBody(canvas, rectangle({x, 2, 12, 52}, 2), GOLD, 0);
    drawBody(canvas, rectangle({-13, -4, 26, 28}, 6), GOLD, 0);
    canvas.fill(disc({0, 8}, 4.5) + rectangle({-2, 9, 4, 9}), GOLD.edge);
}

/// The captain, Black Skull.
void captain(Canvas& canvas, double swing) {
    for (const double turn : {-52.0, 52.0}) {
        const auto bone = [&](const Shape& shape) { return shape.turned(turn).moved(0, 22); };
        drawBody(canvas, bone(rectangle({-6, -56, 12, 112}, 5)), BONE, 0);
        for (const double y : {-54.0, 54.0})
            for (const double x : {-6.0, 6.0}) drawBody(canvas, bone(disc({x, y}, 8)), BONE, 0);
    }
    // The jaw drops by 4 at a full swing. It is drawn before the skull, which reaches down to 30
    // and so hides the upper edge of the jaw between 18 and 22.
    drawBody(canvas, rectangle({-21, 18 + std::abs(swing) * 4, 42, 34}, 12), BONE, 0);
    drawBody(canvas,
             smooth({{-42, -8}, {-30, -42}, {0, -50}, {30, -42}, {42, -8}, {33, 18}, {22, 30}, {-22, 30}, {-33, 18}}),
             BONE, 0);
    canvas.fill(smooth({{-30, -6}, {-18, -14}, {-6, -4}, {-9, 11}, {-22, 13}}), INK);
    canvas.fill(disc({-17 + swing * 4, 0}, 4.4), SCARLET.main);
    canvas.line(polygon({{-38, -28}, {38, 6}}), 4, INK);
    canvas.fill(smooth({{8, -12}, {28, -10}, {32, 6}, {20, 16}, {7, 6}}), INK);
    canvas.fill(polygon({{0, 8}, {6, 19}, {-6, 19}}), INK);
    for (int tooth = -2; tooth <= 2; ++tooth) canvas.fill(rectangle({tooth * 7.0 - 1, 25, 2, 11}, 1), BONE.edge);
    const auto hat = [&](const Shape& shape) { return shape.turned(swing * 6); };
    drawBody(canvas,
             hat(smooth({{-60, -22},
                         {-46, -44},
                         {-22, -46},
                         {0, -64},
                         {22, -46},
                         {46, -44},
                         {60, -22},
                         {30, -26},
                         {0, -22},
                         {-30, -26}})
                     .scaled(0.97)),
             {0x6A5A80, 0x2E2240, 0x140C22, 0x06020E}, 0.3);
    canvas.line(hat(smooth({{-56, -24}, {-30, -29}, {0, -25}, {30, -29}, {56, -24}, {30, -28}, {0, -24}, {-30, -28}})),
                3, GOLD.main);
    canvas.fill(hat(star({0, -42}, 10)), GOLD.main);
}

void wheel(Canvas& canvas, double swing) {
    const Point hub{0, -10};
    // Spoke and handle are joined, turned around the origin and then moved to the hub. The rim is
    // drawn later and covers radius 25 to 37, so it hides the inner end of the handles at 36.
    for (int spoke = 0; spoke < 8; ++spoke)
        drawBody(canvas,
                 (rectangle({-3.5, -52, 7, 52}, 3) + rectangle({-5, -53, 10, 17}, 5))
                     .turned(spoke * 45 + swing * 30)
                     .moved(hub),
                 TIMBER, 0);
    drawBody(canvas, ring(hub, 37, 25), TIMBER, 0);
    canvas.line(disc(hub, 31), 3, GOLD.main);
    drawBody(canvas, disc(hub, 12), GOLD, 0);
}

void kraken(Canvas& canvas, double swing) {
    // Mirroring comes last and so also mirrors the position, which gives a pair of arms for each
    // entry. It would reverse the turn as well; the factor side in the angle undoes this, and the
    // arms on both sides sway in the same direction.
    for (const int side : {-1, 1})
        for (const auto& [x, y, size] : {std::tuple{22.0, 24.0, 1.0}, {38.0, 2.0, 0.8}}) {
            const Shape arm = smooth({{-10, 6}, {6, -4}, {16, -22}, {8, -34}, {18, -36}, {28, -22}, {20, 2}, {0, 20}})
                                  .scaled(size)
                                  .turned(swing * 10 * side)
                                  .moved(x, y)
                                  .scaled(side, 1);
            drawBody(canvas, arm, INKFISH, 0);
        }
    drawBody(canvas,
             smooth({{0, -60}, {34, -44}, {42, -12}, {30, 14}, {34, 40}, {-34, 40}, {-30, 14}, {-42, -12}, {-34, -44}}),
             INKFISH, 0);
    for (const auto& [x, y, radius] : {std::tuple{-16.0, -44.0, 6.0}, {4.0, -50.0, 4.0}, {-28.0, -30.0, 4.0}})
        canvas.fill(disc({x, y}, radius), Color(WHITE, 0.4));
    for (const int side : {-1, 1}) {
        canvas.fill(disc({side * 16.0, -10}, 13), WHITE);
        drawEye(canvas, {side * 15.0 + swing * 4, -9}, 8.5, 0);
        canvas.line(polygon({{side * 4.0, -23}, {side * 30.0, -29}}), 4.5, INKFISH.edge);
    }
}

void map(Canvas& canvas, double swing) {
    // The upper and the lower edge have one point each that moves with swing. Both go the same
    // way, so the sheet ripples instead of growing and shrinking.
    const Shape sheet = smooth({{-54, -40},
                                {-20, -48 + swing * 4},
                                {18, -38},
                                {54, -46},
                                {50, 0},
                                {56, 46},
                                {18, 38},
                                {-18, 48 + swing * 4},
                                {-54, 40},
                                {-49, 0}});
    drawBody(canvas, sheet, PARCHMENTS, 0);
    canvas.within(sheet, [&] {
        canvas.fill(smooth({{-46, -30}, {-20, -38}, {-6, -22}, {-18, -6}, {-42, -10}}), SEA.main);
        canvas.fill(smooth({{20, 10}, {50, 4}, {56, 40}, {24, 36}}), SEA.main);
    });
    constexpr Point WAY[] = {{-34, 8}, {-22, 14}, {-9, 11}, {2, 2}, {10, -9}};
    for (const Point& step : WAY) canvas.fill(disc(step, 3.4), TIMBER.dark);
    for (const double turn : {-45.0, 45.0}) {
        const Shape bar = rectangle({-4, -17, 8, 34}, 3).turned(turn + swing * 20).moved(28, -20);
        canvas.rim(bar, 1.6, SCARLET.edge);
        canvas.fill(bar, SCARLET.main);
    }
}

// ---------------------------------------------------------------- background

void drawWaves(Canvas& canvas, double level, double height, int count, double time, const Paint& paint) {
    std::vector<Point> edge;
    // The samples start 10 before the stage, and the last one lies more than 2 beyond its right
    // edge whatever the width, so no gap appears at the sides.
    for (double x = -10; x <= SLOT_STAGE.width + 10; x += 8) {
        // One width of the stage holds count waves, and time moves them to the right by one wave
        // per unit. At time 1 both sines are back at their values of time 0, so the animation
        // closes without a jump. The second sine must therefore run at a whole multiple of the
        // phase.
        const double phase = 2 * std::numbers::pi * (x / SLOT_STAGE.width * count - time);
        edge.push_back({x, level - height * (std::sin(phase) + 0.35 * std::sin(2 * phase + 1))});
    }
    // The copy is taken before the two bottom corners close the area: the foam must follow the
    // crest alone, not the sides and the floor.
    const std::vector<Point> crest = edge;
    edge.insert(edge.end(), {{SLOT_STAGE.width + 10, SLOT_STAGE.height}, {-10, SLOT_STAGE.height}});
    canvas.fill(polygon(edge), paint);
    for (size_t i = 1; i < crest.size(); ++i) canvas.line(polygon({crest[i - 1], crest[i]}), 3.5, Color(WHITE, 0.55));
}

void drawShip(Canvas& canvas, const Point& place, double size, double roll) {
    // The roll comes first, around the ship's own origin. After the move it would swing the whole
    // ship around the origin of the stage.
    const auto at = [&](const Shape& shape) { return shape.turned(roll).scaled(size).moved(place); };
    for (const double x : {-26.0, 14.0}) canvas.fill(at(rectangle({x - 1.5, -92, 3, 80})), TIMBER.edge);
    for (const auto& [x, y, width] :
         {std::tuple{-26.0, -84.0, 34.0}, {-26.0, -54.0, 42.0}, {14.0, -88.0, 38.0}, {14.0, -56.0, 48.0}})
        drawBody(canvas,
                 at(smooth({{x - width / 2, y},
                            {x + width / 2, y},
                            {x + width / 2 + 9, y + 14},
                            {x + width / 2, y + 26},
                            {x - width / 2, y + 26},
                            {x - width / 2 + 9, y + 14}})),
                 {0x6A5A80, 0x2E2240, 0x140C22, 0x06020E}, 0);
    canvas.fill(at(star({14, -42}, 8)), BONE.main);
    drawBody(canvas, at(polygon({{-66, -22}, {-46, -10}, {40, -10}, {66, -26}, {52, 18}, {-48, 18}})), TIMBER, 0);
}

void drawSea(Canvas& canvas, double time) {
    // This is one full sine for a time from 0 to 1, so the ship and the palm leaves return to
    // their start together with the waves.
    const double swell = std::sin(2 * std::numbers::pi * time);
    canvas.fill(rectangle(SLOT_STAGE), down({0x1C7CD8, 0x58C4F4, 0xFFE8B0, 0xFFC070}));
    canvas.fill(disc({1050, 190}, 130), outward({0xFFFFE8, Color(0xFFF0A0, 0.7), Color(0xFFE080, 0)}));
    for (const auto& [x, y] : {std::pair{60, 130}, {150, 160}, {980, 120}, {540, 90}})
        canvas.fill(ellipse({x - 70.0, y - 14.0, 140, 28}) + ellipse({x - 36.0, y - 32.0, 72, 40}),
                    down({WHITE, Color(0xFFF4E0, 0.7)}));
    canvas.fill(smooth({{940, 400}, {990, 350}, {1040, 330}, {1100, 356}, {1180, 400}}), down({0x4EA84A, 0x1C6A4A}));
    for (const double turn : {-70.0, -30.0, 20.0, 60.0})
        canvas.fill(smooth({{0, 0}, {10, -26}, {4, -48}, {-6, -26}}).turned(turn + swell * 3).moved(1042, 274),
                    0x1C7A42);
    canvas.fill(polygon({{1036, 340}, {1046, 340}, {1045, 274}, {1039, 274}}), TIMBER.dark);
    // From here the layers come nearer: their levels go from 400 to 566 while the waves get higher
    // and fewer, from 5 to 2 across the stage. The ship is drawn between the first and the second
    // layer, so it floats on the far water and behind the near waves.
    drawWaves(canvas, 400, 6, 5, time, down({0x4CD4E8, 0x1C8CC4}));
    drawShip(canvas, {92, 398 + swell * 4}, 1.05, swell * 2.5);
    drawWaves(canvas, 440, 10, 4, time, down({0x2CB8DC, 0x126CB0}));
    drawWaves(canvas, 500, 13, 3, time, down({0x1C98CC, 0x0C5098}));
    drawWaves(canvas, 566, 15, 2, time, down({0x127CB8, 0x06346E}));
}

// ---------------------------------------------------------------- frame: a ship's deck

void drawDeck(Canvas& canvas, const Shape& shape) { drawPlanks(canvas, shape, TIMBER, 31); }

void drawRigging(Canvas& canvas) {
    // The plates sit 20 inside the left and right edges of the frame, which spans x from 148 to
    // 988 in the definition below. If the frame moves, the numbers in this function must move too.
    for (const Point& corner : {Point{168, 82}, {968, 82}, {168, 578}, {968, 578}}) {
        const Shape plate = disc(corner, 19);
        canvas.shadow(plate, {0, 2}, 5, {0x000000, 0.7});
        drawBody(canvas, plate, GOLD, 0);
        canvas.fill(star(corner, 12), GOLD.edge);
    }
    for (int nail = 0; nail < 9; ++nail)
        for (const double x : {168.0, 968.0}) drawBody(canvas, disc({x, 134.0 + nail * 49}, 5), IRON, 0);
    for (const auto& [x, turn] : {std::pair{300, -84}, {836, 84}}) {
        canvas.cutOut(1.5, TIMBER.edge, [&] {
            const auto sword = [&](const Shape& shape) { return shape.turned(turn).moved(x, 85); };
            drawBody(canvas, sword(smooth({{-5, -62}, {4, -50}, {7, 10}, {-6, 10}})), STEEL, 0);
            drawBody(canvas, sword(rectangle({-15, 8, 30, 7}, 3) + rectangle({-4, 12, 8, 24}, 3)), GOLD, 0);
        });
    }
}

}  // namespace

void draw(Album& album) {
    // Designated initializers must follow the order in which the type declares its fields, so a
    // new entry can't go just anywhere. The melody is two literals that are joined; the space at
    // the end of the first keeps the notes at the seam apart. It has 48 steps, six times the 8 of
    // the bass.
    makeSlotTitle(album, {
                             .texturePrefix = "Saltmarrow",
                             .folder = "saltmarrow",
                             .sounds = "Saltmarrow",
                             .title = "SALTMARROW",
                             .icon = "ICON_saltmarrow.png",
                             .face = "Weathered Solid BRK",
                             .lettering = {0xFFFFE0, 0xFFD84A, 0xF08A1A, 0x3A1008},
                             .panel = {0xE8A868, 0xAA6430, 0x66341A, 0x2A100A},
                             .button = {0xFF9A7A, 0xDC2E24, 0x960E1C, 0x40040E},
                             .light = 0x2FDCFF,
                             .reel = 0x33607A,
                             .reelSide = 0x0E2436,
                             .material = drawDeck,
                             .edging = [](Canvas& canvas, const Shape& outline,
                                          double width) { ropeEdging(canvas, outline, width, ROPE); },
                             .scenery = drawSea,
                             .frame = rectangle({148, 56, 840, 620}, 12),
                             .ornaments = drawRigging,
                             .symbols = {anchor, bottle, conch, hook, cannon, parrot, chest, captain},
                             .freeSpins = wheel,
                             .wild = kraken,
                             .scatter = map,
                             .music = {.scale = {"D5", "E5", "F5", "G5", "A5", "B5", "C6"},
                                       .lead = horn,
                                       .accompaniment = harp,
                                       .beat = 0.17,
                                       .melody = "0 - 0 0 1 2 4 - 4 3 2 1 3 - 3 3 2 1 2 - 0 0 - - "
                                                 "0 - 0 0 1 2 4 - 4 5 6 7 6 - 4 4 3 1 0 - 0 0 - - ",
                                       .bass = "0 0 3 0 0 0 3 0"},
                             .sceneryFrames = 8,
                             .hasTallReels = true,
                             .hasPhoneNames = true,
                         });
    // The puzzle reuses the symbol functions at larger sizes, so a change to one of these figures
    // shows here as well.
    addPuzzle(album, "puzzle2", "island", drawSea,
              {{map, {330, 110}, 1.5, -8},
               {chest, {120, 320}, 1.6},
               {kraken, {540, 170}, 1.9},
               {captain, {325, 290}, 2},
               {parrot, {520, 350}, 1.2}});
}
