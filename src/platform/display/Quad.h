#pragma once

#include "platform/display/DisplayObject.h"

namespace platform {

/// A filled rectangle. Its corners can be coloured and moved separately; they are numbered top left, top right, bottom
/// left, bottom right.
class Quad : public DisplayObject {
public:
    Quad(double width, double height, Color color = WHITE);

    Color color() const { return corners[0].color; }
    void setColor(Color color);
    void setCornerColor(size_t corner, Color color);
    void setCornerPosition(size_t corner, const Point& position);

    Rectangle bounds(const DisplayObject* space) const override;

protected:
    struct Corner {
        Point position;
        Color color = WHITE;
    };

    void draw(Painter& painter) override;

    std::array<Corner, 4> corners;
    /// For shapes without neighbours. Between adjacent ones, a seam would be visible.
    bool hasSoftEdges = false;
};

}  // namespace platform
