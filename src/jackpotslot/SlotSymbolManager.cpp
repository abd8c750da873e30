/*
 * Adds this game's sounds, music levels and win animations to the spinning reels. The base class
 * calls the `on...` hooks during a spin, and holds the cells and the result that
 * `showWinningLines` plays on `winAnimation`. Each line has a start and an end callback, spaced by
 * the same `WinTimes` as in `PaylineManager`, so the symbols and the line tabs keep in step if
 * both are started together. Highlights for free spins and the bonus wheel work directly on the
 * cells, without the timeline.
 */
#include "jackpotslot/SlotSymbolManager.h"

#include "core/Logger.h"
#include "core/SoundManager.h"
#include "jackpotslot/Parts.h"

namespace jackpotslot {

namespace {

constexpr int FREE_SPINS = 9, WILD = 10, WHEEL_BONUS = 11;
constexpr Point BACKGROUND{157, 71}, RAILS{153, 71};

void fadeMusic(double ambience, double music) {
    SoundManager::getInstance().fadeSound("bg_ambient", ambience);
    SoundManager::getInstance().fadeSound("bg_music", music);
}

// The sign's number is part of the sound's name: WILD plays "sign10".
std::string soundOf(int sign) { return "sign" + std::to_string(sign); }

}  // namespace

// Called while the base class is being initialised, so it takes all it needs from `config` and
// nothing from the reels.
ReelLook reelLookOf(const JackpotSlotMachineConfig& config) {
    const auto& [start, spacing] = std::pair(config.layout.symbolStart, config.layout.symbolSpacing);
    return {.symbols = config.textureManager.slotSymbols,
            .symbolFrameRate = 15,
            .cells = {start.x, start.y, spacing.x, spacing.y},
            .blurredReels = config.textureManager.blurredReels,
            .strip = {157, 75, spacing.x, 366}};
}

void SlotSymbolManager::build() {
    addImage(*this, config.textureManager.symbols_bg, BACKGROUND);
    // The order of these calls is the drawing order: the reels cover the background, and the rails
    // cover the reels.
    SpinningReels::build();
    addImage(*this, config.textureManager.symbolRails, RAILS);
}

// ---------------------------------------------------------------- spins

void SlotSymbolManager::onSpinStarted() {
    SoundManager::getInstance().playSound("spinning_loop", 1, 0, 1, false);
    // Lowers the music during the spin. `onReelStopped` brings it back after the last reel.
    fadeMusic(0.2, 0.5);
}

void SlotSymbolManager::onReelStopped(int reel) {
    playSound("spin_end" + std::to_string(reel + 1));
    // Reels count from 0 and sounds from 1, so reel 0 plays "spin_end1".
    if (reel == REELS - 1) winAnimation.alwaysAfter(0.1, this, [] { fadeMusic(1, 1); });
}

void SlotSymbolManager::onAllStoppedAtOnce() { playSound("spin_end"); }

// ---------------------------------------------------------------- wins

void SlotSymbolManager::showWinningLines() {
    // Resets the flag at once, so that another call for the same spin does nothing.
    if (!std::exchange(hasWon, false)) return;
    double time = 0;
    for (const WinningLineData& line : winningLines) {
        // The callbacks copy the line, because the list is cleared at the end of this method.
        winAnimation.after(time, this, [this, line] { showLine(line); });
        winAnimation.after(time + WinTimes::LINE_OFF, this, [this, line] { endLine(line); });
        time += WinTimes::LINE;
    }
    if (winningLines.empty()) time += WinTimes::LINE;
    winAnimation.after(time + WinTimes::END, this, &SlotSymbolManager::stopWinningLines);
    winningLines.clear();
}

void SlotSymbolManager::showLine(const WinningLineData& line) {
    const std::vector<int> winning = config.table.cellsOf(line);
    // Without cells, the reels stay bright, and there is no last cell to choose the sound by.
    if (winning.empty()) return;
    // Dims everything first, then brightens the winning cells, so that only they stand out.
    dimAllSymbols();
    bool hasWild = false;
    for (const int number : winning) {
        const auto& cell = cells[size_t(number)];
        cell->playSymbolAnimation();
        cell->setDimmed(false);
        hasWild |= cell->sign() == WILD;
    }
    // A wild decides the sound wherever it is in the line: signs 3, 10, 3 play "sign10", and 3, 3,
    // 3 play "sign3".
    playSound(soundOf(hasWild ? WILD : cells[size_t(winning.back())]->sign()));
}

void SlotSymbolManager::endLine(const WinningLineData& line) {
    undimAllSymbols();
    for (const int cell : config.table.cellsOf(line)) cells[size_t(cell)]->stopSymbolAnimation();
}

void SlotSymbolManager::stopWinningLines() {
    // Drops the pending callbacks first; otherwise a later line could dim the reels again.
    winAnimation.clear();
    undimAllSymbols();
    for (const auto& cell : cells) cell->stopSymbolAnimation();
}

// ---------------------------------------------------------------- highlights

void SlotSymbolManager::setDimmed(bool dimmed) {
    for (const auto& cell : cells) cell->setDimmed(dimmed);
}

// If no cell has the sign, all cells are dimmed and the result is empty, but the sound still
// plays.
std::vector<Point> SlotSymbolManager::highlight(int sign, bool animate) {
    std::vector<Point> places;
    for (const auto& cell : cells) {
        const bool isMatch = cell->sign() == sign;
        cell->setDimmed(!isMatch);
        if (!isMatch) continue;
        if (animate) cell->playSymbolAnimation();
        places.push_back({cell->x(), cell->y()});
    }
    playSound(soundOf(sign));
    return places;
}

std::vector<Point> SlotSymbolManager::highlightFreeSpinSymbols(bool animate) { return highlight(FREE_SPINS, animate); }

std::vector<Point> SlotSymbolManager::highlightBonusSymbols() {
    Logger::log("highlightBonusSymbols()");
    return highlight(WHEEL_BONUS, true);
}

void SlotSymbolManager::stopHighlightBonusSymbols() {
    // Covers both kinds of highlight, whichever was shown. Other symbols keep their dimming until
    // `undimAllSymbols`.
    for (const auto& cell : cells)
        if (cell->sign() == FREE_SPINS || cell->sign() == WHEEL_BONUS) {
            cell->stopSymbolAnimation();
            cell->setDimmed(false);
        }
}

}  // namespace jackpotslot
