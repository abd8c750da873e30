#pragma once

#include "localserver/Tables.h"

namespace localserver {

struct House;

/// Registrations for slot and poker tournaments. A slot tournament starts every ten minutes; its properties are
/// computed from its id and the time. Poker tournaments are managed by `PokerCalendar`. Times are in seconds of the
/// house's clock.
class Tournaments {
public:
    explicit Tournaments(House& house) : house(house) {}

    /// Creates a player's table when a slot tournament starts. If not set, there are no slot tournaments.
    std::function<std::unique_ptr<GameTable>(int gameType, int id, Chips prizePool)> makeTable;

    /// The slot tournaments for the lobby's list. An update also contains the removed ones.
    boost::json::array list(int64_t now, bool isUpdate) const;
    boost::json::array players(int id, int64_t now) const;

    /// `registerPlayer` and `leave` add or remove a player and charge or refund the price. The result contains an error
    /// code, or the token for `call`.
    struct Answer {
        std::string_view refusal;
        std::string token;
    };
    /// If `ticket` is not 0, it pays instead of chips.
    Answer registerPlayer(Player& player, int id, std::string_view password, int64_t now, int ticket = 0);
    Answer leave(Player& player, int id, int64_t now);

    /// The number of the player's ticket for this tournament, or 0.
    int ticketFor(const Player& player, int id) const;

    /// The state of a registration: the table while the tournament is running, or the refund if the player missed it.
    /// The refund is reported once; otherwise the result is empty.
    boost::json::object call(std::string_view token, int64_t now);
    /// Returns the price of each tournament that the player hasn't finished to `record`, a copy of the player.
    void refundUnfinished(const Player& player, Player& record) const;
    /// Registers a player of an earlier run again for those of these tournaments that haven't begun yet.
    void restore(Player& player);
    /// All registrations of a player, for an app that was restarted.
    boost::json::object entriesOf(const Player& player, int64_t now);

private:
    struct Entry {
        int id;
        Player* player;
        std::string token;
        /// The series of the ticket that paid, or 0 if chips paid.
        int series = 0;
        /// The app was called to the table or told about the refund. From then on, there is no refund.
        bool isReported = false;
        int table = 0;
    };

    boost::json::object describe(int id, int64_t now) const;
    std::string_view stateOf(int id, int64_t now) const;
    std::string_view nameOf(int id) const;
    Chips priceOf(int id) const;
    std::string_view refusalFor(const Player& player, int id, int64_t now);
    void refund(const Entry& entry, Player& player) const;
    bool isUnfinished(const Entry& entry) const;
    /// The player's table, or an empty object if the player is already out.
    boost::json::object seat(Entry& entry, int64_t now);
    /// In whole chips.
    int64_t prizeOf(int id, int64_t now) const;
    std::vector<Entry>::iterator find(const Player& player, int id);

    House& house;
    std::vector<Entry> entries;
};

}  // namespace localserver
