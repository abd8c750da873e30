#pragma once

#include <cstdint>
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

class Texture;
using TexturePtr = std::shared_ptr<const Texture>;
using Textures = std::vector<TexturePtr>;

/// A picture on the graphics card, or a region of one. Its size is told in points: pixels by `scale`.
class Texture {
public:
    static TexturePtr fromPicture(const Picture& picture, double scale = 1);
    /// A part of another texture. `frame` gives back the empty rim that an atlas cut off.
    static TexturePtr region(TexturePtr whole, const Rectangle& region, const Rectangle& frame = {});

    virtual ~Texture() = default;

    /// In points, with the frame when it has one.
    virtual double width() const = 0;
    virtual double height() const = 0;
    virtual double scale() const = 0;
};

}  // namespace platform
