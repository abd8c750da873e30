#pragma once

#include <boost/asio/ssl/context.hpp>
#include <filesystem>

#include "localserver/Door.h"

namespace localserver {

/// A mail relay. It delivers nothing: `onMail` has the text of each mail. It takes them over TLS only, from "local-app"
/// with the password "local-mail".
class MailServer {
public:
    using Listener = std::function<void(std::string mail)>;

    /// The folder holds the certificate.
    MailServer(asio::io_context& context, int port, const std::filesystem::path& folder, Listener onMail);

    Door door;

private:
    asio::ssl::context certificate;
    Listener onMail;
};

}  // namespace localserver
