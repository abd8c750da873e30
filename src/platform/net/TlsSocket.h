#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/event/EventDispatcher.h"

namespace platform {

/// What went wrong on a socket: the kind of error, and its text.
struct SocketError {
    std::string kind;
    std::string text;
};

/// A TLS connection that never blocks. The server's certificate is always verified. Every connection
/// that was opened ends with exactly one `CLOSED`, also when it was we who closed it, or when it never
/// came to be; `CLOSED` arrives in a later pass, never within `close`. An error is told before that.
class TlsSocket : public EventDispatcher {
public:
    static constexpr EventType<> READY{"secureSocketReady"};
    static constexpr EventType<> DATA{"socketData"};
    static constexpr EventType<> CLOSED{"close"};
    static constexpr EventType<SocketError> IO_ERROR{"ioError"};
    static constexpr EventType<SocketError> SECURITY_ERROR{"securityError"};

    TlsSocket();
    ~TlsSocket() override;

    /// Closes the connection that there is, and opens the new one once that is told.
    void connect(const std::string& host, int port);
    /// Sends what the line takes at once of what is still queued, and closes.
    void close();
    bool isConnected() const;

    /// What came in can be read until the next `connect`, also after the end of the connection.
    std::vector<uint8_t> readAll();
    /// Queues the bytes and sends as much as the line takes; the rest follows by itself. False when the
    /// connection is not open.
    bool write(std::string_view bytes);

private:
    struct Work;
    std::unique_ptr<Work> work;
};

}  // namespace platform
