#include "SlotStory.h"
#include "shell/Main.h"
#include "slots/SlotMachineController.h"

namespace app {

namespace {

using localserver::SlotTable;

constexpr SlotTable::Window NOTHING{1, 2, 1, 2, 1, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5};
/// Four pigs in the middle row, which pay 500 on a line.
constexpr SlotTable::Window FOUR_PIGS{1, 2, 1, 2, 1, 6, 6, 6, 6, 3, 5, 4, 5, 3, 5};
/// Two signs of each kind, which win five free spins and five times the bet.
constexpr SlotTable::Window SCATTERS{9, 11, 1, 9, 11, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5};

struct Slot : SlotStory {
    /// Opens Hobbleford, the first slot in the lobby.
    void open() {
        sitDownAt(381);
        ASSERT_TRUE(waitForSpinButton());
    }
    void plan(std::initializer_list<SlotTable::Window> windows) {
        const auto slot = table();
        for (const SlotTable::Window& window : windows) slot->next(window);
    }
    void spin(std::initializer_list<SlotTable::Window> windows) {
        plan(windows);
        tapSpin();
    }
    void startAutoSpin() {
        tapAt(162, 590);
        pass(1);
        takePicture("auto spin");
        tapAt(162, 410);
        ASSERT_TRUE(waitForText("STOP AUTO"));
    }
    /// The number of messages with this id that the app has sent.
    int countSent(std::string_view id) { return int(sent(id).size()); }
};

TEST_F(Slot, ShowsOneWinAfterTheOther) {
    open();
    takePicture("slot");
    spin({FOUR_PIGS});
    ASSERT_TRUE(waitForText("49,980"));
    ASSERT_TRUE(waitForText("YOU WON"));
    takePicture("win");
    EXPECT_TRUE(waitForText("Total Win: 500 | Line 1 Pays: 500"));
    EXPECT_TRUE(waitForText("50,480"));
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_TRUE(waitForText("Play 20 Lines. Press Spin to Play!"));

    // A tournament ends that the player hasn't seen, and another dialog replaces the message with the result.
    table()->broadcast({{"ID", "IPTournPlayerStanding"}, {"TournamentID", 4}, {"Final", 1}, {"Rank", 2}});
    ASSERT_TRUE(waitForText("You've finished in 2 place."));
    interrupt();
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("Total Bet:"); }));
}

TEST_F(Slot, PlaysWhatThePlayerChooses) {
    constexpr double MINUS_LINES = 361, PLUS_LINES = 509, MINUS_STAKE = 607, PLUS_STAKE = 755, BUTTONS_Y = 529;
    open();
    const auto total = [](const char* bet) { return std::ranges::count(Screen::texts(), bet) > 1; };
    tapAt(567, 585);
    pass(1);
    tapAt(PLUS_LINES, BUTTONS_Y);
    tapAt(PLUS_STAKE, BUTTONS_Y);
    EXPECT_TRUE(total("5")) << "the number of lines must wrap around";
    tapAt(MINUS_LINES, BUTTONS_Y);
    tapAt(MINUS_LINES, BUTTONS_Y);
    EXPECT_TRUE(total("95"));
    takePicture("bet");
    spin({FOUR_PIGS});
    ASSERT_TRUE(waitForText("Total Win: 2,500 | Line 1 Pays: 2,500"));
    EXPECT_TRUE(Screen::findText("52,405"));

    // The bet is higher than the player's balance.
    ASSERT_TRUE(waitForSpinButton());
    table()->chips(0) = 19'000'00;
    tapAt(567, 585);
    pass(1);
    tapAt(MINUS_STAKE, BUTTONS_Y);
    tapAt(563, 597);
    EXPECT_TRUE(total("20,000"));
    tapSpin();
    ASSERT_TRUE(waitForText("Sorry, you do not have enough funds to place this bet."));
    tap(waitForText("OK"));
    EXPECT_TRUE(waitForSpinButton());
}

TEST_F(Slot, PlaysFreeSpinsToTheEnd) {
    open();
    spin({SCATTERS, NOTHING, FOUR_PIGS, NOTHING, NOTHING, NOTHING});
    ASSERT_TRUE(waitForText("SCATTER WIN\n100"));
    ASSERT_TRUE(waitForText("WIN 5\nFREE SPINS!"));
    ASSERT_TRUE(waitForText("YOU JUST WON"));
    pass(1);
    takePicture("free spins");
    tapAt(568, 495);
    ASSERT_TRUE(waitForText("TOTAL WINNINGS:"));
    ASSERT_TRUE(waitForText("COLLECT") || waitForText("5 FREE SPINS"));
    pass(1);
    takePicture("free spins are over");
    EXPECT_TRUE(Screen::findText("500"));
    // Only the first of two taps counts.
    const int before = countSent("IPSlotsStandBy");
    tapAt(568, 495);
    tapAt(568, 495);
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_EQ(countSent("IPSlotsStandBy"), before + 1);
}

TEST_F(Slot, SpinsByItselfUntilItIsStopped) {
    open();
    plan({NOTHING, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING});
    startAutoSpin();
    ASSERT_TRUE(waitUntil([this] { return countSent("IPSlotsStandBy") == 4; }));
    tapSpin();
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_EQ(countSent("IPSlotsBet"), 0);

    // The next auto spins end when the player runs out of chips.
    table()->chips(0) = 50'00;
    startAutoSpin();
    ASSERT_TRUE(waitForText("Sorry, you do not have enough funds to place this bet."));
    tap(waitForText("OK"));
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_TRUE(Screen::findText("10"));
    EXPECT_FALSE(Screen::findText("STOP AUTO"));
}

