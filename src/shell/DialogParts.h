#pragma once

#include "core/TovraVozudiColors.h"
#include "widgets/TextureButton.h"

namespace shell {

// Building blocks for dialogs.

/// The position of a text, which ignores touches. Without a height, the text field grows downwards. With a height, a
/// longer text is scaled down.
struct TextBox {
    double x, y, width;
    HorizontalAlign align = HorizontalAlign::CENTER;
    double height = 0;
};
inline std::shared_ptr<TextField> addText(Sprite& to, const TextBox& place, const std::string& text,
                                          const SSFonts& font) {
    const auto field = to.add<TextField>(place.width, std::max(place.height, double(font.size)), text, font);
    field->setAlign(place.align);
    if (place.height > 0) {
        field->setAlign(VerticalAlign::TOP);
        field->setAutoScale(true);
    } else {
        field->setAutoSize(AutoSize::VERTICAL);
    }
    field->moveTo(place.x, place.y);
    field->setTouchable(false);
    return field;
}

template <class T, class F>
std::shared_ptr<TextureButton> addButton(Sprite& to, const TextureRef& picture, const Point& place, T* owner,
                                         F onClick) {
    const auto button = to.add<TextureButton>(picture);
    button->moveTo(place.x, place.y);
    button->on(BaseAsset::CLICKED, owner, std::move(onClick));
    return button;
}

inline SSFonts titleFont(int size, Color color = TovraVozudiColors::BROWN) {
    return {TTFonts::LUCKIESTGUY, size, color};
}
inline SSFonts plainFont(int size, Color color = TovraVozudiColors::BROWN) { return {TTFonts::LATO, size, color}; }

}  // namespace shell
