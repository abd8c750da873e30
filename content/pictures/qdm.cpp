/*
 * Draws the symbols, the ballroom scenery, the frame and the puzzle of one slot title from vector
 * shapes and registers them with the album. The symbol functions share one signature, canvas and
 * swing, and draw around the origin with x to the right and y downwards. They paint from back to
 * front, so the order of the calls decides what covers what. Parts that move together go through
 * one small lambda that applies the swing. No function keeps state between calls, and draw passes
 * them on as callbacks, which is why their signatures must stay alike.
 */
#include <cmath>

#include "content/kit.h"
#include "content/kit/Puzzle.h"

using namespace content;

// The slot title Queen's Dance of Masks (QDM). Theme: a masked ball at the court of Queen Pellinora.

namespace {

// The four colours of a tint run from the lightest to the darkest and are read below as light,
// main, dark and edge. A new tint should keep this order, because the gradients and outlines rely
// on it.
constexpr Tint PEACOCK{0xB0F4FF, 0x18A8D8, 0x0A5CA0, 0x04204A}, BLUSH{0xFFD4E6, 0xFF6EA4, 0xC82A6E, 0x4A0628};
constexpr Tint EMERALD{0xB4FFC8, 0x1EB46A, 0x0A6E48, 0x022A1E}, WINE{0xF06A86, 0xAA1440, 0x5E0826, 0x24020E};
constexpr Tint PEARL{0xFFFFFF, 0xFBF2EE, 0xDCC4CC, 0x42202E}, VIOLIN{0xFFB070, 0xC84E1E, 0x7A220E, 0x2E0A04};
constexpr Tint VIOLET{0xE4B4FF, 0x8E3ED0, 0x4E1688, 0x1C0438}, SKIN{0xFFEADC, 0xFBCBB0, 0xDA9680, 0x4A1C1C};
constexpr Tint WIG{0xFFFFFF, 0xECE6FA, 0xB8A8DC, 0x33244E}, CHAMPAGNE{0xFFFBD0, 0xFFDC6A, 0xF0A82A, 0x5A300A};

// ---------------------------------------------------------------- symbols

void fan(Canvas& canvas, double swing) {
    // The swing opens and closes the fan evenly around its middle blade. With swing 0 the nine
    // blades stand at -68, -51 and so on up to 68 degrees, 17 apart; with swing 1 the spread is 78
    // and the step 19.5.
    const double spread = 68 + swing * 10;
    const Point pivot{0, 36};
    for (int blade = 0; blade < 9; ++blade) {
        const double turn = -spread + blade * spread / 4;
        // The blade is built upright at the origin, so it has to be turned before it is moved. In
        // the other order it would circle around the origin instead of the pivot at the fan's
        // foot.
        drawBody(canvas, smooth({{-3, 4}, {-11, -58}, {0, -68}, {11, -58}, {3, 4}}).turned(turn).moved(pivot), PEACOCK,
                 0);
        canvas.fill(disc(around(pivot, 55, turn), 3.6), PEARL.main);
        canvas.fill(rectangle({-1.4, -36, 2.8, 36}, 1).turned(turn).moved(pivot), GOLD.main);
    }
    drawBody(canvas, disc(pivot, 9), GOLD, 0);
}

void slipper(Canvas& canvas, double swing) {
    // The heel, the shoe, its dark opening and the star all pass through this lambda, so the
    // slipper rocks as one rigid piece. A part drawn without it would stay behind when the swing
    // changes.
    const auto step = [&](const Shape& shape) { return shape.turned(-4 + swing * 8); };
    drawBody(canvas, step(smooth({{-52, -30}, {-36, -22}, {-36, 10}, {-41, 46}, {-50, 46}, {-50, 6}})), BLUSH, 0);
    drawBody(canvas,
             step(smooth({{-54, -34},
                          {-40, -42},
                          {-28, -16},
                          {0, 12},
                          {26, 14},
                          {50, 24},
                          {58, 40},
                          {44, 48},
                          {14, 46},
                          {-12, 34},
                          {-34, 12},
                          {-50, 2}})),
             BLUSH, 0);
    canvas.fill(step(smooth({{-40, -32}, {-28, -12}, {-2, 14}, {18, 17}, {-2, 22}, {-30, 2}})), BLUSH.edge);
    drawTitle(canvas, step(star({28, 25}, 12, 6, 0.6)), GOLD, 1.5);
}

void perfume(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(swing * 8); };
    canvas.line(tilt(smooth({{14, -34}, {32, -42}, {42, -22}, {34, -40}})), 4, GOLD.main);
    drawBody(canvas, tilt(ellipse({33, -26, 19, 25})), WINE, 0);
    const Shape flask =
        tilt(smooth({{-10, -20}, {10, -20}, {36, -2}, {44, 28}, {24, 54}, {-24, 54}, {-44, 28}, {-36, -2}}));
    drawBody(canvas, flask, EMERALD, 0);
    canvas.fill(tilt(ellipse({-32, 2, 12, 28}).turned(10)), Color(WHITE, 0.7));
    drawTitle(canvas, tilt(suit(Suit::HEARTS).scaled(28).moved(4, 26)), PEARL, 1.4);
    // The collar spans y from -32 to -19. That hides the flask's top edge at -20 and meets the
    // lower point of the stopper at -32, so these three parts have to be shifted together.
    drawBody(canvas, tilt(rectangle({-15, -32, 30, 13}, 4)), GOLD, 0);
    drawBody(canvas, tilt(polygon({{0, -61}, {13, -46}, {0, -32}, {-13, -46}})), EMERALD, 0);
}

