#pragma once

#include "platform/display/Geometry.h"
#include "platform/event/Result.h"

namespace platform {

/// An uncompressed picture in main memory: rows of 8-bit red, green, blue and alpha, not premultiplied.
struct Picture {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;

    /// Decodes a PNG or JPEG file. Returns an error if it is broken or too large.
    static Result<Picture> decode(std::span<const uint8_t> file);
    std::vector<uint8_t> encodePng() const;
};

class DrawList;
class Texture;
class TextureSource;
struct Filter;
using TexturePtr = std::shared_ptr<const Texture>;
using Textures = std::vector<TexturePtr>;

/// A picture on the graphics card, or a region of one. Its size is in points: pixels divided by `scale`.
class Texture {
public:
    /// Pixels per point of pictures outside atlases. An atlas specifies its own value.
    static constexpr double SINGLE_PICTURE_SCALE = 2;

    /// `reload` loads the picture again if the graphics card has lost it. Without it, a copy is kept in main memory.
    static TexturePtr fromPicture(Picture picture, double scale = 1, std::function<Result<Picture>()> reload = nullptr);
    /// An empty texture to which pictures are added with `paste`.
    static TexturePtr sheet(int side);
    /// Copies a picture to a position in pixels. Its colours must be premultiplied by its alpha.
    void paste(const Picture& part, int left, int top) const;
    /// A part of another texture, in points. `frame` restores a margin that the atlas has trimmed: its position is the
    /// negative offset, its size that of the original picture. `rotated` means turned clockwise by 90° in the atlas.
    static TexturePtr region(const TexturePtr& whole, const Rectangle& region, const Rectangle& frame = {},
                             bool rotated = false);

    /// The same picture with its number of pixels per point multiplied, so that it is shown smaller.
    static TexturePtr denser(const TexturePtr& texture, double times);

    /// Renders a draw list whose coordinates are in pixels.
    static TexturePtr fromDrawing(DrawList drawing, const Point& size, double scale, const Filter& filter);

    /// In points, including a trimmed margin.
    double width() const { return size.x; }
    double height() const { return size.y; }
    double scale() const { return pixelsPerPoint; }
    /// The area of the pixels within that size.
    const Rectangle& content() const { return shown; }

private:
    friend class Painter;

    Texture() = default;

    std::shared_ptr<TextureSource> source;
    double pixelsPerPoint = 1;
    Point size;
    Rectangle shown;
    /// The corners of this texture in the source, from 0 to 1.
    std::array<Point, 4> corners;
};

}  // namespace platform
