/*
 * Places lines of text and draws them in one of three ways, chosen by `draw`. Bitmap fonts are
 * drawn letter by letter, with glows imitated by shifted copies. Small outline letters without a
 * glow come from separate textures, whose places are cached. Other outline text is drawn into one
 * picture, glows included, and cut into textures that are kept. Both caches share `drawnScale`, so
 * a new screen scale renews whichever is in use.
 */
#include "platform/display/TextBlock.h"

#include <numbers>

#include "platform/display/BitmapFont.h"
#include "platform/display/Blend.h"
#include "platform/display/Display.h"
#include "platform/display/OutlineFont.h"

namespace platform {

namespace {

/// A texture size in pixels that all graphics cards support. Longer texts are divided.
constexpr int MAX_PART_SIZE = 2048;
/// In pixels. Larger letters would soon fill the shared `LetterSheet`.
constexpr double MAX_LETTER_SIZE = 160;
/// The limit for the texture of a single text. The rest is cut off.
constexpr int MAX_PIXELS = 1 << 24;

/// Moves a position to the nearest whole pixel of the screen, if the text is drawn in its original size. Between two
/// pixels, it would be blurred.
Point alignToPixels(const Point& position, const Matrix& toScreen) {
    const double scale = Display::instance().contentScaleFactor();
    const auto isScale = [&](double value) { return std::abs(value - scale) < 1e-6; };
    // Rotated, skewed or resized text is left where it is, because whole pixels wouldn't make it
    // sharper.
    if (toScreen.b != 0 || toScreen.c != 0 || !isScale(toScreen.a) || !isScale(toScreen.d)) return position;
    const Point pixel = toScreen.apply(position);
    // The shift is found in pixels and converted back to points. At scale 2, a position that lands
    // on pixel 20.3 moves by −0.3 pixels, which is −0.15 points.
    return position + Point{std::round(pixel.x) - pixel.x, std::round(pixel.y) - pixel.y} * (1 / scale);
}

// All bytes are zero, so the picture starts fully transparent. The sizes are widened before they
// are multiplied, which keeps large pictures from overflowing an `int`.
Picture emptyPicture(int width, int height) {
    return {width, height, std::vector<uint8_t>(4 * size_t(width) * size_t(height))};
}

void fill(Picture& picture, int left, int top, int width, int height, Color color) {
    for (int y = std::max(0, top); y < std::min(top + height, picture.height); ++y)
        for (int x = std::max(0, left); x < std::min(left + width, picture.width); ++x)
            blendOver(&picture.pixels[4 * (size_t(y) * size_t(picture.width) + size_t(x))], color, 255);
}

// The left and top must lie inside the picture, or the part would get no size or a negative one.
// Parts at the right and bottom edges are smaller.
Picture cut(const Picture& whole, int left, int top) {
    Picture part =
        emptyPicture(std::min(MAX_PART_SIZE, whole.width - left), std::min(MAX_PART_SIZE, whole.height - top));
    const size_t row = 4 * size_t(part.width);
    for (size_t y = 0; y < size_t(part.height); ++y)
        std::copy_n(&whole.pixels[4 * ((size_t(top) + y) * size_t(whole.width) + size_t(left))], row,
                    &part.pixels[y * row]);
    return part;
}

}  // namespace

TextBlock::TextBlock(TextLook given, std::vector<TextLine> text, double leading, double align,
                     std::vector<TextGlow> glows)
    : look(std::move(given)), lines(std::move(text)), glows(std::move(glows)) {
    // The widest line must be known before any line is placed, because the alignment divides the
    // space that is left beside it. If the widest line has 100 points, a line of 60 starts at 20
    // when `align` is 0.5.
    for (const TextLine& line : lines) whole.x = std::max(whole.x, line.width);
    for (TextLine& line : lines) {
        line.position = {(whole.x - line.width) * align, whole.y};
        whole.y += look.font->lineHeight(look.size) + leading;
    }
    // The leading only separates lines, so the one added after the last line is taken off again.
    whole.y -= leading;
}

void TextBlock::draw(Painter& painter, const Point& at, Color color) {
    if (const auto* letters = dynamic_cast<const BitmapFont*>(look.font.get())) {
        // Goes from the last glow to the first, so that the first one ends up directly below the
        // letters.
        for (size_t i = glows.size(); i-- > 0;) drawGlow(painter, at, *letters, glows[i]);
        drawGlyphs(painter, at, *letters, color);
        return;
    }
    const auto* letters = dynamic_cast<const OutlineFont*>(look.font.get());
    if (!letters) return;

    const double scale = Display::instance().contentScaleFactor();
    // Without a glow, the texture is white and is tinted when it is drawn.
    const bool isTinted = glows.empty();
    if (isTinted && look.size * scale <= MAX_LETTER_SIZE) return drawLetters(painter, at, *letters, color);
    // A glow has its own colour, so tinting the finished texture would change it too. Text with a
    // glow therefore has its colour drawn in and needs new textures when the colour changes; plain
    // text doesn't.
    const Color needed = isTinted ? WHITE : color;
    if (scale != drawnScale || needed != drawnColor) {
        drawnColor = needed;
        makeParts(*letters, scale);
    }
    const Point corner = alignToPixels(at, painter.matrix());
    for (const auto& [texture, position] : parts)
        painter.rectangle({corner.x + position.x, corner.y + position.y, texture->width(), texture->height()},
                          isTinted ? color : WHITE, 1, texture.get());
}

void TextBlock::drawLetters(Painter& painter, const Point& at, const OutlineFont& letters, Color color) {
    const double scale = Display::instance().contentScaleFactor();
    // The layout depends on the screen scale but not on position or colour, so moving or
    // recolouring the text reuses the placed letters. The initial scale of 0 forces a layout at
    // the first drawing.
    if (std::exchange(drawnScale, scale) != scale) {
        placedLetters.clear();
        for (size_t i = 0; i < lines.size(); ++i)
            letters.layOut(lines[i].text, look.size, look.isBold, scale,
                           [&](const TexturePtr& letter, const Rectangle& area) {
                               placedLetters.push_back({letter, area, i});
                           });
    }
    // The letters were stored line by line, so a single index runs through them once. A line
    // without letters leaves the index where it is.
    size_t next = 0;
    for (size_t i = 0; i < lines.size(); ++i) {
        // The start of the line is aligned once and its letters are placed relative to it, so they
        // keep their spacing.
        const Point start = alignToPixels(at + lines[i].position, painter.matrix());
        for (; next < placedLetters.size() && placedLetters[next].line == i; ++next) {
            const Rectangle& area = placedLetters[next].area;
            painter.rectangle({start.x + area.x, start.y + area.y, area.width, area.height}, color, 1,
                              placedLetters[next].texture.get());
        }
        if (!look.isUnderlined) continue;
        const Rectangle rule = underline(lines[i]);
        const Point corner = alignToPixels(start + Point{0, rule.y}, painter.matrix());
        painter.rectangle({corner.x, corner.y, rule.width, rule.height}, color);
    }
}

/// Relative to the top left of the line.
Rectangle TextBlock::underline(const TextLine& line) const {
    // A font size of 32 gives a rule of 2 points; sizes up to 16 give 1 point. The gap below the
    // baseline is as large as the rule is thick.
    const double thickness = std::max(1.0, look.size / 16);
    return {0, look.font->baseline(look.size) + thickness, line.width, thickness};
}

// ---------------------------------------------------------------- bitmap fonts

void TextBlock::drawGlyphs(Painter& painter, const Point& at, const BitmapFont& letters, Color color,
                           double alpha) const {
    for (const TextLine& line : lines) {
        const Point start = alignToPixels(at + line.position, painter.matrix());
        letters.layOut(line.text, look.size, look.isBold, [&](const TexturePtr& letter, const Rectangle& area) {
            painter.rectangle({start.x + area.x, start.y + area.y, area.width, area.height}, color, alpha,
                              letter.get());
        });
        if (!look.isUnderlined) continue;
        const Rectangle rule = underline(line);
        const Point corner = alignToPixels(start + Point{0, rule.y}, painter.matrix());
        painter.rectangle({corner.x, corner.y, rule.width, rule.height}, color, alpha);
    }
}

/// Simulates a blur by drawing the letters several times in a circle, because there is no picture of the text that
/// could be blurred.
void TextBlock::drawGlow(Painter& painter, const Point& at, const BitmapFont& letters, const TextGlow& glow) const {
    constexpr int COPIES = 8;
    const Point center = at + glow.offset;
    if (glow.blur <= 0) return drawGlyphs(painter, center, letters, glow.color, glow.alpha);
    // A blur of 6 moves the copies 2 points from the centre. A strength of 2 halves their alpha,
    // and from 4 on the glow's full alpha is used. The copies overlap, so their opacity adds up
    // near the letters.
    const double radius = glow.blur / 3, alpha = glow.alpha * std::min(1.0, glow.strength / 4);
    for (int i = 0; i < COPIES; ++i) {
        const double angle = 2 * std::numbers::pi * i / COPIES;
        drawGlyphs(painter, center + Point{std::cos(angle), std::sin(angle)} * radius, letters, glow.color, alpha);
    }
}

// ---------------------------------------------------------------- outline fonts

void TextBlock::makeParts(const OutlineFont& letters, double pixelsPerPoint) {
    drawnScale = pixelsPerPoint;
    parts.clear();
    // Accents and long strokes may extend beyond the line.
    double rim = look.size / 8;
    // The reaches are added up because each glow surrounds the letters together with the glows
    // above it.
    for (const TextGlow& glow : glows) rim += glow.reach();
    const int margin = int(std::ceil(rim * pixelsPerPoint));

    Picture picture = drawPicture(letters, pixelsPerPoint, margin);
    const auto add = [&](Picture part, int left, int top) {
        parts.push_back({Texture::fromPicture(std::move(part), pixelsPerPoint),
                         Point{double(left - margin), double(top - margin)} * (1 / pixelsPerPoint)});
    };
    if (picture.width <= MAX_PART_SIZE && picture.height <= MAX_PART_SIZE) return add(std::move(picture), 0, 0);
    // A picture 5000 pixels wide is cut at 0, 2048 and 4096, and its last column is 904 pixels
    // wide.
    for (int top = 0; top < picture.height; top += MAX_PART_SIZE)
        for (int left = 0; left < picture.width; left += MAX_PART_SIZE) add(cut(picture, left, top), left, top);
}

Picture TextBlock::drawPicture(const OutlineFont& letters, double pixelsPerPoint, int margin) const {
    const auto pixels = [&](double points) { return int(std::lround(points * pixelsPerPoint)); };
    const auto side = [&](double points, int maxPixels) {
        // Adds the margin on both sides. The minimum of 1 keeps the picture from being empty and
        // the width from being a zero divisor below.
        return int(std::clamp(std::ceil(points * pixelsPerPoint) + 2 * margin, 1.0, double(maxPixels)));
    };
    // The width may reach 8192 pixels, and the height gets what is left of the limit: 2048 rows at
    // full width, 16384 at a width of 1024.
    const int width = side(whole.x, MAX_PIXELS / MAX_PART_SIZE);
    Picture picture = emptyPicture(width, side(whole.y, MAX_PIXELS / width));

    for (const TextLine& line : lines) {
        const int left = margin + pixels(line.position.x), top = margin + pixels(line.position.y);
        letters.draw(picture, left, top, line.text, look.size, look.isBold, drawnColor, pixelsPerPoint);
        if (!look.isUnderlined) continue;
        const Rectangle rule = underline(line);
        // A thin rule could round to 0 pixels at a small scale and vanish, so it gets at least one
        // row.
        fill(picture, left, top + pixels(rule.y), pixels(rule.width), std::max(1, pixels(rule.height)), drawnColor);
    }
    // This must follow the letters, since a glow is derived from what the picture already
    // contains. Going from first to last lets each glow surround the previous ones.
    for (const TextGlow& glow : glows) glow.drawUnder(picture, pixelsPerPoint);
    return picture;
}

}  // namespace platform
