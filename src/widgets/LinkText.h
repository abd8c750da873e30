#pragma once

#include "platform/display/Quad.h"
#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace widgets {

/// One line of text to tap, underlined, with a touch area a little wider than it is.
class LinkText : public BaseAsset {
public:
    LinkText(double width, double height, std::string text = "", std::string fontName = "Verdana", double fontSize = 12,
             Color color = 0xFF0000, Color unselectedColor = 0x0000FF)
        : size{width, height},
          content(std::move(text)),
          fontName(std::move(fontName)),
          fontSize(fontSize),
          color(color),
          unselectedColor(unselectedColor) {}
    void dispose() override;

    const std::string& text() const { return content; }
    void setText(std::string text);
    void setSelected(bool value) override;
    void setEnabled(bool value) override;
    void setAlign(HorizontalAlign align);
    void setAlign(VerticalAlign align);
    /// How much further below the text the line lies.
    void setUnderlineOffset(int offset);
    void removeUnderline();
    void addUnderline();

    std::shared_ptr<TextField> label;

protected:
    void build() override;

private:
    void showColor(bool isLit);
    void placeUnderline();

    Point size;
    std::string content, fontName;
    double fontSize;
    Color color, unselectedColor;
    std::optional<HorizontalAlign> horizontal;
    std::optional<VerticalAlign> vertical;
    int underlineOffset = 0;
    std::shared_ptr<Quad> touchArea, underline;
};

}  // namespace widgets
