#pragma once

#include "localserver/poker/PokerTable.h"
#include "localserver/poker/PokerTournament.h"

namespace localserver {

/// A table of a tournament. The tournament assigns the seats. Absent players are dealt in, too.
class TournamentTable : public PokerTable {
public:
    explicit TournamentTable(PokerTournament& tournament);

    std::string_view currency() const override { return "TOUR"; }
    /// Only for players whose app has been at the table. Others are seated when their app connects.
    int seatToRejoin(const Player& player) const override;

    /// Deals one card to each player to determine the button, then starts the first hand.
    void start();
    void seatPlayer(int seat, Player& player, Chips chips);
    /// Moves the player in this seat to another table of the tournament.
    void movePlayer(int seat, TournamentTable& to);
    using PokerTable::vacate;
    /// Sends to the app of the player in this seat. If it isn't connected, it gets the message when it returns.
    void sendTo(int seat, const boost::json::object& message);
    void sendToAll(const boost::json::object& message) { broadcast(message); }
    void announce(std::string_view text) { sendChat(text, DIRECTOR); }
    Player* playerIn(int seat) const { return seats[size_t(seat)].player; }
    int seatFor(const Player& player) const { return seatOf(player); }
    Chips stackOf(int seat) const { return seats[size_t(seat)].chips; }
    /// The chips that the player had put into the last hand.
    Chips stakeOf(int seat) const { return places[size_t(seat)].lastStake; }
    std::vector<int> freeSeats() const;
    void wakeUp() { wake(); }
    /// For a player without chips. Returns false if the player can't buy more, or didn't.
    bool offerRebuy(int seat);
    /// Whether the add-on break must come next. It follows the end of the rebuy period.
    bool isAddOnBreakDue() const;
    bool isComplete() const;

protected:
    std::string_view refusal(const Player&, int) const override { return "The tournament finds a seat for you."; }
    void onEnter(Client& client) override;
    void onReady(Client& client, int seat) override;
    void afterShow(Client& client) override;
    void giveUpSeat(int seat) override { places[size_t(seat)].isInactive = true; }
    void onLeave(int seat) override;
    double onBreak() override;
    void onHandEnd() override;
    bool canIdle() const override { return false; }
    bool playsNextHand(int seat) const override;
    bool isAbsent(int seat) const override;
    const Bot* botIn(int seat) const override;
    void describe(Client& client) const override;
    int rebuysLeft(const Player& player) const override { return tournament.rebuysLeft(player); }
    void onPlayerMessage(int seat, std::string_view id, const boost::json::object& message) override;

private:
    void raiseBlinds();
    /// Announces upcoming pauses and higher blinds in the chat.
    void scheduleNotices();
    boost::json::object offerFor(const Player& player, bool isAddOn) const;
    /// The reason why the player can't buy chips now, or an empty text.
    std::string_view purchaseRefusal(int seat, bool isAddOn) const;
    bool isOfferOpen(int seat) const;
    /// Whether a player has just been offered a rebuy.
    bool isRebuyPause() const;
    void sendOffer(int seat);
    void buyChips(int seat, bool isAddOn);
    void addBoughtChips(int seat);

    PokerTournament& tournament;
    /// For each seat: whether the player's app has been here, and until when a player without chips can rebuy.
    std::vector<bool> hasConnected;
    std::vector<int64_t> rebuyDeadlines;
    std::map<const Player*, boost::json::object> missedMessages;
    bool hasStarted = false;
    Timers notices{house};
    int level = 0;
    /// The state of the add-on break.
    enum class AddOns { LATER, NOW, OVER } addOns = AddOns::LATER;
};

}  // namespace localserver
