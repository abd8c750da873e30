#pragma once

#include "localserver/tables/SlotTable.h"

namespace localserver {

/// A slot tournament: all players start with the same credit and have the same time. The best ones share the prize
/// pool.
class SlotTournamentTable : public SlotTable {
public:
    SlotTournamentTable(int type, int id, Chips prizePool);

    Chips& chips(int) override { return credit; }
    std::string_view currency() const override { return "TOUR"; }
    bool hasUnfinishedTournament() const override { return entrant && state != State::OVER; }

protected:
    void onOpen() override { tick(); }
    void describe(boost::json::object& tableInfo) const override;
    void afterShow(Client& client) override;
    void onSeatChanged(int) override;
    bool isOpen() const override { return state == State::RUNNING; }
    void pay(Chips won, bool) override {
        credit += won;
        lastWin = won;
    }

private:
    enum class State { WAITING, RUNNING, OVER };

    struct Opponent {
        std::string_view name;
        Chips score;
    };

    /// The player's credit in the standings. They must not reveal a win before the reels have stopped.
    Chips score() const { return isShowing && state == State::RUNNING ? credit - lastWin : credit; }
    int rank() const;
    void tick();
    void start();
    void simulateOpponents();
    void sendStandings();
    void sendResult();
    void finish();

    const int id;
    const Chips prizePool;
    State state = State::WAITING;
    /// The player of this tournament, also after leaving the seat. Null until the seat was taken.
    Player* entrant = nullptr;
    Chips credit, lastWin = 0;
    /// The start time. 0 until the player has taken the seat.
    int64_t begin = 0;
    int64_t nextUpdate = 0;
    std::vector<Opponent> opponents;
    std::mt19937 luck{std::random_device()()};
};

}  // namespace localserver
