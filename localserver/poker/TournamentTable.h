#pragma once

#include "localserver/poker/PokerTable.h"
#include "localserver/poker/PokerTournament.h"

namespace localserver {

/// One table of a tournament, which tells who sits where. Whoever isn't there is dealt in all the same.
class TournamentTable : public PokerTable {
public:
    explicit TournamentTable(PokerTournament& tournament);

    std::string_view currency() const override { return "TOUR"; }
    /// Only for who has been there before: others are seated when they come.
    int seatToRejoin(const Player& player) const override;

    /// Deals for the button, and then hands.
    void start();
    void seatPlayer(int seat, Player& player, Chips chips);
    using PokerTable::callFor;
    using PokerTable::vacate;
    /// To the player's app.
    void tellPlayer(int seat, const boost::json::object& message) { tell(seat, message); }
    void tellAll(const boost::json::object& message) { broadcast(message); }
    void announce(std::string_view text) { say(text, DIRECTOR); }
    Player* playerIn(int seat) const { return seats[size_t(seat)].player; }
    int seatFor(const Player& player) const { return seatOf(player); }
    Chips stackOf(int seat) const { return seats[size_t(seat)].chips; }
    /// What the player in it had when the last hand began.
    Chips stakeOf(int seat) const { return places[size_t(seat)].lastStake; }
    std::vector<int> freeSeats() const;
    void wakeUp() { wake(); }
    /// Somebody without chips thinks about buying more.
    bool waitsForRebuy(int seat);
    /// The rebuys are over, and the pause in which everybody may add chips comes before all else.
    bool isPauseDue() const;
    bool isComplete() const;

protected:
    std::string_view refusal(const Player&, int) const override { return "The tournament finds a seat for you."; }
    void onEnter(Guest& guest) override;
    void onReady(Guest& guest, int seat) override;
    void afterShow(Guest& guest) override;
    void giveUpSeat(int seat) override { places[size_t(seat)].isAsleep = true; }
    void onLeave(int seat) override;
    double onBreak() override;
    bool mayRest() const override { return false; }
    bool playsNext(int seat) const override;
    bool isAbsent(int seat) const override;
    const Regular* regularIn(int seat) const override;
    void describe(Guest& guest) const override;
    int rebuysLeft(const Player& player) const override { return tournament.rebuysLeft(player); }
    void onOrder(int seat, std::string_view id, const boost::json::object& message) override;

private:
    void raiseBlinds();
    /// Says what will keep the players waiting, or cost them more.
    void foretell();
    boost::json::object offerFor(const Player& player, bool isAddOn) const;
    void tellOffer(int seat);
    void buyChips(int seat, bool isAddOn);
    void handOver(int seat);

    PokerTournament& tournament;
    /// For each seat, whether its player has been there, and until when chips may be bought without any left.
    std::vector<bool> hasCome;
    std::vector<int64_t> mayBuyUntil;
    bool hasStarted = false;
    Agenda notices{house};
    int level = 0;
    /// The pause in which everybody may add chips.
    enum class AddOns { LATER, NOW, OVER } addOns = AddOns::LATER;
};

}  // namespace localserver
