/*
 * Paints portraits of invented guests and uses them three times: as friends' pictures, as round
 * faces for the poker table and as the avatar atlas. A guest depends on nothing but its number,
 * from which guest works out an index into each list and the styles of hair and accessory. The
 * drawing helpers share the fixed coordinates of a 140 by 140 tile, with the head around 70, 66,
 * so a moved head means adjusting all of them. They must run from back to front, as guest calls
 * them.
 */
#include "content/kit.h"

using namespace content;

// The 98 avatars. Skin, hair, hat, clothes and background are each taken from a list in a different rhythm, so that all
// avatars look different.

namespace {

// The lists can change in length, since guest takes the remainder by their size, but that
// reassigns the looks of many guests. A list's length should share no factor with its multiplier:
// nine skins with the step of 3 would only ever use entries 0, 3 and 6.
constexpr Color SKINS[] = {0xFFDCC0, 0xF2BF94, 0xD9986A, 0xA86C42, 0x7A4A2C, 0xFFD0B0, 0xC98458};
constexpr Color HAIRS[] = {0x2A1A14, 0x6A3A1C, 0xC98A3A, 0xE8C86A, 0x9A2A1C, 0xB8B8C4, 0x4A2A6A, 0x1C4A5A};
constexpr Tint GROUNDS[] = {PURPLE, TURQUOISE, ORANGE, BLUE, RED, GREEN, GOLD, COAL};
constexpr Tint CLOTHES[] = {RED, COAL, BLUE, GREEN, PURPLE, GOLD, TURQUOISE, SILVER, ORANGE};

// Called before shoulders and head, which then cover the middle of this hair. Styles 1 and 4 fall
// long, 3 has a bunch at each side, 5 a bun on top. The other styles have nothing behind the head.
void drawHairBehind(Canvas& canvas, int style, const Color& hair) {
    if (style == 1 || style == 4) canvas.fill(rectangle({34, 40, 72, 70}, 30), hair.darker(0.15));
    if (style == 3)
        for (const double x : {34.0, 106.0}) canvas.fill(disc({x, 58}, 14), hair);
    if (style == 5) canvas.fill(disc({70, 24}, 15), hair);
}

void drawHair(Canvas& canvas, int style, const Color& hair) {
    // From 275 to 445 degrees is a little less than the upper half of a disc. Its radius of 35 is
    // slightly more than the head's half width of 33, so the hair stands out at the sides.
    const Shape cap = slice({70, 62}, 35, 0, 275, 445);
    if (style == 6) return;  // bald
    canvas.fill(cap, down({hair.lighter(0.2), hair}));
    if (style == 0) canvas.fill(polygon({{38, 60}, {58, 34}, {92, 40}, {60, 52}}), hair);
    // Seven curls sit 26 degrees apart, from -78 to 78, evenly around the top.
    if (style == 2)
        for (int curl = 0; curl < 7; ++curl) canvas.fill(disc(around({70, 60}, 33, -78 + curl * 26), 11), hair);
    if (style == 4) canvas.fill(polygon({{40, 62}, {70, 36}, {100, 62}, {86, 46}, {54, 46}}), hair);
}

void drawFace(Canvas& canvas, int number, const Color& skin) {
    for (const double side : {-1.0, 1.0}) {
        const Point eye{70 + side * 12, 64};
        canvas.fill(ellipse({eye.x - 5.5, eye.y - 5, 11, 11}), WHITE);
        // The remainder by 3, less 1, moves both pupils by -1, 0 or 1, so the eyes look left,
        // ahead or right together. Every fourth guest has the second eye colour.
        canvas.fill(disc({eye.x + (number % 3 - 1), eye.y + 0.5}, 3.2), number % 4 ? Color(0x2B1420) : Color(0x1C5A7A));
        canvas.fill(disc({eye.x + 1, eye.y - 1}, 1), WHITE);
        // Only the left end of each brow moves, and side reverses the direction. With odd numbers
        // both brows slope down towards the nose, with even ones they rise towards it.
        canvas.line(polygon({{eye.x - 6, eye.y - 9 + side * (number % 2 ? 1 : -1)}, {eye.x + 6, eye.y - 9}}), 2.2, INK);
    }
    canvas.fill(ellipse({66.5, 69, 7, 9}), skin.darker(0.14));
    const Shape smile = slice({70, 78}, 10, 0, 100, 260);
    canvas.fill(smile, 0x8A1F2E);
    // The strip of teeth is wider than the mouth and is cut to the smile's outline.
    canvas.within(smile, [&] { canvas.fill(rectangle({58, 76, 24, 5}), WHITE); });
    for (const double x : {50.0, 90.0}) canvas.fill(disc({x, 76}, 5), Color(0xFF6A6A, 0.22));
}

// The value 0 adds nothing. The hat takes the tint of the clothes and the moustache the colour of
// the hair, even for a guest who is bald.
void drawExtra(Canvas& canvas, int extra, const Tint& tint, const Color& hair) {
    if (extra == 1) {  // glasses
        for (const double x : {57.0, 83.0}) canvas.line(disc({x, 64}, 10), 2.5, INK);
        canvas.fill(rectangle({66, 62.5, 8, 2.5}), INK);
    } else if (extra == 2) {  // moustache
        canvas.fill(ellipse({52, 74, 19, 8}) + ellipse({69, 74, 19, 8}), hair);
    } else if (extra == 3) {  // a gambler's hat
        canvas.fill(ellipse({26, 34, 88, 15}), tint.edge);
        canvas.fill(rectangle({44, 10, 52, 32}, 10), down({tint.main, tint.dark}));
        canvas.fill(rectangle({44, 31, 52, 7}), GOLD.main);
    } else if (extra == 4) {  // a crown
        canvas.rim(crown().scaled(52, 30).moved(70, 26), 1.5, GOLD.edge);
        canvas.fill(crown().scaled(52, 30).moved(70, 26), down({GOLD.light, GOLD.main, GOLD.dark}));
    } else if (extra == 5) {  // an eye shade
        canvas.fill(slice({70, 56}, 36, 0, 285, 435), Color(GREEN.dark, 0.9));
        canvas.fill(rectangle({34, 46, 72, 6}, 3), GREEN.main);
    } else if (extra == 6) {  // sun glasses
        canvas.fill(rectangle({45, 57, 23, 14}, 6) + rectangle({72, 57, 23, 14}, 6) + rectangle({64, 59, 12, 3}), INK);
        canvas.fill(rectangle({49, 59, 8, 4}, 2) + rectangle({76, 59, 8, 4}, 2), Color(WHITE, 0.5));
    } else if (extra == 7) {  // earrings
        for (const double x : {38.0, 102.0}) canvas.fill(disc({x, 78}, 4), GOLD.main);
    }
}

Picture guest(int number) {
    return {{140, 140}, [=](Canvas& canvas) {
                const Tint& ground = GROUNDS[number % std::size(GROUNDS)];
                const Tint& cloth = CLOTHES[number * 4 % std::size(CLOTHES)];
                const Color skin = SKINS[number * 3 % std::size(SKINS)],
                            hair = HAIRS[number * 5 / 3 % std::size(HAIRS)];
                // The calculation runs from left to right in whole numbers, so multiplying first
                // matters: 3 / 2 alone would be 1. Guest 3 gets style 9 / 2 = 4 and extra 21 / 4 =
                // 5, long hair and an eye shade.
                const int style = number * 3 / 2 % 7, extra = number * 7 / 4 % 8;

                const Shape frame = rectangle({3, 3, 134, 134}, 14);
                canvas.fill(frame, outward({ground.light, ground.main, ground.dark}));
                // The rays have a radius of 120 and the shoulders reach down to 184, so both need
                // this clip to stay inside the tile.
                canvas.within(frame, [&] {
                    for (int ray = 0; ray < 360; ray += 30)
                        canvas.fill(slice({70, 70}, 120, 0, ray, ray + 15), Color(WHITE, 0.10));
                    drawHairBehind(canvas, style, hair);
                    const Shape shoulders = ellipse({14, 104, 112, 80});
                    canvas.rim(shoulders, 2, cloth.edge);
                    canvas.fill(shoulders, down({cloth.light, cloth.main, cloth.dark}));
                    canvas.fill(polygon({{54, 106}, {70, 132}, {86, 106}}), IVORY);
                    canvas.fill(rectangle({58, 88, 24, 24}, 8), skin.darker(0.14));
                    const Shape head = ellipse({37, 30, 66, 72});
                    canvas.rim(head, 1.6, skin.darker(0.55));
                    canvas.fill(head, down({skin.lighter(0.12), skin}));
                    drawHair(canvas, style, hair);
                    drawFace(canvas, number, skin);
                    drawExtra(canvas, extra, cloth, hair);
                });
                // Drawn outside the clip and last, so that the border covers the cut edges of
                // everything within.
                canvas.line(frame, 5, down({BRASS.light, BRASS.main, BRASS.dark}));
            }};
}

/// The avatar of a seat at the poker table.
Picture face(const Picture& guest) {
    return {{52, 52}, [=](Canvas& canvas) {
                const Shape pane = disc({26, 26}, 23.5);
                canvas.shadow(pane, {0, 1}, 2, {BLACK, 0.8});
                // At half size the guest's head, centred at 70, 66, comes to 35, 33. The offset of
                // -9, -8 brings it to 26, 25, almost the middle of the pane. A change to either
                // number needs the other adjusted.
                canvas.within(pane, [&] { canvas.place(guest, {-9, -8}, 0.5); });
                canvas.inner(pane, {0, 2}, 3, {BLACK, 0.5});
                canvas.line(pane, 2.4, slanted({BRASS.light, BRASS.dark, BRASS.main, BRASS.dark}));
            }};
}

}  // namespace

void draw(Album& album) {
    constexpr int GUESTS = 98;
    std::vector<Picture> guests;
    for (int number = 0; number < GUESTS; ++number) guests.push_back(guest(number));
    // The pictures of friends in the simulated social network.
    constexpr int FRIENDS = 16;
    // File names start at 1, and the step of 5 picks varied guests, numbers 5 to 80. More than 19
    // friends would run past the last guest, as 20 * 5 = 100.
    for (int number = 1; number <= FRIENDS; ++number)
        album.picture("network/assets/network/" + std::to_string(number) + ".png", guests[number * 5], 1);
    // The faces keep the order of the guests, so the same position in both atlases shows the same
    // person.
    std::vector<Picture> faces;
    for (const Picture& guest : guests) faces.push_back(face(guest));
    album.atlas("packaged/games/poker/textures/faces").add("Poker_Seat_Avatar_", faces);
    album.atlas(LOBBY + "avatars", 0.7).add("avatar_", guests);
}
