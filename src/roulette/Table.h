#pragma once

#include "platform/display/MovieClip.h"
#include "roulette/RouletteConfig.h"
#include "table/ChipStack.h"

namespace roulette {

/// Where the player bets: a printed table that takes a chip on each of its zones, and a marker on the number that came.
class Table : public Sprite {
public:
    /// The player has put a chip down.
    static constexpr EventType<> UPDATE_CONTROLS{"UPDATE_CONTROLS"};
    static constexpr EventType<> UPDATE_TOTAL_BET{"UPDATE_TOTAL_BET"};
    /// The round is over.
    static constexpr EventType<> CLEARALL{"CLEARALL"};

    explicit Table(RouletteConfig& config) : config(config) {}

    /// Of the zones with chips, in their order.
    std::vector<Bet> getBets() const;
    /// These, and nothing else.
    void setBets(const std::vector<Bet>& bets);
    void updateStack(const Bet& bet);
    /// False, and nothing changes, when that is more than the table takes.
    bool doubleBets();
    void clearAll();

    /// Marks the number, and ends the round some seconds later.
    void showResult();
    void hideResult();
    void dispatchClearAll();

protected:
    void build() override;

private:
    void addHitzone(const BetZone& zone);
    void onHitzoneClick(size_t zone);
    void placeChip(size_t zone);
    void put(const Bet& bet);
    void calculateTotalBet();

    RouletteConfig& config;
    /// As the zones.
    std::vector<std::shared_ptr<ChipStack>> betStacks;
    std::shared_ptr<MovieClip> selectedNumber;
};

}  // namespace roulette
