#pragma once

#include "localserver/Tables.h"

namespace localserver {

struct House;

/// Who takes part in which tournament. Of slots there is one every ten minutes: which there are and how they stand
/// follows from the time alone. Poker has a calendar of its own. Times are in seconds of the house's clock.
class Tournaments {
public:
    explicit Tournaments(House& house) : house(house) {}

    /// What each player sits down at when it begins. Without it there are no slot tournaments.
    std::function<std::unique_ptr<GameTable>(int gameType, int id, Chips prizePool)> makeTable;

    /// As the lobby lists those of slots. A later list also tells which are gone.
    boost::json::array list(int64_t now, bool isUpdate) const;
    boost::json::array players(int id, int64_t now) const;

    /// Take the player in or out, and the price from or back to the purse. They answer a refusal's code, or the
    /// token by which the player is called.
    struct Answer {
        std::string_view refusal;
        std::string token;
    };
    /// A ticket pays in place of chips, if one is named.
    Answer enrol(Player& player, int id, std::string_view password, int64_t now, int ticket = 0);
    Answer leave(Player& player, int id, int64_t now);

    /// The number of a ticket that the player has for it, or 0.
    int ticketFor(const Player& player, int id) const;

    /// What became of a token: its table once the tournament begins, or the price back when that was missed. Each is
    /// told once.
    boost::json::object call(std::string_view token, int64_t now);
    /// All that a player who comes back takes part in.
    boost::json::object entriesOf(const Player& player, int64_t now);

private:
    struct Entry {
        int id;
        Player* player;
        std::string token;
        /// What the ticket was good for that paid; 0 for chips.
        int series = 0;
        bool isTold = false;
        int table = 0;
    };

    boost::json::object describe(int id, int64_t now) const;
    std::string_view stateOf(int id, int64_t now) const;
    std::string_view nameOf(int id) const;
    Chips priceOf(int id) const;
    std::string_view refusalFor(const Player& player, int id, int64_t now);
    void giveBack(const Entry& entry) const;
    /// Where the player plays now, or nothing for who is out already.
    boost::json::object seat(Entry& entry, int64_t now);
    /// In whole chips.
    int64_t prizeOf(int id, int64_t now) const;
    std::vector<Entry>::iterator find(const Player& player, int id);

    House& house;
    std::vector<Entry> entries;
};

}  // namespace localserver
