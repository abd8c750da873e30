/*
 * These tests play a slot machine through the app's own screen, while a local server deals results
 * chosen in advance. A test first sits down at the slot, queues windows of signs on the table,
 * taps the spin button, and then waits for the texts that the app shows. The queue belongs to the
 * table, so windows must be planned after the slot has opened and before the spin that uses them.
 * The expected amounts follow from a balance of 50,000 and a bet of 20. Other tests count the
 * messages that the app sends, or silence and disconnect the tables, to check how a game
 * continues.
 */
#include "managers/NotificationManagerVozudi.h"
#include "shell/Main.h"
#include "slots/SlotMachineController.h"
#include "table/BetPanel.h"
#include "tests/app/SlotFixture.h"

namespace app {

namespace {

using localserver::SlotTable;

// A window lists its signs row by row, five to a row, so the second group of five is the middle
// row. In FOUR_PIGS that group is 6, 6, 6, 6, 3, which gives the four equal signs on a line. Here
// neighbours differ in each row, so no line wins. A change to one sign can create a win and shift
// the balances that the tests expect.
constexpr SlotTable::Window NO_WIN{1, 2, 1, 2, 1, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5};
/// Four pigs in the middle row, which pay 500 on a line.
constexpr SlotTable::Window FOUR_PIGS{1, 2, 1, 2, 1, 6, 6, 6, 6, 3, 5, 4, 5, 3, 5};
/// Two signs of each kind, which win five free spins and five times the bet.
constexpr SlotTable::Window SCATTERS{9, 11, 1, 9, 11, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5};
/// Two scatter signs, which pay five times the bet without a winning line.
constexpr SlotTable::Window SCATTER_PAYOUT{1, 11, 1, 2, 11, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5};

// Adds the steps of a slot player to the fixture. A failed ASSERT in one of these helpers leaves
// only the helper, and the test itself goes on with its next line.
struct Slot : SlotFixture {
    /// Opens Hobbleford, the first slot in the lobby.
    void open() {
        sitDownAt(381);
        ASSERT_TRUE(waitForSpinButton());
    }
    // Queues the results of the next spins in the given order. Free spins and auto spins take
    // windows from the same queue, so a series needs one window for the paid spin and one more for
    // each free spin.
    void plan(std::initializer_list<SlotTable::Window> windows) {
        const auto slot = table();
        for (const SlotTable::Window& window : windows) slot->next(window);
    }
    void spin(std::initializer_list<SlotTable::Window> windows) {
        // The windows must be queued before the tap, because the bet makes the table draw its
        // result.
        plan(windows);
        tapSpin();
    }
    /// The width into which the bet on the spin button must fit.
    static double betWidth() {
        // The bet is recognised by its text "20" and by its parent, because the same number can
        // also stand elsewhere on the screen. With another bet, or while the button shows
        // something else, nothing is found and the width is 0.
        const auto* const bet = Screen::find([](const DisplayObject& object) {
            const auto* text = dynamic_cast<const TextField*>(&object);
            return text && text->text() == "20" && dynamic_cast<const slots::SpinButton*>(text->parent());
        });
        return bet ? bet->width() : 0;
    }
    void startAutoSpin() {
        const FoundObject panel = waitFor<slots::PanelAutoSpin>();
        constexpr Point TAB{0, -28}, TWENTY{0, -207};
        // These taps come 0.2 seconds apart while the panel is still moving, so a tap can land on
        // a place that has meanwhile changed. None of them may start the spins.
        for (const Point& place : {TAB, TWENTY, TAB}) {
            tapPoint(panel, place);
            pass(0.2);
        }
        // The panel must have come to rest before its button is tapped, or the tap could miss it.
        pass(1);
        takePicture("auto spin");
        EXPECT_FALSE(Screen::findText("STOP AUTO")) << "taps on the moving panel must not start spins";
        tap(waitFor("Phone_RedivAvizaz_HobblefordSlot_AutoSpinButton"));
        ASSERT_TRUE(waitForText("STOP AUTO"));
    }
    /// Doesn't wait until the panel has opened completely, like players who know it.
    void openBetPanel() {
        tap(waitFor<table::BetPanel>());
        pass(0.3);
    }
    void leave() { tap(waitFor("Phone_RedivAvizaz_HobblefordSlot_QuitButton")); }
    /// The number of messages with this id that the app has sent.
    int countSent(std::string_view id) { return int(sent(id).size()); }
};

// Follows one winning spin from the bet to the payout, while several dialogs get in the way. The
// balance first drops to 50,000 - 20 = 49,980, and rises to 49,980 + 500 = 50,480 only after the
// win has been shown.
TEST_F(Slot, ShowsWinsInTurn) {
    open();
    takePicture("slot");
    spin({FOUR_PIGS});
    ASSERT_TRUE(waitForText("49,980"));
    // This message opens the buy-in dialog in the middle of the spin. Closing it must not enable
    // the controls that the spin has disabled.
    table()->broadcast({{"ID", "IPRebuyInfoAck"}});
    ASSERT_TRUE(waitForText("BUY-IN"));
    tap(waitForText("CANCEL"));
    EXPECT_FALSE(canSpin()) << "the controls must stay disabled during a spin";
    // One dialog is opened directly and the other one waits in the queue of notifications, so
    // closing the first brings up the second.
    openDialog("LoyaltyLevelDialog");
    NotificationManagerVozudi::getInstance().addNotification({{"type", "LOYALTY_NEW_TIER"}});
    for (const char* dialog : {"the first dialog", "the second dialog"}) {
        // Ten seconds would be enough for the reels to stop and the win to be counted. The balance
        // must still be the one from before the win, since the presentation has to wait until both
        // dialogs are closed.
        pass(10);
        EXPECT_TRUE(Screen::findText("49,980")) << "the player must see the win, which is covered by " << dialog;
        Screen::find<Main>()->dispatch(SceneEvents::CLOSE_DIALOG_SCENE);
    }
    ASSERT_TRUE(waitFor("Hobbleford_Celebration2"));
    ASSERT_TRUE(waitForText("YOU WON"));
    takePicture("win");
    EXPECT_TRUE(waitForText("Total Win: 500 | Line 1 Pays: 500"));
    EXPECT_TRUE(waitForText("50,480"));
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_TRUE(waitForText("Play 20 Lines. Press Spin to Play!"));
    // The server counts in hundredths of a chip, so 60'000'00 appears as 60,000.
    const boost::json::value balance{{"amount", 60'000'00}, {"currency", "PLAY"}};
    table()->broadcast({{"ID", "IPSlotsWinningsTotal"}, {"ChipBalance", balance}});
    EXPECT_TRUE(waitForText("60,000")) << "a win must appear in the balance even if it arrives too late";

    // A tournament ends that the player hasn't seen, and another dialog replaces the message with the result.
    table()->broadcast({{"ID", "IPTournPlayerStanding"}, {"TournamentID", 4}, {"Final", 1}, {"Rank", 2}});
    ASSERT_TRUE(waitForText("You've finished in 2 place."));
    interrupt();
    // The label "Total Bet:" belongs to the slot, so its disappearance shows that the slot has
    // closed.
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("Total Bet:"); }));
}

