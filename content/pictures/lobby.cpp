/*
 * Paints the lobby's pictures and files them by name in two atlases, one for bars, buttons, icons
 * and cards, the other for flags, badges and the spinner. Most helpers return a Picture, a size
 * paired with a function that paints on a canvas, and draw() adds these to an atlas. The painting
 * function outlives the helper call that built it, so helpers with arguments capture them by
 * value. Later paint covers earlier paint, so the order of the canvas calls is part of each
 * design.
 */
#include "content/kit.h"

using namespace content;

// The lobby's bars and their buttons.

namespace {

// The upper bar carries its brass edge at the bottom and the lower bar at the top, so both edges
// face the middle of the screen.
Picture bar(double height, bool isUpper) {
    return {{1136, height}, [=](Canvas& canvas) {
                // At height 84 the upper lacquer covers y 0 to 80 and the brass 79 to 84. On the
                // lower bar the lacquer starts at 4 and the brass covers 0 to 5. The overlap of
                // one unit leaves no gap between them.
                const double edge = isUpper ? height - 5 : 0;
                const Shape lacquer = rectangle({0, isUpper ? 0 : 4.0, 1136, height - 4});
                canvas.fill(lacquer, down({0x7A2A66, 0x4A1440, 0x2A0A2A}));
                canvas.fill(rectangle({0, isUpper ? 0 : 5.0, 1136, height * 0.42}),
                            down({Color(WHITE, 0.2), Color(WHITE, 0.03)}));
                // Painted last because it has to hide the end of the lacquer.
                canvas.fill(rectangle({0, edge, 1136, 5}), down({BRASS.light, BRASS.main, BRASS.dark}));
            }};
}

/// A button with an icon on a small tile and the name below it.
Picture door(const Tint& tint, const std::string& name, const std::function<void(Canvas&)>& sign) {
    // The sign paints in the coordinates of this picture, where the tile spans x 20 to 84 and y 4
    // to 62. Its centre is therefore (52, 33), and the name shares the same x.
    return {{104, 88}, [=](Canvas& canvas) {
                const Shape tile = rectangle({20, 4, 64, 58}, 16);
                canvas.shadow(tile, {0, 3}, 5, {BLACK, 0.6});
                canvas.rim(tile, 2.5, down({BRASS.light, BRASS.dark}));
                canvas.fill(tile, down({tint.light, tint.main, tint.dark}));
                canvas.bevel(tile, 2);
                // Comes after the tile's fill, which would hide it, and before the gloss, so that
                // the shine lies over the sign too.
                sign(canvas);
                canvas.gloss(tile, 0.5);
                drawTitle(canvas, letters(name, 15).moved(52, 75), GOLD, 2);
            }};
}

void people(Canvas& canvas) {
    // The middle figure comes last so that it stands in front of the other two.
    for (const double x : {40.0, 64.0, 52.0}) {
        // The exact comparison works because x is copied from the literal 52.0, with no arithmetic
        // in between.
        const Color color = x == 52 ? Color(IVORY) : Color(0xD8C0F0);
        // Angle 0 points up, so 270 to 450 is the upper half of a disc, which makes shoulders from
        // y 40 to 54 below the head.
        const Shape body = slice({x, 54}, 14, 0, 270, 450) + disc({x, 28}, 8);
        canvas.rim(body, 1.6, PURPLE.edge);
        canvas.fill(body, color);
    }
}

void gift(Canvas& canvas) {
    const Shape box = rectangle({36, 28, 32, 26}, 3), lid = rectangle({33, 21, 38, 9}, 3);
    // The lid reaches 2 units into the box, and rimming their union keeps the rim from running
    // between them.
    canvas.rim(box + lid, 1.6, RED.edge);
    canvas.fill(box, down({RED.light, RED.main}));
    canvas.fill(lid, down({RED.light, RED.dark}));
    canvas.fill(rectangle({49, 21, 6, 33}), GOLD.main);
    // The loops span x 39 to 51 and 53 to 65, mirrored about the ribbon's middle at 52, and end at
    // y 21 where the lid begins.
    for (const double side : {-1.0, 1.0}) canvas.line(ellipse({52 + side * 7 - 6, 10, 12, 11}), 3, GOLD.main);
}

void trophy(Canvas& canvas) {
    const Shape cup = polygon({{38, 14}, {66, 14}, {62, 34}, {54, 41}, {50, 41}, {42, 34}}) +
                      rectangle({49, 40, 6, 8}) + rectangle({41, 47, 22, 7}, 2);
    // The handles are whole ellipses. The cup painted afterwards hides their inner parts, so they
    // seem to grow out of its sides.
    canvas.line(ellipse({31, 16, 14, 15}), 3, GOLD.dark);
    canvas.line(ellipse({59, 16, 14, 15}), 3, GOLD.dark);
    canvas.rim(cup, 1.6, GOLD.edge);
    canvas.fill(cup, down({GOLD.light, GOLD.main, GOLD.dark}));
    canvas.fill(star({52, 25}, 7), IVORY);
}

void puzzle(Canvas& canvas) {
    const Shape piece = rectangle({38, 22, 28, 28}, 3) + disc({52, 19}, 6) + disc({69, 36}, 6);
    canvas.rim(piece, 1.8, TURQUOISE.edge);
    canvas.fill(piece, down({TURQUOISE.light, TURQUOISE.main}));
    // This is no real hole but a disc in the main colour of the ORANGE tile that draw() puts
    // behind the piece. If the tile's tint changes, this colour has to change with it.
    canvas.fill(disc({40, 36}, 5.5), ORANGE.main);
}

Picture bonus() {
    return {{236, 112}, [](Canvas& canvas) {
                // The bag runs to y 124 in a picture 112 high, so its lower edge falls outside and
                // the bag seems to rise from below.
                const Shape bag = rectangle({6, 6, 224, 118}, 26);
                canvas.shadow(bag, {0, 0}, 8, {GOLD.main, 0.6});
                canvas.rim(bag, 3, down({GOLD.light, GOLD.dark}));
                canvas.fill(bag, down({0x2E7F5A, 0x14513C, 0x0A3226}));
                canvas.gloss(rectangle({6, 6, 224, 60}, 26), 0.6);
                canvas.place(chipStack(46, {GOLD, RED, GOLD, BLUE}), {24, 36});
                canvas.placeCentred(coin(30), {62, 30});
                drawSparkle(canvas, {74, 22}, 9);
            }};
}

Picture card(const Tint& tint, const std::string& name) {
    return {{96, 42}, [=](Canvas& canvas) {
                const Shape body = rectangle({4, 3, 88, 36}, 6);
                canvas.shadow(body, {0, 2}, 3, {BLACK, 0.6});
                canvas.fill(body, slanted({tint.light, tint.main, tint.dark}));
                canvas.line(body, 1.5, tint.edge);
                canvas.fill(rectangle({4, 9, 88, 6}), Color(tint.edge, 0.7));
                // Crown and word form one shape, so one rim and one fill serve both. Fitting the
                // word to a fixed box keeps it clear of the crown, whatever the word is.
                const Shape sign = crown().scaled(16, 12).moved(18, 27) + letters(name, 13).fitted({30, 19, 58, 14});
                // A silver card is nearly as light as the letters.
                canvas.rim(sign, 1.5, tint.edge);
                canvas.fill(sign, IVORY);
            }};
}

Picture flag(const Tint& tint, const std::string& text) {
    return {{190, 190}, [=](Canvas& canvas) {
                // A diagonal band across the upper left corner. Its long sides lie 58 apart along
                // each axis, which makes the band about 41 wide.
                const Shape band = polygon({{0, 118}, {118, 0}, {176, 0}, {0, 176}}).moved(6, 6);
                canvas.shadow(band, {2, 3}, 5, {BLACK, 0.6});
                canvas.fill(band, slanted({tint.light, tint.main, tint.dark}));
                canvas.line(band, 2, tint.light);
                // The order matters: the text is first centred on the origin, then turned about
                // it, and only then moved to the band. The box of 150 by 26 fits inside the band's
                // width of 41.
                canvas.fill(letters(text, 25).fitted({0, 0, 150, 26}).moved(-75, -13).turned(-45).moved(76, 76), IVORY);
            }};
}

Picture state(const Tint& tint, const Shape& sign) {
    // The button of 68 is placed at 2, which leaves a margin of 2 on each side of the 72.
    return {{72, 72}, [=](Canvas& canvas) { canvas.place(roundButton(68, tint, sign), {2, 2}); }};
}

// Drawn in small units around the origin, as roundButton() receives it from state(). The lower
// half of the ring disappears into the body, so only the shackle shows above it.
Shape lock() { return rectangle({-0.34, -0.08, 0.68, 0.52}, 0.08) + ring({0, -0.1}, 0.3, 0.18); }

std::vector<Picture> spinner() {
    std::vector<Picture> frames;
    for (int frame = 0; frame < 12; ++frame)
        frames.push_back({{90, 90}, [=](Canvas& canvas) {
                              for (int dot = 0; dot < 12; ++dot) {
                                  // The age of a dot runs from 0 at the head to 11/12 at the end
                                  // of the tail. In frame 3, dot 3 has age 0 and radius 6, while
                                  // dot 4 gives (3 - 4 + 12) % 12 = 11 and a radius of about 3.7.
                                  // Adding 12 keeps the remainder from going negative, and the
                                  // wrap lets frame 11 lead smoothly into frame 0.
                                  const double age = (frame - dot + 12) % 12 / 12.0;
                                  const Shape bead = disc(around({45, 45}, 32, dot * 30), 6 - 2.5 * age);
                                  canvas.rim(bead, 1, Color(GOLD.edge, 1 - age));
                                  canvas.fill(bead, Color(GOLD.main, 1 - 0.9 * age));
                              }
                          }});
    return frames;
}

Picture hotelLogo() {
    return {{230, 84}, [](Canvas& canvas) {
                drawTitle(canvas, crown().scaled(34, 24).moved(115, 17), GOLD, 2);
                drawTitle(canvas, letters("QUORVANE", 34).moved(115, 46), GOLD, 3);
                drawTitle(canvas, letters("CASINO & RESORT", 13, TITLE_FONT, 2).moved(115, 72), BRASS, 1.5);
            }};
}

}  // namespace

