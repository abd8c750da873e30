#pragma once

#include <string>

#include "platform/controls/Screen.h"

namespace shell {

/// A screen that the main class opens and closes, for the game whose id it carries.
class TovraScene : public controls::Screen {
public:
    explicit TovraScene(std::string gameId = "") : gameId(std::move(gameId)) {}

    const std::string gameId;
};

}  // namespace shell
