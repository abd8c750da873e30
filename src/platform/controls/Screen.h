#pragma once

#include "platform/display/Sprite.h"

namespace platform::controls {

/// A full-size page of the app.
class Screen : public Sprite {};

}  // namespace platform::controls
