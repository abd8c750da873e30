/*
 * Lets the user type, select and edit text inside a clipped area. `anchor` and `caret` are byte
 * offsets into the UTF-8 `content`, and the selection lies between them. Typed, pasted and erased
 * text passes through `replaceSelection` to `setText`, which requests a layout; `layOut` then
 * rebuilds the lines, text fields, selection marks and caret from that state. `focused` is shared
 * by the editors, so one at a time receives keys, and its listeners last from `setFocus` to
 * `endEditing`. Input handlers call `validate` before they read `lines`, which may be older than
 * the text.
 */
#include "platform/controls/TextEditor.h"

#include <SDL.h>

#include "platform/display/Font.h"

namespace platform::controls {

namespace {

constexpr Color SELECTION = 0x8FB8E8;
constexpr double BLINK_SECONDS = 0.5;

// Encodes one code point in one to four bytes. The first byte holds the length and the highest
// bits, and each further byte holds six bits: U+20AC becomes E2 82 AC.
std::string utf8(char32_t letter) {
    if (letter < 0x80) return {char(letter)};
    if (letter < 0x800) return {char(0xC0 | letter >> 6), char(0x80 | (letter & 0x3F))};
    if (letter < 0x10000)
        return {char(0xE0 | letter >> 12), char(0x80 | (letter >> 6 & 0x3F)), char(0x80 | (letter & 0x3F))};
    return {char(0xF0 | letter >> 18), char(0x80 | (letter >> 12 & 0x3F)), char(0x80 | (letter >> 6 & 0x3F)),
            char(0x80 | (letter & 0x3F))};
}

size_t letterCount(std::string_view text) {
    size_t count = 0;
    for (; !text.empty(); ++count) takeLetter(text);
    return count;
}

/// Adds all editors in `object` that a tap could select.
void findEditors(DisplayObject& object, std::vector<TextEditor*>& found) {
    auto* const sprite = dynamic_cast<Sprite*>(&object);
    if (!sprite) return;
    if (auto* const editor = dynamic_cast<TextEditor*>(sprite); editor && editor->isEnabled()) {
        Stage& stage = *editor->stage();
        // Tests what lies on top at the centre of the editor. If that is outside the editor's
        // parent, something else covers the field, and it is skipped. The parent is used so that a
        // hit on a sibling of the editor still counts.
        if (editor->parent()->contains(stage.hitTest(editor->bounds(&stage).center()))) found.push_back(editor);
    }
    // The depth-first search makes the order of the children the order in which the Tab key visits
    // the editors.
    for (size_t i = 0; i < sprite->childCount(); ++i) findEditors(*sprite->childAt(i), found);
}

}  // namespace

// ---------------------------------------------------------------- allowed letters

LetterRanges::LetterRanges(std::string_view text) {
    if (text.starts_with('^')) {
        isExclusion = true;
        text.remove_prefix(1);
    }
    bool isRange = false;
    while (!text.empty()) {
        char32_t letter = takeLetter(text);
        // A hyphen forms a range only between two letters; at the start or the end it stands for
        // itself. In `a-z\-`, the first hyphen extends {a, a} to {a, z}, and the escaped one is
        // added as a range of its own.
        if (letter == '-' && !ranges.empty() && !isRange && !text.empty()) {
            isRange = true;
            continue;
        }
        if (letter == '\\' && !text.empty()) letter = takeLetter(text);
        if (isRange)
            ranges.back().second = letter;
        else
            ranges.push_back({letter, letter});
        isRange = false;
    }
}

// With `^0-9`, the letter 5 is listed and therefore refused, while x isn't listed and is allowed.
bool LetterRanges::allow(char32_t letter) const {
    const bool isListed =
        std::ranges::any_of(ranges, [&](const auto& range) { return letter >= range.first && letter <= range.second; });
    return isListed != isExclusion;
}

// ---------------------------------------------------------------- text and selection

TextEditor::~TextEditor() {
    // Only resets the pointer, so that it doesn't refer to a destroyed editor. No events are
    // dispatched here, unlike in `clearFocus`.
    if (focused == this) focused = nullptr;
}

void TextEditor::dispose() {
    // Ending the focus first removes the listeners and dispatches `FOCUS_OUT` before the base
    // class disposes of the control.
    clearFocus();
    Control::dispose();
}

void TextEditor::setText(std::string text) {
    if (text == content) return;
    content = std::move(text);
    // A shorter text could leave both indices beyond its end, where later calls of `substr` would
    // throw.
    anchor = std::min(anchor, content.size());
    caret = std::min(caret, content.size());
    invalidate();
    dispatch(CHANGE);
}

// Ends beyond the text are cut off, so `npos` may be passed to select up to the end, as
// `selectWord` does.
void TextEditor::selectRange(size_t begin, size_t end) {
    anchor = std::min(begin, content.size());
    caret = std::min(end, content.size());
    invalidate();
}

// Skips continuation bytes, whose top two bits are 10. In "a€", whose second character takes three
// bytes, index 4 leads over 3 and 2 to 1.
size_t TextEditor::before(size_t index) const {
    if (index == 0) return 0;
    do --index;
    while (index > 0 && (uint8_t(content[index]) & 0xC0) == 0x80);
    return index;
}

size_t TextEditor::after(size_t index) const {
    std::string_view rest(content);
    rest.remove_prefix(index);
    if (!rest.empty()) takeLetter(rest);
    return content.size() - rest.size();
}

// Filters the letters, puts them in place of the selection and leaves the caret behind them. An
// empty argument deletes the selection.
void TextEditor::replaceSelection(std::string_view letters) {
    const size_t begin = selectionBeginIndex(), end = selectionEndIndex();
    // The selected characters will be replaced, so they don't count towards `maxChars`. With a
    // limit of 5 and three characters of "hello" selected, two others remain and three new ones
    // fit.
    const size_t others = letterCount(content) - letterCount(std::string_view(content).substr(begin, end - begin));
    const std::optional<LetterRanges> allowed =
        options.restrict ? std::optional<LetterRanges>(*options.restrict) : std::nullopt;

    // If none of the typed characters is allowed, keep the selected text.
    const bool isTyping = !letters.empty();
    std::string accepted;
    size_t count = others;
    while (!letters.empty() && (options.maxChars == 0 || count < options.maxChars)) {
        char32_t letter = takeLetter(letters);
        // Drops the carriage return, so that a pasted "\r\n" gives one line break.
        if (letter == '\r') continue;
        const bool isBreak = letter == '\n';
        if (isBreak && !options.multiline) continue;
        // Line breaks are exempt from `restrict`, but other control characters, including tabs,
        // are refused even without it.
        if (!isBreak && (letter < ' ' || (allowed && !allowed->allow(letter)))) continue;
        accepted += utf8(letter);
        ++count;
    }
    if (accepted.empty() && (begin == end || isTyping)) return;

    // The change is made in a copy because `setText` compares it with `content`; after a change in
    // place it would find no difference and dispatch no `CHANGE`.
    std::string changed = content;
    changed.replace(begin, end - begin, accepted);
    // Set before `setText`, so that listeners to `CHANGE` already see the new caret.
    anchor = caret = begin + accepted.size();
    setText(std::move(changed));
}

// ---------------------------------------------------------------- focus

void TextEditor::onAddedToStage() {
    // Makes up for a call of `setFocus` that came before the editor was on a stage.
    if (std::exchange(wantsFocus, false)) setFocus();
}

// Without a stage, the request is only remembered. With a point, the caret is placed there even if
// the editor already has the focus. When the focus passes from another editor, that one ends its
// editing first, without stopping the text input.
void TextEditor::setFocus(std::optional<Point> at) {
    wantsFocus = !stage();
    if (!isEnabled() || !stage()) return;
    if (at) {
        validate();
        anchor = caret = indexAt(*at);
    }
    invalidate();
    Display& display = Display::instance();
    // The player may have closed the on-screen keyboard, which doesn't end the focus.
    if (focused == this) return display.startTextInput(bounds(stage()));
    // The text input goes on. If it was interrupted, SDL would drop the letters that have already been typed.
    if (TextEditor* const before = std::exchange(focused, this)) before->endEditing();

    display.on(Display::KEY_DOWN, this, &TextEditor::onKeyDown);
    display.on(Display::TEXT_TYPED, this, &TextEditor::onTyped);
    display.on(Display::BEFORE_FRAME, this, &TextEditor::onFrame);
    // Listens to the whole stage, because a touch outside the field must be noticed to end the
    // focus.
    stage()->on(TOUCH, this, &TextEditor::onTouch);
    stage()->on(TOUCH_CANCELLED, this, [this] { isSelecting = false; });
    display.startTextInput(bounds(stage()));
    dispatch(FOCUS_IN);
    dispatchBubbling(SOFT_KEYBOARD_ACTIVATE);
}

void TextEditor::clearFocus() {
    wantsFocus = false;
    if (focused != this) return;
    // Must precede `endEditing`: a listener to `FOCUS_OUT` that calls `clearFocus` again then
    // returns at once.
    focused = nullptr;
    Display::instance().stopTextInput();
    endEditing();
}

// Undoes what `setFocus` has set up. It leaves `focused` and the text input to its callers, since
// another editor may be taking over both.
void TextEditor::endEditing() {
    isSelecting = false;
    Display::instance().off(this);
    Display::instance().stage()->off(this);
    cancelCall(this, &TextEditor::blinkCaret);
    // Collapses the selection, so that no marks remain in a field without the focus.
    anchor = caret;
    invalidate();
    dispatch(FOCUS_OUT);
    dispatchBubbling(SOFT_KEYBOARD_DEACTIVATE);
}

/// Gives up the focus if the editor or one of its parents is invisible.
void TextEditor::onFrame() {
    for (const DisplayObject* object = this; object; object = object->parent()) {
        // One transparent, hidden or zero-sized level is enough, since it hides everything below
        // it.
        if (object->isVisible() && object->alpha() > 0 && object->scaleX() != 0 && object->scaleY() != 0) continue;
        clearFocus();
        return;
    }
}

/// While the editor has the focus: a touch moves the caret, a drag selects text, and a touch elsewhere ends the focus.
void TextEditor::onTouch(const TouchEvent& event) {
    // The parent counts as the field, so a touch on its area around the text doesn't end the
    // focus.
    const DisplayObject& field = parent() ? *parent() : *this;
    const Touch* touch = event.touch(field);
    if (!touch) {
        if (!event.touches.empty() && event.touches.front().phase == TouchPhase::BEGAN) clearFocus();
        return;
    }
    const bool isStart = touch->phase == TouchPhase::BEGAN;
    // A field may select its text when it gets the focus. The second half of a double tap keeps the selection.
    if (isStart && touch->isSecondTap && anchor != caret) return;
    if (isStart) {
        isSelecting = true;
        pressedAt = touch->position;
    }
    // A double tap selects at its end, unless the touch has already selected something by
    // dragging.
    if (touch->phase == TouchPhase::ENDED && touch->isSecondTap && anchor == caret) selectWord();
    if (!isSelecting || (!isStart && touch->phase != TouchPhase::MOVED)) return;
    // Until something is selected, movements shorter than `DRAG_START` are ignored, so a trembling
    // finger doesn't start a selection. Afterwards, each movement adjusts it.
    const bool isTap = anchor == caret && (touch->position - pressedAt).length() < DRAG_START;
    if (!isStart && isTap) return;
    validate();
    // The start of the touch sets both ends of the selection; movements shift only the caret.
    moveCaret(indexAt(touch->in(*this)), !isStart);
}

/// Selects the word at the caret, or the whole password.
void TextEditor::selectWord() {
    constexpr const char* SPACES = " \n";
    if (options.displayAsPassword) return selectRange(0, content.size());
    // In "one two" with the caret at 5, the last blank before it is at 3, so the word begins at 4.
    // No blank follows, and the selection extends to the end.
    const size_t space = std::string_view(content).substr(0, caret).find_last_of(SPACES);
    selectRange(space == std::string::npos ? 0 : space + 1, content.find_first_of(SPACES, caret));
}

// ---------------------------------------------------------------- keys

void TextEditor::onTyped(const std::string& letters) {
    if (options.isEditable) replaceSelection(letters);
}

void TextEditor::onKeyDown(const KeyPress& key) {
    // Earlier input may have changed the text since the last layout, and the keys for lines need
    // current `lines`.
    validate();
    // If `onKey` returns true, the key counts as handled and the editor ignores it.
    if (onKey(key)) return;
    const bool selecting = key.modifiers & KMOD_SHIFT;
    const bool isCommand = key.modifiers & (KMOD_CTRL | KMOD_GUI);
    // Other combinations continue below, so Ctrl with an arrow key moves the caret like the arrow
    // alone.
    if (isCommand && onClipboardKey(key.key)) return;

    switch (key.key) {
        case SDLK_LEFT:
            moveCaret(before(caret), selecting);
            break;
        case SDLK_RIGHT:
            moveCaret(after(caret), selecting);
            break;
        case SDLK_UP:
            moveCaretToLine(-1, selecting);
            break;
        case SDLK_DOWN:
            moveCaretToLine(1, selecting);
            break;
        case SDLK_HOME:
            moveCaret(lines[lineOf(caret)].begin, selecting);
            break;
        case SDLK_END:
            moveCaret(lines[lineOf(caret)].end, selecting);
            break;
        case SDLK_BACKSPACE:
            erase(true);
            break;
        case SDLK_DELETE:
            erase(false);
            break;
        case SDLK_AC_BACK:
            clearFocus();
            break;
        case SDLK_TAB:
            focusNeighbour(selecting ? -1 : 1);
            break;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            if (options.multiline) {
                if (options.isEditable) replaceSelection("\n");
            } else {
                // Dispatched while the editor still has the focus, so `ENTER` precedes
                // `FOCUS_OUT`.
                dispatch(ENTER);
                clearFocus();
            }
            break;
        default:
            break;
    }
}

bool TextEditor::onKey(const KeyPress&) { return false; }

/// Moves the focus to the next field (1) or the previous one (-1), and selects its text. If there is none, the focus
/// ends.
void TextEditor::focusNeighbour(int step) {
    std::vector<TextEditor*> editors;
    findEditors(*stage(), editors);
    // With three editors, a step of 1 from the last gives 3, which is out of range and ends the
    // focus. It doesn't wrap around.
    const auto next = std::ranges::find(editors, this) - editors.begin() + step;
    if (next < 0 || next >= std::ssize(editors)) return clearFocus();
    TextEditor& neighbour = *editors[size_t(next)];
    neighbour.setFocus();
    neighbour.selectRange(0, neighbour.content.size());
}

void TextEditor::moveCaret(size_t to, bool selecting) {
    caret = to;
    if (!selecting) anchor = caret;
    invalidate();
}

void TextEditor::moveCaretToLine(int step, bool selecting) {
    const Point position = positionOf(caret);
    moveCaret(indexAt({page->x() + position.x, page->y() + position.y + (step + 0.5) * lineHeight()}), selecting);
}

void TextEditor::erase(bool backwards) {
    if (!options.isEditable) return;
    // Without a selection, the neighbouring character is selected and then deleted. At the ends of
    // the text nothing gets selected, and `replaceSelection` returns without a change.
    if (anchor == caret) anchor = backwards ? before(caret) : after(caret);
    replaceSelection("");
}

bool TextEditor::onClipboardKey(int key) {
    const std::string selected = content.substr(selectionBeginIndex(), selectionEndIndex() - selectionBeginIndex());
    switch (key) {
        case SDLK_a:
            selectRange(0, content.size());
            return true;
        case SDLK_c:
        case SDLK_x:
            // Passwords must not be copied to the clipboard.
            if (!options.displayAsPassword && !selected.empty()) SDL_SetClipboardText(selected.c_str());
            if (key == SDLK_x && !options.displayAsPassword && options.isEditable) replaceSelection("");
            return true;
        case SDLK_v: {
            char* pasted = SDL_GetClipboardText();
            // Pasted text passes the same filter as typed text, including `maxChars` and
            // `restrict`.
            if (pasted && options.isEditable) replaceSelection(pasted);
            // SDL allocates the text, and the caller has to release it.
            SDL_free(pasted);
            return true;
        }
        default:
            return false;
    }
}

// ---------------------------------------------------------------- lines

std::string TextEditor::shown(size_t begin, size_t end) const {
    const std::string part = content.substr(begin, end - begin);
    if (!options.displayAsPassword) return part;
    std::string dots;
    for (size_t i = letterCount(part); i > 0; --i) dots += "•";
    return dots;
}

double TextEditor::widthOf(size_t begin, size_t end) const {
    return findFont(options.fontFamily)->width(shown(begin, end), options.fontSize, options.fontWeight == "bold");
}

double TextEditor::lineHeight() const { return findFont(options.fontFamily)->lineHeight(options.fontSize); }

// Fills each line as far as possible and breaks after the last blank, or before the letter that
// doesn't fit if the line has none. If five equally wide letters fit, "aa bb cc" becomes "aa bb "
// and "cc". A width of 0 turns wrapping off.
void TextEditor::breakIntoLines(double width) {
    lines.clear();
    size_t begin = 0, lastBlank = 0;
    for (size_t index = 0; index < content.size(); index = after(index)) {
        if (!options.multiline) break;
        if (content[index] == '\n') {
            // The line break belongs to neither line: `end` lies before it, and the next line
            // begins behind it.
            lines.push_back({begin, index, 0});
            begin = lastBlank = index + 1;
        } else if (width > 0 && index > begin && widthOf(begin, after(index)) > width && content[index] != ' ') {
            const size_t end = lastBlank > begin ? lastBlank : index;
            lines.push_back({begin, end, 0});
            begin = lastBlank = end;
        }
        if (content[index] == ' ') lastBlank = index + 1;
    }
    // Added even for an empty text, so `lines` has at least one entry, which `lineOf` and
    // `indexAt` rely on.
    lines.push_back({begin, content.size(), 0});

    for (Line& line : lines) {
        // A line wider than the area would give a negative space and be shifted to the left.
        const double space = std::max(0.0, width - widthOf(line.begin, line.end));
        line.left = options.textAlign == HorizontalAlign::LEFT     ? 0
                    : options.textAlign == HorizontalAlign::CENTER ? space / 2
                                                                   : space;
    }
}

// Searches from the end, so an index where a line was wrapped belongs to the start of the later
// line.
size_t TextEditor::lineOf(size_t index) const {
    size_t line = lines.size() - 1;
    while (line > 0 && lines[line].begin > index) --line;
    return line;
}

Point TextEditor::positionOf(size_t index) const {
    const size_t line = lineOf(index);
    return {lines[line].left + widthOf(lines[line].begin, std::min(index, lines[line].end)),
            double(line) * lineHeight()};
}

size_t TextEditor::indexAt(const Point& point) const {
    const double x = point.x - page->x(), y = point.y - page->y();
    // Points above or below the text are assigned to the first or last line.
    const Line& line = lines[size_t(std::clamp(y / lineHeight(), 0.0, double(lines.size() - 1)))];
    size_t index = line.begin;
    while (index < line.end) {
        const size_t next = after(index);
        const double left = widthOf(line.begin, index), right = widthOf(line.begin, next);
        // The middle of a letter decides. For one from 10 to 20, an x of 14 puts the caret before
        // it and 16 behind it.
        if (line.left + (left + right) / 2 > x) break;
        index = next;
    }
    return index;
}

void TextEditor::layOut() {
    if (!page) {
        page = add<Sprite>();
        caretMark = page->add<Quad>(2, 10, BLACK);
    }
    // Without a width of its own, the editor doesn't wrap its text and takes its size from the
    // widest line.
    breakIntoLines(hasWidth() ? innerSize().x : 0);

    double widest = 0;
    for (const auto& field : lineFields) field->removeFromParent();
    lineFields.clear();
    // Called before the text fields are added, so that the marks lie behind the letters.
    showSelection();
    const Color color = isEnabled() ? options.color : options.disabledColor;
    for (size_t i = 0; i < lines.size(); ++i) {
        const auto field =
            page->add<TextField>(10, lineHeight(), shown(lines[i].begin, lines[i].end), options.fontFamily,
                                 options.fontSize, color, options.fontWeight == "bold");
        field->setAutoSize(AutoSize::HORIZONTAL);
        field->setTouchable(false);
        field->moveTo(lines[i].left, double(i) * lineHeight());
        lineFields.push_back(field);
        widest = std::max(widest, lines[i].left + field->width());
    }
    setContentSize(widest + caretMark->width(), double(lines.size()) * lineHeight());

    // Scroll the text so that the caret is visible.
    const Point size = innerSize(), position = positionOf(caret);
    // The page may move left only until the end of the text and the 2 points of the caret are
    // visible. For a text of 150 in an area of 100, that is -52.
    const double farthest = std::min(0.0, size.x - widest - 2),
                 lowest = std::min(0.0, size.y - double(lines.size()) * lineHeight());
    // Moves the page no further than the caret requires. With an area of 100, the page at 0 and
    // the caret at 130, the result is -32, which puts the caret at 98, just inside the right edge.
    const double left = std::clamp(page->x(), -position.x, std::max(-position.x, size.x - position.x - 2));
    const double top = std::clamp(page->y(), -position.y, std::max(-position.y, size.y - position.y - lineHeight()));
    // Without the focus, show the beginning of the text.
    page->moveTo(hasFocus() ? std::clamp(left, farthest, 0.0) : 0,
                 hasFocus() && options.multiline ? std::clamp(top, lowest, 0.0) : 0);
    setClipRect(Rectangle{0, 0, size.x, size.y});

    caretMark->moveTo(std::round(position.x), position.y);
    caretMark->setHeight(lineHeight());
    caretMark->setColor(color);
    // The text fields were added after the caret, so it has to be brought to the front again.
    page->setChildIndex(caretMark.get(), page->childCount());
    showCaret();
}

void TextEditor::showSelection() {
    for (const auto& mark : selectionMarks) mark->removeFromParent();
    selectionMarks.clear();
    const size_t begin = selectionBeginIndex(), end = selectionEndIndex();
    for (size_t i = 0; i < lines.size() && begin != end; ++i) {
        // Cuts the selection down to the part on this line; lines outside it give an empty part
        // and get no mark.
        const size_t from = std::max(begin, lines[i].begin), to = std::min(end, lines[i].end);
        if (from >= to) continue;
        const auto mark = page->add<Quad>(widthOf(from, to), lineHeight(), SELECTION);
        mark->moveTo(lines[i].left + widthOf(lines[i].begin, from), double(i) * lineHeight());
        mark->setTouchable(false);
        selectionMarks.push_back(mark);
    }
}

/// Shows the caret immediately after each change and restarts its blinking.
void TextEditor::showCaret() {
    caretMark->setVisible(hasFocus() && options.isEditable);
    // Cancelling first prevents a second timer, which would disturb the rhythm, and stops the
    // blinking when the caret is hidden.
    cancelCall(this, &TextEditor::blinkCaret);
    if (caretMark->isVisible()) repeatedCall(BLINK_SECONDS, this, &TextEditor::blinkCaret);
}

void TextEditor::blinkCaret() { caretMark->setVisible(!caretMark->isVisible()); }

}  // namespace platform::controls
