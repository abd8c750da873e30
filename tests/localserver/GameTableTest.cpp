/*
 * Tests game tables through encrypted connections to a running `LocalServer`. Each message travels
 * as a frame of a length and JSON text, and a small client builds and reads these frames. The
 * server works while the test runs, so a test waits for a certain reply before it looks at
 * balances or lets simulated time pass. Besides the plain `GameTable`, a small card table shows
 * how a derived table uses seats, stakes, private messages and timers.
 */
#include "localserver/GameTable.h"

#include <gmock/gmock.h>

#include <boost/asio.hpp>
#include <boost/asio/ssl.hpp>

#include "localserver/LocalServer.h"

namespace localserver {

namespace {

namespace asio = boost::asio;
using boost::json::object;
using testing::HasSubstr;

// A frame is `#`, the length of the text in bytes with seven digits, and the text, so `{}` becomes
// `#0000002{}`. The text has to be shorter than ten million bytes, or the count of leading zeros
// would fall below zero.
std::string frame(const object& message) {
    const std::string text = serialize(message);
    const std::string length = std::to_string(text.size());
    return "#" + std::string(7 - length.size(), '0') + length + text;
}

/// A minimal client for game tables, independent of the app's own connection code.
class App {
public:
    // Throws if the connection is refused or the certificate isn't accepted for `host`, which the
    // tests of failures rely on. The server has to exist already, since its certificate is read
    // from the default folder.
    App(const LocalServer& server, const std::string& host = "127.0.0.1") {
        trust.load_verify_file(LocalServer::Options().folder / "certificate.pem");
        line.set_verify_mode(asio::ssl::verify_peer);
        line.set_verify_callback(asio::ssl::host_name_verification(host));
        line.next_layer().connect({asio::ip::address_v4::loopback(), uint16_t(server.gamePort())});
        line.handshake(asio::ssl::stream_base::client);
    }

    void write(std::string_view text) { asio::write(line, asio::buffer(text)); }
    void send(const object& message) { write(frame(message)); }

    // Blocks until a whole frame has arrived and throws once the connection is closed. The header
    // always has 8 bytes, and the digits after the first one tell how much to read next.
    object receive() {
        const auto read = [this](size_t size) {
            std::string text(size, ' ');
            asio::read(line, asio::buffer(text));
            return text;
        };
        const std::string header = read(8);
        EXPECT_EQ(header[0], '#');
        return boost::json::parse(read(std::stoul(header.substr(1)))).as_object();
    }

    /// Skips messages until the next one with this id.
    object receive(const char* id) {
        // Skipped messages are lost, so tests have to ask for messages in the order in which they
        // arrive.
        for (;;)
            if (const object message = receive(); message.at("ID") == id) return message;
    }

    bool isClosed() {
        try {
            // Reads on until the connection ends, because messages may still arrive before that.
            // It returns only when the server closes the connection.
            for (;;) receive();
        } catch (const boost::system::system_error&) {
            return true;
        }
    }

private:
    // The stream refers to both the context and the trust settings, so it has to be declared after
    // them.
    asio::io_context context;
    asio::ssl::context trust{asio::ssl::context::tls_client};
    asio::ssl::stream<asio::ip::tcp::socket> line{context, trust};
};

/// A table for several players with one seat each. All of them see seat reservations. Each gets a card that the others
/// don't see, and loses the seat if the card isn't played within 20 seconds.
struct CardTable : GameTable {
    using GameTable::GameTable;

