/*
 * Runs a small HTTP or HTTPS server inside the test process. One thread accepts connections and
 * starts another for each, which does the TLS handshake if there is a certificate and then runs
 * the test's function. Meanwhile the test's own thread drives the app's loop with the pass
 * functions, so the server's blocking calls don't hold up the app.
 */
#include "tests/TestServer.h"

#include <arpa/inet.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>
#include <signal.h>
#include <sys/socket.h>
#include <unistd.h>

#include <boost/algorithm/string/case_conv.hpp>

#include "platform/event/Loop.h"
#include "platform/net/Network.h"

namespace platform {

TestConnection::TestConnection(int socket, SSL_CTX* context) : socket(socket) {
    if (!context) return;
    tls = SSL_new(context);
    SSL_set_fd(tls, socket);
    SSL_accept(tls);
}

TestConnection::~TestConnection() {
    if (tls) SSL_shutdown(tls);
    SSL_free(tls);
    // Ends the connection but keeps the descriptor, which accept() closes later. Closing it here
    // would let the system reuse the number while accept() still has it in its list.
    shutdown(socket, SHUT_RDWR);
}

std::string TestConnection::read() {
    std::array<char, 65536> chunk;
    const auto count = tls ? SSL_read(tls, chunk.data(), chunk.size()) : ::read(socket, chunk.data(), chunk.size());
    // A negative count, from an error, gives an empty text, just like the end of the connection.
    return {chunk.data(), size_t(std::max<long>(count, 0))};
}

std::string TestConnection::readRequest() {
    constexpr std::string_view LENGTH = "content-length: ";
    std::string request;
    while (true) {
        const size_t headers = request.find("\r\n\r\n");
        if (headers != std::string::npos) {
            // Changing to lower case keeps the positions, so the one found here also fits the
            // original text.
            const size_t length = boost::to_lower_copy(request.substr(0, headers)).find(LENGTH);
            const size_t body = length == std::string::npos ? 0 : std::stoul(request.substr(length + LENGTH.size()));
            // The 4 is the length of the blank line's separator. If the request line is POST /
            // HTTP/1.1 and the only header is Content-Length: 5, headers is 34, and the request is
            // complete at 34 + 4 + 5 = 43 bytes.
            if (request.size() >= headers + 4 + body) return request;
        }
        const std::string more = read();
        // The connection has ended, so the request may be incomplete or empty.
        if (more.empty()) return request;
        request += more;
    }
}

bool TestConnection::send(std::string_view bytes) {
    // One call may take only some of the bytes, so the loop goes on with the rest.
    while (!bytes.empty()) {
        const auto count = tls ? SSL_write(tls, bytes.data(), int(bytes.size()))
                               : ::send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (count <= 0) return false;
        bytes.remove_prefix(size_t(count));
    }
    return true;
}

bool TestConnection::sendReply(std::string_view body, std::string_view headers, std::string_view status) {
    return send("HTTP/1.1 " + std::string(status) + "\r\n" + std::string(headers) +
                "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + std::string(body));
}

void TestConnection::reset() {
    // On Linux, connecting a TCP socket to AF_UNSPEC dissolves its connection, and the peer sees a
    // reset instead of an orderly end.
    const sockaddr nobody{AF_UNSPEC, {}};
    connect(socket, &nobody, sizeof nobody);
}

Certificate::Certificate(const char* subjectAltName)
    : certificate(X509_new(), X509_free), key(EVP_EC_gen("P-256"), EVP_PKEY_free) {
    X509* made = certificate.get();
    X509_set_version(made, X509_VERSION_3);
    // Valid from a minute ago until an hour from now. The start in the past avoids a certificate
    // that isn't valid yet.
    X509_gmtime_adj(X509_getm_notBefore(made), -60);
    X509_gmtime_adj(X509_getm_notAfter(made), 3600);
    X509_set_pubkey(made, key.get());
    X509_NAME* name = X509_get_subject_name(made);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_UTF8, reinterpret_cast<const uint8_t*>("test"), -1, -1, 0);
    X509_set_issuer_name(made, name);
    X509_EXTENSION* names = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, subjectAltName);
    X509_add_ext(made, names, -1);
    X509_EXTENSION_free(names);
    X509_sign(made, key.get(), EVP_sha256());
}

std::filesystem::path Certificate::save(const std::filesystem::path& file) const {
    BIO* output = BIO_new_file(file.c_str(), "w");
    PEM_write_bio_X509(output, certificate.get());
    BIO_free(output);
    return file;
}

TestServer::TestServer(Serve serve, const Certificate* certificate) : serve(std::move(serve)) {
    if (certificate) {
        tls.reset(SSL_CTX_new(TLS_server_method()), SSL_CTX_free);
        SSL_CTX_use_certificate(tls.get(), certificate->certificate.get());
        SSL_CTX_use_PrivateKey(tls.get(), certificate->key.get());
    }
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    listener = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener, 128);
    // The port was left at 0, so the system has chosen a free one, which is known only after bind.
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    number = ntohs(address.sin_port);
    acceptor = std::jthread([this] { accept(); });
}

TestServer::~TestServer() {
    // Makes the blocked accept4 fail, which ends the loop in accept(). The listener is closed
    // after the join, because the thread uses it until then.
    shutdown(listener, SHUT_RDWR);
    acceptor.join();
    ::close(listener);
}

std::string TestServer::url(std::string_view path) const {
    return (tls ? "https" : "http") + std::string("://127.0.0.1:") + std::to_string(number) + std::string(path);
}

void TestServer::accept() {
    // OpenSSL's writes can raise SIGPIPE. Block it only on the server's threads, because the app has to handle it
    // itself.
    sigset_t brokenPipe;
    sigemptyset(&brokenPipe);
    sigaddset(&brokenPipe, SIGPIPE);
    pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);

    std::vector<int> sockets;
    std::vector<std::jthread> connections;
    for (int socket; (socket = ::accept4(listener, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;) {
        sockets.push_back(socket);
        connections.emplace_back([this, socket] {
            TestConnection peer(socket, tls.get());
            serve(peer);
        });
    }
    // Wakes threads that are blocked on their sockets, so that clearing the vector, which joins
    // them, can finish. The descriptors are closed last, when no thread uses them.
    for (const int socket : sockets) shutdown(socket, SHUT_RDWR);
    connections.clear();
    for (const int socket : sockets) ::close(socket);
}

void runPasses(int count) {
    for (int i = 0; i < count; ++i) {
        Loop::instance().pass();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}

bool passUntil(const std::function<bool()>& condition) {
    for (int tries = 10'000; tries > 0; --tries) {
        if (condition()) return true;
        runPasses(1);
    }
    return condition();
}

bool passUntilIdle() {
    // The loop notices the end of a connection only in its next pass.
    runPasses(1);
    return passUntil([] { return !isNetworkBusy(); });
}

}  // namespace platform
