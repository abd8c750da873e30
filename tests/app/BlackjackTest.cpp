#include "TableStory.h"
#include "localserver/tables/BlackjackTable.h"

namespace app {

namespace {

struct Blackjack : TableStory<localserver::BlackjackTable> {};

/// Clubs, by their ranks.
constexpr int TWO = 0, EIGHT = 6, NINE = 7, TEN = 8;

TEST_F(Blackjack, GoesFromTheLobbyToAPayoutAndBack) {
    sitDownAt(77);
    table()->next({EIGHT, TEN, TEN, NINE, TWO});
    tap(waitFor("Tovra_SPBlackJack_hud_deal"));
    tap(waitFor("Tovra_SPBlackJack_hud_hit"));
    ASSERT_TRUE(waitFor("Tovra_SPBlackJack_hud_stand"));
    pass(0.5);
    takePicture("hand");
    tap(waitFor("Tovra_SPBlackJack_hud_stand"));
    ASSERT_TRUE(waitForText("Win"));
    EXPECT_TRUE(waitForText("50,005"));
    EXPECT_TRUE(waitFor("Tovra_SPBlackJack_hud_deal")) << "the next hand begins by itself";
    pass(0.5);
    takePicture("win");

    tap(waitFor("Tovra_SPBlackJack_QuitButton"));
    EXPECT_TRUE(waitForText("50,005"));
    EXPECT_FALSE(Screen::findPicture("Tovra_SPBlackJack_bg_felt"));
}

}  // namespace

}  // namespace app
