/*
 * Paints the pictures of the daily wheel and its win panel and sorts them into three atlases. A
 * picture is a size paired with a function that paints on a canvas; draw() at the end collects
 * them under their names. Later strokes cover earlier ones, so the order of calls inside a picture
 * is its order of layers. The wheel is split into a turning and a fixed picture, which share HUB
 * and the radii and must keep fitting together. The number of fields and the panel's layout come
 * from the progress namespace. Scattered lamps and coins get their places from loop counters, so
 * every run gives the same result.
 */
#include <cmath>

#include "content/kit.h"
#include "content/kit/Stage.h"
#include "src/progress/WinPanel.h"

using namespace content;
using progress::WinPanel;

// The daily wheel, which returning players see first, and its stage.

namespace {

constexpr Size STAGE{1136, 640}, SQUARE{600, 600};
// The middle of SQUARE. The wheel has to turn about the centre of its picture, so a change to one
// of them needs a change to the other.
constexpr Point HUB{300, 300};
/// The radii of the centre button, of the prize fields and of the ring with the bulbs.
constexpr double CENTRE = 62, FIELDS = 250, RING = 286;
// Keep this even: overlay() draws odd and even bulbs differently, and with an odd number the last
// bulb and bulb 0 would be neighbours of the same kind. 30 bulbs stand 12 degrees apart.
constexpr int BULBS = 30;
constexpr double FIELD_DEGREES = 360.0 / progress::WHEEL_FIELDS;

constexpr Tint GLASS_PLUM{0xE48AE0, 0x9A2F94, 0x5E1464, 0x2A0630}, GLASS_TEAL{0x86F2E4, 0x17998F, 0x0A5A62, 0x032A32};

// The two thin lines lie 3 inside each edge, so the ring must be clearly wider than 6. The
// narrower one in overlay(), from 66 to 54, has them at 63 and 57.
void brassRing(Canvas& canvas, const Point& middle, double outer, double inner) {
    const Shape body = ring(middle, outer, inner);
    canvas.fill(body, slanted({BRASS.light, BRASS.main, BRASS.dark, BRASS.main, BRASS.light, BRASS.dark}));
    for (const double radius : {outer, inner}) canvas.line(disc(middle, radius), 1.8, BRASS.edge);
    canvas.line(disc(middle, outer - 3), 1.5, Color(WHITE, 0.55));
    canvas.line(disc(middle, inner + 3), 1.5, Color(BRASS.edge, 0.5));
}

// ---------------------------------------------------------------- background

Picture background() {
    return {STAGE, [](Canvas& canvas) {
                const Shape all = rectangle(STAGE);
                constexpr Point LIGHT{568, 350};
                canvas.fill(all, down({0x1A0722, 0x3B1040, 0x5A1B50, 0x2A0A2C}));
                canvas.shine(0.8, [&] {
                    // A ray every 20 degrees, 8 wide, with gaps of 12. The length of 900 exceeds
                    // the distance to the farthest corner, about 667, so no ray ends within the
                    // picture.
                    for (int ray = 0; ray < 360; ray += 20)
                        canvas.fill(slice(LIGHT, 900, 0, ray + 4, ray + 12),
                                    outward({{0xFFB86A, 0.75}, {0xC8458A, 0.28}, {0x3A1060, 0}}));
                    canvas.fill(disc(LIGHT, 480), outward({{0xFFC27A, 0.75}, {0xD0508A, 0.35}, {0x601A70, 0}}));
                });
                // Blurred lamps.
                canvas.shine(0.55, [&] {
                    // The remainders scatter the lamps without a random generator. % binds tighter
                    // than +, so y stays between 30 and 429 and the radius between 5 and 17. Lamp
                    // 3 gets x = 1191 % 1136 = 55, y = 30 + 633 % 400 = 263 and radius 5 + 21 % 13
                    // = 13.
                    for (int lamp = 0; lamp < 46; ++lamp) {
                        const Point place{double(lamp * 397 % 1136), 30.0 + lamp * 211 % 400};
                        const double radius = 5 + lamp * 7 % 13;
                        // Every third lamp, beginning with lamp 0, is teal; the others are amber.
                        const Color color = lamp % 3 ? Color(0xFFC070) : Color(0x4ED8CC);
                        canvas.fill(disc(place, radius),
                                    outward({Color(color, 0.34), Color(color, 0.3), Color(color, 0.12)}));
                    }
                });
                const Shape floor = polygon({{0, 548}, {1136, 548}, {1136, 640}, {0, 640}});
                // The pool of light starts at y = 520, above the floor's edge at 548. The clipping
                // keeps it off the wall.
                canvas.within(floor, [&] {
                    drawPlanks(canvas, rectangle({0, 548, 1136, 92}), WOOD, 23);
                    canvas.shine(0.7, [&] {
                        canvas.fill(ellipse({168, 520, 800, 150}), outward({{0xFFB060, 0.7}, {0xFF8040, 0}}));
                    });
                });
                // Drawn after the floor, since it covers the seam at 548 with a strip from 544 to
                // 551.
                canvas.fill(rectangle({0, 544, 1136, 7}), down({BRASS.light, BRASS.dark}));
                const Curtain curtain{640, 400, 78, 130, 46};
                for (const bool isRight : {false, true}) drawCurtain(canvas, curtain, isRight);
                // The valance at the upper edge.
                for (int swag = 0; swag < 8; ++swag) {
                    // The swags are 158 wide but only 142 apart, so each overlaps the one before
                    // by 16 and casts its shadow on it. Together they reach from -8 to 1144, past
                    // both sides of the stage, and only their lowest 54 units show.
                    const Shape cloth = ellipse({swag * 142.0 - 8, -74, 158, 128});
                    canvas.shadow(cloth, {0, 5}, 10, {0x12020F, 0.8});
                    canvas.fill(cloth, across({0x4A0A34, 0xA82858, 0xC43A68, 0xA82858, 0x4A0A34}));
                    canvas.line(cloth, 5, down({BRASS.light, BRASS.main}));
                }
                // Darkens the corners and leaves the middle as it is. It comes last so that
                // curtains and valance are darkened too.
                canvas.fill(all, outward({{BLACK, 0}, {BLACK, 0}, {0x0A0210, 0.4}}));
            }};
}

Picture banner() {
    return {
        {440, 72}, [](Canvas& canvas) {
            // The upper points lie above the picture, so its top edge cuts the plate off straight,
            // as if it hung from the screen's edge.
            const Shape plate = smooth({{40, -14}, {400, -14}, {416, 16}, {402, 50}, {220, 62}, {38, 50}, {24, 16}});
            canvas.shadow(plate, {0, 4}, 7, {BLACK, 0.8});
            canvas.rim(plate, 4, down({BRASS.light, BRASS.main, BRASS.dark}));
            canvas.fill(plate, down({0xE8443A, 0xA81632, 0x5E0A2A}));
            canvas.inner(plate, {0, 0}, 10, {0x2A0410, 0.8});
            // The bulbs run from x = 46 to 46 + 12 * 29 = 394, which is centred on 220, the middle
            // of the banner. Change number and spacing together.
            for (int bulb = 0; bulb < 13; ++bulb) drawBulb(canvas, {46.0 + bulb * 29, 8}, 3.4, 0.9);
            drawTitle(canvas, letters("DAILY BONUS", 36).moved(220, 35), GOLD, 3.5);
        }};
}

// ---------------------------------------------------------------- the wheel

/// The rotating part of the wheel. Its light must be the same on all sides. The app writes the values into the inner
/// half of each field.
Picture wheel() {
    return {SQUARE, [](Canvas& canvas) {
                for (int field = 0; field < progress::WHEEL_FIELDS; ++field) {
                    // Field 0 is centred on angle 0 and the following ones go towards negative
                    // angles. Turning the wheel by n * FIELD_DEGREES in the positive direction
                    // therefore brings field n to where field 0 was. With 12 fields, field 1 would
                    // be centred on -30 and reach from -45 to -15.
                    const double middle = -FIELD_DEGREES * field;
                    const double start = middle - FIELD_DEGREES / 2, end = middle + FIELD_DEGREES / 2;
                    // The colours alternate all the way round only if the number of fields is
                    // even. Otherwise the last field and field 0, which are neighbours, would both
                    // be plum.
                    const Tint& tint = field % 2 ? GLASS_TEAL : GLASS_PLUM;
                    // The glass begins at radius 56, beneath the hub ring of overlay(), which
                    // covers 54 to 66 and hides the inner edge.
                    const Shape glass = slice(HUB, FIELDS, CENTRE - 6, start, end);
                    canvas.fill(glass, tint.main);
                    canvas.within(glass, [&] {
                        // The gradient belongs to the whole disc and is only clipped to the field.
                        // Each field thus gets the same shading from hub to rim, whatever its
                        // angle.
                        canvas.fill(disc(HUB, FIELDS),
                                    outward({tint.dark, tint.main, tint.main, tint.main.mixed(tint.light, 0.6)}));
                        // One half of each field is slightly lighter.
                        canvas.fill(slice(HUB, FIELDS, 0, middle, end), Color(WHITE, 0.1));
                        canvas.fill(slice(HUB, FIELDS, FIELDS - 12, start, end), Color(WHITE, 0.28));
                        // The glow of radius 34 spans 172 to 240 from the hub. It stays inside the
                        // glass and clear of the inner half, which is kept for the values.
                        const Point jewel = around(HUB, 206, middle);
                        canvas.shine(0.8, [&] {
                            canvas.fill(disc(jewel, 34), outward({{0xFFE9A0, 0.8}, {0xFFD060, 0.25}, {0xFFB040, 0}}));
                        });
                        // The star is turned while its centre is still the origin and moved
                        // afterwards, so that it turns in place and faces the hub the same way in
                        // each field.
                        const Shape sign = star({0, 0}, 15, 5, 0.52).turned(middle).moved(jewel);
                        canvas.rim(sign, 2.5, GOLD.edge);
                        canvas.fill(sign, outward({WHITE, GOLD.light, GOLD.main}));
                    });
                    canvas.inner(glass, {0, 0}, 12, Color(tint.edge, 0.9));
                }
                // This needs its own loop after the fields: a bar lies on the border of two
                // fields, and the glass of the next field would cover half of it. The angles count
                // upwards here, but over the full circle they meet the same borders; spoke 0 is
                // the end of field 0.
                for (int spoke = 0; spoke < progress::WHEEL_FIELDS; ++spoke) {
                    const double at = (spoke + 0.5) * FIELD_DEGREES;
                    // Two points make a plain line. Three strokes of shrinking width turn it into
                    // a rounded bar, whose ends disappear under the two brass rings of the
                    // overlay.
                    const Shape bar = polygon({around(HUB, CENTRE - 4, at), around(HUB, FIELDS, at)});
                    canvas.line(bar, 7, BRASS.edge);
                    canvas.line(bar, 4.6, BRASS.main);
                    canvas.line(bar, 1.6, BRASS.light);
                    // The peg covers radius 235 to 249, so that it stands just inside the fixed
                    // ring, which begins at 248.
                    const Shape peg = disc(around(HUB, FIELDS - 8, at), 7);
                    canvas.shadow(peg, {0, 0}, 4, {BLACK, 0.7});
                    canvas.fill(peg, outward({WHITE, GOLD.light, GOLD.main, GOLD.dark}));
                    canvas.line(peg, 1.2, GOLD.edge);
                }
            }};
}

/// The parts that don't rotate: the ring with its bulbs, and the reflections on the glass.
Picture overlay() {
    return {SQUARE, [](Canvas& canvas) {
                const Shape glass = disc(HUB, FIELDS);
                canvas.inner(glass, {0, 6}, 20, {0x0A0210, 0.85});
                canvas.within(ring(HUB, FIELDS, CENTRE), [&] {
                    canvas.fill(ellipse({70, 28, 460, 250}), down({Color(WHITE, 0.2), Color(WHITE, 0.02)}));
                    // Eight nested slices, from 116.4 to 125.6 degrees up to 105.2 to 136.8, add
                    // up to about 0.13 white in the middle and fade towards the sides. This gives
                    // the streak a soft edge.
                    for (int i = 1; i <= 8; ++i)
                        canvas.fill(slice(HUB, FIELDS - 6, CENTRE, 118 - i * 1.6, 124 + i * 1.6), Color(WHITE, 0.018));
                });
                // The ring starts 2 inside FIELDS to cover the rim of the glass. It spans 248 to
                // 286, and the - 1 below puts the groove at 267, exactly in its middle.
                brassRing(canvas, HUB, RING, FIELDS - 2);
                // The bulbs stand in a red groove, so that they contrast with the brass.
                const double groove = (RING + FIELDS) / 2 - 1;
                // From the widest stroke to the narrowest, so that each leaves a border of the one
                // before. The widest leaves 8.5 of brass on either side.
                canvas.line(disc(HUB, groove), 21, BRASS.edge);
                canvas.line(disc(HUB, groove), 18, 0x6E0C2C);
                canvas.line(disc(HUB, groove), 11, 0x8E1636);
                for (int bulb = 0; bulb < BULBS; ++bulb)
                    drawBulb(canvas, around(HUB, groove, bulb * 360.0 / BULBS), 5.6, bulb % 2 ? 1 : 0.75);
                const Shape hub = disc(HUB, CENTRE + 4);
                canvas.shadow(hub, {0, 5}, 12, {BLACK, 0.8});
                brassRing(canvas, HUB, CENTRE + 4, CENTRE - 8);
            }};
}

/// The tip of the pointer lies over the fields.
Picture pointer() {
    return {{110, 116}, [](Canvas& canvas) {
                // The drop stays left of and above the picture's middle to leave room for its
                // shadow, which falls to the lower right.
                const Shape drop = smooth({{55, 100}, {34, 58}, {25, 24}, {55, 8}, {85, 24}, {76, 58}});
                canvas.shadow(drop, {9, 10}, 9, {BLACK, 0.8});
                canvas.rim(drop, 5, slanted({BRASS.light, BRASS.main, BRASS.dark}));
                canvas.line(drop, 1.5, BRASS.edge);
                canvas.fill(drop, down({0xFF9A6E, 0xE3202C, 0x9E0A22}));
                canvas.gloss(drop, 0.9);
                drawBody(canvas, disc({55, 57}, 10), GOLD, 0.7);
            }};
}

Picture spinButton() {
    return {{124, 124}, [](Canvas& canvas) {
                constexpr Point MIDDLE{62, 62};
                // The radius equals that of the opening in the hub ring, CENTRE - 8 = 54. Change
                // both together.
                const Shape body = disc(MIDDLE, 54);
                canvas.shadow(body, {0, 4}, 6, {BLACK, 0.7});
                canvas.fill(body, down({0xFF8A62, 0xE2302B, 0xA01428}));
                canvas.line(body, 2, RED.edge);
                canvas.inner(body, {0, -7}, 9, {0x520A1C, 0.9});
                canvas.inner(body, {0, 3}, 3, {WHITE, 0.7});
                canvas.gloss(disc(MIDDLE, 49), 0.8);
                drawTitle(canvas, letters("SPIN", 36).moved(62, 62), {WHITE, 0xFFF6C8, 0xFFD25A, 0x5A0A14}, 3.5);
            }};
}

// ---------------------------------------------------------------- win panel and coins

void drawWell(Canvas& canvas, const Box& box, const std::string& caption, const Point& place, double size) {
    // The caption's place is given in picture coordinates and not relative to the box, so whoever
    // moves a box must move its caption as well.
    const Shape well = rectangle(box, 14);
    canvas.fill(well, Color(0x1A0520, 0.72));
    canvas.inner(well, {0, 3}, 6, {BLACK, 0.7});
    canvas.line(well, 2, Color(BRASS.main, 0.8));
    drawTitle(canvas, letters(caption, size).moved(place), {WHITE, 0xFFE9BE, 0xF0C890, 0x3A1030}, 2);
}

Picture winScreen() {
    return {{WinPanel::WIDTH, WinPanel::HEIGHT}, [](Canvas& canvas) {
                const Size size{WinPanel::WIDTH, WinPanel::HEIGHT};
                const Point middle = Box(size).centre();
                drawStage(canvas, size, PLUM_FELT);
                // The WinPanel positions are offsets from the panel's middle; this turns them into
                // picture coordinates.
                const auto at = [&](double x, double y) { return middle + Point{x, y}; };
                // The rows end where the third column ends, and row() mirrors this to the left.
                // They line up with the columns only if those are symmetrical about the middle and
                // the third is the rightmost. A column at 200 with a width of 180 would give an
                // edge of 290 and rows 580 wide.
                const double edge = WinPanel::COLUMNS[2] + WinPanel::COLUMN_WIDTH / 2;
                const auto row = [&](double y, double height) {
                    return Box{middle.x - edge, middle.y + y - height / 2, 2 * edge, height};
                };
                drawWell(canvas, row(WinPanel::SPIN_Y, 54), "TODAY'S SPIN", at(-210, WinPanel::SPIN_Y), 26);
                constexpr const char* CAPTIONS[] = {"FRIENDS", "DAYS IN A ROW", "REWARDS CARD"};
                for (size_t i = 0; i < 3; ++i) {
                    const double x = WinPanel::COLUMNS[i], width = WinPanel::COLUMN_WIDTH;
                    // The box reaches from 52 above BONUS_Y to 28 below it. The caption sits 20
                    // under its top, which leaves the space around BONUS_Y free.
                    drawWell(canvas, {middle.x + x - width / 2, middle.y + WinPanel::BONUS_Y - 52, width, 80},
                             CAPTIONS[i], at(x, WinPanel::BONUS_Y - 32), 18);
                }
                const Shape total = rectangle(row(WinPanel::TOTAL_Y, 74), 20);
                canvas.shadow(total, {0, 0}, 14, {0xFFC860, 0.6});
                canvas.fill(total, down({0xFFE9A0, 0xF6B53A, 0xC8781A}));
                canvas.inner(total, {0, 2}, 2, {WHITE, 0.9});
                canvas.line(total, 2.5, GOLD.edge);
                drawTitle(canvas, letters("TOTAL", 28).moved(at(-258, WinPanel::TOTAL_Y)),
                          {WHITE, WHITE, 0xFFF0C0, 0x6A2406}, 3);
                drawRibbon(canvas, at(0, -178), 420, RED, "YOU HAVE WON", 36);
            }};
}

Picture wordBubble() {
    return {{250, 150}, [](Canvas& canvas) {
                // Two corners of the tail lie inside the ellipse. The bubble is painted after the
                // tail and covers the joint.
                const Shape bubble = ellipse({8, 6, 234, 108}), tail = polygon({{150, 100}, {214, 142}, {196, 84}});
                canvas.cutOut(3.5, INK, [&] {
                    canvas.fill(tail, PARCHMENT_SHADE);
                    canvas.fill(bubble, down({WHITE, IVORY, PARCHMENT}));
                });
                canvas.fill(letters("SEE YOU", 27).moved(125, 45), 0x9E1430);
                canvas.fill(letters("TOMORROW!", 27).moved(125, 76), 0x9E1430);
            }};
}

/// A loop of falling coins. Each coin needs two cycles to fall. A second one is always one cycle ahead, so that each
/// cycle ends as it began.
std::vector<Picture> coinShower() {
    // Half of STAGE in both directions, so that it fills the stage at twice its size.
    constexpr Size SIZE{568, 320};
    constexpr int FRAMES = 14, COINS = 34;
    // The painting functions below capture by value, so each picture keeps its own frame number
    // after the loop has moved on.
    std::vector<Picture> frames;
    for (int frame = 0; frame < FRAMES; ++frame)
        frames.push_back(
            {SIZE, [=](Canvas& canvas) {
                 for (int coin = 0; coin < 2 * COINS; ++coin) {
                     // The two coins of a pair share their kind and with it column, size and tilt.
                     // That is why one can take the other's place unnoticed when the loop
                     // restarts.
                     const int kind = coin / 2;
                     // These distances keep the coins from touching.
                     const double start = kind * 0.23 + (coin % 2) * 0.5;
                     // The part of the fall already done, from 0 up to 1; a cycle advances it by a
                     // half. Coin 6 starts at 0.69, is at 0.94 in frame 7 and would reach 0.19 in
                     // frame 14, just where coin 7 is in frame 0. The 2.0 prevents an integer
                     // division.
                     const double way = std::fmod(start + frame / (2.0 * FRAMES), 1);
                     // Since 522 is 552 - 30, each kind stands roughly 30 to the left of the one
                     // before, until it wraps round. The fall goes from y = -24 to 344, and no
                     // radius exceeds 14, so coins jump back to the top while out of sight.
                     const Point place{8.0 + kind * 522 % 552 + kind * 7 % 11, -24 + way * 368};
                     const double radius = 8 + kind * 5 % 7;
                     // The cosine makes the coin seem to spin, two full turns per fall. The lower
                     // limit keeps it visible when edge-on, for instance at way = 0.125, where the
                     // cosine is 0.
                     const double width = radius * std::max(0.22, std::abs(std::cos((way + kind) * 4 * M_PI)));
                     const auto face = [&](double share) {
                         return ellipse({-width * share, -radius * share, 2 * width * share, 2 * radius * share})
                             .turned(kind * 37 % 60 - 30)
                             .moved(place);
                     };
                     canvas.fill(face(1), slanted({GOLD.light, GOLD.main, GOLD.dark}));
                     canvas.line(face(1), 1.2, GOLD.edge);
                     // The smaller face has the reversed gradient, which makes the rim look
                     // raised.
                     canvas.fill(face(0.68), slanted({GOLD.dark, GOLD.main, GOLD.light}));
                 }
             }});
    return frames;
}

}  // namespace

