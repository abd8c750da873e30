#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "table/TextFieldFilters.h"
#include "widgets/SSFonts.h"

namespace table {

/// A label with an amount, and optionally a background.
class PanelScore : public Sprite {
public:
    /// The font size of longer texts is reduced, so that they don't extend beyond the background.
    static constexpr double LABEL_WIDTH = 112, VALUE_WIDTH = 125;

    PanelScore(TexturePtr background, std::string label, SSFonts font)
        : background(std::move(background)), label(std::move(label)), font(std::move(font)) {}

    void updateValue(const std::string& value) { txtValue->setText(value); }

protected:
    void build() override {
        if (background) add<Image>(background)->centerPivot();
        addText(label, LABEL_WIDTH, -10 - LABEL_WIDTH / 2, HorizontalAlign::RIGHT);
        txtValue = addText("", VALUE_WIDTH, -5 + VALUE_WIDTH / 2, HorizontalAlign::LEFT);
        setTouchable(false);
    }

private:
    std::shared_ptr<TextFieldFilters> addText(const std::string& text, double width, double x, HorizontalAlign align) {
        const auto field = add<TextFieldFilters>(width, font.size * 1.5, text, font);
        field->shrinkToFit();
        field->setAlign(align);
        field->setX(x);
        return field;
    }

    const TexturePtr background;
    const std::string label;
    const SSFonts font;
    std::shared_ptr<TextFieldFilters> txtValue;
};

}  // namespace table
