/*
 * Stacks a caption, a frame, an input and a prompt, all with centered pivots, so that one position
 * fits every part of the input. The frame is either one image or two nested quads. The prompt is a
 * separate text over the input, and input events switch its visibility.
 */
#include "widgets/LabelInputText.h"

namespace widgets {

namespace {

constexpr int TOP_INSET = 2, LEFT_INSET = 6;
constexpr controls::Insets INSETS{TOP_INSET, 2, 2, LEFT_INSET};

SSFonts fontFor(const std::string& name) {
    // Just this one font name is honored; all others, including the default "arial", give the gray
    // Arial font.
    if (name == QuellanFonts::VOZUDIBOLD) return {name, 14, BLACK};
    return {SSFonts::ARIAL14, 14, 0x505050};
}

}  // namespace

LabelInputText::LabelInputText(std::string caption, int width, int height, const std::string& backgroundTexture,
                               Color inputColor, Color borderColor, const std::string& fontName)
    : fieldWidth(width), fieldHeight(height) {
    if (backgroundTexture.empty()) {
        inputBG1 = add<Quad>(width, height, borderColor);
        // Smaller by 2 in both directions and on the same center, so a border 1 wide stays
        // visible: 298 × 24 inside 300 × 26.
        inputBG2 = add<Quad>(width - 2, height - 2, inputColor);
        inputBG1->centerPivot();
        inputBG2->centerPivot();
    } else {
        background = add<Image>(GlobalAssets::getTexture(backgroundTexture));
        background->centerPivot();
    }

    field = add<TovraFormTextInput>();
    field->addStyleName("blank-input");
    field->setSize(width, height);
    field->setPadding(INSETS);
    field->setSkins({});
    field->centerPivot();
    // The handler reads promptField when an event arrives, so it can be registered before the
    // prompt exists.
    for (const auto& type : {TovraFormTextInput::FOCUS_IN, TovraFormTextInput::FOCUS_OUT, TovraFormTextInput::CHANGE})
        field->on(type, this, [this] { promptField->setVisible(field->text().empty() && !field->hasFocus()); });

    captionField = addText(caption, fontFor(fontName));
    captionField->moveTo(0, std::trunc(captionField->height() / 2) - 2);
    promptField = addText("", fontFor(fontName));
    promptField->setAlpha(0.8);
    // Align the prompt with the text in the input.
    promptField->setPivot(promptField->pivotX() - LEFT_INSET + 3, promptField->pivotY());
    setAlign(HorizontalAlign::LEFT);
    // Needs the caption's final position: a caption 20 high sits at y = 8, which puts the center
    // of the input at y = 28.
    placeInput(0, std::trunc(captionField->y() + captionField->height()));
}

std::shared_ptr<TextField> LabelInputText::addText(const std::string& text, const SSFonts& font) {
    const auto added = add<TextField>(fieldWidth - 3 * TOP_INSET, fieldHeight - 3 * TOP_INSET, text, font);
    added->centerPivot();
    added->setTouchable(false);
    return added;
}

void LabelInputText::setAlign(HorizontalAlign align) {
    captionField->setAlign(align);
    promptField->setAlign(align);
    field->editor().change([&](auto& settings) { settings.textAlign = align; });
}

void LabelInputText::setInline() {
    captionField->setAlign(HorizontalAlign::RIGHT);
    // With a width of 300 the caption is 294 wide and centered at −155, so it ends at −8, while
    // the input spans 0 to 300. A later setAlign would undo the caption's right alignment.
    captionField->setX(-std::trunc(fieldWidth / 2.0) - 5);
    placeInput(std::trunc(fieldWidth / 2.0), captionField->y());
}

void LabelInputText::placeInput(double x, double y) {
    // Either the image or the two quads are null, depending on the constructor's texture argument.
    const std::initializer_list<DisplayObject*> parts{field.get(), promptField.get(), background.get(), inputBG1.get(),
                                                      inputBG2.get()};
    for (DisplayObject* part : parts)
        if (part) part->moveTo(x, y);
}

}  // namespace widgets
