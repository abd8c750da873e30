#include "core/SoundManager.h"
#include "craps/Craps.h"
#include "localserver/tables/CrapsTable.h"
#include "tests/app/TableFixture.h"

namespace app {

namespace {

constexpr const char *CHIP_5 = "Craps_controls_chipsBtn_008", *CHIP_100 = "Craps_controls_chipsBtn_005";

struct Craps : TableFixture<localserver::CrapsTable> {
    void open() {
        sitDownAt(555);
        ASSERT_TRUE(waitForText("Place your chips and press ROLL to play"));
    }
    /// The centre of the zone with this name, on the felt.
    static Point centerOf(std::string_view zone) {
        const craps::Area& area = std::ranges::find(craps::ZONES, zone, &craps::Zone::name)->area;
        return {area.x + area.width / 2, area.y + area.height / 2};
    }
    void tapFelt(const Point& point) { tapPoint(waitFor<craps::Table>(), point); }
    void tapZone(std::string_view name) { tapFelt(centerOf(name)); }
    /// Taps the zone with this name, and waits until the bet was sent.
    void bet(std::string_view name) {
        const auto before = sent("IPCrapsBet").size();
        // Of two quick taps, the second is ignored. The first may have been on a dialog's button.
        pass(0.4);
        tapZone(name);
        EXPECT_TRUE(waitUntil([&] { return sent("IPCrapsBet").size() > before; })) << name;
        pass(0.3);
    }
    void chooseChip(const char* chip) {
        tap(waitFor(chip));
        pass(0.5);
    }
    void roll(int first, int second) {
        table()->next({first, second});
        ASSERT_TRUE(waitUntil([] { return canRoll(); }));
        rounds = sent("IPCrapsStandBy").size();
        tap(waitFor("roll_btn"));
    }
    /// Waits until the player can bet again after a roll.
    void waitForBets() {
        EXPECT_TRUE(waitUntil([this] { return sent("IPCrapsStandBy").size() > rounds; }));
        pass(0.7);
    }
    static bool canRoll() {
        const auto* const button = Screen::findPicture("roll_btn");
        return button && button->parent()->alpha() == 1;
    }

