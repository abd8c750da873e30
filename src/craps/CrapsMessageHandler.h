#pragma once

#include "connection/CrapsMessages.h"
#include "craps/BetManager.h"
#include "craps/CrapsConfig.h"
#include "shell/HouseGameHandler.h"

namespace craps {

/// The player's line to the table. One request is under way at a time. If the table is late with its answer, the game
/// goes on; an answer that comes after all counts.
///
/// When the line breaks, nobody knows how much of the last answer has come through. So the table says all of it again
/// to who comes back, and the handler passes on what wasn't heard yet: the game never notices.
class CrapsMessageHandler : public HouseGameHandler {
public:
    /// Limits and chips. They come before the player has a seat, and stay.
    static constexpr EventType<> SET_MIN_MAX_BET{"SET_MIN_MAX_BET"};
    static constexpr EventType<> READY_FOR_BETTING{"READY_FOR_BETTING"};
    static constexpr EventType<> BET_WAS_ACCEPTED_BY_SERVER{"BET_WAS_ACCEPTED_BY_SERVER"};
    static constexpr EventType<JSONCrapsBetFail> BET_FAILED{"BET_FAILED"};
    static constexpr EventType<JSONCrapsBetUndoAck> REMOVE_UNDONE_BETS{"REMOVE_UNDONE_BETS"};
    /// All bets have come back at once.
    static constexpr EventType<> FELT_CLEARED{"FELT_CLEARED"};
    /// The dice fall again, and what they did before is still on show.
    static constexpr EventType<> ROLL_OVERTAKEN{"ROLL_OVERTAKEN"};
    /// The dice are known; what they have done to the bets follows.
    static constexpr EventType<> ROLL{"ROLL"};
    /// The roll is told to its end.
    static constexpr EventType<> UPDATE_BALANCE_AT_END_OF_ROLL{"UPDATE_BALANCE_IMMEDIATELY"};
    static constexpr EventType<> RESET_ROLL{"RESET_ROLL"};
    /// A bet in another game has used up what the player may lose: these go from the felt.
    static constexpr EventType<std::vector<const DropZone*>> LOSS_LIMIT_EXCEEDED_FROM_ALTERNATE_GAME{
        "LOSS_LIMIT_EXCEEDED_FROM_ALTERNATE_GAME"};
    /// The player has no seat any more, and no bets.
    static constexpr EventType<> SEAT_LOST{"SEAT_LOST"};
    /// Nothing is under way any more: the line is back, or an answer didn't come.
    static constexpr EventType<> WAITS_ENDED{"WAITS_ENDED"};

    explicit CrapsMessageHandler(CrapsConfig& config) : HouseGameHandler(Arrival::AFTER_LOOKING), config(config) {}

    /// The player has a seat and a line, and nothing waits for an answer.
    bool isFree() const { return isOnline && config.balance && !awaited; }
    /// The player has asked for all bets, and the table gives them back one by one.
    bool isClearingFelt() const { return awaited == Request::CLEAR; }

    /// Does it now; while a bet waits for its answer, as soon as the table has taken it. A refusal drops it.
    void afterBet(Callback<> action);

    // Whatever the line can't carry now is dropped.
    void sendCrapsBets(const BetManager::Bet& bet);
    void sendRollRequest() { request<JSONCrapsRoll>(Request::ROLL, ROLL_PATIENCE); }
    void sendUndoRequest() { request<JSONCrapsBetUndo>(Request::UNDO, PATIENCE); }
    void sendClearRequest();
    void sendStandByMsg(bool turnOn = false);
    void sendReturnBalanceReq(const ChipType& amount, std::string_view text);

protected:
    bool onMessage(const JSONMessageBase& message) override;
    void onSocketClosed() override;
    void onTableTold() override;
    void onDeposit() override;
    void onJSONConnectGameAck(const JSONConnectGameAck& ack) override;
    void onJSONChat(const JSONChat&) override {}

private:
    enum class Request { BET, UNDO, CLEAR, ROLL };
    /// Seconds that the table has for its answer, and after the dice for their total.
    static constexpr double PATIENCE = 2, ROLL_PATIENCE = 5;

    template <class Message>
    void request(Request what, double patience) {
        if (!isFree()) return;
        beginRequest(what, patience);
        send<Message>();
    }
    void beginRequest(Request what, double patience) {
        awaited = what;
        giveTime(patience);
    }
    /// An answer that comes late may meet another request, and leaves that one open.
    void endRequest(Request what) {
        if (awaited == what) awaited.reset();
    }

    void giveTime(double seconds);
    bool isRollUntold() const { return config.isShowingRoll && !config.winAmount; }
    /// The game can do without an answer, but not to a bet: a late one wouldn't say which bet it means.
    bool canGoOn() const { return isOnline && (isRollUntold() || (awaited && awaited != Request::BET)); }
    void askAgain();
    void goOnWithoutAnswer();

    void hear(const JSONMessageBase& answer);
    /// Passes an answer on to the game.
    bool play(const JSONMessageBase& answer);
    void playMissed();

    void onTableInfo(const JSONCrapsGSTableInfo& info);
    void onTimeout(const JSONCrapsTimeout& timeout);
    void onBetAck(const JSONCrapsBetAck& ack);
    void onBetFail(const JSONCrapsBetFail& fail);
    void onUndoAck(const JSONCrapsBetUndoAck& ack);
    void onClearAck(const JSONCrapsBetClearAck& ack);
    void onRollInfo(const JSONCrapsRollInfo& info);
    void onBetWon(const JSONCrapsBetWon& bet);
    void onBetLost(const JSONCrapsBetLost& bet);
    void onBetPushed(const JSONCrapsBetPushed& bet);
    void onWinningsTotal(const JSONCrapsWinningsTotal& total);
    void onRollFail(const JSONCrapsRollFail& fail);

    CrapsConfig& config;
    bool isOnline = false;
    /// What the player waits for.
    std::optional<Request> awaited;
    /// What the player has pressed right after a bet.
    Callback<> next;
    /// The time for the answer is over, and the table is asked for it.
    bool hasAskedAgain = false;
    /// Since the player asked for all bets, the table has named some that came back.
    bool hasGivenBack = false;
    /// Later tables' words about limits count no more.
    bool isInitialSetup = true;
    /// The table has given the player up: only what all games understand is heard.
    bool doSuppressCrapsMessages = false;

    /// All answers of this hand.
    std::vector<json::object> heard;
    /// What the table says again, between the beginning and the end of how it stands.
    std::optional<std::vector<json::object>> repeated;
};

}  // namespace craps
