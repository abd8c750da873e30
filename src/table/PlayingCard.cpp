/*
 * Shows one side of a card as a frame of its deck: frame 0 is the back, and card n is frame n + 1.
 */
#include "table/PlayingCard.h"

#include "platform/event/Easing.h"

namespace table {

PlayingCard::PlayingCard(Textures deck, int card) : picture(add<MovieClip>(std::move(deck))) {
    picture->centerPivot();
    setCard(card);
}

void PlayingCard::setCard(int card) {
    // Ends a running flip, which could leave the card partly narrowed.
    cancelAll(picture.get());
    picture->setScaleX(1);
    number = std::max(card, FACE_DOWN);
    showSide();
}

void PlayingCard::flipTo(int card) {
    // `card()` returns the new number at once, though the picture changes only at the halfway
    // point, when the width is 0.
    number = std::max(card, FACE_DOWN);
    tween(*picture, HALF_FLIP_SECONDS).scaleX(0).ease(quadIn).then(this, [this] {
        showSide();
        tween(*picture, HALF_FLIP_SECONDS).scaleX(1).ease(quadOut);
    });
}

void PlayingCard::setDimmed(bool value) {
    constexpr Color GREY = 0x808080;
    picture->setColor(value ? GREY : WHITE);
}

void PlayingCard::setBack(TexturePtr back) { picture->setFrame(0, std::move(back)); }

}  // namespace table
