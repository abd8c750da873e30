#pragma once

#include "blackjack/SPBlackJackConfig.h"
#include "platform/display/TextField.h"
#include "table/PlayingCard.h"

namespace blackjack {

/// The cards of one hand, fanned out with the newest on top, their total on a badge, and a word about how it ended.
class BlackJackHand : public Sprite {
public:
    BlackJackHand(const SPBlackJackConfig& config, double badgeScale);

    /// Turns up the card that lies face down, if there is one beside others; else it goes on top.
    void addCard(int value);
    /// Makes room for the next one.
    void pushCards(double seconds);
    /// The middle of that room, in the parent's points.
    Point freePlace() const;
    /// Takes the newest away, and tells which one it was.
    int removeLastCard();
    /// The first that was dealt; null in an empty hand.
    PlayingCard* firstCard() const { return cards.empty() ? nullptr : cards.front().get(); }
    size_t cardCount() const { return cards.size(); }
    void updateCardBackColors();

    /// "17", or the two of a soft hand, "7/17". An empty one hides the badge.
    void setCardsValue(const std::string& value);
    /// Slides out beside the badge.
    void setHandMessage(const std::string& word);
    /// Another hand is being played.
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
