#pragma once

namespace binary {

/// What each byte of the stored key lacks.
constexpr char KEY_STEP = 17;

}  // namespace binary
