/*
 * Ends sessions in different ways and checks that the player gets a message and that nothing of
 * the old session lives on. A session ends because the server no longer knows it, because the
 * clock has gone backwards, by the menu, or before it begins when the account is locked. The tests
 * cause this by changing the server's record or replies, or by dispatching the app's own events,
 * and then look at the stage and at the managers' state.
 */
#include "account/TerminateSession.h"
#include "managers/GameManager.h"
#include "managers/TimeManagerVozudi.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/MobileWindowManager.h"
#include "shell/SceneRegistry.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

/// After the end of a session, the player can always start another one.
struct Session : RunningApp {
    void playAsGuest() {
        tap(waitForText("PLAY AS GUEST"));
        ASSERT_TRUE(waitForText("50,000"));
    }
};

TEST_F(Session, ReturnsToTheLoginWhenInvalid) {
    start();
    playAsGuest();
    // A dialog is open when the session ends. It must not keep the player from the message or from
    // the login.
    DialogManager::getInstance().showGpuQuestionDialog({.text = "Would you like to go?", .onComplete = {this, [] {}}});
    // The app still uses the old session, so the server rejects it. The new value isn't empty,
    // because `player()` looks for a record with a session.
    player()->session = "another";
    ASSERT_TRUE(waitForText("You have been logged out.\n\nPlease log back in to play again."));
    takePicture("logged_out");
    tap(waitForText("OK"));
    playAsGuest();
}

TEST_F(Session, EndsWhenTheClockIsTurnedBack) {
    enterLobby();
    // Only full minutes are shown: 70 seconds are 1 min.
    pass(70);
    EXPECT_TRUE(UserInfo::getInstance().sessionTime.ends_with("Time Online: 1 min."));
    TimeManagerVozudi::getInstance().dispatch(TimeManagerVozudi::TIME_NEGATIVE);
    EXPECT_TRUE(waitForText("You have been logged out."));
    EXPECT_EQ(UserInfo::getInstance().sessionTime, "");
}

TEST_F(Session, DiscardsNotificationsAtLogout) {
    enterLobby();
    // Any dialog will do.
    SceneRegistry::instance().add<account::TerminateSession>("MessageNotification");
    tap(waitFor("menu_hamburger_button"));
    localserver::Players::notify(*player(), {{"type", "MESSAGE"}});
    // Registered under the id 12, by which the last check looks for it.
    const auto tournament = std::make_shared<GameVO>(boost::json::object{{"id", 12}, {"launchType", "POKER"}});
    GameManager::getInstance().addSessionID(tournament, "token");
    pass(11);
    // Keeps the logout unfinished, so that the tournament becomes ready between the tap and the
    // server's reply.
    server.faults()->delay("logout", std::chrono::milliseconds(200));
    tap(waitFor("log_out_button"));
    GameManager::getInstance().dispatch(GameManager::GAME_READY_TO_LAUNCH, {nullptr, tournament});
    ASSERT_TRUE(waitForText("You have been logged out."));
    EXPECT_FALSE(MobileWindowManager::instance().hasWindowsOpen()) << "a tournament has started during the logout";
    EXPECT_FALSE(hasLogged("onLaunchDialogScene MessageNotification"));
    EXPECT_FALSE(GameManager::getInstance().getGameVO("12")) << "the next player must not be invited to it";
}

TEST_F(Session, ShowsTheLogoutMessageBriefly) {
    enterLobby();
    // Opens only the message, without a logout. It must close by itself within 5 seconds, without
    // a tap on a button.
    openDialog("LoggedOut");
    EXPECT_TRUE(waitForText("You have been logged out."));
    pass(5);
    EXPECT_FALSE(Screen::findText("You have been logged out."));
}

TEST_F(Session, AllowsAnotherLoginAfterALockedAccount) {
    start();
    for (const char* status : {"IS_COOL_OFF_WIDTHDRAW", "REAL_LOCKED"}) {
        // The answer is used once, so each round of the loop sets its own, and the last login
        // below gets the real account.
        server.faults()->answer(
            "get-account",
            {.body = R"({"result":1,"payload":{"customer":{"status":")" + std::string(status) + R"("}}})"}, 1);
        tap(waitFor("continue-with-fb"));
        ASSERT_TRUE(waitForText("OK")) << status;
        takePicture(status);
        tap(waitForText("OK"));
    }
    // Another person signs in to the social network.
    server.house()->networkPlayer = 1;
    tap(waitFor("continue-with-fb"));
    ASSERT_TRUE(waitForText("50,000"));
    // The new uid shows that the app didn't reuse the person from the refused logins.
    EXPECT_EQ(request("/authentication/connect-facebook").field("uid"), "1002");
}

}  // namespace

}  // namespace app
