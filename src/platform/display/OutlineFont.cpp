/*
 * Measures and draws text with a font file, in two ways. `layOut` shapes the text with HarfBuzz
 * and passes on textures from the shared letter sheet, while `draw` lets SDL_ttf render whole runs
 * and blends them into a picture. Both use `split`, which hands letters that this font lacks to
 * the fonts for other scripts, and `baseline` for the vertical position. Fonts are created by
 * `open`, which prepares everything that the other methods need.
 */
#include "platform/display/OutlineFont.h"

#include <SDL_ttf.h>
#include <hb.h>

#include "platform/device/Files.h"
#include "platform/display/Blend.h"
#include "platform/display/LetterSheet.h"

namespace platform {

namespace {

/// Text is measured at this large size in pixels, so that its width doesn't depend on the screen.
constexpr double MEASURED_SIZE = 128;
/// The additional width of bold letters on each side, relative to the font size.
constexpr double BOLDNESS = 0.025;
/// Fonts with these styles are bold already, and become illegible if they are emboldened.
constexpr std::string_view HEAVY_STYLES[] = {"Bold", "bold", "Black", "Heavy"};

using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

/// The coverage of each pixel, with an empty margin on the left and right.
struct Coverage {
    // The width includes both margins.
    int width = 0, height = 0;
    std::vector<uint8_t> values;
};

Coverage coverageOf(const SDL_Surface& letters, int margin) {
    Coverage coverage{letters.w + 2 * margin, letters.h, {}};
    coverage.values.resize(size_t(coverage.width) * size_t(coverage.height));
    for (int y = 0; y < letters.h; ++y) {
        // `pitch` counts bytes and may be larger than the visible row, so the step is made before
        // the cast to pixels.
        const auto* row =
            reinterpret_cast<const Uint32*>(static_cast<const Uint8*>(letters.pixels) + y * letters.pitch);
        // Skips the left margin; `resize` has already filled both margins with zeros.
        uint8_t* to = &coverage.values[size_t(y) * size_t(coverage.width) + size_t(margin)];
        for (int x = 0; x < letters.w; ++x) to[x] = uint8_t(row[x] >> 24);
    }
    return coverage;
}

/// Hebrew, Arabic and related scripts.
bool isRightToLeftLetter(char32_t letter) { return letter >= 0x590 && letter < 0x900; }

/// Widens vertical strokes by this many pixels on each side.
void thicken(Coverage& letters, double pixels) {
    // One more zero at each end, so that the first and last pixel have neighbours too.
    std::vector<uint8_t> row(size_t(letters.width) + 2);
    // Each round widens by one pixel, the last by the rest: 1.5 gives rounds with the shares 1 and
    // 0.5.
    for (; pixels > 0; --pixels) {
        const double share = std::min(1.0, pixels);
        for (int y = 0; y < letters.height; ++y) {
            uint8_t* to = &letters.values[size_t(y) * size_t(letters.width)];
            // Works from a copy, because the neighbours must still have their old values. With a
            // share of 0.5, an empty pixel beside one of 200 becomes 100.
            std::copy_n(to, letters.width, row.begin() + 1);
            for (size_t x = 0; x < size_t(letters.width); ++x)
                to[x] = uint8_t(to[x] + share * (std::max({row[x], row[x + 1], row[x + 2]}) - to[x]));
        }
    }
}

void blend(Picture& onto, int left, int top, const Coverage& letters, Color color) {
    // Starts at the first visible row and column, so negative positions are allowed: a `top` of -3
    // skips three rows.
    for (int y = std::max(0, -top); y < letters.height && top + y < onto.height; ++y) {
        for (int x = std::max(0, -left); x < letters.width && left + x < onto.width; ++x) {
            const uint8_t covered = letters.values[size_t(y) * size_t(letters.width) + size_t(x)];
            if (covered == 0) continue;
            blendOver(&onto.pixels[4 * (size_t(top + y) * size_t(onto.width) + size_t(left + x))], color, covered);
        }
    }
}

}  // namespace

/// The font file, and one opened face for each requested size.
struct OutlineFont::Faces {
    // The opened faces, the shaper and the letter drawer read these bytes without a copy. They
    // must not change after loading, and as the first member they are destroyed last.
    std::string file;
    // The key is the size in 1/72 of a pixel. Mutable, because `at` opens faces on demand.
    mutable std::map<unsigned, TTF_Font*> opened;
    // Stays 0 for fonts that are heavy already, so bold text looks and measures like normal text.
    double boldness = 0;

