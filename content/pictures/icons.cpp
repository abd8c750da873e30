/*
 * Builds the lobby's buttons from one template: a frame, a lit room, an object and a name. An
 * object is a function that draws around the origin, and the template moves that origin to the
 * middle of the light before it calls the function. So one object can serve several buttons, as
 * the wheel does, and objects can be combined, as in the cup with cards. The template returns a
 * picture with a drawing callback, which is passed to the album together with a file path.
 */
#include "content/kit.h"

using namespace content;

// The lobby's buttons for categories, lists and the games that aren't slot titles.

namespace {

constexpr Size SIZE{180, 190};
// The centre of the light and, without `free`, of the object. It is above the middle of the
// picture, because the name needs the lower part.
constexpr Point MIDDLE{SIZE.width / 2, 80};

/// The space below a game's name, where the lobby shows the required level.
constexpr double STATUS_LINE = 22;

/// A button with an object on a lit background and a name. `free` is the space below the name.
Picture tile(const std::string& name, const Tint& room, const std::function<void(Canvas&)>& thing, double free = 0) {
    // The callback copies the name, tint and function, because it runs after this function has
    // returned, when the arguments may be gone.
    return {
        SIZE, [=](Canvas& canvas) {
            // The lobby's rows overlap slightly, so the frame is lower than the picture.
            const Shape frame = rectangle(Box(SIZE).inset(6, 9, 6, 12), 22);
            canvas.shadow(frame, {0, 2}, 5, {0x000000, 0.6});
            canvas.within(frame, [&] {
                canvas.fill(frame, down({room.main, room.dark, room.edge}));
                canvas.shine(0.8, [&] {
                    // The rays reach 170 from the middle, far beyond the frame, so they are drawn
                    // inside `within`.
                    canvas.fill(star(MIDDLE, 170, 14, 0.8), outward({room.light, Color(room.light, 0)}));
                    canvas.fill(disc(MIDDLE, 96), outward({CANDLE, Color(room.light, 0)}));
                });
                // Objects draw around (0, 0), so the origin moves to the middle of the light. Half
                // of `free` lifts the object along with the name: with 22, it lies at y = 69
                // instead of 80. The restore is needed because the shade and the name use the
                // picture's own coordinates.
                cairo_save(canvas.context());
                cairo_translate(canvas.context(), MIDDLE.x, MIDDLE.y - free / 2);
                canvas.cutOut(2.5, room.edge, [&] { thing(canvas); });
                cairo_restore(canvas.context());
                // This shade comes after the object, so that the name stays readable where the
                // object reaches down behind it.
                canvas.fill(rectangle({0, 112, SIZE.width, 78}), down({Color(room.edge, 0), Color(room.edge, 0.95)}));
            });
            // Only the first line break splits the name. Further ones would stay in the second
            // line.
            const size_t cut = name.find('\n');
            const auto line = [&](const std::string& text, const Box& box) {
                drawTitle(canvas, letters(text, 60).fitted(box), GOLD, 3);
            };
            // One line gets a box 32 high, two lines get 23 each. Without `free` they end at
            // almost the same height, 168 and 169. With `free` = 22 the single line starts at 114
            // instead of 136.
            if (cut == std::string::npos) {
                line(name, {20, 136 - free, SIZE.width - 40, 32});
            } else {
                line(name.substr(0, cut), {20, 120 - free, SIZE.width - 40, 23});
                line(name.substr(cut + 1), {20, 146 - free, SIZE.width - 40, 23});
            }
            // The frame is drawn last to cover the edge of the contents. The narrower line on top
            // leaves a dark border of the wider one on both sides.
            canvas.line(frame, 9, BRASS.edge);
            canvas.line(frame, 6.5, down({BRASS.light, BRASS.main, BRASS.dark, BRASS.main}));
        }};
}

/// A fan of cards.
std::function<void(Canvas&)> hand(const std::vector<int>& cards) {
    // The returned function keeps its own copy of the cards, since the caller's list may be a
    // temporary.
    return [=](Canvas& canvas) {
        // Larger hands are packed more tightly, so that the fan still fits on the button.
        const double step = cards.size() > 3 ? 13 : 20;
        for (size_t i = 0; i < cards.size(); ++i) {
            // The place counts from the middle of the fan: -0.5 and 0.5 for two cards, -2 to 2 for
            // five. Both numbers are converted first, because an unsigned subtraction couldn't go
            // below zero.
            const double place = double(i) - double(cards.size() - 1) / 2;
            // The outer cards lie lower and lean further. With five cards the step is 13, so the
            // last one is at x = 40.3, y = 6 and is turned by 18.2 degrees. Later cards cover
            // earlier ones.
            canvas.placeCentred(cardFace(cards[i], {62, 88}), {place * step * 1.55, std::abs(place) * 5 - 4}, 1,
                                place * step * 0.7);
        }
    };
}

void die(Canvas& canvas, const Point& place, double degrees, const std::vector<Point>& pips) {
    // The pips are given in the coordinates of the 54 by 54 face, with the middle at 27. The face
    // is a picture of its own, so that body and pips turn together.
    const Picture face{{54, 54}, [&](Canvas& canvas) {
                           const Shape body = rectangle(Box({54, 54}).inset(1), 10);
                           canvas.fill(body, down({RED.light, RED.main, RED.dark}));
                           canvas.bevel(body, 4);
                           for (const Point& pip : pips) canvas.fill(disc(pip, 5), IVORY);
                       }};
    canvas.placeCentred(face, place, 1, degrees);
}

void dice(Canvas& canvas) {
    die(canvas, {-27, 8}, -14, {{15, 13}, {39, 13}, {15, 27}, {39, 27}, {15, 41}, {39, 41}});
    die(canvas, {28, -12}, 16, {{14, 14}, {40, 14}, {27, 27}, {14, 40}, {40, 40}});
}

void wheel(Canvas& canvas) {
    canvas.fill(disc({}, 58), down({WOOD.light, WOOD.main, WOOD.dark}));
    // 18 pockets of 20 degrees fill the circle. Pocket 0 is green and the odd ones are red, so
    // green has a red neighbour on both sides.
    for (int i = 0; i < 18; ++i)
        canvas.fill(slice({}, 49, 22, i * 20, i * 20 + 20), i == 0 ? GREEN.main : i % 2 ? RED.main : COAL.dark);
    for (const double radius : {49.0, 35.0, 22.0}) canvas.line(disc({}, radius), 2, GOLD.main);
    canvas.fill(disc({}, 20), outward({GOLD.light, GOLD.main, GOLD.dark}));
    canvas.fill(disc({}, 6), GOLD.edge);
    // The ball has its centre at 42, halfway between the rings at 35 and 49, so with a radius of 6
    // it fits between them.
    canvas.fill(disc(around({}, 42, 52), 6), outward({WHITE, SILVER.main}));
}

void sevens(Canvas& canvas) {
    // The middle seven comes last, because it is larger and overlaps the other two.
    for (const double place : {-1.0, 1.0, 0.0}) {
        const Shape seven = letters("7", place == 0 ? 104 : 78).moved(place * 44, std::abs(place) * 10);
        canvas.rim(seven, 4, GOLD.main);
        drawTitle(canvas, seven, RED, 1.5);
    }
}

void chipsAndCards(Canvas& canvas) {
    canvas.placeCentred(cardFace(25, {62, 88}), {-20, -8}, 1, -14);
    canvas.placeCentred(cardFace(36, {62, 88}), {18, -8}, 1, 10);
    canvas.placeCentred(chip(46, GREEN, "25"), {-30, 36});
    canvas.placeCentred(chip(46, PURPLE, "100"), {34, 36});
    // The front chip comes last, so that it covers the edges of the other two.
    canvas.placeCentred(chip(50, RED, "5"), {2, 44});
}

void cup(Canvas& canvas) {
    // The handles are full rings. The bowl is drawn later and hides their inner halves.
    for (const double side : {-1.0, 1.0})
        canvas.line(ellipse({side * 34 - 16, -40, 32, 40}), 8, down({GOLD.light, GOLD.main, GOLD.dark}));
    const Shape bowl = smooth({{-36, -50}, {36, -50}, {30, -10}, {8, 12}, {-8, 12}, {-30, -10}});
    // Stem, foot and bowl overlap by a few units, and the bowl comes last to hide the top of the
    // stem.
    for (const Shape& part : {rectangle({-6, 8, 12, 26}), rectangle({-28, 32, 56, 14}, 5), bowl})
        drawBody(canvas, part, GOLD);
    canvas.fill(star({0, -20}, 18, 5, 0.5), WHITE);
}

/// Two cards and three chips.
void holdem(Canvas& canvas) {
    hand({25, 38})(canvas);
    // The middle chip is last in the list and 6 lower, so it lies in front of the others.
    for (const auto& [x, tint] : {std::pair{-30.0, BLUE}, {30.0, RED}, {0.0, COAL}})
        canvas.placeCentred(chip(44, tint), {x, x == 0 ? 46.0 : 40.0});
}

/// A round table with six seats.
void roundTable(Canvas& canvas) {
    // The seats reach from 34 to 60 from the centre. The table has a radius of 42 and covers their
    // inner part, so it must be drawn after them.
    for (int seat = 0; seat < 6; ++seat) drawBody(canvas, disc(around({}, 47, seat * 60), 13), GOLD);
    canvas.fill(disc({}, 42), down({WOOD.light, WOOD.main, WOOD.dark}));
    canvas.fill(disc({}, 34), outward({0x7A2A66, PLUM}));
    canvas.placeCentred(cardFace(25, {62, 88}), {-10, 0}, 0.46, -10);
    canvas.placeCentred(cardFace(38, {62, 88}), {11, 0}, 0.46, 10);
}

void cupAndCards(Canvas& canvas) {
    canvas.placeCentred(cardFace(25, {62, 88}), {-34, -2}, 0.95, -18);
    canvas.placeCentred(cardFace(38, {62, 88}), {34, -2}, 0.95, 18);
    cup(canvas);
}

void lastPlayed(Canvas& canvas) {
    canvas.fill(disc({}, 56), down({GOLD.light, GOLD.main, GOLD.dark}));
    canvas.fill(disc({}, 46), outward({WHITE, IVORY, PARCHMENT_SHADE}));
    // Every third mark is larger, which gives the quarters of the dial.
    for (int i = 0; i < 12; ++i) canvas.fill(disc(around({}, 38, i * 30), i % 3 ? 2.4 : 4.2), BROWN);
    // The hands show three o'clock: the longer one points up, the shorter one to the right. The
    // disc drawn last covers their crossing.
    canvas.fill(rectangle({-4, -30, 8, 34}, 4), PLUM);
    canvas.fill(rectangle({-4, -4, 30, 8}, 4), PLUM);
    canvas.fill(disc({}, 7), GOLD.dark);
}

void lantern(Canvas& canvas, const Point& place, double size) {
    // Converts a box in units of the lantern's half width to canvas coordinates. With `size` = 37,
    // the body from -1 to 1 becomes 74 wide.
    const auto at = [&](double x, double y, double width, double height) {
        return Box{place.x + x * size, place.y + y * size, width * size, height * size};
    };
    canvas.fill(rectangle(at(-0.04, 0.9, 0.08, 0.5)), GOLD.main);
    canvas.fill(ellipse(at(-1, -0.86, 2, 1.72)), outward({CANDLE, ORANGE.main, RED.main}));
    // Narrower ellipses of the same height look like ribs on a round body. Their line width
    // doesn't grow with `size`.
    for (const double half : {0.35, 0.72}) canvas.line(ellipse(at(-half, -0.86, 2 * half, 1.72)), 1.2, RED.dark);
    // The caps overlap the ends of the body at -0.86 and 0.86, and the lower one also covers the
    // top of the tassel.
    for (const double y : {-0.98, 0.8}) canvas.fill(rectangle(at(-0.42, y, 0.84, 0.2), 2), GOLD.main);
}

void lanterns(Canvas& canvas) {
    lantern(canvas, {-46, -16}, 20);
    lantern(canvas, {45, -24}, 23);
    // The large lantern comes last, in front of the other two.
    lantern(canvas, {0, 0}, 37);
}

}  // namespace

