#include "widgets/MovieButton.h"

namespace widgets {

namespace {

/// Which entry of a sequence shows the states normal, hover, down and selected, by how many it has.
using StateTable = std::array<std::array<size_t, 4>, 5>;

constexpr StateTable FRAMES{{{0, 0, 0, 0}, {0, 0, 0, 0}, {0, 1, 1, 1}, {0, 1, 2, 2}, {0, 1, 2, 3}}};
constexpr StateTable FONTS{{{0, 0, 0, 0}, {0, 0, 0, 0}, {0, 1, 0, 0}, {0, 1, 2, 0}, {0, 1, 2, 3}}};

size_t entryFor(const StateTable& table, size_t count, size_t state) {
    return count < table.size() ? table[count][state] : 0;
}

}  // namespace

// ---------------------------------------------------------------- one sequence

void MovieButton::build() {
    button = add<MovieClip>(buttonTextures);
    button->centerPivot();
    addTouchListeners();
}

void MovieButton::dispose() {
    buttonTextures.clear();
    button.reset();
    Button::dispose();
}

void MovieButton::show(size_t frame) {
    if (button) button->setCurrentFrame(pinnedFrame.value_or(frame));
}

void MovieButton::currentFrame(size_t frame) {
    pinnedFrame = frame;
    show(frame);
}

void MovieButton::onMouseDown(const TouchPoint& at) {
    show(1);
    Button::onMouseDown(at);
}

void MovieButton::onMouseUp(const TouchPoint& at) {
    show(0);
    Button::onMouseUp(at);
}

void MovieButton::onMouseOver() {
    show(0);
    Button::onMouseOver();
}

void MovieButton::onMouseOut() {
    show(0);
    Button::onMouseOut();
}

void LabelMovieButton::build() {
    MovieButton::build();
    label = addCenteredLabel(button->width(), button->height(), font);
    setText(content);
}

void LabelMovieButton::dispose() {
    label.reset();
    MovieButton::dispose();
}

void LabelMovieButton::setText(std::string text) {
    content = std::move(text);
    if (!label) return;
    label->setText(content);
    label->setAutoSize(AutoSize::BOTH);
    label->centerPivot();
    label->moveTo(labelXOffset, labelYOffset);
}

// ---------------------------------------------------------------- several sequences

void MultiMovieButton::build() {
    for (const TexturesRef& sequence : texturesVector) {
        movies.push_back(add<MovieClip>(sequence.textures));
        movies.back()->centerPivot();
    }
    setScale(1, 1);
    addTouchListeners();
}

void MultiMovieButton::dispose() {
    texturesVector.clear();
    movies.clear();
    Button::dispose();
}

void MultiMovieButton::showState(State state) {
    if (movies.empty()) return;
    const size_t frame = entryFor(FRAMES, movies.front()->frameCount(), state);
    for (const auto& movie : movies) movie->setCurrentFrame(frame);
}

void MultiMovieButton::setSelected(bool value) {
    Button::setSelected(value);
    showState(restingState());
}

void MultiMovieButton::onMouseOver() {
    showState(isSelected() ? FRAME_ID_SELECTED : isMouseDown() ? FRAME_ID_DOWN : FRAME_ID_HOVER);
    Button::onMouseOver();
}

void MultiMovieButton::onMouseOut() {
    showState(restingState());
    Button::onMouseOut();
}

void MultiMovieButton::onMouseDown(const TouchPoint& at) {
    showState(FRAME_ID_DOWN);
    Button::onMouseDown(at);
}

void MultiMovieButton::onMouseUp(const TouchPoint& at) {
    showState(restingState());
    Button::onMouseUp(at);
}

// ---------------------------------------------------------------- with a text

LabelMultiMovieButton::LabelMultiMovieButton(std::vector<TexturesRef> textures, std::vector<SSFonts> fonts)
    : MultiMovieButton(std::move(textures)), fonts(std::move(fonts)) {
    if (this->fonts.empty()) this->fonts = {DEFAULT_FONT};
}

void LabelMultiMovieButton::build() {
    MultiMovieButton::build();
    // The text sits a little left of the middle.
    label = addCenteredLabel(movies.front()->width() - 6, movies.front()->height(), fonts.front());
    label->setPivot(label->pivotX() + 2, label->pivotY());
    setText(content);
}

void LabelMultiMovieButton::dispose() {
    fonts.clear();
    icon.reset();
    label.reset();
    MultiMovieButton::dispose();
}

void LabelMultiMovieButton::showState(State state) {
    if (label) label->setFont(fonts[entryFor(FONTS, fonts.size(), state)]);
    const bool isLit = state == FRAME_ID_HOVER || state == FRAME_ID_SELECTED;
    if (icon && state != FRAME_ID_DOWN) icon->setCurrentFrame(isLit ? 1 : 0);
    MultiMovieButton::showState(state);
}

void LabelMultiMovieButton::setEnabled(bool value) {
    MultiMovieButton::setEnabled(value);
    if (label) label->setAlpha(value ? 1 : 0.5);
    if (icon) icon->setAlpha(value ? 1 : 0.5);
}

void LabelMultiMovieButton::setText(std::string text) {
    content = std::move(text);
    if (!label) return;
    label->setText(content);
    label->moveTo(labelXOffset, labelYOffset);
}

void LabelMultiMovieButton::addIcon(TexturesRef textures) {
    const double buttonWidth = width();
    icon = add<MovieClip>(std::move(textures.textures));
    icon->setPivot(std::trunc(buttonWidth / 2), std::trunc(icon->height() / 2));

    constexpr int SHIFT = 20;
    label->setWidth(label->width() - std::trunc(icon->width() / 2));
    label->setPivot(std::trunc(label->width() / 2) - SHIFT, label->pivotY());
}

}  // namespace widgets
