
/*
 * Runs the app against a local server and checks how a house game is launched, seated,
 * interrupted, replaced and closed. A launch event goes to Main, the server supplies a table for
 * the requested type, and a bare test game prints its balance as "SEATED WITH ...", so the tests
 * can read the state of the seat from the screen. Amounts are in hundredths of a chip: 1'000'00
 * appears as 1,000. The lobby must be entered before a launch, because the test scene is
 * registered there. Static members on the test classes configure and count objects that the app
 * itself creates.
 */
#include "account/TerminateSession.h"
#include "shell/HouseGame.h"
#include "shell/HouseGameHandler.h"
#include "shell/Main.h"
#include "shell/MobileWindowManager.h"
#include "shell/SceneRegistry.h"
#include "tests/app/RunningApp.h"
#include "widgets/GlobalAssets.h"

namespace app {

namespace {

constexpr int TYPE = 381;

/// Counts the existing instances.
template <class>
struct Counted {
    // The template gives each type its own counter, so scenes and games are counted apart. Tests
    // compare the counts with 0 or 1 to tell a destroyed object from one that is merely hidden.
    Counted() { ++count; }
    ~Counted() { --count; }
    inline static int count = 0;
};

struct TestGame : HouseGameController, Counted<TestGame> {
    TestGame() : HouseGameController({"WAITING_", 0.25, 0, 1}) {}

    std::string packagedPictures() const override { return "games/poker/textures"; }
    void startGame() override {
        add<Quad>(gameDescriptor.game_width, gameDescriptor.game_height, 0x274E43);
        add<Image>(GlobalAssets::getTexture("Poker_Cards_2_Colour_001"));
        // The pointer is null until here, and the balance callback in connectToTable dereferences
        // it, so startGame has to run before the first balance arrives.
        text = add<TextField>(600, 60, "WAITING ROOM", SSFonts(TTFonts::LUCKIESTGUY, 48, WHITE));
    }
    void connectToTable() override {
        const auto handler = make<HouseGameHandler>(seatTiming);
        // The listener is registered before connect(), so it is in place when the first balance
        // comes in.
        handler->on(HouseGameHandler::UPDATE_BALANCE, this,
                    [this](const ChipType& chips) { text->setText("SEATED WITH " + chips.clientString()); });
        connect(handler);
    }

    // This is read when connectToTable makes the handler, so a test has to set it before the
    // launch.
    inline static auto seatTiming = HouseGameHandler::SeatTiming::ON_CONNECT;
    std::shared_ptr<TextField> text;
};

struct TestGameWindow : HouseGameWindow {
    explicit TestGameWindow(GameVOPtr gameVO) : HouseGameWindow(std::move(gameVO), GameLayout{}) {}
    // The game is made on request and not in the constructor, so a window can be open, and be
    // closed again, before any TestGame exists.
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings&) override { return make<TestGame>(); }
    bool canBeInterrupted() const override { return isInterruptible; }

    inline static bool isInterruptible = true;
};

struct TestGameScene : HouseGameScene, Counted<TestGameScene> {
    explicit TestGameScene(const GameVOPtr& gameVO)
        : HouseGameScene("WaitingScene", gameVO, make<TestGameWindow>(gameVO)) {}
};

/// Pays its player a chip every half second.
struct PayingTable : localserver::GameTable {
    void onReady(localserver::Client&, int) override { payRepeatedly(); }
    // The timer fires once, so its callback calls this method again to keep the payments coming. A
    // second call from elsewhere would start a parallel chain and double the rate.
    void payRepeatedly() {
        house->after(0.5, this, [this] {
            pay(0, 1'00);
            // This follows pay(), so chips(0) already includes the new chip. The app receives the
            // total, not the difference.
            sendToSeat(0, {{"ID", "IPRebuyAck"}, {"Balance", localserver::toJson(chips(0))}});
            payRepeatedly();
        });
    }
};

struct HouseGame : RunningApp {
    HouseGame() {
        // This table has no buy-in, so the player sits down with the whole balance of 50,000.
        // Tests that need another kind of table offer TYPE again before they launch.
        server.house()->tables.offer(TYPE, [] { return std::make_unique<localserver::GameTable>(); });
    }

