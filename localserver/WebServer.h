#pragma once

#include <boost/asio/awaitable.hpp>

#include "localserver/Door.h"
#include "localserver/Request.h"

namespace localserver {

/// An HTTP/1.1 server that passes each request to a function.
class WebServer {
public:
    struct Answer {
        Reply reply;
        Fault fault;
    };
    using Answering = std::function<Answer(const Request&)>;
    /// Calls a function after the given time. Used for `Fault::delay`.
    using After = std::function<void(double seconds, std::function<void()>)>;

    WebServer(asio::io_context& context, int port, Answering answering, After after);

    Door door;
    /// The number of connections that a fault currently keeps without a reply.
    int silentLines() const { return int(silence.use_count()) - 1; }

private:
    asio::awaitable<void> serve(Door::Line line);

    const Answering answering;
    const After after;
    /// Each silent connection holds a reference, so that `use_count` counts them.
    const std::shared_ptr<const char> silence = std::make_shared<char>();
};

}  // namespace localserver
