#pragma once

#include <string>

#include "content/kit/Canvas.h"
#include "content/kit/Palette.h"

namespace content {

/// The states of a control.
enum class Look { NORMAL, HOVER, PRESSED, SELECTED, DISABLED };

/// A glossy button. Text that is too wide is scaled down.
Picture button(const Size& size, const Tint& tint, const std::string& text = "", Look look = Look::NORMAL);
/// A round button with an icon such as `cross()` or `arrow()`.
Picture roundButton(double diameter, const Tint& tint, const Shape& sign, Look look = Look::NORMAL);
/// The frames of a button: normal, hover, pressed and selected.
std::vector<Picture> buttonFrames(const Size& size, const Tint& tint, const std::string& text = "");

/// Check boxes allow any number of choices, radio marks only one.
Picture checkBox(double side, const Tint& tint, bool checked);
Picture radioMark(double side, const Tint& tint, bool chosen);

/// A parchment with a frame of dark wood and brass, as the background for text.
Picture parchment(const Size& size);

/// A smooth solid body: lit from above, shaded below, with a thin outline.
void drawBody(Canvas& canvas, const Shape& shape, const Tint& tint, double gloss = 0.5);

/// An eye. `look` is the direction from −1 (left) to 1 (right).
void drawEye(Canvas& canvas, const Point& place, double radius, double look = 0);

/// A title: bold letters with a dark rim and a shadow.
void drawTitle(Canvas& canvas, const Shape& letters, const Tint& tint, double rim = 3);

/// The felt of a table, lit from above its centre.
void drawFelt(Canvas& canvas, const Shape& shape, const Tint& tint = GREEN);

Picture chip(double diameter, const Tint& tint, const std::string& value = "");
/// One chip of each value (in whole units), as it lies on a table. The colour of a value is the same in all games.
/// Small chips can omit the number.
std::vector<Picture> chips(const Size& size, const std::vector<double>& values, bool hasFigures = true);
/// A stack of chips, seen from a seat at the table.
Picture chipStack(double diameter, const std::vector<Tint>& chips);
Picture coin(double diameter);
/// Horizontal boards of painted wood.
void drawPlanks(Canvas& canvas, const Shape& shape, const Tint& tint, double height = 34);
/// A light bulb with a glow.
void drawBulb(Canvas& canvas, const Point& centre, double radius, double brightness = 1);
/// A four-pointed glint.
void drawSparkle(Canvas& canvas, const Point& centre, double radius);

}  // namespace content
