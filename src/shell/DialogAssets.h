#pragma once

#include "platform/display/Sprite.h"

namespace shell {

/// Draws a dialog's frame in a size.
using DialogArt = std::shared_ptr<Sprite> (*)(double width, double height);

/// The usual frame, put together from corners, edges and a ground.
struct DialogAssets {
    static std::shared_ptr<Sprite> getGpuBG(double width, double height);
};

/// The phone's frames of parchment: one picture for each of three heights, stretched.
struct TovraVozudiDialogAssets {
    static std::shared_ptr<Sprite> getGpuBG(double width, double height);
};

}  // namespace shell
