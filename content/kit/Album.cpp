/*
 * Writes atlases, single pictures and sounds below one folder and remembers their names. Pictures
 * and sounds go to disk at the call, whereas atlases are collected until finish() packs them.
 * Output paths pass through reserve(), which notes them in `files`, and finish() ends by writing
 * these names to `list`. So finish() has to come last, after the atlases are filled.
 */
#include "content/kit/Album.h"

#include <sndfile.h>

#include <fstream>
#include <sstream>
#include <stdexcept>

#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STBI_WRITE_NO_STDIO
#include <stb/stb_image_write.h>

namespace content {
namespace {

constexpr int JPEG_QUALITY = 90;

// The encoder calls this repeatedly with pieces of the file.
void append(void* bytes, void* data, int size) {
    static_cast<std::string*>(bytes)->append(static_cast<const char*>(data), size);
}

// Cairo stores a pixel as one 32-bit number with red in bits 16 to 23, green in 8 to 15 and blue
// in 0 to 7, hence the shifts below. Alpha is dropped. Since colors are premultiplied, transparent
// areas turn black in a JPEG.
std::string encodeJpeg(cairo_surface_t* surface) {
    cairo_surface_flush(surface);
    const int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    std::vector<uint8_t> colors;
    colors.reserve(size_t(width) * height * 3);
    for (int y = 0; y < height; ++y) {
        const uint8_t* row = cairo_image_surface_get_data(surface) + y * cairo_image_surface_get_stride(surface);
        for (int x = 0; x < width; ++x)
            for (const int shift : {16, 8, 0})
                colors.push_back(uint8_t(reinterpret_cast<const uint32_t*>(row)[x] >> shift));
    }
    std::string bytes;
    stbi_write_jpg_to_func(append, &bytes, width, height, 3, colors.data(), JPEG_QUALITY);
    return bytes;
}

/// Fails if the disk is full. Otherwise, the cache would keep an incomplete file for all later builds.
void write(const std::filesystem::path& path, const std::string& bytes) {
    std::ofstream output(path, std::ios::binary);
    if (!(output << bytes).flush()) throw std::runtime_error("Can't write " + path.string());
}

}  // namespace

Album::Album(std::filesystem::path folder, std::filesystem::path list, double scale)
    : folder(std::move(folder)), list(std::move(list)), pixelsPerPoint(scale) {}

// Notes the name and creates the folder, because the functions that write the files don't create
// it.
std::filesystem::path Album::reserve(const std::string& path) {
    files.push_back(path);
    create_directories((folder / path).parent_path());
    return folder / path;
}

void Album::file(const std::string& path, const std::string& bytes) { write(reserve(path), bytes); }

void Album::png(const std::string& path, const Canvas& canvas) {
    if (cairo_surface_write_to_png(canvas.surface(), reserve(path).c_str()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("Can't write " + path);
}

void Album::picture(const std::string& path, const Picture& picture, double density) {
    Canvas canvas(picture.size, density);
    picture.draw(canvas);
    if (path.ends_with(".jpg"))
        file(path, encodeJpeg(canvas.surface()));
    else
        png(path, canvas);
}

void Album::sound(const std::string& path, const Track& track, double peak) {
    SF_INFO info{0, SAMPLE_RATE, 1, SF_FORMAT_WAV | SF_FORMAT_PCM_16, 0, 0};
    const auto output = sf_open(reserve(path).c_str(), SFM_WRITE, &info);
    if (!output) throw std::runtime_error("Can't write " + path);
    const Samples samples = track.mixed(peak);
    const sf_count_t written = sf_write_double(output, samples.data(), sf_count_t(samples.size()));
    // sf_close() comes first in the condition, so the file is closed even if too few samples were
    // written.
    if (sf_close(output) != 0 || written != sf_count_t(samples.size())) throw std::runtime_error("Can't write " + path);
}

void Album::finish() {
    for (const auto& [path, atlas] : atlases) {
        int page = 0;
        // With a scale of 2 and a share of 0.65, the atlas gets 1.3 pixels per point.
        const double density = scale() * atlas.share();
        for (const Sheet& sheet : atlas.pack(density)) {
            // The first sheet keeps the plain name, and the next ones get 2, 3 and so on.
            const std::string name = ++page == 1 ? path : path + std::to_string(page);
            png(name + ".png", sheet.canvas);
            std::ostringstream table;
            table << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<TextureAtlas imagePath=\""
                  << std::filesystem::path(name).filename().string() << ".png\" scale=\"" << density << "\">\n"
                  << sheet.rows << "</TextureAtlas>\n";
            file(name + ".xml", std::move(table).str());
        }
    }
    std::string made;
    for (const std::string& path : files) made += path + "\n";
    write(list, made);
}

}  // namespace content
