/*
 * Supplies colours and two painters as inline definitions, so that several source files can
 * include them without clashing. raccoon builds a figure from layered shapes that lean with swing,
 * and drawNeon lays strokes of different widths along an outline it is given. Neither keeps state:
 * the result goes straight to the canvas, where later calls cover earlier ones, so the order of
 * the calls is the order of depth.
 */
#pragma once

#include "content/kit.h"

// Drawings for the slot title Dovecrest Nights and for its bonus game Brightmarch.
namespace dovecrest {

using namespace content;

inline constexpr Tint SILVERWARE{0xFFFFFF, 0xBED2EA, 0x6E86AE, 0x141C36},
    LAGOON{0xB4FFF0, 0x26C8B4, 0x0C7A80, 0x04282E};
inline constexpr Tint NEON_PINK{0xFFD0F0, 0xF464C8, 0xA62490, 0x3A0636}, ROSE{0xFF9A8E, 0xE8203A, 0x94082A, 0x3A0414};
inline constexpr Tint LEAF{0xBCF48A, 0x46AE3E, 0x186A34, 0x042414}, CAB{0xFFF4A0, 0xFFC81E, 0xDE8A0A, 0x40200A};
inline constexpr Tint FUR{0xE4E8F2, 0x98A0B6, 0x565E78, 0x10121E}, MASK{0x6A6E8A, 0x2C2E46, 0x14162A, 0x06060E};
inline constexpr Tint DOG{0xFFE4BE, 0xE8AE72, 0xB07440, 0x341808}, UNIFORM{0x7AA6F4, 0x2A54B8, 0x122C74, 0x060E2C};
inline constexpr Tint DOVE{0xFFFFFF, 0xF4F6FF, 0xB4BEE0, 0x1C2244}, SLATE{0x7C88B0, 0x424C74, 0x232A48, 0x080A18};
inline constexpr Color GLOW = 0xFF2E46;

/// The burglar, Rick.
inline void raccoon(Canvas& canvas, double swing) {
    const auto sway = [&](const Shape& shape) { return shape.turned(swing * 3); };
    for (const int side : {-1, 1}) {
        drawBody(canvas, sway(disc({side * 35.0, -22}, 14)), FUR, 0);
        canvas.fill(sway(disc({side * 35.0, -21}, 7)), MASK.main);
    }
    drawBody(canvas,
             sway(smooth({{-34, -28},
                          {0, -36},
                          {34, -28},
                          {44, -2},
                          {60, 22},
                          {38, 28},
                          {24, 46},
                          {0, 54},
                          {-24, 46},
                          {-38, 28},
                          {-60, 22},
                          {-44, -2}})),
             FUR, 0);
    for (const int side : {-1, 1}) {
        canvas.fill(sway(smooth({{2, -6}, {16, -26}, {38, -18}, {46, 4}, {30, 10}, {14, 8}}).scaled(side, 1)), WHITE);
        // The white shape painted before this reaches higher, to -26 against -18, so it stays
        // visible as a brow above the dark patch.
        canvas.fill(sway(smooth({{3, -3}, {18, -18}, {36, -12}, {51, 12}, {34, 17}, {16, 12}}).scaled(side, 1)),
                    down({MASK.main, MASK.dark}));
        canvas.fill(sway(disc({side * 20.0, -2}, 10.5)), WHITE);
        // The tiny disc carries a point through sway, because drawEye wants a point and not a
        // shape. swing * 5 is not multiplied by side, so both eyes shift the same way: at swing 1
        // to x 25 and -15.
        drawEye(canvas, sway(disc({side * 20.0 + swing * 5, -1}, 1)).box().centre(), 7.5, 0);
    }
    drawBody(canvas, sway(smooth({{-20, 24}, {0, 8}, {20, 24}, {16, 40}, {0, 47}, {-16, 40}})), DOVE, 0);
    canvas.line(sway(slice({4, 24}, 13, 12.7, 120, 235)), 2.8, FUR.edge);
    drawBody(canvas, sway(ellipse({-9, 12, 18, 13})), MASK, 0.8);
    // The hat has its own angle, so it slips against the head: -6 degrees at rest, and 1 degree at
    // swing 1, when the head is at 3.
    const auto hat = [&](const Shape& shape) { return shape.turned(-6 + swing * 7); };
    drawBody(canvas, hat(smooth({{-33, -26}, {-30, -52}, {-14, -62}, {0, -56}, {14, -62}, {30, -52}, {33, -26}})), ROSE,
             0);
    canvas.fill(hat(rectangle({-32.5, -40, 65, 11})), MASK.dark);
    drawBody(canvas,
             hat(smooth({{-56, -30}, {-30, -33}, {0, -34}, {30, -33}, {56, -30}, {40, -20}, {0, -24}, {-40, -20}})),
             ROSE, 0);
}

// For a width of 10 the strokes are 13, 22, 15, 7.2 and 3 wide. The pale core must come last, or
// the red would cover it.
inline void drawNeon(Canvas& canvas, const Shape& outline, double width) {
    canvas.line(outline, width + 3, 0x12060E);
    canvas.shine(0.75, [&] {
        for (const double spread : {2.2, 1.5}) canvas.line(outline, width * spread, Color(GLOW, 0.35));
    });
    canvas.line(outline, width * 0.72, GLOW);
    canvas.line(outline, width * 0.3, 0xFFD8D4);
}

}  // namespace dovecrest
