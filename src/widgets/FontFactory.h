#pragma once

#include "widgets/SSFonts.h"

namespace widgets {

/// Shared fonts for common texts, and fonts created from the name of a bitmap font.
class FontFactory {
public:
    /// The last two characters of the name are the size, as in "Arial12". If they aren't a number, the size is 0.
    static SSFonts getFont(const std::string& fontname, Color color = WHITE);

    static SSFonts &fontButtonWhite, &fontButtonBlack;
    static SSFonts &fontHeaderWhite, &fontHeaderWhiteBold, &fontHeaderBlack, &fontHeaderBoldBlack;
    static SSFonts &fontLabelWhite, &fontLabelBlack, &fontLabelRed, &fontLabelBoldWhite, &fontLabelBoldBlack;
    static SSFonts &fontLinkText, &fontInputText, &fontListItem, &fontLimitRemoved;
};

}  // namespace widgets
