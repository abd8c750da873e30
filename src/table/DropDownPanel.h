#pragma once

#include "platform/event/Easing.h"
#include "widgets/TextureButton.h"

namespace table {

/// A panel that slides down from a game's top bar. While it is closed, the clipping rectangle hides it.
class DropDownPanel : public Sprite {
public:
    void toggleOptions();
    void hide() { slide(false); }
    /// Disabling the panel also closes it.
    void setEnabled(bool value);

protected:
    /// `top` is the position of the upper edge while the panel is open.
    DropDownPanel(TexturePtr background, double top, Easing easing = linear)
        : background(std::move(background)), top(top), easing(easing) {}
    void build() override;

    /// Its origin is the middle of the background's upper edge.
    std::shared_ptr<Sprite> content;

private:
    void slide(bool open);

    const TexturePtr background;
    const double top;
    const Easing easing;
    bool enabled = false, isOpen = false;
};

}  // namespace table
