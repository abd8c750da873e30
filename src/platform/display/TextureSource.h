#pragma once

#include <SDL.h>

#include "platform/display/Texture.h"

namespace platform {

/// The pixels behind one or more textures. They reach the graphics card when they are first drawn, and
/// again when the card has lost them.
class TextureSource {
public:
    explicit TextureSource(Picture picture);
    /// A texture that is drawn into.
    TextureSource(int width, int height);
    ~TextureSource();
    TextureSource(const TextureSource&) = delete;
    TextureSource& operator=(const TextureSource&) = delete;

    int width() const { return pixels.width; }
    int height() const { return pixels.height; }

    /// Null when the renderer refuses it.
    SDL_Texture* on(SDL_Renderer* renderer);

    /// The card's memory is gone: everything is handed to it anew.
    static void forgetAll() { ++generation; }

private:
    inline static int generation = 0;

    Picture pixels;
    bool isTarget = false;
    SDL_Texture* texture = nullptr;
    int madeIn = 0;
};

/// How a picture that is already multiplied by its alpha goes over what is there.
SDL_BlendMode premultipliedBlend();

}  // namespace platform
