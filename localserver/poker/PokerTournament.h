#pragma once

#include "localserver/House.h"
#include "localserver/poker/Bot.h"
#include "localserver/poker/PokerHand.h"
#include "localserver/poker/TournamentFormats.h"

namespace localserver {

class TournamentTable;

/// A hold'em tournament, from registration to the last player. Players sit at tables of six.
class PokerTournament {
public:
    PokerTournament(House& house, int id, const TournamentFormat& format, int64_t start);

    const TournamentFormat format;
    /// The id for registration.
    const int id;
    /// The id in table messages. For sit-and-gos, it differs from `id`.
    int number = 0;

    std::string_view state() const;
    bool isOpen() const { return state() == "OPEN_REG"; }
    /// The error code if the player can't register (again); empty otherwise.
    std::string_view refusal(const Player& player) const;
    bool isPlaying() const { return stage == Stage::PLAYING; }
    bool isOver() const { return stage == Stage::OVER; }
    /// Whether it was cancelled at its start because there were too few players.
    bool isCancelled() const { return stage == Stage::CANCELLED; }
    /// Old tournaments are missing in lists, and updates report them as removed. Later, updates omit them, too.
    bool isOld() const { return ended > 0 && house.now() > ended + LISTED; }
    bool isOmitted() const { return ended > 0 && house.now() > ended + 2 * LISTED; }
    Chips price() const { return 100 * Chips(format.buyIn + format.fee); }

    void enter(Player& player);
    void withdraw(const Player& player);
    /// Registers simulated players and starts the tournament when it is due. Called every second.
    void update();
    /// The number of the player's table, or 0.
    int tableOf(const Player& player) const;

    // Data for the lobby
    /// The entry in the app's list. It doesn't mention late registration, because the list has no button for it.
    boost::json::object describe() const;
    boost::json::array playerRows() const;
    /// The id of the player list. It changes when a player unregisters, so that apps reload the list.
    int listId() const { return 1 + withdrawals; }
    boost::json::object information() const;
    boost::json::object statistics() const;
    boost::json::object prizes() const;
    boost::json::array blinds() const;

    // Used by its tables
    const Bot* bot(const Player* player) const;
    Stakes stakes() const;
    int level() const;
    int64_t secondsToNextLevel() const;
    boost::json::object standings() const;
    bool isRebuyTime() const { return format.hasRebuys && isPlaying() && level() < REBUY_LEVELS; }
    /// Called after each hand: eliminates players without chips and moves others to balance the tables.
    void settle(TournamentTable& table);
    /// Starts or ends hand-for-hand play: just before the prizes, no table may be ahead of the others. Otherwise, slow
    /// play would be an advantage.
    void updateHandForHand();
    bool mayDeal(const TournamentTable& table) const;
    /// Removes a player who has no chips and can't or doesn't buy more.
    void eliminate(TournamentTable& table, int seat);
    /// Charges the player's balance for more chips. The balance must be high enough.
    void sellChips(Player& player, bool isAddOn);
    int rebuysLeft(const Player& player) const;
    bool hasAddOn(const Player& player) const;
    /// What the player has paid after the registration.
    Chips paidForRebuys(const Player& player) const;

    static constexpr int SEATS = 6, REBUY_LEVELS = 3;
    static constexpr int64_t LISTED = 600;

private:
    enum class Stage { WAITING, PLAYING, OVER, CANCELLED };

    struct Entrant {
        Player* player;
        /// The order of elimination, from 1 on; 0 while the player is still playing.
        int eliminationOrder = 0;
        int rebuys = 0;
        bool hasAddOn = false;
    };

    void registerBots();
    void begin();
    /// Whether players can still register although the tournament has started.
    bool isLate() const;
    void award(TournamentTable& table, int seat);
    /// Returns a description of the prize for the player.
    std::string payPrize(Player& player, int rank) const;
    void balance(TournamentTable& table);
    /// The player's latest entry, or null.
    const Entrant* find(const Player& player) const;
    Entrant* find(const Player& player) { return const_cast<Entrant*>(std::as_const(*this).find(player)); }
    /// In whole chips.
    int64_t prizePool() const;
    int64_t prizeFor(int rank) const;
    int playersLeft() const { return int(std::ranges::count(entrants, 0, &Entrant::eliminationOrder)); }
    /// Players with equally many chips share a rank.
    int rankOf(const Entrant& entrant) const;
    Chips chipsOf(const Entrant& entrant) const;
    /// Best player first.
    std::vector<const Entrant*> ranking() const;

    House& house;
    const int64_t start;
    Stage stage = Stage::WAITING;
    int64_t began = 0, ended = 0;
    bool hasDealt = false;
    std::vector<Entrant> entrants;
    std::list<Bot> bots;
    std::vector<TournamentTable*> tables;
    /// The number of hands that each table had played when hand-for-hand play began.
    std::map<const TournamentTable*, int> handsBefore;
    int withdrawals = 0;
    std::mt19937 chance{std::random_device()()};
};

}  // namespace localserver