void champagne(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(10 + swing * 9); };
    drawBody(canvas, tilt(ellipse({-24, 46, 48, 12})), PEARL, 0);
    drawBody(canvas, tilt(rectangle({-3.5, 14, 7, 38}, 3)), PEARL, 0);
    const Shape bowl = tilt(smooth({{-42, -34}, {42, -34}, {36, -6}, {14, 16}, {-14, 16}, {-36, -6}}));
    canvas.fill(bowl, Color(0xE8F0FF, 0.85));
    // The drink is clipped to the bowl but not tilted with it. With swing 1 the glass leans by 19
    // degrees and the drink by just 4, so the surface stays nearly level while the glass moves.
    // The rectangle is larger than the bowl so that its sides and its bottom stay out of sight.
    canvas.within(bowl, [&] {
        canvas.fill(rectangle({-60, -20 - swing * 2, 120, 50}).turned(swing * 4),
                    down({CHAMPAGNE.light, CHAMPAGNE.main, CHAMPAGNE.dark}));
        // Scatters the bubbles without random numbers, so that each call gives the same picture.
        // The remainder is taken on integers before the addition: bubble 3 gets 69 % 50 = 19 and
        // 21 % 20 = 1, hence the point (-5, -11).
        for (int bubble = 0; bubble < 9; ++bubble)
            canvas.fill(disc({-24.0 + bubble * 23 % 50, -12.0 + bubble * 7 % 20}, 2.4), Color(WHITE, 0.9));
    });
    // The outline follows after the drink because it has to cover the edge where the drink is cut
    // off.
    canvas.line(bowl, 2.2, CHAMPAGNE.edge);
    canvas.fill(tilt(ellipse({-30, -28, 8, 18}).turned(-8)), Color(WHITE, 0.8));
    // These bubbles float above the rim at y = -34. Their height changes with the swing before the
    // tilt is applied, so they rise along the axis of the leaning glass and not straight up.
    for (const auto& [x, y, radius] : {std::tuple{-12.0, -46.0, 5.0}, {8.0, -52.0, 6.5}, {24.0, -44.0, 4.0}})
        drawBody(canvas, tilt(disc({x, y - swing * 4}, radius)), CHAMPAGNE, 0);
}

