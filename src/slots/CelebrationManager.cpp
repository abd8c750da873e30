/*
 * Shows what a spin has won, and the screens around a series of free spins. `setWinData` stores a
 * result; `showWin`, `showCelebrationAnimation` and `showScatterFreeSpinWin` then present parts of
 * it and call `complete` when the machine may go on. The start and complete screens report through
 * events instead. Delayed steps are kept in three groups, `win`, `award` and `screen`, so that one
 * kind of display can be cancelled without the others. `series` tracks the free spins across
 * several results.
 */
#include "slots/CelebrationManager.h"

#include "core/Logger.h"
#include "core/SoundManager.h"

namespace slots {

void CelebrationManager::build() {
    const auto& textures = config.textureManager;
    const auto& fonts = config.fontManager;
    const auto& layout = config.layout;

    popupYouWin = add<SlotPopup>(textures.smallPopup, layout.rectYouWin);
    popupYouWin->addText(-35, fonts.fontYouWinLabel, "YOU WON");
    txtYouWin = popupYouWin->addText(20, fonts.fontYouWinValue);
    const Rectangle place{layout.posCelebration.x, layout.posCelebration.y};
    popupCelebrations = {add<SlotPopup>(textures.celebration1, place), add<SlotPopup>(textures.celebration2, place)};
    popupFreeSpins = add<SlotPopup>(textures.smallPopup, layout.rectScatterFreeSpinsWin);
    txtFreeSpins = popupFreeSpins->addText(0, fonts.fontFreeSpinsWin, "", 2);
    popupScatter = add<SlotPopup>(textures.smallPopup, layout.rectScatterFreeSpinsWin);
    txtScatter = popupScatter->addText(0, fonts.fontScatterWin, "", 2);

    popupStart = add<PopupFreeSpins>(config, textures.buttonFreeSpinsStart, fonts.fontFreeSpinsStart);
    popupTally = add<PopupFreeSpinsTally>(config);
    popupComplete = add<PopupFreeSpins>(config, textures.buttonFreeSpinsComplete, fonts.fontFreeSpinsComplete);
    // The cast requires every child added above to be a `SlotPopup`; a child of another type would
    // break this loop.
    for (size_t i = 0; i < childCount(); ++i) static_cast<SlotPopup*>(childAt(i))->hide(true);
}

void CelebrationManager::setWinData(const SpinResult& result) {
    totalTally = result.freeSpinWinsSoFar;
    // `totalSpins` takes this value only in `showWin`, so the count on the complete screen follows
    // the wins that were presented.
    newTotalSpins = result.freeSpinsSoFar;
    newWinValue = result.totalChipsWon;
    newCelebrationValue = result.congratsLevel;
    for (const WinningScatterData& scatter : result.winningScatters) {
        if (scatter.freeSpins > 0) {
            Logger::log("setFreeSpinsAnimation " + std::to_string(scatter.freeSpins) + " @ x " +
                        std::to_string(scatter.spinsMultiplier));
            // Only recorded here. The award is collected when its popup appears.
            series.win({scatter.freeSpins, scatter.spinsMultiplier});
        }
        if (scatter.signs > 0) {
            Logger::log("setScatterWinAnimation " + std::to_string(scatter.amount()));
            // The scatter pays a multiple of the stake: an amount of 5 at a stake of 0.20 gives
            // 1.00. A win of zero shows the title alone.
            const ChipType amount(double(scatter.amount()) * result.stake.value(), result.stake.currency());
            txtScatter->setText("SCATTER WIN" + (amount.value() > 0 ? "\n" + amount.clientString() : ""));
            show_scatter = true;
        }
    }
    show_win_popup = true;
}

// ---------------------------------------------------------------- wins

void CelebrationManager::showCelebrationAnimation() {
    // Used as an index: levels up to 2 select the first popup, and higher ones the second.
    const size_t bigger = newCelebrationValue > 2;
    // Cleared so that the same win isn't celebrated twice. The delayed step below uses its copy of
    // `bigger`.
    newCelebrationValue = 0;
    playSound(bigger ? "celebration2" : "celebration1");
    popupCelebrations[bigger]->show();
    screen.after(2, this, [this, bigger] {
        popupCelebrations[bigger]->hide();
        complete();
    });
}

void CelebrationManager::showScatterFreeSpinWin() {
    // If a spin won both, the first call shows the scatter win and the next call the free spins.
    // With neither, nothing happens and `complete` isn't called.
    if (show_scatter)
        showScatter();
    else if (series.hasAward())
        showFreeSpins();
}

void CelebrationManager::showScatter() {
    Logger::log("showScatter");
    show_scatter = false;
    clearAwards();
    award.after(0.5, this, [this] { popupScatter->show(); });
    award.after(2.5, this, [this] { popupScatter->hide(); });
    award.after(3, this, &CelebrationManager::complete);
}

void CelebrationManager::showFreeSpins() {
    Logger::log("showFreeSpins");
    clearAwards();
    // The award is collected only after this delay. If `clearAwards` cancels the step earlier, the
    // award stays in the series.
    award.after(0.5, this, &CelebrationManager::showFreeSpinsWon);
    award.after(2.5, this, [this] { popupFreeSpins->hide(); });
    award.after(3, this, &CelebrationManager::complete);
}

void CelebrationManager::showFreeSpinsWon() {
    const FreeSpinSeries::Award won = series.collectAward();
    const bool isNew = series.state() == FreeSpinSeries::State::WON;
    txtFreeSpins->setText("WIN " + std::to_string(won.spins) + (isNew ? "\nFREE SPINS!" : "\nMORE FREE SPINS!"));
    // More spins within a running series leave the start screen and the multiplier as they are.
    if (isNew) setSeriesTexts(won);
    popupFreeSpins->show();
}

/// Sets the texts for a new series of free spins. A multiplier is only mentioned above 1.
void CelebrationManager::setSeriesTexts(const FreeSpinSeries::Award& won) {
    const std::string spins = std::to_string(won.spins) + " FREE SPINS", times = std::to_string(won.multiplier);
    // Ten spins with a multiplier of 3 give five lines that end in "x3 MULTIPLIER". With a
    // multiplier of 1, three lines are spread around the middle, and the tally's line is emptied.
    if (won.multiplier > 1)
        popupStart->setLines({{-95, "CONGRATULATIONS!"},
                              {-45, "YOU JUST WON"},
                              {0, spins},
                              {40, "@"},
                              {80, "x" + times + " MULTIPLIER"}});
    else
        popupStart->setLines({{-50, "CONGRATULATIONS!"}, {0, "YOU JUST WON"}, {45, spins}});
    popupTally->setMultiplier(won.multiplier > 1 ? "ALL WINS MULTIPLIED BY x" + times : "");
}

void CelebrationManager::clearAwards() {
    // Pending steps go first, or one of them could show a popup again after it was hidden. A
    // pending `complete` is dropped as well.
    award.clear();
    popupScatter->hide();
    popupFreeSpins->hide();
}

void CelebrationManager::showWin() {
    popupTally->setScore(totalTally.clientString());
    totalSpins = newTotalSpins;
    show_win_popup = false;
    win.clear();
    if (newWinValue.value() > 0) {
        playSound("pay_out");
        txtYouWin->setText(newWinValue.clientString());
        win.after(0.2, this, [this] { popupYouWin->show(); });
        // The machine may go on after one second, while the popup stays for another.
        win.after(1, this, &CelebrationManager::complete);
        win.after(2, this, &CelebrationManager::hideWin);
    } else {
        // A spin without a win completes with a short delay too, so callers never get `complete`
        // during this call.
        win.after(0.1, this, &CelebrationManager::complete);
    }
    // A second call without new data shows no amount.
    newWinValue.reset();
}

void CelebrationManager::hideWin() {
    // Also cancels a `complete` that is still due, when called within the first second.
    win.clear();
    popupYouWin->hide();
}

void CelebrationManager::stopWinningLines() {
    hideWin();
    for (const auto& picture : popupCelebrations) picture->hide(true);
}

// ---------------------------------------------------------------- free spins

void CelebrationManager::updateFreeSpin(int left) {
    clearAwards();
    series.update(left);
}

void CelebrationManager::showFreeSpinsStartScreen() {
    clearAwards();
    // The series begins in this callback, not when the screen appears. The score and the count are
    // set to zero before the tally is shown, so nothing from an earlier series is visible.
    popupStart->activate([this] {
        series.begin();
        popupStart->hide();
        popupTally->setScore("0");
        totalSpins = 0;
        popupTally->show();
        screen.after(1, this, [this] { dispatch(FREE_SPINS_START); });
    });
    popupStart->show();
}

void CelebrationManager::showFreeSpinsCompleteScreen() {
    // Uses the count that `showWin` stored last, so the final spin's win must be presented before
    // this screen.
    popupComplete->setLines({{-95, "CONGRATULATIONS!"},
                             {-45, "YOU WON"},
                             {0, totalTally.clientString()},
                             {40, "IN"},
                             {80, std::to_string(totalSpins) + " FREE SPINS"}});
    popupTally->hide();
    popupComplete->activate([this] {
        series.end();
        popupComplete->hide();
        screen.after(1, this, [this] { dispatch(FREE_SPINS_COMPLETE); });
    });
    popupComplete->show();
}

void CelebrationManager::reset() {
    // Cancels a pending end of a celebration as well as `FREE_SPINS_START` and
    // `FREE_SPINS_COMPLETE`, so none of them arrives after the reset.
    screen.clear();
    clearAwards();
    stopWinningLines();
    popupStart->hide();
    popupComplete->hide();
    show_win_popup = show_scatter = false;
    newCelebrationValue = 0;
    // A replayed spin awards its free spins again.
    series.reset();
    // The tally stays visible if a series is still going on after the reset.
    if (series.state() == FreeSpinSeries::State::NONE) popupTally->hide();
}

}  // namespace slots
