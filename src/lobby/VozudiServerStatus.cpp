/*
 * Shows the server time and the time online as two lines of text, driven by the events of
 * `TimeManagerVozudi`. These updates pass through `show`, which also copies both lines to
 * `UserInfo` while a user is logged in.
 */
#include "lobby/VozudiServerStatus.h"

#include "managers/TimeManagerVozudi.h"
#include "services/UserInfo.h"
#include "shell/SceneEvents.h"
#include "widgets/SSFonts.h"

namespace lobby {

namespace {

constexpr double LINE_WIDTH = 300, LINE_HEIGHT = 20;
constexpr const char* ONLINE = "Time Online: ";

}  // namespace

void VozudiServerStatus::build() {
    setTouchable(false);
    txtServerTime = addLine(0, "00:00");
    txtOnlineTime = addLine(LINE_HEIGHT, "Offline");

    auto& clock = TimeManagerVozudi::getInstance();
    clock.on(TimeManagerVozudi::TIME_UPDATE, this, [this](const std::string& time) {
        // An empty time is skipped, so the line keeps its last text.
        if (!time.empty()) show(*txtServerTime, time);
    });
    clock.on(TimeManagerVozudi::TIME_ONLINE_UPDATE, this, [this](const std::string& time) {
        if (!time.empty()) show(*txtOnlineTime, ONLINE + time);
    });
    clock.on(TimeManagerVozudi::TIME_NEGATIVE, this, [this] { dispatchBubbling(SceneEvents::LOG_USER_OUT, {}); });
}

std::shared_ptr<TextField> VozudiServerStatus::addLine(double y, const char* text) {
    const auto line = add<TextField>(LINE_WIDTH, LINE_HEIGHT, text, SSFonts(TTFonts::LUCKIESTGUY, 16, WHITE));
    line->setAlign(HorizontalAlign::LEFT);
    line->setY(y);
    return line;
}

void VozudiServerStatus::show(TextField& line, const std::string& text) {
    line.setText(text);
    auto& user = UserInfo::getInstance();
    // Joins both lines whichever of them changed: "12:30" and "Time Online: 5" give "12:30Time
    // Online: 5".
    if (user.isLoggedIn()) user.sessionTime = txtServerTime->text() + txtOnlineTime->text();
}

void VozudiServerStatus::startOnlineClock() {
    // Replaces "Offline" at once, without waiting for the clock's first event.
    show(*txtOnlineTime, ONLINE + std::string("0"));
    TimeManagerVozudi::getInstance().startOnlineClock();
}

void VozudiServerStatus::onLogoutComplete() {
    TimeManagerVozudi::getInstance().stopOnlineClock();
    // Set directly instead of through `show`, so `sessionTime` is not overwritten with "Offline".
    txtOnlineTime->setText("Offline");
}

}  // namespace lobby
