#include "localserver/MailServer.h"

#include <boost/asio.hpp>
#include <boost/asio/ssl.hpp>

#include "localserver/Certificate.h"

namespace localserver {

namespace {

/// Base64-encoded, as sent by AUTH LOGIN.
constexpr std::string_view LOGIN = "bG9jYWwtYXBw", PASSWORD = "bG9jYWwtbWFpbA==";
constexpr size_t LARGEST_MAIL = 64 << 20;

/// One side of a line-based protocol.
template <class Stream>
struct Talk {
    Stream& stream;
    std::string received = {};

    asio::awaitable<void> say(std::string text) {
        text += "\r\n";
        co_await asio::async_write(stream, asio::buffer(text), asio::use_awaitable);
    }
    asio::awaitable<std::string> hear(std::string_view end = "\r\n") {
        const size_t length = co_await asio::async_read_until(stream, asio::dynamic_buffer(received, LARGEST_MAIL), end,
                                                              asio::use_awaitable);
        std::string text = received.substr(0, length - end.size());
        received.erase(0, length);
        co_return text;
    }
};

/// Accepts only EHLO and STARTTLS until the client starts TLS.
asio::awaitable<void> becomeSafe(asio::ip::tcp::socket& line) {
    Talk<asio::ip::tcp::socket> talk{line};
    co_await talk.say("220 The house's relay");
    while (true) {
        const std::string command = co_await talk.hear();
        if (command == "STARTTLS") break;
        co_await talk.say(command.starts_with("EHLO") ? "250-relay\r\n250 STARTTLS" : "530 First STARTTLS");
    }
    co_await talk.say("220 Go on");
}

template <class Stream>
asio::awaitable<bool> isKnown(Talk<Stream>& talk) {
    co_await talk.say("334 VXNlcm5hbWU6");
    const std::string login = co_await talk.hear();
    co_await talk.say("334 UGFzc3dvcmQ6");
    co_return co_await talk.hear() == PASSWORD&& login == LOGIN;
}

template <class Stream>
asio::awaitable<void> takeMails(Stream& stream, const MailServer::Listener& onMail) {
    Talk<Stream> talk{stream};
    for (bool isFriend = false;;) {
        const std::string command = co_await talk.hear();
        if (command.starts_with("EHLO")) {
            co_await talk.say("250-relay\r\n250 AUTH LOGIN");
        } else if (command == "AUTH LOGIN") {
            isFriend = co_await isKnown(talk);
            co_await talk.say(isFriend ? "235 Welcome" : "535 Nobody of that name");
        } else if (!isFriend) {
            co_await talk.say("503 Who are you?");
        } else if (command == "DATA") {
            co_await talk.say("354 Go on");
            onMail(co_await talk.hear("\r\n.\r\n"));
            co_await talk.say("250 It is on its way");
        } else {
            co_await talk.say(command == "QUIT" ? "221 Good bye" : "250 Fine");
        }
    }
}

asio::awaitable<void> serve(Door::Line line, asio::ssl::context& certificate, const MailServer::Listener& onMail) try {
    co_await becomeSafe(*line);
    asio::ssl::stream<asio::ip::tcp::socket&> stream(*line, certificate);
    co_await stream.async_handshake(asio::ssl::stream_base::server, asio::use_awaitable);
    co_await takeMails(stream, onMail);
} catch (const boost::system::system_error&) {
    // The connection was closed.
}

}  // namespace

MailServer::MailServer(asio::io_context& context, int port, const std::filesystem::path& folder, Listener onMail)
    : door(context, port,
           [this, &context](Door::Line line) {
               asio::co_spawn(context, serve(std::move(line), certificate, this->onMail), asio::detached);
           }),
      certificate(certificateIn(folder)),
      onMail(std::move(onMail)) {}

}  // namespace localserver
