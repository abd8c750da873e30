#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "reels/SpinningReels.h"

namespace jackpotslot {

/// How this game's reels look. Whoever shows a symbol elsewhere needs it, too.
ReelLook reelLookOf(const JackpotSlotMachineConfig& config);

/// The reels. After a spin they show the symbols of each winning line in turn, and what has opened the wheel or free
/// spins.
class SlotSymbolManager : public SpinningReels {
public:
    explicit SlotSymbolManager(const JackpotSlotMachineConfig& config)
        : SpinningReels(reelLookOf(config)), config(config) {}

    void showWinningLines();
    void stopWinningLines();

    void dimAllSymbols() { setDimmed(true); }
    void undimAllSymbols() { setDimmed(false); }
    /// Puts the others into the shade, and tells where these stand.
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
