/*
 * Plays a slot machine in the running app against a local server whose results are planned in
 * advance. A test queues reel windows, wheel stops and free spins, starts a spin, follows the
 * prompts on the screen, and compares the displayed balance with the chips at the server's table.
 * Paid and free spins draw from the same queue of windows, so a plan must cover the whole series
 * in order. The default bet is 27 lines at one chip, which turns 50,000 into 49,973. The spin
 * button is visible only while the controls are enabled, so its return marks the end of a round.
 */
#include "core/HostPage.h"
#include "core/SoundManager.h"
#include "jackpotslot/BonusWheelGame.h"
#include "jackpotslot/JackpotSlotMachineButton.h"
#include "localserver/tables/JackpotSlotTable.h"
#include "services/UserInfo.h"
#include "shell/Main.h"
#include "tests/app/TableFixture.h"

namespace app {

namespace {

using localserver::JackpotSlotTable;
using Window = JackpotSlotTable::Window;

// A window lists three rows of five symbols from top to bottom. Here the first column holds 1, 3
// and 5 and the second 2, 4 and 6, so no line can begin with a pair.
constexpr Window NO_WIN{1, 2, 1, 2, 1, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5};
/// Four captains in the middle row.
constexpr Window CAPTAINS{1, 2, 1, 2, 1, 6, 6, 6, 6, 3, 5, 4, 5, 3, 5};
// The three 9s stand apart, in columns 1, 3 and 5 of the bottom row, so this symbol needs no
// unbroken line.
constexpr Window FREE_SPINS{1, 2, 1, 2, 1, 3, 4, 3, 4, 3, 9, 6, 9, 6, 9};
// The three 11s fill columns 2 to 4 of the middle row and start the bonus wheel.
constexpr Window WHEEL{1, 2, 1, 2, 1, 3, 11, 11, 11, 3, 5, 6, 5, 6, 5};
/// Four speedboats in the top row, the wheel in the middle row, and free spins in the bottom row.
constexpr Window ALL_WINS{8, 8, 8, 8, 1, 3, 11, 11, 11, 3, 9, 6, 9, 5, 9};

struct JackpotSlot : TableFixture<JackpotSlotTable> {
    void open() {
        sitDownAt(333);
        ASSERT_TRUE(waitFor("Wrenhollow_continue_btn_000"));
        pass(1);
        takePicture("intro");
        tap(waitFor("Wrenhollow_continue_btn_000"));
        ASSERT_TRUE(waitForControls());
    }
    // The given windows come first, then the losing ones. For 8 free spins, plan({ALL_WINS}, 8)
    // supplies nine windows: one for the paid spin and eight for the series.
    void plan(std::initializer_list<Window> windows, int losses = 0) {
        const auto slot = table();
        for (const Window& window : windows) slot->next(window);
        while (losses-- > 0) slot->next(NO_WIN);
    }
    // Texts and pictures share one lookup, so the lists of steps below can mix both kinds of
    // names.
    static bool shows(const std::string& name) { return Screen::findText(name) || Screen::findPicture(name); }
    testing::AssertionResult waitForControls() {
        return waitUntil([] { return shows("Wrenhollow_SpinBTN_001"); });
    }
    void tapSpin() { tap(waitFor("Wrenhollow_SpinBTN_001")); }
    void leave() { tap(waitFor("Wrenhollow_closeBTN_001")); }
    /// The server offers chips, and the player answers.
    void answerOffer(const char* answer) {
        // The server sends this unasked and without limits, so a test can make the question appear
        // at any moment, even during a spin.
        server.house()->tables.latest().broadcast({{"ID", "IPRebuyInfoAck"}});
        ASSERT_TRUE(waitForText("BUY-IN"));
        tap(waitFor(answer));
    }
    static constexpr const char *ACCEPT = "redivavizaz_dialog_yes_btn_001", *DECLINE = "redivavizaz_dialog_no_btn_001";

    /// Taps an entry of an open list, even while the list is closing.
    void tapEntry(std::string_view text) {
        // The type is checked as well as the label, because the same number can also stand
        // elsewhere on the screen, for instance as the number of lines.
        const auto matches = [=](const DisplayObject& object) {
            const auto* entry = dynamic_cast<const jackpotslot::JackpotSlotMachineLabeledButton*>(&object);
            return entry && entry->label_txt->text() == text;
        };
        tapPoint(Screen::find(matches), {});
    }
    /// Opens the game from the lobby again.
    void reopen() {
        pass(1);
        tap(waitFor("ICON_wrenhollow"));
    }

