#pragma once

#include "connection/JSONMessageBase.h"
#include "platform/event/Loop.h"

namespace connection {

/// What a table's connection to its game server tells of itself.
struct NetworkingConstants {
    /// After so long without a message the server is asked for a sign of life, and for the next after as long again.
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
    /// How long a ping has been waiting for its answer, again every few seconds.
    static constexpr EventType<Duration> EVENT_INTERNET_DELAY{"MessageClient.INTERNET_DELAY"};
};

}  // namespace connection
