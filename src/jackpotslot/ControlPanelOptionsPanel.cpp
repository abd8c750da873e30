/*
 * Builds a column of option buttons that slides up into a clip rectangle, and reports the label
 * index of a tapped entry. The constructor fixes the shown and hidden positions from the height
 * that addEntry accumulates. setOpen then moves the list between them, while choose moves the
 * highlight and dispatches without closing the list, which is left to others.
 */
#include "jackpotslot/ControlPanelOptionsPanel.h"

#include "core/Logger.h"

namespace jackpotslot {

namespace {

constexpr double SLIDE_SECONDS = 0.2, OVERLAP = 2;

}  // namespace

ControlPanelOptionsPanel::ControlPanelOptionsPanel(const JackpotSlotMachineConfig& config,
                                                   const std::vector<std::string>& labels, double buttonHeight)
    : list(add<Sprite>()) {
    // Runs backwards because entries go from top to bottom while label 0 belongs at the bottom.
    // With three labels, entries holds labels 2, 1, 0, so choose(0) picks entries[2].
    for (size_t index = labels.size(); index-- > 0;) {
        const auto entry = addEntry(config, labels[index], entries.empty());
        entry->on(BaseAsset::CLICKED, this, [this, index] { choose(index); });
        entries.push_back(entry);
    }
    const double width = list->width();
    panelPosShowing = -std::trunc(buttonHeight / 2 + listHeight);
    // With a button height of 40 and a list height of 100, the list shows at -120 and hides at
    // -10, exactly where the clip rectangle ends.
    panelPosHidden = panelPosShowing + listHeight + 10;
    setClipRect(Rectangle{-std::trunc(width / 2) - 1, panelPosShowing, width + 2, listHeight + 10});
    list->setY(panelPosHidden);
    list->setVisible(false);
}

/// Each entry slightly overlaps the one above it.
std::shared_ptr<JackpotSlotMachineButton> ControlPanelOptionsPanel::addEntry(const JackpotSlotMachineConfig& config,
                                                                             const std::string& label, bool isTop) {
    const auto& textures = config.textureManager;
    const auto entry = list->add<JackpotSlotMachineLabeledButton>(
        isTop ? textures.optionMenuTopTextures : textures.optionMenuMidTextures, label,
        config.fontManager.fontBetPerLineOptions);
    const double height = entry->button->height(), top = isTop ? OVERLAP : listHeight;
    entry->setY(top + height / 2);
    listHeight = isTop ? height : top + height - OVERLAP;
    return entry;
}

void ControlPanelOptionsPanel::choose(size_t index) {
    Logger::log("ControlPanelOptionsPanel.onOptionClick() " + std::to_string(index));
    if (highlightedOption) highlightedOption->setEnabled(true);
    highlightedOption = entries[entries.size() - 1 - index];
    highlightedOption->button->setCurrentFrame(JackpotSlotMachineButton::FRAME_INACTIVE);
    dispatch(SELECTED, index);
}

void ControlPanelOptionsPanel::setOpen(bool value) {
    if (open == value) return;
    open = value;
    // Ignore touches while the list closes. Otherwise, the second of two quick taps would select another entry.
    list->setTouchable(open);
    if (open) list->setVisible(true);
    // The callback reads open when the slide ends, so a list reopened in the meantime isn't
    // hidden.
    tween(*list, SLIDE_SECONDS).y(open ? panelPosShowing : panelPosHidden).then(this, [this] {
        list->setVisible(open);
    });
}

}  // namespace jackpotslot