void violin(Canvas& canvas, double swing) {
    // The violin is drawn upright in its own coordinates and fitted afterwards: its lowest point
    // at y = 68 becomes (68 - 8) * 0.92 = 55.2 before the turn. The shift by -8 comes first to
    // bring the middle of the instrument closer to the origin, around which it then turns.
    const auto tilt = [&](const Shape& shape) {
        return shape.moved(0, -8).scaled(0.92).turned(-34 + swing * 6).moved(2, 4);
    };
    drawBody(canvas, tilt(rectangle({-4, -54, 8, 60}, 2)), COAL, 0);
    drawBody(canvas, tilt(disc({0, -61}, 9)), VIOLIN, 0);
    for (const int side : {-1, 1}) drawBody(canvas, tilt(rectangle({side * 11.0 - 5, -53, 10, 5}, 2)), COAL, 0);
    drawBody(canvas,
             tilt(smooth({{0, -14},
                          {21, -8},
                          {24, 8},
                          {14, 17},
                          {14, 28},
                          {29, 38},
                          {27, 60},
                          {0, 68},
                          {-27, 60},
                          {-29, 38},
                          {-14, 28},
                          {-14, 17},
                          {-24, 8},
                          {-21, -8}})),
             VIOLIN, 0);
    // The sound holes are described once for the right side and mirrored by a horizontal scale of
    // -1. This has to happen before the tilt, while the violin's axis is still x = 0.
    for (const int side : {-1, 1})
        canvas.line(tilt(smooth({{10, 16}, {15, 22}, {12, 32}, {17, 38}, {13, 32}, {16, 22}}).scaled(side, 1)), 2.2,
                    VIOLIN.edge);
    canvas.fill(tilt(polygon({{-6, 40}, {6, 40}, {4, 60}, {-4, 60}})), COAL.dark);
    canvas.fill(tilt(rectangle({-9, 31, 18, 4}, 1)), PEARL.dark);
    for (const double x : {-1.8, 1.8}) canvas.line(tilt(polygon({{x, -52}, {x, 42}})), 0.9, PEARL.main);
    // The bow has its own transformation with twice the violin's swing, 12 degrees against 6. The
    // angle between the two is 74 degrees at swing 0 and 80 at swing 1, which makes the bow move
    // across the strings.
    const auto bow = [&](const Shape& shape) { return shape.turned(40 + swing * 12).moved(10, 8); };
    drawBody(canvas, bow(rectangle({-2.4, -58, 4.8, 112}, 2)), GOLD, 0);
    drawBody(canvas, bow(rectangle({-4, 40, 12, 13}, 3)), COAL, 0);
}

void jester(Canvas& canvas, double swing) {
    // The side is a factor of the angle, so the two horns turn in opposite directions and the cap
    // stays symmetrical. The bells use the same lambda with the same side and therefore stay at
    // the tips.
    const auto flap = [&](int side, const Shape& shape) { return shape.turned(side * swing * 8); };
    struct Horn {
        int side;
        const Tint& tint;
    };
    for (const auto& [side, tint] : {Horn{-1, WINE}, Horn{1, EMERALD}}) {
        drawBody(
            canvas,
            flap(side,
                 smooth({{0, -10}, {4, -40}, {32, -54}, {54, -32}, {54, -4}, {44, -14}, {30, -22}}).scaled(side, 1)),
            tint, 0);
        drawBody(canvas, flap(side, disc({side * 54.0, 0}, 8)), GOLD, 0.6);
    }
    drawBody(canvas, smooth({{-26, -16}, {-14, -42}, {0, -56}, {14, -42}, {26, -16}}), VIOLET, 0);
    drawBody(canvas, disc({swing * 4, -56}, 8), GOLD, 0.6);
    const Shape face = smooth({{-34, -14}, {0, -22}, {34, -14}, {35, 14}, {20, 42}, {0, 57}, {-20, 42}, {-35, 14}});
    drawBody(canvas, face, PEARL, 0);
    // Darkens the right half of the face. The rectangle starts at the axis x = 0 and is larger
    // than the face elsewhere, so the clip gives it the curved edge. It also paints over the inner
    // part of the outline, which is why the outline is drawn again afterwards.
    canvas.within(face, [&] { canvas.fill(rectangle({0, -40, 50, 110}), down({0x5A3A72, 0x2E1A42, 0x180A28})); });
    canvas.line(face, 1.8, PEARL.edge);
    for (const int side : {-1, 1}) {
        // The ink contrasts with the half it lies on: dark on the pearl side on the left, light on
        // the dark side on the right.
        const Color ink = side < 0 ? Color(0x2A1030) : Color(0xFFF6E8);
        canvas.fill(smooth({{6, 4}, {16, -8}, {28, 2}, {17, 8}}).scaled(side, 1), ink);
        canvas.fill(polygon({{13, 12}, {20, 12}, {16.5, 26}}).scaled(side, 1), side < 0 ? WINE.main : GOLD.main);
        canvas.fill(smooth({{0, 38}, {12, 36}, {25, 24}, {18, 40}, {0, 48}}).scaled(side, 1), ink);
    }
    canvas.fill(polygon({{0, 4}, {7, 24}, {-7, 24}}), GOLD.main);
    for (const int side : {-1, 1})
        drawBody(canvas, smooth({{0, -22}, {20, -26}, {38, -18}, {34, -8}, {16, -14}, {0, -12}}).scaled(side, 1), GOLD,
                 0);
}

