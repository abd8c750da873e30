/*
 * Checks that a win disappears from the top bar after a while, whereas a total set in the meantime
 * stays.
 */
#include "table/TopBar.h"
#include "tests/player/SingleScreen.h"

namespace table {

namespace {

TEST_F(SingleScreen, TheTopBarHidesAWinButKeepsATotal) {
    const auto bar = show<TopBar>(TopBarLook{.font = SSFonts(TTFonts::LUCKIESTGUY, 24, WHITE)});
    bar->showWin("500");
    pass(5);
    bar->setTotalWin("700");
    // Fifteen seconds after the win was shown, its end must not have taken the total away.
    pass(10);
    EXPECT_TRUE(Screen::findText("700"));
    bar->showWin("900");
    pass(11);
    EXPECT_FALSE(Screen::findText("900"));
}

}  // namespace

}  // namespace table
