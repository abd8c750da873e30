#pragma once

#include <SDL.h>

#include "platform/display/Filter.h"
#include "platform/display/Texture.h"

namespace platform {

/// The pixels behind one or more textures. They reach the graphics card when they are first drawn, and
/// again when the card has lost them.
class TextureSource {
public:
    explicit TextureSource(Picture picture);
    /// Drawn by the card itself, on transparent ground.
    TextureSource(int width, int height, DrawList drawing, const Filter& filter);
    ~TextureSource();
    TextureSource(const TextureSource&) = delete;
    TextureSource& operator=(const TextureSource&) = delete;

    /// Null when the renderer refuses it.
    SDL_Texture* on(SDL_Renderer* renderer);

    /// The renderer is gone, and all its textures with it: everything is handed to the next one anew.
    static void forgetAll();
    /// Where the card never loses them, the pixels needn't stay in main memory, too.
    static void keepPixels(bool kept) { keepsPixels = kept; }
    static size_t bytesOnCard() { return cardBytes; }

private:
    SDL_Texture* upload(SDL_Renderer* renderer);
    SDL_Texture* paint(SDL_Renderer* renderer) const;

    inline static int generation = 1;
    inline static size_t cardBytes = 0;
    inline static bool keepsPixels = true;

    Picture pixels;
    std::unique_ptr<const DrawList> drawing;
    Filter filter;
    SDL_Texture* texture = nullptr;
    size_t bytes = 0;
    int madeIn = 0;
};

/// How a picture that is already multiplied by its alpha goes over what is there.
SDL_BlendMode premultipliedBlend();

}  // namespace platform
