/*
 * Turns avatar ids into frames of a picture or button, and puts a rounded frame behind an avatar.
 */
#include "widgets/Avatar.h"

#include "platform/display/RoundedRectangle.h"

namespace widgets {

void showAvatar(MovieClip& picture, const std::string& avatarID) {
    const int number = std::atoi(avatarID.c_str());
    // Ids start at 1 and frames at 0: id "5" shows frame 4. `atoi` gives 0 for text without a
    // number, which changes nothing.
    if (number > 0) picture.setCurrentFrame(size_t(number) <= picture.frameCount() ? size_t(number - 1) : 0);
}

void showAvatar(MovieButton& button, const std::string& avatarID) {
    showAvatar(*button.button, avatarID);
    button.currentFrame(button.button->currentFrame());
}

std::shared_ptr<Quad> addAvatarFrame(DisplayObject& avatar, double edge, Color color) {
    constexpr double ROUNDNESS = 0.12;
    const Rectangle box = avatar.boundsInParent();
    // For a box 100 wide and an edge of 5, the frame is 110 wide with a radius of 17.
    const auto frame =
        make<RoundedRectangle>(box.width + 2 * edge, box.height + 2 * edge, box.width * ROUNDNESS + edge, color);
    frame->moveTo(box.x - edge, box.y - edge);
    // Taking the avatar's own index moves the avatar one place up, so the frame lies directly
    // behind it. The avatar must already have a parent.
    avatar.parent()->addChildAt(frame, size_t(avatar.parent()->childIndex(&avatar)));
    return frame;
}

}  // namespace widgets
