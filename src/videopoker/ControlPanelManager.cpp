/*
 * Builds the controls around the cards and keeps their texts in step with the bet in the shared
 * config. A plus or minus click changes the config through `change`, then `handleBetChange`
 * announces the new bet and refreshes the bet panel, the top bar and the deal button. The controls
 * send nothing to the server themselves: dealing, the maximum bet and the pay table leave as
 * events. The options and bet panels close each other, so they don't stay open together.
 */
#include "videopoker/ControlPanelManager.h"

#include "core/SoundManager.h"
#include "platform/event/Easing.h"

namespace videopoker {

namespace {

constexpr double STAGE_WIDTH = 1136;

// Copies a font with another size and keeps its name and colour.
SSFonts sized(const SSFonts& font, int size) { return {font.fontname, size, font.color}; }

}  // namespace

SpinButton::SpinButton(const VideoPokerTextureManager& textures) {
    button = add<TextureButton>(textures.buttonSpin);
    button->on(BaseAsset::CLICKED, this, [this] {
        playSound("videopoker_deal");
        // Bubbles, so that a listener on `ControlPanelManager` receives it although the button is
        // a child.
        dispatchBubbling(SPIN);
    });
    caption = add<TextFieldFilters>(240, 50, "DEAL", sized(textures.fontPhoneControlPanel, 36));
    caption->setY(-60);
    amount = add<TextFieldFilters>(170, 80, "", textures.fontPhoneBigButton);
    amount->setAutoScale(true);
    amount->setY(-5);
}

void ControlPanelManager::build() {
    addTopBar();
    lblWinningHand = add<TextField>(STAGE_WIDTH, 30, "", SSFonts(SSFonts::ARIALBOLD24, 24));
    lblWinningHand->setY(config.layout.PAYOUT_WINNING_LABEL_Y);
    lblWinningHand->setTouchable(false);
    addBetPanel();
    addOptions();
    btnSpin = add<SpinButton>(config.textureManager);
    btnSpin->moveTo(1027, 605);
    // Disabled until the server has sent the possible bets.
    setEnabled(false);
}

void ControlPanelManager::addTopBar() {
    const auto& textures = config.textureManager;
    topBar = add<TopBar>(TopBarLook{.background = textures.bgTopbar,
                                    .quit = textures.buttonQuit,
                                    .options = textures.buttonOptions,
                                    .font = textures.fontPhoneHUD});
    // This adds only the sound. The event bubbles on to whoever handles leaving the table.
    topBar->on(TopBar::QUIT, this, [] { playSound("videopoker_button_click"); });
    topBar->on(TopBar::OPTIONS, this, [this] {
        playSound("videopoker_button_click");
        panelOptions->toggleOptions();
        // The counterpart is the `HIDE_PANELS` listener in `addBetPanel`, which hides the options
        // when the bet panel opens.
        panelBet->hide();
    });
}

void ControlPanelManager::addBetPanel() {
    const auto& textures = config.textureManager;
    panelBet = add<BetPanel>(BetPanelLook{.background = textures.bgBetControls,
                                          .arrow = textures.bgArrow,
                                          .betMax = textures.buttonBetMax,
                                          .strip = textures.bgTicker,
                                          .status = textures.fontPhoneHUD,
                                          .ticker = {.background = textures.bgValuePanel,
                                                     .plus = textures.buttonPlus,
                                                     .minus = textures.buttonMinus,
                                                     .label = sized(textures.fontPhoneControlPanel, 28),
                                                     .value = textures.fontPhoneHUD,
                                                     .buttonDistance = 80},
                                          .labels = {"COINS", "BET"},
                                          .tickerDistance = 125,
                                          .statusHeight = 266,
                                          .tickerHeight = 165,
                                          .betMaxHeight = 60,
                                          .arrowHeight = 310,
                                          .open = -80,
                                          .closed = 156});
    panelBet->moveTo(STAGE_WIDTH / 2, 720);
    panelBet->updateStatus("TAP DEAL TO PLAY");
    panelBet->on(BetPanel::HIDE_PANELS, this, [this] { panelOptions->hide(); });
    // The lines events change the number of coins, the stakes events the value of a coin.
    panelBet->on(BetPanel::LINES_PLUS, this, [this] { change(&VideoPokerConfig::moveBet, +1); });
    panelBet->on(BetPanel::LINES_MINUS, this, [this] { change(&VideoPokerConfig::moveBet, -1); });
    panelBet->on(BetPanel::STAKES_PLUS, this, [this] { change(&VideoPokerConfig::moveStake, +1); });
    panelBet->on(BetPanel::STAKES_MINUS, this, [this] { change(&VideoPokerConfig::moveStake, -1); });
    panelBet->on(BetPanel::BET_MAX, this, &ControlPanelManager::betMax);
}

void ControlPanelManager::addOptions() {
    panelOptions = add<OptionsPanel>(config.textureManager.bgOptions, 0, 38, bounceOut);
    panelOptions->moveTo(1081, 74);
    panelOptions->addSoundSwitch(config.textureManager.toggleAudio);
    panelOptions->addEntry(nullptr, "RULES", this, [this] { dispatch(PAYTABLE_OPEN); });
}

void ControlPanelManager::setEnabled(bool value) {
    // Enabling also affects the deal button, whatever its caption says. A caller that wants it
    // disabled must call `disableDealButton` afterwards.
    btnSpin->setEnabled(value);
    topBar->setOptionsEnabled(value);
    panelOptions->setEnabled(value);
    panelBet->setEnabled(value);
}

// ---------------------------------------------------------------- the bet

std::string ControlPanelManager::betText() const {
    const auto stake = config.currentStake();
    // Without a stake or a list of coins there is no bet to calculate, so the text stays empty.
    if (!stake || config.coins.empty()) return "";
    // A stake of 25 with 5 coins gives a cost of 125 in the currency of the stake.
    return ChipType(stake->value() * config.currentCoinsPerBet(), stake->currency()).clientString();
}

void ControlPanelManager::enableDealButton(const std::string& text) {
    btnSpin->setEnabled(true);
    btnSpin->setButtonText(text);
    // When drawing, the bet has already been placed, so no cost is shown.
    btnSpin->updateValue(text == "DRAW" ? "" : betText());
}

// `move` is the config method to call, so one function serves all four plus and minus buttons.
// `by` is the direction, +1 or -1.
void ControlPanelManager::change(void (VideoPokerConfig::*move)(int), int by) {
    playSound("videopoker_button_click");
    (config.*move)(by);
    handleBetChange();
}

void ControlPanelManager::handleBetChange() {
    playSound("videopoker_bet");
    // Dispatched before the check below, so listeners are told even if no bet is available yet.
    // The labels then keep their old texts.
    dispatch(BET_CHANGED);
    const auto stake = config.currentStake();
    if (!stake || config.coins.empty()) return;
    panelBet->updateLines(std::to_string(config.currentCoinsPerBet()));
    panelBet->updateStakes(stake->clientString());
    topBar->setTotalBet(betText());
    btnSpin->updateValue(betText());
}

void ControlPanelManager::betMax() {
    // The config must hold the maximum bet before `BETMAX` is dispatched, because the listener
    // reads the stake and the coins from it to place the bet.
    config.moveToLastBet();
    handleBetChange();
    updateStatus(config.gameName);
    playSound("videopoker_deal");
    dispatch(BETMAX);
}

void ControlPanelManager::showWin() {
    // A value of zero leaves the bar as it is. To clear an earlier amount, call `hideWin`.
    if (config.winningValue.value() > 0) topBar->showWin(config.winningValue.clientString());
}

}  // namespace videopoker
