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
    bool onMessage(const JSONMessageBase& message) override;
    void onSocketConnected() override;
    void onSocketClosed() override;
    AfterLoss afterLoss() const override { return isAtTable ? AfterLoss::RETURN_TO_SEAT : AfterLoss::JOIN_AGAIN; }
    void onJSONConnectGameAck(const JSONConnectGameAck& ack) override;
    void onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack) override;
    void onJSONGameJoinAck(const JSONGameJoinAck& ack) override;
    void onJSONReconnectAck(const JSONReconnectAck& ack) override;
    void onJSONReconnectFail(const JSONReconnectFail& fail) override;
    void onRebuyOffered(const JSONRebuyInfoAck& offer, BuyinDialog& dialog) override;
    /// The reply is sent after the hand's last animation.
    void onJSONEndHand(const JSONEndHand&) override { dispatch(END_HAND_CLEANUP); }

private:
    void sendTableLimits();
    void onCard(const JSONBJCardDisplay& display);
    void onHandValue(const JSONBJHandValue& value);
    void onActionRequest(const JSONBJActionReq& request);
    void onActionUpdate(const JSONBJActionUpdate& update);
    void onActionFail(const JSONBJActionFail& fail);
    void onRefusalMessageClosed() { dispatch(FORCE_SHOW_ACTION_CONTROLS); }
    void onInsuranceRequest(const JSONBJInsuranceReq& request);
    void onAnimate(const JSONAnimate& animation);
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
