#pragma once

#include "platform/display/Quad.h"
#include "widgets/Button.h"

namespace widgets {

/// A rectangle to press, often one that can't be seen. It stands at its own pivot, not centred, and looks
/// the same while it is disabled.
class QuadButton : public Button {
public:
    explicit QuadButton(std::shared_ptr<Quad> rectangle);
    QuadButton(double width, double height, Color color = WHITE) : QuadButton(make<Quad>(width, height, color)) {}
    void setEnabled(bool value) override;

    void addLabel(const SSFonts& font = DEFAULT_FONT);
    const std::string& text() const { return content; }
    /// Needs a label to show in.
    virtual void setText(std::string text);

    std::shared_ptr<Quad> button;
    std::shared_ptr<TextField> label;

protected:
    std::string content;
};

/// A centred rectangle with a text that is there from the start.
class LabelQuadButton : public QuadButton {
public:
    explicit LabelQuadButton(std::shared_ptr<Quad> rectangle, const SSFonts& font = DEFAULT_FONT);

    void setText(std::string text) override;

    /// Counts when the button comes onto the stage.
    int labelHorizontalPadding = 0;
    /// Count the next time the text is set.
    int labelXOffset = 0, labelYOffset = 0;

protected:
    void build() override;
};

}  // namespace widgets
