/*
 * Runs a hand of video poker by combining server messages, the player's input and the end of card
 * animations. The state goes from betting through discarding to finishing the hand, and a new
 * start message returns it to betting. Server messages and animations can end in either order, so
 * `areCardsDealt` records whether the cards have been shown, and the next step waits for both.
 * `dealt` is the latest hand and `discarded` what the player gave up. Bets and discards are sent
 * only when the handler can accept a request.
 */
#include "videopoker/VideoPoker.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/SoundManager.h"

namespace videopoker {

namespace {

constexpr double AUTO_DRAW_SECONDS = 1, HINT_SECONDS = 0.3, GAME_OVER_SECONDS = 6;

}  // namespace

void VideoPoker::build() {
    const auto& textures = config.textureManager;
    const VideoPokerLayout& layout = config.layout;
    const auto background = add<Image>(textures.videoPokerBackground);
    background->setSize(1136, 640);
    background->setTouchable(false);
    if (textures.videoPokerLogo) add<Image>(textures.videoPokerLogo)->moveTo(layout.GAMELOGO_X, layout.GAMELOGO_Y);
    payoutManager = add<PayoutManager>(config);
    payoutManager->moveTo(layout.PAYOUT_MANAGER_X, layout.PAYOUT_MANAGER_Y);
    cards = add<CardManager>(config);
    controls = add<ControlPanelManager>(config);
    rules = add<VideoPokerRulesDialog>(config);
    rules->setVisible(false);

    cards->on(CardManager::CARDS_DEALT, this, &VideoPoker::onCardsDealt);
    controls->on(ControlPanelManager::SPIN, this, &VideoPoker::onSpin);
    controls->on(ControlPanelManager::BETMAX, this, &VideoPoker::onBetMax);
    controls->on(ControlPanelManager::BET_CHANGED, this, [this] {
        payoutManager->selectColumn(config.currentCoinsPerBet());
        payoutManager->resetWinHighlight();
    });
    controls->on(ControlPanelManager::PAYTABLE_OPEN, this, [this] {
        // Must come before the click sound, which would otherwise be stopped as well.
        SoundManager::getInstance().stopAllSounds();
        playSound("videopoker_button_click");
        rules->setVisible(true);
    });
}

void VideoPoker::initMessageHandler(const std::shared_ptr<VideoPokerMessageHandler>& newHandler) {
    using Handler = VideoPokerMessageHandler;
    // This pointer doesn't own the handler, so its owner must keep it alive while the game uses
    // it.
    handler = newHandler.get();
    newHandler->on(Handler::SETUP_TABLE, this, &VideoPoker::onSetupTable);
    newHandler->on(Handler::SETUP_PAYTABLE, this, [this](const std::vector<HandRankPayout>& payouts) {
        payoutManager->initRows(payouts);
        // The columns don't belong to the rows, so the current bet is marked separately.
        payoutManager->selectColumn(config.currentCoinsPerBet());
    });
    newHandler->on(Handler::UPDATE_BALANCE, this, [this](const ChipType& balance) {
        config.balance = balance;
        controls->setPlayerBalance(balance);
    });
    newHandler->on(Handler::START_HAND, this, &VideoPoker::onStartHand);
    newHandler->on(Handler::DEAL_CARDS, this, &VideoPoker::onDealCards);
    newHandler->on(Handler::START_DISCARD_ROUND, this, &VideoPoker::onStartDiscardRound);
    newHandler->on(Handler::HAND_FINISHED, this, [this] { controls->setEnabled(true); });
    newHandler->on(Handler::BET_FAIL, this, &VideoPoker::onBetFail);
}

/// If the player lost the seat during a disconnect, the hand is lost, too.
void VideoPoker::onSetupTable() {
    config.gameState = VideoPokerConfig::GAMESTATE_IDLE;
    cards->discard();
    cards->setEnabled(false);
    controls->setEnabled(true);
    // Called for the caption and the cost. The call after it takes back the enabling.
    controls->enableDealButton("DEAL");
    // Disabled until the server requests the first bet.
    controls->disableDealButton();
    // Refreshes the bet texts and, through `BET_CHANGED`, also selects the column and removes the
    // highlight of a win.
    controls->handleBetChange();
    showGameOver();
}

// ---------------------------------------------------------------- a bet

void VideoPoker::onStartHand() {
    // Must be read before the state is overwritten. If the server repeats its request without a
    // win to show, the current status text stays.
    const bool isRepeatedRequest = config.gameState == VideoPokerConfig::GAMESTATE_BETTING;
    config.gameState = VideoPokerConfig::GAMESTATE_BETTING;
    discarded.clear();
    areCardsDealt = false;
    cards->discard();
    cards->setEnabled(false);
    controls->setEnabled(true);
    controls->enableDealButton("DEAL");
    if (config.winningValue.value() > 0 && !config.winningHandRank.empty())
        showLastWin();
    else if (!isRepeatedRequest)
        showGameOver();
    controls->setPlayerBalance(config.balance);
    // The win has been shown by now. Without its rank, a repeated request doesn't present it
    // again.
    config.winningHandRank.clear();
    config.isResultShown = true;
}

void VideoPoker::showLastWin() {
    if (const HandRankPayout* won = payoutManager->find(config.winningHandRank)) {
        const std::string name = boost::to_upper_copy(won->name);
        controls->updateStatus(name + " WINS " + config.winningValue.clientString());
        controls->setWinningHandLabel(name);
        controls->showWin();
    } else {
        showGameOver();
    }
    // Uses the coins of the finished hand, because the selected bet may have changed since.
    payoutManager->highlightWin(config.winningHandRank, config.coinsOfHand);
    playSound("videopoker_win");
}

void VideoPoker::showGameOver() {
    // When a new bet calls this directly, a call still pending from the last win must not
    // overwrite a later status.
    cancelCall(this, &VideoPoker::showGameOver);
    controls->updateStatus("TAP DEAL TO PLAY");
}

void VideoPoker::onSpin() {
    // `gameDeal` doesn't set a new state itself. The state advances with `onStartDiscardRound`,
    // and from then on the same button draws.
    if (config.gameState == VideoPokerConfig::GAMESTATE_BETTING) gameDeal();
    if (config.gameState == VideoPokerConfig::GAMESTATE_DISCARDING) gameDraw();
}

// The controls are disabled only if the bet was really sent. Otherwise the player could not try
// again.
void VideoPoker::onBetMax() {
    // Also disable the options until the hand is over.
    if (config.gameState == VideoPokerConfig::GAMESTATE_BETTING && gameDeal()) controls->setEnabled(false);
}

bool VideoPoker::gameDeal() {
    const auto stake = config.currentStake();
    // Checked before anything changes, so a refused deal leaves the controls and the last win as
    // they are.
    if (!handler || !handler->canSendRequest() || !stake || config.coins.empty()) return false;
    playSound("videopoker_button_click");
    payoutManager->resetWinHighlight();
    controls->disableDealButton();
    controls->disableBetControls();
    controls->setWinningHandLabel("");
    controls->hideWin();
    showGameOver();
    config.coinsOfHand = config.currentCoinsPerBet();
    handler->sendVPBet(*stake, config.coinsOfHand);
    return true;
}

void VideoPoker::onBetFail() {
    controls->setPlayerBalance(config.balance);
    // If another bet has started the hand, continue it.
    if (config.gameState != VideoPokerConfig::GAMESTATE_BETTING) return;
    controls->setEnabled(true);
    controls->enableDealButton("DEAL");
}

// ---------------------------------------------------------------- the cards

void VideoPoker::onDealCards(const Hand& hand) {
    using enum VideoPokerConfig::GameState;
    if (hand.empty() && config.gameState == GAMESTATE_DISCARDING) return;
    controls->disableBetControls();
    // After a restart of the app, the server may continue the last hand without a new bet.
    const bool isFirst = config.gameState == GAMESTATE_BETTING || config.gameState == GAMESTATE_IDLE;
    if (isFirst) config.isResultShown = false;
    // On the second deal the sound plays only if cards were exchanged. A player who holds all five
    // hears none.
    if (isFirst || !discarded.empty()) playSound("videopoker_deal");
    // Both fields must be set before `deal`, which may dispatch `CARDS_DEALT` immediately.
    // `onCardsDealt` then sets `areCardsDealt` and may read `dealt`.
    dealt = hand;
    areCardsDealt = false;
    hand.empty() ? onCardsDealt() : cards->deal(hand);
}

void VideoPoker::onCardsDealt() {
    areCardsDealt = true;
    if (config.gameState == VideoPokerConfig::GAMESTATE_DISCARDING) startHolding();
    if (config.gameState == VideoPokerConfig::GAMESTATE_FINISHING_HAND) finishHand();
}

void VideoPoker::onStartDiscardRound() {
    config.gameState = VideoPokerConfig::GAMESTATE_DISCARDING;
    // If the cards are still turning, `onCardsDealt` starts the holding later, because the state
    // is already set.
    if (areCardsDealt) startHolding();
}

bool VideoPoker::isSpecial(const Hand& hand) const {
    // The order of the cards doesn't matter: the same five cards in other places still match.
    const auto isHand = [&](const Hand& special) { return std::ranges::is_permutation(hand, special); };
    return std::ranges::any_of(config.specialHandsToHold, isHand) ||
           (config.isMaxBet() && std::ranges::any_of(config.maxBetHandsToHold, isHand));
}

void VideoPoker::startHolding() {
    cancelCall(this, &VideoPoker::showGameOver);
    // A special hand is held completely, so the automatic draw discards nothing. An empty hand has
    // nothing to choose from and is also drawn without the player.
    if (dealt.empty() || isSpecial(dealt)) {
        if (!dealt.empty()) cards->holdAll();
        controls->updateStatus("");
        // This method can run twice in a round, for example when the server repeats its message.
        // Cancelling first leaves one pending draw.
        cancelCall(this, &VideoPoker::gameDraw);
        return delayedCall(AUTO_DRAW_SECONDS, this, &VideoPoker::gameDraw);
    }
    cards->setEnabled(true);
    controls->enableDealButton("DRAW");
    cancelCall(this, &VideoPoker::showHint);
    delayedCall(HINT_SECONDS, this, &VideoPoker::showHint);
}

void VideoPoker::gameDraw() {
    // The button may be enabled before the cards are dealt, because the end of a hand enables all controls.
    if (!areCardsDealt || !handler->canSendRequest()) return;
    // From now on, `onCardsDealt` leads to `finishHand` instead of another round of holding.
    config.gameState = VideoPokerConfig::GAMESTATE_FINISHING_HAND;
    playSound("videopoker_button_click");
    // If the server's cards were invalid, none of them can be discarded.
    discarded = dealt.empty() ? Hand() : cards->getDiscardedCards();
    // Stays false until the final cards are shown, so a second press can't send another discard.
    areCardsDealt = false;
    cards->setEnabled(false);
    controls->disableDealButton();
    handler->sendVPDiscard(discarded);
}

void VideoPoker::finishHand() {
    // Leaves the win on display for a while. `gameDeal` ends the wait early by calling
    // `showGameOver` itself.
    if (config.winningValue.value() > 0) delayedCall(GAME_OVER_SECONDS, this, &VideoPoker::showGameOver);
    cards->setEnabled(true);
    handler->sendVPStandby();
}

}  // namespace videopoker
