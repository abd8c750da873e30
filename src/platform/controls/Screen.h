#pragma once

#include "platform/display/Sprite.h"

namespace platform::controls {

/// One page of the app, as large as the stage.
class Screen : public Sprite {};

}  // namespace platform::controls
