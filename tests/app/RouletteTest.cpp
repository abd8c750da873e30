/*
 * Plays roulette at a table of the local server by tapping the betting zones and the controls.
 * `next()` sets the numbers that the wheel will show, so the tests can check exact wins and
 * balances. `broadcast()` sends messages that the app didn't ask for, such as a late confirmation
 * or a rebuy. Bets are placed after `openTable()`, and `balance()` changes the chips on the server
 * without telling the app.
 */
#include "localserver/tables/RouletteTable.h"
#include "tests/app/TableFixture.h"

namespace app {

namespace {

struct Roulette : TableFixture<localserver::RouletteTable> {
    /// The finger moves a little during the tap, which takes it out of a narrow zone.
    void bet(const std::string& zone) {
        // Compares the full name, since `hit_17` is also the beginning of `hit_17_20`. The search
        // doesn't wait, so the zone must already be on the stage.
        swipe(Screen::find([&](const auto& object) { return object.name() == zone; }), {8, 8});
    }
    void openTable() {
        tap(waitFor("TapToBet"));
        pass(0.6);
    }
    void spin() { tap(waitFor("Roulette_controls_hud_spin_001")); }
    /// The player's chips on the server.
    localserver::Chips& balance() { return server.house()->tables.latest().chips(0); }
};

TEST_F(Roulette, PlaysARound) {
    sitDownAt(500);
    ASSERT_TRUE(waitForText("50,000"));
    pass(1);
    takePicture("wheel");
    openTable();
    bet("hit_17");
    bet("hit_17_20");
    bet("hit_red");
    bet("hit_street_1");
    takePicture("bets");

    // The chips were spent elsewhere.
    balance() = 2'00;
    // Four bets of one chip need 4 chips, but the server has only 2 left for the player.
    spin();
    EXPECT_TRUE(waitForText("You don't have enough chips for this bet."));
    EXPECT_EQ(balance(), 2'00) << "the refused bets must be refunded";
    tap(waitForText("OK"));
    balance() = 50'000'00;
    // A late confirmation must not bring a bet back.
    const auto chip = localserver::toJson(1'00);
    table()->broadcast({{"ID", "IPRLTBetAck"}, {"BetType", "Straight"}, {"BetIndex", 17}, {"BetChips", chip}});

    openTable();
    bet("hit_17");
    bet("hit_17_20");
    bet("hit_red");
    // One number for each of the two spins that follow: 17 for this one and 18 for the repeated
    // one.
    table()->next(17);
    table()->next(18);
    spin();
    ASSERT_TRUE(waitForText("No more bets please..."));
    pass(3);
    takePicture("running");
    // Three bets of one chip: 50,000 - 3 = 49,997.
    EXPECT_TRUE(Screen::findText("49,997"));
    // The amount includes the stakes. On 17, the single number returns 36 and the pair 17/20
    // returns 18, together 54. Red loses, because 17 is black.
    ASSERT_TRUE(waitForText("You won 54!"));
    EXPECT_EQ(player()->biggestWin, 54'00) << "the profile must show the same amount";
    // The spin that was refused for lack of chips must not have sent this message.
    EXPECT_EQ(sent("IPRLTSpinReq").size(), 1);
    pass(2);
    takePicture("result");
    // Places the same three bets again and spins at once. On 18 only red wins and returns 2, so
    // the balance is 49,997 + 54 - 3 + 2 = 50,050.
    tap(waitFor("Roulette_controls_hud_rebetSpin_001"));
    ASSERT_TRUE(waitForText("You won 2!"));
    EXPECT_TRUE(waitForText("Red Even\nLow"));
    EXPECT_EQ(sent("IPRLTSpinReq").size(), 2);
    EXPECT_TRUE(waitFor("Roulette_controls_hud_rebet_001")) << "the table must be cleared after the spin";
    takePicture("swept");

    tap(waitFor("Phone_RedivAvizaz_Slot_QuitButton"));
    EXPECT_TRUE(waitForText("50,050"));
}

TEST_F(Roulette, UndoesAndRepeatsBets) {
    sitDownAt(500);
    // A spin without bets doesn't block the controls.
    table()->broadcast({{"ID", "IPRLTSpin"}, {"SpinResult", 5}});
    tap(waitFor("Roulette_controls_hud_rebetSpin_001"));
    openTable();
    // The amount must be shown in at least two places. Whole texts are compared, so "50" doesn't
    // match "50,000".
    const auto total = [](const char* amount) { return std::ranges::count(Screen::texts(), amount) >= 2; };
    // This chip is worth 25. The total goes from 25 to 50 by doubling and to 75 with the second
    // bet. The three undo steps take this back in reverse order, and then there is nothing left to
    // undo.
    tap(waitFor("Roulette_controls_chipsBtn_006"));
    bet("hit_1st12");
    tap(waitFor("Roulette_controls_hud_double_001"));
    EXPECT_TRUE(total("50"));
    EXPECT_TRUE(Screen::findText("Doubled all bets!"));
    bet("hit_8_9_11_12");
    EXPECT_TRUE(total("75"));
    for (const char* status : {"Removed last placed bet.", "Undo double bet.", "Removed last placed bet."}) {
        tap(waitFor("Roulette_controls_hud_undo_001"));
        EXPECT_TRUE(Screen::findText(status));
    }
    EXPECT_FALSE(Screen::findPicture("Roulette_controls_hud_undo_001"));

    bet("hit_0");
    bet("hit_0");
    tapTwice(waitFor("Roulette_controls_hud_clearall_001"));
    EXPECT_TRUE(total("0")) << "a second tap must not press another button";
    pass(0.5);
    // Brings back both chips on zero, 2 x 25 = 50, as a single step: one undo removes them all and
    // offers the bets again.
    tap(waitFor("Roulette_controls_hud_rebet_001"));
    EXPECT_TRUE(total("50"));
    tap(waitFor("Roulette_controls_hud_undo_001"));
    EXPECT_TRUE(Screen::findText("Removed all chips."));
    EXPECT_TRUE(Screen::findPicture("Roulette_controls_hud_rebet_001"));

    table()->broadcast({{"ID", "IPRebuyAck"}, {"Balance", localserver::toJson(balance())}});
    for (const bool isOffered : {false, true}) {
        bet("hit_0");
        pass(0.5);
        tap(waitFor("Roulette_controls_hud_clearall_001"));
        EXPECT_EQ(Screen::findPicture("Roulette_controls_hud_rebet_001") != nullptr, isOffered)
            << "the button is hidden once after a rebuy";
        pass(0.5);
    }
    tap(waitFor("Roulette_controls_chipsBtn_003"));
    // Five chips of 1,000 reach the limit of 5,000. The sixth is refused and must not change the
    // total.
    for (int chip = 0; chip < 6; ++chip) bet("hit_36");
    EXPECT_TRUE(waitForText("You cannot wager more than the max bet"));
    EXPECT_TRUE(total("5,000"));
    takePicture("limit");
    tap(waitForText("OK"));

    // The player has less than the limit.
    tap(waitFor("Roulette_controls_hud_clearall_001"));
    table()->broadcast({{"ID", "IPRebuyAck"}, {"Balance", localserver::toJson(1'500'00)}});
    // With 1,500 chips, one bet of 1,000 fits. Doubling it or adding another would take 2,000, so
    // the button is missing and the second chip is refused.
    bet("hit_36");
    EXPECT_FALSE(Screen::findPicture("Roulette_controls_hud_double_001"));
    bet("hit_36");
    ASSERT_TRUE(waitForText("You cannot wager more than the max bet"));
    tap(waitForText("OK"));
    // The server offers more chips instead of accepting the bet.
    server.house()->tables.setSilent(true);
    // The silent server doesn't answer this spin, so the offer below is the only message that the
    // app gets.
    spin();
    table()->broadcast({{"ID", "IPRebuyInfoAck"}});
    tap(waitForText("CANCEL"));
    EXPECT_TRUE(waitFor("Roulette_controls_hud_spin_001")) << "the player must be able to continue without them";
}

TEST_F(Roulette, ShowsStatisticsAndClosesWithItsConnection) {
    sitDownAt(501);
    openTable();
    bet("hit_0_1_2_3_100");
    bet("hit_2_100");
    // 37 stands for the double zero, which the names of the zones write as 100. The five numbers
    // return 7 and the pair returns 18, together 25. The balance becomes 50,000 - 2 + 25 = 50,023.
    table()->next(37);
    spin();
    ASSERT_TRUE(waitUntil([] { return Screen::findText("BLAZING") == nullptr && Screen::findText("You won 25!"); }));
    pass(2);
    takePicture("double_zero");
    ASSERT_TRUE(waitFor("Roulette_controls_hud_rebet_001"));
    tap(waitFor("uparrow"));
    pass(1);
    EXPECT_TRUE(Screen::findText("ICE COLD"));
    takePicture("drawer");
    tap(waitFor("Phone_RedivAvizaz_Slot_OptionsButton"));
    pass(1);
    takePicture("options");
    std::string page;
    // Keeps the address instead of opening a browser, and reports success unless the address is
    // empty.
    Application::instance().setBrowser([&](const std::string& address) { return !(page = address).empty(); });
    tap(waitForText("RULES"));
    EXPECT_TRUE(page.ends_with("/rules/roulette/roulette_rules.html")) << page;

    server.house()->tables.disconnectAll();
    ASSERT_TRUE(waitForText("CONNECTION PROBLEM"));
    tap(waitForText("OK"));
    EXPECT_TRUE(waitForText("50,023"));

    // The lobby stays connected, but a new table can't be reached. The failed attempt must not
    // leave the game marked as being played.
    server.setTablesOpen(false);
    pass(1);
    tap(waitFor("ICON_american-roulette"));
    ASSERT_TRUE(waitForText("CONNECTION PROBLEM"));
    tap(waitForText("OK"));
    EXPECT_FALSE(Screen::findText("IN PLAY"));
}

}  // namespace

}  // namespace app
