/*
 * Runs the game: it connects the table, the controls and the server's messages and steers each
 * roll. The other server messages are handled only after the first SET_MIN_MAX_BET has built the
 * table. A tap goes through placeBet to the server, and the chips appear once it accepts. A roll
 * takes config.rollState from BETTING through REQUESTED, ROLLING, SHOWING_RESULT and CLEARED back
 * to BETTING, driven by onRoll, diceReceived, showResultWhenDone, clearRoll and
 * setTableReadyState. The timed steps of a roll sit in `steps`, which endRoll clears when a roll
 * is abandoned.
 */
#include "craps/Craps.h"

#include "core/Logger.h"
#include "core/SoundManager.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"
#include "shell/Rules.h"
#include "widgets/QuadButton.h"

namespace craps {

namespace {

// Indexed by the point minus 4, so 4 is entry 0 and 10 is entry 6. The entry for 7 just fills the
// gap, because isPointNumber excludes 7.
constexpr const char* POINT_CALLS[] = {
    "CRAPSThePointIs4_MALE", "CRAPSThePointis5_MALE", "CRAPSThePointis6_MALE",  "",
    "CRAPSThePointis8_MALE", "CRAPSThePointis9_MALE", "CRAPSThePointis10_MALE",
};

constexpr bool isPointNumber(int total) { return total >= 4 && total <= 10 && total != 7; }

}  // namespace

Craps::Craps(CrapsConfig& config) : config(config) {
    on(EXIT_DOOR, this, [this] { dispatch(CLOSE_CLICKED); });
    on(GET_CHIP_TOOLBAR_MSG, this, [this] { showStatus(CrapsConfig::CANNOT_WAGER_MORE); });
    on(CLEARALL, this, [this] {
        betMngr.clearAll();
        table->stacks->clearAll();
    });
}

void Craps::initMessageHandler(std::shared_ptr<CrapsMessageHandler> handler) {
    messages = std::move(handler);
    messages->on(CrapsMessageHandler::SET_MIN_MAX_BET, this, &Craps::onSetMinMaxBet);
}

/// Called after the table is built, because the handlers use it.
void Craps::listenToTable() {
    using Handler = CrapsMessageHandler;
    messages->on(Handler::UPDATE_BALANCE, this, &Craps::onUpdateBalance);
    messages->on(Handler::READY_FOR_BETTING, this, &Craps::setTableReadyState);
    messages->on(Handler::BET_WAS_ACCEPTED_BY_SERVER, this, &Craps::betWasAcceptedByServer);
    messages->on(Handler::BET_FAILED, this, &Craps::onBetFailed);
    messages->on(Handler::REMOVE_UNDONE_BETS, this, &Craps::undoBets);
    messages->on(Handler::FELT_CLEARED, this, [this] {
        // The total must be read before clearAll, after which it would be zero.
        config.balance->add(table->stacks->total());
        table->stacks->clearAll();
        showBalance();
    });
    messages->on(Handler::ROLL_OVERTAKEN, this, &Craps::settleRoll);
    messages->on(Handler::ROLL, this, &Craps::diceReceived);
    messages->on(Handler::UPDATE_BALANCE_AT_END_OF_ROLL, this, &Craps::showResultWhenDone);
    messages->on(Handler::RESET_ROLL, this, [this] {
        // The server may have returned bets before it refused the roll.
        if (!config.isShowingRoll()) setTableState();
        endRoll();
        controls_hud->updateMessage();
    });
    messages->on(Handler::LOSS_LIMIT_EXCEEDED_FROM_ALTERNATE_GAME, this, &Craps::removeRefusedBets);
    messages->on(Handler::SEAT_LOST, this, &Craps::onSeatLost);
    messages->on(Handler::WAITS_ENDED, this, [this] {
        // onRoll has blanked the status line. The state must be tested before endRoll, which
        // resets it to BETTING.
        if (config.rollState == RollState::REQUESTED) showStatus(CrapsConfig::PLACE_YOUR_BETS);
        endRoll();
    });
}

// ---------------------------------------------------------------- building the table

void Craps::onSetMinMaxBet() {
    // Later calls just refresh the limits and the chips. On the first call the order matters:
    // addResults uses the table, and setNewTotalBet needs the controls.
    if (!table) {
        addTable();
        addResults();
        controls_hud = add<Controls>(config);
        controls_hud->setY(config.layout.CONTROLS_Y);
        controls_hud->on(Controls::ROLL_START, this, [this] { messages->runAfterReply({this, &Craps::onRoll}); });
        controls_hud->on(Controls::UNDO, this, [this] {
            messages->runAfterReply({messages.get(), &CrapsMessageHandler::sendUndoRequest});
        });
        controls_hud->on(Controls::CLEARALLCHIPS, this, [this] {
            messages->runAfterReply({this, &Craps::onClearAllChips});
        });
        addButtons();
        setNewTotalBet();
        listenToTable();
    }
    maximum->setText(config.maxBet.clientString());
    minimum->setText(config.minBet.clientString());
    controls_hud->initChips();
}

void Craps::addTable() {
    table = add<Table>(config);
    // The chip is read at the moment of the tap, so config.currentChip must be set by then.
    table->on(Table::PLACE_CHIP_REQUEST, this, [this](const BetKind* bet) { placeBet(*bet, *config.currentChip); });
    table->on(Table::UPDATE_MESSAGE, this, [this] { controls_hud->updateMessage(); });
    table->stacks->on(ChipStacks::UPDATE_TOTAL_BET, this, &Craps::setNewTotalBet);
}

void Craps::addResults() {
    rollHistory = add<RollHistory>(config);
    rollHistory->moveTo(1065, 93);
    if (config.layout.hasFeltColors()) {
        const auto toggle = add<TextureButton>(config.textureManager.bg_toggle_btn);
        toggle->moveTo(30, 300);
        toggle->on(BaseAsset::CLICKED, table.get(), &Table::showNextFeltColor);
    }
    bigDiceMask = add<Image>(config.textureManager.big_dice_mask);
    bigDiceMask->moveTo(4, 437);
    bigDiceMask->setVisible(false);
    bigDiceMask->setTouchable(false);
    currentRollResults = add<CurrentRollResult>(config);
    currentRollResults->moveTo(21, 437);
}

void Craps::addButtons() {
    constexpr double EDGE = 36, UPPER_BAR = 63;
    const auto& pictures = config.textureManager;
    const double right = CrapsLayout::STAGE_WIDTH - EDGE;
    const auto close = add<TextureButton>(pictures.quit);
    close->moveTo(EDGE, EDGE);
    close->on(BaseAsset::CLICKED, this, [this] { dispatch(CLOSE_CLICKED); });

    panelOptions = add<OptionsPanel>(pictures.optionsPanel, 0, 45);
    panelOptions->moveTo(right - 20, UPPER_BAR);
    panelOptions->addSoundSwitch(pictures.audioToggle);
    panelOptions->addEntry(nullptr, "RULES", this, &Craps::showRules);
    panelOptions->setEnabled(true);
    const auto options = add<TextureButton>(pictures.options);
    options->moveTo(right, EDGE);
    options->on(BaseAsset::CLICKED, panelOptions.get(), &OptionsPanel::toggleOptions);

    for (auto [limit, y] : {std::pair(&maximum, 96), {&minimum, 114}}) {
        *limit = add<TextField>(58, 18, "", config.fontManager.fontMinMaxBet);
        (*limit)->shrinkToFit();
        (*limit)->setAlign(HorizontalAlign::LEFT);
        (*limit)->moveTo(969, y);
        (*limit)->setTouchable(false);
    }
    // The button is drawn on the table's background, so only add its hit area.
    const auto rules = add<QuadButton>(104, 35);
    rules->button->setAlpha(0);
    rules->setScale(1);
    // The offsets are half the size of the hit area, 104 / 2 and 35 / 2 rounded down, which gives
    // 903, 135.
    rules->moveTo(955 - 52, 152 - 17);
    rules->on(BaseAsset::CLICKED, this, &Craps::showRules);
}

void Craps::showRules() {
    playSound("CRAPSButtonPressRULESENTER");
    openRules("craps");
}

// ---------------------------------------------------------------- bets

void Craps::placeBet(const BetKind& bet, const ChipType& amount) {
    // The answer to the odds question also leads here, possibly after a roll has begun, so the
    // state is checked for each bet.
    if (!messages->canSendRequest() || config.rollState != RollState::BETTING) return;
    // Kept because the handler for the server's acceptance gets no bet: betWasAcceptedByServer
    // places whatever is pending.
    pendingBet = Placed{&bet, amount};
    if (const auto placed = betMngr.chipAdded(bet.name, amount, bet.place)) messages->sendCrapsBets(*placed);
}

void Craps::betWasAcceptedByServer() {
    if (!pendingBet) return;
    // Taken out at once, so a repeated acceptance adds no second chip.
    const Placed placed = *std::exchange(pendingBet, std::nullopt);
    table->stacks->placeChip(*placed.bet, placed.amount);
    playSound("CRAPSChips");
    onUpdateBalance(*config.balance);
}

void Craps::onBetFailed(const JSONCrapsBetFail& fail) {
    const BetFailure failure(fail);
    auto& dialogs = DialogManager::getInstance();
    // The server has answered, so nothing is pending any more, but the question below still needs
    // the bet.
    const auto refused = std::exchange(pendingBet, std::nullopt);
    MessageDialog dialog{.text = failure.dialog, .title = failure.title, .timeout = failure.seconds};
    if (failure.base && refused) {
        const ChipType base(*failure.base, refused->amount.currency());
        // Captures copies, because the player may answer after this method has returned. Yes sends
        // the same bet with the whole base amount, not the difference.
        dialog.onComplete = {this, [this, bet = refused->bet, base](int answer) {
                                 if (answer == Dialog::DLG_ACTION_YES) placeBet(*bet, base);
                             }};
        oddsQuestion = dialogs.showGpuQuestionDialog(dialog);
    } else if (!failure.dialog.empty()) {
        dialogs.showGpuMessageDialog(dialog);
    }
    if (failure.status) config.statusMessage = *failure.status;
    // Shows whatever config.statusMessage holds after 0.4 seconds, so a newer status set in
    // between wins.
    delayedCall(0.4, controls_hud.get(), &Controls::updateMessage);
}

void Craps::undoBets(const JSONCrapsBetUndoAck& ack) {
    const auto pattern = ack.Pattern();
    if (!pattern) {
        Logger::log("Undo Pattern Not Found.");
        return showStatus(CrapsConfig::NOTHING_TO_REMOVE);
    }
    const BetKind* const bet = DropzoneXML::find(*pattern, ack.Place.toInt());
    if (bet) table->stacks->removeChips(*bet, ack.Amount().value_or(ChipType()));
    // onClearAllChips has already set the status for clearing the felt, which must stay.
    if (!messages->isClearingFelt()) showStatus(CrapsConfig::REMOVED_LAST_CHIPS);
    showBalance();
    delayedCall(0.6, this, &Craps::validateControls);
}

/// Requests the removal of all bets, which also starts a new round.
void Craps::onClearAllChips() {
    if (config.totalBet.value() == 0 || !messages->canSendRequest()) return;
    showStatus(CrapsConfig::PLACE_YOUR_BETS);
    messages->sendStandByMsg();
    messages->sendClearRequest();
}

void Craps::removeRefusedBets(const std::vector<const BetKind*>& bets) {
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "\n\nLoss Limit Exceeded By Bet From Different Game, Table Will Be Cleared.",
         .title = "Loss Limit Exceeded",
         .timeout = 10});
    config.statusMessage = CrapsConfig::PLACE_YOUR_BETS;
    for (const BetKind* bet : bets) table->stacks->removeChipStack(*bet, ChipStacks::Collector::PLAYER);
    showBalance();
}

