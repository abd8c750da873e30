#pragma once

#include "platform/controls/ScrollContainer.h"
#include "widgets/QuadButton.h"
#include "widgets/ScrollbarUI.h"

namespace widgets {

/// The scroll bar of the desktop edition, with arrows, a track and a thumb. Placed beside a scroll container, and
/// visible only if there is something to scroll.
class ScrollbarDesktop : public Sprite {
public:
    static constexpr double WIDTH = 12;

    explicit ScrollbarDesktop(std::shared_ptr<controls::ScrollContainer> container);
    void dispose() override;

    /// Adapts the bar to the size of the content. Hides it if there is nothing to scroll.
    void enable();
    void disable();

    double getValue() const { return controller ? controller->getCurrentValue() : 0; }
    /// If there is nothing to scroll yet, the value is applied later.
    void setValue(double value);

protected:
    void build() override;

private:
    std::shared_ptr<QuadButton> addArrow(double y, double direction);
    void step(double direction);
    void onScrolled();
    void onDragged();

    std::shared_ptr<controls::ScrollContainer> container;
    const double trackLength, thumbLength;
    std::shared_ptr<Sprite> column;
    std::shared_ptr<QuadButton> track, thumb;
    std::shared_ptr<ScrollbarUI> controller;
    double pendingValue = -1;
    bool isFollowing = false;
};

}  // namespace widgets
