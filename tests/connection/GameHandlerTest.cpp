/*
 * Runs the app's game handler against a local server and checks how it plays, reconnects, reports
 * problems and leaves. CoinTable is the server's side of a small game and CoinHandler the app's
 * side; they exchange a bet request, a bet and a result. The fixture connects the two, keeps the
 * last dialog and the last close event, and controls the clock. The tests cut connections, silence
 * the server or send notices, then wait with passUntil for a visible effect, a log entry or a
 * received message before they go on.
 */
#include "connection/GameBaseMessageHandlerJSON.h"

#include <gmock/gmock.h>

#include "core/HostPage.h"
#include "core/Logger.h"
#include "localserver/LocalServer.h"
#include "platform/net/Trust.h"
#include "tests/TestServer.h"
#include "tests/TestTime.h"

namespace connection {

namespace {

using localserver::Client;
using testing::HasSubstr;
using testing::Not;

/// A server-side table for betting on a coin. The results alternate, beginning with heads.
class CoinTable : public localserver::GameTable {
public:
    using GameTable::GameTable;

private:
    // Repeats the question only while a bet is open, so a client that comes back to the table
    // learns that it has to act.
    void show(Client& client) override {
        if (isBetting) client.send({{"ID", "IPCoinBetReq"}});
    }
    void onReady(Client& client, int) override {
        isBetting = true;
        client.send({{"ID", "IPCoinBetReq"}});
    }
    // The stake isn't taken from the seat beforehand, so a win adds the amount and a loss
    // subtracts it. With 1,000 chips, a bet of 30 on heads wins the first toss and gives 1,030; a
    // bet of 10 then loses and gives 1,020. The result is sent before isHeads is flipped.
    void onMessage(Client& client, std::string_view, const json::object& bet) override {
        isBetting = false;
        const bool isWon = bet.at("Heads") == isHeads;
        const auto amount = bet.at("Amount").at("amount").to_number<localserver::Chips>();
        chips(0) += isWon ? amount : -amount;
        client.send({{"ID", "IPCoinShown"}, {"Heads", isHeads}, {"Balance", localserver::toJson(chips(0))}});
        isHeads = !isHeads;
        endHand();
    }

    // isHeads is the result of the coming toss, not of the last one.
    bool isBetting = false, isHeads = true;
};

struct JSONCoinBetReq : JSONMessageBase {
    MESSAGE(JSONCoinBetReq, "IPCoinBetReq")
};
// Only the app sends this message, so it isn't in CoinMessages, which lists those that the app
// must be able to read.
struct JSONCoinBet : JSONMessageBase {
    MESSAGE(JSONCoinBet, "IPCoinBet")
    Flag Heads{*this, "Heads"};
    Chips Amount{*this, "Amount"};
};
struct JSONCoinShown : JSONMessageBase {
    MESSAGE(JSONCoinShown, "IPCoinShown")
    Flag Heads{*this, "Heads"};
    Chips Balance{*this, "Balance"};
};
using CoinMessages = Messages<JSONCoinBetReq, JSONCoinShown>;

/// The app's handler for this table. It always bets on heads.
class CoinHandler : public GameBaseMessageHandlerJSON {
public:
    using GameBaseMessageHandlerJSON::sendSiteConnectRequest;

    // The flag is cleared before the bet is sent, so a following waitForBet waits for the next
    // hand instead of seeing the old request.
    void bet(int amount) {
        isBetRequested = false;
        send<JSONCoinBet>([&](auto& bet) {
            bet.Heads = true;
            bet.Amount = ChipType(amount, "PLAY");
        });
    }

    // The coin messages are handled here. Everything else, such as the steps of taking a seat,
    // goes to the base class, and the result tells whether either of them handled the message.
    bool onMessage(const JSONMessageBase& message) override {
        return message.dispatchTo(
                   this, [&](const JSONCoinBetReq&) { isBetRequested = true; },
                   [&](const JSONCoinShown& coin) { balance = coin.Balance()->value(); }) ||
               GameBaseMessageHandlerJSON::onMessage(message);
    }

