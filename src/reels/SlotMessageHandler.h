#pragma once

#include "connection/GameBaseMessageHandlerJSON.h"
#include "connection/SlotMessages.h"
#include "reels/SlotData.h"

namespace reels {

/// The totals of one spin.
struct SpinResult {
    /// The bet per line. 0 if the player has returned to free spins, because the server doesn't send it.
    ChipType stake;
    ChipType totalChipsWon, newChipBalance, freeSpinWinsSoFar;
    int freeSpinsSoFar = 0;
    /// 2 and 3 are big wins.
    int congratsLevel = 0;
    std::vector<WinningLineData> winningLines;
    std::vector<WinningScatterData> winningScatters;
};

struct BuyinOffer {
    ChipType min, max, initial;
};

/// The connection of a slot machine to its table. Collects the description of the machine and reports the results of
/// each spin. After a reconnect, it replays the stored messages of an interrupted spin.
class SlotMessageHandler : public GameBaseMessageHandlerJSON {
public:
    static constexpr EventType<> SLOT_TABLE_INFO{"SLOT_TABLE_INFO"};
    /// The reels must show the table's window without a spin: at the start, or if a disconnect hid a spin.
    static constexpr EventType<> SLOT_WINDOW_INIT{"SLOT_WINDOW_INIT"};
    /// The whole description of the machine was received.
    static constexpr EventType<> SLOT_ALL_READY{"SLOT_ALL_READY"};
    static constexpr EventType<int> SLOT_FREE_SPINS_REMAINING{"SLOT_FREE_SPINS_REMAINING"};
    static constexpr EventType<int> SLOT_AUTO_SPINS_REMAINING{"SLOT_AUTO_SPINS_REMAINING"};
    /// A spin has started; the reels must stop on `SlotTable::window`.
    static constexpr EventType<> SLOT_WINDOW{"SLOT_WINDOW"};
    static constexpr EventType<> SLOT_BET_REQUEST{"SLOT_BET_REQUEST"};
    static constexpr EventType<std::string> SLOT_BET_FAILED{"SLOT_BET_FAILED"};
    static constexpr EventType<SpinResult> SLOT_TOTAL_WINNINGS{"SLOT_TOTAL_WINNINGS"};
    /// The player's chips at the table.
    static constexpr EventType<ChipType> SLOT_BALANCE{"SLOT_BALANCE"};
    /// After a reconnect: `SLOT_STOP_NOW` clears everything shown. `SLOT_RESTART_NOW` follows; it is true if an
    /// interrupted spin is replayed.
    static constexpr EventType<> SLOT_STOP_NOW{"SLOT_STOP_NOW"};
    static constexpr EventType<bool> SLOT_RESTART_NOW{"SLOT_RESTART_NOW"};
    static constexpr EventType<BuyinOffer> SLOT_SHOW_BUY_IN_DIALOG{"SLOT_SHOW_BUY_IN_DIALOG"};
    static constexpr EventType<BuyinOffer> SLOT_SHOW_REBUY_IN_DIALOG{"SLOT_SHOW_REBUY_IN_DIALOG"};
    static constexpr EventType<ChipType> SLOT_REBUY_SUCCESS{"SLOT_REBUY_SUCCESS"};
    static constexpr EventType<std::string> SLOT_REBUY_FAIL{"SLOT_REBUY_FAIL"};

    explicit SlotMessageHandler(SlotTable& table) : table(table) {}

    virtual void sendBetMsg(const std::vector<int>& lines, const ChipType& coin);
    /// Tells the server that all results of the last spin were shown.
    virtual void sendStandByMsg(const std::string& bonusScore = " ");
    virtual void sendAutoSpinMsg(bool on, int spins, const std::vector<int>& lines, const ChipType& coin);

    bool isReady() const { return missingParts.empty(); }

protected:
    bool onMessage(const JSONMessageBase& message) override;
    void onSocketClosed() override;

    /// Called only until the machine is ready.
    virtual void onTableInfo(const JSONSlotsGSTableInfo& info);
    /// True for messages that must be replayed if the connection is lost during the spin.
    virtual bool belongsToSpin(const JSONMessageBase& message) const;
    /// Called when the server ends the spin.
    virtual void onSpinEnded() { sendStandbyOff(0); }

    SlotTable& table;
    /// The last bet per line.
    ChipType stake;

private:
    enum class SetupPart { TABLE, SIGNS, PAYLINES, REELS, PATTERNS, SCATTERS, WINDOW };

    bool onSetupMessage(const JSONMessageBase& message);
    bool onSpinMessage(const JSONMessageBase& message);
    bool onBalanceMessage(const JSONMessageBase& message);
    void onWindow(const JSONSlotsWindow& message);
    void onWinningsTotal(const JSONSlotsWinningsTotal& message);
    void onSeatGranted(const JSONClaimSeatAckV2& message);
    void onTableStateComplete();
    /// Returns false and keeps the previous balance if the message contains none.
    bool updateBalance(const std::optional<ChipType>& received);
    void dispatchSpinsLeft();
    template <class Record>
    void readRecords(std::vector<Record>& records, const auto& texts, SetupPart part);
    void markReceived(SetupPart part);

    inline static const std::set<SetupPart> ALL_PARTS{SetupPart::TABLE, SetupPart::SIGNS,    SetupPart::PAYLINES,
                                                      SetupPart::REELS, SetupPart::PATTERNS, SetupPart::SCATTERS,
                                                      SetupPart::WINDOW};
    std::set<SetupPart> missingParts = ALL_PARTS;
    /// The server has requested a bet before its description of the machine was complete.
    bool isBetRequested = false;
    std::string tableState;
    /// True from the loss of the connection until the table has been reported again. The results of a request would not
    /// be shown during this time, so none is sent.
    bool wasDisconnected = false;
    bool isRespin = false;
    int freeSpinsLeft = 0, autoSpinsLeft = 0;
    /// The player's chips at the table.
    ChipType balance;
    /// The messages of the current spin, in the order received.
    std::vector<std::shared_ptr<JSONMessageBase>> lastSpinMessages;
};

}  // namespace reels
