#pragma once

#include "platform/display/MovieClip.h"
#include "platform/event/Timeline.h"

namespace jackpotslot {

/// Animates the highlights of a group of cells. Each cell has two frames: normal and highlighted.
class CellHighlighter : public Owner {
public:
    using Cells = std::vector<std::shared_ptr<MovieClip>>;
    struct Options {
        double onDurationSec = 0.3, offDurationSec = 0.3;
        int loopCount = 1;
        std::function<void()> onComplete;
        /// Started when this animation ends.
        CellHighlighter* triggerAnimationAfter = nullptr;
    };

    CellHighlighter(Cells cells, Options options) : targetCellClips(std::move(cells)), options(std::move(options)) {}

    void beginAnimation();

    /// These functions ignore a null cell.
    static void highlightCell(const std::shared_ptr<MovieClip>& cell) { setHighlighted(cell, true); }
    static void unhighlightCell(const std::shared_ptr<MovieClip>& cell) { setHighlighted(cell, false); }

protected:
    /// The number of steps, and the cells that are highlighted in each step.
    virtual int stepCount() const = 0;
    virtual Cells cellsOf(int step) const = 0;

    const Cells targetCellClips;
    const Options options;

private:
    static void setHighlighted(const std::shared_ptr<MovieClip>& cell, bool isOn);
    void completeAnimation();

    Timeline steps;
};

/// Highlights all cells at the same time.
class CellHighlighterGpu : public CellHighlighter {
public:
    using CellHighlighter::CellHighlighter;

protected:
    int stepCount() const override { return options.loopCount; }
    Cells cellsOf(int) const override { return targetCellClips; }
};

/// Highlights one cell after the other.
class CellHighlighterCycle : public CellHighlighter {
public:
    using CellHighlighter::CellHighlighter;

protected:
    int stepCount() const override { return options.loopCount * int(targetCellClips.size()); }
    Cells cellsOf(int step) const override { return {targetCellClips[size_t(step) % targetCellClips.size()]}; }
};

}  // namespace jackpotslot