void peacock(Canvas& canvas, double swing) {
    const Point root{0, 36};
    // Two rounds put the feathers in two layers. Round 0 draws the six long ones with even
    // numbers, and round 1 lays the five short ones with odd numbers over the gaps. A single loop
    // would let each feather overlap its left neighbour instead.
    for (const int round : {0, 1})
        for (int feather = round; feather < 11; feather += 2) {
            // The feathers stand 18 degrees apart, from -90 to 90. The swing multiplies the angle,
            // so the middle feather, number 5, keeps still and the outer ones move most: with
            // swing 1 they reach 94.5 degrees.
            const double turn = (-90 + feather * 18) * (1 + swing * 0.05), length = round ? 72 : 80;
            drawBody(canvas,
                     smooth({{-4, 0}, {-13, -length + 14}, {0, -length - 6}, {13, -length + 14}, {4, 0}})
                         .turned(turn)
                         .scaled(0.7, 1.02)
                         .moved(root),
                     EMERALD, 0);
            const Point eye = around({}, length - 11, turn);
            // Repeats by hand the scaling of the feather, which is squeezed to 0.7 of its width
            // after the turn. Feather 10 has its eye 69 from the root, and at swing 0 it lands 69
            // * 0.7 = 48.3 to the side. If one of the two scalings changes, the other must follow,
            // or the eyes slip off the feathers.
            const Point place{eye.x * 0.7, root.y + eye.y * 1.02};
            canvas.fill(disc(place, 7), GOLD.main);
            canvas.fill(disc(place, 4.6), PEACOCK.dark);
        }
    const Shape body = smooth({{-8, -14}, {8, -14}, {12, 8}, {24, 34}, {12, 56}, {-12, 56}, {-24, 34}, {-12, 8}});
    drawBody(canvas, body, PEACOCK, 0);
    const auto nod = [&](const Shape& shape) { return shape.turned(swing * 7); };
    for (const double turn : {-24.0, 0.0, 24.0}) {
        const Shape plume = rectangle({-1.4, -16, 2.8, 16}).turned(turn).moved(0, -32);
        canvas.fill(nod(plume), PEACOCK.edge);
        drawBody(canvas, nod(disc(around({0, -32}, 18, turn), 4.5)), GOLD, 0);
    }
    drawBody(canvas, nod(disc({0, -19}, 17)), PEACOCK, 0);
    for (const int side : {-1, 1}) {
        canvas.fill(nod(disc({side * 7.0, -21}, 6)), WHITE);
        // drawEye takes a point, while the lambda turns shapes. A tiny disc is therefore turned in
        // place of the point, and the centre of its box gives the position of the pupil.
        drawEye(canvas, nod(disc({side * 6.5, -20}, 1)).box().centre(), 4, 0);
    }
    drawBody(canvas, nod(polygon({{-6, -15}, {6, -15}, {0, -3}})), GOLD, 0);
}

