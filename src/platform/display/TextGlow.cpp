/*
 * Draws a blurred, shifted copy of the letters' alpha beneath them, directly in the same picture.
 * The alpha is first copied into a separate coverage map, so that writing to the picture can't
 * disturb the glow still to be read. Two box blurs per direction approximate a soft round blur. A
 * table then turns coverage into opacity before blending.
 */
#include "platform/display/TextGlow.h"

#include "platform/display/Blend.h"

namespace platform {

namespace {

/// The radius of each of the two box blurs, relative to `blur`.
constexpr double RADIUS = 0.4;

/// The coverage of each pixel.
struct Shape {
    size_t width, height;
    std::vector<uint8_t> values;
};

/// With this radius, the sums fit into 16 bits, which the processor can add in large batches.
constexpr size_t MAX_RADIUS = 127;

/// Replaces each row by the average of the rows within `radius`.
void blurRows(Shape& shape, size_t radius) {
    // A row that has been overwritten is still subtracted from the sums later, so the original
    // values are needed.
    const Shape sharp = shape;
    const auto row = [&](size_t y) { return &sharp.values[y * sharp.width]; };
    // Multiplying and shifting replaces a division. With radius 1, share is 21846, and three rows
    // of 255 give 765 * 21846 >> 16 = 255.
    const unsigned share = (1u << 16) / unsigned(2 * radius + 1) + 1;
    std::vector<uint16_t> sums(shape.width);
    // After row y is added and row y - 2 * radius - 1 removed, the sums cover the rows around y -
    // radius. Rows outside the shape count as 0.
    for (size_t y = 0; y < shape.height + radius; ++y) {
        if (y < shape.height)
            for (size_t x = 0; x < shape.width; ++x) sums[x] += row(y)[x];
        if (y > 2 * radius)
            for (size_t x = 0; x < shape.width; ++x) sums[x] -= row(y - 2 * radius - 1)[x];
        if (y >= radius)
            for (size_t x = 0; x < shape.width; ++x)
                shape.values[(y - radius) * shape.width + x] = uint8_t(sums[x] * share >> 16);
    }
}

// Swaps rows and columns, so that blurRows can also blur sideways. A second call restores the
// orientation.
void turn(Shape& shape) {
    Shape turned{shape.height, shape.width, std::vector<uint8_t>(shape.values.size())};
    for (size_t y = 0; y < shape.height; ++y)
        for (size_t x = 0; x < shape.width; ++x)
            turned.values[x * turned.width + y] = shape.values[y * shape.width + x];
    shape = std::move(turned);
}

}  // namespace

void TextGlow::drawUnder(Picture& letters, double pixelsPerPoint) const {
    const int width = letters.width, height = letters.height;
    Shape shape{size_t(width), size_t(height), std::vector<uint8_t>(size_t(width) * size_t(height))};
    for (size_t i = 0; i < shape.values.size(); ++i) shape.values[i] = letters.pixels[4 * i + 3];
    // A blur of 2 at 2 pixels per point gives 1.6, rounded to 2. Radius 0 skips the loop and
    // leaves a sharp shadow.
    const auto radius = std::min(MAX_RADIUS, size_t(std::lround(std::max(0.0, blur) * RADIUS * pixelsPerPoint)));
    for (int direction = 0; direction < 2 && radius > 0; ++direction) {
        blurRows(shape, radius);
        blurRows(shape, radius);
        turn(shape);
    }

    std::array<uint8_t, 256> alphas;
    // Strength is capped at 255 before alpha applies. With strength 2 and alpha 0.5, coverage 100
    // becomes 100, and 200 becomes 127.
    for (size_t i = 0; i < alphas.size(); ++i)
        alphas[i] = uint8_t(std::clamp(std::min(double(i) * strength, 255.0) * alpha, 0.0, 255.0));

    const int right = int(std::lround(offset.x * pixelsPerPoint)), down = int(std::lround(offset.y * pixelsPerPoint));
    // Keeps both the pixel and its shifted source inside. With height 10 and down 3, rows 3 to 9
    // read rows 0 to 6.
    for (int y = std::max(0, down); y < std::min(height, height + down); ++y) {
        for (int x = std::max(0, right); x < std::min(width, width + right); ++x) {
            const uint8_t covered = shape.values[size_t(y - down) * size_t(width) + size_t(x - right)];
            uint8_t* pixel = &letters.pixels[4 * (size_t(y) * size_t(width) + size_t(x))];
            if (covered > 0 && pixel[3] < 255) blendUnder(pixel, color, alphas[covered]);
        }
    }
}

}  // namespace platform
