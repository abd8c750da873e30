/*
 * Plans a whole animation in advance on one timeline. Subclasses supply the number of steps and
 * the cells of each one; a step lights its cells, then darkens them. At the end, a chained
 * animation starts before the callback runs.
 */
#include "jackpotslot/CellHighlighter.h"

namespace jackpotslot {

namespace {

constexpr double START_DELAY = 0.1;

}  // namespace

void CellHighlighter::setHighlighted(const std::shared_ptr<MovieClip>& cell, bool isOn) {
    if (cell) cell->setCurrentFrame(isOn ? 1 : 0);
}

void CellHighlighter::beginAnimation() {
    steps.clear();
    for (const auto& cell : targetCellClips) unhighlightCell(cell);
    const double length = options.onDurationSec + options.offDurationSec;
    for (int step = 0; step < stepCount(); ++step)
        for (const auto& cell : cellsOf(step)) {
            // With 0.3 s on and 0.3 s off, step 2 starts at 0.1 + 2 * 0.6 = 1.3 s and darkens at
            // 1.6 s.
            const double start = START_DELAY + step * length;
            steps.after(start, this, [cell] { highlightCell(cell); });
            steps.after(start + options.onDurationSec, this, [cell] { unhighlightCell(cell); });
        }
    steps.after(START_DELAY + stepCount() * length, this, &CellHighlighter::completeAnimation);
}

void CellHighlighter::completeAnimation() {
    if (options.triggerAnimationAfter) options.triggerAnimationAfter->beginAnimation();
    if (options.onComplete) options.onComplete();
}

}  // namespace jackpotslot
