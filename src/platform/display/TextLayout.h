#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/display/Font.h"
#include "platform/display/Geometry.h"

namespace platform {

/// A piece of text that looks the same from end to end.
struct TextRun {
    std::string text;
    std::optional<Color> color;
    bool isBold = false;
    bool isUnderlined = false;
    /// Where it stands, once it is laid out.
    Point place;
    double width = 0;
};

struct TextLine {
    std::vector<TextRun> runs;
    double width = 0;
    /// It ends within a word that is wider than the line may be.
    bool breaksWord = false;
};

/// Reads `<font color="#FFCC00">`, `<b>`, `<u>` and `<br/>`; anything else in angle brackets stays text.
std::vector<TextRun> readMarkup(std::string_view text);

/// Breaks runs into lines: at line breaks, and between words where a width is given. A word that is wider
/// than the line is broken where it must.
std::vector<TextLine> breakLines(const std::vector<TextRun>& runs, const Font& font, double size,
                                 std::optional<double> width);

}  // namespace platform
