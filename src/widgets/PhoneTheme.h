#pragma once

namespace widgets {

/// Dresses the form controls for the phone: parchment fields, gold focus, brown letters. Call it once the
/// app's textures are loaded.
void createPhoneTheme();

}  // namespace widgets
