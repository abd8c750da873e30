/*
 * Describes the pictures of four dialogs and of a small placeholder, then registers them in the
 * album. Each helper that returns a Picture pairs a size with a function that paints it, so
 * calling the helper paints nothing by itself. The painting functions work from back to front: a
 * stage first, then the objects on it, and later shapes cover earlier ones. The draw function at
 * the end files each result under the folder of its dialog.
 */
#include "content/kit.h"
#include "content/kit/Stage.h"

using namespace content;

// The pictures for gifts and invitations to friends, and for the bonus that is due every few hours.

namespace {

Picture giftBackground() {
    const Size size{1000, 620};
    // The returned Picture keeps this function after giftBackground has ended, so size is captured
    // by value. A captured reference would dangle.
    return {size, [=](Canvas& canvas) {
                drawStage(canvas, size, BLUE, {36, 92, 928, 416});
                drawGift(canvas, {74, 92}, 0.72, RED, GOLD);
                drawGift(canvas, {878, 92}, 0.66, PURPLE, GOLD);
                drawRibbon(canvas, {500, 54}, 520, RED, "CHIPS FOR FRIENDS", 36);
            }};
}

/// A row of the friends' list, selected or not.
Picture friendRow(bool isSelected) {
    // Only the colours and the check mark depend on isSelected. Both states share one geometry, so
    // swapping the two images does not shift anything in the list.
    return {{432, 68}, [=](Canvas& canvas) {
                // The outline leaves a margin inside the 432 by 68 picture: 3 at the left and
                // right (3 + 426 = 429) and 2 above and 4 below (2 + 62 = 64). It gives the rim of
                // width 2 room.
                const Shape row = rectangle({3, 2, 426, 62}, 14);
                canvas.rim(row, 2, isSelected ? GREEN.edge : BRASS.edge);
                canvas.fill(row, isSelected ? down({0xF2FFFF, 0xB4E4FF, 0x7CC4F2})
                                            : down({0xFFF9EA, PARCHMENT, PARCHMENT_SHADE}));
                canvas.bevel(row, 1.5);
                canvas.place(checkBox(36, GREEN, isSelected), {382, 15});
            }};
}

/// An open envelope full of chips.
void drawInvitation(Canvas& canvas, const Point& middle) {
    // Shapes are written relative to the envelope's centre, and this moves them into place. The
    // chips are placed by a point instead of a shape, so they add middle themselves.
    const auto at = [&](const Shape& shape) { return shape.moved(middle); };
    drawBody(canvas, at(rectangle({-130, -50, 260, 150}, 10)), {0xF6D8A0, 0xE0B070, 0xB07A3C, 0x4A2810}, 0);
    canvas.placeCentred(chip(78, RED, "100"), middle + Point{-72, -66}, 1, -14);
    canvas.placeCentred(chip(78, GREEN, "25"), middle + Point{74, -64}, 1, 12);
    // The letter reaches from -96 down to 34. The pocket painted later has a notch that falls from
    // -44 at its sides to 34 in the middle, so it hides the letter's lower corners. At x = 92 the
    // notch's edge is at 34 - 78 * 92 / 130, about -21.
    const Shape letter = at(rectangle({-92, -96, 184, 130}, 8));
    canvas.rim(letter, 2, BRASS.edge);
    canvas.fill(letter, down({WHITE, IVORY}));
    drawTitle(canvas, at(letters("YOU'RE", 25).moved(0, -66)), PURPLE, 1.5);
    drawTitle(canvas, at(letters("INVITED!", 30).moved(0, -36)), RED, 1.5);
    // The pocket has to come after the chips and the letter, or they would lie on the envelope
    // instead of sticking out of it.
    drawBody(canvas, at(polygon({{-130, -44}, {0, 34}, {130, -44}, {130, 92}, {122, 100}, {-122, 100}, {-130, 92}})),
             {0xFFF6DA, 0xF8DEA8, 0xDDA866, 0x4A2810}, 0);
    drawBody(canvas, at(disc({0, 40}, 26)), RED, 0.5);
    canvas.fill(at(crown().scaled(28, 20).moved(0, 40)), GOLD.light);
}

Picture inviteBackground() {
    const Size size{800, 610};
    return {size, [=](Canvas& canvas) {
                drawStage(canvas, size, PURPLE, {60, 322, 680, 156});
                // The envelope's lower edge is 100 below its centre, so it ends at 314, just above
                // the box that starts at 322. Moving one means checking the other.
                drawInvitation(canvas, {400, 214});
                // The first element names Point because the loop deduces the list's type from it.
                // The bare braces that follow could not supply a type.
                for (const Point& glint : {Point{220, 150}, {590, 130}, {612, 250}, {190, 262}})
                    drawSparkle(canvas, glint, 16);
                drawRibbon(canvas, {400, 56}, 460, RED, "INVITE FRIENDS", 38);
            }};
}

/// A silhouette in a round frame.
void drawPortrait(Canvas& canvas, const Point& middle, double radius, const Tint& tint) {
    const Shape frame = disc(middle, radius);
    canvas.rim(frame, 5, down({BRASS.light, BRASS.main, BRASS.dark}));
    canvas.fill(frame, outward({tint.light, tint.main, tint.dark}));
    // The shoulders extend to 1.38 radii below the centre, so they must be cut off at the frame.
    canvas.within(frame, [&] {
        // The person is drawn for a radius of 1 and then scaled, which keeps the proportions in
        // every portrait. With a radius of 48 the head has a radius of 0.38 * 48, about 18.
        const Shape person = ellipse({-0.62, 0.18, 1.24, 1.2}) + disc({0, -0.2}, 0.38);
        canvas.fill(person.scaled(radius).moved(middle), down({WHITE, IVORY, PARCHMENT_SHADE}));
    });
    // Painted last, to give the cut edge of the shoulders a clean outline.
    canvas.line(frame, 2, BRASS.edge);
}

/// The app adds the second half of the sentence below the text, because it contains a number.
Picture connectBackground() {
    const Size size{800, 580};
    return {size, [=](Canvas& canvas) {
                drawStage(canvas, size, BLUE, {46, 130, 708, 296});
                // The connecting lines come before the portraits. Their corners lie within a few
                // pixels of the portraits' centres, so the discs cover the ends.
                canvas.line(polygon({{590, 220}, {680, 300}, {580, 350}}), 6, BRASS.main);
                drawPortrait(canvas, {680, 300}, 48, ORANGE);
                drawPortrait(canvas, {584, 352}, 42, TURQUOISE);
                drawPortrait(canvas, {596, 214}, 52, PURPLE);
                canvas.fill(letters("Connect with friends", 32, TEXT_FONT).moved(300, 218), 0x9B9784);
                drawRibbon(canvas, {400, 62}, 500, RED, "PLAY WITH FRIENDS", 38);
            }};
}

Picture bonusBackground() {
    const Size size{820, 560};
    return {size, [=](Canvas& canvas) {
                drawStage(canvas, size, GREEN, {});
                canvas.shine(0.8, [&] {
                    // The glow fades to the same gold with zero opacity, so its border does not
                    // show as an edge.
                    canvas.fill(ellipse({110, 90, 600, 380}), outward({GOLD.light, Color(GOLD.main, 0)}));
                });
                // In each pair the inner stack is painted second and stands 32 lower, so it
                // appears in front. The offset of 74 to the side equals the size passed to
                // chipStack.
                canvas.place(chipStack(74, {GOLD, RED, GOLD, BLUE, GOLD}), {64, 372});
                canvas.place(chipStack(74, {RED, PURPLE, RED}), {138, 404});
                canvas.place(chipStack(74, {BLUE, GOLD, BLUE, RED, GREEN}), {684, 372});
                canvas.place(chipStack(74, {GOLD, GOLD, PURPLE}), {610, 404});
                drawTitle(canvas, letters("JUST COLLECTED", 30).moved(410, 132), SILVER, 3);
                for (const Point& glint : {Point{120, 180}, {700, 170}, {650, 330}, {170, 340}})
                    drawSparkle(canvas, glint, 18);
                drawRibbon(canvas, {410, 58}, 420, PURPLE, "BONUS!", 46);
            }};
}

}  // namespace

