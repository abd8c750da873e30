#pragma once

#include "localserver/tables/SlotTable.h"
#include "localserver/tables/Wrenhollow.h"

namespace localserver {

/// Wrenhollow: a slot whose free spins are picked, with a wheel of three rings, the inner two of which hold the house's
/// jackpots.
class JackpotSlotTable : public SlotTable {
public:
    explicit JackpotSlotTable(int type);

    // What the next ones bring, instead of what chance does.
    /// The cell on which each ring stops, from the outer one: {">", "sjp"}.
    void nextWheel(std::vector<std::string_view> cells) { plannedWheels.push_back(std::move(cells)); }
    void nextFreeSpins(int spins, int multiplier) { plannedSpins.push_back({spins, multiplier}); }

protected:
    void onOpen() override;
    void onLeave(int seat) override;
    void show(Guest& guest) override;
    void onMessage(Guest& guest, std::string_view id, const boost::json::object& message) override;
    FreeSpins award(const SlotMachine::Scatter& scatter, int count) override;
    Chips addToSpin(Guest& guest, const Window& window, const std::vector<int>& lines, Chips bet) override;

private:
    boost::json::object jackpots() const;
    void letOthersPlay();
    void feed(Chips each);
    void giveJackpot();
    std::vector<std::string_view> spinWheel();

    template <class Chances>
    auto draw(const Chances& chances);
    std::vector<int> offersWith(int won, std::span<const int> all);

    std::deque<std::vector<std::string_view>> plannedWheels;
    std::deque<FreeSpins> plannedSpins;
    /// Won by the spin that the app still shows: the plates must not tell it before the wheel does.
    std::optional<size_t> wonJackpot;
};

}  // namespace localserver
