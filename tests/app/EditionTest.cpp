/*
 * Follows a sit-and-go from its lobby to the table while two games may be open. The test takes the
 * tournament from a lobby opened by taps, closes that lobby, opens it again through the launch
 * event and registers.
 */
#include "pokerlobby/PokerLobbyScene.h"
#include "services/UserInfo.h"
#include "shell/MobileWindowManager.h"
#include "shell/SceneEvents.h"
#include "tests/app/RunningApp.h"
#include "widgets/MovieButton.h"

namespace app {

namespace {

using pokerlobby::PhonePokerLobby;

/// Functions of the main class for editions in which several games can be open.
struct OtherEdition : RunningApp {};

TEST_F(OtherEdition, KeepsTheLobbyWhenASitAndGoStarts) {
    enterLobby();
    UserInfo::getInstance().nickName = "Ann";
    tap(waitFor("poker_sng"));
    ASSERT_TRUE(waitForText("VIEW"));
    pass(1);
    tap(waitFor<LabelMultiMovieButton>());
    const FoundObject lobby = waitFor<PhonePokerLobby>();
    ASSERT_TRUE(lobby);
    // Read while this lobby is open, because the event below needs the tournament after the lobby
    // has been closed.
    const auto tournament = dynamic_cast<PhonePokerLobby*>(lobby.object)->gameVO;
    ASSERT_TRUE(waitForText("Places Paid: "));
    pass(1);
    tap(waitFor("Poker_HUD_CloseBtn"));

    const FoundObject list = waitForText("VIEW");
    ASSERT_TRUE(list);
    list.object->dispatchBubbling(SceneEvents::LAUNCH_POKER_TOURNEY_SCENE, {tournament, true});
    ASSERT_TRUE(waitForText("Places Paid: "));
    pass(1);

    const std::string waitingID = tournament->id();
    auto& windows = MobileWindowManager::instance();
    // With a limit of 2, `hasMaxWindows` is true only if the lobby still counts beside the table.
    windows.maxGames = 2;
    tap(waitFor("PokerLobby_RegisterButton"));
    pass(1);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitForText("Hand ID:"));
    EXPECT_TRUE(windows.hasMaxWindows());
    EXPECT_FALSE(windows.getWindow(waitingID)) << "the window must have the running tournament's id";
}

}  // namespace

}  // namespace app
