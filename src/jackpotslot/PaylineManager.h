#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "platform/display/Sprite.h"
#include "platform/event/Timeline.h"

namespace jackpotslot {

/// The paylines and their numbers beside the reels. After a spin, it shows the amount that each line has won.
class PaylineManager : public Sprite {
public:
    /// The game can continue. The lines may still be shown.
    static constexpr EventType<> PAYLINE_MANAGER_COMPLETE{"PAYLINE_MANAGER_COMPLETE"};

    explicit PaylineManager(const JackpotSlotMachineConfig& config) : config(config) {}

    /// Draws the lines. The description of the table must be complete.
    void init();
    void setWinningLines(std::vector<WinningLineData> lines, bool hasScatters, const ChipType& stake);
    /// True until the results of the last spin are shown.
    bool hasResults() const { return show_winning_lines; }
    /// With `continuous`, for auto spins and free spins, the game waits until all lines were shown.
    void showWinningLines(bool continuous);
    void stopWinningLines() { winAnimation.clear(); }
    /// Shows the numbers of the selected lines.
    void showAllLines();
    void hideAllLines();

protected:
    void build() override;

private:
    struct Payline {
        std::shared_ptr<Sprite> drawing, number, amount;
        std::shared_ptr<TextField> txtAmount;
    };

    std::shared_ptr<Sprite> addTab(const TexturePtr& background, const Point& place);
    void drawLine(const PaylineData& line);
    /// Returns null for an unknown line.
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
    Timeline winAnimation;
};

}  // namespace jackpotslot
