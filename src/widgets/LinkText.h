#pragma once

#include "platform/display/Quad.h"
#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace widgets {

/// An underlined line of text that can be tapped. Its hit area is slightly wider than the text.
class LinkText : public BaseAsset {
public:
    LinkText(double width, double height, std::string text = "", std::string fontName = "Verdana", double fontSize = 12,
             Color color = 0xFF0000, Color unselectedColor = 0x0000FF);

    const std::string& text() const { return label->text(); }
    void setText(std::string text);
    void setSelected(bool value) override;
    void setEnabled(bool value) override;
    void setAlign(HorizontalAlign align) { label->setAlign(align); }
    void setAlign(VerticalAlign align) { label->setAlign(align); }
    /// Additional distance between the text and its underline, in points.
    void setUnderlineOffset(int offset);
    void removeUnderline();
    void addUnderline();

    std::shared_ptr<TextField> label;

protected:
    void build() override { addTouchListeners(); }

private:
    void showColor(bool isLit);
    void placeUnderline();

    const Color color, unselectedColor;
    int underlineOffset = 0;
    std::shared_ptr<Quad> touchArea, underline;
};

}  // namespace widgets
