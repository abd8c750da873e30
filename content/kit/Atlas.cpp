/*
 * Collects named pictures and turns them into sheets with a table of positions. The add()
 * functions only store pictures and check names; drawing starts in pack(). It draws each picture
 * on its own canvas, finds the area that isn't transparent, and then fills sheet after sheet until
 * no picture is waiting. An index into the drawn pictures travels with each rectangle as its `id`,
 * because packing splits and shortens the list of rectangles.
 */
#include "content/kit/Atlas.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <sstream>
#include <stdexcept>

#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

namespace content {
namespace {

using Places = std::vector<stbrp_rect>;

/// In points. A picture as wide as the stage fits, and decoding one sheet doesn't take much memory.
constexpr int LARGEST_SHEET = 1152;
/// In pixels. Scaled pictures are sampled slightly beyond their edge, so each one is surrounded by a copy of its
/// outermost pixels, and then by a gap.
constexpr int EDGE = 1, GAP = 1;

/// A drawn picture and its area without the transparent border, in pixels.
struct Drawn {
    // All names that share this picture. Each gets its own table row with the same position.
    std::vector<std::string> names;
    Canvas canvas;
    int x = 0, y = 0, width = 0, height = 0;
};

// The stride counts bytes, so it is added before the cast to pixels.
uint32_t* row(const Canvas& canvas, int y) {
    return reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(canvas.surface()) +
                                       y * cairo_image_surface_get_stride(canvas.surface()));
}

Drawn draw(const std::vector<std::string>& names, const Picture& picture, double scale) {
    Drawn drawn{names, {picture.size, scale}};
    picture.draw(drawn.canvas);
    cairo_surface_flush(drawn.canvas.surface());

    const int width = cairo_image_surface_get_width(drawn.canvas.surface());
    const int height = cairo_image_surface_get_height(drawn.canvas.surface());
    // The limits start reversed, so a picture without visible pixels ends with `right` <= `left`.
    // If columns 3 to 7 are visible, `left` is 3, `right` is 8 and the width is 5.
    int left = width, right = 0, top = height, bottom = 0;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (row(drawn.canvas, y)[x]) {
                left = std::min(left, x), right = std::max(right, x + 1);
                // Rows are visited from top to bottom, so the latest visible row is the lowest
                // one.
                top = std::min(top, y), bottom = y + 1;
            }
    if (right <= left) throw std::runtime_error("\"" + names.front() + "\" shows nothing.");
    drawn.x = left, drawn.y = top, drawn.width = right - left, drawn.height = bottom - top;
    return drawn;
}

/// Places as many pictures as possible on a roughly square sheet, and removes them from `waiting`.
Places packSome(Places& waiting, int limit) {
    double area = 0;
    int width = 0;
    for (const auto& place : waiting) area += place.w * place.h, width = std::max(width, place.w);
    // Slightly wider than a square of the same area, to allow for waste, but at least as wide as
    // the widest picture and at most `limit`. Four areas of 100 × 100 give a width of about 220.
    width = std::min(limit, std::max(width, int(std::sqrt(area) * 1.1)));

    // With one node per pixel of width, the packer can use exact positions.
    std::vector<stbrp_node> nodes(width);
    stbrp_context packing;
    stbrp_init_target(&packing, width, limit, nodes.data(), width);
    stbrp_pack_rects(&packing, waiting.data(), int(waiting.size()));
    const auto left =
        std::stable_partition(waiting.begin(), waiting.end(), [](auto& place) { return place.was_packed; });
    // Without this check, the loop in pack() would never end, since `waiting` would stay the same.
    if (left == waiting.begin()) throw std::runtime_error("A picture is too large for a sheet.");

    Places packed(waiting.begin(), left);
    waiting.erase(waiting.begin(), left);
    return packed;
}

void copyWithEdge(const Drawn& drawn, const Canvas& sheet, int left, int top) {
    for (int y = -EDGE; y < drawn.height + EDGE; ++y) {
        const uint32_t* from = row(drawn.canvas, drawn.y + std::clamp(y, 0, drawn.height - 1)) + drawn.x;
        uint32_t* to = row(sheet, top + y) + left;
        // Clamping repeats the outermost pixels. For a width of 3, the columns −1 to 3 are read
        // from 0, 0, 1, 2 and 2.
        for (int x = -EDGE; x < drawn.width + EDGE; ++x) to[x] = from[std::clamp(x, 0, drawn.width - 1)];
    }
}

Sheet layOut(const std::vector<Drawn>& drawn, const Places& places) {
    Size size;
    for (const auto& place : places) {
        size.width = std::max(size.width, double(place.x + place.w));
        size.height = std::max(size.height, double(place.y + place.h));
    }
    // The size is already in pixels, hence the scale 1.
    Sheet sheet{{size, 1}, {}};
    std::ostringstream rows;
    for (const auto& place : places) {
        const Drawn& picture = drawn[place.id];
        copyWithEdge(picture, sheet.canvas, place.x + EDGE, place.y + EDGE);

        const int width = cairo_image_surface_get_width(picture.canvas.surface());
        const int height = cairo_image_surface_get_height(picture.canvas.surface());
        for (const std::string& name : picture.names) {
            rows << "  <SubTexture name=\"" << name << "\" x=\"" << place.x + EDGE << "\" y=\"" << place.y + EDGE
                 << "\" width=\"" << picture.width << "\" height=\"" << picture.height << '"';
            // Describes the full picture if its border was cut off. An area that begins at (20,
            // 10) in a picture of 100 × 80 gets frameX −20, frameY −10 and the frame size 100 ×
            // 80.
            if (picture.width < width || picture.height < height)
                rows << " frameX=\"" << -picture.x << "\" frameY=\"" << -picture.y << "\" frameWidth=\"" << width
                     << "\" frameHeight=\"" << height << '"';
            rows << "/>\n";
        }
    }
    // The pixels were written directly to memory, so Cairo has to be told before it uses the sheet
    // again.
    cairo_surface_mark_dirty(sheet.canvas.surface());
    sheet.rows = rows.str();
    return sheet;
}

}  // namespace

