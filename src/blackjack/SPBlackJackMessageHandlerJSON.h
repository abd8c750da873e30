#pragma once

#include "blackjack/SPBlackJack.h"
#include "connection/BlackjackMessages.h"
#include "shell/HouseGameHandler.h"

namespace blackjack {

/// Connects the game to its server. It claims all three seats for the player, turns server messages into events for the
/// game, and sends the player's decisions.
class SPBlackJackMessageHandlerJSON : public HouseGameHandler {
public:
    static constexpr EventType<> START_HAND{"START_HAND"};
    static constexpr EventType<> BET_FAILED{"BET_FAILED"};
    static constexpr EventType<HandKey> CHANGE_SELECTED_SEAT{"CHANGE_SELECTED_SEAT"};
    static constexpr EventType<SeatStake> SHOW_INSURANCE_CONTROLS{"SHOW_INSURANCE_CONTROLS"};
    static constexpr EventType<> INSURANCE_FAILED{"INSURANCE_FAILED"};
    static constexpr EventType<ActionRequest> SHOW_ACTION_CONTROLS{"SHOW_ACTION_CONTROLS"};
    /// The last action was refused, and the player has closed the message about it.
    static constexpr EventType<> FORCE_SHOW_ACTION_CONTROLS{"FORCE_SHOW_ACTION_CONTROLS"};
    static constexpr EventType<> HIDE_ALL_CONTROLS{"HIDE_ALL_CONTROLS"};
    static constexpr EventType<ActionUpdate> UPDATE_ACTION_FROM_SERVER{"UPDATE_ACTION_FROM_SERVER"};
    /// A card was dealt, moved by a split, turned up, or is already on the table.
    static constexpr EventType<SPBlackJackCardModel> DEAL_CARD{"DEAL_CARD"}, SPLIT_CARD{"SPLIT_CARD"},
        REVEAL_CARD{"REVEAL_CARD"}, SHOW_CARD{"SHOW_CARD"};
    static constexpr EventType<HandValue> SHOW_HAND_VALUE{"SHOW_HAND_VALUE"};
    static constexpr EventType<> DO_DEALER_CARD_PEEK{"DO_DEALER_CARD_PEEK"};
    static constexpr EventType<> END_HAND_CLEANUP{"END_HAND_CLEANUP"};

    explicit SPBlackJackMessageHandlerJSON(const SPBlackJackConfig& config) : config(config) {}

    void sendBet(const SeatStake& bet);
    void sendAction(const SeatStake& action);
    void sendInsurance(const SeatStake& insurance);
    void sendAutoInsurance(bool isAutomatic);
    void sendReady() { sendStandbyOff(0); }
    void sendGameJoin(int seat, const ChipType& amount) override;
    void playerLeaves() override;

protected:
    bool onMessage(const connection::JSONMessageBase& message) override;
    void onSocketConnected() override;
    void onSocketClosed() override;
    connection::AfterLoss afterLoss() const override {
        return isAtTable ? connection::AfterLoss::RETURN_TO_SEAT : connection::AfterLoss::JOIN_AGAIN;
    }
    void onJSONConnectGameAck(const connection::JSONConnectGameAck& ack) override;
    void onJSONClaimSeatAckV2(const connection::JSONClaimSeatAckV2& ack) override;
    void onJSONGameJoinAck(const connection::JSONGameJoinAck& ack) override;
    void onJSONReconnectAck(const connection::JSONReconnectAck& ack) override;
    void onJSONReconnectFail(const connection::JSONReconnectFail& fail) override;
    void onRebuyOffered(const connection::JSONRebuyInfoAck& offer, BuyinDialog& dialog) override;
    /// The reply is sent after the hand's last animation.
    void onJSONEndHand(const connection::JSONEndHand&) override { dispatch(END_HAND_CLEANUP); }

private:
    void sendTableLimits();
    void onCard(const connection::JSONBJCardDisplay& display);
    void onHandValue(const connection::JSONBJHandValue& value);
    void onActionRequest(const connection::JSONBJActionReq& request);
    void onActionUpdate(const connection::JSONBJActionUpdate& update);
    void onActionFail(const connection::JSONBJActionFail& fail);
    void onRefusalMessageClosed() { dispatch(FORCE_SHOW_ACTION_CONTROLS); }
    void onInsuranceRequest(const connection::JSONBJInsuranceReq& request);
    void onAnimate(const connection::JSONAnimate& animation);
    /// Returns false and writes to the log if there can't be such a hand.
    bool isKnown(const HandKey& hand) const;
    void endInterruptedGame();

    const SPBlackJackConfig& config;
    int nextSeat = 0;
    /// The chips that the player has brought to the first seat. The other seats get the same amount.
    std::optional<ChipType> gameJoinChips;
    /// After the table was shown, a lost connection ends the game.
    bool isAtTable = false, isConnectionLost = false;
    /// The player has bet, and the server has neither replied nor dealt a card.
    bool isBetPending = false;
};

}  // namespace blackjack
