#pragma once

#include <string>

namespace core {

/// One of the pictures that a player can choose to be shown with.
struct AvatarInfo {
    std::string avatarID, avatarURL, avatarName;
};

}  // namespace core
