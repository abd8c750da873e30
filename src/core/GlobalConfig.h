#pragma once

#include "platform/display/Geometry.h"

namespace core {

/// Information about the screen and the edition of the app. Set at start-up, before the first screen is created.
struct GlobalConfig {
    /// The size of the design stage. All layouts use its coordinates.
    inline static double stageWidth = 1136, stageHeight = 640;
    /// The size of the device's screen in pixels, in landscape.
    inline static double fullScreenWidth = 0, fullScreenHeight = 0;
    /// Screen pixels per point of the stage. `scaleFactor` equals `scaleFactorWidth`.
    inline static double scaleFactorWidth = 1, scaleFactorHeight = 1, scaleFactor = 1;
    /// The area of the stage on the screen, in pixels.
    inline static Rectangle viewPort;
    inline static bool isMobileDevice = false;

    /// The name of the edition, such as "TovraVozudi".
    inline static std::string clientApp;
    /// For example "PhoneiOSCasino-v1.4".
    inline static std::string clientVersion;
};

}  // namespace core
