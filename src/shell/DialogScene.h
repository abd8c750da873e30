#pragma once

#include "platform/display/Quad.h"
#include "platform/display/TextField.h"
#include "shell/DialogAssets.h"
#include "shell/TovraScene.h"

namespace shell {

/// A dialog as large as the stage: a dim layer that takes all touches, and a frame in its middle.
class DialogScene : public TovraScene {
public:
    void dispose() override;

    /// The frame. What is added to it counts from its top left corner.
    std::shared_ptr<Sprite> spriteBG;

protected:
    /// Adds both, and sets the marks below.
    void addDialogBG(double width, double height, DialogArt art = DialogAssets::getGpuBG);
    void addQuadBG();

    /// The stage's middle, and the frame's edges on the stage.
    int CENTER_X = 0, CENTER_Y = 0;
    int TOP = 0, BOTTOM = 0, LEFT = 0, RIGHT = 0;

    std::shared_ptr<Quad> bgQuad;
};

}  // namespace shell
