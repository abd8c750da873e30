#include "platform/display/NineSliceImage.h"

#include "platform/display/Painter.h"

namespace platform {

namespace {

/// The four lines that divide one axis into three parts: `from` in the texture (0 to 1), `to` in the image (points).
/// The atlas may have trimmed a transparent margin, so the pixels can start and end inside the image.
struct Cuts {
    std::array<double, 4> from, to;

    Cuts(double whole, double pixelStart, double pixels, double start, double length, double size) {
        const double corners = whole - length, shrink = std::min(1.0, size / corners);
        const auto before = [&](double place) { return place * shrink; };
        const auto after = [&](double place) { return size - (whole - place) * shrink; };
        from = {0, (start - pixelStart) / pixels, (start + length - pixelStart) / pixels, 1};
        to = {before(pixelStart), before(start), after(start + length), after(pixelStart + pixels)};
    }
};

}  // namespace

NineSliceImage::NineSliceImage(TexturePtr texture, const Rectangle& middle)
    : shown(std::move(texture)), middle(middle), size{shown->width(), shown->height()} {}

void NineSliceImage::setWidth(double value) {
    size.x = std::max(0.0, value / scaleX());
    markChanged();
}

void NineSliceImage::setHeight(double value) {
    size.y = std::max(0.0, value / scaleY());
    markChanged();
}

Rectangle NineSliceImage::bounds(const DisplayObject* space) const { return boxIn(space, {0, 0, size.x, size.y}); }

void NineSliceImage::draw(Painter& painter) {
    const Rectangle& pixels = shown->content();
    const Cuts x(shown->width(), pixels.x, pixels.width, middle.x, middle.width, size.x);
    const Cuts y(shown->height(), pixels.y, pixels.height, middle.y, middle.height, size.y);
    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            const auto corner = [&](size_t right, size_t down) -> Painter::Vertex {
                return {{x.to[column + right], y.to[row + down]}, {x.from[column + right], y.from[row + down]}};
            };
            painter.quad({corner(0, 0), corner(1, 0), corner(0, 1), corner(1, 1)}, shown.get());
        }
    }
}

}  // namespace platform
