/*
 * Builds a font from a table of letter pictures and places text with it. `read` stores glyphs and
 * kernings in the units of the size the font was drawn for, and `walk` scales them to the
 * requested size. Both `width` and `layOut` go through `walk`, so measured and drawn text agree.
 */
#include "platform/display/BitmapFont.h"

namespace platform {

namespace {

constexpr char32_t SPACE = ' ', NO_BREAK_SPACE = 0xA0;
/// The additional width of a bold letter, relative to the font size.
constexpr double BOLD_WIDENING = 0.05;

BitmapFont::Glyph readGlyph(const pugi::xml_node& entry, const TexturePtr& page) {
    const auto number = [&](const char* name) { return entry.attribute(name).as_double(); };
    BitmapFont::Glyph glyph{nullptr, {number("xoffset"), number("yoffset"), 0, 0}, number("xadvance")};
    const Rectangle letter{number("x"), number("y"), number("width"), number("height")};
    // A letter without a picture, such as a space, keeps its advance. `walk` then moves the pen
    // without calling `onLetter`.
    if (letter.isEmpty()) return glyph;

    // Include half a pixel of the gap around the letter, so that its edges stay smooth when it is scaled.
    const Rectangle whole{0, 0, page->width() * page->scale(), page->height() * page->scale()};
    // A letter at x = 10 with a width of 20 becomes 9.5 to 30.5. At the edge of the page, the
    // intersection cuts the border off: x = 0 gives 0 to 20.5.
    const Rectangle soft = whole.intersected({letter.x - 0.5, letter.y - 0.5, letter.width + 1, letter.height + 1});
    const double toPoints = 1 / page->scale();
    glyph.texture =
        Texture::region(page, {soft.x * toPoints, soft.y * toPoints, soft.width * toPoints, soft.height * toPoints});
    // Moves the offset by as much as the border was extended, so the letter itself stays in place.
    // An `xoffset` of 2 becomes 1.5 in the first example.
    glyph.area = {glyph.area.x + soft.x - letter.x, glyph.area.y + soft.y - letter.y, soft.width, soft.height};
    return glyph;
}

TexturePtr drawBox() {
    constexpr int WIDTH = 24, HEIGHT = 36, LINE = 3;
    // Starts with all four bytes of each pixel at 255, opaque white. The loop clears the alpha of
    // the inner 18 x 30 pixels, which leaves a frame 3 pixels wide.
    Picture picture{WIDTH, HEIGHT, std::vector<uint8_t>(size_t(4 * WIDTH * HEIGHT), 255)};
    for (int y = LINE; y < HEIGHT - LINE; ++y)
        for (int x = LINE; x < WIDTH - LINE; ++x) picture.pixels[size_t(4 * (y * WIDTH + x) + 3)] = 0;
    return Texture::fromPicture(std::move(picture));
}

}  // namespace

Result<std::shared_ptr<BitmapFont>> BitmapFont::read(const pugi::xml_node& table,
                                                     const std::function<TexturePtr(const char* file)>& page) {
    const auto common = table.child("common");
    auto font = std::make_shared<BitmapFont>();
    // A negative size is the height of the letters only, without the space above and below them.
    font->drawnSize = std::abs(table.child("info").attribute("size").as_double());
    font->height = common.attribute("lineHeight").as_double();
    font->base = common.attribute("base").as_double(font->height * 0.8);
    // `drawnSize` is a divisor in all later measurements, so it must not be 0.
    if (font->drawnSize <= 0 || font->height <= 0) return Error{"a font table without sizes"};

    std::map<int, TexturePtr> pages;
    for (const auto entry : table.child("pages").children("page")) {
        const char* file = entry.attribute("file").as_string();
        const TexturePtr texture = page(file);
        if (!texture) return Error{std::string("the font's picture is missing: ") + file};
        pages[entry.attribute("id").as_int()] = texture;
    }

    for (const auto entry : table.child("chars").children("char")) {
        const auto page = pages.find(entry.attribute("page").as_int());
        // One letter with an unknown page rejects the whole font, even if that letter has no
        // picture.
        if (page == pages.end()) return Error{"a letter on a page that the font doesn't have"};
        font->glyphs[entry.attribute("id").as_uint()] = readGlyph(entry, page->second);
    }
    for (const auto entry : table.child("kernings").children("kerning"))
        font->kernings[{entry.attribute("first").as_uint(), entry.attribute("second").as_uint()}] =
            entry.attribute("amount").as_double();

    const double size = font->drawnSize;
    // `try_emplace` keeps a space that the table defines. Add it before the next line, which
    // copies its glyph for the no-break space.
    font->glyphs.try_emplace(SPACE, Glyph{nullptr, {}, size * 0.28});
    font->glyphs.try_emplace(NO_BREAK_SPACE, font->glyphs[SPACE]);
    // The box stands on the baseline: with a size of 50 and a base of 40, it starts at 40 - 35 = 5
    // and is 35 high.
    font->missing = {drawBox(), {size * 0.07, font->base - size * 0.7, size * 0.46, size * 0.7}, size * 0.6};
    return font;
}

const BitmapFont::Glyph& BitmapFont::glyphOf(char32_t letter) const {
    const auto found = glyphs.find(letter);
    return found == glyphs.end() ? missing : found->second;
}

double BitmapFont::kerningOf(char32_t first, char32_t second) const {
    const auto found = kernings.find({first, second});
    return found == kernings.end() ? 0 : found->second;
}

// `onLetter` is null when only the width is needed. `takeLetter` shortens `text`, which is a copy
// of the caller's view, until it is empty.
double BitmapFont::walk(std::string_view text, double size, bool bold, const LetterCallback* onLetter) const {
    const double scale = size / drawnSize;
    double x = 0;
    for (char32_t letter = 0, previous = 0; !text.empty(); previous = letter) {
        letter = takeLetter(text);
        const Glyph& glyph = glyphOf(letter);
        // Kerning is added before the letter is drawn, so it moves this letter and everything
        // after it.
        x += kerningOf(previous, letter) * scale;
        if (onLetter && glyph.texture) {
            Rectangle area{x + glyph.area.x * scale, glyph.area.y * scale, glyph.area.width * scale,
                           glyph.area.height * scale};
            (*onLetter)(glyph.texture, area);
            // Bold draws the letter twice, the second time 5% of the size further right: 1 point
            // at size 20. The advance below grows by the same amount, so the next letter keeps its
            // distance.
            area.x += size * BOLD_WIDENING;
            if (bold) (*onLetter)(glyph.texture, area);
        }
        x += glyph.advance * scale + (bold ? size * BOLD_WIDENING : 0);
    }
    return x;
}

double BitmapFont::width(std::string_view text, double size, bool bold) const {
    return walk(text, size, bold, nullptr);
}

void BitmapFont::layOut(std::string_view text, double size, bool bold, const LetterCallback& onLetter) const {
    walk(text, size, bold, &onLetter);
}

}  // namespace platform
