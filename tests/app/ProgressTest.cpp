/*
 * Checks the rewards that surround the games: the daily wheel, new levels, badges, gifts, puzzles
 * and the trophy case. The tests prepare the player's progress on the local server, let the app
 * react through its usual requests, and compare the dialogs with the server's balance. Amounts on
 * the server are in hundredths of a chip, while the screen shows whole chips. Replies can be made
 * to fail or replaced, which shows whether a dialog can still be closed. Many steps depend on the
 * player's account, which exists only after the first sign-in.
 */
#include "core/SoundManager.h"
#include "localserver/Loyalty.h"
#include "managers/NotificationManagerVozudi.h"
#include "progress/DailyWheelVozudiGpu.h"
#include "progress/PuzzleBoard.h"
#include "services/UserInfo.h"
#include "shell/Main.h"
#include "tests/app/SlotFixture.h"

namespace app {

namespace {

/// Levels, badges, puzzles and gifts, which a player gets besides the games.
struct Progress : SlotFixture {
    // Puts the notification on the server and waits 11 seconds, so that the app has time to fetch
    // it. The player must already have signed in.
    void notify(boost::json::object notification) {
        localserver::Players::notify(*player(), std::move(notification));
        pass(11);
    }
    // Stops right after the tap instead of waiting for the lobby, because the wheel may come
    // first.
    void signIn() {
        start();
        tap(waitForText("PLAY AS GUEST"));
    }
};

TEST_F(Progress, ShowsTheDailyWheelAfterTheLogin) {
    server.house()->hasPromotions = true;
    inAnEarlierRun([&] {
        signIn();
        // The session that creates the account has no wheel.
        ASSERT_TRUE(waitFor("imgBG"));
        EXPECT_FALSE(Screen::find<progress::DailyWheelVozudiGpu>());
    });
    // Set only now, because the account was created in the earlier run.
    player()->networkId = "1001";
    player()->rewardsCard = "70001980";
    const auto sessions = [this] {
        return std::ranges::count(server.requests(), "/pep/initialise", &localserver::Request::path);
    };
    // The count includes the earlier run, so only a difference shows a new request.
    const auto earlier = sessions();
    signIn();
    ASSERT_TRUE(waitFor("DailyWheel_ButtonSpin"));
    EXPECT_TRUE(SoundManager::getInstance().getSoundItem("lobbyMusic"));
    pass(1);
    takePicture("wheel");
    EXPECT_EQ(sessions(), earlier) << "other requests must wait for the wheel";
    tap(waitFor("DailyWheel_ButtonSpin"));
    // The pictures follow the wheel's animation: 3, 12.2, 14.6, 18.8 and 20.8 seconds after the
    // tap. If its timing changes, these pauses have to change with it.
    pass(3);
    takePicture("turning");
    pass(9.2);
    takePicture("stands");
    pass(2.4);
    takePicture("panel");
    pass(4.2);
    takePicture("total");
    pass(2);
    takePicture("won");
    const auto wheel = Screen::find<progress::DailyWheelVozudiGpu>();
    ASSERT_TRUE(wheel);
    // Must be read before the chips are collected, because the wheel then leaves the screen.
    const int64_t total = int64_t(wheel->runningTotal->amount());
    // The three parts add up to 5,000, so the total must be at least that.
    EXPECT_GT(total, 1'000 + 1'500 + 2'500 - 1);
    // The total is in whole chips. For example, 5,000 chips turn the balance of 50'000'00 into
    // 55'000'00.
    EXPECT_EQ(player()->balance, 50'000'00 + total * 100);

    tap(waitFor("DailyWheel_ButtonCollect"));
    // The rewards card has brought chips, too.
    tap(waitFor("collect_button"));
    ASSERT_TRUE(waitFor("imgBG"));
    EXPECT_FALSE(Screen::find<progress::DailyWheelVozudiGpu>()) << "the wheel must only appear once a day";
    pass(1);
    takePicture("offer");
    // Read after both rewards have been collected, so the lobby must show the sum of them.
    const localserver::Chips balance = player()->balance;
    EXPECT_TRUE(waitForText(localserver::toText(balance)));

    // The player has switched the sounds off in the options.
    {
        const auto current = player();
        // Replaces all settings with a single one that has nothing to do with sounds. The missing
        // entry counts as switched off.
        current->settings = {{"confirm_fold", 1}};
        // The wheel has already appeared today, and only a free spin brings it back.
        current->progress.freeSpins = 1;
    }
    Screen::find<Main>()->showLogoutScene({.silent = true});
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitFor("DailyWheel_ButtonSpin"));
    EXPECT_FALSE(SoundManager::getInstance().getSoundItem("lobbyMusic"));
}

// One spin lifts the player to the second level. The reward must be paid once, and the level can
// be shared after a first attempt that fails.
TEST_F(Progress, SharesANewLevel) {
    sitDownAt(381);
    ASSERT_TRUE(waitForSpinButton());
    {
        const auto house = server.house();
        house->hasPromotions = true;
        house->hasTutorial = false;
        // Five points short of the level, so that a single round is enough to reach it.
        player()->loyaltyPoints = localserver::pointsFor(2) - 5;
        player()->networkId = "1001";
        // The player already has the badges that this spin would win.
        player()->progress.badges = {"first_win.png", "rising_star.png"};
    }
    // The app and the server must agree on the linked account, so this is the networkId from
    // above.
    UserInfo::getInstance().facebookID = "1001";
    // Fixes the symbols of the next round so that it wins nothing. Otherwise, the balance at the
    // end couldn't be predicted.
    table()->next({1, 2, 1, 2, 1, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5});
    tapSpin();
    ASSERT_TRUE(waitForText("Level Up!"));
    pass(1);
    takePicture("level up");
    EXPECT_TRUE(waitForText("2000"));
    EXPECT_TRUE(Screen::findPicture("ICON_mirewick"));
    // If the social network doesn't return the player's id, the app doesn't repeat the request by itself.
    server.faults()->answer("/network/me", {.body = "{}"});
    tap(waitFor("share_button"));
    pass(1);
    EXPECT_EQ(std::ranges::count(server.requests(), "/network/me", &localserver::Request::path), 1);
    // The empty reply was set without a limit and would also meet the second attempt.
    server.faults()->clear();
    tap(waitFor("share_button"));
    ASSERT_TRUE(waitUntil([this] { return request("/facebook/share").field("share_type") == "level_up"; }));
    // The game continues, and the notification isn't repeated.
    ASSERT_TRUE(waitForSpinButton());
    // Long enough for the app to ask for notifications again.
    pass(12);
    EXPECT_FALSE(Screen::findText("Level Up!"));
    // 50,000 chips less the bet of 20, plus 2,000 for the level, makes 51,980. A repeated reward
    // would show here.
    EXPECT_EQ(player()->balance, 50'000'00 - 20'00 + 2'000'00);
}

TEST_F(Progress, ShowsLevelsWithoutAnUnlockedGame) {
    enterLobby();
    // customField5 is the level and customField4 its reward, shown without decimals. customField6,
    // the points, is missing on purpose.
    notify({{"type", "LOYALTY_NEW_TIER"}, {"customField4", "30000.00"}, {"customField5", "30"}});
    ASSERT_TRUE(waitForText("30000"));
    takePicture("last level");
    EXPECT_TRUE(Screen::findText("0")) << "missing points must be shown as 0";
    EXPECT_FALSE(Screen::findPicture("unlock_icon"));
    tap(waitFor("close_orange"));
    pass(1);
    notify({{"type", "LOYALTY_NEW_TIER"}, {"customField5", "beyond"}, {"customField6", "77"}});
    ASSERT_TRUE(waitForText("beyond"));
    EXPECT_FALSE(Screen::findText("77")) << "points must only be shown for a level that the app knows";
}

TEST_F(Progress, ShowsNotificationsOneAtATime) {
    // The picture of the first message doesn't exist, so that message is skipped.
    allowMissing("imgBG");
    enterLobby();
    // Sends everything at once, so that the app has to keep the rest waiting while one message is
    // open. The loop copies each object because the elements of an initializer list are constant
    // and can't be moved.
    for (boost::json::object one : std::initializer_list<boost::json::object>{
             {{"type", "GIFT_RECEIVED"}, {"customField1", "5000"}, {"customField2", "Marlowe"}},
             {{"type", "MESSAGE"}, {"notificationImage", "nowhere.png"}},
             {{"type", "MESSAGE"}, {"notificationImage", "see_you_soon.png"}},
             {{"type", "MARKETING_MESSAGE"}, {"notificationImage", "puzzles.png"}},
             {{"type", "WHEEL_SPIN"}, {"customField2", "free_spin.png"}},
             {{"type", "BAGDE_AWARDED"},
              {"customField2", "Big Evening"},
              {"customField3", "Win 10,000 chips in one round"},
              {"customField4", "big_evening.png"},
              {"customField6", "They will talk about it at the bar."}},
             {{"type", "COLLECTIBLE_PIECE_AWARDED"},
              {"customField2", "A Night at the Fair"},
              {"customField4", "collectibles/puzzle1/fair_2.png"}}})
        localserver::Players::notify(*player(), std::move(one));
    ASSERT_TRUE(waitForText("Marlowe has sent you 5000 chips!"));
    pass(0.5);
    takePicture("gift");
    tap(waitFor("okay_button"));
    // Four messages consist of a picture, but the one with the missing file never appears. The
    // names here only label the pictures taken.
    for (const char* picture : {"coupon", "puzzles", "free spin"}) {
        pass(1.5);
        ASSERT_TRUE(waitFor("imgBG"));
        takePicture(picture);
        tap(waitFor("imgBG"));
    }
    ASSERT_TRUE(waitForText("You Achieved:"));
    pass(0.5);
    takePicture("badge");
    tap(waitFor("okay_button"));
    ASSERT_TRUE(waitForText("You've collected a new game piece for:"));
    pass(1);
    takePicture("piece");
    // A player without a linked account gets the dialog for linking one.
    tap(waitFor("share_button"));
    // The dialog about the piece must close before the one for linking an account takes its place.
    ASSERT_TRUE(waitUntil([] { return !Screen::findText("CONGRATS!"); }));
    pass(1);
    takePicture("connect");
}

// The puzzle is prepared so that one recorded round brings the last piece, which sets off the
// messages for the piece and then for the finished puzzle.
TEST_F(Progress, CompletesAPuzzle) {
    enterLobby();
    server.house()->hasPromotions = true;
    make<VozudiService>()->callStartCollectibleGame("FAIR");
    // The start is a request to the server. Until it has arrived, there is no puzzle whose pieces
    // could be set below.
    ASSERT_TRUE(waitUntil([this] { return player()->progress.puzzle.has_value(); }));
    {
        const auto house = server.house();
        // Of the six pieces, numbered from 0, only 4 is missing.
        player()->progress.puzzle->found = {0, 1, 2, 3, 5};
        // Badges the player already has can't be won again, so no further dialog gets in between.
        player()->progress.badges = {"good_eye.png", "rising_star.png"};
        player()->progress.rounds = 38 + 10;
        house->recordRound(*player(), 1'00, 0);
    }
    ASSERT_TRUE(waitForText("CONGRATS!"));
    pass(1);
    tap(waitFor("close_orange"));
    ASSERT_TRUE(waitForText("FINISHED!"));
    pass(1);
    takePicture("puzzle");
    EXPECT_TRUE(waitForText("2,000 chips"));
    // The board has one child besides its pieces: 6 + 1 = 7. With three pieces, another test
    // expects 4.
    EXPECT_EQ(Screen::find<progress::PuzzleBoard>()->childCount(), 7u);
    tap(waitFor("collect_button"));
    // The reward of 2,000 chips on top of the 50,000 from the start.
    EXPECT_TRUE(waitForText("52,000"));

    // If the list of puzzles can't be loaded, the dialog can still be closed.
    server.faults()->fail("/lobby/collectible-games", 1);
    notify({{"type", "COLLECTIBLE_GAME_AWARDED"}, {"customField1", "8"}});
    ASSERT_TRUE(waitForText("Collectables"));
    tap(waitFor("close_orange"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("Collectables"); }));
}

// Goes through the life of a puzzle from the list: a failed start, a double tap, a refused second
// puzzle, the board and two ways of ending it.
TEST_F(Progress, StartsAndCancelsAPuzzle) {
    enterLobby();
    tap(waitFor("icon_puzzle"));
    ASSERT_TRUE(waitForText("A Night at the Fair"));
    pass(0.5);
    takePicture("games");
    const auto sent = [this](const char* path) {
        return std::ranges::count(server.requests(), path, &localserver::Request::path);
    };
    // Only the first attempt fails. The button must work again afterwards.
    server.faults()->fail("collectible-game-start", 1);
    tap(waitFor("play_button"));
    pass(2);
    // A double tap starts only one puzzle, and only once.
    tapTwice(waitFor("play_button"));
    ASSERT_TRUE(waitFor("view_button"));
    // One request from the failed attempt and one from the double tap. A third would mean that the
    // second tap got through.
    EXPECT_EQ(sent("/lobby/collectible-game-start"), 2);
    tap(waitFor("play_button"));
    EXPECT_TRUE(waitForText("one collectibles game at a time"));
    pass(0.5);
    takePicture("one-at-a-time");
    tap(waitForText("OK"));

    {
        const auto house = server.house();
        // Three pieces of six, in places that aren't next to each other. The board must show 3/6.
        player()->progress.puzzle->found = {1, 3, 4};
    }
    tap(waitFor("history_button"));
    ASSERT_TRUE(waitForText("Days to Complete"));
    tap(waitFor("current_button"));
    tap(waitFor("view_button"));
    ASSERT_TRUE(waitForText("The Big Wheel"));
    EXPECT_TRUE(waitForText("3/6"));
    pass(1);
    takePicture("board");
    EXPECT_EQ(Screen::find<progress::PuzzleBoard>()->childCount(), 4U);

    tap(waitFor("back_arrow"));
    tap(waitFor("end_button"));
    ASSERT_TRUE(waitForText("Are you sure"));
    // Opening the dialog anew removes the one that asked the question. The question must disappear
    // with it, and the puzzle must still be there to be ended below.
    openDialog("CollectablesGamesDialog");
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("Are you sure"); })) << "nobody receives the answer";
    tap(waitFor("end_button"));
    ASSERT_TRUE(waitForText("Are you sure"));
    tap(waitForText("YES"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findPicture("view_button"); }));
    tap(waitFor("history_button"));
    EXPECT_TRUE(waitForText("Cancelled"));
    pass(0.5);
    takePicture("history");

    // The puzzle ends while the list is open, so the server refuses to cancel it.
    tap(waitFor("current_button"));
    tap(waitFor("play_button"));
    ASSERT_TRUE(waitFor("end_button"));
    // Ends the puzzle on the server without telling the app, which still shows the button.
    player()->progress.puzzle.reset();
    tap(waitFor("end_button"));
    tap(waitForText("YES"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findPicture("view_button"); }));
}

