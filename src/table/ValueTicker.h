#pragma once

#include "table/TextFieldFilters.h"
#include "widgets/TextureButton.h"

namespace table {

struct TickerLook {
    TexturePtr background, plus, minus;
    SSFonts label, value;
    /// From the middle to each button, and up to the label.
    double reach = 85, labelHeight = 40;
};

/// A value between two buttons that make it smaller and greater.
class ValueTicker : public Sprite {
public:
    static constexpr EventType<> PLUS_CLICK{"PLUS_CLICK"};
    static constexpr EventType<> MINUS_CLICK{"MINUS_CLICK"};

    ValueTicker(TickerLook look, std::string label) : look(std::move(look)), label(std::move(label)) {}

    void updateValue(const std::string& value) { txtValue->setText(value); }

protected:
    void build() override;

private:
    void addButton(const TexturePtr& picture, double x, const EventType<>& event);

    const TickerLook look;
    const std::string label;
    std::shared_ptr<TextFieldFilters> txtValue;
};

}  // namespace table
