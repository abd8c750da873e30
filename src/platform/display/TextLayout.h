#pragma once

#include "platform/display/Font.h"
#include "platform/display/Geometry.h"

namespace platform {

/// The appearance of a text, except for its colour.
struct TextLook {
    FontPtr font;
    double size = 12;
    bool isBold = false;
    bool isUnderlined = false;
};

struct TextLine {
    std::string text;
    double width = 0;
    /// The line ends within a word that is wider than the available width.
    bool breaksWord = false;
    /// Relative to the text block. Set when all lines are laid out.
    Point position;
};

/// Breaks a text at line breaks and, if `width` is given, between words. Words that are wider than a line are broken.
std::vector<TextLine> breakLines(std::string_view text, const TextLook& look, std::optional<double> width);

}  // namespace platform
