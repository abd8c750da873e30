#include "platform/event/Loop.h"
#include "platform/net/HttpRequest.h"
#include "platform/net/Reachability.h"

namespace platform {

namespace {

constexpr double SECONDS_TO_ANSWER = 10;
/// A longer response is cut off: it already proves that the server responds.
constexpr uint64_t ENOUGH_BYTES = 1024;

}  // namespace

struct ReachabilityMonitor::Work : Owner {
    Work(ReachabilityMonitor& monitor, std::string url, double secondsBetween)
        : monitor(monitor), request(std::move(url)), secondsBetween(secondsBetween) {
        request.setTimeOut(SECONDS_TO_ANSWER);
        request.setSizeLimit(ENOUGH_BYTES);
        request.on(HttpRequest::COMPLETE, this, [this] { report(true); });
        request.on(HttpRequest::FAILED, this, [this](const HttpFailure& failure) { report(failure.status != 0); });
    }

    void ask() { request.send(); }

    void report(bool answers) {
        delayedCall(secondsBetween, this, &Work::ask);
        if (answers == told) return;
        told = isAvailable = answers;
        monitor.dispatch(STATUS, answers);
    }

    void stop() {
        request.cancel();
        cancelCall(this, &Work::ask);
    }

    ReachabilityMonitor& monitor;
    HttpRequest request;
    const double secondsBetween;
    bool isAvailable = false;
    /// The last reported status; empty after a start.
    std::optional<bool> told;
};

ReachabilityMonitor::ReachabilityMonitor(std::string url, double secondsBetween)
    : work(std::make_unique<Work>(*this, std::move(url), secondsBetween)) {}

ReachabilityMonitor::~ReachabilityMonitor() = default;

void ReachabilityMonitor::start() {
    work->stop();
    work->told.reset();
    work->ask();
}

void ReachabilityMonitor::stop() { work->stop(); }

bool ReachabilityMonitor::isAvailable() const { return work->isAvailable; }

}  // namespace platform
