#pragma once

#include "platform/display/Window.h"

namespace platform {

/// An additional window with the system's frame. Its stage has the size of the window. The app's main renderer draws
/// it, so both can share textures.
class NativeWindow : public Window {
public:
    static constexpr EventType<> ACTIVATED{"activated"};
    /// The player is resizing the window to this size. It keeps its old size unless a listener calls `resize`.
    static constexpr EventType<Point> RESIZING{"resizing"};
    /// The window was minimised and is visible again.
    static constexpr EventType<> RESTORED{"restored"};

    /// Sizes and position are those of the content, without the frame. The system's close button has no effect: a
    /// window closes when it is destroyed.
    NativeWindow(const std::string& title, const Rectangle& area, const Point& minSize);
    ~NativeWindow() override;

    std::string title() const { return SDL_GetWindowTitle(window); }
    void setTitle(const std::string& title) { SDL_SetWindowTitle(window, title.c_str()); }
    void resize(double width, double height);

    void minimize() { SDL_MinimizeWindow(window); }
    void restore() { SDL_RestoreWindow(window); }
    /// Brings the window to the front.
    void raise() { SDL_RaiseWindow(window); }

    Picture picture() override;

private:
    void handleWindowEvent(const SDL_WindowEvent& event) override;
    void showFrame();
};

}  // namespace platform
