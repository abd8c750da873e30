#pragma once

#include "localserver/poker/CashTable.h"

namespace localserver {

/// A fast-fold pool: its players get a new table for each hand.
struct RushFormat {
    int id;
    std::string_view name;
    Stakes stakes;
};

constexpr std::array RUSH_FORMATS = std::to_array<RushFormat>({
    {201, "Lightning Lane", {50'00, 100'00}},
    {202, "Thunder Row", {200'00, 400'00}},
});

class RushPools;

/// A table at which a player of a pool plays one hand. After a fold, the player moves on without waiting for the end of
/// the hand.
class RushTable : public CashTable {
public:
    /// The player's statistics.
    using Counts = decltype(Place::counts);

    RushTable(RushPools& pools, const RushFormat& format);

    const RushFormat& format;
    bool isFree() const { return isIdle() && connectedClients().empty() && !hasPlayers(); }
    bool hasPlayers() const;
    bool isPresent(const Player& player) const { return isConnected(seatOf(player)); }
    /// Seats the player together with new simulated players. The player's chips stay in the balance until the app has
    /// reached the table, because the player may close the app on the way.
    void welcome(Player& player, Chips chips, const Counts& counts = {});

protected:
    std::string_view refusal(const Player&, int) const override { return "The pool finds a seat for you."; }
    void onSeatLost(Client& client) override;
    void show(Client& client) override;
    void afterShow(Client& client) override;
    bool playsNextHand(int seat) const override;
    void describe(Client& client) const override;
    void giveUpSeat(int seat) override;
    void onHandEnd() override;
    void onPlayerMessage(int seat, std::string_view id, const boost::json::object& message) override;

private:
    /// Moves the player to the next table, or out of the pool if the player sits out.
    void moveToNextTable(int seat);
    void sendAway(int seat, boost::json::object message);

    RushPools& pools;
    Chips buyInOnArrival = 0;
    /// The last message to each player who has left the table. Sent again if the app reconnects here, because the
    /// connection was lost before the message arrived.
    std::map<const Player*, boost::json::object> lastMessages;
};

/// Manages the players and tables of all pools.
class RushPools {
public:
    explicit RushPools(House& house) : house(house) {}
    ~RushPools() { house.cancel(this); }

    struct Place {
        std::string_view status, message;
        int table = 0;
    };
    /// Uses the default buy-in if `amount` is outside the limits.
    Place enter(Player& player, int format, Chips amount);
    /// Continues after sitting out. `session` is the token that `park` returned.
    std::pair<Player*, Place> resume(std::string_view session);
    int playerCount(const RushFormat& format) const;

    RushTable& findOrOpenTable(const RushFormat& format);
    /// Stores the size of the player's stack and the statistics for `resume`, and returns the token for it. The chips
    /// themselves are returned to the balance.
    std::string park(Player& player, const RushFormat& format, Chips chips, const RushTable::Counts& counts);

    static constexpr int MIN_BUY_IN = 20, DEFAULT_BUY_IN = 50, MAX_BUY_IN = 100;

private:
    /// The table at which the player has a seat, or null. The app may have been closed there, or never reached it.
    RushTable* tableOf(const Player& player) const;

    struct Parked {
        Player* player;
        const RushFormat* format;
        Chips chips;
        RushTable::Counts counts;
    };

    House& house;
    std::vector<RushTable*> tables;
    std::map<std::string, Parked, std::less<>> parked;
};

}  // namespace localserver
