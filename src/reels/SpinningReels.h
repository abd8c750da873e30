#pragma once

#include "platform/event/Timeline.h"
#include "reels/SlotData.h"
#include "reels/SlotSymbol.h"

namespace reels {

/// The visible window of a machine: 15 cells, and a blurred strip for each reel while it spins. All reels start
/// together and stop from left to right on the signs that were set.
class SpinningReels : public Sprite {
public:
    /// The last reel has stopped.
    static constexpr EventType<> SPIN_COMPLETE{"SPIN_COMPLETE"};

    /// Sets the signs, row by row from the top. They appear when the reels stop, or at once with `immediately`.
    void setSymbols(std::vector<int> signs, bool immediately = false);
    void spin();
    /// Stores the wins of the spin. The last reel doesn't stop before this is called, or a timeout is over.
    void setWinningLines(std::vector<WinningLineData> lines, bool hasScatters);
    /// Stops all reels at once on their signs, without `SPIN_COMPLETE`.
    void stopBlurredReels();

protected:
    explicit SpinningReels(ReelLook look) : look(std::move(look)) {}
    void build() override;

    // Hooks for the sounds.
    virtual void onSpinStarted() {}
    virtual void onReelStopped(int /*reel*/) {}
    virtual void onAllStoppedAtOnce() { onReelStopped(REELS - 1); }

    std::vector<std::shared_ptr<SlotSymbol>> cells;
    std::vector<WinningLineData> winningLines;
    bool hasWon = false;
    /// The animation of the winning lines, one after the other. The next spin cancels it.
    Timeline winAnimation;

private:
    Point cellPosition(size_t cell) const;
    void showSign(size_t cell);
    void showStrips();
    void stopLast(double timeout);
    void stop(int reel);
    void hideStrip(int reel);

    const ReelLook look;
    std::vector<std::shared_ptr<MovieClip>> strips;
    std::vector<int> window;
    bool isWinKnown = false;
    Timeline spinning;
};

}  // namespace reels
