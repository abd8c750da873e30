#pragma once

#include "platform/display/DisplayObject.h"
#include "platform/display/Painter.h"

namespace platform {

/// Draws display objects into a texture.
class RenderTexture {
public:
    /// The size in points and the number of pixels per point. The default is the resolution of the screen.
    RenderTexture(double width, double height, double scale = 0);

    /// Adds the current look of an object, at its position in its parent.
    void draw(DisplayObject& object);

    /// Everything drawn so far, on a transparent background.
    TexturePtr texture() const { return Texture::fromDrawing(drawn, size, scale, {}); }

private:
    Point size;
    double scale;
    DrawList drawn;
};

}  // namespace platform
