/*
 * Builds the artwork of a rewards shop: six reward scenes, the shop's card, buttons and loading
 * screen, and the dialogs for connecting a rewards card. Small helpers paint lights, windows,
 * candles, glasses and plates, and the scenes combine them from back to front in fixed
 * coordinates. Builders that return a Picture wrap a size and a painting lambda, while the
 * functions that take an Album register the results under file paths. The last function runs the
 * three groups, which share helpers and colours but no changing state.
 */
#include "content/kit.h"
#include "content/kit/Stage.h"

using namespace content;

// The store for the points of the rewards card, and its rewards.

namespace {

// One builder for the loading screen, the store and both connection dialogs, so their close
// buttons stay alike.
Picture closeButton() { return roundButton(58, ORANGE, cross()); }

// ---------------------------------------------------------------- rewards

constexpr Size REWARD{296, 276};

/// A soft light without a visible source.
void drawLight(Canvas& canvas, const Point& middle, double radius, const Color& color) {
    // The last stop is fully transparent, so the disc fades out at its radius and shows no hard
    // rim against the wall.
    canvas.shine(1, [&] { canvas.fill(disc(middle, radius), outward({color, color.faded(0.35), color.faded(0)})); });
}

/// The wall and the floor of a room.
void drawRoom(Canvas& canvas, double floor, const Paint& wall, const Paint& ground) {
    // floor is the height where wall and ground meet. drawGown passes 300, which lies below the
    // picture's 276, so only the wall is seen there.
    canvas.fill(rectangle({0, 0, REWARD.width, floor}), wall);
    canvas.fill(rectangle({0, floor, REWARD.width, REWARD.height - floor}), ground);
}

/// A window with the moon above a lake.
void drawWindow(Canvas& canvas, const Box& box) {
    const Shape glass = rectangle(box, 4);
    canvas.rim(glass, 5, down({WOOD.light, WOOD.dark}));
    canvas.fill(glass, down({0x14204A, 0x2E4A86, 0x7A6AA8}));
    // Hill and lake are drawn larger than the window and rely on this clip. The lake comes last
    // and covers the hill from 0.72 of the height down. The bar across the middle follows outside
    // the clip, over the whole view.
    canvas.within(glass, [&] {
        const Point moon{box.x + box.width * 0.7, box.y + box.height * 0.24};
        drawLight(canvas, moon, 34, {0xFFF0C0, 0.8});
        canvas.fill(disc(moon, 9), 0xFFF6DA);
        canvas.fill(smooth({{box.x - 20, box.bottom()},
                            {box.x + box.width * 0.2, box.y + box.height * 0.55},
                            {box.x + box.width * 0.55, box.y + box.height * 0.66},
                            {box.right() + 20, box.y + box.height * 0.52},
                            {box.right() + 20, box.bottom() + 20}}),
                    0x1A2A4A);
        canvas.fill(rectangle({box.x, box.y + box.height * 0.72, box.width, box.height}), down({0x4A6AA8, 0x1A2A5A}));
    });
    canvas.fill(rectangle({box.centre().x - 2, box.y, 4, box.height}), WOOD.main);
}

void drawCandle(Canvas& canvas, const Point& foot, double height) {
    // foot is the bottom middle of the candle, and the glow lies 12 above its top, around the
    // flame. At dinner, a foot at 196 and a height of 54 put the top at 142 and the glow at 130.
    drawLight(canvas, foot - Point{0, height + 12}, 70, {0xFFB84A, 0.75});
    drawBody(canvas, rectangle({foot.x - 5, foot.y - height, 10, height}, 3), {WHITE, IVORY, 0xE6C898, 0x7A5A30}, 0.2);
    canvas.fill(smooth({{0, -16}, {5, -4}, {0, 2}, {-5, -4}}).moved(foot.x, foot.y - height - 2),
                down({0xFFF6C0, 0xFFB02A}));
}

/// A glass with a drink in the given colour.
void drawGlass(Canvas& canvas, const Point& foot, double size, const Tint& drink) {
    // Scales around the origin before moving, so the glass stands on foot at whatever size. At
    // 0.95 with its foot at 212 the rim, 78 up, lies at about 138.
    const auto at = [&](const Shape& shape) { return shape.scaled(size).moved(foot); };
    canvas.fill(at(ellipse({-13, -4, 26, 8})), Color(WHITE, 0.55));
    canvas.fill(at(rectangle({-1.5, -36, 3, 34})), Color(WHITE, 0.7));
    const Shape bowl = at(smooth({{-16, -78}, {16, -78}, {17, -52}, {0, -36}, {-17, -52}}));
    canvas.fill(bowl, Color(WHITE, 0.22));
    canvas.within(bowl, [&] { canvas.fill(at(rectangle({-20, -64, 40, 30})), down({drink.main, drink.dark})); });
    canvas.line(bowl, 1.4, Color(WHITE, 0.8));
}

void drawPlate(Canvas& canvas, const Point& middle, double radius) {
    // Ovals with one middle, flattened to 0.36 of their width: a radius of 96 gives a half height
    // of 34.56. The inner oval reverses the outer one's shading, from grey to white, and so looks
    // sunken.
    const auto oval = [&](double size) {
        return ellipse({middle.x - size, middle.y - size * 0.36, size * 2, size * 0.72});
    };
    canvas.shadow(oval(radius), {0, 4}, 6, {BLACK, 0.5});
    canvas.fill(oval(radius), down({WHITE, 0xE8DCCB}));
    canvas.line(oval(radius * 0.94), 1.5, GOLD.main);
    canvas.fill(oval(radius * 0.7), down({0xF0E6D8, WHITE}));
}

void drawDinner(Canvas& canvas) {
    drawRoom(canvas, 178, down({0x5A1E46, 0x7A2E4E}), down({0xA83244, 0x6A1428}));
    drawWindow(canvas, {34, 22, 104, 120});
    drawWindow(canvas, {160, 22, 104, 120});
    // The table is wider than the picture, from -30 to 326, and runs past its lower edge, so only
    // its far curve shows. What stands on it has to be painted afterwards.
    canvas.fill(ellipse({-30, 168, 356, 150}), down({0xFFF4E2, 0xE6C8A8, 0xB88A6A}));
    drawCandle(canvas, {148, 196}, 54);
    drawGlass(canvas, {78, 212}, 0.95, RED);
    drawGlass(canvas, {222, 212}, 0.95, RED);
    drawPlate(canvas, {148, 236}, 66);
    drawBody(canvas, smooth({{112, 234}, {136, 218}, {176, 220}, {184, 236}, {150, 246}}),
             {0xE89A5A, 0xB0602A, 0x74341A, 0x3A160A}, 0.4);
    for (const Point& leaf : {Point{118, 240}, {128, 246}, {174, 242}})
        canvas.fill(disc(leaf, 6), down({GREEN.light, GREEN.dark}));
}

void drawBrunch(Canvas& canvas) {
    drawRoom(canvas, 150, down({0xFFE9B8, 0xFFC98A}), down({0xE8A86A, 0xA8683A}));
    drawLight(canvas, {60, 30}, 190, {0xFFF6D0, 0.9});
    canvas.fill(ellipse({-40, 140, 376, 190}), down({WHITE, 0xEFE0D0, 0xC8A88A}));
    drawPlate(canvas, {126, 206}, 96);
    // Painted from the bottom up, each waffle 13 higher than the last, at 196, 183 and 170, so the
    // upper ones overlap the lower. The bars are straight and get their round ends from the clip.
    for (int waffle = 0; waffle < 3; ++waffle) {
        const double y = 196 - waffle * 13;
        const Shape round = ellipse({70, y - 20, 112, 40});
        drawBody(canvas, round, {0xFFD88A, 0xE8A040, 0xA8601A, 0x5A2E0A}, 0.2);
        canvas.within(round, [&] {
            for (int line = 0; line < 8; ++line)
                canvas.fill(rectangle({76.0 + line * 14, y - 22, 3, 44}), Color(0x8A4A12, 0.55));
        });
    }
    for (const Point& berry : {Point{112, 156}, {128, 150}, {142, 158}, {126, 164}})
        drawBody(canvas, disc(berry, 8), RED, 0.7);
    drawBody(canvas, smooth({{150, 156}, {166, 160}, {168, 186}, {160, 190}}), {0xFFD86A, 0xE89A1A, 0xB0600A, 0x6A3406},
             0.5);
    // A cup of coffee with steam.
    drawBody(canvas, ring({258, 206}, 17, 11), {WHITE, IVORY, 0xD8C0A8, 0x7A5A40}, 0);
    // Comes after the ring, so that the cup hides the inner half of its handle.
    drawBody(canvas, smooth({{204, 180}, {254, 180}, {250, 222}, {229, 232}, {208, 222}}),
             {WHITE, IVORY, 0xD8C0A8, 0x7A5A40}, 0.3);
    canvas.fill(ellipse({207, 174, 44, 14}), down({0x4A2410, 0x8A4A24}));
    // Each wisp is one cairo curve whose control points pull 12 to the left and then 12 to the
    // right, which makes an S. The path lambda copies x, so it does not depend on the loop
    // variable.
    for (const double x : {218.0, 232.0, 244.0})
        canvas.line(Shape::drawn([=](cairo_t* context) {
                        cairo_move_to(context, x, 168);
                        cairo_curve_to(context, x - 12, 150, x + 12, 140, x, 118);
                    }),
                    4, Color(WHITE, 0.55));
}

void drawCocktails(Canvas& canvas) {
    drawRoom(canvas, 206, down({0x1A1040, 0x4A1E5E, 0x9A3A5E}), down({0x7A3A24, 0x3A1A14}));
    canvas.line(Shape::drawn([](cairo_t* context) {
                    cairo_move_to(context, -10, 22);
                    cairo_curve_to(context, 90, 74, 200, 74, 306, 18);
                }),
                2, 0x1C0914);
    constexpr Tint LANTERNS[] = {ORANGE, TURQUOISE, RED, GOLD};
    // The remainder lowers the two middle lanterns by 14, to follow the cable. Their tops lie at
    // 44, 58, 58 and 44, while the curve drawn above sags to 60.5 halfway.
    for (int lantern = 0; lantern < 4; ++lantern) {
        const Point place{40 + lantern * 72.0, 62 + (lantern % 3 ? 14.0 : 0.0)};
        drawLight(canvas, place, 54, LANTERNS[lantern].main.faded(0.8));
        drawBody(canvas, ellipse({place.x - 15, place.y - 18, 30, 36}), LANTERNS[lantern], 0.5);
    }
    canvas.fill(rectangle({0, 200, 296, 8}), down({BRASS.light, BRASS.dark}));
    // Measures upwards from foot, with the tip of the cone at -54 and the rim at -116. The drink
    // ends at -105, where the glass is 44 * 51 / 62, about 36, wide to either side, so its points
    // need no clip.
    const auto cone = [&](const Point& foot, const Tint& drink) {
        canvas.fill(ellipse({foot.x - 24, foot.y - 6, 48, 12}), Color(WHITE, 0.5));
        canvas.fill(rectangle({foot.x - 2, foot.y - 58, 4, 56}), Color(WHITE, 0.75));
        const Shape glass = polygon({{-44, -116}, {44, -116}, {0, -54}}).moved(foot);
        canvas.fill(glass, Color(WHITE, 0.2));
        canvas.fill(polygon({{-36, -105}, {36, -105}, {0, -54}}).moved(foot), down({drink.light, drink.main}));
        canvas.line(glass, 2, Color(WHITE, 0.85));
        canvas.line(polygon({{14, -84}, {40, -136}}).moved(foot), 2.5, BRASS.light);
        drawBody(canvas, disc(foot + Point{18, -92}, 8), GREEN, 0.6);
    };
    cone({96, 236}, ORANGE);
    cone({200, 244}, TURQUOISE);
}

void drawSuite(Canvas& canvas) {
    drawRoom(canvas, 190, down({0x3A1A4E, 0x6A2A5E}), down({0x8A4A34, 0x4A2420}));
    drawWindow(canvas, {86, 18, 124, 96});
    drawLight(canvas, {30, 110}, 80, {0xFFC46A, 0.8});
    drawLight(canvas, {266, 110}, 80, {0xFFC46A, 0.8});
    for (const double x : {30.0, 266.0}) {
        drawBody(canvas, polygon({{-14, -18}, {14, -18}, {22, 10}, {-22, 10}}).moved(x, 118),
                 {0xFFF6DA, 0xFFD98A, 0xE8A84A, 0x7A4A1A}, 0);
        canvas.fill(rectangle({x - 2, 128, 4, 40}), BRASS.main);
        drawBody(canvas, rectangle({x - 22, 166, 44, 40}, 4), WOOD, 0.1);
    }
    // The bed is built from the back: headboard, mattress, two pillows, then the blanket, which
    // covers the lower edge of the pillows and the front of the mattress.
    drawBody(canvas, smooth({{62, 200}, {64, 128}, {148, 106}, {232, 128}, {234, 200}}),
             {0x9A3A76, 0x6A1F56, 0x3A1030, 0x1C0818}, 0.2);
    drawBody(canvas, rectangle({58, 172, 180, 74}, 12), {WHITE, 0xF6EAF2, 0xC8B0C8, 0x5A3A5A}, 0);
    for (const double x : {74.0, 152.0})
        drawBody(canvas, rectangle({x, 154, 70, 34}, 12), {WHITE, IVORY, 0xDCC8C0, 0x7A5A60}, 0.2);
    drawBody(canvas, smooth({{54, 204}, {148, 196}, {242, 204}, {246, 262}, {148, 268}, {50, 262}}),
             {0xB04A86, 0x8A2F6A, 0x4A1440, 0x230A26}, 0.25);
    canvas.fill(crown().scaled(40, 28).moved(148, 234), GOLD.main);
}

void drawShow(Canvas& canvas) {
    drawRoom(canvas, 214, down({0x2A0A3A, 0x6A1A4E}), down({0x8A4A34, 0x4A2018}));
    // The beams start at -10, above the picture, hence the clip. Both end between 98 and 198 at
    // the height 236, so they cross on the pool of light below, whose middle is also at 148.
    canvas.within(rectangle(REWARD), [&] {
        for (const double x : {70.0, 226.0})
            canvas.shine(0.7, [&] {
                canvas.fill(polygon({{x - 8, -10}, {x + 8, -10}, {198, 236}, {98, 236}}),
                            down({0xFFE9A8, Color(0xFFE9A8, 0.05)}));
            });
    });
    canvas.fill(ellipse({88, 208, 120, 34}), Color(0xFFE9A8, 0.7));
    // A magician's hat with feathers.
    for (int feather = -2; feather <= 2; ++feather)
        drawBody(canvas, smooth({{0, 0}, {-14, -46}, {0, -92}, {14, -46}}).turned(feather * 22).moved(148, 160),
                 feather % 2 ? TURQUOISE : ORANGE, 0.4);
    // Hat and brim follow the feathers and hide the point (148, 160) from which they fan out, from
    // -44 to 44 degrees. In C++ -1 % 2 is -1, which counts as true, so feathers -1 and 1 get the
    // same colour.
    drawBody(canvas, polygon({{112, 158}, {184, 158}, {176, 222}, {120, 222}}), COAL, 0.3);
    canvas.fill(polygon({{119, 206}, {177, 206}, {176, 218}, {120, 218}}), RED.main);
    drawBody(canvas, ellipse({92, 148, 112, 24}), COAL, 0.2);
    canvas.fill(ellipse({114, 153, 68, 12}), 0x08060C);
    for (const Point& glint : {Point{86, 84}, {206, 66}, {148, 42}, {222, 128}}) drawSparkle(canvas, glint, 12);
    const Curtain curtain{.floor = 262, .tie = 150, .waist = 34, .top = 44, .foot = 26};
    drawCurtain(canvas, curtain, false);
    drawCurtain(canvas, curtain, true);
}

void drawGown(Canvas& canvas) {
    drawRoom(canvas, 300, down({0x1FA9A0, 0x0E6B70, 0x063A42}), Color(BLACK));
    drawLight(canvas, {148, 90}, 170, {0xFFE9A8, 0.5});
    // The hook. The arc runs from 2.6 to 7.2 radians, about 264 degrees, and leaves its opening at
    // the bottom. The line then goes on from the end of the arc to the collar, without lifting the
    // pen.
    canvas.line(Shape::drawn([](cairo_t* context) {
                    cairo_arc(context, 148, 26, 9, 2.6, 7.2);
                    cairo_line_to(context, 148, 48);
                }),
                4, BRASS.light);
    constexpr Tint VELVET{0xB04A86, 0x8A2F6A, 0x541848, 0x230A26}, TOWEL{WHITE, 0xF6EAE0, 0xD0B8B0, 0x7A5A60};
    // Sleeves come first so that the robe covers the shoulders. Mirroring works around x = 0, so
    // the shape is flipped before it is moved to the middle at 148.
    for (const double side : {-1.0, 1.0})
        drawBody(canvas, smooth({{30, 50}, {66, 66}, {96, 178}, {74, 190}, {50, 120}}).scaled(side, 1).moved(148, 0),
                 VELVET, 0.2);
    drawBody(canvas, smooth({{96, 58}, {148, 46}, {200, 58}, {206, 150}, {222, 262}, {74, 262}, {90, 150}}), VELVET,
             0.25);
    drawBody(canvas, polygon({{122, 50}, {174, 50}, {154, 150}, {142, 150}}), TOWEL, 0);
    for (const double side : {-1.0, 1.0})
        drawBody(canvas, polygon({{10, 46}, {34, 48}, {30, 92}, {2, 154}, {-4, 140}}).scaled(side, 1).moved(148, 0),
                 TOWEL, 0);
    drawBody(canvas, rectangle({88, 150, 120, 18}, 6), GOLD, 0.4);
    drawBody(canvas, polygon({{150, 164}, {166, 164}, {174, 216}, {158, 218}}), GOLD, 0.2);
    canvas.fill(crown().scaled(24, 17).moved(184, 112), GOLD.light);
}

void drawRewards(Album& album) {
    constexpr std::pair<const char*, void (*)(Canvas&)> PICTURES[] = {
        {"dinner", drawDinner}, {"brunch", drawBrunch}, {"cocktails", drawCocktails},
        {"suite", drawSuite},   {"show", drawShow},     {"gown", drawGown}};
    // A new reward needs a painter and an entry in the table. The first literal needs a
    // std::string beside it, since two C strings cannot be added. The lambda keeps its own copy of
    // the function pointer and ends with an inner shadow, which gives the scenes the same dark
    // border.
    for (const auto& [name, draw] : PICTURES)
        album.picture("network/assets/vozudi/rewards/" + std::string(name) + ".png",
                      {REWARD, [draw = draw](Canvas& canvas) {
                           draw(canvas);
                           canvas.inner(rectangle(REWARD), {}, 40, {BLACK, 0.45});
                       }});
}

// ---------------------------------------------------------------- the store

/// The background of a reward, with space for a name, a picture of 212 points, and a price in white text.
Picture rewardCard() {
    const Size size{225, 370};
    // The lambda copies size, because the picture may be painted after this function has returned
    // and its local variable is gone.
    return {
        size, [=](Canvas& canvas) {
            const Shape card = rectangle(Box(size).inset(2, 2, 2, 4), 14);
            canvas.shadow(card, {0, 2}, 2, {BLACK, 0.5});
            canvas.fill(card, down({0xFFF9EA, PARCHMENT, PARCHMENT}));
            // The band for the price is 90 high from 289, so it runs past the card's lower end,
            // and the clip gives it the card's rounded corners.
            canvas.within(card, [&] { canvas.fill(rectangle({0, 289, 225, 90}), down({0x9A3A76, PLUM, DEEP_PLUM})); });
            canvas.line(card, 2.5, BRASS.main);
        }};
}

// name is a reference, but [=] copies the string behind it into the lambda. That matters because
// drawStore passes a C string, and the temporary std::string made from it ends with the call.
Picture toggle(const std::string& name, bool isOn) {
    return {{160, 50}, [=](Canvas& canvas) { canvas.place(button({160, 50}, isOn ? GOLD : COAL, name), {}); }};
}

/// Shown while the store loads. Only the close button in the corner can be used.
Picture loadingPicture() {
    const Size size{720, 420};
    return {size, [=](Canvas& canvas) {
                const Shape all = rectangle(size);
                canvas.fill(all, outward({0x9A3A76, PLUM, DEEP_PLUM}));
                canvas.line(rectangle(Box(size).inset(6)), 12, down({BRASS.light, BRASS.main, BRASS.dark}));
                drawGift(canvas, {250, 270}, 1.1, RED, GOLD);
                drawGift(canvas, {470, 270}, 1.1, TURQUOISE, GOLD);
                drawGift(canvas, {360, 284}, 1.5, PURPLE, GOLD);
                drawTitle(canvas, letters("LOADING REWARDS", 44).moved(360, 344), GOLD, 4);
                canvas.placeCentred(closeButton(), {670, 50});
            }};
}

void drawStore(Album& album) {
    const std::string folder = PACKAGES + "dialog/rewardstore/store/";
    album.picture(folder + "loading-rewards-nobutton.jpg", loadingPicture());
    album.picture(folder + "rewards_card.png", rewardCard());
    album.picture(folder + "icon_RP.png", {{32, 32}, [](Canvas& canvas) {
                                               drawBody(canvas, star({16, 16.5}, 13.5), PURPLE, 0.5);
                                           }});
    album.picture(folder + "close_orange.png", closeButton());
    // File name, size, tint and label in one row. The label is independent of the file name, so a
    // text can change while the path stays the same.
    const struct {
        const char* file;
        Size size;
        Tint tint;
        const char* text;
    } BUTTONS[] = {
        {"back_button", {180, 62}, BLUE, "BACK"},    {"myrewards_button", {180, 62}, PURPLE, "MY REWARDS"},
        {"next_button", {180, 66}, GREEN, "NEXT"},   {"confirm_button", {180, 66}, GREEN, "CONFIRM"},
        {"lobby_button", {200, 70}, GREEN, "LOBBY"},
    };
    for (const auto& [file, size, tint, text] : BUTTONS)
        album.picture(folder + file + ".png", button(size, tint, text));
    // Five tabs in two states make ten files: food gives food_button_on.png in gold and
    // food_button_off.png in dark. The list type is written out because nested braces alone do not
    // tell the compiler what the pairs are.
    for (const auto& [file, text] : std::initializer_list<std::pair<const char*, const char*>>{{"featured", "FEATURED"},
                                                                                               {"food", "FOOD"},
                                                                                               {"events", "EVENTS"},
                                                                                               {"stay", "STAY"},
                                                                                               {"cool", "COOL STUFF"}})
        for (const bool isOn : {true, false})
            album.picture(folder + file + (isOn ? "_button_on.png" : "_button_off.png"), toggle(text, isOn));
}

// ---------------------------------------------------------------- rewards card

/// The rewards card with a ribbon. The app also uses it at a smaller size as a title.
Picture privileges() {
    return {{460, 180}, [](Canvas& canvas) {
                const Shape card = rectangle({132, 6, 196, 122}, 12).turned(0);
                canvas.shadow(card, {0, 3}, 6, {BLACK, 0.5});
                canvas.rim(card, 2.5, down({BRASS.light, BRASS.dark}));
                canvas.fill(card, slanted({0x9A3A76, PLUM, DEEP_PLUM}));
                canvas.fill(crown().scaled(64, 46).moved(230, 60), down({GOLD.light, GOLD.main, GOLD.dark}));
                // The gloss lies over card and crown alike. The ribbon comes after it, hides the
                // card's lower edge at 128 and stays free of the shine.
                canvas.gloss(card, 0.4);
                drawRibbon(canvas, {230, 130}, 350, RED, "TOVRA PRIVILEGES", 27);
            }};
}

void drawConnection(Album& album) {
    const std::string folder = PACKAGES + "dialog/rewardstore/connect/default/";
    album.picture(folder + "bg_tovra_privileges.png", parchment({900, 600}));
    album.picture(folder + "middle_connect.png", privileges());
    album.picture(folder + "connect_card_profile.png",
                  {{190, 116}, [](Canvas& canvas) {
                       // The button gets no label of its own, as its text needs two lines in
                       // different tints, which are set on top at 40 and 72.
                       canvas.place(button({190, 116}, PURPLE), {});
                       drawTitle(canvas, letters("NO CARD?", 25).moved(95, 40), GOLD, 2);
                       drawTitle(canvas, letters("SIGN UP", 25).moved(95, 72), SILVER, 2);
                   }});
    album.picture(folder + "close_orange.png", closeButton());
    album.picture(folder + "connect_button.png", button({230, 76}, GREEN, "CONNECT"));
    album.picture(folder + "later_button.png", button({230, 76}, COAL, "LATER"));

    const std::string failure = PACKAGES + "dialog/rewardstore/connect_fail/default/";
    const Size size{760, 460};
    album.picture(
        failure + "bg_failuretoconnect.png",
        {size, [=](Canvas& canvas) {
             canvas.place(parchment(size), {});
             drawTitle(canvas, letters("WE'RE SORRY", 46).moved(380, 92), RED, 3);
             // The three lines are broken by hand and stand 42 apart, at 172, 214 and 256. Nothing
             // here wraps the text, so a longer line needs a new break or a smaller size.
             double y = 172;
             for (const char* line : {"Your Privileges Card couldn't be verified.",
                                      "Please bring it to the casino's front desk,", "and play on until then."}) {
                 canvas.fill(letters(line, 26, TEXT_FONT).moved(380, y), BROWN);
                 y += 42;
             }
         }});
    album.picture(failure + "close_orange.png", closeButton());
    album.picture(failure + "lets_play_button.png", button({260, 80}, GREEN, "LET'S PLAY"));
}

}  // namespace

void draw(Album& album) {
    drawRewards(album);
    drawStore(album);
    drawConnection(album);
}
