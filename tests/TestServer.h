#pragma once

#include <openssl/ssl.h>

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <thread>

namespace platform {

/// One connection to a test's server, with blocking reads and writes.
class Line {
public:
    Line(int socket, SSL_CTX* tls);
    ~Line();

    /// What comes next; nothing at the end of the connection.
    std::string read();
    /// A whole web request: headers and body.
    std::string readRequest();
    /// False once the peer is gone.
    bool send(std::string_view bytes);
    bool sendReply(std::string_view body, std::string_view headers = "", std::string_view status = "200 OK");
    /// Breaks the connection off; the destructor ends it in good order.
    void reset();

private:
    int socket;
    SSL* tls = nullptr;
};

/// A certificate that signed itself, and its key.
struct Certificate {
    explicit Certificate(const char* subjectAltName = "IP:127.0.0.1");

    std::shared_ptr<X509> certificate;
    std::shared_ptr<EVP_PKEY> key;

    std::filesystem::path save(const std::filesystem::path& file) const;
};

/// A server on 127.0.0.1 that treats each of its connections as a test wants, in a thread of its own.
class TestServer {
public:
    using Serve = std::function<void(Line&)>;

    explicit TestServer(Serve serve, const Certificate* certificate = nullptr);
    /// Ends all connections.
    ~TestServer();

    int port() const { return number; }
    std::string url(std::string_view path = "/") const;

private:
    void accept();

    Serve serve;
    std::shared_ptr<SSL_CTX> tls;
    int listener;
    int number = 0;
    std::jthread acceptor;
};

void makePasses(int count);
/// Passes of the loop until it is so. False when ten thousand haven't brought it: ten seconds of a machine with nothing
/// else to do, and more of a busy one.
bool passUntil(const std::function<bool()>& isSo);
/// Passes of the loop until the network owes no answer. False when that takes too long.
bool passUntilQuiet();

}  // namespace platform
