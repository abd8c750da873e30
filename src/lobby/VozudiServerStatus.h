#pragma once

#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"

namespace lobby {

/// The server time and the player's time online. If the device's clock goes backwards, the player is logged out,
/// because this could be an attempt to cheat.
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
