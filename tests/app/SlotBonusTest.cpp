#include "core/StringUtil.h"
#include "slots/PickGame.h"
#include "tests/app/SlotFixture.h"
#include "widgets/QuadButton.h"

namespace app {

namespace {

/// A bonus game, won with the first spin of a slot.
struct SlotBonus : SlotFixture {
    /// `title` begins the names of the bonus game's pictures.
    void win(int slot, const std::string& title) {
        sitDownAt(slot);
        ASSERT_TRUE(waitForSpinButton());
        table()->next({1, 11, 1, 2, 11, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5});
        tapSpin();
        pass(7);
        takePicture("bonus begins");
        EXPECT_FALSE(Screen::isInReach(*Screen::find<slots::SpinButton>())) << "the machine must not be touched";
        tap(waitFor(title + "_Start_PlayNowBtn"));
        pass(1);
    }
    localserver::Player& player() {
        return *server.house()->players.find([](const auto&) { return true; });
    }
    /// Picks one object after the other until the game is over.
    void pickAll() {
        const auto* const game = Screen::find<slots::PickGame>();
        ASSERT_TRUE(waitUntil([&] {
            for (size_t i = 0; auto* const object = Screen::find<QuadButton>(i, game); ++i)
                if (Screen::isInReach(*object)) tap(object);
            return Screen::findText("WELL DONE!") != nullptr;
        }));
    }
    /// Checks that the app shows the amount that the server pays.
    void expectPaidTotal(const std::string& title) {
        pass(2);
        takePicture("bonus ends");
        const double chips = double(player().balance) / 100;
        EXPECT_TRUE(Screen::findText(StringUtil::injectCommas(chips - 49'980))) << chips;
        tap(waitFor(title + "_End_CollectBtn"));
        EXPECT_TRUE(waitForText(StringUtil::injectCommas(chips)));
    }
};

TEST_F(SlotBonus, PlaysBrightmarch) {
    win(353, "Brightmarch");
    pickAll();
    expectPaidTotal("Brightmarch");
}

TEST_F(SlotBonus, PlaysCinderpath) {
    win(367, "Cinderpath");
    pickAll();
    expectPaidTotal("Cinderpath");
}

}  // namespace

}  // namespace app
