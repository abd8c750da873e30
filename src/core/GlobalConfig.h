#pragma once

#include <string>

#include "platform/display/Geometry.h"

namespace core {

/// Facts about the screen and this edition of the app. The app's root sets them before the first screen.
struct GlobalConfig {
    /// The design stage. Every layout counts in its points.
    inline static double stageWidth = 1136, stageHeight = 640;
    /// The device's screen in pixels, landscape.
    inline static double fullScreenWidth = 0, fullScreenHeight = 0;
    /// Pixels of the screen for each point of the stage; `scaleFactor` is the one of the width.
    inline static double scaleFactorWidth = 1, scaleFactorHeight = 1, scaleFactor = 1;
    /// Where on the screen the stage is shown.
    inline static Rectangle viewPort;
    inline static bool isMobileDevice = false;

    /// The edition: "TovraVozudi".
    inline static std::string clientApp;
    /// "PhoneiOSCasino-v1.4"
    inline static std::string clientVersion;
};

}  // namespace core
