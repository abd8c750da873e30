/*
 * Decodes and encodes pictures and creates textures as views of a shared TextureSource. Decoding
 * reads the announced size first, and only then hands PNG files to libpng and JPEG files to
 * SDL_image. A texture holds a size in points and four corners as fractions of its source, so
 * regions and denser copies need no pixels of their own. The corners are in the order top left,
 * top right, bottom left, bottom right.
 */
#include "platform/display/Texture.h"

#include <SDL_image.h>
#include <png.h>

#include <cstring>

#include "platform/display/Painter.h"
#include "platform/display/TextureSource.h"

namespace platform {

namespace {

/// All phones support this size. A broken or malicious file may request gigabytes.
constexpr int MAX_SIDE = 4096;

using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

Surface own(SDL_Surface* surface) { return {surface, SDL_FreeSurface}; }

bool isPng(std::span<const uint8_t> file) {
    // Includes the header chunk, which contains the size.
    constexpr std::array<uint8_t, 16> BEGIN{0x89, 'P', 'N', 'G', '\r', '\n', 0x1A, '\n',
                                            0,    0,   0,   13,  'I',  'H',  'D',  'R'};
    // The 16 compared bytes are followed by 4 bytes each for width and height, so announcedSize
    // can read up to byte 23.
    return file.size() >= 24 && std::ranges::equal(file.first(16), BEGIN);
}

/// Reads width and height from the file header, before any memory is allocated.
std::optional<std::pair<int, int>> announcedSize(std::span<const uint8_t> file) {
    const auto number = [&](size_t at, size_t bytes) {
        // The first byte is the highest: 0x01 0x2C gives 300. A 4-byte number with its top bit set
        // turns negative, which decode rejects.
        int value = 0;
        for (size_t i = at; i < at + bytes; ++i) value = value << 8 | file[i];
        return value;
    };
    if (isPng(file)) return std::pair(number(16, 4), number(20, 4));

    // A JPEG consists of segments. The start-of-frame segment contains the size.
    if (file.size() < 4 || number(0, 2) != 0xFFD8) return std::nullopt;
    // A segment's length includes its own two bytes but not the two marker bytes: at 2 with length
    // 16, the next segment is at 20. The 9 bytes required reach to the end of the width in a frame
    // segment.
    for (size_t at = 2; at + 9 <= file.size() && file[at] == 0xFF; at += 2 + size_t(number(at + 2, 2))) {
        while (at + 10 <= file.size() && file[at + 1] == 0xFF) ++at;
        const int kind = file[at + 1];
        // The three excluded kinds lie in the same range but hold tables or are reserved, so they
        // contain no size.
        const bool isFrame = kind >= 0xC0 && kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC;
        // After the marker and length comes one byte of precision, then the height before the
        // width.
        if (isFrame) return std::pair(number(at + 7, 2), number(at + 5, 2));
        // These markers have no length, so the next segment can't be found.
        if (kind < 0xC0 || (kind >= 0xD0 && kind <= 0xD9)) return std::nullopt;
    }
    return std::nullopt;
}

/// Decodes directly into the picture, without a second copy, because atlases are large.
Result<Picture> decodePng(std::span<const uint8_t> file) {
    png_image image{.version = PNG_IMAGE_VERSION};
    if (png_image_begin_read_from_memory(&image, file.data(), file.size())) {
        image.format = PNG_FORMAT_RGBA;
        // Treats 16-bit files as sRGB instead of linear, so that their brightness isn't converted.
        image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
        Picture picture{int(image.width), int(image.height), std::vector<uint8_t>(PNG_IMAGE_SIZE(image))};
        // A row stride of 0 means that the rows follow each other without gaps, as Picture
        // expects.
        if (png_image_finish_read(&image, nullptr, picture.pixels.data(), 0, nullptr)) return picture;
    }
    return Error{std::string("broken picture: ") + image.message};
}

}  // namespace

Result<Picture> Picture::decode(std::span<const uint8_t> file) {
    const auto size = announcedSize(file);
    if (!size) return Error{"neither a PNG nor a JPEG picture"};
    const auto [width, height] = *size;
    // Must precede decoding, which allocates the pixels. The largest accepted picture takes 4096 *
    // 4096 * 4 bytes, which is 64 MiB.
    if (width <= 0 || height <= 0 || width > MAX_SIDE || height > MAX_SIDE)
        return Error{"no picture can be " + std::to_string(width) + " by " + std::to_string(height) + " pixels large"};
    if (isPng(file)) return decodePng(file);

    // The final 1 lets SDL_image close the stream, even on failure.
    Surface surface = own(IMG_Load_RW(SDL_RWFromConstMem(file.data(), int(file.size())), 1));
    if (!surface) return Error{std::string("broken picture: ") + IMG_GetError()};
    // RGBA32 means the byte order red, green, blue, alpha on any processor. JPEG pictures usually
    // arrive with three bytes per pixel. The old surface is freed only after the conversion has
    // read it.
    if (surface->format->format != SDL_PIXELFORMAT_RGBA32)
        surface = own(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!surface) return Error{std::string("unknown pixel format: ") + SDL_GetError()};

    const size_t rowLength = size_t(surface->w) * 4;
    Picture picture{surface->w, surface->h, std::vector<uint8_t>(rowLength * size_t(surface->h))};
    // Surface rows may have padding at the end, so pitch can exceed rowLength and one large copy
    // would skew the picture.
    for (size_t y = 0; y < size_t(surface->h); ++y)
        std::memcpy(&picture.pixels[y * rowLength],
                    static_cast<const uint8_t*>(surface->pixels) + y * size_t(surface->pitch), rowLength);
    return picture;
}

// Returns an empty vector on failure.
std::vector<uint8_t> Picture::encodePng() const {
    // SDL asks for a writable pointer, but saving only reads the pixels. The surface borrows them
    // and doesn't free them.
    auto* copy = const_cast<uint8_t*>(pixels.data());
    const Surface surface =
        own(SDL_CreateRGBSurfaceWithFormatFrom(copy, width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32));
    // Pixels that don't compress can make the file larger than the raw data. A picture of 100 by
    // 50 gets 20000 + 4096 + 400 bytes.
    std::vector<uint8_t> file(pixels.size() + 4096 + size_t(height) * 8);
    SDL_RWops* stream = SDL_RWFromMem(file.data(), int(file.size()));
    // The 0 keeps the stream open, because its position tells the length of the file afterwards.
    if (!surface || !stream || IMG_SavePNG_RW(surface.get(), stream, 0) != 0) {
        if (stream) SDL_RWclose(stream);
        return {};
    }
    file.resize(size_t(SDL_RWtell(stream)));
    SDL_RWclose(stream);
    return file;
}

TexturePtr Texture::fromPicture(Picture picture, double scale, std::function<Result<Picture>()> reload) {
    std::shared_ptr<Texture> texture(new Texture);
    // A picture 400 pixels wide at scale 2 is 200 points wide.
    texture->size = {picture.width / scale, picture.height / scale};
    texture->pixelsPerPoint = scale;
    texture->shown = {0, 0, texture->size.x, texture->size.y};
    texture->corners = {{{0, 0}, {1, 0}, {0, 1}, {1, 1}}};
    texture->source = std::make_shared<TextureSource>(std::move(picture), std::move(reload));
    return texture;
}

TexturePtr Texture::sheet(int side) {
    std::shared_ptr<Texture> texture(new Texture);
    texture->size = {double(side), double(side)};
    texture->shown = {0, 0, texture->size.x, texture->size.y};
    texture->corners = {{{0, 0}, {1, 0}, {0, 1}, {1, 1}}};
    texture->source = std::make_shared<TextureSource>(side);
    return texture;
}

// The source is shared, so the change shows in each texture that was cut from this sheet.
void Texture::paste(const Picture& part, int left, int top) const { source->paste(part, left, top); }

// With times 2, a texture of 100 points becomes 50 points wide. Source and corners stay the same,
// so no pixels are copied.
TexturePtr Texture::denser(const TexturePtr& texture, double times) {
    std::shared_ptr<Texture> copy(new Texture(*texture));
    copy->pixelsPerPoint *= times;
    copy->size = texture->size * (1 / times);
    const Rectangle& content = texture->shown;
    copy->shown = {content.x / times, content.y / times, content.width / times, content.height / times};
    return copy;
}

TexturePtr Texture::region(const TexturePtr& whole, const Rectangle& region, const Rectangle& frame, bool rotated) {
    std::shared_ptr<Texture> texture(new Texture);
    texture->source = whole->source;
    texture->pixelsPerPoint = whole->pixelsPerPoint;
    // The region is measured as it lies in the atlas. If rotated, its height is the width of the
    // upright picture.
    const Point upright = rotated ? Point{region.height, region.width} : Point{region.width, region.height};
    // A frame at x = -3 with width 60 puts the pixels 3 points from the left of a texture 60
    // points wide.
    texture->shown = {-frame.x, -frame.y, upright.x, upright.y};
    texture->size = frame.isEmpty() ? upright : Point{frame.width, frame.height};

    // Converts a corner of the region to a fraction of the whole, then maps it through the corners
    // of the whole, which may itself be a region. If the whole spans 0 to 0.5 of the source, its
    // middle is at 0.25.
    const auto corner = [&](double right, double down) {
        const double x = (region.x + right * region.width) / whole->size.x;
        const double y = (region.y + down * region.height) / whole->size.y;
        const Point top = whole->corners[0] + (whole->corners[1] - whole->corners[0]) * x;
        return top + (whole->corners[2] - whole->corners[0]) * y;
    };
    // After a clockwise turn, the picture's top left corner lies at the top right of the region,
    // and its top right corner at the bottom right.
    texture->corners = rotated ? std::array{corner(1, 0), corner(1, 1), corner(0, 0), corner(0, 1)}
                               : std::array{corner(0, 0), corner(1, 0), corner(0, 1), corner(1, 1)};
    return texture;
}

TexturePtr Texture::fromDrawing(DrawList drawing, const Point& size, double scale, const Filter& filter) {
    const Point pixels = size * scale;
    // Rounds up so that nothing is cut off, and to at least one pixel, since a texture can't be
    // empty.
    const int width = std::max(1, int(std::ceil(pixels.x))), height = std::max(1, int(std::ceil(pixels.y)));
    std::shared_ptr<Texture> texture(new Texture);
    texture->size = size;
    texture->pixelsPerPoint = scale;
    texture->shown = {0, 0, size.x, size.y};
    // Leaves out the surplus from rounding up: 20.6 pixels in a texture of 21 give a right edge of
    // about 0.98.
    const double right = pixels.x / width, bottom = pixels.y / height;
    texture->corners = {{{0, 0}, {right, 0}, {0, bottom}, {right, bottom}}};
    texture->source = std::make_shared<TextureSource>(width, height, std::move(drawing), filter);
    return texture;
}

}  // namespace platform
