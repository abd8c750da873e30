#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <vector>

#include "platform/display/Geometry.h"
#include "platform/event/Result.h"

namespace platform {

/// A decoded picture in main memory: rows of 8-bit red, green, blue and alpha, not premultiplied.
struct Picture {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;

    /// From the bytes of a PNG or JPEG file. Broken or absurdly large pictures are an error.
    static Result<Picture> decode(std::span<const uint8_t> file);
    std::vector<uint8_t> encodePng() const;
};

class DrawList;
class Texture;
class TextureSource;
struct Filter;
using TexturePtr = std::shared_ptr<const Texture>;
using Textures = std::vector<TexturePtr>;

/// A picture on the graphics card, or a region of one. Its size is told in points: pixels by `scale`.
class Texture {
public:
    /// How many pixels a point has in pictures outside atlases; only an atlas can tell it of its own.
    static constexpr double LOOSE_PICTURES_SCALE = 2;

    /// `again` brings the same picture once more when the card has lost it. Without it, main memory keeps a copy.
    static TexturePtr fromPicture(Picture picture, double scale = 1, std::function<Result<Picture>()> again = nullptr);
    /// An empty one, to which pictures are added as they come up.
    static TexturePtr sheet(int side);
    /// Onto a sheet, in its pixels; they are multiplied by their alpha already.
    void paste(const Picture& part, int left, int top) const;
    /// A part of another texture, in points. `frame` gives back the empty rim that an atlas cut off: its
    /// place is minus the rim's, its size the whole picture's. A rotated region lies a quarter turn
    /// clockwise in the atlas.
    static TexturePtr region(const TexturePtr& whole, const Rectangle& region, const Rectangle& frame = {},
                             bool rotated = false);

    /// The same picture with so many times as many pixels a point, so it is shown that much smaller.
    static TexturePtr denser(const TexturePtr& texture, double times);

    /// What a list drawn in pixels shows.
    static TexturePtr fromDrawing(DrawList drawing, const Point& size, double scale, const Filter& filter);

    /// In points, with the rim when it has one.
    double width() const { return size.x; }
    double height() const { return size.y; }
    double scale() const { return pixelsPerPoint; }
    /// Where the pixels stand within that size.
    const Rectangle& content() const { return shown; }

private:
    friend class Painter;

    Texture() = default;

    std::shared_ptr<TextureSource> source;
    double pixelsPerPoint = 1;
    Point size;
    Rectangle shown;
    /// Which part of the source that is, from 0 to 1.
    std::array<Point, 4> corners;
};

}  // namespace platform
