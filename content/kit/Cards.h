#pragma once

#include <optional>

#include "content/kit/Atlas.h"
#include "content/kit/Palette.h"

namespace content {

/// A playing card's face by its number: 0 to 51 in four blocks of thirteen, clubs, spades, hearts and diamonds,
/// each from the two to the ace; 52 is the joker. Four colours make clubs green and diamonds blue.
Picture cardFace(int card, const Size& size, int colours = 2);
Picture cardBack(const Size& size, const Tint& tint = RED);

/// Decks of two and of four colours, by the prefixes of their names: a back, unless the game has several, and then the
/// faces. So `table::PlayingCard` wants them. What is the same in both lies in the atlas once.
void addDecks(Atlas& atlas, const std::string& two, const std::string& four, const Size& size,
              const std::optional<Tint>& back = RED, bool hasJoker = false);

}  // namespace content
