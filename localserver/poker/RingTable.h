#pragma once

#include "localserver/poker/CashTable.h"

namespace localserver {

/// What a ring table is like.
struct Room {
    int number;
    std::string_view title;
    int seats;
    Stakes stakes;
    /// How many of the house's people usually play there.
    int company;
};

/// They stand from the house's first day. An app asks for one by its number.
constexpr std::array ROOMS = std::to_array<Room>({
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

/// Players come when a seat is free, and go when they like.
class RingTable : public CashTable {
public:
    explicit RingTable(const Room& room);

    /// How many of the house's people play here from the next hand on. They stay until they are broke.
    void invite(int people);

    /// The wait list. Whoever asks when a seat is free for them has it for a minute, and is off the list.
    void wait(Player& player);
    void forgo(const Player& player);
    int waitingCount() const { return int(waiting.size()); }
    /// 1 for who is next, 0 for who doesn't wait.
    int placeOf(const Player& player) const;
    bool keepSeat(const Player& player);

protected:
    void onOpen() override;
    std::string_view refusal(const Player& player, int seat) const override;
    void onSeatChanged(int seat) override;
    void onReady(Guest& guest, int seat) override;
    void onLeave(int seat) override;
    void afterShow(Guest& guest) override;
    double onBreak() override;
    void collectBlinds() override;
    void onOrder(int seat, std::string_view id, const boost::json::object& message) override;
    void sitOut(int seat) override;
    void sitIn(int seat) override;
    const Player* keptFor(int seat) const override { return kept[size_t(seat)]; }

private:
    enum Blind { NONE, SMALL, BIG, OTHER };

    // Blinds
    void askNext();
    bool paysUnasked(int seat, Blind blind) const;
    Chips dueOf(int seat, Blind blind) const;
    boost::json::object blindQuestion() const;
    void answerBlind(bool isPaid);
    void postMissed(int seat);
    /// Whoever plays owes nothing any more. Whoever doesn't owes the blinds that went by.
    void noteDebts();
    void offerToPost(int seat);
    boost::json::object newcomersTicks(int seat) const;

    void release(int seat);
    std::vector<int> freeSeats() const;

    // Company
    void visit();
    void keepCompany();
    void letGo(int seat);

    const int usualCompany;
    int company;
    bool isInvited = false;
    std::vector<const Player*> waiting;
    /// For whom each free seat is kept.
    std::vector<const Player*> kept;
    int askedSeat = PokerHand::NOBODY;
    Blind askedBlind = NONE;
    int lastSmall = PokerHand::NOBODY, lastBig = PokerHand::NOBODY;
};

}  // namespace localserver
