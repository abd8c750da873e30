/*
 * Draws the pictures of a dialog with tabs, tables and achievements, and files them in the album
 * under their paths. The helper functions return a size and a function that paints on a canvas of
 * that size; draw() picks the tints, texts and sizes and builds the paths from a few folders.
 * Several pictures differ only in tint, text or name, so a change to one helper reaches all the
 * pictures made with it.
 */
#include "content/kit.h"

using namespace content;

// The trophy case: the leaders of the week, the records, and the player's achievements.

namespace {

constexpr Tint SAND{0xFFF6DF, 0xFBE7BF, 0xEBCB92, 0xA9753A}, DARK_SAND{0xF7E0B4, 0xEBCB94, 0xD6AC6A, 0x8E5E2C};
/// The colours of the ranks in each column.
constexpr Tint VIOLET{0xD46BF0, 0xB22AD6, 0x741493, 0x3C0850}, STEEL{0x8FB0F0, 0x5B7EC5, 0x365597, 0x16284E},
    LEAF{0x9BE09A, 0x66BD64, 0x3A8A3A, 0x164418};

/// The background of the dialog, with space for tabs at the upper edge and for lists below.
Picture frame() {
    constexpr Size SIZE{780, 560};
    return {SIZE, [=](Canvas& canvas) {
                const GameStyle style = GameStyle::house();
                drawPanel(canvas, style, rectangle(Box(SIZE).inset(4), 22), 6);
                // Leaves 20 points free at the sides and below, and 66 above, enough for the tabs
                // of 48.
                const Shape page = rectangle({20, 66, 740, 474}, 14);
                canvas.fill(page, down({PARCHMENT, PARCHMENT_SHADE}));
                canvas.inner(page, {0, 3}, 8, Color(BROWN, 0.5));
            }};
}

// The picture keeps the pointer, not a copy of the text, so the text has to live as long as the
// picture. The callers pass literals, which last for the whole run. The same goes for the rank of
// a medal.
Picture tab(const char* text, bool isOn) {
    constexpr Size SIZE{210, 48};
    return {SIZE, [=](Canvas& canvas) {
                canvas.sheet(isOn ? 1 : 0.85, [&] { canvas.place(button(SIZE, isOn ? GOLD : COAL, text), {}); });
            }};
}

Picture cell(const Size& size, const Tint& tint, double radius = 4) {
    return {size, [=](Canvas& canvas) {
                // The inset of 1 point leaves room for the outer half of the outline.
                const Shape shape = rectangle(Box(size).inset(1), radius);
                canvas.fill(shape, down({tint.light, tint.main, tint.dark}));
                canvas.line(shape, 1, Color(tint.edge, 0.5));
            }};
}

Picture medal(const Tint& tint, const char* rank) {
    return {{34, 36}, [=](Canvas& canvas) {
                // The ribbons start at 18, inside the disc that reaches from 2 to 28, so the disc
                // painted afterwards hides their upper ends.
                drawBody(canvas, polygon({{8, 18}, {14, 18}, {13, 35}, {8, 31}, {3, 34}}), RED, 0);
                drawBody(canvas, polygon({{20, 18}, {26, 18}, {31, 34}, {26, 31}, {21, 35}}), BLUE, 0);
                drawBody(canvas, disc({17, 15}, 13), tint, 0.5);
                canvas.fill(letters(rank, 17).moved(17, 15), tint.edge);
            }};
}

/// The background for the avatar of a record holder.
Picture holder(const Tint& tint) {
    constexpr Size SIZE{224, 192};
    return {SIZE, [=](Canvas& canvas) {
                const Shape shape = rectangle(Box(SIZE).inset(1), 10);
                canvas.fill(shape, down({tint.main, tint.dark}));
                canvas.within(shape, [&] {
                    // The rays start at the middle of the metal frame: 50 + 62 = 112 and 3 + 62 =
                    // 65. Each is 14 degrees wide, with 16 degrees between them. The radius of 170
                    // just passes the farthest corners, which are about 169.3 away.
                    for (int ray = 0; ray < 12; ++ray)
                        canvas.fill(slice({112, 65}, 170, 0, ray * 30 - 7, ray * 30 + 7), Color(tint.light, 0.25));
                    canvas.fill(rectangle({0, 126, SIZE.width, 66}), Color(tint.edge, 0.45));
                });
                canvas.line(shape, 2, tint.light);
                metalEdging(canvas, rectangle({50, 3, 124, 124}, 8), 4, BRASS);
            }};
}

/// Covers the whole dialog while it loads. Only the close button in this picture can be used.
Picture loading() {
    constexpr Size SIZE{804, 584};
    return {SIZE, [=](Canvas& canvas) {
                canvas.fill(rectangle(SIZE), down({PLUM, DEEP_PLUM}));
                const Point middle{SIZE.width / 2, 252};
                for (int ray = 0; ray < 16; ++ray)
                    canvas.fill(slice(middle, 700, 0, ray * 22.5 - 5, ray * 22.5 + 5), Color(GOLD.main, 0.1));
                const Shape cup = smooth({{-70, -90}, {0, -82}, {70, -90}, {58, 0}, {16, 44}, {-16, 44}, {-58, 0}});
                // Handles and stem come before the cup, which covers the places where they join
                // it.
                for (const double side : {-1.0, 1.0})
                    canvas.line(ellipse({-26, -42, 52, 66}).moved(middle.x + side * 72, middle.y - 30), 11, BRASS.main);
                drawBody(canvas, polygon({{-10, 40}, {10, 40}, {14, 84}, {-14, 84}}).moved(middle), GOLD, 0);
                drawBody(canvas, rectangle({-54, 82, 108, 26}, 6).moved(middle), WOOD, 0.2);
                drawBody(canvas, cup.moved(middle), GOLD, 0.5);
                canvas.fill(star(middle + Point{0, -34}, 30), Color(GOLD.dark, 0.9));
                drawTitle(canvas, letters("POLISHING YOUR TROPHIES...", 34).moved(middle.x, 452), GOLD, 3);
                metalEdging(canvas, rectangle(Box(SIZE).inset(4), 4), 8, BRASS);
                // The same button as in close_orange.png; keep the two calls alike so that it
                // looks the same in both pictures.
                canvas.placeCentred(roundButton(58, ORANGE, cross()), {SIZE.width - 50, 50});
            }};
}

Picture lock() {
    return {{30, 36}, [](Canvas& canvas) {
                // Angles count from straight up, so -90 to 90 is the upper half of a ring between
                // radii 8 and 10. The body starts at the height of its centre, 14, and covers the
                // open ends.
                canvas.line(slice({15, 14}, 10, 8, -90, 90), 3, SILVER.dark);
                drawBody(canvas, rectangle({3, 14, 24, 19}, 4), BLUE, 0.4);
                canvas.fill(disc({15, 22}, 3), BLUE.edge);
            }};
}

}  // namespace

