#pragma once

#include "platform/controls/Control.h"

namespace platform::controls {

/// The backgrounds of a control by state. If one is null, `normal` is used instead.
struct Skins {
    /// `focused` is for a field with the focus and for a pressed button.
    std::shared_ptr<DisplayObject> normal, disabled, focused;
};

struct Insets {
    double top = 0, right = 0, bottom = 0, left = 0;
};

/// A control with a background that fills its area.
class SkinnedControl : public Control {
public:
    void setSkins(Skins value);
    /// Sets the space between the edges and the content.
    void setPadding(const Insets& insets);

protected:
    /// Shows the skin for the current state. Must be called by `layOut`.
    void showSkin(bool isFocused);

    Insets padding;

private:
    Skins skins;
    std::shared_ptr<DisplayObject> shown;
};

}  // namespace platform::controls
