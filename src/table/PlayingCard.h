#pragma once

#include "platform/display/MovieClip.h"
#include "widgets/BaseAsset.h"

namespace table {

/// A playing card. Numbers 0 to 51 are clubs, spades, hearts and diamonds, each from two to ace; 52 is the joker. Its
/// position is its centre. A deck contains the texture of the back, followed by one for each number.
class PlayingCard : public BaseAsset {
public:
    static constexpr int FACE_DOWN = -1;
    /// Seconds for each half of the animation that turns the card over.
    static constexpr double HALF_FLIP_SECONDS = 0.2;

    explicit PlayingCard(Textures deck, int card = FACE_DOWN);

    int card() const { return number; }
    /// Shows another card immediately.
    void setCard(int card);
    /// Shows another card by turning this one over.
    void flipTo(int card);
    /// Darkens the card, to emphasise others.
    void setDimmed(bool value);
    /// Changes the back of this card only.
    void setBack(TexturePtr back);

private:
    void showSide() { picture->setCurrentFrame(size_t(number + 1)); }

    const std::shared_ptr<MovieClip> picture;
    int number = FACE_DOWN;
};

}  // namespace table
