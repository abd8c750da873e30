#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "platform/display/Sprite.h"
#include "platform/event/Timeline.h"

namespace jackpotslot {

/// The lines across the reels, with their numbers at both sides. After a spin it shows and tells what each has won.
class PaylineManager : public Sprite {
public:
    /// The game can go on.
    static constexpr EventType<> PAYLINE_MANAGER_COMPLETE{"PAYLINE_MANAGER_COMPLETE"};

    explicit PaylineManager(const JackpotSlotMachineConfig& config) : config(config) {}

    /// The lines are known.
    void init();
    void setWinningLines(std::vector<WinningLineData> lines, bool hasScatters, const ChipType& stake);
    /// Nobody has seen yet what the spin has won.
    bool hasResults() const { return show_winning_lines; }
    /// In a run the game waits until all are shown.
    void showWinningLines(bool continuous);
    void stopWinningLines() { show.clear(); }
    /// The numbers of those that are played.
    void showAllLines();
    void hideAllLines();

protected:
    void build() override;

private:
    /// A line, its number and what it has won.
    struct Payline {
        std::shared_ptr<Sprite> drawing, number, amount;
        std::shared_ptr<TextField> txtAmount;
    };

    std::shared_ptr<Sprite> addTab(const TexturePtr& background, const Point& place);
    void draw(const PaylineData& line);
    /// Null for a line that the game doesn't have.
    Payline* find(int id);
    void cycleWinningLines();
    void setAmount(const WinningLineData& line);
    void announce(const WinningLineData& line);
    void showLine(int id, bool drawing, bool tabs);
    void complete() { dispatch(PAYLINE_MANAGER_COMPLETE); }

    const JackpotSlotMachineConfig& config;
    std::array<Payline, LINE_COUNT> paylines;
    std::vector<WinningLineData> winningLines;
    bool hasScatters = false, show_winning_lines = false;
    ChipType stake;
    Timeline show;
};

}  // namespace jackpotslot