void draw(Album& album) {
    // shared is built from folder in the same statement, so folder has to stay first.
    const std::string folder = PACKAGES + "dialog/trophycase/", shared = folder + "shared/";
    album.picture(shared + "dialog_bg.png", frame());
    album.picture(shared + "close_orange.png", roundButton(58, ORANGE, cross()));
    constexpr std::pair<const char*, const char*> TABS[] = {
        {"leader_button", "LEADERS"}, {"worldrecord_button", "RECORDS"}, {"achieve_button", "ACHIEVEMENTS"}};
    for (const auto& [name, text] : TABS) {
        album.picture(shared + name + "_on.png", tab(text, true));
        album.picture(shared + name + "_off.png", tab(text, false));
    }
    album.picture(shared + "tan_cell.png", cell({226, 40}, SAND));
    album.picture(shared + "darktan_cell.png", cell({226, 40}, DARK_SAND));

    const std::string week = folder + "weeklyleaderboard/", records = folder + "worldrecords/",
                      achievements = folder + "achievements/";
    const std::pair<const char*, Tint> COLUMNS[] = {{"purple", VIOLET}, {"blue", STEEL}, {"green", LEAF}};
    for (const auto& [name, tint] : COLUMNS) {
        album.picture(week + name + "_cell.png", cell({226, 40}, tint, 8));
        album.picture(records + name + "_top_square.png", holder(tint));
    }
    album.picture(week + "first_medal_icon.png", medal(GOLD, "1"));
    album.picture(week + "second_medal_icon.png", medal(SILVER, "2"));
    album.picture(week + "third_medal_icon.png", medal(ORANGE, "3"));
    album.picture(records + "small_coin_worldrecord.png", coin(18));

    // JPEG keeps no transparency, which suits this picture because it fills its whole rectangle
    // first.
    album.picture(achievements + "loading-achievements-nobutton.jpg", loading());
    album.picture(achievements + "blue_lock.png", lock());
    // The left and right cells are the same drawing under two names.
    for (const char* side : {"left", "right"}) {
        album.picture(achievements + "darktan_cell_achieve_" + side + ".png", cell({342, 102}, DARK_SAND, 8));
        album.picture(achievements + "tan_cell_achieve_" + side + ".png", cell({342, 102}, SAND, 8));
    }
}
