#pragma once

#include "platform/display/Quad.h"
#include "widgets/MovieButton.h"

namespace widgets {

/// Shows a player's avatar in a picture or button of the sequence "avatar_", whose pictures the ids count from 1. An id
/// that is none leaves the picture that is there; one beyond the last shows the first.
void showAvatar(MovieClip& picture, const std::string& avatarID);
void showAvatar(MovieButton& button, const std::string& avatarID);

/// Puts a plate behind an avatar that stands in its place, so much wider on all sides.
std::shared_ptr<Quad> addAvatarFrame(DisplayObject& avatar, double edge, Color color);

}  // namespace widgets
