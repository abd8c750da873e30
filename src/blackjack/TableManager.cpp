/*
 * Runs the table through a hand. Bets and the stored balance change at once, while the shown
 * totals and the results wait in one animation queue, which the hand and chips managers share so
 * that everything appears in order. A hand begins with startHand, which empties the queue and
 * resets the managers; updates then add stakes and results, and endHandCleanup queues the end
 * behind them. totalWin sums the payouts of all seats in between.
 */
#include "blackjack/TableManager.h"

namespace blackjack {

using Layout = SPBlackJackLayout;

void TableManager::build() {
    addShoeAndTray();
    seatManager = add<SeatManager>(config);
    seatManager->on(SeatManager::TABLE_SEAT_CLICKED, this, [this](int seat) { dispatch(TABLE_SEAT_CLICKED, seat); });
    handManager = add<HandManager>(config, animationQue);
    chipsManager = add<ChipsManager>(config, animationQue);
}

void TableManager::addShoeAndTray() {
    const TextureManager& textures = config.gpuAssets;
    const auto furniture = add<Sprite>();
    // Keeps these pictures from taking taps.
    furniture->setTouchable(false);
    dealerShoe = furniture->add<MovieClip>(textures.shoe);
    dealerShoe->moveTo(Layout::DEALER_SHOE.x, Layout::DEALER_SHOE.y);
    discard = furniture->add<MovieClip>(textures.discard);
    discard->moveTo(Layout::DISCARD.x, Layout::DISCARD.y);
    const auto tray = furniture->add<Image>(textures.chipTray);
    tray->setPivot(tray->width() / 2, 0);
    tray->moveTo(Layout::CHIP_TRAY.x, Layout::CHIP_TRAY.y);
}

void TableManager::updateCardBackColors() {
    dealerShoe->setCurrentFrame(config.cardBackColorIndex);
    discard->setCurrentFrame(config.cardBackColorIndex);
    handManager->updateCardBackColors();
}

void TableManager::startHand() {
    totalWin = 0;
    // Emptied before the managers are reset, so that no step left from the last hand acts on the
    // new one.
    animationQue.clean();
    handManager->clearAllHands();
    chipsManager->prepareForNewHand();
    seatManager->prepareForNewHand();
}

void TableManager::deselectSeats() {
    // Hide the prompts immediately, because cards are being dealt to the seats.
    seatManager->endBetting();
    animationQue.addAction([this] { seatManager->deactivatePlayerSeats(); });
}

void TableManager::activateHand(const HandKey& hand) {
    seatManager->changeSelectedSeat(hand.seatID);
    handManager->activateHand(hand);
    handManager->bringToFront(hand);
}

void TableManager::reveal(const SPBlackJackCardModel& card) {
    if (card.hand.seatID == DEALER) deselectSeats();
    handManager->reveal(card);
}

void TableManager::updateActionFromServer(const ActionUpdate& update) {
    // Don't wait for the animations: the next bet is checked against this balance.
    if (update.balance) config.chipBalance = *update.balance;
    constexpr int PAYOUT_ACTIONS[] = {ACT_SURRENDER, ACT_WIN, ACT_INSURANCE_WON, ACT_PUSH, ACT_BLACKJACK};
    // The amounts of other actions are stakes, not winnings. A payout includes the bet, so a bet
    // of 10 won at even money adds 20.
    if (std::ranges::count(PAYOUT_ACTIONS, update.action) > 0) totalWin += update.amount;
    const Totals totals{config.chipBalance, config.amount(totalWin)};
    // The totals are captured by value: later updates may change the balance before this action
    // runs, but it still shows the amounts of its own update.
    animationQue.addAction([=, this] { dispatch(UPDATE_SHOWN, totals); });
    handManager->showAction(update.hand, update.action);
    handManager->restoreHandOrder(update.hand.seatID);

    showStakes(update);
    showResult(update);
}

/// Changes the bets immediately.
void TableManager::showStakes(const ActionUpdate& update) {
    double added = 0;
    switch (update.action) {
        // The first bet leaves added at 0, because STAKE_ADDED reports only increases during the
        // hand.
        case ACT_BET:
            chipsManager->updateBet(update.hand, update.amount);
            break;
        case ACT_SPLIT:
            // For a split, the increase comes from the chips manager and not from the update's
            // amount.
            added = chipsManager->splitBet(update.hand.seatID);
            break;
        case ACT_DOUBLE:
            chipsManager->doubleDown(update.hand);
            added = update.amount;
            break;
        case ACT_INSURANCE_TAKEN:
            chipsManager->addInsurance(update.hand.seatID, update.amount);
            added = update.amount;
            break;
    }
    if (added > 0) dispatch(STAKE_ADDED, added);
}

/// Queues the animations of a result. At the end of a hand, the chips are removed first, then the cards.
void TableManager::showResult(const ActionUpdate& update) {
    using Chips = ChipsManager;
    const HandKey& hand = update.hand;
    switch (update.action) {
        // Insurance is settled apart from the hand. Both of its cases return early, so the cards
        // stay until the main result.
        case ACT_INSURANCE_WON:
            return chipsManager->win(hand, Chips::INSURANCE, update.amount, 0.5);
        case ACT_INSURANCE_LOST:
            return chipsManager->lose(hand, Chips::INSURANCE);
        case ACT_WIN:
            chipsManager->win(hand, Chips::ALL_STAKES, update.amount, 0.5);
            break;
        case ACT_BLACKJACK:
            chipsManager->win(hand, Chips::ALL_STAKES, update.amount, 1, 0.5);
            break;
        case ACT_PUSH:
            chipsManager->sweep(hand, Chips::ALL_STAKES);
            break;
        case ACT_SURRENDER:
            chipsManager->surrender(hand);
            break;
        case ACT_BUST:
        case ACT_LOSS:
            // Takes only the main stake, because a lost insurance arrives as an action of its own.
            chipsManager->lose(hand, Chips::MAIN_STAKE);
            break;
        // Actions that don't settle a hand, such as a split, must not reach the removal of the
        // cards.
        default:
            return;
    }
    handManager->removeCards(hand);
}

void TableManager::endHandCleanup() {
    // Waits behind everything queued so far, plus half a second. If the server were told earlier,
    // the next startHand could cancel animations that are still waiting.
    animationQue.addAnimation({.delayBeforeSec = 0.5, .doAfterAnimation = [this] { handFinished(); }});
}

void TableManager::handFinished() {
    dispatch(SEND_STANDBY_OFF);
    seatManager->deactivatePlayerSeats();
}

}  // namespace blackjack
