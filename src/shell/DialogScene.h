#pragma once

#include "platform/display/Image.h"
#include "platform/display/Quad.h"
#include "platform/display/TextField.h"
#include "shell/DialogAssets.h"
#include "shell/SceneEvents.h"
#include "shell/TovraScene.h"
#include "widgets/TextureButton.h"

namespace shell {

/// A dialog as large as the stage: a dim layer that takes all touches, and a frame in its middle.
class DialogScene : public TovraScene {
public:
    /// The frame. What is added to it counts from its top left corner, or from the middle of a picture.
    std::shared_ptr<Sprite> spriteBG;

protected:
    /// Adds both, and sets the marks below.
    void addDialogBG(double width, double height, DialogArt art = DialogAssets::getGpuBG);
    /// The same with a picture in place of a frame, at its own size.
    void addDialogImageBG(const TextureRef& picture = "login_background");
    void addQuadBG();
    /// Takes the marks anew, after the frame was moved or scaled.
    void readMarks() { setMarks(spriteBG->boundsInParent()); }
    /// A button that closes the dialog, in the top right corner of what was added last. The usual one takes the
    /// place of a picture that didn't load.
    std::shared_ptr<TextureButton> addCloseButton(const TextureRef& picture = "close_orange");

    /// The way out for every button: whoever opened the dialog takes it away.
    virtual void close() { dispatchBubbling(SceneEvents::CLOSE_DIALOG_SCENE); }

    /// The stage's middle, and the edges of the frame or picture on the stage.
    int CENTER_X = 0, CENTER_Y = 0;
    int TOP = 0, BOTTOM = 0, LEFT = 0, RIGHT = 0;

    std::shared_ptr<Quad> bgQuad;
    std::shared_ptr<Image> imgBG;

private:
    void addEditionLogo();
    void centre(double width, double height);
    void setMarks(const Rectangle& frame);
};

}  // namespace shell
