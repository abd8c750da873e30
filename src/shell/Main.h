#pragma once

#include "platform/display/Sprite.h"

namespace shell {

/// The base of the main class, which holds all scenes once the app has started.
class Main : public Sprite {};

}  // namespace shell
