/*
 * Draws one half of a curtain that a sash gathers at the side. One function maps a fold number and
 * a height to a point, and strips between two fold numbers give the shadow, the folds, the shading
 * and the golden hem. The right half mirrors the left one.
 */
#include "content/kit/Curtain.h"

#include <cmath>

#include "content/kit/Palette.h"

namespace content {

void drawCurtain(Canvas& canvas, const Curtain& curtain, bool isRight) {
    constexpr int FOLDS = 9;
    constexpr double HIDDEN = 16;
    const double side = isRight ? -1 : 1, tie = curtain.tie, floor = curtain.floor;
    // Fold 0 lies 16 points outside the picture, fold 9 on the inner edge. With a waist of 100 and
    // a top of 200, that edge is at 100 beside the sash and at 300 at the height 0.
    const auto edge = [&](double fold, double y) {
        const double above = y < tie ? std::pow(1 - y / tie, 1.8) : 0;
        const double below = y > tie ? std::sqrt((y - tie) / (floor - tie)) : 0;
        const double reach = curtain.waist + HIDDEN + curtain.top * above + curtain.foot * below;
        const double x = fold / FOLDS * reach - HIDDEN;
        return Point{isRight ? canvas.box().width - x : x, y};
    };
    // The corners run down one side and back up the other, so they enclose the strip.
    const auto strip = [&](double from, double to) {
        std::vector<Point> corners;
        for (double y = -4; y <= floor; y += 4) corners.push_back(edge(from, y));
        for (double y = floor; y >= -4; y -= 4) corners.push_back(edge(to, y));
        return polygon(corners);
    };
    canvas.shadow(strip(0, FOLDS), {side * 6, 4}, 24, {0x12020F, 0.9});
    // Each fold reaches 0.03 into the next one, which then covers the overlap, so no gap shows
    // between them.
    for (int fold = 0; fold < FOLDS; ++fold)
        canvas.fill(strip(fold, fold + 1.03), across({0x3A0628, 0x7C1546, 0xB62C5C, 0x7C1546, 0x3A0628}));
    canvas.fill(strip(0, FOLDS),
                down({Color(0x16041A, 0.75), Color(0x16041A, 0), Color(0x16041A, 0), Color(0x16041A, 0.5)}));
    canvas.fill(strip(FOLDS - 0.12, FOLDS + 0.2), down({BRASS.light, BRASS.main, BRASS.light, BRASS.main}));

    // The sash with its tassel at the inner edge.
    const Point inside = edge(FOLDS, tie);
    // The bar becomes an arc: its middle hangs 0.0036 * 60 * 60 = 13 points lower than its ends.
    const Shape sash = rectangle({-60, -8, 120, 16}, 8).bent([&](const Point& point) {
        return Point{inside.x + side * (point.x - 52), tie + point.y - 10 + 0.0036 * (60 - point.x) * (60 + point.x)};
    });
    const Shape tassel = polygon({{-5, 0}, {5, 0}, {10, 40}, {-10, 40}}).moved(inside.x - side * 2, tie + 2);
    // The sash comes second, because it covers the upper end of the tassel.
    for (const Shape& part : {tassel, sash}) {
        canvas.shadow(part, {0, 3}, 5, {0x12020F, 0.8});
        canvas.fill(part, down({BRASS.light, BRASS.main, BRASS.dark}));
        canvas.bevel(part, 2);
    }
    const Shape knot = disc({inside.x - side * 2, tie - 4}, 10);
    canvas.shadow(knot, {0, 2}, 4, {0x12020F, 0.7});
    canvas.fill(knot, outward({GOLD.light, BRASS.main, BRASS.dark}));
}

}  // namespace content