/// Queen Pellinora.
void queen(Canvas& canvas, double swing) {
    const auto sway = [&](const Shape& shape) { return shape.turned(swing * 4); };
    // The ruff is made of nine ellipses hanging below the origin, turned from 68 to -68 degrees in
    // steps of 17. It comes first so that hair and face cover its inner ends, and it does not
    // sway, so the head moves above a resting collar.
    for (int fold = 0; fold < 9; ++fold)
        drawBody(canvas, ellipse({-11, 22, 22, 34}).turned((fold - 4) * -17).moved(0, 2), PEARL, 0);
    drawBody(canvas, sway(smooth({{-38, 4}, {-44, -24}, {-30, -46}, {0, -53}, {30, -46}, {44, -24}, {38, 4}, {0, 12}})),
             WIG, 0);
    for (const int side : {-1, 1})
        for (const auto& [x, y, radius] : {std::tuple{36.0, 24.0, 10.0}, {41.0, 7.0, 11.5}, {44.0, -13.0, 12.5}}) {
            drawBody(canvas, sway(disc({side * x, y}, radius)), WIG, 0);
            canvas.line(sway(slice({side * x, y}, radius * 0.5, radius * 0.45, -60, 200)), 1.8, Color(WIG.edge, 0.6));
        }
    drawBody(canvas, sway(smooth({{-28, -16}, {0, -28}, {28, -16}, {27, 12}, {14, 34}, {0, 40}, {-14, 34}, {-27, 12}})),
             SKIN, 0);
    canvas.fill(sway(disc({-18, 17}, 6)) + sway(disc({18, 17}, 6)), Color(0xFF6A80, 0.4));
    const Shape lips = sway(smooth({{-9, 24}, {-4, 21}, {0, 23}, {4, 21}, {9, 24}, {0, 31}}));
    canvas.fill(lips, 0xD0103A);
    canvas.line(lips, 1.2, SKIN.edge);
    canvas.fill(sway(disc({14, 26}, 2)), SKIN.edge);
    const Shape mask = sway(smooth({{0, -10},
                                    {18, -17},
                                    {42, -24},
                                    {38, -4},
                                    {24, 10},
                                    {8, 7},
                                    {0, 3},
                                    {-8, 7},
                                    {-24, 10},
                                    {-38, -4},
                                    {-42, -24},
                                    {-18, -17}}));
    drawBody(canvas, mask, GOLD, 0);
    for (const int side : {-1, 1}) {
        canvas.fill(sway(smooth({{7, -2}, {16, -9}, {27, -6}, {18, 3}}).scaled(side, 1)), WHITE);
        // The swing shifts both pupils in the same direction, because it is not multiplied by the
        // side. This comes on top of the sway, so the queen glances sideways while her head turns.
        drawEye(canvas, sway(disc({side * 16.5 + swing * 3, -3}, 1)).box().centre(), 4.6, 0);
        canvas.fill(sway(disc({side * 33.0, -14}, 3)), WINE.main);
    }
    for (int wave = -1; wave <= 1; ++wave)
        canvas.line(
            sway(smooth({{wave * 18.0 - 8, -36}, {wave * 18.0, -44}, {wave * 18.0 + 8, -36}, {wave * 18.0, -43}})), 1.8,
            Color(WIG.edge, 0.5));
    drawTitle(canvas, sway(crown().scaled(46, 27).moved(0, -45)), GOLD, 2);
    canvas.fill(sway(disc({0, -39}, 3.2)), WINE.main);
}

void midnight(Canvas& canvas, double swing) {
    const Point middle{0, -5};
    drawTitle(canvas, crown().scaled(34, 24).moved(0, -53), GOLD, 2);
    drawBody(canvas, disc(middle, 47), GOLD, 0);
    drawBody(canvas, disc(middle, 39), PEARL, 0);
    // The marks for hours 0, 3, 6 and 9 are 12 long and the others 7. They share the outer end at
    // 36 from the middle, so the long ones reach further inwards.
    for (int hour = 0; hour < 12; ++hour)
        canvas.fill(rectangle({-1.8, -36, 3.6, hour % 3 ? 7.0 : 12.0}, 1).turned(hour * 30).moved(middle), WINE.dark);
    // A hand reaches 6 beyond the middle on its blunt end, and the cap drawn last covers this
    // joint. The swing moves the long hand by 130 degrees for 30 of the short one, so they are not
    // geared like those of a real clock.
    const auto hand = [&](double length, double width, double turn) {
        const Shape pointer = polygon({{-width, 6}, {0, -length}, {width, 6}}).turned(turn).moved(middle);
        canvas.rim(pointer, 1.4, WINE.edge);
        canvas.fill(pointer, WINE.main);
    };
    hand(22, 5, -8 + swing * 30);
    hand(33, 4, -32 + swing * 130);
    drawBody(canvas, disc(middle, 6), GOLD, 0);
}