// Changes the lines and the stake separately. The total bet is their product, and both values wrap
// around at their ends.
TEST_F(Slot, PlaysTheChosenBet) {
    constexpr size_t LINES = 0, STAKE = 1;
    constexpr Point MINUS{-85, 0}, PLUS{85, 0};
    const auto change = [this](size_t value, const Point& button) {
        tapPoint(waitFor<table::ValueTicker>(value), button);
    };
    open();
    // The total must appear at least twice on the screen. A single match could be another number
    // that happens to be equal, such as the stake.
    const auto total = [](const char* bet) { return std::ranges::count(Screen::texts(), bet) > 1; };
    openBetPanel();
    // From 20 lines, one step up wraps around to 1 line. The stake rises from 1 to 5, so the total
    // is 1 x 5 = 5.
    change(LINES, PLUS);
    change(STAKE, PLUS);
    EXPECT_TRUE(total("5")) << "the number of lines must wrap around";
    // Two steps down lead from 1 line back to 20 and then to 19, which makes 19 x 5 = 95.
    change(LINES, MINUS);
    change(LINES, MINUS);
    EXPECT_TRUE(total("95"));
    takePicture("bet");
    spin({FOUR_PIGS});
    // The win grows with the stake of 5, not with the number of lines: 500 x 5 = 2,500. The
    // balance becomes 50,000 - 95 + 2,500 = 52,405.
    ASSERT_TRUE(waitForText("Total Win: 2,500 | Line 1 Pays: 2,500"));
    EXPECT_TRUE(Screen::findText("52,405"));

    // The bet is higher than the player's balance.
    ASSERT_TRUE(waitForSpinButton());
    // The chips are set on the table behind the app's back. 19,000 is just below the highest bet
    // of 20,000, so that bet must be refused.
    table()->chips(0) = 19'000'00;
    openBetPanel();
    change(STAKE, MINUS);
    EXPECT_FALSE(Screen::findText("Line 1 Pays")) << "the lines of the last win have disappeared";
    pass(0.3);
    tap(waitFor("Phone_RedivAvizaz_HobblefordSlot_BetMaxButton"));
    EXPECT_TRUE(total("20,000"));
    change(STAKE, PLUS);
    EXPECT_TRUE(total("20")) << "the lowest coin must follow the highest one";
    // Goes back from the lowest coin to the highest one, so that the following spin costs 20,000
    // again.
    change(STAKE, MINUS);
    tapSpin();
    ASSERT_TRUE(waitForText("Sorry, you do not have enough funds to place this bet."));
    tap(waitForText("OK"));
    EXPECT_TRUE(waitForSpinButton());
}

