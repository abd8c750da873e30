#pragma once

#include "platform/controls/SkinnedControl.h"
#include "platform/controls/TextEditor.h"

namespace platform::controls {

/// An input field: an editor on a skin, with a prompt that is visible while the field is empty.
class TextInput : public SkinnedControl {
public:
    using EditorFactory = std::function<std::shared_ptr<TextEditor>()>;

    const std::string& text() const { return editor().text(); }
    void setText(std::string text) { editor().setText(std::move(text)); }
    void setPrompt(std::string text);

    /// Sets the allowed characters, see `LetterRanges`.
    void setRestrict(std::string ranges);
    void setMaxChars(size_t count);
    void setDisplayAsPassword(bool hidden);
    void setEditable(bool editable);
    void setEnabled(bool value) override;

    /// Replaces the editor. The new one takes over the text and the settings. If it has its own font, it keeps its font
    /// and colours.
    void setEditorFactory(const EditorFactory& make);
    TextEditor& editor() const;

    void setFocus() { editor().setFocus(); }
    void clearFocus() { editor().clearFocus(); }
    bool hasFocus() const { return ownEditor && ownEditor->hasFocus(); }

protected:
    void build() override;
    /// The field gets the focus at the end of a tap, so that a swipe over it scrolls the form instead.
    void onTap(const Touch& touch) override;
    void layOut() override;

private:
    void connectEditor() const;

    mutable std::shared_ptr<TextEditor> ownEditor;
    std::shared_ptr<TextField> prompt;
    std::string promptText;
};

}  // namespace platform::controls
