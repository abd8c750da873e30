#include "localserver/MailServer.h"

#include <boost/asio.hpp>
#include <boost/asio/ssl.hpp>

#include "localserver/Certificate.h"

namespace localserver {

namespace {

/// Base64-encoded, as sent by AUTH LOGIN.
constexpr std::string_view LOGIN = "bG9jYWwtYXBw", PASSWORD = "bG9jYWwtbWFpbA==";
constexpr size_t MAX_MAIL_SIZE = 64 << 20;

/// One side of a line-based protocol.
template <class Stream>
struct LineStream {
    Stream& stream;
    std::string received = {};

    asio::awaitable<void> writeLine(std::string text) {
        text += "\r\n";
        co_await asio::async_write(stream, asio::buffer(text), asio::use_awaitable);
    }
    asio::awaitable<std::string> readLine(std::string_view end = "\r\n") {
        const size_t length = co_await asio::async_read_until(stream, asio::dynamic_buffer(received, MAX_MAIL_SIZE),
                                                              end, asio::use_awaitable);
        std::string text = received.substr(0, length - end.size());
        received.erase(0, length);
        co_return text;
    }
};

/// Accepts only EHLO and STARTTLS until the client starts TLS.
asio::awaitable<void> startTls(asio::ip::tcp::socket& connection) {
    LineStream<asio::ip::tcp::socket> client{connection};
    co_await client.writeLine("220 The house's relay");
    while (true) {
        const std::string command = co_await client.readLine();
        if (command == "STARTTLS") break;
        co_await client.writeLine(command.starts_with("EHLO") ? "250-relay\r\n250 STARTTLS" : "530 First STARTTLS");
    }
    co_await client.writeLine("220 Go on");
}

template <class Stream>
asio::awaitable<bool> checkLogin(LineStream<Stream>& client) {
    co_await client.writeLine("334 VXNlcm5hbWU6");
    const std::string login = co_await client.readLine();
    co_await client.writeLine("334 UGFzc3dvcmQ6");
    co_return co_await client.readLine() == PASSWORD&& login == LOGIN;
}

template <class Stream>
asio::awaitable<void> receiveMails(Stream& stream, const MailServer::Listener& onMail) {
    LineStream<Stream> client{stream};
    for (bool isLoggedIn = false;;) {
        const std::string command = co_await client.readLine();
        if (command.starts_with("EHLO")) {
            co_await client.writeLine("250-relay\r\n250 AUTH LOGIN");
        } else if (command == "AUTH LOGIN") {
            isLoggedIn = co_await checkLogin(client);
            co_await client.writeLine(isLoggedIn ? "235 Welcome" : "535 Nobody of that name");
        } else if (!isLoggedIn) {
            co_await client.writeLine("503 Who are you?");
        } else if (command == "DATA") {
            co_await client.writeLine("354 Go on");
            onMail(co_await client.readLine("\r\n.\r\n"));
            co_await client.writeLine("250 It is on its way");
        } else {
            co_await client.writeLine(command == "QUIT" ? "221 Good bye" : "250 Fine");
        }
    }
}

asio::awaitable<void> serve(TcpListener::Connection connection, asio::ssl::context& certificate,
                            const MailServer::Listener& onMail) try {
    co_await startTls(*connection);
    asio::ssl::stream<asio::ip::tcp::socket&> stream(*connection, certificate);
    co_await stream.async_handshake(asio::ssl::stream_base::server, asio::use_awaitable);
    co_await receiveMails(stream, onMail);
} catch (const boost::system::system_error&) {
    // The connection was closed.
}

}  // namespace

MailServer::MailServer(asio::io_context& context, int port, const std::filesystem::path& folder, Listener onMail)
    : tcpListener(context, port,
                  [this, &context](TcpListener::Connection connection) {
                      asio::co_spawn(context, serve(std::move(connection), certificate, this->onMail), asio::detached);
                  }),
      certificate(tlsContext(folder)),
      onMail(std::move(onMail)) {}

}  // namespace localserver
