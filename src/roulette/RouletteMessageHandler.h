#pragma once

#include "roulette/RouletteConfig.h"
#include "shell/HouseGameHandler.h"

namespace roulette {

/// The table's end of the line. All bets of a round go out at once; when the server has taken each, the wheel may spin.
class RouletteMessageHandler : public HouseGameHandler {
public:
    /// The table has told its limits. Only the first time counts.
    static constexpr EventType<> SET_MIN_MAX_BET{"SET_MIN_MAX_BET"};
    static constexpr EventType<Bet> BET_ACK{"BET_ACK"};
    /// The player reads why. None of the round's bets counts.
    static constexpr EventType<> BET_FAILED{"BET_FAILED"};
    /// The number is known.
    static constexpr EventType<> SPIN_CONFIRM{"SPIN_CONFIRM"};

    explicit RouletteMessageHandler(RouletteConfig& config)
        : HouseGameHandler(Arrival::AFTER_LOOKING), config(config) {}

    void sendRouletteBets(const std::vector<Bet>& bets);
    void SendStandByMsg(bool turnOn = false);

protected:
    bool onMessage(const connection::JSONMessageBase& message) override;
    void onSocketClosed() override;
    void onJSONConnectGameAck(const connection::JSONConnectGameAck& ack) override;
    void onJSONEndHand(const connection::JSONEndHand& end) override;
    void onRebuyDeclined() override;

private:
    void onTableInfo(const connection::JSONRLTGSTableInfo& info);
    void onBetAck(const connection::JSONRLTBetAck& ack);
    void onBetFail(const connection::JSONRLTBetFail& fail);
    void onSpin(const connection::JSONRLTSpin& spin);
    void onWinningsTotal(const connection::JSONRLTWinningsTotal& winnings);

    RouletteConfig& config;
    bool hasTableInfo = false;
    std::string handID;
};

}  // namespace roulette
