/*
 * Lays out the controls around the reels and keeps the bet and the results of the last spin. Taps
 * on the bet panel change `chosenLines` or `stakeIndex`; both paths end in `updateTotalBet`, which
 * shows the cost on the top bar and the spin button, and then announce the change. The children
 * have to be built before `init` and `setDenominations`, which already write to them. Spin results
 * take two steps: `setWinData` stores them, and later calls display them.
 */
#include "slots/ControlPanelManager.h"

#include "core/SoundManager.h"

namespace slots {

namespace {

constexpr double AUTO_SPIN_X = 100;

}  // namespace

void ControlPanelManager::build() {
    // Added before the top bar and the spin button, so that these are drawn over the panels.
    addPanels();
    addTopBar();
    btnSpin = add<SpinButton>(config);
    btnSpin->moveTo(STAGE_WIDTH - 120, STAGE_HEIGHT - 40 - config.layout.spinButtonRise);
}

void ControlPanelManager::addTopBar() {
    const auto& textures = config.textureManager;
    topBar = add<TopBar>(TopBarLook{.background = textures.bgHUD,
                                    .quit = textures.buttonQuit,
                                    .options = textures.buttonOptions,
                                    .amountBackground = textures.bgScore,
                                    .font = config.fontManager.fontPhoneHUD});
    topBar->on(TopBar::QUIT, this, [] { playSound("button_click"); });
    topBar->on(TopBar::OPTIONS, this, [this] {
        panelOptions->toggleOptions();
        // A null pointer matches no panel, so both slide panels close.
        closeOthers(nullptr);
    });
}

void ControlPanelManager::addOptions() {
    const auto& textures = config.textureManager;
    panelOptions = add<OptionsPanel>(textures.bgOptions4, config.layout.optionsPanelTop, 64);
    panelOptions->moveTo(STAGE_WIDTH - 106, 41);
    panelOptions->addSoundSwitch(textures.toggleAudio);
    const auto addPage = [&](const TexturePtr& picture, const char* name, PaytableScreen screen) {
        panelOptions->addEntry(picture, name, this, [this, screen] { dispatchBubbling(PAYTABLE_OPEN, screen); });
    };
    addPage(textures.buttonOptionsPaytable, "PAYTABLE", PaytableScreen::PAYTABLE);
    addPage(textures.buttonOptionsRules, "RULES", PaytableScreen::RULES);
    addPage(textures.buttonOptionsPaylines, "PAYLINES", PaytableScreen::PAYLINES);
}

void ControlPanelManager::addPanels() {
    addOptions();
    panelAutoSpin = add<PanelAutoSpin>(config);
    panelAutoSpin->moveTo(AUTO_SPIN_X, STAGE_HEIGHT);
    addBetPanel();
    // Only one panel is open at a time: the one that sends the event closes the options and the
    // other slide panel. The captured pointer is used only for the comparison in `closeOthers`.
    for (const auto& panel : std::initializer_list<std::shared_ptr<SlidePanel>>{panelAutoSpin, panelBet})
        panel->on(SlidePanel::HIDE_PANELS, this, [this, opening = panel.get()] {
            panelOptions->hide();
            closeOthers(opening);
        });
}

void ControlPanelManager::addBetPanel() {
    const auto& textures = config.textureManager;
    const auto& fonts = config.fontManager;
    const SSFonts& font = fonts.fontPhoneControlPanel;
    // The ticker labels are 12 smaller than the panel font, but at least 18: size 36 becomes 24,
    // size 28 becomes 18.
    panelBet =
        add<BetPanel>(BetPanelLook{.background = textures.bgBetControls,
                                   .arrow = textures.buttonArrow,
                                   .betMax = textures.buttonBetMax,
                                   .status = fonts.fontPhoneHUD,
                                   .ticker = {.background = textures.bgValuePanel,
                                              .plus = textures.buttonPlus,
                                              .minus = textures.buttonMinus,
                                              .label = SSFonts(font.fontname, std::max(font.size - 12, 18), font.color),
                                              .value = fonts.fontPhoneHUD}});
    panelBet->moveTo(STAGE_WIDTH / 2, STAGE_HEIGHT);
    panelBet->updateStatus(STATUS_READY);
    panelBet->on(BetPanel::LINES_PLUS, this, [this] { changeLines(+1); });
    panelBet->on(BetPanel::LINES_MINUS, this, [this] { changeLines(-1); });
    panelBet->on(BetPanel::STAKES_PLUS, this, [this] { changeStake(+1); });
    panelBet->on(BetPanel::STAKES_MINUS, this, [this] { changeStake(-1); });
    panelBet->on(BetPanel::BET_MAX, this, &ControlPanelManager::betMax);
}

void ControlPanelManager::closeOthers(const SlidePanel* opening) {
    for (const auto& panel : std::initializer_list<std::shared_ptr<SlidePanel>>{panelAutoSpin, panelBet})
        if (panel.get() != opening) panel->hide();
}

// Starts with all lines. The total bet appears once `setDenominations` has also set a stake.
void ControlPanelManager::init() { setLines(int(config.table.paylines.size())); }

void ControlPanelManager::setEnabled(bool value) {
    btnSpin->setEnabled(value);
    // Of the top bar, only the options button is switched here.
    topBar->setOptionsEnabled(value);
    panelOptions->setEnabled(value);
    panelBet->setEnabled(value);
    panelAutoSpin->setEnabled(value);
}

// ---------------------------------------------------------------- bet

void ControlPanelManager::setLines(int value) {
    const int all = int(config.table.paylines.size());
    // With 20 paylines, 21 becomes 1 and 0 becomes 20. Without paylines, `init` passes 0 and the
    // result is 0, which `updateTotalBet` ignores.
    chosenLines = value > all ? 1 : value < 1 ? all : value;
    panelBet->updateLines(std::to_string(chosenLines));
    updateTotalBet();
}

void ControlPanelManager::changeLines(int by) {
    setLines(chosenLines + by);
    dispatch(LINES_SELECTED, chosenLines);
    playSound(by > 0 ? "button_plus_click" : "button_minus_click");
}

void ControlPanelManager::setDenominations() { setStake(0); }

void ControlPanelManager::setStake(int index) {
    const auto& coins = config.table.denominations;
    // Keeps the previous stake, since an empty list has no element to wrap around to.
    if (coins.empty()) return;
    // With four coin values, index 4 becomes 0 and -1 becomes 3.
    stakeIndex = index >= int(coins.size()) ? 0 : index < 0 ? int(coins.size()) - 1 : index;
    stake = ChipType(double(coins[size_t(stakeIndex)]), config.table.currency);
    panelBet->updateStakes(stake.clientString());
    updateTotalBet();
}

void ControlPanelManager::changeStake(int by) {
    setStake(stakeIndex + by);
    // The payload is the unchanged number of lines; the new stake is already available from
    // `stakeCT`.
    dispatch(LINES_SELECTED, chosenLines);
    playSound(by > 0 ? "button_plus_click" : "button_minus_click");
}

void ControlPanelManager::betMax() {
    setLines(int(config.table.paylines.size()));
    // Takes the last coin value, so the list has to be in ascending order for this to be the
    // highest bet.
    setStake(int(config.table.denominations.size()) - 1);
    dispatch(LINES_SELECTED, chosenLines);
    playSound("spin_click");
}

void ControlPanelManager::updateTotalBet() {
    // During setup, one of the two factors can still be 0. Afterwards, 20 lines at a stake of 5
    // give a total of 100.
    if (stake.value() == 0 || chosenLines == 0) return;
    const std::string total = ChipType(chosenLines * stake.value(), stake.currency()).clientString();
    topBar->setTotalBet(total);
    btnSpin->updateValue(total);
}

// ---------------------------------------------------------------- balance and wins

void ControlPanelManager::setPlayerBalance(const ChipType& balance) {
    topBar->setBalance(balance.clientString());
    // Otherwise `updateBalance` would show an outdated balance.
    if (balanceCT) balanceCT = balance;
}

void ControlPanelManager::setWinData(const ChipType& balance, const ChipType& win) {
    balanceCT = balance;
    newWinCT = win;
}

void ControlPanelManager::updateBalance() {
    // There is nothing to show before the first `setWinData`. The value is kept afterwards, so
    // another call shows and announces it again.
    if (!balanceCT) return;
    topBar->setBalance(balanceCT->clientString());
    dispatchBubbling(BALANCE_UPDATED, *balanceCT);
}

void ControlPanelManager::showWin() {
    // A spin without a win leaves the display as it is; clearing it is up to `hideWin`.
    if (newWinCT.value() > 0) topBar->showWin(newWinCT.clientString());
}

void ControlPanelManager::updateWinningLine(int line, const std::string& amount) {
    const std::string total = "Total Win: " + newWinCT.clientString();
    updateStatus(amount.empty() ? total : total + " | Line " + std::to_string(line) + " Pays: " + amount);
}

}  // namespace slots
