/*
 * Draws a tab from its descriptor, reports clicks with the window's id and highlights the tab for
 * a limited time. The tab doesn't switch windows or select itself; its listeners do that. Both
 * kinds of alert go through `startHighlight`, and `stopFlashing` ends them, either by timer or by
 * a click.
 */
#include "shell/MobileWindowTab.h"

#include "core/Logger.h"
#include "platform/event/FindIn.h"

namespace shell {

namespace {

constexpr double BLINK_INTERVAL = 0.25;

// `seconds` is how long the whole highlight lasts, not the length of one blink.
struct Warning {
    std::string_view kind;
    Color color;
    bool blinks;
    double seconds;
};
constexpr Warning WARNINGS[] = {
    {"warning1", 0xFFFF00, true, 9},
    {"warning2", 0xFF0000, true, 6},
    {"timed_out", 0xFF0000, false, 3},
};

}  // namespace

MobileWindowTab::MobileWindowTab(std::string id, MobileWindowTabDescriptor descriptor)
    : windowID(std::move(id)), look(std::move(descriptor)) {
    background = add<Quad>(look.width, look.height, look.color);
    background->centerPivot();
    highlight = add<Quad>(look.width, look.height);
    highlight->centerPivot();
    highlight->setAlpha(0.25);
    highlight->setVisible(false);

    label = add<TextField>(look.labelWidth, look.height, "", look.font);
    label->setAlign(look.labelAlign);
    label->centerPivot();
    label->moveTo(look.labelXOffset, look.labelYOffset);
    setText("LOADING...");

    // An invisible button over the whole tab takes the clicks, including those on the label.
    // `btnClose` is added later, so it lies above this button.
    const auto button = add<QuadButton>(look.width, look.height);
    button->setAlpha(0);
    // Unlike the other parts, this one isn't centred on its pivot, so it is shifted by half its
    // size.
    button->moveTo(-look.width / 2, -look.height / 2);
    button->on(BaseAsset::CLICKED, this, &MobileWindowTab::onClicked);

    btnClose = add<TextureButton>(look.btnCloseTexture);
    btnClose->setScale(look.btnCloseScale, look.btnCloseScale - 0.1);
    btnClose->moveTo(std::trunc(look.width / 2 - btnClose->width() / 2 - look.btnCloseXFromRight), look.btnCloseY);
    btnClose->setVisible(false);
    btnClose->on(BaseAsset::MOUSE_DOWN, this, [this] {
        // The click is reported first, so the window is in front before it is asked to close.
        onClicked();
        dispatch(TAB_CLOSE, windowID);
    });
}

void MobileWindowTab::setText(std::string text) {
    content = std::move(text);
    // Only the visible label is shortened; `text()` still returns everything. With a limit of 5,
    // "Holdem 12" shows as "Holde".
    label->setText(look.labelLength ? content.substr(0, look.labelLength) : content);
}

void MobileWindowTab::setSelected(bool value) {
    selected = value;
    background->setColor(selected ? look.colorSelected : look.color);
}

void MobileWindowTab::onClicked() {
    Logger::log("MobileWindowTab.onClicked " + windowID);
    stopFlashing();
    dispatch(TAB_CLICK, windowID);
}

void MobileWindowTab::actionRequested() { startHighlight(0x00FF00, true, 3); }

void MobileWindowTab::timeoutWarning(std::string_view kind) {
    // An unknown kind changes nothing, and a running highlight continues.
    if (const Warning* warning = findIn(WARNINGS, kind, &Warning::kind))
        startHighlight(warning->color, warning->blinks, warning->seconds);
}

void MobileWindowTab::startHighlight(Color color, bool blinks, double seconds) {
    // Cancels the timers of an earlier highlight, whose pending stop would otherwise cut the new
    // one short.
    stopFlashing();
    highlight->setColor(color);
    if (blinks)
        repeatedCall(BLINK_INTERVAL, this, &MobileWindowTab::blink);
    else
        highlight->setVisible(true);
    delayedCall(seconds, this, &MobileWindowTab::stopFlashing);
}

void MobileWindowTab::stopFlashing() {
    cancelCall(this, &MobileWindowTab::blink);
    cancelCall(this, &MobileWindowTab::stopFlashing);
    // Blinking may end while the highlight is visible, so it is hidden explicitly.
    highlight->setVisible(false);
}

}  // namespace shell
