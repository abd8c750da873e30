#pragma once

namespace widgets {

/// Defines the look of form controls on phones. Call this after the app's textures are loaded.
void createPhoneTheme();

}  // namespace widgets