    size_t rounds = 0;
};

TEST_F(Craps, PlaysARoundWithAPoint) {
    open();
    takePicture("table");
    EXPECT_FALSE(canRoll()) << "there is no bet yet";
    tap(waitFor("roll_btn"));
    chooseChip(CHIP_5);
    bet("pass_line_horizontal");
    bet("pass_line_vertical");
    EXPECT_TRUE(waitForText("49,990"));
    takePicture("bet");
    roll(3, 3);
    EXPECT_TRUE(waitForText("Hard six, the point is 6"));
    takePicture("result");
    waitForBets();
    takePicture("point");

    // The pass line is closed now, but the player can bet on its odds.
    tapZone("pass_line_horizontal");
    EXPECT_TRUE(waitForText("Can only make Pass Line bet on come-out roll"));
    bet("pass_line_odds");
    ASSERT_TRUE(waitForText("Would you like to increase your bet to match the base?"));
    takePicture("question");
    tap(waitForText("YES"));
    EXPECT_TRUE(waitForText("49,980"));
    bet("come");
    bet("six_win_7_6");
    EXPECT_TRUE(waitForText("49,970"));
    roll(4, 4);
    waitForBets();
    EXPECT_EQ(table()->on("CRAPS_COME", 8), 5'00);
    bet("eight_come_odds");
    takePicture("come bet");

    // The chips of the come bet can be tapped, but no more can be added.
    tapFelt({575, 189});
    ASSERT_TRUE(waitForText("Invalid bet place"));
    const size_t bets = sent("IPCrapsBet").size();
    pass(1);
    tapTwice(waitForText("OK"));
    pass(0.5);
    EXPECT_EQ(sent("IPCrapsBet").size(), bets) << "the second tap must not place a bet behind the dialog";

    roll(3, 3);
    // 10 for the pass line, 12 for its odds, and 5 for the six, which stays on the table.
    EXPECT_TRUE(waitForText("You win 27!"));
    pass(0.3);
    takePicture("payouts");
    EXPECT_TRUE(waitForText("50,012"));
    waitForBets();
    EXPECT_EQ(Screen::find<craps::Table>()->stacks->total().value(), table()->totalBets());
    bet("pass_line_horizontal");
    roll(3, 4);
    waitForBets();
    takePicture("seven");
    EXPECT_EQ(table()->totalBets(), 0);
    EXPECT_TRUE(waitForText("50,017"));
    tap(waitFor("Phone_RedivAvizaz_Slot_QuitButton"));
    EXPECT_TRUE(waitForText("50,017"));
}

TEST_F(Craps, RefusesAndUndoesBets) {
    open();
    bet("come");
    ASSERT_TRUE(waitForText("Come and Don't Come bets are taken as soon as there is a point."));
    takePicture("refused");
    tap(waitForText("OK"));
    bet("field");
    chooseChip(CHIP_100);
    bet("field");
    bet("horn_bet");
    EXPECT_TRUE(waitForText("49,795"));
    tap(waitFor("undo_btn"));
    EXPECT_TRUE(waitForText("49,895"));
    // A field bet alone doesn't allow a roll, and can be removed.
    roll(1, 1);
    EXPECT_TRUE(waitForText("Ignoring ROLL request: there is no pass line bet"));
    tap(waitFor("clear_btn"));
    EXPECT_TRUE(waitForText("50,000"));
    EXPECT_TRUE(waitUntil([] { return !canRoll(); }));
    EXPECT_TRUE(Screen::findText("Place your chips and press ROLL to play"));
    takePicture("clear");
    bet("field");
    EXPECT_TRUE(waitForText("49,900"));
}

TEST_F(Craps, HighlightsZonesAndBetsWhereTheTouchEnds) {
    open();
    auto& screen = Display::instance();
    using enum TouchPhase;
    const auto isLit = [](const char* zone) { return Screen::findPicture(zone) != nullptr; };
    const auto* const felt = Screen::find<craps::Table>();
    const auto move = [&](TouchPhase phase, const Point& point) {
        screen.touch(phase, felt->localToGlobal(point));
        pass(0.1);
    };
    move(BEGAN, centerOf("come"));
    EXPECT_TRUE(isLit("come_bar"));
    move(MOVED, centerOf("pass_line_horizontal"));
    EXPECT_TRUE(isLit("pass_line_horizontal") && isLit("pass_line_vertical") && !isLit("come_bar"));
    takePicture("pass line");
    move(MOVED, centerOf("big_6_1"));
    EXPECT_TRUE(isLit("big_6"));
    takePicture("big 6");
    constexpr Point BELOW_THE_FELT{706, 573};
    move(MOVED, BELOW_THE_FELT);
    EXPECT_FALSE(isLit("big_6"));
    move(ENDED, BELOW_THE_FELT);
    // A phone call interrupts the app while the finger is on a zone.
    move(BEGAN, centerOf("come"));
    Application::instance().setActive(false);
    Application::instance().setActive(true);
    pass(1);
    EXPECT_TRUE(sent("IPCrapsBet").empty());
    EXPECT_FALSE(isLit("come_bar"));

    move(BEGAN, centerOf("come"));
    move(MOVED, centerOf("field"));
    move(ENDED, centerOf("field"));
    EXPECT_TRUE(waitUntil([this] { return table()->on("CRAPS_FIELD") == 5'00; }));
    // Of two quick taps, the second is ignored.
    pass(0.3);
    tapZone("field");
    tapZone("field");
    pass(1);
    EXPECT_EQ(table()->on("CRAPS_FIELD"), 10'00);

    tap(waitFor("Phone_RedivAvizaz_Slot_OptionsButton"));
    pass(0.5);
    takePicture("options");
    tap(waitFor("Phone_RedivAvizaz_Slot_AudioToggle0001"));
    EXPECT_TRUE(SoundManager::getInstance().areAllMuted());
    std::string page;
    Application::instance().setBrowser([&](const std::string& url) {
        page = url;
        return true;
    });
    tap(waitForText("RULES"));
    EXPECT_EQ(page, server.url() + "/assets/downloadable/rules/craps/craps_rules.html");
}

TEST_F(Craps, KeepsBetsThatWereNotReturned) {
    open();
    for (const char* zone : {"pass_line_horizontal", "field", "horn_bet"}) bet(zone);
    // The server may list the bets that it returned, or only confirm that all were returned.
    server.house()->tables.setSilent(true);
    const auto clear = [this](const std::vector<boost::json::object>& replies) {
        tap(waitFor("clear_btn"));
        pass(0.5);
        for (const auto& message : replies) table()->broadcast(message);
        pass(0.5);
        return Screen::find<craps::Table>()->stacks->total().value();
    };
    const auto chips = [](int amount) { return boost::json::value{{"amount", amount}, {"currency", "PLAY"}}; };
    const auto back = [&](const char* pattern, int balance) {
        return boost::json::object{
            {"ID", "IPCrapsBetUndoAck"}, {"Pattern", pattern}, {"Amount", chips(5'00)}, {"Balance", chips(balance)}};
    };
    const boost::json::object done{{"ID", "IPCrapsBetClearAck"}};
    EXPECT_EQ(clear({back("CRAPS_HORN", 49'990'00)}), 1000);
    pass(4.5);
    table()->broadcast({{"ID", "IPPingResponse"}});
    pass(0.1);
    EXPECT_EQ(clear({done, back("CRAPS_FIELD", 49'995'00)}), 500);
    EXPECT_EQ(clear({done}), 0);
    EXPECT_EQ(sent("IPCrapsBetsClear").size(), 3U) << "a missing confirmation must not block the next request";
    EXPECT_TRUE(Screen::findText("50,000"));
    EXPECT_TRUE(Screen::findText("Place your chips and press ROLL to play"));
}

/// A table whose replies arrive late, partly or not at all.
struct SlowTable : localserver::CrapsTable {
    static constexpr double NEVER = -1;

    /// The number of messages of each reply that arrive, or −1 for all.
    int arriving = -1;
    /// Seconds until the table handles a request.
    double delay = 0;
    /// The delayed requests in order. They are lost with the connection.
    std::deque<boost::json::object> pending;

    /// Sends the state without a request, like a late reply to an earlier one.
    void sendState() {
        LateConnection client(*this);
        receive(client, {{"ID", "IPGameStatusQuery"}});
    }

protected:
    /// Sends a late reply to the player's current connection, because the one of the request may have ended.
    struct LateConnection : localserver::Client {
        explicit LateConnection(SlowTable& table) : table(table) { player = table.seats.front().player; }
        void send(boost::json::object message) override { table.broadcast(message); }
        void disconnect() override {}
        void disconnectDuring(boost::json::object) override {}

        SlowTable& table;
    };
    struct PartialConnection : localserver::Client {
        PartialConnection(Client& app, int left) : app(app), left(left) { player = app.player; }
        void send(boost::json::object message) override {
            if (left-- > 0) app.send(std::move(message));
        }
        void disconnect() override {}
        void disconnectDuring(boost::json::object) override {}

        Client& app;
        int left;
    };
    void handleNext() {
        if (pending.empty()) return;
        const boost::json::object message = pending.front();
        pending.pop_front();
        LateConnection client(*this);
        CrapsTable::onMessage(client, message.at("ID").as_string(), message);
    }
    void onMessage(localserver::Client& client, std::string_view id, const boost::json::object& message) override {
        if (delay == NEVER) return;
        if (delay > 0 || !pending.empty()) {
            pending.push_back(message);
            return house->after(delay, this, [this] { handleNext(); });
        }
        if (arriving < 0) return CrapsTable::onMessage(client, id, message);
        PartialConnection connection(client, arriving);
        CrapsTable::onMessage(connection, id, message);
    }
};

struct CrapsBadConnection : Craps {
    CrapsBadConnection() {
        server.house()->tables.offer(555, [] { return std::make_unique<SlowTable>(); });
    }
    void setArriving(int messages) { dynamic_cast<SlowTable&>(*table()).arriving = messages; }
    void setDelay(double seconds) { dynamic_cast<SlowTable&>(*table()).delay = seconds; }
    /// Cuts the connection, and waits until the app has reconnected.
    void loseConnection() {
        setArriving(-1);
        dynamic_cast<SlowTable&>(*table()).pending.clear();
        server.house()->tables.disconnectAll();
        server.house()->tables.setSilent(false);
        ASSERT_TRUE(waitUntil([this] { return hasLogged("attempting reconnect"); }));
        pass(5);
    }
    /// Checks that the app shows the same bets and balance as the server has.
    void expectSameBets(std::string_view when) {
        const auto* const felt = Screen::find<craps::Table>();
        EXPECT_EQ(felt->stacks->total().value(), double(table()->totalBets())) << when;
        const std::string balance = ChipType(double(table()->chips(0)), "PLAY").clientString();
        EXPECT_TRUE(Screen::findText(balance)) << when << " the balance isn't " << balance;
    }
};

TEST_F(CrapsBadConnection, SynchronizesAfterALostConnection) {
    open();
    const auto tapLine = [this] { tapZone("pass_line_horizontal"); };
    const auto waitForRequest = [this](const char* id, size_t before) {
        return waitUntil([=, this] { return sent(id).size() > before; });
    };
    // A bet that doesn't reach the server, and bets whose replies are lost. Meanwhile, the player buys chips.
    server.house()->tables.setSilent(true);
    tapLine();
    ASSERT_TRUE(waitForRequest("IPCrapsBet", 0));
    player()->balance += 5'00;
    loseConnection();
    expectSameBets("after a lost bet");
    for (const int arriving : {0, -1}) {
        setArriving(arriving);
        const size_t before = sent("IPCrapsBet").size();
        tapLine();
        ASSERT_TRUE(waitForRequest("IPCrapsBet", before));
        loseConnection();
        expectSameBets("after a lost reply");
    }
    EXPECT_EQ(table()->totalBets(), 10'00);

    // Rolls whose replies arrive partly, each time with one message more.
    for (int arriving = 0; arriving <= 4; ++arriving) {
        SCOPED_TRACE(arriving);
        bet("field");
        ASSERT_TRUE(waitUntil([] { return canRoll(); }));
        const size_t before = sent("IPCrapsRoll").size();
        setArriving(arriving);
        table()->next({3, 4});
        tap(waitFor("roll_btn"));
        ASSERT_TRUE(waitForRequest("IPCrapsRoll", before));
        pass(arriving);
        loseConnection();
        EXPECT_TRUE(
            waitUntil([] { return !Screen::findPicture("big_dice_mask") && !Screen::find<craps::DiceRoll>(); }));
        pass(3);
        expectSameBets("after a roll");
        tapLine();
        pass(1);
    }

    // The connection is lost after the tap on ROLL, but before the request.
    ASSERT_TRUE(waitUntil([] { return canRoll(); }));
    const size_t before = sent("IPCrapsRoll").size();
    tap(waitFor("roll_btn"));
    loseConnection();
    EXPECT_EQ(sent("IPCrapsRoll").size(), before);
    EXPECT_TRUE(waitUntil([] { return canRoll(); }));
    expectSameBets("before a roll");

    // The app can't tell the table that it has shown the result.
    roll(3, 4);
    ASSERT_TRUE(waitForText("You win"));
    server.setTablesOpen(false);
    server.house()->tables.disconnectAll();
    pass(8);
    server.setTablesOpen(true);
    pass(12);
    bet("pass_line_horizontal");
    EXPECT_GT(table()->totalBets(), 0);
    expectSameBets("after a long interruption");
}

/// Random bets, UNDO, CLEAR and rolls, whose replies arrive completely, partly or not at all.
TEST_F(CrapsBadConnection, StaysSynchronizedDuringRandomFailures) {
    constexpr int STEPS = 16;
    open();
    std::mt19937 generator(STEPS);
    const auto random = [&](size_t count) { return size_t(generator()) % count; };
    std::string history;
    for (int step = 0; step < STEPS && !HasFailure(); ++step) {
        const size_t arriving = random(6);
        const bool isReceived = random(4) > 0;
        const craps::Zone& zone = craps::ZONES[random(craps::ZONES.size())];
        const char* const button = std::array{"", "", "undo_btn", "clear_btn", "roll_btn", "roll_btn"}[random(6)];
        history += "\n" + (*button ? std::string(button) : std::string(zone.name)) +
                   (isReceived ? ", of which arrive " : ", lost ") + std::to_string(arriving);
        setArriving(int(arriving));
        server.house()->tables.setSilent(!isReceived);
        if (*button)
            tap(waitFor(button));
        else
            tapZone(zone.name);
        pass(double(random(50)) / 10);
        loseConnection();
        for (const char* answer : {"NO", "OK"})
            if (Screen::findText(answer)) tap(waitForText(answer));
        ASSERT_TRUE(waitUntil([] { return !Screen::find<craps::DiceRoll>(); })) << history;
        pass(4);
        expectSameBets(history);
        // Place a bet over a working connection. Otherwise, there would hardly ever be chips on the felt.
        tapZone("pass_line_horizontal");
        pass(1);
    }
}

/// The buttons and the requests that they send.
constexpr std::pair<const char*, const char*> BUTTONS[] = {
    {"undo_btn", "IPCrapsBetUndo"}, {"clear_btn", "IPCrapsBetsClear"}, {"roll_btn", "IPCrapsRoll"}};

TEST_F(CrapsBadConnection, ContinuesWithoutAReplyAndAcceptsALateOne) {
    open();
    for (const auto& [button, request] : BUTTONS)
        for (const double delay : {SlowTable::NEVER, 9.0}) {
            const std::string when = button + std::string(delay > 0 ? " is answered late" : " is never answered");
            SCOPED_TRACE(when);
            for (const char* zone : {"pass_line_horizontal", "field"}) bet(zone);
            ASSERT_TRUE(waitUntil([] { return canRoll(); }));
            const size_t before = sent(request).size();
            setDelay(delay);
            table()->next({1, 1});
            tap(waitFor(button));
            pass(0.1);
            tap(waitFor(button));
            pass(2);
            // A total without the dice isn't a reply to the roll.
            table()->broadcast({{"ID", "IPCrapsWinningsTotal"}});
            // Neither is a state that was requested for an earlier reply.
            dynamic_cast<SlowTable&>(*table()).sendState();
            pass(0.1);
            EXPECT_EQ(canRoll(), button != std::string_view("roll_btn"));
            pass(5);
            EXPECT_EQ(sent(request).size(), before + 1) << "the second tap must be ignored";
            EXPECT_TRUE(canRoll());
            takePicture(when);
            if (delay < 0) setDelay(0);
            bet("horn_bet");
            const size_t bets = sent("IPCrapsBet").size();
            pass(5);
            if (delay > 0) {
                // The app still waits for the reply to the bet, even if a reply to an earlier request arrives.
                tapZone("field");
                EXPECT_EQ(sent("IPCrapsBet").size(), bets);
            }
            pass(5);
            setDelay(0);
            pass(10);
            if (Screen::findText("Wrong bet timing")) tap(waitForText("OK"));
            expectSameBets(when);
        }
}

TEST_F(CrapsBadConnection, ExecutesAButtonPressedDuringARequest) {
    open();
    bet("pass_line_horizontal");
    setDelay(0.7);
    for (const auto& [button, request] : BUTTONS) {
        ASSERT_TRUE(waitUntil([] { return canRoll(); }));
        table()->next({3, 3});
        tapZone("field");
        pass(0.3);
        tap(waitFor(button));
        pass(14);
        EXPECT_EQ(sent(request).size(), 1);
        expectSameBets(request);
        if (table()->totalBets() == 0) bet("pass_line_horizontal");
    }
    // Of two buttons, the first one counts. Otherwise, the player would roll with a bet that was taken back.
    ASSERT_TRUE(waitUntil([] { return canRoll(); }));
    tapZone("field");
    pass(0.3);
    tap(waitFor("undo_btn"));
    tap(waitFor("roll_btn"));
    pass(5);
    EXPECT_EQ(sent("IPCrapsBetUndo").size(), 2);
    EXPECT_EQ(sent("IPCrapsRoll").size(), 1);

    tap(waitFor("undo_btn"));
    pass(0.3);
    tap(waitFor("roll_btn"));
    pass(5);
    EXPECT_EQ(sent("IPCrapsRoll").size(), 2) << "ROLL must also wait for the reply to UNDO";

    // After a refused bet, the player may not want to roll any more.
    pass(10);
    bet("pass_line_horizontal");
    ASSERT_TRUE(waitUntil([] { return canRoll(); }));
    tapZone("come");
    pass(0.3);
    tap(waitFor("roll_btn"));
    ASSERT_TRUE(waitForText("Come and Don't Come bets are taken as soon as there is a point."));
    tap(waitForText("OK"));
    bet("field");
    pass(5);
    EXPECT_EQ(sent("IPCrapsRoll").size(), 2);
}

TEST_F(CrapsBadConnection, RequestsLostRepliesAgain) {
    open();
    for (const auto& [button, request] : BUTTONS)
        for (const int arriving : {0, 1}) {
            for (const char* zone : {"pass_line_horizontal", "field"}) bet(zone);
            ASSERT_TRUE(waitUntil([] { return canRoll(); }));
            setArriving(arriving);
            table()->next({1, 1});
            tap(waitFor(button));
            pass(20);
            setArriving(-1);
            expectSameBets(request + std::string(" lost its reply"));
        }
    setArriving(0);
    bet("horn_bet");
    pass(6);
    setArriving(-1);
    expectSameBets("a bet lost its reply");

    // Without a working connection, the app sends no more requests until it has reconnected.
    bet("field");
    setArriving(0);
    tap(waitFor("undo_btn"));
    pass(0.1);
    server.house()->tables.setSilent(true);
    const size_t bets = sent("IPCrapsBet").size();
    pass(6);
    tapZone("field");
    pass(1);
    EXPECT_EQ(sent("IPCrapsBet").size(), bets);
    loseConnection();
    expectSameBets("after a dead line");

    // A player who leaves gets all chips back.
    const localserver::Chips all = table()->chips(0) + table()->totalBets();
    setDelay(3);
    tap(waitFor("undo_btn"));
    tap(waitFor("Phone_RedivAvizaz_Slot_QuitButton"));
    pass(5);
    EXPECT_EQ(table()->totalBets(), 0);
    EXPECT_TRUE(waitForText(ChipType(double(all), "PLAY").clientString()));
}

TEST_F(CrapsBadConnection, TakesANewSeatWhenTheSeatIsLost) {
    open();
    bet("pass_line_horizontal");
    roll(3, 3);
    ASSERT_TRUE(waitForText("the point is 6"));
    server.setTablesOpen(false);
    pass(150);
    server.setTablesOpen(true);
    ASSERT_TRUE(waitForText("Please take a seat."));
    pass(12);
    EXPECT_TRUE(waitForText("50,000"));
    expectSameBets("on a new seat");
    takePicture("new seat");
    for (int chip = 0; chip < 2; ++chip) bet("pass_line_horizontal");
    EXPECT_TRUE(waitForText("49,990"));
    // The seat is lost again while a win is being shown.
    roll(3, 4);
    ASSERT_TRUE(waitForText("You win 10!"));
    table()->broadcast({{"ID", "IPConnectGameAck"}});
    pass(1);
    EXPECT_EQ(std::ranges::count(Screen::texts(), "10"), 0) << "the total win must be removed";
}

TEST_F(Craps, HandlesUnrequestedMessages) {
    open();
    const auto broadcast = [this](const boost::json::object& message) { table()->broadcast(message); };
    bet("pass_line_horizontal");
    roll(2, 2);
    ASSERT_TRUE(waitForText("the point is 4"));
    broadcast({{"ID", "IPRebuyAck"}, {"Balance", localserver::toJson(60'000'00)}});
    EXPECT_TRUE(waitForText("60,000"));
    EXPECT_TRUE(Screen::findText("the point is 4")) << "new chips must not replace the result";
    waitForBets();
    // The total arrives before the result of the roll.
    roll(1, 2);
    broadcast({{"ID", "IPCrapsWinningsTotal"}});
    waitForBets();
    // Two rolls in direct succession. For the first one, the lost bet arrives before the dice. For the second one, the
    // server only sends the dice.
    bet("come");
    bet("seven_at_4_to_1");
    rounds = sent("IPCrapsStandBy").size();
    broadcast({{"ID", "IPCrapsBetLost"}, {"Pattern", "CRAPS_ANY_7"}, {"Place", 0}});
    broadcast({{"ID", "IPCrapsRollInfo"}, {"Dice1", 1}, {"Dice2", 2}, {"Point", 4}, {"ResultName", "Three"}});
    broadcast({{"ID", "IPCrapsRollInfo"}, {"Dice1", 3}, {"Dice2", 4}, {"Point", -1}, {"ResultName", "Seven"}});
    waitForBets();
    EXPECT_EQ(Screen::find<craps::Table>()->stacks->total().value(), 500) << "only the pass line bet must remain";
    bet("field");
    broadcast(
        {{"ID", "IPCrapsRollFail"},
         {"ErrorMsg", "Player loss limit exceeded"},
         {"Balance", localserver::toJson(59'000'00)},
         {"Bets", boost::json::array{boost::json::object{{"Bet", boost::json::object{{"Pattern", "CRAPS_FIELD"}}}}}}});
    ASSERT_TRUE(waitForText("Loss Limit Exceeded By Bet From Different Game, Table Will Be Cleared."));
    EXPECT_TRUE(Screen::findText("59,000")) << "the returned chips must be in the balance";
    pass(1);
    EXPECT_EQ(Screen::find<craps::Table>()->stacks->total().value(), 500);
    tap(waitForText("OK"));
    bet("field");
    broadcast({{"ID", "IPCrapsBetPushed"}, {"Pattern", "CRAPS_FIELD"}, {"Place", 0}});
    broadcast({{"ID", "IPCrapsRollFail"}, {"ErrorMsg", "no bets have been done"}});
    pass(1);
    EXPECT_EQ(Screen::find<craps::Table>()->stacks->total().value(), 500) << "the returned bet must leave the table";
    // Controls of other editions dispatch these events.
    auto* const game = Screen::find<craps::Craps>();
    game->dispatch(craps::Craps::GET_CHIP_TOOLBAR_MSG);
    EXPECT_TRUE(waitForText("bring more chips to the table"));
    // Half a chip isn't enough for any bet, which only matters when there are no chips on the table.
    constexpr const char* WARNING = "You do not have enough funds to place a minimum bet.";
    const boost::json::object rest{{"ID", "IPRebuyAck"}, {"Balance", localserver::toJson(50)}};
    broadcast(rest);
    pass(0.5);
    EXPECT_FALSE(Screen::findText(WARNING));
    game->dispatch(craps::Craps::CLEARALL);
    EXPECT_TRUE(Screen::find<craps::Table>()->stacks->isEmpty());
    broadcast(rest);
    ASSERT_TRUE(waitForText(WARNING));
    tap(waitForText("OK"));
    // Invalid messages are ignored.
    broadcast({{"ID", "IPCrapsBetWon"}, {"Pattern", "CRAPS_6_7_8"}, {"Place", 0}});
    broadcast({{"ID", "IPCrapsBetFail"}});
    pass(1);
    broadcast({{"ID", "IPCrapsTimeout"}, {"Message", "You have been away for too long."}});
    ASSERT_TRUE(waitForText("You have been away for too long."));
    tap(waitForText("OK"));
    EXPECT_TRUE(waitForText("50,000"));
}

}  // namespace

}  // namespace app
