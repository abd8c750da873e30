#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/display/Font.h"
#include "platform/display/Geometry.h"

namespace platform {

/// How the letters of a text look, but for their colour.
struct TextLook {
    FontPtr font;
    double size = 12;
    bool isBold = false;
    bool isUnderlined = false;
};

struct TextLine {
    std::string text;
    double width = 0;
    /// It ends within a word that is wider than the line may be.
    bool breaksWord = false;
    /// Where it stands, once all are laid out.
    Point place;
};

/// Breaks a text into lines: at line breaks, and between words where a width is given. A word that is wider
/// than the line is broken where it must.
std::vector<TextLine> breakLines(std::string_view text, const TextLook& look, std::optional<double> width);

}  // namespace platform
