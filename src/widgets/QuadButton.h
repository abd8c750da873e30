#pragma once

#include "platform/display/Quad.h"
#include "widgets/Button.h"

namespace widgets {

/// A rectangle that can be pressed, often an invisible one. It isn't centred on its position, and it looks the same
/// when it is disabled.
class QuadButton : public Button {
public:
    explicit QuadButton(std::shared_ptr<Quad> rectangle);
    QuadButton(double width, double height, Color color = WHITE) : QuadButton(make<Quad>(width, height, color)) {}
    void setEnabled(bool value) override;

    void addLabel(const SSFonts& font = DEFAULT_FONT);
    const std::string& text() const { return content; }
    /// Call `addLabel` first.
    virtual void setText(std::string text);

    std::shared_ptr<Quad> button;
    std::shared_ptr<TextField> label;

protected:
    std::string content;
};

/// A centred rectangle with a label.
class LabelQuadButton : public QuadButton {
public:
    explicit LabelQuadButton(std::shared_ptr<Quad> rectangle, const SSFonts& font = DEFAULT_FONT);

    void setText(std::string text) override;

    /// Applied when the button is added to the stage.
    int labelHorizontalPadding = 0;
    /// Applied when the text is set next.
    int labelXOffset = 0, labelYOffset = 0;

protected:
    void build() override;
};

}  // namespace widgets
