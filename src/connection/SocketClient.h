#pragma once

#include "connection/NetworkingConstants.h"
#include "platform/net/TlsSocket.h"

namespace connection {

/// A TLS connection to a game server, one at a time. It never reconnects by itself.
class SocketClient : public EventDispatcher, public NetworkingConstants {
public:
    /// A connection that there is makes way at once.
    void connect(const std::string& host, int port);
    /// The event that it is closed follows later.
    void closeSocket();
    SocketStatus socketStatus() const { return status; }

    virtual void dispose();

protected:
    /// Drops the text unless connected.
    void send(std::string_view text);

    virtual void OnRecieve(std::string_view bytes) = 0;
    virtual void onSocketConnected();

private:
    void onSocketClosed();
    void onSocketIOError(const SocketError& error);
    void onSocketSecurityError(const SocketError& error);
    void OnRecieveEvent();

    std::shared_ptr<TlsSocket> socket;
    SocketStatus status = SOCKET_STATUS_CLOSED;
};

}  // namespace connection
