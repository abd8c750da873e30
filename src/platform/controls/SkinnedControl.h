#pragma once

#include "platform/controls/Control.h"

namespace platform::controls {

/// The looks of a control by its state; an empty one falls back on the default.
struct Skins {
    /// The last shows while a field has the focus, or a button is pressed.
    std::shared_ptr<DisplayObject> normal, disabled, focused;
};

struct Insets {
    double top = 0, right = 0, bottom = 0, left = 0;
};

/// A control that lies on a skin as large as it is.
class SkinnedControl : public Control {
public:
    void setSkins(Skins value);
    /// The room between the edges and what stands on the skin.
    void setPadding(const Insets& insets);

protected:
    /// To be called when it is laid out.
    void showSkin(bool isFocused);

    Insets padding;

private:
    Skins skins;
    std::shared_ptr<DisplayObject> shown;
};

}  // namespace platform::controls
