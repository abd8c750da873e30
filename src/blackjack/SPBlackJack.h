#pragma once

#include "blackjack/SPBlackJackMessageHandlerJSON.h"
#include "platform/display/AssetManager.h"
#include "table/ChipRack.h"
#include "table/ChipStack.h"
#include "table/PlayingCard.h"
#include "table/TopBar.h"

namespace blackjack {

/// What everybody at the table knows of it.
struct SPBlackJackConfig {
    ChipType minBet, maxBet;
    std::shared_ptr<AssetManager> assets;
    Textures deck;
    ChipSet chips;
};

/// The table, as the player sees it: one hand against the dealer's.
class SPBlackJack : public Sprite {
public:
    static constexpr EventType<ChipType> SEND_BET{"SEND_BET"};
    static constexpr EventType<int> SEND_ACTION{"SEND_ACTION"};

    explicit SPBlackJack(const SPBlackJackConfig& config) : config(config) {}

    void showBalance(const ChipType& balance) { topBar->setBalance(balance.clientString()); }
    /// The server asks for a bet.
    void startHand();
    void showCard(const SPBlackJackCardModel& card);
    void showActions(int allowed);
    void showResult(const ActionUpdate& update);

protected:
    void build() override;

private:
    std::shared_ptr<TextureButton> addButton(const char* picture, double x);
    void placeBet();
    void act(int action);

    const SPBlackJackConfig& config;
    std::shared_ptr<TopBar> topBar;
    std::shared_ptr<ChipRack> rack;
    std::shared_ptr<ChipStack> stake;
    std::shared_ptr<Sprite> cards;
    std::shared_ptr<TextField> txtResult;
    std::shared_ptr<TextureButton> btnDeal, btnHit, btnStand;
};

}  // namespace blackjack
