#pragma once

#include "platform/display/TextField.h"

namespace table {

/// A centred text on top of a game's graphics. A dark glow keeps it readable on any background.
class TextFieldFilters : public TextField {
public:
    static constexpr TextGlow DARK_GLOW{BLACK, 1, 6, 2};

    TextFieldFilters(double width, double height, std::string text, const FontDescriptor& font)
        : TextField(width, height, std::move(text), font) {
        setGlow(DARK_GLOW);
        setPivot(width / 2, height / 2);
        setTouchable(false);
    }
};

}  // namespace table
