/*
 * Mediates between the table, the controls and the server. Server events arrive as calls to the
 * public methods, which store the request and show it once the queued animations have run. Button
 * presses and seat clicks change the chips or end in a `SEND_...` event. `config.hudState` tells
 * which decision is open, and it is set to `HUD_STATE_NONE` as soon as the player has answered, so
 * that seat clicks after the deal have no effect.
 */
#include "blackjack/SPBlackJack.h"

#include "core/SoundManager.h"
#include "shell/DialogManager.h"

namespace blackjack {

// ---------------------------------------------------------------- construction

void SPBlackJack::build() {
    addBackground();
    tableManager = add<TableManager>(config);
    tableManager->setY(SPBlackJackLayout::TABLE_TOP);
    hud = add<GameControlsManager>(config);
    listenToTable();
    listenToControls();
}

void SPBlackJack::addBackground() {
    felt = add<Image>(config.gpuAssets.tableBg);
    felt->setColor(config.activeTableColor());
    add<Image>(config.gpuAssets.tableFg);
    const auto edge = add<Image>(config.gpuAssets.tableEdge);
    // Aligns the lower edges of both pictures.
    edge->setY(felt->height() - edge->height());
}

void SPBlackJack::listenToTable() {
    tableManager->on(TableManager::TABLE_SEAT_CLICKED, this, &SPBlackJack::placeChip);
    tableManager->on(TableManager::UPDATE_SHOWN, this, [this](const Totals& totals) {
        hud->setBalance(totals.balance);
        hud->setTotalWin(totals.win);
    });
    tableManager->on(TableManager::STAKE_ADDED, hud.get(), &GameControlsManager::addBetValue);
    tableManager->on(TableManager::SEND_STANDBY_OFF, this, [this] { dispatch(SEND_STANDBY_OFF); });
}

void SPBlackJack::listenToControls() {
    hud->on(GameControlsManager::BUTTON_CLICK, this, &SPBlackJack::onButton);
    // These events come from the options panel. They are dispatched with bubbling, so this object
    // can listen on itself without knowing the panel.
    on(PanelOptions::SETTING_INS_OFFER_UPDATE, this, &SPBlackJack::setInsuranceOffered);
    on(PanelOptions::BUTTON_CLICK_TOGGLE_FELT, this, &SPBlackJack::toggleFelt);
    on(PanelOptions::BUTTON_CLICK_TOGGLE_CARD_BACKS, this, &SPBlackJack::toggleCardBacks);
}

void SPBlackJack::toggleFelt() {
    // Wraps around after the last colour: with three colours, index 2 becomes (2 + 1) % 3 = 0.
    // There must be at least one colour.
    config.tableColorIndex = (config.tableColorIndex + 1) % config.tableColors.size();
    felt->setColor(config.activeTableColor());
    hud->updateHudColor();
    playSound("colorChange");
}

void SPBlackJack::toggleCardBacks() {
    config.cardBackColorIndex = (config.cardBackColorIndex + 1) % config.cardBackColorCount;
    tableManager->updateCardBackColors();
    playSound("colorChange");
}

void SPBlackJack::updateBalance(const ChipType& balance) {
    // The new balance counts for `checkBalance` at once, while the display waits for the
    // animations, so that it doesn't give away a result early.
    config.chipBalance = balance;
    tableManager->que().addAction([=, this] { hud->setBalance(balance); });
    // With new chips, the player may be able to repeat or double the bets.
    if (config.hudState == HUD_STATE_BETTING) showBettingControls();
}

// ---------------------------------------------------------------- bets

void SPBlackJack::startHand() {
    // Without these resets, a request that is still queued from the last hand would show its
    // controls in the new one.
    requestedActions.reset();
    insuranceOffer.reset();
    config.hudState = HUD_STATE_NONE;
    tableManager->startHand();
    hud->startHand();
    hud->setBalance(config.chipBalance);
    // Drops a call that is still pending, so that two starts in quick succession show the controls
    // only once. Until the delay is over, `HUD_STATE_NONE` makes `placeChip` ignore clicks.
    cancelCall(this, &SPBlackJack::showBettingControls);
    delayedCall(0.75, this, &SPBlackJack::showBettingControls);
}

void SPBlackJack::showBettingControls() {
    config.hudState = HUD_STATE_BETTING;
    hud->setTotalBet(tableManager->chips().getBetTotal());
    hud->showBettingControls(tableManager->chips());
}

void SPBlackJack::placeChip(int seatID) {
    if (config.hudState != HUD_STATE_BETTING) return;
    // `addBet` reports nothing back here, so the totals before and after tell whether the chip was
    // accepted and the sound is due.
    const double before = tableManager->chips().getBetTotal();
    tableManager->chips().addBet(seatID, hud->selectedChip());
    if (tableManager->chips().getBetTotal() > before) playSound("chipLand");
    showBettingControls();
}

/// Sends the bets. The player can't change them afterwards.
void SPBlackJack::deal() {
    const auto bets = tableManager->chips().sendAllBets();
    // Without bets to send, the player stays in the betting state and can go on.
    if (!bets) return showBettingControls();
    hud->setTotalBet(tableManager->chips().getBetTotal());
    hud->hideAllControls();
    config.hudState = HUD_STATE_NONE;
    // Sends one event per seat, whatever its amount, so the receiver gets `MAX_SEATS` events for
    // each deal.
    for (int seat = 0; seat < MAX_SEATS; ++seat) dispatch(SEND_BET, {seat, config.amount((*bets)[size_t(seat)])});
}

// Reopens the betting that `deal` has closed, because `showBettingControls` also sets the state
// back to `HUD_STATE_BETTING`.
void SPBlackJack::onBetFailed() {
    tableManager->chips().clearRebetInfo();
    showBettingControls();
}

// ---------------------------------------------------------------- requests from the server

void SPBlackJack::changeSelectedSeat(const HandKey& hand) {
    // The delayed call from `startHand` may still be pending. It would bring back the betting
    // controls in the middle of the hand.
    cancelCall(this, &SPBlackJack::showBettingControls);
    // If the player has already been asked about this hand, keep the controls and the highlight.
    if (requestedActions && requestedActions->hand == hand) return;
    hud->hideAllControls();
    config.hudState = HUD_STATE_NONE;
    tableManager->deselectSeats();
}

/// Shows a request after the queued animations, unless there is a newer request by then.
void SPBlackJack::showAfterAnimations(void (SPBlackJack::*show)()) {
    // The number is taken when the request is queued and compared when its turn comes. If an
    // insurance offer gets number 5 and a request for an action gets 6 before the queue reaches
    // the offer, 5 no longer equals 6 and only the action is shown.
    tableManager->que().addAction([=, this, number = ++requests] {
        if (number == requests) (this->*show)();
    });
}

void SPBlackJack::askForInsurance(const SeatStake& offer) {
    insuranceOffer = offer;
    showAfterAnimations(&SPBlackJack::showInsurance);
}

void SPBlackJack::showInsurance() {
    // The offer may have been withdrawn while this call waited in the queue, for example by
    // `hideAllControls`.
    if (!insuranceOffer) return;
    // Insurance concerns the first hand of a seat, hence subhand 0.
    tableManager->activateHand({insuranceOffer->seatID, 0});
    config.hudState = HUD_STATE_INSURANCE;
    hud->showInsuranceActionControls(tableManager->chips().getBetsCount() > 1);
}

void SPBlackJack::answerInsuranceOffer(bool isTaken) {
    if (!insuranceOffer) return;
    // An offer needs an amount if it is to be accepted. If the chips don't suffice, nothing is
    // sent and the offer is shown again.
    if (isTaken && !checkBalance(*insuranceOffer->amount)) return onInsuranceFailed();
    hud->hideAllControls();
    config.hudState = HUD_STATE_NONE;
    // The offer isn't reset here, because `onInsuranceFailed` shows it again if the server refuses
    // the answer.
    dispatch(SEND_INSURANCE, {insuranceOffer->seatID, isTaken ? insuranceOffer->amount : std::nullopt});
}

void SPBlackJack::setInsuranceOffered(bool isOffered) {
    config.offerInsurance = isOffered;
    // The event has the opposite sense of the setting: it is true if the server should decline.
    dispatch(SEND_AUTO_INSURANCE, !isOffered);
}

/// Asks the player again, even if they have chosen an answer for all hands.
void SPBlackJack::onInsuranceFailed() {
    hud->clearInsuranceAnswer();
    showInsurance();
}

void SPBlackJack::askForAction(const ActionRequest& request) {
    // A request for an action ends the insurance phase, so a late `showInsurance` finds no offer
    // and returns.
    insuranceOffer.reset();
    requestedActions = request;
    // A request without a cost leaves the previous one in place. The last bet is used for doubling
    // only if no cost has ever arrived.
    if (request.doubleBet) doubleBet = request.doubleBet;
    showAfterAnimations(&SPBlackJack::showActions);
}

void SPBlackJack::showActions() {
    if (!requestedActions) return;
    tableManager->activateHand(requestedActions->hand);
    config.hudState = HUD_STATE_HAND;
    hud->showGameActionControls(requestedActions->actions, requestedActions->hand.seatID);
}

void SPBlackJack::act(int action, const std::optional<ChipType>& amount) {
    const bool costsMore = action == ACT_DOUBLE || action == ACT_SPLIT;
    // Only doubling and splitting take more chips, so only they are checked against the balance,
    // and their callers must pass an amount. Hitting and standing also send the last bet, but
    // unchecked.
    if (!requestedActions || (costsMore && !checkBalance(*amount))) return;
    hud->hideAllControls();
    config.hudState = HUD_STATE_NONE;
    // `requestedActions` is kept, so that `showActions` can offer the same choice again after a
    // refusal.
    dispatch(SEND_ACTION, {requestedActions->hand.seatID, amount, action});
}

bool SPBlackJack::checkBalance(const ChipType& amount) const {
    // Compares with the last balance from the server, which may be newer than the one on the
    // screen.
    if (amount.value() <= config.chipBalance.value()) return true;
    DialogManager::getInstance().showGpuMessageDialog({.layer = config.dialogID, .text = "NOT_ENOUGH_CHIPS"});
    return false;
}

// Leaves `config.hudState` alone: during betting, a click on a seat still places a chip and brings
// the controls back. Resetting the requests also disarms the calls to `showInsurance` and
// `showActions` that are still queued.
void SPBlackJack::hideAllControls() {
    requestedActions.reset();
    insuranceOffer.reset();
    hud->hideAllControls();
}

void SPBlackJack::endHand() {
    hideAllControls();
    config.hudState = HUD_STATE_NONE;
    tableManager->endHandCleanup();
}

// ---------------------------------------------------------------- buttons

void SPBlackJack::onButton(HudButton button) {
    using enum HudButton;
    ChipsManager& chips = tableManager->chips();
    const auto lastBet = [&] { return config.amount(chips.getLastBet(requestedActions->hand.seatID)); };
    // Cases that end with `break` have changed the bets and reach `showBettingControls` below,
    // which updates the total. The others return, because they lead to a state of their own.
    switch (button) {
        case PLAY_ALL:
            chips.addBetEachSeat(hud->selectedChip());
            break;
        case DOUBLE_BETS:
            chips.doubleBets();
            break;
        case UNDO:
            chips.undo();
            break;
        case CLEAR_ALL:
            chips.clearAllBets();
            break;
        case REBET_AND_DEAL:
            // Deals only if the bets could be placed again. Otherwise the controls stay as they
            // are.
            return chips.rebetAllSeats() ? deal() : void();
        case DOUBLE_AND_DEAL:
            return chips.rebetAllSeats(2) ? deal() : void();
        case DEAL:
            return deal();

        case HIT:
            return act(ACT_HIT, lastBet());
        case STAND:
            return act(ACT_STAND, lastBet());
        case SURRENDER:
            return act(ACT_SURRENDER);
        case DOUBLE_DOWN:
            return act(ACT_DOUBLE, doubleBet.value_or(lastBet()));
        case SPLIT:
            return act(ACT_SPLIT, lastBet());

        case INS_YES:
            return answerInsuranceOffer(true);
        case INS_NO:
            return answerInsuranceOffer(false);
        case INS_NEVER:
            return setInsuranceOffered(false);
        default:
            return;
    }
    showBettingControls();
}

}  // namespace blackjack
