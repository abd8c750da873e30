/*
 * Paints the loading screen's scenery and prepares the clouds and the card animation that go with
 * it. drawDusk layers sky, hills, two wings of a building and a terrace, and each layer hides the
 * lower edge of what stands behind it. The animation renders the front and the back of a hand of
 * cards once, then places one of them in narrow strips for each angle, several times per frame for
 * the blur. Star positions and hill shapes come from fixed formulas, so repeated runs give the
 * same picture.
 */
#include <cmath>

#include "content/kit.h"

using namespace content;

// The loading screen of games: an evening background, separate clouds, and an animation of turning cards. The app
// writes the percentage in dark teal at the centre, over the cards.

namespace {

constexpr Size VIEW{1136, 556};
// TERRACE is the height at which the floor begins, 34 above the lower edge. Walls and hills run on
// below it, and drawTerrace covers them.
constexpr double MIDDLE = VIEW.width / 2, TERRACE = 522;

void drawSky(Canvas& canvas) {
    canvas.fill(rectangle({0, 0, VIEW.width, VIEW.height}),
                down({0x3F8FA8, 0x86C3C8, 0xCFE0CC, 0xFFE2B4, 0xFFBE8E, 0xF09A86, 0xC8708A}));
    canvas.fill(ellipse({MIDDLE - 560, -40, 1120, 680}),
                outward({Color(0xFFFEF4, 1), Color(0xFFFAE4, 0.85), Color(0xFFEFC6, 0.4), Color(0xFFE4B0, 0)}));
    for (int star = 0; star < 26; ++star) {
        // The remainders scatter the stars without random numbers. Star 3 lands at x = 1191 - 1136
        // = 55 and y = 183 - 120 + 8 = 71.
        const Point at{std::fmod(star * 397.0, 1136), std::fmod(star * 61.0, 120) + 8};
        // Stars closer than 240 to the middle are left out, which keeps the bright centre free.
        // Star 2 at x = 794 is only 226 away and is skipped.
        if (std::abs(at.x - MIDDLE) > 240) canvas.fill(disc(at, 0.8 + star % 3 * 0.4), Color(0xFFFFFF, 0.7));
    }
}

void drawHills(Canvas& canvas) {
    // The first sine is shifted to the range 0 to 1, so a ridge rises above base by up to height,
    // and the second adds small bumps of 6. The first ridge therefore stays between 438 and 496.
    const auto ridge = [&](double base, double height, double wave, const Paint& paint) {
        // The outline starts in the lower left corner and ends in the lower right one, so the
        // polygon closes along the bottom. The step of 8 divides the width of 1136 exactly, so the
        // ridge reaches the right edge.
        std::vector<Point> corners{{0, VIEW.height}};
        for (double x = 0; x <= VIEW.width; x += 8)
            corners.push_back({x, base - height * (0.5 + 0.5 * std::sin(x / wave)) - 6 * std::sin(x / 37)});
        corners.push_back({VIEW.width, VIEW.height});
        canvas.fill(polygon(corners), paint);
    };
    ridge(490, 46, 150, Color(0xD88A92, 0.55));
    ridge(512, 40, 96, Color(0xA95A80, 0.6));
}

/// A tower with a dome, lit windows and a flag.
void drawTower(Canvas& canvas, double x, double width, double top, const Color& wall) {
    // x is the tower's centre line and top is where the wall begins, with the dome and the flag
    // above it. For a width of 92 the dome is about 57 high.
    const double left = x - width / 2, dome = width * 0.62;
    // The pole ends 2 below the dome's tip and is painted first, so the roof hides its foot.
    canvas.fill(rectangle({x - 1, top - dome - 34, 2, 36}), 0x4A1C44);
    canvas.fill(polygon({{x + 1, top - dome - 33}, {x + 20, top - dome - 27}, {x + 1, top - dome - 20}}), GOLD.main);
    const Shape roof = Shape::drawn([&](cairo_t* context) {
        cairo_move_to(context, left - 3, top);
        cairo_curve_to(context, left - 6, top - dome * 0.7, x - 6, top - dome * 0.8, x, top - dome);
        cairo_curve_to(context, x + 6, top - dome * 0.8, left + width + 6, top - dome * 0.7, left + width + 3, top);
        cairo_close_path(context);
    });
    canvas.fill(roof, across({0x1E7C86, 0x2FA3A0, 0x12525E}));
    canvas.inner(roof, {0, 3}, 5, Color(0xD8FFF0, 0.5));
    canvas.fill(rectangle({left, top, width, VIEW.height - top}),
                across({wall.darker(0.25), wall, wall.lighter(0.12)}));
    // The ledge covers the seam between dome and wall, and juts out 5 on both sides.
    canvas.fill(rectangle({left - 5, top - 3, width + 10, 8}, 2), down({BRASS.light, BRASS.main, BRASS.dark}));
}

void drawWindows(Canvas& canvas, const Box& wall, int columns, int rows) {
    // The wall is divided into equal cells, so columns and rows must not be zero.
    const double width = wall.width / columns, height = wall.height / rows;
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            // A pane takes the middle 52% of its cell's width and 62% of its height, and the rest
            // is wall.
            const Box pane{wall.x + (column + 0.24) * width, wall.y + (row + 0.2) * height, width * 0.52,
                           height * 0.62};
            // The arch is a disc on top of a rectangle that starts half a pane's width lower, so a
            // pane must be higher than half its width. In a cell of 32 by 37 the pane is about
            // 16.6 by 22.9, with an arch radius of 8.3.
            const Shape window =
                rectangle({pane.x, pane.y + pane.width / 2, pane.width, pane.height - pane.width / 2}) +
                disc({pane.centre().x, pane.y + pane.width / 2}, pane.width / 2);
            // A shadow without an offset, in a warm colour, acts as a glow around the window.
            canvas.shadow(window, {}, 7, Color(0xFFC25A, 0.8));
            canvas.fill(window, down({0xFFF6C8, 0xFFD778, 0xF9A94A}));
        }
}

