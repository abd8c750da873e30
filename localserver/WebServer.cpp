#include "localserver/WebServer.h"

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

constexpr uint64_t MAX_BODY_SIZE = 1 << 20;
constexpr uint32_t MAX_HEADER_SIZE = 1 << 16;

void addFields(Request::Values& fields, urls::params_encoded_view encoded) {
    urls::encoding_opts options;
    options.space_as_plus = true;
    for (const auto& field : encoded) fields.emplace(field.key.decode(options), field.value.decode(options));
}

Request read(const http::request<http::string_body>& message) {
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
    for (const auto& header : message) {
        std::string name = header.name_string();
        std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
        request.headers.emplace(name, header.value());
    }
    return request;
}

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

WebServer::Answer answerTo(const http::request<http::string_body>& request, const WebServer::Handler& handler) try {
    return handler(read(request));
} catch (const std::exception& error) {
    return {{400, error.what(), "text/plain"}, {}};
}

asio::awaitable<void> pass(std::chrono::milliseconds time, const WebServer::After& after) {
    const auto timer =
        std::make_shared<asio::steady_timer>(co_await asio::this_coro::executor, asio::steady_timer::time_point::max());
    // The server may be destroyed before the time is over.
    after(double(time.count()) / 1000, [weak = std::weak_ptr(timer)] {
        if (const auto timer = weak.lock()) timer->cancel();
    });
    boost::system::error_code rung;
    co_await timer->async_wait(asio::redirect_error(asio::use_awaitable, rung));
}

}  // namespace

WebServer::WebServer(asio::io_context& context, int port, Handler handler, After after)
    : tcpListener(context, port,
                  [this, &context](TcpListener::Connection connection) {
                      asio::co_spawn(context, serve(std::move(connection)), asio::detached);
                  }),
      handler(std::move(handler)),
      after(std::move(after)) {}

/// Throws when the connection is closed.
asio::awaitable<void> WebServer::serve(TcpListener::Connection connection) {
    for (beast::flat_buffer buffer;;) {
        http::request_parser<http::string_body> parser;
        parser.body_limit(MAX_BODY_SIZE);
        parser.header_limit(MAX_HEADER_SIZE);
        co_await http::async_read(*connection, buffer, parser, asio::use_awaitable);

        const http::request<http::string_body>& request = parser.get();
        const auto [reply, fault] = answerTo(request, handler);
        if (fault.delay.count() > 0) co_await pass(fault.delay, after);
        if (fault.silent) {
            const auto share = silence;
            for (std::array<char, 1024> ignored;;)
                co_await connection->async_read_some(asio::buffer(ignored), asio::use_awaitable);
        }

        std::string text = write(reply, request);
        if (fault.cut) text.resize(text.size() - reply.body.size() / 2 - 1);
        co_await asio::async_write(*connection, asio::buffer(text), asio::use_awaitable);
        if (fault.cut || !request.keep_alive()) co_return;
    }
}

}  // namespace localserver
