/*
 * Turns the server's offers into buttons, and the player's taps into events. An offer enters
 * through `updateUserPossibleActions`, `requestBlindFromPlayer` or `askPlayerToShowCards`; the
 * answer leaves through `send`, `postBlind` or `showCards`, which then hide the controls. The
 * buttons hold state: their values are the amounts that are sent, and their visibility tells
 * `canCheck` and `postRequestedBlind` what is on offer. `clear` ends an offer but keeps
 * `isAutoAnswered`, while `hideAllControls` resets that too.
 */
#include "poker/ControlsActions.h"

#include "core/Logger.h"
#include "platform/event/FindIn.h"
#include "poker/ControlsManager.h"
#include "poker/PokerFontManagerGpu.h"
#include "shell/DialogManager.h"

namespace poker {

using Actions = std::vector<PlayerAction>;

namespace {

/// The first action with this code, or null.
const PlayerAction* offered(const Actions& actions, int code) { return findIn(actions, code, &PlayerAction::type); }

// For the server's optional limits: a missing one becomes a default `ChipType`.
ChipType amountOf(const std::optional<ChipType>& amount) { return amount.value_or(ChipType()); }

/// Describes an action for the log.
std::string describe(const PlayerAction& action) {
    std::string line = "\tPlayer Action( " + std::to_string(action.type) +
                       " ): " + std::string(PlayerAction::getPlayerActionDisplayString(action.type));
    for (const auto& [name, amount] : {std::pair{" | min: ", action.min},
                                       {" | max: ", action.max},
                                       {" | pot: ", action.pot},
                                       {" | increment: ", action.increment}})
        line += name + amountOf(amount).clientString();
    return line;
}

}  // namespace

// The buttons in this list are created in the order in which the header declares the members, not
// in the order written here. As `addButton` also adds them to the display, that order decides
// which is drawn on top.
ControlsActions::ControlsActions(PokerConfig& config, ControlsManager& controlPanelManager)
    : config(config),
      controlPanelManager(controlPanelManager),
      btnCheckFold(addButton("checkFoldBtn", FOLD, [this] { send(PlayerAction::PA_CheckFoldToAnyBet); })),
      btnShowCards(addButton("showCardsBtn", STAY, [this] { showCards(true); })),
      btnMuckCards(addButton("muckCardsBtn", FOLD, [this] { showCards(false); })),
      btnWaitForBlind(
          addButton("waitForBigBlindBtn", WAIT,
                    [this] {
                        // Plain `config` would mean the constructor's parameter here, which the
                        // lambda does not capture.
                        dispatchBubbling(PokerEvent::SEND_AUTOJOIN, {GameJoinMode::InTurn, this->config.playerSeatID});
                        hideAllControls();
                    })),
      raise{addButton("raiseBtn", WAGER, [this] { sendWager(raise); })},
      bet{addButton("betBtn", WAGER, [this] { sendWager(bet); })} {
    addBlindButton("postBigBlindBtn", BlindType::BIG);
    addBlindButton("postSmallBlindBtn", BlindType::SMALL);
    addBlindButton("postBlindBtn", BlindType::OTHER);
    addBlindButton("postAnteBtn", BlindType::ANTE);
    // The value is read at the time of the tap, so it is the amount that was last shown on the
    // button.
    btnBringIn = addButton("bringInBtn", STAY, [this] { send(PlayerAction::PA_BringIn, btnBringIn->value()); });
    btnFoldAndShow = addButton("foldAndShowBtn", FOLD, [this] { onFold(PlayerAction::PA_FoldAndShow); });
    btnFold = addButton("foldBtn", FOLD, [this] { onFold(PlayerAction::PA_Fold); });
    btnCheck = addButton("checkBtn", STAY, [this] { send(PlayerAction::PA_Check); });
    btnCall = addButton("callBtn", STAY, [this] { send(callCode, btnCall->value()); });

    const LayoutButtonEntries& entries = config.layout->controlBtn;
    if (entries.contains("timebankBtn")) {
        btnTimeBank = add<TimeBankButton>(config, entryOf(entries, "timebankBtn"));
        btnTimeBank->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(PokerEvent::ACTIVATE_TIMEBANK); });
    }
    txtWinLose = add<TextField>(480, 60, "", config.fontsGpu->fontWinLose);
    txtWinLose->moveTo(config.stageWidth - 480, config.stageHeight - 135);
    txtWinLose->setTouchable(false);
    betSlider = add<PokerBetSlider>(config);
    betSlider->moveTo(config.layout->controlBetSliderX, config.layout->controlBetSliderY);
    betSlider->on(PokerEvent::UPDATE_CURRENT_BET, this, [this](const ChipType& amount) {
        // Sets both buttons, whichever is visible. `sendWager` later reads the amount from the
        // button, not from the slider.
        for (const Wager* wager : {&raise, &bet}) wager->button->setValue(amount);
    });
    // Must come last, since it uses the text, the slider and all the buttons created above.
    hideAllControls();
}