void plumedMask(Canvas& canvas, double swing) {
    struct Plume {
        double turn, length;
        const Tint& tint;
    };
    // The order runs from the outer plumes to the middle one, so the longer inner plumes lie on
    // top. The mask is drawn afterwards and hides the feet, around which the plumes sway while the
    // mask itself rests. The first element names the type for the whole list.
    for (const auto& [turn, length, tint] :
         {Plume{-46, 46, VIOLET}, {46, 46, VIOLET}, {-24, 54, BLUSH}, {24, 54, BLUSH}, {0, 58, PEACOCK}})
        drawBody(canvas,
                 smooth({{-3, 0},
                         {-13, -length * 0.5},
                         {-9, -length * 0.9},
                         {2, -length},
                         {12, -length * 0.8},
                         {12, -length * 0.45},
                         {3, 0}})
                     .turned(turn + swing * 8)
                     .moved(0, -2),
                 tint, 0);
    const Shape mask = smooth({{0, -14},
                               {24, -24},
                               {58, -34},
                               {54, -4},
                               {36, 20},
                               {12, 16},
                               {0, 8},
                               {-12, 16},
                               {-36, 20},
                               {-54, -4},
                               {-58, -34},
                               {-24, -24}});
    drawBody(canvas, mask, GOLD, 0);
    for (const int side : {-1, 1}) {
        const Shape eye = smooth({{9, 0}, {22, -11}, {40, -10}, {28, 6}}).scaled(side, 1);
        canvas.fill(eye, 0x1E0414);
        canvas.line(eye, 2.4, WINE.main);
        canvas.fill(disc({side * 46.0, -20}, 3.4), EMERALD.main);
    }
    drawTitle(canvas, polygon({{0, -20}, {7, -9}, {0, 2}, {-7, -9}}), WINE, 1.4);
}

void invitation(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(-6 + swing * 5).moved(0, -8); };
    drawBody(canvas, tilt(rectangle({-56, -38, 112, 78}, 5)), PEARL, 0);
    for (const int side : {-1, 1})
        canvas.line(tilt(polygon({{side * 54.0, 38}, {side * 12.0, 2}})), 2.2, Color(PEARL.edge, 0.5));
    drawBody(canvas, tilt(smooth({{-54, -38}, {54, -38}, {30, -12}, {0, 14}, {-30, -12}})), PEARL, 0);
    std::vector<Point> wax;
    // Twelve points 30 degrees apart alternate between the radii 23 and 19, and smoothing them
    // gives the seal its wavy rim. Point 0 is (0, 6 - 23) = (0, -17). The number of points has to
    // stay even, otherwise two equal radii would meet where the outline closes.
    for (int drop = 0; drop < 12; ++drop) wax.push_back(around({0, 6}, drop % 2 ? 19 : 23, drop * 30));
    drawBody(canvas, tilt(smooth(wax)), WINE, 0);
    canvas.line(tilt(disc({0, 6}, 14)), 1.8, WINE.edge);
    drawTitle(canvas, tilt(crown().scaled(20, 15).moved(0, 7)), GOLD, 1);
    for (const Point& gem : {Point{-46, -29}, {46, -29}}) canvas.fill(tilt(disc(gem, 3)), GOLD.main);
}

// ---------------------------------------------------------------- background

void drawCurtain(Canvas& canvas, double x, double width, int way) {
    for (int fold = 0; fold < 6; ++fold) {
        // Each fold is one unit wider than its share, so that neighbours overlap and no background
        // shows between them. The parameter way is 1 or -1 and decides to which side the cloth
        // bulges; both curtains of the ballroom use it to bulge towards the middle of the stage.
        const double left = x + fold * width / 6, step = width / 6 + 1;
        const Shape cloth = smooth({{left, -30},
                                    {left + step, -30},
                                    {left + step + way * 8, 240},
                                    {left + step + way * 2, 420},
                                    {left + step, 700},
                                    {left, 700},
                                    {left + way * 2, 420},
                                    {left + way * 8, 240}});
        canvas.fill(cloth, across({0x24020E, 0x7E1034, 0x4A0820, 0x1A020A}));
    }
}

void drawChandelier(Canvas& canvas, const Point& place) {
    canvas.shine(0.8, [&] {
        canvas.fill(disc(place, 120), outward({Color(0xFFC86A, 0.5), Color(0xFF8A3A, 0.12), Color(0xFF8A3A, 0)}));
    });
    // The rod hangs from y = 60 and ends 10 above the given place, where the body covers its end.
    // The place must therefore lie below y = 70 for the height to be positive; at y = 190 the rod
    // is 120 long.
    canvas.fill(rectangle({place.x - 1.5, 60, 3, place.y - 70}), BRASS.dark);
    canvas.line(slice(place, 36, 34, 90, 270), 5, BRASS.main);
    drawBody(canvas, smooth({{-6, -26}, {6, -26}, {10, 10}, {0, 42}, {-10, 10}}).moved(place), BRASS, 0);
    for (const double x : {-38.0, -20.0, 20.0, 38.0}) {
        // The outer candles stand 20 higher than the inner ones, as the arm below them curves
        // upwards at its ends. For a chandelier at y = 190 their feet are at 186 and 206.
        const double y = place.y - (std::abs(x) > 30 ? 4 : -16);
        canvas.fill(rectangle({place.x + x - 3, y - 16, 6, 16}), PEARL.main);
        canvas.fill(smooth({{0, -14}, {4, -4}, {0, 0}, {-4, -4}}).moved(place.x + x, y - 16),
                    down({0xFFFFD0, 0xFF9A2E}));
    }
}

