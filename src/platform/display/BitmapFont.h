#pragma once

#include <functional>
#include <pugixml.hpp>
#include <string>

#include "platform/display/Font.h"
#include "platform/display/Texture.h"

namespace platform {

/// Letters as pictures. They are crisp at the size that they were drawn for, and scaled to any other.
class BitmapFont : public Font {
public:
    struct Glyph {
        TexturePtr texture;
        /// Where it stands, from the line's top and the place that the text has come to.
        Rectangle area;
        double advance = 0;
    };
    using Place = std::function<void(const TexturePtr& letter, const Rectangle& area)>;

    /// From an AngelCode table. `page` finds the pictures that it names.
    static Result<std::shared_ptr<BitmapFont>> read(const pugi::xml_node& table,
                                                    const std::function<TexturePtr(const char* file)>& page);

    double lineHeight(double size) const override { return height * size / drawnSize; }
    double baseline(double size) const override { return base * size / drawnSize; }
    double width(std::string_view text, double size, bool bold) const override;

    /// Tells where each letter that can be seen stands, in points from the line's start.
    void layOut(std::string_view text, double size, bool bold, const Place& place) const;

private:
    double walk(std::string_view text, double size, bool bold, const Place* place) const;
    const Glyph& glyphOf(char32_t letter) const;
    double kerningOf(char32_t first, char32_t second) const;

    double drawnSize = 1, height = 1, base = 1;
    std::unordered_map<char32_t, Glyph> glyphs;
    std::map<std::pair<char32_t, char32_t>, double> kernings;
    /// A box, for letters that the font lacks.
    Glyph missing;
};

}  // namespace platform
