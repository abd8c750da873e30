#pragma once

#include <cairo.h>

#include <functional>
#include <numbers>
#include <string>
#include <vector>

namespace content {

/// One degree in radians, the unit of Cairo and of the functions in <cmath>.
constexpr double DEGREE = std::numbers::pi / 180;

struct Point {
    double x = 0, y = 0;
};
inline Point operator+(const Point& a, const Point& b) { return {a.x + b.x, a.y + b.y}; }
inline Point operator-(const Point& a, const Point& b) { return {a.x - b.x, a.y - b.y}; }
inline Point operator*(const Point& a, double factor) { return {a.x * factor, a.y * factor}; }
/// A point on a circle. 0 degrees is at the top, and the angle increases clockwise.
Point around(const Point& centre, double radius, double degrees);

struct Size {
    double width = 0, height = 0;
};

struct Box {
    double x = 0, y = 0, width = 0, height = 0;

    Box() = default;
    Box(double x, double y, double width, double height) : x(x), y(y), width(width), height(height) {}
    Box(const Size& size) : width(size.width), height(size.height) {}

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    Point centre() const { return {x + width / 2, y + height / 2}; }
    Box inset(double all) const { return inset(all, all, all, all); }
    Box inset(double sides, double ends) const { return inset(sides, ends, sides, ends); }
    Box inset(double left, double top, double right, double bottom) const {
        return {x + left, y + top, width - left - right, height - top - bottom};
    }
};

/// An outline that can be filled, stroked and transformed.
class Shape {
public:
    /// Creates a shape from the path that `draw` leaves in the Cairo context.
    static Shape drawn(const std::function<void(cairo_t*)>& draw);

    Shape moved(double x, double y) const;
    Shape moved(const Point& by) const { return moved(by.x, by.y); }
    Shape scaled(double x, double y) const;
    Shape scaled(double both) const { return scaled(both, both); }
    Shape turned(double degrees) const;
    /// Moves every point with the function `place`. Straight lines are divided into short parts first, so that they can
    /// bend.
    Shape bent(const std::function<Point(Point)>& place) const;
    /// Scales the shape to fit into the box and centres it there.
    Shape fitted(const Box& box) const;
    Shape operator+(const Shape& other) const;

    const Box& box() const { return extents; }
    void trace(cairo_t* context) const;

private:
    struct Step {
        cairo_path_data_type_t kind;
        Point points[3];
    };
    Shape changed(const std::function<Point(Point)>& place) const;
    void measure();

    std::vector<Step> steps;
    Box extents;
};

Shape rectangle(const Box& box, double cornerRadius = 0);
Shape ellipse(const Box& box);
Shape disc(const Point& centre, double radius);
/// The area between two circles.
Shape ring(const Point& centre, double outer, double inner);
Shape polygon(const std::vector<Point>& corners);
/// A smooth curve through all these points.
Shape smooth(const std::vector<Point>& points);
/// `inner` is the radius of the notches as a share of the radius of the tips.
Shape star(const Point& centre, double radius, int tips = 5, double inner = 0.5);
/// The part of a ring between two angles.
Shape slice(const Point& centre, double outer, double inner, double fromDegrees, double toDegrees);

enum class Suit { CLUBS, SPADES, HEARTS, DIAMONDS };
/// About one unit high and wide, centred on the origin.
Shape suit(Suit suit);
Shape check();
Shape cross();
/// Points to the right.
Shape arrow();
Shape crown();

/// The default typefaces. Every installed typeface can be used by its full name, such as "Lobster Two Bold".
constexpr const char* TITLE_FONT = "League Spartan Black";
constexpr const char* TEXT_FONT = "Lato Heavy";
constexpr const char* PLAIN_FONT = "Open Sans Bold";

/// Text as a shape. It is centred on the origin horizontally, and vertically by the height of its capitals.
Shape letters(const std::string& text, double size, const std::string& face = TITLE_FONT, double spacing = 0);

}  // namespace content
