#pragma once

#include <deque>

#include "platform/display/Painter.h"
#include "platform/display/Stage.h"
#include "platform/display/Texture.h"

namespace platform {

/// A key of a keyboard: SDL's key code and modifiers.
struct KeyPress {
    int key = 0;
    int modifiers = 0;
    bool isRepeat = false;
};

/// The window and the stage in it, fitted into a view port. One for the whole run. Where there is no
/// screen it draws off-screen.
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

    /// Logic, touches, animation and drawing go on, or stand still.
    void start();
    void stop();
    bool isRunning() const { return running; }

    Stage* stage() const { return ownStage.get(); }
    Sprite* root() const { return ownRoot.get(); }
    /// Screen pixels a design point.
    double contentScaleFactor() const;
    const Rectangle& viewPort() const { return port; }
    void allowMultiTouch(bool allowed) { takesManyTouches = allowed; }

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

    /// The number of the next frame to be drawn; display objects note in which they changed.
    static uint32_t comingFrame() { return frame; }
    void callEveryFrame(DisplayObject* listener);

private:
    /// A touch between two notifications, and what keeps it from calling an object that is gone.
    struct Finger {
        Touch touch;
        std::weak_ptr<const void> target;
    };
    struct FrameListener {
        DisplayObject* object;
        std::weak_ptr<const void> life;
    };

    Display() = default;

    void openWith(std::function<std::shared_ptr<Sprite>()> makeRoot, double stageWidth, double stageHeight,
                  const Rectangle& viewPort);
    void takeInput();
    void takeEvent(const SDL_Event& event);
    Point toStage(double pixelX, double pixelY) const;
    void notify(Finger& finger);
    void showCursorOver(const DisplayObject* object);
    void showFrame();
    void notifyFrameListeners(double seconds);
    void draw();
    void submit();

    inline static uint32_t frame = 1;

    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    std::shared_ptr<Stage> ownStage;
    std::shared_ptr<Sprite> ownRoot;
    std::function<std::shared_ptr<Sprite>()> makeRoot;
    Rectangle port;
    DrawList drawn;
    uint32_t drawnFrame = 0;
    Duration lastFrame{0};
    bool showsHand = false;
    bool running = true;
    bool takesManyTouches = false;
    std::deque<Finger> fingers;
    std::vector<FrameListener> frameListeners;
};

}  // namespace platform
