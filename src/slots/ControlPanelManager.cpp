#include "slots/ControlPanelManager.h"

#include "core/SoundManager.h"
#include "platform/event/Loop.h"

namespace slots {

using core::playSound;
using core::SoundManager;

namespace {

constexpr double WIN_SECONDS = 10;
constexpr double BAR_MIDDLE = 30, EDGE = 36;
constexpr double AUTO_SPIN_X = 100;

}  // namespace

void ControlPanelManager::build() {
    addPanels();
    addTopBar();
    btnSpin = add<SpinButton>(config);
    btnSpin->moveTo(STAGE_WIDTH - 120, STAGE_HEIGHT - 40 - config.layout.spinButtonRise);
}

void ControlPanelManager::addTopBar() {
    add<Image>(config.textureManager.bgHUD)->setTouchable(false);
    const auto quit = add<TextureButton>(config.textureManager.buttonQuit);
    quit->moveTo(EDGE, BAR_MIDDLE + 2);
    quit->on(BaseAsset::CLICKED, this, [this] {
        playSound("button_click");
        dispatchBubbling(CLOSE_CLICK);
    });
    btnOptions = add<TextureButton>(config.textureManager.buttonOptions);
    btnOptions->moveTo(STAGE_WIDTH - EDGE, BAR_MIDDLE + 2);
    btnOptions->on(BaseAsset::CLICKED, this, [this] {
        panelOptions->toggleOptions();
        closeOthers(nullptr);
    });
    scoreBalance = addScore(260, "Balance:");
    scoreTotalBet = addScore(560, "Total Bet:");
    scoreTotalWin = addScore(860, "Total Win:");
}

std::shared_ptr<PanelScore> ControlPanelManager::addScore(double x, const std::string& label) {
    const auto score = add<PanelScore>(config.textureManager.bgScore, label, config.fontManager.fontPhoneHUD);
    score->moveTo(x, BAR_MIDDLE);
    return score;
}

void ControlPanelManager::addPanels() {
    panelOptions = add<PanelOptions>(config);
    panelOptions->moveTo(STAGE_WIDTH - 106, 56);

    panelAutoSpin = add<PanelAutoSpin>(config);
    panelAutoSpin->moveTo(AUTO_SPIN_X, STAGE_HEIGHT);
    panelBet = add<PanelBetControls>(config);
    panelBet->moveTo(STAGE_WIDTH / 2, STAGE_HEIGHT);
    for (const auto& panel : std::initializer_list<std::shared_ptr<SlidePanel>>{panelAutoSpin, panelBet})
        panel->on(SlidePanel::HIDE_PANELS, this, [this, opening = panel.get()] {
            panelOptions->hide();
            closeOthers(opening);
        });

    panelBet->on(PanelBetControls::LINES_PLUS, this, [this] { changeLines(+1); });
    panelBet->on(PanelBetControls::LINES_MINUS, this, [this] { changeLines(-1); });
    panelBet->on(PanelBetControls::STAKES_PLUS, this, [this] { changeStake(+1); });
    panelBet->on(PanelBetControls::STAKES_MINUS, this, [this] { changeStake(-1); });
    panelBet->on(PanelBetControls::BET_MAX, this, &ControlPanelManager::betMax);
}

void ControlPanelManager::closeOthers(const SlidePanel* opening) {
    for (const auto& panel : std::initializer_list<std::shared_ptr<SlidePanel>>{panelAutoSpin, panelBet})
        if (panel.get() != opening) panel->hide();
}

void ControlPanelManager::init(bool playsSounds) {
    setLines(int(config.table.paylines.size()));
    config.audioOn = playsSounds;
    if (playsSounds)
        SoundManager::getInstance().unmuteAllSounds();
    else
        SoundManager::getInstance().muteAllSounds();
    panelOptions->updateAudioOption();
}

void ControlPanelManager::setEnabled(bool value) {
    btnSpin->setEnabled(value);
    btnOptions->setEnabled(value);
    panelOptions->setEnabled(value);
    panelBet->setEnabled(value);
    panelAutoSpin->setEnabled(value);
}

// ---------------------------------------------------------------- the bet

void ControlPanelManager::setLines(int value) {
    const int all = int(config.table.paylines.size());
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

void ControlPanelManager::setStake(int number) {
    const auto& coins = config.table.denominations;
    if (coins.empty()) return;
    stakes = number >= int(coins.size()) ? 0 : number < 0 ? int(coins.size()) - 1 : number;
    stake = ChipType(double(coins[size_t(stakes)]), config.table.currency);
    panelBet->updateStakes(stake.clientString());
    updateTotalBet();
}

void ControlPanelManager::changeStake(int by) {
    setStake(stakes + by);
    dispatch(LINES_SELECTED, chosenLines);
    playSound(by > 0 ? "button_plus_click" : "button_minus_click");
}

void ControlPanelManager::betMax() {
    setLines(int(config.table.paylines.size()));
    setStake(int(config.table.denominations.size()) - 1);
    dispatch(LINES_SELECTED, chosenLines);
    playSound("spin_click");
}

void ControlPanelManager::updateTotalBet() {
    if (stake.value() == 0 || chosenLines == 0) return;
    const std::string total = ChipType(chosenLines * stake.value(), stake.currency()).clientString();
    scoreTotalBet->updateValue(total);
    btnSpin->updateValue(total);
}

// ---------------------------------------------------------------- what the player has and wins

void ControlPanelManager::setPlayerBalance(const ChipType& balance) {
    scoreBalance->updateValue(balance.clientString());
    // An older one must not come back.
    if (balanceCT) balanceCT = balance;
}

void ControlPanelManager::setWinData(const ChipType& balance, const ChipType& win) {
    balanceCT = balance;
    newWinCT = win;
}

void ControlPanelManager::updateBalance() {
    if (!balanceCT) return;
    scoreBalance->updateValue(balanceCT->clientString());
    dispatchBubbling(BALANCE_UPDATED, *balanceCT);
}

void ControlPanelManager::showWin() {
    cancelCall(this, &ControlPanelManager::hideWin);
    if (newWinCT.value() > 0) scoreTotalWin->updateValue(newWinCT.clientString());
    delayedCall(WIN_SECONDS, this, &ControlPanelManager::hideWin);
}

void ControlPanelManager::hideWin() {
    cancelCall(this, &ControlPanelManager::hideWin);
    scoreTotalWin->updateValue("");
}

void ControlPanelManager::updateWinningLine(int line, const std::string& amount) {
    updateStatus("Total Win: " + newWinCT.clientString() + " | Line " + std::to_string(line) + " Pays: " + amount);
}

}  // namespace slots
