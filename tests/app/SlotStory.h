#pragma once

#include "TableStory.h"
#include "localserver/tables/SlotTable.h"
#include "widgets/TextureButton.h"

namespace app {

struct SlotStory : TableStory<localserver::SlotTable> {
    /// The button is at the same position in every title.
    testing::AssertionResult waitForSpinButton() {
        return waitUntil([] {
            return Screen::find([](const DisplayObject& object) {
                const auto* button = dynamic_cast<const widgets::TextureButton*>(&object);
                return button && button->isEnabled() && button->parent()->x() == 1016;
            });
        });
    }
    void tapSpin() { tapAt(955, 590); }
};

}  // namespace app
