#pragma once

#include "connection/JSONMessageBase.h"
#include "platform/event/Loop.h"

namespace connection {

/// The status and the events of a connection to a game server.
struct NetworkingConstants {
    /// After this time without a message, a ping is sent. While it is unanswered, the delay is reported at the same
    /// interval.
    static constexpr std::chrono::milliseconds PING_TIMEOUT{5000};

    enum SocketStatus {
        SOCKET_STATUS_CLOSED,
        SOCKET_STATUS_CONNECTED,
        SOCKET_STATUS_CONNECTING,
        SOCKET_STATUS_CLOSING,
    };

    static constexpr EventType<JSONMessageBase> EVENT_MESSAGE_RECEIVED{"MessageClientEvent.IP_MESSAGE_RECEIVED"};
    static constexpr EventType<> EVENT_SOCKET_STATUS_CONNECTED{"MessageClient.SOCKET_STATUS_CONNECTED"};
    static constexpr EventType<> EVENT_SOCKET_STATUS_CLOSING{"MessageClient.SOCKET_STATUS_CLOSING"};
    static constexpr EventType<> EVENT_SOCKET_STATUS_CLOSED{"MessageClient.SOCKET_STATUS_CLOSED"};
    static constexpr EventType<> EVENT_SOCKET_IO_ERROR{"MessageClient.SOCKET_IO_ERROR"};
    static constexpr EventType<> EVENT_SOCKET_SCURITY_ERROR{"MessageClient.SOCKET_SCURITY_ERROR"};
    /// How long the server hasn't responded to a ping. Repeated every `PING_TIMEOUT`.
    static constexpr EventType<Duration> EVENT_INTERNET_DELAY{"MessageClient.INTERNET_DELAY"};
};

}  // namespace connection
