#pragma once

#include "videopoker/CardManager.h"
#include "videopoker/ControlPanelManager.h"
#include "videopoker/PayoutManager.h"
#include "videopoker/VideoPokerRulesDialog.h"

namespace videopoker {

/// The whole game. A hand consists of a bet, five cards, the player's choice of cards to hold, and the final five
/// cards.
class VideoPoker : public Sprite {
public:
    static constexpr auto CLOSE_CLICK = ControlPanelManager::CLOSE_CLICK;

    explicit VideoPoker(VideoPokerConfig& config) : config(config) {}

    void initMessageHandler(const std::shared_ptr<VideoPokerMessageHandler>& handler);

protected:
    void build() override;

private:
    // Events from the server
    void onSetupTable();
    void onStartHand();
    void onDealCards(const Hand& hand);
    void onStartDiscardRound();
    void onBetFail();

    // Actions of the player
    void onSpin();
    void onBetMax();
    /// Places the bet. Returns false if that isn't possible now.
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
    bool areCardsDealt = false;
};

}  // namespace videopoker
