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

private:
    Answering answering;
};

}  // namespace localserver
