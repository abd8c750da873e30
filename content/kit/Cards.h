#pragma once

#include <optional>

#include "content/kit/Atlas.h"
#include "content/kit/Palette.h"

namespace content {

/// The face of a playing card. Cards are numbered from 0 to 51 in four blocks of thirteen (clubs, spades, hearts and
/// diamonds), each from the two to the ace; 52 is the joker. With four colours, clubs are green and diamonds blue.
Picture cardFace(int card, const Size& size, int colours = 2);
Picture cardBack(const Size& size, const Tint& tint = RED);

/// Adds a deck with two suit colours and one with four, in the order that `table::PlayingCard` expects: the back,
/// unless the game has several backs, then the faces. `two` and `four` are the name prefixes. Cards that look the same
/// in both decks are stored only once.
void addDecks(Atlas& atlas, const std::string& two, const std::string& four, const Size& size,
              const std::optional<Tint>& back = RED, bool hasJoker = false);

}  // namespace content
