/*
 * Polls a URL with one `HttpRequest`, which is sent again `intervalSeconds` after each result.
 * Both outcomes end in `report`, which schedules the next request before it dispatches `STATUS`,
 * so a listener that calls `stop` cancels that request too.
 */
#include "platform/event/Loop.h"
#include "platform/net/HttpRequest.h"
#include "platform/net/Reachability.h"

namespace platform {

namespace {

constexpr double REPLY_TIMEOUT_SECONDS = 10;
/// A longer reply is cut off: it already proves that the server responds.
constexpr uint64_t MAX_REPLY_BYTES = 1024;

}  // namespace

struct ReachabilityMonitor::Impl : Owner {
    Impl(ReachabilityMonitor& monitor, std::string url, double intervalSeconds)
        : monitor(monitor), request(std::move(url)), intervalSeconds(intervalSeconds) {
        request.setTimeout(REPLY_TIMEOUT_SECONDS);
        request.setSizeLimit(MAX_REPLY_BYTES);
        request.on(HttpRequest::COMPLETE, this, [this] { report(true); });
        // A failure that carries a status is still a reply: 404 reports true, 0 reports false.
        request.on(HttpRequest::FAILED, this, [this](const HttpFailure& failure) { report(failure.status != 0); });
    }

    void sendRequest() { request.send(); }

    void report(bool isReachable) {
        // The interval starts at the result. With an interval of 5, a request that takes 3 seconds
        // is followed by the next one 8 seconds after it began.
        delayedCall(intervalSeconds, this, &Impl::sendRequest);
        // An empty `lastReported` equals neither value, so the first result after `start` is
        // dispatched.
        if (isReachable == lastReported) return;
        lastReported = isAvailable = isReachable;
        monitor.dispatch(STATUS, isReachable);
    }

    void stop() {
        request.cancel();
        cancelCall(this, &Impl::sendRequest);
    }

    ReachabilityMonitor& monitor;
    HttpRequest request;
    const double intervalSeconds;
    bool isAvailable = false;
    /// The last reported status; empty after a start.
    std::optional<bool> lastReported;
};

ReachabilityMonitor::ReachabilityMonitor(std::string url, double intervalSeconds)
    : impl(std::make_unique<Impl>(*this, std::move(url), intervalSeconds)) {}

ReachabilityMonitor::~ReachabilityMonitor() = default;

void ReachabilityMonitor::start() {
    // Without this, a running monitor would keep its old scheduled request beside the new one.
    impl->stop();
    impl->lastReported.reset();
    impl->sendRequest();
}

void ReachabilityMonitor::stop() { impl->stop(); }

bool ReachabilityMonitor::isAvailable() const { return impl->isAvailable; }

}  // namespace platform
