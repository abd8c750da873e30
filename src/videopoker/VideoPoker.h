#pragma once

#include "videopoker/CardManager.h"
#include "videopoker/ControlPanelManager.h"
#include "videopoker/PayoutManager.h"
#include "videopoker/VideoPokerRulesDialog.h"

namespace videopoker {

/// A table, and how a hand goes on it: a bet, five cards, those that the player holds, and the final five.
class VideoPoker : public Sprite {
public:
    static constexpr auto CLOSE_CLICK = ControlPanelManager::CLOSE_CLICK;

    explicit VideoPoker(VideoPokerConfig& config) : config(config) {}

    void initMessageHandler(const std::shared_ptr<VideoPokerMessageHandler>& handler);

protected:
    void build() override;

private:
    // The server's side
    void onSetupTable();
    void onStartHand();
    void onDealCards(const Hand& hand);
    void onStartDiscardRound();
    void onBetFail();

    // The player's
    void onSpin();
    void onBetMax();
    /// False when no bet can be made now.
    bool gameDeal();
    void gameDraw();

    void onCardsDealt();
    void startHolding();
    void finishHand();
    bool isSpecial(const Hand& hand) const;
    void showLastWin();
    void showGameOver();
    void showHint() { controls->updateStatus("TAP CARDS TO HOLD"); }

    VideoPokerConfig& config;
    VideoPokerMessageHandler* handler = nullptr;
    std::shared_ptr<PayoutManager> payoutManager;
    std::shared_ptr<CardManager> cards;
    std::shared_ptr<ControlPanelManager> controls;
    std::shared_ptr<VideoPokerRulesDialog> rules;
    Hand dealt, discarded;
    bool haveLanded = false;
};

}  // namespace videopoker