    // An empty text allows the seat, and any other text is the reason for the refusal.
    std::string_view refusal(const Player& player, int) const override {
        return seatOf(player) < 0 ? "" : "You have a seat already.";
    }
    void onSeatChanged(int seat) override {
        const Player* const player = seats[size_t(seat)].player;
        // A player who has just sat down is left out of the broadcast. For an open seat `player`
        // is null and there is nobody to leave out.
        broadcast({{"ID", player ? "IPSeatReserved" : "IPSeatOpen"}, {"Seat", seat}}, player);
    }
    void onReady(Client&, int seat) override {
        stake(seat, 100'00);
        // The others only learn that a card was dealt, with -1 in place of its value. The player
        // is left out here and gets the real card from the next line.
        broadcast({{"ID", "IPDealCards"}, {"Card", -1}}, seats[size_t(seat)].player);
        sendToSeat(seat, {{"ID", "IPDealCards"}, {"Card", 12}});
        house->after(20, this, [this, seat] { standUp(seat); });
    }
    // Gives back the stake from `onReady`, so that the player leaves with all the chips brought to
    // the table.
    void onLeave(int seat) override { pay(seat, 100'00); }
};

struct GameTableTest : testing::Test {
    int open(int seats, BuyIn buyIn) { return server.house()->tables.open(std::make_unique<GameTable>(seats, buyIn)); }

    object enter(int table, const Player& player) const {
        return {{"ID", "IPConnectGameReq"}, {"GID", table}, {"SessionID", player.session}};
    }
    object reconnectRequest(int table, const Player& player) const {
        return {{"ID", "IPReconnectReqV2"}, {"GID", table}, {"SessionID", player.session}};
    }

    Chips balance(const Player& player) {
        // Keeps the result of `house()` until the balance is copied, as the server handles
        // messages for the same player meanwhile.
        const auto house = server.house();
        return player.balance;
    }

    void takeSeat(App& app, int table, const Player& player, int seat, Chips amount) {
        // Sends all three requests without waiting, so their replies are still unread when this
        // returns.
        app.send(enter(table, player));
        app.send({{"ID", "IPClaimSeatReq"}, {"Seat", seat}});
        app.send({{"ID", "IPGameJoinReq"}, {"Seat", seat}, {"Amount", toJson(amount)}});
    }

    LocalServer server{{.content = "/nowhere"}};
    Player& zoe = server.house()->players.add("Zoë", 5'000'00);
    Player& max = server.house()->players.add("Max", 10'00);
    const object ping{{"ID", "IPPing"}, {"Time", "1"}};
};

TEST_F(GameTableTest, SeatsPlayersWithTheirChips) {
    const int table = open(2, {.min = 100'00, .max = 1'000'00, .standard = 500'00});
    // The two names check that the certificate is valid for the address as well as for
    // `localhost`.
    App first(server), second(server, "localhost");
    takeSeat(first, table, zoe, 1, 300'00);
    EXPECT_EQ(first.receive(), (object{{"ID", "IPConnectGameAck"}, {"ServerPID", "1"}, {"ProxyPID", "1"}}));
    EXPECT_EQ(first.receive().at("ID"), "IPGSBegin");
    EXPECT_EQ(first.receive().at("ID"), "IPGSEnd");
    const object claimed = first.receive();
    EXPECT_EQ(claimed.at("ID"), "IPClaimSeatAckV2");
    EXPECT_EQ(claimed.at("MaxChips"), toJson(1'000'00));
    EXPECT_EQ(first.receive(), (object{{"ID", "IPGameJoinAck"}, {"Seat", 1}}));
    const object entered = first.receive();
    EXPECT_EQ(entered.at("Name"), "Zoë");
    EXPECT_EQ(entered.at("Balance"), toJson(300'00));
    EXPECT_EQ(balance(zoe), 4'700'00);

    second.send(enter(table, max));
    // Seat 1 is taken, which gives one refusal. Seat 0 is free, but 10 chips are less than the
    // minimum of 100, which gives the other.
    second.send({{"ID", "IPClaimSeatReq"}, {"Seat", 1}});
    EXPECT_THAT(std::string(second.receive("IPClaimSeatFailV2").at("Text").as_string()), HasSubstr("faster"));
    second.send({{"ID", "IPClaimSeatReq"}, {"Seat", 0}});
    EXPECT_THAT(std::string(second.receive("IPClaimSeatFailV2").at("Text").as_string()), HasSubstr("enough chips"));

    // Simulates winnings of 50. On leaving, the 300 + 50 chips at the seat are added to the 4,700
    // left in the balance.
    server.house()->tables[table].chips(1) += 50'00;
    first.send({{"ID", "IPPlayerLeave"}, {"Seat", 1}});
    // Once the other player hears of the departure, the server has handled the request and the
    // balance can be compared.
    EXPECT_EQ(second.receive("IPPlayerLeave").at("User"), "Zoë");
    EXPECT_EQ(balance(zoe), 5'050'00);
}

TEST_F(GameTableTest, KeepsTheSeatAfterALostConnection) {
    const int table = open(1, {});
    App app(server);
    takeSeat(app, table, zoe, 0, 0);
    EXPECT_EQ(app.receive("IPPlayerEnter").at("Balance"), toJson(5'000'00))
        << "without buy-in limits the whole balance is used";
    server.house()->tables.disconnectAll();
    EXPECT_TRUE(app.isClosed());

    App again(server), onNewPhone(server), other(server), unknown(server);
    // Both connections belong to the same player, and the second one takes the seat over from the
    // first.
    for (App* const each : {&again, &onNewPhone}) {
        each->send(reconnectRequest(table, zoe));
        each->receive("IPReconnectAck");
    }
    EXPECT_TRUE(again.isClosed()) << "the old phone could still give up the seat";
    // This player never had a seat at the table, so there is nothing to reconnect to.
    other.send(reconnectRequest(table, max));
    EXPECT_THAT(std::string(other.receive("IPReconnectFail").at("Text").as_string()), HasSubstr("re-established"));
    unknown.send(enter(table, {.session = "guessed"}));
    unknown.receive("IPConnectGameFail");
}

TEST_F(GameTableTest, RefundsTheChipsOfACrashedApp) {
    const int table = open(1, {.min = 10'00, .max = 100'00, .standard = 50'00});
    App first(server), second(server);
    takeSeat(first, table, max, 0, 10'00);
    // Makes sure that the first buy-in is done before the second app asks for the same seat.
    first.receive("IPPlayerEnter");
    takeSeat(second, table, max, 0, 10'00);
    // The 10 chips of the first buy-in have to be back in the balance by now, as otherwise the
    // player could bring nothing. The limit of 100 doesn't show, because the balance is lower.
    EXPECT_EQ(second.receive("IPClaimSeatAckV2").at("MaxChips"), toJson(10'00));
    EXPECT_EQ(second.receive("IPPlayerEnter").at("Balance"), toJson(10'00));
    EXPECT_EQ(balance(max), 0);
}

TEST_F(GameTableTest, SendsPrivateMessagesAndTimesOut) {
    const int table = server.house()->tables.open(
        std::make_unique<CardTable>(2, BuyIn{.min = 100'00, .max = 1'000'00, .standard = 500'00}), 0, 7);
    EXPECT_EQ(table, 7);
    EXPECT_EQ(open(1, {}), 1001) << "an explicit table number doesn't affect the automatic ones";
    App player(server), watcher(server);
    watcher.send(enter(table, max));
    // The watcher has to be at the table before the seat is taken, or it would miss the
    // reservation.
    watcher.receive("IPGSEnd");
    takeSeat(player, table, zoe, 1, 500'00);
    EXPECT_EQ(watcher.receive("IPSeatReserved").at("Seat"), 1);
    player.receive("IPPlayerEnter");
    player.send({{"ID", "IPClaimSeatReq"}, {"Seat", 0}});
    player.receive("IPClaimSeatFailV2");

    // The message names seat 0, but the player sits at seat 1 and still gets the card, so the
    // player's own seat counts.
    player.send({{"ID", "IPStandbyOff"}, {"Seat", 0}});
    EXPECT_EQ(player.receive("IPDealCards").at("Card"), 12);
    EXPECT_EQ(watcher.receive("IPDealCards").at("Card"), -1);
    // One second before the 20 of the timer, the 500 chips are still at the table. The card has
    // been received by now, so the timer is running.
    server.pass(19);
    EXPECT_EQ(balance(zoe), 4'500'00);
    server.pass(1);
    EXPECT_EQ(balance(zoe), 5'000'00) << "chips on the table are returned to the player";
    EXPECT_EQ(watcher.receive("IPPlayerLeave").at("Seat"), 1);
    watcher.receive("IPSeatOpen");
}

TEST_F(GameTableTest, SimulatesFailures) {
    App app(server);
    app.send(ping);
    EXPECT_EQ(app.receive(), (object{{"ID", "IPPingResponse"}, {"Data", "1"}}));

    server.house()->tables.setSilent(true);
    app.send(ping);
    while (server.house()->tables.messages().size() < 2) std::this_thread::yield();
    server.house()->tables.setSilent(false);
    app.send({{"ID", "IPPing"}, {"Time", "later"}});
    // The ping from the silent period is never answered, or its "1" would arrive first. The loop
    // above waits until that ping has been recorded, since it could otherwise be handled after the
    // silence ends.
    EXPECT_EQ(app.receive().at("Data"), "later");

    server.house()->tables.disconnectAllDuringMessage();
    EXPECT_TRUE(app.isClosed());

    server.setUntrusted(true);
    EXPECT_THROW(App{server}, boost::system::system_error);
    server.setUntrusted(false);
    server.setTablesOpen(false);
    EXPECT_THROW(App{server}, boost::system::system_error);
    server.setTablesOpen(true);
    // The constructor throws if it can't connect, so reaching `send` shows that the tables are
    // open again.
    App(server).send(ping);
}

TEST_F(GameTableTest, ClosesConnectionsWithInvalidData) {
    App good(server);
    const std::string garbage(1'000'000, 'x');
    // The texts break different rules: no `#`, a length far beyond the text, a negative length, no
    // ID, JSON that isn't an object, very deep nesting, a missing field, a field of the wrong
    // type, and a seat request before entering a table.
    const std::string texts[] = {
        garbage,
        "#9999999" + garbage,
        "#-000001" + garbage,
        "#0000002{}",
        "#0000004null",
        "#1000000" + std::string(1'000'000, '['),
        frame({{"ID", "IPPing"}}),
        frame({{"ID", "IPConnectGameReq"}, {"SessionID", zoe.session}, {"GID", "many"}}),
        frame({{"ID", "IPStandbyOff"}, {"Seat", 0}}),
    };
    for (const std::string& text : texts) {
        App bad(server);
        try {
            bad.write(text);
        } catch (const boost::system::system_error&) {
            // The server has closed the connection before all of the text was sent.
        }
        EXPECT_TRUE(bad.isClosed()) << text.substr(0, 40);
        // One client's bad data must not disturb a connection that was opened earlier.
        good.send(ping);
        good.receive("IPPingResponse");
    }
}

TEST_F(GameTableTest, ReadsAFrameInPieces) {
    App app(server);
    const std::string twice = frame({{"ID", "IPPing"}, {"Time", "1"}}) + frame({{"ID", "IPPing"}, {"Time", "2"}});
    // Writes single bytes first and then two frames at once, so the server can't rely on a read
    // ending where a frame ends.
    for (const char& letter : twice) app.write({&letter, 1});
    app.write(twice);
    for (const char* time : {"1", "2", "1", "2"}) EXPECT_EQ(app.receive().at("Data"), time);
}

}  // namespace

}  // namespace localserver
