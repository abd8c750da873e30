#include "slots/CelebrationManager.h"

#include "slots/SlotTitles.h"
#include "tests/player/SingleScreen.h"
#include "widgets/MovieButton.h"

namespace slots {

namespace {

struct Celebrations : SingleScreen {};

TEST_F(Celebrations, TakeNoTapOnAPageThatALostLineTookAway) {
    SlotMachineConfig config;
    const SlotTitle& title = *SlotTitle::of(381);
    config.textureManager = title.textures(*loadPackage("games/slot/hobbleford"));
    config.fontManager = title.fonts();
    const auto party = show<CelebrationManager>(config);
    int starts = 0;
    party->on(CelebrationManager::FREE_SPINS_START, this, [&] { ++starts; });
    party->showFreeSpinsStartScreen();
    pass(1);
    party->reset();
    pass(0.05);
    tap(waitFor<widgets::MultiMovieButton>());
    pass(2);
    EXPECT_EQ(starts, 0);
    party->showFreeSpinsStartScreen();
    pass(1);
    tap(waitFor<widgets::MultiMovieButton>());
    pass(2);
    EXPECT_EQ(starts, 1);
}

}  // namespace

}  // namespace slots
