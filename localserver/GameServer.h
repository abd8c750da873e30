#pragma once

#include <atomic>
#include <boost/asio/ssl/context.hpp>
#include <filesystem>

#include "localserver/Door.h"
#include "localserver/Guest.h"

namespace localserver {

/// Speaks the tables' protocol: TLS, and in it "#", seven digits for a length, and a JSON object of that many
/// bytes.
class GameServer {
public:
    struct Listener {
        std::function<void(Guest&, const boost::json::object&)> onMessage;
        std::function<void(Guest&)> onGone;
    };

    /// The folder holds the certificate.
    GameServer(asio::io_context& context, int port, const std::filesystem::path& folder, Listener listener);

    Door door;
    /// Shows a certificate that nobody has reason to trust.
    std::atomic<bool> isStranger = false;

private:
    asio::ssl::context certificate, strangeCertificate;
    Listener listener;
};

}  // namespace localserver
