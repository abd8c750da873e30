/*
 * Runs the app's main window on SDL: it opens the video system, passes system events on to windows
 * and listeners, and brings painted frames to the screen. openWith creates the window and stage
 * and registers handleInput and showFrame with the Loop, which drives both from then on. A frame
 * creates the root if that is still pending, tells the frame listeners the elapsed time, paints,
 * and lets submit replay the list `drawn` through the renderer. That renderer also serves other
 * windows through drawOnto. openWith has to run first, and showFrame does nothing while `running`
 * is false.
 */
#include "platform/display/Display.h"

#include <cstdlib>
#include <stdexcept>

#include "platform/device/Application.h"
#include "platform/display/TouchTracker.h"

namespace platform {

namespace {

[[noreturn]] void fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

// The hints come before SDL_InitSubSystem because SDL chooses its video driver there.
void startVideo() {
    // The string_view makes this a comparison of text, not of pointers. Systems other than Linux
    // count as having a screen.
    const bool hasScreen =
        SDL_GetPlatform() != std::string_view("Linux") || std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
    // Some desktops set this variable to `wayland` or `x11`, even for logins without a screen.
    if (!hasScreen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    // With these two hints off, SDL doesn't turn touches into extra mouse events or the reverse,
    // so one press isn't handled twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no display");
    // SDL may start text input by itself on desktops. Stopping it here means that typed text
    // arrives only after startTextInput.
    SDL_StopTextInput();
}

/// Phones show a launch screen until the first frame. On a desktop, the window stays hidden until then.
uint32_t windowFlags() {
    const std::string_view system = SDL_GetPlatform();
    const bool isPhone = system == "Android" || system == "iOS";
    return SDL_WINDOW_ALLOW_HIGHDPI | (isPhone ? SDL_WINDOW_FULLSCREEN : SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE);
}

/// Phones suspend the app right after these events, so they can't wait for the next pass of the loop.
int onSystemEvent(void*, SDL_Event* event) {
    // SDL calls an event watch while the event is being added, before handleInput could poll it.
    // The return value of a watch is ignored.
    const bool isResumed = event->type == SDL_APP_DIDENTERFOREGROUND,
               isSuspended = event->type == SDL_APP_WILLENTERBACKGROUND;
    if (isResumed || isSuspended) Loop::instance().runGuarded([&] { Application::instance().setActive(isResumed); });
    return 0;
}

}  // namespace

Display::Display() = default;

Display& Display::instance() {
    // Never destroyed: textures may outlive `main`.
    static Display* display = new Display;
    return *display;
}

void Display::openWith(std::function<std::shared_ptr<Sprite>()> makeRoot, double stageWidth, double stageHeight,
                       const Rectangle& viewPort) {
    startVideo();
    viewPortRect = viewPort;
    this->makeRoot = std::move(makeRoot);
    window = SDL_CreateWindow("Redivavizaz", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(screenSize().x),
                              int(screenSize().y), windowFlags());
    if (!window) fail("no window");
    // The pointer is cast to Window* before it becomes void*, because windowOf casts it back to
    // exactly that type. A Display* stored directly could point to a different address.
    SDL_SetWindowData(window, OWNER, static_cast<Window*>(this));
    // Without shown frames, the renderer stays null until submit or drawOnto needs it.
    if (showsFrames) openRenderer();

    openStage(stageWidth, stageHeight);
    SDL_AddEventWatch(onSystemEvent, nullptr);
    Loop::instance().callEveryPass(Loop::Phase::INPUT, this, &Display::handleInput);
    Loop::instance().callEveryPass(Loop::Phase::FRAME, this, &Display::showFrame);
}

// Also replaces an existing renderer. SDL frees a renderer's textures along with it, so
// TextureSource must learn of the new one before anything is drawn again.
void Display::openRenderer() {
    if (renderer) SDL_DestroyRenderer(renderer);
    renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE);
    if (!renderer) fail("no renderer");
    TextureSource::useRenderer(renderer);
}

void Display::start() {
    running = true;
    Loop::instance().pauseAnimation(false);
    // Restarting the clock here keeps the pause out of the seconds that the next frame reports to
    // its listeners.
    lastFrame = Loop::instance().sinceStart();
    if (ownStage) ownStage->markChanged();
}

void Display::stop() {
    if (touches) touches->cancel();
    running = false;
    Loop::instance().pauseAnimation(true);
}

// ---------------------------------------------------------------- input

void Display::handleInput() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        // Skip all but the last of several moves of the same finger.
        SDL_Event next;
        const bool isMove = event.type == SDL_MOUSEMOTION || event.type == SDL_FINGERMOTION;
        // Peeking leaves the next event in the queue. Only direct neighbours are merged, so with
        // move, move, release, move, the first move is dropped and the release keeps its place
        // between the other two.
        const bool hasNext = isMove && SDL_PeepEvents(&next, 1, SDL_PEEKEVENT, SDL_FIRSTEVENT, SDL_LASTEVENT) > 0;
        if (hasNext && next.type == event.type &&
            (event.type == SDL_MOUSEMOTION || next.tfinger.fingerId == event.tfinger.fingerId))
            continue;
        handleEvent(event);
    }
}

