/*
 * Serves HTTP requests, and can delay, cut off or withhold replies as its callbacks ask. Each
 * accepted connection runs its own `serve` coroutine, which parses a message, turns it into a
 * `Request`, asks for a `Fault`, waits if needed, computes the reply and writes it, until the
 * connection ends. A failed read or write throws out of the coroutine, and `asio::detached` drops
 * that exception, so one broken connection doesn't disturb the others. The connections share the
 * callbacks and the `silence` counter.
 */
#include "localserver/WebServer.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/asio.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/url.hpp>
#include <sstream>

namespace localserver {

namespace {

namespace beast = boost::beast;
namespace http = beast::http;
namespace urls = boost::urls;

// A body over 1 MiB or a header over 64 KiB makes `async_read` fail, which ends the connection
// without a reply.
constexpr uint64_t MAX_BODY_SIZE = 1 << 20;
constexpr uint32_t MAX_HEADER_SIZE = 1 << 16;

// Decodes percent escapes and plus signs, so that "a%20b+c" becomes "a b c".
void addFields(Request::Values& fields, urls::params_encoded_view encoded) {
    urls::encoding_opts options;
    options.space_as_plus = true;
    for (const auto& field : encoded) fields.emplace(field.key.decode(options), field.value.decode(options));
}

/// Returns an empty request if the URL or the form is malformed.
Request read(const http::request<http::string_body>& message) try {
    // `value` throws if parsing failed, and the handler below turns that into the empty request.
    const urls::url_view target = urls::parse_origin_form(message.target()).value();
    Request request{
        .method = message.method_string(),
        .host = message[http::field::host],
        .path = target.path(),
        .body = message.body(),
    };
    addFields(request.fields, target.encoded_params());
    if (message[http::field::content_type].starts_with("application/x-www-form-urlencoded"))
        addFields(request.fields, urls::parse_query(request.body).value());
    // HTTP header names are case-insensitive, so they are stored in lower case: "Content-Type"
    // must be looked up as "content-type".
    for (const auto& header : message)
        request.headers.emplace(boost::to_lower_copy(std::string(header.name_string())), header.value());
    return request;
} catch (const boost::system::system_error&) {
    return {};
}

// The length is that of the whole body even for a HEAD request, whose reply ends after the
// headers. The type is set after the reply's own headers, so `reply.type` wins over a content type
// among them.
std::string write(const Reply& reply, const http::request<http::string_body>& request) {
    http::response<http::empty_body> response(http::int_to_status(unsigned(reply.status)), request.version());
    for (const auto& [name, value] : reply.headers) response.set(name, value);
    response.set(http::field::content_type, reply.type);
    response.keep_alive(request.keep_alive());
    response.content_length(reply.body.size());

    std::ostringstream headers;
    headers << response.base();
    return request.method() == http::verb::head ? headers.str() : headers.str() + reply.body;
}

/// Whether the app has closed the connection.
bool isClosed(asio::ip::tcp::socket& connection) {
    // Peeking leaves the byte in the socket for the next read. In non-blocking mode, an open but
    // idle connection reports `would_block`, while a closed one reports end of file.
    char next;
    boost::system::error_code error;
    connection.non_blocking(true);
    connection.receive(asio::buffer(&next, 1), asio::socket_base::message_peek, error);
    return error && error != asio::error::would_block;
}

}  // namespace

WebServer::WebServer(asio::io_context& context, int port, Callbacks callbacks)
    : tcpListener(context, port,
                  [this, &context](TcpListener::Connection connection) {
                      asio::co_spawn(context, serve(std::move(connection)), asio::detached);
                  }),
      callbacks(std::move(callbacks)) {}

/// Throws when the connection is closed.
asio::awaitable<void> WebServer::serve(TcpListener::Connection connection) {
    // The buffer outlives the single request because a read may already fetch the start of the
    // next one. The parser is made anew since it takes one message.
    for (beast::flat_buffer buffer;;) {
        http::request_parser<http::string_body> parser;
        parser.body_limit(MAX_BODY_SIZE);
        parser.header_limit(MAX_HEADER_SIZE);
        co_await http::async_read(*connection, buffer, parser, asio::use_awaitable);

        const http::request<http::string_body>& message = parser.get();
        const Request request = read(message);
        const Fault fault = callbacks.nextFault(request.path);
        if (fault.delay.count() > 0) {
            co_await pass(fault.delay);
            // On a slow network, a request that the app has cancelled wouldn't have arrived.
            if (isClosed(*connection)) co_return;
        }
        // The answer is computed before the fault is applied, so the callback also runs for
        // requests whose reply is withheld or cut.
        const Reply reply = answerTo(request, fault);
        if (fault.silent) {
            // Counted by `silentConnections`.
            const auto reference = silence;
            // Reads until the app closes the connection. The read then throws, which releases
            // `reference` and lowers the count.
            for (std::array<char, 1024> ignored;;)
                co_await connection->async_read_some(asio::buffer(ignored), asio::use_awaitable);
        }

        std::string text = write(reply, message);
        // Drops half of the body and one byte more, while the content length stays. Of 100 bytes,
        // 49 are sent; with an empty body, the end of the headers is incomplete.
        if (fault.cut) text.resize(text.size() - reply.body.size() / 2 - 1);
        co_await asio::async_write(*connection, asio::buffer(text), asio::use_awaitable);
        if (fault.cut || !message.keep_alive()) co_return;
    }
}

/// Waits in the app's time. The timer doesn't expire; `after` cancels it when the time is over.
asio::awaitable<void> WebServer::pass(std::chrono::milliseconds time) const {
    const auto timer =
        std::make_shared<asio::steady_timer>(co_await asio::this_coro::executor, asio::steady_timer::time_point::max());
    // The server may be destroyed before the time is over.
    callbacks.after(double(time.count()) / 1000, [weak = std::weak_ptr(timer)] {
        if (const auto timer = weak.lock()) timer->cancel();
    });
    // Cancelling the timer is the normal end of the wait, so its error is stored here instead of
    // being thrown.
    boost::system::error_code cancelled;
    co_await timer->async_wait(asio::redirect_error(asio::use_awaitable, cancelled));
}

// An exception from the callback becomes a reply with status 400, so the connection can go on.
Reply WebServer::answerTo(const Request& request, const Fault& fault) const try {
    return callbacks.answer(request, fault);
} catch (const std::exception& error) {
    return {400, error.what(), "text/plain"};
}

}  // namespace localserver
