/*
 * Paints the pictures of a bonus game set in a bank: the start and end scene, the board, the boxes
 * in their states, the level plates, the arrows between the rows, the jackpot sign and the
 * illustrated rules. The rows are laid out once in stage coordinates, and the plates derive their
 * shape from that table. Plates and arrows are drawn in stage coordinates too, through
 * elsewhere(), which converts them to the picture's own. The positions of the arrows and tabs are
 * written out in draw(), so moving a row means adjusting them there by hand.
 */
#include <algorithm>
#include <cmath>

#include "content/pictures/dovecrest.h"

using namespace dovecrest;

// Brightmarch, the bonus game of Dovecrest Nights: a bank with safe-deposit boxes in four rows. The golden key of a row
// leads to the next row, and finally to the vault.

namespace {

constexpr const char* FACE = "Bebas Neue Bold";
constexpr Tint STEEL{0xD8E4F8, 0x7C8EB8, 0x42507C, 0x0E1228}, NIGHT{0x3E4874, 0x262E54, 0x141A36, 0x060814};
constexpr double BOX = 122;

struct Row {
    double x, y;
    int boxes;
    // Neighbouring boxes overlap by one unit, so their step is 121: five boxes are 5 * 121 + 1 =
    // 606 wide.
    Box area() const { return {x, y, boxes * (BOX - 1) + 1, BOX}; }
};
// Ordered by level from the bottom of the stage to the top; plate() reads the entry at level - 1.
constexpr Row ROWS[] = {{380, 485, 5}, {130, 366, 4}, {419, 243, 3}, {110, 172, 2}};

/// The game places a picture by its centre at `middle`. This function enlarges the picture around that point, so that
/// it can contain drawings in any other `area` of the stage.
Picture elsewhere(const Point& middle, const Box& area, const std::function<void(Canvas&)>& draw) {
    // The larger distance from `middle` to either side, doubled, gives the smallest picture that
    // is centred on `middle` and still contains `area`. For the plate of level 1, with x from 361
    // to 1128 and the middle at 885, the distances are 524 and 243, so the width is 1048.
    const double width = 2 * std::max(std::abs(area.x - middle.x), std::abs(area.right() - middle.x));
    const double height = 2 * std::max(std::abs(area.y - middle.y), std::abs(area.bottom() - middle.y));
    return {{std::ceil(width), std::ceil(height)}, [=](Canvas& canvas) {
                // Moves the origin so that `middle` falls on the centre of the picture; `draw` can
                // then use stage coordinates. For level 1, the picture of 1048 by 440 is shifted
                // by (524 - 885, 220 - 406) = (-361, -186), which puts the stage point (361, 466)
                // at (0, 280).
                cairo_translate(canvas.context(), canvas.box().centre().x - middle.x,
                                canvas.box().centre().y - middle.y);
                draw(canvas);
            }};
}

void drawWords(Canvas& canvas, const std::string& text, const Box& box, const Tint& tint, double rim = 3) {
    // The letters are fitted to the box, so the box decides their final size, not the 40.
    drawTitle(canvas, letters(text, 40, FACE).fitted(box), tint, rim);
}

constexpr Tint NEON{0xFFFFFF, 0xFFE4DE, 0xFF8E8A, 0x3E0414};

// ---------------------------------------------------------------- the boxes

void drawKeyhole(Canvas& canvas, const Point& place, const Tint& plate) {
    drawBody(canvas, disc(place, 15), plate, 0.4);
    // The round hole and the slot below it overlap and are filled as one shape, so no seam shows
    // between them.
    canvas.fill(disc(place + Point{0, -3}, 4.5) + polygon({place + Point{-2.5, -1}, place + Point{2.5, -1},
                                                           place + Point{5, 9}, place + Point{-5, 9}}),
                plate.edge);
}

void drawDoor(Canvas& canvas, const Tint& metal, const Tint& plate) {
    // The margin of 7 on each side leaves room for the rim and for the glow that boxes() puts
    // behind a closed door.
    const Shape door = rectangle({7, 7, BOX - 14, BOX - 14}, 12);
    canvas.rim(door, 3, metal.edge);
    canvas.fill(door, down({metal.light, metal.main, metal.dark}));
    canvas.bevel(door, 3);
    const Shape inlay = rectangle({18, 18, BOX - 36, BOX - 36}, 7);
    canvas.line(inlay, 2.4, Color(metal.edge, 0.7));
    canvas.line(inlay.moved(0, 1.5), 1, Color(metal.light, 0.6));
    // The rivets sit at 14 and 108, in the strip between the door's edge at 7 and the inlay at 18.
    for (const double x : {14.0, BOX - 14})
        for (const double y : {14.0, BOX - 14}) canvas.fill(disc({x, y}, 3), metal.edge);
    drawKeyhole(canvas, {BOX / 2, BOX / 2}, plate);
}

// Drawn around the origin, from the teeth to the shaft to the ring, because each later part covers
// the joint with the one before. The unnamed parameter is not used here; burglar() has the same
// signature, and both are handed to placeSymbol().
void goldenKey(Canvas& canvas, double) {
    for (const double y : {24.0, 42.0}) drawBody(canvas, rectangle({4, y, 22, 11}, 3), GOLD, 0);
    drawBody(canvas, rectangle({-7, -14, 14, 76}, 5), GOLD, 0);
    drawBody(canvas, ring({0, -32}, 26, 12), GOLD, 0);
}

/// An open box with light from inside.
void drawOpenBox(Canvas& canvas, const Tint& metal, const Color& light) {
    // The hole is repeated in boxes() as the clipping area for the coins, so the two rectangles
    // have to stay equal.
    const Shape frame = rectangle({7, 7, BOX - 14, BOX - 14}, 12), hole = rectangle({15, 15, BOX - 30, BOX - 30}, 8);
    canvas.rim(frame, 3, metal.edge);
    canvas.fill(frame, down({metal.light, metal.main, metal.dark}));
    canvas.bevel(frame, 2.5);
    canvas.fill(hole, outward({light.darker(0.45), light.darker(0.75), light.darker(0.9)}));
    canvas.inner(hole, {0, 5}, 10, {0x000000, 0.85});
    canvas.line(hole, 2, metal.edge);
}

Picture box(const std::function<void(Canvas&)>& draw) { return {{BOX, BOX}, draw}; }

/// The states of a box: not available yet, closed, with the golden key, open.
std::vector<Picture> boxes() {
    // The position in this list is the state of the box. rules() also picks its pictures by
    // position, 1 for the closed box and 2 for the golden key, so reordering the list changes the
    // rules page as well.
    return {
        box([](Canvas& canvas) { drawDoor(canvas, NIGHT, SLATE); }), box([](Canvas& canvas) {
            // A shadow without an offset, painted before the door, so that only its glow around
            // the door remains visible.
            canvas.shine(1, [&] { canvas.shadow(rectangle({7, 7, BOX - 14, BOX - 14}, 12), {}, 9, GLOW); });
            drawDoor(canvas, STEEL, GOLD);
        }),
        box([](Canvas& canvas) {
            drawOpenBox(canvas, GOLD, 0x58E07A);
            const Point middle{BOX / 2, BOX / 2};
            canvas.shine(0.9, [&] {
                canvas.fill(disc(middle, 46),
                            outward({Color(0xFFF4B0, 0.9), Color(0x7CFF9A, 0.35), Color(0x7CFF9A, 0)}));
            });
            placeSymbol(canvas, goldenKey, GOLD.edge, middle, 0.72, 38);
            drawSparkle(canvas, {38, 36}, 17);
            drawSparkle(canvas, {88, 82}, 12);
        }),
        box([](Canvas& canvas) {
            drawOpenBox(canvas, STEEL, 0xC8203E);
            // The coins' centres lie around the lower edge of the hole, at y = 102 to 108 against
            // an edge at 107, so the clipping cuts them off there and they seem to lie inside.
            // Their heights repeat in steps of 0, 6 and 3, which makes the heap uneven.
            canvas.within(rectangle({15, 15, BOX - 30, BOX - 30}, 8), [&] {
                for (int piece = 0; piece < 9; ++piece)
                    canvas.placeCentred(coin(22), {16.0 + piece * 11, BOX - 14 - piece * 5 % 3 * 3.0}, 1, piece * 40);
            });
        })};
}

// ---------------------------------------------------------------- levels

/// The background of the active row, with a tab that shows its level.
Picture plate(int level, const Point& middle, const Box& tab) {
    const Box area = ROWS[level - 1].area().inset(-7);
    // Spans the row and the tab from side to side, with 12 more all round for the shadow and the
    // neon. The height comes from the row alone, so the tab has to lie within the row's height.
    // For level 1 this gives x = 361 to 1128 and y = 466 to 626.
    const Box whole{std::min(area.x, tab.x) - 12, area.y - 12,
                    std::max(area.right(), tab.right()) - std::min(area.x, tab.x) + 24, area.height + 24};
    return elsewhere(middle, whole, [=](Canvas& canvas) {
        const Shape sign = rectangle(tab, 12), shelf = rectangle(area, 16);
        // The shelf follows the sign, so where their shadows and neon light meet, the shelf's lie
        // on top.
        for (const Shape& part : {sign, shelf}) {
            canvas.shadow(part, {0, 3}, 6, {0x000000, 0.7});
            canvas.fill(part, down({NIGHT.main, NIGHT.dark}));
            drawNeon(canvas, part, 4);
        }
        // For a tab of 112 by 108, the words get 88 by 84: 20 for "LEVEL", a gap of 6, and 58 for
        // the number.
        const Box words = tab.inset(12, 12);
        drawWords(canvas, "LEVEL", {words.x, words.y, words.width, 20}, NEON, 2);
        drawWords(canvas, std::to_string(level), {words.x, words.y + 26, words.width, words.height - 26}, GOLD, 3);
    });
}

/// An arrow that turns at `corner`.
void drawBentArrow(Canvas& canvas, const Point& from, const Point& corner, const Point& to) {
    constexpr double THICK = 15, HEAD = 21;
    // Makes a bar around the line from a to b, extended by half its thickness past both ends. The
    // two bars therefore overlap in a full square at the corner. This works for horizontal and
    // vertical lines only; a slanted one would become a block.
    const auto between = [](const Point& a, const Point& b) {
        return rectangle({std::min(a.x, b.x) - THICK / 2, std::min(a.y, b.y) - THICK / 2, std::abs(a.x - b.x) + THICK,
                          std::abs(a.y - b.y) + THICK},
                         5);
    };
    // The last leg decides the direction: if it is vertical, the arrow points up, otherwise to the
    // right. Downward and leftward tips are not provided for. `neck` is where the head begins, 21
    // before the tip: the first arrow ends at (296, 506), so its neck is at (296, 527).
    const bool isUp = std::abs(to.x - corner.x) < 1;
    const Point neck = isUp ? Point{to.x, to.y + HEAD} : Point{to.x - HEAD, to.y};
    // The parts are joined into one shape before painting, so the rim runs around the whole arrow
    // and not across its joints. The second bar reaches 7.5 past the neck, but the head is still
    // wider there and hides its end.
    const Shape sign = between(from, corner) + between(corner, neck) +
                       (isUp ? polygon({{to.x - HEAD, neck.y}, to, {to.x + HEAD, neck.y}})
                             : polygon({{neck.x, to.y - HEAD}, to, {neck.x, to.y + HEAD}}));
    canvas.shadow(sign, {0, 3}, 5, {0x000000, 0.7});
    canvas.rim(sign, 3.5, GOLD.edge);
    canvas.fill(sign, down({GOLD.light, GOLD.main, GOLD.dark}));
}

Picture bentArrow(const Point& middle, const Point& from, const Point& corner, const Point& to) {
    // The room has to hold the head, which extends 21 to each side of the leg, as well as the rim
    // and the shadow. The first arrow spans x = 266 to 382 and y = 476 to 590 this way.
    constexpr double ROOM = 30;
    const double left = std::min({from.x, corner.x, to.x}) - ROOM, right = std::max({from.x, corner.x, to.x}) + ROOM;
    const double top = std::min({from.y, corner.y, to.y}) - ROOM, bottom = std::max({from.y, corner.y, to.y}) + ROOM;
    return elsewhere(middle, {left, top, right - left, bottom - top},
                     [=](Canvas& canvas) { drawBentArrow(canvas, from, corner, to); });
}

/// The app writes the prize into the upper part.
Picture jackpot() {
    constexpr Size SIZE{286, 168};
    return {SIZE, [=](Canvas& canvas) {
                const Shape frame = rectangle(Box(SIZE).inset(10), 22);
                canvas.shine(1, [&] { canvas.shadow(frame, {}, 12, GOLD.main); });
                canvas.rim(frame, 4, GOLD.edge);
                canvas.fill(frame, down({GOLD.light, GOLD.main, GOLD.dark}));
                canvas.bevel(frame, 4);
                // The space for the prize, from y = 24 to 104; "JACKPOT" starts below it at 112.
                // rules() writes its question marks into this space, so their position depends on
                // it.
                const Shape hole = rectangle({26, 24, SIZE.width - 52, 80}, 14);
                canvas.fill(hole, outward({0x7A0A24, 0x3E0414}));
                canvas.inner(hole, {0, 5}, 9, {0x000000, 0.8});
                canvas.line(hole, 2.5, GOLD.edge);
                drawWords(canvas, "JACKPOT", {60, 112, SIZE.width - 120, 34}, NEON, 3.5);
                for (const double x : {36.0, SIZE.width - 36}) drawSparkle(canvas, {x, 128}, 20);
            }};
}

// ---------------------------------------------------------------- scenes

/// The burglar with his sack.
void burglar(Canvas& canvas, double) {
    // The parts are painted from back to front: tail, legs, shirt, sack, arms, and raccoon() last.
    // Moving a call changes what covers what.
    const Shape tail = smooth(
        {{20, 112}, {48, 112}, {62, 88}, {56, 56}, {66, 34}, {84, 40}, {94, 70}, {84, 108}, {52, 130}, {22, 128}});
    drawBody(canvas, tail, FUR, 0);
    // The stripes are slices 16 degrees wide, one every 34 degrees, from 36 to 154. They reach
    // beyond the tail and are clipped to it; the outline is drawn afterwards so that they do not
    // cover it.
    canvas.within(tail, [&] {
        for (int stripe = 0; stripe < 4; ++stripe)
            canvas.fill(slice({30, 76}, 90, 0, stripe * 34 + 36, stripe * 34 + 52), MASK.main);
    });
    canvas.line(tail, 2, MASK.edge);
    // The factor -1 mirrors the right leg to the left side.
    for (const int side : {-1, 1}) drawBody(canvas, rectangle({4, 108, 24, 30}, 9).scaled(side, 1), MASK, 0.3);
    const Shape shirt = smooth({{-26, 40}, {26, 40}, {38, 76}, {34, 116}, {-34, 116}, {-38, 76}});
    drawBody(canvas, shirt, DOVE, 0);
    canvas.within(shirt, [&] {
        // Stripes at y = 50, 67, 84 and 101, wider than the shirt on both sides, so that the
        // clipping gives them its outline.
        for (double y = 50; y < 116; y += 17) canvas.fill(rectangle({-50, y, 100, 8}), MASK.dark);
    });
    canvas.line(shirt, 2, MASK.edge);
    drawBody(canvas, smooth({{-78, 62}, {-62, 54}, {-40, 70}, {-32, 100}, {-52, 122}, {-84, 118}, {-94, 92}}), DOG, 0);
    drawBody(canvas, smooth({{-76, 66}, {-84, 46}, {-70, 52}, {-58, 44}, {-60, 64}}), DOG, 0);
    canvas.fill(letters("$", 36, FACE).turned(-10).moved(-62, 92), DOG.edge);
    drawBody(canvas, smooth({{-30, 56}, {-56, 58}, {-66, 66}, {-56, 74}, {-30, 72}}), FUR, 0);
    drawBody(canvas, smooth({{28, 54}, {52, 68}, {60, 58}, {66, 66}, {54, 84}, {28, 74}}), FUR, 0);
    raccoon(canvas, 0.3);
}

void drawVaultWall(Canvas& canvas) {
    canvas.fill(rectangle(SLOT_STAGE), down({0x0C1230, 0x1A2450, 0x0A0E24}));
    // With a step of 60, the doors reach from x = 3 to 1137 and from y = -8 to 646. A larger stage
    // would need more rows or columns.
    for (int row = 0; row < 11; ++row)
        for (int door = 0; door < 19; ++door) {
            const Shape box = rectangle({door * 60.0 + 3, row * 60.0 - 8, 54, 54}, 6);
            const double shade = (door * 7 + row * 5) % 5 * 0.1;
            canvas.fill(box, down({Color(0x2E3868).mixed(0x1A2244, shade), 0x141A3A}));
            canvas.line(box, 1.5, 0x070A18);
            canvas.fill(disc(box.box().centre(), 4.5), Color(0x5A669C, 0.8));
        }
    // Darkens the wall towards its edges and leaves the middle clear. It has to come after the
    // doors, or it would not affect them.
    canvas.fill(rectangle(SLOT_STAGE), outward({Color(0x0A0E28, 0), Color(0x0A0E28, 0.35), Color(0x04060F, 0.9)}));
}

Picture board() {
    return {SLOT_STAGE, [](Canvas& canvas) {
                drawVaultWall(canvas);
                const Shape sign = rectangle({18, 18, 368, 116}, 18);
                canvas.shadow(sign, {0, 4}, 9, {0x000000, 0.8});
                canvas.fill(sign, down({NIGHT.main, NIGHT.dark}));
                drawNeon(canvas, sign, 6);
                drawWords(canvas, "BRIGHTMARCH", {44, 34, 316, 54}, NEON, 4);
                drawWords(canvas, "SAFE AS SAFE CAN BE", {92, 98, 220, 18}, GOLD, 2);

                // The background for the winnings and the number of remaining picks.
                const Shape display = rectangle({730, 76, 380, 152}, 20);
                canvas.shadow(display, {0, 4}, 9, {0x000000, 0.8});
                canvas.fill(display, down({0x05070F, 0x10162E}));
                canvas.inner(display, {0, 6}, 12, {0x000000, 0.9});
                drawNeon(canvas, display, 5);
                // The ledge under the burglar. His feet end 138 below his origin, which at a scale
                // of 0.98 puts them at about 316 + 135 = 451, just over the ledge's top at 448.
                // Position, scale and ledge therefore have to change together.
                drawBody(canvas, rectangle({928, 448, 192, 14}, 6), SLATE, 0);
                placeSymbol(canvas, burglar, MASK.edge, {1022, 316}, 0.98);
            }};
}

Picture hall() {
    return {SLOT_STAGE, [](Canvas& canvas) {
                drawVaultWall(canvas);
                const Point middle{568, 300};
                // From the largest disc to the smallest, since each would hide a smaller one
                // painted before it.
                for (const auto& [radius, light] : {std::pair{330.0, 0x4A588A}, {296.0, 0x222B54}, {262.0, 0x39467A}}) {
                    canvas.shadow(disc(middle, radius), {0, 6}, 16, {0x000000, 0.7});
                    canvas.fill(disc(middle, radius),
                                down({Color(light).lighter(0.15), Color(light), Color(light).darker(0.4)}));
                }
                // 24 bolts, 15 degrees apart, complete the circle. The radius of 313 is the middle
                // of the outer ring, between 296 and 330.
                for (int bolt = 0; bolt < 24; ++bolt)
                    drawBody(canvas, disc(around(middle, 313, bolt * 15), 8), SLATE, 0);
                // A veil over the wall and the vault door, painted before the page so that the
                // page and its neon keep their full strength.
                canvas.fill(rectangle(SLOT_STAGE), Color(0x080B1E, 0.25));
                const Shape page = rectangle({78, 20, 980, 456}, 34);
                canvas.fill(page, down({Color(0x0A0E24, 0.78), Color(0x0A0E24, 0.62)}));
                drawNeon(canvas, page, 8);
                placeSymbol(canvas, burglar, MASK.edge, {330, 520}, 0.9);
            }};
}

Picture title() {
    return {{620, 110}, [](Canvas& canvas) {
                const Shape name = letters("BRIGHTMARCH", 100, FACE).fitted({20, 12, 580, 84});
                // The name stays 20 away from the sides of the picture, which leaves room for the
                // glow behind it.
                canvas.shine(1, [&] { canvas.shadow(name, {}, 16, GLOW); });
                drawTitle(canvas, name, NEON, 5);
            }};
}

/// The rules as three pictures with short texts.
Picture rules() {
    // `face` is a position in the list from boxes(); a negative value stands for the jackpot sign.
    struct Rule {
        int face;
        const char* text;
    };
    constexpr Rule RULES[] = {{1, "CRACK THE BOXES\nAND KEEP THE CASH"},
                              {2, "FIND THE GOLDEN KEY:\nTAKE THE ROW, CLIMB ON"},
                              {-1, "REACH THE TOP\nAND THE VAULT IS YOURS"}};
    constexpr Size SIZE{900, 300};
    return {SIZE, [=](Canvas& canvas) {
                for (int i = 0; i < 3; ++i) {
                    // The app shows this picture 30 points too far to the left, so its contents are shifted to the
                    // right.
                    const double x = SIZE.width / 2 + 30 + (i - 1) * 290;
                    // The three columns are centred at x = 190, 480 and 770.
                    if (RULES[i].face < 0) {
                        canvas.placeCentred(jackpot(), {x, 106}, 0.78);
                        // The space for the prize is centred 20 above the middle of the sign,
                        // which is about 16 at a scale of 0.78. The question marks therefore
                        // belong near y = 106 - 16 = 90.
                        drawTitle(canvas, letters("???", 34, FACE).moved(x, 92), GOLD, 3);
                    } else {
                        canvas.placeCentred(boxes()[RULES[i].face], {x, 106}, 1.2);
                    }
                    drawTitle(canvas, letters(RULES[i].text, 33, FACE).moved(x, 238), NEON, 2.6);
                    // Half of the column step of 290 puts the arrow midway between two pictures,
                    // at x = 335 and 625. The last column has none.
                    if (i < 2) drawTitle(canvas, arrow().scaled(40, 44).moved(x + 145, 106), GOLD, 3);
                }
            }};
}

}  // namespace

