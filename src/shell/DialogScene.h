#pragma once

#include "platform/display/Image.h"
#include "platform/display/Quad.h"
#include "platform/display/TextField.h"
#include "shell/DialogAssets.h"
#include "shell/SceneEvents.h"
#include "shell/TovraScene.h"
#include "widgets/TextureButton.h"

namespace shell {

/// A full-screen dialog: a dimmed background that blocks all touches, and a frame in the centre.
class DialogScene : public TovraScene {
public:
    /// The frame. The origin for its children is its top left corner, or the centre if it is a picture.
    std::shared_ptr<Sprite> spriteBG;

protected:
    /// Adds the dimmed background and the frame, and sets the positions below.
    void addDialogBG(double width, double height, DialogFrameFactory makeFrame = DialogAssets::getGpuBG);
    /// Uses a picture in its own size instead of a frame.
    void addDialogImageBG(const TextureRef& picture = "login_background");
    void addQuadBG();
    /// Updates the positions below after the frame was moved or scaled.
    void updateEdges() { setEdges(spriteBG->boundsInParent()); }
    /// Adds a button that closes the dialog to the top right corner of the frame. If `picture` wasn't loaded, the
    /// default picture is used.
    std::shared_ptr<TextureButton> addCloseButton(const TextureRef& picture = "close_orange");

    /// Called by every button that closes the dialog. The main class then removes it.
    virtual void close() { dispatchBubbling(SceneEvents::CLOSE_DIALOG_SCENE); }

    /// The centre of the stage, and the edges of the frame or picture in stage coordinates.
    int CENTER_X = 0, CENTER_Y = 0;
    int TOP = 0, BOTTOM = 0, LEFT = 0, RIGHT = 0;

    std::shared_ptr<Quad> bgQuad;
    std::shared_ptr<Image> imgBG;

private:
    void addEditionLogo();
    void centre(double width, double height);
    void setEdges(const Rectangle& frame);
};

}  // namespace shell
