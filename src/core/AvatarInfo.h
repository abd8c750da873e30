#pragma once

namespace core {

/// A picture that players can choose as their avatar.
struct AvatarInfo {
    std::string avatarID, avatarURL, avatarName;
};

}  // namespace core