TEST_F(Slot, PlaysFreeSpins) {
    open();
    const double width = betWidth();
    // The first window is for the paid spin and the other five are for the free spins. The scatter
    // signs pay 5 x 20 = 100 at once. The free spins then win 500 with the pigs and 100 with the
    // last window, which makes the total of 600.
    spin({SCATTERS, NO_WIN, FOUR_PIGS, NO_WIN, NO_WIN, SCATTER_PAYOUT});
    ASSERT_TRUE(waitForText("SCATTER WIN\n100"));
    ASSERT_TRUE(waitForText("WIN 5\nFREE SPINS!"));
    ASSERT_TRUE(waitForText("YOU JUST WON"));
    pass(1);
    takePicture("free spins");
    EXPECT_FALSE(Screen::findText("Spinning")) << "the machine waits for the player";
    tap(waitFor("Hobbleford_Button_Start_001"));
    ASSERT_TRUE(waitForText("TOTAL WINNINGS:"));
    ASSERT_TRUE(waitForText("Total Win: 500"));
    ASSERT_TRUE(waitForText("Spinning"));
    EXPECT_EQ(std::ranges::count(Screen::texts(), "500"), 1) << "only the series' total may show the last win";
    ASSERT_TRUE(waitForText("5 FREE SPINS"));
    // A missing bet has the width 0, which would also pass the next check. This line makes sure
    // that the bet is really there.
    EXPECT_GT(betWidth(), 0);
    EXPECT_LT(betWidth(), width) << "a bar has covered a part of the button";
    pass(1);
    takePicture("free spins are over");
    EXPECT_TRUE(Screen::findText("600"));
    // Only the first of two taps counts.
    const int before = countSent("IPSlotsStandBy");
    // A second message from the second tap would tell the table twice that the player is ready.
    tapTwice(waitFor("Hobbleford_Button_Complete_001"));
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_EQ(countSent("IPSlotsStandBy"), before + 1);
    EXPECT_FALSE(Screen::findText("Spinning"));
    // The bar has gone, so the bet has its full width again.
    EXPECT_EQ(betWidth(), width);
}

