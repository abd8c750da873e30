#pragma once

#include "platform/display/TextGlow.h"
#include "platform/display/TextLayout.h"

namespace platform {

class BitmapFont;
class OutlineFont;
class Painter;

/// Lines of text that are laid out and can be drawn. Outline fonts with a glow are drawn once into a texture, at the
/// resolution of the screen.
class TextBlock {
public:
    /// `align` is the share of the free space that is left of each line, from 0 to 1.
    TextBlock(TextLook look, std::vector<TextLine> lines, double leading, double align, std::vector<TextGlow> glows);

    const Point& extent() const { return whole; }
    void draw(Painter& painter, const Point& at, Color color);

private:
    struct Part {
        TexturePtr texture;
        Point position;
    };

    void drawGlyphs(Painter& painter, const Point& at, const BitmapFont& letters, Color color, double alpha = 1) const;
    void drawGlow(Painter& painter, const Point& at, const BitmapFont& letters, const TextGlow& glow) const;
    void drawLetters(Painter& painter, const Point& at, const OutlineFont& font, Color color);
    Rectangle underline(const TextLine& line) const;
    void makeParts(const OutlineFont& letters, double pixelsPerPoint);
    Picture drawPicture(const OutlineFont& letters, double pixelsPerPoint, int margin) const;

    TextLook look;
    std::vector<TextLine> lines;
    Point whole;
    std::vector<TextGlow> glows;

    struct Letter {
        TexturePtr texture;
        Rectangle area;
        size_t line;
    };
    /// The letters of an outline font without a glow.
    std::vector<Letter> placedLetters;

    Color drawnColor = WHITE;
    double drawnScale = 0;
    std::vector<Part> parts;
};

}  // namespace platform
