#pragma once

#include <boost/asio/ssl/context.hpp>

#include "localserver/TcpListener.h"

namespace localserver {

/// An SMTP relay that passes each mail to `onMail` and delivers nothing. Requires STARTTLS and the login "local-app"
/// with the password "local-mail".
class MailServer {
public:
    using Listener = std::function<void(std::string mail)>;

    /// `folder` contains the certificate.
    MailServer(asio::io_context& context, int port, const std::filesystem::path& folder, Listener onMail);

    TcpListener tcpListener;

private:
    asio::ssl::context certificate;
    Listener onMail;
};

}  // namespace localserver
