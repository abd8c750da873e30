#pragma once

#include "platform/event/EventDispatcher.h"

namespace platform {

/// The event name and the message of an error.
struct SocketError {
    std::string kind;
    std::string text;
};

/// A non-blocking TLS connection. The server's certificate is always verified. Each `connect` is followed by exactly
/// one `CLOSED`, even if the connection failed or was closed by the app. It is dispatched in a later pass, never from
/// within `close`, and after any error event.
class TlsSocket : public EventDispatcher {
public:
    static constexpr EventType<> READY{"secureSocketReady"};
    static constexpr EventType<> DATA{"socketData"};
    static constexpr EventType<> CLOSED{"close"};
    static constexpr EventType<SocketError> IO_ERROR{"ioError"};
    static constexpr EventType<SocketError> SECURITY_ERROR{"securityError"};

    TlsSocket();
    ~TlsSocket() override;

    /// If there is a connection, closes it first and connects after its `CLOSED`.
    void connect(const std::string& host, int port);
    /// Sends as much of the queued data as possible without waiting, then closes.
    void close();
    bool isConnected() const;

    /// Returns and clears the received data. It is available until the next `connect`, even after `CLOSED`.
    std::vector<uint8_t> readAll();
    /// Sends the data, or queues what can't be sent immediately. Returns false if there is no connection.
    bool write(std::string_view bytes);

private:
    struct Impl;
    std::unique_ptr<Impl> impl;
};

}  // namespace platform
