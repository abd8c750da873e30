#pragma once

#include <list>

#include "localserver/House.h"
#include "localserver/poker/HandRecord.h"
#include "localserver/poker/Regular.h"

namespace localserver {

/// A table of hold'em that plays by itself: it deals hand after hand while somebody is there, to real players and to
/// the house's own. How players come, pay their blinds and go is another table's each.
class PokerTable : public GameTable {
public:
    PokerTable(std::string_view title, const Stakes& stakes, int seats, BuyIn buyIn);

    /// Tells what comes: each player's first card from the button's left, the second, and the board.
    Deck deck;
    /// What the house's people do next, whoever it is, instead of what they think best.
    std::deque<PokerHand::Move> plan;

    std::string_view name() const override { return title; }
    int seatToRejoin(const Player& player) const override;
    int id() const { return number; }
    const Stakes& stakesNow() const { return stakes; }
    int handsPlayed() const { return hands - hand.has_value(); }
    int playerCount() const { return int(std::ranges::count(seats, true, &Seat::isPlaying)); }

protected:
    /// How a player in a seat wants it.
    struct Place {
        /// When the seat was taken, in seconds of the house's clock.
        int64_t since = 0;
        bool paysBlinds = false, mucks = false;
        /// Isn't dealt in, or asks for that after this hand.
        bool isOut = false, leavesNext = false;
        /// Didn't answer in time.
        bool isAsleep = false;
        /// Pays the blinds that went by to be dealt in, newcomers a big one, or waits for that to come round.
        bool owesBig = false, owesSmall = false, waits = false;
        int64_t outSince = 0;
        /// By the number of what was ticked, and what it would have cost then.
        int choice = 0;
        Chips choiceCost = 0;
        int64_t timeBank = 30;
        /// Chips that come when the hand is over.
        Chips bought = 0;
        /// What the player had put into the last hand when it ended.
        Chips lastStake = 0;

        struct {
            int dealt = 0, showdowns = 0, steals = 0;
            /// In the big blind, the small one, and elsewhere; and where the player is in this hand.
            std::array<int, 3> seats{}, flops{};
            size_t place = 0;
        } counts;

        bool owesBlinds() const { return owesBig || owesSmall; }
    };

    /// Its apps always ask.
    void onEnter(Guest&) override {}
    void onReady(Guest& guest, int seat) override;
    void onLeave(int seat) override;
    void onSeatChanged(int seat) override;
    void show(Guest& guest) override;
    void afterShow(Guest& guest) override;
    void onMessage(Guest& guest, std::string_view id, const boost::json::object& message) override;

    /// Deals a hand soon, if none is on.
    void wake();
    bool isIdle() const { return stage == Stage::IDLE; }

    /// With chips that come from elsewhere than the player's balance.
    void place(int seat, Player& player, Chips amount);
    /// The player goes, and the chips don't go back to the balance.
    Chips vacate(int seat);
    /// One of the house's people, whom nobody else at the table is called like.
    void seatRegular(int seat, Chips amount);
    /// With this a player's app comes here from another table.
    boost::json::object callFor(const Player& player, std::string_view text, int tournament) const;
    /// Between two hands. The next one comes so many seconds later than it would.
    virtual double onBreak() { return 0; }
    /// Whether a table rests that only the house's own people would play at.
    virtual bool mayRest() const { return true; }
    /// A hand is over, and everybody has their chips.
    virtual void onHandOver() {}
    virtual bool playsNext(int seat) const;
    /// Goes on with `deal`.
    virtual void collectBlinds();
    /// Tells about the tournament, if it is one.
    virtual void describe(Guest&) const {}
    /// Who may take the free seat when nobody else may.
    virtual const Player* keptFor(int /*seat*/) const { return nullptr; }
    virtual int rebuysLeft(const Player&) const { return 0; }
    /// What a seated player wants.
    virtual void onOrder(int seat, std::string_view id, const boost::json::object& message);
    /// The seat acts at once, without anybody being asked.
    virtual bool isAbsent(int seat) const { return places[size_t(seat)].isAsleep && !isHere(seat); }
    virtual void sitOut(int seat);
    virtual void sitIn(int seat);

    void postBlind(int seat, Chips amount, int type);
    void tellPots();
    void deal();
    /// Everybody gets back what lies on the table.
    void callOff();

    boost::json::object money(Chips amount) const { return toJson(amount, currency()); }
    boost::json::object balanceOf(int seat) { return money(seats[size_t(seat)].chips); }
    /// Null for a real player, and for nobody.
    virtual const Regular* regularIn(int seat) const;
    std::string nameOf(int seat) const {
        return seats[size_t(seat)].player ? seats[size_t(seat)].player->name : "Somebody";
    }
    /// Whose voice speaks in the chat.
    enum Voice { DEALER = 1, DIRECTOR = 2 };
    void say(std::string_view text, Voice voice = DEALER);

    Stakes stakes;
    std::optional<PokerHand> hand;
    std::vector<Place> places;
    std::list<Regular> regulars;
    std::mt19937 chance{std::random_device()()};
    HandRecord record;
    int button = 0, lastButton = 0, hands = 0;

    /// The hand's course, the running turn, and what others tick meanwhile.
    Agenda course{house}, turn{house}, ticks{house};

private:
    enum class Stage { IDLE, BREAK, POSTING, PLAYING, SHOWING };

    // The course of a hand
    void begin();
    void beginTurn();
    void endRound();
    void dealBoard();
    void showDown();
    void finish();
    void tellAwards();
    void settle();
    boost::json::array potList() const;

    // A turn
    /// The cards are dealt, and everybody knows whose turn it is.
    bool isTurnOf(int seat) const { return hand && turnEnds > 0 && hand->turn() == seat; }
    boost::json::object turnFor(int seat) const;
    boost::json::object offerTo(int seat) const;
    void offerTicks();
    boost::json::object ticksFor(int seat);
    std::optional<PokerHand::Move> ticked(int seat) const;
    bool act(int seat, PokerHand::Move move);
    void tellAction(int seat, PokerHand::Action action);
    void onTimeOut();
    void extendTurn(int seat);

    void showCards(int seat);
    void muck(int seat);
    void tellStatistics(int seat);
    boost::json::object showQuestion() const;
    void answerShow(int seat, bool isShown);
    /// Who was dealt in hasn't left since, even if somebody else sits there now.
    bool isStillHere(int seat) const {
        return dealt[size_t(seat)] && dealt[size_t(seat)] == seats[size_t(seat)].player;
    }

    std::string tellHand(const std::string& id, const Player& player) const;
    void chat(const Player& player, const boost::json::object& message);
    static void takeNote(Guest& guest, const boost::json::object& message);
    static boost::json::object notesOf(const Player& player);
    void showSeat(Guest& guest, int seat);
    std::string handId() const { return std::to_string(number) + "-" + std::to_string(hands); }

    const std::string title;
    Stage stage = Stage::IDLE;
    /// Who was dealt in, by their seats.
    std::vector<const Player*> dealt;
    /// When the running turn ends, in seconds of the house's clock; 0 between turns. And whether it lives on the time
    /// bank.
    int64_t turnEnds = 0;
    bool isBanked = false;
    std::vector<PokerHand::Award> awards;
    /// Whose cards all have seen, and who is asked whether to show them.
    std::set<int> shown, asked;
    bool isContested = false;
};

}  // namespace localserver
