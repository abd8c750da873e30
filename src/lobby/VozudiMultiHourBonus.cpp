/*
 * Counts down to the next periodic bonus and lets the player collect it at zero. `startBonus` asks
 * the server for the remaining time, `onNextBonus` starts the countdown with it, and
 * `showSecondsLeft` switches between the countdown and the collect text. `collect` sends the ID
 * that came with the remaining time. Both success and failure of that request lead back to
 * `startBonus`, which closes the cycle.
 */
#include "lobby/VozudiMultiHourBonus.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "platform/display/Image.h"
#include "platform/event/Loop.h"
#include "services/UserInfo.h"
#include "widgets/GlobalAssets.h"

namespace lobby {

namespace {

constexpr Color GOLD = 0xFFD34D, LIGHT_GREEN = 0x9CFF7A;
constexpr double RETRY_SECONDS = 30;

std::string formatTimeMMSS(int seconds) {
    char text[32];
    // 3725 seconds give "01:02:05".
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
    return text;
}

}  // namespace

void VozudiMultiHourBonus::build() {
    const auto picture = add<Image>(GlobalAssets::getTexture("icon_multihour_bonus"));
    picture->setX(-10);
    picture->setTouchable(false);
    const double middle = std::trunc(picture->height() / 2) - 5;
    addText("BONUS", 20, 28, GOLD);
    // Both texts have the same position, because `showSecondsLeft` shows one of them at a time.
    lblCollect = addText("COLLECT", middle, 24, LIGHT_GREEN);
    lblCountdown = addText("00:00", middle, 20, WHITE);
    for (const auto& text : {lblCollect, lblCountdown}) text->setVisible(false);

    btnCollectBonus = add<QuadButton>(190, picture->height());
    // The button is an invisible area for taps on top of the picture and the texts, which are not
    // touchable themselves.
    btnCollectBonus->button->setAlpha(0);
    btnCollectBonus->setScale(1, 1);
    btnCollectBonus->setTouchable(false);
    btnCollectBonus->on(BaseAsset::CLICKED, this, &VozudiMultiHourBonus::collect);

    nextPeriodicBonusService->on(VozudiService::SUCCESSFUL, this, &VozudiMultiHourBonus::onNextBonus);
    nextPeriodicBonusService->on(VozudiService::FAILED, this, &VozudiMultiHourBonus::retryLater);
    grantBonusService->on(VozudiService::SUCCESSFUL, this, &VozudiMultiHourBonus::onGranted);
    // After a failed grant, the server's current state decides whether the player can try again.
    grantBonusService->on(VozudiService::FAILED, this, &VozudiMultiHourBonus::startBonus);
}

std::shared_ptr<TextField> VozudiMultiHourBonus::addText(const std::string& text, double y, int size, Color color) {
    const auto field = add<TextField>(190, size * 1.4, text, SSFonts(TTFonts::LUCKIESTGUY, size, color));
    field->setGlow({.color = BLACK});
    field->moveTo(40, y);
    field->setTouchable(false);
    return field;
}

void VozudiMultiHourBonus::startBonus() {
    // Drops a retry that is still waiting, so that it doesn't send another request after this one.
    cancelCall(this, &VozudiMultiHourBonus::startBonus);
    nextPeriodicBonusService->callNextPeriodicBonus();
}

void VozudiMultiHourBonus::retryLater() { delayedCall(RETRY_SECONDS, this, &VozudiMultiHourBonus::startBonus); }

void VozudiMultiHourBonus::stopBonus() {
    cancelAll(this);
    toNextBonus.stop();
    nextPeriodicBonusService->stopRequest();
    btnCollectBonus->setTouchable(false);
}

void VozudiMultiHourBonus::onNextBonus(const std::string& text) {
    const boost::json::value reply = parsed(text);
    const auto& payload = at(reply, "payload");
    const auto& seconds = at(payload, "seconds_remaining");
    // A reply without a success flag, or with a missing or negative time, is treated like a failed
    // request and repeated after 30 seconds.
    if (!isFlagSet(at(reply, "result")) || seconds.is_null() || numberOf(seconds) < 0) return retryLater();
    Logger::log("TIME TO NEXT BONUS: " + boost::json::serialize(payload));
    // Stored before the countdown starts, so that the ID is there even if the bonus is due at
    // once.
    periodicBonusId = textOf(at(payload, "periodic_bonus_id"));
    // Fractions are dropped, so 59.7 starts at 59.
    toNextBonus.start(std::trunc(numberOf(seconds)), this, &VozudiMultiHourBonus::showSecondsLeft);
}

void VozudiMultiHourBonus::showSecondsLeft(int seconds) {
    const bool canCollect = seconds == 0;
    lblCountdown->setText(formatTimeMMSS(seconds));
    lblCollect->setVisible(canCollect);
    lblCountdown->setVisible(!canCollect);
    btnCollectBonus->setTouchable(canCollect);
}

void VozudiMultiHourBonus::collect() {
    // Keeps a second tap from requesting the same bonus again while the first request is running.
    btnCollectBonus->setTouchable(false);
    grantBonusService->callGrantPeriodicBonus(periodicBonusId);
}

/// Requests the next bonus in any case, because the button would otherwise remain disabled.
void VozudiMultiHourBonus::onGranted(const std::string& text) {
    const boost::json::value reply = parsed(text);
    startBonus();
    UserInfo::getInstance().requestCustomerBalance();
    // The number is nested as `payload.amount.amount.number`. Without it, or without a success
    // flag, no event is sent.
    const auto& amount = at(reply, "payload", "amount", "amount", "number");
    if (isFlagSet(at(reply, "result")) && !amount.is_null()) dispatch(COLLECT_MULTI_HOUR_BONUS, textOf(amount));
}

}  // namespace lobby
