#pragma once

#include "platform/event/Timeline.h"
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
    /// How many free spins are left, as each spin begins.
    void updateFreeSpin(int left);

    // What is due.
    bool hasBigWin() const { return newCelebrationValue > 1; }
    bool hasScatterOrFreeSpins() const { return show_scatter || show_freeSpins; }
    bool hasWinPopup() const { return show_win_popup; }
    bool hasStartScreen() const { return show_freeSpinsReady; }
    bool hasCompleteScreen() const { return show_freeSpinsDone; }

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
    void laySeriesOut();
    void clearAwards();
    void complete() { dispatch(CELEBRATION_COMPLETE); }

    const SlotMachineConfig& config;
    std::shared_ptr<SlotPopup> popupYouWin, popupScatter, popupFreeSpins;
    std::array<std::shared_ptr<SlotPopup>, 2> popupCelebrations;
    std::shared_ptr<PopupFreeSpins> popupStart, popupComplete;
    std::shared_ptr<PopupFreeSpinsTally> popupTally;
    std::shared_ptr<TextFieldFilters> txtYouWin, txtScatter, txtFreeSpins;

    bool show_win_popup = false, show_scatter = false, show_freeSpins = false;
    bool show_freeSpinsReady = false, show_freeSpinsDone = false;
    ChipType newWinValue, totalTally;
    int newCelebrationValue = 0, newTotalSpins = 0, totalSpins = 0;
    int addFreeSpins = 0, multFreeSpins = 0;
    /// Left as far as is shown, before the spin began, and as the server told last.
    int numFreeSpins = 0, prevFreeSpins = 0, toldFreeSpins = 0;

    Timeline win, award, screen;
};

}  // namespace slots
