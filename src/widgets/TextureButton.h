#pragma once

#include "platform/display/Image.h"
#include "widgets/Button.h"
#include "widgets/GlobalAssets.h"

namespace widgets {

/// A button with a texture and, optionally, a label.
class TextureButton : public Button {
public:
    explicit TextureButton(TextureRef texture);

    void addLabel(const SSFonts& font = DEFAULT_FONT);
    const std::string& text() const { return content; }
    /// Call `addLabel` first.
    void setText(std::string text);

    Color color() const { return button->color(); }
    /// 0 removes the tint.
    void setColor(Color color);
    /// The new texture is stretched to the size of the old one.
    void setTexture(TextureRef texture);

    std::shared_ptr<Image> button;
    std::shared_ptr<TextField> label;
    /// Move the text to the right and down. Applied when the text is set next.
    int labelXOffset = 0, labelYOffset = 0;

private:
    std::string content;
};

/// A button with a texture and a label.
class LabelButton : public Button {
public:
    explicit LabelButton(TextureRef texture, const SSFonts& font = DEFAULT_FONT);

    const std::string& text() const { return label->text(); }
    void setText(std::string text) { label->setText(std::move(text)); }

    std::shared_ptr<Image> button;
    std::shared_ptr<TextField> label;
};

}  // namespace widgets
