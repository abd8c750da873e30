#pragma once

#include "jackpotslot/JackpotSlotMachineButton.h"
#include "jackpotslot/JackpotSlotMachineConfig.h"

namespace jackpotslot {

/// A list that rises out of the button below it.
class ControlPanelOptionsPanel : public Sprite {
public:
    /// An entry was tapped: its place in the list.
    static constexpr EventType<size_t> SELECTED{"CLICKED"};

    /// The first stands lowest. It hangs on its button's middle, and lies under it.
    ControlPanelOptionsPanel(const JackpotSlotMachineConfig& config, const std::vector<std::string>& labels,
                             double buttonHeight);

    bool isOpen() const { return open; }
    void setOpen(bool value);

private:
    std::shared_ptr<JackpotSlotMachineButton> addEntry(const JackpotSlotMachineConfig& config, const std::string& label,
                                                       bool isTop);
    void choose(size_t place);

    std::shared_ptr<Sprite> list;
    /// From the top one down.
    std::vector<std::shared_ptr<JackpotSlotMachineButton>> entries;
    std::shared_ptr<JackpotSlotMachineButton> highlightedOption;
    double panelPosShowing, panelPosHidden, listHeight = 0;
    bool open = false;
};

}  // namespace jackpotslot
