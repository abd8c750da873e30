#pragma once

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

    WebServer(asio::io_context& context, int port, Answering answering);

    Door door;
    /// On how many of its lines a fault keeps it silent.
    int silentLines() const { return int(silence.use_count()) - 1; }

private:
    Answering answering;
    /// Each silent line holds a share of it.
    const std::shared_ptr<const char> silence = std::make_shared<char>();
};

}  // namespace localserver
