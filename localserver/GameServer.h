#pragma once

#include <atomic>
#include <boost/asio/ssl/context.hpp>

#include "localserver/Client.h"
#include "localserver/TcpListener.h"

namespace localserver {

/// Implements the transport of the game protocol: TLS with frames of "#", a length in seven digits, and a JSON object
/// with that many bytes.
class GameServer {
public:
    struct Listener {
        std::function<void(Client&, const boost::json::object&)> onMessage;
        std::function<void(Client&)> onDisconnect;
    };

    /// `folder` contains the certificate.
    GameServer(asio::io_context& context, int port, const std::filesystem::path& folder, Listener listener);

    TcpListener tcpListener;
    /// Uses a certificate that clients don't trust.
    std::atomic<bool> isUntrusted = false;

private:
    asio::ssl::context certificate, untrustedCertificate;
    Listener listener;
};

}  // namespace localserver
