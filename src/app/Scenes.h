#pragma once

namespace app {

/// Registers all scenes that are opened by name.
void registerScenes();

/// The name of the game scene for a launch type. Empty if there is none.
std::string sceneFor(const std::string& launchType);

}  // namespace app
