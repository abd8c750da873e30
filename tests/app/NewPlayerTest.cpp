/*
 * Leads a new player through the tutorial with Kessa and checks what may interrupt it: failed
 * requests, deleted pictures, a gift, or another player who signs in. The fixture switches the
 * tutorial on at the server before the app starts, and startTutorial() goes as far as the second
 * dialog, which asks for an email address. From there the tests follow the chain of avatar, first
 * slot and summary. What the player has entered is checked in the server's record, not only on the
 * screen.
 */
#include "core/ContentManager.h"
#include "managers/NotificationManagerVozudi.h"
#include "tests/app/RunningApp.h"
#include "widgets/FormInputs.h"

namespace app {

namespace {

/// A new player, who gets the tutorial with Kessa.
struct NewPlayer : RunningApp {
    // Runs before the body of each test and thus before the app starts. A test that doesn't want
    // the tutorial has to switch it off before it enters the lobby.
    NewPlayer() { server.house()->hasTutorial = true; }

    void startTutorial() {
        start();
        tap(waitForText("PLAY AS GUEST"));
        ASSERT_TRUE(waitForText("Hi, I'm Kessa."));
        takePicture("greeting");
        tap(waitFor("okay_button"));
        ASSERT_TRUE(waitForText("BE WISE LIKE THE OWL"));
    }
};

TEST_F(NewPlayer, GetsChipsForAnEmailAddress) {
    // The same person has given the address on another phone, as a guest.
    server.house()->players.welcome().email = "ann@mail.com";
    startTutorial();
    // The address that the server invents for a guest isn't accepted.
    tap(waitFor("optin_button"));
    type(waitFor<controls::TextInput>(), "ann@mail");
    takePicture("opt in");
    tap(waitFor("optin_button"));
    ASSERT_TRUE(waitForText("The email address you provided isn't valid."));
    tap(waitForText("OK"));

    type(waitFor<controls::TextInput>(), ".com");
    tap(waitFor("optin_button"));
    ASSERT_TRUE(waitForText("Time to show off your"));
    takePicture("avatar talk");
    const auto house = server.house();
    EXPECT_EQ(player()->email, "ann@mail.com");
    // In hundredths, so this is 55,000 chips: the 50,000 that a guest starts with and 5,000 for
    // the address.
    EXPECT_EQ(player()->balance, 55'000'00);
}

TEST_F(NewPlayer, CompletesTheTutorial) {
    // The first slot can't be downloaded when the app starts, but during the tutorial.
    server.faults()->fail("hobbleford/descriptor.xml", 2);
    startTutorial();
    // The gift arrives in the middle of the tutorial. It must be held back until the first slot is
    // open, because dialogs replace each other.
    NotificationManagerVozudi::getInstance().addRewardsCoupons({{{"id", 1}, {"displayMessage", "A gift!"}}});
    pass(0.5);
    // The first request fails, so the player has to tap again.
    server.faults()->fail("set-optin", 1);
    // The first tap uses up the failure and must leave the button in place. The second one gets
    // through.
    for (int i = 0; i < 2; ++i) {
        tap(waitFor("nothanks_button"));
        pass(1);
    }
    ASSERT_TRUE(waitForText("Time to show off your"));
    EXPECT_FALSE(player()->hasOptedIn);
    tap(waitFor("okay_button"));

    // On-screen keyboards add a space after a suggestion.
    type(waitFor<controls::TextInput>(), "Ann ");
    takePicture("avatar");
    tap(waitFor("save_button"));
    ASSERT_TRUE(waitForText("Let's start your first game!"));
    // The space that was typed after the name must have been removed.
    EXPECT_EQ(player()->nickname, "Ann");
    pass(1);
    takePicture("first slot talk");
    tap(waitFor("close_orange"));
    DisplayObject* const lobbyButton = Screen::findPicture("slots");
    // Asks which object lies on top at the middle of the lobby button. Any answer but the button
    // itself means that something covers it. The button must exist behind the dialogs, as its
    // pointer is used here.
    EXPECT_NE(Display::instance().stage()->hitTest(Screen::visiblePart(*lobbyButton).center(), false), lobbyButton)
        << "the lobby must not flash up between the dialogs";

    ASSERT_TRUE(waitForText("So remember,"));
    takePicture("summary");
    EXPECT_FALSE(hasLogged("RewardCouponNotification")) << "the next dialog would have replaced it";
    tap(waitFor("okay_button"));
    ASSERT_TRUE(waitForText("Play 20 Lines. Press Spin to Play!"));
    pass(5);
    // The gift set aside during the tutorial appears only now, after the slot has shown its own
    // message.
    ASSERT_TRUE(waitForText("A gift!"));
    tap(waitFor("close_orange"));
    pass(1);
    takePicture("first slot");

    // From now on, the lobby has all its functions.
    tap(waitFor("Phone_RedivAvizaz_HobblefordSlot_QuitButton"));
    ASSERT_TRUE(waitForText("50,000"));
    pass(2);
    takePicture("back in the lobby");
    EXPECT_TRUE(Screen::findText("COLLECT"));
}

TEST_F(NewPlayer, ContinuesTheTutorialAfterAFailedLogin) {
    start();
    // The first round fails at the guest login, the second one at the account request that follows
    // it. The third login must still begin the tutorial, although the server has already dealt
    // with this guest before.
    for (const char* step : {"login-guest", "get-account"}) {
        server.faults()->cut(step, 1);
        tap(waitForText("PLAY AS GUEST"));
        tap(waitForText("OK"));
        pass(1);
    }
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("Hi, I'm Kessa."));
    // The second tap hits the lobby's menu button behind the dialog. The menu would replace the next dialog.
    tapTwice(waitFor("close_orange"));
    EXPECT_TRUE(waitFor("close_orange"));
}

TEST_F(NewPlayer, HidesTheTutorialFromAnotherPlayerAfterAFailedLogin) {
    {
        // Prepared in a block of its own, so that the reference is gone before the app starts.
        localserver::Player& ann = server.house()->players.add("Ann", 1'234'00);
        ann.email = "ann@example.com";
        localserver::Players::setPassword(ann, "Right1!Right");
        ann.isNew = false;
    }
    start();
    // The guest's login breaks off after it has begun. The tutorial meant for the guest must not
    // be left over for Ann, who signs in next and isn't new.
    server.faults()->fail("get-account", 1);
    tap(waitForText("PLAY AS GUEST"));
    tap(waitForText("OK"));
    pass(1);
    type(waitFor<controls::TextInput>(0), "ann@example.com");
    type(waitFor<controls::TextInput>(1), "Right1!Right");
    tap(waitFor("sign-in_button"));
    EXPECT_TRUE(waitForText("1,234"));
}

TEST_F(NewPlayer, NeedsANicknameForTournaments) {
    server.house()->hasTutorial = false;
    enterLobby();
    tap(waitFor("slot_tournaments"));
    ASSERT_TRUE(waitForText("Sorry, you need to pick a nickname before playing a game of this type."));
    takePicture("nickname");
    tap(waitFor("close_orange"));
    ASSERT_TRUE(waitForText("CHANGE AVATAR"));
    // The dialog about the nickname leads to the avatar dialog when it is closed, where the name
    // can be entered.
    type(waitFor<controls::TextInput>(), "Ann");
    tap(waitFor("save_button"));
    pass(1);
    // The same tap as before must now open the list instead of the dialog.
    tap(waitFor("slot_tournaments"));
    EXPECT_TRUE(waitFor("back_button"));
    EXPECT_FALSE(Screen::findText("Sorry"));
}

TEST_F(NewPlayer, ContinuesTheTutorialWithoutPictures) {
    allowMissing("");
    start();
    ASSERT_TRUE(waitForText("PLAY AS GUEST"));
    // Deleted between the start and the login, so the app has started normally and only the
    // tutorial has to do without its pictures.
    std::filesystem::remove_all(ContentManager::localFolder() / "dialog/ftu");
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("Hi, I'm Kessa."));
    takePicture("without pictures");
    // Closing a dialog counts as going on, so each tap here leads to the next dialog just as the
    // button "okay_button" would.
    tap(waitFor("close_orange"));
    ASSERT_TRUE(waitForText("BE WISE LIKE THE OWL"));
    tap(waitFor("close_orange"));
    EXPECT_TRUE(waitForText("Time to show off your"));
}

TEST_F(NewPlayer, IsReportedToTheAdvertisingCampaign) {
    startTutorial();
    // The report follows the login at its own pace, so the recorded requests are checked
    // repeatedly until it turns up.
    EXPECT_TRUE(
        waitUntil([&] { return request("/authentication/update-account").field("extAffiliateId") == "local"; }));
    EXPECT_EQ(request("/attribution/event").field("name"), "tovravozudi_android_registration");
}

}  // namespace

}  // namespace app
