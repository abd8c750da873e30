#pragma once

#include <string>

namespace app {

/// Fills the registry with all scenes that others open by name.
void registerScenes();

/// The game scene for a launch type, or nothing.
std::string sceneFor(const std::string& launchType);

}  // namespace app
