#include "platform/controls/SkinnedControl.h"

namespace platform::controls {

void SkinnedControl::setSkins(Skins value) {
    applyTheme();
    skins = std::move(value);
    invalidate();
}

void SkinnedControl::setPadding(const Insets& insets) {
    applyTheme();
    padding = insets;
    invalidate();
}

void SkinnedControl::showSkin(bool isFocused) {
    std::shared_ptr<DisplayObject> wanted = skins.normal;
    if (!isEnabled() && skins.disabled) wanted = skins.disabled;
    if (isFocused && skins.focused) wanted = skins.focused;
    if (wanted != shown) {
        if (shown) shown->removeFromParent();
        shown = wanted;
        if (shown) addChildAt(shown, 0);
        // The control itself must be the target of touches, because the skin may be replaced during a touch.
        if (shown) shown->setTouchable(false);
    }
    if (shown) shown->setSize(innerSize().x, innerSize().y);
}

}  // namespace platform::controls
