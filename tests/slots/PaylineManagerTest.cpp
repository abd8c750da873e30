/*
 * Checks where the tabs of five paylines are placed and what they read after a win.
 */
#include "slots/PaylineManager.h"

#include <gmock/gmock.h>

#include "tests/player/SingleScreen.h"

namespace slots {

namespace {

struct Paylines : SingleScreen {};

TEST_F(Paylines, EndAtTheTabsBesideTheReels) {
    SlotMachineConfig config;
    for (const int row : {1, 0, 0, 2, 2})
        config.table.paylines.push_back({int(config.table.paylines.size()) + 1, std::vector(5, row)});
    config.layout.paylineTabLeftOffset = 10;
    const auto lines = show<PaylineManager>(config);
    lines->init();
    const auto heights = [&] {
        std::vector<double> all;
        for (int id = 1; id <= 5; ++id) all.push_back(lines->tabsOf(id).number->y());
        return all;
    };
    // From top to bottom the lines are 3, 2, 1, 5 and 4, about 22.5 apart. Lines that share a row
    // are stacked, with the later one above.
    EXPECT_THAT(heights(), testing::ElementsAre(320, 297, 275, 365, 343));
    EXPECT_EQ(lines->tabsOf(3).number->x(), 175) << "the topmost tab";
    EXPECT_EQ(lines->tabsOf(4).number->x(), 215);

    lines->setWinningLines({{1, 2, 0, 1, 5}}, false, ChipType(100, "PLAY"));
    lines->showAllWinLines();
    EXPECT_EQ(lines->tabsOf(2).amount->text(), "5");
    EXPECT_EQ(lines->tabsOf(3).amount->text(), "3");
    EXPECT_FALSE(lines->tabsOf(2).amount->isVisible());
}

}  // namespace

}  // namespace slots
