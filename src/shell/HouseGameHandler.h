#pragma once

#include "connection/GameBaseMessageHandlerJSON.h"
#include "shell/Dialog.h"

namespace shell {

/// The message handler of a game against the house. A table with limits asks for a buy-in. At other tables, the player
/// uses the whole balance.
class HouseGameHandler : public GameBaseMessageHandlerJSON {
public:
    /// The player's balance at the table. Dispatched when the player has taken a seat, and after a rebuy.
    static constexpr EventType<ChipType> UPDATE_BALANCE{"UPDATE_BALANCE"};

    /// When the player takes a seat: immediately, or after the table's state was received.
    enum class SeatTiming { ON_CONNECT, AFTER_TABLE_STATE };
    explicit HouseGameHandler(SeatTiming seatTiming = SeatTiming::ON_CONNECT) : seatTiming(seatTiming) {}

protected:
    bool onMessage(const JSONMessageBase& message) override;
    void onSocketConnected() override;
    void onJSONConnectGameAck(const JSONConnectGameAck& ack) override;
    /// The older reply to a seat request. It has no choice of a buy-in.
    void onJSONClaimSeatAck(const JSONClaimSeatAck& ack) override;
    void onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack) override;
    void onJSONPlayerEnter(const JSONPlayerEnter& player) override;
    virtual void onJSONRebuyInfoAck(const JSONRebuyInfoAck& offer);
    void onJSONRebuyInfoFail(const JSONRebuyInfoFail& fail) override { showMessage(fail.Text(), 30); }

    /// Requests a seat, once for each connection. Called automatically when the table's state is complete. A game that
    /// has enough information earlier can call it before.
    void takeSeat();
    /// Called after each connection, when the table's state was received completely.
    virtual void onTableStateComplete() {}
    /// Called when the player brings chips to the table.
    virtual void onDeposit() {}
    /// Called before the rebuy dialog is shown.
    virtual void onRebuyOffered(const JSONRebuyInfoAck&, BuyinDialog&) {}
    virtual void onRebuyDeclined() { sendRebuyDecline(seat); }
    /// Whether the server has confirmed the player's seat.
    bool isSeated() const { return hasSeat; }

private:
    void ask(const BuyinDialog& dialog);
    void onBuyinChosen(int answer, const ChipType& amount);
    void onRebuyChosen(int answer, const ChipType& amount);

    const SeatTiming seatTiming;
    /// `isSeatRequested`: the seat was requested on this connection.
    bool isSeatRequested = false, hasSeat = false;
    /// The dialog for a buy-in or rebuy.
    OwnedDialog question;
};

}  // namespace shell
