#pragma once

#include "platform/display/Stage.h"

namespace platform::controls {

/// Shows objects in the middle of the stage, in front of everything else.
class PopUps {
public:
    /// Blocks touches on the objects behind the pop-up. `onOutside` is called for a tap outside of it.
    static void show(Stage& stage, std::shared_ptr<DisplayObject> popUp, std::function<void()> onOutside = nullptr);
    static void close(DisplayObject* popUp);
    static bool isOpen(const DisplayObject* popUp);
};

}  // namespace platform::controls
