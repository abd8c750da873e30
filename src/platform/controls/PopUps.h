#pragma once

#include "platform/display/Stage.h"

namespace platform::controls {

/// Shows something in the middle of a stage, above all else, until it is taken away.
class PopUps {
public:
    /// What lies below takes no touches; `onOutside` is called when the player taps beside the pop-up.
    static void show(Stage& stage, std::shared_ptr<DisplayObject> popUp, std::function<void()> onOutside = nullptr);
    static void close(DisplayObject* popUp);
    static bool isOpen(const DisplayObject* popUp);
};

}  // namespace platform::controls
