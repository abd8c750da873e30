#pragma once

#include "platform/controls/SkinnedControl.h"
#include "platform/controls/TextEditor.h"

namespace platform::controls {

/// A field to type in: a skin, a prompt while it is empty, and an editor that can be exchanged.
class TextInput : public SkinnedControl {
public:
    using EditorFactory = std::function<std::shared_ptr<TextEditor>()>;

    const std::string& text() const { return editor().text(); }
    void setText(std::string text) { editor().setText(std::move(text)); }
    void setPrompt(std::string text);

    /// The letters that may be typed, as ranges such as "0-9."
    void setRestrict(std::string ranges);
    void setMaxChars(size_t count);
    void setDisplayAsPassword(bool hidden);
    void setEditable(bool editable);
    void setEnabled(bool value) override;

    /// Exchanges the editor. The new one takes over the text, its lines and alignment, what may be typed and, unless it
    /// has a font of its own, the letters' look.
    void setEditorFactory(const EditorFactory& make);
    TextEditor& editor() const;

    void setFocus() { editor().setFocus(); }
    void clearFocus() { editor().clearFocus(); }
    bool hasFocus() const { return ownEditor && ownEditor->hasFocus(); }

protected:
    void build() override;
    /// The finger asks for the focus when it leaves: a swipe over a field scrolls the form.
    void onTap(const Touch& touch) override;
    void layOut() override;

private:
    void connectEditor() const;

    mutable std::shared_ptr<TextEditor> ownEditor;
    std::shared_ptr<TextField> prompt;
    std::string promptText;
};

}  // namespace platform::controls