/// One wing of the building. The other one is mirrored.
void drawWing(Canvas& canvas) {
    // The parts overlap by 2 so that no sky shows between them: this tower starts at 240 and the
    // hall ends at 242, and the hall starts at 92 while the outer tower ends at 94.
    drawTower(canvas, 262, 44, 428, 0x7A3260);
    drawWindows(canvas, {246, 440, 32, 74}, 1, 2);

    const Box hall{92, 396, 150, 160};
    canvas.fill(rectangle(hall), across({0x5A2050, 0x7E3462, 0x8E4068}));
    drawWindows(canvas, {100, 408, 134, 104}, 5, 2);
    canvas.fill(rectangle({84, 388, 164, 9}, 2), down({BRASS.light, BRASS.main, BRASS.dark}));
    // The twelve bulbs span the hall's width, from 92 to 92 + 11 * 13.6 = 241.6.
    for (int bulb = 0; bulb < 12; ++bulb) drawBulb(canvas, {92.0 + bulb * 13.6, 392}, 2.6);

    drawTower(canvas, 48, 92, 318, 0x6A2858);
    drawWindows(canvas, {10, 334, 76, 176}, 3, 3);
}

void drawTerrace(Canvas& canvas) {
    canvas.fill(rectangle({0, TERRACE, VIEW.width, VIEW.height - TERRACE}), down({0x6A2C58, 0x3A1440}));
    for (double x = 7; x < VIEW.width; x += 15)
        canvas.fill(ellipse({x - 3.5, TERRACE + 4, 7, 20}), down({0xB0607A, 0x7A3A64}));
    for (const double y : {TERRACE - 3, TERRACE + 23})
        canvas.fill(rectangle({0, y, VIEW.width, 6}), down({0xE8A890, 0xA8587A}));
    // The terrace is painted once and not mirrored, so the lamps are symmetric by their numbers:
    // 330 and 806 are both 238 from the middle, 449 and 687 both 119.
    for (const double x : {330.0, 449.0, 687.0, 806.0}) {
        canvas.fill(rectangle({x - 1.5, TERRACE - 38, 3, 38}), 0x4A1C44);
        canvas.shine(1, [&] {
            canvas.fill(disc({x, TERRACE - 42}, 34), outward({Color(0xFFD070, 0.6), Color(0xFFB050, 0)}));
        });
        drawBulb(canvas, {x, TERRACE - 42}, 5.5);
    }
}

