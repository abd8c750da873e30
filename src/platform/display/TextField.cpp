#include "platform/display/TextField.h"

#include "platform/display/Display.h"
#include "platform/display/Painter.h"
#include "platform/display/TextLayout.h"

namespace platform {

/// Where the text's lines stand, and its picture once it has been drawn.
struct TextField::Letters {
    std::shared_ptr<const Font> font;
    double size = 0, lineHeight = 0;
    std::vector<TextLine> lines;
    Point extent;

    TexturePtr picture;
    Point picturePlace;
    double pictureScale = 0;
    /// The picture's letters are white, and take the field's colour when they are shown.
    bool isTinted = true;
};

namespace {

double alignedAt(HorizontalAlign align, double room) {
    return align == HorizontalAlign::LEFT ? 0 : align == HorizontalAlign::CENTER ? room / 2 : room;
}

double alignedAt(VerticalAlign align, double room) {
    return align == VerticalAlign::TOP ? 0 : align == VerticalAlign::CENTER ? room / 2 : room;
}

/// Puts one picture over another; in one colour when it is given, else in its own.
void stamp(Picture& onto, const Picture& letters, int left, int top, std::optional<Color> color) {
    for (int y = std::max(0, -top); y < letters.height && top + y < onto.height; ++y) {
        for (int x = std::max(0, -left); x < letters.width && left + x < onto.width; ++x) {
            const uint8_t* from = &letters.pixels[4 * size_t(y * letters.width + x)];
            const int alpha = from[3];
            if (alpha == 0) continue;
            uint8_t* to = &onto.pixels[4 * size_t((top + y) * onto.width + left + x)];
            const int below = to[3] * (255 - alpha) / 255, sum = alpha + below;
            for (int channel = 0; channel < 3; ++channel) {
                const int ours = color ? int(*color >> (16 - 8 * channel) & 0xFF) : from[channel];
                to[channel] = uint8_t((ours * alpha + to[channel] * below) / sum);
            }
            to[3] = uint8_t(sum);
        }
    }
}

/// The mean of the neighbours within `radius`, along rows or columns.
void smear(std::vector<float>& mask, int lines, int length, int lineStep, int step, int radius) {
    std::vector<float> row(static_cast<size_t>(length));
    for (int line = 0; line < lines; ++line) {
        float* at = mask.data() + line * lineStep;
        for (int i = 0; i < length; ++i) row[size_t(i)] = at[i * step];
        float sum = 0;
        for (int i = -radius; i < length; ++i) {
            if (i + radius < length) sum += row[size_t(i + radius)];
            if (i - radius - 1 >= 0) sum -= row[size_t(i - radius - 1)];
            if (i >= 0) at[i * step] = sum / float(2 * radius + 1);
        }
    }
}

/// The soft shape of the letters, in the glow's colour.
Picture glowOf(const Picture& letters, const TextGlow& glow, double pixelsPerPoint) {
    std::vector<float> mask(letters.pixels.size() / 4);
    for (size_t i = 0; i < mask.size(); ++i) mask[i] = letters.pixels[4 * i + 3];

    const int radius = int(std::lround(glow.blur * pixelsPerPoint / 2));
    for (int pass = 0; pass < 3 && radius > 0; ++pass) {
        smear(mask, letters.height, letters.width, letters.width, 1, radius);
        smear(mask, letters.width, letters.height, 1, letters.width, radius);
    }

    Picture picture{letters.width, letters.height, std::vector<uint8_t>(letters.pixels.size(), 255)};
    for (size_t i = 0; i < mask.size(); ++i)
        picture.pixels[4 * i + 3] = uint8_t(std::clamp(mask[i] * glow.strength, 0.0, 255.0) * glow.alpha);
    return picture;
}

}  // namespace

TextField::TextField(double width, double height, std::string text, std::string fontName, double fontSize, Color color,
                     bool bold)
    : box{width, height},
      content(std::move(text)),
      fontTitle(std::move(fontName)),
      size(fontSize),
      letterColor(color),
      isBold(bold) {}

TextField::~TextField() = default;

void TextField::renew() {
    laidOut.reset();
    changed();
}

void TextField::setText(std::string text) {
    if (text == content) return;
    content = std::move(text);
    renew();
}

void TextField::setMarkup(bool read) {
    readsMarkup = read;
    renew();
}

void TextField::setFont(std::string name, double fontSize) {
    fontTitle = std::move(name);
    size = fontSize;
    renew();
}

void TextField::setFont(const FontDescriptor& font) {
    setFont(font.fontname, font.size);
    setColor(font.color);
}

void TextField::setColor(Color color) {
    if (color == letterColor) return;
    letterColor = color;
    if (laidOut && !laidOut->isTinted) laidOut->picture = nullptr;
    changed();
}

void TextField::setBold(bool bold) {
    isBold = bold;
    renew();
}

void TextField::setUnderline(bool underlined) {
    isUnderlined = underlined;
    renew();
}

void TextField::setAlign(HorizontalAlign align) {
    horizontal = align;
    renew();
}

void TextField::setAlign(VerticalAlign align) {
    vertical = align;
    renew();
}

void TextField::setAutoSize(AutoSize direction) {
    growth = direction;
    renew();
}

void TextField::setWordWrap(bool value) {
    wraps = value;
    renew();
}

void TextField::setAutoScale(bool value) {
    scales = value;
    renew();
}

void TextField::setGlow(const TextGlow& value) {
    glow = value;
    renew();
}

void TextField::clearGlow() {
    glow.reset();
    renew();
}

void TextField::setWidth(double value) {
    box.x = value / scaleX();
    renew();
}

void TextField::setHeight(double value) {
    box.y = value / scaleY();
    renew();
}

// ---------------------------------------------------------------- lines

const TextField::Letters& TextField::letters() const {
    if (laidOut) return *laidOut;
    laidOut = layOut(size);
    constexpr double SMALLEST = 6;
    for (double smaller = size - 1; scales && growth == AutoSize::NONE && smaller >= SMALLEST; --smaller) {
        if (laidOut->extent.x <= box.x && laidOut->extent.y <= box.y) break;
        laidOut = layOut(smaller);
    }
    return *laidOut;
}

std::unique_ptr<TextField::Letters> TextField::layOut(double fontSize) const {
    auto result = std::make_unique<Letters>();
    result->font = findFont(fontTitle);
    result->size = fontSize;
    result->lineHeight = result->font->lineHeight(fontSize);

    std::vector<TextRun> runs = readsMarkup ? readMarkup(content) : std::vector<TextRun>{{content}};
    for (TextRun& run : runs) {
        run.isBold |= isBold;
        run.isUnderlined |= isUnderlined;
        if (run.color) result->isTinted = false;
    }
    if (glow) result->isTinted = false;

    const bool hasFixedWidth = growth == AutoSize::NONE || growth == AutoSize::VERTICAL;
    result->lines =
        breakLines(runs, *result->font, fontSize, wraps && hasFixedWidth ? std::optional(box.x) : std::nullopt);
    for (const TextLine& line : result->lines) result->extent.x = std::max(result->extent.x, line.width);
    result->extent.y = double(result->lines.size()) * result->lineHeight;
    return result;
}

Rectangle TextField::textBounds() const {
    const Point& extent = letters().extent;
    const double width = growth == AutoSize::HORIZONTAL || growth == AutoSize::BOTH ? extent.x : box.x;
    const double height = growth == AutoSize::VERTICAL || growth == AutoSize::BOTH ? extent.y : box.y;
    return {alignedAt(horizontal, width - extent.x), alignedAt(vertical, height - extent.y), extent.x, extent.y};
}

Rectangle TextField::bounds(const DisplayObject* space) const {
    const bool growsRight = growth == AutoSize::HORIZONTAL || growth == AutoSize::BOTH;
    const bool growsDown = growth == AutoSize::VERTICAL || growth == AutoSize::BOTH;
    return boxIn(space, {0, 0, growsRight ? letters().extent.x : box.x, growsDown ? letters().extent.y : box.y});
}

// ---------------------------------------------------------------- drawing

void TextField::draw(Painter& painter) {
    if (content.empty()) return;
    if (const auto* font = dynamic_cast<const BitmapFont*>(letters().font.get())) {
        drawGlyphs(painter, *font);
        return;
    }

    if (!letters().picture || letters().pictureScale != Display::instance().contentScaleFactor()) makePicture();
    if (!letters().picture) return;
    const Point& at = letters().picturePlace;
    const double right = at.x + letters().picture->width(), bottom = at.y + letters().picture->height();
    const Color tint = letters().isTinted ? letterColor : WHITE;
    painter.quad({{{at, {0, 0}, tint},
                   {{right, at.y}, {1, 0}, tint},
                   {{at.x, bottom}, {0, 1}, tint},
                   {{right, bottom}, {1, 1}, tint}}},
                 letters().picture.get());
}

void TextField::drawGlyphs(Painter& painter, const BitmapFont& font) const {
    const Rectangle text = textBounds();
    const double scale = font.scaleFor(letters().size);
    double y = text.y;
    for (const TextLine& line : letters().lines) {
        const double left = text.x + alignedAt(horizontal, text.width - line.width);
        for (const TextRun& run : line.runs) {
            const Color color = run.color.value_or(letterColor);
            // A letter drawn for the screen's pixels is blurred between two of them.
            const double start = std::round(left + run.x), top = std::round(y);
            const auto letter = [&](const BitmapFont::Glyph& glyph, double x) {
                const Rectangle place{start + (x + glyph.offset.x) * scale, top + glyph.offset.y * scale,
                                      glyph.texture->width() * scale, glyph.texture->height() * scale};
                painter.quad({{{{place.left(), place.top()}, {0, 0}, color},
                               {{place.right(), place.top()}, {1, 0}, color},
                               {{place.left(), place.bottom()}, {0, 1}, color},
                               {{place.right(), place.bottom()}, {1, 1}, color}}},
                             glyph.texture.get());
            };
            font.eachGlyph(run.text, letter);
            if (run.isUnderlined) {
                const double line = top + letters().lineHeight * 0.9, thickness = std::max(1.0, letters().size / 16);
                painter.quad({{{{start, line}, {}, color},
                               {{start + run.width, line}, {}, color},
                               {{start, line + thickness}, {}, color},
                               {{start + run.width, line + thickness}, {}, color}}});
            }
        }
        y += letters().lineHeight;
    }
}

/// Draws an outline font's lines, and their glow, at the screen's own resolution.
void TextField::makePicture() const {
    Letters& to = *laidOut;
    const auto* font = dynamic_cast<const OutlineFont*>(to.font.get());
    if (!font) return;
    const double scale = Display::instance().contentScaleFactor();
    const double rim = glow ? glow->blur * 2 + std::max(std::abs(glow->offset.x), std::abs(glow->offset.y)) : 1;
    const Rectangle text = textBounds();
    const auto pixels = [&](double points) { return int(std::lround(points * scale)); };

    constexpr int LARGEST_SIDE = 4096;
    Picture picture{std::min(pixels(text.width + 2 * rim) + 1, LARGEST_SIDE),
                    std::min(pixels(text.height + 2 * rim) + 1, LARGEST_SIDE),
                    {}};
    picture.pixels.assign(4 * size_t(picture.width) * size_t(picture.height), 0);

    double y = rim;
    for (const TextLine& line : to.lines) {
        const double left = rim + alignedAt(horizontal, text.width - line.width);
        for (const TextRun& run : line.runs) {
            const Color color = to.isTinted ? WHITE : run.color.value_or(letterColor);
            stamp(picture, font->draw(run.text, to.size, run.isBold, scale), pixels(left + run.x), pixels(y), color);
            if (run.isUnderlined) {
                const int thickness = std::max(1, pixels(to.size / 16));
                const Picture bar{pixels(run.width), thickness,
                                  std::vector<uint8_t>(4 * size_t(pixels(run.width) * thickness), 255)};
                stamp(picture, bar, pixels(left + run.x), pixels(y + to.lineHeight * 0.85), color);
            }
        }
        y += to.lineHeight;
    }

    if (glow) {
        Picture whole{picture.width, picture.height, std::vector<uint8_t>(picture.pixels.size(), 0)};
        stamp(whole, glowOf(picture, *glow, scale), pixels(glow->offset.x), pixels(glow->offset.y), glow->color);
        stamp(whole, picture, 0, 0, std::nullopt);
        picture = std::move(whole);
    }
    to.picturePlace = {text.x - rim, text.y - rim};
    to.pictureScale = scale;
    to.picture = Texture::fromPicture(std::move(picture), scale);
}

}  // namespace platform
