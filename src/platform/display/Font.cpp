#include "platform/display/Font.h"

#include <SDL_ttf.h>

#include <pugixml.hpp>
#include <set>

#include "platform/event/Report.h"

namespace platform {

namespace {

constexpr char32_t UNKNOWN_LETTER = 0xFFFD;

/// What phones and desktops bring with them, for names that nobody registered.
constexpr const char* SYSTEM_FONTS[] = {
    "/usr/share/fonts/truetype/liberation/LiberationSans-Regular.ttf",
    "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf",
    "/system/fonts/Roboto-Regular.ttf",
    "/System/Library/Fonts/Helvetica.ttc",
};

std::map<std::string, std::shared_ptr<const Font>>& registered() {
    static auto* fonts = new std::map<std::string, std::shared_ptr<const Font>>;
    return *fonts;
}

/// Draws nothing, but keeps room: for a device without a single font.
class BlankFont : public Font {
public:
    double lineHeight(double size) const override { return size; }
    double width(std::string_view text, double size, bool) const override { return double(text.size()) * size / 2; }
};

std::shared_ptr<const Font> systemFont() {
    static const auto* font = new std::shared_ptr<const Font>([]() -> std::shared_ptr<const Font> {
        for (const char* file : SYSTEM_FONTS)
            if (auto opened = OutlineFont::open(file)) return *opened;
        return std::make_shared<BlankFont>();
    }());
    return *font;
}

}  // namespace

char32_t takeLetter(std::string_view& text) {
    const auto first = uint8_t(text.front());
    text.remove_prefix(1);
    if (first < 0x80) return first;

    const size_t rest = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : 0;
    if (rest == 0 || first > 0xF4 || text.size() < rest) return UNKNOWN_LETTER;
    char32_t letter = first & (0x3F >> rest);
    for (size_t i = 0; i < rest; ++i) {
        const auto next = uint8_t(text[i]);
        if ((next & 0xC0) != 0x80) return UNKNOWN_LETTER;
        letter = letter << 6 | (next & 0x3F);
    }
    text.remove_prefix(rest);
    return letter;
}

void registerFont(const std::string& name, std::shared_ptr<const Font> font) { registered()[name] = std::move(font); }

std::shared_ptr<const Font> findFont(const std::string& name) {
    if (const auto known = registered().find(name); known != registered().end()) return known->second;
    static auto* missed = new std::set<std::string>;
    if (missed->insert(name).second) report("font not found: " + name);
    return systemFont();
}

// ---------------------------------------------------------------- pictures of letters

Result<std::shared_ptr<BitmapFont>> BitmapFont::parse(std::string_view xml,
                                                      const std::function<TexturePtr(std::string_view)>& page) {
    pugi::xml_document document;
    if (const auto parsed = document.load_buffer(xml.data(), xml.size()); !parsed)
        return Error{std::string("broken font table: ") + parsed.description()};

    const auto root = document.child("font");
    auto font = std::make_shared<BitmapFont>();
    font->drawnSize = std::abs(root.child("info").attribute("size").as_double());
    font->height = root.child("common").attribute("lineHeight").as_double();
    if (font->drawnSize <= 0 || font->height <= 0) return Error{"a font table without sizes"};

    std::map<int, TexturePtr> pages;
    for (const auto entry : root.child("pages").children("page")) {
        const char* file = entry.attribute("file").as_string();
        const TexturePtr texture = page(file);
        if (!texture) return Error{std::string("the font's picture is missing: ") + file};
        pages[entry.attribute("id").as_int()] = texture;
    }

    for (const auto entry : root.child("chars").children("char")) {
        const auto number = [&](const char* name) { return entry.attribute(name).as_double(); };
        const auto whole = pages.find(entry.attribute("page").as_int());
        if (whole == pages.end()) return Error{"a letter on a page that the font doesn't have"};
        const Rectangle area{number("x"), number("y"), number("width"), number("height")};
        font->glyphs[char32_t(entry.attribute("id").as_uint())] = {
            area.isEmpty() ? nullptr : Texture::region(whole->second, area),
            {number("xoffset"), number("yoffset")},
            number("xadvance")};
    }
    for (const auto entry : root.child("kernings").children("kerning"))
        font->kernings[{entry.attribute("first").as_uint(), entry.attribute("second").as_uint()}] =
            entry.attribute("amount").as_double();
    return font;
}

double BitmapFont::walk(std::string_view text, const std::function<void(const Glyph&, double x)>& place) const {
    double x = 0;
    char32_t previous = 0;
    while (!text.empty()) {
        const char32_t letter = takeLetter(text);
        auto glyph = glyphs.find(letter);
        if (glyph == glyphs.end()) glyph = glyphs.find('?');
        if (glyph == glyphs.end()) {
            x += drawnSize / 2;
            continue;
        }
        if (const auto kerning = kernings.find({previous, letter}); kerning != kernings.end()) x += kerning->second;
        if (place && glyph->second.texture) place(glyph->second, x);
        x += glyph->second.advance;
        previous = letter;
    }
    return x;
}

double BitmapFont::width(std::string_view text, double size, bool) const {
    return walk(text, nullptr) * scaleFor(size);
}

void BitmapFont::eachGlyph(std::string_view text, const std::function<void(const Glyph&, double x)>& place) const {
    walk(text, place);
}

// ---------------------------------------------------------------- outlines

/// One opened face for each size in pixels and weight; few enough to keep.
struct OutlineFont::Faces {
    std::filesystem::path file;
    std::map<std::pair<int, bool>, TTF_Font*> opened;

