#pragma once

#include "platform/display/TextField.h"

namespace widgets {

/// A font with its size in points and its colour. The constants are the names of the app's bitmap fonts: four families
/// in ten sizes.
struct SSFonts : FontDescriptor {
    SSFonts(std::string fontname, int size, Color color = WHITE) : FontDescriptor{std::move(fontname), size, color} {}

#define BITMAP_FONT_FAMILY(prefix, family)                                                                       \
    static constexpr const char *prefix##10 = family "10", *prefix##12 = family "12", *prefix##14 = family "14", \
                                *prefix##16 = family "16", *prefix##18 = family "18", *prefix##20 = family "20", \
                                *prefix##22 = family "22", *prefix##24 = family "24", *prefix##32 = family "32", \
                                *prefix##72 = family "72";
    BITMAP_FONT_FAMILY(ARIAL, "Arial")
    BITMAP_FONT_FAMILY(ARIALBOLD, "ArialBold")
    BITMAP_FONT_FAMILY(HELVETICANEUE, "HelveticaNeue")
    BITMAP_FONT_FAMILY(HELVETICANEUEBOLD, "HelveticaNeueBold")
#undef BITMAP_FONT_FAMILY
};

/// The default font of widgets.
inline const SSFonts DEFAULT_FONT{SSFonts::ARIAL12, 12};

/// The app's own outline fonts.
struct TTFonts : SSFonts {
    using SSFonts::SSFonts;

    /// For titles and large numbers.
    static constexpr const char* LUCKIESTGUY = "RedivAvizazLuckiestGuyFont";
    /// For messages, descriptions and labels.
    static constexpr const char* LATO = "RedivAvizazLatoFont";
    static constexpr const char* OPENSANSBOLD = "OpenSansBoldFont";
    static constexpr const char* OPENSANSBLACK = "OpenSansBlackFont";
};

/// The fonts of the first partner edition.
struct DunmereFonts : SSFonts {
    using SSFonts::SSFonts;

    static constexpr const char* AVENIRNEXTDEMI = "DunmereAvenirNextDemiFont";
    static constexpr const char* AVENIRNEXTBOLD = "DunmereAvenirNextBoldFont";
};

/// The fonts of the second partner edition.
struct QuellanFonts : SSFonts {
    using SSFonts::SSFonts;

    static constexpr const char* AVENIRNEXTDEMI = "QuellanAvenirNextDemiFont";
    static constexpr const char* AVENIRNEXTBOLD = "QuellanAvenirNextBoldFont";
    static constexpr const char* ITCAVANTGARDEBOLD = "QuellanITCAvantGardeFont";
    static constexpr const char* VOZUDIBLACK = "QuellanWorkBlackFont";
    static constexpr const char* VOZUDIBOLD = "QuellanWorkBoldFont";
};

}  // namespace widgets