    AfterLoss afterLoss() const override { return choice; }

    // Lets a test choose what the handler does after a lost connection. It is read through
    // afterLoss, so it can be changed between two losses.
    AfterLoss choice = AfterLoss::RETURN_TO_SEAT;
    // Set by each request and cleared by bet. A test that loses the connection must clear it
    // itself, or waitForBet returns at once because of the request from before the loss.
    bool isBetRequested = false;
    double balance = 0;
};

/// A game that ends after a lost connection: it shows its last message as soon as it has reconnected.
class ShortHandler : public CoinHandler {
    // The exchange returns false for the first connection and true for later ones, so the message
    // appears only after a reconnect. The base class goes first and starts its usual exchange with
    // the server.
    void onSocketConnected() override {
        GameBaseMessageHandlerJSON::onSocketConnected();
        if (std::exchange(wasConnected, true)) showClosingMessage("The line was lost.", 20, "CONNECTION PROBLEM");
    }
    bool wasConnected = false;
};

struct GameHandlerTest : testing::Test {
    GameHandlerTest() {
        Logger::enableLogging(true);
        JSONMessageFactory::add(CoinMessages::ROWS);
        EXPECT_TRUE(trustCertificate(localserver::LocalServer::Options().folder / "certificate.pem"));
        ShellRequests& shell = ShellRequests::instance();
        // An empty dialog stands for "none is open". The shell's request to clear the layer resets
        // it, so the tests can tell a closed dialog from one that is still shown.
        shell.on(ShellRequests::SHOW_MESSAGE_DIALOG, &player, [this](const MessageDialog& shown) { dialog = shown; });
        shell.on(ShellRequests::CLEAR_DIALOG_LAYER, &player, [this] { dialog = {}; });

        game->GID = std::to_string(table);
        game->sessionID = zoe.session;
        // Listens to this handler only. A test that replaces game gets no close events from the
        // new one unless it registers again.
        game->on(CloseGameEvent::CLOSE_GAME, &player, [this](const CloseGameEvent& event) { closed = event; });
    }

    void connect() { game->connect("127.0.0.1", server.gamePort()); }
    // A failed assertion leaves only this helper, not the test that called it.
    void waitForBet() {
        ASSERT_TRUE(passUntil([&] { return game->isBetRequested; }));
    }
    void takeSeat() {
        connect();
        waitForBet();
    }
    /// Waits until the handler has detected the lost connection. It reconnects three seconds later.
    void waitForDisconnect() {
        // Log entries stay, so the total is compared: the second call waits for two entries. An
        // unexpected additional reconnect makes the numbers differ and the wait fail.
        ++disconnects;
        ASSERT_TRUE(passUntil([&] { return countLogged("attempting reconnect") == disconnects; }));
    }
    /// Takes a seat and loses the connection. The server receives the request to reconnect, but doesn't reply.
    void reconnectWithoutReply() {
        takeSeat();
        // The server has to be silent before the connections are cut, or it could answer the
        // request to reconnect.
        server.house()->tables.setSilent(true);
        server.house()->tables.disconnectAll();
        waitForDisconnect();
        time.pass(3);
        ASSERT_TRUE(passUntil([&] { return countReceived("IPReconnectReqV2") == 1; }));
    }
    /// Advances the time frame by frame, as on a device.
    void advance(double seconds) {
        constexpr double FRAME = 0.017;
        // Runs whole frames and may exceed the time by less than one: 9.9 seconds take 583 frames,
        // or 9.911 seconds.
        for (; seconds > 0; seconds -= FRAME) time.pass(FRAME);
    }
    /// Closes the dialog, with any answer.
    void closeDialog() { std::exchange(dialog, {}).onComplete(0); }

