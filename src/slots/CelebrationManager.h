#pragma once

#include "platform/event/Timeline.h"
#include "reels/FreeSpinSeries.h"
#include "reels/SlotMessageHandler.h"
#include "slots/Popups.h"

namespace slots {

/// Shows the wins of a spin one after the other, and the pages at the start and end of a series of free spins. The
/// caller checks which results are pending, and continues at `CELEBRATION_COMPLETE`.
class CelebrationManager : public Sprite {
public:
    static constexpr EventType<> CELEBRATION_COMPLETE{"CELEBRATION_COMPLETE"};
    // The player has closed the start or end page.
    static constexpr EventType<> FREE_SPINS_START{"FREE_SPINS_START"};
    static constexpr EventType<> FREE_SPINS_COMPLETE{"FREE_SPINS_COMPLETE"};

    explicit CelebrationManager(const SlotMachineConfig& config) : config(config) {}

    /// Stores the results of a spin.
    void setWinData(const SpinResult& result);
    /// Called with the number of free spins left when a spin begins.
    void updateFreeSpin(int left);
    const FreeSpinSeries& freeSpins() const { return series; }

    // Pending results.
    bool hasBigWin() const { return newCelebrationValue > 1; }
    bool hasScatterOrFreeSpins() const { return show_scatter || series.hasAward(); }
    bool hasWinPopup() const { return show_win_popup; }
    bool hasStartScreen() const { return series.state() == FreeSpinSeries::State::WON; }
    bool hasCompleteScreen() const { return series.state() == FreeSpinSeries::State::ENDING; }

    void showCelebrationAnimation();
    void showScatterFreeSpinWin();
    void showWin();
    void showFreeSpinsStartScreen();
    void showFreeSpinsCompleteScreen();

    void hideWin();
    void stopWinningLines();
    /// Called after a reconnect: discards the results of the last spin.
    void reset();

protected:
    void build() override;

private:
    void showScatter();
    void showFreeSpins();
    void showFreeSpinsWon();
    void setSeriesTexts(const FreeSpinSeries::Award& won);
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
    FreeSpinSeries series;

    Timeline win, award, screen;
};

}  // namespace slots
