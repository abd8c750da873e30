/*
 * Draws one figure from smooth closed outlines, written as short strings of points, and registers
 * it as a close picture and a reduced one. The parts are painted from back to front, and later
 * parts hide the open ends of earlier ones, so the order of the calls decides how the figure fits
 * together. The body uses the coordinates of the whole figure. The head and the raised hand are
 * drawn around origins of their own and are then placed, turned and scaled as a unit.
 */
#include <sstream>

#include "content/kit.h"

using namespace content;

// Kessa, the character who welcomes new players. She is drawn once, from head to knee, and shown in two sizes.

namespace {

constexpr Tint SKIN{0xFFD9B4, 0xF4BC8E, 0xDB9166, 0x8A4630}, HAIR{0xC65A34, 0x8E3222, 0x5A1A1C, 0x2A0A12};
constexpr Tint CLOTH{0x2FA79E, 0x12807E, 0x0A5A60, 0x04303A}, SILK{0xF2689A, 0xC62E6C, 0x8A164C, 0x48082A};

/// A smooth curve through the given points. An exclamation mark makes a point a corner: "0 0!, 40 10, 60 50".
Shape outline(const std::string& text) {
    // A point that also knows whether the curve has a corner there.
    struct Knot : Point {
        bool isCorner;
    };
    std::vector<Knot> knots;
    std::istringstream input(text);
    // A last number without anything behind it still counts, since reaching the end of the text
    // doesn't make the reading fail. The loop stops at the first pair that can't be read, so a
    // typing error silently drops the rest. The text needs at least one point, because the path
    // starts at the first one.
    for (Point point; input >> point.x >> point.y;) {
        // The mark has to follow the second number directly. With a space between them the point
        // stays smooth.
        knots.push_back({point, input.peek() == '!'});
        // Skips the mark, if there is one, and the comma. The length of the text is a limit that
        // is always large enough.
        input.ignore(text.size(), ',');
    }
    return Shape::drawn([&](cairo_t* context) {
        const size_t count = knots.size();
        // Indices wrap around, because the outline is closed: the point after the last one is the
        // first.
        const auto at = [&](size_t i) { return knots[i % count]; };
        const auto pull = [&](size_t i) {
            // The distance from a point to its control points is a sixth of the way between its
            // neighbours. In "0 0!, 40 10, 60 50" the neighbours of the second point are (0, 0)
            // and (60, 50), so the distance is (10, 8.3). A corner has none, so its control points
            // coincide with it. `count - 1` stands for -1, which an unsigned index can't express.
            return at(i).isCorner ? Point{} : (at(i + 1) - at(i + count - 1)) * (1 / 6.0);
        };
        cairo_move_to(context, knots[0].x, knots[0].y);
        for (size_t i = 0; i < count; ++i) {
            // The control points lie on opposite sides of a smooth point, on one straight line, so
            // two curves meet there without a kink. In the example the curve arrives at (40, 10)
            // from (30, 1.7) and leaves towards (50, 18.3).
            const Point leave = at(i) + pull(i), end = at(i + 1), arrive = end - pull(i + 1);
            cairo_curve_to(context, leave.x, leave.y, arrive.x, arrive.y, end.x, end.y);
        }
        cairo_close_path(context);
    });
}

void paint(Canvas& canvas, const Shape& shape, const Tint& tint, double edge = 1.6) {
    // The rim comes first, so that the fill covers whatever part of it lies inside the shape.
    canvas.rim(shape, edge, tint.edge);
    canvas.fill(shape, down({tint.light.mixed(tint.main, 0.5), tint.main, tint.main.mixed(tint.dark, 0.4)}));
}

// ---------------------------------------------------------------- head (the origin is between the eyes)

void drawEye(Canvas& canvas, double side) {
    // The shapes are written for the right side of the picture. Mirroring has to come before the
    // move, otherwise the distance of 29 would be mirrored too.
    const auto place = [=](const Shape& shape) { return shape.scaled(side, 1).moved(side * 29, 0); };
    const Shape eye = place(outline("-17 5!, -9 -9, 4 -14, 19 -3!, 10 10, -6 11"));
    canvas.fill(eye, down({0xD8C8D0, WHITE, WHITE}));
    canvas.within(eye, [&] {
        // The iris and its highlights aren't mirrored. Both are shifted to the same side, so the
        // eyes look in one direction and the light comes from one side.
        const Point iris{side * 29 + 1, -2};
        canvas.fill(disc(iris, 12.5), 0x0B4A44);
        canvas.fill(disc(iris, 11), down({0x0F6A5E, 0x3CC8A6}));
        canvas.fill(disc(iris, 5.8), INK);
        canvas.fill(disc(iris + Point{4.5, -5}, 4), WHITE);
        canvas.fill(disc(iris + Point{-4.5, 5}, 2), Color(WHITE, 0.85));
    });
    // The lashes come after the eyeball and cover its upper edge, where the iris is cut off.
    canvas.fill(place(outline("-18 6!, -10 -11, 5 -17.5, 19 -8, 27 -13!, 21 0, 18 -2!, 5 -12.5, -9 -7.5")), HAIR.edge);
    // The middle point appears twice, so the outline runs back over the same curve. The result is
    // a single open line, although outlines are always closed.
    canvas.line(place(outline("-8 -20!, 5 -23, 18 -16!, 5 -23")), 1.3, Color(SKIN.edge, 0.5));
    canvas.fill(place(outline("-17 -30!, 2 -37, 26 -28!, 2 -32, -17 -25")), HAIR.dark);
}

void drawMouth(Canvas& canvas) {
    canvas.fill(outline("-29 50!, -13 50, -5 47, 0 49, 5 47, 13 50, 29 50!, 17 67, 0 74, -17 67"),
                down({0xB81E3C, 0xE2485A}));
    // The opening lies on top of the lips, which remain visible as a border around it.
    const Shape open = outline("-24 52.5!, 0 55, 24 52.5!, 13 63, 0 67, -13 63");
    canvas.fill(open, 0x5A0C22);
    // The teeth are higher and wider than the opening, and `within` cuts them to its shape. Only
    // the lower part stays dark.
    canvas.within(open, [&] { canvas.fill(outline("-24 50, 0 52, 24 50, 14 59, 0 61.5, -14 59"), WHITE); });
    canvas.fill(ellipse({-8, 68.5, 16, 2.6}), Color(WHITE, 0.45));
    // With equal inner and outer radii the slice shrinks to an arc. The angles are mirrored: 50 to
    // 130 on the right becomes 230 to 310 on the left.
    for (const double side : {-1.0, 1.0})
        canvas.line(slice({side * 28, 51}, 6, 6, side > 0 ? 50 : 230, side > 0 ? 130 : 310), 1.5,
                    Color(SKIN.edge, 0.45));
}

void drawFace(Canvas& canvas) {
    const Shape face =
        outline("0 -84, -44 -70, -62 -30, -61 14, -52 52, -32 82, -12 96, 12 96, 32 82, 52 52, 61 14, 62 -30, 44 -70");
    // The ears come before the face, which covers their inner halves.
    for (const double side : {-1.0, 1.0}) {
        const Shape ear = ellipse({side * 63 - 9, -8, 18, 34});
        canvas.rim(ear, 1.4, SKIN.edge);
        canvas.fill(ear, SKIN.dark);
    }
    canvas.rim(face, 1.4, SKIN.edge);
    canvas.fill(face, down({SKIN.main, SKIN.light, SKIN.main}));
    canvas.within(face, [&] {
        // The shadow of the hair on the forehead.
        canvas.fill(outline("-70 -90, 20 -96, 70 -80, 70 30, 50 -30, 22 -66, -20 -48, -48 -14, -58 40, -72 30"),
                    Color(SKIN.dark, 0.55));
        for (const double side : {-1.0, 1.0})
            canvas.fill(disc({side * 42, 36}, 19), outward({Color(0xFF5A5A, 0.42), Color(0xFF5A5A, 0)}));
    });
    // The eyes are drawn outside `within`, on top of the forehead's shadow, so that the hair
    // doesn't darken them.
    for (const double side : {-1.0, 1.0}) drawEye(canvas, side);
    canvas.fill(outline("-9 33!, 0 37, 9 33!, 0 42"), Color(SKIN.edge, 0.45));
    canvas.fill(ellipse({-4.5, 21, 9, 10}), Color(WHITE, 0.35));
    drawMouth(canvas);
}

void drawHairBehind(Canvas& canvas) {
    // This is the part of the hair behind the neck and shoulders. It has to be drawn before the
    // body, while `drawHair` comes after the face.
    const Shape hair = outline(
        "0 -112, -54 -100, -88 -52, -92 6, -106 58, -108 108, -84 146, -40 150, 0 120, 40 150, 84 146, 108 108, 106 "
        "58, 92 6, 88 -52, 54 -100");
    canvas.rim(hair, 2, HAIR.edge);
    canvas.fill(hair, down({HAIR.main, HAIR.dark, HAIR.dark}));
}

/// Wavy hair with a parting. The ends turn up.
void drawHair(Canvas& canvas) {
    // Both halves start at the same corner, (26, -96), which is the parting. It lies to the right
    // of the middle, so the halves aren't mirror images.
    const Shape left = outline(
        "26 -96!, 4 -68, -34 -46, -56 -14, -60 26, -74 64, -72 98, -58 124, -62 150!, -98 140, -112 104, -106 58, -92 "
        "10, -91 -50, -56 -104, -6 -118");
    const Shape right = outline(
        "26 -96!, 46 -68, 58 -28, 61 22, 74 62, 72 98, 58 124, 62 150!, 98 140, 112 104, 106 58, 92 8, 91 -48, 66 "
        "-100, 44 -113, 14 -118");
    // The left half comes second and covers the right one where they overlap above the parting.
    for (const Shape& side : {right, left}) {
        canvas.rim(side, 1.6, HAIR.edge);
        canvas.fill(side, down({HAIR.light, HAIR.main, HAIR.main, HAIR.light.mixed(HAIR.main, 0.5)}));
    }
    const auto strand = [&](const std::string& line, const Color& color) { canvas.fill(outline(line), color); };
    const Color shine(0xEE8E52, 0.8), shade(HAIR.dark, 0.6);
    strand("8 -94!, -44 -68, -72 -14, -78 40!, -63 -14, -36 -58", shine);
    strand("-8 -108!, -60 -82, -82 -30, -88 20!, -77 -30, -52 -72", shade);
    strand("-88 50!, -98 84, -84 126!, -88 88", shine);
    strand("42 -94!, 68 -54, 78 0, 84 40!, 71 0, 61 -46", shine);
    strand("90 46!, 102 84, 86 128!, 92 86", shade);
}

// ---------------------------------------------------------------- body

void drawHand(Canvas& canvas) {
    const auto finger = [&](double x, double length, double width, double degrees) {
        // The finger stands on the origin and reaches 10 below it. It is turned before it is
        // moved, so it leans about its own base, and the palm later hides the lower end.
        const Shape shape = rectangle({-width / 2, -length, width, length + 10}, width / 2).turned(degrees).moved(x, 0);
        canvas.rim(shape, 1.3, SKIN.edge);
        canvas.fill(shape, down({SKIN.light, SKIN.main}));
    };
    finger(-18, 40, 11, -10);
    finger(-6.5, 47, 11.5, -3);
    finger(5.5, 44, 11, 4);
    finger(16.5, 34, 10, 12);
    const Shape thumb = outline("-14 34, -30 14, -42 -4, -37 -12, -28 -8, -18 4, -6 16");
    const Shape palm = outline("-24 -4, -12 -8, 8 -8, 22 -2, 24 18, 17 42, 16 58, -14 58, -16 42, -24 22");
    // The rim is drawn around palm and thumb together, so that no dark line separates them.
    canvas.rim(palm + thumb, 1.3, SKIN.edge);
    canvas.fill(thumb, SKIN.main);
    canvas.fill(palm, down({SKIN.light, SKIN.main}));
    // Another outline that returns along the same points, so it appears as one open crease.
    canvas.line(outline("-14 4!, -6 16, -12 34!, -6 16"), 1.4, Color(SKIN.edge, 0.5));
}

void drawScarf(Canvas& canvas) {
    const auto silk = [&](const std::string& line) {
        const Shape shape = outline(line);
        canvas.rim(shape, 1.5, SILK.edge);
        canvas.fill(shape, down({SILK.light, SILK.main, SILK.dark}));
        canvas.within(shape, [&] {
            // The dots have fixed places on the canvas, not on the piece of silk, so the pattern
            // is the same grid for all four pieces. It covers x from 146 to 295 and y from 262 to
            // 383. A piece moved outside that area would be partly plain.
            for (int row = 0; row < 12; ++row)
                for (int column = 0; column < 12; ++column)
                    canvas.fill(disc({146.0 + column * 13 + row % 2 * 6.5, 262.0 + row * 11}, 1.9), GOLD.light);
        });
    };
    // The two loose ends come first, then the band around the neck, and the knot last, because it
    // hides where they meet.
    silk("206 306!, 232 322, 252 372!, 222 364!, 200 330");
    silk("196 306!, 200 340, 184 386!, 166 362!, 182 326");
    silk("164 262!, 198 280, 232 262!, 240 284, 212 308, 184 308, 156 284");
    silk("188 294, 200 288, 213 296, 214 312, 200 320, 187 312");
}

void drawBadge(Canvas& canvas) {
    // The badge and its text are both centred on the origin and get the same turn and move, so
    // these numbers have to be changed in both places.
    const Shape badge = rectangle({-33, -11, 66, 22}, 5).turned(-3).moved(250, 398);
    canvas.shadow(badge, {0, 2}, 3, {BLACK, 0.4});
    canvas.rim(badge, 1.4, GOLD.edge);
    canvas.fill(badge, down({GOLD.light, GOLD.main, GOLD.dark}));
    canvas.fill(letters("KESSA", 15).turned(-3).moved(250, 398), 0x3A1206);
}

void drawButtons(Canvas& canvas) {
    // The buttons are at x = 206, on the half of the jacket that lies on top, so they must be
    // drawn after it.
    for (const double y : {512.0, 566.0}) {
        canvas.rim(disc({206, y}, 7), 1.3, GOLD.edge);
        canvas.fill(disc({206, y}, 7), outward({GOLD.light, GOLD.main, GOLD.dark}));
    }
}

void drawNeck(Canvas& canvas) {
    const Shape neck = outline("172 210, 172 262, 150 292, 198 330, 246 292, 224 262, 224 210");
    canvas.rim(neck, 1.4, SKIN.edge);
    canvas.fill(neck, SKIN.main);
    // The shadow of the head on the neck.
    canvas.within(neck, [&] { canvas.fill(ellipse({150, 196, 96, 72}), SKIN.dark); });
}

void drawSkirt(Canvas& canvas) {
    // The legs start at 860, hidden by the skirt, which reaches down to about 920.
    const Shape leg = outline("-34 860, -30 960, -26 1060, 26 1060, 30 960, 34 860");
    for (const double x : {158.0, 238.0}) paint(canvas, leg.moved(x, 0), SKIN);
    // The tint is the cloth shifted by one step: its main colour serves as the light one, its dark
    // one as the main one. So the skirt is darker than the jacket.
    paint(canvas, outline("86 660!, 82 760, 104 920!, 198 926, 292 920!, 314 760, 310 660!"),
          {CLOTH.main, CLOTH.dark, CLOTH.edge, 0x021A20});
}

/// The jacket is open and shows the blouse.
void drawJacket(Canvas& canvas) {
    // The blouse is a simple block. The jacket covers its sides and its lower end.
    canvas.fill(outline("158 284!, 238 284!, 246 480!, 150 480!"), down({0xFFF6E4, IVORY, 0xEBD6BC}));
    // The coordinates are relative to the middle of the body at x = 198, so that `side` can mirror
    // them.
    const auto half = [](const char* line, double side) { return outline(line).scaled(side, 1).moved(198, 0); };
    // Each half reaches 6 beyond the middle at the waist, so that no gap opens there. The right
    // half of the picture is drawn second and lies on top.
    for (const double side : {-1.0, 1.0})
        paint(
            canvas,
            half("44 282!, 84 292, 118 312, 112 400, 86 470, 76 524, 100 600, 119 690!, 60 712, 0 706!, -6 486!", side),
            CLOTH);
    // The lapels come after both halves, so that neither half covers the other's lapel.
    for (const double side : {1.0, -1.0}) {
        const Shape lapel = half("40 280!, 62 300, 78 346!, 58 352!, 66 372!, 40 430, -2 488!, 20 400, 34 330", side);
        canvas.rim(lapel, 2.6, GOLD.dark);
        canvas.fill(lapel, down({CLOTH.light, CLOTH.main}));
    }
}

void drawGreetingArm(Canvas& canvas) {
    paint(canvas, outline("290 304, 322 320, 348 380, 372 440, 372 474, 346 484, 322 462, 298 420, 280 360"), CLOTH);
    // The hand is a picture without a size, so its centre is its origin. That puts the base of the
    // fingers at this point.
    canvas.placeCentred({{}, drawHand}, {370, 318}, 1.15, 6);
    // The turn is about the canvas origin and carries the cuff away: its centre moves from (369,
    // 374) to about (328, 411). The move brings it back to (372, 375). Another angle needs another
    // move.
    paint(canvas, rectangle({346, 362, 46, 24}, 6).turned(6).moved(44, -36), {WHITE, IVORY, 0xE0C8B0, 0x5A4030});
    // The lower sleeve comes last and covers the end of the cuff and the elbow.
    paint(canvas, outline("338 478, 326 440, 346 376!, 390 382!, 388 440, 372 480"), CLOTH);
}

void drawKessa(Canvas& canvas) {
    // Back hair, face and front hair share this place and tilt, so they stay aligned when the head
    // is moved.
    const auto drawOnHead = [&](void (*draw)(Canvas&)) { canvas.placeCentred({{}, draw}, {196, 150}, 1, 3); };
    drawOnHead(drawHairBehind);
    // The arm with the hand on the hip.
    paint(canvas,
          outline("104 306, 72 326, 44 396, 20 466, 28 496, 66 534, 104 574, 132 548, 96 506, 74 474, 96 424, 126 360"),
          CLOTH);
    drawNeck(canvas);
    drawSkirt(canvas);
    drawJacket(canvas);
    drawScarf(canvas);
    drawBadge(canvas);
    drawButtons(canvas);
    // The raised arm comes before the face and the front hair, which therefore lie over it where
    // they meet.
    drawGreetingArm(canvas);
    drawOnHead(drawFace);
    drawOnHead(drawHair);
}

}  // namespace

void draw(Album& album) {
    // The figure continues below 620, so this picture ends above the hem of the skirt.
    const Picture kessa{{430, 620}, drawKessa};
    album.picture(PACKAGES + "dialog/ftu/kessa_close.png", kessa);
    // At a scale of 0.6 the width of 430 becomes 258, which fits into 260, and a height of 600 has
    // room for 1000 units of the figure.
    album.picture(PACKAGES + "dialog/ftu/kessa_far.png",
                  {{260, 600}, [&](Canvas& canvas) { canvas.place(kessa, {}, 0.6); }});
}
