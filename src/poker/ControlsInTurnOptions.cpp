/*
 * Keeps one checkbox per advance action, keyed by option code, and reports the player's choice as
 * a bubbling event. The constructor creates all boxes hidden, and updateOutOfTurnOptions() then
 * reveals, fills and checks those that are offered. It only adds to what is visible, so the caller
 * hides the old options first. The two blind options form a group of their own, which hiding the
 * other options leaves alone. At fast-fold tables a separate button stands in for the fold
 * checkbox and sends its own event.
 */
#include "poker/ControlsInTurnOptions.h"

#include <ranges>

#include "core/Logger.h"
#include "poker/PokerFontManagerGpu.h"

namespace poker {

namespace {

/// In drawing order, from back to front: some of them have the same position.
constexpr std::pair<int, const char*> CHECKBOXES[] = {
    {ITOption::CALLANY, "callAnyBetBtnIT"},
    {ITOption::CHECK, "checkBtnIT"},
    {ITOption::CHECKFOLD, "checkFoldBtnIT"},
    {ITOption::FOLD, "foldBtnIT"},
    {ITOption::RAISEANY, "raiseAnyBetBtnIT"},
    {ITOption::WAITFORBB, "waitForBlindBtnIT"},
    {ITOption::POSTBBNEXTHAND, "postBlindBtnIT"},
    {ITOption::CHECKCALLANY, "checkCallAnyBtnIT"},
    {ITOption::BETRAISEANY, "betRaiseAnyBtnIT"},
    {ITOption::RAISE, "raiseBtnIT"},
    {ITOption::CALL, "callBtnIT"},
    {ITOption::BET, "betBtnIT"},
    {ITOption::RAISEALLIN, "raiseAlInBtnIT"},
    {ITOption::CALLALLIN, "callAllInBtnIT"},
    {ITOption::BETALLIN, "betAllInBtnIT"},
    {ITOption::CHECKCALLALLIN, "checkCallAllInBtnIT"},
};

// Options whose box displays `amount1`. The other codes, such as CHECK or RAISEANY, are shown
// without a value.
constexpr int WITH_AMOUNT[] = {ITOption::CALL,      ITOption::BET,        ITOption::RAISE,         ITOption::BETALLIN,
                               ITOption::CALLALLIN, ITOption::RAISEALLIN, ITOption::CHECKCALLALLIN};

// Separates the two blind options, which setBlindsVisible() controls, from those that
// hideAllITButtons() hides.
bool isAboutBlinds(int code) { return code == ITOption::WAITFORBB || code == ITOption::POSTBBNEXTHAND; }

// For the log only: a missing amount is written as a default ChipType.
std::string textOf(const std::optional<ChipType>& amount) { return amount.value_or(ChipType()).clientString(); }

}  // namespace

// Fills `boxes` for each code in the table, so later lookups with these codes find a box and never
// create an empty entry.
ControlsInTurnOptions::ControlsInTurnOptions(const PokerConfig& config) : config(config) {
    const LayoutButtonEntries& entries = config.layout->controlBtn;
    for (const auto& [code, name] : CHECKBOXES) {
        const auto box = boxes[code] =
            add<ActionCheckBox>(config, entryOf(entries, name), config.fontsGpu->fontActionButton);
        box->on(BaseAsset::CLICKED, this, [this, code] { onToggled(code); });
    }
    // A copy of the fold checkbox's entry, so the button gets the same place while the layout
    // keeps its own text.
    LayoutButtonEntry fastFold = entryOf(entries, "foldBtnIT");
    fastFold.text = "FAST FOLD >>";
    btnFastFold = add<ActionButton>(config, fastFold);
    btnFastFold->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(PokerEvent::SEND_QUICK_FOLD); });
    // Both calls use the boxes and the fast-fold button, so they must come after their creation.
    hideAllITButtons();
    hideITBlindsButtons();
}