// ---------------------------------------------------------------- the roll

void Craps::onRoll() {
    if (table->stacks->isEmpty()) return showStatus(CrapsConfig::PLACE_YOUR_BETS);
    if (config.isRollInProgress() || !messages->canSendRequest()) return;
    showStatus("");
    config.rollState = RollState::REQUESTED;
    controls_hud->setEnabled(false);
    controls_hud->setChipsEnabled(false);
    // Goes through `steps`, so that endRoll can still drop the request during these 1.5 seconds.
    steps.after(1.5, messages.get(), &CrapsMessageHandler::sendRollRequest);
}

/// Allows new bets, unless a result is being shown.
void Craps::endRoll() {
    if (config.isShowingRoll()) return;
    steps.clear();
    config.rollState = RollState::BETTING;
    // This enables all three buttons. validateControls then switches the roll button off again if
    // nothing is bet, which works because the state is already BETTING.
    controls_hud->setEnabled(true);
    controls_hud->setChipsEnabled(true);
    validateControls();
}

void Craps::diceReceived() {
    constexpr double RESULT_DELAY = 2;
    auto& sounds = SoundManager::getInstance();
    config.rollState = RollState::ROLLING;
    haveDiceStopped = false;
    controls_hud->setEnabled(false);
    controls_hud->setChipsEnabled(false);
    // lastSetPoint still holds the point before this roll, so no point means a come-out roll.
    if (lastSetPoint == CrapsConfig::NO_POINT) playSound("CRAPSTheyreComingout_MALE");
    playSound("CRAPSButtonPressROLL");
    sounds.playSound("CRAPSDiceShake1", 2);
    sounds.playSound("CRAPSDiceRolling3", 2, 7);
    dice = add<DiceRoll>(config);
    steps.clear();
    steps.after(RESULT_DELAY, this, [this] {
        haveDiceStopped = true;
        showResultWhenDone();
    });
}

