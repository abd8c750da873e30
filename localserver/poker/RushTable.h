#pragma once

#include "localserver/poker/CashTable.h"

namespace localserver {

/// A pool of players who sit at another table for each hand.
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

/// Where a player of a pool plays one hand. Whoever folds is at the next table before the others have finished.
class RushTable : public CashTable {
public:
    RushTable(RushPools& pools, const RushFormat& format);

    const RushFormat& format;
    bool isFree() const { return isIdle() && audience().empty() && !hasPlayers(); }
    bool hasPlayers() const;
    bool isPresent(const Player& player) const { return isHere(seatOf(player)); }
    void letGo(const Player& player) { standUp(seatOf(player)); }
    /// Among new people.
    void welcome(Player& player, Chips chips);

protected:
    std::string_view refusal(const Player&, int) const override { return "The pool finds a seat for you."; }
    void afterShow(Guest& guest) override;
    bool playsNext(int seat) const override;
    void describe(Guest& guest) const override;
    void onHandOver() override;
    void onOrder(int seat, std::string_view id, const boost::json::object& message) override;

private:
    /// To the next table, or out of the pool for now.
    void sendOn(int seat);

    RushPools& pools;
};

/// Who plays in the house's pools.
class RushPools {
public:
    explicit RushPools(House& house) : house(house) {}
    ~RushPools() { house.cancel(this); }

    struct Place {
        std::string_view status, message;
        int table = 0;
    };
    /// Brings chips of the player's balance, the usual amount if it is none that may be brought.
    Place enter(Player& player, int format, Chips amount);
    /// For who sat out, by the session that was told then.
    std::pair<Player*, Place> comeBack(std::string_view session);
    int playerCount(const RushFormat& format) const;

    RushTable& nextTable(const RushFormat& format);
    /// Keeps the player's chips for a while.
    std::string park(Player& player, const RushFormat& format, Chips chips);

    static constexpr int LEAST = 20, USUAL = 50, MOST = 100;

private:
    struct Parked {
        Player* player;
        const RushFormat* format;
        Chips chips;
    };

    House& house;
    std::vector<RushTable*> tables;
    std::map<std::string, Parked, std::less<>> parked;
};

}  // namespace localserver
