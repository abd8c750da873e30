#pragma once

#include "localserver/Deck.h"
#include "localserver/GameTable.h"

namespace localserver {

/// Blackjack for one player, who has all three seats. Six packs; the dealer looks for a blackjack under an ace or a
/// ten, and stands on 17. Blackjack pays 3 to 2 and insurance 2 to 1. Any two cards can be doubled, any first two
/// surrendered, and two of the same value split, once a seat.
class BlackjackTable : public GameTable {
public:
    explicit BlackjackTable(BuyIn buyIn = {}) : GameTable(3, buyIn) {}

    /// What is dealt next: a card to each hand from the player's right, the dealer's hidden one, another round with the
    /// dealer's open one, and then as they are drawn.
    void next(std::initializer_list<int> cards) { deck.next(cards); }

protected:
    /// Whoever comes anew in the middle of a hand has stood.
    void onEnter(Guest& guest) override;
    void show(Guest& guest) override;
    void onReady(Guest& guest, int seat) override;
    void onMessage(Guest& guest, std::string_view id, const boost::json::object& message) override;
    /// So has whoever goes.
    void onLeave(int) override { settle(); }

private:
    static constexpr int DEALER = -1;

    struct Hand {
        std::vector<int> cards;
        Chips stake = 0;
        bool isDone = false;

        int value() const;
        bool isBlackjack() const;
        /// One that an ace has made, and that can't go bust with the next card.
        bool isSoft() const;
    };
    struct Spot {
        /// The second comes with a split.
        std::vector<Hand> hands;
        Chips insurance = 0;
    };
    struct Place {
        int seat, hand;
        bool operator==(const Place&) const = default;
    };

    void takeBet(int seat, Chips amount);
    void deal();
    void offerInsurance();
    void insure(int seat, Chips amount);
    void peek();
    /// To the next hand that has to be played.
    void goOn();
    int allowedActions();
    void act(int action);
    void split();
    void finish();
    void payHands();
    /// As if the player had stood with all that is left, and without a word.
    void settle();

    bool isRunning() const { return !dealer.cards.empty(); }
    Hand& handAt(const Place& place) {
        return place.seat == DEALER ? dealer : spots[size_t(place.seat)].hands[size_t(place.hand)];
    }
    std::vector<Place> places() const;

    void draw(const Place& place, bool isHidden = false);
    void reveal();
    void tellValue(const Place& place) { tellValue(place, handAt(place)); }
    void tellValue(const Place& place, const Hand& hand);
    /// Pays what comes back, the stake included.
    void update(const Place& place, int action, Chips amount = 0, Chips paid = 0);
    void say(boost::json::object message);

    Deck deck{6};
    Chips leastBet = 50, mostBet = 5'000'00;
    std::array<std::optional<Chips>, 3> bets;
    std::array<Spot, 3> spots;
    Hand dealer;
    /// Whose insurance is still to be asked for.
    std::deque<int> offers;
    std::optional<Place> turn;
    bool isInsuranceOffered = true;
    /// Of the running round, all hands together.
    Chips staked = 0, returned = 0;
    bool isQuiet = false;
};

}  // namespace localserver
