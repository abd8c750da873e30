#pragma once

#include "platform/display/DisplayObject.h"
#include "platform/display/Texture.h"

namespace platform {

/// A frame that keeps its corners when it is stretched: only the middle of the texture, and the middle of
/// each edge, grows.
class NineSliceImage : public DisplayObject {
public:
    /// `middle` is the part that grows, in the texture's points.
    NineSliceImage(TexturePtr texture, const Rectangle& middle);
    /// Corners of the same size on all sides.
    NineSliceImage(const TexturePtr& texture, double corner)
        : NineSliceImage(texture,
                         Rectangle{corner, corner, texture->width() - 2 * corner, texture->height() - 2 * corner}) {}

    const TexturePtr& texture() const { return shown; }
    void setColor(Color color);

    Rectangle bounds(const DisplayObject* space) const override;
    /// Change the frame's size, not its scale.
    void setWidth(double value) override;
    void setHeight(double value) override;

protected:
    void draw(Painter& painter) override;

private:
    TexturePtr shown;
    Rectangle middle;
    Point size;
    Color tint = WHITE;
};

}  // namespace platform
