#pragma once

#include "reels/SlotClient.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// A slot's end of the line: its pick games come over it, too.
class SlotMachineMessageHandlerJSON : public SlotClient {
public:
    explicit SlotMachineMessageHandlerJSON(SlotMachineConfig& config) : SlotClient(config.table), config(config) {}

protected:
    bool onMessage(const connection::JSONMessageBase& message) override;

private:
    SlotMachineConfig& config;
};

}  // namespace slots
