#pragma once

#include "platform/display/Geometry.h"

namespace core {

/// The colours of text in dialogs.
struct TovraVozudiColors {
    static constexpr Color BROWN = 0x6D422D;
    static constexpr Color LIGHT_BROWN = 0x915908;
};

}  // namespace core
