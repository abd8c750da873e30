/*
 * Draws the parts from which the app puts the bonus wheel together, and the panels that announce
 * its wins. RINGS is the common measure: the cells and the ring grounds are computed from it,
 * while the gold circles, the mega jackpot and the frame use fixed radii that have to fit it.
 * Where a part has a normal and a lit form, draw() makes both in two passes of one loop. Large,
 * soft pictures go into a second atlas at half resolution.
 */
#include "content/pictures/wrenhollow.h"

using namespace wrenhollow;

// The bonus wheel: three rings of cells around the mega jackpot.

namespace {

/// A ring's outer and inner radius, and the angle of a cell in degrees. The outer ring comes first.
struct Ring {
    // `cells` lists the kinds of cell, not every cell around the ring: 10 degrees make room for
    // 36, while the outer ring has 7 kinds.
    double outer, inner, degrees;
    Color ground;
    std::vector<std::string> cells;
};

const Ring RINGS[] = {{196, 150, 10, 0x0B3F72, {"5", "10", "20", "30", "40", "50", ">"}},
                      {146, 98, 15, 0x5A0E1E, {"50", "60", "70", "80", "90", "100", ">", "sjp"}},
                      {94, 42, 30, 0x3A0E4E, {"100", "125", "150", "200", "300", "400", "ljp", "mjp", "500"}}};

/// Higher numbers have warmer colours.
constexpr Tint NUMBERS[] = {{0x9AE0FF, 0x2E96D8, 0x12589E, 0x062446}, {0x9AF0E0, 0x22B49E, 0x0E7468, 0x043832},
                            {0xC4F48A, 0x5CB832, 0x2A7A1E, 0x0C3A0C}, {0xFFE88A, 0xF0B01E, 0xB8700A, 0x4A2A02},
                            {0xFFB88A, 0xF0702E, 0xB03E12, 0x4E1604}, {0xFF9AA8, 0xE0304E, 0x960E30, 0x420414},
                            {0xE0A0FF, 0x9A3ED0, 0x5E1A92, 0x28064A}};

Tint tintOf(const std::string& cell, size_t place) {
    // The arrow and the jackpots are matched by their text before the numbers; `ljp` takes the
    // last entry of PRIZES and `mjp` the middle one.
    if (cell == ">") return {WHITE, 0xF4F0E0, 0xC8BCA0, 0x3A2E1A};
    if (cell == "sjp") return PRIZES[0];
    if (cell == "mjp") return PRIZES[1];
    if (cell == "ljp") return PRIZES[2];
    // The place in the ring decides, not the number itself: 50 gets entry 5 in the outer ring and
    // entry 0 in the middle one. The remainder keeps place 8 of the inner ring within the seven
    // entries.
    return NUMBERS[place % std::size(NUMBERS)];
}

/// A cell of the wheel, in upright position.
Picture cell(const Ring& ring, size_t place, bool isLit) {
    const double radius = (ring.outer + ring.inner) / 2, depth = ring.outer - ring.inner;
    // The chord at the outer radius is the widest part of the cell. For the outer ring it is 2 *
    // 196 * sin(5 degrees), about 34.2, and the picture becomes 38.2 x 52.
    const double width = 2 * around({}, ring.outer, ring.degrees / 2).x;
    const Size size{width + 4, depth + 6};
    const std::string text = ring.cells[place];
    return {size, [=, degrees = ring.degrees, outer = ring.outer, inner = ring.inner](Canvas& canvas) {
                const Tint tint = tintOf(text, place);
                // The hub lies below the picture, at y 26 + 173 = 199 for the outer ring. This
                // puts the middle of the cell's depth at the centre of the picture.
                const Point hub{size.width / 2, size.height / 2 + radius};
                // Trimmed by 0.25 degrees on both sides, two neighbours leave a gap of half a
                // degree.
                const Shape wedge = slice(hub, outer - 0.8, inner + 0.8, -degrees / 2 + 0.25, degrees / 2 - 0.25);
                canvas.fill(wedge, isLit ? down({WHITE, tint.light, tint.main}) : down({tint.main, tint.dark}));
                canvas.inner(wedge, {0, 1.5}, 1.5, Color(WHITE, isLit ? 1 : 0.5));
                canvas.line(wedge, isLit ? 2.2 : 1.2, isLit ? Color(GOLD.light) : tint.edge);
                const Point middle{size.width / 2, size.height / 2};
                // The three jackpot names end in `jp` and get a coin. Only the inner ring exceeds
                // 20 degrees and has room for the larger one.
                if (text.ends_with("jp")) return drawPrize(canvas, tint, middle, degrees > 20 ? 15 : 12.5);
                if (text == ">") {
                    // Leads to the next ring inwards.
                    drawTitle(canvas, arrow().turned(90).scaled(width * 0.55, depth * 0.42).moved(middle),
                              {0xFFA07A, 0xF0401E, 0xA8180E, WHITE}, 2);
                    return;
                }
                // The box sits a little above the middle, where the wedge is wider.
                const Shape number = letters(text, 20).fitted(
                    {middle.x - width * 0.36, middle.y - depth * 0.27, width * 0.72, degrees > 20 ? 20.0 : 15.0});
                canvas.rim(number, 1.6, tint.edge);
                canvas.fill(number, isLit ? Color(0xFFFFB0) : WHITE);
            }};
}

// Wraps a drawing that needs the middle of its square. `draw` is copied into the picture, as the
// argument may be gone when the picture is drawn.
Picture square(double side, const std::function<void(Canvas&, Point)>& draw) {
    return {{side, side}, [=](Canvas& canvas) { draw(canvas, {side / 2, side / 2}); }};
}

void addRingGrounds(Atlas& soft) {
    struct Names {
        const char *plain, *shaded, *light;
    };
    // In the order of RINGS, as both are read with the same index. The spelling differs between
    // the rings, so the names are given in full.
    constexpr Names NAMES[] = {{"outercellBG", "outercellBG_withShadow", "outercell_highlight"},
                               {"midcellBG", "midcellBGwithShadow", "midcell_highlight"},
                               {"innercellBG", "innercellBGwithShadow", "innercell_highLight"}};
    for (size_t i = 0; i < std::size(RINGS); ++i) {
        // Leaves 4 free around the ring, of which the shaded form uses 2. The sides become 400,
        // 300 and 196.
        const double outer = RINGS[i].outer, inner = RINGS[i].inner, side = 2 * outer + 8;
        const Color ground = RINGS[i].ground;
        const std::string prefix = WORD + "featureGame_";
        soft.add(prefix + NAMES[i].plain,
                 square(side, [=](Canvas& canvas, Point hub) { canvas.fill(ring(hub, outer, inner), ground); }));
        soft.add(prefix + NAMES[i].shaded, square(side, [=](Canvas& canvas, Point hub) {
                     const Shape band = ring(hub, outer + 2, inner - 2);
                     canvas.fill(band, ground.darker(0.5));
                     canvas.inner(band, {0, 3}, 8, {0x000000, 0.8});
                 }));
        soft.add(prefix + NAMES[i].light, square(side, [=](Canvas& canvas, Point hub) {
                     canvas.fill(slice(hub, outer, inner, 290, 340), Color(STYLE.light, 0.5));
                 }));
    }
}

/// The frame of the wheel, with a background that covers the reels.
void drawFrontFrame(Canvas& canvas) {
    const Point hub = canvas.box().centre();
    const Shape sea = rectangle({2, 0, canvas.box().width - 4, 378}, 14);
    canvas.within(sea, [&] {
        canvas.fill(sea, WHEEL_BACKGROUND);
        for (int ray = 0; ray < 360; ray += 20) canvas.fill(slice(hub, 460, 0, ray, ray + 10), Color(STYLE.light, 0.1));
    });
    metalEdging(canvas, sea, 4, GOLD);
    // The rim reaches down to y 430, beyond the background that ends at 378, and is therefore
    // drawn after the clip.
    const Shape rim = disc(hub, 211);
    canvas.shadow(rim, {0, 4}, 9, {0x000000, 0.7});
    canvas.fill(rim, down({GOLD.light, GOLD.main, GOLD.dark, GOLD.main}));
    canvas.line(disc(hub, 204), 9, RED.dark);
    for (int bulb = 0; bulb < 36; ++bulb) drawBulb(canvas, around(hub, 204, bulb * 10 + 5), 3.6, bulb % 2 ? 1 : 0.6);
}

void drawMega(Canvas& canvas, Point hub, bool isLit) {
    const Tint& gold = PRIZES[2];
    const Shape body = disc(hub, 38);
    // The glow's radius of 40 just fills the picture of 80 and stays within the inner ring's hole
    // of 42.
    if (isLit) canvas.fill(disc(hub, 40), outward({WHITE, WHITE, Color(STYLE.light, 0.5)}));
    canvas.fill(disc(hub, 37),
                isLit ? outward({WHITE, gold.light, gold.main}) : outward({gold.light, gold.main, gold.dark}));
    canvas.line(body, 3, GOLD.edge);
    canvas.fill(crown().scaled(36, 22).moved(hub + Point{0, -11}), RED.dark);
    drawInk(canvas, "MEGA", {hub.x - 27, hub.y + 5, 54, 16}, gold.edge);
}

/// The tip points down. The app turns it towards the hub.
void drawPointer(Canvas& canvas, Point middle, bool isLit) {
    const Shape tip = polygon({{-14, -20}, {14, -20}, {0, 19}}).moved(middle);
    if (isLit) canvas.shadow(tip, {}, 5, STYLE.light);
    canvas.rim(tip, 2.5, GOLD.edge);
    canvas.fill(tip, isLit ? down({WHITE, 0xFFE84A, 0xFF8A1E}) : down({RED.light, RED.main, RED.dark}));
    drawBody(canvas, disc(middle + Point{0, -12}, 6), isLit ? RED : GOLD, 0.6);
}

void drawSidePanel(Canvas& canvas, const std::vector<const char*>& lines) {
    drawPanel(canvas, STYLE, rectangle({4, 4, 110, 170}, 18), 4);
    double y = 20;
    for (const char* line : lines) {
        drawWords(canvas, STYLE, line, {16, y, 86, 15}, 2);
        y += 23;
    }
}

/// The background for a jackpot's amount: light rays, on which dark text is readable, and chips on both sides.
void drawFeast(Canvas& canvas, const Box& page) {
    // A negative inset grows the page by 7 on all sides, so the rays run on to near the gold edge.
    canvas.within(rectangle(page.inset(-7), 36), [&] {
        for (int ray = 0; ray < 360; ray += 20)
            canvas.fill(slice(page.centre(), page.width, 0, ray, ray + 10), Color(GOLD.main, 0.32));
    });
    const double floor = page.bottom() - 8;
    // Places a stack by its foot, so that stacks of different height stand on one floor.
    const auto stand = [&](const Picture& stack, double x) {
        canvas.place(stack, {x - stack.size.width / 2, floor - stack.size.height});
    };
    // Mirrors both sides around the centre with the tall stacks outside; the middle stays free for
    // the amount.
    for (const double side : {-1.0, 1.0}) {
        const double middle = page.centre().x;
        stand(chipStack(88, {GOLD, CORAL, GOLD, TURQUOISE, GOLD, CORAL, GOLD, TURQUOISE, GOLD}), middle + side * 352);
        stand(chipStack(88, {TURQUOISE, GOLD, CORAL, GOLD, CORAL}), middle + side * 274);
        drawSparkle(canvas, {middle + side * 350, page.y + 62}, 30);
        drawSparkle(canvas, {middle + side * 256, page.y + 108}, 22);
    }
}

}  // namespace

