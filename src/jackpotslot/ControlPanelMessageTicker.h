#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "platform/display/Sprite.h"

namespace jackpotslot {

/// A line of text above the controls. A new message pushes the previous one out.
class ControlPanelMessageTicker : public Sprite, public IControlPanelMessageTicker {
public:
    explicit ControlPanelMessageTicker(JackpotSlotMachineConfig& config) : config(config) {}
    ~ControlPanelMessageTicker() override { detach(); }
    void dispose() override;

    void showMessage(const std::string& text, double seconds = 0.5) override;
    void startIdleMessages() override;
    void stopIdleMessages() override;

protected:
    void build() override;

private:
    void scheduleIdleMessage(double seconds);
    void showIdleMessage();
    void detach();

    JackpotSlotMachineConfig& config;
    /// The previous message, which moves out, and the current one.
    std::shared_ptr<TextField> last, newest;
    size_t idleMessagesIndex = 0;
    bool isIdle = false;
};

}  // namespace jackpotslot
