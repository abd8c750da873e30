#pragma once

#include <filesystem>
#include <memory>
#include <vector>

#include "localserver/Faults.h"
#include "localserver/House.h"

namespace localserver {

/// The servers' side of the house on loopback: the web services, the content network and the game tables.
/// It works on a thread of its own until it is destroyed.
class LocalServer {
public:
    struct Options {
        /// Of the web services and the content network, of the game tables, and of the mail relay. 0 takes one that is
        /// free.
        int port = 0, gamePort = 0, mailPort = 0;
        /// What the content network serves; the build's own unless given.
        std::filesystem::path content = besideProgram("content/network");
        /// Holds the certificate of tables and relay, certificate.pem, from the first start on.
        std::filesystem::path folder = besideProgram("certificate");
    };

    LocalServer();
    explicit LocalServer(const Options& options);
    ~LocalServer();

    /// Where the web services and the content network answer: "http://127.0.0.1:4711".
    std::string url() const;
    int gamePort() const;
    int mailPort() const;

    /// Lets the house's time pass, which is the caller's from the first call on, and no longer the system's. Before it,
    /// the servers hear all that apps have said; after it, all that they say has come to the apps' device.
    void pass(double seconds);

    void allowThisDevice();
    /// Closed, they refuse connections and cut those that stand, as if the network were gone. They open again
    /// at the same address.
    void setWebOpen(bool open);
    void setTablesOpen(bool open);
    /// From now on the game tables show a certificate that nobody has reason to trust.
    void setStranger(bool stranger);

    /// All that was asked of the web services and the content network, oldest first.
    std::vector<Request> requests() const;
    /// An empty one before the first.
    Request lastRequest() const;

    /// How many requests `silence` keeps without an answer now.
    int silentRequests() const;

    /// While somebody holds one of these, the servers wait: `server.faults()->silence("/configuration")`.
    std::shared_ptr<House> house();
    std::shared_ptr<Faults> faults();

    /// A path in the build folder that the running program lies in.
    static std::filesystem::path besideProgram(const std::filesystem::path& path);

private:
    struct Work;
    std::unique_ptr<Work> work;
};

}  // namespace localserver
