/*
 * Paints the pictures for the notification dialogs, the achievement badges and the news, and files
 * them in the album by path. A picture is a size with a function that draws on a canvas, and
 * within it later calls cover earlier ones. The draw function at the end runs five groups, which
 * share the album, two path prefixes and some helpers. Among these, present and badge build a
 * common background around the part that varies, and gild gives the badge signs their look.
 */
#include "content/kit.h"
#include "content/kit/Puzzle.h"
#include "content/kit/Stage.h"

using namespace content;

// The pictures of notifications: new levels, achievements, puzzle pieces and gifts.

namespace {

const std::string OWN = PACKAGES + "dialog/notifications/", NETWORK = "network/assets/vozudi/";

// The folder must bring its own slash at the end, as it is pasted straight between prefix and file
// name. Dialogs that need only one of the two buttons add it themselves in drawPresents.
void addButtons(Album& album, const std::string& folder) {
    album.picture(OWN + folder + "close_orange.png", roundButton(58, ORANGE, cross()));
    album.picture(OWN + folder + "share_button.png", button({180, 70}, BLUE, "SHARE"));
}

void drawLamp(Canvas& canvas, const Point& middle, double radius) {
    canvas.shine(0.8, [&] {
        // The last colour has an opacity of 0, so the light fades out at the radius and the disc
        // shows no edge.
        canvas.fill(disc(middle, radius), outward({{0xFFE9A0, 0.9}, {0xFFB040, 0.35}, {0xFF8020, 0}}));
    });
}

// ---------------------------------------------------------------- a new level

Picture unlocked() {
    // An open padlock. Angles count clockwise from the top, so the bow's left end stops just above
    // the body, while the right one runs down to about 28 + 22 * 0.34 = 35.5, past the body's
    // upper edge at 32. The body is painted after the bow to cover that end.
    return {{64, 76}, [](Canvas& canvas) {
                const Shape bow = slice({24, 28}, 22, 14, -100, 110);
                canvas.rim(bow, 2, SILVER.edge);
                canvas.fill(bow, down({SILVER.light, SILVER.main, SILVER.dark}));
                drawBody(canvas, rectangle({8, 32, 48, 38}, 8), GOLD, 0.6);
                canvas.fill(disc({32, 47}, 5), GOLD.edge);
                canvas.fill(rectangle({29.5, 48, 5, 12}, 2), GOLD.edge);
            }};
}

void drawLevelUp(Album& album) {
    const std::string folder = "levelup/";
    addButtons(album, folder);
    album.picture(OWN + folder + "bg_levelup_notification.png",
                  {{760, 520}, [](Canvas& canvas) {
                       drawStage(canvas, {760, 520}, PLUM_FELT, {52, 232, 656, 168});
                       drawLamp(canvas, {380, 152}, 190);
                       const Shape rays = star({380, 152}, 92, 14, 0.78);
                       canvas.shadow(rays, {0, 4}, 8, {BLACK, 0.6});
                       canvas.rim(rays, 3, GOLD.edge);
                       canvas.fill(rays, down({GOLD.light, GOLD.main, GOLD.dark}));
                       // Hides the middle of the rays, so that gold is left only between the radii
                       // 66 and 92.
                       drawBody(canvas, disc({380, 152}, 66), {0xC8458A, 0x8E1E66, 0x5A0E48, 0x2A0424}, 0.4);
                       drawRibbon(canvas, {380, 56}, 460, RED, " ", 36);
                       // The first entry names its type and so settles the element type of the
                       // list; the others can then be bare pairs of numbers.
                       for (const Point& glint : {Point{120, 140}, {640, 128}, {250, 196}, {520, 206}})
                           drawSparkle(canvas, glint, 15);
                   }});
    album.picture(OWN + folder + "coin_medium.png", coin(58));
    album.picture(OWN + folder + "RP_icon.png", {{58, 58}, [](Canvas& canvas) {
                                                     drawBody(canvas, disc({29, 28}, 25), PURPLE, 0.5);
                                                     const Shape mark = star({29, 28}, 17, 5, 0.5);
                                                     canvas.rim(mark, 2, PURPLE.edge);
                                                     canvas.fill(mark, down({WHITE, GOLD.light, GOLD.main}));
                                                 }});
    album.picture(OWN + folder + "plus_green.png", {{42, 42}, [](Canvas& canvas) {
                                                        // A cross turned by 45 degrees is a plus sign.
                                                        // Fitting comes last, because turning changes the
                                                        // box that the shape fills.
                                                        const Shape sign = cross().turned(45).fitted({5, 4, 32, 32});
                                                        canvas.rim(sign, 1.8, GREEN.edge);
                                                        canvas.fill(sign, down({GREEN.light, GREEN.main, GREEN.dark}));
                                                    }});
    album.picture(OWN + folder + "unlock_icon.png", unlocked());
}

// ---------------------------------------------------------------- gifts, achievements and puzzle pieces

/// The background of a notification. The app shows the gift, achievement or piece at `place`.
Picture present(const Size& size, const Tint& tint, const Tint& ribbon, const char* title, const Point& place) {
    // The lambda copies its arguments, because it leaves this function inside the picture. Of the
    // title it copies only the pointer, so the text must live as long as the picture does, which
    // string literals do.
    return {size, [=](Canvas& canvas) {
                drawStage(canvas, size, tint);
                drawLamp(canvas, place, 190);
                // The points on the right count back from the width: at 660 they fall on x = 570
                // and x = 530.
                for (const Point& glint : {Point{90, 200}, {size.width - 90, 180}, {140, 262}, {size.width - 130, 276}})
                    drawSparkle(canvas, glint, 15);
                drawRibbon(canvas, {size.width / 2, 56}, size.width * 0.62, ribbon, title, 36);
            }};
}

void drawPresents(Album& album) {
    const std::string gift = "gift_received/", award = "award/", piece = "puzzle_piece_earned/";
    album.picture(OWN + gift + "close_orange.png", roundButton(58, ORANGE, cross()));
    album.picture(OWN + gift + "bg_gift_received.png",
                  stage({700, 480}, TURQUOISE, RED, "A GIFT FOR YOU", [](Canvas& canvas) {
                      drawGift(canvas, {350, 262}, 1.35, RED, GOLD);
                      drawGift(canvas, {226, 262}, 0.8, PURPLE, GOLD);
                      drawGift(canvas, {474, 262}, 0.8, BLUE, SILVER);
                  }));
    addButtons(album, award);
    album.picture(OWN + award + "bg_achieve_notification.png",
                  present({660, 600}, PLUM_FELT, BLUE, "NEW BADGE", {330, 200}));
    album.picture(OWN + piece + "share_button.png", button({180, 70}, BLUE, "SHARE"));
    album.picture(OWN + piece + "bg_collect_notification.png", present({660, 520}, BLUE, RED, "NEW PIECE", {330, 175}));
}

void drawFinishedPuzzle(Album& album) {
    const std::string folder = "collectable_game_complete/";
    addButtons(album, folder);
    album.picture(OWN + folder + "collect_button.png", button({180, 70}, GREEN, "COLLECT"));
    album.picture(OWN + folder + "coin_medium.png", coin(58));
    album.picture(OWN + folder + "finished_strip.png", {{360, 58}, [](Canvas& canvas) {
                                                            const Shape strip = rectangle({0, 0, 360, 58});
                                                            canvas.fill(strip, down({RED.light, RED.main, RED.dark}));
                                                            canvas.gloss(strip, 0.6);
                                                            for (const double y : {2.0, 56.0})
                                                                canvas.fill(rectangle({0, y - 2, 360, 4}), BRASS.main);
                                                        }});
    // The same board is filed twice, here in the package and next under the network path.
    album.picture(OWN + folder + "puzzle-background.png", puzzleBoard());
    album.picture(NETWORK + "collectibles/puzzle1/puzzle-background.png", puzzleBoard());
    // The placeholder for a puzzle without a picture.
    album.picture(NETWORK + "game1.png", {{180, 190}, [](Canvas& canvas) {
                                              drawBody(canvas, rectangle({10, 15, 160, 160}, 26), PURPLE, 0.4);
                                              drawTitle(canvas, letters("?", 120).moved(90, 95), GOLD, 5);
                                          }});
}

// ---------------------------------------------------------------- achievements

Picture badge(const Tint& tint, const std::function<void(Canvas&)>& drawSign) {
    return {{250, 250}, [=](Canvas& canvas) {
                for (const double side : {-1.0, 1.0}) {
                    // The tail is drawn from x = 0 for the right side, mirrored about zero and
                    // only then moved. This puts the right one at 137 to 191 and the left one at
                    // 59 to 113. The rim, painted later, covers their upper ends.
                    const Shape tail = polygon({{0, 0}, {44, 0}, {54, 84}, {30, 68}, {10, 88}})
                                           .scaled(side, 1)
                                           .moved(125 + side * 12, 152);
                    drawBody(canvas, tail, tint, 0);
                }
                const Shape rim = star({125, 112}, 108, 22, 0.9);
                canvas.shadow(rim, {0, 5}, 8, {BLACK, 0.6});
                canvas.rim(rim, 2.5, GOLD.edge);
                canvas.fill(rim, slanted({GOLD.light, GOLD.main, GOLD.dark}));
                drawBody(canvas, disc({125, 112}, 82), tint, 0.35);
                canvas.line(disc({125, 112}, 74), 2, Color(GOLD.light, 0.8));
                // From here on {0, 0} is the middle of the disc, so signs can be drawn around
                // zero. The shift is not taken back here, which is why the sign comes last.
                cairo_translate(canvas.context(), 125, 112);
                drawSign(canvas);
            }};
}

// Each call paints its own shadow and rim. Parts that should look like one piece are therefore
// joined with + before the call, and parts gilded later stand in front.
void gild(Canvas& canvas, const Shape& shape) {
    canvas.shadow(shape, {0, 3}, 4, {BLACK, 0.6});
    canvas.rim(shape, 3, GOLD.edge);
    canvas.fill(shape, down({WHITE, GOLD.light, GOLD.main}));
}

void drawBadges(Album& album) {
    const auto add = [&](const char* name, const Tint& tint, const std::function<void(Canvas&)>& sign) {
        album.picture(NETWORK + "achievements/" + name + ".png", badge(tint, sign));
    };
    add("first_win", RED, [](Canvas& canvas) { gild(canvas, letters("1", 118)); });
    add("regular", TURQUOISE, [](Canvas& canvas) {
        gild(canvas, ring({40, 4}, 22, 12));
        gild(canvas, slice({0, -18}, 50, 0, 90, 270) + rectangle({-50, -30, 100, 14}, 4));
        gild(canvas, ellipse({-58, 34, 116, 14}));
    });
    add("bold_hand", PURPLE, [](Canvas& canvas) {
        canvas.placeCentred(chipStack(74, {RED, GOLD, RED, BLUE, GOLD}), {-24, 4});
        canvas.placeCentred(chipStack(74, {GREEN, GOLD, PURPLE}), {34, 16});
    });
    add("big_evening", BLUE, [](Canvas& canvas) { gild(canvas, crown().scaled(112, 84)); });
    add("treasurer", GREEN, [](Canvas& canvas) {
        // Rows of three, two and one, painted from the bottom up so that the higher coins lie in
        // front of the lower ones.
        for (const Point& place : {Point{-34, 26}, {34, 26}, {0, 30}, {-18, -6}, {18, -6}, {0, -38}})
            canvas.placeCentred(coin(54), place);
    });
    add("rising_star", {0xFF9AD0, 0xD03A90, 0x8A1460, 0x3E0430}, [](Canvas& canvas) {
        gild(canvas, star({0, 2}, 62, 5, 0.5));
    });
    add("good_eye", ORANGE, [](Canvas& canvas) {
        gild(canvas, smooth({{-62, 0}, {-30, -32}, {0, -40}, {30, -32}, {62, 0}, {30, 32}, {0, 40}, {-30, 32}}));
        drawBody(canvas, disc({0, 0}, 28), BLUE, 0.4);
        drawEye(canvas, {0, 0}, 14);
    });
    add("early_bird", {0xFFD8A0, 0xF08A4A, 0xA83A4A, 0x4A1020}, [](Canvas& canvas) {
        // Cuts the sun off at y = -90 + 116 = 26. Its middle is at 24, so slightly more than the
        // upper half remains, and the bar painted afterwards runs along the cut.
        canvas.within(rectangle({-90, -90, 180, 116}), [&] {
            gild(canvas, star({0, 24}, 66, 16, 0.7));
            drawBody(canvas, disc({0, 24}, 36), GOLD, 0.4);
        });
        gild(canvas, rectangle({-66, 26, 132, 9}, 4));
    });
}

// ---------------------------------------------------------------- news

void drawNews(Album& album) {
    // Being static, SIZE can be used inside the lambdas below without a capture.
    static constexpr Size SIZE{760, 500};
    album.picture(NETWORK + "notifications/see_you_soon.png",
                  stage(SIZE, PURPLE, RED, "ON THE HOUSE", [](Canvas& canvas) {
                      drawLines(canvas, {380, 144}, 30, {"25,000 chips for your", "next good evening:"});
                      drawTicket(canvas, {380, 270}, "SEEYOUSOON");
                      drawLines(canvas, {380, 364}, 24, {"Type it in the menu,", "at REDEEM COUPON."});
                      drawClose(canvas, SIZE);
                  }));
    album.picture(
        NETWORK + "marketing/puzzles.png", stage(SIZE, TURQUOISE, RED, "SIX PIECES", [](Canvas& canvas) {
            // The array needs at least one tint for each shape from puzzleCuts(), because number
            // walks through both together.
            constexpr Tint TINTS[] = {RED, GOLD, PURPLE, GREEN, BLUE, ORANGE};
            int number = 0;
            for (const Shape& cut : puzzleCuts()) {
                // With gaps between the pieces.
                const Point from = cut.box().centre() - Box(PUZZLE).centre();
                // The piece is brought to zero first, so that it shrinks and turns about its own
                // middle. Sizes shrink to 0.42 but distances only to 0.5: two middles 100 apart
                // end up 50 apart, with pieces 42 wide and a gap of 8. The turn looks random but
                // is the same on each run: -6, 1, -4, 3, -2 and 5 degrees for the numbers 0 to 5.
                const Shape piece = cut.moved(Point{} - cut.box().centre())
                                        .scaled(0.42)
                                        .turned(number * 7 % 12 - 6)
                                        .moved(Point{380, 222} + from * 0.5);
                canvas.shadow(piece, {0, 4}, 6, {BLACK, 0.6});
                drawBody(canvas, piece, TINTS[number++], 0.3);
            }
            drawLines(canvas, {380, 366}, 26, {"Start a puzzle in the lobby,", "and find its pieces while you play."});
            drawClose(canvas, SIZE);
        }));
}

}  // namespace

void draw(Album& album) {
    drawLevelUp(album);
    drawPresents(album);
    drawFinishedPuzzle(album);
    drawBadges(album);
    drawNews(album);
}
