/*
 * Draws the symbols, panels and scenery of the slot and keeps the colours they share, so that its
 * texture files get one look from one place. A symbol takes a canvas and a `swing` and is drawn
 * around the origin, which leaves its place and size to the caller; swing 0 is its rest position.
 * People are built in layers: drawPerson lays down background, shoulders and head, then hair,
 * eyes, mouth and headgear follow. Later strokes cover earlier ones, so the order of calls is part
 * of the drawing. Angles count clockwise in degrees from the top, and y grows downwards.
 */
#pragma once

#include <cmath>

#include "content/kit.h"

namespace wrenhollow {

// Drawings for the slot Wrenhollow. Theme: a yacht harbour in summer.

using namespace content;

inline const std::string WORD = "Wrenhollow_", TEXTURES = PACKAGES + "games/jackpotslot/wrenhollow/textures/";
/// The resolution of pictures that fill the stage or are visible only briefly.
constexpr double HALF = 0.5;

// The four colours run from light to dark and are read as `light`, `main`, `dark` and `edge`. The
// last one also serves as ink for dark text, so it has to stand out against pale grounds.
constexpr Tint MARINE{0x4FB6E8, 0x176BA4, 0x0B3F72, 0x041E3C}, CORAL{0xFFC0A0, 0xFF6E50, 0xCC3432, 0x5A0E1E};
constexpr Tint CREAM{0xFFFFFF, 0xFFF6DE, 0xEBCB96, 0x5A3A1C}, SAND{0xFFF8E4, 0xFBE6BC, 0xE2B878, 0x7A4A1E};
/// The colours of the rapid, super and mega jackpots.
constexpr Tint PRIZES[] = {{0xE6FFF6, 0x5FE0C0, 0x1E9A84, 0x063E38},
                           {0xFFEBD0, 0xFFB066, 0xE0701E, 0x5A2206},
                           {0xFFFFC8, 0xFFE23A, 0xE8A010, 0x5E3604}};

// Fills the shape with a blue gradient and lays a pale gloss over its upper part. The gloss is
// built from the bounding box and slants: on a box 100 high it ends 45 below the top at the left
// and 30 at the right.
inline void drawLacquer(Canvas& canvas, const Shape& shape) {
    canvas.fill(shape, down({0x1E7CB8, 0x0F4C82, 0x0A3562, 0x0C4274}));
    const Box& box = shape.box();
    canvas.fill(polygon({{box.x, box.y},
                         {box.right(), box.y},
                         {box.right(), box.y + box.height * 0.3},
                         {box.x, box.y + box.height * 0.45}}),
                down({Color(WHITE, 0.22), Color(WHITE, 0.05)}));
}

// Handed to the panel, word and well helpers, which take their look from it. `edging` wraps
// metalEdging to fix the metal to GOLD and leaves the width to the caller. The entries have to
// stay in the order in which GameStyle declares its members, as designated initialisers demand.
inline const GameStyle STYLE{
    .face = TITLE_FONT,
    .lettering = {WHITE, 0xFFF6DC, 0xFFD88E, 0x06264A},
    .panel = MARINE,
    .button = CORAL,
    .light = 0xFFE36A,
    .material = drawLacquer,
    .edging = [](Canvas& canvas, const Shape& outline, double width) { metalEdging(canvas, outline, width, GOLD); }};

/// Dark text for light backgrounds.
inline void drawInk(Canvas& canvas, const std::string& text, const Box& box, const Color& ink = MARINE.edge,
                    const char* face = TITLE_FONT) {
    // The 40 is only the size at which the letters are built; fitting them to the box decides how
    // large they end up.
    canvas.fill(letters(text, 40, face).fitted(box), ink);
}

/// A coin with a crown, in the colour of its jackpot.
inline void drawPrize(Canvas& canvas, const Tint& tint, const Point& place, double radius) {
    const Shape coin = disc(place, radius);
    canvas.rim(coin, radius * 0.12, tint.edge);
    canvas.fill(coin, outward({tint.light, tint.main, tint.dark}));
    canvas.line(disc(place, radius * 0.78), radius * 0.09, Color(tint.edge, 0.5));
    canvas.fill(crown().scaled(radius * 1.15, radius * 0.85).moved(place), tint.edge);
    canvas.fill(ellipse({place.x - radius * 0.6, place.y - radius * 0.86, radius * 1.2, radius * 0.6}),
                Color(WHITE, 0.35));
}

/// A light panel for large dark numbers, surrounded by a glow.
inline void drawPalePage(Canvas& canvas, const Shape& page) {
    canvas.shadow(page, {0, 0}, 22, Color(STYLE.light, 0.9));
    canvas.shadow(page, {0, 6}, 10, {0x000000, 0.5});
    canvas.fill(page, outward({WHITE, 0xFFFBEC, 0xFFE9B8}));
    metalEdging(canvas, page, 9, GOLD);
}

constexpr Size SCENE{1024, 600};
/// The background of the bonus wheel. The game has it behind the reels too, which are hidden while the wheel opens.
inline const Paint WHEEL_BACKGROUND = down({0x0A2E62, 0x0E5A92, 0x0A2450});

// ---------------------------------------------------------------- background

inline void drawYacht(Canvas& canvas, const Point& place, double size, const Color& sail) {
    // The yacht is described in units with the deck at y = 0, then scaled about the origin and
    // moved, in that order. At size 44 and place (86, 350) the hull reaches from x 42 to 134.4 and
    // the mast up to y 248.8.
    const auto put = [&](const Shape& shape) { return shape.scaled(size).moved(place); };
    canvas.fill(put(polygon({{-1, 0}, {1.1, 0}, {0.8, 0.28}, {-0.8, 0.28}})), down({WHITE, 0xC8DCEC}));
    canvas.fill(put(polygon({{-0.92, 0.1}, {0.98, 0.1}, {0.94, 0.15}, {-0.88, 0.15}})), MARINE.main);
    canvas.fill(put(rectangle({-0.03, -2.3, 0.06, 2.3})), 0x8A6A4A);
    canvas.fill(put(polygon({{0.08, -2.25}, {0.95, -0.16}, {0.08, -0.16}})), across({sail, sail.darker(0.12)}));
    canvas.fill(put(polygon({{-0.08, -2}, {-0.8, -0.16}, {-0.08, -0.16}})), across({sail.darker(0.05), WHITE}));
}

inline void drawPalm(Canvas& canvas, const Point& foot, double height, double lean) {
    const auto bend = [&](const Shape& shape) {
        // The sideways shift grows with the square of the height, so the foot stays put and the
        // trunk curves. With height 100 and lean 20, a point halfway up moves by 20 * 0.25 = 5 and
        // the top by the full 20. The height must not be 0, as it is the divisor.
        return shape.bent([&](const Point& point) {
            const double up = -point.y / height;
            return Point{foot.x + point.x + lean * up * up, foot.y + point.y};
        });
    };
    canvas.fill(bend(polygon({{-7, 0}, {7, 0}, {4, -height}, {-4, -height}})), across({0xB07A46, 0x7A4A26, 0x4E2C14}));
    const Point top{foot.x + lean, foot.y - height};
    for (int leaf = 0; leaf < 9; ++leaf) {
        const double angle = -120 + leaf * 30, reach = height * 0.42;
        const Point tip = around(top, reach, angle) + Point{0, reach * 0.35 * std::abs(std::sin(angle * 0.0175))};
        const Point middle = (top + tip) * 0.5 + Point{0, -reach * 0.3};
        canvas.fill(smooth({top, middle, tip, middle + Point{0, reach * 0.16}}),
                    across({0x2E8A4A, leaf % 2 ? Color(0x52B84E) : Color(0x1F7044)}));
    }
}

/// Rows of houses on a hill.
inline void drawTown(Canvas& canvas, double x, double width, double shore, int seed) {
    constexpr Color WALLS[] = {0xFFF4E0, 0xFFD9B8, 0xFFE9A8, 0xF8C4B4, 0xE8F4F4};
    // Rows go from the back to the front, so nearer houses cover the feet of those behind. A row
    // further back starts 30 to the right and is 60 shorter, which centres it over the one below:
    // at width 330, row 0 has 8 houses and row 3 has 4.
    for (int row = 3; row >= 0; --row)
        for (int i = 0; i * 46 < width - row * 60; ++i) {
            // One number picks both colour and height; `seed` must not make it negative, as it
            // ends up as an index. Steps of 5 leave `look % 5` unchanged, so a row keeps one wall
            // colour, while `look % 4` moves on with each house: with seed 1, row 0 has heights
            // 47, 54, 61, 40 and so on.
            const int look = seed + row * 3 + i * 5;
            const double left = x + row * 30 + i * 46, high = 40 + look % 4 * 7, top = shore - row * 30 - high;
            // The wall goes 20 below the row's base line, so that no gap opens above the row in
            // front. In the front row this strip lies below the shore, where drawHarbour's sea
            // covers it.
            canvas.fill(rectangle({left, top, 43, high + 20}), across({WALLS[look % 5], WALLS[look % 5].darker(0.14)}));
            canvas.fill(polygon({{left - 3, top + 2}, {left + 21, top - 15}, {left + 46, top + 2}}),
                        down({0xF08A5A, 0xB8482E}));
            for (const double window : {8.0, 26.0})
                canvas.fill(rectangle({left + window, top + 12, 9, 12}, 2), Color(0x2A6A9A, 0.8));
        }
}

inline void drawHarbour(Canvas& canvas, const Size& size) {
    // The coordinates below are for a stage of 1024 x 600 points.
    const auto context = canvas.context();
    // Scales the stage to the requested size, each axis by itself, so other proportions stretch
    // the scene. The cairo_restore at the end undoes it; leaving earlier would scale whatever the
    // caller draws next.
    cairo_save(context);
    cairo_scale(context, size.width / SCENE.width, size.height / SCENE.height);
    constexpr double SHORE = 300;
    canvas.fill(rectangle(SCENE), down({0x1E90DC, 0x6CCBF4, 0xFFE9B0, 0xFFD08A}));
    const Point sun{760, 150};
    canvas.shine(0.9, [&] {
        canvas.fill(disc(sun, 330), outward({Color(0xFFF6C0, 1), Color(0xFFE08A, 0.35), Color(0xFFE08A, 0)}));
    });
    for (const auto& [x, y, wide] : {std::tuple{90.0, 92.0, 190.0}, {430.0, 120.0, 150.0}, {880.0, 60.0, 170.0}})
        for (int puff = 0; puff < 5; ++puff)
            canvas.fill(ellipse({x + puff * wide / 6, y - puff % 2 * 16, wide / 3, 34}), Color(WHITE, 0.55));
    canvas.fill(ellipse({-200, 190, 560, 260}), down({0x6CB86A, 0x3A8A5A}));
    canvas.fill(ellipse({700, 200, 560, 260}), down({0x7CC070, 0x3A8A5A}));
    drawTown(canvas, -30, 330, SHORE, 1);
    drawTown(canvas, 800, 330, SHORE, 3);
    const Shape sea = rectangle({0, SHORE, SCENE.width, SCENE.height - SHORE});
    canvas.fill(sea, down({0x7AE4E4, 0x1FB4CC, 0x0E7AB4, 0x0A4A86}));
    canvas.within(sea, [&] {
        for (int wave = 0; wave < 90; ++wave) {
            // Squaring spreads the waves as in perspective, dense at the horizon and wider apart
            // towards the viewer. Wave 0 lies at y 305, wave 10 at 308.7 and wave 89 at about 598,
            // just above the lower edge at 600.
            const double y = SHORE + 5 + wave * wave * 0.037;
            // The remainder scatters the waves across the width without random numbers, so the
            // picture comes out the same at each run: waves 0, 1 and 2 start at x -30, 301 and
            // 632.
            canvas.fill(ellipse({double(wave * 331 % 1060) - 30, y, 26 + wave * 0.9, 1.6 + wave * 0.03}),
                        Color(WHITE, 0.45));
            canvas.fill(ellipse({sun.x - 60 + wave * 71 % 120, y, 30 + wave * 0.8, 2}), Color(0xFFF2B0, 0.7));
        }
    });
    drawYacht(canvas, {86, 350}, 44, 0xFFFFFF);
    drawYacht(canvas, {960, 366}, 52, 0xFFE0D0);
    drawYacht(canvas, {520, 318}, 22, 0xFFFFFF);
    cairo_restore(context);
}
// ---------------------------------------------------------------- symbols: people at the beach

struct Person {
    Tint ground, skin, cloth;
    Color hair;
};

constexpr Tint FAIR{0xFFEBD6, 0xFFCFA4, 0xE89A6A, 0x6A2E16}, TANNED{0xFFD0A0, 0xE09A62, 0xB0683A, 0x4A1E0C};
constexpr Tint DARK{0xC88A5E, 0x94582F, 0x643618, 0x2C1206};

// Tilts a part of the head around the point (0, 30), roughly the neck, by 6 degrees per unit of
// swing. A part that sits on the head has to go through this, or it would slide off the face: at
// swing 1 a point 64 above the pivot moves about 6.7 sideways.
inline Shape nod(const Shape& shape, double swing) { return shape.moved(0, -30).turned(swing * 6).moved(0, 30); }

/// A person in front of a round background. `behind` draws objects between the two.
inline void drawPerson(Canvas& canvas, const Person& who, double swing, const std::function<void()>& behind = nullptr) {
    const Shape ground = disc({0, 0}, 56);
    drawBody(canvas, ground, who.ground, 0);
    // Inside this clip lies what may not leave the disc: rays, `behind`, shoulders and neck. The
    // rays have radius 58, a little more than the disc's 56, so that the clip and not their own
    // ends forms the edge.
    canvas.within(ground, [&] {
        for (int ray = 0; ray < 360; ray += 45)
            canvas.fill(slice({0, 0}, 58, 0, ray + swing * 10, ray + 22 + swing * 10), Color(WHITE, 0.2));
        // Runs at once and within the clip, so the callers' lambdas may capture by reference and
        // draw objects larger than the disc. An empty function would throw when called, hence the
        // test.
        if (behind) behind();
        drawBody(canvas, ellipse({-44, 28, 88, 60}), who.cloth, 0);
        canvas.fill(rectangle({-10, 14, 20, 24}, 8), who.skin.dark);
    });
    // With the clip ended, the head and the hats that callers add may pass the edge of the disc.
    drawBody(canvas, nod(ellipse({-30, -36, 60, 64}), swing), who.skin, 0);
}

inline void drawSmile(Canvas& canvas, double swing, bool hasLips = false) {
    const Shape grin = nod(slice({0, 5}, 14, 0, 95, 265), swing);
    canvas.fill(grin, 0x7A1226);
    // The teeth are wider than the mouth, 30 against 28, and get their shape from the clip. The
    // outline comes after them to cover the seam.
    canvas.within(grin, [&] { canvas.fill(nod(rectangle({-15, 4, 30, 6}), swing), WHITE); });
    canvas.line(grin, hasLips ? 4 : 1.8, hasLips ? Color(0xE0142E) : Color(INK, 0.8));
}

inline void drawEyes(Canvas& canvas, double swing) {
    // A tiny disc is nodded just to learn where its centre ends up, so the eye's position follows
    // the head. drawEye gets the swing as well.
    for (const double x : {-11.0, 11.0}) drawEye(canvas, nod(disc({x, -8}, 1), swing).box().centre(), 5, swing);
}

inline void drawShades(Canvas& canvas, double swing, const Color& glass, double size) {
    // Added together, the two lenses and the bridge form one outline, so the rim runs around the
    // whole and not through the joints. `size` stretches the lenses only in height: 1.25 makes
    // them 21.25 high instead of 17.
    const Shape shades = nod(
        rectangle({-27, -17, 25, 17 * size}, 7) + rectangle({2, -17, 25, 17 * size}, 7) + rectangle({-6, -14, 12, 4}),
        swing);
    canvas.rim(shades, 2, INK);
    canvas.fill(shades, down({glass.lighter(0.5), glass, glass.darker(0.4)}));
    for (const double x : {-22.0, 7.0}) canvas.fill(nod(rectangle({x, -14, 8, 4}, 2), swing), Color(WHITE, 0.7));
}

inline void surfer(Canvas& canvas, double swing) {
    const Person who{TURQUOISE, TANNED, {0xFFF2A0, 0xFFD02E, 0xE0900E, 0x5A3404}, 0xFFE27A};
    // The board is taller than the background, so it goes in as `behind`: the clip trims it and
    // the body covers its middle. Board and stripe turn by the same 16 degrees to stay together.
    drawPerson(canvas, who, swing, [&] {
        const Shape board = ellipse({20, -74, 30, 150}).turned(16);
        drawBody(canvas, board, CORAL, 0);
        canvas.fill(ellipse({31, -66, 6, 134}).turned(16), WHITE);
    });
    const Shape mop = smooth({{-35, -8},
                              {-40, -34},
                              {-22, -50},
                              {2, -54},
                              {26, -48},
                              {38, -30},
                              {34, -8},
                              {24, -24},
                              {10, -18},
                              {0, -27},
                              {-12, -17},
                              {-22, -25}});
    drawBody(canvas, nod(mop, swing), {0xFFF8C0, 0xFFDC50, 0xD89A1E, 0x6A4206}, 0);
    drawEyes(canvas, swing);
    drawSmile(canvas, swing);
}

inline void swimmer(Canvas& canvas, double swing) {
    const Person who{{0xFFD0E4, 0xFF86B4, 0xD84486, 0x5A0E36}, FAIR, TURQUOISE, 0xB8402A};
    drawPerson(canvas, who, swing);
    // A bathing cap with a flower.
    drawBody(canvas, nod(slice({0, -6}, 35, 0, 270, 450), swing), {WHITE, 0xF4F4FF, 0xB8C4E8, 0x2A2A5A}, 0.6);
    canvas.fill(nod(rectangle({-35, -12, 70, 7}, 3), swing), RED.main);
    const Point flower = nod(disc({20, -32}, 1), swing).box().centre();
    for (int petal = 0; petal < 6; ++petal)
        drawBody(canvas, disc(around(flower, 8, petal * 60 + swing * 30), 7), RED, 0);
    canvas.fill(disc(flower, 5), GOLD.main);
    drawEyes(canvas, swing);
    drawSmile(canvas, swing, true);
    // The swimming ring.
    canvas.line(slice({0, 62}, 46, 45, 290, 430), 15, INK);
    // Three strokes follow the same arc: the dark one, 3 wider, leaves an edge of 1.5 on both
    // sides of the gold, and the red dashes go on top. The arc ends at 430 rather than 70 so that
    // it runs from 290 through the top.
    canvas.line(slice({0, 62}, 46, 45, 290, 430), 12, GOLD.main);
    canvas.dashes(slice({0, 62}, 46, 45, 290, 430), 12, RED.main, 12, 14);
}

inline void lifeguard(Canvas& canvas, double swing) {
    const Person who{{0xFFF4A8, 0xFFD83A, 0xF0A012, 0x5E3604}, DARK, RED, 0x1E1210};
    drawPerson(canvas, who, swing);
    drawBody(canvas, nod(slice({0, -8}, 36, 0, 270, 450), swing), RED, 0.4);
    drawBody(canvas, nod(ellipse({-2, -18, 50, 14}), swing), RED, 0);
    const Shape mark = nod(rectangle({-16, -36, 16, 5}) + rectangle({-10.5, -41.5, 5, 16}), swing);
    canvas.fill(mark, WHITE);
    drawEyes(canvas, swing);
    drawSmile(canvas, swing);
    // The path runs back through (0, 50), so closing it retraces the V and draws no line across
    // the top.
    canvas.line(polygon({{-16, 32}, {0, 50}, {16, 32}, {0, 50}}), 2.5, WHITE);
    drawBody(canvas, rectangle({-8, 46, 16, 10}, 5), GOLD, 0);
}

inline void diver(Canvas& canvas, double swing) {
    const Person who{{0xC8FF9A, 0x6ED04A, 0x2A8A34, 0x0C421C}, FAIR, COAL, 0x2A1A14};
    drawPerson(canvas, who, swing);
    drawBody(canvas, nod(slice({0, -8}, 34, 0, 270, 450), swing), COAL, 0.3);
    drawSmile(canvas, swing);
    const Shape mask = nod(rectangle({-32, -26, 64, 31}, 14), swing);
    drawBody(canvas, mask, ORANGE, 0);
    const Shape glass = nod(rectangle({-26, -21, 52, 21}, 9), swing);
    canvas.fill(glass, down({0xD8FAFF, 0x5AC8F0}));
    // Eyes go over the filled glass, which would hide them, and under the pale streak, so that
    // they seem to lie behind the pane.
    drawEyes(canvas, swing);
    canvas.fill(nod(polygon({{-18, -20}, {-8, -20}, {-18, 0}, {-25, 0}}), swing), Color(WHITE, 0.6));
    const Shape pipe = rectangle({36, -56, 9, 66}, 4);
    drawBody(canvas, pipe, ORANGE, 0);
    canvas.fill(rectangle({36, -56, 9, 12}, 4), RED.main);
    canvas.line(smooth({{40, 8}, {34, 20}, {18, 16}, {34, 18}}), 5, ORANGE.dark);
}

inline void captain(Canvas& canvas, double swing) {
    const Person who{{0x8AD0FF, 0x2E86D8, 0x124E96, 0x06224A}, TANNED, {0x5A78B0, 0x24407A, 0x12244E, 0x060E24}, WHITE};
    drawPerson(canvas, who, swing);
    const Shape beard =
        smooth({{-32, -8}, {-32, 18}, {-16, 38}, {0, 44}, {16, 38}, {32, 18}, {32, -8}, {20, 6}, {0, 2}, {-20, 6}});
    drawBody(canvas, nod(beard, swing), {WHITE, 0xF4F6FA, 0xB8C2D4, 0x4A5468}, 0);
    canvas.fill(nod(slice({0, 12}, 9, 0, 90, 270), swing), 0x7A1226);
    drawEyes(canvas, swing);
    drawBody(canvas, nod(ellipse({-38, -62, 76, 34}), swing), {WHITE, 0xF8FAFF, 0xC0CCE0, 0x2A3A5A}, 0);
    drawBody(canvas, nod(rectangle({-33, -40, 66, 13}, 4), swing), {0x5A78B0, 0x24407A, 0x12244E, 0x060E24}, 0);
    drawBody(canvas, nod(ellipse({-30, -30, 60, 11}), swing), COAL, 0.6);
    drawBody(canvas, nod(disc({0, -40}, 9), swing), GOLD, 0.5);
}

inline void diva(Canvas& canvas, double swing) {
    const Person who{
        {0xFFC89A, 0xFF7A4A, 0xD0402E, 0x5A1210}, FAIR, {0xFFF6DC, 0xFFE08A, 0xD8A23A, 0x5A3A0A}, 0x2A1210};
    drawPerson(canvas, who, swing, [&] {
        canvas.fill(nod(rectangle({-40, -34, 80, 84}, 34), swing), down({0x5A2A20, 0x2A1210}));
    });
    drawShades(canvas, swing, 0x3A1A4A, 1.25);
    drawSmile(canvas, swing, true);
    const auto hat = [&](const Shape& shape) { return nod(shape.turned(-8), swing); };
    drawBody(canvas, hat(ellipse({-60, -42, 120, 27})), CREAM, 0);
    drawBody(canvas, hat(slice({0, -28}, 32, 0, 270, 450)), CREAM, 0.3);
    canvas.fill(hat(rectangle({-32, -38, 64, 9})), across({RED.dark, RED.main, RED.dark}));
    for (const double x : {-32.0, 32.0}) drawBody(canvas, disc({x, 10 + swing * 3}, 5), GOLD, 0.6);
}

inline void sportsCar(Canvas& canvas, double swing) {
    // Sideways the car follows the sign of swing, but the lift uses the absolute value, so it hops
    // up on both sides and does not sink below its rest. Shadow and wheels are drawn without it
    // and stay on the ground.
    const auto shake = [&](const Shape& shape) { return shape.moved(swing * 3, -std::abs(swing) * 2); };
    canvas.fill(ellipse({-60, 32, 120, 16}), Color(0x3A1E06, 0.35));
    // An open sports car, seen from the front.
    drawBody(canvas, shake(polygon({{-34, -10}, {-26, -42}, {26, -42}, {34, -10}})),
             {0xE8FAFF, 0x9AD8F0, 0x4A98C0, 0x0A2A40}, 0.4);
    for (const double x : {-12.0, 12.0}) drawBody(canvas, shake(rectangle({x - 7, -26, 14, 18}, 6)), CREAM, 0);
    for (const double x : {-46.0, 46.0}) drawBody(canvas, rectangle({x - 11, 12, 22, 32}, 7), COAL, 0);
    const Shape body = shake(smooth(
        {{-58, 18}, {-56, -2}, {-34, -14}, {0, -17}, {34, -14}, {56, -2}, {58, 18}, {46, 30}, {0, 33}, {-46, 30}}));
    drawBody(canvas, body, {0xFF9A80, 0xF02A22, 0xA00A18, 0x42040C}, 0.8);
    for (const double x : {-38.0, 38.0}) {
        drawBody(canvas, shake(ellipse({x - 14, -6, 28, 17})), {WHITE, 0xFFF8C8, 0xFFD84A, 0x4A2A04}, 0);
        canvas.shine(0.4 + 0.5 * std::abs(swing), [&] {
            canvas.fill(shake(disc({x, 2}, 24)), outward({WHITE, Color(0xFFF0A0, 0.5), Color(0xFFF0A0, 0)}));
        });
    }
    canvas.fill(shake(rectangle({-22, 10, 44, 13}, 6)), COAL.edge);
    for (int bar = 0; bar < 5; ++bar) canvas.fill(shake(rectangle({-18 + bar * 8.0, 11, 4, 11}, 2)), SILVER.main);
    drawBody(canvas, shake(disc({0, -6}, 5)), GOLD, 0.6);
}

inline void speedboat(Canvas& canvas, double swing) {
    // Raises the bow by 12 degrees at rest, 17 at swing 1 and 7 at swing -1. The wake is drawn
    // without it, after the hull, so the boat seems to sit in the water.
    const auto leap = [&](const Shape& shape) { return shape.turned(-12 - swing * 5).moved(0, -4); };
    const Shape wake =
        smooth({{-62, 40}, {-50, 20}, {-36, 28}, {-20, 18}, {0, 28}, {24, 22}, {48, 34}, {60, 44}, {0, 54}, {-40, 52}});
    drawBody(canvas, leap(polygon({{-30, -14}, {-8, -36}, {14, -14}})), {0xE8FAFF, 0x8AD4F4, 0x3A90C4, 0x0A2A40}, 0.5);
    drawBody(canvas, leap(disc({-34, -18}, 10)), {0xFFD0A0, 0xE09A62, 0xB0683A, 0x4A1E0C}, 0);
    canvas.fill(leap(slice({-34, -20}, 11, 0, 270, 450)), RED.main);
    const Shape hull =
        leap(smooth({{-58, -12}, {-10, -14}, {34, -14}, {64, -24}, {50, 4}, {20, 22}, {-30, 24}, {-56, 18}}));
    drawBody(canvas, hull, {WHITE, 0xF4FAFF, 0xB8D0E8, 0x0E2A4E}, 0.3);
    canvas.within(hull, [&] {
        canvas.fill(leap(polygon({{-60, 4}, {60, -14}, {52, 0}, {-60, 14}})), down({0xFF8A5A, 0xF0341E}));
        canvas.fill(leap(polygon({{-60, 16}, {46, 2}, {40, 7}, {-60, 21}})), GOLD.main);
    });
    drawBody(canvas, wake, {WHITE, 0xC8F4FF, 0x4AC0E8, 0x0E5A8A}, 0);
    for (int drop = 0; drop < 7; ++drop)
        canvas.fill(disc({-58 + drop * 19.0, 14.0 - drop * 37 % 22 - std::abs(swing) * 6}, 3.0 + drop % 3), WHITE);
}

// ---------------------------------------------------------------- special symbols

/// The free spins symbol.
inline void parasol(Canvas& canvas, double swing) {
    constexpr Color STRIPES[] = {0x2ED0B4, 0xFFFFFF};
    drawBody(canvas, rectangle({-3, -10, 6, 56}, 3).turned(8), {0xF2D8A8, 0xC69A5A, 0x8A5E2A, 0x3A2208}, 0);
    const Shape top = disc({0, -14}, 46);
    canvas.rim(top, 3, MARINE.edge);
    // Twelve slices of 30 degrees close the circle, and an even count keeps two of one colour from
    // meeting. The shading afterwards does not turn, so the light stays put while the stripes
    // move.
    canvas.within(top, [&] {
        for (int stripe = 0; stripe < 12; ++stripe)
            canvas.fill(slice({0, -14}, 48, 0, stripe * 30 + swing * 40, stripe * 30 + 30 + swing * 40),
                        STRIPES[stripe % 2]);
        canvas.fill(top, outward({Color(WHITE, 0.4), Color(WHITE, 0), Color(0x063E38, 0.45)}));
    });
    drawBody(canvas, disc({0, -14}, 8), GOLD, 0.6);
}

/// The wild symbol.
inline void sun(Canvas& canvas, double swing) {
    // Moves the star's centre to the origin before turning and back afterwards, so that the rays
    // spin in place. The face does not turn; only the glints on its glasses slide.
    drawBody(canvas, star({0, -12}, 52, 14, 0.74).moved(0, 12).turned(swing * 12).moved(0, -12),
             {0xFFE88A, 0xFF9E1E, 0xE8620A, 0x5A1E02}, 0);
    drawBody(canvas, disc({0, -12}, 35), {0xFFFFC0, 0xFFE02E, 0xFFB012, 0x6A3404}, 0.5);
    const Shape shades =
        rectangle({-29, -25, 27, 17}, 7) + rectangle({2, -25, 27, 17}, 7) + rectangle({-6, -23, 12, 4});
    canvas.fill(shades, down({0x3A5A8A, INK}));
    for (const double x : {-24.0, 7.0}) canvas.fill(rectangle({x + swing * 3, -22, 9, 5}, 2), Color(WHITE, 0.75));
    canvas.line(slice({0, -8}, 19, 18.5, 110, 250), 3, 0x7A3404);
}

/// The symbol of the wheel bonus.
inline void helm(Canvas& canvas, double swing) {
    const Point hub{0, -10};
    for (int spoke = 0; spoke < 8; ++spoke) {
        const double turn = spoke * 45 + swing * 30;
        // Spokes and handles are built pointing up from the origin, turned there and moved to the
        // hub last; moved first, they would swing around the wrong point.
        drawBody(canvas, rectangle({-4.5, -50, 9, 50}, 4).turned(turn).moved(hub), WOOD, 0);
        drawBody(canvas, ellipse({-6, -54, 12, 18}).turned(turn).moved(hub), GOLD, 0);
    }
    canvas.line(disc(hub, 30), 15, GOLD.edge);
    canvas.line(disc(hub, 30), 11.5, down({GOLD.light, GOLD.main, GOLD.dark}));
    for (int stone = 0; stone < 8; ++stone)
        canvas.fill(disc(around(hub, 30, stone * 45 + 22 + swing * 30), 3.6), PRIZES[stone % 3].main);
    drawBody(canvas, disc(hub, 12), RED, 0.8);
}
/// From the lowest to the highest payout.
inline const std::array<Symbol, 8> SYMBOLS{surfer, swimmer, lifeguard, diver, captain, diva, sportsCar, speedboat};

inline void drawName(Canvas& canvas, const Box& box, double rim) {
    const Shape name = letters("Wrenhollow", 80, "Lobster Two Bold").fitted(box);
    canvas.rim(name, rim, MARINE.edge);
    drawTitle(canvas, name, {WHITE, 0xFFF2C8, 0xFF8A5A, 0x8A1E1E}, rim * 0.4);
}

}  // namespace wrenhollow
