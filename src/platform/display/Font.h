#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "platform/display/Texture.h"

namespace platform {

/// Measures text. Sizes are in points, at any font size.
class Font {
public:
    virtual ~Font() = default;

    virtual double lineHeight(double size) const = 0;
    virtual double width(std::string_view text, double size, bool bold) const = 0;
};

/// Letters as pictures: crisp at the one size they were drawn for.
class BitmapFont : public Font {
public:
    struct Glyph {
        TexturePtr texture;
        Point offset;
        double advance = 0;
    };

    /// From a font table, whose `page` pictures the caller has loaded.
    static Result<std::shared_ptr<BitmapFont>> parse(std::string_view xml,
                                                     const std::function<TexturePtr(std::string_view)>& page);

    double lineHeight(double size) const override { return height * size / drawnSize; }
    double width(std::string_view text, double size, bool bold) const override;

    /// Calls `place(glyph, x)` for each letter that can be seen, at the size it was drawn for.
    void eachGlyph(std::string_view text, const std::function<void(const Glyph&, double x)>& place) const;
    double scaleFor(double size) const { return size / drawnSize; }

private:
    double walk(std::string_view text, const std::function<void(const Glyph&, double x)>& place) const;

    double drawnSize = 1, height = 1;
    std::map<char32_t, Glyph> glyphs;
    std::map<std::pair<char32_t, char32_t>, double> kernings;
};

/// Letters as outlines, drawn for the size and the screen on which they show.
class OutlineFont : public Font {
public:
    static Result<std::shared_ptr<OutlineFont>> open(const std::filesystem::path& file);

    double lineHeight(double size) const override;
    double width(std::string_view text, double size, bool bold) const override;

    /// White letters, at so many pixels a point, with the line's full height.
    Picture draw(std::string_view text, double size, bool bold, double pixelsPerPoint) const;

private:
    struct Faces;
    std::shared_ptr<Faces> faces;
};

void registerFont(const std::string& name, std::shared_ptr<const Font> font);
/// The font of that name. A missing one is reported once, and the system's own stands in.
std::shared_ptr<const Font> findFont(const std::string& name);

/// Takes the next letter off the text's front. What is no UTF-8 reads as U+FFFD.
char32_t takeLetter(std::string_view& text);

}  // namespace platform
