/*
 * Paints the background of the loading screen and, as a separate picture, the logo. The scene is
 * stacked from back to front: wall, lit arch, curtains, counter, and finally cards, chips and
 * coins. The counter hides the lower ends of everything behind it, so those parts deliberately
 * reach a little below its back edge. Wall, arch and curtains follow the constant for that edge,
 * but the frame of the progress bar and the things on the table have fixed positions.
 */
#include <cmath>

#include "content/kit.h"

using namespace content;

// The loading screen at the start of the app. The app places the logo at 40 % of the height, the progress bar at 60 %,
// and black status texts below it over the whole width. Therefore, the counter in that area is light.

namespace {

constexpr Size STAGE{1136, 640};
// The counter's surface runs from its back edge at 372 to its front edge at 621. Its front fills
// the rest down to 640.
constexpr double COUNTER = 372, COUNTER_FRONT = 621, MIDDLE = STAGE.width / 2;
// The curtains end 4 below the back edge of the counter, where the brass strip drawn later covers
// the hem.
constexpr Curtain CURTAIN{.floor = COUNTER + 4, .tie = 286, .waist = 42, .top = 200, .foot = 26};

void drawWall(Canvas& canvas) {
    const Shape wall = rectangle({0, 0, STAGE.width, COUNTER + 10});
    canvas.fill(wall, down({0x1C0822, 0x3A1038, 0x6A1F4A, 0x9C3B4E}));
    // The grid reaches beyond the right edge, since odd rows are shifted by half a column. With
    // `row * 3`, a suit moves one column to the right in each row: suit 0 is in column 0 of row 0
    // and in column 1 of row 1.
    for (int row = 0; row < 14; ++row)
        for (int column = 0; column < 30; ++column)
            canvas.fill(suit(Suit((row * 3 + column) % 4)).scaled(13).moved((column + row % 2 * 0.5) * 40, row * 30),
                        Color(0xFFB46A, 0.05));
}

const Paint BRASS_BAND = slanted({BRASS.light, BRASS.dark, BRASS.light, BRASS.dark, BRASS.light});

/// The arch behind the logo, with rays of light and a row of bulbs.
void drawAlcove(Canvas& canvas) {
    // The centre of the ellipse is 60 below the back edge of the counter, so its widest part is
    // hidden and the visible part looks like an arch.
    const Point foot{MIDDLE, COUNTER + 60};
    // `grow` widens the arch evenly on all sides. Its half axes are 450 and 376, so the top is at
    // y = 56, and at 26 with `grow` = 30.
    const auto arch = [&](double grow) {
        return ellipse({foot.x - 450 - grow, foot.y - 376 - grow, 900 + 2 * grow, 752 + 2 * grow});
    };
    canvas.shadow(arch(30), {0, 6}, 34, {0x12020F, 0.85});
    canvas.fill(arch(30), down({0x8A3350, 0x5A1A40, 0x3A0F30}));
    canvas.inner(arch(30), {0, 5}, 8, {0x1A0414, 0.6});
    canvas.line(arch(28), 4, BRASS_BAND);

    canvas.fill(arch(0), outward({0x18A39E, 0x0B7A80, 0x07505E, 0x052C3A}));
    canvas.within(arch(0), [&] {
        canvas.shine(1, [&] {
            // Only even numbers are used, so 18 rays of 10 degrees alternate with gaps of the same
            // width.
            for (int ray = 0; ray < 36; ray += 2)
                canvas.fill(slice({MIDDLE, 268}, 640, 0, ray * 10 - 5, ray * 10 + 5),
                            outward({Color(0x7FF0D0, 0.42), Color(0x48C8B8, 0.2), Color(0x2AA8A8, 0.04)}));
            canvas.fill(ellipse({MIDDLE - 430, 50, 860, 430}),
                        outward({Color(0xFFDD9A, 0.7), Color(0xFFA860, 0.28), Color(0xFFA060, 0)}));
        });
    });
    canvas.inner(arch(0), {0, 8}, 30, {0x02141C, 0.9});
    canvas.line(arch(1), 4, BRASS_BAND);

    // 35 bulbs, 5.1 degrees apart, reach 86.7 degrees to either side of the top. The outermost
    // ones are already below the edge of the counter and are hidden by it.
    for (int bulb = -17; bulb <= 17; ++bulb) {
        const Point at = around({}, 1, bulb * 5.1);
        // The half axes 465 and 391 are those of the arch plus 15, so the bulbs sit in the middle
        // of the band, which is 30 wide. Odd bulbs are dimmer, and a remainder of -1 on the left
        // counts as odd too.
        drawBulb(canvas, {foot.x + 465 * at.x, foot.y + 391 * at.y}, 5, bulb % 2 ? 0.6 : 1);
    }
}

void drawCounter(Canvas& canvas) {
    const Shape top = rectangle({0, COUNTER, STAGE.width, COUNTER_FRONT - COUNTER});
    // The shadow goes upwards, onto the wall and the curtains behind the counter.
    canvas.shadow(top, {0, -4}, 14, {0x12020F, 0.75});
    canvas.fill(top, down({0xC98A52, 0xF0CFA0, 0xFBEBCB, 0xF9E3BC, 0xE6BC86}));
    canvas.within(top, [&] {
        // Reflections of the bulbs and the arch.
        canvas.fill(ellipse({MIDDLE - 420, COUNTER - 60, 840, 120}),
                    outward({Color(0x3FB0A0, 0.5), Color(0x3FB0A0, 0.25), Color(0x3FB0A0, 0)}));
        // The reflections get shorter towards the sides, from 96 in the middle to 64 for the
        // outermost ones.
        for (int bulb = -8; bulb <= 8; ++bulb)
            canvas.fill(ellipse({MIDDLE + bulb * 62 - 9, COUNTER - 30, 18, 96 - std::abs(bulb) * 4.0}),
                        outward({Color(0xFFFDF0, 0.8), Color(0xFFF3D0, 0)}));
        // This bright area is drawn over the reflections and lightens the surface for the black
        // texts.
        canvas.fill(ellipse({MIDDLE - 620, COUNTER - 10, 1240, 270}),
                    outward({Color(0xFFFDF2, 1), Color(0xFFF9E6, 0.75), Color(0xFFF0C8, 0)}));
        // The inlay is wider at the front than at the back, which makes the surface look flat.
        // With an inset of 12 its back edge runs from 64 to 1072 and its front edge from -4 to
        // 1140, so the front corners are just outside the picture.
        for (const double inset : {12.0, 18.0})
            canvas.line(polygon({{40 + inset * 2, COUNTER + inset},
                                 {STAGE.width - 40 - inset * 2, COUNTER + inset},
                                 {STAGE.width + 40 - inset * 3, COUNTER_FRONT - inset},
                                 {inset * 3 - 40, COUNTER_FRONT - inset}}),
                        inset > 15 ? 1 : 2, Color(0xB9772E, 0.45));
    });
    // The strip covers the back edge of the counter and the hem of the curtains at 376.
    canvas.fill(rectangle({0, COUNTER - 3, STAGE.width, 7}), down({BRASS.light, BRASS.main, BRASS.dark}));
    canvas.fill(rectangle({0, COUNTER_FRONT, STAGE.width, STAGE.height - COUNTER_FRONT}),
                down({0x6A2440, 0x3A1030, 0x1C0820}));
    canvas.fill(rectangle({0, COUNTER_FRONT - 3, STAGE.width, 5}), down({BRASS.light, BRASS.main, BRASS.edge}));
    // The frame of the progress bar.
    const Box bar{378, 384, 380, 40};
    const Shape frame = rectangle(bar.inset(-9), 12);
    canvas.shadow(frame, {0, 4}, 8, {0x5A2A0A, 0.7});
    canvas.fill(frame, BRASS_BAND);
    canvas.bevel(frame, 2);
    // The dark hole is 3 larger than the bar on each side and the frame 9 larger, so 6 of brass
    // remain visible.
    canvas.fill(rectangle(bar.inset(-3), 4), 0x2B0A10);
}

void drawTableThings(Canvas& canvas) {
    for (int i = 0; i < 4; ++i) {
        // The cards form a fan around 1.5, the middle of 0 to 3. The outer two lie 5 lower than
        // the inner two, and they lean from -21 to 21 degrees.
        const Point at{128.0 + i * 26, 362.0 + std::abs(i - 1.5) * 5};
        const double lean = -21 + i * 14;
        // The shadow gets the same turn and place as its card. It is drawn just before the card,
        // so it also falls on the card before.
        canvas.shadow(rectangle({-42, -59, 84, 118}, 8).turned(lean).moved(at), {2, 4}, 7, {0x2B0A10, 0.5});
        canvas.placeCentred(cardFace(25 - i, {84, 118}), at, 1, lean);
    }
    // The stacks come after the cards and cover their lower parts. In each group the nearer stack
    // is drawn later.
    canvas.place(chipStack(74, {RED, GOLD, RED, RED, GOLD}), {22, 344});
    canvas.place(chipStack(74, {BLUE, BLUE, GOLD}), {84, 378});
    canvas.place(chipStack(74, {GREEN, COAL, GREEN, GOLD, GREEN, COAL, GREEN}), {936, 318});
    canvas.place(chipStack(74, {PURPLE, GOLD, PURPLE, PURPLE}), {1010, 346});
    canvas.place(chipStack(74, {RED, GOLD}), {954, 384});
    for (const Point& coinAt : {Point{880, 408}, {908, 420}, {1056, 414}}) canvas.placeCentred(coin(34), coinAt);
    for (const Point& glint : {Point{905, 412}, {106, 388}, {975, 329}, {1046, 359}}) drawSparkle(canvas, glint, 13);
}

/// The name in bold gold letters on an arc, with the largest letters in the middle.
Picture logo() {
    constexpr Size SIZE{700, 236};
    return {SIZE, [=](Canvas& canvas) {
                constexpr double REACH = 312, HEIGHT = 96;
                const auto bend = [](const Point& point) {
                    // `share` runs from -1 to 1 across the name. Letters are stretched by 1.2 in
                    // the middle and 0.88 at the ends, and the ends are 20 lower. The upper edge
                    // at -48 therefore lies at 80.4 in the middle and 115.8 at the ends, the lower
                    // one at 195.6 and 200.2. So mainly the top is curved.
                    const double share = point.x / REACH, tall = 1.2 - 0.32 * share * share;
                    return Point{point.x + SIZE.width / 2, point.y * tall + 138 + 20 * share * share};
                };
                Shape name = letters("REDIVAVIZAZ", HEIGHT * 1.42, TITLE_FONT, 5);
                // The word is first brought to exactly 624 by 96, whatever the font yields,
                // because `bend` expects x between -312 and 312.
                name = name.scaled(2 * REACH / name.box().width, HEIGHT / name.box().height).bent(bend);
                // Closes the gaps between the letters.
                const Shape board = rectangle({-REACH + 8, -HEIGHT / 2 + 12, 2 * REACH - 16, HEIGHT - 24}).bent(bend);
                // The board is smaller than the name on all sides and is bent in the same way, so
                // it fills gaps without changing the outer contour much.
                const Shape plate = name + board;

                canvas.shadow(plate, {0, 10}, 18, {0x0A0210, 0.9});
                // The rims are stacked from wide to narrow, and each one leaves only a border of
                // the one before. The first is 7 lower and shows as the thickness of the plate.
                canvas.rim(plate.moved(0, 7), 16, down({0x9C5410, 0x4A1A06}));
                canvas.rim(plate, 16, down({GOLD.light, GOLD.main, GOLD.dark, GOLD.light}));
                canvas.rim(plate, 12, 0x1C0622);
                canvas.rim(plate.moved(0, -1), 11, down({0xA0307A, 0x5A1650, 0x2E0A34}));

                // A dark copy, 4 lower, gives the letters their depth. It has to come before the
                // gold face.
                canvas.rim(name.moved(0, 4), 3, 0x1C0622);
                canvas.fill(name.moved(0, 4), 0x8A3C08);
                canvas.fill(name, down({0xFFFBD0, 0xFFE46A, 0xFFC52E, 0xF08C14, 0xFFC94A}));
                canvas.inner(name, {0, 2}, 1.5, {0xFFFFFF, 0.95});
                canvas.inner(name, {0, -2.5}, 3, {0xA84A04, 0.7});

                // The crown is drawn after the name, so that it stands in front of the middle
                // letters.
                const Shape hat = crown().scaled(92, 70).moved(SIZE.width / 2, 44);
                canvas.shadow(hat, {0, 3}, 6, {0x0A0210, 0.8});
                canvas.rim(hat, 6, 0x2E0A34);
                canvas.fill(hat, down({0xFFFBD0, GOLD.light, GOLD.main, GOLD.dark}));
                canvas.bevel(hat, 2);
                for (const double x : {-22.0, 0.0, 22.0})
                    canvas.fill(disc({SIZE.width / 2 + x, 62}, 4.5), outward({0xFF9AB0, 0xE0244E, 0x8E0A30}));
                drawSparkle(canvas, {SIZE.width / 2 - 40, 24}, 15);
                drawSparkle(canvas, {92, 112}, 16);
                drawSparkle(canvas, {598, 176}, 13);
            }};
}

}  // namespace

void draw(Album& album) {
    album.picture("packaged/BackgroundHD.jpg",
                  {STAGE,
                   [](Canvas& canvas) {
                       drawWall(canvas);
                       drawAlcove(canvas);
                       for (const bool isRight : {false, true}) drawCurtain(canvas, CURTAIN, isRight);
                       // The counter has to follow the wall, arch and curtains to hide their lower
                       // ends, and the things on the table have to follow the counter.
                       drawCounter(canvas);
                       drawTableThings(canvas);
                   }},
                  2);
    album.picture("packaged/LogoHD.png", logo(), 2);
}
