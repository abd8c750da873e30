#include "localserver/tables/SlotTable.h"
#include "services/UserInfo.h"
#include "slots/SpinButton.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

TEST_F(RunningApp, PlaysASlotTournament) {
    // The slot isn't downloaded when the app starts, but when the player registers.
    server.faults()->fail("hobbleford/descriptor.xml", 2);
    start();
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("50,000"));
    UserInfo::getInstance().nickName = player()->name = "Ann";
    {
        // A tournament starts every ten minutes, and every fourth one is free. Only move forwards.
        const auto house = server.house();
        house->ahead += (2 * 2400 - 400 - house->now() % 2400) % 2400;
    }
    pass(3);
    takePicture("lobby");
    tap(waitFor("slot_tournaments"));
    ASSERT_TRUE(waitForText("Frenzy for All"));
    pass(1);
    takePicture("tournaments");
    tap(waitForText("REGISTER"));
    ASSERT_TRUE(waitForText("You have successfully registered to the tournament \"Frenzy for All\"."));
    takePicture("registered");
    tap(waitForText("OK"));
    EXPECT_TRUE(waitForText("UNREGISTER"));

    // The tournament starts while the player registers for another one.
    tap(waitFor("back_button"));
    pass(2);
    tap(waitFor("poker_tournaments"));
    ASSERT_TRUE(waitForText("REGISTER"));
    pass(1);
    tap(waitForText("REGISTER"));
    ASSERT_TRUE(waitForText("Available Balance:"));
    // The game has to be downloaded again first.
    std::filesystem::remove_all(storage / "assets/games/slot/hobbleford/textures");
    server.house()->ahead += 401;
    ASSERT_TRUE(waitForText("We are updating the game before you begin playing."));
    ASSERT_TRUE(waitForText("HOW TO PLAY!"));
    EXPECT_FALSE(Screen::findText("We are updating"));
    EXPECT_FALSE(Screen::findText("Available Balance:")) << "the game must not be covered";
    EXPECT_TRUE(Screen::findText("You have 5 minutes"));
    EXPECT_TRUE(player()->lastPlayed.empty()) << "the game could still be locked";
    pass(1);
    takePicture("before a tournament");
    server.house()->ahead += 10;
    ASSERT_TRUE(waitForText("10th"));
    pass(3);
    takePicture("tournament");
    EXPECT_TRUE(Screen::findText("4:5"));

    // The player leaves with free spins, and returns.
    dynamic_cast<localserver::SlotTable&>(server.house()->tables.latest())
        .next({9, 2, 1, 9, 1, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5});
    tap(waitFor<slots::SpinButton>());
    openDialog("LoyaltyLevelDialog");
    ASSERT_TRUE(waitForText("FREE SPINS!")) << "a dialog must not cost time in a tournament";
    tap(waitFor("close_orange"));
    tap(waitFor("Phone_RedivAvizaz_HobblefordSlot_QuitButton"));
    tap(waitFor("back_button"));
    pass(2);
    tap(waitFor("slot_tournaments"));
    ASSERT_TRUE(waitForText("OPEN"));
    pass(1);
    tap(waitForText("OPEN"));
    ASSERT_TRUE(waitForText("HOW TO PLAY!"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("HOW TO PLAY!"); })) << "the rules must not cover the slot";

    // The tournament ends while the player's connection is down.
    server.setTablesOpen(false);
    pass(1);
    server.house()->ahead += 300;
    pass(2);
    server.setTablesOpen(true);
    ASSERT_TRUE(waitForText("TAP ANYWHERE TO CONTINUE"));
    pass(1);
    takePicture("after a tournament");

    // The server closes the table.
    const auto reconnects = [this] { return server.house()->tables.messages("IPReconnectReqV2").size(); };
    const size_t before = reconnects();
    server.house()->tables.disconnectAll();
    pass(10);
    EXPECT_EQ(reconnects(), before) << "a refusal would end the game before the player has seen the result";
    tap(waitForText("TAP ANYWHERE TO CONTINUE"));
    // With many free spins, the player may have won a prize.
    EXPECT_TRUE(waitForText(localserver::toText(player()->balance)));
    pass(2);
    takePicture("lobby after a tournament");
}

}  // namespace

}  // namespace app
