/*
 * Records objects as triangles in pixels, scaled from points; each drawing is added to the same
 * list, from which the texture is made.
 */
#include "platform/display/RenderTexture.h"

#include "platform/display/Display.h"

namespace platform {

RenderTexture::RenderTexture(double width, double height, double scale)
    : size{width, height}, scale(scale > 0 ? scale : Display::instance().contentScaleFactor()) {}

void RenderTexture::draw(DisplayObject& object) {
    Painter painter(drawn, {scale, 0, 0, scale, 0, 0});
    object.render(painter);
    ++DisplayObject::nextPainting;
}

}  // namespace platform
