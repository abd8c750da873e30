#pragma once

#include "platform/display/Texture.h"
#include "platform/display/Window.h"

namespace platform {

/// A key of a keyboard: SDL's key code and modifiers.
struct KeyPress {
    int key = 0;
    int modifiers = 0;
    bool isRepeat = false;
};

/// The app's window, and all that it takes to show something. One for the whole run. Where there is no
/// screen it draws off-screen; so it does when the environment's `SDL_VIDEODRIVER` is `offscreen`.
class Display : public Window {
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

    Sprite* root() const { return ownRoot.get(); }
    /// Keeps the pictures that the graphics card shows in main memory, too, for the card may lose them.
    void recoverLostTextures(bool recover) { TextureSource::keepPixels(recover); }

    /// Whether frames go to the graphics card. Where nobody looks, it isn't even opened before `picture` needs it.
    void showFrames(bool shown) { showsFrames = shown; }
    bool areFramesShown() const { return showsFrames; }
    Picture picture() override;
    /// Draws for another window: the pictures are on the card already.
    void drawOnto(SDL_Surface& surface, const DrawList& list);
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
    void takeWindowEvent(const SDL_WindowEvent& event) override;
    /// Null when it has been closed since the system spoke of it.
    Window* windowOf(uint32_t id);

    void showFrame();
    void notifyFrameListeners(double seconds);
    void submit();
    void clearAndDraw(const DrawList& list);

    SDL_Renderer* renderer = nullptr;
    std::shared_ptr<Sprite> ownRoot;
    std::function<std::shared_ptr<Sprite>()> makeRoot;
    Duration lastFrame{0};
    bool showsFrames = true;
    std::vector<FrameListener> frameListeners;
};

}  // namespace platform
