#pragma once

#include "platform/display/Painter.h"
#include "platform/display/Stage.h"

namespace platform {

class Statistics;
class TouchTracker;

/// A system window with a stage, which is scaled to fit into the viewport.
class Window : public EventDispatcher {
public:
    Stage* stage() const { return ownStage.get(); }
    /// Screen pixels per design point.
    double contentScaleFactor() const;
    const Rectangle& viewPort() const { return viewPortRect; }
    void allowMultiTouch(bool allowed) { isMultiTouchAllowed = allowed; }
    /// Shows frames per second and texture memory in the top left corner.
    void showStatistics(bool shown);
    /// A screenshot of the current content.
    virtual Picture picture() = 0;

    /// Simulates a touch at a position on the stage.
    void touch(TouchPhase phase, const Point& position, int finger = 0);

protected:
    /// The key under which an SDL window stores a pointer to its `Window`.
    static constexpr const char* OWNER = "owner";

    Window();
    ~Window() override;

    void openStage(double width, double height);
    virtual void handleWindowEvent(const SDL_WindowEvent& event);
    void handleMouse(const SDL_Event& event);
    void handleWheel(const SDL_MouseWheelEvent& event);
    void handleFinger(const SDL_TouchFingerEvent& event);

    /// Rebuilds the draw list. Returns false if nothing has changed.
    bool paint();
    Point screenSize() const {
        return {std::round(viewPortRect.width + 2 * viewPortRect.x),
                std::round(viewPortRect.height + 2 * viewPortRect.y)};
    }
    /// The part of a window that shows the screen: as large as possible, and in the middle.
    Rectangle screenIn(const Point& available) const;

    /// Shared, because all windows are paused together.
    inline static bool running = true;

    SDL_Window* window = nullptr;
    Rectangle viewPortRect;
    std::shared_ptr<Stage> ownStage;
    std::unique_ptr<TouchTracker> touches;
    DrawList drawn;

private:
    friend class Display;

    Point windowSize() const;
    /// Conversions between window and stage coordinates.
    Point toStage(const Point& inWindow) const;
    Point toWindow(const Point& onStage) const;
    bool hasChanged() const;

    std::shared_ptr<Statistics> statistics;
    uint32_t drawnLast = 0;
    bool isMultiTouchAllowed = false;
};

}  // namespace platform
