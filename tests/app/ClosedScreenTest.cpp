/*
 * Checks that a change isn't lost when the player closes the screen before the request has reached
 * the server. Each entry of one long table names a request, the way to its screen, the button that
 * sends it, the button that closes the screen, and what must be seen next. makeChange() delays the
 * request, taps both buttons and makes sure that the request was still on its way. The entries
 * share one session and build on each other, so their order matters.
 */
#include "account/ChangeAvatar.h"
#include "account/FacebookFriendsGiftListItem.h"
#include "platform/controls/TextInput.h"
#include "tests/app/PokerTableFixture.h"
#include "widgets/MovieButton.h"

namespace app {

namespace {

using controls::TextInput;

/// A player on a slow network, who taps a button that changes something and closes the screen at once.
struct ClosedScreen : PokerTableFixture {
    // One row of the table. open runs before the requests are counted and the delay is set; check
    // runs after the screen was closed, possibly while the request is still under way.
    struct Change {
        const char* path;
        /// Opens the screen and fills its form.
        std::function<void()> open;
        /// The text or picture to tap.
        const char* button;
        /// The picture that closes the screen. If null, another dialog replaces it.
        const char* close;
        /// Checks what the player sees next.
        std::function<void()> check = [] {};
        /// The seconds until the request arrives.
        double delay = 0.5;
    };

    // Looks for a text first and then for a picture, so a row can name either. waitUntil() only
    // tells whether something was found, so find() runs once more for the object itself.
    FoundObject waitForEither(const char* textOrPicture) {
        const auto find = [=] {
            DisplayObject* const text = Screen::findText(textOrPicture);
            return text ? text : Screen::findPicture(textOrPicture);
        };
        const auto result = waitUntil(find);
        return {find(), result};
    }
    void fill(std::initializer_list<const char*> texts) {
        // Fills the input fields by their order on the screen, starting with the first. A new
        // field in front of them would shift the texts.
        for (size_t field = 0; const char* text : texts) type(waitFor<TextInput>(field++), text);
    }
    /// The rows and the pictures of the lobby slide in.
    void openTournaments() {
        pass(1);
        tap(waitFor("poker_tournaments"));
        ASSERT_TRUE(waitForText("REGISTER"));
        pass(1);
    }
    void expectText(const char* text) { EXPECT_TRUE(waitForText(text)); }

