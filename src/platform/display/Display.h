#pragma once

#include "platform/display/Painter.h"
#include "platform/display/Stage.h"
#include "platform/display/Texture.h"

namespace platform {

class Statistics;
class TouchTracker;

/// A key of a keyboard: SDL's key code and modifiers.
struct KeyPress {
    int key = 0;
    int modifiers = 0;
    bool isRepeat = false;
};

/// The window and the stage in it, fitted into a view port. One for the whole run. Where there is no
/// screen it draws off-screen; so it does when the environment's `SDL_VIDEODRIVER` is `offscreen`.
class Display : public EventDispatcher {
public:
    static constexpr EventType<> ROOT_CREATED{"rootCreated"};
    /// The last moment at which something can change what the coming frame shows.
    static constexpr EventType<> BEFORE_FRAME{"beforeFrame"};
    static constexpr EventType<KeyPress> KEY_DOWN{"keyDown"};
    static constexpr EventType<KeyPress> KEY_UP{"keyUp"};
    /// Letters as the system's text input makes them, and those still being composed.
    static constexpr EventType<std::string> TEXT_TYPED{"textTyped"};
    static constexpr EventType<std::string> TEXT_COMPOSED{"textComposed"};

    static Display& instance();

    /// Opens a window of so many pixels, and the stage in it. The root is made and put on the stage in
    /// the next pass.
    template <class Root>
    void open(double stageWidth, double stageHeight, const Rectangle& viewPort) {
        openWith([]() -> std::shared_ptr<Sprite> { return make<Root>(); }, stageWidth, stageHeight, viewPort);
    }

    /// Logic, touches, animation and drawing go on, or stand still. A touch that `stop` finds in progress
    /// ends there, and presses nothing.
    void start();
    void stop();
    bool isRunning() const { return running; }

    Stage* stage() const { return ownStage.get(); }
    Sprite* root() const { return ownRoot.get(); }
    /// Screen pixels a design point.
    double contentScaleFactor() const;
    const Rectangle& viewPort() const { return port; }
    void allowMultiTouch(bool allowed) { takesManyTouches = allowed; }
    /// Keeps the pictures that the graphics card shows in main memory, too, for the card may lose them.
    void recoverLostTextures(bool recover) { TextureSource::keepPixels(recover); }
    /// Frames a second, draw calls and texture memory, at the top left over everything.
    void showStatistics(bool shown);

    /// Whether frames go to the graphics card. Where nobody looks, it isn't even opened before `picture` needs it.
    void showFrames(bool shown) { showsFrames = shown; }
    /// What the screen shows now.
    Picture picture();
    /// A touch as if a finger had made it, at a place on the stage.
    void touch(TouchPhase phase, const Point& position, int finger = 0);
    /// Typing, as if on the system's keyboard.
    void type(const std::string& text) { dispatch(TEXT_TYPED, text); }
    void press(const KeyPress& key) { dispatch(KEY_DOWN, key); }

    /// Opens the system's keyboard where there is one, and keeps this part of the stage in sight.
    void startTextInput(const Rectangle& onStage);
    void stopTextInput();

    void callEveryFrame(DisplayObject* listener);

private:
    struct FrameListener {
        DisplayObject* object;
        std::weak_ptr<const void> life;
    };

    Display();

    void openWith(std::function<std::shared_ptr<Sprite>()> makeRoot, double stageWidth, double stageHeight,
                  const Rectangle& viewPort);
    void openRenderer();

    void takeInput();
    void takeEvent(const SDL_Event& event);
    void takeWindowEvent(const SDL_WindowEvent& event);
    void takeMouse(TouchPhase phase, int x, int y);
    void takeFinger(TouchPhase phase, const SDL_TouchFingerEvent& event);
    /// From shares of the window's size.
    Point toStage(double x, double y) const;
    Point screenSize() const { return {port.width + 2 * port.x, port.height + 2 * port.y}; }

    void showFrame();
    void notifyFrameListeners(double seconds);
    bool hasChanged() const;
    void draw();
    void submit();

    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    std::shared_ptr<Stage> ownStage;
    std::shared_ptr<Sprite> ownRoot;
    std::function<std::shared_ptr<Sprite>()> makeRoot;
    std::unique_ptr<TouchTracker> touches;
    std::shared_ptr<Statistics> statistics;
    Rectangle port;
    DrawList drawn;
    uint32_t drawnLast = 0;
    Duration lastFrame{0};
    bool running = true;
    bool showsFrames = true;
    bool takesManyTouches = false;
    std::vector<FrameListener> frameListeners;
};

}  // namespace platform