    // The log also holds the entries of earlier tests, so the search begins at the position where
    // this test started.
    size_t countLogged(std::string_view text) const {
        const std::string log = Logger::getLogs();
        size_t count = 0;
        for (size_t at = logStart; (at = log.find(text, at)) != log.npos; ++at) ++count;
        return count;
    }
    /// How often the server has received this message.
    size_t countReceived(const char* id) { return server.house()->tables.messages(id).size(); }
    static int openTable(localserver::LocalServer& server) {
        const localserver::BuyIn buyIn{.min = 100'00, .max = 1'000'00, .standard = 500'00};
        return server.house()->tables.open(std::make_unique<CoinTable>(1, buyIn));
    }
    void broadcast(const json::object& message) { server.house()->tables[table].broadcast(message); }
    // The chips in the player's account without those at a table: 4,000 of 5,000 while 1,000 are
    // on the seat.
    localserver::Chips balance() {
        const auto house = server.house();
        return zoe.balance;
    }

    TestTime time;
    // The order of these members matters. The player and the table are created through the server,
    // and the handler, declared later, is destroyed before it.
    localserver::LocalServer server{{.content = "/nowhere"}};
    localserver::Player& zoe = server.house()->players.add("Zoë", 5'000'00);
    const int table = openTable(server);

