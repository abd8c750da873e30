#pragma once

#include <curl/curl.h>

#include "platform/event/Loop.h"

namespace platform {

class Transfer;

/// Runs all transfers as part of the main loop, and wakes the loop when one of them has ended.
class Network : public Owner {
public:
    static Network& instance();

    /// Whether any request is running, or any socket is connecting or closing.
    bool isBusy() const;
    /// The number of running requests and connecting sockets.
    size_t pendingCount() const;

    /// Wakes the loop on these `POLLIN` and `POLLOUT` events of a socket. 0 removes the socket.
    void watch(curl_socket_t socket, short events);

private:
    friend class Transfer;

    struct End {
        Transfer* transfer;
        CURLcode code;
        uint64_t foundInPass;
    };

    Network();

    void add(Transfer& transfer);
    void remove(Transfer& transfer);
    void addEnd(Transfer& transfer, CURLcode code) { ends.push_back({&transfer, code, passes}); }

    void pass();
    void wait(Duration maxWait);
    void perform();
    void startQueued();
    bool waitForSockets(std::chrono::milliseconds maxWait);

    CURLM* multi;
    std::set<Transfer*> transfers;
    std::deque<Transfer*> waiting;
    std::deque<End> ends;
    std::map<curl_socket_t, short> watched;
    uint64_t passes = 0;
};

/// For code that drives the app from outside, such as tests.
inline bool isNetworkBusy() { return Network::instance().isBusy(); }

}  // namespace platform