void ControlsInTurnOptions::updateOutOfTurnOptions(const std::vector<ITOption>& options) {
    Logger::log("=============== Player In Turn Options ===============");
    for (const ITOption& option : options)
        Logger::log("\t" + std::to_string(option.type) + " " + option.toString() + " | " + textOf(option.amount1) +
                    " | " + textOf(option.amount2) + (option.isDefault ? " | default" : ""));
    Logger::log(std::string(49, '='));

    // Reversed, so that the first of several options with the same code is used.
    for (const ITOption& option : options | std::views::reverse) showInTurnButton(option);
    // Checks the chosen option again, because an earlier one with the same code may have unchecked
    // it. With CALL 10 followed by a default CALL, the loop handles the default first, then CALL
    // 10 sets the value and clears the check.
    if (!options.empty() && options.back().isDefault) makeSelectedInTurnButton(options.back().type);
}

void ControlsInTurnOptions::showInTurnButton(const ITOption& option) {
    if (option.type == ITOption::NONE) return;
    // Any option other than NONE brings up fast fold, even one that has no checkbox.
    if (config.isRushPoker) btnFastFold->setVisible(true);
    const auto box = boxes.find(option.type);
    if (box == boxes.end()) return;
    // FOLD stays hidden at fast-fold tables, where the button takes its place.
    box->second->setVisible(!config.isRushPoker || option.type != ITOption::FOLD);
    box->second->setEnabled(true);
    box->second->setChecked(option.isDefault);
    // A missing amount overwrites the value left from an earlier offer with a default one.
    if (std::ranges::count(WITH_AMOUNT, option.type)) box->second->setValue(option.amount1.value_or(ChipType()));
}

// Unlike hideAllITButtons(), this also disables the box and clears its amount. Codes without a box
// are ignored.
void ControlsInTurnOptions::hideInTurnButton(int code) {
    const auto box = boxes.find(code);
    if (box == boxes.end()) return;
    box->second->setVisible(false);
    box->second->setChecked(false);
    box->second->setEnabled(false);
    box->second->resetValue();
}

void ControlsInTurnOptions::makeSelectedInTurnButton(int code) {
    if (const auto box = boxes.find(code); box != boxes.end()) box->second->setChecked(true);
}

// Includes the blind options, so a choice there is cleared as well.
void ControlsInTurnOptions::deselectAllITActionButtons() {
    for (const auto& [code, box] : boxes) box->setChecked(false);
}

// Looks at visibility alone, so it must be asked before the boxes are hidden. The fast-fold button
// doesn't count.
bool ControlsInTurnOptions::hasActions() const {
    return std::ranges::any_of(boxes,
                               [](const auto& box) { return !isAboutBlinds(box.first) && box.second->isVisible(); });
}

void ControlsInTurnOptions::hideAllITButtons() {
    btnFastFold->setVisible(false);
    for (const auto& [code, box] : boxes) {
        if (isAboutBlinds(code)) continue;
        box->setVisible(false);
        box->setChecked(false);
    }
}

// Clears the choice on each call, so showing the options again starts with both unchecked.
void ControlsInTurnOptions::setBlindsVisible(bool value) {
    for (const int code : {ITOption::WAITFORBB, ITOption::POSTBBNEXTHAND}) {
        boxes[code]->setVisible(value);
        boxes[code]->setEnabled(true);
        boxes[code]->setChecked(false);
    }
}

void ControlsInTurnOptions::onToggled(int code) {
    // Read before all boxes are cleared, which would lose the new state. Unchecking the chosen box
    // sends NONE, which withdraws the choice.
    const bool isChosen = boxes[code]->isChecked();
    deselectAllITActionButtons();
    boxes[code]->setChecked(isChosen);
    dispatchBubbling(PokerEvent::SEND_IN_TURN_ACTION, isChosen ? code : int(ITOption::NONE));
}

}  // namespace poker
