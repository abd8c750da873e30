#pragma once

#include <SDL.h>

#include "platform/display/Filter.h"
#include "platform/display/Texture.h"

namespace platform {

/// The pixels of one or more textures. Uploaded as soon as there is a renderer, so that the first frame with them isn't
/// delayed, and again if the graphics card has lost them.
class TextureSource {
public:
    explicit TextureSource(Picture picture, std::function<Result<Picture>()> reload = nullptr);
    /// An empty square texture, to which pictures are added with `paste`.
    explicit TextureSource(int side);
    /// Drawn by the graphics card, on a transparent background.
    TextureSource(int width, int height, DrawList drawing, const Filter& filter);
    ~TextureSource();
    TextureSource(const TextureSource&) = delete;
    TextureSource& operator=(const TextureSource&) = delete;

    /// The texture on the graphics card, uploaded if necessary. Null if that fails.
    SDL_Texture* onCard();

    /// Copies a picture into the texture. Its colours must be premultiplied by its alpha.
    void paste(const Picture& part, int left, int top);

    /// Uses a new renderer. The old one must have been destroyed, together with its textures.
    static void useRenderer(SDL_Renderer* renderer);
    /// Whether to keep a copy in main memory. Not needed on systems where the graphics card never loses textures.
    static void keepPixels(bool kept) { keepsPixels = kept; }
    static size_t bytesOnCard() { return cardBytes; }

private:
    SDL_Texture* upload();
    SDL_Texture* paint() const;

    inline static SDL_Renderer* renderer = nullptr;
    inline static int generation = 0;
    inline static size_t cardBytes = 0;
    inline static bool keepsPixels = true;

    Picture pixels;
    std::function<Result<Picture>()> reload;
    bool isSheet = false;
    std::unique_ptr<const DrawList> drawing;
    Filter filter;
    SDL_Texture* texture = nullptr;
    size_t bytes = 0;
    int textureGeneration = 0;
};

/// The blend mode for textures with premultiplied alpha.
SDL_BlendMode premultipliedBlend();

}  // namespace platform
