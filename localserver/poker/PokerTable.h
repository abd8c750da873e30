#pragma once

#include "localserver/House.h"
#include "localserver/poker/Bot.h"
#include "localserver/poker/HandHistory.h"

namespace localserver {

/// Base class of the hold'em tables. Deals hand after hand to real and simulated players while somebody is at the
/// table. Derived classes implement seating, blinds and buy-ins.
class PokerTable : public GameTable {
public:
    PokerTable(std::string_view title, const Stakes& stakes, int seats, BuyIn buyIn);

    /// `deck.next` sets the cards in dealing order: the first card of each player from the button's left, the second
    /// ones, the board.
    Deck deck;
    /// Sets the next actions of simulated players, in the order in which they act.
    std::deque<PokerHand::Move> plan;

    std::string_view name() const override { return title; }
    int seatToRejoin(const Player& player) const override;
    int id() const { return number; }
    const Stakes& currentStakes() const { return stakes; }
    int handsPlayed() const { return hands - hand.has_value(); }
    int playerCount() const { return int(std::ranges::count(seats, true, &Seat::isPlaying)); }

protected:
    /// The state of a player in a seat, in addition to `Seat`.
    struct Place {
        /// When the seat was taken, in seconds of the house's clock.
        int64_t since = 0;
        bool paysBlinds = false, mucks = false;
        /// The player sits out, or will do so after this hand.
        bool sitsOut = false, sitsOutNext = false;
        /// The player didn't act in time.
        bool isInactive = false;
        /// The player has left, and loses the seat after this hand.
        bool leavesNext = false;
        /// Blinds that the player must post before being dealt in: missed ones, or a big blind for new players.
        bool owesBig = false, owesSmall = false;
        /// The number of consecutive checks (see `RingTable`) at which the player wasn't connected.
        int absences = 0;
        /// The preselected action (see `Preselection`), and the cost of a call for which it was offered.
        int preselected = 0;
        Chips preselectedCost = 0;
        /// The cost of a call at the last offer. It may have changed before the player selects an action.
        Chips offeredCost = 0;
        int64_t timeBank = 30;
        /// Chips that were bought during a hand and are added after it.
        Chips bought = 0;
        /// The chips that the player put into the last hand.
        Chips lastStake = 0;

        struct {
            int dealt = 0, showdowns = 0, steals = 0;
            /// The number of hands and flops in the big blind, in the small blind and in other positions. `place` is
            /// the index for the current hand.
            std::array<int, 3> seats{}, flops{};
            size_t place = 0;
        } counts;

        bool owesBlinds() const { return owesBig || owesSmall; }
    };

    /// The poker app always requests the table's state.
    void onEnter(Client&) override {}
    void onReady(Client& client, int seat) override;
    void onLeave(int seat) override;
    void onSeatChanged(int seat) override;
    void show(Client& client) override;
    void afterShow(Client& client) override;
    void onMessage(Client& client, std::string_view id, const boost::json::object& message) override;

    /// Starts dealing soon if the table is idle.
    void wake();
    bool isIdle() const { return stage == Stage::IDLE; }

    /// Seats a player with chips that aren't taken from the balance.
    void place(int seat, Player& player, Chips amount);
    /// Frees the seat and returns its chips, instead of adding them to the balance.
    Chips vacate(int seat);
    /// Seats a simulated player who isn't at this table yet.
    void seatBot(int seat, Chips amount);
    /// The message that moves the player's app from another table to this one.
    boost::json::object moveMessage(const Player& player, std::string_view text, int tournament) const;
    /// Called between two hands. Returns the seconds by which the next hand is delayed.
    virtual double onBreak() { return 0; }
    /// Whether the table stops while only simulated players are there.
    virtual bool canIdle() const { return true; }
    /// Called after a hand, when all pots are paid.
    virtual void onHandEnd() {}
    /// The seconds that the apps need after a hand to pay the pots and collect the cards.
    double awardsDuration() const;
    virtual bool playsNextHand(int seat) const;
    /// Must call `deal` at the end.
    virtual void collectBlinds();
    /// Sends information about the tournament, if the table belongs to one.
    virtual void describe(Client&) const {}
    /// The player for whom this free seat is reserved, or null.
    virtual const Player* reservedFor(int /*seat*/) const { return nullptr; }
    virtual int rebuysLeft(const Player&) const { return 0; }
    /// Handles a message from a player with a seat.
    virtual void onPlayerMessage(int seat, std::string_view id, const boost::json::object& message);
    /// Whether the seat acts automatically, without waiting for the player.
    virtual bool isAbsent(int seat) const { return places[size_t(seat)].isInactive && !isConnected(seat); }
    virtual void sitOut(int seat);
    virtual void sitIn(int seat);