TEST_F(Slot, StopsSpinningByItselfAlsoWhenTheLineIsLostThen) {
    open();
    plan({NOTHING, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING});
    startAutoSpin();
    server.house()->tables.setSilent(true);
    tapSpin();
    ASSERT_TRUE(waitUntil([this] { return countSent("IPSlotsAutoBet") == 2; }));
    server.house()->tables.cutLines();
    server.house()->tables.setSilent(false);
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_FALSE(Screen::findText("49,800")) << "the auto spins must stop before the last one";
}

TEST_F(Slot, ShowsASpinAgainWhoseLineWasLost) {
    open();
    spin({FOUR_PIGS});
    ASSERT_TRUE(waitForText("Spinning"));
    pass(1);
    server.house()->tables.cutLines();
    ASSERT_TRUE(waitForText("YOU WON"));
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_TRUE(Screen::findText("50,480"));
    spin({NOTHING});
    EXPECT_TRUE(waitForText("50,460"));
}

TEST_F(Slot, GoesOnAfterALineThatWasLostAtAnyTime) {
    open();
    // The bet doesn't reach the server.
    server.house()->tables.setSilent(true);
    tapSpin();
    ASSERT_TRUE(waitUntil([this] { return countSent("IPSlotsBet") == 1; }));
    server.house()->tables.cutLines();
    server.house()->tables.setSilent(false);
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_TRUE(Screen::findText("50,000"));

    // The connection is lost before the player has started the free spins.
    spin({SCATTERS, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING});
    ASSERT_TRUE(waitForText("YOU JUST WON"));
    server.house()->tables.cutLines();
    pass(5);
    ASSERT_TRUE(waitForText("WIN 5\nFREE SPINS!"));
    ASSERT_TRUE(waitForText("YOU JUST WON"));
    pass(1);
    tapAt(568, 495);

    // The connection is lost again before the player has closed the page with their total.
    ASSERT_TRUE(waitForText("YOU WON"));
    server.house()->tables.cutLines();
    ASSERT_TRUE(waitForText("Spinning"));
    pass(1);
    ASSERT_TRUE(waitForText("YOU WON"));
    pass(1);
    tapAt(568, 495);
    ASSERT_TRUE(waitForSpinButton());
    EXPECT_TRUE(Screen::findText("50,080"));
}

TEST_F(Slot, WaitsForAPlayerWhoLeftInTheMiddle) {
    open();
    spin({SCATTERS, NOTHING, NOTHING, NOTHING, NOTHING, NOTHING});
    ASSERT_TRUE(waitForText("Spinning"));
    tapAt(106, 110);
    ASSERT_TRUE(waitForText("50,080"));
    pass(1);
    tapAt(150, 230);
    ASSERT_TRUE(waitForText("FREE"));
    takePicture("free spins that were left");
    ASSERT_TRUE(waitForText("YOU WON"));
    pass(1);
    tapAt(568, 495);
    ASSERT_TRUE(waitForSpinButton());
}

TEST_F(Slot, TellsOfItselfAndLetsThePlayerGo) {
    open();
    const auto page = [this](double x, const char* title, const char* picture) {
        tapAt(x, 585);
        pass(1);
        takePicture(picture);
        EXPECT_TRUE(Screen::findText(title));
    };
    tapAt(1028, 110);
    pass(1);
    takePicture("options");
    tapAt(968, 200);
    EXPECT_TRUE(core::SoundManager::getInstance().areAllMuted());
    tapAt(968, 255);
    page(320, "Slot Paytable", "pay table");
    page(567, "This Slot Machine is a five-reel, 20 line slot. ", "rules");
    page(815, "Slot Paylines", "pay lines");
    tapAt(1028, 115);
    pass(1);
    tapAt(106, 110);
    ASSERT_TRUE(waitUntil([] { return !Screen::findText("Total Bet:"); }));
    EXPECT_EQ(countSent("IPPlayerLeave"), 1);
    EXPECT_FALSE(core::SoundManager::getInstance().areAllMuted()) << "the slot's switch must not affect the lobby";
    EXPECT_TRUE(waitForText("50,000"));
    takePicture("back in the lobby");
}

TEST_F(Slot, ThatIsYoungerThanTheAppStaysClosed) {
    constexpr int TYPE = 999;
    server.house()->tables.offer(TYPE, [] { return std::make_unique<localserver::GameTable>(); });
    enterLobby();
    Screen::find<Main>()->dispatch(
        SceneEvents::LAUNCH_CASINO_SCENE,
        {"SLOTS", std::make_shared<core::GameVO>(boost::json::object{{"id", TYPE}, {"name", "Next Year"}})});
    EXPECT_TRUE(waitForText("There was an issue loading game 999."));
    EXPECT_TRUE(waitForText("50,000"));
}

TEST_F(Slot, PlaysWithoutAServerForShow) {
    open();
    tapAt(106, 110);
    ASSERT_TRUE(waitUntil([] { return !Screen::findText("Total Bet:"); }));
    server.setTablesOpen(false);
    GameSettings settings;
    settings.gameTypeID = 381;
    settings.game_width = 1136;
    settings.game_height = 640;
    const auto game = Display::instance().stage()->add<slots::SlotMachineController>(*slots::SlotTitle::of(381));
    game->initializeOffline(settings);
    ASSERT_TRUE(waitForText("$100,000"));

    tap(waitForText("FREE SPINS"));
    tapAt(1016, 590);
    ASSERT_TRUE(waitForText("$99,980"));
    takePicture("offline");
    ASSERT_TRUE(waitForText("YOU JUST WON"));
    pass(1);
    tapAt(568, 470);
    ASSERT_TRUE(waitForText("COLLECT") || waitForText("5 FREE SPINS"));
}

}  // namespace

}  // namespace app
