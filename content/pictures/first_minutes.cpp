/*
 * Paints two stage-sized backgrounds and the small pictures that go with them, and files them in
 * an album under one folder. drawCasino and drawGallery compose their scenes from helpers for
 * lights, machines, chandeliers and portraits, working from the back wall forward. The other
 * functions return a Picture, which pairs a size with the code that draws it. Repeated items are
 * placed by arithmetic on loop counters, not by chance, so each run gives the same images. draw,
 * at the end, ties drawings to file names.
 */
#include <cmath>

#include "content/kit.h"

using namespace content;

// The pictures of the tutorial: two backgrounds, Kessa's speech bubble, and the examples that she shows.

namespace {

constexpr Size STAGE{1136, 640};

/// A blurred light: a large soft disc with a brighter rim.
void drawBlurredLight(Canvas& canvas, const Point& place, double radius, const Color& color, double strength) {
    // The opacity rises from the middle to the edge, which gives the look of a light out of focus,
    // and the second disc adds a halo that fades out at 1.9 times the radius. A strength of 1.6
    // makes the edge 0.88 opaque; beyond about 1.8 it would pass 1.
    canvas.fill(disc(place, radius),
                outward({color.faded(0.35 * strength), color.faded(0.4 * strength), color.faded(0.55 * strength)}));
    canvas.fill(disc(place, radius * 1.9), outward({color.faded(0.3 * strength), color.faded(0)}));
}

// The boxes are written for a machine of size 1 with its origin at the middle of its foot, so
// negative y goes up. at scales and places them; at size 0.95 the cabinet, 190 high, becomes
// 180.5. Corner radii do not pass through at and have to be multiplied by size separately.
void drawMachine(Canvas& canvas, double x, double floor, double size, const Tint& tint) {
    const auto at = [=](const Box& box) {
        return Box{x + box.x * size, floor + box.y * size, box.width * size, box.height * size};
    };
    canvas.fill(ellipse(at({-62, -14, 124, 30})), Color(BLACK, 0.35));
    canvas.fill(rectangle(at({-50, -190, 100, 190}), 14 * size), across({tint.edge, tint.dark, tint.dark, tint.edge}));
    canvas.fill(rectangle(at({-56, -236, 112, 58}), 22 * size), down({tint.light, tint.main, tint.dark}));
    canvas.shine(0.8, [&] {
        canvas.fill(ellipse(at({-110, -250, 220, 170})), outward({tint.light.faded(0.5), tint.light.faded(0)}));
    });
    canvas.fill(rectangle(at({-40, -166, 80, 62}), 6 * size), down({0xFFF3D8, 0xFFD9A0}));
    for (const double reel : {-26.0, 0.0, 26.0})
        canvas.fill(rectangle(at({reel - 10, -156, 20, 42}), 4 * size), Color(tint.main, 0.75));
    canvas.fill(rectangle(at({-44, -92, 88, 18}), 6 * size), down({tint.light, tint.dark}));
}

// Hangs from the upper edge of the stage: the rod runs from y 0 down to place, so place.y is also
// its length.
void drawChandelier(Canvas& canvas, const Point& place, double size) {
    canvas.shine(0.9, [&] {
        canvas.fill(disc(place, 190 * size), outward({Color(0xFFC46A, 0.55), Color(0xFFA040, 0)}));
    });
    canvas.fill(rectangle({place.x - 2, 0, 4, place.y}), BRASS.dark);
    // The lower ring has 7 bulbs and the upper one 5, raised by 34. The square of bulb lifts the
    // outer bulbs, so that each ring curves upwards: at size 1 the third bulb from the middle is
    // 22.5 higher.
    for (int ring = 0; ring < 2; ++ring)
        for (int bulb = -3 + ring; bulb <= 3 - ring; ++bulb)
            drawBlurredLight(canvas,
                             {place.x + bulb * 26 * size, place.y - ring * 34 * size + bulb * bulb * -2.5 * size},
                             11 * size, 0xFFE6A8, 1.6);
}

void drawCasino(Canvas& canvas) {
    const Shape stage = rectangle({0, 0, STAGE.width, STAGE.height});
    canvas.fill(stage, down({0x2A0A3A, 0x5A1A5A, 0x8A2E62, 0x6A2050}));
    // Arches along the wall, with a carpet in front of them.
    for (int arch = 0; arch < 7; ++arch) {
        // Seven arches, 178 apart, start at -60, so the first is cut by the stage's edge. A radius
        // of 70 on a width of 140 makes the top a half circle. The lower corners are rounded as
        // well, but the carpet, which starts at 448, hides them.
        const double x = arch * 178.0 - 60;
        const Shape opening = rectangle({x, 150, 140, 380}, 70);
        canvas.rim(opening, 7, down({BRASS.main, BRASS.dark}));
        canvas.fill(opening, down({0x2A0E4A, 0x7A2A6A, 0xE07A5A}));
    }
    canvas.fill(rectangle({0, 448, STAGE.width, 192}), down({0x4A0F3C, 0x7A1A48, 0x3A0A30}));
    for (int row = 0; row < 4; ++row)
        for (int column = -1; column < 12; ++column) {
            // The diamonds grow from 26 to 62 and the rows move apart, at y 474, 503, 550 and 615,
            // so the carpet seems to come towards the viewer. Odd rows shift by half a step.
            const double size = 26 + row * 12;
            canvas.fill(polygon({{-size, 0}, {0, -size * 0.34}, {size, 0}, {0, size * 0.34}})
                            .moved(568 + (column - 5.5 + row % 2 * 0.5) * size * 2.9, 474 + row * row * 9.0 + row * 20),
                        Color(GOLD.main, 0.16));
        }
    // The loop below picks one colour for each machine by its index, so the list needs at least as
    // many entries as the loop has turns, now 8.
    constexpr Tint MACHINES[] = {ORANGE, PURPLE, TURQUOISE, RED, BLUE, GOLD, PURPLE, ORANGE};
    for (int machine = 0; machine < 8; ++machine)
        drawMachine(canvas, 40 + machine * 152.0, 476 + machine % 2 * 14.0, 0.95, MACHINES[machine]);
    drawChandelier(canvas, {240, 92}, 1);
    drawChandelier(canvas, {900, 84}, 1.1);
    // fmod wraps the steps of 287 and 131 into the stage's width and a band from y 40 to 420,
    // which spreads the lights without visible rows. Radii go through 9, 15, 21 and 27, and every
    // third light is pink.
    for (int light = 0; light < 26; ++light)
        drawBlurredLight(canvas, {std::fmod(light * 287.0, 1136), 40 + std::fmod(light * 131.0, 380)},
                         9 + light % 4 * 6, light % 3 ? Color(0xFFC46A) : Color(0xFF7AB0), 0.55);
    // The dark border comes last, so that it also dims the lights and machines near the edges.
    canvas.inner(stage, {}, 160, {0x14041C, 0.85});
}

/// A framed portrait on the wall.
void drawPortrait(Canvas& canvas, const Box& box, int guest) {
    // The ground repeats after 6 guests and the headgear after 3: a hat, a crown or a bun. As 6 is
    // a multiple of 3, guest 6 looks like guest 0 again, apart from the size of the frame.
    constexpr Tint GROUNDS[] = {TURQUOISE, ORANGE, GREEN, BLUE, PURPLE, GOLD};
    const Tint& ground = GROUNDS[guest % std::size(GROUNDS)];
    const Shape frame = rectangle(box, 8), picture = rectangle(box.inset(13), 3);
    canvas.shadow(frame, {0, 8}, 14, {0x1A0410, 0.7});
    canvas.fill(frame, slanted({BRASS.light, BRASS.main, BRASS.dark, BRASS.main}));
    canvas.line(frame, 2, BRASS.edge);
    canvas.fill(picture, outward({ground.light, ground.main, ground.dark}));
    // The shoulders extend below the picture, to about 1.29 times the height of the box, and are
    // cut off here. Sizes follow from the box's height: at 150 the unit is 24 and the head's point
    // lies 67.5 below the top.
    canvas.within(picture, [&] {
        const Point head{box.centre().x, box.y + box.height * 0.45};
        const double size = box.height * 0.16;
        const Color shade(ground.edge, 0.85);
        canvas.fill(ellipse({head.x - size * 2.1, head.y + size * 1.25, size * 4.2, size * 4}), shade);
        canvas.fill(ellipse({head.x - size, head.y - size * 1.2, size * 2, size * 2.5}), shade);
        if (guest % 3 == 0) {
            canvas.fill(ellipse({head.x - size * 1.9, head.y - size * 1.2, size * 3.8, size * 0.6}), shade);
            canvas.fill(rectangle({head.x - size, head.y - size * 2.3, size * 2, size * 1.5}, 4), shade);
        } else if (guest % 3 == 1) {
            canvas.fill(crown().scaled(size * 2.1, size * 1.4).moved(head.x, head.y - size * 1.6), shade);
        } else {
            canvas.fill(disc({head.x, head.y - size * 1.5}, size * 0.7), shade);
        }
    });
    canvas.line(picture, 2, BRASS.edge);
}

void drawGallery(Canvas& canvas) {
    const Shape stage = rectangle({0, 0, STAGE.width, STAGE.height});
    canvas.fill(stage, down({0x7A2250, 0x9A3058, 0x7A2250}));
    // Diamonds 82 apart, with odd rows shifted by 41, half a step, form the wallpaper. At an
    // opacity of 0.10 they stay behind the portraits.
    for (int row = 0; row < 8; ++row)
        for (int column = 0; column < 15; ++column)
            canvas.fill(suit(Suit::DIAMONDS).scaled(26, 40).moved(column * 82.0 + row % 2 * 41, row * 74.0 + 20),
                        Color(0xFFC0A0, 0.10));
    // x, y, width and height of each frame. The last two reach beyond the stage's width of 1136
    // and are cut by its edge. The lowest frames end at 576, above the brass strip at 588.
    const Box PORTRAITS[] = {{22, 60, 130, 160},   {20, 270, 130, 160},  {438, 430, 120, 140},
                             {596, 424, 130, 150}, {764, 436, 120, 136}, {924, 420, 140, 156},
                             {318, 24, 96, 112},   {1080, 90, 130, 160}, {1084, 290, 130, 150}};
    for (int guest = 0; const Box& box : PORTRAITS) drawPortrait(canvas, box, guest++);
    canvas.fill(rectangle({0, 592, STAGE.width, 48}), down({WOOD.light, WOOD.main, WOOD.dark}));
    canvas.fill(rectangle({0, 588, STAGE.width, 5}), down({BRASS.light, BRASS.dark}));
    canvas.shine(0.7, [&] {
        canvas.fill(ellipse({100, -260, 936, 800}), outward({Color(0xFFB070, 0.5), Color(0xFFB070, 0)}));
    });
    canvas.inner(stage, {}, 150, {0x20061A, 0.8});
}

// ---------------------------------------------------------------- speech bubble and examples

constexpr double BUBBLE_EDGE = 3;
// Shared by bubble and lip, as is the width of the edge. Both pictures have to use the same
// values, or a seam shows where the tip joins the bubble.
constexpr Color BUBBLE = 0xFFFDF6;

Picture bubble() {
    return {{160, 140}, [](Canvas& canvas) {
                // The inset keeps the body away from the picture's borders, so the rim and the
                // soft shadow have space and are not cut off.
                const Shape body = rectangle(Box({160, 140}).inset(8, 6, 8, 12), 34);
                canvas.shadow(body, {0, 4}, 7, {0x14040C, 0.6});
                canvas.rim(body, BUBBLE_EDGE, GOLD.dark);
                canvas.fill(body, BUBBLE);
            }};
}

/// The tip of the speech bubble. Its right end has no outline, because it joins the bubble.
Picture lip() {
    return {{62, 64}, [](Canvas& canvas) {
                // The path runs on to x 80, although the picture is 62 wide, so the rim at the
                // tail's right end falls outside the image.
                const Shape tail = Shape::drawn([](cairo_t* context) {
                    cairo_move_to(context, 80, 8);
                    cairo_line_to(context, 58, 8);
                    cairo_curve_to(context, 44, 14, 26, 14, 6, 6);
                    cairo_curve_to(context, 18, 28, 36, 48, 58, 56);
                    cairo_line_to(context, 80, 56);
                    cairo_close_path(context);
                });
                canvas.rim(tail, BUBBLE_EDGE, GOLD.dark);
                canvas.fill(tail, BUBBLE);
                // Paints over the rim along the top and bottom of the last 4 visible points, x 58
                // to 62, leaving plain bubble colour where the two pictures meet.
                canvas.fill(rectangle({58, 0, 10, 64}), BUBBLE);
            }};
}

/// The part of the lobby's upper bar that shows the player's progress.
Picture hudSample() {
    // A painted example with fixed values; it reads no real progress.
    return {{700, 110}, [](Canvas& canvas) {
                const Shape bar = rectangle(Box({700, 110}).inset(8, 6, 8, 12), 22);
                canvas.shadow(bar, {}, 8, {GOLD.main, 0.9});
                canvas.rim(bar, 4, down({GOLD.light, GOLD.main, GOLD.dark}));
                canvas.fill(bar, down({0x7A2A66, 0x4A1440, 0x2A0A2A}));
                canvas.gloss(bar, 0.4);

                const Shape shield = star({70, 52}, 34, 8, 0.82);
                canvas.rim(shield, 2, GOLD.edge);
                canvas.fill(shield, down({GOLD.light, GOLD.main, GOLD.dark}));
                canvas.fill(disc({70, 52}, 22), down({0x9A3A76, 0x4A1440}));
                drawTitle(canvas, letters("7", 30).moved(70, 52), GOLD, 1.5);
                const Shape groove = rectangle({114, 34, 240, 36}, 10);
                canvas.fill(groove, 0x14040F);
                // The bar lies 4 inside the groove and fills 160 of the 232 points available,
                // about 69 percent. The brass line is drawn afterwards, so it stays unbroken
                // around the groove.
                canvas.fill(rectangle({118, 38, 160, 28}, 8), down({TURQUOISE.light, TURQUOISE.main, TURQUOISE.dark}));
                canvas.line(groove, 2.5, BRASS.main);
                drawTitle(canvas, letters("XP 1,250", 22).moved(234, 52), SILVER, 2);

                const Shape points = star({420, 54}, 30);
                canvas.rim(points, 2, PURPLE.edge);
                canvas.fill(points, down({PURPLE.light, PURPLE.main}));
                drawTitle(canvas, letters("RP 340", 32).moved(530, 52), GOLD, 2.5);
                drawSparkle(canvas, {640, 40}, 16);
                drawSparkle(canvas, {622, 70}, 9);
            }};
}

// The drawing captures by value, so it holds its own copies of the two tints and does not depend
// on the local variables of this function after it returns.
Picture owl() {
    constexpr Tint FEATHERS{0xE8B070, 0xB06A34, 0x74401E, 0x2E1408}, BELLY{0xFFF0D0, 0xF6D8A0, 0xD8A868, 0x5A3414};
    return {
        {150, 160}, [=](Canvas& canvas) {
            for (const double side : {-1.0, 1.0}) {
                // Wing and foot are measured from the owl's middle line. They are mirrored first
                // and then moved by 75, half the picture's width; the other order would throw the
                // left side out of the picture.
                const auto half = [=](const Shape& shape) { return shape.scaled(side, 1).moved(75, 0); };
                drawBody(canvas, half(smooth({{34, 70}, {58, 84}, {56, 124}, {36, 138}})), FEATHERS, 0);
                drawBody(canvas, half(ellipse({8, 138, 22, 12})), ORANGE, 0);
            }
            drawBody(
                canvas,
                smooth(
                    {{75, 40}, {114, 34}, {122, 62}, {118, 112}, {98, 142}, {52, 142}, {32, 112}, {28, 62}, {36, 34}}),
                FEATHERS, 0.3);
            const Shape belly = ellipse({47, 86, 56, 54});
            canvas.fill(belly, down({BELLY.light, BELLY.main, BELLY.dark}));
            // The rows hold 3, 4 and 3 feathers. The middle row starts half a step further left,
            // at x 54 instead of 61, so its arcs sit between those of its neighbours.
            for (int row = 0; row < 3; ++row)
                for (int feather = 0; feather < 3 + row % 2; ++feather)
                    canvas.line(slice({75 + (feather - 1 - row % 2 * 0.5) * 14, 100.0 + row * 11}, 5, 5, 110, 250), 2,
                                Color(FEATHERS.main, 0.7));
            for (const double x : {54.0, 96.0}) {
                canvas.fill(disc({x, 66}, 21), BELLY.light);
                canvas.fill(disc({x, 66}, 14), GOLD.main);
                canvas.fill(disc({x, 66}, 9), INK);
                canvas.fill(disc({x + 3.5, 62}, 3.5), WHITE);
                canvas.line(disc({x, 66}, 20), 3.4, 0x5A2A10);
            }
            // Bridge of the spectacles. The rings around the eyes have radius 20 and end at x 74
            // and 76, so a line from 72 to 78 closes the gap.
            canvas.line(polygon({{72, 62}, {78, 62}}), 3.4, 0x5A2A10);
            drawBody(canvas, polygon({{67, 74}, {83, 74}, {75, 90}}), ORANGE, 0);
            // A scholar's hat.
            drawBody(canvas, rectangle({48, 22, 54, 18}, 5), COAL, 0);
            drawBody(canvas, polygon({{75, 4}, {130, 20}, {75, 36}, {20, 20}}), COAL, 0);
            // The cord goes down to y 48 and back up by the same way, so closing the outline adds
            // no slanting line across the hat. The ball below covers its end.
            canvas.line(polygon({{75, 20}, {118, 28}, {118, 48}, {118, 28}}), 2.5, GOLD.main);
            canvas.fill(disc({118, 50}, 5), GOLD.main);
        }};
}

}  // namespace

// The two backgrounds fill the whole stage and can be JPEG files. The bubble, its tip and the owl
// leave parts of their pictures empty and need PNG, because JPEG has no transparency.
void draw(Album& album) {
    const std::string folder = PACKAGES + "dialog/ftu/";
    // Half the resolution, because the app shows the backgrounds at twice their size.
    album.picture(folder + "casino_bg.jpg", {STAGE, drawCasino}, 1);
    album.picture(folder + "avatar_bg.jpg", {STAGE, drawGallery}, 1);
    album.picture(folder + "speechbubble.png", bubble());
    album.picture(folder + "bubble_lip.png", lip());
    album.picture(folder + "hud_sampler.png", hudSample());
    album.picture(folder + "owl.png", owl());
    album.picture(folder + "optin_button.png", button({290, 84}, GREEN, "OPT IN"));
    album.picture(folder + "nothanks_button.png", button({290, 84}, COAL, "NO THANKS"));
}
