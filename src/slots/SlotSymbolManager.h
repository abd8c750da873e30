#pragma once

#include "reels/SpinningReels.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// The reels of a slot. After a spin, they animate the symbols of each winning line in turn.
class SlotSymbolManager : public SpinningReels {
public:
    explicit SlotSymbolManager(const SlotMachineConfig& config) : SpinningReels(lookOf(config)), config(config) {}

    /// Shows all lines once with `onlyOnce`, otherwise three times.
    void showWinningLines(bool onlyOnce);
    void stopWinningLines();

private:
    void onSpinStarted() override;
    void onReelStopped(int reel) override;
    void showLine(const WinningLineData& line);
    void endLine(const WinningLineData& line);
    /// The name of the sound for these winning cells.
    std::string soundOf(const std::vector<int>& winning) const;

    static ReelLook lookOf(const SlotMachineConfig& config);

    const SlotMachineConfig& config;
    /// The sound of the line that is currently shown.
    std::string lineSound;
};

}  // namespace slots
