#pragma once

#include "platform/display/Quad.h"
#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"

namespace shell {

/// A strip over a game with the server's time, and how long the player has been online. Editions whose lobby has no
/// room for them need it.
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