    void makeChange(const Change& change) {
        // The rows run through the same lines, so the path tells which one has failed.
        const testing::ScopedTrace trace(__FILE__, __LINE__, change.path);
        const auto received = [&] {
            return std::ranges::count(server.requests(), change.path, &localserver::Request::path);
        };
        change.open();
        pass(0.5);
        // Counted after open(), which may send requests itself, and because other rows or a login
        // may have used the same path.
        const auto before = received();
        // The delay has to be in place before the tap that sends the request. The default of 0.5
        // seconds becomes 500 milliseconds.
        server.faults()->delay(change.path, std::chrono::milliseconds(int(change.delay * 1000)), 1);
        tap(waitForEither(change.button));
        if (change.close)
            tap(waitFor(change.close));
        else
            Screen::find<Main>()->dispatch(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "VozudiMainMenu"});
        // If the request had arrived before the screen closed, the row would prove nothing about
        // closing early.
        EXPECT_EQ(received(), before) << "the request must still be on its way";
        change.check();
        // The point of the test: the request arrives although its screen is gone.
        EXPECT_TRUE(waitUntil([&] { return received() > before; }));
    }
};

TEST_F(ClosedScreen, LosesNoChange) {
    constexpr int FULL_TABLE = 107;
    {
        // The block ends before start(), so this handle on the server's data isn't kept while the
        // app runs.
        const auto house = server.house();
        // The row for the rewards card below types in this number and PIN.
        house->cards["123"] = {.pin = "4", .points = 1'000};
        house->googlePlay = "0";
    }
    start();
    tap(waitFor("continue-with-fb"));
    ASSERT_TRUE(waitForText("50,000"));
    pass(2);
    // The check of the last two rows. The first logout leads to the login screen, whose button
    // then starts the final row.
    const auto logOut = [this] {
        tap(waitFor("log_out_button"));
        tap(waitForText("OK"));
    };
    const Change CHANGES[] = {
        {"/customer/set-avatar",
         [this] {
             tap(waitFor<MovieButton>());
             tap(waitForText("CHOOSE A NICKNAME"));
             tap(waitFor<account::ChangeAvatarItem>(3));
             fill({NAME});
         },
         "save_button", "close_orange", [this] { expectText(NAME); }},
        // Early, because the tournament may start two minutes after the server.
        {"/tournament/register",
         [this] {
             openTournaments();
             tap(waitForText("REGISTER"));
         },
         "redivavizaz_dialog_yes_btn_001", "back_button",
         [this] {
             // Opening the list again must show the new state. It also leaves UNREGISTER on the
             // screen, which is why the next row needs no open step.
             openTournaments();
             expectText("UNREGISTER");
         }},
        {"/tournament/unregister", [] {}, "UNREGISTER", "back_button",
         [this] {
             openTournaments();
             // The request takes 5 seconds, so the list that is opened again still shows the old
             // state at first. It must then update while it is open.
             EXPECT_TRUE(Screen::findText("UNREGISTER"));
             EXPECT_TRUE(waitUntil([] { return !Screen::findText("UNREGISTER"); }));
             tap(waitFor("back_button"));
         },
         5},
        {"/games/set-game-settings",
         [this] {
             tap(waitFor("menu_hamburger_button"));
             tap(waitFor("options_button"));
             // Switches the sounds off, so the picture to expect later is play_sounds_off.
             tap(waitFor("play_sounds_on"));
             // The app sends this request after a login. The reply has the old settings.
             server.faults()->delay("/games/get-game-settings", std::chrono::seconds(2), 1);
             UserInfo::getInstance().requestGameSettings();
         },
         "save_button", "cancel_button",
         [this] {
             // The old settings arrive 2 seconds after they were requested, the saved ones reach
             // the server after 5. This wait ends between the two, when the old reply could have
             // switched the sounds on again.
             pass(2);
             tap(waitFor("options_button"));
             EXPECT_TRUE(waitFor("play_sounds_off"));
             tap(waitFor("cancel_button"));
         },
         5},
        {"/lobby/redeem-coupon",
         [this] {
             tap(waitFor("redeem_coupon_button"));
             // The coupon is worth 5,000 chips: 50,000 becomes 55,000. The coupon of the new card
             // adds 2,000 later.
             fill({"LUCKYOWL"});
         },
         "redeem_button", "close_orange", [this] { expectText("55,000"); }},
        {"/lobby/reward-store-account",
         [this] {
             server.house()->hasPromotions = true;
             tap(waitFor("rewards_card_connect"));
             ASSERT_TRUE(waitFor("btnConnect"));
             fill({"123", "4"});
         },
         "btnConnect", "btnLater",
         [this] {
             // The lobby must notice the connected card by itself and replace the picture that
             // offers to connect one.
             EXPECT_TRUE(waitUntil([] { return !Screen::findPicture("rewards_card_connect"); }));
             pass(1);
             tap(waitFor("btnMyRewards"));
             expectText("Status and History of your Rewards");
             tap(waitFor("btnClose"));
         }},
        // The new card brings a coupon.
        {"/lobby/claim-chip-coupon", [this] { server.house()->hasPromotions = false; }, "collect_button",
         "close_orange", [this] { expectText("57,000"); }},
        {"/lobby/reward-store-claim",
         [this] {
             openDialog("RewardsStoreDialog");
             tap(waitForText("The Velvet Revue"));
             tap(waitForText("I have read and agree to all"));
             tap(waitFor("btnNext"));
             ASSERT_TRUE(waitForText("Receipt Email Address on file:"));
             pass(1);
             type(waitFor<TextInput>(1), "marigold@lake.example");
         },
         "btnConfirm", "btnClose", [this] { expectText("200"); }},
        {"/lobby/collectible-game-start", [this] { tap(waitFor("icon_puzzle")); }, "play_button", "close_orange"},
        {"/lobby/collectible-game-cancel",
         [this] {
             // There is a game to end because the row before has started one.
             tap(waitFor("icon_puzzle"));
             tap(waitFor("end_button"));
         },
         "YES", "close_orange"},
        {"/facebook/gift-friends",
         [this] {
             tap(waitFor("icon_gift"));
             tap(waitFor<account::FacebookFriendsGiftListItem>(1));
         },
         "btnSend", "btnClose"},
        {"/customer/set-optin",
         [this] {
             openDialog("FreeSpinEmailDialog");
             fill({"marigold@lake.example"});
         },
         "send_button", "close_orange"},
        {"/gameservice/game_player/add_to_game_waitlist", [] { openTable(FULL_TABLE); }, "JOIN WAITLIST",
         "Poker_HUD_CloseBtn"},
        {"/gameservice/game_player/remove_from_game_waitlist", [] { openTable(FULL_TABLE); }, "LEAVE WAITLIST",
         "Poker_HUD_CloseBtn"},
        {"/lobby/virtual-goods-buy-gift",
         [this] {
             // The gift is bought at a poker table, so the player needs a seat first. The tap
             // lands 20 units to the left of the seat's origin.
             sitDownAt(102);
             tapPoint(ownSeat(), {-20, 0});
         },
         "BUY GIFT", "Poker_HUD_CloseBtn"},
        {"/lobby/buy-chips",
         [this] {
             tap(waitFor("buy_chips_button"));
             tap(waitForText("25,000"));
             tap(waitFor("btnBuy"));
             ASSERT_TRUE(waitForText("California"));
             // In the order of the input fields; the state isn't among them.
             fill({"1234", "123", "Mary", "Lee", "1 Lake Road", "Reno", "89501"});
         },
         "buy_button", nullptr},
        // The lobby only closes at logout. After each login, it requests the daily spin.
        {"/lobby/grant-periodic-bonus", [this] { tap(waitFor("close_tan")); }, "COLLECT", "menu_hamburger_button",
         logOut, 2},
        {"/customer/daily-spin", [] {}, "continue-with-fb", "menu_hamburger_button", logOut, 2},
    };
    // Runs the rows in order, since many start from the screen, balance or login that the previous
    // one left.
    for (const Change& change : CHANGES) makeChange(change);
}

}  // namespace

}  // namespace app