    ~Faces() {
        for (const auto& [key, face] : opened) TTF_CloseFont(face);
    }

    TTF_Font* at(double pixels, bool bold) {
        const int size = std::clamp(int(std::lround(pixels)), 1, 1000);
        TTF_Font*& face = opened[{size, bold}];
        if (!face) {
            face = TTF_OpenFont(file.c_str(), size);
            if (!face) return nullptr;
            TTF_SetFontHinting(face, TTF_HINTING_LIGHT_SUBPIXEL);
            if (bold) TTF_SetFontStyle(face, TTF_STYLE_BOLD);
        }
        return face;
    }
};

namespace {

/// Text is measured large, so that its width doesn't depend on the screen.
constexpr double MEASURED_SIZE = 64;

}  // namespace

Result<std::shared_ptr<OutlineFont>> OutlineFont::open(const std::filesystem::path& file) {
    if (!TTF_WasInit() && TTF_Init() != 0) return Error{TTF_GetError()};
    auto font = std::make_shared<OutlineFont>();
    font->faces = std::make_shared<Faces>();
    font->faces->file = file;
    if (!font->faces->at(MEASURED_SIZE, false)) return Error{"font " + file.string() + ": " + TTF_GetError()};
    return font;
}

double OutlineFont::lineHeight(double size) const {
    return TTF_FontLineSkip(faces->at(MEASURED_SIZE, false)) * size / MEASURED_SIZE;
}

double OutlineFont::width(std::string_view text, double size, bool bold) const {
    int pixels = 0;
    TTF_SizeUTF8(faces->at(MEASURED_SIZE, bold), std::string(text).c_str(), &pixels, nullptr);
    return pixels * size / MEASURED_SIZE;
}

Picture OutlineFont::draw(std::string_view text, double size, bool bold, double pixelsPerPoint) const {
    TTF_Font* face = faces->at(size * pixelsPerPoint, bold);
    SDL_Surface* drawn =
        face && !text.empty() ? TTF_RenderUTF8_Blended(face, std::string(text).c_str(), {255, 255, 255, 255}) : nullptr;
    if (!drawn) return {};
    Picture picture{drawn->w, drawn->h, std::vector<uint8_t>(size_t(drawn->w) * size_t(drawn->h) * 4)};
    SDL_ConvertPixels(drawn->w, drawn->h, drawn->format->format, drawn->pixels, drawn->pitch, SDL_PIXELFORMAT_RGBA32,
                      picture.pixels.data(), drawn->w * 4);
    SDL_FreeSurface(drawn);
    return picture;
}

}  // namespace platform
