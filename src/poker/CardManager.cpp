/*
 * Moves dealt cards from the centre of the stage to their seats. `dealHand` staggers them, `deal`
 * takes a card from the pool and records its value and seat in `movingCards`, and `land` uses that
 * record to finish, at the end of the tween or earlier on request.
 */
#include "poker/CardManager.h"

namespace poker {

namespace {

constexpr size_t DECK_SIZE = 52;
constexpr double DEAL_CARD_SPEED_TO_SEAT = 0.3, DEAL_CARD_DELAY_INCREMENT = 0.05;

}  // namespace

CardManager::CardManager(const PokerConfig& config, const SeatManager& seats)
    : config(config),
      seats(seats),
      playerCardsPool(*this, DECK_SIZE, [&] { return make<PokerCard>(config, config.layout->scaleDealtCards); }) {
    setTouchable(false);
}

void CardManager::dealHand(const std::vector<DealtCard>& cards) {
    double delay = 0;
    for (const DealtCard& dealt : cards) {
        if (PokerSeat* const seat = seats.getSeatByID(dealt.Seat)) deal(dealt, *seat, delay);
        // Also grows when no seat was found, so the third card starts after 0.1 s in either case.
        delay += DEAL_CARD_DELAY_INCREMENT;
    }
}

void CardManager::deal(const DealtCard& dealt, PokerSeat& seat, double delay) {
    seat.reportOwnCard(dealt.Index, dealt.CardValue);
    PokerCard* const card = playerCardsPool.take();
    // Without a card from the pool there is no animation, and the seat gets the value at once.
    if (!card) return seat.addCard(dealt.Index, dealt.CardValue);
    movingCards[card] = dealt;
    card->setCard(PlayingCard::FACE_DOWN);
    card->moveTo(config.stageWidth / 2, config.stageHeight / 2);
    // The call belongs to the card, so that `putBack` cancels it.
    delayedCall(delay, card, [this, card, &seat] {
        card->setVisible(true);
        playSound(config, "deal");
        const TablePosition& place = seats.SEATS[size_t(seat.visualID)];
        tween(*card, DEAL_CARD_SPEED_TO_SEAT).moveTo(place.xPos, place.yPos).then(this, [this, card] { land(*card); });
    });
}

void CardManager::land(PokerCard& card) {
    playerCardsPool.putBack(&card);
    // The record outlives the return to the pool. The next deal of the same card overwrites it.
    const DealtCard& dealt = movingCards[&card];
    seats.getSeatByID(dealt.Seat)->addCard(dealt.Index, dealt.CardValue);
}

// Loops over a copy, because `land` puts cards back while the loop runs.
void CardManager::landCardsFor(int seatID) {
    for (PokerCard* card : std::vector(playerCardsPool.inUse()))
        if (movingCards[card].Seat == seatID) land(*card);
}

void CardManager::landAllCards() {
    for (PokerCard* card : std::vector(playerCardsPool.inUse())) land(*card);
}

void CardManager::destroyPokerCards() { playerCardsPool.putAllBack(); }

}  // namespace poker
