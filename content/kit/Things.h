#pragma once

#include <string>

#include "content/kit/Canvas.h"
#include "content/kit/Palette.h"

namespace content {

/// How a control answers the finger.
enum class Look { NORMAL, HOVER, PRESSED, SELECTED, DISABLED };

/// The house's glossy button. A text that is too wide gets smaller letters; without one the button is bare.
Picture button(const Size& size, const Tint& tint, const std::string& text = "", Look look = Look::NORMAL);
/// A round one with a shape such as `cross()` or `arrow()` on it.
Picture roundButton(double diameter, const Tint& tint, const Shape& sign, Look look = Look::NORMAL);
/// Normal, hover, pressed and selected: what a button of several frames takes.
std::vector<Picture> buttonFrames(const Size& size, const Tint& tint, const std::string& text = "");

/// Where the player marks a choice: any number of check boxes, or one radio mark of several.
Picture checkBox(double side, const Tint& tint, bool checked);
Picture radioMark(double side, const Tint& tint, bool chosen);

/// Parchment in a frame of dark wood and brass, for everything that is read.
Picture parchment(const Size& size);

/// Something smooth and solid: lit from above, shaded below, with a thin line around it.
void drawBody(Canvas& canvas, const Shape& shape, const Tint& tint, double gloss = 0.5);

/// An eye that looks to one side, from -1 to 1.
void drawEye(Canvas& canvas, const Point& place, double radius, double look = 0);

/// A title: fat letters of some material with a dark rim and a shadow, centred at a place.
void drawTitle(Canvas& canvas, const Shape& letters, const Tint& tint, double rim = 3);

/// A gaming table's cloth, lit from above its middle.
void drawFelt(Canvas& canvas, const Shape& shape, const Tint& tint = GREEN);

Picture chip(double diameter, const Tint& tint, const std::string& value = "");
/// One of each value, in whole units, as they lie on a table. Each value has its colour all over the house: fives are
/// red, and hundreds black. Small ones do without figures.
std::vector<Picture> chips(const Size& size, const std::vector<double>& values, bool hasFigures = true);
/// Chips on top of each other, seen by somebody who sits at the table.
Picture chipStack(double diameter, const std::vector<Tint>& chips);
Picture coin(double diameter);
/// Boards of painted wood, one above the other.
void drawPlanks(Canvas& canvas, const Shape& shape, const Tint& tint, double height = 34);
/// A light bulb with the glow around it.
void drawBulb(Canvas& canvas, const Point& centre, double radius, double brightness = 1);
/// A four-pointed glint.
void drawSparkle(Canvas& canvas, const Point& centre, double radius);

}  // namespace content
