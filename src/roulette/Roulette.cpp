/*
 * Runs a roulette round by connecting the server's messages, the table, the wheel and the controls
 * through events and the shared config. The game is built when SET_MIN_MAX_BET arrives. SPIN sends
 * the bets through onSpin, and the wheel is started when SPIN_CONFIRM reaches onSpinConfirm. The
 * wheel reports UPDATE_STATS, which records the number after a delay, and SHOW_RESULT, which shows
 * the winnings and offers another spin with the same bets. Table::CLEARALL, failed or postponed
 * bets and the clear button lead back to startBetting. Rebet and double add undo steps, which are
 * dropped when a spin starts.
 */
#include "roulette/Roulette.h"

#include "core/Logger.h"
#include "widgets/FontFactory.h"
#include "widgets/QuadButton.h"

namespace roulette {

namespace {

constexpr double SMALL_TABLE_SCALE = 0.9, SWITCH_SECONDS = 0.5;
/// The x offset of the chip selection while it is off-screen.
constexpr double OFF_SCREEN_X = 1100;

}  // namespace

void Roulette::initMessageHandler(std::shared_ptr<RouletteMessageHandler> given) {
    handler = std::move(given);
    handler->on(RouletteMessageHandler::UPDATE_BALANCE, this, [this](const ChipType& balance) {
        config.balance = balance;
        // A balance can arrive before buildGame has created the controls. It is kept in config,
        // and buildGame shows it later.
        if (controls) controls->updateBalance();
    });
    handler->on(RouletteMessageHandler::SET_MIN_MAX_BET, this, &Roulette::buildGame);
}

// ---------------------------------------------------------------- construction

void Roulette::buildGame() {
    const auto& layout = config.layout;
    add<Image>(config.assetMgr->texture("TovraRoulettePhoneBoardLayout"))->setTouchable(false);
    wheel = add<Wheel>(config);
    wheel->moveTo(layout.wheel.x, layout.wheel.y);
    wheel->setScale(1.2);
    const auto limits =
        add<TextField>(90, 60, "Min: " + config.minBet.clientString() + "\nMax: " + config.maxBet.clientString(),
                       FontFactory::getFont(SSFonts::ARIALBOLD14));
    limits->setAlign(HorizontalAlign::LEFT);
    limits->moveTo(layout.rules.x - 13, layout.rules.y + 10);
    addTable();
    controls = add<Controls>(config);
    controls->controlsChips->setX(OFF_SCREEN_X);
    controls->controlsChips->setVisible(false);
    statsDisplay = add<StatsDisplay>(config);
    historyPanel = add<HistoryPanel>(config);

    controls->updateBalance();
    controls->updateTotalBet();
    controls->updateTotalWin();
    // This and the next call need finished parts: setStatus writes to statsDisplay, and
    // listenToTable passes controls as the owner of two listeners.
    setStatus(RouletteConfig::PLACE_BET_MESSAGE);
    listenToTable();
    listenToControls();
}

void Roulette::addTable() {
    const auto& layout = config.layout;
    table = add<Table>(config);
    table->moveTo(layout.table.x, layout.table.y);
    table->setScale(SMALL_TABLE_SCALE);
    minimize = add<TextureButton>(config.assetMgr->texture("minimize"));
    minimize->moveTo(1015, 126);
    minimize->setVisible(false);
    tableButton = add<QuadButton>(table->width(), table->height());
    tableButton->button->setAlpha(0);
    // The layout gives the centre, so half the table's size is subtracted: a size of 400 by 200 at
    // 845, 280 would start at 645, 180.
    tableButton->moveTo(layout.tableButton.x - table->width() / 2, layout.tableButton.y - table->height() / 2);
    tapToBet = add<TextureButton>(config.assetMgr->texture("TapToBet"));
    tapToBet->setScale(1);
    tapToBet->disabledAlpha = 0.4;
    tapToBet->moveTo(845, 135);
}

void Roulette::listenToTable() {
    handler->on(RouletteMessageHandler::BET_ACK, this, [this](const Bet& bet) {
        Logger::log("Roulette.onBetAck");
        table->updateStack(bet);
    });
    handler->on(RouletteMessageHandler::BET_FAILED, this, [this] {
        table->clearAll();
        returnToBetting();
    });
    // Unlike the listener for BET_FAILED, this one doesn't clear the table before betting resumes.
    handler->on(RouletteMessageHandler::BETS_POSTPONED, this, &Roulette::returnToBetting);
    handler->on(RouletteMessageHandler::SPIN_CONFIRM, this, &Roulette::onSpinConfirm);
    wheel->on(Wheel::UPDATE_STATS, this, &Roulette::onLanded);
    wheel->on(Wheel::SHOW_RESULT, this, &Roulette::onShowResult);
    table->on(Table::CLEARALL, this, &Roulette::startBetting);
    table->on(Table::UPDATE_TOTAL_BET, controls.get(), &Controls::updateTotalBet);
    table->on(Table::UPDATE_CONTROLS, controls.get(), &Controls::modifyDisplayedControls);
}

void Roulette::listenToControls() {
    controls->on(Controls::SPIN, this, &Roulette::onSpin);
    controls->on(Controls::REBET, this, &Roulette::onRebet);
    controls->on(Controls::REBET_SPIN, this, &Roulette::onRebetSpin);
    controls->on(Controls::DOUBLE_BET, this, &Roulette::onDouble);
    controls->on(Controls::UNDO, this, &Roulette::onUndo);
    controls->on(Controls::CLEARALLCHIPS, this, &Roulette::onClearAll);
    controls->on(Controls::SETTINGS, this, [this] {
        if (!config.isSpinning) controls->panelOptions->toggleOptions();
        statsDisplay->hide();
    });
    statsDisplay->on(StatsDisplay::HIDE_PANELS, this, [this] { controls->panelOptions->hide(); });
    minimize->on(BaseAsset::CLICKED, this, &Roulette::showWheel);
    tableButton->on(BaseAsset::CLICKED, this, &Roulette::showTable);
    tapToBet->on(BaseAsset::CLICKED, this, &Roulette::showTable);
}

// ---------------------------------------------------------------- switching between table and wheel

void Roulette::closePanels() {
    statsDisplay->hide();
    controls->panelOptions->hide();
}

void Roulette::showTable() {
    if (config.isSpinning) return;
    closePanels();
    wheel->setVisible(false);
    minimize->setVisible(true);
    tableButton->setVisible(false);
    tapToBet->setVisible(false);
    // The table grows under the finger: ignore a second tap, which would place a chip.
    table->setTouchable(false);
    tween(*table, SWITCH_SECONDS).moveTo(110, 100).scale(1.4).ease(circularOut).then(this, [this] {
        table->setTouchable(true);
    });
    controls->controlsChips->setVisible(true);
    controls->controlsChips->setTouchable(true);
    tween(*controls->controlsChips, SWITCH_SECONDS).x(0).ease(circularOut);
}

void Roulette::showWheel() {
    closePanels();
    wheel->setVisible(true);
    minimize->setVisible(false);
    tableButton->setVisible(true);
    tween(*table, SWITCH_SECONDS)
        .moveTo(config.layout.table.x, config.layout.table.y)
        .scale(SMALL_TABLE_SCALE)
        .ease(circularOut);
    // Stops chips from being chosen while the rack slides out. The rack is hidden, and tapToBet
    // returns, only once the slide has ended.
    controls->controlsChips->setTouchable(false);
    tween(*controls->controlsChips, SWITCH_SECONDS).x(OFF_SCREEN_X).ease(circularOut).then(this, [this] {
        controls->controlsChips->setVisible(false);
        tapToBet->setVisible(true);
    });
}

// ---------------------------------------------------------------- actions of the player

void Roulette::onSpin() {
    if (config.isSpinning || config.totalBet.value() == 0) return;
    showWheel();
    // Set before the bets are sent, so a second tap returns at the check above and showTable
    // refuses to open the table.
    config.isSpinning = true;
    config.actionList.clear();
    config.winAmount.reset();
    statsDisplay->setEnabled(false);
    tapToBet->setEnabled(false);
    controls->hideAllButtons();
    table->hideResult();
    setStatus(RouletteConfig::SPINNING_THE_WHEEL);
    handler->sendRouletteBets(table->getBets());
}

void Roulette::onRebet() {
    if (config.rebetBets.empty()) return;
    // Taking the list out also empties it, so a second call returns at the check above.
    const std::vector<Bet> bets = std::exchange(config.rebetBets, {});
    table->clearAll();
    for (const Bet& bet : bets) table->updateStack(bet);
    // The earlier bets are left empty, because onUndo reverses a rebet by moving the table's bets
    // back to rebetBets.
    config.actionList.push_back({UndoStep::REBET, {}});
    controls->modifyDisplayedControls();
}

void Roulette::onRebetSpin() {
    wheel->resetAllForNewSpin();
    table->dispatchClearAll();
    // onSpin ignores a total of zero, so the bets have to be back on the table before it runs.
    onRebet();
    onSpin();
}

void Roulette::onDouble() {
    // Copied before doubling, since undo restores exactly this list. If doubling is refused, no
    // undo step is recorded.
    std::vector<Bet> before = table->getBets();
    if (!table->doubleBets()) return;
    config.actionList.push_back({UndoStep::DOUBLE_BET, std::move(before)});
    table->hideResult();
    setStatus(RouletteConfig::DOUBLE_MESSAGE);
    controls->modifyDisplayedControls();
}

void Roulette::onUndo() {
    // In the order of UndoStep::Action, which serves as the index: DOUBLE_BET is 1 and gives
    // UNDO_DOUBLE.
    constexpr const char* TEXTS[] = {RouletteConfig::BET_REMOVED, RouletteConfig::UNDO_DOUBLE,
                                     RouletteConfig::ALL_BETS_REMOVED};
    if (config.actionList.empty()) return;
    const UndoStep step = std::move(config.actionList.back());
    config.actionList.pop_back();
    if (step.action == UndoStep::REBET) {
        // Saved before clearing, so the rebet button can offer the same bets again.
        config.rebetBets = table->getBets();
        table->clearAll();
    } else {
        table->setBets(step.before);
    }
    setStatus(TEXTS[step.action]);
    controls->modifyDisplayedControls();
    // Reset only after the buttons were updated, because that update uses the flag to keep rebet
    // hidden.
    config.didRebuy = false;
}

void Roulette::onClearAll() {
    // Read before the table is cleared. startBetting then updates the buttons, which can offer
    // these bets as a rebet.
    config.rebetBets = table->getBets();
    table->clearAll();
    startBetting();
}

// ---------------------------------------------------------------- steps of a round

/// Ends the wait for a spin.
void Roulette::returnToBetting() {
    // Has to come first: modifyDisplayedControls, called by startBetting, leaves all buttons
    // hidden while the flag is set.
    config.isSpinning = false;
    startBetting();
}

void Roulette::onSpinConfirm() {
    setStatus(RouletteConfig::SPINNING_THE_WHEEL);
    controls->hideAllButtons();
    // The stake is deducted at the confirmation, not at the tap on SPIN. A total of 30 turns a
    // balance of 100 into 70.
    if (config.balance) config.balance->subtract(config.totalBet);
    controls->updateBalance();
    wheel->spin();
}

void Roulette::onLanded() {
    constexpr double SECONDS = 3.1;
    // The number is captured now, because config.result could change during the 3.1 seconds.
    delayedCall(SECONDS, this, [this, number = config.result] {
        historyPanel->addResult(number);
        statsDisplay->updateStats();
    });
}

void Roulette::onShowResult() {
    controls->updateBalance();
    handler->SendStandByMsg();
    handler->sendStandbyOff(handler->seat);
    table->showResult();
    controls->showRebetSpin();
    controls->updateTotalWin();
    setStatus(config.winAmount.value() > 0 ? "You won " + config.winAmount.clientString() + "!"
                                           : RouletteConfig::PLACE_BET_MESSAGE);
}

void Roulette::startBetting() {
    // Emptied before the buttons are updated, which hides undo: earlier steps no longer apply once
    // betting starts afresh.
    config.actionList.clear();
    config.winAmount.reset();
    // The winnings may have arrived after the result was shown.
    controls->updateBalance();
    controls->updateTotalWin();
    controls->modifyDisplayedControls();
    config.didRebuy = false;
    table->hideResult();
    statsDisplay->setEnabled(true);
    tapToBet->setEnabled(true);
    setStatus(RouletteConfig::PLACE_BET_MESSAGE);
}

}  // namespace roulette
