#include "content/kit/Album.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>
#include <stdexcept>

#define STB_RECT_PACK_IMPLEMENTATION
#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STBI_WRITE_NO_STDIO
#include <stb/stb_image_write.h>
#include <stb/stb_rect_pack.h>

namespace content {
namespace {

constexpr int SHEET = 2048;
/// A stretched picture is read beyond its edge: around each lies a copy of its outermost pixels, then a gap.
constexpr int EDGE = 1, GAP = 1;
constexpr int JPEG_QUALITY = 90;

struct Drawn {
    const std::string* name;
    Canvas canvas;
    /// What is left of it without its empty rim, in pixels.
    int x = 0, y = 0, width = 0, height = 0;
};

const uint32_t* row(cairo_surface_t* surface, int y) {
    return reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(surface) +
                                             y * cairo_image_surface_get_stride(surface));
}

void trim(Drawn& drawn) {
    const auto surface = drawn.canvas.surface();
    cairo_surface_flush(surface);
    const int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    int left = width, right = 0, top = height, bottom = 0;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (row(surface, y)[x]) {
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = y + 1;
            }
    if (right <= left) throw std::runtime_error("\"" + *drawn.name + "\" shows nothing.");
    drawn.x = left, drawn.y = top, drawn.width = right - left, drawn.height = bottom - top;
}

void copyWithEdge(const Drawn& drawn, cairo_surface_t* sheet, int left, int top) {
    cairo_surface_flush(sheet);
    for (int y = -EDGE; y < drawn.height + EDGE; ++y) {
        const auto from = row(drawn.canvas.surface(), drawn.y + std::clamp(y, 0, drawn.height - 1)) + drawn.x;
        const auto to = const_cast<uint32_t*>(row(sheet, top + y)) + left;
        for (int x = -EDGE; x < drawn.width + EDGE; ++x) to[x] = from[std::clamp(x, 0, drawn.width - 1)];
    }
    cairo_surface_mark_dirty(sheet);
}

void append(void* bytes, void* data, int size) {
    static_cast<std::string*>(bytes)->append(static_cast<const char*>(data), size);
}

std::string encodeJpeg(cairo_surface_t* surface) {
    const int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    std::vector<uint8_t> colors;
    colors.reserve(size_t(width) * height * 3);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (const int shift : {16, 8, 0}) colors.push_back(uint8_t(row(surface, y)[x] >> shift));

    std::string bytes;
    stbi_write_jpg_to_func(append, &bytes, width, height, 3, colors.data(), JPEG_QUALITY);
    return bytes;
}

}  // namespace

void Atlas::add(const std::string& name, const Picture& picture) {
    if (!pictures.emplace(name, picture).second) throw std::runtime_error("\"" + name + "\" is there twice.");
}

void Atlas::add(const std::string& prefix, const std::vector<Picture>& pictures) {
    for (size_t i = 0; i < pictures.size(); ++i) {
        const std::string number = std::to_string(i + 1);
        add(prefix + std::string(3 - number.size(), '0') + number, pictures[i]);
    }
}

Album::Album(std::filesystem::path folder, std::filesystem::path list, double scale)
    : folder(std::move(folder)), list(std::move(list)), scale(scale) {}

std::filesystem::path Album::reserve(const std::string& path) {
    files.push_back(path);
    create_directories((folder / path).parent_path());
    return folder / path;
}

void Album::file(const std::string& path, const std::string& bytes) {
    std::ofstream(reserve(path), std::ios::binary) << bytes;
}

void Album::sound(const std::string& path, const Track& track, double peak) {
    SF_INFO info{0, SAMPLE_RATE, 1, SF_FORMAT_WAV | SF_FORMAT_PCM_16, 0, 0};
    const auto output = sf_open(reserve(path).c_str(), SFM_WRITE, &info);
    if (!output) throw std::runtime_error("Can't write " + path);
    const Samples samples = track.mixed(peak);
    sf_write_double(output, samples.data(), sf_count_t(samples.size()));
    sf_close(output);
}

