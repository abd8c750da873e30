#pragma once

#include <list>

#include "localserver/House.h"
#include "localserver/poker/PokerHand.h"
#include "localserver/poker/Regular.h"

namespace localserver {

class TournamentTable;

/// How a tournament is played, and what it costs. Amounts are in whole chips.
struct TournamentFormat {
    /// By which tickets know it.
    int series;
    std::string_view name, story;
    /// It begins as soon as so many are there; others begin at their time, and take no more.
    bool isSitAndGo = false;
    int players = 12;
    /// The first is the prize's, the second the house's.
    int buyIn = 0, fee = 0;
    int startingChips;
    int levelSeconds = 180;
    /// What the best get of the prize, in hundredths.
    std::vector<int> shares;
    /// Chips can be bought again for a while, and once more at its end.
    bool hasRebuys = false;
    std::string_view password = "";
    /// For so many levels players can still come in, and so many times each.
    int lateLevels = 0, entries = 1;
    /// The series that the best win a ticket for, instead of chips.
    int ticketFor = 0;
};

/// A tournament of hold'em, from its first player to the last. Its players share tables of six.
class PokerTournament {
public:
    PokerTournament(House& house, int id, const TournamentFormat& format, int64_t start);

    const TournamentFormat format;
    /// By which players register.
    const int id;
    /// By which it is known once it runs.
    int number = 0;

    std::string_view state() const;
    bool isOpen() const { return state() == "OPEN_REG"; }
    /// Why the player can't come in, or come again; nothing if they can.
    std::string_view refusal(const Player& player) const;
    bool isPlaying() const { return stage == Stage::PLAYING; }
    bool isOver() const { return stage == Stage::OVER; }
    /// It never began, though somebody was registered.
    bool isCancelled() const { return stage == Stage::CANCELLED; }
    /// Lists show it no longer, and later don't even tell that it is gone.
    bool isOld() const { return ended > 0 && house.now() > ended + LISTED; }
    bool isForgotten() const { return ended > 0 && house.now() > ended + 2 * LISTED; }
    Chips price() const { return 100 * Chips(format.buyIn + format.fee); }

    void enter(Player& player);
    void withdraw(const Player& player);
    /// Lets people come, and begins when it is time.
    void visit();
    /// Where the player sits, or 0.
    int tableOf(const Player& player) const;

    // What the lobby shows
    boost::json::object describe() const;
    boost::json::array playerRows() const;
    /// Another number for a list from which somebody has gone.
    int listNumber() const { return 1 + withdrawals; }
    boost::json::object information() const;
    boost::json::object statistics() const;
    boost::json::object prizes() const;
    boost::json::array blinds() const;

    // For its tables
    const Regular* regular(const Player* player) const;
    Stakes stakes() const;
    int level() const;
    int64_t secondsToNextLevel() const;
    boost::json::object standings() const;
    bool isRebuyTime() const { return format.hasRebuys && isPlaying() && level() < REBUY_LEVELS; }
    /// What came of a hand at a table: who is broke goes, and who is needed elsewhere moves.
    void settle(TournamentTable& table);
    /// Just before the prizes nobody is dealt a hand more than the others, or it would pay to be slow.
    bool mayDeal(const TournamentTable& table);
    /// Whoever has no chips has had their chance to buy more.
    void eliminate(TournamentTable& table, int seat);
    /// Pays for more chips, of the player's balance. False when that isn't enough.
    bool sellChips(Player& player, bool isAddOn);
    int rebuysLeft(const Player& player) const;
    bool hasAddOn(const Player& player) const;

    static constexpr int SEATS = 6, REBUY_LEVELS = 3;
    static constexpr int64_t LISTED = 600;

private:
    enum class Stage { WAITING, PLAYING, OVER, CANCELLED };

    struct Entrant {
        Player* player;
        /// The how-manieth to be out; 0 while they play.
        int gone = 0;
        int rebuys = 0;
        bool hasAddOn = false;
    };

    void invite();
    void begin();
    /// Whether players can come in though it has begun.
    bool isLate() const;
    void seatAt(TournamentTable& table, Player& player, Chips chips);
    void award(TournamentTable& table, int seat);
    /// Answers what it is, in words.
    std::string payPrize(Player& player, int rank) const;
    void balance(TournamentTable& table);
    void move(TournamentTable& from, int seat, TournamentTable& to);
    /// The player's latest entry.
    const Entrant* find(const Player& player) const;
    Entrant* find(const Player& player) { return const_cast<Entrant*>(std::as_const(*this).find(player)); }
    /// In whole chips.
    int64_t prizePool() const;
    int64_t prizeFor(int rank) const;
    int playersLeft() const { return int(std::ranges::count(entrants, 0, &Entrant::gone)); }
    /// 0 while they play.
    int rankOf(const Entrant& entrant) const { return entrant.gone ? int(entrants.size()) - entrant.gone + 1 : 0; }
    Chips chipsOf(const Entrant& entrant) const;
    /// The best first.
    std::vector<const Entrant*> ranking() const;

    House& house;
    const int64_t start;
    Stage stage = Stage::WAITING;
    int64_t began = 0, ended = 0;
    bool hasDealt = false;
    std::vector<Entrant> entrants;
    std::list<Regular> regulars;
    std::vector<TournamentTable*> tables;
    /// How many hands each table had played when all began to wait for each other.
    std::map<const TournamentTable*, int> handsBefore;
    int withdrawals = 0;
    std::mt19937 chance{std::random_device()()};
};

/// All poker tournaments of the house: one every ten minutes, and sit-and-gos that wait for players.
class PokerCalendar {
public:
    explicit PokerCalendar(House& house);
    ~PokerCalendar() { house.cancel(this); }

    /// By either number; null for one that isn't poker.
    PokerTournament* find(int id);
    /// All, or those in one state.
    boost::json::array list(bool isSitAndGo, bool isUpdate, std::string_view state = "") const;

private:
    void visit();

    House& house;
    std::list<PokerTournament> tournaments;
    int64_t announcedUntil;
    /// They take turns, and the password's is far from the first in a new house.
    size_t announced = 0;
    int nextId = 50'001;
};

}  // namespace localserver
