#pragma once

namespace platform {

/// Measures text. All results are in points.
class Font {
public:
    virtual ~Font() = default;

    virtual double lineHeight(double size) const = 0;
    /// The distance from the top of a line to its baseline.
    virtual double baseline(double size) const = 0;
    virtual double width(std::string_view text, double size, bool bold) const = 0;
};

using FontPtr = std::shared_ptr<const Font>;

/// Makes a font available by name, ignoring case. If two fonts have the same name, the later one is used.
void registerFont(std::string_view name, FontPtr font);
/// Registers all TrueType and OpenType files of a folder by file name, and logs broken ones. The fonts in its subfolder
/// "scripts" are used for letters that the others don't have.
void registerOutlineFonts(const std::filesystem::path& folder);
void unregisterFont(const FontPtr& font);

/// Finds a font by name. If there is none, digits at the end are ignored: "Arial12" also finds "Arial". A missing font
/// is logged once and replaced by the system font, which also has the empty name.
FontPtr findFont(std::string_view name);

/// Removes the first letter from the text and returns it. Invalid UTF-8 gives U+FFFD.
char32_t takeLetter(std::string_view& text);

}  // namespace platform
