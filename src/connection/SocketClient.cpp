/*
 * Runs one TLS connection and turns the socket's events into status changes and dispatched events.
 * connect() starts it, the on...() handlers move status forward, and received bytes go to the
 * subclass through OnRecieve(). The socket is held until onSocketClosed() releases it, so after
 * closeSocket() the status stays at closing until the close is reported.
 */
#include "connection/SocketClient.h"

#include "core/Logger.h"

namespace connection {

void SocketClient::connect(const std::string& host, int port) {
    closeSocket();
    Logger::log("SocketClient.connectSocket to " + host + ":" + std::to_string(port) + " ...", Logger::NETWORK_LOG);
    status = SOCKET_STATUS_CONNECTING;

    socket = make<TlsSocket>();
    // Handlers are registered before connect() starts, so no early event is missed.
    socket->on(TlsSocket::READY, this, &SocketClient::onSocketConnected);
    socket->on(TlsSocket::DATA, this, &SocketClient::OnRecieveEvent);
    socket->on(TlsSocket::CLOSED, this, &SocketClient::onSocketClosed);
    socket->on(TlsSocket::IO_ERROR, this, &SocketClient::onSocketIOError);
    socket->on(TlsSocket::SECURITY_ERROR, this, &SocketClient::onSocketSecurityError);
    socket->connect(host, port);
}

void SocketClient::closeSocket() {
    if (!socket) return;
    Logger::log("SocketClient.closeSocket", Logger::NETWORK_LOG);
    status = SOCKET_STATUS_CLOSING;
    socket->close();
    dispatch(EVENT_SOCKET_STATUS_CLOSING);
}

SocketClient::SocketStatus SocketClient::socketStatus() const {
    // The socket is dereferenced only in the connected state, since onSocketClosed() clears both
    // together and may leave it null.
    const bool isLost = status == SOCKET_STATUS_CONNECTED && !socket->isConnected();
    return isLost ? SOCKET_STATUS_CLOSED : status;
}

void SocketClient::dispose() {
    if (socket) socket->close();
    cancelCallbacks();
    // Called directly so that the socket is released and the closed event goes out without waiting
    // for the socket to report it. This happens even if there was no socket.
    onSocketClosed();
}

void SocketClient::send(std::string_view text) {
    if (status == SOCKET_STATUS_CONNECTED) socket->write(text);
}

void SocketClient::onSocketConnected() {
    Logger::log(":]======== SOCKET CONNECTED", Logger::NETWORK_LOG);
    status = SOCKET_STATUS_CONNECTED;
    dispatch(EVENT_SOCKET_STATUS_CONNECTED);
}

void SocketClient::onSocketClosed() {
    Logger::log("========[: SOCKET DISCONNECTED :]========", Logger::NETWORK_LOG);
    socket.reset();
    status = SOCKET_STATUS_CLOSED;
    dispatch(EVENT_SOCKET_STATUS_CLOSED);
}

// Reports the error but leaves status and socket alone; they change when the close is handled.
void SocketClient::onSocketIOError(const SocketError& error) {
    Logger::log("SocketClient :: IO Error: " + error.kind + " " + error.text, Logger::ERROR_LOG);
    dispatch(EVENT_SOCKET_IO_ERROR);
}

void SocketClient::onSocketSecurityError(const SocketError& error) {
    Logger::log("SocketClient :: Security Error : " + error.kind + " " + error.text, Logger::ERROR_LOG);
    dispatch(EVENT_SOCKET_SCURITY_ERROR);
}

void SocketClient::OnRecieveEvent() {
    const std::vector<uint8_t> bytes = socket->readAll();
    // The view points into the local vector, so an override must copy what it keeps. TLS is a byte
    // stream: one call may bring part of a message or several.
    OnRecieve({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

}  // namespace connection
