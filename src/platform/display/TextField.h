#pragma once

#include "platform/display/DisplayObject.h"
#include "platform/display/TextGlow.h"

namespace platform {

class TextBlock;
struct TextLine;
struct TextLook;

enum class HorizontalAlign { LEFT, CENTER, RIGHT };
enum class VerticalAlign { TOP, CENTER, BOTTOM };
/// The directions in which a text field adapts its size to its text.
enum class AutoSize { NONE, HORIZONTAL, VERTICAL, BOTH };

/// The name of a registered font, its size in points and its colour.
struct FontDescriptor {
    std::string fontname;
    int size = 12;
    Color color = WHITE;
};

/// Text in a box. The font, either a bitmap or an outline font, is found by its registered name.
class TextField : public DisplayObject {
public:
    TextField(double width, double height, std::string text, std::string fontName = "Arial12", double fontSize = 12,
              Color color = BLACK, bool bold = false);
    TextField(double width, double height, std::string text, const FontDescriptor& font)
        : TextField(width, height, std::move(text), font.fontname, font.size, font.color) {}
    ~TextField() override;

    const std::string& text() const { return content; }
    void setText(std::string text);

    double fontSize() const { return size; }
    Color color() const { return letterColor; }
    void setFont(std::string name, double size);
    void setFont(const FontDescriptor& font);
    void setColor(Color color);
    void setBold(bool bold);
    void setUnderline(bool underlined);
    void setAlign(HorizontalAlign horizontal);
    void setAlign(VerticalAlign vertical);
    void setAutoSize(AutoSize direction);
    void setWordWrap(bool wraps);
    /// Reduces the font size if the text doesn't fit into the box.
    void setAutoScale(bool scales);
    /// Reduces the font size instead of wrapping long lines.
    void shrinkToFit() {
        setWordWrap(false);
        setAutoScale(true);
    }
    /// Additional space between the lines.
    void setLeading(double points);
    void setGlow(const TextGlow& glow) { setGlows({glow}); }
    /// The first glow is closest to the letters. Each glow surrounds the letters and all glows above it.
    void setGlows(std::vector<TextGlow> value);
    void clearGlow() { setGlows({}); }

    /// The bounding box of the letters, in local coordinates.
    Rectangle textBounds() const;

    Rectangle bounds(const DisplayObject* space) const override;
    /// Change the size of the box, not the scale.
    void setWidth(double value) override;
    void setHeight(double value) override;

protected:
    void draw(Painter& painter) override;

private:
    void invalidateLayout();
    TextBlock& block() const;
    std::unique_ptr<TextBlock> layOut() const;
    double sizeThatFits(TextLook look) const;
    std::vector<TextLine> linesIn(const TextLook& look) const;
    bool growsRight() const { return growth == AutoSize::HORIZONTAL || growth == AutoSize::BOTH; }
    bool growsDown() const { return growth == AutoSize::VERTICAL || growth == AutoSize::BOTH; }

    Point box;
    std::string content;
    std::string fontTitle;
    double size;
    Color letterColor;
    bool isBold;
    bool isUnderlined = false;
    bool wraps = true;
    bool scales = false;
    double leading = 0;
    HorizontalAlign horizontal = HorizontalAlign::CENTER;
    VerticalAlign vertical = VerticalAlign::CENTER;
    AutoSize growth = AutoSize::NONE;
    std::vector<TextGlow> glows;
    mutable std::unique_ptr<TextBlock> cachedBlock;
};

}  // namespace platform
