#pragma once

#include <boost/asio/awaitable.hpp>

#include "localserver/Request.h"
#include "localserver/TcpListener.h"

namespace localserver {

/// An HTTP/1.1 server that passes each request to a function.
class WebServer {
public:
    struct Answer {
        Reply reply;
        Fault fault;
    };
    using Handler = std::function<Answer(const Request&)>;
    /// Calls a function after the given time. Used for `Fault::delay`.
    using After = std::function<void(double seconds, std::function<void()>)>;

    WebServer(asio::io_context& context, int port, Handler handler, After after);

    TcpListener tcpListener;
    /// The number of connections that a fault currently keeps without a reply.
    int silentConnections() const { return int(silence.use_count()) - 1; }

private:
    asio::awaitable<void> serve(TcpListener::Connection connection);

    const Handler handler;
    const After after;
    /// Each silent connection holds a reference, so that `use_count` counts them.
    const std::shared_ptr<const char> silence = std::make_shared<char>();
};

}  // namespace localserver
