#pragma once

#include "connection/GameBaseMessageHandlerJSON.h"
#include "shell/LastingQuestion.h"

namespace shell {

/// The handler of a game that the player plays against the house. A table with limits asks how much the player brings;
/// at others the whole balance plays.
class HouseGameHandler : public connection::GameBaseMessageHandlerJSON {
public:
    /// What the player has at the table, once there is a seat, and after more chips were bought.
    static constexpr EventType<ChipType> UPDATE_BALANCE{"UPDATE_BALANCE"};

    /// When the player takes the seat: at once, or when the table has told how it stands.
    enum class Arrival { AT_ONCE, AFTER_LOOKING };
    explicit HouseGameHandler(Arrival arrival = Arrival::AT_ONCE) : arrival(arrival) {}

protected:
    bool onMessage(const connection::JSONMessageBase& message) override;
    void onSocketConnected() override;
    void onJSONConnectGameAck(const connection::JSONConnectGameAck& ack) override;
    void onJSONClaimSeatAckV2(const connection::JSONClaimSeatAckV2& ack) override;
    void onJSONPlayerEnter(const connection::JSONPlayerEnter& player) override;
    virtual void onJSONRebuyInfoAck(const connection::JSONRebuyInfoAck& offer);
    void onJSONRebuyInfoFail(const connection::JSONRebuyInfoFail& fail) override { showMessage(fail.Text(), 30); }

    /// Asks for the seat, once on each line. It happens by itself when the table has told all; a game that knows enough
    /// before calls it then.
    void takeSeat();
    /// The table has told how it stands, at each entry.
    virtual void onTableTold() {}
    /// The player puts chips on the table.
    virtual void onDeposit() {}
    /// Before the player is asked whether to buy more.
    virtual void onRebuyOffered(const connection::JSONRebuyInfoAck&, BuyinDialog&) {}
    virtual void onRebuyDeclined() { sendRebuyDecline(seat); }

private:
    void onBuyinChosen(int answer, const ChipType& amount);
    void onRebuyChosen(int answer, const ChipType& amount);

    const Arrival arrival;
    /// The seat is asked for on this line, and the server has told that it is taken.
    bool hasArrived = false, isSeated = false;
    LastingQuestion question;
};

}  // namespace shell
