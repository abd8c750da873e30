/*
 * Implements buttons whose looks are frames of movie clips. The touch handlers choose a frame
 * first and then pass the event on to `Button`. The simple button switches between frames 0 and 1
 * unless one is pinned, while the variants with several sequences look up the frame for a state in
 * a table. The labelled variant picks its font in the same way before the base class changes the
 * frames.
 */
#include "widgets/MovieButton.h"

namespace widgets {

namespace {

/// The frame or font for the states normal, hover, down and selected. The row is the number of available ones.
using StateTable = std::array<std::array<size_t, 4>, 5>;

// With 3 frames, the selected state reads row 3, column 3 and gets frame 2, the same as down. With
// 2 frames, hover, down and selected share frame 1.
constexpr StateTable FRAMES{{{0, 0, 0, 0}, {0, 0, 0, 0}, {0, 1, 1, 1}, {0, 1, 2, 2}, {0, 1, 2, 3}}};
// Unlike frames, missing fonts fall back to the normal one: with 2 fonts, down and selected use
// font 0.
constexpr StateTable FONTS{{{0, 0, 0, 0}, {0, 0, 0, 0}, {0, 1, 0, 0}, {0, 1, 2, 0}, {0, 1, 2, 3}}};

size_t entryFor(const StateTable& table, size_t count, size_t state) {
    // A count of 5 or more has no row and gives entry 0 for every state.
    return count < table.size() ? table[count][state] : 0;
}

}  // namespace

// ---------------------------------------------------------------- one sequence

MovieButton::MovieButton(TexturesRef textures) : button(add<MovieClip>(std::move(textures.textures))) {
    button->centerPivot();
}

void MovieButton::currentFrame(size_t frame) {
    // Stays set, so later calls of `show` from the touch handlers ignore the frame they ask for.
    pinnedFrame = frame;
    show(frame);
}

void MovieButton::showReleased() {
    show(0);
    Button::showReleased();
}

void MovieButton::onMouseDown(const TouchPoint& at) {
    show(1);
    Button::onMouseDown(at);
}

void MovieButton::onMouseOver() {
    show(0);
    Button::onMouseOver();
}

LabelMovieButton::LabelMovieButton(TexturesRef textures, const SSFonts& font) : MovieButton(std::move(textures)) {
    labelAutoSize = AutoSize::BOTH;
    addLabel(font);
}

// ---------------------------------------------------------------- several sequences

MultiMovieButton::MultiMovieButton(const std::vector<TexturesRef>& textures) {
    for (const TexturesRef& sequence : textures) {
        movies.push_back(add<MovieClip>(sequence.textures));
        movies.back()->centerPivot();
    }
    setScale(1);
}

void MultiMovieButton::showState(State state) {
    if (movies.empty()) return;
    // The frame count of the first sequence decides for all, so the others need a frame at the
    // same index.
    const size_t frame = entryFor(FRAMES, movies.front()->frameCount(), state);
    for (const auto& movie : movies) movie->setCurrentFrame(frame);
}

void MultiMovieButton::showReleased() {
    showState(isSelected() ? FRAME_ID_SELECTED : FRAME_ID_NORMAL);
    Button::showReleased();
}

void MultiMovieButton::setSelected(bool value) {
    Button::setSelected(value);
    showState(value ? FRAME_ID_SELECTED : FRAME_ID_NORMAL);
}

// Selected wins over down, and down over hover.
void MultiMovieButton::onMouseOver() {
    // The button may have been disabled while it was pressed.
    if (isEnabled()) showState(isSelected() ? FRAME_ID_SELECTED : isMouseDown() ? FRAME_ID_DOWN : FRAME_ID_HOVER);
    Button::onMouseOver();
}

void MultiMovieButton::onMouseDown(const TouchPoint& at) {
    showState(FRAME_ID_DOWN);
    Button::onMouseDown(at);
}

// ---------------------------------------------------------------- with a text

LabelMultiMovieButton::LabelMultiMovieButton(const std::vector<TexturesRef>& textures, std::vector<SSFonts> given)
    : MultiMovieButton(textures), fonts(std::move(given)) {
    // `fonts.front()` and the lookup in `showState` both need at least one font.
    if (fonts.empty()) fonts = {DEFAULT_FONT};
    addLabel(fonts.front());
    label->setWidth(label->width() - 6);
    alignLabel();
}

/// The text is slightly left of the centre, or makes room for the icon.
void LabelMultiMovieButton::alignLabel() {
    MultiMovieButton::alignLabel();
    // A larger pivot moves the text to the left, so 2 shifts it left and -20 shifts it right, away
    // from the icon.
    label->setPivot(label->pivotX() + (icon ? -20 : 2), label->pivotY());
}

void LabelMultiMovieButton::showState(State state) {
    label->setFont(fonts[entryFor(FONTS, fonts.size(), state)]);
    const bool isLit = state == FRAME_ID_HOVER || state == FRAME_ID_SELECTED;
    // The icon has no look for down and keeps the frame it had.
    if (icon && state != FRAME_ID_DOWN) icon->setCurrentFrame(isLit ? 1 : 0);
    MultiMovieButton::showState(state);
}

void LabelMultiMovieButton::setEnabled(bool value) {
    MultiMovieButton::setEnabled(value);
    label->setAlpha(value ? 1 : 0.5);
    if (icon) icon->setAlpha(value ? 1 : 0.5);
}

void LabelMultiMovieButton::addIcon(TexturesRef textures) {
    // Read before the icon is added, because the icon could widen the button.
    const double buttonWidth = width();
    icon = add<MovieClip>(std::move(textures.textures));
    // In a button 100 wide, the pivot of 50 puts the icon's left edge at -50, the left edge of a
    // centred button.
    icon->setPivot(std::trunc(buttonWidth / 2), std::trunc(icon->height() / 2));
    label->setWidth(label->width() - std::trunc(icon->width() / 2));
    alignLabel();
}

}  // namespace widgets
