#pragma once

#include "platform/event/Easing.h"
#include "widgets/TextureButton.h"

namespace table {

/// A panel that drops from under a game's upper bar. Closed, it hangs above its window and can't be seen.
class DropDownPanel : public Sprite {
public:
    void toggleOptions();
    void hide() { slide(false); }
    /// A disabled panel closes.
    void setEnabled(bool value);

protected:
    /// Open, its upper edge rests at `top`.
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
