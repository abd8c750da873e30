/*
 * An overlay that is built invisible and fades in and out over the game. The back button only
 * dispatches PAYTABLE_CLOSE; the pages stay open until the listener calls `hide`.
 */
#include "jackpotslot/PaytableManager.h"

#include "core/SoundManager.h"

namespace jackpotslot {

namespace {

constexpr double FADE_SECONDS = 0.5, BUTTONS_X = 168, BUTTONS_Y = 168;

}  // namespace

void PaytableManager::build() {
    // Blocks touches on the game behind the pages.
    const auto blocker = add<Quad>(STAGE_WIDTH, STAGE_HEIGHT, BLACK);
    // Cancels this sprite's own offset so that the blocker starts at the stage's corner. The
    // sprite must therefore have its position before it is built.
    blocker->moveTo(-x(), -y());
    blocker->setAlpha(0.3);
    pages = add<MovieClip>(config.textureManager.paytableScreens);
    pages->centerPivot();
    const auto& textures = config.textureManager;
    // Going forward by all pages but one is a step back: with 5 pages, page 0 leads to (0 + 4) % 5
    // = 4.
    addButton(textures.paytablePrevBtnTextures, -BUTTONS_X, [this] { turn(pages->frameCount() - 1); });
    addButton(textures.paytableNextBtnTextures, BUTTONS_X, [this] { turn(1); });
    addButton(textures.paytableBackBtnTextures, 0, [this] { dispatch(PAYTABLE_CLOSE); });
    setAlpha(0);
    setVisible(false);
}

void PaytableManager::addButton(const Textures& looks, double x, std::function<void()> onClick) {
    const auto button = add<JackpotSlotMachineButton>(looks);
    button->moveTo(x, BUTTONS_Y);
    button->on(BaseAsset::CLICKED, this, [onClick = std::move(onClick)] {
        playSound("button_click");
        onClick();
    });
}

void PaytableManager::turn(size_t offset) {
    // The check also prevents a division by zero when there are no pages.
    if (pages->frameCount() > 0) pages->setCurrentFrame((pages->currentFrame() + offset) % pages->frameCount());
}

void PaytableManager::show() {
    setVisible(true);
    tween(*this, FADE_SECONDS).alpha(1).ease(linear);
}

void PaytableManager::hide() {
    tween(*this, FADE_SECONDS).alpha(0).ease(linear).then(this, [this] { setVisible(false); });
}

}  // namespace jackpotslot
