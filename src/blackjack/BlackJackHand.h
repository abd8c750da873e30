#pragma once

#include "blackjack/SPBlackJackConfig.h"
#include "platform/display/TextField.h"
#include "table/PlayingCard.h"

namespace blackjack {

/// The cards of one hand, fanned out with the newest on top, a badge with their total, and a label with the result.
class BlackJackHand : public Sprite {
public:
    BlackJackHand(const SPBlackJackConfig& config, double badgeScale);

    /// If the hand has several cards and one of them is face down, turns it up. Otherwise adds a card on top.
    void addCard(int value);
    /// Moves the cards aside to make room for the next one.
    void pushCards(double seconds);
    /// The centre of the next card, in the parent's coordinates.
    Point nextCardPosition() const;
    /// Removes the newest card and returns its value.
    int removeLastCard();
    /// The card that was dealt first, or null if the hand is empty.
    PlayingCard* firstCard() const { return cards.empty() ? nullptr : cards.front().get(); }
    size_t cardCount() const { return cards.size(); }
    void updateCardBackColors();

    /// One total such as "17", or both totals of a soft hand: "7/17". An empty text hides the badge.
    void setCardsValue(const std::string& value);
    /// Slides the label out beside the badge. An empty text slides it back.
    void setHandMessage(const std::string& word);
    /// Darkens the cards, for a hand that isn't being played.
    void setDimmed(bool value);

private:
    void addMessage();
    void addBadge(double scale);

    const SPBlackJackConfig& config;
    const std::shared_ptr<Sprite> cardHolder;
    std::vector<std::shared_ptr<PlayingCard>> cards;

    std::shared_ptr<Sprite> badge, message;
    std::shared_ptr<Image> badgeBackground;
    std::shared_ptr<TextField> txtValue, txtFirst, txtSecond, txtMessage;
};

}  // namespace blackjack
