/*
 * Compares the processor time for drawing 1000 moving images through the display classes with the
 * time SDL needs for the same number of quads, and also times passes in which nothing changes.
 * Scene opens the display and fills its root; Direct takes the renderer of that window, so Scene
 * has to be built first. The benchmark loop moves the images, runs a pass of the Loop, runs more
 * passes without changes, and then draws the prepared triangles.
 */
#include <benchmark/benchmark.h>

#include "bench/ThreadTime.h"
#include "platform/display/Display.h"
#include "platform/display/Image.h"

namespace platform {

namespace {

constexpr int IMAGES = 1000;
constexpr int SIZE = 64;
/// A single unchanged frame is too short to be measured.
constexpr int STILL_FRAMES = 20;
constexpr double WIDTH = 1136, HEIGHT = 640;

Picture gradient(int width, int height) {
    Picture picture{width, height, std::vector<uint8_t>(size_t(width * height) * 4)};
    for (size_t i = 0; i < picture.pixels.size(); ++i) picture.pixels[i] = uint8_t(i * 7);
    return picture;
}

struct Scene {
    Scene() {
        display.open<Sprite>(WIDTH, HEIGHT, {0, 0, WIDTH, HEIGHT});
        Loop::instance().pass();
        const TexturePtr atlas = Texture::fromPicture(gradient(1024, 1024));
        for (int i = 0; i < IMAGES; ++i) {
            // The regions walk over the 16 by 16 cells of one shared atlas. Image 300 gets column
            // 300 % 16 = 12 and row 18 % 16 = 2, so its region starts at 768, 128.
            const Rectangle region{i % 16 * 64.0, i / 16 % 16 * 64.0, SIZE, SIZE};
            images.push_back(display.root()->add<Image>(Texture::region(atlas, region)));
        }
    }

    // Shifts the images by one unit per frame, and the remainder keeps them on the stage. Image 29
    // is at x = 1073 % 1072 = 1 in frame 0 and at 2 in frame 1.
    void moveImages(int frame) {
        for (int i = 0; i < IMAGES; ++i)
            images[size_t(i)]->moveTo((i * 37 + frame) % int(WIDTH - SIZE), i * 53 % int(HEIGHT - SIZE));
    }

    Display& display = Display::instance();
    std::vector<std::shared_ptr<Image>> images;
};

/// Draws the same picture with SDL alone. The triangles are prepared in advance.
struct Direct {
    Direct() {
        const Picture atlas = gradient(1024, 1024);
        texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, 1024, 1024);
        SDL_UpdateTexture(texture, nullptr, atlas.pixels.data(), 4096);
        SDL_SetTextureBlendMode(texture, premultipliedBlend());
        for (int i = 0; i < IMAGES; ++i) {
            // These are the places that moveImages gives the images in frame 0, so both ways of
            // drawing have the same overlaps.
            const float left = float(i * 37 % int(WIDTH - SIZE)), top = float(i * 53 % int(HEIGHT - SIZE));
            const float u = float(i % 16) / 16, v = float(i / 16 % 16) / 16;
            const int first = int(vertices.size());
            for (const SDL_FPoint corner : {SDL_FPoint{0, 0}, {1, 0}, {0, 1}, {1, 1}})
                vertices.push_back({{left + corner.x * SIZE, top + corner.y * SIZE},
                                    {255, 255, 255, 255},
                                    {u + corner.x / 16, v + corner.y / 16}});
            // The two triangles share corners 1 and 2. The second image starts at vertex 4 and
            // gets 4, 5, 6 and 5, 7, 6.
            for (const int corner : {0, 1, 2, 1, 3, 2}) indices.push_back(first + corner);
        }
    }

    void draw() {
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        SDL_RenderGeometry(renderer, texture, vertices.data(), int(vertices.size()), indices.data(),
                           int(indices.size()));
        SDL_RenderPresent(renderer);
    }

    // Initialized before the constructor's body, which creates the texture with it. The window
    // must already be open.
    SDL_Renderer* renderer = SDL_GetRenderer(SDL_GetWindowFromID(1));
    SDL_Texture* texture = nullptr;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
};

/// Measures the three kinds of frames in turn, so that other load on the machine affects all of them equally.
void movingImages(benchmark::State& state) {
    // Static, because the library may call this function repeatedly with different iteration
    // counts, and the window should be opened once.
    static Scene scene;
    static Direct direct;
    double ours = 0, sdl = 0, still = 0;
    int frame = 0;
    for (auto _ : state) {
        const double start = seconds();
        scene.moveImages(++frame);
        Loop::instance().pass();
        const double drawn = seconds();
        for (int i = 0; i < STILL_FRAMES; ++i) Loop::instance().pass();
        const double rested = seconds();
        direct.draw();
        sdl += seconds() - rested;
        ours += drawn - start;
        still += (rested - drawn) / STILL_FRAMES;
    }
    const double frames = double(state.iterations());
    state.counters["ours_ms"] = ours / frames * 1e3;
    state.counters["sdl_ms"] = sdl / frames * 1e3;
    state.counters["still_ms"] = still / frames * 1e3;
    state.counters["ours/sdl"] = ours / sdl;
    state.counters["still/own"] = still / (ours - sdl);
}
BENCHMARK(movingImages)->Unit(benchmark::kMillisecond)->MinTime(3);

}  // namespace

}  // namespace platform