// The second parameter has no name because the scene stands still; it is there to match the
// signature of a callback. The curtains come after the windows and the floor since they cover
// their outer ends.
void drawBallroom(Canvas& canvas, double) {
    canvas.fill(rectangle(SLOT_STAGE), down({0x1C0620, 0x380A34, 0x2A0822}));
    for (int window = 0; window < 8; ++window) {
        const double x = window * 150.0 + 12;
        const Shape arch = rectangle({x, 130, 84, 330}, 42);
        canvas.fill(arch, down({0x141044, 0x2A1C6A, 0x4A2468}));
        canvas.line(arch, 5, Color(BRASS.dark, 0.8));
        for (const double at : {0.33, 0.66})
            canvas.fill(rectangle({x + 84 * at - 1, 134, 2, 322}), Color(BRASS.dark, 0.6));
        for (int row = 1; row < 4; ++row) canvas.fill(rectangle({x, 130.0 + row * 82, 84, 2}), Color(BRASS.dark, 0.6));
    }
    for (int row = 0; row < 7; ++row)
        for (int tile = -13; tile < 13; ++tile) {
            const auto at = [&](int column, int line) {
                const double deep = line * line * 3.4 + line * 4;
                return Point{568 + column * (46 + deep * 0.62), 476 + deep};
            };
            canvas.fill(polygon({at(tile, row), at(tile + 1, row), at(tile + 1, row + 1), at(tile, row + 1)}),
                        (tile + row) & 1 ? Color(0x160412) : Color(0x5A1E3A));
        }
    drawCurtain(canvas, -60, 110, 1);
    drawCurtain(canvas, 1086, 110, -1);
    drawChandelier(canvas, {88, 190});
    drawChandelier(canvas, {1050, 190});
}

// ---------------------------------------------------------------- frame: lozenges and pearls

void drawLozenges(Canvas& canvas, const Shape& shape) {
    constexpr double WIDTH = 30, HEIGHT = 42;
    const Box& box = shape.box();
    canvas.fill(shape, down({0xB41846, 0x8A0C34}));
    // Visits a grid of points half a lozenge apart in height, with odd rows shifted by half a
    // width. It starts one cell before the box and runs past its far edges, so that the pattern
    // has no bare border. For row -1 the expression row & 1 gives 1 and a shift of +15, whereas a
    // remainder would be -1.
    const auto each = [&](const std::function<void(const Point&, int)>& draw) {
        for (int row = -1; row * HEIGHT / 2 < box.height + HEIGHT; ++row)
            for (int column = -1; column * WIDTH < box.width + WIDTH; ++column)
                draw({box.x + column * WIDTH + (row & 1) * WIDTH / 2, box.y + row * HEIGHT / 2}, row);
    };
    // Lozenges are painted on odd rows alone. They touch at their corners, and the red ground left
    // between them forms the lozenges of the other colour.
    each([&](const Point& place, int row) {
        if (row & 1)
            canvas.fill(polygon({{0, -HEIGHT / 2}, {WIDTH / 2, 0}, {0, HEIGHT / 2}, {-WIDTH / 2, 0}}).moved(place),
                        down({0x5A1A6E, 0x34093F}));
    });
    // The studs sit on the corners where lozenges meet. They need a second pass, as the next row
    // of lozenges would otherwise cover parts of them.
    each([&](const Point& place, int) {
        canvas.fill(disc(place + Point{0, HEIGHT / 2}, 2.4), BRASS.edge);
        canvas.fill(disc(place + Point{0, HEIGHT / 2}, 1.7), GOLD.light);
    });
}

