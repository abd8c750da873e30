#include "slots/SlotMachineMessageHandlerJSON.h"

namespace slots {

using namespace connection;

bool SlotMachineMessageHandlerJSON::onMessage(const JSONMessageBase& message) {
    if (const auto* bonus = message.as<JSONSlotsBonusGameInternal>())
        config.bonusGameData = {bonus->GameName(), bonus->GameFlowData(), bonus->Amount().value_or(ChipType())};
    return SlotClient::onMessage(message);
}

}  // namespace slots