void draw(Album& album) {
    Atlas& atlas = album.atlas(TEXTURES + "wrenhollow_wheel");
    Atlas& soft = album.atlas(TEXTURES + "wrenhollow_wheel_soft", HALF);
    const std::string prefix = WORD + "featureGame_";
    for (const bool isLit : {false, true}) {
        std::vector<Picture> cells;
        // Cells are listed ring by ring from the outside, 7 + 8 + 9 = 24. The same order in both
        // passes gives a cell the same index in its normal and its lit form; a new cell shifts
        // those behind it.
        for (const Ring& ring : RINGS)
            for (size_t place = 0; place < ring.cells.size(); ++place) cells.push_back(cell(ring, place, isLit));
        atlas.add(WORD + (isLit ? "wheelPieces_highlighted_" : "wheelPieces_normal_"), cells);
        atlas.add(prefix + (isLit ? "selected_Mega" : "Mega"),
                  square(80, [=](Canvas& canvas, Point hub) { drawMega(canvas, hub, isLit); }));
        atlas.add(prefix + (isLit ? "Pointer_selected" : "Pointer_normal"),
                  square(50, [=](Canvas& canvas, Point middle) { drawPointer(canvas, middle, isLit); }));
    }
    atlas.add(prefix + "circleRings", square(400, [](Canvas& canvas, Point hub) {
                  // 148 and 96 lie in the gaps between the rings, 150 to 146 and 98 to 94, so the
                  // gold covers the joints.
                  for (const double radius : {197.0, 148.0, 96.0, 40.5})
                      canvas.line(disc(hub, radius), 3.4, down({GOLD.light, GOLD.main, GOLD.dark}));
              }));
    addRingGrounds(soft);
    soft.add(prefix + "frontFrame", {{722, 438}, drawFrontFrame});
    soft.add(prefix + "wheel_BG", square(404, [](Canvas& canvas, Point hub) {
                 canvas.fill(disc(hub, 200), outward({0x1A0A2E, 0x08162E}));
             }));

    atlas.add(prefix + "infoPanel", {{640, 38}, [](Canvas& canvas) {
                                         drawPanel(canvas, STYLE, rectangle({4, 3, 632, 30}, 14), 3);
                                     }});
    atlas.add(prefix + "instructionPanel_bg", {{118, 180}, [](Canvas& canvas) {
                                                   drawSidePanel(canvas, {"THE RING", "STOPS", "BY ITSELF", "IN"});
                                                   canvas.place(well(STYLE, {98, 44}), {10, 134});
                                               }});
    atlas.add(prefix + "StopPanel_bg", {{118, 180}, [](Canvas& canvas) {
                                            drawSidePanel(canvas, {"TAP TO", "STOP", "THE RING"});
                                        }});
    atlas.add(prefix + "ExitPanel_bg", {{118, 180}, [](Canvas& canvas) {
                                            drawSidePanel(canvas, {"BACK TO", "THE GAME"});
                                        }});
    for (const auto& [name, text, tint] : {std::tuple{"StopBTN_", "STOP", RED}, {"ExitBTN_", "EXIT", BLUE}})
        atlas.add(prefix + name,
                  std::vector{button({96, 60}, tint, text), button({96, 60}, tint, text, Look::DISABLED)});

    soft.add(prefix + "winStandard_bg", {{800, 260}, [](Canvas& canvas) {
                                             drawPalePage(canvas, rectangle({24, 30, 752, 196}, 40));
                                             drawInk(canvas, "THE WHEEL PAYS", {260, 48, 280, 24}, CORAL.dark);
                                         }});
    soft.add(prefix + "winJackpot_bg",
             {{940, 400}, [](Canvas& canvas) {
                  const Point middle{470, 200};
                  // Flattened before it is moved, so it shrinks towards its own centre: 460 *
                  // 0.42, about 193, just fits the half height of 200.
                  canvas.fill(star({}, 460, 28, 0.62).scaled(1, 0.42).moved(middle),
                              outward({WHITE, STYLE.light, Color(STYLE.light, 0.25)}));
                  drawPalePage(canvas, rectangle({40, 40, 860, 316}, 46));
                  drawFeast(canvas, {56, 56, 828, 284});
                  // The coins come last and stand in front of the panel's lower edge. They
                  // alternate between two heights and go through the three jackpot colours in
                  // turn.
                  for (int coin = 0; coin < 22; ++coin)
                      drawPrize(canvas, PRIZES[coin % 3], {50.0 + coin * 40, coin % 2 ? 360.0 : 372.0}, 17);
              }});
}