ControlsActions::ButtonPtr ControlsActions::addButton(const char* entry, const char* pictures,
                                                      std::function<void()> onClicked) {
    const auto button = add<ActionButton>(config, entryOf(config.layout->controlBtn, entry), pictures);
    button->on(BaseAsset::CLICKED, this, std::move(onClicked));
    return button;
}

void ControlsActions::addBlindButton(const char* entry, int type) {
    blinds[type] = addButton(entry, STAY, [this, type] { postBlind(type); });
}

// ---------------------------------------------------------------- offered actions

void ControlsActions::updateUserPossibleActions(const Actions& actions) {
    // Not `hideAllControls`: `isAutoAnswered` has to survive, or a rejected automatic answer would
    // be sent again and again.
    clear();
    // Has to follow `clear`, which resets it.
    isActionPending = true;
    Logger::log("=============== Player Actions ===============");
    for (const PlayerAction& action : actions) Logger::log(describe(action));
    Logger::log(std::string(49, '='));

    using enum PlayerAction::Code;
    // Must run before `checkSendFoldToAnyBet`, which looks at the visible check buttons to choose
    // between check and fold.
    showPlainActions(actions);
    showWager(bet, {PA_Bet, PA_BetAllIn, PA_BetDouble}, actions);
    showWager(raise, {PA_Raise, PA_RaiseAllIn, PA_RaiseDouble}, actions);
    // Completing borrows the raise button, if no raise is offered. `showWager` has just reset the
    // code of `raise`, so it is replaced after that call.
    if (const PlayerAction* complete = offered(actions, PA_Complete); complete && !raise.button->isVisible()) {
        raise.code = PA_Complete;
        show(raise.button, amountOf(complete->max));
    }
    // The two buttons have the same position.
    if (raise.button->isVisible()) bet.button->setVisible(false);
    // If the server has rejected the automatic answer, the player decides.
    if (!isAutoAnswered) checkSendFoldToAnyBet();
}

// If both `PA_CallAllIn` and `PA_Call` are offered, the call button ends up with the amount and
// code of `PA_Call`.
void ControlsActions::showPlainActions(const Actions& actions) {
    using enum PlayerAction::Code;
    // If two actions share a button, the later one in this list is used.
    for (const int code :
         {PA_Fold, PA_FoldAndShow, PA_Check, PA_CheckFoldToAnyBet, PA_CallAllIn, PA_Call, PA_BringIn, PA_BringInAllIn})
        if (const PlayerAction* action = offered(actions, code)) showActionButton(code, true, action->max);
}

// Several codes can lead to one button. The code to send is therefore kept apart, in `callCode` or
// in the `Wager`.
ControlsActions::ButtonPtr ControlsActions::buttonOf(int code) const {
    using enum PlayerAction::Code;
    switch (code) {
        case PA_Fold:
            return btnFold;
        case PA_FoldAndShow:
            return btnFoldAndShow;
        case PA_Check:
            return btnCheck;
        case PA_CheckFoldToAnyBet:
            return btnCheckFold;
        case PA_Call:
        case PA_CallAllIn:
            return btnCall;
        case PA_BringIn:
        case PA_BringInAllIn:
            return btnBringIn;
        case PA_Bet:
        case PA_BetMin:
        case PA_BetDouble:
        case PA_BetOther:
        case PA_BetAllIn:
            return bet.button;
        case PA_Raise:
        case PA_RaiseMin:
        case PA_RaiseDouble:
        case PA_RaiseOther:
        case PA_RaiseAllIn:
            return raise.button;
        default:
            return nullptr;
    }
}

void ControlsActions::showActionButton(int code, bool isEnabled, const std::optional<ChipType>& amount) {
    using enum PlayerAction::Code;
    const ButtonPtr button = buttonOf(code);
    if (!button) return;
    // The fold and check buttons get no amount. The others show one even if the server sent none.
    const bool hasAmount =
        button != btnFold && button != btnFoldAndShow && button != btnCheck && button != btnCheckFold;
    show(button, hasAmount ? std::optional(amountOf(amount)) : std::nullopt);
    button->setEnabled(isEnabled);

    // An offer to fold and show includes the plain fold. The nested call goes no deeper, because
    // its code is `PA_Fold`.
    if (code == PA_FoldAndShow) showActionButton(PA_Fold, isEnabled);
    // The tap sends this code, so an all-in call is not reported as a plain one.
    if (button == btnCall) callCode = code;
    // For the server, a minimum bet and a bet of another size are plain bets.
    const bool isPlain = code == PA_BetMin || code == PA_BetOther || code == PA_RaiseMin || code == PA_RaiseOther;
    if (button == bet.button) bet.code = isPlain ? PA_Bet : code;
    if (button != raise.button) return;
    raise.code = isPlain ? PA_Raise : code;
    // The two buttons have the same position.
    bet.button->setVisible(false);
}

