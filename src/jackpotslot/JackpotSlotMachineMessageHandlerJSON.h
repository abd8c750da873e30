#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "reels/SlotMessageHandler.h"

namespace jackpotslot {

/// The result of a bonus wheel: where each ring stops, starting with the outermost, and the amount won.
struct BonusWheelData {
    /// Cell indices, starting at 0. −1 for a ring that isn't played.
    std::array<int, 3> stopPositions{-1, -1, -1};
    ChipType winningAmount;
    std::string winningAmountDesc;
};

/// The amounts of the rapid, super and mega jackpot.
using JackpotAmountData = std::array<ChipType, 3>;

/// One text for each ring, starting with the outermost: the symbols of its cells, separated by commas.
using WheelLayout = std::vector<std::string>;

/// Adds jackpots and the bonus wheel to the connection of a slot.
class JackpotSlotMachineMessageHandlerJSON : public SlotMessageHandler {
public:
    static constexpr EventType<JackpotAmountData> JACKPOT_AMOUNT_UPDATE{"JACKPOT_AMOUNT_UPDATE"};
    static constexpr EventType<WheelLayout> JACKPOT_WHEEL_LAYOUT_READY{"JACKPOT_WHEEL_LAYOUT_READY"};
    static constexpr EventType<BonusWheelData> JACKPOT_WHEEL_TRIGGERED{"JACKPOT_WHEEL_TRIGGERED"};

    explicit JackpotSlotMachineMessageHandlerJSON(JackpotSlotMachineConfig& config)
        : SlotMessageHandler(config.table), config(config) {}

protected:
    bool onMessage(const JSONMessageBase& message) override;
    bool belongsToSpin(const JSONMessageBase& message) const override;
    void onSpinEnded() override {}
    void onJSONPlayerEnter(const JSONPlayerEnter& player) override;

private:
    void onJackpots(const JSONSlotsJackpotUpdate& update);

    JackpotSlotMachineConfig& config;
};

}  // namespace jackpotslot
