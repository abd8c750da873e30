#pragma once

#include "jackpotslot/FreeSpinOption.h"
#include "jackpotslot/FreeSpinStartScreen.h"
#include "jackpotslot/JackpotSlotMachineButton.h"
#include "platform/event/Timeline.h"
#include "reels/FreeSpinSeries.h"
#include "reels/SlotMessageHandler.h"
#include "widgets/CountingText.h"

namespace jackpotslot {

class SlotSymbolManager;

/// Shows big wins, lets the player pick free spins, and shows the state of a series of free spins. The caller checks
/// which results are pending, and continues at the events.
class CelebrationManager : public Sprite {
public:
    static constexpr EventType<> CELEBRATION_COMPLETE{"CELEBRATION_COMPLETE"};
    static constexpr EventType<> FREE_SPINS_START{"FREE_SPINS_START"};
    static constexpr EventType<> FREE_SPINS_COMPLETE{"FREE_SPINS_COMPLETE"};
    static constexpr EventType<WinningScatterData> WIN_FREESPINS{"WIN_FREESPINS"};
    static constexpr EventType<WinningScatterData> WIN_SCATTER{"WIN_SCATTER"};

    explicit CelebrationManager(const JackpotSlotMachineConfig& config) : config(config) {}

    /// Stores the results of a spin.
    void setWinData(const SpinResult& result);
    bool hasCelebration() const { return newCelebrationValue > 0; }
    void showCelebrationAnimation();
    void stopWinningLines() { hideWin(); }

    const FreeSpinSeries& freeSpins() const { return series; }
    /// Called with the number of free spins left when a spin begins.
    void updateFreeSpin(int left);
    /// Lets the player pick free-spin symbols on the reels, which reveal the number of free spins and the multiplier.
    void showScatterFreeSpinWin(SlotSymbolManager& symbols);
    void showFreeSpinsCompleteScreen();
    /// Shows or hides the spins left, multiplier and total win. They take the place of the buttons.
    void setTallyVisible(bool visible);

    /// Called after a reconnect: discards the results of the last spin.
    void reset();

protected:
    void build() override;

private:
    /// A pick, either for the number of free spins or for the multiplier.
    struct Pick {
        FreeSpinOption::PrizeType type;
        std::string sign;
        int won;
        std::vector<int> offers;
        double secondsToRead;
        void (CelebrationManager::*next)();
    };

    void addTally();
    void addPopup();
    void showWin();
    void hideWin();
    void addToTally(const ChipType& win);
    void setFreeSpinsAnimation(const WinningScatterData& scatter);

    void beginPickFreeSpins();
    void beginPickMultiplier();
    void begin(Pick next);
    void onChoice(FreeSpinOption& option);
    void revealChosen();
    void revealOthers();
    std::vector<FreeSpinOption*> others() const;
    void endPick();
    void showFreeSpinsWon();
    void showFreeSpinsStartScreen();
    void onStartFreeSpins();

    const JackpotSlotMachineConfig& config;
    FreeSpinSeries series;
    int newCelebrationValue = 0;
    ChipType lastWin;
    /// The total win of the series, and the last spin's part of it.
    double tally = 0, lastAdded = 0;
    WinningScatterData award;

    std::shared_ptr<Sprite> freeSpinsLeft_mc, freeSpinsMultiplier_mc, freeSpinsTotalWin_mc;
    std::shared_ptr<TextField> txtSpinsLeft, txtMultiplier, txtTotalWin;
    std::shared_ptr<Image> freeSpinBanner, multiplierBanner;
    std::array<std::shared_ptr<FreeSpinOption>, 5> options;
    size_t optionCount = 0;
    Pick pick;
    FreeSpinOption* chosen = nullptr;
    std::shared_ptr<FreeSpinStartScreen> startScreen;
    std::shared_ptr<JackpotSlotMachineButton> btnStart;
    std::shared_ptr<Sprite> bigWin;
    std::shared_ptr<CountingText> txtBigWin;

    /// The steps of a celebration, those up to the start page of free spins, and the delayed events for the start and
    /// end of a series.
    Timeline celebration, picking, seriesEvents;
};

}  // namespace jackpotslot
