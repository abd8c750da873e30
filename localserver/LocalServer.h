#pragma once

#include "localserver/Faults.h"
#include "localserver/House.h"

namespace localserver {

/// All servers for the app on the loopback interface: web services, content network, game tables and mail relay. They
/// run on a thread of their own until this object is destroyed.
class LocalServer {
public:
    struct Options {
        /// Ports of the web server, the game server and the mail relay. 0 selects a free port.
        int port = 0, gamePort = 0, mailPort = 0;
        /// The files that the content network serves. The default is the build's output.
        std::filesystem::path content = inBuildFolder("content/network");
        /// The folder for the TLS certificate of game server and mail relay, certificate.pem. It is created on the
        /// first start.
        std::filesystem::path folder = inBuildFolder("certificate");
        /// The file that keeps the players. If empty, they are lost when the server ends.
        std::filesystem::path players;
    };

    LocalServer();
    explicit LocalServer(const Options& options);
    ~LocalServer();

    /// Base URL of the web services and the content network, for example "http://127.0.0.1:4711".
    std::string url() const;
    int gamePort() const;
    int mailPort() const;

    /// Advances the time of `House`. From the first call on, it no longer follows the system clock. Messages that the
    /// apps sent before are handled first, and all replies are sent before the function returns.
    void pass(double seconds);

    void allowThisDevice();
    /// A closed server refuses new connections and closes existing ones, like a network failure. It reopens on the same
    /// port.
    void setWebOpen(bool open);
    void setTablesOpen(bool open);
    /// Makes the game server use a certificate that clients don't trust.
    void setUntrusted(bool untrusted);

    /// The requests to the web services and the content network, oldest first.
    std::vector<Request> requests() const;
    /// An empty request if there was none.
    Request lastRequest() const;

    /// The number of requests that are currently unanswered because of `Faults::silence`.
    int silentRequests() const;

    /// The servers are blocked while the caller holds one of these pointers:
    /// `server.faults()->silence("/configuration")`.
    std::shared_ptr<House> house();
    std::shared_ptr<Faults> faults();

    /// A path relative to the build folder that contains the running program.
    static std::filesystem::path inBuildFolder(const std::filesystem::path& path);

private:
    struct Work;
    std::unique_ptr<Work> work;
};

}  // namespace localserver