void drawDusk(Canvas& canvas) {
    drawSky(canvas);
    drawHills(canvas);
    for (const bool isRight : {false, true}) {
        // Saving and restoring limits the mirroring to one wing. Otherwise the terrace would be
        // painted mirrored as well.
        cairo_save(canvas.context());
        if (isRight) {
            // Together the two calls map x to 1136 - x, so the tower at 262 appears again at 874.
            // The flags are mirrored too, and point towards the middle on both sides.
            cairo_translate(canvas.context(), VIEW.width, 0);
            cairo_scale(canvas.context(), -1, 1);
        }
        drawWing(canvas);
        cairo_restore(canvas.context());
    }
    drawTerrace(canvas);
}

Picture cloud(double width, double height, double emptyTop = 0) {
    // emptyTop adds transparent space above the cloud without changing the cloud itself. With a
    // height of 80 and an emptyTop of 94 the picture is 174 high.
    return {{width, height + emptyTop}, [=](Canvas& canvas) {
                const double w = width, h = height;
                // Positions and sizes are shares of the cloud's width and height, so one
                // arrangement serves all sizes. The puffs stay between 0.02 and 0.98 of the width.
                const auto puff = [&](double x, double y, double across, double high) {
                    return ellipse({w * x, emptyTop + h * y, w * across, h * high});
                };
                const Shape puffs = puff(0.02, 0.5, 0.34, 0.44) + puff(0.16, 0.22, 0.34, 0.66) +
                                    puff(0.36, 0.04, 0.34, 0.8) + puff(0.56, 0.3, 0.3, 0.6) +
                                    puff(0.7, 0.54, 0.28, 0.4);
                canvas.sheet(0.94, [&] {
                    canvas.fill(puffs, down({0xFFFFFF, 0xFFF8EE, 0xFFDCC8, 0xF2B4AE}));
                    for (const Shape& lit : {puff(0.2, 0.27, 0.24, 0.4), puff(0.4, 0.09, 0.26, 0.46)})
                        canvas.fill(lit, outward({Color(0xFFFFFF, 0.9), Color(0xFFFFFF, 0)}));
                });
            }};
}

/// A hand of three cards, seen from the front or from the back.
Picture hand(bool isFront) {
    return {{160, 160}, [=](Canvas& canvas) {
                constexpr int ACES[] = {38, 25, 51};
                constexpr Size CARD{68, 96};
                for (int card = 0; card < 3; ++card) {
                    // The cards lean by -17, 0 and 17 degrees. The signs are swapped for the back,
                    // because a hand seen from behind is mirrored.
                    const double lean = (card - 1) * (isFront ? 17 : -17);
                    const Picture side = isFront ? cardFace(ACES[card], CARD) : cardBack(CARD);
                    // The centres lie on a circle around a point below the picture, which spreads
                    // the cards like a fan. The middle one is centred at 190 - 108 = 82.
                    const Point at = around({80, 190}, 108, lean);
                    // The rectangle repeats the size of CARD, centred on the origin, and has to
                    // change along with it.
                    canvas.shadow(rectangle({-34, -48, 68, 96}, 6).turned(lean).moved(at), {0, 1}, 4, {0x3A1030, 0.35});
                    canvas.placeCentred(side, at, 1, lean);
                }
            }};
}

