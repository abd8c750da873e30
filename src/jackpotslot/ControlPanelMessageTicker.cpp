/*
 * Slides one line of text at a time through a clipped strip, and fills quiet time with hints from
 * a fixed list. Each message, hint or not, goes through showMessage, which moves the newest text
 * into the other field and slides both upwards. While hints are on, that call also restarts the
 * timer, so a hint schedules its successor simply by being shown. build creates both fields and
 * registers the ticker in the shared config; detach undoes the registration.
 */
#include "jackpotslot/ControlPanelMessageTicker.h"

#include "jackpotslot/Parts.h"

namespace jackpotslot {

namespace {

constexpr const char* IDLE_MESSAGES[] = {
    "Good Luck!",
    "Three or more FREE SPINS symbols anywhere on the screen activates FREE SPINS with MULTIPLIERS.",
    "Bet Max to Win Max $$$",
    "The WILD symbol substitutes for any symbol, except FREE SPINS and WHEEL BONUS symbol.",
    "Free Spin pays up to x10 multiplier.",
    "Three WHEEL BONUS symbols on an active payline starts the WHEEL BONUS game.",
    "5 free spins symbols wins up to 50 free spins.",
    "Take a spin for a chance to win the RAPID, SUPER and MEGA Jackpots in the WHEEL BONUS game.",
    "Play All 27 lines for a better chance to WIN!",
};
constexpr double FIRST_IDLE_SECONDS = 5, IDLE_SECONDS = 10;
constexpr double LINE_WIDTH = 700, SLIDE_DISTANCE = 35;

}  // namespace

void ControlPanelMessageTicker::build() {
    const auto line = add<Sprite>();
    line->setX(std::trunc(STAGE_WIDTH / 2));
    // The strip covers y 4 to 26, so a 32 high box resting at 35 or at -35 lies wholly outside it.
    line->setClipRect(Rectangle{-LINE_WIDTH / 2, 4, LINE_WIDTH, 22});
    const Rectangle box{-LINE_WIDTH / 2, 0, LINE_WIDTH, 32};
    last = addText(*line, box, config.fontManager.fontMessageTicker);
    newest = addText(*line, box, config.fontManager.fontMessageTicker);
    config.messageTicker = this;
    showIdleMessage();
}

void ControlPanelMessageTicker::detach() {
    // Another ticker may have registered since, and its pointer has to stay.
    if (config.messageTicker == this) config.messageTicker = nullptr;
}

void ControlPanelMessageTicker::dispose() {
    detach();
    Sprite::dispose();
}

void ControlPanelMessageTicker::showMessage(const std::string& text, double seconds) {
    // Copy the old text before it is overwritten.
    last->setText(newest->text());
    newest->setText(text);
    last->setY(0);
    newest->setY(SLIDE_DISTANCE);
    tween(*last, seconds).y(-SLIDE_DISTANCE);
    tween(*newest, seconds).y(0);
    // Restart the delay before the next hint: more messages about winning lines may follow.
    if (isIdle) scheduleIdleMessage(IDLE_SECONDS);
}

void ControlPanelMessageTicker::startIdleMessages() {
    isIdle = true;
    scheduleIdleMessage(FIRST_IDLE_SECONDS);
}

void ControlPanelMessageTicker::stopIdleMessages() {
    isIdle = false;
    cancelCall(this, &ControlPanelMessageTicker::showIdleMessage);
}

void ControlPanelMessageTicker::scheduleIdleMessage(double seconds) {
    cancelCall(this, &ControlPanelMessageTicker::showIdleMessage);
    delayedCall(seconds, this, &ControlPanelMessageTicker::showIdleMessage);
}

void ControlPanelMessageTicker::showIdleMessage() {
    showMessage(IDLE_MESSAGES[idleMessagesIndex]);
    // After the ninth hint, (8 + 1) % 9 returns to the first.
    idleMessagesIndex = (idleMessagesIndex + 1) % std::size(IDLE_MESSAGES);
}

}  // namespace jackpotslot
