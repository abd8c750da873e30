#pragma once

#include <boost/asio/awaitable.hpp>

#include "localserver/Door.h"
#include "localserver/Request.h"

namespace localserver {

/// Speaks HTTP.
class WebServer {
public:
    struct Answer {
        Reply reply;
        Fault fault;
    };
    using Answering = std::function<Answer(const Request&)>;
    /// Calls the function once so many seconds have passed, by the clock on which delays hang.
    using After = std::function<void(double seconds, std::function<void()>)>;

    WebServer(asio::io_context& context, int port, Answering answering, After after);

    Door door;
    /// On how many of its lines a fault keeps it silent.
    int silentLines() const { return int(silence.use_count()) - 1; }

private:
    asio::awaitable<void> serve(Door::Line line);

    const Answering answering;
    const After after;
    /// Each silent line holds a share of it.
    const std::shared_ptr<const char> silence = std::make_shared<char>();
};

}  // namespace localserver
