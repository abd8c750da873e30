#pragma once

#include "widgets/SSFonts.h"

namespace widgets {

/// Ready fonts for the usual texts, shared by all who use them, and fonts made from a bitmap font's name.
class FontFactory {
public:
    /// The name's last two characters are the size: "Arial12". Without a number there the size is 0.
    static SSFonts getFont(const std::string& fontname, Color color = WHITE);

    static SSFonts &fontButtonWhite, &fontButtonBlack;
    static SSFonts &fontHeaderWhite, &fontHeaderWhiteBold, &fontHeaderBlack, &fontHeaderBoldBlack;
    static SSFonts &fontLabelWhite, &fontLabelBlack, &fontLabelRed, &fontLabelBoldWhite, &fontLabelBoldBlack;
    static SSFonts &fontLinkText, &fontInputText, &fontListItem, &fontLimitRemoved;
};

}  // namespace widgets
