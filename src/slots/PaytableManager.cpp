/*
 * Builds the full-screen overlay with its three information pages and switches between them.
 * Everything is created in setPaytable, which leaves the overlay transparent and untouchable until
 * show picks a page and fades it in. The page buttons switch pages directly. The close button only
 * plays its sounds and dispatches PAYTABLE_CLOSE, so a listener has to call hide.
 */
#include "slots/PaytableManager.h"

#include "core/SoundManager.h"
#include "platform/event/Loop.h"

namespace slots {

void PaytableManager::setPaytable() {
    const auto& textures = config.textureManager;
    const auto background = textures.paytable ? std::shared_ptr<Quad>(make<Image>(textures.paytable))
                                              : make<Quad>(STAGE_WIDTH, STAGE_HEIGHT, BLACK);
    background->setSize(STAGE_WIDTH, STAGE_HEIGHT);
    // Some titles use the machine's background here, which is too bright behind texts.
    if (textures.paytable && textures.paytable == textures.background) background->setColor(0x606060);
    addChild(background);
    addPage(PaytableScreen::PAYTABLE, make<SlotPaytable>(config), textures.buttonPaytable, 0.25);
    addPage(PaytableScreen::RULES, make<SlotRules>(config), textures.buttonRules, 0.5);
    addPage(PaytableScreen::PAYLINES, make<SlotPaylines>(config), textures.buttonPaylines, 0.75);

    const auto close = add<MultiMovieButton>(textures.buttonClose);
    close->moveTo(STAGE_WIDTH - close->width() / 2, close->height() / 2);
    close->on(BaseAsset::CLICKED, this, [this] {
        playSound("button_click");
        playSound("paytable_close");
        dispatch(PAYTABLE_CLOSE);
    });
    showPage(PaytableScreen::PAYTABLE);
    setAlpha(0);
    // Transparency alone would not stop the overlay from taking taps meant for what lies beneath
    // it.
    setTouchable(false);
}

// `x` is a fraction of the stage width, so 0.25 puts the button at a quarter.
void PaytableManager::addPage(PaytableScreen screen, std::shared_ptr<Sprite> page, const Textures& faces, double x) {
    const auto button = add<MultiMovieButton>(faces);
    button->moveTo(STAGE_WIDTH * x, STAGE_HEIGHT * 0.9);
    button->on(BaseAsset::CLICKED, this, [this, screen] {
        playSound("button_click");
        showPage(screen);
    });
    addChild(page);
    pages[screen] = {std::move(page), button};
}

// Exactly the button of the visible page is disabled, which also marks the current page.
void PaytableManager::showPage(PaytableScreen screen) {
    for (const auto& [other, page] : pages) {
        page.page->setVisible(other == screen);
        page.button->setEnabled(other != screen);
    }
}

void PaytableManager::show(PaytableScreen screen) {
    showPage(screen);
    setTouchable(true);
    tween(*this, 0.25).alpha(1).ease(linear);
}

void PaytableManager::hide() {
    // Touches end at once, not after the fade, so a fading page can't be switched or closed again.
    setTouchable(false);
    tween(*this, 0.25).alpha(0).ease(linear);
}

}  // namespace slots
