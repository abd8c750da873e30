#include "platform/display/Display.h"

#include <cstdlib>
#include <stdexcept>

#include "platform/device/Application.h"

namespace platform {

namespace {

constexpr int MOUSE = 0;

[[noreturn]] void fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

/// Without a screen the card draws into memory; without a card the processor does.
void startVideo() {
    const bool hasScreen = std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
    if (!hasScreen && !std::getenv("SDL_VIDEODRIVER")) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no display");
}

}  // namespace

Display& Display::instance() {
    // Never destroyed: textures may outlive main.
    static Display* display = new Display;
    return *display;
}

void Display::openWith(std::function<std::shared_ptr<Sprite>()> makeRoot, double stageWidth, double stageHeight,
                       const Rectangle& viewPort) {
    startVideo();
    port = viewPort;
    this->makeRoot = std::move(makeRoot);
    const int width = int(std::lround(port.width + 2 * port.x)), height = int(std::lround(port.height + 2 * port.y));
    window = SDL_CreateWindow("Redivavizaz", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, 0);
    if (!window) fail("no window");
    renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    if (!renderer) renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
    if (!renderer) fail("no renderer");

    ownStage = make<Stage>(stageWidth, stageHeight);
    ownStage->enterStage();
    Loop::instance().everyPass(Loop::Phase::INPUT, this, &Display::takeInput);
    Loop::instance().everyPass(Loop::Phase::FRAME, this, &Display::showFrame);
}

double Display::contentScaleFactor() const { return ownStage ? port.width / ownStage->stageWidth() : 1; }

void Display::start() {
    running = true;
    Loop::instance().pauseAnimation(false);
    if (ownStage) ownStage->changed();
}

void Display::stop() {
    running = false;
    Loop::instance().pauseAnimation(true);
    fingers.clear();
}

// ---------------------------------------------------------------- input

void Display::takeInput() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) takeEvent(event);
}

void Display::takeEvent(const SDL_Event& event) {
    const Turn turn;
    const auto key = [&] { return KeyPress{event.key.keysym.sym, event.key.keysym.mod, event.key.repeat != 0}; };
    switch (event.type) {
        case SDL_QUIT:
            Loop::instance().exit();
            break;
        case SDL_RENDER_DEVICE_RESET:
            TextureSource::forgetAll();
            [[fallthrough]];
        case SDL_RENDER_TARGETS_RESET:
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) Application::instance().setActive(true);
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Application::instance().setActive(false);
            ownStage->changed();
            break;

        case SDL_MOUSEBUTTONDOWN:
            touch(TouchPhase::BEGAN, toStage(event.button.x, event.button.y), MOUSE);
            break;
        case SDL_MOUSEBUTTONUP:
            touch(TouchPhase::ENDED, toStage(event.button.x, event.button.y), MOUSE);
            break;
        case SDL_MOUSEMOTION:
            touch(event.motion.state ? TouchPhase::MOVED : TouchPhase::HOVER, toStage(event.motion.x, event.motion.y),
                  MOUSE);
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: {
            const TouchPhase phase = event.type == SDL_FINGERDOWN ? TouchPhase::BEGAN
                                     : event.type == SDL_FINGERUP ? TouchPhase::ENDED
                                                                  : TouchPhase::MOVED;
            int width = 0, height = 0;
            SDL_GetWindowSize(window, &width, &height);
            const int finger = 1 + int(event.tfinger.fingerId % 1'000'000);
            touch(phase, toStage(event.tfinger.x * width, event.tfinger.y * height), finger);
            break;
        }

        case SDL_KEYDOWN:
            dispatch(KEY_DOWN, key());
            break;
        case SDL_KEYUP:
            dispatch(KEY_UP, key());
            break;
        case SDL_TEXTINPUT:
            dispatch(TEXT_TYPED, event.text.text);
            break;
        case SDL_TEXTEDITING:
            dispatch(TEXT_COMPOSED, event.edit.text);
            break;
        default:
            break;
    }
}

Point Display::toStage(double pixelX, double pixelY) const {
    return {(pixelX - port.x) / contentScaleFactor(), (pixelY - port.y) / contentScaleFactor()};
}