// Lays light beads over slightly larger dark ones, which leaves a dark ring around each: for a
// width of 20 they measure 14.8 and 18.4. Both calls need the same last two arguments, or the
// beads would no longer lie on their rings.
void drawPearls(Canvas& canvas, const Shape& outline, double width) {
    metalEdging(canvas, outline, width, GOLD);
    canvas.dashes(outline, width * 0.92, GOLD.edge, 0, width * 1.15);
    canvas.dashes(outline, width * 0.74, 0xFFF4F0, 0, width * 1.15);
}

// The places are fixed numbers chosen to fit the frame outline in draw: masks and jewels stand in
// mirrored pairs around x = 568, a little inside the frame's sides. Whoever changes that outline
// has to move them, too. The jewels run from y = 172 to 536 and alternate between two tints.
void drawMasks(Canvas& canvas) {
    placeSymbol(canvas, plumedMask, PEARL.edge, {174, 104}, 0.6, -10);
    placeSymbol(canvas, plumedMask, PEARL.edge, {962, 104}, 0.6, 10);
    for (int jewel = 0; jewel < 8; ++jewel)
        for (const double x : {168.0, 968.0}) {
            const Shape stone = polygon({{0, -12}, {9, 0}, {0, 12}, {-9, 0}}).moved(x, 172 + jewel * 52.0);
            canvas.shadow(stone, {0, 2}, 4, {0x000000, 0.7});
            drawTitle(canvas, stone, jewel % 2 ? EMERALD : PEACOCK, 2.6);
        }
}

}  // namespace

// Hands the drawing functions to the kit together with the texts, colours and music of the title.
// The frame outline is roughly symmetrical around x = 568. The melody consists of two literals
// that the compiler joins, and the space at the end of the first one keeps its last sign apart
// from the first note of the second.
void draw(Album& album) {
    makeSlotTitle(album, {
                             .texturePrefix = "QDM",
                             .folder = "qdm",
                             .sounds = "QDM",
                             .title = "Queen's Dance\nof Masks",
                             .icon = "ICON_qdm.png",
                             .face = "Lobster Two Bold Italic",
                             .lettering = {0xFFFFFF, 0xFFF2C4, 0xFFC24E, 0x3C0418},
                             .panel = WINE,
                             .button = {0xA8F8C4, 0x16A05E, 0x08603E, 0x022A1C},
                             .light = 0xFFD04A,
                             .reel = 0x6A1238,
                             .reelSide = 0x22040F,
                             .material = drawLozenges,
                             .edging = drawPearls,
                             .scenery = drawBallroom,
                             .frame = smooth({{150, 60},
                                              {360, 62},
                                              {568, 52},
                                              {776, 62},
                                              {986, 60},
                                              {984, 200},
                                              {990, 330},
                                              {984, 460},
                                              {988, 602},
                                              {776, 598},
                                              {568, 606},
                                              {360, 598},
                                              {148, 602},
                                              {152, 460},
                                              {146, 330},
                                              {152, 200}}),
                             .ornaments = drawMasks,
                             .symbols = {fan, slipper, perfume, champagne, violin, jester, peacock, queen},
                             .freeSpins = midnight,
                             .wild = plumedMask,
                             .scatter = invitation,
                             .music = {.scale = {"A4", "B4", "C5", "D5", "E5", "F5", "G#5"},
                                       .lead = harp,
                                       .accompaniment = bell,
                                       .beat = 0.2,
                                       .melody = "0 - 2 4 - 2 7 - - 6 - 4 5 - 3 4 - 2 1 - - 0 - - "
                                                 "0 - 2 4 - 2 9 - - 8 - 7 6 - 4 5 - 3 1 - 6 7 - - ",
                                       .bass = "0 0 3 0 0 3 4 0"},
                             .hasPhoneNames = true,
                             // The background is calm enough to be used for the pay table, too.
                             .names = {{"Paytable", ""}},
                         });
    // The puzzle reuses the ballroom and five of the symbols, so a change to one of these
    // functions alters the slot title and the puzzle alike. The violin alone gives a fourth value;
    // the other entries leave it at its default.
    addPuzzle(album, "puzzle3", "ball", drawBallroom,
              {{violin, {100, 160}, 1.4, -12},
               {peacock, {540, 200}, 1.9},
               {queen, {325, 230}, 2.4},
               {jester, {130, 330}, 1.5},
               {champagne, {520, 350}, 1.2}});
}
