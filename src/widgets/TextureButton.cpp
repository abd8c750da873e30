/*
 * Builds buttons around an image whose pivot is at its centre, and lets the tint and texture
 * change later.
 */
#include "widgets/TextureButton.h"

namespace widgets {

TextureButton::TextureButton(TextureRef texture) : button(add<Image>(std::move(texture.texture))) {
    button->centerPivot();
    labelAutoSize = AutoSize::BOTH;
}

void TextureButton::setColor(Color color) { button->setColor(color == 0 ? WHITE : color); }

void TextureButton::setTexture(TextureRef texture) {
    const bool hadSize = button->texture() != nullptr;
    button->setTexture(std::move(texture.texture));
    // Only a button that had no texture takes the size of the new one and needs its pivot centred
    // again.
    if (hadSize) return;
    button->readjustSize();
    button->centerPivot();
}

LabelButton::LabelButton(TextureRef texture, const SSFonts& font) : button(add<Image>(std::move(texture.texture))) {
    button->centerPivot();
    addLabel(font);
    label->setHeight(2 * button->height());
    alignLabel();
}

}  // namespace widgets
