/*
 * Draws the building blocks that games share, such as buttons, check boxes, chips, coins, titles,
 * surfaces and lights. Some functions paint straight onto a canvas; others return a picture whose
 * drawing runs later and therefore holds copies of its arguments. Solid objects are built from
 * back to front, usually shadow, rim, body, shading and then marks or text. Later layers cover
 * earlier ones, so their order matters. A tint supplies the shades, from the light one to the dark
 * edge.
 */
#include "content/kit/Elements.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>

namespace content {
namespace {

/// The raised plate of a button with any outline. `lip` is the visible height of its side.
void drawPlate(Canvas& canvas, const Shape& whole, double lip, const Tint& tint, Look look) {
    const bool pressed = look == Look::PRESSED;
    // Hovered and selected plates get lighter shades but keep their edge colour. A disabled plate
    // looks like a normal one here; button() fades it as a whole.
    const Tint shown = look == Look::HOVER || look == Look::SELECTED
                           ? Tint{tint.light.lighter(), tint.main.lighter(0.2), tint.dark.lighter(0.12), tint.edge}
                           : tint;
    const Box& box = whole.box();
    const double sink = pressed ? lip * 0.6 : 0;
    const Shape face = whole.scaled(1, (box.height - lip) / box.height);
    // Scaling also shifts the shape, so the face is moved back to the plate's upper edge. With the
    // top at 3, a height of 51 and a lip of 5.1, it ends at 48.9 and leaves 5.1 points of the side
    // visible. Pressed, it sinks by 3.06 and leaves 2.04.
    const Shape top = face.moved(0, box.y - face.box().y + sink);

    canvas.shadow(whole, {0, 2}, 4, {0x14040C, 0.55});
    canvas.rim(whole, 2, shown.edge);
    // This is the side of the plate. The face covers it except for the lip.
    canvas.fill(whole, down({shown.dark, shown.dark.darker(0.3)}));
    canvas.fill(top, down({shown.light, shown.main, shown.main, shown.dark.mixed(shown.main, 0.55)}));
    canvas.inner(top, {0, -2}, 5, Color(shown.light, 0.55));
    canvas.inner(top, {0, 1.6}, 1, {0xFFFFFF, pressed ? 0.2 : 0.75});
    canvas.gloss(top, pressed ? 0.4 : 0.9);
    // Shade along the upper edge makes the pressed face look sunken.
    if (pressed) canvas.inner(top, {0, 3}, 5, {0x000000, 0.4});
    if (look == Look::SELECTED) canvas.line(top, 2, GOLD.light);
}

}  // namespace

void drawBody(Canvas& canvas, const Shape& shape, const Tint& tint, double gloss) {
    canvas.fill(shape, down({tint.light, tint.main, tint.main, tint.dark}));
    // The depth is 1 from 40 points on and less for smaller shapes, so that the shading doesn't
    // fill them. A shape 20 points high gets 0.5, which means shade with an offset of 2 and a blur
    // of 3.5.
    const double depth = std::min({shape.box().width, shape.box().height, 40.0}) / 40;
    canvas.inner(shape, {0, -4 * depth}, 7 * depth, Color(tint.edge, 0.55));
    canvas.inner(shape, {0, 0.8 + 1.4 * depth}, 2, {0xFFFFFF, 0.65});
    if (gloss > 0) canvas.gloss(shape, gloss);
    canvas.line(shape, 1.8, tint.edge);
}

// The highlight alone gives the direction of the look. It is centred sideways for −1 and moves
// right by 0.3 of the radius for 0 and by 0.6 for 1.
void drawEye(Canvas& canvas, const Point& place, double radius, double look) {
    canvas.fill(disc(place, radius), INK);
    canvas.fill(disc(place + Point{radius * (0.3 + 0.3 * look), -radius * 0.35}, radius * 0.38), WHITE);
}

// The planks fill the whole bounding box, and the last row may reach below it. Callers must clip
// to the shape if it isn't a rectangle that the rows fill exactly.
void drawPlanks(Canvas& canvas, const Shape& shape, const Tint& tint, double height) {
    const Box& box = shape.box();
    for (int row = 0; row * height < box.height; ++row) {
        const Box plank{box.x, box.y + row * height, box.width, height};
        // Neighbouring planks differ in shade without random numbers: the rows get 0, 0.3, 0.2 and
        // 0.1, then the pattern repeats.
        const double shade = 0.1 * (row * 7 % 4);
        canvas.fill(rectangle(plank),
                    down({tint.light.mixed(tint.main, 0.4 + shade), tint.main.mixed(tint.dark, shade), tint.dark}));
        // The remainder spreads the veins irregularly, but in the same way at each drawing. In a
        // box 400 points wide, the last vein of row 1 is centred at (311 + 874) % 401 = 383.
        // Adding 1 to the width prevents a division by zero for very narrow boxes.
        for (int vein = 0; vein < 3; ++vein)
            canvas.fill(ellipse({plank.x + (row * 311 + vein * 437) % int(box.width + 1) - 90,
                                 plank.y + height * (0.25 + 0.22 * vein), 180, 1.6}),
                        Color(tint.edge, 0.35));
        canvas.fill(rectangle({plank.x, plank.y, plank.width, 1.5}), Color(tint.light, 0.7));
        canvas.fill(rectangle({plank.x, plank.bottom() - 2, plank.width, 2}), tint.edge);
    }
    canvas.grain(shape, 0.1, 1.5);
}

void drawTitle(Canvas& canvas, const Shape& letters, const Tint& tint, double rim) {
    // The rim's width also sets the offset and the blur of the shadow, so a bolder title seems to
    // stand higher.
    canvas.shadow(letters, {0, rim}, rim, Color(0x000000, 0.45));
    canvas.rim(letters, rim, tint.edge);
    canvas.fill(letters, down({tint.light, tint.main, tint.dark}));
}

Picture button(const Size& size, const Tint& tint, const std::string& text, Look look) {
    return {size, [=](Canvas& canvas) {
                const Box box = Box(size).inset(4, 3, 4, 6);
                // The lip is a tenth of the height, but at most 6 points. A button 60 points high
                // has a box of 51 and a lip of 5.1.
                const double lip = std::min(6.0, box.height * 0.1);
                // The sheet fades a disabled button as one layer. If each part were translucent by
                // itself, the lower ones would show through the upper ones.
                canvas.sheet(look == Look::DISABLED ? 0.55 : 1, [&] {
                    drawPlate(canvas, rectangle(box, box.height * 0.32), lip, tint, look);
                    // This leaves only the inner function, so the sheet with the blank plate is
                    // still blended.
                    if (text.empty()) return;

                    Shape label = letters(text, box.height * 0.5);
                    // The room leaves 0.3 of the height free on either side, where the corners are
                    // round. A button of 200 by 60 points has a box of 192 by 51 and room for
                    // 161.4 points. Wider labels shrink in both directions.
                    const double room = box.width - box.height * 0.6;
                    if (label.box().width > room) label = label.scaled(room / label.box().width);
                    // The raised face has its centre half a lip above that of the box. A pressed
                    // label sinks by 0.6 of the lip, exactly as the face does in drawPlate().
                    label =
                        label.moved(box.centre().x, box.centre().y - lip / 2 + (look == Look::PRESSED ? lip * 0.6 : 0));
                    canvas.shadow(label, {0, 1.5}, 2, Color(tint.edge, 0.8));
                    canvas.rim(label, std::max(1.2, box.height * 0.035), tint.edge);
                    canvas.fill(label, down({WHITE, 0xFFFBEA, 0xFFE9BE}));
                });
            }};
}

Picture roundButton(double diameter, const Tint& tint, const Shape& sign, Look look) {
    return {{diameter, diameter}, [=](Canvas& canvas) {
                // With a diameter of 58, the radius is 25 and the disc reaches from 3 to 53. The
                // larger margin below leaves space for the shadow.
                const double radius = diameter / 2 - 4, lip = diameter * 0.05;
                const Point middle{diameter / 2, diameter / 2 - 1};
                drawPlate(canvas, disc(middle, radius), lip, tint, look);
                // The sign is drawn around the origin in units of the radius. It must be scaled
                // before it is moved, or its position would be scaled too.
                const Shape mark =
                    sign.scaled(radius).moved(middle.x, middle.y - lip / 2 + (look == Look::PRESSED ? lip / 2 : 0));
                canvas.rim(mark, diameter * 0.03, tint.edge);
                canvas.fill(mark, down({WHITE, 0xFFE9BE}));
            }};
}

std::vector<Picture> buttonFrames(const Size& size, const Tint& tint, const std::string& text) {
    std::vector<Picture> frames;
    // Only the position in the list tells the frames apart, so their order must stay. There is no
    // frame for the disabled state.
    for (const Look look : {Look::NORMAL, Look::HOVER, Look::PRESSED, Look::SELECTED})
        frames.push_back(button(size, tint, text, look));
    return frames;
}

Picture checkBox(double side, const Tint& tint, bool checked) {
    return {{side, side}, [=](Canvas& canvas) {
                // The box is designed on a grid of 18 units. With a side of 36 points, a unit is 2
                // points, and rims, corners and blurs grow along.
                const double unit = side / 18;
                const Shape box = rectangle(Box({side, side}).inset(1.5 * unit), 3.5 * unit);
                canvas.rim(box, unit, tint.edge);
                canvas.fill(box, down({0xEADCC2, IVORY, WHITE}));
                canvas.inner(box, {0, 1.2 * unit}, 1.5 * unit, Color(tint.edge, 0.5));
                // Both states share everything up to here, so the box doesn't jump when the mark
                // appears.
                if (!checked) return;
                const Shape mark = check().scaled(17 * unit).moved(side / 2 + unit, side / 2 - unit * 0.6);
                // The white rim keeps the mark apart from the dark frame where the two meet.
                canvas.rim(mark, unit * 1.1, WHITE);
                canvas.fill(mark, down({tint.main, tint.dark}));
            }};
}

Picture radioMark(double side, const Tint& tint, bool chosen) {
    return {{side, side}, [=](Canvas& canvas) {
                const double unit = side / 18;
                const Point middle{side / 2, side / 2};
                // The hole and its rim take up 8.2 of the 9 units between the centre and the
                // picture's border.
                const Shape hole = disc(middle, 7.2 * unit);
                canvas.rim(hole, unit, tint.edge);
                canvas.fill(hole, down({0xEADCC2, IVORY, WHITE}));
                canvas.inner(hole, {0, 1.2 * unit}, 1.5 * unit, Color(tint.edge, 0.5));
                if (!chosen) return;
                // With its line, the dot ends at 4.4 + 0.4 = 4.8 units, so a light ring remains up
                // to the hole's edge at 7.2.
                const Shape dot = disc(middle, 4.4 * unit);
                canvas.fill(dot, down({tint.light, tint.main, tint.dark}));
                canvas.line(dot, unit * 0.8, tint.edge);
                canvas.gloss(dot);
            }};
}

void drawFelt(Canvas& canvas, const Shape& shape, const Tint& tint) {
    // Felt doesn't reflect, so the lightest shade isn't used.
    canvas.fill(shape, outward({tint.main.mixed(tint.dark, 0.45), tint.dark, tint.dark.mixed(tint.edge, 0.75)}));
    // Two grains of different size overlap, a fine one and a fainter coarse one, so that the
    // surface looks less even.
    canvas.grain(shape, 0.09, 1);
    canvas.grain(shape, 0.05, 2.5);
    canvas.inner(shape, {0, 4}, 18, {0x000000, 0.55});
}

Picture chip(double diameter, const Tint& tint, const std::string& value) {
    return {{diameter, diameter}, [=](Canvas& canvas) {
                const double radius = diameter / 2 - 2;
                const Point middle{diameter / 2, diameter / 2 - 0.5};
                const Shape whole = disc(middle, radius);
                canvas.shadow(whole, {0, 1}, 1.5, {0x000000, 0.5});
                canvas.fill(whole, slanted({tint.light, tint.main, tint.dark}));
                // Six marks of 26 degrees, one every 60 degrees, leave gaps of 34 degrees. They
                // are drawn before the line and the bevel, which then run across them.
                for (int mark = 0; mark < 6; ++mark)
                    canvas.fill(slice(middle, radius, radius * 0.74, mark * 60 - 13, mark * 60 + 13),
                                down({WHITE, 0xE8DFD2}));
                canvas.line(whole, diameter * 0.02, tint.edge);
                canvas.bevel(whole, diameter * 0.03);

                const Shape face = disc(middle, radius * 0.64);
                canvas.shadow(face, {0, 0.5}, 1, Color(tint.edge, 0.8));
                canvas.fill(face, slanted({tint.main.lighter(0.2), tint.main, tint.dark}));
                canvas.line(face, diameter * 0.025, Color(GOLD.light, 0.9));
                if (value.empty()) return;

                Shape label = letters(value, diameter * 0.34);
                // A chip of 40 points has a radius of 18, so its label is at most 18.9 points wide
                // and stays within the inner disc, which is 23 points wide. Short labels keep
                // their size.
                label = label.scaled(std::min(1.0, radius * 1.05 / label.box().width)).moved(middle);
                canvas.rim(label, diameter * 0.025, tint.edge);
                canvas.fill(label, WHITE);
            }};
}

namespace {

/// The shades of a clay chip with this colour.
constexpr Tint clay(uint32_t color) {
    // The given colour stays the main one. The others mix it with 45% of white, 30% of black and
    // 75% of black.
    return {Color(color).lighter(0.45), color, Color(color).darker(0.3), Color(color).darker(0.75)};
}

// The keys are compared exactly, so a value must be the same double as the one written here. The
// result of a calculation may differ in its last digits and not be found.
const std::map<double, Tint> CHIP_TINTS{
    {0.01, clay(0xB9784A)},
    {0.05, clay(0x8FA3B5)},
    {0.25, clay(0x7A4A2E)},
    {0.5, clay(0xF3A6C0)},
    {1, SILVER},
    {5, RED},
    {10, BLUE},
    {25, GREEN},
    {100, COAL},
    {500, PURPLE},
    {1'000, clay(0xF7D62C)},
    {5'000, clay(0xE8610F)},
    {10'000, TURQUOISE},
    {50'000, clay(0xE0248C)},
    {100'000, clay(0x1F2F8A)},
    {500'000, clay(0x8C1030)},
    {1'000'000, clay(0xB7D92E)},
};
/// Chips from this value on have gold marks.
constexpr double GOLDEN = 10'000;

std::string chipFigures(double value) {
    // The largest unit is tested first. 2'500 becomes "2.5K", 1'000'000 becomes "1M" and 0.25
    // stays "0.25". The stream drops trailing zeros and keeps six significant digits.
    std::ostringstream text;
    if (value >= 1'000'000)
        text << value / 1'000'000 << "M";
    else if (value >= 1'000)
        text << value / 1'000 << "K";
    else
        text << value;
    return text.str();
}

void drawLyingChip(Canvas& canvas, const Size& size, const Tint& tint, const Paint& marks, const std::string& figures) {
    // A fifth of the height is the chip's side. In a picture of 50 by 40 points, the side is 8
    // points high and the upper face 48 by 30, which leaves 1 point free all around.
    const double thick = size.height * 0.2;
    const Box top{1, 1, size.width - 2, size.height - thick - 2};
    const Shape face = ellipse(top);
    // The side consists of the lower ellipse and a rectangle that joins it to the middle of the
    // upper one. Its upper part stays hidden under the face, which is drawn later.
    const Shape wall = face.moved(0, thick) + rectangle({top.x, top.centre().y, top.width, thick});
    canvas.fill(wall, across({tint.main, tint.dark, tint.dark.darker(0.3)}));
    // The marks on the side are plain upright bars over the whole height. The clip gives them the
    // curve of the lower edge.
    canvas.within(wall, [&] {
        for (const double at : {0.22, 0.64})
            canvas.fill(rectangle({size.width * at, 0, size.width * 0.15, size.height}), marks);
    });
    canvas.line(face.moved(0, thick), 0.8, tint.edge);

    const double radius = top.width / 2;
    canvas.fill(face, slanted({tint.light, tint.main, tint.dark}));
    // The marks are cut from a circle around the origin, then flattened and moved. A face of 48 by
    // 30 points needs the factor 0.625. Flattening after the move would shift them.
    for (int mark = 0; mark < 6; ++mark)
        canvas.fill(slice({}, radius, radius * 0.8, mark * 60 - 13, mark * 60 + 13)
                        .scaled(1, top.height / top.width)
                        .moved(top.centre()),
                    marks);
    canvas.line(face, 0.8, tint.edge);
    if (figures.empty()) return;
    const Shape label =
        letters(figures, 40).fitted(top.inset(radius * 0.25, top.height * 0.2, radius * 0.25, top.height * 0.2));
    canvas.rim(label, 1.2, tint.edge);
    canvas.fill(label, WHITE);
}

}  // namespace

std::vector<Picture> chips(const Size& size, const std::vector<double>& values, bool hasFigures) {
    std::vector<Picture> pictures;
    // The tint is looked up when the picture is drawn, not here. A value without an entry in
    // CHIP_TINTS makes that drawing throw std::out_of_range.
    for (const double value : values)
        pictures.push_back({size, [=](Canvas& canvas) {
                                drawLyingChip(canvas, size, CHIP_TINTS.at(value),
                                              value < GOLDEN ? down({WHITE, 0xE8DFD2}) : down({GOLD.light, GOLD.main}),
                                              hasFigures ? chipFigures(value) : "");
                            }});
    return pictures;
}

Picture chipStack(double diameter, const std::vector<Tint>& chips) {
    const double thick = diameter * 0.13, flat = 0.4;
    // The height holds one flat ellipse, the side of each chip and 8 points of margin. Three chips
    // of 100 points need 104 by 40 + 39 + 8 = 87 points. Without chips, the picture stays empty.
    const Size size{diameter + 4, diameter * flat + thick * double(chips.size()) + 8};
    return {size, [=](Canvas& canvas) {
                const double radius = diameter / 2, middle = size.width / 2;
                // The first chip lies at the bottom. Each further one covers the upper face of the
                // chip before it.
                for (size_t i = 0; i < chips.size(); ++i) {
                    const Tint& tint = chips[i];
                    // This is the height of the centre of the chip's lower ellipse. In a stack of
                    // three chips of 100 points, it is 61, 48 and 35, and the uppermost face
                    // begins at 35 − 13 − 20 = 2.
                    const double foot = size.height - 6 - radius * flat - thick * double(i);
                    // Gives the part of the side between two angles: along the lower rim in steps
                    // of 3 degrees, then back along the upper one.
                    const auto side = [&](double from, double to) {
                        return Shape::drawn([&](cairo_t* context) {
                            // Angles start at the left end with 0 and pass the front at 90 to the
                            // right end at 180. The sine is flattened like the ellipses, so the
                            // side meets the face without a gap.
                            const auto rim = [&](double degrees, double height) {
                                const double angle = degrees * DEGREE;
                                cairo_line_to(context, middle - radius * std::cos(angle),
                                              height + radius * flat * std::sin(angle));
                            };
                            for (double degrees = from; degrees <= to; degrees += 3) rim(degrees, foot);
                            for (double degrees = to; degrees >= from; degrees -= 3) rim(degrees, foot - thick);
                            cairo_close_path(context);
                        });
                    };
                    const Shape wall = side(0, 180);
                    // Only the lowest chip touches the table, so only it casts a shadow.
                    if (i == 0)
                        canvas.shadow(ellipse({2, foot - radius * flat, diameter, diameter * flat}), {2, 3}, 6,
                                      {0x2B0A10, 0.6});
                    canvas.fill(wall, across({tint.dark, tint.main, tint.main.lighter(0.35), tint.main,
                                              tint.dark.darker(0.2)}));
                    // Each chip is turned a little, so that the marks don't form columns: the
                    // first four chips get 0, 37, 29 and 21 degrees.
                    const double turn = double((i * 37) % 45);
                    for (double at = 4 + turn; at < 170; at += 45)
                        canvas.fill(side(at, at + 18), down({0xFFFDF2, 0xD8C9B4}));
                    canvas.line(wall, 0.7, Color(tint.edge, 0.8));

                    const Box top{middle - radius, foot - thick - radius * flat, diameter, diameter * flat};
                    canvas.fill(ellipse(top), slanted({tint.light, tint.main, tint.dark}));
                    // The chip above hides the rest of the face, so only the uppermost chip gets
                    // marks and an inner disc.
                    if (i + 1 < chips.size()) continue;
                    canvas.within(ellipse(top), [&] {
                        for (int mark = 0; mark < 8; ++mark)
                            canvas.fill(slice({}, radius, radius * 0.74, mark * 45 + 6, mark * 45 + 28)
                                            .scaled(1, flat)
                                            .moved(top.centre()),
                                        Color(0xFFF8EA));
                    });
                    // The vertical inset is flattened like the ellipse, so the ring between the
                    // two has the right perspective.
                    const Shape face =
                        ellipse(top.inset(radius * 0.34, radius * 0.34 * flat, radius * 0.34, radius * 0.34 * flat));
                    canvas.fill(face, slanted({tint.main.lighter(0.3), tint.main, tint.dark}));
                    canvas.line(face, 1, GOLD.light);
                    canvas.inner(ellipse(top), {0, 0.8}, 0.6, {0xFFFFFF, 0.8});
                }
            }};
}

Picture coin(double diameter) {
    return {{diameter, diameter}, [=](Canvas& canvas) {
                const double radius = diameter / 2 - 2;
                const Point middle{diameter / 2, diameter / 2 - 0.5};
                const Shape whole = disc(middle, radius), face = disc(middle, radius * 0.78);
                canvas.shadow(whole, {0, 1.2}, 2, {0x3A1404, 0.6});
                canvas.fill(whole, slanted({GOLD.light, GOLD.main, GOLD.dark}));
                canvas.line(whole, diameter * 0.03, GOLD.edge);
                // The gradient runs opposite to that of the whole coin, which makes the face look
                // recessed behind a raised border.
                canvas.fill(face, slanted({GOLD.dark, GOLD.main, GOLD.light}));
                canvas.inner(face, {0, diameter * 0.03}, diameter * 0.05, Color(GOLD.edge, 0.7));
                const Shape mark = crown().scaled(radius * 0.95, radius * 0.9).moved(middle);
                canvas.rim(mark, diameter * 0.02, GOLD.edge);
                canvas.fill(mark, down({WHITE, GOLD.light, GOLD.main}));
            }};
}

void drawBulb(Canvas& canvas, const Point& centre, double radius, double brightness) {
    // The glow is four times as wide as the bulb and fades to nothing at its edge, so no border
    // shows. The brightness changes only this glow; the bulb itself is drawn over it at full
    // strength.
    canvas.shine(brightness, [&] {
        canvas.fill(disc(centre, radius * 4),
                    outward({Color(0xFFC35A, 0.75), Color(0xFF9A3A, 0.22), Color(0xFF8020, 0)}));
    });
    canvas.fill(disc(centre, radius), outward({WHITE, 0xFFF3C4, 0xFFCB5E}));
}

void drawSparkle(Canvas& canvas, const Point& centre, double radius) {
    // Both parts only lighten what lies behind them, so a sparkle belongs on top of a finished
    // drawing.
    canvas.shine(1, [&] {
        canvas.fill(disc(centre, radius), outward({Color(0xFFF6D8, 0.7), Color(0xFFE9A8, 0)}));
        canvas.fill(star(centre, radius, 4, 0.12), Color(0xFFFFFF, 0.95));
    });
}

Picture parchment(const Size& size) {
    return {
        size, [=](Canvas& canvas) {
            const Shape frame = rectangle(Box(size).inset(4, 3, 4, 6), 22);
            canvas.shadow(frame, {0, 2}, 3, {0x14040C, 0.6});
            canvas.fill(frame, down({0x8E3A5C, 0x5A1E48, 0x3A1034}));
            canvas.bevel(frame, 2.5, 0.7);
            canvas.line(frame, 2, BRASS.edge);

            const Shape inlay = rectangle(frame.box().inset(5), 18);
            // Three strokes on one outline form a metal band. The widest reaches 5 + 2.25 = 7.25
            // points into the frame, just short of the paper, which begins at 7.5.
            canvas.line(inlay, 4.5, BRASS.edge);
            canvas.line(inlay, 3, slanted({BRASS.light, BRASS.main, BRASS.light, BRASS.dark, BRASS.light, BRASS.main}));
            canvas.line(inlay, 1, Color(WHITE, 0.55));

            const Shape paper = rectangle(frame.box().inset(7.5), 15);
            canvas.fill(paper, outward({0xFFFAEA, 0xFEF1D4, 0xF4DCAE}));
            canvas.within(paper, [&] {
                constexpr double STEP = 46;
                // Rows are 28.52 points apart, and odd ones shift by half a step of 23 points. The
                // sum of row and column runs through all four suits, so neighbours in a row
                // differ. The clip cuts the signs at the paper's edge.
                for (int row = 0; row * STEP * 0.62 < size.height; ++row)
                    for (int column = 0; column * STEP < size.width + STEP; ++column)
                        canvas.fill(suit(Suit((row + column) % 4))
                                        .scaled(STEP * 0.34)
                                        .moved((column + row % 2 * 0.5) * STEP, row * STEP * 0.62),
                                    Color(LIGHT_BROWN, 0.045));
            });
            // The shading follows the pattern, so the signs near the edge darken together with the
            // paper.
            canvas.inner(paper, {0, 0}, 20, Color(0xB87430, 0.42));
            canvas.inner(paper, {0, 2}, 4, Color(0x3E1408, 0.6));
            canvas.line(paper, 1.5, Color(0x3E1408, 0.8));
        }};
}

}  // namespace content
