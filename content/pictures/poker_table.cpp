/*
 * Paints the poker room, the felt table, the parts of a seat and the small objects on the felt,
 * and files them in three atlases. Most functions return a picture, which is a size and a function
 * that paints on a canvas of that size, while the helpers that take a canvas paint one layer of
 * such a picture. Layers go from back to front, so the order of the calls matters: a later fill
 * covers what lies under it. The room uses stage coordinates, but the table has a picture of its
 * own, and onTable() converts between the two. The board, the logo and the line for fast tables
 * are separate drawings whose numbers must fit each other.
 */
#include "content/kit.h"

using namespace content;

// The poker room, the table and its seats. Everything is lit by a lamp above the centre of the felt.

namespace {

constexpr Size STAGE{1024, 600};
/// The centre of the felt on the stage. The stage is narrower than the screen, so the lobby is visible on both sides.
constexpr Point FELT{512, 250};

constexpr Tint LACQUER{0x8A3474, 0x4E1846, 0x2C0C2E, 0x12040F};
constexpr Tint LEATHER{0xC86A4A, 0x84302C, 0x4C1420, 0x1E060E};
constexpr Tint CLOTH{0x2BA39A, 0x12757A, 0x0A4A58, 0x052A38};
/// The colour of the print on the felt.
constexpr Color PRINT = 0xF2CB7C;

// ---------------------------------------------------------------- the room

void drawWall(Canvas& canvas) {
    const Shape wall = rectangle(STAGE);
    canvas.fill(wall, down({0x4A1440, 0x6A2458, 0x42143C, 0x200A22}));
    constexpr double WIDTH = 64, HEIGHT = 88;
    // Rows are HEIGHT / 2 = 44 apart and start at -1, so the first lies at y = 0. The sum of row
    // and column can be as low as -2, and -2 % 4 is negative in C++ and no suit. Adding 8, a
    // multiple of 4, avoids this without changing the pattern.
    for (int row = -1; row * HEIGHT / 2 < STAGE.height; ++row)
        for (int column = -1; column * WIDTH < STAGE.width; ++column)
            canvas.fill(suit(Suit((row + column + 8) % 4))
                            .scaled(22)
                            .moved((column + row % 2 * 0.5 + 0.5) * WIDTH, (row + 1) * HEIGHT / 2),
                        Color(0xFFB0C8, 0.07));
    // Half of 1240 is 620, so the glow is centred on FELT.x, while its middle lies 40 above
    // FELT.y. The last two colours differ only in opacity, so the glow fades out without a change
    // of hue.
    canvas.fill(ellipse({FELT.x - 620, FELT.y - 460, 1240, 840}),
                outward({Color(0xFFB870, 0.55), Color(0xE87A50, 0.26), Color(0x80305A, 0.06), Color(0x80305A, 0)}));
}

/// A long lamp shade. The app writes the size of the pot on it.
void drawLamp(Canvas& canvas) {
    constexpr double TOP = 7, HEIGHT = 37, WIDTH = 264;
    // The two rods end 4 below the top of the shade. They must be painted before it, so that it
    // covers their ends.
    for (const double x : {FELT.x - 70, FELT.x + 70})
        canvas.fill(rectangle({x - 1.5, 0, 3, TOP + 4}), across({BRASS.dark, BRASS.light, BRASS.dark}));
    canvas.shine(1, [&] {
        // The middle of this light is at y = 49, just below the shade, which ends at 44. The shade
        // is painted later and hides the part behind it.
        canvas.fill(ellipse({FELT.x - 330, TOP + HEIGHT - 70, 660, 150}),
                    outward({Color(0xFFE0A0, 0.95), Color(0xFFB058, 0.4), Color(0xFF8040, 0)}));
    });
    // The shade is built around x = 0, because the factor has to narrow it evenly from both sides;
    // FELT.x is added afterwards. At the top the factor is 0.8, so half the width is 132 * 0.8 =
    // 105.6, and at the bottom it is 1, which gives the full 132.
    const Shape shade = rectangle({-WIDTH / 2, TOP, WIDTH, HEIGHT}, 12).bent([](const Point& at) {
        return Point{FELT.x + at.x * (0.8 + 0.2 * (at.y - TOP) / HEIGHT), at.y};
    });
    canvas.shadow(shade, {0, 3}, 6, {BLACK, 0.7});
    canvas.fill(shade, down({CLOTH.main, CLOTH.dark, CLOTH.edge}));
    canvas.inner(shade, {0, 2}, 2, Color(CLOTH.light.lighter(0.5), 0.8));
    canvas.inner(shade, {0, -5}, 8, {0xFFC060, 0.75});
    metalEdging(canvas, shade, 2.4, BRASS);
    // Starting at 0.46 of the width to the left and being 0.92 wide keeps the bulb centred. It
    // begins 2 above the lower edge of the shade and is painted last, so it overlaps that edge.
    const Shape bulb = rectangle({FELT.x - WIDTH * 0.46, TOP + HEIGHT - 2, WIDTH * 0.92, 5}, 2.5);
    canvas.shadow(bulb, {0, 1}, 9, {0xFFC050, 0.95});
    canvas.fill(bulb, across({0xFFC860, 0xFFF8DC, WHITE, 0xFFF8DC, 0xFFC860}));
}

/// The player's side of the table, with the chat and the buttons.
void drawConsole(Canvas& canvas) {
    // The shape runs 20 beyond the stage at the left, right and bottom, so its outline there falls
    // outside the picture and only the curved upper edge shows. That edge sinks from 470 at the
    // ends to 470 / 4 + 494 * 3 / 4 = 488 in the middle.
    const Shape console = Shape::drawn([](cairo_t* context) {
        cairo_move_to(context, -20, 470);
        cairo_curve_to(context, 280, 494, STAGE.width - 280, 494, STAGE.width + 20, 470);
        cairo_line_to(context, STAGE.width + 20, STAGE.height + 20);
        cairo_line_to(context, -20, STAGE.height + 20);
        cairo_close_path(context);
    });
    drawPanel(canvas, GameStyle::house(), console, 5);
}

Picture room() {
    return {STAGE, [](Canvas& canvas) {
                drawWall(canvas);
                drawLamp(canvas);
                drawConsole(canvas);
                // Texts and check boxes begin close to the edges.
                constexpr double EDGE = 4;
                // The strips come last because the console runs across both sides of the stage and
                // would cover them.
                for (const double x : {0.0, STAGE.width - EDGE})
                    canvas.fill(rectangle({x, 0, EDGE, STAGE.height}),
                                across({BRASS.edge, BRASS.main, BRASS.light, BRASS.main, BRASS.edge}));
            }};
}

// ---------------------------------------------------------------- the table

constexpr Size TABLE{880, 424};

/// Converts a point on the stage to a point in the table's picture.
Point onTable(double x, double y) { return Point{x, y} - FELT + Point{TABLE.width / 2, TABLE.height / 2}; }

/// A rectangle with almost semicircular ends.
Shape oval(const Box& box) { return rectangle(box, box.height * 0.48); }

/// A leather rail with brass nails in a wooden frame.
void drawRail(Canvas& canvas, const Box& whole) {
    constexpr double DEPTH = 13;
    // The foot is the rail's outline moved down by DEPTH. The rail then covers all of it but a
    // strip 13 high at the bottom, which looks like the side of the table.
    const Shape foot = oval({whole.x, whole.y + DEPTH, whole.width, whole.height}), rail = oval(whole);
    canvas.shadow(foot, {0, 12}, 22, {0x08020A, 0.95});
    canvas.fill(foot, down({WOOD.dark, WOOD.main, WOOD.edge}));
    canvas.line(foot, 2, BRASS.dark);

    canvas.fill(rail, down({LEATHER.light, LEATHER.main, LEATHER.dark, LEATHER.main}));
    canvas.grain(rail, 0.12, 1.2);
    canvas.inner(rail, {0, -8}, 9, Color(LEATHER.edge, 0.85));
    canvas.inner(rail, {0, 4}, 5, Color(0xFFD0A0, 0.75));
    canvas.line(oval(whole.inset(1)), 2.6, slanted({BRASS.main, BRASS.light, BRASS.dark, BRASS.main, BRASS.dark}));
    // The seam is 10 inside the edge, halfway across the leather, because the wood begins at 20.
    const Shape seam = oval(whole.inset(10));
    // The nails are three layers: a dark one, the brass head and a highlight. All use moved copies
    // of one seam and the same last two arguments, so the layers of each nail stay together. An
    // oval of another size would have another length, and they would drift apart.
    canvas.dashes(seam.moved(0, 1), 4.6, Color(LEATHER.edge, 0.9), 0, 23.9);
    canvas.dashes(seam, 3.8, BRASS.main, 0, 23.9);
    canvas.dashes(seam.moved(-0.4, -0.6), 1.6, BRASS.light.lighter(0.5), 0, 23.9);

    // The wood is filled right across the middle, but only a ring 12 wide remains visible, because
    // the cloth is laid over it at an inset of 32.
    const Shape wood = oval(whole.inset(20));
    canvas.shadow(wood, {0, 1}, 4, Color(LEATHER.edge, 0.9));
    canvas.fill(wood, slanted({0xA8603A, 0x6A2E20, 0x9A5432, 0x54221C, 0x8A482E}));
    canvas.inner(wood, {0, 2}, 2, {0xFFD8A8, 0.7});
}

/// The places of the board cards.
void drawPlaces(Canvas& canvas) {
    constexpr double APART = 66, BOARD_Y = 232;
    // One sign for each of the five places, in order from the left, so the array and the loop must
    // have the same length.
    const Shape signs[] = {suit(Suit::CLUBS).scaled(24), suit(Suit::DIAMONDS).scaled(24), crown().scaled(32, 26),
                           suit(Suit::HEARTS).scaled(24), suit(Suit::SPADES).scaled(24)};
    for (int card = 0; card < 5; ++card) {
        // The board is centred on FELT.x. For card 0, x is 512 - 2 * 66 = 380 on the stage and 380
        // - 512 + 440 = 308 in the picture; y is 232 - 250 + 212 = 194. Places are 60 wide and 66
        // apart, which leaves gaps of 6.
        const Point middle = onTable(FELT.x + (card - 2) * APART, BOARD_Y);
        const Shape place = rectangle({middle.x - 30, middle.y - 42, 60, 84}, 7);
        canvas.fill(place, Color(CLOTH.edge, 0.3));
        canvas.line(place, 1.6, Color(PRINT, 0.6));
        canvas.fill(signs[card].moved(middle), Color(PRINT, 0.26));
    }
}

void drawCloth(Canvas& canvas, const Box& box) {
    const Shape cloth = oval(box);
    canvas.rim(cloth, 4, slanted({BRASS.light, BRASS.dark, BRASS.main, BRASS.dark, BRASS.light}));
    // The narrow dark rim goes over the wide brass one. In the other order it would be hidden.
    canvas.rim(cloth, 1.5, BRASS.edge);
    canvas.fill(cloth, outward({CLOTH.main.mixed(CLOTH.light, 0.35), CLOTH.main, CLOTH.dark, CLOTH.edge}));
    canvas.within(cloth, [&] {
        // A faint woven pattern.
        constexpr double STEP = 30;
        // The loops run past the box on purpose, so that the shifted rows also reach the right
        // end. The surrounding within() keeps the suits on the cloth.
        for (int row = 0; row * STEP / 2 < box.height + STEP; ++row)
            for (int column = 0; column * STEP < box.width + STEP; ++column)
                canvas.fill(suit(row % 2 ? Suit::SPADES : Suit::DIAMONDS)
                                .scaled(13)
                                .moved(box.x + (column + row % 2 * 0.5) * STEP, box.y + row * STEP / 2),
                            Color(0xC8FFF0, 0.05));
        canvas.shine(0.8, [&] {
            canvas.fill(ellipse({box.x + 120, box.y - 40, box.width - 240, 330}),
                        outward({Color(0xFFC078, 0.34), Color(0xE8906A, 0.14), Color(0xE87A60, 0)}));
        });
    });
    canvas.grain(cloth, 0.09, 1);
    canvas.grain(cloth, 0.05, 2.6);
    canvas.inner(cloth, {0, 8}, 20, {0x02141C, 0.85});
    // Two printed lines, 6 apart, and the outer one is the stronger. Both lie outside the places
    // of the board.
    canvas.line(oval(box.inset(40, 36)), 2.4, Color(PRINT, 0.62));
    canvas.line(oval(box.inset(46, 42)), 0.9, Color(PRINT, 0.5));
    drawPlaces(canvas);
}

Picture feltTable() {
    return {TABLE, [](Canvas& canvas) {
                // The rail ends at 14 + 380 = 394 and its foot 13 lower at 407, so 17 of the 424
                // remain for the shadow.
                const Box whole{16, 14, TABLE.width - 32, 380};
                drawRail(canvas, whole);
                drawCloth(canvas, whole.inset(32));
            }};
}

// The strength applies to the fill alone. The shadow keeps its opacity of 0.8, even under the
// fainter lines of the logo.
void drawPrint(Canvas& canvas, const Shape& shape, double strength = 0.9) {
    canvas.shadow(shape, {0, 1}, 1, Color(CLOTH.edge, 0.8));
    canvas.fill(shape, down({Color(PRINT.lighter(0.3), strength), Color(PRINT.darker(0.12), strength)}));
}

/// The name is printed on both sides of the board, where no card covers it.
constexpr double LOGO_WIDTH = 600, BESIDE = 226;

Picture logo() {
    // The words stand at 20, which is 18 above the middle of this picture. BOARD_Y is also 18
    // above FELT.y, so the words are level with the board if the picture is centred on the felt.
    return {{LOGO_WIDTH, 76}, [](Canvas& canvas) {
                // The board lies above the centre of the felt.
                constexpr double LINE = 20;
                for (const double side : {-1.0, 1.0}) {
                    // The words are centred at 300 - 226 = 74 and 300 + 226 = 526. The board
                    // reaches 2 * 66 + 30 = 162 to each side of its middle, so it begins at 138
                    // here, and the left print ends at 74 + 33 + 22 = 129.
                    const double x = LOGO_WIDTH / 2 + side * BESIDE;
                    drawPrint(canvas, letters(side < 0 ? "TOVRA" : "POKER", 25, TITLE_FONT, 2).moved(x, LINE));
                    // Two short lines with a gap of 22 between them, from x - 11 to x + 11, for
                    // the suit that is printed next.
                    for (const double end : {-1.0, 1.0})
                        drawPrint(canvas, rectangle({x + end * 33 - 22, LINE + 19, 44, 1.8}, 0.9), 0.7);
                    drawPrint(canvas, suit(side < 0 ? Suit::SPADES : Suit::HEARTS).scaled(12).moved(x, LINE + 20));
                }
            }};
}

/// An additional line above the name, for fast-fold tables.
Picture fastLogo() {
    return {{LOGO_WIDTH, 24}, [](Canvas& canvas) {
                constexpr Tint FAST{0xFFE27A, 0xFFA63A, 0xF0701C, 0x5A2004};
                for (const double side : {-1.0, 1.0}) {
                    const double x = LOGO_WIDTH / 2 + side * BESIDE;
                    // With the same width and distance as in logo(), each word stands above its
                    // part of the name. It is moved 8 to the left to make room for the two arrows.
                    drawTitle(canvas, letters(side < 0 ? "FAST" : "FOLD", 15, TITLE_FONT, 1).moved(x - 8, 12), FAST,
                              1.2);
                    for (const double arrowX : {24.0, 33.0})
                        drawTitle(canvas, arrow().scaled(11).moved(x + arrowX, 12), FAST, 1.2);
                }
            }};
}

/// The background for a brown text. The app stretches it to the width of the text.
Picture notice() {
    return {{80, 34}, [](Canvas& canvas) {
                // The radius is half the height, so the ends are semicircles and the straight part
                // runs from x = 18 to 62. The margin is 3 above but 5 below, because the shadow
                // falls downwards.
                const Shape paper = rectangle({5, 3, 70, 26}, 13);
                canvas.shadow(paper, {0, 2}, 4, {BLACK, 0.8});
                canvas.rim(paper, 2, BRASS.edge);
                canvas.fill(paper, down({WHITE, IVORY, PARCHMENT}));
                canvas.line(paper, 2, down({BRASS.light, BRASS.main, BRASS.dark}));
            }};
}

// ---------------------------------------------------------------- seats

constexpr Size PLATE{208, 62};
/// Larger than the plate, because the border has a glow.
constexpr Size BORDER{240, 94};

/// The plate of a seat, with a round niche for the avatar.
Picture plate() {
    return {PLATE, [](Canvas& canvas) {
                const Shape body = rectangle(Box(PLATE).inset(3), 27);
                canvas.shadow(body, {0, 1}, 2, {BLACK, 0.8});
                canvas.fill(body, down({LACQUER.light, LACQUER.main, LACQUER.dark, LACQUER.edge}));
                canvas.inner(body, {0, 1.5}, 1.5, {0xFFD0C0, 0.5});
                // The field for the texts starts at 66, a little to the right of the niche, which
                // ends at 36 + 23.5 = 59.5. The faint line across it lies at half the height of
                // the plate and divides it in two.
                const Shape page = rectangle({66, 8, 134, 46}, 20);
                canvas.fill(page, down({Color(0x0A020C, 0.72), Color(0x1C0A20, 0.5)}));
                canvas.inner(page, {0, 1.5}, 3, {BLACK, 0.7});
                canvas.fill(rectangle({82, 30.4, 106, 1}),
                            across({Color(BRASS.main, 0), Color(BRASS.main, 0.45), Color(BRASS.main, 0)}));
                const Shape niche = disc({36, 31}, 23.5);
                canvas.fill(niche, outward({0x3A1436, 0x1A0818}));
                canvas.fill(suit(Suit::SPADES).scaled(24).moved(36, 30), Color(BRASS.main, 0.4));
                canvas.inner(niche, {0, 2}, 4, {BLACK, 0.8});
                canvas.line(niche, 1.6, Color(BRASS.main, 0.7));
            }};
}

Picture border(bool isToAct) {
    return {
        BORDER, [=](Canvas& canvas) {
            // This must be the outline of the plate: 240 - 2 * 19 = 202 by 94 - 2 * 19 = 56, the
            // same as 208 - 2 * 3 by 62 - 2 * 3, with the same radius of 27. The 19 pixels around
            // it are the room for the glow. Change both sizes and insets together.
            const Shape edge = rectangle(Box(BORDER).inset(19), 27);
            if (!isToAct) {
                canvas.line(edge, 3, BRASS.edge);
                return canvas.line(edge, 2, slanted({BRASS.light, BRASS.dark, BRASS.main, BRASS.light, BRASS.dark}));
            }
            // The glow has a sheet to itself, because the clearing below erases whatever the
            // target holds inside the outline, not just the glow.
            canvas.sheet(1, [&] {
                for (const double blur : {15.0, 6.0}) canvas.shadow(edge, {}, blur, Color(0xFFB52E, 0.95));
                // Remove the glow inside the border, so that the plate stays visible.
                cairo_set_operator(canvas.context(), CAIRO_OPERATOR_CLEAR);
                edge.trace(canvas.context());
                cairo_fill(canvas.context());
                // The operator stays set in the context until it is changed, so without this line
                // later drawing on it would erase instead of paint.
                cairo_set_operator(canvas.context(), CAIRO_OPERATOR_OVER);
            });
            // This inner glow has to wait until the inside has been cleared, or it would be erased
            // too.
            canvas.inner(edge, {}, 6, Color(0xFFC040, 0.7));
            canvas.line(edge, 4.5, down({0xFFF6C8, GOLD.main, 0xFFE070}));
            canvas.line(edge, 1.4, WHITE);
        }};
}

Picture pill(const std::string& text, const Tint& tint, double width = 116) {
    // The capture copies the text and the tint although both are references. Callers pass
    // temporaries such as "RESERVED", which are gone once pill() has returned.
    return {{width, 26}, [=](Canvas& canvas) {
                const Box box = Box({width, 26}).inset(2);
                const Shape body = rectangle(box, box.height / 2);
                canvas.fill(body, down({tint.light, tint.main, tint.dark}));
                canvas.inner(body, {0, 1}, 1, {WHITE, 0.5});
                canvas.line(body, 1.5, tint.edge);
                // The final size comes from fitting the letters into the box, not from the 40. At
                // the default width the body is 112 by 22, which leaves 112 - 2 * 14 = 84 by about
                // 11.4 for the text.
                const Shape label = letters(text, 40).fitted(box.inset(14, box.height * 0.24));
                canvas.rim(label, 1, Color(tint.edge, 0.8));
                canvas.fill(label, IVORY);
            }};
}

Picture seatButton() { return button({120, 38}, GREEN, "SIT DOWN"); }

/// The remaining time. The app cuts the bar off from the right, so its colours change from green to red.
Picture timeLeft() {
    return {{130, 8}, [](Canvas& canvas) {
                const Shape bar = rectangle({1, 1, 128, 6}, 3);
                canvas.fill(bar, across({0xF0281E, 0xFF6A1A, 0xFFC02A, 0xB8E83A, 0x5AD83A, 0x3CC83A}));
                canvas.inner(bar, {0, 1}, 0.8, {WHITE, 0.7});
            }};
}

Picture noTimeLeft() {
    return {{130, 8}, [](Canvas& canvas) {
                // The groove is half a pixel larger on each side than the bar of timeLeft(), and
                // both pictures are 130 by 8. Laid on the same spot, it frames the bar.
                const Shape groove = rectangle({0.5, 0.5, 129, 7}, 3.5);
                canvas.fill(groove, 0x120412);
                canvas.line(groove, 1, BRASS.dark);
            }};
}

/// White, because the app tints it with the colour of the note.
Picture noteMark() {
    return {{18, 18}, [](Canvas& canvas) {
                const Shape page = polygon({{3, 2}, {15, 2}, {15, 11}, {10, 16}, {3, 16}});
                canvas.rim(page, 1.5, INK);
                canvas.fill(page, WHITE);
                // The last line is 5 long and ends at x = 10, where the cut corner of the page
                // begins at the bottom.
                for (const double y : {5.0, 8.0, 11.0})
                    canvas.fill(rectangle({5, y, y > 10 ? 5.0 : 8.0, 1.3}), 0x6A6070);
            }};
}

// ---------------------------------------------------------------- objects on the felt

Picture dealerButton() {
    return {{34, 34}, [](Canvas& canvas) {
                const Point middle{17, 15.5};
                constexpr double RADIUS = 13;
                canvas.shadow(disc(middle + Point{0, 3}, RADIUS), {0, 2}, 3, {BLACK, 0.8});
                // The same disc 2.6 lower, painted before the face, leaves a crescent of brass
                // that gives the button its thickness.
                canvas.fill(disc(middle + Point{0, 2.6}, RADIUS), across({BRASS.dark, BRASS.light, BRASS.dark}));
                canvas.fill(disc(middle, RADIUS), slanted({WHITE, IVORY, 0xDCC9A0}));
                // The line is 1.6 wide and its radius is smaller by half of that, so its outer
                // side ends exactly at the edge of the face.
                canvas.line(disc(middle, RADIUS - 0.8), 1.6, slanted({BRASS.light, BRASS.main, BRASS.dark}));
                canvas.line(disc(middle, RADIUS - 3.2), 0.8, Color(BRASS.dark, 0.8));
                const Shape sign = letters("D", 15).moved(middle);
                canvas.fill(sign, down({0x9A2058, 0x5A1030}));
            }};
}

Picture muck() {
    return {{34, 24}, [](Canvas& canvas) {
                // The first item names its type because the type of the list is deduced from it;
                // the second can then do without.
                for (const auto& [x, degrees] : {std::pair{13.0, -14.0}, {21.0, 11.0}}) {
                    const Shape card = rectangle({-7, -9.5, 14, 19}, 2).turned(degrees).moved(x, 12);
                    canvas.shadow(card, {0, 1}, 1.5, {BLACK, 0.7});
                    // 62 * 0.224 = 13.9 and 86 * 0.224 = 19.3, about the 14 by 19 of the shape
                    // above, which serves only for the shadow. Change the scale and the shape
                    // together.
                    canvas.placeCentred(cardBack({62, 86}), {x, 12}, 0.224, degrees);
                }
            }};
}

/// A chip without a value. The app tints its body.
void addBareChip(Atlas& atlas) {
    constexpr Size SIZE{24, 18};
    // Body and face have the same size and both ovals are centred at (12, 7.5), so the two
    // pictures fit when laid on the same spot. The grey oval, 3 lower, is the side of the chip and
    // stays darker than the white top under a tint that multiplies.
    atlas.add("Poker_Chip_Body", {SIZE, [](Canvas& canvas) {
                                      canvas.fill(ellipse({1, 4, 22, 13}), 0x9A9A9A);
                                      canvas.fill(ellipse({1, 1, 22, 13}), WHITE);
                                      canvas.line(ellipse({1, 1, 22, 13}), 0.8, 0x5A5A5A);
                                  }});
    atlas.add("Poker_Chip_Face", {SIZE, [](Canvas& canvas) {
                                      canvas.fill(ellipse({4, 3, 16, 9}), Color(WHITE, 0.75));
                                      canvas.line(ellipse({4, 3, 16, 9}), 0.8, Color(0x5A5A5A, 0.7));
                                  }});
}

}  // namespace

