#pragma once

#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"

namespace lobby {

/// The server's time, and how long the player has been online. A device whose clock went backwards could cheat with
/// it: its player is logged out.
class VozudiServerStatus : public Sprite {
public:
    void startOnlineClock();
    void onLogoutComplete();

protected:
    void build() override;

private:
    std::shared_ptr<TextField> addLine(double y, const char* text);
    void show(TextField& line, const std::string& text);

    std::shared_ptr<TextField> txtServerTime, txtOnlineTime;
};

}  // namespace lobby
