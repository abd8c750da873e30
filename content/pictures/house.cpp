/*
 * Paints two backgrounds of the same stage size and hands them to the album: a candle-lit room,
 * and a plain glow for dialogs. The room is built from back to front: wall, wallpaper and alcove
 * come first, the wainscot and cornice then cover their ends, and lamps and curtains follow. The
 * shapes are centred on x = 568, half the stage width, but many of them have fixed numbers, so a
 * change of the stage size also means new numbers for the alcove and the glows.
 */
#include "content/kit.h"

using namespace content;

// The background of the lobby and the account screens.

namespace {

constexpr Size STAGE{1136, 640};

constexpr Curtain CURTAIN{.floor = STAGE.height, .tie = 400, .waist = 40, .top = 62, .foot = 22};
// Both are heights measured from the top of the stage: the cornice ends at 16, and the wainscot
// runs from 596 down to 640.
constexpr double CORNICE = 16, WAINSCOT = 596;

/// A moulding on the wall. It fades towards the bottom, where labels cross it.
void drawMoulding(Canvas& canvas, const Shape& shape) {
    // The brown line is wider and 1.5 lower, and it comes first, so that it still shows below the
    // light line and looks like its shadow.
    canvas.line(shape.moved(0, 1.5), 3.5, down({Color(0xB06A2A, 0.5), Color(0xB06A2A, 0.16), Color(0xB06A2A, 0.1)}));
    canvas.line(shape, 2, down({Color(0xFFFBEC, 1), Color(0xFFFBEC, 0.5)}));
}

/// A tall panel with a round arch at the top.
Shape arch(const Box& box, double rise) {
    // `rise` is the height of the curved part. Below it the sides are straight.
    return Shape::drawn([&](cairo_t* context) {
        cairo_move_to(context, box.x, box.bottom());
        cairo_line_to(context, box.x, box.y + rise);
        // The first control point lies straight above the start and the second is level with the
        // top, so the curve leaves the side vertically and reaches the middle horizontally. The
        // next curve mirrors it, which avoids a kink at the top.
        cairo_curve_to(context, box.x, box.y + rise * 0.35, box.x + box.width * 0.2, box.y, box.centre().x, box.y);
        cairo_curve_to(context, box.right() - box.width * 0.2, box.y, box.right(), box.y + rise * 0.35, box.right(),
                       box.y + rise);
        cairo_line_to(context, box.right(), box.bottom());
        cairo_close_path(context);
    });
}

/// Wallpaper with a faint pattern of diamonds and the four suits.
void drawWallpaper(Canvas& canvas) {
    constexpr double WIDTH = 56, HEIGHT = 84;
    // Rows are half a diamond apart, 42 units. They start at -1 to cover the upper edge: the
    // centres of row -1 lie at y = 0.
    for (int row = -1; row * HEIGHT / 2 < STAGE.height; ++row)
        for (int column = -1; column * WIDTH < STAGE.width; ++column) {
            // Odd rows shift by half a width, so that the diamonds interlock. In row -1 the
            // remainder is -1 and the shift goes left: column 20 then lies at x = 1120, and its
            // diamond still reaches 1148, past the right edge at 1136.
            const Point at{(column + row % 2 * 0.5) * WIDTH + WIDTH / 2, row * HEIGHT / 2 + HEIGHT / 2};
            canvas.line(polygon({{at.x, at.y - HEIGHT / 2},
                                 {at.x + WIDTH / 2, at.y},
                                 {at.x, at.y + HEIGHT / 2},
                                 {at.x - WIDTH / 2, at.y}}),
                        1, Color(0xA05E20, 0.12));
            // Row plus column can be as low as -2, which would give a negative remainder. Adding
            // 8, a multiple of 4, keeps the sequence and avoids that: -2 becomes 6 % 4 = 2.
            canvas.fill(suit(Suit((row + column + 8) % 4)).scaled(17).moved(at), Color(0xA05E20, 0.13));
        }
}

/// The wide middle is light, because brown text is written directly on it. Only the edges are dark.
void drawRoom(Canvas& canvas) {
    const Shape wall = rectangle({0, 0, STAGE.width, STAGE.height});
    canvas.fill(wall, down({0xDFA45E, 0xF0C98A, 0xF4D6A0, 0xE9BC7C}));
    drawWallpaper(canvas);

    // The top of the arch lies above the stage, and its sides end at 630, behind the wainscot that
    // is painted later. So neither end of the shape is visible.
    const Shape alcove = arch({106, -70, 924, 700}, 270);
    canvas.fill(alcove, down({Color(0xFCE4B4, 0.8), Color(0xFFF0CE, 0.74), Color(0xFBE2B2, 0.74)}));
    canvas.inner(alcove, {0, 6}, 22, Color(0xA8642A, 0.4));
    drawMoulding(canvas, alcove);
    drawMoulding(canvas, arch({120, -56, 896, 700}, 262));
    // This glow reaches down to y = 700, so the wainscot has to come after it. Its last colour is
    // fully transparent, which avoids a visible rim.
    canvas.fill(ellipse({90, -60, 956, 760}),
                outward({Color(0xFFFCF0, 0.85), Color(0xFFF8E2, 0.65), Color(0xFFEDC4, 0)}));

    canvas.fill(rectangle({0, WAINSCOT, STAGE.width, STAGE.height - WAINSCOT}), down({0x8A4A35, 0x5A2530, 0x2E0E20}));
    // The brass rail overlaps the wainscot by 1, so that no wall shows between them.
    canvas.fill(rectangle({0, WAINSCOT - 5, STAGE.width, 6}), down({BRASS.light, BRASS.main, BRASS.dark}));
    canvas.fill(rectangle({0, 0, STAGE.width, CORNICE - 4}), down({0x3A1424, 0x6A3038}));
    // The brass covers the lower end of the dark band, which stops at 12. The shadow below it
    // fades out at 34.
    canvas.fill(rectangle({0, CORNICE - 5, STAGE.width, 5}), down({BRASS.light, BRASS.main, BRASS.dark}));
    canvas.fill(rectangle({0, CORNICE, STAGE.width, 18}), down({Color(0x8A4A20, 0.3), Color(0x8A4A20, 0)}));
}

/// A wall lamp with two candles.
void drawSconce(Canvas& canvas, const Point& at) {
    // The light is painted before the lamp, so it brightens the wall but not the metal. It is
    // centred near the flames, 50 above `at`.
    canvas.shine(1, [&] {
        canvas.fill(disc({at.x, at.y - 50}, 150),
                    outward({Color(0xFFE0A0, 0.95), Color(0xFFC878, 0.5), Color(0xFFB058, 0.14), Color(0xFFA848, 0)}));
    });
    const Shape plate = ellipse({at.x - 9, at.y - 14, 18, 44});
    canvas.shadow(plate, {0, 3}, 5, {0x5A2A10, 0.6});
    canvas.fill(plate, across({BRASS.dark, BRASS.light, BRASS.main, BRASS.dark}));
    canvas.bevel(plate, 1.5);
    // Both arms use the same numbers, and `side` mirrors them about `at.x`.
    for (const double side : {-1.0, 1.0}) {
        // The points run outwards along one edge of the arm, turn at its tip and come back along
        // the other edge.
        const Shape arm = smooth({{at.x, at.y + 16},
                                  {at.x + side * 14, at.y + 14},
                                  {at.x + side * 24, at.y + 2},
                                  {at.x + side * 22, at.y - 8},
                                  {at.x + side * 26, at.y - 8},
                                  {at.x + side * 28, at.y + 5},
                                  {at.x + side * 15, at.y + 20}});
        const Shape cup = polygon({{-10, 0}, {10, 0}, {6, 7}, {-6, 7}}).moved(at.x + side * 24, at.y - 13);
        for (const Shape& part : {arm, cup}) {
            canvas.shadow(part, {0, 2}, 3, {0x5A2A10, 0.5});
            canvas.fill(part, down({BRASS.light, BRASS.main, BRASS.dark}));
            canvas.line(part, 0.8, Color(BRASS.edge, 0.5));
        }
        // The candle ends 1 below the top of the cup, so that there is no gap between them.
        const Shape wax = rectangle({at.x + side * 24 - 5, at.y - 47, 10, 35}, 2.5);
        canvas.fill(wax, across({0xE8C88E, IVORY, 0xF2DDB0}));
        canvas.line(wax, 0.8, Color(0xA8743A, 0.5));
        const Shape flame =
            smooth({{0, -22}, {5, -8}, {5.5, 0}, {0, 5}, {-5.5, 0}, {-5, -8}}).moved(at.x + side * 24, at.y - 53);
        canvas.shadow(flame, {}, 7, {0xFFB84A, 1});
        canvas.fill(flame, down({0xFF9A1A, 0xFFD23A, 0xFF8A1A}));
        canvas.fill(flame.scaled(0.55).fitted({at.x + side * 24 - 3.5, at.y - 64, 7, 15}), 0xFFFCE8);
    }
}

}  // namespace

