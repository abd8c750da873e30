/*
 * Opens a resizable SDL window for a stage and shows the stage in the FRAME phase of the loop. The
 * stage's size is the one that counts: `resize` sets it first and derives the window and the
 * viewport from it. `showFrame` and `picture` both call `paint` and then let Display draw onto a
 * surface, either that of the window or one made from the pixels of a picture.
 */
#include "platform/display/NativeWindow.h"

#include "platform/display/Display.h"
#include "platform/display/TouchTracker.h"

namespace platform {

NativeWindow::NativeWindow(const std::string& title, const Rectangle& area, const Point& minSize) {
    window = SDL_CreateWindow(title.c_str(), int(area.x), int(area.y), int(area.width), int(area.height),
                              SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    // Stored as `Window*`, because a `void*` must be cast back to the type it came from.
    SDL_SetWindowData(window, OWNER, static_cast<Window*>(this));
    SDL_SetWindowMinimumSize(window, int(minSize.x), int(minSize.y));
    openStage(area.width, area.height);
    resize(area.width, area.height);
    Loop::instance().callEveryPass(Loop::Phase::FRAME, this, &NativeWindow::showFrame);
}

NativeWindow::~NativeWindow() {
    ownStage->dispose();
    SDL_DestroyWindow(window);
}

void NativeWindow::resize(double width, double height) {
    ownStage->resize(std::round(width), std::round(height));
    SDL_SetWindowSize(window, int(ownStage->stageWidth()), int(ownStage->stageHeight()));
    // Asked for after the size was set. On a high-density screen, there are more pixels than
    // points.
    int pixelsWide = 0, pixelsHigh = 0;
    SDL_GetWindowSizeInPixels(window, &pixelsWide, &pixelsHigh);
    viewPortRect = {0, 0, double(pixelsWide), double(pixelsHigh)};
}

void NativeWindow::handleWindowEvent(const SDL_WindowEvent& event) {
    Window::handleWindowEvent(event);
    switch (event.event) {
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            dispatch(ACTIVATED);
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            touches->cancel();
            break;
        case SDL_WINDOWEVENT_RESIZED:
            dispatch(RESIZING, {double(event.data1), double(event.data2)});
            // Applies the stage's size again. If the player drags from 800 to 900 and no listener
            // calls `resize`, the window returns to 800.
            resize(ownStage->stageWidth(), ownStage->stageHeight());
            break;
        case SDL_WINDOWEVENT_MAXIMIZED:
            restore();
            break;
        case SDL_WINDOWEVENT_RESTORED:
            dispatch(RESTORED);
            break;
        default:
            break;
    }
}

void NativeWindow::showFrame() {
    const Turn turn;
    const bool isSeen = running && !(SDL_GetWindowFlags(window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN));
    // `paint` runs even if Display doesn't show frames, but not for a minimised or hidden window.
    if (!isSeen || !paint() || !Display::instance().areFramesShown()) return;
    SDL_Surface* const surface = SDL_GetWindowSurface(window);
    if (!surface) return;
    Display::instance().drawOnto(*surface, drawn);
    SDL_UpdateWindowSurface(window);
}

Picture NativeWindow::picture() {
    paint();
    const int width = int(viewPortRect.width), height = int(viewPortRect.height);
    Picture picture{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)};
    // The surface borrows the pixels of `picture`, so drawing fills them directly, and freeing the
    // surface leaves them alone.
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(picture.pixels.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (surface) Display::instance().drawOnto(*surface, drawn);
    return picture;
}

}  // namespace platform
