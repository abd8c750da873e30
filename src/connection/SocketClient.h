#pragma once

#include "connection/NetworkingConstants.h"
#include "platform/net/TlsSocket.h"

namespace connection {

/// A TLS connection to a game server. Doesn't reconnect automatically.
class SocketClient : public EventDispatcher, public NetworkingConstants {
public:
    /// Replaces the current connection, if there is one.
    void connect(const std::string& host, int port);
    /// `EVENT_SOCKET_STATUS_CLOSED` follows later.
    void closeSocket();
    /// A lost connection counts as closed immediately, although `EVENT_SOCKET_STATUS_CLOSED` follows later.
    SocketStatus socketStatus() const;

    virtual void dispose();

protected:
    /// Drops the text if there is no connection.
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
