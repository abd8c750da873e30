/*
 * Draws a texture on the four corners of a quad. A new texture is stretched over the old corners
 * until `readjustSize` moves them to its own size.
 */
#include "platform/display/Image.h"

#include "platform/display/Painter.h"

namespace platform {

Image::Image(TexturePtr texture)
    : Quad(texture ? texture->width() : 0, texture ? texture->height() : 0), shown(std::move(texture)) {}

void Image::setTexture(TexturePtr texture) {
    if (texture == shown) return;
    shown = std::move(texture);
    markChanged();
}

void Image::readjustSize() {
    const double width = shown ? shown->width() : 0, height = shown ? shown->height() : 0;
    setCornerPosition(1, {width, 0});
    setCornerPosition(2, {0, height});
    setCornerPosition(3, {width, height});
}

void Image::draw(Painter& painter) {
    if (!shown) return;
    // The atlas may have trimmed a transparent margin, so the pixels can be smaller than the image.
    const Rectangle& content = shown->content();
    // The edges of the pixels as shares of the full image: content from 10 to 90 in a width of 100
    // gives 0.1 and 0.9.
    const double left = content.left() / shown->width(), right = content.right() / shown->width();
    const double top = content.top() / shown->height(), bottom = content.bottom() / shown->height();
    const auto at = [&](double x, double y) {
        // Follows the top and left edges from corner 0, so corner 3 has no influence here.
        return corners[0].position + (corners[1].position - corners[0].position) * x +
               (corners[2].position - corners[0].position) * y;
    };
    // Without a trimmed margin the corners are used directly, so a corner that was moved on its
    // own, including corner 3, keeps its place.
    const bool isWhole = left == 0 && top == 0 && right == 1 && bottom == 1;
    const auto vertex = [&](size_t i, double x, double y, const Point& texture) -> Painter::Vertex {
        return {isWhole ? corners[i].position : at(x, y), texture, corners[i].color};
    };
    painter.softQuad({vertex(0, left, top, {0, 0}), vertex(1, right, top, {1, 0}), vertex(2, left, bottom, {0, 1}),
                      vertex(3, right, bottom, {1, 1})},
                     shown.get());
}

}  // namespace platform
