#pragma once

#include "platform/display/DisplayObject.h"

namespace platform {

/// A filled polygon. Its hit area is exactly its shape, even if its alpha is 0.
class Polygon : public DisplayObject {
public:
    explicit Polygon(std::vector<Point> outline, Color color = WHITE);

    void setColor(Color color);

    Rectangle bounds(const DisplayObject* space) const override;
    DisplayObject* hitTest(const Point& local, bool forTouch = true) override;

protected:
    void draw(Painter& painter) override;

private:
    std::vector<Point> outline;
    std::vector<int> triangles;
    Color fill;
};

}  // namespace platform
