/*
 * Runs the gift list, the invitation and the shared bonus against a local server whose answers can
 * be replaced, delayed or made to fail. Each test first signs in through the network, then taps
 * through the dialogs and checks the screen, the log or the requests that the server received. A
 * fault has to be set before the tap that causes its request.
 */
#include "account/FacebookFriendsGiftListItem.h"
#include "managers/NativeVozudiKitManager.h"
#include "tests/app/RunningApp.h"
#include "widgets/MovieButton.h"

namespace app {

namespace {

using account::FacebookFriendsGiftListItem;

/// A player who has signed in through the social network, and has friends there.
struct Friends : RunningApp {
    void enterLobbyByNetwork() {
        start();
        tap(waitFor("continue-with-fb"));
        // The balance of 50,000 appears once the login is complete.
        ASSERT_TRUE(waitForText("50,000"));
    }
};

TEST_F(Friends, GetChipsOnceADay) {
    enterLobbyByNetwork();
    // Two of the first ten friends don't play this game.
    tap(waitFor("icon_gift"));
    // Index 7 is the eighth row: ten friends less the two who don't play.
    ASSERT_TRUE(waitFor<FacebookFriendsGiftListItem>(7));
    pass(1);
    takePicture("gifts");
    tap(waitFor<FacebookFriendsGiftListItem>(1));
    tap(waitFor("btnSend"));
    ASSERT_TRUE(waitForText("You must set a Nickname to send gifts to friends."));
    tap(waitForText("OK"));
    tap(waitFor("btnClose"));

    player()->nickname = "Marlowe";
    tap(waitFor("icon_gift"));
    // This row was also chosen before the list was closed. Closing has dropped that choice;
    // otherwise this tap would clear it and only one friend would get a gift.
    tap(waitFor<FacebookFriendsGiftListItem>(1));
    tapPoint(waitFor<FacebookFriendsGiftListItem>(5), {400, 34});  // its tick box
    // Two taps on row 0 choose it and clear it again, which leaves rows 1 and 5, and so two ids in
    // the request.
    tap(waitFor<FacebookFriendsGiftListItem>(0));
    tap(waitFor<FacebookFriendsGiftListItem>(0));
    takePicture("gifts chosen");
    tap(waitFor("btnSend"));
    ASSERT_TRUE(waitForText("Your gifts were successfully sent."));
    EXPECT_EQ(request("/facebook/gift-friends").field("friends"), "1003,1009");
    tap(waitFor("btnClose"));

    tap(waitFor("icon_gift"));
    // Two of the eight friends have had their gift, so six rows remain and the last index is 5.
    ASSERT_TRUE(waitFor<FacebookFriendsGiftListItem>(5));
    EXPECT_FALSE(Screen::findText("OldHarbour"));
    // This choice must be lost when the page changes. If it survived, the loop below would clear
    // it and send five ids instead of six.
    tap(waitFor<FacebookFriendsGiftListItem>(0));
    tap(waitFor("btnNext"));
    ASSERT_TRUE(waitForText("Fitzroy"));
    EXPECT_FALSE(Screen::findText("TessaK"));
    takePicture("gifts for more friends");
    tap(waitFor("btnPrevious"));
    EXPECT_TRUE(waitForText("TessaK"));

    for (size_t i = 0; i < 6; ++i) tap(waitFor<FacebookFriendsGiftListItem>(i));
    tap(waitFor("btnSend"));
    ASSERT_TRUE(waitForText("Your gifts were successfully sent."));
    // Five commas separate six ids.
    EXPECT_EQ(std::ranges::count(request("/facebook/gift-friends").field("friends"), ','), 5)
        << "a choice on another page must not count";
    tap(waitFor("btnClose"));
    tap(waitFor("icon_gift"));
    // The 2 + 6 gifts have used up all eight players on the first page, but the next page still
    // has some.
    ASSERT_TRUE(waitForText("Please try another page."));
    takePicture("gifts for nobody on this page");
    tap(waitFor("btnNext"));
    EXPECT_TRUE(waitForText("Fitzroy"));
}

TEST_F(Friends, GetChipsWhileThePageChanges) {
    enterLobbyByNetwork();
    player()->nickname = "Marlowe";
    tap(waitFor("icon_gift"));
    tap(waitFor<FacebookFriendsGiftListItem>(1));
    // The answer about the gifts comes after the tap on the next page but before that page's own
    // data, which takes 400 ms. The late data must not remove the message, so the test looks for
    // it again after a second.
    server.faults()->delay("gift-friends", std::chrono::milliseconds(200));
    server.faults()->delay("giftfriends", std::chrono::milliseconds(400));
    tap(waitFor("btnSend"));
    tap(waitFor("btnNext"));
    ASSERT_TRUE(waitForText("Your gifts were successfully sent."));
    pass(1);
    EXPECT_TRUE(Screen::findText("Your gifts were successfully sent."));
}

TEST_F(Friends, RemainListedWhenTheNextPageIsEmpty) {
    enterLobbyByNetwork();
    // Replaces the answer for one page of friends, so it has to be called before the tap that
    // loads the page.
    const auto next = [this](const char* page) { server.faults()->answer("network/me/friends", {.body = page}, 1); };
    // Ann has no picture, and the other records are incomplete.
    next(R"({"data":[null,{"name":"Bo"},{"id":"1002","name":"Ann"}],"paging":{"next":"yes"}})");
    // The network sends the id as the text "1002" and the game server as the number 1002; the two
    // must still match. The empty record has to be skipped.
    server.faults()->answer("giftfriends",
                            {.body = R"({"result":1,"payload":{"app_friends":[{},{"uid":1002,"customer_id":7}]}})"}, 1);
    tap(waitFor("icon_gift"));
    tap(waitForText("Ann"));
    // An empty page must not replace the one on screen. Sending then still gets as far as the
    // nickname check, as no nickname has been set.
    next(R"({"data":[],"paging":{"previous":"yes"}})");
    tap(waitFor("btnNext"));
    pass(1);
    tap(waitFor("btnSend"));
    EXPECT_TRUE(waitForText("You must set a Nickname to send gifts to friends."));
}

TEST_F(Friends, GetNoMoreGiftsToday) {
    enterLobbyByNetwork();
    const auto next = [this](const char* page) { server.faults()->answer("network/me/friends", {.body = page}, 1); };
    next(R"({"data":[{"id":"1002","name":"Ann"}],"paging":{"next":"yes"}})");
    // Nobody on this page can get a gift, but the page names a next one, so the player is first
    // sent there.
    server.faults()->answer("giftfriends", {.body = R"({"result":1,"payload":{"app_friends":[]}})"}, 1);
    tap(waitFor("icon_gift"));
    ASSERT_TRUE(waitForText("Please try another page."));
    next(R"({"data":[],"paging":{"previous":"yes"}})");
    tap(waitFor("btnNext"));
    EXPECT_TRUE(waitForText("Please try again tomorrow.")) << "the only other page is empty";
    takePicture("gifts for nobody");
}

TEST_F(Friends, StayClosedAfterAFailedLogin) {
    enterLobbyByNetwork();
    // As after a login by email.
    NativeVozudiKitManager::getInstance().logoutFacebook();
    // Only the first login fails, so the one from the profile can succeed. It must not go on to
    // open the friends list that the failed attempt was meant for.
    server.faults()->fail("/network/login", 1);
    tap(waitFor("icon_gift"));
    ASSERT_TRUE(waitUntil([this] { return hasLogged("has no answer for login"); }));
    tap(waitFor<MovieButton>());
    tap(waitFor("connect_fb_button_small"));
    tap(waitForText("OK"));
    EXPECT_TRUE(Screen::findPicture("connect_fb_button_small")) << "the list of friends must not replace the profile";
}

TEST_F(Friends, AreInvitedOnAWebPage) {
    enterLobbyByNetwork();
    tap(waitFor("icon_invite"));
    ASSERT_TRUE(
        waitForText("Invite a friend and get 10,000 chips if your friend registers.\n\nYou can invite 50 friends "
                    "each day!"));
    takePicture("invite");
    tap(waitFor("btnInvite"));
    // The log masks the session token, so the expected text doesn't depend on its value.
    EXPECT_TRUE(hasLogged("/invite?customer_id=1&session_token=****"));
}

TEST_F(Friends, SeeASharedBonus) {
    enterLobbyByNetwork();
    tap(waitForText("COLLECT"));
    ASSERT_TRUE(waitForText("2,500"));
    pass(1);
    takePicture("bonus");
    // 50,000 + 2,500 = 52,500.
    EXPECT_TRUE(Screen::findText("52,500"));
    EXPECT_FALSE(Screen::findText("COLLECT")) << "the next bonus is due in four hours";
    // The answer takes two seconds, so the second tap, one second later, falls while the first
    // request is pending. It must not send another, and the count below has to stay at 1.
    server.faults()->delay("/facebook/share", std::chrono::seconds(2));
    tap(waitFor("btnShare"));
    pass(1);
    tap(waitFor("btnShare"));
    // The button goes away once the share is answered, so the requests are counted only after
    // that.
    ASSERT_TRUE(waitUntil([] { return !Screen::findPicture("btnShare"); }));
    EXPECT_EQ(request("/facebook/share").field("share_type"), "multi_hour_bonus");
    EXPECT_EQ(std::ranges::count(server.requests(), "/facebook/share", &localserver::Request::path), 1);
}

}  // namespace

}  // namespace app
