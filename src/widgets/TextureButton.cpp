#include "widgets/TextureButton.h"

#include "core/Logger.h"

namespace widgets {

TextureButton::TextureButton(TextureRef texture) : button(add<Image>(std::move(texture.texture))) {
    button->centerPivot();
}

void TextureButton::addLabel(const SSFonts& font) {
    label = addCenteredLabel(button->width(), button->height(), font, content);
}

void TextureButton::setText(std::string text) {
    content = std::move(text);
    if (!label) {
        Logger::log("call addLabel() to add text to this asset");
        return;
    }
    label->setText(content);
    label->setAutoSize(AutoSize::BOTH);
    label->setPivot(std::trunc(label->width() / 2) - labelXOffset, std::trunc(label->height() / 2) - labelYOffset);
}

void TextureButton::setColor(Color color) { button->setColor(color == 0 ? WHITE : color); }

void TextureButton::setTexture(TextureRef texture) {
    const bool hadSize = button->texture() != nullptr;
    button->setTexture(std::move(texture.texture));
    if (hadSize) return;
    button->readjustSize();
    button->centerPivot();
}

LabelButton::LabelButton(TextureRef texture, const SSFonts& font)
    : button(add<Image>(std::move(texture.texture))),
      label(addCenteredLabel(button->width(), 2 * button->height(), font)) {
    button->centerPivot();
}

}  // namespace widgets
