#pragma once

#include "widgets/FormAsset.h"
#include "widgets/FormInputs.h"

namespace widgets {

/// A text input with a caption and a frame. While it is empty and has no focus, it shows a prompt.
class LabelInputText : public FormAsset {
public:
    explicit LabelInputText(std::string caption, int width = 300, int height = 26,
                            const std::string& backgroundTexture = "", Color inputColor = WHITE,
                            Color borderColor = 0xA9A9A9, const std::string& fontName = "arial");
    /// Doesn't affect the input, which has a state of its own.
    void setEnabled(bool value) override { enabled = value; }

    const std::shared_ptr<TovraFormTextInput>& input() const { return field; }
    const std::shared_ptr<TextField>& label() const { return captionField; }
    const std::shared_ptr<TextField>& prompt() const { return promptField; }

    void setAlign(HorizontalAlign align = HorizontalAlign::LEFT);
    /// Moves the caption to the left of the input.
    void setInline();

    /// The border and the background of the frame. Null if there is a background texture.
    std::shared_ptr<Quad> inputBG1, inputBG2;

private:
    std::shared_ptr<TextField> addText(const std::string& text, const SSFonts& font);
    void placeInput(double x, double y);

    const int fieldWidth, fieldHeight;
    std::shared_ptr<Image> background;
    std::shared_ptr<TovraFormTextInput> field;
    std::shared_ptr<TextField> captionField, promptField;
};

}  // namespace widgets