TEST_F(Progress, ShowsTheTrophyCase) {
    enterLobby();
    {
        const auto house = server.house();
        player()->biggestWin = 9'000'000'00;
        // The week must carry the server's current number to count for this week's leaders. Its
        // win differs from the record, so the text on the screen tells which tab is open.
        player()->week = {.number = house->week(), .biggestWin = 8'000'000'00};
        player()->progress.badges = {"first_win.png"};
    }
    tap(waitFor("icon_trophy"));
    ASSERT_TRUE(waitForText("8,000,000"));
    pass(0.5);
    takePicture("leaders");
    tap(waitFor("btnWorldRecordsOff"));
    EXPECT_FALSE(Screen::isInReach(*Screen::findPicture("slots"))) << "the lobby must not flash up between the tabs";
    // The records are written without separators, unlike the weekly leaders.
    ASSERT_TRUE(waitForText("9000000"));
    pass(0.5);
    takePicture("records");
    tap(waitFor("btnAchievementsOff"));
    // One badge was given to the player above, out of eight that the server knows.
    ASSERT_TRUE(waitForText("achievements earned: 1 / 8"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findPicture("imgLoading"); }));
    pass(0.5);
    takePicture("achievements");

    // The dialog can also be closed while it shows its loading picture.
    server.faults()->fail("/customer/achievements", 1);
    // The tab is already selected, hence the other name of the button. Tapping it loads the list
    // again, and this time the request fails.
    tap(waitFor("btnAchievementsOn"));
    ASSERT_TRUE(waitFor("imgLoading"));
    pass(1);
    takePicture("loading");
    // Lies within the loading picture, which covers the dialog and receives the tap in place of
    // the usual button.
    constexpr Point CLOSE_BUTTON{730, 50};
    tapPoint(waitFor("imgLoading"), CLOSE_BUTTON);
    EXPECT_TRUE(waitUntil([] { return !Screen::findPicture("imgLoading"); }));
}

