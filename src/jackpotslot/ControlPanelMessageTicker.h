#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "platform/display/Sprite.h"

namespace jackpotslot {

/// One line of text above the controls. The next one rolls the last one out.
class ControlPanelMessageTicker : public Sprite, public IControlPanelMessageTicker {
public:
    explicit ControlPanelMessageTicker(JackpotSlotMachineConfig& config) : config(config) {}
    ~ControlPanelMessageTicker() override { leave(); }
    void dispose() override;

    void showMessage(const std::string& text, double seconds = 0.5) override;
    void startIdleMessages() override;
    void stopIdleMessages() override;

protected:
    void build() override;

private:
    void waitIdly(double seconds);
    void showIdleMessage();
    void leave();

    JackpotSlotMachineConfig& config;
    /// The one that goes, and the newest.
    std::shared_ptr<TextField> last, newest;
    size_t idleMessagesIndex = 0;
    bool isIdle = false;
};

}  // namespace jackpotslot
