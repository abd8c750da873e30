#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"

namespace poker {

/// A player's time to act, as a bar that runs out.
class PokerPlayerTimer : public Sprite {
public:
    PokerPlayerTimer();

    /// Each warning of the server finds less of the bar.
    void startTimer(int stage, double seconds);
    void stopTimer();

    double visibleWidth() const { return bar->clipRect()->width; }
    void setVisibleWidth(double value) { bar->setClipRect(Rectangle{0, 0, value, picture->height()}); }

private:
    const std::shared_ptr<Image> groove;
    const std::shared_ptr<Sprite> bar;
    const std::shared_ptr<Image> picture;
};

}  // namespace poker