void Display::touch(TouchPhase phase, const Point& position, int finger) {
    if (!running || !ownStage) return;
    const Turn turn;
    auto known = std::ranges::find(fingers, finger, [](const Finger& f) { return f.touch.id; });
    const bool isPressed = known != fingers.end() && known->touch.phase != TouchPhase::HOVER;
    if (phase != TouchPhase::BEGAN && phase != TouchPhase::HOVER && !isPressed) return;
    if (phase == TouchPhase::BEGAN && !takesManyTouches && std::ranges::any_of(fingers, [&](const Finger& other) {
            return other.touch.id != finger && other.touch.phase != TouchPhase::HOVER;
        }))
        return;

    if (known == fingers.end()) {
        fingers.push_back({{finger, phase, position, position}, {}});
        known = std::prev(fingers.end());
    }
    for (Finger& other : fingers)
        if (other.touch.id != finger && other.touch.phase != TouchPhase::HOVER)
            other.touch.phase = TouchPhase::STATIONARY;

    Touch& current = known->touch;
    current.phase = phase;
    current.previousPosition = current.position;
    current.position = position;
    if (phase == TouchPhase::BEGAN || phase == TouchPhase::HOVER) {
        DisplayObject* const before = known->target.expired() ? nullptr : current.target;
        DisplayObject* const hit = ownStage->hitTest(position);
        current.target = hit ? hit : ownStage.get();
        known->target = current.target->lifeline();
        // Whoever a pointer has just left learns it from a notification without a touch on it.
        if (before && before != current.target) before->dispatchBubbling(DisplayObject::TOUCH, {{current}});
        showCursorOver(current.target);
    }
    notify(*known);
    if (phase == TouchPhase::ENDED)
        std::erase_if(fingers, [&](const Finger& ended) { return ended.touch.id == finger; });
}

void Display::notify(Finger& finger) {
    TouchEvent event;
    for (Finger& current : fingers) {
        if (current.target.expired()) {
            current.touch.target = ownStage.get();
            current.target = ownStage->lifeline();
        }
        event.touches.push_back(current.touch);
    }
    DisplayObject* const target = finger.touch.target;
    target->dispatchBubbling(DisplayObject::TOUCH, event);
    // The stage hears every touch, also when its object was taken off meanwhile.
    if (!ownStage->contains(target)) ownStage->dispatch(DisplayObject::TOUCH, event);
}

void Display::showCursorOver(const DisplayObject* object) {
    while (object && !object->handCursor) object = object->container;
    const bool wantsHand = object != nullptr;
    if (wantsHand == showsHand) return;
    showsHand = wantsHand;
    static SDL_Cursor* const hand = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND);
    SDL_SetCursor(wantsHand ? hand : SDL_GetDefaultCursor());
}

void Display::startTextInput(const Rectangle& onStage) {
    const double scale = contentScaleFactor();
    const SDL_Rect area{int(port.x + onStage.x * scale), int(port.y + onStage.y * scale), int(onStage.width * scale),
                        int(onStage.height * scale)};
    SDL_SetTextInputRect(&area);
    SDL_StartTextInput();
}

void Display::stopTextInput() { SDL_StopTextInput(); }

// ---------------------------------------------------------------- frames

void Display::callEveryFrame(DisplayObject* listener) {
    const bool isKnown = std::ranges::any_of(
        frameListeners, [&](const FrameListener& known) { return known.object == listener && !known.life.expired(); });
    if (!isKnown) frameListeners.push_back({listener, listener->lifeline()});
}

void Display::showFrame() {
    if (!running) return;
    if (makeRoot) {
        ownRoot = std::exchange(makeRoot, nullptr)();
        ownStage->addChild(ownRoot);
        dispatch(ROOT_CREATED);
    }
    const Duration now = Loop::instance().sinceStart();
    notifyFrameListeners(double((now - std::exchange(lastFrame, now)).count()) / 1e6);
    dispatch(BEFORE_FRAME);
    if (ownStage->changedIn == frame) draw();
}

void Display::notifyFrameListeners(double seconds) {
    const auto current = frameListeners;
    for (const FrameListener& listener : current)
        if (!listener.life.expired() && listener.object->isOnStage)
            listener.object->dispatch(DisplayObject::ENTER_FRAME, seconds);
    std::erase_if(frameListeners, [](const FrameListener& listener) {
        return listener.life.expired() || !listener.object->hasListener(DisplayObject::ENTER_FRAME);
    });
}

void Display::draw() {
    const double scale = contentScaleFactor();
    drawn.clear();
    Painter painter(drawn, {scale, 0, 0, scale, port.x, port.y});
    {
        const Painter::Inside inside(painter, Rectangle{0, 0, ownStage->stageWidth(), ownStage->stageHeight()});
        ownStage->drawWithin(painter);
    }
    ++frame;
    submit();
    SDL_RenderPresent(renderer);
}

void Display::submit() {
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    drawn.submitTo(renderer);
}

Picture Display::picture() {
    dispatch(BEFORE_FRAME);
    if (ownStage->changedIn == frame) draw();
    submit();
    Picture picture;
    SDL_GetRendererOutputSize(renderer, &picture.width, &picture.height);
    picture.pixels.resize(size_t(picture.width) * size_t(picture.height) * 4);
    if (SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, picture.pixels.data(), picture.width * 4) != 0)
        fail("the screen can't be read");
    return picture;
}

}  // namespace platform
