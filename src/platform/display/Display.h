#pragma once

#include "platform/display/Texture.h"
#include "platform/display/Window.h"

namespace platform {

/// A key of a keyboard: SDL's key code and modifiers.
struct KeyPress {
    int key = 0;
    int modifiers = 0;
};

/// The app's main window, including input and rendering. Exists once. Draws off-screen if there is no screen, or if the
/// environment variable `SDL_VIDEODRIVER` is `offscreen`.
class Display : public Window {
public:
    static constexpr EventType<> ROOT_CREATED{"rootCreated"};
    /// The last chance to change what the next frame shows.
    static constexpr EventType<> BEFORE_FRAME{"beforeFrame"};
    static constexpr EventType<KeyPress> KEY_DOWN{"keyDown"};
    /// Text from the system's text input.
    static constexpr EventType<std::string> TEXT_TYPED{"textTyped"};

    static Display& instance();

    /// Opens a window of this size in pixels, with a stage. The root is created in the next pass.
    template <class Root>
    void open(double stageWidth, double stageHeight, const Rectangle& viewPort) {
        openWith([]() -> std::shared_ptr<Sprite> { return make<Root>(); }, stageWidth, stageHeight, viewPort);
    }

    /// Resume or pause logic, touches, animation and drawing. `stop` cancels active touches without pressing anything.
    void start();
    void stop();
    bool isRunning() const { return running; }

    Sprite* root() const { return ownRoot.get(); }
    /// Whether pixels that can't be loaded again stay in main memory, because the graphics card may lose them.
    void recoverLostTextures(bool recover) { TextureSource::keepPixels(recover); }

    /// Whether frames are sent to the graphics card. If not, the renderer is created only when `picture` needs it.
    void showFrames(bool shown) { showsFrames = shown; }
    bool areFramesShown() const { return showsFrames; }
    Picture picture() override;
    /// Renders a frame of another window. One renderer draws all windows, so they can share textures.
    void drawOnto(SDL_Surface& surface, const DrawList& list);
    /// Simulates text input and key presses.
    void type(const std::string& text) { dispatch(TEXT_TYPED, text); }
    void press(const KeyPress& key) { dispatch(KEY_DOWN, key); }

    /// Opens the on-screen keyboard if there is one, and keeps this area of the stage visible.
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

    void handleInput();
    void handleEvent(const SDL_Event& event);
    void handleWindowEvent(const SDL_WindowEvent& event) override;
    /// Null if the window was closed after the event was created.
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