/// Called when the dice have stopped and when the server has sent all results. Shows the result after both.
void Craps::showResultWhenDone() {
    constexpr double RESULT_SECONDS = 3.5, WIN_SECONDS = 5.5;
    // If the results come too late to be shown, still apply them to the bets.
    if (!config.isShowingRoll()) setTableState();
    if (config.rollState != RollState::ROLLING) return showBalance();
    // Whichever comes second shows the result. If the server's results arrive after 1 second, this
    // returns and the step at 2 seconds continues; if they arrive after 3 seconds, the step
    // returns and the server's event continues.
    if (!haveDiceStopped || !config.winAmount) return;
    rollHistory->AddRollResults(config.dice1, config.dice2, std::exchange(config.result_type, ResultType::NO_RES));
    bigDiceMask->setVisible(true);
    currentRollResults->showCurrentRollResult(config.dice1, config.dice2, dice->isFirstLeft());
    config.rollState = RollState::SHOWING_RESULT;
    // Chips can be chosen again, but placeBet still refuses bets until the state is BETTING.
    controls_hud->setChipsEnabled(true);
    showStatus(config.resultTicker);
    showBalance();
    controls_hud->updateTotalWin();
    // A win stays longer, so the payouts, which take 3.15 seconds, are gone before clearRoll.
    steps.after(config.wins.empty() ? RESULT_SECONDS : WIN_SECONDS, this, &Craps::clearRoll);
    if (config.winAmount->value() > 0) showWinAmountMsg();
}

