#pragma once

#include "jackpotslot/FreeSpinOption.h"
#include "jackpotslot/FreeSpinStartScreen.h"
#include "jackpotslot/JackpotSlotMachineButton.h"
#include "platform/event/Timeline.h"
#include "reels/FreeSpinRun.h"
#include "reels/SlotClient.h"
#include "widgets/CountingText.h"

namespace jackpotslot {

class SlotSymbolManager;

/// Celebrates big wins, lets the player pick free spins, and counts them while they run. Whoever plays the machine asks
/// what is due, and goes on at the events.
class CelebrationManager : public Sprite {
public:
    static constexpr EventType<> CELEBRATION_COMPLETE{"CELEBRATION_COMPLETE"};
    static constexpr EventType<> FREE_SPINS_START{"FREE_SPINS_START"};
    static constexpr EventType<> FREE_SPINS_COMPLETE{"FREE_SPINS_COMPLETE"};
    static constexpr EventType<WinningScatterData> WIN_FREESPINS{"WIN_FREESPINS"};
    static constexpr EventType<WinningScatterData> WIN_SCATTER{"WIN_SCATTER"};

    explicit CelebrationManager(const JackpotSlotMachineConfig& config) : config(config) {}

    /// What a spin brought.
    void setWinData(const SpinResult& result);
    bool hasCelebration() const { return newCelebrationValue > 0; }
    void showCelebrationAnimation();
    void stopWinningLines() { hideWin(); }

    const FreeSpinRun& freeSpins() const { return run; }
    /// How many are left, as each spin of a run begins.
    void updateFreeSpin(int left);
    /// The symbols on the reels hide what was won.
    void showScatterFreeSpinWin(SlotSymbolManager& symbols);
    void showFreeSpinsCompleteScreen();
    /// Spins left, multiplier and total, in the places of the buttons.
    void setTallyVisible(bool visible);

    /// After a lost line: as if the last spin hadn't been shown.
    void reset();

protected:
    void build() override;

private:
    /// One of the two things that the player picks.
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
    FreeSpinRun run;
    int newCelebrationValue = 0;
    ChipType lastWin;
    /// What the run has won, and how much of that the last spin.
    double tally = 0, lastAdded = 0;
    WinningScatterData award;

    std::shared_ptr<Sprite> freeSpinsLeft_mc, freeSpinsMultiplier_mc, freeSpinsTotalWin_mc;
    std::shared_ptr<TextField> txtSpinsLeft, txtMultiplier, txtTotalWin;
    std::shared_ptr<Image> freeSpinBanner, multiplierBanner;
    std::array<std::shared_ptr<FreeSpinOption>, 5> options;
    size_t inPlay = 0;
    Pick pick;
    FreeSpinOption* chosen = nullptr;
    std::shared_ptr<FreeSpinStartScreen> startScreen;
    std::shared_ptr<JackpotSlotMachineButton> btnStart;
    std::shared_ptr<Sprite> bigWin;
    std::shared_ptr<widgets::CountingText> txtBigWin;

    /// The celebration, the way to the free spins, and what ends either of their two pauses.
    Timeline party, picking, ends;
};

}  // namespace jackpotslot
