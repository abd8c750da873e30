#pragma once

#include "table/TextFieldFilters.h"
#include "widgets/TextureButton.h"

namespace table {

struct TickerLook {
    TexturePtr background, plus, minus;
    SSFonts label, value;
    /// The distance from the centre to each button.
    double buttonDistance = 85;
};

/// A value with buttons for decreasing and increasing it.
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
