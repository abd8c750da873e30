/*
 * Draws a filled polygon and finds out whether a point is in it. The outline is cut into triangles
 * once, on construction, and these are reused for each drawing; the outline itself serves for the
 * bounds and the hit test. The triangles refer to points by their number in the outline, so both
 * must stay in step.
 */
#include "platform/display/Polygon.h"

#include <numeric>

#include "platform/display/Painter.h"

namespace platform {

namespace {

/// Positive if the path from `a` over `b` to `c` turns clockwise on the screen.
double turnAt(const Point& a, const Point& b, const Point& c) {
    // The cross product of both sides. As y points down, (0, 0), (1, 0), (1, 1) gives 1, and a
    // straight path gives 0.
    return (b.x - a.x) * (c.y - b.y) - (b.y - a.y) * (c.x - b.x);
}

/// Triangulates the outline by ear clipping: cuts off one corner after the other that contains no other point.
std::vector<int> cutIntoTriangles(const std::vector<Point>& outline) {
    std::vector<int> rest(outline.size()), triangles;
    std::iota(rest.begin(), rest.end(), 0);
    double area = 0;
    // Twice the area, with a sign that tells the direction of the outline. Multiplying each turn
    // by it makes the tests below work for both directions.
    for (size_t i = 0; i < outline.size(); ++i) area += turnAt({}, outline[i], outline[(i + 1) % outline.size()]);

    const auto corner = [&](size_t i) {
        const size_t count = rest.size();
        return std::array{rest[(i + count - 1) % count], rest[i], rest[(i + 1) % count]};
    };
    const auto canCut = [&](size_t i) {
        const auto [a, b, c] = corner(i);
        const auto turn = [&](int from, int over, int to) {
            return turnAt(outline[size_t(from)], outline[size_t(over)], outline[size_t(to)]) * area;
        };
        // A straight corner may be cut too, which removes needless points. Points on the edge of
        // the triangle don't prevent the cut.
        return turn(a, b, c) >= 0 && std::ranges::none_of(rest, [&](int p) {
                   return p != a && p != b && p != c && turn(a, b, p) > 0 && turn(b, c, p) > 0 && turn(c, a, p) > 0;
               });
    };
    // Each round removes one point, so n points give n - 2 triangles, and fewer than three give
    // none. If no corner passes the test, the last one is cut anyway, so the loop ends for every
    // outline.
    while (rest.size() >= 3) {
        size_t next = 0;
        while (next + 1 < rest.size() && !canCut(next)) ++next;
        const auto cut = corner(next);
        triangles.insert(triangles.end(), cut.begin(), cut.end());
        rest.erase(rest.begin() + std::ptrdiff_t(next));
    }
    return triangles;
}

}  // namespace

// `outline` is declared before `triangles` and thus is filled when the triangles are computed from
// it.
Polygon::Polygon(std::vector<Point> points, Color color)
    : outline(std::move(points)), triangles(cutIntoTriangles(outline)), fill(color) {}

void Polygon::setColor(Color color) {
    if (std::exchange(fill, color) != color) markChanged();
}

Rectangle Polygon::bounds(const DisplayObject* space) const {
    const Matrix transform = matrixTo(space);
    std::vector<Point> transformed;
    for (const Point& point : outline) transformed.push_back(transform.apply(point));
    return boundingBox(transformed);
}

DisplayObject* Polygon::hitTest(const Point& local, bool forTouch) {
    if (!DisplayObject::hitTest(local, forTouch)) return nullptr;
    // Ray casting: a ray from a point inside crosses the outline an odd number of times.
    bool isInside = false;
    for (size_t i = 0; i < outline.size(); ++i) {
        const Point &from = outline[i], &to = outline[(i + 1) % outline.size()];
        // Skips sides that don't cross the height of the point, including horizontal ones, so the
        // division below is never by zero. A corner exactly at this height counts as above or
        // below, not both, so a ray through it isn't counted twice.
        if ((from.y > local.y) == (to.y > local.y)) continue;
        if (local.x < from.x + (to.x - from.x) * (local.y - from.y) / (to.y - from.y)) isInside = !isInside;
    }
    return isInside ? this : nullptr;
}

void Polygon::draw(Painter& painter) {
    std::vector<Painter::Vertex> corners;
    for (const Point& point : outline) corners.push_back({point, {}, fill});
    painter.triangles(corners, triangles);
}

}  // namespace platform
