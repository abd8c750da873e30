#pragma once

#include "platform/display/Image.h"
#include "widgets/Button.h"
#include "widgets/GlobalAssets.h"

namespace widgets {

/// A picture to press, with a text on it if wanted. Its picture is there once the button is on the stage.
class TextureButton : public Button {
public:
    explicit TextureButton(TextureRef texture) : texture(std::move(texture.texture)) {}
    void dispose() override;

    void addLabel(const SSFonts& font = DEFAULT_FONT);
    const std::string& text() const { return content; }
    /// Needs a label to show in.
    void setText(std::string text);

    Color color() const { return tint; }
    /// 0 is no tint.
    void setColor(Color color);
    /// The new texture takes the size and place of the old one.
    void setTexture(TextureRef texture);

    std::shared_ptr<Image> button;
    std::shared_ptr<TextField> label;
    /// Shift the text right and down the next time it is set.
    int labelXOffset = 0, labelYOffset = 0;

protected:
    void build() override;

private:
    TexturePtr texture;
    std::string content;
    Color tint = WHITE;
};

/// A picture with a text that is there from the start.
class LabelButton : public Button {
public:
    explicit LabelButton(TextureRef texture, SSFonts font = DEFAULT_FONT)
        : texture(std::move(texture.texture)), font(std::move(font)) {}
    void dispose() override;

    const std::string& text() const { return content; }
    void setText(std::string text);

    std::shared_ptr<Image> button;
    std::shared_ptr<TextField> label;

protected:
    void build() override;

private:
    TexturePtr texture;
    SSFonts font;
    std::string content;
};

}  // namespace widgets
