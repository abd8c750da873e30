#include "content/kit.h"

using namespace content;

// Hobbleford: a village where no house stands straight, on the evening of its fair, with the river in front.

namespace {

struct House {
    double x, width, height, lean;
    Color wall, roof;
};

constexpr House HOUSES[] = {
    {40, 120, 150, 7, 0x5A3A7A, 0x2C1B4E},   {150, 100, 215, -5, 0x7A3F62, 0x3E1A42},
    {255, 135, 165, 4, 0x4A4488, 0x252050},  {392, 92, 250, 6, 0x8A4A58, 0x451C3C},
    {760, 108, 235, -6, 0x54408A, 0x2A1E54}, {862, 130, 170, 5, 0x7E4460, 0x3C1A40},
    {985, 96, 220, -4, 0x8A4A58, 0x451C3C},  {1070, 120, 150, -8, 0x4A4488, 0x252050},
};

void drawHouse(Canvas& canvas, const House& house, double ground) {
    const auto stand = [&](const Shape& shape) {
        return shape.bent([&](const Point& point) {
            const double up = -point.y / house.height;
            return Point{house.x + point.x + house.lean * 3 * up * up, ground + point.y};
        });
    };
    const double width = house.width, height = house.height;
    canvas.fill(stand(rectangle({0, -height, width, height})),
                across({house.wall.darker(0.2), house.wall, house.wall.darker(0.35)}));
    canvas.fill(stand(polygon({{-14, -height + 6}, {width * 0.46, -height - 74}, {width + 14, -height + 6}})),
                across({house.roof.lighter(0.15), house.roof, house.roof.darker(0.3)}));
    canvas.fill(stand(rectangle({width * 0.72, -height - 62, 13, 44})), house.roof);
    for (double y = -height + 26; y < -44; y += 54)
        for (const double x : {0.18, 0.58}) {
            const Shape window = stand(rectangle({width * x, y, width * 0.24, 30}, 4));
            canvas.shine(0.7, [&] { canvas.shadow(window, {}, 16, 0xFF9A2E); });
            canvas.fill(window, down({0xFFF3A8, 0xFFC23E}));
            canvas.line(window, 2.5, house.roof);
        }
}

/// Paper lamps on a string between two points.
void drawLamps(Canvas& canvas, const Point& from, const Point& to, double sag) {
    constexpr int LAMPS = 9;
    constexpr Color COLORS[] = {0xFFE04A, 0xFF7A4E, 0x7CE86A, 0x5AD0FF};
    const auto at = [&](double share) {
        return Point{from.x + (to.x - from.x) * share,
                     from.y + (to.y - from.y) * share + sag * 4 * share * (1 - share)};
    };
    std::vector<Point> string;
    for (int i = 0; i <= 40; ++i) string.push_back(at(i / 40.0));
    for (int i = 40; i >= 0; --i) string.push_back(at(i / 40.0) + Point{0, 1.5});
    canvas.fill(polygon(string), Color(0x160A26));
    for (int i = 1; i < LAMPS; ++i) {
        const Shape lamp = disc(at(double(i) / LAMPS) + Point{0, 11}, 9);
        canvas.shine(0.8, [&] { canvas.shadow(lamp, {}, 18, COLORS[i % 4]); });
        canvas.fill(lamp, outward({WHITE, COLORS[i % 4], COLORS[i % 4].darker(0.15)}));
    }
}

Picture village() {
    constexpr Size SIZE{1136, 640};
    constexpr double SHORE = 450;
    return {SIZE, [=](Canvas& canvas) {
                canvas.fill(rectangle(SIZE), down({0x140A34, 0x3A1B66, 0x8A3A78, 0xE8774E, 0xE8774E}));
                for (int i = 0; i < 90; ++i)
                    canvas.fill(disc({double(i * 397 % 1136), double(i * 211 % 300)}, 0.8 + i % 3 * 0.5),
                                Color(WHITE, 0.35 + i % 4 * 0.15));
                const Point moon{600, 190};
                canvas.shine(0.9, [&] {
                    canvas.fill(disc(moon, 300),
                                outward({Color(0xFFE9A0, 0.9), Color(0xFFB45A, 0.25), Color(0xFFB45A, 0)}));
                });
                canvas.fill(disc(moon, 96), outward({0xFFFDE8, 0xFFF3B8, 0xFFE082}));
                for (const auto& [x, y, radius] :
                     {std::tuple{570.0, 165.0, 15.0}, {632.0, 214.0, 20.0}, {622.0, 150.0, 8.0}})
                    canvas.fill(disc({x, y}, radius), Color(0xF0C866, 0.6));

                canvas.fill(ellipse({-160, 350, 820, 300}), down({0x4A2260, 0x2A1440}));
                canvas.fill(ellipse({480, 362, 860, 300}), down({0x54265E, 0x2A1440}));
                for (const House& house : HOUSES) drawHouse(canvas, house, SHORE);
                drawLamps(canvas, {210, 196}, {478, 176}, 34);
                drawLamps(canvas, {478, 176}, {772, 190}, 46);
                drawLamps(canvas, {772, 190}, {1030, 200}, 34);

                const Shape river = rectangle({0, SHORE, SIZE.width, SIZE.height - SHORE});
                canvas.fill(river, down({0x6A2E6E, 0x2C1850, 0x100A2C}));
                canvas.within(river, [&] {
                    for (int wave = 0; wave < 60; ++wave) {
                        const double y = SHORE + 6 + wave * wave * 0.055, width = 30 + wave * 3.2 + wave * 53 % 60;
                        canvas.fill(ellipse({moon.x - width / 2 + wave * 71 % 60 - 30, y, width, 2 + wave * 0.05}),
                                    Color(0xFFE9A0, 0.6));
                        canvas.fill(ellipse({double(wave * 331 % 1136), y, 46, 2}), Color(0xFFB84E, 0.5));
                    }
                });
                canvas.fill(rectangle({0, SHORE - 4, SIZE.width, 9}), down({0x3E1E4A, 0x1A0C26}));
            }};
}

Picture icon() {
    constexpr Size SIZE{300, 300};
    return {SIZE, [=](Canvas& canvas) {
                const Shape frame = rectangle(Box(SIZE).inset(9, 7, 9, 13), 34),
                            view = rectangle(frame.box().inset(9), 26);
                canvas.shadow(frame, {0, 4}, 8, {0x000000, 0.6});
                canvas.fill(frame, slanted({GOLD.light, GOLD.main, GOLD.light, GOLD.dark, GOLD.main}));
                canvas.line(frame, 2.5, GOLD.edge);
                canvas.within(view, [&] { canvas.place(village(), {-148, 0}, 0.5); });
                canvas.within(view, [&] {
                    canvas.fill(rectangle({0, 170, 300, 130}), down({Color(0x140A34, 0), Color(0x140A34, 0.9)}));
                });
                canvas.inner(view, {0, 4}, 8, {0x000000, 0.7});
                canvas.line(view, 2.5, GOLD.edge);
                const Shape title = letters("HOBBLEFORD", 46).fitted({26, 188, 248, 44}),
                            more = letters("FRENZY", 40).fitted({70, 230, 160, 40});
                const Tint lamp{0xFFFFB0, 0xF6EE1E, 0xF0A010, 0x2A1050};
                drawTitle(canvas, title.turned(-3).moved(-10, 9), lamp, 6);
                drawTitle(canvas, more.turned(-3).moved(-13, 8), lamp, 6);
            }};
}

}  // namespace

void draw(Album& album) {
    album.atlas(PACKAGES + "games/slot/hobbleford/textures/hobbleford").add("Hobbleford_Paytable", village());
    album.picture(PACKAGES + "dialog/ftu/ICON_hobbleford-frenzy.png", icon());
}
