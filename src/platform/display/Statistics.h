#pragma once

#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"

namespace platform {

/// What engineers want to see while the app runs: passes of the loop a second, calls to the graphics card
/// in the last frame, and the memory that its textures take.
class Statistics : public Sprite {
public:
    Statistics();

    void countPass(size_t drawCalls);

private:
    std::shared_ptr<TextField> text;
    Duration since{0};
    int passes = 0;
};

}  // namespace platform
