#include "SlotStory.h"
#include "core/StringUtil.h"

namespace app {

namespace {

/// A bonus game, won with the first spin of a slot.
struct SlotBonus : SlotStory {
    void win(int slot) {
        sitDownAt(slot);
        ASSERT_TRUE(waitForSpinButton());
        table()->next({1, 11, 1, 2, 11, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5});
        tapSpin();
        pass(7);
        takePicture("bonus begins");
        tapAt(665, 550);
        pass(1);
    }
    localserver::Player& player() {
        return *server.house()->players.find([](const auto&) { return true; });
    }
    /// Taps all these places repeatedly until the game is over.
    void pickAll(const std::vector<Point>& places) {
        ASSERT_TRUE(waitUntil([&] {
            for (const Point& place : places) tapAt(place.x, place.y);
            return Screen::findText("WELL DONE!") != nullptr;
        }));
    }
    /// Checks that the app shows the amount that the server pays.
    void expectRightTotal(double collectY) {
        pass(2);
        takePicture("bonus ends");
        const double chips = double(player().balance) / 100;
        EXPECT_TRUE(Screen::findText(core::StringUtil::injectCommas(chips - 49'980))) << chips;
        tapAt(654, collectY);
        EXPECT_TRUE(waitForText(core::StringUtil::injectCommas(chips)));
    }
};

TEST_F(SlotBonus, OpensBoxesUnderAJackpot) {
    win(353);
    std::vector<Point> boxes;
    for (const auto& [x, y, count] : {std::tuple{380, 485, 5}, {130, 366, 4}, {419, 243, 3}, {110, 172, 2}})
        for (int i = 0; i < count; ++i) boxes.push_back({75 + 0.867 * (x + 121 * i + 60), 85 + 0.867 * (y + 60)});
    pickAll(boxes);
    expectRightTotal(536);
}

TEST_F(SlotBonus, LeadsAMinerToHisGold) {
    win(367);
    // The first object on each of the four levels.
    pickAll({{170, 430}, {175, 455}, {225, 400}, {335, 435}});
    expectRightTotal(570);
}

}  // namespace

}  // namespace app
