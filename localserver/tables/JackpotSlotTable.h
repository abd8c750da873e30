#pragma once

#include "localserver/tables/SlotTable.h"
#include "localserver/tables/Wrenhollow.h"

namespace localserver {

/// Wrenhollow: a slot with free spins that the player picks, and a bonus wheel with three rings. The inner two rings
/// contain the progressive jackpots.
class JackpotSlotTable : public SlotTable {
public:
    explicit JackpotSlotTable(int type);

    // Set the next results, instead of random ones.
    /// The cell at which each ring stops, starting with the outer ring: {">", "sjp"}.
    void nextWheel(std::vector<std::string_view> cells) { plannedWheels.push_back(std::move(cells)); }
    void nextFreeSpins(int spins, int multiplier) { plannedSpins.push_back({spins, multiplier}); }

protected:
    void onOpen() override;
    void onLeave(int seat) override;
    void show(Client& client) override;
    void onMessage(Client& client, std::string_view id, const boost::json::object& message) override;
    FreeSpins award(const SlotMachine::Scatter& scatter, int count) override;
    Chips addToSpin(Client& client, const Window& window, const std::vector<int>& lines, Chips bet) override;

private:
    boost::json::object jackpots() const;
    void simulateOtherPlayers();
    void growJackpots(Chips each);
    void payJackpot();
    std::vector<std::string_view> spinWheel();

    template <class Chances>
    auto draw(const Chances& chances);
    std::vector<int> offersWith(int won, std::span<const int> all);

    std::deque<std::vector<std::string_view>> plannedWheels;
    std::deque<FreeSpins> plannedSpins;
    /// The jackpot that the current spin has won. It starts again only when the app has shown the spin or the player
    /// has left. Otherwise, the displayed jackpots would reveal the result early.
    std::optional<size_t> wonJackpot;
};

}  // namespace localserver
