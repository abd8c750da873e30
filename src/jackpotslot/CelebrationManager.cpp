/*
 * Shows what a spin has won, lets the player pick free spins, and runs the series of them. For
 * each spin setWinData() has to come first, because showCelebrationAnimation() takes the amount
 * and the level from it and later dispatches CELEBRATION_COMPLETE. An award goes from
 * showScatterFreeSpinWin() through up to two picks to the start screen, and the start button leads
 * to FREE_SPINS_START. The series member keeps the state of the free spins, and tally the total
 * shown. Celebrations, picks and events of the series have separate timelines, so each can be
 * cleared without the others.
 */
#include "jackpotslot/CelebrationManager.h"

#include <random>

#include "core/Logger.h"
#include "core/SoundManager.h"
#include "jackpotslot/SlotSymbolManager.h"

namespace jackpotslot {

namespace {

// COUNT_SECONDS is shorter than BIG_WIN_SECONDS, so the full amount stays for half a second before
// the popup closes.
constexpr double BIG_WIN_SECONDS = 3, SMALL_WIN_SECONDS = 0.1, COUNT_SECONDS = 2.5;
constexpr size_t MIN_SYMBOLS = 3;
/// Seconds after the tap on an option: the choice is revealed, the others shrink, and the others are revealed.
constexpr double REVEAL_CHOICE_DELAY = 0.4, SHRINK_OTHERS_DELAY = 1.1, REVEAL_OTHERS_DELAY = 1.6;

constexpr Point BANNER{512, 502}, START_SCREEN{512, 242}, START_BUTTON{512, 522}, BIG_WIN{512, 264};

}  // namespace

// ---------------------------------------------------------------- layout

void CelebrationManager::build() {
    const auto& textures = config.textureManager;
    freeSpinBanner = addCentred(*this, textures.pickFreeSpinBanner, BANNER);
    multiplierBanner = addCentred(*this, textures.pickMultSpinBanner, BANNER);
    for (const auto& banner : {freeSpinBanner, multiplierBanner}) {
        // Keeps the horizontal pivot, but puts the top edge at the banner's position instead of
        // its centre.
        banner->setPivot(banner->pivotX(), 0);
        banner->setVisible(false);
    }
    addTally();
    for (auto& option : options) {
        option = add<FreeSpinOption>(config);
        option->setVisible(false);
        // Each option hands over itself, so one method serves all of them and both picks.
        option->on(FreeSpinOption::BUTTON_CLICK, this, [this, tapped = option.get()] { onChoice(*tapped); });
    }
    startScreen = add<FreeSpinStartScreen>(config);
    startScreen->moveTo(START_SCREEN.x, START_SCREEN.y);
    startScreen->setTouchable(false);
    startScreen->setVisible(false);
    btnStart = add<JackpotSlotMachineButton>(textures.startFreeSpinBtnTextures);
    btnStart->moveTo(START_BUTTON.x, START_BUTTON.y);
    btnStart->setVisible(false);
    btnStart->on(BaseAsset::CLICKED, this, &CelebrationManager::onStartFreeSpins);
    addPopup();
}

void CelebrationManager::addTally() {
    const auto& textures = config.textureManager;
    const auto& fonts = config.fontManager;
    // Stores the new sprite in clip and returns its text field.
    const auto addClip = [&](const TexturePtr& background, const SSFonts& font, double x,
                             std::shared_ptr<Sprite>& clip) {
        clip = add<Sprite>();
        clip->moveTo(x, 524);
        addCentred(*clip, background);
        addCentred(*clip, textures.btnValue_bg_large, {0, 14});
        return addText(*clip, {-52, 0, 104, 32}, font);
    };
    txtSpinsLeft = addClip(textures.freeSpinsLeft_bg, fonts.fontFreeSpinsLeft, 616, freeSpinsLeft_mc);
    txtMultiplier = addClip(textures.freeSpinMultiplier_bg, fonts.fontFreeSpinsMult, 775, freeSpinsMultiplier_mc);
    txtTotalWin = addClip(textures.freeSpinTotalWin_bg, fonts.fontFreeSpinsTotal, 929, freeSpinsTotalWin_mc);
    txtTotalWin->setAutoScale(true);
}

void CelebrationManager::addPopup() {
    const SSFonts& font = config.fontManager.fontYouWin;
    bigWin = add<Sprite>();
    bigWin->moveTo(BIG_WIN.x, BIG_WIN.y);
    bigWin->setTouchable(false);
    // The same state as after hideWin(), so the first popup grows like the later ones.
    bigWin->setScale(0.1);
    bigWin->setAlpha(0);
    addCentred(*bigWin, config.textureManager.bigWin_bg);
    // An amount of 0 shows no text, so the popup is empty until counting starts.
    txtBigWin = bigWin->add<CountingText>(480, font.size * 1.5, font, [this](double amount) {
        return amount > 0 ? config.decimals(amount, lastWin) : "";
    });
    txtBigWin->setAlpha(0.8);
    txtBigWin->centerPivot();
    txtBigWin->setY(25);
}

void CelebrationManager::setTallyVisible(bool visible) {
    for (const auto& clip : {freeSpinsLeft_mc, freeSpinsMultiplier_mc, freeSpinsTotalWin_mc}) clip->setVisible(visible);
}

// ---------------------------------------------------------------- wins

void CelebrationManager::setWinData(const SpinResult& result) {
    Logger::log("CelebrationManager.setWinData");
    lastWin = result.totalChipsWon;
    newCelebrationValue = result.congratsLevel;
    // The previous win is now final: reset() takes back only what has been added since.
    lastAdded = 0;
    for (const WinningScatterData& scatter : result.winningScatters) {
        if (scatter.freeSpins > 0) {
            // The award is stored before listeners hear of it.
            setFreeSpinsAnimation(scatter);
            dispatch(WIN_FREESPINS, scatter);
        }
        if (scatter.signs > 0) dispatch(WIN_SCATTER, scatter);
    }
}

void CelebrationManager::showCelebrationAnimation() {
    Logger::log("CelebrationManager.showCelebrationAnimation " + std::to_string(newCelebrationValue));
    addToTally(lastWin);
    const bool isBig = newCelebrationValue > 1 && lastWin.value() > 0;
    // A second call without new data then shows no popup.
    newCelebrationValue = 0;
    if (isBig) showWin();
    // The event follows even without a win, because the machine waits for it.
    celebration.alwaysAfter(isBig ? BIG_WIN_SECONDS : SMALL_WIN_SECONDS, this, [this, isBig] {
        if (isBig) hideWin();
        dispatch(CELEBRATION_COMPLETE);
    });
}

void CelebrationManager::showWin() {
    config.showMessage("BIG WIN!");
    playSound("small_win");
    txtBigWin->setAmount(0);
    txtBigWin->countTo(lastWin.value(), COUNT_SECONDS);
    tween(*bigWin, 0.2).scale(1).alpha(1).ease(backOut);
}

/// Doesn't cancel `CELEBRATION_COMPLETE`, because the machine waits for it.
void CelebrationManager::hideWin() {
    seriesEvents.clear();
    tween(*bigWin, 0.5).scale(0.1).alpha(0).ease(backIn);
}

void CelebrationManager::addToTally(const ChipType& win) {
    // Remembered so that reset() can undo it: with 500 in the tally, a win of 200 gives 700, and a
    // reset goes back to 500.
    lastAdded = win.value();
    tally += lastAdded;
    txtTotalWin->setText(ChipType(tally, win.currency()).clientString());
}

// ---------------------------------------------------------------- picking free spins

void CelebrationManager::setFreeSpinsAnimation(const WinningScatterData& scatter) {
    Logger::log("CelebrationManager.setFreeSpinsAnimation " + std::to_string(scatter.freeSpins) + " x " +
                std::to_string(scatter.spinsMultiplier));
    award = scatter;
    series.win({scatter.freeSpins, scatter.spinsMultiplier});
}

void CelebrationManager::showScatterFreeSpinWin(SlotSymbolManager& symbols) {
    if (!series.hasAward()) return;
    const std::vector<Point> places = symbols.highlightFreeSpinSymbols(false);
    // With fewer than three symbols to pick from, the award is shown without a pick.
    if (places.size() < MIN_SYMBOLS) return showFreeSpinsWon();
    // There may be more symbols than option objects.
    optionCount = std::min(places.size(), options.size());
    for (size_t i = 0; i < optionCount; ++i) {
        options[i]->moveTo(places[i].x, places[i].y);
        options[i]->setVisible(true);
    }
    beginPickFreeSpins();
}

void CelebrationManager::beginPickFreeSpins() {
    freeSpinBanner->setVisible(true);
    config.showMessage("PICK ONE SYMBOL TO REVEAL FREE SPINS!");
    // Without a choice of multipliers the second pick is skipped. The 3 is the time to read the
    // result, so the next step follows 1.6 + 3 = 4.6 seconds after the tap.
    begin({FreeSpinOption::PRIZE_TYPE_FREE_SPINS, "", award.freeSpins, award.freeSpinsOptions, 3,
           award.multiplierOptions.empty() ? &CelebrationManager::showFreeSpinsWon
                                           : &CelebrationManager::beginPickMultiplier});
}

void CelebrationManager::beginPickMultiplier() {
    freeSpinBanner->setVisible(false);
    multiplierBanner->setVisible(true);
    config.showMessage("PICK ANOTHER SYMBOL FOR THE MULTIPLIER!");
    begin({FreeSpinOption::PRIZE_TYPE_MULTIPLIER, "x", award.spinsMultiplier, award.multiplierOptions, 2,
           &CelebrationManager::showFreeSpinsWon});
}

void CelebrationManager::begin(Pick next) {
    pick = std::move(next);
    // onChoice() accepts a tap only while this is null.
    chosen = nullptr;
    for (size_t i = 0; i < optionCount; ++i) options[i]->offer(pick.type);
}

std::vector<FreeSpinOption*> CelebrationManager::others() const {
    std::vector<FreeSpinOption*> found;
    for (size_t i = 0; i < optionCount; ++i)
        if (options[i].get() != chosen) found.push_back(options[i].get());
    return found;
}

/// Every option reveals the same value, which the server has already decided.
void CelebrationManager::onChoice(FreeSpinOption& option) {
    // Ignores further taps until begin() offers the next pick.
    if (chosen) return;
    // Must be set before others() is called, which leaves it out.
    chosen = &option;
    config.showMessage(" ");
    for (FreeSpinOption* other : others()) other->setEnabled(false);
    tween(*chosen->textContainer_mc, REVEAL_CHOICE_DELAY).scale(0);
    picking.after(REVEAL_CHOICE_DELAY, this, &CelebrationManager::revealChosen);
    // Takes until 1.1 + 0.3 = 1.4 seconds after the tap, so the old texts are gone before new ones
    // are set at 1.6.
    picking.after(SHRINK_OTHERS_DELAY, this, [this] {
        for (FreeSpinOption* other : others()) tween(*other->textContainer_mc, 0.3).scale(0);
    });
    picking.after(REVEAL_OTHERS_DELAY, this, &CelebrationManager::revealOthers);
    picking.after(REVEAL_OTHERS_DELAY + pick.secondsToRead, this, pick.next);
}

void CelebrationManager::revealChosen() {
    // The text is replaced while its scale is 0, so the change can't be seen.
    chosen->reveal(pick.sign + std::to_string(pick.won));
    tween(*chosen->textContainer_mc, 0.5).scale(1).ease(bounceOut);
}

void CelebrationManager::revealOthers() {
    static std::mt19937 randomEngine{std::random_device()()};
    std::vector<int> offers = pick.offers;
    // Only one copy of the value won is removed. With offers 5, 10, 10 and 10 won, the others show
    // 5 and 10 in random order.
    if (const auto won = std::ranges::find(offers, pick.won); won != offers.end()) offers.erase(won);
    std::ranges::shuffle(offers, randomEngine);
    for (FreeSpinOption* other : others()) {
        // Options left over when the values run out stay blank.
        other->reveal(offers.empty() ? "" : pick.sign + std::to_string(offers.back()));
        if (!offers.empty()) offers.pop_back();
        tween(*other->textContainer_mc, 0.4).scale(1).ease(bounceOut);
    }
}

void CelebrationManager::endPick() {
    picking.clear();
    freeSpinBanner->setVisible(false);
    multiplierBanner->setVisible(false);
    for (const auto& option : options) {
        // A tween still running would change the text of an option that's offered again.
        cancelAll(option->textContainer_mc.get());
        option->setVisible(false);
    }
    optionCount = 0;
    chosen = nullptr;
}

void CelebrationManager::showFreeSpinsWon() {
    // Must come before the start screen is scheduled below, because it clears the same timeline.
    endPick();
    const FreeSpinSeries::Award won = series.collectAward();
    const std::string times = "x" + std::to_string(won.multiplier);
    startScreen->freeSpinsText->setText(std::to_string(won.spins));
    startScreen->multiplierText->setText(times);
    txtMultiplier->setText(times);
    txtSpinsLeft->setText(std::to_string(series.left()));
    picking.after(1, this, &CelebrationManager::showFreeSpinsStartScreen);
}

void CelebrationManager::showFreeSpinsStartScreen() {
    Logger::log("CelebrationManager.showFreeSpinsStartScreen");
    startScreen->setVisible(true);
    startScreen->setScale(0);
    startScreen->setAlpha(0);
    tween(*startScreen, 0.5).scale(1).alpha(1).ease(quadIn);
    btnStart->setVisible(true);
    config.showMessage("GOOD LUCK!");
}

void CelebrationManager::onStartFreeSpins() {
    Logger::log("CelebrationManager.onStartFreeSpins");
    btnStart->setVisible(false);
    config.showMessage(" ");
    // Only a newly won series starts from zero; in other states the tally goes on. The state must
    // be read before begin(), which may change it.
    if (series.state() == FreeSpinSeries::State::WON) {
        tally = lastAdded = 0;
        txtTotalWin->setText("$0");
    }
    series.begin();
    tween(*startScreen, 0.5).scale(0).alpha(0).then(this, [this] { startScreen->setVisible(false); });
    // Half a second after the start screen has gone.
    seriesEvents.after(1, this, [this] { dispatch(FREE_SPINS_START); });
}

// ---------------------------------------------------------------- series of free spins

void CelebrationManager::updateFreeSpin(int left) {
    // The player has rejoined during a series of free spins. Its earlier wins and its multiplier are unknown.
    if (series.state() == FreeSpinSeries::State::NONE) {
        tally = 0;
        txtTotalWin->setText("$0");
        txtMultiplier->setText("");
    }
    series.update(left);
    txtSpinsLeft->setText(std::to_string(series.left()));
}

void CelebrationManager::showFreeSpinsCompleteScreen() {
    config.showMessage(" ");
    seriesEvents.after(3, this, [this] {
        // Ends the series before the event, so listeners find it over.
        series.end();
        dispatch(FREE_SPINS_COMPLETE);
    });
}

void CelebrationManager::reset() {
    endPick();
    celebration.clearAll();
    // Also clears seriesEvents, so a start or an end of the series that's still waiting isn't
    // dispatched.
    hideWin();
    tween(*startScreen, 0.1).scale(0).alpha(0).then(this, [this] { startScreen->setVisible(false); });
    btnStart->setVisible(false);
    config.showMessage("");
    newCelebrationValue = 0;
    // exchange() sets lastAdded to 0, so a second reset doesn't subtract the same win again.
    tally -= std::exchange(lastAdded, 0);
    txtTotalWin->setText(ChipType(tally, lastWin.currency()).clientString());
    series.reset();
    // Must follow series.reset(), or it would show the old count.
    txtSpinsLeft->setText(std::to_string(series.left()));
}

}  // namespace jackpotslot
