#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "reels/SlotClient.h"

namespace jackpotslot {

/// Where the wheel's rings stop, from the outermost, and what that pays.
struct BonusWheelData {
    /// Counted from 0; −1 for a ring that isn't played.
    std::array<int, 3> stopPositions{-1, -1, -1};
    ChipType winningAmount;
    std::string winningAmountDesc;
};

/// The rapid, super and mega jackpots.
using JackpotAmountData = std::array<ChipType, 3>;

/// A text a ring, from the outermost: what stands on its cells, between commas.
using WheelLayout = std::vector<std::string>;

/// The slot's end of the line: jackpots and the bonus wheel come over it, too.
class JackpotSlotMachineMessageHandlerJSON : public SlotClient {
public:
    static constexpr EventType<JackpotAmountData> JACKPOT_AMOUNT_UPDATE{"JACKPOT_AMOUNT_UPDATE"};
    static constexpr EventType<WheelLayout> JACKPOT_WHEEL_LAYOUT_READY{"JACKPOT_WHEEL_LAYOUT_READY"};
    static constexpr EventType<BonusWheelData> JACKPOT_WHEEL_TRIGGERED{"JACKPOT_WHEEL_TRIGGERED"};

    explicit JackpotSlotMachineMessageHandlerJSON(JackpotSlotMachineConfig& config)
        : SlotClient(config.table), config(config) {}

protected:
    bool onMessage(const connection::JSONMessageBase& message) override;
    bool belongsToSpin(const connection::JSONMessageBase& message) const override;
    void onSpinEnded() override {}
    void onJSONPlayerEnter(const connection::JSONPlayerEnter& player) override;

private:
    void onJackpots(const connection::JSONSlotsJackpotUpdate& update);

    JackpotSlotMachineConfig& config;
};

}  // namespace jackpotslot
