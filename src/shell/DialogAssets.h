#pragma once

#include "platform/display/Sprite.h"

namespace shell {

/// Creates the frame of a dialog with the given size.
using DialogFrameFactory = std::shared_ptr<Sprite> (*)(double width, double height);

/// The standard frame, assembled from corners, edges and a background.
struct DialogAssets {
    static std::shared_ptr<Sprite> getGpuBG(double width, double height);
};

/// The parchment frames of the phone edition: one picture for each of three heights, stretched to the size.
struct TovraVozudiDialogAssets {
    static std::shared_ptr<Sprite> getGpuBG(double width, double height);
};

}  // namespace shell
