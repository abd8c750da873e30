/*
 * Finds fonts by name and splits UTF-8 text into letters. Registered fonts share one map under
 * lower-case names, which findFont searches from the newest entry of a name. If nothing matches,
 * it falls back to a system font, or to a blank one that still gives layouts a size.
 */
#include "platform/display/Font.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/trim.hpp>

#include "platform/display/OutlineFont.h"
#include "platform/event/Report.h"

namespace platform {

namespace {

// The Unicode replacement character, returned for bytes that aren't valid UTF-8.
constexpr char32_t UNKNOWN_LETTER = 0xFFFD;

/// Fonts installed on phones and desktops, used for unknown names.
constexpr const char* SYSTEM_FONTS[] = {
    "/usr/share/fonts/truetype/liberation/LiberationSans-Regular.ttf",
    "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf",
    "/system/fonts/Roboto-Regular.ttf",
    "/System/Library/Fonts/Core/Helvetica.ttc",
    "/System/Library/Fonts/Helvetica.ttc",
};

/// By lower-case name; equal names are in the order of registration. Never destroyed: texts may outlive `main`.
std::multimap<std::string, FontPtr>& registered() {
    static auto* fonts = new std::multimap<std::string, FontPtr>;
    return *fonts;
}

/// Draws nothing, but takes up space. For devices without any font.
class BlankFont : public Font {
public:
    double lineHeight(double size) const override { return size; }
    double baseline(double size) const override { return size; }
    // Counts bytes, not letters: two ASCII letters at size 20 are 20 wide, and so is a single
    // letter of two bytes.
    double width(std::string_view text, double size, bool) const override { return double(text.size()) * size / 2; }
};

const FontPtr& systemFont() {
    // The search runs once, on first use. The first file that opens is kept for good.
    static const auto* font = new FontPtr([]() -> FontPtr {
        for (const char* file : SYSTEM_FONTS)
            if (auto opened = OutlineFont::open(file)) return *opened;
        return std::make_shared<BlankFont>();
    }());
    return *font;
}

}  // namespace

// The text must not be empty. At least one byte is removed per call, so a loop over damaged text
// still ends.
char32_t takeLetter(std::string_view& text) {
    const auto first = uint8_t(text.front());
    text.remove_prefix(1);
    if (first < 0x80) return first;

    const size_t rest = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : 0;
    if (rest == 0 || first > 0xF4 || text.size() < rest) return UNKNOWN_LETTER;
    // The mask keeps the payload of the first byte. For E2 82 AC, rest is 2 and the mask 0x0F,
    // which leaves 2. The next bytes turn this into 0x82 and then 0x20AC.
    char32_t letter = first & (0x3F >> rest);
    for (size_t i = 0; i < rest; ++i) {
        const auto next = uint8_t(text[i]);
        // The bytes after the first are still in the text here, so a valid letter that follows a
        // cut-off one is read by the next call.
        if ((next & 0xC0) != 0x80) return UNKNOWN_LETTER;
        letter = letter << 6 | (next & 0x3F);
    }
    text.remove_prefix(rest);
    return letter;
}

void registerFont(std::string_view name, FontPtr font) {
    registered().emplace(boost::to_lower_copy(std::string(name)), std::move(font));
}

void registerOutlineFonts(const std::filesystem::path& folder) {
    std::error_code error;
    OutlineFont::setFolderForOtherScripts(folder / "scripts");
    // With the error argument, a folder that can't be opened gives an empty loop instead of an
    // exception.
    for (const auto& file : std::filesystem::directory_iterator(folder, error)) {
        if (file.is_directory()) continue;
        const std::string name = file.path().stem().string();
        if (auto font = OutlineFont::open(file.path()))
            registerFont(name, *font);
        else
            report("font " + name + ": " + font.error().text);
    }
}

// Compares pointers and removes the font under all its names. An older font of the same name can
// then be found again.
void unregisterFont(const FontPtr& font) {
    std::erase_if(registered(), [&](const auto& entry) { return entry.second == font; });
}

FontPtr findFont(std::string_view name) {
    const std::string key = boost::to_lower_copy(std::string(name));
    // The full name is tried first, then the name without its final digits, so "title24" can find
    // "title".
    const std::string face = boost::trim_right_copy_if(key, boost::is_digit());
    for (const std::string& wanted : {key, face})
        if (const auto end = registered().upper_bound(wanted); end != registered().begin())
            if (const auto& [known, font] = *std::prev(end); known == wanted) return font;

    static auto* missed = new std::set<std::string>;
    // The set remembers missing names, so each is reported once however often a text asks for it.
    if (!key.empty() && missed->insert(key).second) report("font not found: " + std::string(name));
    return systemFont();
}

}  // namespace platform
