/*
 * Adds the spin button to the table fixture: tests wait until it is enabled, then tap it.
 */
#pragma once

#include "localserver/tables/SlotTable.h"
#include "slots/SpinButton.h"
#include "tests/app/TableFixture.h"

namespace app {

struct SlotFixture : TableFixture<localserver::SlotTable> {
    static bool canSpin() {
        // The enabled state belongs to a `TextureButton` directly inside the `SpinButton`, so both
        // types are checked.
        return Screen::find([](const DisplayObject& object) {
            const auto* button = dynamic_cast<const TextureButton*>(&object);
            return button && button->isEnabled() && dynamic_cast<const slots::SpinButton*>(button->parent());
        });
    }
    testing::AssertionResult waitForSpinButton() { return waitUntil(canSpin); }
    void tapSpin() { tap(waitFor<slots::SpinButton>()); }
};

}  // namespace app
