#pragma once

#include <atomic>
#include <boost/asio/ssl/context.hpp>
#include <filesystem>

#include "localserver/Door.h"
#include "localserver/Guest.h"

namespace localserver {

/// Implements the transport of the game protocol: TLS with frames of "#", a length in seven digits, and a JSON object
/// with that many bytes.
class GameServer {
public:
    struct Listener {
        std::function<void(Guest&, const boost::json::object&)> onMessage;
        std::function<void(Guest&)> onGone;
    };

    /// `folder` contains the certificate.
    GameServer(asio::io_context& context, int port, const std::filesystem::path& folder, Listener listener);

    Door door;
    /// Uses a certificate that clients don't trust.
    std::atomic<bool> isStranger = false;

private:
    asio::ssl::context certificate, strangeCertificate;
    Listener listener;
};

}  // namespace localserver
