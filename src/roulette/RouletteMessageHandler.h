#pragma once

#include "roulette/RouletteConfig.h"
#include "shell/HouseGameHandler.h"

namespace roulette {

/// Connects the game to its server. It sends all bets of a round at once, and requests the spin when the server has
/// confirmed each of them.
class RouletteMessageHandler : public HouseGameHandler {
public:
    /// The table's limits are known. Dispatched only once.
    static constexpr EventType<> SET_MIN_MAX_BET{"SET_MIN_MAX_BET"};
    static constexpr EventType<Bet> BET_ACK{"BET_ACK"};
    /// A bet was refused, and a dialog tells the player why. All bets of the round are void.
    static constexpr EventType<> BET_FAILED{"BET_FAILED"};
    /// The server has offered chips before it confirmed all bets. The player can change the bets and spin again.
    static constexpr EventType<> BETS_POSTPONED{"BETS_POSTPONED"};
    /// The server has sent the winning number.
    static constexpr EventType<> SPIN_CONFIRM{"SPIN_CONFIRM"};

    explicit RouletteMessageHandler(RouletteConfig& config)
        : HouseGameHandler(SeatTiming::AFTER_TABLE_STATE), config(config) {}

    void sendRouletteBets(const std::vector<Bet>& bets);
    void SendStandByMsg(bool turnOn = false);

protected:
    bool onMessage(const JSONMessageBase& message) override;
    void onSocketClosed() override;
    /// A round can't be continued after a lost connection.
    AfterLoss afterLoss() const override { return AfterLoss::END; }
    void onJSONConnectGameAck(const JSONConnectGameAck& ack) override;
    void onJSONEndHand(const JSONEndHand& end) override;
    void onRebuyOffered(const JSONRebuyInfoAck& offer, BuyinDialog& dialog) override;
    void onRebuyDeclined() override;

private:
    void onTableInfo(const JSONRLTGSTableInfo& info);
    void onBetAck(const JSONRLTBetAck& ack);
    void onBetFail(const JSONRLTBetFail& fail);
    void onSpin(const JSONRLTSpin& spin);
    void onWinningsTotal(const JSONRLTWinningsTotal& winnings);

    RouletteConfig& config;
    bool hasTableInfo = false;
    std::string handID;
};

}  // namespace roulette