TEST_F(Slot, SpinsAutomaticallyUntilStopped) {
    open();
    plan({NO_WIN, NO_WIN, NO_WIN, FOUR_PIGS, NO_WIN, NO_WIN});
    startAutoSpin();
    // The app sends one of these messages for each spin, so the fourth belongs to the window with
    // the pigs. The two windows after it are left for the auto spins below.
    ASSERT_TRUE(waitUntil([this] { return countSent("IPSlotsStandBy") == 4; }));
    ASSERT_TRUE(waitForText("Line 1 Pays"));
    pass(2);
    // During auto spins, a tap on the spin button stops them instead of placing a bet. That is why
    // no IPSlotsBet has been sent at the end.
    tapSpin();
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_FALSE(Screen::findText("Line 1 Pays")) << "the lines of the last win have disappeared";
    EXPECT_EQ(countSent("IPSlotsBet"), 0);

    // The next auto spins end when the player runs out of chips.
    table()->chips(0) = 50'00;
    startAutoSpin();
    ASSERT_TRUE(waitForText("Sorry, you do not have enough funds to place this bet."));
    tap(waitForText("OK"));
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_TRUE(Screen::findText("10"));
    EXPECT_FALSE(Screen::findText("STOP AUTO"));
    EXPECT_FALSE(Screen::findText("Spinning"));
}

TEST_F(Slot, ContinuesWhileADialogIsLoading) {
    open();
    // Queues a losing window for each of twenty spins, so that no win or free spins change their
    // pace while they are counted.
    for (int i = 0; i < 20; ++i) plan({NO_WIN});
    startAutoSpin();
    // The offer's reply takes 20 seconds, which is longer than the 15 seconds of the first count.
    // The spins are therefore counted while the dialog is still loading.
    server.faults()->delay("marketing", std::chrono::seconds(20), 1);
    NotificationManagerVozudi::getInstance().addNotification(
        {{"type", "MARKETING_OFFER"}, {"campaignId", "welcome_back"}, {"notificationImage", "welcome_back.png"}});
    const auto spinsIn = [this](double seconds) {
        const int before = countSent("IPSlotsStandBy");
        pass(seconds);
        return countSent("IPSlotsStandBy") - before;
    };
    EXPECT_GT(spinsIn(15), 1);
    ASSERT_TRUE(waitFor("imgBG"));
    // A spin that was already running when the dialog appeared may still finish, and must not be
    // counted below.
    pass(5);
    EXPECT_EQ(spinsIn(15), 0) << "the player must see the spins, which are covered by the dialog";
    Screen::find<Main>()->dispatch(SceneEvents::CLOSE_DIALOG_SCENE);
    EXPECT_GT(spinsIn(10), 0);
    EXPECT_FALSE(SoundManager::getInstance().areAllMuted());
}

TEST_F(Slot, StopsAutoSpinsAfterAReconnect) {
    open();
    plan({NO_WIN, NO_WIN, NO_WIN, NO_WIN, NO_WIN, NO_WIN, NO_WIN, NO_WIN, NO_WIN, NO_WIN});
    startAutoSpin();
    // From here on the table doesn't answer, so the auto spins are still unsettled when the
    // connection breaks.
    server.house()->tables.setSilent(true);
    tapSpin();
    ASSERT_TRUE(waitUntil([this] { return countSent("IPSlotsAutoBet") == 2; }));
    server.house()->tables.disconnectAll();
    server.house()->tables.setSilent(false);
    ASSERT_TRUE(waitForSpinButton());
    // Ten lost spins of 20 would lower the balance from 50,000 to 49,800.
    EXPECT_FALSE(Screen::findText("49,800")) << "the auto spins must stop before the last one";
}

TEST_F(Slot, RepeatsAnInterruptedSpin) {
    open();
    spin({FOUR_PIGS});
    ASSERT_TRUE(waitForText("Spinning"));
    pass(1);
    // The bet has reached the table, but the reels are still turning. After the reconnect the app
    // must show the same win again and pay it just once: 50,000 - 20 + 500 = 50,480.
    server.house()->tables.disconnectAll();
    ASSERT_TRUE(waitForText("YOU WON"));
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_TRUE(Screen::findText("50,480"));
    // Another spin proves that the slot is still usable after the repeat, and costs 20 as usual.
    spin({NO_WIN});
    EXPECT_TRUE(waitForText("50,460"));
}

