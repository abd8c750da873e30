#pragma once

#include <curl/curl.h>

#include <deque>
#include <map>
#include <set>

#include "platform/event/Loop.h"

namespace platform {

class Transfer;

/// Drives all transfers from the loop, and ends the loop's wait when there is something to tell.
class Network : public Owner {
public:
    static Network& instance();

    /// Whether an answer is outstanding: a request runs, or a socket connects or closes.
    bool isBusy() const;
    /// How many peers it waits for.
    size_t countOutstanding() const;

    /// Ends the loop's wait at these `POLLIN` and `POLLOUT` events of a socket; none of them forgets it.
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
    void wait(Duration atMost);
    void perform();
    void startWaiting();
    bool waitForSockets(std::chrono::milliseconds atMost);

    CURLM* multi;
    std::set<Transfer*> transfers;
    std::deque<Transfer*> waiting;
    std::deque<End> ends;
    std::map<curl_socket_t, short> watched;
    uint64_t passes = 0;
};

/// For whoever drives the app from outside: whether it waits for something from the network.
inline bool isNetworkBusy() { return Network::instance().isBusy(); }

}  // namespace platform
