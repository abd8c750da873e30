#pragma once

#include <filesystem>
#include <memory>
#include <string_view>

namespace platform {

/// Measures text. Sizes are in points, at any font size.
class Font {
public:
    virtual ~Font() = default;

    virtual double lineHeight(double size) const = 0;
    /// How far below a line's top its letters stand.
    virtual double baseline(double size) const = 0;
    virtual double width(std::string_view text, double size, bool bold) const = 0;
};

using FontPtr = std::shared_ptr<const Font>;

/// Texts ask for fonts by these names; capitals don't matter. Of two fonts with one name the later counts,
/// until it is forgotten.
void registerFont(std::string_view name, FontPtr font);
/// Every TrueType and OpenType file of a folder, by the file's name. A broken one is reported. Those in its folder
/// "scripts" stand in for letters that the others lack.
void registerOutlineFonts(const std::filesystem::path& folder);
void forgetFont(const FontPtr& font);

/// The font of that name. A size at its end matters only to a font that was drawn for it: "Arial12" is "Arial", too.
/// A missing font is reported once, and the system's own stands in, which also has the empty name.
FontPtr findFont(std::string_view name);

/// Takes the next letter off the text's front. What is no UTF-8 reads as U+FFFD.
char32_t takeLetter(std::string_view& text);

}  // namespace platform
