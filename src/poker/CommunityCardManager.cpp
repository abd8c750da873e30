/*
 * Shows the board with five card objects that are created once and then reused, hidden between
 * hands. `dealCommunityCard` animates one card in, and `showCommunityCards` places several at
 * once. At the showdown, `dimAllCards` comes before `showWinningCommunityCards`, which brightens
 * single cards again. `collectCommunityCards` only moves the cards away, so `clearCommunityCards`
 * has to hide them before the next hand.
 */
#include "poker/CommunityCardManager.h"

#include "poker/TableView.h"

namespace poker {

namespace {

/// Offsets from the centre of the stage.
constexpr double CARD_OFFSETS[] = {-132, -66, 0, 66, 132};
constexpr double BOARD_Y = 232;
constexpr int MIDDLE_CARD = 2, LAST_OF_FLOP = 2;
constexpr double COMMUNITY_CARDS_DEAL_SPEED = 0.25, COMMUNITY_CARDS_COLLECT_SPEED = 0.5, FLOP_INTERVAL = 0.2;

// Does not check `index`, which must be from 0 to 4. On a stage 800 wide, index 0 gives 400 - 132
// = 268.
double cardX(const PokerConfig& config, int index) { return config.stageWidth / 2 + CARD_OFFSETS[index]; }

}  // namespace

CommunityCardManager::CommunityCardManager(const PokerConfig& config) : config(config) {
    setTouchable(false);
    for (int index = 0; index < int(std::size(CARD_OFFSETS)); ++index) {
        cards.push_back(add<PokerCard>(config));
        cards.back()->cardIndex = index;
        cards.back()->setVisible(false);
    }
}

// Null for an index outside the board, so that callers can ignore such a card.
PokerCard* CommunityCardManager::cardAt(int index) const {
    return index >= 0 && index < int(cards.size()) ? cards[size_t(index)].get() : nullptr;
}

// Cards 0, 1 and 2 of the flop start after 0, 0.2 and 0.4 s, the later two at once. The value is
// revealed after the flight, but the hand history gets it immediately.
void CommunityCardManager::dealCommunityCard(const BoardCard& dealt) {
    const auto& [index, value] = dealt;
    PokerCard* const card = cardAt(index);
    if (!card) return;
    // An earlier animation of this card could otherwise still move or flip it.
    cancelAll(card);
    card->setVisible(false);
    card->setCard(PlayingCard::FACE_DOWN);
    card->undimCard();
    card->moveTo(config.stageWidth / 2, 0);
    // The call belongs to the card, so that `cancelAll(card)` cancels it.
    delayedCall(index <= LAST_OF_FLOP ? index * FLOP_INTERVAL : 0, card, [this, card, index = index, value = value] {
        card->setVisible(true);
        playSound(config, "deal");
        tween(*card, COMMUNITY_CARDS_DEAL_SPEED)
            .moveTo(cardX(config, index), BOARD_Y)
            .ease(quadIn)
            .then(card, [card, value] { card->flipTo(value); });
    });
    dispatchBubbling(PokerEvent::UPDATE_HAND_HISTORY_COMMUNITY, dealt);
}

// The position in `values` is the place on the board. Values after the fifth are ignored, and
// places without a value stay as they are.
void CommunityCardManager::showCommunityCards(const std::vector<int>& values) {
    for (int index = 0; index < int(values.size()); ++index) {
        PokerCard* const card = cardAt(index);
        if (!card) return;
        cancelAll(card);
        card->setCard(values[size_t(index)]);
        card->undimCard();
        card->moveTo(cardX(config, index), BOARD_Y);
        card->setVisible(true);
    }
}

// A card on its way in is visible but still face down, so it is left out.
std::vector<BoardCard> CommunityCardManager::shownCards() const {
    std::vector<BoardCard> shown;
    for (const auto& card : cards)
        if (card->isVisible() && card->card() != PlayingCard::FACE_DOWN)
            shown.push_back({card->cardIndex, card->card()});
    return shown;
}

void CommunityCardManager::showWinningCommunityCards(const WinningCard& winner) {
    if (PokerCard* const card = cardAt(winner.cardIndex)) card->undimCard();
}

void CommunityCardManager::dimAllCards() {
    for (const auto& card : cards) card->dimCard();
}

void CommunityCardManager::collectCommunityCards() {
    constexpr double OFFSTAGE_Y = -200;
    for (const auto& card : cards) {
        // The two tweens run one after the other: the cards meet in the middle for 0.5 s, then the
        // delayed one lifts the stack off the stage, 1 s in total.
        tween(*card, COMMUNITY_CARDS_COLLECT_SPEED).moveTo(cardX(config, MIDDLE_CARD), BOARD_Y).ease(quadIn);
        tween(*card, COMMUNITY_CARDS_COLLECT_SPEED).y(OFFSTAGE_Y).delay(COMMUNITY_CARDS_COLLECT_SPEED).ease(quadOut);
    }
}

void CommunityCardManager::clearCommunityCards() {
    for (const auto& card : cards) {
        cancelAll(card.get());
        card->setVisible(false);
        card->undimCard();
    }
}

}  // namespace poker