void ControlsActions::hideActionButton(int code) {
    if (const ButtonPtr button = buttonOf(code)) hide(button);
}

// Prepares one button for up to two offers: the plain wager, and all-in or double. With a plain
// bet alone, from 10 to 200 in steps of 10, the button starts at 10 and the slider opens. If a
// special action is offered too, or the range has no room, the button shows the maximum and there
// is no slider.
void ControlsActions::showWager(Wager& wager, const WagerCodes& codes, const Actions& actions) {
    const PlayerAction* const plain = offered(actions, codes.plain);
    // All-in takes precedence over double if both are offered.
    const PlayerAction* special = offered(actions, codes.allIn);
    if (!special) special = offered(actions, codes.doubled);
    // Set even if nothing is offered, so that no code or special action remains from the previous
    // turn.
    wager.code = codes.plain;
    wager.special = special ? std::optional(*special) : std::nullopt;
    if (!plain && !special) return;

    // The limits come from the plain wager if there is one. The special action's own maximum
    // matters again in `sendWager`.
    const PlayerAction& shown = plain ? *plain : *special;
    const ChipType min = amountOf(shown.min), max = amountOf(shown.max), step = amountOf(shown.increment);
    const bool isFree = !special && min.value() < max.value() && step.value() > 0;
    show(wager.button, isFree ? min : max);
    if (isFree) showBettingSlider(min, max, step, amountOf(shown.pot));
}

void ControlsActions::checkSendFoldToAnyBet() {
    if (!config.foldToAnyBet) return;
    // Set before the answer is sent. If the server rejects it and repeats the offer,
    // `updateUserPossibleActions` leaves the decision to the player.
    isAutoAnswered = true;
    // Returns here after a check, so the option is not switched off. That happens only after a
    // fold.
    if (canCheck()) return send(PlayerAction::PA_Check);
    fold(PlayerAction::PA_Fold);
    controlPanelManager.sideOptions->setFoldToAnyBet(false);
}

// ---------------------------------------------------------------- blinds and showdown

void ControlsActions::requestBlindFromPlayer(const BlindRequest& request) {
    hideAllControls();
    const auto button = blinds.find(request.type);
    // A type without a button of its own uses that of the big blind, and is then also posted as
    // `BlindType::BIG`.
    show(button == blinds.end() ? blinds[BlindType::BIG] : button->second, request.amount);
    if (request.type == BlindType::OTHER) show(btnWaitForBlind);
}

// A visible blind button means that a request is open. If none is visible, nothing is sent.
void ControlsActions::postRequestedBlind() {
    for (const auto& [type, button] : blinds)
        if (button->isVisible()) return postBlind(type);
}

void ControlsActions::postBlind(int type) {
    // Has to be a copy taken now, since `hideAllControls` resets the button's value.
    const ChipType amount = blinds[type]->value();
    if (type == BlindType::ANTE)
        dispatchBubbling(PokerEvent::SEND_POST_ANTE, {true, amount});
    else
        dispatchBubbling(PokerEvent::SEND_POST_BLIND, {true, amount, type});
    hideAllControls();
}

// If both flags are set, the text says that the player lost. Without a flag, or with the message
// turned off in `config`, the buttons appear without text.
void ControlsActions::askPlayerToShowCards(bool lose, bool win) {
    if (config.showMuckCardsMessage && (lose || win))
        txtWinLose->setText(std::string("You ") + (lose ? "lose" : "won") +
                            " this hand.\n Do you want to show your cards?");
    show(btnShowCards);
    show(btnMuckCards);
}

void ControlsActions::showCards(bool isShown) {
    dispatchBubbling(PokerEvent::SEND_SHOW_CARDS, isShown);
    hideAllControls();
}

// ---------------------------------------------------------------- player's choice

void ControlsActions::send(int code, std::optional<ChipType> amount) {
    dispatchBubbling(PokerEvent::SEND_PLAYER_ACTION, {code, std::move(amount)});
    clear();
}

// The amount decides which action is sent. If the maximum for all-in is 200, a wager of 200 goes
// out as all-in, and one of 150 with the plain code.
void ControlsActions::sendWager(const Wager& wager) {
    const ChipType amount = wager.button->value();
    const bool isSpecial = wager.special && amountOf(wager.special->max).value() == amount.value();
    send(isSpecial ? wager.special->type : wager.code, amount);
}

