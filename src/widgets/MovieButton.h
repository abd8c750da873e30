#pragma once

#include <optional>

#include "platform/display/MovieClip.h"
#include "widgets/Button.h"
#include "widgets/GlobalAssets.h"

namespace widgets {

/// Shows the first texture of a sequence at rest and the second while it is pressed, or one for good.
class MovieButton : public Button {
public:
    explicit MovieButton(TexturesRef textures) : buttonTextures(std::move(textures.textures)) {}
    void dispose() override;

    /// Shows this frame in every state.
    void currentFrame(size_t frame);

    std::shared_ptr<MovieClip> button;

protected:
    void build() override;
    void onMouseDown(const TouchPoint& at) override;
    void onMouseUp(const TouchPoint& at) override;
    void onMouseOver() override;
    void onMouseOut() override;

private:
    void show(size_t frame);

    Textures buttonTextures;
    std::optional<size_t> pinnedFrame;
};

/// A movie button with a text that is there from the start.
class LabelMovieButton : public MovieButton {
public:
    explicit LabelMovieButton(TexturesRef textures, SSFonts font = DEFAULT_FONT)
        : MovieButton(std::move(textures)), font(std::move(font)) {}
    LabelMovieButton(const TextureRef& up, const TextureRef& down, SSFonts font = DEFAULT_FONT)
        : LabelMovieButton(Textures{up.texture, down.texture}, std::move(font)) {}
    void dispose() override;

    const std::string& text() const { return content; }
    void setText(std::string text);

    int labelXOffset = 0, labelYOffset = 0;

protected:
    void build() override;

private:
    SSFonts font;
    std::shared_ptr<TextField> label;
    std::string content;
};

/// Lays one or more sequences over each other, and shows in each the frame of the button's state.
class MultiMovieButton : public Button {
public:
    enum State { FRAME_ID_NORMAL, FRAME_ID_HOVER, FRAME_ID_DOWN, FRAME_ID_SELECTED };

    explicit MultiMovieButton(TexturesRef textures) : texturesVector{std::move(textures)} {}
    explicit MultiMovieButton(std::vector<TexturesRef> textures) : texturesVector(std::move(textures)) {}
    void dispose() override;
    void setSelected(bool value) override;

protected:
    void build() override;
    void onMouseDown(const TouchPoint& at) override;
    void onMouseUp(const TouchPoint& at) override;
    void onMouseOver() override;
    void onMouseOut() override;

    virtual void showState(State state);
    /// The state it is in while no finger is on it.
    State restingState() const { return isSelected() ? FRAME_ID_SELECTED : FRAME_ID_NORMAL; }

    std::vector<std::shared_ptr<MovieClip>> movies;

private:
    std::vector<TexturesRef> texturesVector;
};

/// Such a button with a text whose font follows the state, and an icon if wanted.
class LabelMultiMovieButton : public MultiMovieButton {
public:
    explicit LabelMultiMovieButton(TexturesRef textures, SSFonts font = DEFAULT_FONT)
        : MultiMovieButton(std::move(textures)), fonts{std::move(font)} {}
    LabelMultiMovieButton(std::vector<TexturesRef> textures, std::vector<SSFonts> fonts);
    void dispose() override;
    void setEnabled(bool value) override;

    const std::string& text() const { return content; }
    void setText(std::string text);
    void addIcon(TexturesRef textures);

    int labelXOffset = 0, labelYOffset = 0;

protected:
    void build() override;
    void showState(State state) override;

private:
    std::vector<SSFonts> fonts;
    std::shared_ptr<TextField> label;
    std::shared_ptr<MovieClip> icon;
    std::string content;
};

}  // namespace widgets