TEST_F(Slot, ContinuesAfterAReconnect) {
    open();
    // The bet doesn't reach the server.
    server.house()->tables.setSilent(true);
    tapSpin();
    ASSERT_TRUE(waitUntil([this] { return countSent("IPSlotsBet") == 1; }));
    server.house()->tables.disconnectAll();
    server.house()->tables.setSilent(false);
    ASSERT_TRUE(waitForSpinButton());
    // The table never took the bet, so the 20 chips must be back in the balance.
    EXPECT_TRUE(Screen::findText("50,000"));

    // The player taps the button before the table has answered the reconnect request.
    const int reconnects = countSent("IPReconnectReqV2");
    server.house()->tables.setSilent(true);
    server.house()->tables.disconnectAll();
    // The request must have been sent, but not answered, before the tap. Otherwise the tap would
    // meet a slot that is either still connected or ready again.
    ASSERT_TRUE(waitUntil([&] { return countSent("IPReconnectReqV2") > reconnects; }));
    tapSpin();
    pass(1);
    EXPECT_EQ(countSent("IPSlotsBet"), 1) << "the spin wouldn't be shown";
    server.house()->tables.disconnectAll();
    server.house()->tables.setSilent(false);
    ASSERT_TRUE(waitForSpinButton());

    // The connection is lost before the player has started the free spins.
    spin({SCATTERS, NO_WIN, NO_WIN, NO_WIN, NO_WIN, NO_WIN});
    ASSERT_TRUE(waitForText("YOU JUST WON"));
    // The player is now at the page that offers the free spins. After the reconnect, the app must
    // announce them again and wait for the start button.
    server.house()->tables.disconnectAll();
    pass(5);
    ASSERT_TRUE(waitForText("WIN 5\nFREE SPINS!"));
    ASSERT_TRUE(waitForText("YOU JUST WON"));
    pass(1);
    tap(waitFor("Hobbleford_Button_Start_001"));

    // The connection is lost again before the player has closed the page with their total.
    ASSERT_TRUE(waitForText("YOU WON"));
    server.house()->tables.disconnectAll();
    ASSERT_TRUE(waitForText("Spinning"));
    pass(1);
    ASSERT_TRUE(waitForText("YOU WON"));
    pass(1);
    tap(waitFor("Hobbleford_Button_Complete_001"));
    ASSERT_TRUE(waitForSpinButton());
    // The bet was paid once and the scatter signs paid once, despite two interruptions: 50,000 -
    // 20 + 100 = 50,080.
    EXPECT_TRUE(Screen::findText("50,080"));
}

TEST_F(Slot, KeepsTheFreeSpinsOfAPlayerWhoLeft) {
    open();
    spin({SCATTERS, NO_WIN, NO_WIN, NO_WIN, NO_WIN, FOUR_PIGS});
    ASSERT_TRUE(waitForText("Spinning"));
    const auto leaveAndReturn = [this] {
        leave();
        // The win of the paid spin is already in the lobby's balance, although the player left
        // before the free spins were played.
        ASSERT_TRUE(waitForText("50,080"));
        pass(1);
        tap(waitFor("ICON_hobbleford-frenzy"));
        ASSERT_TRUE(waitForText("FREE"));
    };
    leaveAndReturn();
    pass(1);
    // The table reports the rest of a running series before the next spin begins.
    leaveAndReturn();
    EXPECT_EQ(std::ranges::count(Screen::texts(), "20"), 1) << "the spin button must not show the bet as free spins";
    takePicture("free spins that were left");
    // The pigs are in the last of the five free spins, so this total shows that the series was
    // played to its end after both returns.
    ASSERT_TRUE(waitForText("Total Win: 500"));
    EXPECT_FALSE(Screen::findText("Line 1 Pays")) << "the amount depends on the bet, which isn't known any more";
    ASSERT_TRUE(waitForText("YOU WON"));
    pass(1);
    tap(waitFor("Hobbleford_Button_Complete_001"));
    ASSERT_TRUE(waitForSpinButton());
}

