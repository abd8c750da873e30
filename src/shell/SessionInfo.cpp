/*
 * Shows the server's time and the time online in one line on a translucent strip. Two clock
 * listeners each store their part of the text, and update() joins them and fits the background.
 */
#include "shell/SessionInfo.h"

#include "core/GlobalConfig.h"
#include "managers/TimeManager.h"
#include "widgets/SSFonts.h"

namespace shell {

void SessionInfo::build() {
    setTouchable(false);
    background = add<Quad>(1, 1, BLACK);
    background->setAlpha(0.5);
    text = add<TextField>(1, 20, "Time Online:", SSFonts(SSFonts::ARIALBOLD12, 12));
    text->setAlign(HorizontalAlign::LEFT);
    text->setAutoSize(AutoSize::BOTH);
    text->setY(1);

    auto& clock = TimeManager::getInstance();
    clock.on(TimeManager::TIME_UPDATE, this, [this](const std::string& time) {
        // An empty time keeps the previous one. With "12:30", the line reads "12:30 | Time Online:
        // " and the duration.
        if (!time.empty()) strTime = time + " | ";
        update();
    });
    clock.on(TimeManager::TIME_ONLINE_UPDATE, this, [this](const std::string& time) {
        strTimeOnline = "Time Online: " + time;
        update();
    });
    clock.updateClock();
}

/// Only shown on phones. On a desktop, the window's frame has space for the times.
void SessionInfo::update() {
    const bool isPhone = GlobalConfig::clientVersion.find("Phone") != std::string::npos;
    text->setText(isPhone ? strTime + strTimeOnline : "");
    background->setVisible(isPhone);
    // Measured after setText(), because the text field sizes itself to its content.
    background->setSize(text->width(), text->height());
}

}  // namespace shell
