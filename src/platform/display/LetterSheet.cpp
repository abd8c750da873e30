/*
 * Renders glyphs with FreeType and packs them into rows on a shared sheet. Each drawer caches its
 * letters and compares `sheet` with the shared `number`: when a new sheet was started, it forgets
 * its letters, so the old sheet isn't held by the cache.
 */
#include "platform/display/LetterSheet.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace platform {

namespace {

constexpr int SIDE = 1024;
/// An empty margin around each letter, so that its edges stay smooth when it is scaled.
constexpr int MARGIN = 1;

FT_Library library() {
    static const FT_Library opened = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return opened;
}

}  // namespace

LetterSheet::Drawer::~Drawer() { FT_Done_Face(face); }

void LetterSheet::Drawer::open(const std::string& file) {
    FT_New_Memory_Face(library(), reinterpret_cast<const FT_Byte*>(file.data()), FT_Long(file.size()), 0, &face);
}

const LetterSheet::Letter& LetterSheet::Drawer::letter(unsigned glyph, double size, double growth, int phase) {
    if (std::exchange(sheet, number) != number) letters.clear();
    const auto exact = uint64_t(std::lround(size * 64));
    // The glyph is in the upper 32 bits, the size in 1/64 pixels starts at bit 8, bit 2 means bold
    // and bits 0 and 1 hold the phase. The amount of growth is left out, so it must follow from
    // the size.
    const uint64_t key = uint64_t(glyph) << 32 | exact << 8 | uint64_t(growth > 0) << 2 | uint64_t(phase);
    if (const auto known = letters.find(key); known != letters.end()) return known->second;
    Letter drawn = draw(glyph, size, growth, phase);
    // `draw` may have started a new sheet.
    if (std::exchange(sheet, number) != number) letters.clear();
    return letters[key] = std::move(drawn);
}

LetterSheet::Letter LetterSheet::Drawer::draw(unsigned glyph, double size, double growth, int phase) const {
    // At 72 dpi a point is a pixel, and FreeType counts in 1/64: size 12.5 becomes 800.
    FT_Set_Char_Size(face, 0, std::lround(size * 64), 72, 72);
    if (FT_Load_Glyph(face, glyph, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP)) return {};
    FT_Outline& outline = face->glyph->outline;
    if (growth > 0) {
        // Widens by twice the growth, then moves back by half of that, so both sides gain equally.
        FT_Outline_EmboldenXY(&outline, std::lround(128 * growth), 0);
        FT_Outline_Translate(&outline, -std::lround(64 * growth), 0);
    }
    // A quarter of a pixel is 16/64.
    FT_Outline_Translate(&outline, phase * 16, 0);
    if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL)) return {};
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    // Letters without pixels, such as spaces, get no texture.
    if (bitmap.width == 0) return {};

    const int width = int(bitmap.width) + 2 * MARGIN, height = int(bitmap.rows) + 2 * MARGIN;
    Picture picture{width, height, std::vector<uint8_t>(4 * size_t(width) * size_t(height))};
    for (int row = 0; row < int(bitmap.rows); ++row)
        for (int column = 0; column < int(bitmap.width); ++column)
            std::fill_n(&picture.pixels[4 * size_t((row + MARGIN) * width + column + MARGIN)], 4,
                        bitmap.buffer[row * bitmap.pitch + column]);
    return {add(picture),
            {double(face->glyph->bitmap_left - MARGIN), double(-face->glyph->bitmap_top - MARGIN), double(width),
             double(height)}};
}

TexturePtr LetterSheet::add(const Picture& picture) {
    // A full row continues at the left, below its tallest letter.
    if (x + picture.width > SIDE) x = 0, y += std::exchange(rowHeight, 0);
    if (!current || y + picture.height > SIDE) {
        current = Texture::sheet(SIDE);
        ++number;
        x = y = rowHeight = 0;
    }
    current->paste(picture, x, y);
    const Rectangle area{double(x), double(y), double(picture.width), double(picture.height)};
    x += picture.width;
    rowHeight = std::max(rowHeight, picture.height);
    return Texture::region(current, area);
}

}  // namespace platform