TEST_F(Slot, ShowsItsInformationPagesAndCloses) {
    open();
    const auto page = [this](const char* button, const char* title, const char* picture) {
        tap(waitFor(button));
        pass(1);
        takePicture(picture);
        EXPECT_TRUE(Screen::findText(title));
    };
    tap(waitFor("Phone_RedivAvizaz_HobblefordSlot_OptionsButton"));
    pass(1);
    takePicture("options");
    tap(waitFor("Phone_RedivAvizaz_HobblefordSlot_AudioToggle_1"));
    // The switch mutes the sounds of the whole app while the slot is open. The check after leaving
    // makes sure that this state is undone.
    EXPECT_TRUE(SoundManager::getInstance().areAllMuted());
    tap(waitFor("Phone_RedivAvizaz_HobblefordSlot_Paytabletext"));
    page("Hobbleford_Button_Paytable_001", "Slot Paytable", "pay table");
    page("Hobbleford_Button_Rules_001", "This Slot Machine is a five-reel, 20 line slot. ", "rules");
    page("Hobbleford_Button_Paylines_001", "Slot Paylines", "pay lines");
    tap(waitFor("Hobbleford_Button_Close_001"));
    pass(1);
    openDialog("FacebookConnectDialog");
    tap(waitFor("btnConnect"));
    // Connecting pays 25,000 chips, which must be added to the 50,000 on the table, and not only
    // in the lobby.
    EXPECT_TRUE(waitForText("75,000")) << "the table must show the chips for connecting at once";
    tap(waitForText("OK"));
    pass(1);
    leave();
    ASSERT_TRUE(waitUntil([] { return !Screen::findText("Total Bet:"); }));
    EXPECT_EQ(countSent("IPPlayerLeave"), 1);
    EXPECT_FALSE(SoundManager::getInstance().areAllMuted()) << "the slot's switch must not affect the lobby";
    EXPECT_TRUE(waitForText("75,000"));
    takePicture("back in the lobby");
}

TEST_F(Slot, IsNotOpenedForAnUnknownGameType) {
    constexpr int TYPE = 999;
    // The server does offer a table of this type. The refusal must therefore come from the app,
    // which has no slot for it, and the player stays in the lobby with all chips.
    server.house()->tables.offer(TYPE, [] { return std::make_unique<localserver::GameTable>(); });
    enterLobby();
    Screen::find<Main>()->dispatch(
        SceneEvents::LAUNCH_CASINO_SCENE,
        {"SLOTS", std::make_shared<GameVO>(boost::json::object{{"id", TYPE}, {"name", "Next Year"}})});
    EXPECT_TRUE(waitForText("There was an issue loading game 999."));
    EXPECT_TRUE(waitForText("50,000"));
}

TEST_F(Slot, PlaysOffline) {
    open();
    leave();
    ASSERT_TRUE(waitUntil([] { return !Screen::findText("Total Bet:"); }));
    // The offline slot has to manage without a table, so the tables are closed once the player has
    // left the real one.
    server.setTablesOpen(false);
    GameSettings settings;
    settings.gameTypeID = 381;
    settings.game_width = 1136;
    settings.game_height = 640;
    // The slot is put on the stage directly, because the way through the lobby would need a table.
    // It has its own balance of $100,000, from which the spin takes 20.
    const auto game = Display::instance().stage()->add<slots::SlotMachineController>(*slots::SlotTitle::of(381));
    game->initializeOffline(settings);
    ASSERT_TRUE(waitForText("$100,000"));

    // This button makes the next spin win free spins, since no windows can be queued without a
    // table. It must be tapped before the spin.
    tap(waitForText("FREE SPINS"));
    tapSpin();
    ASSERT_TRUE(waitForText("$99,980"));
    takePicture("offline");
    ASSERT_TRUE(waitForText("YOU JUST WON"));
    pass(1);
    tap(waitFor("Hobbleford_Button_Start_001"));
    ASSERT_TRUE(waitForText("5 FREE SPINS"));
}

}  // namespace

}  // namespace app
