#pragma once

#include <optional>
#include <vector>

#include "localserver/Deck.h"
#include "localserver/HandRank.h"
#include "localserver/Players.h"

namespace localserver {

/// What a table plays for.
struct Stakes {
    enum Limit { NO_LIMIT, POT_LIMIT, FIXED_LIMIT };

    Chips small = 0, big = 0, ante = 0;
    Limit limit = NO_LIMIT;
};

/// As lists name it.
constexpr std::string_view nameOf(Stakes::Limit limit) {
    constexpr std::string_view NAMES[] = {"NL", "PL", "FL"};
    return NAMES[limit];
}

/// One hand of hold'em by its rules: who may do what, what lies in which pot, and who gets it. It knows nothing of
/// messages and time. Amounts are totals of a betting round, as they lie before a seat; only a call names its cost.
class PokerHand {
public:
    /// Nobody cuts a play chip.
    static constexpr Chips CHIP = 100;

    /// By the numbers that apps know them by.
    enum Action : int {
        FOLD,
        CHECK,
        CALL,
        BET,
        RAISE,
        CALL_ALL_IN,
        BET_ALL_IN,
        RAISE_ALL_IN,
        FOLD_AND_SHOW = 9,
        NO_ACTION = 10,
        AUTO_FOLD = 11,
        CHECK_OR_FOLD = 18,
        AUTO_CHECK = 20
    };
    struct Move {
        Action action;
        Chips amount = 0;
    };
    struct Offer {
        Action action;
        Chips least = 0, most = 0, pot = 0;
    };
    struct Pot {
        Chips amount = 0;
        /// Who can win it.
        std::vector<int> seats;
    };
    struct Award {
        int pot, seat;
        Chips amount;
    };
    struct Seat {
        /// What the player hasn't put in. Null for who isn't dealt in.
        Chips* chips = nullptr;
        /// What lies before the seat, all that the player has put in, and what of it lies in the pot without being a
        /// bet.
        Chips bet = 0, total = 0, dead = 0;
        bool isIn = false, hasActed = false;
        Action lastAction = NO_ACTION;
        std::vector<int> cards;
    };
    /// A card by the seat that holds it, or `NOBODY` for the board, and its place there.
    struct Place {
        int seat, index, card;
    };

    static constexpr int NOBODY = -1, BOARD = 5;

    PokerHand(const Stakes& stakes, int seats, int button) : stakes(stakes), button(button), seats(size_t(seats)) {}

    void join(int seat, Chips& chips);
    /// Before the cards come.
    void drop(int seat) { seats[size_t(seat)] = {}; }
    /// The next in the hand, clockwise.
    int after(int seat) const;
    /// With two players the button has the small blind.
    int smallBlind() const { return count() == 2 && seats[size_t(button)].isIn ? button : after(button); }
    int bigBlind() const { return after(smallBlind()); }
    /// As much as the player has. An ante lies in the pot at once.
    Chips postBlind(int seat, Chips amount);
    Chips postAnte(int seat);
    /// A blind that was missed. It goes into the main pot, and nobody has to call it.
    Chips postDead(int seat, Chips amount);
    /// Everybody's first card, then everybody's second, and the first turn.
    void deal(Deck& deck);

    const Seat& operator[](int seat) const { return seats.at(size_t(seat)); }
    const std::vector<int>& board() const { return cards; }
    /// `NOBODY` when the betting round is over.
    int turn() const { return actor; }
    int count() const;
    /// Nobody can bet any more, though the hand isn't over.
    bool isAllIn() const;
    Chips total() const;
    Chips cost(int seat) const;
    /// The bets and raises of this round, without the blinds.
    int raises() const { return raised; }

    std::vector<Offer> offers() const;
    /// What whose turn it is does, and what that is called now: a call for the last chips is an all-in. Nothing when
    /// the rules don't allow it.
    std::optional<Action> act(Move move);
    /// Out of turn, too.
    void fold(int seat);

    struct Uncalled {
        int seat = NOBODY;
        /// What goes back, and what stays before the seat.
        Chips amount = 0, bet = 0;
    };
    /// Ends the betting round: what nobody called goes back, the rest into the pots.
    Uncalled endRound();
    /// The board's next cards, three or one, and the next round's first turn.
    void dealBoard(Deck& deck);
    /// The main pot first, without what lies before the seats.
    std::vector<Pot> pots() const;

    /// Of a seat that has seen the flop.
    HandRank rankOf(int seat) const;
    /// The five cards that count, of a seat that has seen the whole board.
    std::vector<Place> bestFive(int seat) const;
    /// Pays the pots, and tells who got what, pot by pot.
    std::vector<Award> pay();

private:
    bool canAct(int seat) const { return seats[size_t(seat)].isIn && *seats[size_t(seat)].chips > 0; }
    bool mustAct(int seat) const;
    bool canOthersAct(int seat) const;
    void passTurn(int from);
    void put(Seat& seat, Chips amount);
    /// The next size of a bet or raise, as a total; 0 as its `least` when there is none.
    Offer raise(int seat) const;
    std::vector<int> winners(const Pot& pot) const;
    std::vector<int> sevenOf(int seat) const;

    const Stakes stakes;
    const int button;
    std::vector<Seat> seats;
    std::vector<int> cards;
    int actor = NOBODY;
    /// The highest bet of the round, and by how much the last raise went beyond the one before it.
    Chips highest = 0, lastRaise = 0;
    int raised = 0;
};

}  // namespace localserver
