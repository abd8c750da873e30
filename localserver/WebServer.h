#pragma once

#include <boost/asio/awaitable.hpp>

#include "localserver/Request.h"
#include "localserver/TcpListener.h"

namespace localserver {

/// An HTTP/1.1 server that passes each request to a function.
class WebServer {
public:
    struct Callbacks {
        /// Chooses the fault for a new request.
        std::function<Fault(const std::string& path)> nextFault;
        std::function<Reply(const Request&, const Fault&)> answer;
        /// Calls a function after the given time. Used for `Fault::delay`.
        std::function<void(double seconds, std::function<void()>)> after;
    };

    WebServer(asio::io_context& context, int port, Callbacks callbacks);

    TcpListener tcpListener;
    /// The number of connections that a fault currently keeps without a reply.
    int silentConnections() const { return int(silence.use_count()) - 1; }

private:
    asio::awaitable<void> serve(TcpListener::Connection connection);
    asio::awaitable<void> pass(std::chrono::milliseconds time) const;
    Reply answerTo(const Request& request, const Fault& fault) const;

    const Callbacks callbacks;
    /// Each silent connection holds a reference, so that `use_count` counts them.
    const std::shared_ptr<const char> silence = std::make_shared<char>();
};

}  // namespace localserver
