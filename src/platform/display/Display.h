#pragma once

#include "platform/display/Stage.h"
#include "platform/display/Texture.h"

namespace platform {

/// The window and the stage in it, fitted into a view port. One for the whole run. Where there is no
/// screen it draws off-screen.
class Display : public EventDispatcher {
public:
    static constexpr EventType<> ROOT_CREATED{"rootCreated"};

    static Display& instance();

    /// Opens the window and the stage. The root is made and put on the stage in the next pass.
    template <class Root>
    void open(double stageWidth, double stageHeight, const Rectangle& viewPort) {
        openWith([]() -> std::shared_ptr<Sprite> { return make<Root>(); }, stageWidth, stageHeight, viewPort);
    }

    /// Logic, touches, animation and drawing go on, or stand still.
    void start();
    void stop();

    Stage* stage() const;
    Sprite* root() const;
    /// Screen pixels a design point.
    double contentScaleFactor() const;
    void showStatistics(bool shown);
    void allowMultiTouch(bool allowed);

    /// What the screen shows now.
    Picture picture();
    /// A touch as if a finger had made it, at a place on the stage.
    void touch(TouchPhase phase, const Point& position, int finger = 0);

private:
    void openWith(std::function<std::shared_ptr<Sprite>()> makeRoot, double stageWidth, double stageHeight,
                  const Rectangle& viewPort);
};

}  // namespace platform
