#include "RunningApp.h"

namespace app {

namespace {

struct Lobby : RunningApp {};

TEST_F(Lobby, TellsWhatTheNextLevelBrings) {
    start();
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("50,000"));
    pass(2);
    tapAt(964, 41);
    ASSERT_TRUE(waitForText("YOU'VE COMPLETED: 0%"));
    EXPECT_TRUE(waitFor("nextGame"));
    takePicture("loyalty");
    tap(waitFor("close_orange"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("YOU'VE COMPLETED"); }));
}

}  // namespace

}  // namespace app