void Display::handleEvent(const SDL_Event& event) {
    const Turn turn;
    switch (event.type) {
        case SDL_QUIT:
            Loop::instance().exit();
            break;
        case SDL_WINDOWEVENT:
            if (Window* const its = windowOf(event.window.windowID)) its->handleWindowEvent(event.window);
            break;
        case SDL_RENDER_DEVICE_RESET:
        case SDL_RENDER_TARGETS_RESET:
            // The graphics card may have lost the contents of textures, so the renderer is rebuilt
            // and the stage is marked to be painted again.
            openRenderer();
            ownStage->markChanged();
            break;

        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
        case SDL_MOUSEMOTION:
            // SDL's button and motion events both have the window id in the same place, so reading
            // it through `motion` works for all three types.
            if (Window* const its = windowOf(event.motion.windowID)) its->handleMouse(event);
            break;
        case SDL_MOUSEWHEEL:
            if (Window* const its = windowOf(event.wheel.windowID)) its->handleWheel(event.wheel);
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            if (Window* const its = windowOf(event.tfinger.windowID)) its->handleFinger(event.tfinger);
            break;

        case SDL_KEYDOWN:
            // Keys and text aren't routed by window. Listeners of the Display get them whichever
            // window has the focus.
            dispatch(KEY_DOWN, {event.key.keysym.sym, event.key.keysym.mod});
            break;
        case SDL_TEXTINPUT:
            dispatch(TEXT_TYPED, event.text.text);
            break;
        default:
            break;
    }
}

Window* Display::windowOf(uint32_t id) {
    // Phones may omit the id, because they have only one window.
    if (id == 0) return this;
    SDL_Window* const known = SDL_GetWindowFromID(id);
    return known ? static_cast<Window*>(SDL_GetWindowData(known, OWNER)) : nullptr;
}

void Display::handleWindowEvent(const SDL_WindowEvent& event) {
    Window::handleWindowEvent(event);
    // The system sends a quit event only for the last window.
    if (event.event == SDL_WINDOWEVENT_CLOSE) Loop::instance().exit();
}

void Display::startTextInput(const Rectangle& onStage) {
    // Both corners are converted, rather than one corner and a size, so that the stage's scale
    // also applies to the width and height.
    const Point begin = toWindow({onStage.x, onStage.y}), end = toWindow({onStage.right(), onStage.bottom()});
    const SDL_Rect area{int(begin.x), int(begin.y), int(end.x - begin.x), int(end.y - begin.y)};
    SDL_SetTextInputRect(&area);
    SDL_StartTextInput();
}

void Display::stopTextInput() { SDL_StopTextInput(); }

// ---------------------------------------------------------------- frames

void Display::callEveryFrame(DisplayObject* listener) {
    // The lifetime is checked as well as the address, because a new object may be created where a
    // destroyed one was. An expired entry must not keep it from being registered.
    const bool isKnown = std::ranges::any_of(
        frameListeners, [&](const FrameListener& known) { return known.object == listener && !known.life.expired(); });
    if (!isKnown) frameListeners.push_back({listener, listener->lifetime()});
}

