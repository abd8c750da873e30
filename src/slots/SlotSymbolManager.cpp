/*
 * Adds sounds and win animations to the spinning reels. After a winning spin, showWinningLines
 * puts the start and end of every line on a timetable in winAnimation, and showLine and endLine
 * then run from it. They share lineSound, so that the sound of the current line can be stopped.
 * stopWinningLines cancels whatever is left of the timetable.
 */
#include "slots/SlotSymbolManager.h"

#include "core/SoundManager.h"
#include "slots/PaylineManager.h"

namespace slots {

namespace {

// The signs are counted from 1, in the order in which SlotTitle::textures lists the symbols.
constexpr int FREE_SPINS = 9, WILD = 10, SCATTER = 11;

}  // namespace

ReelLook SlotSymbolManager::lookOf(const SlotMachineConfig& config) {
    const SlotLayout& layout = config.layout;
    // Symbols are square and may be larger than their cells: an extraSymbolsSize of 2 adds 2 to
    // the cell width.
    const double size = layout.rectSymbols.width + layout.extraSymbolsSize;
    Rectangle strip = layout.rectReels;
    if (layout.fullscreenReels) {
        strip.y = 0;
        strip.height = STAGE_HEIGHT;
    }
    return {.symbols = config.textureManager.symbols,
            .cells = layout.rectSymbols,
            .symbolSize = {size, size},
            .blurredReels = config.textureManager.blurredReels,
            .strip = strip,
            .skewStart = layout.skewReelsStart,
            .skewStep = layout.skewReelsIncrement};
}

void SlotSymbolManager::onSpinStarted() {
    playSound("spin_reel");
    SoundManager::getInstance().fadeSound("background", 0.2);
}

void SlotSymbolManager::onReelStopped(int) { playSound("spin_end"); }

void SlotSymbolManager::showWinningLines(bool onlyOnce) {
    // Clears the flag while reading it, so a second call for the same spin does nothing.
    if (!std::exchange(hasWon, false)) return;
    double time = 0;
    for (int pass = onlyOnce ? 1 : 3; pass > 0; --pass) {
        for (const WinningLineData& line : winningLines) {
            // The line is captured by value because winningLines is emptied below, long before the
            // last call runs.
            winAnimation.after(time, this, [this, line] { showLine(line); });
            time += PaylineManager::LINE_SECONDS;
            // Queued before the next line's start, which falls on the same time: endLine has to
            // stop the old lineSound before showLine replaces it.
            winAnimation.after(time, this, [this, line] { endLine(line); });
        }
        time += PaylineManager::ALL_LINES_SECONDS;
    }
    winningLines.clear();
}

void SlotSymbolManager::showLine(const WinningLineData& line) {
    const std::vector<int> winning = config.table.cellsOf(line);
    if (winning.empty()) return;
    for (const int cell : winning) cells[size_t(cell)]->playSymbolAnimation();
    lineSound = soundOf(winning);
    playSound(lineSound);
}

void SlotSymbolManager::endLine(const WinningLineData& line) {
    for (const int cell : config.table.cellsOf(line)) cells[size_t(cell)]->stopSymbolAnimation();
    SoundManager::getInstance().stopSound(lineSound);
}

void SlotSymbolManager::stopWinningLines() {
    // The timetable goes first, so that no further line starts. Then all cells are stopped, since
    // the current line isn't recorded.
    winAnimation.clear();
    for (const auto& cell : cells) cell->stopSymbolAnimation();
    SoundManager::getInstance().stopSound(lineSound);
}

// The last sign that isn't wild decides: 4, 4, 4 gives "sign4", while 3, 10, 3 gives "sign9".
// Free-spin and scatter signs keep their own sound even next to a wild one. If all cells are wild,
// `last` stays 0 and the result is "sign9" too.
std::string SlotSymbolManager::soundOf(const std::vector<int>& winning) const {
    int last = 0;
    bool hasWild = false;
    for (const int cell : winning) {
        const int sign = cells[size_t(cell)]->sign();
        if (sign == WILD)
            hasWild = true;
        else
            last = sign;
    }
    if (last == FREE_SPINS) return "spin_win_freespin";
    if (last == SCATTER) return "spin_win_scatter";
    // Lines with a wild sign have the sound "sign9", although the wild sign is number 10.
    return "sign" + std::to_string(hasWild || last == 0 ? 9 : last);
}

}  // namespace slots
