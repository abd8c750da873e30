#pragma once

#include "connection/CrapsMessages.h"
#include "craps/BetManager.h"
#include "craps/CrapsConfig.h"
#include "shell/HouseGameHandler.h"

namespace craps {

/// The player's connection to the table. Only one request is pending at a time. If its reply is late, the game
/// continues; the late reply is still handled.
///
/// After a reconnect, the table repeats its last reply, because a part of it may have been lost. The handler passes
/// on only the missing part, so the game doesn't notice the interruption.
class CrapsMessageHandler : public HouseGameHandler {
public:
    /// The bet limits and chips. They are sent before the player has a seat, and don't change.
    static constexpr EventType<> SET_MIN_MAX_BET{"SET_MIN_MAX_BET"};
    static constexpr EventType<> READY_FOR_BETTING{"READY_FOR_BETTING"};
    static constexpr EventType<> BET_WAS_ACCEPTED_BY_SERVER{"BET_WAS_ACCEPTED_BY_SERVER"};
    static constexpr EventType<JSONCrapsBetFail> BET_FAILED{"BET_FAILED"};
    static constexpr EventType<JSONCrapsBetUndoAck> REMOVE_UNDONE_BETS{"REMOVE_UNDONE_BETS"};
    /// All bets were returned at once.
    static constexpr EventType<> FELT_CLEARED{"FELT_CLEARED"};
    /// A new roll has started while the result of the previous one is still being shown.
    static constexpr EventType<> ROLL_OVERTAKEN{"ROLL_OVERTAKEN"};
    /// The dice are known. Their effect on the bets follows.
    static constexpr EventType<> ROLL{"ROLL"};
    /// The server has sent all results of the roll.
    static constexpr EventType<> UPDATE_BALANCE_AT_END_OF_ROLL{"UPDATE_BALANCE_IMMEDIATELY"};
    static constexpr EventType<> RESET_ROLL{"RESET_ROLL"};
    /// The player has reached the loss limit by a bet in another game. These bets are removed from the table.
    static constexpr EventType<std::vector<const BetKind*>> LOSS_LIMIT_EXCEEDED_FROM_ALTERNATE_GAME{
        "LOSS_LIMIT_EXCEEDED_FROM_ALTERNATE_GAME"};
    /// The player has lost the seat and all bets.
    static constexpr EventType<> SEAT_LOST{"SEAT_LOST"};
    /// No request is pending any more, because of a reconnect or a timeout.
    static constexpr EventType<> WAITS_ENDED{"WAITS_ENDED"};

    explicit CrapsMessageHandler(CrapsConfig& config)
        : HouseGameHandler(SeatTiming::AFTER_TABLE_STATE), config(config) {}

    /// Whether a request can be sent: the player has a seat and a connection, and no request is pending.
    bool canSendRequest() const { return isTableReady && config.balance && !pendingRequest; }
    /// The player has requested the removal of all bets, and the table returns them one by one.
    bool isClearingFelt() const { return pendingRequest == Request::CLEAR; }

    /// Runs the action now, or after the reply to the pending request. If a bet is refused or the reply is missing, the
    /// action is dropped. Further actions during the same request are ignored.
    void runAfterReply(Callback<> action);

    // Requests are dropped if there is no connection.
    void sendCrapsBets(const BetManager::Bet& bet);
    void sendRollRequest() { request<JSONCrapsRoll>(Request::ROLL); }
    void sendUndoRequest() { request<JSONCrapsBetUndo>(Request::UNDO); }
    void sendClearRequest();
    void sendStandByMsg(bool turnOn = false);
    void sendReturnBalanceReq(const ChipType& amount, std::string_view text);

protected:
    bool onMessage(const JSONMessageBase& message) override;
    void onSocketClosed() override;
    void onTableStateComplete() override;
    void onDeposit() override;
    void onRebuyOffered(const JSONRebuyInfoAck& offer, BuyinDialog& dialog) override;
    void onJSONConnectGameAck(const JSONConnectGameAck& ack) override;
    void onJSONChat(const JSONChat&) override {}

private:
    enum class Request { BET, UNDO, CLEAR, ROLL };
    /// The timeout for a reply, and for the total of a roll after its dice, in seconds. Longer than the delays of slow
    /// phone networks.
    static constexpr double REPLY_TIMEOUT = 5;

    template <class Message>
    void request(Request what) {
        if (!canSendRequest()) return;
        beginRequest(what);
        send<Message>();
    }
    void beginRequest(Request what) {
        pendingRequest = what;
        startTimeout();
    }
    /// A late reply doesn't end another request that is pending by now.
    void endRequest(Request what) {
        if (pendingRequest == what) pendingRequest.reset();
    }

    /// Runs the action that waits, unless a request is still pending.
    void runNext() {
        if (!pendingRequest) std::exchange(next, {})();
    }

    void startTimeout();
    bool isRollTotalPending() const { return config.isShowingRoll() && !config.winAmount; }
    /// The game can continue without a reply, except to a bet: a late one wouldn't tell which bet it belongs to.
    bool canContinue() const {
        return isTableReady && (isRollTotalPending() || (pendingRequest && pendingRequest != Request::BET));
    }
    void requestTableState();
    void continueWithoutReply();

    void receiveReply(const JSONMessageBase& reply);
    /// Passes a reply on to the game.
    void play(const JSONMessageBase& reply);
    void replayMissedReplies();

    void onTableInfo(const JSONCrapsGSTableInfo& info);
    void onTimeout(const JSONCrapsTimeout& timeout);
    void onBetAck(const JSONCrapsBetAck& ack);
    void onBetFail(const JSONCrapsBetFail& fail);
    void onUndoAck(const JSONCrapsBetUndoAck& ack);
    void onClearAck(const JSONCrapsBetClearAck& ack);
    void endClear();
    void onRollInfo(const JSONCrapsRollInfo& info);
    void onBetWon(const JSONCrapsBetWon& bet);
    void onBetLost(const JSONCrapsBetLost& bet);
    void onBetPushed(const JSONCrapsBetPushed& bet);
    void onWinningsTotal(const JSONCrapsWinningsTotal& total);
    void onRollFail(const JSONCrapsRollFail& fail);

    CrapsConfig& config;
    bool isTableReady = false;
    std::optional<Request> pendingRequest;
    /// The action that waits for the pending request.
    Callback<> next;
    /// The timeout has expired, and the reply was requested again.
    bool hasRequestedTableState = false;
    /// The table has returned single bets since the player requested the removal of all bets.
    bool hasReturnedBets = false;
    /// True until the table has sent its state for the first time. Later limits are ignored.
    bool isInitialSetup = true;
    /// The table has removed the player. Only the messages that all games have in common are handled.
    bool doSuppressCrapsMessages = false;

    /// All replies of the current hand.
    std::vector<json::object> receivedReplies;
    /// The replies that the table repeats while it sends its state. Empty at other times.
    std::optional<std::vector<json::object>> repeatedReplies;
};

}  // namespace craps
