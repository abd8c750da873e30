#pragma once

#include "platform/display/Sprite.h"
#include "poker/PokerConfig.h"

namespace poker {

/// At a full table, a place in the line for the next free seat.
class ControlsWaitList : public Sprite {
public:
    explicit ControlsWaitList(PokerConfig&) { setVisible(false); }

    void show() {}
    void hide() {}
};

}  // namespace poker
