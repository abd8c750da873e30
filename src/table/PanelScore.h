#pragma once

#include "platform/display/Image.h"
#include "table/TextFieldFilters.h"
#include "widgets/SSFonts.h"

namespace table {

/// A name and its amount, on a plate of their own if the game has one.
class PanelScore : public Sprite {
public:
    PanelScore(TexturePtr background, std::string label, SSFonts font)
        : background(std::move(background)), label(std::move(label)), font(std::move(font)) {}

    void updateValue(const std::string& value) { txtValue->setText(value); }

protected:
    void build() override {
        if (background) add<Image>(background)->centerPivot();
        addText(label, -10 - WIDTH / 2, HorizontalAlign::RIGHT);
        txtValue = addText("", -5 + WIDTH / 2, HorizontalAlign::LEFT);
        setTouchable(false);
    }

private:
    /// Of each half. A great amount gets smaller before it runs into the next one.
    static constexpr double WIDTH = 125;

    std::shared_ptr<TextFieldFilters> addText(const std::string& text, double x, HorizontalAlign align) {
        const auto field = add<TextFieldFilters>(WIDTH, font.size * 1.5, text, font);
        field->setWordWrap(false);
        field->setAutoScale(true);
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
