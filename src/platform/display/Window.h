#pragma once

#include "platform/display/Painter.h"
#include "platform/display/Stage.h"

namespace platform {

class Statistics;
class TouchTracker;

/// A window of the system, and the stage in it, fitted into a view port.
class Window : public EventDispatcher {
public:
    Stage* stage() const { return ownStage.get(); }
    /// Screen pixels a design point.
    double contentScaleFactor() const;
    const Rectangle& viewPort() const { return port; }
    void allowMultiTouch(bool allowed) { takesManyTouches = allowed; }
    /// Frames a second, draw calls and texture memory, at the top left over everything.
    void showStatistics(bool shown);
    /// What it shows now.
    virtual Picture picture() = 0;

    /// A touch as if a finger had made it, at a place on the stage.
    void touch(TouchPhase phase, const Point& position, int finger = 0);

protected:
    /// By which SDL's windows know theirs.
    static constexpr const char* OWNER = "owner";

    Window();
    ~Window() override;

    void openStage(double width, double height);
    /// Takes what the system tells of this window.
    virtual void takeWindowEvent(const SDL_WindowEvent& event);
    void takeMouse(const SDL_Event& event);
    void takeWheel(const SDL_MouseWheelEvent& event);
    void takeFinger(const SDL_TouchFingerEvent& event);

    /// Collects anew what the stage shows. False when nothing has changed.
    bool paint();
    Point screenSize() const { return {port.width + 2 * port.x, port.height + 2 * port.y}; }

    /// All windows stand still together.
    inline static bool running = true;

    SDL_Window* window = nullptr;
    Rectangle port;
    std::shared_ptr<Stage> ownStage;
    std::unique_ptr<TouchTracker> touches;
    DrawList drawn;

private:
    friend class Display;

    /// From the window's own points.
    Point mouseOnStage(double x, double y) const;
    /// From shares of the window's size.
    Point toStage(double x, double y) const;
    bool hasChanged() const;

    std::shared_ptr<Statistics> statistics;
    uint32_t drawnLast = 0;
    bool takesManyTouches = false;
};

}  // namespace platform
