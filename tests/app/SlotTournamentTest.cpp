#include "RunningApp.h"
#include "managers/GameManagerVozudi.h"

namespace app {

namespace {

struct SlotTournament : RunningApp {
    /// The player takes part in a tournament, and its time has come.
    void begin() {
        start();
        tap(waitForText("PLAY AS GUEST"));
        ASSERT_TRUE(waitForText("50,000"));
        const auto house = server.house();
        localserver::Player* player = house->players.find([](const auto&) { return true; });
        // One begins every ten minutes, and every fourth is free.
        const int next = int(house->now() / 2400 + 1) * 4;
        house->ahead += next * 600 - house->now() - 60;
        ASSERT_EQ(house->tournaments.enrol(*player, next, house->now()).refusal, "");
        house->ahead += 61;
        managers::GameManagerVozudi::getInstance().checkWaitListForGames();
    }
};

TEST_F(SlotTournament, IsPlayedAgainstOthersUntilTheTimeIsUp) {
    begin();
    ASSERT_TRUE(waitForText("HOW TO PLAY!"));
    EXPECT_TRUE(Screen::findText("You have 5 minutes"));
    pass(1);
    takePicture("before a tournament");
    server.house()->ahead += 10;
    ASSERT_TRUE(waitForText("10th"));
    pass(3);
    takePicture("tournament");
    EXPECT_TRUE(Screen::findText("4:5"));

    server.house()->ahead += 300;
    ASSERT_TRUE(waitForText("TAP ANYWHERE TO CONTINUE"));
    pass(1);
    takePicture("after a tournament");
    tapAt(400, 400);
    EXPECT_TRUE(waitForText("50,000"));
}

}  // namespace

}  // namespace app
