#include "TableStory.h"
#include "localserver/tables/RouletteTable.h"

namespace app {

namespace {

struct Roulette : TableStory<localserver::RouletteTable> {
    /// The game's own stage stands in its window.
    void tapGame(double x, double y) { tapAt(76 + 0.866 * x, 85 + 0.866 * y); }
    void bet(const std::string& zone) {
        auto* const found = Screen::find([&](const auto& object) { return object.name() == zone; });
        tap({found, testing::AssertionResult(found != nullptr)});
    }
    void openTable() {
        tap(waitFor("TapToBet"));
        pass(0.6);
    }
    void spin() { tapGame(1045, 585); }
    /// How many chips the house has for the player.
    localserver::Chips& purse() { return server.house()->tables.latest().chips(0); }
};

TEST_F(Roulette, IsPlayedFromTheFirstChipToTheSweep) {
    sitDownAt(500);
    ASSERT_TRUE(waitForText("50,000"));
    pass(1);
    takePicture("wheel");
    openTable();
    bet("hit_17");
    bet("hit_17_20");
    bet("hit_red");
    takePicture("bets");

    // Somebody has spent the chips elsewhere.
    purse() = 2'00;
    spin();
    EXPECT_TRUE(waitForText("You don't have enough chips for this bet."));
    EXPECT_EQ(purse(), 2'00) << "what was taken came back";
    tap(waitForText("OK"));
    purse() = 50'000'00;

    openTable();
    bet("hit_17");
    bet("hit_17_20");
    bet("hit_red");
    table()->next(17);
    table()->next(18);
    spin();
    ASSERT_TRUE(waitForText("No more bets please..."));
    EXPECT_TRUE(sent("IPRLTSpinReq").empty());
    pass(3);
    takePicture("running");
    ASSERT_TRUE(waitForText("You won 54!"));
    EXPECT_EQ(sent("IPRLTSpinReq").size(), 1);
    pass(2);
    takePicture("result");
    tap(waitFor("Roulette_controls_hud_rebetSpin_001"));
    ASSERT_TRUE(waitForText("You won 2!"));
    EXPECT_EQ(sent("IPRLTSpinReq").size(), 2);
    EXPECT_TRUE(waitFor("Roulette_controls_hud_rebet_001")) << "the table is swept";
    takePicture("swept");

    tap(waitFor("Phone_RedivAvizaz_Slot_QuitButton"));
    EXPECT_TRUE(waitForText("50,050"));
}

}  // namespace

}  // namespace app
