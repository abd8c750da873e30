#pragma once

#include "localserver/Deck.h"
#include "localserver/GameTable.h"

namespace localserver {

/// Blackjack for one player, who plays all three seats. Uses six packs. The dealer checks for a blackjack with an ace
/// or a ten and stands on 17. Blackjack pays 3 to 2, insurance 2 to 1. Any two cards can be doubled. The first two
/// cards of a seat can be surrendered or, if their values are equal, split once.
class BlackjackTable : public GameTable {
public:
    explicit BlackjackTable(BuyIn buyIn = {}) : GameTable(3, buyIn) {}

    /// Ends a running hand as if the player had stood: the app can't continue it after a reconnect.
    void leave(Client& client) override;

    /// Sets the next cards in dealing order: one for each hand from the player's right, the dealer's hidden card, a
    /// second one for each hand, the dealer's open card, and then the drawn cards.
    void next(std::initializer_list<int> cards) { deck.next(cards); }

protected:
    /// Ends a running hand first, as if the player had stood: a newly connected app can't continue it.
    void onEnter(Client& client) override;
    void show(Client& client) override;
    void onReady(Client& client, int seat) override;
    void onMessage(Client& client, std::string_view id, const boost::json::object& message) override;
    /// Ends a running hand as if the player had stood.
    void onLeave(int) override { settle(); }
    Chips chipsInPlay(int seat) const override;

private:
    static constexpr int DEALER = -1;

    struct Hand {
        std::vector<int> cards;
        Chips stake = 0;
        bool isDone = false;

        int value() const;
        bool isBlackjack() const;
        /// Whether an ace counts as 11.
        bool isSoft() const;
    };
    struct Spot {
        /// A second hand exists only after a split.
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
    /// Continues with the next unfinished hand, or ends the round.
    void continueRound();
    int allowedActions();
    void act(int action);
    /// Settles a hand that went bust or was surrendered.
    void loseHand(const Place& place, int action, Chips paid = 0);
    void split();
    void finish();
    void payHands();
    /// Ends the round without any messages, as if the player had stood on all hands.
    void settle();

    bool isRunning() const { return !dealer.cards.empty(); }
    Hand& handAt(const Place& place) {
        return place.seat == DEALER ? dealer : spots[size_t(place.seat)].hands[size_t(place.hand)];
    }
    std::vector<Place> places() const;

    void draw(const Place& place, bool isHidden = false);
    void reveal();
    void sendValue(const Place& place) { sendValue(place, handAt(place)); }
    void sendValue(const Place& place, const Hand& hand);
    /// Reports the result of an action. `paid` is added to the player's chips and includes the returned stake.
    void update(const Place& place, int action, Chips amount = 0, Chips paid = 0);
    void announce(boost::json::object message);

    Deck deck{6};
    Chips minBet = 50, maxBet = 5'000'00;
    std::array<std::optional<Chips>, 3> bets;
    std::array<Spot, 3> spots;
    Hand dealer;
    /// The seats that still have to be asked about insurance.
    std::deque<int> offers;
    std::optional<Place> turn;
    bool isInsuranceOffered = true;
    /// Totals of the running round for all hands.
    Chips staked = 0, returned = 0;
    bool isQuiet = false;
};

}  // namespace localserver
