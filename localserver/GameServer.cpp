/*
 * Carries JSON messages between apps and tables over TLS. For each connection, `serve` runs a
 * coroutine that reads frame after frame and passes the parsed objects to the listener, until the
 * connection ends or a message is invalid. Outgoing messages take another path: `TlsClient` queues
 * them on the connection's executor and writes them one at a time. Shared pointers in the
 * coroutine and in the pending handlers keep the client alive.
 */
#include "localserver/GameServer.h"

#include <boost/asio.hpp>
#include <boost/asio/ssl.hpp>
#include <charconv>

#include "localserver/Certificate.h"

namespace localserver {

namespace {

using boost::json::object;

constexpr size_t HEADER = 8;
constexpr size_t MAX_MESSAGE_SIZE = 1'000'000;

std::string frame(const object& message) {
    const std::string text = serialize(message);
    const std::string length = std::to_string(text.size());
    // An object of 18 bytes gets five zeros before its length: "#0000018". The size may have at
    // most seven digits, because the number of zeros is unsigned.
    return "#" + std::string(HEADER - 1 - length.size(), '0') + length + text;
}

size_t readLength(std::string_view header) {
    size_t length = 0;
    const char* const end = header.data() + header.size();
    const auto [rest, error] = std::from_chars(header.data() + 1, end, length);
    // `rest` must reach the end, so a header with anything but digits after "#" is refused. The
    // limit is checked before the caller resizes its buffer to this length.
    if (header[0] != '#' || rest != end || length > MAX_MESSAGE_SIZE)
        throw std::runtime_error("invalid message header " + serialize(boost::json::value(header)));
    return length;
}

object parse(std::string_view text) {
    boost::system::error_code error;
    const boost::json::value value = boost::json::parse(text, error);
    if (error || !value.is_object() || !value.as_object().contains("ID"))
        throw std::runtime_error("a message of " + std::to_string(text.size()) + " bytes isn't JSON with an ID");
    return value.as_object();
}

// Turns exceptions of the listener into a `runtime_error` with the message's ID. `serve` would
// otherwise take a `system_error` from the listener for a closed connection and not log it.
void deliver(const GameServer::Listener& listener, Client& client, const object& message) try {
    listener.onMessage(client, message);
} catch (const std::exception& error) {
    throw std::runtime_error(serialize(message.at("ID")) + " failed: " + error.what());
}

class TlsClient : public Client, public std::enable_shared_from_this<TlsClient> {
public:
    TlsClient(TcpListener::Connection connection, asio::ssl::context& certificate)
        : connection(std::move(connection)), stream(*this->connection, certificate) {}

    void send(object message) override { post(frame(message), false); }
    void disconnect() override { post({}, true); }
    void disconnectDuring(object message) override {
        const std::string text = frame(message);
        // The header promises the full length, but the connection closes after half of the frame:
        // 13 of 26 bytes for an object of 18.
        post(text.substr(0, text.size() / 2), true);
    }

    asio::awaitable<void> readMessages(const GameServer::Listener& listener) {
        co_await stream.async_handshake(asio::ssl::stream_base::server, asio::use_awaitable);
        for (std::string text;;) {
            text.resize(HEADER);
            co_await asio::async_read(stream, asio::buffer(text), asio::use_awaitable);
            text.resize(readLength(text));
            co_await asio::async_read(stream, asio::buffer(text), asio::use_awaitable);
            deliver(listener, *this, parse(text));
        }
    }

private:
    /// Thread-safe: the socket is used only on the servers' thread.
    void post(std::string text, bool isLast) {
        asio::post(connection->get_executor(), [self = shared_from_this(), text = std::move(text), isLast] {
            self->waiting.push_back({text, isLast});
            // The text that is being written stays at the front, so a size of 1 means that no
            // write is running. A TLS stream must not have two writes at once.
            if (self->waiting.size() == 1) self->write();
        });
    }

    void write() {
        const auto& [text, isLast] = waiting.front();
        asio::async_write(stream, asio::buffer(text), [self = shared_from_this()](const auto& error, size_t) {
            // The entry stays in the queue here, so the size doesn't return to 1 and no later text
            // is written. That makes a second `disconnect` harmless.
            if (error || self->waiting.front().isLast) return self->connection->close();
            self->waiting.pop_front();
            if (!self->waiting.empty()) self->write();
        });
    }

    struct Text {
        std::string bytes;
        bool isLast;
    };

    const TcpListener::Connection connection;
    // Refers to the socket in `connection`, which therefore has to be declared first.
    asio::ssl::stream<asio::ip::tcp::socket&> stream;
    std::deque<Text> waiting;
};

asio::awaitable<void> serve(std::shared_ptr<TlsClient> client, const GameServer::Listener& listener) {
    try {
        co_await client->readMessages(listener);
    } catch (const boost::system::system_error&) {
        // The connection was closed.
    } catch (const std::exception& error) {
        std::clog << "The local server closes a connection to a table: " << error.what() << std::endl;
    }
    client->disconnect();
    // Also called when the handshake has failed; the client's player and table may still be null
    // then.
    listener.onDisconnect(*client);
}

}  // namespace

GameServer::GameServer(asio::io_context& context, int port, const std::filesystem::path& folder, Listener listener)
    : tcpListener(context, port,
                  [this, &context](TcpListener::Connection connection) {
                      // Reads `isUntrusted` for each new connection, so a change doesn't affect
                      // existing ones. The certificates and the listener are initialised after
                      // `tcpListener`, so this lambda must not run before the constructor has
                      // finished.
                      auto client = std::make_shared<TlsClient>(std::move(connection),
                                                                isUntrusted ? untrustedCertificate : certificate);
                      asio::co_spawn(context, serve(std::move(client), this->listener), asio::detached);
                  }),
      certificate(tlsContext(folder)),
      untrustedCertificate(tlsContext(folder / "stranger")),
      listener(std::move(listener)) {}

}  // namespace localserver
