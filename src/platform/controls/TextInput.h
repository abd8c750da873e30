#pragma once

#include "platform/controls/TextEditor.h"

namespace platform::controls {

/// The looks of a control by its state; an empty one falls back on the default.
struct Skins {
    std::shared_ptr<DisplayObject> normal, disabled, focused;
};

struct Insets {
    double top = 0, right = 0, bottom = 0, left = 0;
};

/// A field to type in: a skin, a prompt while it is empty, and an editor that can be exchanged.
class TextInput : public Control {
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
    void setPadding(const Insets& insets);
    void setSkins(Skins skins);
    void setEnabled(bool value) override;

    /// The editor is made when it is first asked for, and keeps the text that is there when it is exchanged.
    void setEditorFactory(EditorFactory factory);
    TextEditor& editor() const;

    void setFocus() { editor().setFocus(); }
    void clearFocus() { editor().clearFocus(); }
    bool hasFocus() const { return ownEditor && ownEditor->hasFocus(); }

protected:
    void build() override;
    void layOut() override;

private:
    void connectEditor() const;
    void onTouch(const TouchEvent& event);
    void showSkin();

    EditorFactory makeEditor = [] { return make<TextEditor>(); };
    mutable std::shared_ptr<TextEditor> ownEditor;
    std::shared_ptr<TextField> prompt;
    std::string promptText;
    Insets padding;
    Skins skins;
    std::shared_ptr<DisplayObject> shownSkin;
};

}  // namespace platform::controls
