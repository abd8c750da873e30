#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "reels/SpinningReels.h"

namespace jackpotslot {

/// The textures and positions of this game's reels. Also used to show symbols outside the reels.
ReelLook reelLookOf(const JackpotSlotMachineConfig& config);

/// The reels. After a spin, they animate the symbols of each winning line in turn, and highlight the symbols that won
/// the bonus wheel or free spins.
class SlotSymbolManager : public SpinningReels {
public:
    explicit SlotSymbolManager(const JackpotSlotMachineConfig& config)
        : SpinningReels(reelLookOf(config)), config(config) {}

    void showWinningLines();
    void stopWinningLines();

    void dimAllSymbols() { setDimmed(true); }
    void undimAllSymbols() { setDimmed(false); }
    /// Dims all other symbols, and returns the positions of the highlighted ones.
    std::vector<Point> highlightFreeSpinSymbols(bool animate);
    std::vector<Point> highlightBonusSymbols();
    void stopHighlightBonusSymbols();

protected:
    void build() override;

private:
    void onSpinStarted() override;
    void onReelStopped(int reel) override;
    void onAllStoppedAtOnce() override;
    void setDimmed(bool dimmed);
    std::vector<Point> highlight(int sign, bool animate);
    void showLine(const WinningLineData& line);
    void endLine(const WinningLineData& line);

    const JackpotSlotMachineConfig& config;
};

}  // namespace jackpotslot