    std::shared_ptr<CoinHandler> game = make<CoinHandler>();
    EventDispatcher player;
    MessageDialog dialog;
    std::optional<CloseGameEvent> closed;
    size_t disconnects = 0;
    const size_t logStart = Logger::getLogs().size();
};

}  // namespace

TEST_F(GameHandlerTest, PlaysHandsAndLeaves) {
    takeSeat();
    EXPECT_EQ(game->userName, "Zoë");
    game->bet(30'00);
    waitForBet();
    EXPECT_EQ(game->balance, 1'030'00);
    game->bet(10'00);
    waitForBet();
    EXPECT_EQ(game->balance, 1'020'00);
    EXPECT_EQ(balance(), 4'000'00);

    // The arrival of another player must not replace the name that the handler keeps for its own.
    broadcast({{"ID", "IPPlayerSitDownReq"}, {"Name", "Max"}});
    EXPECT_TRUE(passUntil([&] { return countLogged("Unknown Message: JSONTrnPlayerSitDownReq") == 1; }));
    EXPECT_EQ(game->userName, "Zoë");

    game->playerLeaves();
    game->dispose();
    EXPECT_TRUE(passUntil([&] { return countReceived("IPDisconnect") == 1; }));
    // The 1,020 chips from the seat return to the 4,000 in the account.
    EXPECT_EQ(balance(), 5'020'00);
    EXPECT_EQ(countLogged("IPConnectGameReq"), 1);
    EXPECT_EQ(countLogged(zoe.session), 0);
}

// Cuts the connection at one step after another, from the first request to the bet, and expects
// the handler to get back to a bet request each time without closing the game.
TEST_F(GameHandlerTest, ReconnectsAtAnyStep) {
    for (const char* lastReceived :
         {"IPConnectGameReq", "IPClaimSeatReq", "IPGameJoinReq", "IPStandbyOff", "IPCoinBet"}) {
        SCOPED_TRACE(lastReceived);
        game->GID = std::to_string(openTable(server));
        // Messages of earlier rounds are still counted, so only an increase shows that this round
        // has reached the step.
        const size_t before = countReceived(lastReceived);
        connect();
        // The condition also plays: it bets when asked, as the last step would otherwise never be
        // reached.
        ASSERT_TRUE(passUntil([&] {
            if (countReceived(lastReceived) > before) return true;
            if (game->isBetRequested) game->bet(10'00);
            return false;
        }));
        server.house()->tables.disconnectAllDuringMessage();
        waitForDisconnect();
        game->isBetRequested = false;
        time.pass(3);
        waitForBet();

        game->playerLeaves();
        game->closeSocket();
        // The next round may begin only when the chips have left the old table. The account holds
        // 4,000 while the player is seated and at least 5,000 afterwards.
        ASSERT_TRUE(passUntil([&] { return balance() >= 5'000'00; }));
        game->isBetRequested = false;
    }
    // Only the last round places a bet, and the first toss of its new table is heads. A gain of
    // exactly 10 shows that the interrupted bet was counted once.
    EXPECT_EQ(balance(), 5'010'00);
    EXPECT_FALSE(closed);
}

TEST_F(GameHandlerTest, TakesTheSeatAfterAServerRestart) {
    server.house()->tables.setSilent(true);
    connect();
    ASSERT_TRUE(passUntil([&] { return countReceived("IPConnectGameReq") == 1; }));
    server.setTablesOpen(false);
    waitForDisconnect();
    time.pass(3);
    // The second loss is the failed attempt to reconnect while the tables are closed. The handler
    // must keep trying without a dialog.
    waitForDisconnect();
    EXPECT_EQ(dialog.text, "");

    server.setTablesOpen(true);
    server.house()->tables.setSilent(false);
    time.pass(3);
    waitForBet();
    EXPECT_THAT(dialog.text, HasSubstr("re-established"));
    closeDialog();
    EXPECT_FALSE(closed);
}

TEST_F(GameHandlerTest, ReconnectsToASilentServer) {
    takeSeat();
    time.pass(4);
    // The server's ping must be answered, and it also restarts the wait for the handler's own
    // ping. That one is therefore due 5 seconds after this message: 4 seconds below and then
    // 1.016.
    broadcast({{"ID", "IPPing"}, {"Time", "noon"}});
    ASSERT_TRUE(passUntil([&] { return countReceived("IPPingResponse") == 1; }));
    time.pass(4);
    EXPECT_EQ(countLogged("onInternetDelay"), 0);

    server.house()->tables.setSilent(true);
    // The ping is due after 5 seconds without messages, and is sent one frame late. The delays below count from then.
    time.pass(1.016);
    ASSERT_TRUE(passUntil([&] { return countReceived("IPPing") == 1; }));
    advance(9.9);
    EXPECT_EQ(countLogged("onInternetDelay"), 1);
    EXPECT_EQ(dialog.text, "");
    // The two calls run to 9.911 and 10.115 seconds, so the dialog must appear at about 10
    // seconds. The first delay has been logged before that without a dialog.
    advance(0.2);
    EXPECT_EQ(dialog.text, "INTERNET_DELAY");
    EXPECT_EQ(dialog.timeout, 0);

    waitForDisconnect();
    time.pass(3);
    ASSERT_TRUE(passUntil([&] { return countReceived("IPReconnectReqV2") == 1; }));
    EXPECT_EQ(dialog.text, "");
    // A request to reconnect that stays unanswered for 5 seconds brings up an error. The reply is
    // then passed in by hand, because the server is still silent.
    time.pass(5);
    EXPECT_EQ(dialog.title, "Oops");
    game->onMessage(JSONReconnectAck());
    EXPECT_EQ(dialog.text, "") << "the late reply closes the dialog";
    // The dialog that was closed by the reply must not end the game later through a timer that is
    // still running.
    time.pass(30);
    EXPECT_FALSE(closed);
}

TEST_F(GameHandlerTest, ReconnectsAgainAfterASuspension) {
    reconnectWithoutReply();
    // The app is suspended before the reply, and the server closes the connection.
    server.setTablesOpen(false);
    server.setTablesOpen(true);
    server.house()->tables.setSilent(false);
    game->isBetRequested = false;
    // All this time passes in one step, so the timeout for the reply is long over when the handler
    // runs again. It must notice the closed connection and reconnect instead of showing the error.
    time.pass(600);
    waitForDisconnect();
    EXPECT_EQ(dialog.text, "");
    time.pass(3);
    waitForBet();
}

TEST_F(GameHandlerTest, RejectsAnUntrustedServer) {
    server.setUntrusted(true);
    connect();
    waitForDisconnect();
    EXPECT_THAT(dialog.text, HasSubstr("We lost connection to your game."));
    // Nothing may be sent, not even the request to connect, before the certificate has been
    // accepted.
    EXPECT_TRUE(server.house()->tables.messages().empty());
    closeDialog();
    ASSERT_TRUE(closed);
    EXPECT_EQ(closed->gid, game->GID);
}

TEST_F(GameHandlerTest, KeepsTheServersLastMessageOpen) {
    takeSeat();
    broadcast({{"ID", "IPServerDown"}, {"Msg", "Good night"}});
    ASSERT_TRUE(passUntil([&] { return dialog.text == "Good night"; }));
    server.house()->tables.setSilent(true);
    // The silence would normally bring up the delay dialog after about 15 seconds, but the
    // server's message must stay. The 20 and 9 seconds remain within the 30 for which it is shown,
    // and the handler doesn't reconnect during them. The 7 seconds further down go past the 30 and
    // leave time for the reconnect.
    advance(20);
    server.house()->tables.disconnectAll();
    waitForDisconnect();
    advance(9);
    EXPECT_EQ(dialog.text, "Good night");
    EXPECT_EQ(countLogged("SocketClient.connectSocket"), 1);

    // The dialog was replaced by another one instead of being answered, so the table is still open.
    server.house()->tables.setSilent(false);
    game->isBetRequested = false;
    advance(7);
    waitForBet();
}

TEST_F(GameHandlerTest, KeepsTheReasonWhyAReconnectFailed) {
    reconnectWithoutReply();
    JSONCloseView notice;
    notice.Reason = "You were idle for too long";
    game->onMessage(notice);
    // Six seconds exceed the 5 after which an unanswered reconnect shows its own error. That error
    // must not replace the reason given by the server.
    time.pass(6);
    EXPECT_EQ(dialog.text, "You were idle for too long");
    closeDialog();
    ASSERT_TRUE(closed);
    // The notice has no ReasonCode, so its text alone must lead to the logout.
    EXPECT_EQ(closed->dlgType, CLT_LOGOUT);
}

TEST_F(GameHandlerTest, LeavesTheReconnectToTheGame) {
    game->choice = AfterLoss::END;
    takeSeat();
    server.house()->tables.disconnectAll();
    // With END the handler logs no attempt to reconnect, so waitForDisconnect can't be used here.
    // Its counter stays at 0 and fits the first real attempt further down.
    ASSERT_TRUE(passUntil([&] { return countLogged("BaseMessageHandler.onSocketClosed") == 1; }));
    time.pass(60);
    runPasses(10);
    EXPECT_EQ(countLogged("SocketClient.connectSocket"), 1);

    game->isBetRequested = false;
    connect();
    waitForBet();
    EXPECT_EQ(countReceived("IPConnectGameReq"), 2);

    // JOIN_AGAIN reconnects by itself but starts over with the request to connect. The counts
    // below tell it apart from a return to the seat, which sends IPReconnectReqV2.
    game->choice = AfterLoss::JOIN_AGAIN;
    game->isBetRequested = false;
    server.house()->tables.disconnectAll();
    waitForDisconnect();
    time.pass(3);
    waitForBet();
    EXPECT_EQ(countReceived("IPConnectGameReq"), 3);
    EXPECT_EQ(countReceived("IPReconnectReqV2"), 0);
}

TEST_F(GameHandlerTest, ShowsALastMessageAfterReconnecting) {
    // The new handler needs the table and the session again, since the fixture set them only on
    // the first one.
    game = make<ShortHandler>();
    game->GID = std::to_string(table);
    game->sessionID = zoe.session;
    takeSeat();
    server.house()->tables.disconnectAll();
    waitForDisconnect();
    time.pass(3);
    ASSERT_TRUE(passUntil([&] { return countReceived("IPGameStatusQuery") == 1; }));
    runPasses(10);
    EXPECT_EQ(dialog.text, "The line was lost.");
}

TEST_F(GameHandlerTest, StopsWhenDestroyed) {
    const auto leave = [&] {
        game->playerLeaves();
        game->dispose();
        game.reset();
    };
    takeSeat();
    server.setTablesOpen(false);
    leave();
    // Far longer than the three seconds before a reconnect. A timer that outlived the handler
    // would open a second connection or touch the destroyed object.
    time.pass(60);
    runPasses(10);
    time.pass(60);
    EXPECT_EQ(countLogged("SocketClient.connectSocket"), 1);
    EXPECT_EQ(dialog.text, "");

    // The table doesn't exist, and the game is destroyed by the listener that is told so.
    server.setTablesOpen(true);
    game = make<CoinHandler>();
    game->GID = "7";
    game->sessionID = zoe.session;
    // The handler is destroyed while it is calling this listener, so it must not use its own
    // members after the call returns. The passes at the end run whatever is still queued.
    game->on(PreloaderEvent::HIDE_PRELOADER, &player, leave);
    connect();
    EXPECT_TRUE(passUntil([&] { return !game; }));
    runPasses(10);
}

TEST_F(GameHandlerTest, ChangesServers) {
    takeSeat();
    game->isBetRequested = false;
    // Connecting again while connected counts as a loss. The handler returns to its seat after
    // three seconds, and the second call itself opens no socket: the total of 2 below is the first
    // connection and the reconnect.
    connect();
    waitForDisconnect();
    time.pass(3);
    waitForBet();
    EXPECT_EQ(countReceived("IPReconnectReqV2"), 1);

    broadcast({{"ID", "IPGamePlayerMoveReq"}, {"StrGD", "Table 2|..."}});
    ASSERT_TRUE(passUntil([&] { return game->playerMoveGD == "Table 2|..."; }));
    runPasses(10);
    // After a request to move, the handler must not connect by itself. The game does that, here
    // with the table and the session of another server.
    time.pass(60);
    EXPECT_EQ(countLogged("SocketClient.connectSocket"), 2);

    localserver::LocalServer other{{.content = "/nowhere"}};
    const auto& client = other.house()->players.add("Zoë", 500'00);
    game->GID = std::to_string(openTable(other));
    game->sessionID = client.session;
    game->isBetRequested = false;
    game->connect("127.0.0.1", other.gamePort());
    waitForBet();
}

TEST_F(GameHandlerTest, OpensTheCashierWithoutChips) {
    int visits = 0;
    ShellRequests::instance().on(ShellRequests::SHOW_CASHIER, &player, [&] { ++visits; });
    takeSeat();
    server.house()->tables.setSilent(true);
    game->sendRebuyInfoReq(0);
    EXPECT_EQ(visits, 0);
    // With this flag the same call opens the cashier instead of asking the server. The single
    // IPRebuyInfoReq counted below comes from the first call.
    game->usePlayersFullBalance = true;
    game->sendRebuyInfoReq(0);
    EXPECT_EQ(visits, 1);

    // Double quotes in the chat text become single ones. The chat also arrives after any earlier
    // message, so a second rebuy request would have been counted by then.
    game->sendBroadcastChat(R"({"money":"gone"})");
    ASSERT_TRUE(passUntil([&] { return countReceived("IPChat") == 1; }));
    EXPECT_EQ(server.house()->tables.messages().back(),
              (json::object{{"ID", "IPChat"}, {"Text", "{'money':'gone'}"}, {"Type", 8}}));
    EXPECT_EQ(countReceived("IPRebuyInfoReq"), 1);

    game->sendSiteConnectRequest("Zoë");
    ASSERT_TRUE(passUntil([&] { return countReceived("IPConnectSiteReqV3") == 1; }));
    EXPECT_EQ(server.house()->tables.messages().back().at("UserName"), "Zoë");
}

TEST_F(GameHandlerTest, ShowsServerMessages) {
    // A positive rank is shown as a place, a negative one as a round: -3 becomes "round 3". The
    // page still receives the rank with its sign.
    const json::object prize{{"amount", 1'234'00}, {"currency", "PLAY"}};
    // Some types appear twice because the text decides what follows: a failed claim closes the
    // table with "Taken", but not with the notice about a test account.
    const struct {
        json::object message;
        const char* text;
        double timeout;
        /// How the table is closed after the dialog, or null if it stays open.
        const char* close = nullptr;
    } notices[] = {
        {{{"ID", "IPAuthenticate"}, {"Text", "Who are you?"}}, "Who are you?", 30},
        {{{"ID", "IPConnectGameFail"}, {"Msg", "Closed"}}, "Closed", 30, CLT_NO_DIALOG},
        {{{"ID", "IPClaimSeatFail"}, {"Msg", "Taken"}, {"Seat", 0}}, "Taken", 15, CLT_NO_DIALOG},
        {{{"ID", "IPClaimSeatFail"}, {"Msg", "Player is a test account."}}, "Player is a test account.", 15},
        {{{"ID", "IPClaimSeatFailV2"}, {"Text", "Taken"}}, "Taken", 15, CLT_NO_DIALOG},
        {{{"ID", "IPWLClaimSeatFail"}, {"Msg", "Too late"}}, "Too late", 15},
        {{{"ID", "IPGameJoinFail"}, {"Msg", "Too few chips"}}, "Too few chips", 15, CLT_NO_DIALOG},
        {{{"ID", "IPReconnectFail"}, {"Text", "Your seat is gone"}}, "Your seat is gone", 10, CLT_NO_DIALOG},
        {{{"ID", "IPRebuyFail"}, {"Text", "No"}}, "No", 10},
        {{{"ID", "IPDialog"}, {"Msg", "Max is a fool"}}, "Max is a fool", 30},
        {{{"ID", "IPDialog"}, {"Msg", "Max was removed from the table"}},
         "Max was removed from the table",
         30,
         CLT_NO_DIALOG},
        {{{"ID", "IPCloseView"}, {"Reason", "Good night"}, {"ReasonCode", "null"}, {"TimeSpent", 7}},
         "Good night",
         30,
         CLT_NO_DIALOG},
        {{{"ID", "IPCloseView"}, {"Reason", "You were idle for too long"}, {"ReasonCode", "3"}, {"TimeSpent", 60.5}},
         "You were idle for too long",
         10,
         CLT_LOGOUT},
        {{{"ID", "IPServerDown"}, {"Msg", "Sorry"}}, "Sorry", 30, CLT_NO_DIALOG},
        {{{"ID", "IPTournPlayerStanding"}, {"TournamentID", 4}, {"Final", 1}, {"Rank", 2}, {"Score", prize}},
         "You've finished in 2 place. Your final score is 1,234",
         30,
         CLT_NO_DIALOG},
        {{{"ID", "IPTournPlayerStanding"}, {"TournamentID", 4}, {"Final", 1}, {"Rank", -3}, {"Score", prize}},
         "You've finished in round 3. Your final score is 1,234",
         30,
         CLT_NO_DIALOG},
    };
    std::string page;
    HostPage::setScript([&](const std::string& function, const json::array& arguments) {
        if (function != "console.log") page += function + serialize(arguments) + "\n";
    });
    game->dialogID = "COIN";
    takeSeat();
    for (const auto& [message, text, timeout, close] : notices) {
        SCOPED_TRACE(serialize(message));
        broadcast(message);
        ASSERT_TRUE(passUntil([&] { return !dialog.text.empty(); }));
        EXPECT_EQ(dialog.layer, "COIN");
        EXPECT_EQ(dialog.text, text);
        EXPECT_EQ(dialog.timeout, timeout);
        closeDialog();
        EXPECT_EQ(closed ? closed->dlgType : "", close ? close : "");
        // All notices go to the same seated handler, so the close event must be forgotten before
        // the next one is checked.
        closed.reset();
    }
    // The fraction of the 60.5 seconds is dropped.
    EXPECT_EQ(game->timeSpentAtSeat, 60);
    EXPECT_EQ(page,
              "PGBR.updateBalance[]\n"
              R"(navigateTo["/campaign/campaign/winner",{"tournament_id":"4","ranking":"2"}])"
              "\n"
              R"(navigateTo["/campaign/campaign/winner",{"tournament_id":"4","ranking":"-3"}])"
              "\n");
    // The script refers to the local variable page, so it has to be removed before the test ends.
    HostPage::setScript({});
}

}  // namespace connection
