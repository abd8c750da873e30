#pragma once

#include "platform/display/Quad.h"
#include "widgets/MovieButton.h"

namespace widgets {

/// Shows an avatar in a picture or button with the texture sequence "avatar_". Ids are numbers that start at 1. An
/// invalid id has no effect; one that is too large shows the first picture.
void showAvatar(MovieClip& picture, const std::string& avatarID);
void showAvatar(MovieButton& button, const std::string& avatarID);

/// Adds a frame behind an avatar, larger by `edge` on each side. The avatar must be in its final position.
std::shared_ptr<Quad> addAvatarFrame(DisplayObject& avatar, double edge, Color color);

}  // namespace widgets
