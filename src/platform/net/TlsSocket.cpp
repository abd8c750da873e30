/*
 * Runs a TLS connection on a curl handle that only connects; afterwards, bytes pass through
 * `curl_easy_recv` and `curl_easy_send`. `onEnd` moves the state from `CONNECTING` to `OPEN`, and
 * `onPass` then reads, sends and notices the end of the connection. Closing goes through `CLOSING`
 * and a queued end, so `CLOSED` comes from a later `onEnd`. An error takes two ends: the first
 * dispatches the error, the second `CLOSED`.
 */
#include "platform/net/TlsSocket.h"

#include <poll.h>

#include "platform/net/Network.h"
#include "platform/net/Transfer.h"

namespace platform {

struct TlsSocket::Impl : Transfer {
    enum class State { CLOSED, CONNECTING, OPEN, CLOSING };
    struct Address {
        std::string host;
        int port;
    };

    explicit Impl(TlsSocket& socket) : socket(socket) {}
    ~Impl() override { disconnect(); }

    void connect(const Address& address);
    void disconnect();
    /// Disconnects. The events follow in later passes.
    void close(CURLcode reason = CURLE_OK);

    void onPass() override;
    void onEnd(CURLcode code) override;

    void receive();
    void sendQueued();
    void watch() const;

    TlsSocket& socket;
    State state = State::CLOSED;
    curl_socket_t descriptor = CURL_SOCKET_BAD;
    /// The address to connect to after `CLOSED`.
    std::optional<Address> next;
    /// The result that ended the connection. `CURLE_OK` means that the server closed it.
    std::optional<CURLcode> closeReason;

    std::vector<uint8_t> received;
    bool hasNewData = false;
    /// After an incomplete send, TLS requires the same buffer again. New data is therefore collected in `queued`.
    std::string sending, queued;
    size_t sent = 0;
};

void TlsSocket::Impl::connect(const Address& address) {
    prepare();
    next.reset();
    closeReason.reset();
    received.clear();
    hasNewData = false;
    sending.clear();
    queued.clear();
    sent = 0;

    const bool isNumericV6 = address.host.find(':') != std::string::npos;
    const std::string host = isNumericV6 ? "[" + address.host + "]" : address.host;
    set(CURLOPT_URL, ("https://" + host + ":" + std::to_string(address.port)).c_str());
    set(CURLOPT_CONNECT_ONLY, 1L);
    // A system proxy is meant only for web requests.
    set(CURLOPT_PROXY, "");
    set(CURLOPT_SSL_ENABLE_ALPN, 0L);
    state = State::CONNECTING;
    start();
}

void TlsSocket::Impl::disconnect() {
    // The watch ends before `stop` destroys the curl handle that the descriptor belongs to.
    if (state == State::OPEN) Network::instance().watch(descriptor, 0);
    state = State::CLOSED;
    stop();
}

void TlsSocket::Impl::close(CURLcode reason) {
    disconnect();
    // `disconnect` sets `CLOSED` and clears the pending flag, so the state and the queued end must
    // both come after it.
    state = State::CLOSING;
    endInNextPass(reason);
}

void TlsSocket::Impl::onEnd(CURLcode code) {
    if (code) {
        const SocketError error{std::string((isSecurityError(code) ? SECURITY_ERROR : IO_ERROR).text), errorText(code)};
        // Queues a second end with `CURLE_OK`, which leads to `CLOSED`. As the state is already
        // `CLOSING` during the dispatch, a listener that calls `connect` only stores `next`.
        close();
        socket.dispatch(isSecurityError(code) ? SECURITY_ERROR : IO_ERROR, error);
    } else if (state == State::CONNECTING) {
        state = State::OPEN;
        descriptor = info<curl_socket_t>(CURLINFO_ACTIVESOCKET);
        // Until the first read, curl treats the connection as idle and may close it.
        receive();
        watch();
        socket.dispatch(READY);
    } else {
        state = State::CLOSED;
        socket.dispatch(CLOSED);
        // A listener of `CLOSED` may already have connected again, which resets `next`. The
        // address is copied because `connect` resets `next` before reading its argument.
        if (next && state == State::CLOSED) connect(Address(*next));
    }
}

void TlsSocket::Impl::onPass() {
    if (state != State::OPEN) return;
    receive();
    sendQueued();
    watch();
    // Closing keeps `received`, and its events need a later pass, so the last data is still
    // announced before them.
    if (closeReason) close(*closeReason);
    if (std::exchange(hasNewData, false)) socket.dispatch(DATA);
}

void TlsSocket::Impl::receive() {
    // 1 MiB, or 64 full chunks of 16 KiB. A fast server thus can't hold up the loop; the rest is
    // read in a later pass.
    constexpr size_t MAX_BYTES_PER_PASS = 1 << 20;

    std::array<uint8_t, 16 << 10> chunk;
    for (size_t total = 0, count = 0; total < MAX_BYTES_PER_PASS; total += count) {
        const CURLcode code = curl_easy_recv(curl(), chunk.data(), chunk.size(), &count);
        if (code == CURLE_AGAIN) return;
        if (code || count == 0) {
            // Success with 0 bytes means that the server closed the connection. That stores
            // `CURLE_OK`, which still counts as a reason because the optional is no longer empty.
            if (!closeReason) closeReason = code;
            return;
        }
        received.insert(received.end(), chunk.data(), chunk.data() + count);
        hasNewData = true;
    }
}

void TlsSocket::Impl::sendQueued() {
    while (!closeReason) {
        // `queued` moves up only when `sending` is finished. If 60 of 100 bytes were accepted,
        // `sent` is 60 and the next call offers the remaining 40.
        if (sent == sending.size()) {
            sending = std::exchange(queued, {});
            sent = 0;
        }
        if (sending.empty()) return;

        size_t count = 0;
        const CURLcode code = curl_easy_send(curl(), sending.data() + sent, sending.size() - sent, &count);
        if (code == CURLE_AGAIN) return;
        if (code) closeReason = code;
        sent += count;
    }
}

void TlsSocket::Impl::watch() const {
    // `POLLOUT` is requested only while data is left, because a socket that can take data would
    // otherwise wake the loop continually.
    const short events = sent < sending.size() ? POLLIN | POLLOUT : POLLIN;
    Network::instance().watch(descriptor, events);
}

TlsSocket::TlsSocket() : impl(std::make_unique<Impl>(*this)) {}

TlsSocket::~TlsSocket() = default;

void TlsSocket::connect(const std::string& host, int port) {
    if (impl->state == Impl::State::CLOSED) return impl->connect({host, port});
    close();
    // Must follow `close`, which resets `next`. Of several calls before `CLOSED`, the last address
    // wins.
    impl->next = {host, port};
}

void TlsSocket::close() {
    impl->next.reset();
    if (isConnected()) impl->sendQueued();
    // In `CLOSING` the end is already queued, so dropping `next` is enough.
    if (impl->state == Impl::State::CONNECTING || isConnected()) impl->close();
}

bool TlsSocket::isConnected() const { return impl->state == Impl::State::OPEN; }

std::vector<uint8_t> TlsSocket::readAll() { return std::exchange(impl->received, {}); }

bool TlsSocket::write(std::string_view bytes) {
    if (!isConnected()) return false;
    impl->queued += bytes;
    impl->sendQueued();
    impl->watch();
    return true;
}

}  // namespace platform
