/*
 * Builds the player's controls once and afterwards switches their visibility to suit the phase of
 * the hand. Clicks pass through onButton, which sends them on as BUTTON_CLICK events and turns an
 * insurance answer for all hands into answers for single hands. That answer is kept in
 * insuranceAnswer and repeated after a short delay until the next deal. startHand or
 * hideAllControls should come before a new phase, since they also cancel a waiting answer and hide
 * the chip selection.
 */
#include "blackjack/GameControlsManager.h"

#include "blackjack/TablePictures.h"
#include "core/SoundManager.h"
#include "widgets/FontFactory.h"

namespace blackjack {

namespace {

using enum HudButton;

// Several buttons share a slot, such as DEAL and STAND in slot 1. This works because they belong
// to different phases and `show` hides the buttons it isn't given; buttons shown together need
// different slots.
struct HudButtonLook {
    HudButton button;
    size_t slot;
    ButtonPicture picture;
    const char* clickSoundName;
};
constexpr HudButtonLook BUTTONS[] = {
    {REBET_AND_DEAL, 1, ButtonPicture::REBET_AND_DEAL, "rebetAndDeal"},
    {DOUBLE_AND_DEAL, 2, ButtonPicture::DOUBLE_AND_DEAL, "doubleAndDeal"},
    {PLAY_ALL, 4, ButtonPicture::PLAY_ALL, "playAllHands"},

    {DEAL, 1, ButtonPicture::DEAL, "spbj_deal"},
    {DOUBLE_BETS, 2, ButtonPicture::DOUBLE, "doubleBets"},
    {UNDO, 3, ButtonPicture::UNDO, "undo"},
    {CLEAR_ALL, 4, ButtonPicture::CLEAR_ALL, "clearBets"},

    {STAND, 1, ButtonPicture::STAND, "stand"},
    {HIT, 2, ButtonPicture::HIT, "hit"},
    {SURRENDER, 3, ButtonPicture::SURRENDER, "surrender"},
    {DOUBLE_DOWN, 4, ButtonPicture::DOUBLE, "doubleDown"},
    {SPLIT, 0, ButtonPicture::SPLIT, "split"},

    {INS_YES, 0, ButtonPicture::YES, "insuranceYes"},
    {INS_NO, 1, ButtonPicture::NO, "insuranceNo"},
    {INS_YES_ALL, 2, ButtonPicture::YES_TO_ALL, "insuranceYesAll"},
    {INS_NO_ALL, 3, ButtonPicture::NO_TO_ALL, "insuranceNoAll"},
    {INS_NEVER, 4, ButtonPicture::NEVER, "insuranceNever"},
};

}  // namespace

void GameControlsManager::build() {
    // The order matters: addTopBar connects its options button to this panel, and hideAllControls
    // needs the carousel and the buttons.
    options = add<PanelOptions>(config);
    options->setX(1136 - PanelOptions::WIDTH);
    addLimits();
    carousel = add<ChipBettingUI>(config);
    carousel->setY(624);
    addButtons();
    addTopBar();
    hideAllControls();
    playSound("gameLoaded");
}

void GameControlsManager::addLimits() {
    constexpr double X = 5, Y = 80, WIDTH = 150, HEIGHT = 58;
    const auto background = add<Quad>(WIDTH + 10, HEIGHT + 10, BLACK);
    background->setAlpha(0.3);
    background->moveTo(X - 5, Y - 6);
    const auto limits =
        add<TextField>(WIDTH, HEIGHT, "MIN: " + config.minBet.toString() + "\nMAX: " + config.maxBet.toString(),
                       FontFactory::getFont("ArialBold22"));
    limits->shrinkToFit();
    limits->setAlign(HorizontalAlign::LEFT);
    limits->moveTo(X, Y);
    // The limits are just for reading, so neither part reacts to touches.
    for (DisplayObject* const part :
         {static_cast<DisplayObject*>(background.get()), static_cast<DisplayObject*>(limits.get())})
        part->setTouchable(false);
}

void GameControlsManager::addButtons() {
    for (const auto& [button, slot, picture, sound] : BUTTONS) {
        const auto shown = buttons[button] = add<TextureButton>(config.gpuAssets.hudButtons[size_t(picture)]);
        const Point corner = SPBlackJackLayout::BUTTONS[slot];
        // The layout gives the top left corner, but the button is placed by its middle, hence half
        // the size is added: a button of 100 by 60 at corner (200, 500) goes to (250, 530).
        shown->moveTo(corner.x + shown->width() / 2, corner.y + shown->height() / 2);
        // The button and its sound are copied into the handler, because the loop variables are
        // gone by the time of a click.
        shown->on(BaseAsset::CLICKED, this, [=, this, pressed = button, name = sound] {
            playSound(name);
            onButton(pressed);
        });
    }
}

void GameControlsManager::addTopBar() {
    topBar = add<TopBar>(TopBarLook{.background = config.gpuAssets.hudBg,
                                    .quit = config.gpuAssets.buttonQuit,
                                    .options = config.gpuAssets.buttonOptions,
                                    .font = FontFactory::getFont("ArialBold24"),
                                    .scores = {260, 585, 910}});
    // The options panel must exist by now, as it is the target of this handler.
    topBar->on(TopBar::OPTIONS, options.get(), &PanelOptions::toggleOptions);
}

void GameControlsManager::setTotalBet(double hundredths) {
    // The top bar receives text, so the number is kept here for addBetValue to add to.
    totalBet = hundredths;
    topBar->setTotalBet(config.amount(totalBet).clientString());
}

void GameControlsManager::updateHudColor() {
    topBar->setColor(config.activeTableColor());
    options->updateHudColor();
}

// ---------------------------------------------------------------- visible buttons

void GameControlsManager::show(std::initializer_list<std::pair<HudButton, bool>> wanted) {
    // A button is visible only if it is listed with true; being listed with false and being left
    // out both hide it. The carousel isn't affected.
    for (const auto& [name, button] : buttons)
        button->setVisible(std::ranges::count(wanted, std::pair(name, true)) > 0);
}

void GameControlsManager::startHand() {
    // Drops the answer given for the previous hand, so the player is asked about insurance again.
    clearInsuranceAnswer();
    hideAllControls();
    setTotalBet(0);
    setTotalWin(config.amount(0));
}

void GameControlsManager::hideAllControls() {
    // Otherwise, a delayed insurance answer could still be sent after the controls have been
    // hidden.
    cancelCall(this, &GameControlsManager::answerInsurance);
    show({});
    carousel->setVisible(false);
}

void GameControlsManager::showBettingControls(const ChipsManager& chips) {
    carousel->setVisible(true);
    const bool hasLast = chips.lastBetExists();
    // With bets on the table, the player can deal or change them. Without bets, the choices are to
    // repeat the last ones or to play all seats; repeating needs a last bet, since a total of 0
    // would pass the balance check.
    if (chips.getBetTotal() > 0)
        show({{DEAL, true}, {DOUBLE_BETS, chips.canDoubleBets()}, {UNDO, chips.canUndo()}, {CLEAR_ALL, true}});
    else
        show({{REBET_AND_DEAL, hasLast && chips.canRebetAllSeats()},
              {DOUBLE_AND_DEAL, hasLast && chips.canRebetAllSeats(2)},
              {PLAY_ALL, true}});
}

void GameControlsManager::showGameActionControls(int actions, int seatID) {
    constexpr double SPLIT_SCALE = 0.75;
    // Moves the split button from its slot to the seat being played, so it has to be placed again
    // for each decision. `seatID` is used as an index and must be the seat of a player.
    const Point split = SPBlackJackLayout::SEATS[seatID] + SPBlackJackLayout::SPLIT_BUTTON;
    buttons[SPLIT]->setScale(SPLIT_SCALE);
    buttons[SPLIT]->moveTo(split.x, split.y);
    show({{HIT, actions & ACT_HIT},
          {STAND, actions & ACT_STAND},
          {DOUBLE_DOWN, actions & ACT_DOUBLE},
          {SPLIT, actions & ACT_SPLIT},
          {SURRENDER, actions & ACT_SURRENDER}});
}

// ---------------------------------------------------------------- insurance

void GameControlsManager::showInsuranceActionControls(bool hasSeveralHands) {
    // Tests whether an answer exists, not what it is: a stored "no" is sent too. The buttons are
    // not shown in that case.
    if (insuranceAnswer) return delayedCall(0.5, this, &GameControlsManager::answerInsurance);
    show({{INS_YES, true},
          {INS_NO, true},
          {INS_YES_ALL, hasSeveralHands},
          {INS_NO_ALL, hasSeveralHands},
          {INS_NEVER, true}});
}

void GameControlsManager::clearInsuranceAnswer() {
    // answerInsurance reads the stored value without a check, so the waiting call must be
    // cancelled before the value is discarded.
    cancelCall(this, &GameControlsManager::answerInsurance);
    insuranceAnswer.reset();
}

void GameControlsManager::answerInsurance() { dispatch(BUTTON_CLICK, *insuranceAnswer ? INS_YES : INS_NO); }

void GameControlsManager::onButton(HudButton button) {
    // INS_YES_ALL and INS_NO_ALL are not sent themselves: listeners receive INS_YES or INS_NO for
    // the current hand, and later requests are answered by showInsuranceActionControls. INS_NEVER
    // is sent first and is then followed by INS_NO.
    const bool isForAll = button == INS_YES_ALL || button == INS_NO_ALL || button == INS_NEVER;
    if (!isForAll) return void(dispatch(BUTTON_CLICK, button));
    // True for INS_YES_ALL, false for INS_NO_ALL and INS_NEVER. It must stay set until
    // answerInsurance has run below.
    insuranceAnswer = button == INS_YES_ALL;
    if (button == INS_NEVER) {
        dispatch(BUTTON_CLICK, button);
        options->updateInsurance();
    }
    answerInsurance();
}

}  // namespace blackjack
