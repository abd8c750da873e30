#pragma once

#include "platform/display/Image.h"
#include "widgets/QuadButton.h"

namespace table {

/// A panel at the lower edge of the stage. It has a tab, which the player taps or drags to open and close it.
class SlidePanel : public Sprite {
public:
    /// The panel starts to open. Other panels must be closed.
    static constexpr EventType<> HIDE_PANELS{"HIDE_PANELS"};
    /// The panel has finished closing.
    static constexpr EventType<> CLOSED{"CLOSED"};

    void hide() { slide(false); }
    /// Disabling the panel also closes it. It ignores touches while it is closing.
    void setEnabled(bool value);

protected:
    /// The vertical position of the content while the panel is open and while it is closed.
    SlidePanel(double openOffset, double closedOffset) : openOffset(openOffset), closedOffset(closedOffset) {}
    void build() override;

    /// Adds an arrow with a hit area around it. The arrow must point down in its texture. It turns in `turnSeconds`.
    void addTab(const TexturePtr& arrowPicture, const Point& place, const Point& size = {120, 70},
                double turnSeconds = 0.25);

    std::shared_ptr<Sprite> content;
    /// Ignores taps while the panel opens. By default, it covers the place of the closed tab: the second of two taps
    /// could press a button that has just appeared under the finger, such as BET MAX.
    std::shared_ptr<Quad> cover;

private:
    void toggle() {
        if (enabled) slide(!isOpen);
    }
    void slide(bool open);
    void onDrag(const TouchPoint& at);

    const double openOffset, closedOffset;
    bool enabled = false, isOpen = false;
    std::shared_ptr<Image> arrow;
    double arrowSeconds = 0;
    /// The vertical position at which a drag started. Cleared when the panel has reacted to it.
    std::optional<double> dragStart;
    bool wasDragged = false;
};

}  // namespace table