void draw(Album& album) {
    Atlas& atlas = album.atlas(LOBBY + "lobby");
    atlas.add("top_hud", bar(84, true));
    atlas.add("bottom_hud", bar(96, false));
    // A separate strip as wide as the bar, fading out to nothing so that it has no visible lower
    // edge.
    atlas.add("top_hud_shadow", {{1136, 20}, [](Canvas& canvas) {
                                     canvas.fill(rectangle({0, 0, 1136, 20}), down({Color(INK, 0.55), Color(INK, 0)}));
                                 }});
    atlas.add("icon_multihour_bonus", bonus());
    atlas.add("buy_chips_button", button({188, 62}, GREEN, "BUY CHIPS"));
    atlas.add("list_button_", buttonFrames({176, 56}, GREEN));
    // The app writes the remaining time below the word.
    atlas.add("sale_offer_button", {{132, 62}, [](Canvas& canvas) {
                                        canvas.place(button({132, 62}, RED), {});
                                        drawTitle(canvas, letters("SALE", 17).moved(66, 17), GOLD, 2);
                                    }});
    atlas.add("menu_hamburger_button", {{68, 62}, [](Canvas& canvas) {
                                            canvas.place(button({68, 62}, PURPLE), {});
                                            // The three strokes span x 18 to 50, centred on 34,
                                            // half the button's width.
                                            for (const double y : {18.0, 28.0, 38.0})
                                                canvas.fill(rectangle({18, y, 32, 5}, 2.5), IVORY);
                                        }});
    atlas.add("icon_invite", door(PURPLE, "INVITE", people));
    atlas.add("icon_gift", door(TURQUOISE, "GIFTS", gift));
    atlas.add("icon_trophy", door(BLUE, "TROPHIES", trophy));
    atlas.add("icon_puzzle", door(ORANGE, "PUZZLES", puzzle));
    atlas.add("footer_hotel_logo", hotelLogo());

    atlas.add("icon_balance", coin(32));
    atlas.add("coin_large", coin(48));
    atlas.add("icon_RP", {{26, 26}, [](Canvas& canvas) {
                              canvas.rim(star({13, 13.5}, 11), 1.2, PURPLE.edge);
                              canvas.fill(star({13, 13.5}, 11), down({PURPLE.light, PURPLE.main}));
                          }});
    atlas.add("icon_XP", {{52, 54}, [](Canvas& canvas) {
                              const Shape shield = star({26, 27}, 25, 8, 0.82);
                              canvas.rim(shield, 1.5, GOLD.edge);
                              canvas.fill(shield, down({GOLD.light, GOLD.main, GOLD.dark}));
                              // The radius of 16 against the star's 25 on the same centre leaves a
                              // gold border.
                              canvas.fill(disc({26, 27}, 16), down({0x9A3A76, 0x4A1440}));
                          }});
    atlas.add("loyalty_cover", {{184, 34}, [](Canvas& canvas) {
                                    const Shape groove = rectangle({1, 1, 182, 32}, 8);
                                    canvas.fill(groove, down({0x14040F, 0x3A1030}));
                                    canvas.line(groove, 2, BRASS.main);
                                }});
    // It is 6 smaller than loyalty_cover both ways, which leaves 3 on each side when it is centred
    // in that groove.
    atlas.add("progress_full_XP", {{178, 28}, [](Canvas& canvas) {
                                       const Shape light = rectangle({0, 0, 178, 28}, 6);
                                       canvas.fill(light, down({TURQUOISE.light, TURQUOISE.main, TURQUOISE.dark}));
                                       canvas.gloss(light, 0.8);
                                   }});

    atlas.add("rewards_card_connect", card(BRASS, "CONNECT"));
    atlas.add("rewards_card_plain", card(COAL, "REWARDS"));
    // The list's type is spelled out because nested braces alone would not tell the compiler what
    // the pairs are. Each level becomes the end of an entry name, such as rewards_card_gold.
    for (const auto& [level, tint] : std::initializer_list<std::pair<const char*, Tint>>{
             {"classic", BLUE}, {"silver", SILVER}, {"gold", GOLD}, {"platinum", PURPLE}, {"diamond", TURQUOISE}})
        atlas.add("rewards_card_" + std::string(level), card(tint, "REWARDS"));

    Atlas& badges = album.atlas(LOBBY + "badges");
    badges.add("lobby_flag_last_played", flag(BLUE, "LAST PLAYED"));
    badges.add("lobby_flag_last_unlocked", flag(TURQUOISE, "NEW"));
    badges.add("lobby_flag_next_unlock", flag(ORANGE, "COMING NEXT"));
    badges.add("lobby_flag_most_popular", flag(RED, "HOT"));
    badges.add("downloader_lock_btn", state(COAL, lock()));
    // The letter size of 40 does not set the final size, since the word is then fitted to a box
    // centred on the origin, in the same small units as lock().
    badges.add("downloader_load_btn", state(GREEN, letters("LOAD", 40).fitted({-0.8, -0.4, 1.6, 0.8})));
    badges.add("loading_spinner_", spinner());
}