    LetterSheet::Drawer letters;
    hb_font_t* shaper = nullptr;
    double unitsPerEm = 1;

    ~Faces() {
        for (const auto& [size, face] : opened) TTF_CloseFont(face);
        hb_font_destroy(shaper);
    }

    void openOutlines() {
        letters.open(file);
        // HarfBuzz counts references: the font keeps the face and the face keeps the blob, so both
        // can be released here.
        const auto blob = hb_blob_create(file.data(), unsigned(file.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
        const auto face = hb_face_create(blob, 0);
        shaper = hb_font_create(face);
        unitsPerEm = hb_face_get_upem(face);
        hb_face_destroy(face);
        hb_blob_destroy(blob);
    }

    bool has(char32_t letter) const {
        hb_codepoint_t glyph = 0;
        return hb_font_get_nominal_glyph(shaper, letter, &glyph);
    }

    /// Calls `take` with each glyph and its position in ems. Returns the length of the line in ems.
    template <class Take>
    double shape(std::string_view text, Take take) const {
        // Reused to save allocations. The glyphs point into it, so `take` must not shape other
        // text with the same callback type.
        static hb_buffer_t* const buffer = hb_buffer_create();
        hb_buffer_clear_contents(buffer);
        hb_buffer_add_utf8(buffer, text.data(), int(text.size()), 0, -1);
        hb_buffer_guess_segment_properties(buffer);
        hb_shape(shaper, buffer, nullptr, 0);
        unsigned count = 0;
        const auto* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
        const auto* places = hb_buffer_get_glyph_positions(buffer, &count);
        double length = 0;
        for (unsigned i = 0; i < count; ++i) {
            // The offset moves only this glyph, while the advance moves the pen. With 1000 units
            // per em, an advance of 600 adds 0.6.
            take(glyphs[i].codepoint, length + places[i].x_offset / unitsPerEm);
            length += places[i].x_advance / unitsPerEm;
        }
        return length;
    }

    TTF_Font* at(double pixels) const {
        // At a size of one point, the resolution equals the size in 1/72 of a pixel.
        constexpr double POINTS_PER_INCH = 72;
        // 12.5 pixels become 900, the resolution at which one point is 12.5 pixels high.
        const auto size = unsigned(std::lround(std::clamp(pixels, 1.0, 1000.0) * POINTS_PER_INCH));
        TTF_Font*& face = opened[size];
        if (face) return face;
        // The first 1 lets SDL_ttf close the stream together with the font; the bytes stay in
        // `file`.
        face = TTF_OpenFontDPIRW(SDL_RWFromConstMem(file.data(), int(file.size())), 1, 1, size, size);
        if (!face) return face;
        TTF_SetFontHinting(face, TTF_HINTING_LIGHT_SUBPIXEL);
        return face;
    }
};

Result<std::shared_ptr<OutlineFont>> OutlineFont::open(const std::filesystem::path& file) {
    if (!TTF_WasInit() && TTF_Init() != 0) return Error{TTF_GetError()};
    auto bytes = readFile(file);
    if (!bytes) return bytes.error();
    auto font = std::make_shared<OutlineFont>();
    font->faces = std::make_shared<Faces>();
    font->faces->file = std::move(*bytes);
    // Also tests the file. This face stays open as long as the font, so the measuring methods find
    // it ready.
    TTF_Font* face = font->faces->at(MEASURED_SIZE);
    if (!face) return Error{file.string() + ": " + TTF_GetError()};
    font->faces->openOutlines();

    const char* style = TTF_FontFaceStyleName(face);
    const auto isNamed = [&](std::string_view heavy) {
        return style && std::string_view(style).find(heavy) != std::string_view::npos;
    };
    if (std::ranges::none_of(HEAVY_STYLES, isNamed)) font->faces->boldness = BOLDNESS;
    return font;
}

// ---------------------------------------------------------------- other scripts

namespace {

std::filesystem::path& folderForOtherScripts() {
    static auto* folder = new std::filesystem::path;
    return *folder;
}

}  // namespace

void OutlineFont::setFolderForOtherScripts(std::filesystem::path folder) {
    // Has an effect only before the first call of `otherScripts`, which reads the folder once.
    folderForOtherScripts() = std::move(folder);
}

const std::vector<std::shared_ptr<OutlineFont>>& OutlineFont::otherScripts() {
    static const auto* fonts = new std::vector([] {
        std::vector<std::shared_ptr<OutlineFont>> opened;
        std::error_code missing;
        // With the error code, a missing folder gives an empty list instead of an exception. Files
        // that can't be opened are skipped.
        for (const auto& file : std::filesystem::directory_iterator(folderForOtherScripts(), missing))
            if (auto font = open(file.path())) opened.push_back(*font);
        return opened;
    }());
    return *fonts;
}

// The runs are views into `text`, which must outlive them. Joined together, they give the whole
// text in its order.
std::vector<OutlineFont::Run> OutlineFont::split(std::string_view text) const {
    std::vector<Run> runs;
    for (std::string_view rest = text; !rest.empty();) {
        const std::string_view before = rest;
        const char32_t letter = takeLetter(rest);
        const OutlineFont* found = this;
        // ASCII stays with this font even if it lacks the letter, so plain text never loads the
        // other fonts. Among those, the first one with the letter is used.
        if (letter >= 0x80 && !faces->has(letter))
            for (const auto& other : otherScripts())
                if (found == this && other->faces->has(letter)) found = other.get();
        if (runs.empty() || runs.back().font != found) runs.push_back({found, before.substr(0, 0)});
        std::string_view& run = runs.back().text;
        // Grows the run by the bytes just taken: if 10 bytes were left and now 8 are, it gains 2.
        run = {run.data(), run.size() + before.size() - rest.size()};
    }
    return runs;
}

// ---------------------------------------------------------------- measuring and drawing

double OutlineFont::lineHeight(double size) const {
    // A line of 150 pixels at the measured size gives 18.75 points at size 16.
    return TTF_FontLineSkip(faces->at(MEASURED_SIZE)) * size / MEASURED_SIZE;
}

/// Divides the gap between lines so that capital letters are as close to the vertical centre as possible. Otherwise,
/// text looks too high on buttons.
double OutlineFont::baseline(double size) const {
    TTF_Font* const face = faces->at(MEASURED_SIZE);
    const double height = TTF_FontLineSkip(face), ascent = TTF_FontAscent(face);
    const double gap = std::max(0.0, height - TTF_FontHeight(face));
    int capitals = 0;
    TTF_GlyphMetrics(face, 'H', nullptr, nullptr, nullptr, &capitals, nullptr);
    // Centred capitals end at half of height plus capitals. With a height of 150, capitals of 90,
    // an ascent of 110 and a gap of 10, that is 120, just within the range of 110 to 120.
    return std::clamp((height + capitals) / 2, ascent, ascent + gap) * size / MEASURED_SIZE;
}

double OutlineFont::width(std::string_view text, double size, bool bold) const {
    if (text.empty()) return 0;
    // Bold adds its growth once on each side of the line. The distances between letters stay the
    // same.
    double ems = bold ? 2 * faces->boldness : 0;
    for (const Run& run : split(text)) ems += run.font->faces->shape(run.text, [](auto...) {});
    return ems * size;
}

void OutlineFont::layOut(std::string_view text, double size, bool bold, double pixelsPerPoint,
                         const LetterCallback& onLetter) const {
    const double pixels = size * pixelsPerPoint, growth = bold ? faces->boldness * pixels : 0;
    // Whole pixels, as letters have subpixel versions only for the horizontal direction.
    const double line = std::round(baseline(size) * pixelsPerPoint);
    double length = 0;
    // While a run is shaped, `length` is still the sum of the runs before it, because it is
    // increased only after `shape` returns.
    for (const Run& run : split(text))
        length += run.font->faces->shape(run.text, [&](unsigned glyph, double ems) {
            // Letters are placed on quarters of a pixel; otherwise the gaps between them would be uneven.
            const double quarters = std::round(((length + ems) * pixels + growth) * 4),
                         whole = std::floor(quarters / 4);
            // A position of 10.3 pixels rounds to 41 quarters: pixel 10, phase 1. Rounding down
            // keeps the phase between 0 and 3 left of zero as well: -0.3 gives pixel -1, phase 3.
            // The reference is valid only until the next request, which may empty the cache.
            const auto& letter = run.font->faces->letters.letter(glyph, pixels, growth, int(quarters - whole * 4));
            if (!letter.texture) return;
            onLetter(letter.texture, {(whole + letter.area.x) / pixelsPerPoint, (line + letter.area.y) / pixelsPerPoint,
                                      letter.area.width / pixelsPerPoint, letter.area.height / pixelsPerPoint});
        });
}

void OutlineFont::draw(Picture& onto, int left, int top, std::string_view text, double size, bool bold, Color color,
                       double pixelsPerPoint) const {
    const std::vector<Run> runs = split(text);
    if (runs.size() > 1 || (!runs.empty() && runs.front().font != this)) {
        // Each part goes to its own font, which finds a single run in it, so this doesn't recurse
        // further.
        for (const auto& [font, part] : runs) {
            // Moves the part down or up so that all fonts share one baseline.
            const int lower = int(std::lround((baseline(size) - font->baseline(size)) * pixelsPerPoint));
            font->draw(onto, left, top + lower, part, size, bold, color, pixelsPerPoint);
            left += int(std::lround(font->width(part, size, false) * pixelsPerPoint));
        }
        return;
    }
    if (text.empty() || left >= onto.width || top >= onto.height) return;
    TTF_Font* face = faces->at(size * pixelsPerPoint);
    if (!face) return;
    // SDL draws letters without the part of the line gap above them.
    top += int(std::lround(baseline(size) * pixelsPerPoint)) - TTF_FontAscent(face);
    std::string letters(text);
    std::string_view first = text;
    // Some fonts apply kerning only if the script is set.
    const bool isRightToLeft = isRightToLeftLetter(takeLetter(first));
    // Set on each call, because the opened face is shared and keeps the direction of the previous
    // text.
    TTF_SetFontDirection(face, isRightToLeft ? TTF_DIRECTION_RTL : TTF_DIRECTION_LTR);
    TTF_SetFontScriptName(face, isRightToLeft ? "Arab" : "Latn");
    // Draw only the part that is inside the picture: a very long line would need gigabytes.
    int width = 0, fitting = 0;
    if (TTF_MeasureUTF8(face, letters.c_str(), onto.width - left, &width, &fitting) != 0) return;
    std::string_view rest = letters;
    // Takes one letter more than fits, so that a letter cut by the right edge is still drawn.
    for (int i = 0; i <= fitting && !rest.empty(); ++i) takeLetter(rest);
    // `rest` looks into `letters`, so the new length must be known before the string is cut.
    letters.resize(letters.size() - rest.size());

    // White is only a placeholder: just the alpha is used, and `blend` applies the colour.
    const Surface drawn(TTF_RenderUTF8_Blended(face, letters.c_str(), {255, 255, 255, 255}), SDL_FreeSurface);
    if (!drawn) return;
    const double growth = bold ? faces->boldness * size * pixelsPerPoint : 0;
    // Rounded up, so a growth of 0.8 still gets a full pixel of margin to spread into.
    const int margin = int(std::ceil(growth));
    Coverage coverage = coverageOf(*drawn, margin);
    thicken(coverage, growth);
    blend(onto, left, top, coverage, color);
}

}  // namespace platform
