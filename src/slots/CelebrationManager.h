#pragma once

#include "platform/event/Timeline.h"
#include "reels/FreeSpinRun.h"
#include "reels/SlotClient.h"
#include "slots/Popups.h"

namespace slots {

/// Shows what a spin has won, one thing after the other, and the pages around a series of free spins. Whoever plays
/// the machine asks what is due, and goes on at `CELEBRATION_COMPLETE`.
class CelebrationManager : public Sprite {
public:
    static constexpr EventType<> CELEBRATION_COMPLETE{"CELEBRATION_COMPLETE"};
    // The player has tapped the page away.
    static constexpr EventType<> FREE_SPINS_START{"FREE_SPINS_START"};
    static constexpr EventType<> FREE_SPINS_COMPLETE{"FREE_SPINS_COMPLETE"};

    explicit CelebrationManager(const SlotMachineConfig& config) : config(config) {}

    /// What a spin brought, for `stake` on a line.
    void setWinData(const SpinResult& result, const ChipType& stake);
    /// How many free spins are left, as each spin of a run begins.
    void updateFreeSpin(int left);
    const FreeSpinRun& freeSpins() const { return run; }

    // What is due.
    bool hasBigWin() const { return newCelebrationValue > 1; }
    bool hasScatterOrFreeSpins() const { return show_scatter || run.hasAward(); }
    bool hasWinPopup() const { return show_win_popup; }
    bool hasStartScreen() const { return run.state() == FreeSpinRun::State::WON; }
    bool hasCompleteScreen() const { return run.state() == FreeSpinRun::State::ENDING; }

    void showCelebrationAnimation();
    void showScatterFreeSpinWin();
    void showWin();
    void showFreeSpinsStartScreen();
    void showFreeSpinsCompleteScreen();

    void hideWin();
    void stopWinningLines();
    /// After a lost line: as if the last spin hadn't been shown.
    void reset();

protected:
    void build() override;

private:
    void showScatter();
    void showFreeSpins();
    void showFreeSpinsWon();
    void laySeriesOut(const FreeSpinRun::Award& won);
    void clearAwards();
    void complete() { dispatch(CELEBRATION_COMPLETE); }

    const SlotMachineConfig& config;
    std::shared_ptr<SlotPopup> popupYouWin, popupScatter, popupFreeSpins;
    std::array<std::shared_ptr<SlotPopup>, 2> popupCelebrations;
    std::shared_ptr<PopupFreeSpins> popupStart, popupComplete;
    std::shared_ptr<PopupFreeSpinsTally> popupTally;
    std::shared_ptr<TextFieldFilters> txtYouWin, txtScatter, txtFreeSpins;

    bool show_win_popup = false, show_scatter = false;
    ChipType newWinValue, totalTally;
    int newCelebrationValue = 0, newTotalSpins = 0, totalSpins = 0;
    FreeSpinRun run;

    Timeline win, award, screen;
};

}  // namespace slots