void Craps::showWinAmountMsg() {
    table->stacks->buildShowAndRemovePayoutStacks(config.wins);
    showStatus("You win " + config.winAmount->clientString() + "!");
    steps.after(2.3, this, [] { playSound("CRAPSYouWin_MALE"); });
}

void Craps::clearRoll() {
    constexpr double BETTING_DELAY = 0.65;
    // Must be computed before settleRoll, which resets winAmount and may replace lastSetPoint.
    const bool isBriefResult = config.winAmount->value() == 0 && lastSetPoint != CrapsConfig::NO_POINT;
    // Both delays exceed BETTING_DELAY, so betting has reopened when the roll button is validated.
    delayedCall(isBriefResult ? 0.8 : 3, this, &Craps::validateControls);
    settleRoll();
    config.rollState = RollState::CLEARED;
    controls_hud->clearBtn->setEnabled(true);
    controls_hud->undoBtn->setEnabled(true);
    if (config.balance && config.balance->value() > 0) showStatus(CrapsConfig::PLACE_YOUR_BETS);
    // If READY_FOR_BETTING arrives earlier, this step finds the state already changed and does
    // nothing.
    steps.after(BETTING_DELAY, this, &Craps::setTableReadyState);
    messages->sendStandByMsg();
}

void Craps::settleRoll() {
    // Finished bets must go before setPoint moves the come bets. If 6 is rolled with one come bet
    // on 6 and another in the come box, the old stack leaves first and the new one then takes its
    // place. In the other order, two stacks would belong to the same bet, and the wrong one could
    // be removed.
    setTableState();
    if (config.resultName) setPoint();
    removeResult();
}

void Craps::removeResult() {
    if (dice) dice->removeFromParent(true);
    dice.reset();
    bigDiceMask->setVisible(false);
    currentRollResults->clearAssets();
    // Being empty also tells showResultWhenDone that the next roll's results haven't arrived yet.
    config.winAmount.reset();
    controls_hud->updateTotalWin();
}

