#pragma once

#include "connection/BlackjackMessages.h"
#include "shell/HouseGameHandler.h"

namespace blackjack {

/// What a player can do with a hand, and how it ended, as the server counts them.
enum Action { ACT_HIT = 1, ACT_STAND = 2, ACT_WIN = 102, ACT_PUSH = 106, ACT_BUST = 108, ACT_LOSS = 109 };

constexpr int DEALER = -1;

struct SPBlackJackCardModel {
    int cardValue, seatID, index;
};

struct ActionUpdate {
    int action;
    ChipType amount, balance;
};

/// The game's end of the line: it turns the server's messages into events of the game, and the player's wishes into
/// messages.
class SPBlackJackMessageHandlerJSON : public HouseGameHandler {
public:
    static constexpr EventType<> START_HAND{"START_HAND"};
    static constexpr EventType<SPBlackJackCardModel> SHOW_CARD{"SHOW_CARD"};
    /// With the sum of what is allowed.
    static constexpr EventType<int> SHOW_ACTION_CONTROLS{"SHOW_ACTION_CONTROLS"};
    static constexpr EventType<ActionUpdate> UPDATE_ACTION_FROM_SERVER{"UPDATE_ACTION_FROM_SERVER"};

    void sendBet(const ChipType& amount);
    void sendAction(int action);

protected:
    bool onMessage(const connection::JSONMessageBase& message) override;
    /// The player wants to see how it ended, before the next hand begins.
    void onJSONEndHand(const connection::JSONEndHand&) override {
        delayedCall(3, this, [this] { sendStandbyOff(seat); });
    }
};

}  // namespace blackjack
