/*
 * Taps the button of the free spins page once while the page is being hidden and once while it is
 * shown, and counts the starts that are reported.
 */
#include "slots/CelebrationManager.h"

#include "slots/SlotTitles.h"
#include "tests/player/SingleScreen.h"
#include "widgets/MovieButton.h"

namespace slots {

namespace {

struct Celebrations : SingleScreen {};

TEST_F(Celebrations, IgnoreTapsOnAHiddenPage) {
    SlotMachineConfig config;
    const SlotTitle& title = *SlotTitle::of(381);
    config.textureManager = title.textures(*loadPackage("games/slot/hobbleford"));
    config.fontManager = title.fonts();
    const auto celebration = show<CelebrationManager>(config);
    int starts = 0;
    celebration->on(CelebrationManager::FREE_SPINS_START, this, [&] { ++starts; });
    celebration->showFreeSpinsStartScreen();
    pass(1);
    celebration->reset();
    // Only a moment passes after the reset, so the button can still be found and tapped. That tap
    // must not start the spins, even after two more seconds.
    pass(0.05);
    tap(waitFor<MultiMovieButton>());
    pass(2);
    EXPECT_EQ(starts, 0);
    celebration->showFreeSpinsStartScreen();
    pass(1);
    tap(waitFor<MultiMovieButton>());
    pass(2);
    EXPECT_EQ(starts, 1);
}

}  // namespace

}  // namespace slots
