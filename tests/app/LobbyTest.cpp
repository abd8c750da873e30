/*
 * Drives the app against a local server and judges the lobby by what the screen shows and by the
 * requests that the server has recorded. Several tests change the server's behaviour through
 * server.faults() and then tap pictures and texts. A fault must be set before the request that it
 * is meant for, so its place among the taps is part of the test. Other tests change the player's
 * record on the server and wait until the app shows the change.
 */
#include "core/SoundManager.h"
#include "lobby/VozudiGameLineUp.h"
#include "localserver/Loyalty.h"
#include "progress/DailyWheelVozudiGpu.h"
#include "services/UserInfo.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

struct Lobby : RunningApp {
    // Counts the recorded requests whose path is exactly "/lobby/main". The number only grows
    // while a test looks for the next request, so a test can compare it with an earlier count or
    // with a fixed number.
    size_t countLineUpRequests() const {
        const auto all = server.requests();
        return size_t(std::ranges::count(all, "/lobby/main", &localserver::Request::path));
    }
};

TEST_F(Lobby, ShowsTheRewardsOfTheNextLevel) {
    start();
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("50,000"));
    pass(2);
    tap(waitFor("loyalty_cover"));
    ASSERT_TRUE(waitForText("YOU'VE COMPLETED: 0%"));
    EXPECT_TRUE(waitFor("redivavizaz_dialog_bg")) << "all dialogs in the lobby must have the same frame";
    EXPECT_TRUE(waitFor("nextGame"));
    takePicture("loyalty");
    tap(waitFor("close_orange"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("YOU'VE COMPLETED"); }));

    // The points change only on the server. Waiting for "100%" makes sure that the app has noticed
    // them before the dialog is opened a second time.
    player()->loyaltyPoints = localserver::pointsFor(localserver::LEVELS);
    ASSERT_TRUE(waitForText("100%"));
    tap(waitFor("loyalty_cover"));
    EXPECT_TRUE(waitForText("You've reached the highest level!"));
    EXPECT_FALSE(Screen::findText("Play Chips")) << "there is no next level to get chips for";
    takePicture("highest level");
}

TEST_F(Lobby, RetriesMissingPictures) {
    server.faults()->fail("/lobby_small/");
    // This picture is slow instead of failing. It shows that a picture which has already arrived
    // appears without waiting for the rest.
    server.faults()->delay("ICON_lucky-lanterns", std::chrono::seconds(5));
    enterLobby();
    EXPECT_FALSE(Screen::findPicture("slots"));
    EXPECT_TRUE(Screen::findPicture("ICON_hobbleford-frenzy")) << "it must not wait for the slower picture";
    // Nothing is tapped after this, so "slots" can only appear if the app requests the failed
    // picture again by itself.
    server.faults()->clear();
    tap(waitFor("slots"));
    EXPECT_TRUE(waitFor("back_button"));
}

TEST_F(Lobby, LoadsThePicturesOfVisibleGamesFirst) {
    boost::json::array games;
    for (int i = 0; i < 100; ++i)
        games.push_back({{"type", "game"}, {"gameTypeId", i}, {"assetpath", "many/" + std::to_string(i) + ".png"}});
    const boost::json::value root{{"payload", {{"name", "root"}, {"children", games}}}};
    server.faults()->answer("/lobby/main", {.body = serialize(root)});
    enterLobby();
    const auto all = server.requests();
    // Gives the index of the first request for a picture, or all.size() if there is none. With
    // picture 50 at index 12 and picture 10 at index 30, the check passes. If picture 50 was not
    // requested at all, its index is the largest possible and the check fails. The folder belongs
    // to the suffix, so that only the whole number matches.
    const auto requestFor = [&](std::string_view picture) {
        return std::ranges::find_if(all, [&](const auto& one) { return one.path.ends_with(picture); }) - all.begin();
    };
    EXPECT_LT(requestFor("many/50.png"), requestFor("many/10.png")) << "the lower row begins with game 50";
}

TEST_F(Lobby, DownloadsAGameAfterAFailure) {
    enterLobby();
    tap(waitFor("tables"));
    pass(1);
    // The delay keeps the download at 0% long enough for the check a tenth of a second after the
    // tap.
    server.faults()->delay("/games/craps", std::chrono::seconds(3));
    tap(waitFor("ICON_craps"));
    pass(0.1);
    EXPECT_TRUE(Screen::findText("Downloading 0%")) << "the player must see that the tap had an effect";
    // The failure is set only after the progress text has been seen, because the test expects the
    // progress first and the error afterwards.
    server.faults()->fail("/games/craps");
    ASSERT_TRUE(waitForText("One or more required files are missing."));
    tap(waitForText("OK"));
    server.faults()->clear();
    pass(0.5);
    tap(waitFor("ICON_craps"));
    ASSERT_TRUE(waitForText("Downloading"));
    ASSERT_TRUE(waitUntil([] { return !Screen::findText("Downloading"); }));
    // The previous tap only downloaded the game. This one opens it.
    tap(waitFor("ICON_craps"));
    EXPECT_TRUE(waitForText("IN PLAY"));
}

