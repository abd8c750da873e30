/*
 * Shows the cards of the dealer and the seats, and queues the animations that deal, split, swap
 * and remove them. Hands are stored by seat and subhand, and the callbacks look them up when they
 * run, because a hand may be created or removed after a step was queued. A split seat has two
 * overlapping hands; the one being played is brought to the near place, and swappedSeatID
 * remembers a seat whose second hand is in front so that its order can be restored later. Adding a
 * card to a hand that doesn't exist yet creates the hand.
 */
#include "blackjack/HandManager.h"

namespace blackjack {

namespace {

constexpr double CARD_OFFSET_X = 30, HAND_SWAP_DURATION_SEC = 0.6;

// Actions that aren't listed here show no text on the hand.
constexpr std::pair<int, const char*> RESULT_TEXTS[] = {
    {ACT_WIN, "Win"}, {ACT_PUSH, "Push"}, {ACT_BLACKJACK, "Blackjack!"}, {ACT_BUST, "Bust"}};

// Works for the subhands 0 and 1 only: 1 - 0 gives 1, and 1 - 1 gives 0.
HandKey otherHandOf(const HandKey& key) { return {key.seatID, 1 - key.subhandID}; }

}  // namespace

BlackJackHand* HandManager::handAt(const HandKey& key) const {
    const auto found = hands.find(key);
    return found == hands.end() ? nullptr : found->second.get();
}

BlackJackHand& HandManager::findOrAddHand(const HandKey& key) {
    // An existing hand is returned as it is, so one that has been moved by a swap keeps its place.
    if (auto* const there = handAt(key)) return *there;
    const bool isDealers = key.seatID == DEALER;
    const auto hand = add<BlackJackHand>(config, isDealers ? 1.1 : 1);
    hand->setScale(isDealers ? 0.7 : 0.8);
    const Point place = SPBlackJackLayout::hand(key);
    hand->moveTo(place.x, place.y);
    hands[key] = hand;
    return *hand;
}

void HandManager::removeHand(const HandKey& key) {
    const auto removed = hands.extract(key);
    if (removed) removed.mapped()->removeFromParent(true);
}

void HandManager::clearAllHands() {
    // A card in flight and the swapped seat belong to the old hands, so they are reset along with
    // the map before the children are removed.
    hands.clear();
    flight = nullptr;
    swappedSeatID = NO_SEAT;
    removeChildren(true);
}

void HandManager::activateHand(const HandKey& key) {
    // Dims every hand except this one, the dealer's included.
    for (const auto& [other, hand] : hands) hand->setDimmed(other != key);
}

void HandManager::updateCardBackColors() {
    for (const auto& [key, hand] : hands) hand->updateCardBackColors();
    if (flight) flight->updateCardBackColors();
}

// ---------------------------------------------------------------- adding and removing cards

void HandManager::deal(const SPBlackJackCardModel& card) {
    constexpr double SECONDS = 0.1;
    // Queued ahead of the card, so the hand is already in front when the card arrives.
    bringToFront(card.hand);
    que.addAnimation({.delayBeforeSec = 0.05,
                      .durationSec = SECONDS,
                      .doBeforeAnimation =
                          [=, this] {
                              // The first card creates the hand here. The flying card needs the
                              // hand's scale and the place of its next card, and it moves for the
                              // same time as the cards that are pushed aside.
                              BlackJackHand& hand = findOrAddHand(card.hand);
                              flight = add<CardDealAnimation3d>(config, card, hand.nextCardPosition(), hand.scaleX());
                              hand.pushCards(SECONDS);
                              flight->beginAnimation(SECONDS);
                          },
                      .doAfterAnimation =
                          [=, this] {
                              // Clears `flight` while taking the card off the table, so
                              // updateCardBackColors doesn't reach a finished animation. The hand
                              // gets its real card right after that.
                              std::exchange(flight, nullptr)->removeFromParent(true);
                              findOrAddHand(card.hand).addCard(card.cardValue);
                          }});
}

void HandManager::reveal(const SPBlackJackCardModel& card) {
    // Before the dealer's card is shown, a seat with its second hand in front gets its usual order
    // back.
    if (card.hand.seatID == DEALER) restoreHandOrder(DEALER);
    que.addAction([=, this] { showCard(card); });
}

void HandManager::showCard(const SPBlackJackCardModel& card) {
    // The card appears at once, without a flight, and its hand becomes the bright one.
    findOrAddHand(card.hand).addCard(card.cardValue);
    activateHand(card.hand);
}

void HandManager::split(int seatID) {
    const HandKey first{seatID, 0}, second{seatID, 1};
    constexpr double SECONDS = 0.2;
    // The last card of the first hand becomes the first card of the second. The new hand starts 30
    // to the right of its place and slides back, then goes behind the other children. With fewer
    // than two cards in the first hand, the step isn't needed.
    que.addAnimation({.durationSec = SECONDS,
                      .doBeforeAnimation =
                          [=, this] {
                              BlackJackHand& hand = findOrAddHand(second);
                              const double x = hand.x();
                              hand.setX(x + CARD_OFFSET_X);
                              hand.addCard(handAt(first)->removeLastCard());
                              tween(hand, SECONDS).x(x).ease(quadOut);
                          },
                      .doAfterAnimation = [=, this] { setChildIndex(handAt(second), 0); },
                      .isNeeded = [=, this] { return handAt(first) && handAt(first)->cardCount() > 1; }});
}

void HandManager::removeCards(const HandKey& key) {
    constexpr double SECONDS = 0.2;
    que.addAnimation({.delayBeforeSec = 0.5,
                      .durationSec = SECONDS,
                      .doBeforeAnimation =
                          [=, this] {
                              constexpr Point AWAY = SPBlackJackLayout::CARDS_EXIT;
                              // Brightens the hand first, since it may have been dimmed while
                              // another one was played.
                              handAt(key)->setDimmed(false);
                              tween(*handAt(key), SECONDS).moveTo(AWAY.x, AWAY.y).ease(quadOut);
                          },
                      .doAfterAnimation = [=, this] { removeHand(key); },
                      .isNeeded = [=, this] { return handAt(key) != nullptr; }});
}

void HandManager::peek() {
    // Looks the card up at each use instead of keeping a pointer, since the dealer's hand may be
    // gone when a step runs.
    const auto card = [this]() -> PlayingCard* {
        const auto* dealers = handAt({DEALER, 0});
        return dealers ? dealers->firstCard() : nullptr;
    };
    // The two steps cancel out: a card at x = 100 moves to 60, stays for half a second and returns
    // to 100.
    const auto slide = [=](double way) { tween(*card(), 0.2).x(card()->x() + way).ease(quadOut); };
    const auto isThere = [=] { return card() != nullptr; };
    que.addAnimation(
        {.durationSec = 0.2, .delayAfterSec = 0.5, .doBeforeAnimation = [=] { slide(-40); }, .isNeeded = isThere});
    que.addAnimation({.durationSec = 0.2, .doBeforeAnimation = [=] { slide(40); }, .isNeeded = isThere});
}

// ---------------------------------------------------------------- totals and results

void HandManager::updateHandValue(const HandValue& value) {
    const HandKey key = value.hand;
    // The values 7 and 17 give "7/17", and 7 and 0 give "7". If the first value is 0, the text is
    // empty and the second value is ignored.
    std::string text = value.value1 > 0 ? std::to_string(value.value1) : "";
    if (value.value1 > 0 && value.value2 > 0) text += "/" + std::to_string(value.value2);
    que.addAnimation({.delayBeforeSec = 0.05,
                      .delayAfterSec = 0.05,
                      .doBeforeAnimation = [=, this] { handAt(key)->setCardsValue(text); },
                      .isNeeded = [=, this] { return handAt(key) != nullptr; }});
}

void HandManager::showAction(const HandKey& key, int action) {
    que.addAnimation({.delayAfterSec = 0.5, .doBeforeAnimation = [=, this] {
                          auto* const hand = handAt(key);
                          // This step has no isNeeded condition, so a missing hand has to be
                          // handled here.
                          if (!hand) return;
                          hand->setDimmed(false);
                          for (const auto& [result, word] : RESULT_TEXTS)
                              if (result == action) hand->setHandMessage(word);
                      }});
}

// ---------------------------------------------------------------- the two hands of a seat

void HandManager::restoreHandOrder(int playedSeatID) {
    // Leaves the seat alone if it is the one about to be played. Otherwise its first hand is
    // swapped back to the front, if it is behind. swappedSeatID is read when the callbacks run,
    // because swaps queued earlier may still change it.
    que.addAnimation({.durationSec = 0.1,
                      .delayAfterSec = 1,
                      .doBeforeAnimation =
                          [this] {
                              swap({swappedSeatID, 0});
                          },
                      .isNeeded =
                          [=, this] {
                              return swappedSeatID != playedSeatID && isBehind({swappedSeatID, 0});
                          }});
}

void HandManager::bringToFront(const HandKey& key) {
    // Another seat's swap is undone first, so that at most one seat has its second hand in front.
    restoreHandOrder(key.seatID);
    // The step takes 0.1 + 1 = 1.1 seconds, longer than the 0.6 seconds of the swap. The hands
    // have to reach their places before isBehind compares positions again.
    que.addAnimation({.durationSec = 0.1,
                      .delayAfterSec = 1,
                      .doBeforeAnimation =
                          [=, this] {
                              activateHand(key);
                              swap(key);
                          },
                      .isNeeded = [=, this] { return isBehind(key); }});
}

bool HandManager::isBehind(const HandKey& key) const {
    const auto* const hand = handAt(key);
    // The dealer has a single hand, so there is nothing to swap.
    if (!hand || key.seatID == DEALER) return false;
    const auto* const other = handAt(otherHandOf(key));
    const Point front = SPBlackJackLayout::hand({key.seatID, 0});
    // A hand in the near place isn't behind. Elsewhere, it is behind if it is alone or is drawn
    // before the other hand. So a second hand whose partner has been removed still moves to the
    // near place.
    return Point{hand->x(), hand->y()} != front && (!other || childIndex(hand) < childIndex(other));
}

/// Moves the hands apart, then together again in swapped positions. If the other hand has been removed, this one takes
/// its place.
void HandManager::swap(const HandKey& front) {
    constexpr double SWAP_DISTANCE = 80;
    // Otherwise, the dealer's cards would hide a hand that moves past them.
    if (auto* const dealers = handAt({DEALER, 0})) setChildIndex(dealers, 0);
    auto& hand = *handAt(front);
    auto* const other = handAt(otherHandOf(front));
    if (!other) {
        const Point near = SPBlackJackLayout::hand({front.seatID, 0});
        tween(hand, HAND_SWAP_DURATION_SEC).moveTo(near.x, near.y).ease(quadOut);
        return;
    }
    // Bringing the second hand forward marks the seat as swapped; bringing the first one forward
    // clears the mark.
    swappedSeatID = front.subhandID == 0 ? NO_SEAT : front.seatID;
    // Each hand moves away from the other: with this hand at y = 200 and the other at 230, `way`
    // is -80, so they go to 120 and 310. endSwap follows when this half of the movement is over.
    const double way = hand.y() < other->y() ? -SWAP_DISTANCE : SWAP_DISTANCE;
    tween(*other, HAND_SWAP_DURATION_SEC / 2).y(other->y() - way).ease(quadOut);
    tween(hand, HAND_SWAP_DURATION_SEC / 2).y(hand.y() + way).ease(quadOut).then(this, [=, this] { endSwap(front); });
}

void HandManager::endSwap(const HandKey& front) {
    auto *const hand = handAt(front), *const other = handAt(otherHandOf(front));
    // Either hand may have been removed during the first half, so both are looked up again.
    if (!hand || !other) return;
    const Point near = SPBlackJackLayout::hand({front.seatID, 0}), far = SPBlackJackLayout::hand({front.seatID, 1});
    tween(*hand, HAND_SWAP_DURATION_SEC / 2).moveTo(near.x, near.y).ease(quadOut);
    tween(*other, HAND_SWAP_DURATION_SEC / 2).moveTo(far.x, far.y).ease(quadOut);
    // The drawing order changes while the hands are apart, so the switch isn't seen as a jump.
    // isBehind relies on this order afterwards.
    swapChildren(hand, other);
}

}  // namespace blackjack
