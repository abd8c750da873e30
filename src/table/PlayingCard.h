#pragma once

#include "platform/display/MovieClip.h"
#include "widgets/BaseAsset.h"

namespace table {

/// A card by its number: 0 to 51 in four blocks of thirteen, clubs, spades, hearts and diamonds, each from the two to
/// the ace, and 52 for the joker. Its place is its middle. A deck is the picture of a back, and then that of each
/// number.
class PlayingCard : public BaseAsset {
public:
    static constexpr int FACE_DOWN = -1;
    /// From one side until the card stands on its edge, and as long again to the other.
    static constexpr double HALF_TURN = 0.2;

    explicit PlayingCard(Textures deck, int card = FACE_DOWN);

    int card() const { return number; }
    /// Puts another one in its place.
    void setCard(int card);
    /// The same, by turning it over.
    void turnTo(int card);
    /// Others are meant.
    void setDimmed(bool value);
    /// Takes another back for itself.
    void setBack(TexturePtr back);

private:
    void showSide() { picture->setCurrentFrame(size_t(number + 1)); }

    const std::shared_ptr<MovieClip> picture;
    int number = FACE_DOWN;
};

}  // namespace table
