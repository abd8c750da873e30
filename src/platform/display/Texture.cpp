#include "platform/display/Texture.h"

#include <SDL_image.h>

#include "platform/display/TextureSource.h"

namespace platform {

namespace {

/// Larger pictures than any screen of ours shows; a broken header may ask for gigabytes.
constexpr int LARGEST_SIDE = 8192;

using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

Surface own(SDL_Surface* surface) { return {surface, SDL_FreeSurface}; }

/// Linear filtering mixes neighbours: multiplied colours keep the edges free of dark rims.
void premultiply(std::vector<uint8_t>& pixels) {
    for (size_t i = 0; i + 3 < pixels.size(); i += 4) {
        const unsigned alpha = pixels[i + 3];
        if (alpha == 255) continue;
        for (size_t channel = i; channel < i + 3; ++channel)
            pixels[channel] = uint8_t(alpha == 0 ? 0 : (pixels[channel] * alpha + 127) / 255);
    }
}

}  // namespace

Result<Picture> Picture::decode(std::span<const uint8_t> file) {
    SDL_RWops* stream = SDL_RWFromConstMem(file.data(), int(file.size()));
    if (!stream) return Error{"an empty file is no picture"};
    const Surface loaded = own(IMG_Load_RW(stream, 1));
    if (!loaded) return Error{std::string("broken picture: ") + IMG_GetError()};
    if (loaded->w > LARGEST_SIDE || loaded->h > LARGEST_SIDE)
        return Error{"picture of " + std::to_string(loaded->w) + " by " + std::to_string(loaded->h) + " is too large"};

    const Surface rgba = own(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!rgba) return Error{std::string("unknown pixel format: ") + SDL_GetError()};

    Picture picture{rgba->w, rgba->h, std::vector<uint8_t>(size_t(rgba->w) * size_t(rgba->h) * 4)};
    const size_t row = size_t(picture.width) * 4;
    for (int y = 0; y < picture.height; ++y)
        std::copy_n(static_cast<const uint8_t*>(rgba->pixels) + size_t(y) * size_t(rgba->pitch), row,
                    picture.pixels.begin() + std::ptrdiff_t(size_t(y) * row));
    return picture;
}

std::vector<uint8_t> Picture::encodePng() const {
    auto* copy = const_cast<uint8_t*>(pixels.data());
    const Surface surface =
        own(SDL_CreateRGBSurfaceWithFormatFrom(copy, width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32));
    std::vector<uint8_t> file(pixels.size() + 4096 + size_t(height) * 8);
    SDL_RWops* stream = SDL_RWFromMem(file.data(), int(file.size()));
    if (!surface || !stream || IMG_SavePNG_RW(surface.get(), stream, 0) != 0) {
        if (stream) SDL_RWclose(stream);
        return {};
    }
    file.resize(size_t(SDL_RWtell(stream)));
    SDL_RWclose(stream);
    return file;
}

TexturePtr Texture::fromPicture(Picture picture, double scale) {
    std::shared_ptr<Texture> texture(new Texture);
    texture->size = {picture.width / scale, picture.height / scale};
    texture->pixelsPerPoint = scale;
    texture->shown = {0, 0, texture->size.x, texture->size.y};
    texture->corners = {{{0, 0}, {1, 0}, {0, 1}, {1, 1}}};
    texture->source = std::make_shared<TextureSource>(std::move(picture));
    return texture;
}

TexturePtr Texture::region(const TexturePtr& whole, const Rectangle& region, const Rectangle& frame, bool rotated) {
    std::shared_ptr<Texture> texture(new Texture);
    texture->source = whole->source;
    texture->pixelsPerPoint = whole->pixelsPerPoint;
    const Point upright = rotated ? Point{region.height, region.width} : Point{region.width, region.height};
    texture->shown = {-frame.x, -frame.y, upright.x, upright.y};
    texture->size = frame.isEmpty() ? upright : Point{frame.width, frame.height};

    const auto corner = [&](double right, double down) {
        const double x = (region.x + right * region.width) / whole->size.x;
        const double y = (region.y + down * region.height) / whole->size.y;
        const Point top = whole->corners[0] + (whole->corners[1] - whole->corners[0]) * x;
        return top + (whole->corners[2] - whole->corners[0]) * y;
    };
    texture->corners = rotated ? std::array{corner(1, 0), corner(1, 1), corner(0, 0), corner(0, 1)}
                               : std::array{corner(0, 0), corner(1, 0), corner(0, 1), corner(1, 1)};
    return texture;
}

TextureSource::TextureSource(Picture picture) : pixels(std::move(picture)) { premultiply(pixels.pixels); }

TextureSource::TextureSource(int width, int height) : pixels{width, height, {}}, isTarget(true) {}

TextureSource::~TextureSource() {
    if (texture && madeIn == generation) SDL_DestroyTexture(texture);
}

SDL_Texture* TextureSource::on(SDL_Renderer* renderer) {
    if (texture && madeIn == generation) return texture;
    madeIn = generation;
    texture =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32,
                          isTarget ? SDL_TEXTUREACCESS_TARGET : SDL_TEXTUREACCESS_STATIC, pixels.width, pixels.height);
    if (!texture) return nullptr;
    if (!isTarget) SDL_UpdateTexture(texture, nullptr, pixels.pixels.data(), pixels.width * 4);
    SDL_SetTextureBlendMode(texture, premultipliedBlend());
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    return texture;
}

SDL_BlendMode premultipliedBlend() {
    static const SDL_BlendMode mode =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    return mode;
}

}  // namespace platform
