#pragma once

#include "platform/controls/Control.h"
#include "platform/display/Display.h"
#include "platform/display/Quad.h"
#include "platform/display/TextField.h"

namespace platform::controls {

/// A set of allowed characters, given by ranges such as "0-9." or "A-Za-z". A leading "^" inverts the set.
class LetterRanges {
public:
    explicit LetterRanges(std::string_view ranges);
    bool allow(char32_t letter) const;

private:
    std::vector<std::pair<char32_t, char32_t>> ranges;
    bool isExclusion = false;
};

/// Editable text with a caret, a selection, and access to the system's keyboard and clipboard. Only one editor can have
/// the focus.
class TextEditor : public Control {
public:
    /// The Enter key was pressed in a single-line editor, which then loses the focus.
    static constexpr EventType<> ENTER{"enter"};
    static constexpr EventType<> SOFT_KEYBOARD_ACTIVATE{"softKeyboardActivate"};
    static constexpr EventType<> SOFT_KEYBOARD_DEACTIVATE{"softKeyboardDeactivate"};

    /// The format of the text and the allowed input.
    struct Settings {
        std::string fontFamily = "Arial16";
        int fontSize = 16;
        std::string fontWeight = "normal";
        Color color = BLACK;
        Color disabledColor = 0x999999;
        HorizontalAlign textAlign = HorizontalAlign::LEFT;
        bool multiline = false;
        bool isEditable = true;
        bool displayAsPassword = false;
        /// The maximum number of characters; 0 for no limit.
        size_t maxChars = 0;
        /// The allowed characters, see `LetterRanges`. If not set, all are allowed.
        std::optional<std::string> restrict;
    };

    ~TextEditor() override;
    void dispose() override;

    const std::string& text() const { return content; }
    void setText(std::string text);

    const Settings& settings() const { return options; }
    /// Changes some of the settings: `editor.change([](auto& s) { s.multiline = true; })`.
    template <class Change>
    void change(Change apply) {
        apply(options);
        invalidate();
    }

    /// Byte offsets in the text. Both are equal if nothing is selected.
    size_t selectionBeginIndex() const { return std::min(anchor, caret); }
    size_t selectionEndIndex() const { return std::max(anchor, caret); }
    void selectRange(size_t begin, size_t end);

    /// Also moves the caret to the point `at`, in local coordinates. If the editor isn't on a stage, it gets the focus
    /// when it is added to one. If it already has the focus, this opens the on-screen keyboard again.
    void setFocus(std::optional<Point> at = std::nullopt);
    void clearFocus();
    bool hasFocus() const { return focused == this; }
    static TextEditor* focusedEditor() { return focused; }

protected:
    void layOut() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override { clearFocus(); }
    /// Returns true if the key was handled, which skips the default action.
    virtual bool onKey(const KeyPress& key);

private:
    struct Line {
        size_t begin, end;
        double left;
    };

    void onKeyDown(const KeyPress& key);
    void onTyped(const std::string& letters);
    void replaceSelection(std::string_view letters);
    void moveCaret(size_t to, bool selecting);
    void moveCaretToLine(int step, bool selecting);
    bool onClipboardKey(int key);
    void erase(bool backwards);
    void focusNeighbour(int step);
    void endEditing();
    void onFrame();
    void onTouch(const TouchEvent& event);
    void selectWord();

    size_t before(size_t index) const;
    size_t after(size_t index) const;
    size_t indexAt(const Point& point) const;
    Point positionOf(size_t index) const;
    size_t lineOf(size_t index) const;
    std::string shown(size_t begin, size_t end) const;
    double widthOf(size_t begin, size_t end) const;
    double lineHeight() const;
    void breakIntoLines(double width);
    void showCaret();
    void blinkCaret();
    void showSelection();

    inline static TextEditor* focused = nullptr;

    std::string content;
    Settings options;
    size_t anchor = 0, caret = 0;
    bool isSelecting = false;
    /// The start of the touch, in stage coordinates.
    Point pressedAt;
    bool wantsFocus = false;
    std::vector<Line> lines;
    std::shared_ptr<Sprite> page;
    std::vector<std::shared_ptr<TextField>> lineFields;
    std::shared_ptr<Quad> caretMark;
    std::vector<std::shared_ptr<Quad>> selectionMarks;
};

}  // namespace platform::controls