/// Every dialog can be closed, even if the server's replies are incomplete.
TEST_F(Progress, HandlesIncompleteReplies) {
    enterLobby();
    // The lists mix empty objects, a number, null and entries with single fields, so each dialog
    // meets missing values as well as values of the wrong type.
    const std::pair<const char*, const char*> REPLIES[] = {
        {"/lobby/collectible-games", R"({"result":1,"payload":[{},7,{"game_code":"X","awardAmount":"50"}]})"},
        {"/lobby/customer-collectible-games", R"({"result":1,"payload":[{"game_code":"X"}]})"},
        {"/lobby/collectible-game-pieces",
         R"({"result":1,"payload":{"pieces":[{},{"badgeOrder":9},{"badgeOrder":1}]}})"},
        {"/lobby/collectible-game-history", R"({"result":1,"payload":[{},null]})"},
        {"/lobby/get-global-stats",
         R"({"result":1,"payload":{"weekly_most_chips":[{}],"world_record_most_chips":[{},{}]}})"},
        {"/customer/achievements",
         R"({"result":1,"payload":{"achievements":[{},{"filename":"none.png","earned":0}]}})"},
    };
    // Set without a limit, so the replies hold for the whole test, even if a dialog asks twice.
    for (const auto& [path, body] : REPLIES) server.faults()->answer(path, {.body = body});
    tap(waitFor("icon_puzzle"));
    // Comes from the third entry, the only one with an amount. The unusable entries before it must
    // not stop the list.
    ASSERT_TRUE(waitForText("50 Play Chips"));
    tap(waitFor("view_button"));
    ASSERT_TRUE(waitFor("back_arrow"));
    pass(3);
    takePicture("board");
    tap(waitFor("back_arrow"));
    tap(waitFor("history_button"));
    ASSERT_TRUE(waitForText("Days to Complete"));
    tap(waitFor("close_orange"));
    tap(waitFor("icon_trophy"));
    // An entry without an amount is shown as zero instead of being an error.
    ASSERT_TRUE(waitForText("0.00"));
    tap(waitFor("btnWorldRecordsOff"));
    ASSERT_TRUE(waitForText("0.00"));
    takePicture("records");
    tap(waitFor("btnAchievementsOff"));
    // Both achievements count towards the total, even the empty one.
    ASSERT_TRUE(waitForText("/ 2"));
    // The loading picture must go away although one of the entries names no file.
    EXPECT_TRUE(waitUntil([] { return !Screen::findPicture("imgLoading"); }));
    tap(waitFor("btnClose"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findPicture("btnClose"); }));
}

}  // namespace

}  // namespace app