void draw(Album& album) {
    const std::string folder = "packaged/lobby/daily/";
    Atlas& atlas = album.atlas(folder + "wheel");
    atlas.add("DailyWheel_Wheel", wheel());
    atlas.add("DailyWheel_Overlay", overlay());
    atlas.add("DailyWheel_Pointer", pointer());
    atlas.add("DailyWheel_ButtonSpin", spinButton());
    atlas.add("DailyWheel_Banner", banner());
    atlas.add("DailyWheel_WinScreen", winScreen());
    atlas.add("DailyWheel_Chip", coin(64));
    atlas.add("DailyWheel_WordBubble", wordBubble());
    atlas.add("DailyWheel_ButtonCollect", button({250, 76}, GREEN, "COLLECT"));
    atlas.add("DailyWheel_ButtonClose", roundButton(64, ORANGE, cross()));
    atlas.add("DailyWheel_Logo", {{220, 60}, [](Canvas& canvas) {
                                      // Scaled before it is moved, so that the scaling doesn't
                                      // affect its position.
                                      canvas.fill(suit(Suit::DIAMONDS).scaled(44).moved(26, 30), TURQUOISE.main);
                                      drawTitle(canvas, letters("QUELLAN", 36).moved(132, 31), TURQUOISE, 3);
                                  }});
    album.atlas(folder + "stage", SOFT).add("DailyWheel_Background", background());
    // The app shows it at twice its size, but only briefly.
    album.atlas(folder + "shower", SOFT).add("DailyWheel_CoinShower_", coinShower());
}
