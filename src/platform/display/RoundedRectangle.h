#pragma once

#include "platform/display/Quad.h"
#include "platform/display/Texture.h"

namespace platform {

/// A filled rectangle with rounded corners. The radius doesn't change when it is resized.
class RoundedRectangle : public Quad {
public:
    RoundedRectangle(double width, double height, double radius, Color color = WHITE);

    /// Fills the rectangle with a texture, stretched to its size.
    void setTexture(TexturePtr texture);

    void setWidth(double value) override;
    void setHeight(double value) override;

protected:
    void draw(Painter& painter) override;

private:
    double radius;
    TexturePtr shown;
};

}  // namespace platform