TEST_F(Lobby, UnlocksAGameWhenThePlayerReachesItsLevel) {
    enterLobby();
    ASSERT_TRUE(waitForText("LEVEL 2"));
    player()->loyaltyPoints = localserver::pointsFor(2);
    // Taken before the app shows the new level, so the comparison at the end covers both the
    // unlocking and the return from the list of slots.
    const size_t before = countLineUpRequests();
    EXPECT_TRUE(Screen::findPicture("lobby_flag_next_unlock"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("LEVEL 2"); }));
    EXPECT_FALSE(Screen::findPicture("lobby_flag_next_unlock"));
    tap(waitFor("slots"));
    tap(waitFor("back_button"));
    pass(1);
    EXPECT_TRUE(Screen::findPicture("slots"));
    EXPECT_FALSE(Screen::findPicture("lobby_flag_next_unlock"));
    EXPECT_EQ(countLineUpRequests(), before) << "the game must not wait for the next line-up";
}

TEST_F(Lobby, KeepsAnOpenedListDuringAnUpdate) {
    enterLobby();
    // Without a nickname, the tap on the tournaments would bring up a dialog that asks for one.
    UserInfo::getInstance().nickName = "Ann";
    ASSERT_TRUE(waitUntil([this] { return countLineUpRequests() == 2; }));
    // Ends shortly before the third line-up request, so the list is opened first and the update
    // arrives while it is on the screen.
    pass(29.7);
    tap(waitFor("slot_tournaments"));
    ASSERT_TRUE(waitUntil([this] { return countLineUpRequests() == 3; }));
    ASSERT_TRUE(waitForText("Enrolled: "));
    pass(1);
    EXPECT_FALSE(Screen::findPicture("slots")) << "the line-up must not appear behind the list";
}

TEST_F(Lobby, ShowsOnlyOneLineUpDuringAnUpdate) {
    enterLobby();
    const size_t before = countLineUpRequests();
    // Only the next reply is held back, for 250 ms. The tap on "slots" therefore falls between the
    // request and its reply, and the pause of 0.4 s is long enough for the reply to arrive while
    // the list opens.
    server.faults()->delay("/lobby/main", std::chrono::milliseconds(250), 1);
    ASSERT_TRUE(waitUntil([&] { return countLineUpRequests() > before; }));
    tap(waitFor("slots"));
    pass(0.4);
    // Indexes start at 0, so this looks for a second line-up.
    EXPECT_FALSE(Screen::find<VozudiGameLineUp>(1));
    EXPECT_TRUE(waitForText("SLOTS"));
}

TEST_F(Lobby, WaitsForTheDailyWheel) {
    // Takes a JSON value because the winner can be an index, such as 3, or the text "none". The
    // ten options are all 500.
    const auto spin = [](const boost::json::value& winner) {
        const boost::json::array options(10, 500);
        return serialize(
            boost::json::value{{"result", 1}, {"payload", {{"winningIndex", winner}, {"winningOptions", options}}}});
    };
    // The first two replies contain a wheel. Later ones have no winner, and must not delay a player who has closed the
    // wheel.
    server.faults()->answer("daily-spin", {.body = spin("none")});
    // Set after the unlimited reply but used before it. After two uses, the reply without a winner
    // takes over.
    server.faults()->answer("daily-spin", {.body = spin(3)}, 2);
    start();
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitFor("DailyWheel_ButtonSpin"));
    // An empty path means that no such request was recorded. The app must not send it while the
    // wheel is open, and the last line of the test expects it after the wheel has been closed.
    EXPECT_EQ(request("/pep/initialise").path, "");

    // The wheel closes when the player is logged out, and appears again after the next login.
    player()->session = "another";
    // The session on the server no longer matches the one that the app uses, so the app has to
    // return to the login screen.
    ASSERT_TRUE(waitForText("You have been logged out."));
    tap(waitForText("OK"));
    EXPECT_FALSE(Screen::find<progress::DailyWheelVozudiGpu>());
    EXPECT_FALSE(SoundManager::getInstance().getSoundItem("lobbyMusic"));
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitFor<progress::DailyWheelVozudiGpu>());
    tap(waitFor("DailyWheel_ButtonClose"));
    EXPECT_TRUE(waitUntil([this] { return request("/pep/initialise").path != ""; }));
}

}  // namespace

}  // namespace app