    /// Follows the game's prompts until it shows this text or picture.
    testing::AssertionResult playUntil(const std::string& name) {
        for (int step = 0; step < 600; ++step) {
            if (shows(name)) return testing::AssertionSuccess();
            for (const char* prompt : {"Wrenhollow_featureGame_StopBTN_001", "Wrenhollow_freeSpinPickOne",
                                       "Wrenhollow_StartFreeSpinBTN_001"})
                if (auto* const found = Screen::findPicture(prompt); found && Screen::isInReach(*found)) tap(found);
            pass(0.25);
        }
        return testing::AssertionFailure() << "Waited in vain for " << name << "\n" << Screen::describe();
    }
    // The expected value comes from the server, so this also holds where a test doesn't know the
    // exact amount.
    bool showsBalance() { return shows(localserver::toText(table()->chips(0))); }
    /// The texts that start with one of `prefixes`, in the order in which they appeared.
    std::vector<std::string> textsStartingWith(std::initializer_list<std::string_view> prefixes) {
        std::vector<std::string> found;
        for (const std::string& text : shownTexts())
            for (const std::string_view prefix : prefixes)
                if (text.starts_with(prefix) && (found.empty() || found.back() != text)) found.push_back(text);
        return found;
    }
};

TEST_F(JackpotSlot, ShowsAllResultsInTurn) {
    open();
    takePicture("slot");
    table()->nextWheel({">", "80"});
    // Eight free spins with a doubled win. The counter excludes the spin in progress, so the first
    // one shows 7.
    table()->nextFreeSpins(8, 2);
    plan({ALL_WINS}, 8);
    tapSpin();
    openDialog("LoyaltyLevelDialog");
    // The dialog covers the game for 15 seconds, long enough for the reels to stop and the wheel
    // to appear if it didn't wait.
    pass(15);
    EXPECT_FALSE(Screen::findPicture("Wrenhollow_featureGame_StopBTN_001")) << "the wheel must wait for the player";
    Screen::find<Main>()->dispatch(SceneEvents::CLOSE_DIALOG_SCENE);
    // The wheel stops at 80 and multiplies the bet: 27 x 80 = 2,160.
    ASSERT_TRUE(playUntil("2,160"));
    takePicture("wheel pays");
    EXPECT_TRUE(shows("49,973")) << "the balance must not reveal the win before the wheel does";
    ASSERT_TRUE(playUntil("BIG WIN!"));
    pass(2.8);
    takePicture("big win");
    ASSERT_TRUE(waitForText("LINE 2 PAYS 500!"));
    pass(1);
    takePicture("line");
    ASSERT_TRUE(waitForText("PICK ONE SYMBOL"));
    // The first symbol is tapped here and not by playUntil, so that the picture can show what the
    // other symbols hid.
    tap(waitFor("Wrenhollow_freeSpinPickOne"));
    pass(3);
    takePicture("what the others hid");
    ASSERT_TRUE(playUntil("Wrenhollow_startFreeSpins_bg"));
    pass(1);
    takePicture("free spins");
    ASSERT_TRUE(playUntil("6 FREE SPINS REMAINING."));
    takePicture("free spin");
    ASSERT_TRUE(waitForText("1 FREE SPIN REMAINING."));
    ASSERT_TRUE(waitForText("LAST FREE SPIN!"));
    ASSERT_TRUE(waitForControls());
    // The prefix "7 FREE" picks out just the first counter of the series, which keeps the list
    // short while still proving the order of the stages.
    EXPECT_EQ(textsStartingWith({"BONUS WHEEL GAME!", "BIG WIN!", "LINE 2 ", "PICK", "7 FREE"}),
              (std::vector<std::string>{"BONUS WHEEL GAME!", "BIG WIN!", "LINE 2 PAYS 500!",
                                        "PICK ONE SYMBOL TO REVEAL FREE SPINS!",
                                        "PICK ANOTHER SYMBOL FOR THE MULTIPLIER!", "7 FREE SPINS REMAINING."}));
    EXPECT_TRUE(shows("52,733"));
    EXPECT_TRUE(showsBalance());
}

TEST_F(JackpotSlot, RepeatsTheResultsAfterAReconnect) {
    open();
    table()->nextWheel({">", "80"});
    table()->nextFreeSpins(8, 2);
    // ALL_WINS is the paid spin, and CAPTAINS with seven losses makes up the eight free spins.
    plan({ALL_WINS, CAPTAINS}, 7);
    tapSpin();
    for (const char* step : {"SPINNING", "BONUS WHEEL GAME!", "Wrenhollow_featureGame_StopBTN_001", "2,160", "BIG WIN!",
                             "LINE 2 PAYS", "Wrenhollow_pickAsymbolForFreeSpin", "Wrenhollow_pickAnotherForMultiplier",
                             "Wrenhollow_startFreeSpins_bg", "7 FREE SPINS", "5 FREE SPINS", "LAST FREE SPIN!"}) {
        SCOPED_TRACE(step);
        ASSERT_TRUE(playUntil(step));
        // The connection breaks once in every stage, and the four seconds after it let the app
        // reconnect and resume.
        server.house()->tables.disconnectAll();
        pass(4);
    }
    ASSERT_TRUE(playUntil("Wrenhollow_SpinBTN_001"));
    EXPECT_TRUE(showsBalance());
    // Resuming must never place the bet again, however often the connection was lost.
    EXPECT_EQ(sent("IPSlotsBet").size(), 1);
    // The game continues normally.
    plan({}, 1);
    tapSpin();
    ASSERT_TRUE(waitForText("SPINNING"));
    ASSERT_TRUE(waitForControls());
    pass(1);
    EXPECT_FALSE(Screen::findText("SPINNING"));
    EXPECT_TRUE(showsBalance());
}

TEST_F(JackpotSlot, ExtendsASeriesOfFreeSpins) {
    open();
    for (const int times : {2, 3, 5}) table()->nextFreeSpins(8, times);
    // Free spins that win more free spins: first in the middle of the series, then with its last spin.
    plan({FREE_SPINS, CAPTAINS, FREE_SPINS}, 13);
    plan({FREE_SPINS}, 8);
    tapSpin();
    ASSERT_TRUE(playUntil("6 FREE SPINS REMAINING."));
    ASSERT_TRUE(playUntil("13 FREE SPINS REMAINING."));
    EXPECT_FALSE(shows("$0")) << "the total of the series must continue";
    ASSERT_TRUE(playUntil("LAST FREE SPIN!"));
    ASSERT_TRUE(playUntil("Wrenhollow_pickAsymbolForFreeSpin"));
    ASSERT_TRUE(playUntil("7 FREE SPINS REMAINING."));
    EXPECT_FALSE(shows("$0"));
    // The third win of free spins brings the multiplier 5, which replaces the earlier ones.
    EXPECT_TRUE(shows("x5"));
    ASSERT_TRUE(playUntil("Wrenhollow_SpinBTN_001"));
    EXPECT_TRUE(showsBalance());
}

TEST_F(JackpotSlot, KeepsFreeSpinsWhenThePlayerLeaves) {
    open();
    table()->nextFreeSpins(8, 2);
    plan({FREE_SPINS}, 3);
    // CAPTAINS is the fourth free spin. The player leaves during the third, with 5 remaining, so
    // this win falls into the part played after the return.
    plan({CAPTAINS}, 4);
    tapSpin();
    ASSERT_TRUE(playUntil("5 FREE SPINS REMAINING."));
    leave();
    ASSERT_TRUE(waitForText("49,973"));
    reopen();
    ASSERT_TRUE(waitForText("4 FREE SPINS REMAINING."));
    takePicture("back in the run");
    EXPECT_FALSE(shows("Wrenhollow_continue_btn_000"));
    ASSERT_TRUE(waitForText("LAST FREE SPIN!"));
    EXPECT_TRUE(textsStartingWith({"LINE"}).empty()) << "the amounts depend on the bet, which isn't known any more";
    ASSERT_TRUE(waitForControls());
    EXPECT_TRUE(showsBalance());
}

TEST_F(JackpotSlot, StopsAutoSpinsForTheWheel) {
    open();
    table()->nextWheel({">", ">", "ljp"});
    // The wheel comes with the second of ten auto spins, when 8 remain.
    plan({NO_WIN, WHEEL}, 3);
    tap(waitFor("Wrenhollow_autoSpinBTN_001"));
    pass(1);
    takePicture("auto spin");
    tapEntry("10");
    ASSERT_TRUE(waitForText("AUTO SPIN ACTIVE. 8 SPINS REMAINING."));
    const localserver::Chips mega = server.house()->jackpots[2].amount;
    ASSERT_TRUE(playUntil("Wrenhollow_featureGame_winJackpot_bg"));
    EXPECT_EQ(std::ranges::count(shownTexts(), "MEGA JACKPOT"), 1);
    EXPECT_GE(server.house()->jackpots[2].amount, mega) << "the jackpot must not drop before the wheel shows the win";
    pass(7.5);
    takePicture("jackpot");
    ASSERT_TRUE(waitForControls());
    EXPECT_TRUE(showsBalance());
    EXPECT_GT(table()->chips(0), 1'000'000'00);
    EXPECT_LT(server.house()->jackpots[2].amount, 1'000'100'00);
    // Auto spins are requested with a different message, so no single bet may have been sent.
    EXPECT_EQ(sent("IPSlotsBet").size(), 0);
    // The connection is lost before the server has received the player's request to stop.
    plan({}, 9);
    tap(waitFor("Wrenhollow_autoSpinBTN_001"));
    pass(1);
    tapEntry("500");
    server.house()->tables.setSilent(true);
    tap(waitFor("Wrenhollow_autoStopBTN_001"));
    pass(0.5);
    server.house()->tables.disconnectAll();
    // The server answers again only after the disconnect, so the request to stop is never
    // confirmed on the old connection.
    server.house()->tables.setSilent(false);
    ASSERT_TRUE(waitForControls());
    // The next auto spins end when the player runs out of chips.
    table()->chips(0) = 30'00;
    tap(waitFor("Wrenhollow_autoSpinBTN_001"));
    pass(1);
    tapEntry("500");
    ASSERT_TRUE(waitForText("ATTENTION"));
    interrupt();
    ASSERT_TRUE(waitForControls());
    EXPECT_FALSE(shows("Wrenhollow_autoStopBTN_001"));
    // The server starts another spin while the wheel still shows its win.
    for (const char* bonus : {R"({"ID":"IPSlotsWheelBonus","Wheel1":-1})", R"({"ID":"IPGSBegin"})"}) {
        for (const char* message : {R"({"ID":"IPSlotsWindow"})", bonus, R"({"ID":"IPSlotsWinningsTotal"})"})
            server.house()->tables.latest().broadcast(boost::json::parse(message).as_object());
        pass(9);
    }
    pass(3);
    EXPECT_FALSE(shows("Wrenhollow_featureGame_winStandard_bg"));
}

TEST_F(JackpotSlot, SendsTheChosenBet) {
    open();
    tap(waitFor("Wrenhollow_linesDownBTN_001"));
    tap(waitFor("Wrenhollow_linesDownBTN_001"));
    EXPECT_TRUE(shows("25"));
    tap(waitFor("Wrenhollow_BetPerLineBTN_001"));
    pass(1);
    takePicture("bet per line");
    tapEntry("5");
    // If this tap counted, the bet would be 25 x 25 = 625 and not 25 x 5 = 125.
    tapEntry("25");
    EXPECT_TRUE(shows("125")) << "a second tap must not select another entry";
    plan({}, 2);
    tapSpin();
    ASSERT_TRUE(waitForText("49,875"));
    ASSERT_TRUE(waitForControls());
    tap(waitFor("Wrenhollow_betMaxBTN_001"));
    // 27 lines at 5 chips cost 135, and 49,875 - 135 = 49,740.
    ASSERT_TRUE(waitForText("49,740")) << "BET MAX must select all lines and keep the bet per line";
    EXPECT_EQ(sent("IPSlotsBet").back().at("CoinValue").at("amount"), 500);
    answerOffer(DECLINE);
    EXPECT_FALSE(shows("Wrenhollow_SpinBTN_001")) << "the controls must stay disabled during a spin";
    ASSERT_TRUE(waitForControls());
    // The server answers a bet with an offer instead of a spin.
    server.house()->tables.setSilent(true);
    for (const char* answer : {DECLINE, ACCEPT}) {
        tapSpin();
        answerOffer(answer);
        pass(1);
        EXPECT_FALSE(shows("SPINNING... GOOD LUCK!")) << "no spin follows";
    }
    server.house()->tables.setSilent(false);
    const boost::json::value balance{{"amount", 60'000'00}, {"currency", "PLAY"}};
    // No spin is running in the app at this point, so the balance can't wait for reels to stop.
    table()->broadcast({{"ID", "IPSlotsWinningsTotal"}, {"ChipBalance", balance}});
    EXPECT_TRUE(waitForText("60,000")) << "a win must appear in the balance even if it arrives too late";
}

TEST_F(JackpotSlot, ShowsItsInformationPages) {
    open();
    tap(waitFor("Wrenhollow_infoBTN_001"));
    for (const char* page : {"what it pays", "features", "lines"}) {
        pass(1);
        takePicture(page);
        tap(waitFor("Wrenhollow_paytableBtn_Next_001"));
    }
    tap(waitFor("Wrenhollow_paytableBtn_BackToGame_001"));
    pass(1);
    EXPECT_FALSE(shows("Wrenhollow_paytableScreen_001"));

    tap(waitFor("Wrenhollow_featurePreviewBTN_001"));
    ASSERT_TRUE(waitForText("JACKPOT WHEEL PREVIEW MODE"));
    ASSERT_TRUE(waitForText("PREVIEW MODE") && waitFor("Wrenhollow_featureGame_winJackpot_bg"));
    pass(7.5);
    takePicture("preview");
    EXPECT_TRUE(shows("100,000"));
    ASSERT_TRUE(waitForControls());
    tap(waitFor("Wrenhollow_featurePreviewBTN_001"));
    pass(3);
    answerOffer(DECLINE);
    EXPECT_FALSE(shows("Wrenhollow_SpinBTN_001")) << "the preview must stay open";
    // This balance arrives during the preview and must be visible after it. It changes what the
    // app shows but not the server's chips, so the lobby shows 50,000 again at the end.
    table()->broadcast({{"ID", "IPPlayerBalance"}, {"Balance", {{"amount", 60'000'00}, {"currency", "PLAY"}}}});
    pass(0.1);
    tap(waitFor("Wrenhollow_featureGame_ExitBTN_001"));
    pass(0.1);
    EXPECT_TRUE(waitForControls()) << "the preview can be closed at any time";
    EXPECT_TRUE(shows("60,000"));

    tap(waitFor("Wrenhollow_soundBTN_001"));
    EXPECT_TRUE(SoundManager::getInstance().areAllMuted());
    server.house()->jackpots[0].win("Marlowe", 5000);
    ASSERT_TRUE(waitForText("WAS JUST WON BY Marlowe"));
    pass(4);
    takePicture("news");
    leave();
    ASSERT_TRUE(waitForText("50,000"));
    // Switching the sound off in the game must not silence the lobby.
    EXPECT_FALSE(SoundManager::getInstance().areAllMuted());
}

TEST_F(JackpotSlot, ShowsTheIntroductionUnlessSwitchedOff) {
    sitDownAt(333);
    tap(waitForText("Don't show next time"));
    tap(waitFor("Wrenhollow_continue_btn_000"));
    ASSERT_TRUE(waitForControls());
    leave();
    ASSERT_TRUE(waitForText("50,000"));
    // The setting is changed between two visits, so the second one starts with the sound off.
    UserInfo::getInstance().updateGameSettings(boost::json::object{{"play_sounds", "0"}});
    reopen();
    ASSERT_TRUE(waitForControls());
    EXPECT_FALSE(shows("Wrenhollow_continue_btn_000"));
    const auto& sounds = SoundManager::getInstance();
    EXPECT_EQ(sounds.getSoundVolume("bg_music"), 0);
    tap(waitFor("Wrenhollow_soundBTN_001"));
    pass(1.1);
    EXPECT_EQ(sounds.getSoundVolume("bg_music"), 1) << "the music has started while the sound was off";
}

TEST_F(JackpotSlot, AsksForTheBuyIn) {
    // A plain table replaces the slot, because the buy-in is settled before any spin. The three
    // amounts are the minimum, the maximum and the standard.
    server.house()->tables.offer(333, [] {
        return std::make_unique<localserver::GameTable>(1, localserver::BuyIn{100'00, 1'000'00, 500'00});
    });
    sitDownAt(333);
    std::set<std::string> found;
    HostPage::setScript([&](const std::string& function, const auto&) { found.insert(function); });
    server.house()->tables.latest().broadcast({{"ID", "IPRebuyAck"}});
    EXPECT_TRUE(waitUntil([&] { return found.contains("PGBR.updateBalance"); }))
        << "the web page around the game must be notified";
    // The script refers to the local set, so it is removed before the set goes out of scope.
    HostPage::setScript({});
    ASSERT_TRUE(waitForText("BUY-IN"));
    interrupt();
    tap(waitForText("CANCEL"));
    // Cancelling leads back to the lobby with the balance unchanged.
    EXPECT_TRUE(waitForText("50,000"));
}

}  // namespace

}  // namespace app
