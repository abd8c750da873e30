#include "platform/net/Network.h"

#include "platform/net/Transfer.h"

namespace platform {

Network& Network::instance() {
    // Never destroyed, like the loop: requests that outlive `main` still unregister here.
    static Network* network = new Network;
    return *network;
}

Network::Network() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi = curl_multi_init();
    Loop::instance().callEveryPass(Loop::Phase::NETWORK, this, &Network::pass);
    Loop::instance().setWait([this](Duration maxWait) { wait(maxWait); });
}

bool Network::isBusy() const { return pendingCount() > 0 || !ends.empty(); }

size_t Network::pendingCount() const { return size_t(std::ranges::count_if(transfers, &Transfer::isPending)); }

void Network::watch(curl_socket_t socket, short events) {
    if (events)
        watched[socket] = events;
    else
        watched.erase(socket);
}

void Network::add(Transfer& transfer) {
    transfers.insert(&transfer);
    waiting.push_back(&transfer);
}

void Network::remove(Transfer& transfer) {
    std::erase_if(ends, [&](const End& end) { return end.transfer == &transfer; });
    std::erase(waiting, &transfer);
    if (transfers.erase(&transfer)) curl_multi_remove_handle(multi, transfer.handle.get());
}

void Network::pass() {
    perform();
    ++passes;

    // The callbacks may start and stop any transfer. Transfers that end because of this are handled in the next pass.
    // Each callback has its own turn, so that objects released by one don't receive the next.
    Transfer* transfer = nullptr;
    for (auto next = transfers.begin(); next != transfers.end(); next = transfers.upper_bound(transfer)) {
        const Turn turn;
        transfer = *next;
        transfer->onPass();
    }
    while (!ends.empty() && ends.front().foundInPass < passes) {
        const Turn turn;
        const End end = ends.front();
        ends.pop_front();
        end.transfer->pending = false;
        end.transfer->onEnd(end.code);
    }
}

/// Limits new connections per pass, because each needs about a millisecond for the TLS handshake.
void Network::startQueued() {
    constexpr int MAX_STARTS_PER_PASS = 2;
    for (int i = 0; i < MAX_STARTS_PER_PASS && !waiting.empty(); ++i) {
        curl_multi_add_handle(multi, waiting.front()->handle.get());
        waiting.pop_front();
    }
}

void Network::perform() {
    startQueued();
    int running = 0;
    curl_multi_perform(multi, &running);

    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
        char* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        addEnd(*reinterpret_cast<Transfer*>(transfer), message->data.result);
    }
}

/// Continues the transfers while waiting, so that the loop wakes only when the app has something to handle.
void Network::wait(Duration maxWait) {
    using std::chrono::steady_clock;
    const auto until = steady_clock::now() + maxWait;
    for (perform(); ends.empty(); perform()) {
        const auto left = std::chrono::floor<std::chrono::milliseconds>(until - steady_clock::now());
        if (left.count() <= 0) return std::this_thread::sleep_until(until);
        if (waitForSockets(left)) return;
    }
}

bool Network::waitForSockets(std::chrono::milliseconds maxWait) {
    std::vector<curl_waitfd> sockets;
    for (const auto& [socket, events] : watched) sockets.push_back({socket, events, 0});
    curl_multi_poll(multi, sockets.data(), unsigned(sockets.size()), int(maxWait.count()), nullptr);
    return std::ranges::any_of(sockets, [](const curl_waitfd& socket) { return socket.revents != 0; });
}

}  // namespace platform
