#pragma once

#include <SDL.h>

#include "platform/display/Filter.h"
#include "platform/display/Texture.h"

namespace platform {

/// The pixels behind one or more textures. They reach the graphics card once there is one, so that the frame
/// that first shows them needn't wait, and again when it has lost them.
class TextureSource {
public:
    explicit TextureSource(Picture picture, std::function<Result<Picture>()> again = nullptr);
    /// An empty sheet, so many pixels wide and high, to which others are pasted.
    explicit TextureSource(int side);
    /// Drawn by the card itself, on transparent ground.
    TextureSource(int width, int height, DrawList drawing, const Filter& filter);
    ~TextureSource();
    TextureSource(const TextureSource&) = delete;
    TextureSource& operator=(const TextureSource&) = delete;

    /// Null when the renderer refuses it.
    SDL_Texture* onCard();

    /// Lays a picture, multiplied by its alpha already, over a part of a sheet.
    void paste(const Picture& part, int left, int top);

    /// From now on this renderer shows them. An earlier one is gone, and all its textures with it.
    static void useRenderer(SDL_Renderer* renderer);
    /// Where the card never loses them, the pixels needn't stay in main memory, too.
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
    std::function<Result<Picture>()> again;
    bool grows = false;
    std::unique_ptr<const DrawList> drawing;
    Filter filter;
    SDL_Texture* texture = nullptr;
    size_t bytes = 0;
    int madeIn = 0;
};

/// How a picture that is already multiplied by its alpha goes over what is there.
SDL_BlendMode premultipliedBlend();

}  // namespace platform