/// Draws the front or back of a sheet that is rotated around its vertical axis, with perspective. Works in vertical
/// strips.
void placeTurned(Canvas& canvas, const Canvas& front, const Canvas& back, double degrees) {
    constexpr double HALF = 80, STRIP = 2, DISTANCE = 420;
    const double turn = degrees * DEGREE, side = std::cos(turn) > 0 ? 1 : -1;
    // The perspective factor for a point x away from the axis: above 1 for the nearer half, below
    // 1 for the farther one. At 60 degrees the left edge gets 420 / (420 - 69), about 1.2, and the
    // right edge about 0.86.
    const auto seen = [&](double x) { return DISTANCE / (DISTANCE + side * x * std::sin(turn)); };
    // The absolute cosine keeps the strips in order from left to right, so the back is not painted
    // mirrored.
    const auto place = [&](double x) { return HALF + x * std::abs(std::cos(turn)) * seen(x); };
    cairo_t* const context = canvas.context();
    for (double x = -HALF; x < HALF; x += STRIP) {
        const double left = place(x), width = place(x + STRIP) - left, height = seen(x + STRIP / 2);
        cairo_save(context);
        // Without antialiasing, each pixel belongs to exactly one strip, so no seams are visible.
        cairo_set_antialias(context, CAIRO_ANTIALIAS_NONE);
        cairo_rectangle(context, left, 0, width, 2 * HALF);
        cairo_clip(context);
        cairo_translate(context, left, HALF);
        // Near 90 degrees a strip is almost without width. The lower limit matters because a scale
        // of zero puts a cairo context into an error state, and it then ignores further drawing.
        cairo_scale(context, std::max(width / STRIP, 0.01), height);
        // The surfaces hold more pixels than the 160 units they stand for. The factor is measured
        // on the front only, so both must be rendered at the same scale.
        const double density = cairo_image_surface_get_width(front.surface()) / (2 * HALF);
        // Moves the strip's own column, x + 80 from the sheet's left edge, to the position chosen
        // above. The clip hides the rest of the sheet.
        cairo_translate(context, -x - HALF, -HALF);
        cairo_scale(context, 1 / density, 1 / density);
        cairo_set_source_surface(context, (side > 0 ? front : back).surface(), 0, 0);
        cairo_paint(context);
        cairo_restore(context);
    }
}

/// One rotation, which is slower when the front or the back is visible. Fast movements are blurred.
std::vector<Picture> turningCards() {
    constexpr int FRAMES = 30, BLUR = 4;
    const auto degrees = [](double frame) {
        const double share = frame / FRAMES;
        // The sine slows the turn around 0 and 180 degrees and speeds it up in between. Frame 3 is
        // at 36 - 20.9, about 15 degrees, instead of 36. Frame 30 would be at 360 degrees, so the
        // animation loops without a jump.
        return 360 * share - 22 * std::sin(4 * M_PI * share);
    };
    const auto draw = [](const Picture& picture) {
        const auto canvas = std::make_shared<Canvas>(picture.size, 3);
        picture.draw(*canvas);
        return canvas;
    };
    // Both sides are rendered once and shared by all frames. The shared pointers are copied into
    // each frame's function and keep the canvases alive after this function returns.
    const auto front = draw(hand(true)), back = draw(hand(false));
    std::vector<Picture> frames;
    for (int frame = 0; frame < FRAMES; ++frame)
        frames.push_back({{160, 160}, [=](Canvas& canvas) {
                              // Later steps are laid over earlier ones with opacities of 1, 1/2,
                              // 1/3 and 1/4. Where all four cover a pixel, each ends up with a
                              // quarter of the weight. The steps span 0.36 frames, so the blur
                              // grows with the speed of the turn.
                              for (int step = 0; step < BLUR; ++step)
                                  canvas.sheet(1.0 / (step + 1), [&] {
                                      placeTurned(canvas, *front, *back, degrees(frame + step * 0.12));
                                  });
                          }});
    return frames;
}

}  // namespace

void draw(Album& album) {
    album.atlas(LOBBY + "loader", 0.75).add("tovrasocial_loader", {VIEW, drawDusk});
    Atlas& sky = album.atlas(LOBBY + "sky", 0.5);
    // Clouds may be at the height of the percentage, but must not cover it. The first one hangs below the lobby's bar.
    sky.add("tovrasocial_loader_cloud_1", cloud(220, 80, 94));
    sky.add("tovrasocial_loader_cloud_2", cloud(250, 110));
    sky.add("tovrasocial_loader_cloud_3", cloud(270, 120));
    sky.add("tovrasocial_loader_cloud_4", cloud(140, 62));
    sky.add("tovrasocial_loader_cloud_5", cloud(230, 100));
    sky.add("tovrasocial_loader_cards_", turningCards());
}
