#pragma once

#include "platform/display/Image.h"
#include "widgets/Button.h"
#include "widgets/GlobalAssets.h"

namespace widgets {

/// Shows one picture while it is on and another while it is off. A click doesn't change the state; its listener does.
class ToggleButton : public Button {
public:
    ToggleButton(TextureRef on, TextureRef off);

    bool isOn() const { return onImage->isVisible(); }
    void setOn(bool value);
    void toggle() { setOn(!isOn()); }
    void forceToggle(bool value) { setOn(value); }
    void setSelected(bool value) override;

    /// With `selectedFont`, the text has that font's colour while the button is on.
    void addLabel(const SSFonts& font = DEFAULT_FONT, std::optional<SSFonts> selectedFont = std::nullopt);

protected:
    std::shared_ptr<Image> onImage, offImage;

private:
    SSFonts normalFont = DEFAULT_FONT;
    std::optional<SSFonts> selectedFont;
};

class LabelToggleButton : public ToggleButton {
public:
    LabelToggleButton(TextureRef on, TextureRef off, const SSFonts& font = DEFAULT_FONT)
        : ToggleButton(std::move(on), std::move(off)) {
        labelAutoSize = AutoSize::BOTH;
        addLabel(font);
    }
};

}  // namespace widgets
