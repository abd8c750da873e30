#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"

namespace poker {

/// A bar that shows how much time a player has left to act.
class PokerPlayerTimer : public Sprite {
public:
    PokerPlayerTimer();

    /// `stage` is 0 when the turn starts, then that of the server's last warning. With each stage, the bar starts
    /// shorter.
    void startTimer(int stage, double seconds);
    void stopTimer();

    double visibleWidth() const { return bar->clipRect()->width; }
    /// Rounds to half points, about a pixel on phones. Otherwise, the whole table would be drawn in every frame.
    void setVisibleWidth(double value) {
        bar->setClipRect(Rectangle{0, 0, std::round(2 * value) / 2, picture->height()});
    }

private:
    const std::shared_ptr<Image> emptyBar;
    const std::shared_ptr<Sprite> bar;
    const std::shared_ptr<Image> picture;
};

}  // namespace poker
