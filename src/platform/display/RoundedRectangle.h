#pragma once

#include "platform/display/Quad.h"

namespace platform {

/// A filled rectangle with round corners, which stay round when it is resized.
class RoundedRectangle : public Quad {
public:
    RoundedRectangle(double width, double height, double radius, Color color = WHITE);

    void setWidth(double value) override;
    void setHeight(double value) override;

protected:
    void draw(Painter& painter) override;

private:
    double radius;
};

}  // namespace platform
