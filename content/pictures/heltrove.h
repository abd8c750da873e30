/*
 * Paints vector pictures on a canvas handed in by the caller and keeps no state between calls. The
 * functions that take a swing build a symbol around the origin, reaching roughly 60 units each
 * way, and bend or turn its parts by that value. The nugget and the mesa take their place as
 * arguments instead. Within a function the order of the calls is the depth: what is painted later
 * covers what came before, so faces go over beards and hats over faces.
 */
#pragma once

#include "content/kit.h"

// Drawings for the slot title Heltrove and for its bonus game Cinderpath.
namespace heltrove {

using namespace content;

// Each Tint here runs from its lightest colour to its darkest. The last one serves as the outline:
// the flower of the cactus borrows CACTUS.edge as its fourth colour, and the mouth of the
// prospector is stroked with BEARD.edge.
inline constexpr Tint STEEL{0xF4FAFF, 0xA4BACE, 0x5A7086, 0x101820}, CACTUS{0xCCF48A, 0x5EB03A, 0x24702E, 0x06260E};
inline constexpr Tint HIDE{0xFFE2AE, 0xDE9A50, 0x9A5A26, 0x341406}, AMETHYST{0xF4CCFF, 0xB054F0, 0x6A1EA8, 0x24063E};
inline constexpr Tint POWDER{0xFF9C7E, 0xE4281E, 0x960C16, 0x3A040A}, TIMBER{0xE0AE7A, 0xA06A3C, 0x603A1E, 0x200E06};
inline constexpr Tint IRON{0x9CA8B4, 0x4C5864, 0x222A32, 0x06080C}, MULE{0xE6DCD6, 0xA49690, 0x665A58, 0x1C1416};
inline constexpr Tint SKIN{0xFFDCB4, 0xF2A878, 0xC06E48, 0x3E160A}, BEARD{0xFFFFFF, 0xF0F0EC, 0xBEBEC4, 0x30282A};
inline constexpr Tint COYOTE{0xFFCE8A, 0xD88438, 0x945020, 0x2E1006}, DENIM{0xA8E0FA, 0x2E86C4, 0x14507E, 0x061E38};
inline constexpr Tint ROCK{0xD88656, 0x9A4A2E, 0x5E2619, 0x220A08};

// The outline reaches about ten units from its centre, so dividing by 10 makes size roughly half
// the width: size 20 gives a lump about 40 across. Scaling and turning come before the move
// because they work around the origin. One outline serves every kind, turned by 77 degrees per
// step.
inline void drawNugget(Canvas& canvas, const Point& place, double size, int kind = 0) {
    const Shape lump = smooth({{-10, -3}, {-4, -9}, {5, -8}, {10, -1}, {7, 8}, {-2, 9}, {-9, 5}})
                           .scaled(size / 10)
                           .turned(kind * 77)
                           .moved(place);
    drawBody(canvas, lump, GOLD, 0);
    // Placed from the centre and not turned with the lump, so the highlight stays at the upper
    // left for every kind.
    canvas.fill(disc(place + Point{-size * 0.3, -size * 0.35}, size * 0.2), Color(WHITE, 0.85));
}

inline void cactus(Canvas& canvas, double swing) {
    const auto bend = [&](const Shape& shape) {
        return shape.bent([&](const Point& point) {
            // Runs from 0 at the foot, y 58, to 1 at y -58. Squaring it keeps the base planted:
            // with swing 1 the foot moves 0, the middle at y 0 moves 2.25 and the top 9.
            const double up = (58 - point.y) / 116;
            return Point{point.x + swing * 9 * up * up, point.y};
        });
    };
    const Shape plant = bend(Shape::drawn([](cairo_t* context) {
        const auto arm = [&](double side, double low, double high) {
            cairo_line_to(context, side * 15, low + 8);
            cairo_line_to(context, side * 28, low + 8);
            cairo_curve_to(context, side * 48, low + 8, side * 48, low - 8, side * 48, high);
            cairo_curve_to(context, side * 48, high - 14, side * 28, high - 14, side * 28, high);
            cairo_line_to(context, side * 28, low - 12);
            cairo_line_to(context, side * 15, low - 12);
        };
        cairo_move_to(context, -16, 58);
        // The contour climbs the left side and comes down the right. The lambda goes from the
        // underside of an arm to its upper side, which suits the climb; the right arm is met from
        // above and so is written out in the opposite order.
        arm(-1, 22, -14);
        cairo_line_to(context, -15, -42);
        cairo_curve_to(context, -15, -64, 15, -64, 15, -42);
        cairo_line_to(context, 15, -6);
        cairo_line_to(context, 28, -6);
        cairo_line_to(context, 28, -28);
        cairo_curve_to(context, 28, -42, 47, -42, 47, -28);
        cairo_curve_to(context, 47, 2, 44, 12, 28, 13);
        cairo_line_to(context, 15, 13);
        cairo_line_to(context, 16, 58);
        cairo_close_path(context);
    }));
    drawBody(canvas, plant, CACTUS, 0);
    for (const double x : {-5.0, 6.0}) canvas.line(bend(polygon({{x, -44}, {x, 52}})), 2.2, Color(CACTUS.edge, 0.5));
    drawBody(canvas, bend(star({0, -58}, 10, 5, 0.6)), {0xFFD0E4, 0xFF5A94, 0xB01A54, CACTUS.edge}, 0);
}

inline void dynamite(Canvas& canvas, double swing) {
    const auto tilt = [&](const Shape& shape) { return shape.turned(10 + swing * 7); };
    canvas.line(tilt(smooth({{2, -34}, {10, -48}, {24, -52}, {30, -44}, {24, -50}, {10, -45}})), 3.4, HIDE.light);
    for (const double x : {-37.0, 13.0}) drawBody(canvas, tilt(rectangle({x, -26, 24, 82}, 6)), POWDER, 0.4);
    drawBody(canvas, tilt(rectangle({-13, -34, 26, 92}, 6)), POWDER, 0.5);
    drawBody(canvas, tilt(rectangle({-42, -4, 84, 13}, 3)), TIMBER, 0);
    drawBody(canvas, tilt(rectangle({-42, 30, 84, 11}, 3)), TIMBER, 0);
    // The spark must follow the tilted fuse, but the tilt works on shapes, so a tiny disc is
    // carried through it and the centre of its box is read back as a point.
    const Point spark = tilt(disc({32, -43}, 1)).box().centre();
    drawBody(canvas, star(spark, 17 + swing * 3, 8, 0.5).turned(0), ORANGE, 0);
    canvas.fill(star(spark, 10 + swing * 2, 8, 0.5), 0xFFFFC0);
}

/// The prospector, Old Hel.
inline void prospector(Canvas& canvas, double swing) {
    const auto sway = [&](const Shape& shape) {
        return shape.bent([&](const Point& point) {
            // Only points below y 0 move, in proportion to their depth. The beard stays joined to
            // the face while its tip at y 61 shifts by about 7.3 for swing 1.
            return Point{point.x + swing * std::max(0.0, point.y) * 0.12, point.y};
        });
    };
    drawBody(canvas,
             sway(smooth({{-44, -8},
                          {-50, 14},
                          {-38, 26},
                          {-40, 42},
                          {-20, 46},
                          {0, 61},
                          {20, 46},
                          {40, 42},
                          {38, 26},
                          {50, 14},
                          {44, -8}})),
             BEARD, 0);
    drawBody(canvas, smooth({{-34, -24}, {34, -24}, {36, 0}, {20, 16}, {-20, 16}, {-36, 0}}), SKIN, 0);
    // The absolute value opens the mouth for a swing to either side: 13 high at rest, 17 at 1 or
    // -1.
    const Shape mouth = ellipse({-10, 20, 20, 13 + std::abs(swing) * 4});
    canvas.fill(mouth, 0x6A1216);
    canvas.within(mouth, [&] { canvas.fill(rectangle({-4, 19, 7, 6}), GOLD.main); });
    canvas.line(mouth, 2, BEARD.edge);
    drawBody(canvas,
             smooth({{0, 8},
                     {18, 4},
                     {36, 12},
                     {42, 4},
                     {32, 24},
                     {12, 24},
                     {0, 17},
                     {-12, 24},
                     {-32, 24},
                     {-42, 4},
                     {-36, 12},
                     {-18, 4}}),
             BEARD, 0);
    for (const int side : {-1, 1}) {
        canvas.fill(disc({side * 15.0, -9}, 8.5), WHITE);
        canvas.line(disc({side * 15.0, -9}, 8.5), 1.6, SKIN.edge);
        drawEye(canvas, {side * 14.0 + swing * 3, -8}, 5.5, 0);
        // Built around the origin so that each brow turns about its own middle before it is moved
        // into place; the sign of side mirrors the slant.
        drawBody(canvas, rectangle({-11, -4, 22, 8}, 4).turned(side * 12).moved(side * 17.0, -21), BEARD, 0);
    }
    drawBody(canvas, ellipse({-11, -8, 22, 18}), {0xFFC0A0, 0xF06E50, 0xB8382A, SKIN.edge}, 0);
    const auto hat = [&](const Shape& shape) { return shape.turned(swing * 4); };
    drawBody(canvas, hat(smooth({{-30, -26}, {-30, -50}, {-12, -60}, {0, -54}, {12, -60}, {30, -50}, {30, -26}})), HIDE,
             0);
    canvas.fill(hat(rectangle({-30, -38, 60, 9})), POWDER.main);
    drawBody(canvas,
             hat(smooth({{-60, -34}, {-30, -30}, {0, -32}, {30, -30}, {60, -34}, {44, -19}, {0, -23}, {-44, -19}})),
             HIDE, 0);
    drawTitle(canvas, hat(disc({0, -38}, 7)), GOLD, 1.6);
}

// Lean is added to the four points of the upper block and not to the foot, so the rock tips
// sideways on fixed ground. The top edge runs from left + 40 to right - 44, so right must exceed
// left by more than 84 or the sides cross.
inline void drawMesa(Canvas& canvas, double left, double right, double top, double ground, double lean) {
    const Shape rock = polygon({{left, ground},
                                {left + 18, top + 60},
                                {left + 34 + lean, top + 52},
                                {left + 40 + lean, top},
                                {right - 44 + lean, top - 6},
                                {right - 38 + lean, top + 44},
                                {right - 14, top + 56},
                                {right, ground}});
    canvas.fill(rock, across({0xF08A52, 0xC85430, 0x7E2A22}));
    canvas.within(rock, [&] {
        // The bands overshoot both sides by 10 and ignore the slopes; the clip to the rock cuts
        // them to shape.
        for (double y = top + 14; y < ground; y += 26)
            canvas.fill(smooth({{left - 10, y},
                                {(left + right) / 2, y + 7},
                                {right + 10, y - 2},
                                {right + 10, y + 6},
                                {(left + right) / 2, y + 15},
                                {left - 10, y + 9}}),
                        Color(0x5A1A1C, 0.4));
    });
}

}  // namespace heltrove