/// Asks for confirmation if the player can check for free.
void ControlsActions::onFold(int code) {
    if (!canCheck() || !config.confirmFold) return fold(code);
    // Kept in a member so that `clear` can close the question when the offer ends; a late answer
    // must not fold a later hand. An answer other than yes leaves the buttons as they are.
    freeCheckQuestion =
        DialogManager::getInstance().showGpuQuestionDialog({.layer = config.dialogID,
                                                            .text = "POKER_FREE_TO_CHECK",
                                                            .title = "",
                                                            .timeout = 10,
                                                            .onComplete = {this, [this, code](int answer) {
                                                                               if (answer == Dialog::DLG_ACTION_YES)
                                                                                   fold(code);
                                                                           }}});
}

void ControlsActions::fold(int code) {
    controlPanelManager.sideOptions->showFoldToAnyBet(false);
    send(code);
}

// ---------------------------------------------------------------- time bank

void ControlsActions::showTimeBank(int seconds) {
    // Ignored outside the player's turn, as the button would otherwise appear with nothing to act
    // on. With 0 seconds it is shown but disabled.
    if (!btnTimeBank || !isActionPending) return;
    btnTimeBank->setVisible(true);
    btnTimeBank->setEnabled(seconds > 0);
    btnTimeBank->setText2(std::to_string(seconds));
}

// Shows one second of the countdown and schedules the next. A time of 2 gives updates with 2, 1, 0
// and -1; the last one is still dispatched to the seat, and then the countdown stops.
void ControlsActions::updateTimeBank(const SeatTime& bank) {
    constexpr double LAST_SECONDS = 5;
    dispatchBubbling(PokerEvent::UPDATE_TIMEBANK_ON_SEAT, bank);
    // A new time replaces the running countdown. Otherwise two of them would count side by side.
    stopTimeBank();
    if (bank.time < 0) return;
    if (btnTimeBank && bank.seatID == config.playerSeatID) {
        btnTimeBank->setText2(std::to_string(int(bank.time)));
        // The button flickers once a second, and three times a second from 5 seconds on. This is
        // for the player's own seat, while the countdown itself runs for other seats too.
        btnTimeBank->flicker();
        if (bank.time <= LAST_SECONDS)
            for (const double moment : {0.33, 0.66}) delayedCall(moment, btnTimeBank.get(), &TimeBankButton::flicker);
    }
    runningTimeBank = {bank.seatID, bank.time - 1};
    delayedCall(1, this, &ControlsActions::countDown);
}

// Passes a copy, because `updateTimeBank` assigns `runningTimeBank` while it holds a reference to
// its argument.
void ControlsActions::countDown() { updateTimeBank(SeatTime(runningTimeBank)); }

// Also cancels the extra flickers that are still due within the current second.
void ControlsActions::stopTimeBank() {
    cancelCall(this, &ControlsActions::countDown);
    if (btnTimeBank) cancelCall(btnTimeBank.get(), &TimeBankButton::flicker);
}

// ---------------------------------------------------------------- showing and hiding

void ControlsActions::show(const ButtonPtr& button, const std::optional<ChipType>& amount) {
    // Without an amount, the button keeps the value it has, which is the reset one after `hide`.
    if (amount) button->setValue(*amount);
    button->setVisible(true);
    button->setEnabled(true);
}

void ControlsActions::hide(const ButtonPtr& button) {
    button->resetValue();
    button->setVisible(false);
    button->setEnabled(false);
}

// Independent of `show` and `hide`, which do not touch this setting. It stays in force for later
// offers until it is changed here.
void ControlsActions::setBetsTouchable(bool value) {
    for (const ButtonPtr& button : {btnCall, bet.button, raise.button}) button->setTouchable(value);
    betSlider->setTouchable(value);
}

void ControlsActions::clear() {
    isActionPending = false;
    freeCheckQuestion.close();
    hideAllActionButtons();
    hideAllBlindsButtons();
    hideHandWinLose();
}

// The one place where `isAutoAnswered` is reset. It has to run between two turns, or "fold to any
// bet" will not answer the second one.
void ControlsActions::hideAllControls() {
    isAutoAnswered = false;
    clear();
}

void ControlsActions::hideAllActionButtons() {
    for (const ButtonPtr& button :
         {btnFold, btnFoldAndShow, btnCheck, btnCheckFold, btnCall, btnBringIn, bet.button, raise.button})
        hide(button);
    hideBettingSlider();
    // Stops the countdown for whichever seat it is running, not just for the player's own.
    stopTimeBank();
    if (btnTimeBank) btnTimeBank->setVisible(false);
    dispatchBubbling(PokerEvent::HIDE_TIMEBANK);
}

void ControlsActions::hideHandWinLose() {
    txtWinLose->setText("");
    hide(btnShowCards);
    hide(btnMuckCards);
}

void ControlsActions::hideAllBlindsButtons() {
    for (const auto& [type, button] : blinds) hide(button);
    // Belongs to the blinds, as waiting is an alternative to posting one.
    hide(btnWaitForBlind);
}

}  // namespace poker
