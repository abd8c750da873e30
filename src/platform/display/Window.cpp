#include "platform/display/Window.h"

#include "platform/device/Application.h"
#include "platform/display/Statistics.h"
#include "platform/display/TouchTracker.h"

namespace platform {

namespace {

constexpr int MOUSE = 0;

TouchPhase phaseOf(uint32_t eventType) {
    const bool begins = eventType == SDL_MOUSEBUTTONDOWN || eventType == SDL_FINGERDOWN;
    const bool ends = eventType == SDL_MOUSEBUTTONUP || eventType == SDL_FINGERUP;
    return begins ? TouchPhase::BEGAN : ends ? TouchPhase::ENDED : TouchPhase::MOVED;
}

}  // namespace

Window::Window() = default;
Window::~Window() = default;

void Window::openStage(double width, double height) {
    ownStage = make<Stage>(width, height);
    ownStage->enterStage();
    touches = std::make_unique<TouchTracker>(*ownStage);
}

double Window::contentScaleFactor() const { return ownStage ? viewPortRect.width / ownStage->stageWidth() : 1; }

// ---------------------------------------------------------------- input

void Window::handleWindowEvent(const SDL_WindowEvent& event) {
    const SDL_Window* const focused = SDL_GetKeyboardFocus();
    switch (event.event) {
        case SDL_WINDOWEVENT_EXPOSED:
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            ownStage->markChanged();
            break;
        case SDL_WINDOWEVENT_LEAVE:
            touch(TouchPhase::HOVER, {-1, -1}, MOUSE);
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            // The player may have switched to another window of the app.
            Application::instance().setActive(focused && focused != window);
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            Application::instance().setActive(true);
            break;
        default:
            break;
    }
}

void Window::handleMouse(const SDL_Event& event) {
    const bool isMove = event.type == SDL_MOUSEMOTION, isPressed = (event.motion.state & SDL_BUTTON_LMASK) != 0;
    if (!isMove && event.button.button != SDL_BUTTON_LEFT) return;
    const Point place = isMove ? Point{double(event.motion.x), double(event.motion.y)}
                               : Point{double(event.button.x), double(event.button.y)};
    touch(isMove && !isPressed ? TouchPhase::HOVER : phaseOf(event.type), toStage(place), MOUSE);
}

void Window::handleWheel(const SDL_MouseWheelEvent& event) {
    constexpr double POINTS_PER_NOTCH = 60;
    // A list scrolls either down or sideways, so it follows both directions.
    const double notches = event.preciseY - event.preciseX;
    const Point place = toStage({double(event.mouseX), double(event.mouseY)});
    DisplayObject* const hit = ownStage->hitTest(place);
    (hit ? hit : ownStage.get())->dispatchBubbling(Stage::WHEEL_TURNED, {place, notches * POINTS_PER_NOTCH});
}

void Window::handleFinger(const SDL_TouchFingerEvent& event) {
    const Point size = windowSize();
    touch(phaseOf(event.type), toStage({event.x * size.x, event.y * size.y}), 1 + int(event.fingerId % 1'000'000));
}

Point Window::windowSize() const {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    return {double(width), double(height)};
}

Point Window::toStage(const Point& inWindow) const {
    const Rectangle screen = screenIn(windowSize());
    const Point onScreen = (inWindow - Point{screen.x, screen.y}) * (screenSize().x / screen.width);
    return (onScreen - Point{viewPortRect.x, viewPortRect.y}) * (1 / contentScaleFactor());
}

Point Window::toWindow(const Point& onStage) const {
    const Rectangle screen = screenIn(windowSize());
    const Point onScreen = onStage * contentScaleFactor() + Point{viewPortRect.x, viewPortRect.y};
    return onScreen * (screen.width / screenSize().x) + Point{screen.x, screen.y};
}

void Window::touch(TouchPhase phase, const Point& position, int finger) {
    if (running && touches) touches->handleTouch(phase, position, finger, isMultiTouchAllowed);
}

// ---------------------------------------------------------------- painting

Rectangle Window::screenIn(const Point& available) const {
    const Point screen = screenSize();
    const double scale = std::min(available.x / screen.x, available.y / screen.y);
    const Point size = screen * scale, place = (available - size) * 0.5;
    return {place.x, place.y, size.x, size.y};
}

void Window::showStatistics(bool shown) {
    statistics = shown ? make<Statistics>() : nullptr;
    if (ownStage) ownStage->markChanged();
}

bool Window::hasChanged() const {
    return ownStage->changedFor > drawnLast || (statistics && statistics->changedFor > drawnLast);
}

bool Window::paint() {
    if (statistics) statistics->countPass();
    if (!hasChanged()) return false;
    const double scale = contentScaleFactor();
    drawn.clear();
    Painter painter(drawn, {scale, 0, 0, scale, viewPortRect.x, viewPortRect.y});
    ownStage->render(painter);
    if (statistics) statistics->render(painter);
    drawnLast = DisplayObject::nextPainting++;
    return true;
}

}  // namespace platform
