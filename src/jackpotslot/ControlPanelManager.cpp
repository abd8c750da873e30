/*
 * Joins the selectors, buttons and amounts into one panel and passes their events on as its own. A
 * table of parts with flags decides what is visible in each state. Changes from either bet
 * selector meet in `onBetChanged`, which works out the total bet. Balance and win are stored first
 * and reach the screen through `updateBalance`, so the result of a spin can be held back. `build`
 * has to run before the panel is used, because it creates the objects that the other methods work
 * on.
 */
#include "jackpotslot/ControlPanelManager.h"

#include <numeric>

#include "core/Logger.h"
#include "core/SoundManager.h"
#include "jackpotslot/Parts.h"

namespace jackpotslot {

namespace {

/// The names of `ControlPanelManager::State` in the log.
constexpr const char* PANEL_STATES[] = {"STATE_NORMAL", "STATE_AUTO_SPINNING", "STATE_FREE_SPIN_PROMPT",
                                        "STATE_FREE_SPIN_TALLY", "STATE_FEATURE_GAME"};

}  // namespace

// ---------------------------------------------------------------- layout

void ControlPanelManager::build() {
    // The backgrounds come first so that the controls are drawn over them.
    addBackgrounds();
    addSelectors();
    addButtons();
    txtBalance = addAmount("BALANCE", {296, 562});
    txtTotalBet = addAmount("TOTAL BET", {538, 562});
    txtTotalWin = addAmount("TOTAL WIN", {780, 562});
}

void ControlPanelManager::addBackgrounds() {
    const auto& textures = config.textureManager;
    const auto& layout = config.layout;
    // The flags stand for normal, prompt and tally. With all three set, a part is hidden only in
    // `FEATURE_GAME`.
    parts.push_back({addImage(*this, textures.messageTicker_bg, layout.messageTickerBg), true, true, true});
    parts.push_back({addImage(*this, textures.controlPanel_bg, layout.controlPanelBg), true, true, true});
    addImage(*this, textures.baseBar_bg, layout.baseBarBg);
    add<ControlPanelMessageTicker>(config)->setY(460);
}

void ControlPanelManager::addSelectors() {
    ctrlAutoSpin = add<ControlPanelAutoSpin>(config);
    ctrlAutoSpin->moveTo(617, 524);
    ctrlAutoSpin->on(START_AUTO_SPIN, this, [this](int count) { dispatch(START_AUTO_SPIN, count); });
    ctrlAutoSpin->on(STOP_AUTO_SPIN, this, [this] { dispatch(STOP_AUTO_SPIN); });
    ctrlBetPerLine = add<ControlPanelBetPerLine>(config);
    ctrlBetPerLine->moveTo(436, 524);
    ctrlBetPerLine->on(ControlPanelBetPerLine::BET_PER_LINE_CHANGE, this, &ControlPanelManager::onBetChanged);
    ctrlTotalLines = add<ControlPanelTotalLines>(config);
    ctrlTotalLines->moveTo(268, 524);
    ctrlTotalLines->on(TOTAL_LINES_CHANGE, this, &ControlPanelManager::onBetChanged);
    // During the tally the bet selectors stay in view, while the selector for auto spins makes
    // room.
    parts.push_back({ctrlAutoSpin, true, false, false});
    parts.push_back({ctrlBetPerLine, true, false, true});
    parts.push_back({ctrlTotalLines, true, false, true});
}

void ControlPanelManager::addButtons() {
    const auto& textures = config.textureManager;
    btnPaytable = addButton(textures.infoBtnTextures, {107, 508});
    btnFeaturePreview = addButton(textures.featureBtnTextures, {107, 540});
    btnSpin = addButton(textures.spinBtnTextures, {776, 524});
    btnBetMax = addButton(textures.betMaxBtnTextures, {930, 524});
    parts.push_back({btnPaytable, true, false, true});
    parts.push_back({btnFeaturePreview, true, false, true});
    parts.push_back({btnSpin, true, false, false});
    parts.push_back({btnBetMax, true, false, false});

    btnPaytable->on(BaseAsset::CLICKED, this, [this] {
        dispatch(PAYTABLE_OPEN);
        playSound("button_click");
    });
    btnFeaturePreview->on(BaseAsset::CLICKED, this, [this] { dispatch(FEATURE_GAME_PREVIEW_TRIGGER); });
    btnSpin->on(BaseAsset::CLICKED, this, &ControlPanelManager::onSpin);
    btnBetMax->on(BaseAsset::CLICKED, this, &ControlPanelManager::onBetMax);
    // This button and the next are not kept in `parts` or in a field, so neither `setState` nor
    // `setEnabled` affects them.
    addButton(textures.closeBtnTextures, {43, 577})->on(BaseAsset::CLICKED, this, &ControlPanelManager::onClose);
    addButton(textures.audioBtnTextures, {107, 577})->on(BaseAsset::CLICKED, this, [this] {
        dispatch(AUDIO_CLICK);
        playSound("button_click");
    });
    const auto btnCashier = addButton(textures.cashierBtnTextures, {171, 577});
    btnCashier->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(SHOW_CASHIER); });
    btnCashier->setVisible(false);
}

