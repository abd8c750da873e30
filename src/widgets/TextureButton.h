#pragma once

#include "platform/display/Image.h"
#include "widgets/Button.h"
#include "widgets/GlobalAssets.h"

namespace widgets {

/// A button with a texture.
class TextureButton : public Button {
public:
    explicit TextureButton(TextureRef texture);

    Color color() const { return button->color(); }
    /// 0 removes the tint.
    void setColor(Color color);
    /// The new texture is stretched to the size of the old one.
    void setTexture(TextureRef texture);

    std::shared_ptr<Image> button;
};

/// A button with a texture and a label.
class LabelButton : public Button {
public:
    explicit LabelButton(TextureRef texture, const SSFonts& font = DEFAULT_FONT);

    std::shared_ptr<Image> button;
};

}  // namespace widgets
