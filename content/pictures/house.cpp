#include <cmath>

#include "content/kit.h"

using namespace content;

// The room that the lobby and the account's screens stand in, and the picture that covers a game while it loads.

namespace {

constexpr Size STAGE{1136, 640};

/// Brown texts stand right on it, so its wide middle is as pale as candle light on old wallpaper.
void drawRoom(Canvas& canvas) {
    const Shape wall = rectangle({0, 0, STAGE.width, STAGE.height});
    canvas.fill(wall, down({0xF4D9A6, 0xFCEBC6, 0xFDF0D2, 0xF7DEB0}));
    for (int row = 0; row < 9; ++row)
        for (int column = 0; column < 17; ++column) {
            const Point at{column * 70.0 + row % 2 * 35, row * 76.0 + 20};
            canvas.fill(suit(Suit((row + column) % 4)).scaled(22).moved(at), Color(0xC98F4A, 0.10));
            canvas.line(disc(at, 24), 1.2, Color(0xC98F4A, 0.10));
        }
    canvas.fill(ellipse({60, -120, 1016, 860}),
                outward({Color(0xFFFBEC, 0.95), Color(0xFFF6DC, 0.7), Color(0xFFE9B8, 0)}));

    // Wainscot and cornice.
    canvas.fill(rectangle({0, 598, STAGE.width, 42}), down({0x8A4A35, 0x5A2530, 0x2E0E20}));
    canvas.fill(rectangle({0, 594, STAGE.width, 5}), down({BRASS.light, BRASS.main, BRASS.dark}));
    canvas.fill(rectangle({0, 0, STAGE.width, 12}), down({0x3A1424, 0x6A3038}));
    canvas.fill(rectangle({0, 11, STAGE.width, 4}), down({BRASS.light, BRASS.main}));
}

/// Heavy velvet at both ends, in folds that swing towards the floor.
void drawCurtain(Canvas& canvas, bool isRight) {
    constexpr int FOLDS = 6;
    const auto edge = [&](double fold, double y) {
        const double sway = 62 + 26 * std::cos(y / 640 * 3.1) + 10 * std::sin(y / 90);
        const double x = fold / FOLDS * sway - 6;
        return Point{isRight ? STAGE.width - x : x, y};
    };
    const auto strip = [&](double from, double to) {
        std::vector<Point> corners;
        for (double y = 0; y <= STAGE.height; y += 8) corners.push_back(edge(from, y));
        for (double y = STAGE.height; y >= 0; y -= 8) corners.push_back(edge(to, y));
        return polygon(corners);
    };
    canvas.shadow(strip(0, FOLDS), {isRight ? -8.0 : 8.0, 2}, 22, {0x5A2A10, 0.55});
    for (int fold = 0; fold < FOLDS; ++fold)
        canvas.fill(strip(fold, fold + 1.04), across({0x3A0628, 0x7C1546, 0xA82A58, 0x7C1546, 0x3A0628}));
    canvas.fill(strip(FOLDS - 0.18, FOLDS + 0.1), down({BRASS.light, BRASS.main, BRASS.light, BRASS.main}));
}

void drawCandle(Canvas& canvas, const Point& foot) {
    canvas.shine(1, [&] {
        canvas.fill(disc({foot.x, foot.y - 66}, 90), outward({Color(0xFFC25A, 0.55), Color(0xFFA848, 0)}));
    });
    const Shape arm = rectangle({foot.x - 18, foot.y - 8, 36, 9}, 4);
    const Shape wax = rectangle({foot.x - 7, foot.y - 48, 14, 42}, 3);
    canvas.fill(arm, down({BRASS.light, BRASS.main, BRASS.dark}));
    canvas.fill(wax, across({0xF2DDB0, IVORY, 0xE8C88E}));
    const Shape flame = polygon({{0, -17}, {6, -3}, {3.5, 5}, {-3.5, 5}, {-6, -3}}).moved(foot.x, foot.y - 58);
    canvas.shadow(flame, {}, 10, {0xFFB030, 1});
    canvas.fill(flame, down({0xFFE68A, 0xFFF8DA, 0xFF9A2A}));
}

/// Evening over the house: calm in the middle, where the percentage stands and the cards spin.
void drawDusk(Canvas& canvas) {
    constexpr double HEIGHT = 556;
    canvas.fill(rectangle({0, 0, STAGE.width, HEIGHT}), down({0x7FC4D8, 0xB5E0E4, 0xFCE9C8, 0xFFD0A0, 0xF2A184}));
    canvas.fill(disc({568, 300}, 430), outward({Color(0xFFFDF0, 0.95), Color(0xFFF6DC, 0.5), Color(0xFFF0D0, 0)}));
    const auto roof = [&](double x, double width, double height, const Color& color) {
        const double top = HEIGHT - height;
        canvas.fill(rectangle({x, top, width, height}), color);
        canvas.fill(polygon({{x - 8, top}, {x + width / 2, top - width * 0.42}, {x + width + 8, top}}), color.darker(0.15));
        for (double y = top + 16; y < HEIGHT - 18; y += 26)
            for (double w = x + 12; w < x + width - 16; w += 24)
                canvas.fill(rectangle({w, y, 9, 14}, 2), Color(0xFFE08A, 0.85));
    };
    for (int i = 0; i < 8; ++i) roof(i * 150.0 - 20, 96, 60 + 22 * std::abs(3.5 - i), Color(0x9A5A78, 0.75));
    for (int i = 0; i < 7; ++i) roof(i * 180.0 - 60, 124, 40 + 20 * std::abs(3.0 - i), 0x5A2A58);
    canvas.fill(rectangle({0, HEIGHT - 16, STAGE.width, 16}), 0x3A1440);
}

Picture cloud(double width, double height, double emptyTop = 0) {
    return {{width, height + emptyTop}, [=](Canvas& canvas) {
                const double w = width, h = height;
                const Shape puffs = ellipse({4, h * 0.45, w * 0.46, h * 0.5}) +
                                    ellipse({w * 0.2, h * 0.08, w * 0.44, h * 0.78}) +
                                    ellipse({w * 0.46, h * 0.26, w * 0.4, h * 0.66}) +
                                    ellipse({w * 0.6, h * 0.5, w * 0.38, h * 0.45});
                const Shape cloud = puffs.moved(0, emptyTop);
                canvas.sheet(0.92, [&] {
                    canvas.rim(cloud, 1.5, Color(0xFFFFFF));
                    canvas.fill(cloud, down({0xFFFFFF, 0xFFFFFF, 0xFBE3D6}));
                });
            }};
}

/// A card that turns once around itself: face, edge, back, edge.
std::vector<Picture> spinningCards() {
    constexpr int FRAMES = 24;
    const int faces[] = {12, 25, 38, 51};
    std::vector<Picture> frames;
    for (int frame = 0; frame < FRAMES; ++frame)
        frames.push_back({{160, 160}, [=](Canvas& canvas) {
                              for (int card = 0; card < 3; ++card) {
                                  const double turn = 2 * M_PI * (frame + card * 8.0) / FRAMES;
                                  const double share = std::cos(turn), lift = std::sin(turn) * 8;
                                  const Picture side = share > 0 ? cardFace(faces[card], {62, 88}) : cardBack({62, 88});
                                  const double width = std::max(0.06, std::abs(share));
                                  cairo_t* const context = canvas.context();
                                  cairo_save(context);
                                  cairo_translate(context, 40 + card * 40, 80 + lift);
                                  cairo_scale(context, width, 1);
                                  canvas.place(side, {-31, -44});
                                  cairo_restore(context);
                              }
                          }});
    return frames;
}

}  // namespace

void draw(Album& album) {
    album.atlas(LOBBY + "room").add("vozudi_lobby_bg", {STAGE, [](Canvas& canvas) {
                                                            drawRoom(canvas);
                                                            drawCurtain(canvas, false);
                                                            drawCurtain(canvas, true);
                                                            drawCandle(canvas, {112, 180});
                                                            drawCandle(canvas, {1024, 180});
                                                        }});
    album.atlas(LOBBY + "loader").add("tovrasocial_loader", {{STAGE.width, 556}, drawDusk});
    Atlas& sky = album.atlas(LOBBY + "sky");
    sky.add("tovrasocial_loader_cloud_1", cloud(220, 80, 94));
    sky.add("tovrasocial_loader_cloud_2", cloud(250, 110));
    sky.add("tovrasocial_loader_cloud_3", cloud(270, 120));
    sky.add("tovrasocial_loader_cloud_4", cloud(140, 62));
    sky.add("tovrasocial_loader_cloud_5", cloud(230, 100));
    sky.add("tovrasocial_loader_cards_", spinningCards());
}