void draw(Album& album) {
    album.atlas(LOBBY + "room", SOFT).add("vozudi_lobby_bg", {STAGE, [](Canvas& canvas) {
                                                                  drawRoom(canvas);
                                                                  // The lamps hang 113 from either edge. The curtains
                                                                  // are drawn last and cover whatever they overlap.
                                                                  for (const double x : {113.0, STAGE.width - 113})
                                                                      drawSconce(canvas, {x, 190});
                                                                  for (const bool isRight : {false, true})
                                                                      drawCurtain(canvas, CURTAIN, isRight);
                                                              }});
    // The background for dialogs without a picture of their own. It has no sharp edges, so a low resolution is enough.
    album.atlas(LOBBY + "ground", 0.25)
        .add("login_background", {STAGE, [](Canvas& canvas) {
                                      const Shape wall = rectangle({0, 0, STAGE.width, STAGE.height});
                                      canvas.fill(wall, down({PLUM, 0x7C2A52, PLUM}));
                                      // The glow ends in the wall's own plum at zero opacity, so
                                      // it melts into the wall.
                                      canvas.fill(ellipse({18, -80, 1100, 800}),
                                                  outward({Color(CANDLE, 0.8), Color(0xE89A5A, 0.55),
                                                           Color(0xA04A50, 0.25), Color(PLUM, 0)}));
                                  }});
}
