#pragma once

#include "jackpotslot/JackpotSlotMachineButton.h"
#include "jackpotslot/JackpotSlotMachineConfig.h"

namespace jackpotslot {

/// A list that slides up from behind a button.
class ControlPanelOptionsPanel : public Sprite {
public:
    /// The index of the entry that was tapped.
    static constexpr EventType<size_t> SELECTED{"CLICKED"};

    /// The first label is at the bottom. Place the panel at the centre of its button, and behind it.
    ControlPanelOptionsPanel(const JackpotSlotMachineConfig& config, const std::vector<std::string>& labels,
                             double buttonHeight);

    bool isOpen() const { return open; }
    void setOpen(bool value);

private:
    std::shared_ptr<JackpotSlotMachineButton> addEntry(const JackpotSlotMachineConfig& config, const std::string& label,
                                                       bool isTop);
    void choose(size_t index);

    std::shared_ptr<Sprite> list;
    /// From top to bottom.
    std::vector<std::shared_ptr<JackpotSlotMachineButton>> entries;
    std::shared_ptr<JackpotSlotMachineButton> highlightedOption;
    double panelPosShowing, panelPosHidden, listHeight = 0;
    bool open = false;
};

}  // namespace jackpotslot
