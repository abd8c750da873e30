#pragma once

namespace binary {

/// Was subtracted from each byte of the stored key.
constexpr char KEY_STEP = 17;

}  // namespace binary
