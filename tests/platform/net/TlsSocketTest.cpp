/*
 * Checks an encrypted socket against servers that echo, stay silent, break off or show a wrong
 * certificate. An EventLog turns the socket's events into a line of words, and the tests turn the
 * loop until a state is reached and compare that line, which fixes the events and their order. The
 * fixture makes its own certificate trusted before a test connects. The same socket is connected
 * repeatedly, so it must be usable again after each kind of ending.
 */
#include "platform/net/TlsSocket.h"

#include <gmock/gmock.h>

#include "platform/net/Network.h"
#include "platform/net/Trust.h"
#include "tests/TestServer.h"

namespace platform {

namespace {

/// Records a socket's events, one word for each.
struct EventLog : Owner {
    explicit EventLog(TlsSocket& socket) {
        socket.on(TlsSocket::READY, this, [this] { text += "ready "; });
        socket.on(TlsSocket::DATA, this, [this, &socket] {
            const auto bytes = socket.readAll();
            received.append(bytes.begin(), bytes.end());
            // How many DATA events arrive depends on how the network splits the bytes. Events in a
            // row are noted once, so the text stays the same from run to run.
            if (!text.ends_with("data ")) text += "data ";
        });
        socket.on(TlsSocket::CLOSED, this, [this] { text += "closed "; });
        const auto noteError = [this](const SocketError& error) {
            EXPECT_FALSE(error.text.empty());
            text += error.kind + " ";
        };
        socket.on(TlsSocket::IO_ERROR, this, noteError);
        socket.on(TlsSocket::SECURITY_ERROR, this, noteError);
    }

    bool hasClosed() const { return text.ends_with("closed "); }

    std::string text, received;
};

struct TlsSocketTest : testing::Test {
    TlsSocketTest() {
        const auto file = certificate.save(testing::TempDir() + std::to_string(getpid()) + ".pem");
        EXPECT_TRUE(trustCertificate(file));
        std::filesystem::remove(file);
        // The socket must ignore the proxy: it is for HTTP requests only.
        setenv("https_proxy", "http://127.0.0.1:1", 1);
        // An exception for the local address would bypass the proxy and leave the test without
        // effect.
        unsetenv("no_proxy");
    }

