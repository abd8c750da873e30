#pragma once

namespace shell {

/// What a game is told when it is launched.
struct GameSettings {};

}  // namespace shell
