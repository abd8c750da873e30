/*
 * Builds the player's controls and decides which of them show. Taps on the bet buttons, on SPIN
 * and on the options button become events for the owner, while a chosen chip is written straight
 * to the shared config. modifyDisplayedControls works out the visible buttons from config, so it
 * has to be called again after the bets, the undo list or the spinning flag change. The update
 * methods copy amounts from config to the texts. They all use objects made in build, which must
 * have run first.
 */
#include "roulette/Controls.h"

#include "core/SoundManager.h"
#include "shell/Rules.h"
#include "widgets/QuadButton.h"

namespace roulette {

void Controls::build() {
    const AssetManager& assets = *config.assetMgr;
    const auto background = add<Image>(assets.texture("Roulette_controls_bg"));
    background->setY(489);
    background->setTouchable(false);

    addBetButtons();
    addChips();
    addSpinButton();
    addOptions();
    topBar = add<TopBar>(TopBarLook{.quit = assets.texture("Phone_RedivAvizaz_Slot_QuitButton"),
                                    .options = assets.texture("Phone_RedivAvizaz_Slot_OptionsButton"),
                                    .font = config.fontManager.fontPhoneHUD,
                                    .centerY = 33,
                                    .scores = {238, 568, 898}});
    topBar->on(TopBar::OPTIONS, this, [this] { dispatch(SETTINGS); });
}

void Controls::addBetButtons() {
    const auto& places = config.layout.buttons;
    doubleBets = addButton("double", places.doubleBets, DOUBLE_BET);
    undo = addButton("undo", places.undo, UNDO);
    // This button and the next two share one place. They don't overlap, because clearall needs a
    // bet on the table, rebet needs none, and showRebetSpin hides the others first.
    rebet = addButton("rebet", places.rebet, REBET);
    rebetspin = addButton("rebetSpin", places.rebet, REBET_SPIN);
    clearall = addButton("clearall", places.rebet, CLEARALLCHIPS);
}

std::shared_ptr<MultiMovieButton> Controls::addButton(const char* name, const Point& place, const EventType<>& event) {
    const auto button =
        add<MultiMovieButton>(config.assetMgr->textures("Roulette_controls_hud_" + std::string(name) + "_"));
    button->moveTo(place.x, place.y);
    button->setVisible(false);
    // The event is captured by value, because the listener runs later, when the reference
    // parameter may be gone.
    button->on(BaseAsset::CLICKED, this, [this, event] {
        playSound("roulette_chip_selection");
        dispatch(event);
    });
    return button;
}

/// The round button is cut off by the corner of the stage, so a separate hit area covers its visible part.
void Controls::addSpinButton() {
    const AssetManager& assets = *config.assetMgr;
    const auto& places = config.layout.buttons;
    // Lies under the spin button, so the disabled picture appears whenever the real button is
    // hidden.
    add<Image>(assets.texture("BigSpinDisabledBtn"))->moveTo(places.spindisabled.x, places.spindisabled.y);
    spin = add<MultiMovieButton>(assets.textures("Roulette_controls_hud_spin_"));
    spin->moveTo(places.spin.x, places.spin.y);
    spin->setTouchable(false);

    const auto addText = [&](const Point& place, double height, SSFonts font, const std::string& text) {
        // Wider texts would be cut off by the edge of the stage.
        constexpr double WIDTH = 190;
        const auto words = add<TextField>(WIDTH, height, text, font);
        // The pivot makes place.x the middle of the text: at 1040, a width of 190 reaches from 945
        // to 1135, just inside the stage of 1136.
        words->setPivot(WIDTH / 2, 0);
        words->moveTo(place.x, place.y);
        words->setTouchable(false);
        return words;
    };
    addText({1045, 510}, 60, config.fontManager.fontPhoneControlPanel, "SPIN");
    // A copy, so the smaller size, 64 - 6 = 58, leaves the shared font as it is.
    SSFonts font = config.fontManager.fontPhoneBigButton;
    font.size -= 6;
    txtSpinAmount = addText({1040, 517}, 150, font, "");
    txtSpinAmount->shrinkToFit();

    const auto spinHit = add<QuadButton>(200, 200);
    spinHit->button->setAlpha(0);
    spinHit->setScale(1);
    spinHit->moveTo(941, 485);
    spinHit->on(BaseAsset::MOUSE_DOWN, this, [this] { spin->setSelected(true); });
    for (const auto& event : {BaseAsset::MOUSE_OUT, BaseAsset::CLICKED})
        spinHit->on(event, this, [this] { spin->setSelected(false); });
    spinHit->on(BaseAsset::CLICKED, this, [this] {
        // The hit area stays in place when the button is hidden, so visibility is checked here.
        // The spinning flag is checked as well, because updateTotalBet shows the button for any
        // positive total, even during a spin.
        if (!config.isSpinning && spin->isVisible()) dispatch(SPIN);
    });
}

void Controls::addChips() {
    controlsChips = add<Sprite>();
    controlsChips->add<Image>(config.assetMgr->texture("ChipsBG"))->moveTo(1050, 75);
    const auto rack = controlsChips->add<ChipRack>(
        config.chips, RackLook{.step = {0, 62}, .chosenScale = 1.5, .othersAlpha = 0.5, .maxChips = 6});
    rack->moveTo(1100, 115);
    // Connected before the chips are offered, so a choice announced during that call is stored,
    // too.
    rack->on(ChipRack::CHIP_CHOSEN, this, [this](const ChipType& chip) { config.currentChip = chip; });
    rack->offer(config.minBet, config.maxBet, config.demons);
}

void Controls::addOptions() {
    panelOptions = add<OptionsPanel>(config.assetMgr->texture("Phone_RedivAvizaz_Slot_OptionsPanelShort"), -4);
    panelOptions->moveTo(1080, 70);
    panelOptions->addSoundSwitch(config.assetMgr->textures("Phone_RedivAvizaz_Slot_AudioToggle"));
    panelOptions->addEntry(nullptr, "RULES", this, [] { openRules("roulette"); });
    panelOptions->setEnabled(true);
}

// ---------------------------------------------------------------- visible buttons

bool Controls::canDouble() const {
    // The doubled total must fit both limits, and reaching them exactly is allowed. With a total
    // of 25, a maximum of 50 and a balance of 40, the result is false because 50 exceeds the
    // balance. An unknown balance also gives false.
    const double twice = 2 * config.totalBet.value();
    return twice > 0 && twice <= config.maxBet.value() && config.balance && twice <= config.balance->value();
}

void Controls::modifyDisplayedControls() {
    hideAllButtons();
    if (config.isSpinning) return;
    const bool hasBets = config.totalBet.value() > 0;
    undo->setVisible(!config.actionList.empty());
    doubleBets->setVisible(canDouble());
    clearall->setVisible(hasBets);
    spin->setVisible(hasBets);
    rebet->setVisible(!hasBets && !config.didRebuy && !config.rebetBets.empty());
}

void Controls::showRebetSpin() {
    hideAllButtons();
    // The stake of the last spin has already been deducted in Roulette::onSpinConfirm, so the
    // balance must cover the same total once more.
    rebetspin->setVisible(config.balance && config.totalBet.value() <= config.balance->value());
}

void Controls::hideAllButtons() {
    for (const auto& button : {undo, doubleBets, rebet, rebetspin, clearall, spin}) button->setVisible(false);
}

// ---------------------------------------------------------------- amounts

void Controls::updateBalance() {
    if (config.balance) topBar->setBalance(config.balance->clientString());
}

void Controls::updateTotalBet() {
    const std::string amount = config.totalBet.clientString();
    topBar->setTotalBet(amount);
    txtSpinAmount->setText(amount);
    spin->setVisible(config.totalBet.value() > 0);
}

void Controls::updateTotalWin() { topBar->setTotalWin(config.amount(config.winAmount.value()).clientString()); }

}  // namespace roulette
