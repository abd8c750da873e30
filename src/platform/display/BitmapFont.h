#pragma once

#include <pugixml.hpp>

#include "platform/display/Font.h"
#include "platform/display/Texture.h"

namespace platform {

/// A font whose letters are pictures. They are sharp at the size they were drawn for, and scaled for other sizes.
class BitmapFont : public Font {
public:
    struct Glyph {
        TexturePtr texture;
        /// Relative to the pen position at the top of the line.
        Rectangle area;
        double advance = 0;
    };
    using LetterCallback = std::function<void(const TexturePtr& letter, const Rectangle& area)>;

    /// Reads an AngelCode font file. `page` returns the pictures that it refers to.
    static Result<std::shared_ptr<BitmapFont>> read(const pugi::xml_node& table,
                                                    const std::function<TexturePtr(const char* file)>& page);

    double lineHeight(double size) const override { return height * size / drawnSize; }
    double baseline(double size) const override { return base * size / drawnSize; }
    double width(std::string_view text, double size, bool bold) const override;

    /// Calls `onLetter` for each visible letter, with its area in points from the start of the line.
    void layOut(std::string_view text, double size, bool bold, const LetterCallback& onLetter) const;

private:
    double walk(std::string_view text, double size, bool bold, const LetterCallback* onLetter) const;
    const Glyph& glyphOf(char32_t letter) const;
    double kerningOf(char32_t first, char32_t second) const;

    double drawnSize = 1, height = 1, base = 1;
    std::unordered_map<char32_t, Glyph> glyphs;
    std::map<std::pair<char32_t, char32_t>, double> kernings;
    /// A box, drawn for letters that the font doesn't have.
    Glyph missing;
};

}  // namespace platform
