#pragma once

#include "slots/SlotMachineConfig.h"
#include "table/TextFieldFilters.h"
#include "widgets/TextureButton.h"

namespace slots {

/// Starts a spin, or stops auto spins. Also shows the cost of a spin, or how many spins are left.
class SpinButton : public Sprite {
public:
    static constexpr EventType<> SPIN{"SPIN"};
    static constexpr EventType<> STOP_AUTO_SPIN{"STOP_AUTO_SPIN"};

    explicit SpinButton(const SlotMachineConfig& config) : config(config) {}

    /// Auto spins can be stopped even while the button is disabled.
    void setEnabled(bool value);
    void updateValue(const std::string& bet);
    // Show how many spins are left. With 0, the bet is shown again.
    void updateAutoSpin(int left) { showCount(left, txtStop); }
    void updateFreeSpin(int left) { showCount(left, txtFree); }

protected:
    void build() override;

private:
    std::shared_ptr<TextureButton> addButton(const EventType<>& event);
    std::shared_ptr<TextFieldFilters> addText(const std::string& text, double width, double y, const SSFonts& font);
    void setValueWidth(double width);
    void showCount(int left, const std::shared_ptr<TextFieldFilters>& label);

    const SlotMachineConfig& config;
    std::shared_ptr<TextureButton> btnSpin, btnStop;
    std::shared_ptr<TextFieldFilters> txtSpin, txtFree, txtStop, txtValue;
    std::string lastBet = "0";
};

}  // namespace slots