void Craps::setTableState() {
    using enum ChipStacks::Collector;
    ChipStacks& stacks = *table->stacks;
    for (const Outcome& lost : config.losses) stacks.removeChipStack(*lost.bet, HOUSE);
    // Stacks that buildShowAndRemovePayoutStacks has already taken away are no longer found, so
    // nothing happens to them here.
    for (const Outcome& won : config.wins)
        if (!won.bet->staysAfterWin()) stacks.removeChipStack(*won.bet, PLAYER);
    for (const Outcome& pushed : config.pushedBets) stacks.removeChipStack(*pushed.bet, PLAYER);
    // Emptied, so that another call for the same roll, such as from settleRoll after
    // showResultWhenDone, moves nothing twice.
    for (auto* outcomes : {&config.losses, &config.wins, &config.pushedBets}) outcomes->clear();
}

/// If there was a point before the roll, moves the come bets to the rolled number, even if that number was the point.
/// After a seven, no come bet stays.
void Craps::setPoint() {
    const int total = config.dice1 + config.dice2;
    if (config.point != lastSetPoint && isPointNumber(config.point)) playSound(POINT_CALLS[config.point - 4]);
    // With a point of 6 before the roll and a total of 9, a stack in the come box moves to come 9,
    // and likewise for don't come. If a box is empty, moveChipStack does nothing.
    if (lastSetPoint != CrapsConfig::NO_POINT && isPointNumber(total))
        for (const char* come : {"CRAPS_COME", "CRAPS_DONT_COME"})
            table->stacks->moveChipStack(*DropzoneXML::find(come, 0), *DropzoneXML::find(come, total));
    // A total such as 7 or 11 has no number to move to, so a stack still in the come box goes to
    // the player.
    if (config.isComingOut() && !isPointNumber(total))
        table->stacks->removeChipStack(*DropzoneXML::named("CRAPS_COME"), ChipStacks::Collector::PLAYER);
    table->setPoint(config.point);
    // Set last, because the conditions above compare with the point before the roll.
    lastSetPoint = config.point;
}

/// The server may request bets while the last result is still being shown.
void Craps::setTableReadyState() {
    // Has no effect in other states. If a result is still being shown, clearRoll schedules this
    // call itself.
    if (config.rollState == RollState::CLEARED) config.rollState = RollState::BETTING;
}

/// The server has released the player's seat and returned the chips.
void Craps::onSeatLost() {
    // A late acceptance must not put chips on the cleared table.
    pendingBet.reset();
    config.balance.reset();
    removeResult();
    // Set before endRoll, which does nothing while a roll is being shown.
    config.rollState = RollState::BETTING;
    config.point = lastSetPoint = CrapsConfig::NO_POINT;
    table->setPoint(config.point);
    // Cleared before endRoll, so that validateControls sees a total of zero and keeps the roll
    // button off.
    table->stacks->clearAll();
    endRoll();
}

// ---------------------------------------------------------------- information for the player

void Craps::onUpdateBalance(const ChipType& balance) {
    config.balance = balance;
    showBalance();
    delayedCall(0.8, this, &Craps::validateControls);
    // The player has bought chips during a roll. The status line is about the roll.
    if (config.isRollInProgress()) return;
    showStatus(balance.value() > 0 ? CrapsConfig::PLACE_YOUR_BETS : "");
    if (balance.value() < 100 && table->stacks->isEmpty())
        DialogManager::getInstance().showGpuMessageDialog({.text = CrapsConfig::CANNOT_WAGER_MIN});
}

void Craps::showBalance() { controls_hud->updateBalance(); }

void Craps::setNewTotalBet() {
    // Recounted from the stacks instead of adjusted, so the total can't drift from what is on the
    // table.
    config.totalBet = table->stacks->total();
    controls_hud->updateTotalBet();
}

void Craps::validateControls() {
    // Several callers delay this call. If a roll has started meanwhile, the button stays as it is.
    if (!config.isRollInProgress()) controls_hud->rollBtn->setEnabled(config.totalBet.value() > 0);
}

void Craps::showStatus(const std::string& text) {
    config.statusMessage = text;
    controls_hud->updateMessage();
}

}  // namespace craps
