#pragma once

#include "RunningApp.h"
#include "localserver/tables/SlotTable.h"
#include "widgets/TextureButton.h"

namespace app {

/// A player at a slot. Its table is the server's first.
struct SlotStory : RunningApp {
    /// Every title has it in the same place.
    testing::AssertionResult waitForSpinButton() {
        return waitUntil([] {
            return Screen::find([](const DisplayObject& object) {
                const auto* button = dynamic_cast<const widgets::TextureButton*>(&object);
                return button && button->isEnabled() && button->parent()->x() == 1016;
            });
        });
    }
    void tapSpin() { tapAt(955, 590); }
    localserver::SlotTable& table() { return dynamic_cast<localserver::SlotTable&>(server.house()->tables[1001]); }
};

}  // namespace app