void Atlas::reserve(const std::string& name) {
    if (!names.insert(name).second) throw std::runtime_error("\"" + name + "\" is there twice.");
}

void Atlas::add(const std::string& name, const Picture& picture) {
    reserve(name);
    pictures.push_back({picture, {name}});
}

void Atlas::add(const std::string& prefix, const std::vector<Picture>& sequence) {
    std::vector<int> order(sequence.size());
    std::iota(order.begin(), order.end(), 0);
    add(prefix, sequence, order);
}

// The indices in `sequences` count from the first picture of `shared`. With the order {0, 1, 0},
// picture 0 gets the numbers 001 and 003, and picture 1 gets 002.
void Atlas::add(const std::vector<Picture>& shared, const std::map<std::string, std::vector<int>>& sequences) {
    const size_t first = pictures.size();
    for (const Picture& picture : shared) pictures.push_back({picture, {}});
    for (const auto& [prefix, order] : sequences)
        for (size_t i = 0; i < order.size(); ++i) {
            // The number is still used up: {0, −1, 1} creates 001 and 003.
            if (order[i] < 0) continue;
            const std::string number = std::to_string(i + 1);
            // Pads to three digits, so a sequence can have at most 999 numbers.
            const std::string name = prefix + std::string(3 - number.size(), '0') + number;
            reserve(name);
            pictures[first + order[i]].names.push_back(name);
        }
}

// `scale` already includes the share of this atlas.
std::vector<Sheet> Atlas::pack(double scale) const {
    std::vector<Drawn> drawn;
    Places waiting;
    for (const auto& [picture, names] : pictures) {
        drawn.push_back(draw(names, picture, scale));
        // The rectangle includes the copied edge on both sides and one gap: 60 × 50 pixels take up
        // 63 × 53.
        waiting.push_back(
            {int(waiting.size()), drawn.back().width + 2 * EDGE + GAP, drawn.back().height + 2 * EDGE + GAP});
    }
    std::vector<Sheet> sheets;
    // Dividing by the share restores the album's scale, so sheets of a reduced atlas may have as
    // many pixels as others. At an album scale of 2, the limit is about 2304.
    while (!waiting.empty())
        sheets.push_back(layOut(drawn, packSome(waiting, int(LARGEST_SHEET * scale / pixelShare))));
    return sheets;
}

}  // namespace content
