/*
 * Holds pixels in main memory and brings them to the graphics card on demand. Each new renderer
 * raises a shared generation number, and a source whose own number differs creates its texture
 * again in onCard. It does so from kept pixels, by reloading the picture, or by repeating a stored
 * drawing. Colours are premultiplied before upload, which the blend mode set in onCard relies on.
 */
#include "platform/display/TextureSource.h"

#include "platform/display/Painter.h"
#include "platform/event/Report.h"

namespace platform {

namespace {

/// Linear filtering mixes adjacent pixels. Premultiplied colours prevent dark edges.
void premultiply(std::vector<uint8_t>& pixels) {
    // Alpha itself stays unchanged. Adding 127 rounds to the nearest value: 200 at alpha 128
    // becomes 25727 / 255 = 100. An empty vector is left as it is.
    for (size_t i = 0; i + 3 < pixels.size(); i += 4) {
        const unsigned alpha = pixels[i + 3];
        if (alpha == 255) continue;
        for (size_t channel = i; channel < i + 3; ++channel)
            pixels[channel] = uint8_t((pixels[channel] * alpha + 127) / 255);
    }
}

/// Halves width and height; each pixel is the average of four.
Picture halved(const Picture& picture) {
    Picture half{(picture.width + 1) / 2, (picture.height + 1) / 2, {}};
    half.pixels.reserve(size_t(half.width) * size_t(half.height) * 4);
    for (int y = 0; y < half.height; ++y) {
        for (int x = 0; x < half.width; ++x) {
            // For an odd size, the last column or row is used twice: width 5 becomes 3, and the
            // last pixel reads column 4 as both left and right.
            const int right = std::min(2 * x + 1, picture.width - 1), below = std::min(2 * y + 1, picture.height - 1);
            for (int channel = 0; channel < 4; ++channel) {
                const auto at = [&](int column, int row) {
                    return picture.pixels[4 * (size_t(row) * size_t(picture.width) + size_t(column)) + size_t(channel)];
                };
                // Adding 2 rounds to the nearest value. The colours are already premultiplied, so
                // transparent pixels don't tint the average.
                half.pixels.push_back(
                    uint8_t((at(2 * x, 2 * y) + at(right, 2 * y) + at(2 * x, below) + at(right, below) + 2) / 4));
            }
        }
    }
    return half;
}

/// SDL's renderer has no shaders, but a blend mode can add or subtract a share of the alpha.
void applyBrightness(SDL_Renderer* renderer, double brightness) {
    // The fill is weighted with the alpha already in the target. At brightness 0.2 the level is
    // 51: an opaque pixel gains 51, one with alpha 128 about 26, and a transparent one nothing.
    // The factors for alpha are 0 and 1, so it is unchanged.
    const auto operation = brightness > 0 ? SDL_BLENDOPERATION_ADD : SDL_BLENDOPERATION_REV_SUBTRACT;
    SDL_SetRenderDrawBlendMode(renderer,
                               SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_DST_ALPHA, SDL_BLENDFACTOR_ONE, operation,
                                                          SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE, operation));
    const auto level = Uint8(std::lround(255 * std::min(std::abs(brightness), 1.0)));
    SDL_SetRenderDrawColor(renderer, level, level, level, 255);
    SDL_RenderFillRect(renderer, nullptr);
}

}  // namespace

TextureSource::TextureSource(Picture picture, std::function<Result<Picture>()> reload)
    : pixels(std::move(picture)), reload(std::move(reload)) {
    premultiply(pixels.pixels);
    // Without a renderer, the upload waits for the first onCard after useRenderer.
    if (renderer) onCard();
}

// Starts transparent. The pixels of a sheet stay in main memory after the upload, because paste
// writes to them.
TextureSource::TextureSource(int side)
    : pixels{side, side, std::vector<uint8_t>(4 * size_t(side) * size_t(side))}, isSheet(true) {}

// Only the size is set in pixels. The drawing is kept so that it can be painted again for a new
// renderer.
TextureSource::TextureSource(int width, int height, DrawList drawing, const Filter& filter)
    : pixels{width, height, {}}, drawing(std::make_unique<const DrawList>(std::move(drawing))), filter(filter) {}

TextureSource::~TextureSource() {
    // A texture of an older generation was destroyed with its renderer, and its bytes are no
    // longer counted.
    if (!texture || textureGeneration != generation) return;
    SDL_DestroyTexture(texture);
    cardBytes -= bytes;
}

