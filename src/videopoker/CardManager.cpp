/*
 * Deals hands onto five places and tracks which cards are held. `deal` turns the unheld cards face
 * down if necessary, then `showFaces` turns up the new ones, and `CARDS_DEALT` reports the end.
 * Both steps run on delayed calls, so a new hand cancels those still waiting.
 */
#include "videopoker/CardManager.h"

namespace videopoker {

VideoPokerCard::VideoPokerCard(const VideoPokerConfig& config)
    : PlayingCard(config.fourColorsDeck ? config.textureManager.videoPokerCards4Colour
                                        : config.textureManager.videoPokerCards2Colour),
      holdsign(add<Image>(config.textureManager.videoPokerHoldSign)) {
    holdsign->centerPivot();
    holdsign->setY(config.layout.HOLD_Y);
    setHeld(false);
}

void CardManager::build() {
    const VideoPokerLayout& layout = config.layout;
    for (int place = 0; place < 5; ++place) {
        const auto card = add<VideoPokerCard>(config);
        card->moveTo(layout.CARDS_X + layout.CARD_PADDING * place, layout.CARDS_Y);
        card->addTouchListeners();
        // The listener gets a plain pointer, because a shared one stored in the card's own
        // listener would keep the card alive.
        card->on(BaseAsset::CLICKED, this, [this, card = card.get()] {
            if (enabled && !isHoldLocked) card->setHeld(!card->isHeld());
        });
        cards.push_back(card);
    }
}

// ---------------------------------------------------------------- holds

void CardManager::holdAll() {
    isHoldLocked = true;
    for (const auto& card : cards) card->setHeld(true);
}

void CardManager::discard() {
    isHoldLocked = false;
    // Forgets the hand, so that an equal one in the next round is dealt anew.
    shown.clear();
    for (const auto& card : cards) card->setHeld(false);
}

Hand CardManager::getDiscardedCards() const {
    Hand loose;
    for (const auto& card : cards)
        if (!card->isHeld()) loose.push_back(card->card());
    return loose;
}

// ---------------------------------------------------------------- dealing

void CardManager::forEachUnheldCard(const std::function<void(size_t place, double delay)>& act) {
    double delay = 0;
    // The delay grows only for unheld cards. With a flip delay of 0.1 and places 1 and 3 held,
    // places 0, 2 and 4 get 0.1, 0.2 and 0.3.
    for (size_t place = 0; place < cards.size(); ++place)
        if (!cards[place]->isHeld()) act(place, delay += config.cardFlipDelay);
}

void CardManager::deal(const Hand& hand) {
    // Stores the new hand and compares the previous one with it. If the same hand arrives while it
    // is being dealt, the running deal will report the end.
    if (std::exchange(shown, hand) == hand) {
        if (!isDealing) dispatch(CARDS_DEALT);
        return;
    }
    cancelAll(this);
    isDealing = true;
    // First turn the cards face down, except those that already are.
    double longest = 0;
    forEachUnheldCard([&](size_t place, double delay) {
        const auto card = cards[place];
        if (card->card() == PlayingCard::FACE_DOWN) return;
        // The faces may appear only after the last card has made both halves of its turn.
        longest = delay + 2 * PlayingCard::HALF_FLIP_SECONDS;
        delayedCall(delay, this, [card] {
            card->setCard(PlayingCard::FACE_DOWN);
            card->flipTo(PlayingCard::FACE_DOWN);
        });
    });
    // Pass the hand as a copy, because `shown` may be cleared before the faces appear.
    longest > 0 ? delayedCall(longest, this, [this, hand] { showFaces(hand); }) : showFaces(hand);
}

void CardManager::showFaces(const Hand& hand) {
    double last = 0;
    forEachUnheldCard([&](size_t place, double delay) {
        last = delay + PlayingCard::HALF_FLIP_SECONDS;
        // The hand is indexed by place, so it needs an entry for each unheld card, not just for
        // the exchanged ones.
        delayedCall(delay, this, [card = cards[place], value = hand[place]] { card->flipTo(value); });
    });
    const auto end = [this] {
        isDealing = false;
        dispatch(CARDS_DEALT);
    };
    // If all cards are held, nothing turns and the end is reported at once, before `deal` returns.
    last > 0 ? delayedCall(last, this, end) : end();
}

}  // namespace videopoker
