/*
 * Goes through the avatar, options, menu, social network and log screens of the running app as a
 * player would. The tests tap and type on what is shown, wait for a text or a picture, and then
 * check the screen and what the local server has received or stored. They can also change the
 * server's player directly between two taps. A fault with a count of 1 affects one request, so a
 * second try shows how the app recovers.
 */
#include "account/ChangeAvatar.h"
#include "core/ApplicationConfig.h"
#include "core/Readers.h"
#include "services/UserInfo.h"
#include "tests/app/RunningApp.h"
#include "widgets/MovieButton.h"

namespace app {

namespace {

using account::ChangeAvatarItem;

/// The screens that the avatar and the menu button in the lobby open.
struct Account : RunningApp {
    // A failed assertion leaves only this helper, not the test that called it.
    void openProfile() {
        tap(waitFor<MovieButton>());
        ASSERT_TRUE(waitFor("all_avatars_button"));
    }
    void openOptions() {
        tap(waitFor("menu_hamburger_button"));
        tap(waitFor("options_button"));
        ASSERT_TRUE(waitFor("save_button"));
    }
};

TEST_F(Account, SavesAvatarAndPermanentNickname) {
    // Gives the name to a player on the server before the app enters the lobby, so it is already
    // in use when the test tries it below.
    server.house()->players.welcome().nickname = "Ann";
    enterLobby();
    openProfile();
    tap(waitForText("CHOOSE A NICKNAME"));

    // The index starts at 0 but the avatar numbers at 1, so index 3 is saved as avatar 4.
    tap(waitFor<ChangeAvatarItem>(3));
    for (const char* taken : {"Ann", "Pippa", "NightOwl"}) {
        type(waitFor<controls::TextInput>(), taken);
        takePicture("change avatar");
        tap(waitFor("save_button"));
        ASSERT_TRUE(waitForText("Sorry, but that nickname is already in use.")) << taken;
        tap(waitForText("OK"));
    }
    type(waitFor<controls::TextInput>(), "Maximilian T");
    tap(waitFor("save_button"));
    ASSERT_TRUE(waitForText("no spaces"));
    tap(waitForText("OK"));
    // The two backspaces remove the T and the space. That makes "MaximilianTheGreat", of which the
    // first 13 characters are kept: "MaximilianThe".
    type(waitFor<controls::TextInput>(), "\b\bTheGreat");
    tap(waitFor("save_button"));
    ASSERT_TRUE(waitUntil([] { return !Screen::findPicture("save_button"); }));
    EXPECT_EQ(player()->nickname, "MaximilianThe");
    EXPECT_EQ(player()->avatar, 4);

    // The balance is in hundredths, so 9876500 is shown as 98,765.
    player()->highestBalance = 98'765'00;
    openProfile();
    ASSERT_TRUE(waitForText("MAXIMILIANTHE"));
    EXPECT_TRUE(waitForText("98,765"));
    pass(1);
    takePicture("profile");
    tap(waitFor("all_avatars_button"));
    tap(waitForText("MaximilianThe"));
    // The nickname can be chosen only once, so a tap on it must not open an editor.
    EXPECT_FALSE(controls::TextEditor::focusedEditor());
    tap(waitFor<ChangeAvatarItem>(0));
    // The first attempt to save fails. The screen must stay open, so that the second tap can save
    // the same choice.
    server.faults()->fail("set-avatar", 1);
    tap(waitFor("save_button"));
    pass(1);
    tap(waitFor("save_button"));
    ASSERT_TRUE(waitUntil([] { return !Screen::findPicture("save_button"); }));
    // Once the nickname is permanent, changing the avatar must not send one.
    EXPECT_EQ(request("/customer/set-avatar").field("nickname"), "");
    EXPECT_EQ(player()->avatar, 1);
    openProfile();
    EXPECT_TRUE(waitForText("MAXIMILIANTHE"));
}

TEST_F(Account, SavesOptions) {
    enterLobby();
    openOptions();
    // The picture's name tells the current state, so this tap turns the sounds off, and
    // play_sounds_off appears in its place.
    tap(waitFor("play_sounds_on"));
    tap(waitFor<controls::PickerList>(1));
    tap(waitForText("BB x5.5"));
    takePicture("options");
    // The delay keeps the request pending long enough for the next change to be made before the
    // reply arrives.
    server.faults()->delay("set-game-settings", std::chrono::milliseconds(200));
    tap(waitFor("save_button"));
    // This change comes after the request, so it isn't saved.
    tap(waitFor("play_sounds_off"));
    ASSERT_TRUE(waitForText("Your settings were saved."));
    tap(waitForText("OK"));
    // Parsed values are compared, so spaces and the order of the keys don't matter. The whole
    // object must match, which also shows that the sound setting isn't part of it.
    EXPECT_EQ(boost::json::parse(request("/games/set-game-settings").field("settings")),
              boost::json::parse(R"({"confirm_fold":1,"auto_post":1,
                                     "pre_flop_bets":[1,9,11,12],"post_flop_bets":[1,2,5,6]})"));

    // Unsaved changes are discarded.
    tap(waitFor("cancel_button"));
    tap(waitFor("options_button"));
    // The sounds were off when the options were saved. The later tap turned them on, and
    // cancelling has undone that.
    EXPECT_TRUE(waitFor("play_sounds_off"));
    EXPECT_TRUE(waitForText("BB x5.5"));
}

TEST_F(Account, LogsOutFromTheMenu) {
    enterLobby();
    tap(waitFor("menu_hamburger_button"));
    pass(1);
    takePicture("menu");
    // The pictures of the next dialog aren't loaded, so the player returns to the menu.
    server.faults()->silence("friends/connect");
    tap(waitFor("connect_facebook_button"));
    pass(4);
    tap(waitFor("menu_hamburger_button"));
    // The player must get back to the login screen even if the server doesn't confirm the logout.
    server.faults()->fail("logout", 1);
    tap(waitFor("log_out_button"));
    EXPECT_TRUE(waitForText("PLAY AS GUEST"));
}

TEST_F(Account, ConnectsToTheSocialNetwork) {
    enterLobby();
    tap(waitFor("icon_gift"));
    ASSERT_TRUE(waitForText("25,000"));
    takePicture("connect");
    // The next three attempts end without a connection: the account belongs to someone else, the
    // request fails, and the reply has no token. The fourth gets the server's normal reply.
    server.faults()->answer("connect-facebook",
                            {.body = R"({"result":0,"code":"FACEBOOK_UID_ASSOCIATED_WITH_OTHER_ACCOUNT"})"}, 1);
    tap(waitFor("btnConnect"));
    ASSERT_TRUE(waitForText("is associated with a different Tovra account."));
    tap(waitForText("OK"));
    const auto& user = UserInfo::getInstance();
    server.faults()->fail("connect-facebook", 1);
    tap(waitFor("btnConnect"));
    tap(waitForText("OK"));
    EXPECT_TRUE(user.isLoggedIn()) << "a failed request must not sign the player out";
    server.faults()->answer("connect-facebook", {.body = R"({"result":1,"payload":{}})"}, 1);
    tap(waitFor("btnConnect"));
    tap(waitForText("OK"));
    EXPECT_TRUE(user.isLoggedIn()) << "without a new token, the session must continue";
    // Set on the server only now, so the app can know this option only if it loads the settings
    // after connecting.
    player()->settings = {{"auto_post", 1}};
    tap(waitFor("btnConnect"));
    ASSERT_TRUE(waitForText("TessaK"));
    EXPECT_TRUE(waitUntil([&] { return isFlagSet(at(*user.gameSettings, "auto_post")); }))
        << "the player's options must be kept";
    tap(waitFor("btnClose"));
    pass(1);
    // The 50,000 chips of a new guest and the 25,000 offered in the dialog make 75,000.
    EXPECT_TRUE(Screen::findText("75,000")) << "the player must get the chips that the dialog has promised, at once";

    openProfile();
    tap(waitFor("connect_fb_button_small"));
    EXPECT_TRUE(waitForText("Your Facebook account is already connected."));
}

TEST_F(Account, MailsTheLogForTesters) {
    server.allowThisDevice();
    start([&] {
        // All three settings get the address of the local server, so the test knows which text to
        // tap in the list that follows.
        for (const char* key : {"selectURL1", "siteURL1", "cdnURL1"})
            ApplicationConfig::instance().setValue(key, server.url());
    });
    tap(waitForText(server.url()));
    tap(waitFor("okay_button"));
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("50,000"));
    // Ten taps on the logo open the log screen.
    for (int i = 0; i < 10; ++i) tap(waitFor("footer_hotel_logo"));

