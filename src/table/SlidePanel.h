#pragma once

#include "platform/display/Image.h"
#include "widgets/QuadButton.h"

namespace table {

/// A drawer at the lower edge of the stage. A tap on its tab opens and closes it, and so does a finger that draws it.
class SlidePanel : public Sprite {
public:
    /// It begins to open: whatever else is open makes room.
    static constexpr EventType<> HIDE_PANELS{"HIDE_PANELS"};
    /// It rests at the lower edge again.
    static constexpr EventType<> CLOSED{"CLOSED"};

    void hide() { slide(false); }
    bool isEnabled() const { return enabled; }
    /// A disabled panel closes, and takes no taps on its way.
    void setEnabled(bool value);

protected:
    /// How far down the content stands while the panel is open and while it is closed.
    SlidePanel(double openOffset, double closedOffset) : openOffset(openOffset), closedOffset(closedOffset) {}
    void build() override;

    /// The arrow points down in its picture; the tab lies around it.
    void addTab(const TexturePtr& arrowPicture, const Point& place, const Point& size = {120, 70});

    std::shared_ptr<Sprite> content;

private:
    void toggle() {
        if (enabled) slide(!isOpen);
    }
    void slide(bool open);
    void onDrag(const widgets::TouchPoint& at);

    const double openOffset, closedOffset;
    bool enabled = false, isOpen = false;
    std::shared_ptr<Image> arrow;
    /// Where the finger took the tab, until it has drawn the panel.
    std::optional<double> grip;
    bool wasDrawn = false;
};

}  // namespace table
