#pragma once

#include "content/kit/Canvas.h"
#include "content/kit/Palette.h"

namespace content {

/// A playing card's face by its number: 0 to 51 in four blocks of thirteen, clubs, spades, hearts and diamonds,
/// each from the two to the ace; 52 is the joker. Four colours make clubs green and diamonds blue.
Picture cardFace(int card, const Size& size, int colours = 2);
Picture cardBack(const Size& size, const Tint& tint = RED);

/// The 52 faces in the order of their numbers.
std::vector<Picture> cardFaces(const Size& size, int colours = 2);
/// A back, and then the faces: what `table::PlayingCard` shows.
std::vector<Picture> deck(const Size& size, int colours = 2, const Tint& back = RED, bool hasJoker = false);

}  // namespace content
