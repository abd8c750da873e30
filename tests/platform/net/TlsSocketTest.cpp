#include "platform/net/TlsSocket.h"

#include <gmock/gmock.h>

#include "platform/net/Network.h"
#include "platform/net/Trust.h"
#include "tests/TestServer.h"

namespace platform {

namespace {

/// Records a socket's events, one word for each.
struct Diary : Owner {
    explicit Diary(TlsSocket& socket) {
        socket.on(TlsSocket::READY, this, [this] { text += "ready "; });
        socket.on(TlsSocket::DATA, this, [this, &socket] {
            const auto bytes = socket.readAll();
            received.append(bytes.begin(), bytes.end());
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
    }

    const Certificate certificate;
    TlsSocket socket;
    Diary diary{socket};
};

TEST_F(TlsSocketTest, QueuesWhatTheLineDoesNotTake) {
    std::atomic<bool> mayRead = false;
    std::string last;
    std::optional<TestServer> server(
        std::in_place,
        [&](Line& line) {
            mayRead.wait(false);
            for (std::string bytes; !(bytes = line.read()).empty(); last = bytes) line.send(bytes);
        },
        &certificate);
    EXPECT_FALSE(socket.write("too early"));
    socket.connect("127.0.0.1", server->port());
    EXPECT_TRUE(isNetworkBusy());
    ASSERT_TRUE(passUntil([&] { return socket.isConnected(); }));
    EXPECT_FALSE(isNetworkBusy());

    std::string sent;
    for (int number = 0; number < 12'000; ++number) {
        const std::string message = "message " + std::to_string(number) + std::string(1000, '.');
        EXPECT_TRUE(socket.write(message));
        sent += message;
    }
    makePasses(10);
    mayRead = true;
    mayRead.notify_all();
    EXPECT_TRUE(passUntil([&] { return diary.received.size() >= sent.size(); }));
    EXPECT_TRUE(diary.received == sent);

    socket.write("farewell");
    socket.close();
    socket.close();
    EXPECT_FALSE(socket.isConnected());
    EXPECT_FALSE(diary.hasClosed());
    EXPECT_TRUE(passUntil([] { return !isNetworkBusy(); }));
    EXPECT_EQ(diary.text, "ready data closed ");
    server.reset();
    EXPECT_EQ(last, "farewell");
}

TEST_F(TlsSocketTest, TellsHowAConnectionEnds) {
    const Certificate unknown;
    const struct {
        const char* name;
        const char* story;
        const Certificate* certificate;
        std::function<void(Line&)> serve;
    } servers[] = {
        {"says goodbye", "ready data closed ", &certificate, [](Line& line) { line.send("bye"); }},
        {"breaks off", "ready data ioError closed ", &certificate,
         [](Line& line) {
             line.send("bye");
             line.read();
             line.reset();
         }},
        {"is an impostor", "securityError closed ", &unknown, [](Line&) {}},
        {"speaks no TLS", "ioError closed ", nullptr, [](Line& line) { line.send("hello there\r\n"); }},
        {"hangs up at once", "ioError closed ", nullptr, [](Line&) {}},
        {"hangs up when greeted", "ioError closed ", nullptr, [](Line& line) { line.read(); }},
        {"breaks off when greeted", "ioError closed ", nullptr,
         [](Line& line) {
             line.read();
             line.reset();
         }},
    };
    for (const auto& [name, story, proof, serve] : servers) {
        SCOPED_TRACE(name);
        const TestServer server(serve, proof);
        diary.text.clear();
        diary.received.clear();
        socket.connect("127.0.0.1", server.port());
        EXPECT_TRUE(passUntil([&] {
            if (diary.received == "bye") socket.write("ping");
            return diary.hasClosed();
        }));
        EXPECT_EQ(diary.text, story);
    }
    for (const auto& [host, port] : {std::pair("127.0.0.1", 1), {"", 443}, {"127.0.0.1", 99999}, {"::1", 1}}) {
        diary.text.clear();
        socket.connect(host, port);
        EXPECT_TRUE(passUntil([&] { return diary.hasClosed(); }));
        EXPECT_EQ(diary.text, "ioError closed ") << host << port;
    }
}

TEST_F(TlsSocketTest, ConnectsAnew) {
    const TestServer server(
        [](Line& line) {
            while (!line.read().empty()) continue;
        },
        &certificate);
    socket.connect("127.0.0.1", server.port());
    ASSERT_TRUE(passUntil([&] { return socket.isConnected(); }));
    socket.connect("127.0.0.1", server.port());
    ASSERT_TRUE(passUntil([&] { return socket.isConnected(); }));
    EXPECT_EQ(diary.text, "ready closed ready ");

    // Reconnecting in the CLOSED listener must open exactly one new connection.
    EventDispatcher handler;
    socket.on(TlsSocket::CLOSED, &handler, [&] { socket.connect("127.0.0.1", server.port()); });
    socket.connect("127.0.0.1", server.port());
    EXPECT_TRUE(passUntil([&] { return socket.isConnected(); }));
    makePasses(10);
    EXPECT_EQ(diary.text, "ready closed ready closed ready ");

    auto dropped = make<TlsSocket>();
    dropped->on(TlsSocket::READY, &handler, [&] { dropped->close(); });
    dropped->on(TlsSocket::CLOSED, &handler, [&] { dropped.reset(); });
    dropped->connect("127.0.0.1", server.port());
    EXPECT_TRUE(passUntil([&] { return !dropped; }));
}

}  // namespace

}  // namespace platform
