/*
 * Deals, shows, folds and clears the cards of one seat. The card sprites are created once and
 * reused from hand to hand, so a fold merely fades them out, and addCard() has to undo the scale,
 * transparency and animations that an earlier hand left behind. All cards lie in a common holder,
 * whose height decides how far they stick out above the seat. The state becomes active with the
 * first card, and folding ends it.
 */
#include "poker/PokerHand.h"

#include "poker/TableView.h"

namespace poker {

namespace {

constexpr double FACEUP_HAND_Y = -32;
constexpr double FOLD_SECONDS = 0.3, FOLDED_SCALE = 0.25;
constexpr double SHOW_SECONDS = 0.5, SPREAD_SECONDS = 1, SPREAD = 1.2;

}  // namespace

PokerHand::PokerHand(const PokerConfig& config)
    : config(config),
      layout(*config.layout),
      isStud(config.gameType == PokerConstants::GAME_STUD7 || config.gameType == PokerConstants::GAME_STUD7_8B),
      cardHolder(add<Sprite>()) {
    setTouchable(false);
    cardHolder->setY(FACEUP_HAND_Y);
    // The cards exist from the start but are transparent, so getCardByIndex() finds them even
    // before anything is dealt.
    for (int index = 0; index < PokerConstants::NUMCARDS_7STUD; ++index) {
        cards.push_back(cardHolder->add<PokerCard>(config, layout.scalePocketCards));
        cards.back()->cardIndex = index;
        cards.back()->setAlpha(0);
    }
}

PokerCard* PokerHand::getCardByIndex(int index) const {
    return index >= 0 && index < int(cards.size()) ? cards[size_t(index)].get() : nullptr;
}

PokerCard* PokerHand::getCardByValue(int value) const {
    const auto card = std::ranges::find(cards, value, &PokerCard::card);
    return card == cards.end() ? nullptr : card->get();
}

double PokerHand::studCardX(int index) const {
    const double width = layout.handCardWidth;
    // The places are fixed, however many cards are dealt. With a card width of 50, index 0 lies at
    // trunc(16.7 - 87.5) + 5 = -65 and index 6 at 84.
    return std::trunc(width / 3 + index * width / 2 - width / 2 * 3.5) + 5;
}

void PokerHand::addCard(int index, int value, int seatID) {
    PokerCard* const card = getCardByIndex(index);
    if (!card) return;
    cardHolder->setVisible(true);
    state = HAND_ACTIVE;
    // The holder or card may still be moving or fading from the previous hand, which would
    // overwrite the values set below.
    cancelAll(cardHolder.get());
    cancelAll(card);
    card->setScale(layout.scalePocketCards);
    card->setCard(value);
    card->undimCard();
    card->setAlpha(1);

    bool isFaceUp = value != PlayingCard::FACE_DOWN;
    if (isStud) {
        card->moveTo(studCardX(index), index >= 2 && index <= 5 ? -10 : -5);
        isFaceUp = seatID == config.playerSeatID;
    } else {
        // Keep the hand centred as it grows.
        const double width = layout.handCardWidth;
        // With a card width of 50, a single card lies at 16. A second one moves it to 4 and lies
        // at 29 itself.
        for (int i = 0; i <= index; ++i)
            cards[size_t(i)]->moveTo(std::trunc(width / 3 + i * width / 2 - width / 2 * index / 2), 0);
    }
    cardHolder->moveTo(0, isFaceUp ? layout.handFaceUpY : layout.handFaceDownY);
}

void PokerHand::showHand() {
    if (state == HAND_ACTIVE) cardHolder->setVisible(true);
}

void PokerHand::showHoleCards(int index, int value) {
    PokerCard* const card = getCardByIndex(index);
    if (!card) return;
    card->setCard(value);
    if (isStud) {
        card->moveTo(studCardX(index), layout.handFaceUpY);
        tween(*cardHolder, SHOW_SECONDS).x(0).ease(quadOut);
    } else {
        // A card at 29 ends at 34.8.
        tween(*card, SPREAD_SECONDS).x(card->x() * SPREAD).ease(quadOut);
    }
    tween(*card, SHOW_SECONDS).y(0).ease(quadOut);
    tween(*cardHolder, SHOW_SECONDS).y(layout.handShowY).ease(quadOut);
}

void PokerHand::showWinHoleCard(int index) {
    hasWon = true;
    if (PokerCard* const card = getCardByIndex(index)) card->undimCard();
}

void PokerHand::dimCards() {
    // The flag is set by showWinHoleCard() and stays until clearHand(), so a later call can't dim
    // a winner's cards.
    if (hasWon) return;
    for (const auto& card : cards) card->dimCard();
}

void PokerHand::foldHand() {
    // A second fold, or clearing a hand that is already folded, plays no sound.
    if (state == HAND_ACTIVE) {
        state = HAND_FOLDED;
        playSound(config, "actionFold");
    }
    for (const auto& card : cards) {
        card->setCard(PlayingCard::FACE_DOWN);
        tween(*card, FOLD_SECONDS).alpha(0).scale(FOLDED_SCALE);
    }
    tween(*cardHolder, FOLD_SECONDS).y(layout.handFaceDownY);
}

void PokerHand::clearHand() {
    cancelAll(cardHolder.get());
    hasWon = false;
    foldHand();
    // foldHand() has just started to move the holder to handFaceDownY. That animation would
    // overwrite the height set next.
    cancelAll(cardHolder.get());
    cardHolder->setY(FACEUP_HAND_Y);
}

}  // namespace poker
