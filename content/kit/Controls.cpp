/*
 * Draws the controls around a game, such as bars, drawers, buttons and pop-ups, with the colours,
 * typeface, material and edging of a style. Functions that return a picture only wrap up its
 * drawing, which runs later with copies of their arguments. Panels share one routine for shadow,
 * material, shading and edging, and buttons with text get a title on a blank plate. The functions
 * at the end pair pictures with the names under which they are passed on or stored.
 */
#include "content/kit/Controls.h"

#include <algorithm>

namespace content {

GameStyle GameStyle::house() {
    return {.face = TITLE_FONT,
            .lettering = {0xFFF7DC, 0xFFE9A8, 0xE0B45A, 0x2A1018},
            .panel = WOOD,
            .button = TURQUOISE,
            .light = CANDLE,
            .material = [](Canvas& canvas, const Shape& shape) { drawPlanks(canvas, shape, WOOD, 37); },
            .edging = [](Canvas& canvas, const Shape& outline,
                         double width) { metalEdging(canvas, outline, width, BRASS); }};
}

// The order of the layers matters: the material covers the shadow inside the shape, the shading
// lies on the material, and the edging hides the outline where they meet.
void drawPanel(Canvas& canvas, const GameStyle& style, const Shape& shape, double edge) {
    canvas.shadow(shape, {0, 3}, 8, {0x000000, 0.6});
    // A material may draw beyond the shape, as the planks do, so it needs the clip.
    canvas.within(shape, [&] { style.material(canvas, shape); });
    canvas.inner(shape, {0, -5}, 10, {0x000000, 0.45});
    // The offset grows with the edge, because the edging covers the outermost part. Metal edging
    // of the width 6 has a stroke of 9 and reaches 4.5 points inward, so light with an offset of 8
    // still shows.
    canvas.inner(shape, {0, edge + 2}, 4, {0xFFFFFF, 0.3});
    style.edging(canvas, shape, edge);
}

void drawWords(Canvas& canvas, const GameStyle& style, const std::string& text, const Box& box, double rim) {
    // The letter size of 40 is only a starting point. Fitting the shape to the box sets the final
    // one.
    drawTitle(canvas, letters(text, 40, style.face).fitted(box), style.lettering, rim);
}

void metalEdging(Canvas& canvas, const Shape& outline, double width, const Tint& tint) {
    // The three strokes follow the same outline, from the widest to the narrowest. A width of 6
    // gives 9, 6 and 1.5 points, so the dark stroke shows 1.5 points on either side of the metal.
    canvas.line(outline, width + 3, tint.edge);
    canvas.line(outline, width, down({tint.light, tint.main, tint.light, tint.dark, tint.main, tint.light}));
    canvas.line(outline, width * 0.25, Color(WHITE, 0.6));
}

void ropeEdging(Canvas& canvas, const Shape& outline, double width, const Tint& tint) {
    canvas.line(outline, width + 3, tint.edge);
    canvas.line(outline, width, down({tint.light, tint.main}));
    // Marks and gaps are shares of the width, so the twist looks alike at any thickness: 2.1 and
    // 5.4 points for a width of 6.
    canvas.dashes(outline, width, tint.dark, width * 0.35, width * 0.9);
}

// ---------------------------------------------------------------- controls

namespace {

constexpr Size SCORE{274, 44};

// Like the minus and the speaker, this sign lies around the origin within a square of side 1.
// Whoever draws it scales it.
Shape list() {
    return rectangle({-0.42, -0.4, 0.84, 0.2}, 0.1) + rectangle({-0.42, -0.1, 0.84, 0.2}, 0.1) +
           rectangle({-0.42, 0.2, 0.84, 0.2}, 0.1);
}
Shape plus() { return cross().turned(45); }
Shape minus() { return rectangle({-0.5, -0.13, 1, 0.26}, 0.06); }

Shape speaker() { return polygon({{-0.5, -0.16}, {-0.28, -0.16}, {0, -0.42}, {0, 0.42}, {-0.28, 0.16}, {-0.5, 0.16}}); }

Picture soundSwitch(const GameStyle& style, const Size& size, bool isOn) {
    return {size, [=](Canvas& canvas) {
                canvas.place(plate(style, size, "", isOn ? Look::NORMAL : Look::DISABLED), {});
                const Point middle{size.width / 2, size.height / 2 - 2};
                // The speaker and its waves or cross become one shape, so they share one rim, one
                // shadow and one gradient. Each wave is 4.4 points thick, the inner one from 10.8
                // to 15.2 points.
                Shape sign = speaker().scaled(40).moved(middle.x - 8, middle.y);
                if (isOn)
                    for (const double radius : {13.0, 21.0})
                        sign = sign + slice({middle.x - 4, middle.y}, radius + 2.2, radius - 2.2, 50, 130);
                else
                    sign = sign + cross().scaled(18).moved(middle.x + 16, middle.y);
                drawTitle(canvas, sign, style.lettering, 2.4);
            }};
}

}  // namespace

Picture plate(const GameStyle& style, const Size& size, const std::string& text, Look look) {
    return {size, [=](Canvas& canvas) {
                // The button gets no text here, because it would not set it in the style's
                // typeface.
                canvas.place(button(size, style.button, "", look), {});
                if (text.empty()) return;
                const Box room =
                    Box(size).inset(size.width * 0.1, size.height * 0.24, size.width * 0.1, size.height * 0.31);
                // All buttons use the letter size of "PAY TABLE", because they appear side by side. Only longer texts
                // have smaller letters.
                const Shape usual = letters("PAY TABLE", 40, style.face);
                // This is the size at which the sample fills the room. If fitting makes it 1.2
                // times as high, the result is 48.
                const double letterSize = 40 * usual.fitted(room).box().height / usual.box().height;
                const Shape words = letters(text, letterSize, style.face);
                // On a plate 240 points wide, the limit is 201.6 points, so words 252 points wide
                // are scaled by 0.8. Shorter words keep the common size.
                const double scale = std::min(1.0, 0.84 * size.width / words.box().width);
                drawTitle(canvas, words.scaled(scale).moved(room.centre()), style.lettering, 2.2);
            }};
}

std::vector<Picture> plates(const GameStyle& style, const Size& size, const std::string& text) {
    return {plate(style, size, text), plate(style, size, text, Look::PRESSED)};
}

Picture well(const GameStyle& style, const Size& size) {
    return {size, [=](Canvas& canvas) {
                // The margin of 4 holds the outer half of the edging. The stroke of metal edging
                // is 3 + 3 = 6 points wide here and reaches 3 points outward.
                const Shape hole = rectangle(Box(size).inset(4), size.height * 0.3);
                canvas.fill(
                    hole, down({Color(style.panel.edge.darker(0.75), 0.9), Color(style.panel.edge.darker(0.4), 0.9)}));
                canvas.inner(hole, {0, 3}, 5, {0x000000, 0.8});
                style.edging(canvas, hole, 3);
            }};
}

Picture drawer(const GameStyle& style, const Size& size) {
    // The negative inset puts the lower edge 30 points outside the picture. The round corners
    // there, with a radius of 22, are cut off, so the drawer seems to continue below the stage.
    return {size, [=](Canvas& canvas) { drawPanel(canvas, style, rectangle(Box(size).inset(6, 8, 6, -30), 22), 5); }};
}

Picture optionsPanel(const GameStyle& style, int entries, double width) {
    // Two entries, for example, need 36 + 160 = 196 points.
    const Size size{width, 36 + 80.0 * entries};
    // This mirrors the drawer: here the upper edge lies outside the picture.
    return {size, [=](Canvas& canvas) { drawPanel(canvas, style, rectangle(Box(size).inset(6, -30, 6, 8), 22), 5); }};
}

Picture topBar(const GameStyle& style, const std::vector<double>& wells) {
    constexpr Size SIZE{1136, 74};
    return {SIZE, [=](Canvas& canvas) {
                // Of the four edges, only the lower one is inside the picture, at −20 + 82 = 62.
                // The 12 points below it hold the edging and the shadow.
                drawPanel(canvas, style, rectangle({-20, -20, SIZE.width + 40, 82}), 6);
                // A field centred at 300 starts at 300 − 137 = 163. All fields reach from 8 to 52
                // in height, above the bar's edge.
                for (const double middle : wells)
                    canvas.place(well(style, SCORE), {middle - SCORE.width / 2, 30 - SCORE.height / 2});
            }};
}

Picture quitButton() { return roundButton(58, RED, cross()); }

Picture spinButton(const GameStyle& style, double diameter) {
    constexpr double SIDE = 180;
    // The numbers below belong to a button of 180 points. The picture returned at the end scales
    // this one as a whole, by 0.5 for a diameter of 90, so none of them depends on the diameter.
    const Picture usual{{SIDE, SIDE}, [=](Canvas& canvas) {
                            const Point middle{SIDE / 2, SIDE / 2};
                            const Shape socket = disc(middle, 83), dome = disc(middle, 66);
                            canvas.shadow(socket, {0, 2}, 7, {0x000000, 0.7});
                            canvas.within(socket, [&] { style.material(canvas, socket); });
                            canvas.inner(socket, {0, 0}, 10, {0x000000, 0.5});
                            style.edging(canvas, socket, 6);
                            // The dome ends at 66 + 4 = 70 points with its rim. Up to the socket's
                            // outline at 83, a ring remains where the material and the edging
                            // show.
                            canvas.rim(dome, 4, style.button.edge);
                            canvas.fill(dome, down({style.button.light, style.button.main, style.button.dark}));
                            canvas.inner(dome, {0, -10}, 18, Color(style.button.edge, 0.7));
                            canvas.inner(dome, {0, 3}, 3, {0xFFFFFF, 0.8});
                            canvas.fill(ellipse({middle.x - 50, middle.y - 62, 100, 62}),
                                        down({Color(WHITE, 0.62), Color(WHITE, 0.04)}));
                        }};
    return {{diameter, diameter}, [=](Canvas& canvas) {
                canvas.placeCentred(usual, {diameter / 2, diameter / 2}, diameter / SIDE);
            }};
}

Picture popup(const GameStyle& style, const Size& size) {
    return {size, [=](Canvas& canvas) {
                const Shape body = rectangle(Box(size).inset(12, 9, 12, 14), 30);
                // The glow must come before the panel, which covers its inner part.
                canvas.shadow(body, {0, 0}, 14, Color(style.light, 0.8));
                drawPanel(canvas, style, body, 8);
                const Shape page = rectangle(body.box().inset(18), 18);
                // The page is translucent, so the material still shows through faintly.
                canvas.fill(page, outward({Color(style.panel.edge.darker(0.3), 0.72),
                                           Color(style.panel.edge.darker(0.6), 0.85)}));
                canvas.inner(page, {0, 3}, 7, {0x000000, 0.8});
                for (const Point& corner : {Point{30, 27}, {size.width - 30, 27}}) drawSparkle(canvas, corner, 16);
            }};
}

Picture optionsButton(const GameStyle& style) { return roundButton(58, style.button, list()); }

std::vector<Picture> audioToggle(const GameStyle& style, const Size& size) {
    // The order matters: addTableButtons() stores the first picture as 0001 and the second as
    // 0002.
    return {soundSwitch(style, size, true), soundSwitch(style, size, false)};
}

void addBetControls(const GameStyle& style, const std::function<void(const std::string&, const Picture&)>& add,
                    double panelHeight) {
    // The strip for messages is made for this width: it runs from 34 to 606 and so leaves 34
    // points on either side.
    const Picture panel = drawer(style, {640, panelHeight});
    add("BetPanel", {panel.size, [=](Canvas& canvas) {
                         panel.draw(canvas);
                         // The game writes messages at the upper edge. They need a dark background on every material.
                         canvas.fill(rectangle({34, 14, 572, 28}, 14), Color(style.panel.edge.darker(0.6), 0.72));
                     }});
    add("ValuePanel", well(style, {250, 56}));
    add("PlusButton", roundButton(76, GREEN, plus()));
    add("MinusButton", roundButton(76, ORANGE, minus()));
    add("BetMaxButton", plate(style, {240, 66}, "MAX BET"));
    // The arrow is turned before it is scaled, so 56 applies to the final width and 34 to the
    // final height. The other order would swap them.
    add("Arrow", {{74, 46}, [=](Canvas& canvas) {
                      drawTitle(canvas, arrow().turned(90).scaled(56, 34).moved(37, 22), style.lettering, 4);
                  }});
}

void addTableButtons(Atlas& atlas, const GameStyle& style) {
    const std::string prefix = "Phone_RedivAvizaz_Slot_";
    const std::vector<Picture> sound = audioToggle(style, {92, 60});
    atlas.add(prefix + "QuitButton", quitButton());
    atlas.add(prefix + "OptionsButton", optionsButton(style));
    atlas.add(prefix + "OptionsPanelShort", optionsPanel(style, 2, 110));
    atlas.add(prefix + "AudioToggle0001", sound[0]);
    atlas.add(prefix + "AudioToggle0002", sound[1]);
}

}  // namespace content
