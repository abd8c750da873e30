#include "TableStory.h"
#include "core/SoundManager.h"
#include "jackpotslot/BonusWheelGame.h"
#include "jackpotslot/ControlPanelManager.h"
#include "localserver/tables/JackpotSlotTable.h"

namespace app {

namespace {

using localserver::JackpotSlotTable;
using Window = JackpotSlotTable::Window;

constexpr Window NOTHING{1, 2, 1, 2, 1, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5};
/// Four captains in the middle, which pay 75 times the bet on line 1.
constexpr Window FOUR{1, 2, 1, 2, 1, 6, 6, 6, 6, 3, 5, 4, 5, 3, 5};
constexpr Window BIG{1, 2, 1, 2, 1, 8, 8, 8, 8, 3, 5, 4, 5, 3, 5};
constexpr Window FREE_SPINS{9, 2, 9, 2, 9, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5};
constexpr Window WHEEL{1, 2, 1, 2, 1, 3, 11, 11, 11, 3, 5, 6, 5, 6, 5};
/// All of it: four speedboats in the upper row, the wheel in the middle, and free spins in the lower row.
constexpr Window EVERYTHING{8, 8, 8, 8, 1, 3, 11, 11, 11, 3, 9, 6, 9, 5, 9};

struct JackpotSlot : TableStory<JackpotSlotTable> {
    void open() {
        sitDownAt(333);
        ASSERT_TRUE(waitForText("Don't show next time"));
        pass(1);
        takePicture("intro");
        tap(waitFor("Wrenhollow_continue_btn_000"));
        ASSERT_TRUE(waitForControls());
    }
    void plan(std::initializer_list<Window> windows) {
        const auto slot = table();
        for (const Window& window : windows) slot->next(window);
    }
    testing::AssertionResult waitForControls() {
        return waitUntil([] { return Screen::findPicture("Wrenhollow_SpinBTN_001") != nullptr; });
    }
    /// On the game's own stage.
    void tapGame(double x, double y) { tapAt(91 + 0.93 * x, 84 + 0.93 * y); }
    void tapSpin() { tapGame(776, 524); }
    void spin(std::initializer_list<Window> windows) {
        plan(windows);
        tapSpin();
    }
    void pickFreeSpins() {
        ASSERT_TRUE(waitForText("PICK ONE SYMBOL"));
        pass(1);
        takePicture("pick");
        tapGame(227, 380);
        ASSERT_TRUE(waitForText("PICK ANOTHER SYMBOL"));
        takePicture("picked");
        tapGame(511, 380);
        ASSERT_TRUE(waitFor("Wrenhollow_StartFreeSpinBTN_001"));
        pass(1);
        takePicture("free spins");
        tapGame(512, 522);
    }
    /// Until the wheel has told what it pays.
    void playWheel(int rings) {
        ASSERT_TRUE(waitForText("BONUS WHEEL GAME!"));
        for (int ring = 0; ring < rings; ++ring) {
            ASSERT_TRUE(waitFor("Wrenhollow_featureGame_StopBTN_001"));
            takePicture("ring " + std::to_string(ring + 1));
            tapGame(512 + 294 + 59, 290 - 154 + 123);
            pass(1);
        }
    }
    bool showsWheel() { return Screen::find<jackpotslot::BonusWheelGame>() != nullptr; }
    /// When each was first seen, as a row of the texts in their order.
    std::vector<std::string> order(std::initializer_list<std::string_view> texts) {
        std::vector<std::string> seen;
        for (const std::string& text : shownTexts())
            if (std::ranges::any_of(texts, [&](auto part) { return text.find(part) != std::string::npos; }) &&
                std::ranges::find(seen, text) == seen.end())
                seen.push_back(text);
        return seen;
    }
};

TEST_F(JackpotSlot, ShowsAllThatASpinBringsOneAfterTheOther) {
    open();
    takePicture("slot");
    {
        const auto slot = table();
        slot->nextWheel({">", "80"});
        slot->nextFreeSpins(8, 2);
    }
    // 27 lines: 500 times the bet on line 2, and 80 times that of all lines.
    spin({EVERYTHING, FOUR, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING});
    playWheel(2);
    ASSERT_TRUE(waitForText("2,160"));
    takePicture("wheel pays");
    ASSERT_TRUE(waitForText("BIG WIN!"));
    pass(2.8);
    takePicture("big win");
    ASSERT_TRUE(waitForText("LINE 2 PAYS 500!"));
    takePicture("line");
    pickFreeSpins();
    ASSERT_TRUE(waitForText("7 FREE SPINS REMAINING."));
    pass(2);
    takePicture("free spin");
    ASSERT_TRUE(waitForText("LAST FREE SPIN!"));
    ASSERT_TRUE(waitForControls());
    EXPECT_EQ(order({"BONUS WHEEL GAME!", "BIG WIN!", "LINE 2 PAYS", "PICK ONE", "8 FREE", "7 FREE"}),
              (std::vector<std::string>{"BONUS WHEEL GAME!", "BIG WIN!", "LINE 2 PAYS 500!",
                                        "PICK ONE SYMBOL TO REVEAL FREE SPINS!", "7 FREE SPINS REMAINING."}));
    EXPECT_TRUE(Screen::findText(localserver::toText(table()->chips(0))));
}

}  // namespace

}  // namespace app
