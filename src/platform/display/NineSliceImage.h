#pragma once

#include "platform/display/DisplayObject.h"
#include "platform/display/Texture.h"

namespace platform {

/// A texture whose corners keep their size when the image is resized. Only the middle and the edges are stretched.
class NineSliceImage : public DisplayObject {
public:
    /// `middle` is the part that is stretched, in points of the texture.
    NineSliceImage(TexturePtr texture, const Rectangle& middle);
    /// All corners have the same width and height.
    NineSliceImage(const TexturePtr& texture, double corner)
        : NineSliceImage(texture,
                         Rectangle{corner, corner, texture->width() - 2 * corner, texture->height() - 2 * corner}) {}

    const TexturePtr& texture() const { return shown; }

    Rectangle bounds(const DisplayObject* space) const override;
    /// Change the size of the frame, not its scale.
    void setWidth(double value) override;
    void setHeight(double value) override;

protected:
    void draw(Painter& painter) override;

private:
    TexturePtr shown;
    Rectangle middle;
    Point size;
};

}  // namespace platform
