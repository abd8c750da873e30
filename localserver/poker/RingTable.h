#pragma once

#include "localserver/poker/CashTable.h"

namespace localserver {

/// The configuration of a ring table.
struct RingFormat {
    int number;
    std::string_view title;
    int seats;
    Stakes stakes;
    /// The usual number of simulated players.
    int botCount;
};

/// The ring tables. They are always open, and apps connect to them by their number.
constexpr std::array RING_FORMATS = std::to_array<RingFormat>({
    {101, "Copper Lantern", 9, {50'00, 100'00}, 6},
    {102, "The Quiet Corner", 2, {50'00, 100'00}, 1},
    {103, "Riverside", 6, {100'00, 200'00}, 4},
    {104, "Long Table", 10, {25'00, 50'00}, 8},
    {105, "Steady Hands", 9, {50'00, 100'00, 0, Stakes::FIXED_LIMIT}, 5},
    {106, "Pot and Kettle", 6, {100'00, 200'00, 0, Stakes::POT_LIMIT}, 3},
    {107, "The Snug", 6, {50'00, 100'00}, 6},
    {108, "Velvet Room", 9, {1'000'00, 2'000'00}, 7},
    {109, "Summit", 6, {10'000'00, 20'000'00}, 4},
});

/// A cash table at which players can sit down and leave at any time.
class RingTable : public CashTable {
public:
    explicit RingTable(const RingFormat& format);

    /// Sets the number of simulated players from the next hand on. They stay until they have no chips left.
    void setBotCount(int count);

    /// The waiting list. When a seat is free, `reserveSeat` reserves it for a minute and removes the player from the
    /// list.
    void joinWaitingList(Player& player);
    void leaveWaitingList(const Player& player);
    int waitingCount() const { return int(waiting.size()); }
    /// 1 for the next player, 0 for a player who isn't on the list.
    int waitingPosition(const Player& player) const;
    bool reserveSeat(const Player& player);

protected:
    void onOpen() override;
    std::string_view refusal(const Player& player, int seat) const override;
    void onSeatChanged(int seat) override;
    void onReady(Client& client, int seat) override;
    void giveUpSeat(int seat) override;
    void onLeave(int seat) override;
    void afterShow(Client& client) override;
    double onBreak() override;
    void collectBlinds() override;
    void onPlayerMessage(int seat, std::string_view id, const boost::json::object& message) override;
    void sitIn(int seat) override;
    const Player* reservedFor(int seat) const override { return reserved[size_t(seat)]; }

private:
    enum Blind { NONE, SMALL, BIG, OTHER };

    // Blinds
    void requestNextBlind();
    bool paysAutomatically(int seat, Blind blind) const;
    Chips blindAmount(int seat, Blind blind) const;
    boost::json::object blindQuestion() const;
    void answerBlind(bool isPaid);
    void postMissed(int seat);
    /// Updates the missed blinds: players in this hand owe none, others owe those that have passed their seat.
    void updateMissedBlinds();
    /// Whether the seat lies clockwise between the two others. Not if one of these is `NOBODY`.
    bool isBetween(int from, int seat, int to) const;
    void offerToPost(int seat);
    /// Whether the player isn't in the current hand, and owes a blind for the next one.
    bool canPostLater(int seat) const;
    boost::json::object blindOptions(int seat) const;

    void release(int seat);
    std::vector<int> freeSeats() const;
    /// Called regularly. Frees the seats of players who haven't been connected for about five minutes.
    void removeAbsentPlayers();

    // Simulated players
    void varyBotCount();
    void adjustBotCount();
    void removeBot(int seat);

    const int usualBotCount;
    int botCount;
    bool isBotCountFixed = false;
    std::vector<const Player*> waiting;
    /// The player for whom each free seat is reserved.
    std::vector<const Player*> reserved;
    int askedSeat = PokerHand::NOBODY;
    Blind askedBlind = NONE;
    int lastSmall = PokerHand::NOBODY, lastBig = PokerHand::NOBODY;
};

}  // namespace localserver
