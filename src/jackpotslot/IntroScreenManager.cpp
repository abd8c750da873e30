/*
 * Presents the special symbols over the game until the player continues, and remembers the choice
 * to skip this next time. build assembles everything while hidden, then either shows the screen or
 * asks at once to be closed. Closing is only an event: the owner has to answer it by calling hide,
 * which stops the animations and the music.
 */
#include "jackpotslot/IntroScreenManager.h"

#include "core/SoundManager.h"
#include "jackpotslot/JackpotSlotMachineButton.h"
#include "jackpotslot/Parts.h"
#include "widgets/FormAsset.h"
#include "widgets/QuadButton.h"

namespace jackpotslot {

namespace {

constexpr double CENTER_X = STAGE_WIDTH / 2, CENTER_Y = STAGE_HEIGHT / 2;
/// The sign and x offset of free spins, wheel bonus and wild.
constexpr std::pair<int, double> SYMBOLS[] = {{9, -240}, {11, 0}, {10, 240}};

}  // namespace

void IntroScreenManager::build() {
    setVisible(false);
    const auto close = [this] { dispatch(INTRO_SCREEN_CLOSE); };
    // Covers the whole stage, so a tap beside the button closes the screen too.
    const auto blocker = add<QuadButton>(STAGE_WIDTH, STAGE_HEIGHT, BLACK);
    blocker->setScale(1);
    blocker->button->setAlpha(0.3);
    blocker->on(BaseAsset::CLICKED, this, close);
    addCentred(*this, config.textureManager.splashScreen_bg, {CENTER_X, CENTER_Y - 50});
    const auto btnContinue = add<JackpotSlotMachineButton>(Textures{config.textureManager.splashContinue_btn});
    btnContinue->moveTo(CENTER_X, CENTER_Y + 115);
    btnContinue->on(BaseAsset::CLICKED, this, close);
    addCheckBox();
    for (const auto& [sign, x] : SYMBOLS) {
        symbols.push_back(add<SlotSymbol>(look));
        symbols.back()->setSign(sign);
        symbols.back()->moveTo(CENTER_X + x, CENTER_Y - 62);
        symbols.back()->setTouchable(false);
    }
    // Stays last, because show animates the symbols created above, and the listener may call hide
    // before this line returns.
    memory.dontShowNextTime() ? close() : show();
}

void IntroScreenManager::addCheckBox() {
    const auto box = add<CheckBox>(config.textureManager.splashCheckbox, config.fontManager.fontDontShow);
    box->setText("Don't show next time");
    box->moveTo(CENTER_X - std::trunc(box->width() / 2), CENTER_Y + 165);
    // Captures a raw pointer, since a shared one inside the box's own listener would keep the box
    // alive for ever.
    box->on(BaseAsset::CLICKED, this, [this, box = box.get()] { memory.setDontShowNextTime(box->isChecked()); });
}

void IntroScreenManager::show() {
    for (const auto& symbol : symbols) symbol->playSymbolAnimation(true);
    setVisible(true);
    playSound("entry_music");
}

void IntroScreenManager::hide() {
    for (const auto& symbol : symbols) symbol->stopSymbolAnimation();
    setVisible(false);
    SoundManager::getInstance().stopSound("entry_music");
}

}  // namespace jackpotslot
