#pragma once

#include "platform/display/Quad.h"
#include "platform/display/Sprite.h"

namespace widgets {

/// A filled shape with any four corners, given in the order of two opposite edges. Its bounds are the box
/// around them.
class Poly4 : public Quad {
public:
    Poly4(const Point& first, const Point& second, const Point& third, const Point& fourth, Color color = WHITE);

    Rectangle bounds(const DisplayObject* space) const override;

private:
    Point lowerRight;
};

/// A band between two points, reaching half its thickness beyond each, so that the pieces of a path join.
class Line : public Poly4 {
public:
    Line(const Point& start, const Point& end, double thickness, Color color);

private:
    Line(const std::array<Point, 4>& corners, Color color);
};

/// A ring whose origin is the top left corner of the square around it. The hole takes touches, too.
class Ring : public Sprite {
public:
    Ring(double innerRadius, double outerRadius, Color color = WHITE);

    double innerRadius() const { return inner; }
    double outerRadius() const { return outer; }

    DisplayObject* hitTest(const Point& local, bool forTouch = true) override;

private:
    double inner, outer;
};

class Disk : public Ring {
public:
    explicit Disk(double radius, Color color = WHITE) : Ring(0, radius, color) {}
};

}  // namespace widgets
