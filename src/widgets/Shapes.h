#pragma once

#include "platform/display/Quad.h"
#include "platform/display/Sprite.h"

namespace widgets {

/// A filled quadrilateral. The first two corners are one edge, the last two the opposite edge, in the same direction.
class Poly4 : public Quad {
public:
    Poly4(const Point& first, const Point& second, const Point& third, const Point& fourth, Color color = WHITE);

    Rectangle bounds(const DisplayObject* space) const override;

private:
    Point lowerRight;
};

/// A thick line. It extends beyond both ends by half its thickness, so that the segments of a path join.
class Line : public Poly4 {
public:
    Line(const Point& start, const Point& end, double thickness, Color color);

private:
    Line(const std::array<Point, 4>& corners, Color color);
};

/// A ring. Its position is the top left corner of its bounding box. The hole belongs to the hit area.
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