void draw(Album& album) {
    const std::string folder = "packaged/games/poker/textures/";
    album.atlas(folder + "room", SOFT).add("Poker_Background", room());
    album.atlas(folder + "felt", 0.8).add("Poker_Table", feltTable());

    // The small pictures share this atlas, while the room and the felt above have one each.
    Atlas& atlas = album.atlas(folder + "table");
    atlas.add("Poker_Table_Logo", logo());
    atlas.add("Poker_Table_Logo_Fast", fastLogo());
    atlas.add("Poker_Table_Notice", notice());
    atlas.add("Poker_Seat_BG", plate());
    // The order counts: the plain border comes first, the glowing one for the seat that has to act
    // second.
    atlas.add("Poker_Seat_Border_", {border(false), border(true)});
    atlas.add("Poker_Seat_Open", seatButton());
    atlas.add("Poker_Seat_Reserved", pill("RESERVED", {0xB88A5A, 0x7A4E2A, 0x4A2A18, 0x1E0E0A}));
    atlas.add("Poker_Seat_SittingOut", pill("SITTING OUT", COAL));
    atlas.add("Poker_Seat_Allin", pill("ALL-IN", RED, 130));
    atlas.add("Poker_Seat_TimerBar", timeLeft());
    atlas.add("Poker_Seat_TimerBar_Empty", noTimeLeft());
    atlas.add("Poker_PlayerNote_Icon", noteMark());
    atlas.add("Poker_DealerButton", dealerButton());
    atlas.add("Poker_Muck_", {muck()});
    addBareChip(atlas);
}
