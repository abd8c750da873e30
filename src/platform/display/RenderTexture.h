#pragma once

#include "platform/display/DisplayObject.h"
#include "platform/display/Painter.h"

namespace platform {

/// Draws display objects into a texture.
class RenderTexture {
public:
    /// In points, with so many pixels to each; as many as the screen has when none are given.
    RenderTexture(double width, double height, double scale = 0);

    /// Adds an object as it looks now, where it stands in its parent.
    void draw(DisplayObject& object);
    void clear() { drawn.clear(); }

    /// What has been drawn so far, on transparent ground.
    TexturePtr texture() const { return Texture::fromDrawing(drawn, size, scale, {}); }

private:
    Point size;
    double scale;
    DrawList drawn;
};

}  // namespace platform