    ASSERT_TRUE(waitForText("Unique ID:"));
    takePicture("log");
    // Three numbers are too few, so the address is refused. The text stays in the field, and
    // typing .7 below completes it to 10.0.0.7.
    type(waitFor<controls::TextInput>(0), "10.0.0");
    tap(waitForText("SET IP"));
    ASSERT_TRUE(waitForText("Override IP must be in the format 0.0.0.0"));
    tap(waitForText("OK"));
    type(waitFor<controls::TextInput>(0), ".7");
    tap(waitForText("SET IP"));

    tap(waitForText("EMAIL LOG"));
    ASSERT_TRUE(waitForText("Application logs were sent to @quorvane.local."));
    ASSERT_TRUE(waitUntil([&] { return !server.house()->mails.empty(); }));
    const std::string mail = server.house()->mails.front();
    EXPECT_NE(mail.find("Subject: Device Logs: TovraVozudi App \r\n"), mail.npos) << mail.substr(0, 1000);
    EXPECT_NE(mail.find("filename=\"log.txt\""), mail.npos) << mail.substr(0, 1000);
    tap(waitForText("OK"));

    // With a different password the mail can't be sent, so the app must report the failure.
    ApplicationConfig::instance().setValue("mailRelayPassword", "another");
    type(waitFor<controls::TextInput>(1), "s");
    tap(waitForText("EMAIL LOG"));
    ASSERT_TRUE(waitForText("Application logs could not be sent to"));
    // The message about the first mail is still the only one that reports success.
    EXPECT_EQ(std::ranges::count_if(shownTexts(), [](const auto& text) { return text.find("were sent") != text.npos; }),
              1);
    tap(waitForText("OK"));
    EXPECT_EQ(server.house()->mails.size(), 1);
    tap(waitFor("close_tan"));

    // The address was set after the first login. Only a new login can send it, so the player logs
    // out and enters as a guest again.
    tap(waitFor("menu_hamburger_button"));
    tap(waitFor("log_out_button"));
    tap(waitForText("OK"));
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("50,000"));
    EXPECT_EQ(request("/authentication/login-guest").field("_override"), "10.0.0.7");
}

}  // namespace

}  // namespace app
