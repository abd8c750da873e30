/*
 * Picks the textures of the two- or four-colour deck and decides at construction, from the game
 * type, whether `dimCard` has an effect; a later change of the game type doesn't alter existing
 * cards.
 */
#include "poker/PokerCard.h"

#include "widgets/GlobalAssets.h"

namespace poker {

namespace {

bool areLosersDimmed(int gameType) {
    using enum PokerConstants::GameType;
    constexpr int NEVER_DIMMED[] = {GAME_OMAHA_HL, GAME_STUD7, GAME_OMAHA, GAME_STUD7_8B};
    return std::ranges::count(NEVER_DIMMED, gameType) == 0;
}

}  // namespace

PokerCard::PokerCard(const PokerConfig& config, double scale)
    : PlayingCard(
          GlobalAssets::getTextureVector(config.fourColorsDeck ? "Poker_Cards_4_Colour_" : "Poker_Cards_2_Colour_")),
      isDimmable(areLosersDimmed(config.gameType)) {
    setScale(scale);
    setTouchable(false);
}

}  // namespace poker
