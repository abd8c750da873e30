#pragma once

#include "platform/display/Window.h"

namespace platform {

/// A window beside the app's own, in the system's frame. Its stage has the window's size. The app's one renderer
/// draws it, so it shows the same pictures and letters as every other.
class NativeWindow : public Window {
public:
    static constexpr EventType<> ACTIVATED{"activated"};
    /// The player pulls at its border, to that size. It takes the one that a listener gives it, else it keeps its own.
    static constexpr EventType<Point> RESIZING{"resizing"};
    /// It was minimised, and is to be seen again.
    static constexpr EventType<> RESTORED{"restored"};

    /// Sizes and place are those of what it shows, without the frame. The system's close button does nothing: a window
    /// closes when it is let go.
    NativeWindow(const std::string& title, const Rectangle& place, const Point& leastSize);
    ~NativeWindow() override;

    std::string title() const { return SDL_GetWindowTitle(window); }
    void setTitle(const std::string& title) { SDL_SetWindowTitle(window, title.c_str()); }
    void resize(double width, double height);

    void minimize() { SDL_MinimizeWindow(window); }
    void restore() { SDL_RestoreWindow(window); }
    /// Before all others.
    void raise() { SDL_RaiseWindow(window); }

    Picture picture() override;

private:
    void takeWindowEvent(const SDL_WindowEvent& event) override;
    void showFrame();
};

}  // namespace platform
