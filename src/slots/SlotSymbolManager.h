#pragma once

#include "reels/SpinningReels.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// The slot's window: it spins, and then shows the signs of each winning line in turn.
class SlotSymbolManager : public SpinningReels {
public:
    explicit SlotSymbolManager(const SlotMachineConfig& config) : SpinningReels(lookOf(config)), config(config) {}

    /// `isShort` shows them once, otherwise three times.
    void showWinningLines(bool isShort);
    void stopWinningLines();

private:
    void onSpinStarted() override;
    void onReelStopped(int reel) override;
    void showLine(const WinningLineData& line);
    void endLine(const WinningLineData& line);
    /// What is heard of cells that have won.
    std::string soundOf(const std::vector<int>& winning) const;

    static ReelLook lookOf(const SlotMachineConfig& config);

    const SlotMachineConfig& config;
    /// The sound of the line that is shown.
    std::string heard;
};

}  // namespace slots