void draw(Album& album) {
    // The placeholder for friends without a picture.
    album.atlas(LOBBY + "friends")
        .add("facebook_silhouette", {{43, 43}, [](Canvas& canvas) {
                                         canvas.fill(rectangle({0, 0, 43, 43}), down({0xB8C4D8, 0x8A9AB8}));
                                         // The shoulders reach down to 57 and the picture ends at
                                         // 43, so its border cuts them off.
                                         canvas.fill(ellipse({5, 27, 33, 30}) + disc({21.5, 16.5}, 8.5), 0xF2F6FC);
                                     }});

    const std::string gifts = PACKAGES + "dialog/friends/gifts/default/";
    album.picture(gifts + "bg_gift.png", giftBackground());
    album.picture(gifts + "close_blue.png", roundButton(58, BLUE, cross()));
    album.picture(gifts + "next_green_button.png", button({220, 104}, GREEN, "NEXT"));
    album.picture(gifts + "prev_green_button.png", button({220, 104}, GREEN, "BACK"));
    album.picture(gifts + "send_chips_button.png", button({270, 72}, GOLD, "SEND CHIPS"));
    album.picture(gifts + "player_selected.png", friendRow(true));
    album.picture(gifts + "player_unselected.png", friendRow(false));

    const std::string invitation = PACKAGES + "dialog/friends/invite/default/";
    album.picture(invitation + "bg_invite_friends.png", inviteBackground());
    album.picture(invitation + "close_blue.png", roundButton(58, BLUE, cross()));
    album.picture(invitation + "invite_button.png", button({300, 80}, GREEN, "INVITE NOW"));

    const std::string connection = PACKAGES + "dialog/friends/connect/default/";
    album.picture(connection + "bg_connectFB.png", connectBackground());
    album.picture(connection + "coin_large.png", coin(84));
    album.picture(connection + "close_blue.png", roundButton(58, BLUE, cross()));
    album.picture(connection + "connect_button.png", button({220, 76}, GREEN, "CONNECT"));
    album.picture(connection + "later_button.png", button({220, 76}, COAL, "LATER"));

    const std::string bonus = PACKAGES + "dialog/multihour/default/";
    album.picture(bonus + "bg_multihour_bonus.png", bonusBackground());
    album.picture(bonus + "coin_large.png", coin(110));
    album.picture(bonus + "close_yellow.png", roundButton(58, GOLD, cross()));
    album.picture(bonus + "share_button.png", button({260, 76}, BLUE, "SHARE"));
}