void TextureSource::useRenderer(SDL_Renderer* next) {
    renderer = next;
    // Outdates the textures of existing sources at once, without a list of them.
    ++generation;
    cardBytes = 0;
}

SDL_Texture* TextureSource::onCard() {
    // Also true after a failure, so null is returned without another attempt or report until the
    // renderer changes. Before the first renderer, both numbers are 0 and the result is null.
    if (textureGeneration == generation) return texture;
    textureGeneration = generation;
    texture = drawing ? paint() : upload();
    if (!texture) {
        report("a texture of " + std::to_string(pixels.width) + " by " + std::to_string(pixels.height) +
               " can't be shown: " + SDL_GetError());
        return nullptr;
    }
    SDL_SetTextureBlendMode(texture, premultipliedBlend());
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    // Computed after the upload, which may have halved the picture. The destructor subtracts the
    // same number.
    bytes = size_t(pixels.width) * size_t(pixels.height) * 4;
    cardBytes += bytes;
    return texture;
}

SDL_Texture* TextureSource::upload() {
    if (pixels.pixels.empty() && reload) {
        // A reloaded picture isn't premultiplied yet. If reloading fails, the pixels stay empty
        // and the next check reports it.
        if (auto picture = reload()) pixels = std::move(*picture);
        premultiply(pixels.pixels);
    }
    if (pixels.pixels.empty()) {
        // onCard puts this text into its report.
        SDL_SetError("its pixels were not kept");
        return nullptr;
    }
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(renderer, &info);
    const auto fits = [&] {
        // A limit of 0 means that the renderer states none. With a limit of 2048, a width of 5000
        // is halved twice, to 1250. The corners of textures are fractions, so they remain valid.
        const auto isWithin = [](int side, int largest) { return largest <= 0 || side <= largest; };
        return isWithin(pixels.width, info.max_texture_width) && isWithin(pixels.height, info.max_texture_height);
    };
    if (!fits())
        report("a texture of " + std::to_string(pixels.width) + " by " + std::to_string(pixels.height) +
               " is larger than the graphics card allows, and is shown less sharp");
    while (!fits()) pixels = halved(pixels);

    SDL_Texture* uploaded =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, pixels.width, pixels.height);
    if (!uploaded) return nullptr;
    SDL_UpdateTexture(uploaded, nullptr, pixels.pixels.data(), pixels.width * 4);
    // Assigning `{}` would clear the vector without freeing its memory.
    if ((!keepsPixels || reload) && !isSheet) pixels.pixels = std::vector<uint8_t>();
    return uploaded;
}

// The part must lie entirely within this texture, since positions aren't checked.
void TextureSource::paste(const Picture& part, int left, int top) {
    const size_t row = 4 * size_t(part.width);
    for (size_t y = 0; y < size_t(part.height); ++y)
        std::copy_n(&part.pixels[y * row], row,
                    &pixels.pixels[4 * ((size_t(top) + y) * size_t(pixels.width) + size_t(left))]);
    const SDL_Rect area{left, top, part.width, part.height};
    // Without a current texture, the main memory copy is enough: the next upload includes the
    // part.
    if (texture && textureGeneration == generation) SDL_UpdateTexture(texture, &area, part.pixels.data(), int(row));
}

SDL_Texture* TextureSource::paint() const {
    SDL_Texture* painted =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, pixels.width, pixels.height);
    if (!painted) return nullptr;
    // Painting may be requested while something else is being rendered, so the previous target is
    // restored at the end.
    SDL_Texture* const before = SDL_GetRenderTarget(renderer);
    SDL_SetRenderTarget(renderer, painted);
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
    SDL_RenderClear(renderer);
    drawing->submitTo(renderer);
    // Must follow the drawing, because it changes the pixels already in the target.
    if (filter.brightness != 0) applyBrightness(renderer, filter.brightness);
    SDL_SetRenderTarget(renderer, before);
    return painted;
}

SDL_BlendMode premultipliedBlend() {
    // The source colour already contains its alpha, so its factor is 1. A value of 100 with alpha
    // 128 over 200 gives 100 + 200 * 127 / 255, about 200.
    static const SDL_BlendMode mode =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    return mode;
}

}  // namespace platform
