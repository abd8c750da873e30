#pragma once

#include "platform/display/Quad.h"
#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"

namespace shell {

/// A strip in front of a game with the server's time and the time that the player has been online. This edition doesn't
/// show it.
class SessionInfo : public Sprite {
protected:
    void build() override;

private:
    void update();

    std::shared_ptr<Quad> background;
    std::shared_ptr<TextField> text;
    std::string strTime, strTimeOnline;
};

}  // namespace shell