std::shared_ptr<JackpotSlotMachineButton> ControlPanelManager::addButton(const Textures& looks, const Point& place) {
    const auto button = add<JackpotSlotMachineButton>(looks);
    button->moveTo(place.x, place.y);
    return button;
}

std::shared_ptr<TextField> ControlPanelManager::addAmount(const std::string& caption, const Point& place) {
    const SSFonts& font = config.fontManager.fontTotalBet;
    addImage(*this, config.textureManager.baseBarAmount_bg, place);
    addText(*this, {place.x, place.y, 88, 28}, font, caption);
    // Only the field for the value is returned, as the caption never changes. For the balance at x
    // = 296, the value starts at 296 + 88 = 384.
    return addText(*this, {place.x + 88, place.y, 138, 28}, font);
}

// ---------------------------------------------------------------- state and amounts

void ControlPanelManager::setState(State next) {
    // The state is used as an index, so `PANEL_STATES` must keep the order of the enum.
    Logger::log(std::string("ControlPanelManager.state : ") + PANEL_STATES[size_t(next)] +
                "  previous: " + PANEL_STATES[size_t(current)]);
    // Repeating a state changes nothing, so controls that were enabled during auto spins stay
    // enabled. `FEATURE_GAME` is let through and clears the auto-spin display again.
    if (next == current && next != State::FEATURE_GAME) return;
    current = next;
    const bool isNormal = next == State::NORMAL || next == State::AUTO_SPINNING;
    // `FEATURE_GAME` matches none of the three conditions, so all listed parts disappear.
    for (const Part& part : parts)
        part.object->setVisible((part.inNormal && isNormal) || (part.inPrompt && next == State::FREE_SPIN_PROMPT) ||
                                (part.inTally && next == State::FREE_SPIN_TALLY));
    if (next == State::FEATURE_GAME || next == State::FREE_SPIN_PROMPT) updateAutoSpin(0);
    // Leaving this state doesn't enable the controls again; the caller has to do that with
    // `setEnabled`.
    if (next == State::AUTO_SPINNING) setEnabled(false);
}

void ControlPanelManager::setEnabled(bool enabled) {
    for (const auto& button : {btnPaytable, btnFeaturePreview, btnSpin, btnBetMax}) button->setEnabled(enabled);
    ctrlAutoSpin->setEnabled(enabled);
    ctrlBetPerLine->setEnabled(enabled);
    ctrlTotalLines->setEnabled(enabled);
}

void ControlPanelManager::setDenominations() {
    std::vector<ChipType> coins;
    // The table's coin values must be loaded by now. Handing them over selects the first coin, and
    // its event leads to `onBetChanged`, which fills in the total bet.
    for (const int64_t coin : config.table.denominations) coins.push_back(config.chipAmount(double(coin)));
    ctrlBetPerLine->setDenominations(std::move(coins));
}

void ControlPanelManager::setPlayerBalance(const ChipType& balance) {
    balanceCT = balance;
    updateBalance();
}

void ControlPanelManager::setWinData(const ChipType& balance, const ChipType& win) {
    balanceCT = balance;
    newWinCT = win;
}

void ControlPanelManager::resetTotalWin() {
    // The win becomes a real zero rather than empty, because `updateBalance` skips an empty amount
    // and would leave the old win on screen.
    newWinCT = config.chipAmount(0);
    updateBalance();
}

void ControlPanelManager::updateBalance() {
    // The stored amounts are kept, but `setState` doesn't show them later. They appear at the next
    // call after the state has changed.
    if (current == State::FEATURE_GAME) return;
    if (balanceCT) txtBalance->setText(balanceCT->clientString());
    if (newWinCT) txtTotalWin->setText(newWinCT->clientString());
}

std::vector<int> ControlPanelManager::getPaylines() const {
    std::vector<int> lines(size_t(ctrlTotalLines->numLines()));
    // Paylines are numbered from 1, so 3 selected lines give 1, 2, 3.
    std::iota(lines.begin(), lines.end(), 1);
    return lines;
}

// ---------------------------------------------------------------- player actions

void ControlPanelManager::onBetChanged() {
    // Dispatched even without a stake, since the number of lines can change before the coins are
    // known.
    dispatch(TOTAL_LINES_CHANGE);
    if (!ctrlBetPerLine->stakeCT()) return;
    // Works on a copy, so that the multiplication leaves the selector's stake alone. A stake of 20
    // on 9 lines shows 180.
    ChipType total = stakeCT();
    total.setValue(total.value() * ctrlTotalLines->numLines());
    txtTotalBet->setText(total.clientString());
}

void ControlPanelManager::onSpin() {
    dispatch(SPIN);
    playSound("spin_pull");
}

void ControlPanelManager::onBetMax() {
    // Both selectors are set before `onSpin`, so that listeners to `SPIN` read the final bet.
    ctrlBetPerLine->selectMax();
    ctrlTotalLines->selectMax();
    playSound("maxbet");
    onSpin();
}

void ControlPanelManager::onClose() {
    dispatch(CLOSE_CLICK);
    playSound("button_click");
}

}  // namespace jackpotslot
