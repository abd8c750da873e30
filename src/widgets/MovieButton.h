#pragma once

#include "platform/display/MovieClip.h"
#include "widgets/Button.h"
#include "widgets/GlobalAssets.h"

namespace widgets {

/// Shows the first texture of a sequence normally and the second while it is pressed, or always the same one.
class MovieButton : public Button {
public:
    explicit MovieButton(TexturesRef textures);

    /// Shows this frame in all states.
    void currentFrame(size_t frame);

    std::shared_ptr<MovieClip> button;

protected:
    void showReleased() override;
    void onMouseDown(const TouchPoint& at) override;
    void onMouseOver() override;

private:
    void show(size_t frame) { button->setCurrentFrame(pinnedFrame.value_or(frame)); }

    std::optional<size_t> pinnedFrame;
};

class LabelMovieButton : public MovieButton {
public:
    explicit LabelMovieButton(TexturesRef textures, const SSFonts& font = DEFAULT_FONT);
};

/// Shows one or more texture sequences on top of each other, each with the frame for the current state.
class MultiMovieButton : public Button {
public:
    enum State { FRAME_ID_NORMAL, FRAME_ID_HOVER, FRAME_ID_DOWN, FRAME_ID_SELECTED };

    explicit MultiMovieButton(const TexturesRef& textures) : MultiMovieButton(std::vector{textures}) {}
    explicit MultiMovieButton(const std::vector<TexturesRef>& textures);

    void setSelected(bool value) override;

protected:
    void showReleased() override;
    void onMouseDown(const TouchPoint& at) override;
    void onMouseOver() override;

    virtual void showState(State state);

    std::vector<std::shared_ptr<MovieClip>> movies;
};

/// A `MultiMovieButton` with a label, whose font depends on the state, and an optional icon.
class LabelMultiMovieButton : public MultiMovieButton {
public:
    explicit LabelMultiMovieButton(const TexturesRef& textures, const SSFonts& font = DEFAULT_FONT)
        : LabelMultiMovieButton(std::vector{textures}, {font}) {}
    LabelMultiMovieButton(const std::vector<TexturesRef>& textures, std::vector<SSFonts> fonts);

    void setEnabled(bool value) override;

    void addIcon(TexturesRef textures);

protected:
    void showState(State state) override;
    void alignLabel() override;

private:
    std::vector<SSFonts> fonts;
    std::shared_ptr<MovieClip> icon;
};

}  // namespace widgets
