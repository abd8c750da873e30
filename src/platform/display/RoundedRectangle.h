#pragma once

#include "platform/display/Quad.h"
#include "platform/display/Texture.h"

namespace platform {

/// A filled rectangle with round corners, which stay round when it is resized.
class RoundedRectangle : public Quad {
public:
    RoundedRectangle(double width, double height, double radius, Color color = WHITE);

    /// A picture in place of the plain colour, as large as the rectangle.
    void setTexture(TexturePtr texture) { shown = std::move(texture); }

    void setWidth(double value) override;
    void setHeight(double value) override;

protected:
    void draw(Painter& painter) override;

private:
    double radius;
    TexturePtr shown;
};

}  // namespace platform
