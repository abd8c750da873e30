#pragma once

#include "connection/GameBaseMessageHandlerJSON.h"
#include "connection/SlotMessages.h"
#include "reels/SlotData.h"

namespace reels {

/// What a spin brought in all.
struct SpinResult {
    ChipType totalChipsWon, newChipBalance, freeSpinWinsSoFar;
    int freeSpinsSoFar = 0;
    /// 2 and 3 are big wins.
    int congratsLevel = 0;
    std::vector<WinningLineData> winningLines;
    std::vector<WinningScatterData> winningScatters;
};

struct BuyinOffer {
    ChipType least, most, usual;
};

/// A slot's end of the line to its table. It learns how the machine is made, tells what each spin brings, and after a
/// lost line plays the running spin once more from what it heard of it.
class SlotClient : public connection::GameBaseMessageHandlerJSON {
public:
    static constexpr EventType<> SLOT_TABLE_INFO{"SLOT_TABLE_INFO"};
    static constexpr EventType<> SLOT_WINDOW_INIT{"SLOT_WINDOW_INIT"};
    /// Everything is known that a machine needs.
    static constexpr EventType<> SLOT_ALL_READY{"SLOT_ALL_READY"};
    static constexpr EventType<int> SLOT_FREE_SPINS_REMAINING{"SLOT_FREE_SPINS_REMAINING"};
    static constexpr EventType<int> SLOT_AUTO_SPINS_REMAINING{"SLOT_AUTO_SPINS_REMAINING"};
    /// The reels are to stop on the table's window.
    static constexpr EventType<> SLOT_WINDOW{"SLOT_WINDOW"};
    static constexpr EventType<> SLOT_BET_REQUEST{"SLOT_BET_REQUEST"};
    static constexpr EventType<std::string> SLOT_BET_FAILED{"SLOT_BET_FAILED"};
    static constexpr EventType<SpinResult> SLOT_TOTAL_WINNINGS{"SLOT_TOTAL_WINNINGS"};
    /// The player's chips at the table.
    static constexpr EventType<ChipType> SLOT_BALANCE{"SLOT_BALANCE"};
    /// After a lost line: forget what is shown. Then whether a spin is played once more.
    static constexpr EventType<> SLOT_STOP_NOW{"SLOT_STOP_NOW"};
    static constexpr EventType<bool> SLOT_RESTART_NOW{"SLOT_RESTART_NOW"};
    static constexpr EventType<BuyinOffer> SLOT_SHOW_BUY_IN_DIALOG{"SLOT_SHOW_BUY_IN_DIALOG"};
    static constexpr EventType<BuyinOffer> SLOT_SHOW_REBUY_IN_DIALOG{"SLOT_SHOW_REBUY_IN_DIALOG"};
    static constexpr EventType<ChipType> SLOT_REBUY_SUCCESS{"SLOT_REBUY_SUCCESS"};
    static constexpr EventType<std::string> SLOT_REBUY_FAIL{"SLOT_REBUY_FAIL"};

    explicit SlotClient(SlotTable& table) : table(table) {}

    virtual void sendBetMsg(const std::vector<int>& lines, const ChipType& coin);
    /// The player has seen everything that the last spin brought.
    virtual void sendStandByMsg(const std::string& bonusScore = " ");
    virtual void sendAutoSpinMsg(bool on, int spins, const std::vector<int>& lines, const ChipType& coin);

    bool isReady() const { return missing.empty(); }

protected:
    bool onMessage(const connection::JSONMessageBase& message) override;
    void onSocketClosed() override;

    /// The table information, before the machine is ready.
    virtual void onTableInfo(const connection::JSONSlotsGSTableInfo& info);
    /// Messages of a spin that have to be heard again after a lost line.
    virtual bool belongsToSpin(const connection::JSONMessageBase& message) const;
    /// The table has closed the spin.
    virtual void onSpinEnded() { sendStandbyOff(0); }

    SlotTable& table;

private:
    enum class Part { TABLE, SIGNS, PAYLINES, REELS, PATTERNS, SCATTERS, WINDOW };

    bool onSetup(const connection::JSONMessageBase& message);
    bool onSpin(const connection::JSONMessageBase& message);
    bool onPurse(const connection::JSONMessageBase& message);
    void onWindow(const connection::JSONSlotsWindow& message);
    void onWinningsTotal(const connection::JSONSlotsWinningsTotal& message);
    void onSeatGranted(const connection::JSONClaimSeatAckV2& message);
    void onReported();
    /// False when the server told none: the last one counts on.
    bool hearBalance(const std::optional<ChipType>& told);
    void tellSpinsLeft();
    template <class Record>
    void learn(std::vector<Record>& records, const auto& texts, Part part);
    void learned(Part part);

    std::set<Part> missing{Part::TABLE,    Part::SIGNS,    Part::PAYLINES, Part::REELS,
                           Part::PATTERNS, Part::SCATTERS, Part::WINDOW};
    std::string tableState;
    bool wasDisconnected = false, isRespin = false;
    int freeSpinsLeft = 0, autoSpinsLeft = 0;
    /// The player's chips at the table.
    ChipType balance;
    /// The running spin so far, as it came.
    std::vector<std::shared_ptr<connection::JSONMessageBase>> lastSpinMessages;
};

}  // namespace reels