void draw(Album& album) {
    const std::string folder = PACKAGES + "games/slot/dovecrest/textures/";
    Atlas& scenes = album.atlas(folder + "brightmarch_scenes", SOFT);
    scenes.add("Brightmarch_Start_End_Background", hall());
    scenes.add("Brightmarch_Game_Background", board());

    Atlas& atlas = album.atlas(folder + "brightmarch");
    atlas.add("Brightmarch_Start_Title", title());
    atlas.add("Brightmarch_Start_Rules", rules());
    atlas.add("Brightmarch_Start_PlayNowBtn", button({250, 80}, GREEN, "PLAY NOW"));
    atlas.add("Brightmarch_End_Coin", coin(84));
    atlas.add("Brightmarch_End_CollectBtn", button({250, 80}, GOLD, "COLLECT"));

    atlas.add("Brightmarch_Game_Box_", boxes());
    // The second argument is the point where the game centres the picture, the third the tab in
    // stage coordinates. The tabs alternate, right of the rows of levels 1 and 3 and left of those
    // of levels 2 and 4, about 12 from the shelf.
    atlas.add("Brightmarch_Game_Level_1", plate(1, {885, 406}, {1004, 492, 112, 108}));
    atlas.add("Brightmarch_Game_Level_2", plate(2, {250, 486}, {14, 373, 96, 108}));
    atlas.add("Brightmarch_Game_Level_3", plate(3, {626, 283}, {802, 250, 90, 108}));
    atlas.add("Brightmarch_Game_Level_4", plate(4, {162, 258}, {10, 179, 82, 108}));
    atlas.add("Brightmarch_Game_Jackpot", jackpot());
    // The first three arrows start beside a row and point up to the next one: this one leaves row
    // 1 on its left, at x = 352, and ends at y = 506, below row 2, whose boxes end at 488.
    atlas.add("Brightmarch_Game_Arrow_1", bentArrow({567, 564}, {352, 560}, {296, 560}, {296, 506}));
    atlas.add("Brightmarch_Game_Arrow_2", bentArrow({471, 383}, {644, 434}, {704, 434}, {704, 384}));
    atlas.add("Brightmarch_Game_Arrow_3", bentArrow({345, 322}, {392, 338}, {320, 338}, {320, 304}));
    // The only arrow that ends to the right: it climbs from beside the top row to y = 150 and then
    // turns.
    atlas.add("Brightmarch_Game_Arrow_4", bentArrow({380, 227}, {384, 222}, {384, 150}, {412, 150}));
}