    const Certificate certificate;
    // Must come before the log, which registers its listeners on the socket when it is created.
    TlsSocket socket;
    EventLog log{socket};
};

TEST_F(TlsSocketTest, QueuesUnsentData) {
    std::atomic<bool> mayRead = false;
    std::string last;
    std::optional<TestServer> server(
        std::in_place,
        [&](TestConnection& peer) {
            // Nothing is read until the test allows it, so the data must pile up on the client's
            // side.
            mayRead.wait(false);
            for (std::string bytes; !(bytes = peer.read()).empty(); last = bytes) peer.send(bytes);
        },
        &certificate);
    // Without a connection, write() refuses the data instead of keeping them for later.
    EXPECT_FALSE(socket.write("too early"));
    socket.connect("127.0.0.1", server->port());
    EXPECT_TRUE(isNetworkBusy());
    ASSERT_TRUE(passUntil([&] { return socket.isConnected(); }));
    EXPECT_FALSE(isNetworkBusy());

    std::string sent;
    // About 12 MB in all. Each write must be accepted although the server isn't reading, and the
    // order must be kept.
    for (int number = 0; number < 12'000; ++number) {
        const std::string message = "message " + std::to_string(number) + std::string(1000, '.');
        EXPECT_TRUE(socket.write(message));
        sent += message;
    }
    runPasses(10);
    mayRead = true;
    mayRead.notify_all();
    EXPECT_TRUE(passUntil([&] { return log.received.size() >= sent.size(); }));
    // Compared outside of EXPECT_EQ, which would print both strings of 12 MB on a failure.
    EXPECT_TRUE(log.received == sent);

    socket.write("farewell");
    // Closing must still deliver the data written just before. The second call must not add
    // another "closed", and the event comes later, not within close().
    socket.close();
    socket.close();
    EXPECT_FALSE(socket.isConnected());
    EXPECT_FALSE(log.hasClosed());
    EXPECT_TRUE(passUntil([] { return !isNetworkBusy(); }));
    EXPECT_EQ(log.text, "ready data closed ");
    // Ends the server before its last data are read here, because its function writes that
    // variable.
    server.reset();
    EXPECT_EQ(last, "farewell");
}

TEST_F(TlsSocketTest, ReportsHowAConnectionEnds) {
    const Certificate unknown;
    const struct {
        const char* name;
        const char* events;
        const Certificate* certificate;
        std::function<void(TestConnection&)> serve;
    } servers[] = {
        {"says goodbye", "ready data closed ", &certificate, [](TestConnection& peer) { peer.send("bye"); }},
        {"breaks off", "ready data ioError closed ", &certificate,
         [](TestConnection& peer) {
             peer.send("bye");
             // Waits for the "ping" that the test sends once it has received "bye". Without this,
             // the reset could overtake the data and "data" would be missing from the events.
             peer.read();
             peer.reset();
         }},
        {"is an impostor", "securityError closed ", &unknown, [](TestConnection&) {}},
        {"speaks no TLS", "ioError closed ", nullptr, [](TestConnection& peer) { peer.send("hello there\r\n"); }},
        {"hangs up at once", "ioError closed ", nullptr, [](TestConnection&) {}},
        {"hangs up when greeted", "ioError closed ", nullptr, [](TestConnection& peer) { peer.read(); }},
        {"breaks off when greeted", "ioError closed ", nullptr,
         [](TestConnection& peer) {
             peer.read();
             peer.reset();
         }},
    };
    for (const auto& [name, events, proof, serve] : servers) {
        SCOPED_TRACE(name);
        const TestServer server(serve, proof);
        log.text.clear();
        log.received.clear();
        socket.connect("127.0.0.1", server.port());
        EXPECT_TRUE(passUntil([&] {
            // Checked after each pass, so "ping" may be sent repeatedly. The result is ignored,
            // because the connection may have ended already.
            if (log.received == "bye") socket.write("ping");
            return log.hasClosed();
        }));
        EXPECT_EQ(log.text, events);
    }
    // A port without a server, an empty host, a port above the maximum of 65535, and an IPv6
    // address. Each must end with the same two events as a broken connection. The first pair sets
    // the type for the others.
    for (const auto& [host, port] : {std::pair("127.0.0.1", 1), {"", 443}, {"127.0.0.1", 99999}, {"::1", 1}}) {
        log.text.clear();
        socket.connect(host, port);
        EXPECT_TRUE(passUntil([&] { return log.hasClosed(); }));
        EXPECT_EQ(log.text, "ioError closed ") << host << port;
    }
}

TEST_F(TlsSocketTest, Reconnects) {
    const TestServer server(
        [](TestConnection& peer) {
            while (!peer.read().empty()) continue;
        },
        &certificate);
    socket.connect("127.0.0.1", server.port());
    ASSERT_TRUE(passUntil([&] { return socket.isConnected(); }));
    // Connecting while connected ends the old connection first, which is why "closed" stands
    // between the two "ready".
    socket.connect("127.0.0.1", server.port());
    ASSERT_TRUE(passUntil([&] { return socket.isConnected(); }));
    EXPECT_EQ(log.text, "ready closed ready ");

    // Reconnecting in the CLOSED listener must open exactly one new connection.
    EventDispatcher handler;
    socket.on(TlsSocket::CLOSED, &handler, [&] { socket.connect("127.0.0.1", server.port()); });
    // Ending the old connection calls the listener, which calls connect() within this connect().
    // The two calls must lead to one new connection, so the text grows by a single "closed ready".
    // The extra passes give a surplus connection time to show up.
    socket.connect("127.0.0.1", server.port());
    EXPECT_TRUE(passUntil([&] { return socket.isConnected(); }));
    runPasses(10);
    EXPECT_EQ(log.text, "ready closed ready closed ready ");

    auto dropped = make<TlsSocket>();
    // The socket is closed in its first event and destroyed in its last, each time by a listener
    // that it is just calling.
    dropped->on(TlsSocket::READY, &handler, [&] { dropped->close(); });
    dropped->on(TlsSocket::CLOSED, &handler, [&] { dropped.reset(); });
    dropped->connect("127.0.0.1", server.port());
    EXPECT_TRUE(passUntil([&] { return !dropped; }));
}

}  // namespace

}  // namespace platform
