#pragma once

#include "platform/display/MovieClip.h"
#include "roulette/RouletteConfig.h"
#include "table/ChipStack.h"

namespace roulette {

/// The table, where the player puts chips on the zones. Also marks the winning number.
class Table : public Sprite {
public:
    /// The player has placed a chip.
    static constexpr EventType<> UPDATE_CONTROLS{"UPDATE_CONTROLS"};
    static constexpr EventType<> UPDATE_TOTAL_BET{"UPDATE_TOTAL_BET"};
    /// The round is over, and the table was cleared.
    static constexpr EventType<> CLEARALL{"CLEARALL"};

    explicit Table(RouletteConfig& config) : config(config) {}

    /// The bets, in the order of the zones.
    std::vector<Bet> getBets() const;
    /// Replaces all bets.
    void setBets(const std::vector<Bet>& bets);
    void updateStack(const Bet& bet);
    /// Returns false and changes nothing if the doubled bets are above the table's maximum.
    bool doubleBets();
    void clearAll();

    /// Marks the winning number, and ends the round after 7 seconds.
    void showResult();
    void hideResult();
    void dispatchClearAll();

protected:
    void build() override;

private:
    void addHitzone(const BetZone& zone);
    void onHitzoneClick(size_t zone);
    void placeChip(size_t zone);
    void setStack(const Bet& bet);
    void calculateTotalBet();

    RouletteConfig& config;
    /// In the order of `config.zones`.
    std::vector<std::shared_ptr<ChipStack>> betStacks;
    std::shared_ptr<MovieClip> selectedNumber;
};

}  // namespace roulette
