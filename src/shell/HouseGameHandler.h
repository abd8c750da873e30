#pragma once

#include "connection/GameBaseMessageHandlerJSON.h"

namespace shell {

/// The handler of a game that the player plays against the house. A table with limits asks how much the player brings;
/// at others the whole balance plays.
class HouseGameHandler : public connection::GameBaseMessageHandlerJSON {
protected:
    bool onMessage(const connection::JSONMessageBase& message) override;
    void onJSONClaimSeatAckV2(const connection::JSONClaimSeatAckV2& ack) override;
    virtual void onJSONRebuyInfoAck(const connection::JSONRebuyInfoAck& offer);

    /// The player puts chips on the table.
    virtual void onDeposit() {}
    virtual void onRebuyDeclined() { sendRebuyDecline(seat); }

private:
    void onBuyinChosen(int answer, const ChipType& amount);
    void onRebuyChosen(int answer, const ChipType& amount);
};

}  // namespace shell
