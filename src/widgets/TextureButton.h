#pragma once

#include "platform/display/Image.h"
#include "widgets/Button.h"
#include "widgets/GlobalAssets.h"

namespace widgets {

/// A picture to press, with a text on it if wanted.
class TextureButton : public Button {
public:
    explicit TextureButton(TextureRef texture);

    void addLabel(const SSFonts& font = DEFAULT_FONT);
    const std::string& text() const { return content; }
    /// Needs a label to show in.
    void setText(std::string text);

    Color color() const { return button->color(); }
    /// 0 is no tint.
    void setColor(Color color);
    /// The new texture takes the size and place of the old one.
    void setTexture(TextureRef texture);

    std::shared_ptr<Image> button;
    std::shared_ptr<TextField> label;
    /// Shift the text right and down the next time it is set.
    int labelXOffset = 0, labelYOffset = 0;

private:
    std::string content;
};

/// A picture with a text that is there from the start.
class LabelButton : public Button {
public:
    explicit LabelButton(TextureRef texture, const SSFonts& font = DEFAULT_FONT);

    const std::string& text() const { return label->text(); }
    void setText(std::string text) { label->setText(std::move(text)); }

    std::shared_ptr<Image> button;
    std::shared_ptr<TextField> label;
};

}  // namespace widgets
