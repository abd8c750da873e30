#pragma once

#include <openssl/ssl.h>

namespace platform {

/// One connection to a test server, with blocking reads and writes.
class TestConnection {
public:
    TestConnection(int socket, SSL_CTX* tls);
    ~TestConnection();

    /// Returns the next data, or an empty text at the end of the connection.
    std::string read();
    /// Returns a complete HTTP request with headers and body.
    std::string readRequest();
    /// Returns false if the peer has closed the connection.
    bool send(std::string_view bytes);
    bool sendReply(std::string_view body, std::string_view headers = "", std::string_view status = "200 OK");
    /// Aborts the connection. The destructor closes it normally.
    void reset();

private:
    int socket;
    SSL* tls = nullptr;
};

/// A self-signed certificate and its key.
struct Certificate {
    explicit Certificate(const char* subjectAltName = "IP:127.0.0.1");

    std::shared_ptr<X509> certificate;
    std::shared_ptr<EVP_PKEY> key;

    std::filesystem::path save(const std::filesystem::path& file) const;
};

/// A server on 127.0.0.1. It calls the test's function for each connection, on a thread of its own.
class TestServer {
public:
    using Serve = std::function<void(TestConnection&)>;

    explicit TestServer(Serve serve, const Certificate* certificate = nullptr);
    /// Closes all connections.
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

void runPasses(int count);
/// Runs passes of the loop until `condition` returns true. Returns false after ten thousand passes, which take ten
/// seconds on an idle machine and longer on a busy one.
bool passUntil(const std::function<bool()>& condition);
/// Runs passes of the loop until no web request is pending. Returns false if that takes too long.
bool passUntilIdle();

}  // namespace platform
