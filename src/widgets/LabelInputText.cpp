#include "widgets/LabelInputText.h"

namespace widgets {

namespace {

constexpr int TOP_INSET = 2, LEFT_INSET = 6;
constexpr controls::Insets INSETS{TOP_INSET, 2, 2, LEFT_INSET};

SSFonts fontFor(const std::string& name) {
    if (name == QuellanFonts::VOZUDIBOLD) return {name, 14, BLACK};
    return {SSFonts::ARIAL14, 14, 0x505050};
}

}  // namespace

LabelInputText::LabelInputText(std::string caption, int width, int height, const std::string& backgroundTexture,
                               Color inputColor, Color borderColor, const std::string& fontName)
    : font(fontFor(fontName)), caption(std::move(caption)), fieldWidth(width), fieldHeight(height) {
    if (!backgroundTexture.empty()) {
        background = make<Image>(GlobalAssets::getTexture(backgroundTexture));
        return;
    }
    inputBG1 = make<Quad>(width, height, borderColor);
    inputBG2 = make<Quad>(width - 2, height - 2, inputColor);
}

void LabelInputText::build() {
    for (const std::shared_ptr<Quad>& part : {std::shared_ptr<Quad>(background), inputBG1, inputBG2}) {
        if (!part) continue;
        addChild(part);
        part->centerPivot();
    }

    field = make<TovraFormTextInput>();
    field->addStyleName("blank-input");
    field->setSize(fieldWidth, fieldHeight);
    addChild(field);
    field->setPadding(INSETS);
    field->setSkins({});
    field->centerPivot();
    field->on(TovraFormTextInput::FOCUS_IN, this, [this] { promptField->setVisible(false); });
    field->on(TovraFormTextInput::FOCUS_OUT, this, [this] { promptField->setVisible(field->text().empty()); });

    const auto addText = [this](const std::string& text) {
        const auto added = add<TextField>(fieldWidth - 3 * TOP_INSET, fieldHeight - 3 * TOP_INSET, text, font);
        added->centerPivot();
        added->setTouchable(false);
        return added;
    };
    captionField = addText(caption);
    captionField->moveTo(0, std::trunc(captionField->height() / 2) - 2);
    promptField = addText("");
    promptField->setAlpha(0.8);
    // It begins where the letters of the input will.
    promptField->setPivot(promptField->pivotX() - LEFT_INSET + 3, promptField->pivotY());
    setAlign(HorizontalAlign::LEFT);
    placeInput(0, std::trunc(captionField->y() + captionField->height()));
}

void LabelInputText::dispose() {
    background.reset();
    inputBG1.reset();
    inputBG2.reset();
    field.reset();
    captionField.reset();
    promptField.reset();
    FormAsset::dispose();
}

const std::shared_ptr<TextField>& LabelInputText::prompt() {
    if (field && field->text().empty()) promptField->setVisible(true);
    return promptField;
}

void LabelInputText::setAlign(HorizontalAlign align) {
    if (!field) return;
    captionField->setAlign(align);
    promptField->setAlign(align);
    field->editor().change([&](auto& settings) { settings.textAlign = align; });
}

void LabelInputText::setInline() {
    if (!field) return;
    captionField->setAlign(HorizontalAlign::RIGHT);
    captionField->setX(-std::trunc(fieldWidth / 2.0) - 5);
    placeInput(std::trunc(fieldWidth / 2.0), captionField->y());
}

void LabelInputText::placeInput(double x, double y) {
    const std::initializer_list<DisplayObject*> parts{field.get(), promptField.get(), background.get(), inputBG1.get(),
                                                      inputBG2.get()};
    for (DisplayObject* part : parts)
        if (part) part->moveTo(x, y);
}

}  // namespace widgets
