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

    std::shared_ptr<Quad> button;
};

/// A centred rectangle with a label.
class LabelQuadButton : public QuadButton {
public:
    explicit LabelQuadButton(std::shared_ptr<Quad> rectangle, const SSFonts& font = DEFAULT_FONT);

    /// Applied when the button is added to the stage.
    int labelHorizontalPadding = 0;

protected:
    void build() override;
};

}  // namespace widgets
