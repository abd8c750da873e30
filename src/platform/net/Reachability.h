#pragma once

#include <memory>
#include <string>

#include "platform/event/EventDispatcher.h"

namespace platform {

/// Asks an address again and again whether it answers. Any answer counts, whatever its status.
class ReachabilityMonitor : public EventDispatcher {
public:
    /// Whether the address answers now; raised when that changes, and once after each start.
    static constexpr EventType<bool> STATUS{"status"};

    ReachabilityMonitor(std::string url, double secondsBetween);
    ~ReachabilityMonitor() override;

    /// Asks at once, also when it is at work already.
    void start();
    void stop();
    bool isAvailable() const;

private:
    struct Work;
    std::unique_ptr<Work> work;
};

/// The device's own connections.
class NetworkInterfaces : public EventDispatcher {
public:
    /// An address of the device came or went: it joined a network, or lost one.
    static constexpr EventType<> CHANGED{"networkChange"};
    static NetworkInterfaces& instance();

private:
    struct Work;
    NetworkInterfaces();
    std::unique_ptr<Work> work;
};

}  // namespace platform
