#pragma once

#include "localserver/Deck.h"
#include "localserver/HandRank.h"
#include "localserver/Players.h"

namespace localserver {

/// Blinds, ante and betting limit of a table.
struct Stakes {
    enum Limit { NO_LIMIT, POT_LIMIT, FIXED_LIMIT };

    Chips small = 0, big = 0, ante = 0;
    Limit limit = NO_LIMIT;
};

/// The abbreviation in lists of tables.
constexpr std::string_view nameOf(Stakes::Limit limit) {
    constexpr std::string_view NAMES[] = {"NL", "PL", "FL"};
    return NAMES[limit];
}

/// The rules of one hand of hold'em: allowed actions, pots and winners. It has no messages and no timing. Amounts are a
/// seat's total bet in the current betting round; only those of a call are the additional chips.
class PokerHand {
public:
    /// The smallest unit of bets and pots, one whole chip.
    static constexpr Chips CHIP = 100;

    /// The values are those of the protocol.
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
        /// `pot` is a bet of the pot's size. It can exceed `max`, because apps also offer parts of it.
        Chips min = 0, max = 0, pot = 0;
    };
    struct Pot {
        Chips amount = 0;
        /// The seats that can win this pot.
        std::vector<int> seats;
    };
    struct Award {
        int pot, seat;
        Chips amount;
    };
    struct Seat {
        /// The player's remaining chips. Null if the player isn't dealt in.
        Chips* chips = nullptr;
        /// The bet of the current round, all chips that the player has put in during the hand, and the part of them
        /// that is dead money (see `postDeadBlind`).
        Chips bet = 0, total = 0, dead = 0;
        bool isIn = false, hasActed = false;
        Action lastAction = NO_ACTION;
        std::vector<int> cards;
    };
    /// A card and its position: the seat that holds it, or `NOBODY` for the board, and the index there.
    struct Place {
        int seat, index, card;
    };

    static constexpr int NOBODY = -1, BOARD = 5;

    PokerHand(const Stakes& stakes, int seats, int button) : stakes(stakes), button(button), seats(size_t(seats)) {}

    void join(int seat, Chips& chips);
    /// Removes a player before the cards are dealt.
    void drop(int seat) { seats[size_t(seat)] = {}; }
    /// The next seat clockwise that is still in the hand.
    int after(int seat) const;
    /// With two players, the button posts the small blind.
    int smallBlind() const { return count() == 2 && seats[size_t(button)].isIn ? button : after(button); }
    int bigBlind() const { return after(smallBlind()); }
    /// Post at most the chips that the player has. An ante goes into the pot immediately.
    Chips postBlind(int seat, Chips amount);
    Chips postAnte(int seat);
    /// Posts a missed blind as dead money: it goes into the main pot and doesn't count as a bet.
    Chips postDeadBlind(int seat, Chips amount);
    /// Deals two cards to each player and starts the first betting round.
    void deal(Deck& deck);

    const Seat& operator[](int seat) const { return seats.at(size_t(seat)); }
    const std::vector<int>& board() const { return cards; }
    /// The seat whose turn it is, or `NOBODY` when the betting round is over.
    int turn() const { return actor; }
    int count() const;
    /// Whether no further bets are possible, although several players are still in the hand.
    bool isAllIn() const;
    Chips total() const;
    Chips cost(int seat) const;
    /// The part of the total that the seat can win with a call. With fewer chips, it can't win all of a higher bet.
    Chips winnable(int seat) const;
    /// The number of bets and raises in this round, without the blinds.
    int raises() const { return raised; }

    std::vector<Offer> offers() const;
    /// Performs an action of the player whose turn it is. Returns the actual action, for example an all-in if a call
    /// takes the last chips. Returns nothing if the action isn't allowed.
    std::optional<Action> act(Move move);
    /// Also works when it isn't the player's turn.
    void fold(int seat);

    struct Uncalled {
        int seat = NOBODY;
        /// The returned chips, and the remaining bet.
        Chips amount = 0, bet = 0;
    };
    /// Ends the betting round: returns the uncalled part of the highest bet and moves the others into the pots.
    Uncalled endRound();
    /// Deals the next one or three board cards and starts the next betting round.
    void dealBoard(Deck& deck);
    /// The main pot is first. Bets of the current round aren't included.
    std::vector<Pot> pots() const;

    /// Requires at least the flop.
    HandRank rankOf(int seat) const;
    /// The five cards that make up the seat's hand. Requires the complete board.
    std::vector<Place> bestFive(int seat) const;
    /// Pays out all pots and returns the winners of each.
    std::vector<Award> pay();

private:
    bool canAct(int seat) const { return seats[size_t(seat)].isIn && *seats[size_t(seat)].chips > 0; }
    bool mustAct(int seat) const;
    bool canOthersAct(int seat) const;
    void passTurn(int from);
    void put(Seat& seat, Chips amount);
    /// The limits for the next bet or raise. `min` is 0 if none is allowed.
    Offer raise(int seat) const;
    std::vector<int> winners(const Pot& pot) const;
    std::vector<int> allCardsOf(int seat) const;

    const Stakes stakes;
    const int button;
    std::vector<Seat> seats;
    std::vector<int> cards;
    int actor = NOBODY;
    /// The highest bet of the round, and the size of the last raise.
    Chips highest = 0, lastRaise = 0;
    int raised = 0;
};

}  // namespace localserver
