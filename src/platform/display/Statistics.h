#pragma once

#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"

namespace platform {

/// A debug display of the loop's passes per second and the texture memory.
class Statistics : public Sprite {
public:
    Statistics();

    void countPass();

private:
    std::shared_ptr<TextField> text;
    Duration since{0};
    int passes = 0;
};

}  // namespace platform
