/*
 * Wraps a text editor in a padded, skinned field and keeps a prompt in the same place. Every
 * access goes through `editor()`, which creates the editor on first use, so setters work before
 * the field is built. The editor holds the text and settings. Its events invalidate the field and
 * are dispatched again from it, and the next layout then updates skin and prompt.
 */
#include "platform/controls/TextInput.h"

namespace platform::controls {

TextEditor& TextInput::editor() const {
    // A theme function may call a setter and so get back here. The editor can therefore exist by
    // the time of the check below.
    const_cast<TextInput*>(this)->applyTheme();
    if (!ownEditor) {
        ownEditor = make<TextEditor>();
        connectEditor();
    }
    return *ownEditor;
}

void TextInput::setEditorFactory(const EditorFactory& make) {
    // Create the default editor first, because the theme writes its settings there.
    editor();
    // The factory must not return null. The old editor stays alive here until its settings and
    // text have been copied.
    const auto old = std::exchange(ownEditor, make());
    connectEditor();
    // Limits from either editor survive: a `maxChars` of 0 in the old one leaves the new limit
    // alone, and the field is editable only if both are.
    editor().change([rules = old->settings()](auto& settings) {
        if (rules.restrict) settings.restrict = rules.restrict;
        if (rules.maxChars > 0) settings.maxChars = rules.maxChars;
        settings.displayAsPassword |= rules.displayAsPassword;
        settings.isEditable &= rules.isEditable;
        settings.multiline |= rules.multiline;
        if (settings.textAlign == TextEditor::Settings().textAlign) settings.textAlign = rules.textAlign;
        // A font family other than the default marks an editor with its own look, so size, weight
        // and colours stay too.
        if (settings.fontFamily != TextEditor::Settings().fontFamily) return;
        settings.fontFamily = rules.fontFamily;
        settings.fontSize = rules.fontSize;
        settings.fontWeight = rules.fontWeight;
        settings.color = rules.color;
        settings.disabledColor = rules.disabledColor;
    });
    editor().setEnabled(isEnabled());
    editor().setText(old->text());
    old->removeFromParent(true);
}

void TextInput::connectEditor() const {
    auto* self = const_cast<TextInput*>(this);
    ownEditor->on(CHANGE, self, [self] {
        self->invalidate();
        self->dispatch(CHANGE);
    });
    for (const auto& type : {FOCUS_IN, FOCUS_OUT}) {
        ownEditor->on(type, self, [self, type] {
            self->invalidate();
            self->dispatch(type);
        });
    }
    ownEditor->on(TextEditor::ENTER, self, [self] { self->dispatch(TextEditor::ENTER); });
    self->addChild(ownEditor);
}

void TextInput::setPrompt(std::string text) {
    promptText = std::move(text);
    invalidate();
}

void TextInput::setRestrict(std::string ranges) {
    editor().change([&](auto& settings) { settings.restrict = std::move(ranges); });
}

void TextInput::setMaxChars(size_t count) {
    editor().change([&](auto& settings) { settings.maxChars = count; });
}

void TextInput::setDisplayAsPassword(bool hidden) {
    editor().change([&](auto& settings) { settings.displayAsPassword = hidden; });
}

void TextInput::setEditable(bool editable) {
    editor().change([&](auto& settings) { settings.isEditable = editable; });
}

void TextInput::setEnabled(bool value) {
    Control::setEnabled(value);
    editor().setEnabled(value);
    if (!value) clearFocus();
}

void TextInput::build() {
    enableTaps();
    Control::build();
}

// With the focus, no point is passed, so the caret stays where it is.
void TextInput::onTap(const Touch& touch) { hasFocus() ? editor().setFocus() : editor().setFocus(touch.in(editor())); }

void TextInput::layOut() {
    TextEditor& text = editor();
    const double aroundX = padding.left + padding.right, aroundY = padding.top + padding.bottom;
    const bool isMultiline = text.settings().multiline;
    setContentSize(text.width() + aroundX, text.height() + aroundY);
    const Point size = innerSize();
    showSkin(hasFocus());

    // Padding may exceed the field, so the size is kept at 1 or more.
    if (hasWidth()) text.setWidth(std::max(1.0, size.x - aroundX));
    if (isMultiline && hasHeight()) text.setHeight(std::max(1.0, size.y - aroundY));
    // Read the height only now, as the new width may change it. With a height of 40, paddings of 8
    // and a text height of 19, the space is 5 and the text moves down by 2.
    const double space = size.y - aroundY - text.height();
    text.moveTo(padding.left, padding.top + (isMultiline ? 0 : std::trunc(space / 2)));

    if (!prompt) {
        prompt = add<TextField>(10, 10, "");
        prompt->setTouchable(false);
        prompt->setAlpha(0.6);
    }
    const auto& settings = text.settings();
    prompt->setFont(settings.fontFamily, settings.fontSize);
    prompt->setColor(settings.color);
    prompt->setAlign(settings.textAlign);
    prompt->setText(promptText);
    prompt->setSize(std::max(1.0, size.x - aroundX), text.height());
    prompt->moveTo(text.x(), text.y());
    prompt->setVisible(text.text().empty());
}

}  // namespace platform::controls