void Album::png(const std::string& path, const Canvas& canvas) {
    if (cairo_surface_write_to_png(canvas.surface(), reserve(path).c_str()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("Can't write " + path);
}

void Album::picture(const std::string& path, const Picture& picture, double sharpness) {
    Canvas canvas(picture.size, scale * sharpness);
    picture.draw(canvas);
    cairo_surface_flush(canvas.surface());
    if (path.ends_with(".jpg"))
        file(path, encodeJpeg(canvas.surface()));
    else
        png(path, canvas);
}

void Album::write(const std::string& path, const Atlas& atlas) {
    std::vector<Drawn> drawn;
    drawn.reserve(atlas.pictures.size());
    std::vector<stbrp_rect> places;
    for (const auto& [name, picture] : atlas.pictures) {
        drawn.push_back({&name, {picture.size, scale}});
        picture.draw(drawn.back().canvas);
        trim(drawn.back());
        places.push_back(
            {int(places.size()), drawn.back().width + 2 * EDGE + GAP, drawn.back().height + 2 * EDGE + GAP});
    }

    // About as wide as high.
    double area = 0;
    int widest = 0;
    for (const auto& place : places) area += place.w * place.h, widest = std::max(widest, place.w);
    const int target = std::min(SHEET, std::max(widest, int(std::sqrt(area) * 1.1)));

    for (int page = 1; !places.empty(); ++page) {
        std::vector<stbrp_node> nodes(SHEET);
        stbrp_context packing;
        stbrp_init_target(&packing, target, SHEET, nodes.data(), int(nodes.size()));
        stbrp_pack_rects(&packing, places.data(), int(places.size()));
        const auto waiting = std::partition(places.begin(), places.end(), [](auto& place) { return place.was_packed; });
        if (waiting == places.begin()) throw std::runtime_error("A picture of " + path + " is too large for a sheet.");

        int width = 0, height = 0;
        for (auto place = places.begin(); place != waiting; ++place) {
            width = std::max(width, place->x + place->w);
            height = std::max(height, place->y + place->h);
        }
        const std::string name = page == 1 ? path : path + std::to_string(page);
        Canvas sheet({double(width), double(height)}, 1);
        std::ostringstream table;
        table << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<TextureAtlas imagePath=\""
              << std::filesystem::path(name).filename().string() << ".png\" scale=\"" << scale << "\">\n";
        std::sort(places.begin(), waiting, [](auto& a, auto& b) { return a.id < b.id; });
        for (auto place = places.begin(); place != waiting; ++place) {
            const Drawn& picture = drawn[place->id];
            const int x = place->x + EDGE, y = place->y + EDGE;
            const int fullWidth = cairo_image_surface_get_width(picture.canvas.surface());
            const int fullHeight = cairo_image_surface_get_height(picture.canvas.surface());
            copyWithEdge(picture, sheet.surface(), x, y);
            table << "  <SubTexture name=\"" << *picture.name << "\" x=\"" << x << "\" y=\"" << y << "\" width=\""
                  << picture.width << "\" height=\"" << picture.height << '"';
            if (picture.width < fullWidth || picture.height < fullHeight)
                table << " frameX=\"" << -picture.x << "\" frameY=\"" << -picture.y << "\" frameWidth=\"" << fullWidth
                      << "\" frameHeight=\"" << fullHeight << '"';
            table << "/>\n";
        }
        table << "</TextureAtlas>\n";
        png(name + ".png", sheet);
        file(name + ".xml", table.str());
        places.erase(places.begin(), waiting);
    }
}

void Album::finish() {
    for (const auto& [path, atlas] : atlases) write(path, atlas);

    std::ofstream made(list);
    for (const std::string& path : files) made << path << '\n';
}

}  // namespace content
