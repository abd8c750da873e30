/*
 * Turns outline fonts into bitmap fonts: for each family and size, a sheet with the drawn letters
 * and an XML table that says where they are and how to place them. Kerning is measured with
 * HarfBuzz once per family, in a unit independent of the size, and makeFont converts it to pixels.
 * FreeType draws the glyphs, which are then packed into a square and copied to the sheet. Glyphs
 * and their places are matched by index throughout, so their order must not change in between.
 */
#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb.h>
#include <stb/stb_rect_pack.h>

#include <array>
#include <cmath>
#include <cstring>
#include <memory>
#include <pugixml.hpp>
#include <sstream>

#include "content/kit.h"
#include "content/kit/Faces.h"

using namespace content;

namespace {

struct Family {
    const char* name;
    const char* face;
};
constexpr std::array FAMILIES{Family{"Arial", "Liberation Sans"}, Family{"ArialBold", "Liberation Sans Bold"},
                              Family{"HelveticaNeue", "Open Sans"}, Family{"HelveticaNeueBold", "Open Sans Bold"}};
// Ascending, because makeFont takes the last entry as the largest size.
constexpr std::array SIZES{10, 12, 14, 16, 18, 20, 22, 24, 32, 72};

/// Beyond Latin-1: what Western keyboards and writers' programs put into texts.
constexpr std::u32string_view PUNCTUATION = U"€‚ƒ„…†‡ˆ‰Š‹ŒŽ‘’“”•–—˜™š›œžŸ";

// Skips the control characters from 0x7F to 0x9F. This leaves 95 + 96 letters, and 218 with the
// punctuation.
std::u32string characters() {
    std::u32string all;
    for (char32_t letter = ' '; letter <= 0xFF; ++letter)
        if (letter < 0x7F || letter > 0x9F) all += letter;
    return all += PUNCTUATION;
}

struct Kerning {
    char32_t first, second;
    double ems;
};

/// How much closer two letters stand than their widths say.
std::vector<Kerning> readKernings(const std::filesystem::path& file) {
    const auto blob = hb_blob_create_from_file(file.c_str());
    const auto face = hb_face_create(blob, 0);
    const auto font = hb_font_create(face);
    const auto text = hb_buffer_create();
    // Shapes the letters as one run and adds up their advances in font units. The buffer is
    // reused, so it has to be cleared first.
    const auto width = [&](const std::u32string& letters) {
        hb_buffer_clear_contents(text);
        hb_buffer_add_utf32(text, reinterpret_cast<const uint32_t*>(letters.data()), int(letters.size()), 0, -1);
        hb_buffer_guess_segment_properties(text);
        // A ligature would replace two letters with one glyph, and the difference in width would
        // then no longer be the kerning.
        constexpr hb_feature_t NO_LIGATURES{HB_TAG('l', 'i', 'g', 'a'), 0, 0, unsigned(-1)};
        hb_shape(font, text, &NO_LIGATURES, 1);
        unsigned count = 0;
        const auto glyphs = hb_buffer_get_glyph_positions(text, &count);
        int sum = 0;
        for (unsigned i = 0; i < count; ++i) sum += glyphs[i].x_advance;
        return sum;
    };

    std::vector<Kerning> kernings;
    const std::u32string all = characters();
    std::vector<int> widths;
    for (const char32_t letter : all) widths.push_back(width({letter}));
    // Tries all ordered pairs, as AV and VA can differ. Two letters with widths 600 and 650 that
    // take 1200 together are stored as -50 units, divided by the units per em; a difference of
    // zero is left out.
    for (size_t first = 0; first < all.size(); ++first)
        for (size_t second = 0; second < all.size(); ++second)
            if (const int closer = width({all[first], all[second]}) - widths[first] - widths[second])
                kernings.push_back({all[first], all[second], double(closer) / hb_face_get_upem(face)});

    hb_buffer_destroy(text);
    hb_font_destroy(font);
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    return kernings;
}

struct Glyph {
    char32_t letter;
    int width, height, left, top, advance;
    std::vector<uint8_t> coverage;
};

Glyph drawGlyph(FT_Face face, char32_t letter) {
    // FreeType would draw a placeholder for an absent letter without reporting an error, so the
    // index is checked first.
    if (!FT_Get_Char_Index(face, letter) || FT_Load_Char(face, letter, FT_LOAD_RENDER))
        throw std::runtime_error(std::string(face->family_name) + " lacks a letter.");
    // The next letter overwrites this slot, so the pixels are copied. Rows can be padded to the
    // pitch, and the copy keeps just the visible width. A space has no pixels but still has an
    // advance.
    const auto& slot = *face->glyph;
    const int width = int(slot.bitmap.width), height = int(slot.bitmap.rows);
    Glyph glyph{letter, width, height, slot.bitmap_left, slot.bitmap_top, int(std::lround(slot.advance.x / 64.0)), {}};
    for (int y = 0; y < height; ++y)
        glyph.coverage.insert(glyph.coverage.end(), slot.bitmap.buffer + y * slot.bitmap.pitch,
                              slot.bitmap.buffer + y * slot.bitmap.pitch + width);
    return glyph;
}

/// The letters of a font on one sheet, each with a gap to the next.
struct Page {
    int side = 64;
    std::vector<stbrp_rect> places;
};

Page arrange(const std::vector<Glyph>& glyphs) {
    Page page;
    for (const Glyph& glyph : glyphs)
        page.places.push_back({int(page.places.size()), glyph.width + 1, glyph.height + 1});
    // Tries sides of 64, 96, 128 and so on until all places fit. 218 glyphs of 10 by 10 pixels
    // need 218 * 121 = 26378 with their gaps, more than 160 * 160, so 192 is the first possible
    // side.
    for (;; page.side += 32) {
        std::vector<stbrp_node> nodes(page.side);
        stbrp_context packing;
        stbrp_init_target(&packing, page.side, page.side, nodes.data(), page.side);
        if (stbrp_pack_rects(&packing, page.places.data(), int(page.places.size()))) return page;
    }
}

Canvas drawPage(const std::vector<Glyph>& glyphs, const Page& page) {
    Canvas sheet({double(page.side), double(page.side)}, 1);
    const auto pixels = cairo_image_surface_get_data(sheet.surface());
    const int stride = cairo_image_surface_get_stride(sheet.surface());
    // The same value goes into all four bytes of a pixel, which is white with premultiplied alpha:
    // a coverage of 128 gives half-transparent white.
    for (size_t i = 0; i < glyphs.size(); ++i)
        for (int y = 0; y < glyphs[i].height; ++y)
            for (int x = 0; x < glyphs[i].width; ++x)
                std::memset(pixels + (page.places[i].y + y) * stride + (page.places[i].x + x) * 4,
                            glyphs[i].coverage[y * glyphs[i].width + x], 4);
    // Cairo must be told about pixels that were written past its own drawing functions.
    cairo_surface_mark_dirty(sheet.surface());
    return sheet;
}

/// Adds an element with numbers.
pugi::xml_node add(pugi::xml_node parent, const char* name,
                   std::initializer_list<std::pair<const char*, double>> numbers) {
    auto node = parent.append_child(name);
    for (const auto& [key, number] : numbers) node.append_attribute(key) = number;
    return node;
}

// At an album scale of 1, size 20 is drawn with 40 pixels, and size 72 stays at 72 because of the
// upper limit. At a scale of 3, size 20 is drawn with 60.
void makeFont(Album& album, FT_Face face, const std::string& name, int size, const std::vector<Kerning>& kernings) {
    // Crisp on a phone, whose screen has about twice the pixels of the stage; texts scale the letters.
    const int drawnSize = std::max(int(std::lround(size * album.scale())), std::min(2 * size, SIZES.back()));
    FT_Set_Pixel_Sizes(face, 0, drawnSize);
    std::vector<Glyph> glyphs;
    for (const char32_t letter : characters()) glyphs.push_back(drawGlyph(face, letter));
    const Page page = arrange(glyphs);
    // The metrics are in 64ths of a pixel and depend on the size set above. The descender is
    // negative below the baseline, hence the sign.
    const long base = std::lround(face->size->metrics.ascender / 64.0);
    const long below = std::lround(-face->size->metrics.descender / 64.0);

    pugi::xml_document table;
    auto font = table.append_child("font");
    add(font, "info", {{"size", drawnSize}}).append_attribute("face") = name.c_str();
    add(font, "common", {{"lineHeight", base + below}, {"base", base}, {"pages", 1}});
    add(font.append_child("pages"), "page", {{"id", 0}}).append_attribute("file") = (name + ".png").c_str();
    const auto letters = font.append_child("chars"), pairs = font.append_child("kernings");
    // FreeType measures a glyph's top upwards from the baseline, the table downwards from the top
    // of the line. With a base of 37 and a top of 29, yoffset is 8.
    for (size_t i = 0; i < glyphs.size(); ++i)
        add(letters, "char",
            {{"id", glyphs[i].letter},
             {"x", page.places[i].x},
             {"y", page.places[i].y},
             {"width", glyphs[i].width},
             {"height", glyphs[i].height},
             {"xoffset", glyphs[i].left},
             {"yoffset", base - glyphs[i].top},
             {"xadvance", glyphs[i].advance},
             {"page", 0}});
    // Distances that round to zero pixels are omitted: -0.01 ems at 40 pixels is -0.4 and gets no
    // entry, while -0.06 becomes -2.
    for (const auto& [first, second, ems] : kernings)
        if (const long closer = std::lround(ems * drawnSize))
            add(pairs, "kerning", {{"first", first}, {"second", second}, {"amount", closer}});

    std::ostringstream text;
    table.save(text, " ");
    album.file("packaged/lobby/fonts/" + name + ".fnt", text.str());
    album.png("packaged/lobby/fonts/" + name + ".png", drawPage(glyphs, page));
}

}  // namespace

void draw(Album& album) {
    FT_Library library;
    FT_Init_FreeType(&library);
    for (const auto& [name, faceName] : FAMILIES) {
        const auto file = faceFile(faceName);
        // Read once per family, because the many pairs take long to shape and the result holds for
        // all sizes.
        const auto kernings = readKernings(file);
        FT_Face face;
        if (FT_New_Face(library, file.c_str(), 0, &face)) throw std::runtime_error("Can't read " + file.string());
        for (const int size : SIZES) makeFont(album, face, name + std::to_string(size), size, kernings);
        FT_Done_Face(face);
    }
    FT_Done_FreeType(library);
}