void Display::showFrame() {
    if (!running) return;
    const Turn turn;
    if (makeRoot) {
        // The exchange empties makeRoot before the call, so the root is created at most once. It
        // is stored before it joins the stage, so root() already works for code that runs while it
        // is being added.
        ownRoot = std::exchange(makeRoot, nullptr)();
        ownStage->addChild(ownRoot);
        dispatch(ROOT_CREATED);
    }
    const Duration now = Loop::instance().sinceStart();
    // Dividing by a million gives seconds: a count of 16,667 becomes 0.016667. The exchange stores
    // the new time for the next frame in the same step.
    notifyFrameListeners(double((now - std::exchange(lastFrame, now)).count()) / 1e6);
    dispatch(BEFORE_FRAME);
    // A minimised window is painted when it is restored.
    if (SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED) return;
    // paint comes first in the condition, so it also runs when frames aren't shown. A false result
    // means that nothing is submitted.
    if (!paint() || !showsFrames) return;
    submit();
    // Desktop windows are created hidden and appear here, once there is something to show. SDL
    // ignores the call for a window that is already visible.
    SDL_ShowWindow(window);
    SDL_RenderPresent(renderer);
}

void Display::notifyFrameListeners(double seconds) {
    if (frameListeners.empty()) return;
    // Iterates over a copy, because a handler may register more listeners and so reallocate the
    // vector. The lifetime is checked just before each dispatch, as an earlier handler may have
    // destroyed a later object.
    const auto current = frameListeners;
    for (const FrameListener& listener : current)
        if (!listener.life.expired() && listener.object->isOnStage)
            listener.object->dispatch(DisplayObject::ENTER_FRAME, seconds);
    // The lifetime must be tested first, since the pointer of an expired entry can't be followed.
    // Objects that are off the stage stay in the list as long as they have a listener.
    std::erase_if(frameListeners, [](const FrameListener& listener) {
        return listener.life.expired() || !listener.object->hasListener(DisplayObject::ENTER_FRAME);
    });
}

void Display::submit() {
    if (!renderer) openRenderer();
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    const Rectangle screen = screenIn({double(width), double(height)});
    const Point size = screenSize();
    // The output is measured in pixels, which can outnumber the window's units on dense screens. A
    // screen area 2400 pixels wide for a size of 1200 gives a scale of 2.
    const double scale = screen.width / size.x;
    SDL_RenderSetScale(renderer, float(scale), float(scale));
    // SDL multiplies the viewport by the scale, so the offset is divided by it first: at scale 2,
    // an offset of 100 pixels is passed as 50. The scale must therefore be set before the
    // viewport.
    const SDL_Rect area{int(screen.x / scale), int(screen.y / scale), int(size.x), int(size.y)};
    SDL_RenderSetViewport(renderer, &area);
    clearAndDraw(drawn);
}

void Display::clearAndDraw(const DrawList& list) {
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    // SDL clears the whole target regardless of the viewport, so the borders around the stage turn
    // black too.
    SDL_RenderClear(renderer);
    list.submitTo(renderer);
}

// Draws the current state again instead of relying on the last presented frame, whose buffer SDL
// leaves undefined. It sends no ENTER_FRAME and leaves lastFrame alone, so taking a picture
// doesn't advance animation.
Picture Display::picture() {
    dispatch(BEFORE_FRAME);
    paint();
    submit();
    // SDL reads only the viewport.
    SDL_RenderSetViewport(renderer, nullptr);
    Picture picture;
    SDL_GetRendererOutputSize(renderer, &picture.width, &picture.height);
    // Four bytes per pixel, in the order red, green, blue, alpha. The sides are converted before
    // multiplying, so the product isn't limited to the range of int.
    picture.pixels.resize(size_t(picture.width) * size_t(picture.height) * 4);
    if (SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, picture.pixels.data(), picture.width * 4) != 0)
        fail("the screen can't be read");
    return picture;
}

void Display::drawOnto(SDL_Surface& surface, const DrawList& list) {
    if (!renderer) openRenderer();
    SDL_Texture* const canvas =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, surface.w, surface.h);
    // The canvas is checked too, because SDL accepts a null texture as a request for the default
    // target, and the list would then be drawn into the main window.
    if (SDL_SetRenderTarget(renderer, canvas) == 0 && canvas) {
        clearAndDraw(list);
        SDL_RenderReadPixels(renderer, nullptr, surface.format->format, surface.pixels, surface.pitch);
        // SDL keeps the viewport and scale of the window while a texture is the target, and brings
        // them back here.
        SDL_SetRenderTarget(renderer, nullptr);
    }
    SDL_DestroyTexture(canvas);
}

}  // namespace platform
