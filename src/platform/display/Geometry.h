#pragma once

#include <numbers>

namespace platform {

/// 24-bit RGB: 0xRRGGBB.
using Color = uint32_t;
constexpr Color WHITE = 0xFFFFFF;
constexpr Color BLACK = 0x000000;

/// One degree in radians, the unit of all rotations: `setRotation(-15 * DEGREE)`.
constexpr double DEGREE = std::numbers::pi / 180;

struct Point {
    double x = 0, y = 0;

    bool operator==(const Point&) const = default;
    Point operator+(const Point& other) const { return {x + other.x, y + other.y}; }
    Point operator-(const Point& other) const { return {x - other.x, y - other.y}; }
    Point operator*(double factor) const { return {x * factor, y * factor}; }
    double length() const { return std::hypot(x, y); }
};

struct Rectangle {
    double x = 0, y = 0, width = 0, height = 0;

    bool operator==(const Rectangle&) const = default;
    double left() const { return x; }
    double top() const { return y; }
    double right() const { return x + width; }
    double bottom() const { return y + height; }
    Point center() const { return {x + width / 2, y + height / 2}; }
    bool isEmpty() const { return width <= 0 || height <= 0; }
    bool contains(const Point& point) const {
        return point.x >= x && point.y >= y && point.x < right() && point.y < bottom();
    }
    /// The smallest rectangle that contains both.
    Rectangle united(const Rectangle& other) const {
        const double left = std::min(x, other.x), top = std::min(y, other.y);
        return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
    }
    /// The common area; empty if there is none.
    Rectangle intersected(const Rectangle& other) const {
        const double left = std::max(x, other.x), top = std::max(y, other.y);
        return {left, top, std::max(0.0, std::min(right(), other.right()) - left),
                std::max(0.0, std::min(bottom(), other.bottom()) - top)};
    }
};

/// An affine transformation: x' = a·x + c·y + tx, y' = b·x + d·y + ty.
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    bool operator==(const Matrix&) const = default;
    Point apply(const Point& p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    /// Applies this transformation first, then `outer`.
    Matrix then(const Matrix& outer) const {
        return {outer.a * a + outer.c * b,
                outer.b * a + outer.d * b,
                outer.a * c + outer.c * d,
                outer.b * c + outer.d * d,
                outer.a * tx + outer.c * ty + outer.tx,
                outer.b * tx + outer.d * ty + outer.ty};
    }
    /// False if the transformation reduces everything to a line or a point.
    bool canInvert() const { return a * d != b * c; }
    Matrix inverted() const {
        const double det = a * d - b * c;
        if (det == 0) return {0, 0, 0, 0, 0, 0};
        return {d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det};
    }
};

Rectangle boundingBox(std::span<const Point> points);
Rectangle boundingBox(const Rectangle& rectangle, const Matrix& matrix);

/// The bounding box of a rectangle after `move` was applied to its corners.
template <class Move>
Rectangle boundingBox(const Rectangle& r, const Move& move) {
    return boundingBox(std::array{move(Point{r.left(), r.top()}), move(Point{r.right(), r.top()}),
                                  move(Point{r.left(), r.bottom()}), move(Point{r.right(), r.bottom()})});
}

}  // namespace platform