    void postBlind(int seat, Chips amount, int type);
    void sendPots();
    void sendStatistics(int seat);
    void deal();
    /// Cancels the hand and returns all bets.
    void cancelHand();
    /// Plays a hand that has been dealt to its end at once. Real players check or fold, as if they were absent.
    void playToEnd();
    /// What the player in this seat has put into the pots that aren't paid yet. 0 after a fold.
    Chips betsOf(int seat) const;
    /// Whether the player in this seat can win the running hand without acting again: after an all-in, or if all others
    /// are all-in.
    bool awaitsResult(int seat) const;

    boost::json::object money(Chips amount) const { return toJson(amount, currency()); }
    /// The balance that the apps show. They add a win only when the pots are paid.
    boost::json::object balanceOf(int seat) const;
    /// The simulated player in this seat; null for a real player or a free seat.
    virtual const Bot* botIn(int seat) const;
    std::string nameOf(int seat) const {
        return seats[size_t(seat)].player ? seats[size_t(seat)].player->name : "Somebody";
    }
    /// The sender of a chat line, as a message type of the protocol.
    enum ChatSender { DEALER = 1, DIRECTOR = 2 };
    void sendChat(std::string_view text, ChatSender sender = DEALER);

    Stakes stakes;
    std::optional<PokerHand> hand;
    std::vector<Place> places;
    std::list<Bot> bots;
    std::mt19937 chance{std::random_device()()};
    HandHistory history;
    int button = 0, lastButton = 0, hands = 0;

    /// Scheduled steps of the hand and of the current turn, and the offer of preselected actions to the other players.
    Timers nextStep{house}, turn{house}, preselection{house};

private:
    enum class Stage { IDLE, BREAK, POSTING, PLAYING, SHOWING };

    // Steps of a hand
    void begin();
    void beginTurn();
    void requestAction(int seat);
    void endRound();
    void dealBoard();
    void showDown();
    void finish();
    void announceAwards();
    void settle();
    void settle(int seat);
    boost::json::array potList() const;
    boost::json::object betMessage(int seat, Chips bet, Chips returned);

    // Turns
    /// Whether the player in this seat can act now.
    bool isTurnOf(int seat) const { return hand && turnEnds > 0 && hand->turn() == seat; }
    boost::json::object turnFor(int seat) const;
    boost::json::object offerTo(int seat) const;
    void offerPreselections();
    void offerPreselections(int seat);
    bool canPreselect(int seat) const;
    boost::json::object preselectionsFor(int seat) const;
    std::optional<PokerHand::Move> preselectedMove(int seat) const;
    bool act(int seat, PokerHand::Move move);
    void announceAction(int seat, PokerHand::Action action);
    void onTimeOut();
    void extendTurn(int seat);

    void showCards(int seat);
    void muck(int seat);
    boost::json::object showQuestion() const;
    void answerShow(int seat, bool isShown);
    /// Whether the player who was dealt in at this seat is still there.
    bool isStillHere(int seat) const {
        return dealt[size_t(seat)] && dealt[size_t(seat)] == seats[size_t(seat)].player;
    }

    std::string handHistory(const std::string& id, const Player& player) const;
    void chat(const Player& player, const boost::json::object& message);
    static void saveNote(Client& client, const boost::json::object& message);
    static boost::json::object notesOf(const Player& player);
    void showSeat(Client& client, int seat);
    std::string handId() const { return std::to_string(number) + "-" + std::to_string(hands); }

    const std::string title;
    Stage stage = Stage::IDLE;
    /// The players who were dealt in, by seat.
    std::vector<const Player*> dealt;
    /// When the current turn ends, in seconds of the house's clock; 0 between turns. `usesTimeBank` is true while the
    /// player uses the time bank.
    int64_t turnEnds = 0;
    bool usesTimeBank = false;
    std::vector<PokerHand::Award> awards;
    /// The preselections that the players' apps show, by seat.
    std::map<int, boost::json::object> shownPreselections;
    /// The seats whose cards are open, and those that were asked whether to show their cards.
    std::set<int> shown, asked;
    bool isContested = false;
};

}  // namespace localserver
