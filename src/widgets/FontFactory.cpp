/*
 * Derives the size of a font from the end of its name, and uses this to create the shared fonts
 * during static initialisation.
 */
#include "widgets/FontFactory.h"

#include <charconv>

namespace widgets {

namespace {

constexpr Color RED = 0xFF0000;

// The font is never deleted, so the reference stays valid until the program ends. It isn't const:
// a change reaches all users of that font.
SSFonts& shared(const char* fontname, Color color) { return *new SSFonts(FontFactory::getFont(fontname, color)); }

}  // namespace

SSFonts FontFactory::getFont(const std::string& fontname, Color color) {
    const char* end = fontname.data() + fontname.size();
    // The minimum keeps the pointer inside names shorter than two characters.
    const char* digits = end - std::min<size_t>(2, fontname.size());
    int size = 0;
    const auto read = std::from_chars(digits, end, size);
    // The size counts only if the number reaches the end of the name. "Arial12" gives 12, but
    // "Arial9" gives 0, because reading starts at the "l" and stops there.
    return {fontname, read.ptr == end ? size : 0, color};
}

// Each field has its own object, even where name and colour are equal, as with `fontButtonWhite`
// and `fontListItem`.
SSFonts& FontFactory::fontButtonWhite = shared(SSFonts::ARIAL12, WHITE);
SSFonts& FontFactory::fontButtonBlack = shared(SSFonts::ARIAL12, BLACK);
SSFonts& FontFactory::fontHeaderWhite = shared(SSFonts::ARIAL18, WHITE);
SSFonts& FontFactory::fontHeaderWhiteBold = shared(SSFonts::ARIALBOLD18, WHITE);
SSFonts& FontFactory::fontHeaderBlack = shared(SSFonts::ARIAL18, BLACK);
SSFonts& FontFactory::fontHeaderBoldBlack = shared(SSFonts::ARIALBOLD18, BLACK);
SSFonts& FontFactory::fontLabelWhite = shared(SSFonts::ARIAL14, WHITE);
SSFonts& FontFactory::fontLabelBlack = shared(SSFonts::ARIAL14, BLACK);
SSFonts& FontFactory::fontLabelRed = shared(SSFonts::ARIAL14, RED);
SSFonts& FontFactory::fontLabelBoldWhite = shared(SSFonts::ARIALBOLD14, WHITE);
SSFonts& FontFactory::fontLabelBoldBlack = shared(SSFonts::ARIALBOLD14, BLACK);
SSFonts& FontFactory::fontLinkText = shared(SSFonts::ARIAL14, RED);
SSFonts& FontFactory::fontInputText = shared(SSFonts::ARIAL16, BLACK);
SSFonts& FontFactory::fontListItem = shared(SSFonts::ARIAL12, WHITE);
SSFonts& FontFactory::fontLimitRemoved = shared(SSFonts::ARIAL12, WHITE);

}  // namespace widgets