    void enterLobby() {
        RunningApp::enterLobby();
        SceneRegistry::instance().addGame<TestGameScene>("PhoneCrapsScene");
    }
    // Main must already be on the screen, since the result of the search is dereferenced. Two
    // launches of one type pass different GameVO objects, so the app can recognise an open game by
    // its id but not by its address.
    static void launch(int type = TYPE) {
        Screen::find<Main>()->dispatch(
            SceneEvents::LAUNCH_CASINO_SCENE,
            {"CRAPS", std::make_shared<GameVO>(boost::json::object{{"id", type}, {"name", "Waiting"}})});
    }
    static bool isOpen() { return MobileWindowManager::instance().hasWindowsOpen(); }
};

TEST_F(HouseGame, OpensATableAndReturnsToTheLobby) {
    enterLobby();
    launch();
    // No time has passed since the launch, so this checks the very first picture.
    EXPECT_TRUE(Screen::findPicture("tovrasocial_loader")) << "it must be shown while the launch request is pending";
    ASSERT_TRUE(waitForText("100%"));
    takePicture("loading");
    ASSERT_TRUE(waitForText("SEATED WITH 50,000"));
    pass(0.5);
    takePicture("table");
    EXPECT_FALSE(Screen::findText("100%"));

    tap(waitFor("buy_chips_button"));
    tap(waitFor("btnBuy"));
    tap(waitForText("OK"));
    // 50,000 + 1,000,000 = 1,050,000.
    EXPECT_TRUE(waitForText("SEATED WITH 1,050,000")) << "chips bought during the game must be available there";

    const auto& sounds = SoundManager::getInstance();
    openDialog("LoyaltyLevelDialog");
    EXPECT_TRUE(sounds.areAllMuted()) << "a game in the background must be silent";
    MobileWindowManager::instance().closeWindows();
    EXPECT_FALSE(sounds.areAllMuted());
    // This is the balance in the lobby, which must include the chips bought in the game.
    EXPECT_TRUE(waitForText("1,050,000"));
    EXPECT_FALSE(isOpen());
}

TEST_F(HouseGame, AsksBeforeAnotherGameReplacesIt) {
    constexpr int OTHER = 382;
    constexpr const char* QUESTION = "You already have a game open. Are you sure you want to leave?";
    server.house()->tables.offer(OTHER, [] { return std::make_unique<localserver::GameTable>(); });
    enterLobby();
    launch();
    ASSERT_TRUE(waitForText("SEATED WITH 50,000"));
    launch();
    pass(1);
    EXPECT_FALSE(Screen::findText("ATTENTION")) << "the game is already open";
    launch(OTHER);
    ASSERT_TRUE(waitForText(QUESTION));
    takePicture("question");
    // Nobody answers, so the question has to close by itself within these 31 seconds.
    pass(31);
    EXPECT_FALSE(Screen::findText(QUESTION));
    EXPECT_TRUE(Screen::findText("SEATED WITH 50,000")) << "without an answer, the current game must stay open";

    launch(OTHER);
    ASSERT_TRUE(waitForText(QUESTION));
    pass(0.5);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    auto& windows = MobileWindowManager::instance();
    // Both games print the same text. Without this wait for the new window, the next line could be
    // satisfied by the old game.
    ASSERT_TRUE(waitUntil([&] { return windows.getWindow(std::to_string(OTHER)) != nullptr; }));
    ASSERT_TRUE(waitForText("SEATED WITH 50,000"));
    EXPECT_FALSE(windows.getWindow(std::to_string(TYPE)));
    // A count of 1 proves that the replaced scene was destroyed.
    EXPECT_EQ(Counted<TestGameScene>::count, 1);
}

TEST_F(HouseGame, HandlesMessagesInTheSameFrame) {
    server.house()->tables.offer(TYPE, [] { return std::make_unique<PayingTable>(); });
    enterLobby();
    launch();
    ASSERT_TRUE(waitForText("SEATED WITH 50,000"));
    // The table is looked up on each call, so the value is always the server's current one.
    const auto chips = [this] { return server.house()->tables.latest().chips(0); };
    const localserver::Chips before = chips();
    for (int frame = 0; frame < 60 * 60; ++frame) {
        pass(1.0 / 60);
        // The text is compared after every single frame, so a payment must be sent, received and
        // displayed within the frame in which it is made. One frame of delay fails the test.
        ASSERT_TRUE(Screen::findText("SEATED WITH " + localserver::toText(chips()))) << "in frame " << frame;
    }
    // 3,600 frames of 1/60 second make 60 seconds, and a chip every half second makes 120 chips.
    // The tolerance of one chip covers a payment that falls just outside either end.
    EXPECT_NEAR(double(chips() - before), 120'00, 1'00);
}

TEST_F(HouseGame, AsksForABuyinAtATableWithLimits) {
    TestGame::seatTiming = HouseGameHandler::SeatTiming::AFTER_TABLE_STATE;
    enterLobby();
    server.house()->tables.offer(TYPE, [] {
        return std::make_unique<localserver::GameTable>(
            1, localserver::BuyIn{.min = 100'00, .max = 1'000'00, .standard = 500'00});
    });
    launch();
    ASSERT_TRUE(waitForText("BUY-IN"));
    pass(0.5);
    takePicture("buyin");
    {
        const auto house = server.house();
        // A refused buy-in replaces the question with the server's text, and confirming that text
        // brings the question back.
        house->tables.latest().broadcast({{"ID", "IPRebuyFail"}, {"Text", "The house closes at dawn."}});
    }
    ASSERT_TRUE(waitForText("The house closes at dawn."));
    EXPECT_FALSE(Screen::findText("BUY-IN"));
    tap(waitForText("OK"));
    ASSERT_TRUE(waitForText("BUY-IN")) << "the question must be shown again";
    pass(0.5);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    // The seat gets the maximum of 1,000, not the standard of 500.
    ASSERT_TRUE(waitForText("SEATED WITH 1,000"));

    const auto countSent = [this](const char* id) { return server.house()->tables.messages(id).size(); };
    const auto chips = [](int amount) { return boost::json::value{{"amount", amount}, {"currency", "PLAY"}}; };
    const auto broadcast = [this](const boost::json::object& message) {
        server.house()->tables[1001].broadcast(message);
    };
    broadcast({{"ID", "IPGSEnd"}});
    // The player is seated by now, so this acknowledgement changes the balance without a new seat
    // request. The count below is still the one from the first buy-in.
    broadcast({{"ID", "IPRebuyAck"}, {"Balance", chips(3'000'00)}});
    EXPECT_TRUE(waitForText("SEATED WITH 3,000"));
    EXPECT_EQ(countSent("IPClaimSeatReq"), 1U) << "a seated player must not request another seat";

    // A seated player can get an offer too. Nobody answers it, so the app must decline it by
    // itself.
    broadcast({{"ID", "IPRebuyInfoAck"},
               {"MinChips", chips(100'00)},
               {"MaxChips", chips(200'00)},
               {"DefaultChips", chips(200'00)}});
    ASSERT_TRUE(waitForText("BUY-IN"));
    EXPECT_TRUE(waitUntil([&] { return countSent("IPRebuyDecline") == 1; })) << "the offer must time out";
}

/// Seats the player with the older reply, which has no choice of a buy-in.
struct OlderTable : localserver::GameTable {
    // The base method isn't called, so the seat is assigned on entry and the app gets a finished
    // seat, not a question. The full balance of 50,000 is therefore at the table.
    void onEnter(localserver::Client& client) override {
        seats[0].player = client.player;
        client.send({{"ID", "IPClaimSeatAck"}, {"Seat", 0}, {"MaxToTable", localserver::toJson(0)}});
    }
};

TEST_F(HouseGame, OpensATableWithTheOlderSeatReply) {
    TestGame::seatTiming = HouseGameHandler::SeatTiming::AFTER_TABLE_STATE;
    server.house()->tables.offer(TYPE, [] { return std::make_unique<OlderTable>(); });
    enterLobby();
    launch();
    ASSERT_TRUE(waitForText("SEATED WITH 50,000"));
    EXPECT_FALSE(Screen::findText("100%")) << "the loading picture must not cover the table";
}

TEST_F(HouseGame, KeepsTheLastMessageWhenABuyinTimesOut) {
    enterLobby();
    server.house()->tables.offer(TYPE, [] {
        return std::make_unique<localserver::GameTable>(1, localserver::BuyIn{.min = 100'00, .max = 1'000'00});
    });
    launch();
    ASSERT_TRUE(waitForText("BUY-IN"));
    pass(25);
    server.house()->tables.latest().broadcast({{"ID", "IPServerDown"}, {"Msg", "See you tomorrow."}});
    ASSERT_TRUE(waitForText("See you tomorrow."));
    // 25 + 10 = 35 seconds after the question appeared, its time is up. That timeout must not take
    // away the message that came later.
    pass(10);
    EXPECT_TRUE(Screen::findText("See you tomorrow.")) << "the player must have time to read it";
}

/// A table that can seat the player without telling the app.
struct SilentTable : localserver::GameTable {
    using GameTable::GameTable;
    void onEnter(localserver::Client& client) override {
        // The player is remembered before the base method runs, because seat() dereferences this
        // pointer and may be called at any time after the entry.
        player = client.player;
        GameTable::onEnter(client);
    }
    void seat() { sitDown(0, *player, 1'000'00); }
    localserver::Player* player = nullptr;
};

TEST_F(HouseGame, RepeatsTheSeatRequestAfterAReconnect) {
    TestGame::seatTiming = HouseGameHandler::SeatTiming::AFTER_TABLE_STATE;
    enterLobby();
    server.house()->tables.offer(TYPE, [] {
        return std::make_unique<SilentTable>(1, localserver::BuyIn{.min = 100'00, .max = 1'000'00, .standard = 500'00});
    });
    launch();
    ASSERT_TRUE(waitForText("BUY-IN"));
    pass(0.5);
    server.house()->tables.setSilent(true);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    // The silent server still records messages. Waiting for the request ensures that the
    // connection breaks after it was sent and before it was answered.
    ASSERT_TRUE(waitUntil([&] { return server.house()->tables.messages().back().at("ID") == "IPGameJoinReq"; }));
    server.house()->tables.disconnectAll();
    ASSERT_TRUE(waitUntil([&] { return hasLogged("attempting reconnect"); }));
    {
        // The player is seated before the server speaks again, so the app can't learn of the seat
        // from a reply to its first request. The block drops the house before the test waits.
        const auto house = server.house();
        dynamic_cast<SilentTable&>(house->tables.latest()).seat();
        house->tables.setSilent(false);
    }
    EXPECT_TRUE(waitForText("BUY-IN")) << "the app must ask again if the server hasn't confirmed the seat";
}

TEST_F(HouseGame, IsNotCoveredByNotifications) {
    TestGameWindow::isInterruptible = false;
    enterLobby();
    // Any dialog will do.
    SceneRegistry::instance().add<account::TerminateSession>("MessageNotification");
    launch();
    ASSERT_TRUE(waitForText("SEATED WITH 50,000"));
    openDialog("LoyaltyLevelDialog");
    // The notification arrives while a dialog covers the game. Closing that dialog is a moment
    // when it could slip in, so the test then watches the log for 25 seconds.
    localserver::Players::notify(*player(), {{"type", "MESSAGE"}});
    Screen::find<Main>()->dispatch(SceneEvents::CLOSE_DIALOG_SCENE);
    pass(25);
    EXPECT_FALSE(hasLogged("onLaunchDialogScene MessageNotification"));
    MobileWindowManager::instance().closeWindows();
    EXPECT_TRUE(waitUntil([] { return Screen::find<account::TerminateSession>() != nullptr; }))
        << "the notification must appear in the lobby";
}

TEST_F(HouseGame, CanBeClosedWhileLoading) {
    enterLobby();
    server.setTablesOpen(false);
    launch();
    ASSERT_TRUE(waitForText("100%"));
    pass(10);
    EXPECT_TRUE(Screen::findText("100%")) << "the app must retry the connection";
    tap(waitFor("close_orange"));
    EXPECT_FALSE(isOpen());

    // The player leaves before the game was created, or right after.
    for (const bool hasTable : {false, true}) {
        launch();
        // Without hasTable the condition holds at once and the window closes straight after the
        // launch. With it, the test waits until the game object exists.
        EXPECT_TRUE(waitUntil([&] { return !hasTable || Counted<TestGame>::count > 0; }));
        MobileWindowManager::instance().closeWindows();
        // Late replies get five seconds to arrive at a game that is gone. They must neither reopen
        // it nor keep it alive.
        pass(5);
        EXPECT_FALSE(isOpen());
        EXPECT_EQ(Counted<TestGameScene>::count + Counted<TestGame>::count, 0);
    }

    launch(9);
    EXPECT_TRUE(waitForText("This game is not open at the moment."));
    EXPECT_FALSE(isOpen());
}

TEST_F(HouseGame, ShowsServerMessagesWhileLoading) {
    enterLobby();
    // Closed tables leave the app retrying behind the loading picture, whereas this failure must
    // end the loading with a message.
    server.setUntrusted(true);
    launch();
    ASSERT_TRUE(waitForText("We lost connection to your game. Please check your connection and try again."));
    EXPECT_FALSE(Screen::findPicture("tovrasocial_loader"));
    pass(0.5);
    takePicture("message");
    tap(waitForText("OK"));
    EXPECT_FALSE(isOpen());
}

TEST_F(HouseGame, ReplacesADamagedPackage) {
    enterLobby();
    for (const char* file : {"hobbleford.png", "hobbleford.xml"})
        std::ofstream(storage / "assets/games/slot/hobbleford/textures" / file) << "<html>";
    tap(waitFor("slots"));
    pass(1);
    // Two taps on the damaged game give two different messages in this order. The game must not
    // open on either of them.
    for (const char* message : {"There was an issue loading game 381.", "This game needs an update before playing."}) {
        tap(waitFor("ICON_hobbleford-frenzy"));
        ASSERT_TRUE(waitForText(message));
        tap(waitForText("OK"));
        pass(1);
    }
    // The first tap downloads the files.
    tap(waitFor("ICON_hobbleford-frenzy"));
    pass(5);
    tap(waitFor("ICON_hobbleford-frenzy"));
    EXPECT_TRUE(waitForText("Play 20 Lines"));
}

}  // namespace

}  // namespace app
