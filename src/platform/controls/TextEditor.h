#pragma once

#include <optional>

#include "platform/controls/Control.h"
#include "platform/display/Display.h"
#include "platform/display/Quad.h"
#include "platform/display/TextField.h"

namespace platform::controls {

/// Whether a letter may be typed: ranges such as "0-9." or "A-Za-z"; a leading "^" turns them round.
class LetterRanges {
public:
    explicit LetterRanges(std::string_view ranges);
    bool allow(char32_t letter) const;

private:
    std::vector<std::pair<char32_t, char32_t>> ranges;
    bool isExclusion = false;
};

/// Text that is written into: caret, selection, the system's keyboard and clipboard. One editor at a time
/// has the focus.
class TextEditor : public Control {
public:
    /// The Enter key in a single line. Unless a listener moves the focus on, it ends.
    static constexpr EventType<> ENTER{"enter"};
    static constexpr EventType<> SOFT_KEYBOARD_ACTIVATE{"softKeyboardActivate"};
    static constexpr EventType<> SOFT_KEYBOARD_DEACTIVATE{"softKeyboardDeactivate"};

    /// How the text looks and what may be typed. A change takes effect at the next validation.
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
        /// In letters; 0 is no limit.
        size_t maxChars = 0;
        /// The letters that may be typed, as ranges; all unless set.
        std::optional<std::string> restrict;
    };

    ~TextEditor() override;
    void dispose() override;

    const std::string& text() const { return content; }
    void setText(std::string text);

    const Settings& settings() const { return chosen; }
    /// Changes some of the settings: `editor.change([](auto& s) { s.multiline = true; })`.
    template <class Change>
    void change(Change apply) {
        apply(chosen);
        invalidate();
    }

    /// In bytes of the text; the caret is where both are the same.
    size_t selectionBeginIndex() const { return std::min(anchor, caret); }
    size_t selectionEndIndex() const { return std::max(anchor, caret); }
    void selectRange(size_t begin, size_t end);

    /// With a point of the editor, the caret goes there. Off the stage, the focus waits until it is on it.
    void setFocus(std::optional<Point> at = std::nullopt);
    void clearFocus();
    bool hasFocus() const { return focused == this; }
    static TextEditor* focusedEditor() { return focused; }

protected:
    void layOut() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override { clearFocus(); }
    /// Answers true when the key has been dealt with.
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
    void onFrame();
    void onTouch(const TouchEvent& event);

    size_t before(size_t index) const;
    size_t after(size_t index) const;
    size_t indexAt(const Point& point) const;
    Point placeOf(size_t index) const;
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
    Settings chosen;
    size_t anchor = 0, caret = 0;
    bool isSelecting = false;
    bool wantsFocus = false;
    std::vector<Line> lines;
    std::shared_ptr<Sprite> page;
    std::vector<std::shared_ptr<TextField>> lineFields;
    std::shared_ptr<Quad> caretMark;
    std::vector<std::shared_ptr<Quad>> selectionMarks;
};

}  // namespace platform::controls