void draw(Album& album) {
    const auto part = [&](const std::string& file, const Picture& picture) {
        album.picture("network/assets/vozudi/lobby_small/carousels/" + file + ".png", picture);
    };
    part("last_played", tile("LAST\nPLAYED", PURPLE, lastPlayed));
    part("slots", tile("SLOTS", BLUE, sevens));
    part("slot_tournaments", tile("SLOT\nTOURNAMENTS", ORANGE, cup));
    part("poker_games", tile("HOLD'EM\nPOKER", GREEN, holdem));
    part("poker_sng", tile("SIT & GO", TURQUOISE, roundTable));
    part("poker_tournaments", tile("POKER\nTOURNAMENTS", RED, cupAndCards));
    part("tables", tile("TABLES", GREEN, chipsAndCards));
    part("video_poker", tile("VIDEO\nPOKER", RED, hand({47, 48, 49, 50, 51})));

    // Unlike `part`, this keeps the status line free below the name.
    const auto game = [&](const std::string& file, const std::string& name, const Tint& room,
                          const std::function<void(Canvas&)>& thing) {
        album.picture("network/assets/vozudi/games_small/internal/ICON_" + file + ".png",
                      tile(name, room, thing, STATUS_LINE));
    };
    game("blackjack", "BLACKJACK", GREEN, hand({25, 35}));
    game("european-roulette", "EUROPEAN\nROULETTE", BLUE, wheel);
    game("american-roulette", "AMERICAN\nROULETTE", RED, wheel);
    game("craps", "CRAPS", TURQUOISE, dice);
    game("jacks-or-better", "JACKS\nOR BETTER", BLUE, hand({9, 22, 35, 48}));
    game("deuces-wild", "DEUCES\nWILD", ORANGE, hand({0, 13, 26, 39}));
    game("deuces-and-jokers-wild", "DEUCES &\nJOKERS WILD", PURPLE, hand({13, 52, 26}));
    // This game is in another folder and has no free status line, so it doesn't go through `game`.
    album.picture("network/assets/vozudi/games_small/spingames/ICON_lucky-lanterns.png",
                  tile("LUCKY\nLANTERNS", PURPLE, lanterns));
}
