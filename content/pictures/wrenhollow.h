#pragma once

#include "content/kit.h"

namespace wrenhollow {

// Wrenhollow: a harbour on the best day of its summer. Lacquer and chrome, sails, and more money than anybody needs.

using namespace content;

inline const std::string WORD = "Wrenhollow_", TEXTURES = PACKAGES + "games/jackpotslot/wrenhollow/textures/";
/// What fills the stage or shows for a moment.
constexpr double HALF = 0.5;

constexpr Tint MARINE{0x4FB6E8, 0x176BA4, 0x0B3F72, 0x041E3C}, CORAL{0xFFC0A0, 0xFF6E50, 0xCC3432, 0x5A0E1E};
constexpr Tint CREAM{0xFFFFFF, 0xFFF6DE, 0xEBCB96, 0x5A3A1C}, SAND{0xFFF8E4, 0xFBE6BC, 0xE2B878, 0x7A4A1E};
/// Rapid, super and mega.
constexpr Tint PRIZES[] = {{0xE6FFF6, 0x5FE0C0, 0x1E9A84, 0x063E38},
                           {0xFFEBD0, 0xFFB066, 0xE0701E, 0x5A2206},
                           {0xFFFFC8, 0xFFE23A, 0xE8A010, 0x5E3604}};

inline void drawLacquer(Canvas& canvas, const Shape& shape) {
    canvas.fill(shape, down({0x1E7CB8, 0x0F4C82, 0x0A3562, 0x0C4274}));
    const Box& box = shape.box();
    canvas.fill(polygon({{box.x, box.y},
                         {box.right(), box.y},
                         {box.right(), box.y + box.height * 0.3},
                         {box.x, box.y + box.height * 0.45}}),
                down({Color(WHITE, 0.22), Color(WHITE, 0.05)}));
}

inline const GameStyle STYLE{
    .face = TITLE_FACE,
    .lettering = {WHITE, 0xFFF6DC, 0xFFD88E, 0x06264A},
    .panel = MARINE,
    .button = CORAL,
    .light = 0xFFE36A,
    .material = drawLacquer,
    .edging = [](Canvas& canvas, const Shape& outline, double width) { metalEdging(canvas, outline, width, GOLD); }};

/// Dark words on something pale.
inline void drawInk(Canvas& canvas, const std::string& text, const Box& box, const Color& ink = MARINE.edge,
                    const char* face = TITLE_FACE) {
    canvas.fill(letters(text, 40, face).fitted(box), ink);
}

/// A coin with a crown on it, in the colour of its jackpot.
inline void drawPrize(Canvas& canvas, const Tint& tint, const Point& place, double radius) {
    const Shape coin = disc(place, radius);
    canvas.rim(coin, radius * 0.12, tint.edge);
    canvas.fill(coin, outward({tint.light, tint.main, tint.dark}));
    canvas.line(disc(place, radius * 0.78), radius * 0.09, Color(tint.edge, 0.5));
    canvas.fill(crown().scaled(radius * 1.15, radius * 0.85).moved(place), tint.edge);
    canvas.fill(ellipse({place.x - radius * 0.6, place.y - radius * 0.86, radius * 1.2, radius * 0.6}),
                Color(WHITE, 0.35));
}

/// A pale page for large dark figures, with a wreath of light around it.
inline void drawPalePage(Canvas& canvas, const Shape& page) {
    canvas.shadow(page, {0, 0}, 22, Color(STYLE.light, 0.9));
    canvas.shadow(page, {0, 6}, 10, {0x000000, 0.5});
    canvas.fill(page, outward({WHITE, 0xFFFBEC, 0xFFE9B8}));
    metalEdging(canvas, page, 9, GOLD);
}

}  // namespace wrenhollow
