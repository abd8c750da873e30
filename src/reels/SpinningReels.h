#pragma once

#include "platform/event/Timeline.h"
#include "reels/SlotData.h"
#include "reels/SlotSymbol.h"

namespace reels {

/// A machine's window: fifteen cells, and a blurred strip for each reel while it spins. The reels start together,
/// and stop one after the other on the signs that were set.
class SpinningReels : public Sprite {
public:
    /// The last reel has stopped.
    static constexpr EventType<> SPIN_COMPLETE{"SPIN_COMPLETE"};

    /// Row by row from the top. They show when the reels stop, unless at once.
    void setSymbols(std::vector<int> signs, bool immediately = false);
    void spin();
    /// What the spin has won, to be shown once.
    void setWinningLines(std::vector<WinningLineData> lines, bool hasScatters);
    /// Shows the signs at once, and tells nobody.
    void stopBlurredReels();

protected:
    explicit SpinningReels(ReelLook look) : look(std::move(look)) {}
    void build() override;

    // What is heard of them.
    virtual void onSpinStarted() {}
    virtual void onReelStopped(int /*reel*/) {}
    virtual void onAllStoppedAtOnce() { onReelStopped(REELS - 1); }

    std::vector<std::shared_ptr<SlotSymbol>> cells;
    std::vector<WinningLineData> winningLines;
    bool hasWon = false;
    /// One line after the other. The next spin ends it.
    Timeline show;

private:
    Point home(size_t cell) const;
    void showSign(size_t cell);
    void blur();
    void stopLast(double patience);
    void stop(int reel);
    void rest(int reel);

    const ReelLook look;
    std::vector<std::shared_ptr<MovieClip>> strips;
    std::vector<int> window;
    bool isWinKnown = false;
    Timeline spinning;
};

}  // namespace reels
