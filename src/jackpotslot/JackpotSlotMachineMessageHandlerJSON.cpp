/*
 * Turns the table's jackpot and bonus wheel messages into typed events for the slot machine.
 * Messages also go to SlotMessageHandler, which does the work common to slots. The player's name
 * on the server is copied to the shared config, where other parts can read it.
 */
#include "jackpotslot/JackpotSlotMachineMessageHandlerJSON.h"

#include "services/UserInfo.h"

namespace jackpotslot {

bool JackpotSlotMachineMessageHandlerJSON::onMessage(const JSONMessageBase& message) {
    const bool isHandled = message.dispatchTo(
        this, &JackpotSlotMachineMessageHandlerJSON::onJackpots,
        [this](const JSONSlotsWheelOfFortune& wheel) {
            WheelLayout layout;
            for (const std::string& ring : wheel.Wheels) layout.push_back(ring);
            dispatch(JACKPOT_WHEEL_LAYOUT_READY, layout);
        },
        [this](const JSONSlotsWheelBonus& bonus) {
            // A balance on the web page around the app would reveal the win before the wheel does.
            UserInfo::getInstance().hideCustomerBalance();
            // A bonus without an amount is passed on as zero in the currency of the table.
            dispatch(JACKPOT_WHEEL_TRIGGERED, {{bonus.Wheel1.toInt(), bonus.Wheel2.toInt(), bonus.Wheel3.toInt()},
                                               bonus.WinningAmount().value_or(config.chipAmount(0)),
                                               bonus.WinningDesc()});
        });
    // The base class is the left operand so that it sees each message, even one handled above; in
    // the other order, || would skip it.
    return SlotMessageHandler::onMessage(message) || isHandled;
}

bool JackpotSlotMachineMessageHandlerJSON::belongsToSpin(const JSONMessageBase& message) const {
    return message.as<JSONSlotsWheelBonus>() || SlotMessageHandler::belongsToSpin(message);
}

/// Ignores an update that doesn't contain all three jackpots.
void JackpotSlotMachineMessageHandlerJSON::onJackpots(const JSONSlotsJackpotUpdate& update) {
    JackpotAmountData amounts;
    size_t count = 0;
    for (const auto& jackpot : update.Jackpots) {
        const std::optional<ChipType> amount = jackpot.Amount();
        if (!amount || !std::isfinite(amount->value())) return;
        // Further jackpots are checked and counted but not stored. With four entries, the first
        // three are sent, yet an unreadable fourth still drops the update.
        if (count < amounts.size()) amounts[count] = *amount;
        ++count;
    }
    if (count >= amounts.size()) dispatch(JACKPOT_AMOUNT_UPDATE, amounts);
}

void JackpotSlotMachineMessageHandlerJSON::onJSONPlayerEnter(const JSONPlayerEnter& player) {
    SlotMessageHandler::onJSONPlayerEnter(player);
    // Read after the base class has handled the message. A missing name becomes an empty text,
    // which the jackpot banner treats as not known.
    config.userName = userName.value_or("");
}

}  // namespace jackpotslot
