#pragma once

#include "platform/event/EventDispatcher.h"

namespace platform {

/// Checks regularly whether a server responds. Any reply counts, whatever its status.
class ReachabilityMonitor : public EventDispatcher {
public:
    /// Whether the server responds. Dispatched when this changes, and once after each `start`.
    static constexpr EventType<bool> STATUS{"status"};

    ReachabilityMonitor(std::string url, double intervalSeconds);
    ~ReachabilityMonitor() override;

    /// Checks immediately, even if the monitor is running.
    void start();
    void stop();
    bool isAvailable() const;

private:
    struct Impl;
    std::unique_ptr<Impl> impl;
};

/// The network interfaces of this device.
class NetworkInterfaces : public EventDispatcher {
public:
    /// The device's addresses have changed, because it joined or left a network.
    static constexpr EventType<> CHANGED{"networkChange"};
    static NetworkInterfaces& instance();

private:
    struct Impl;
    NetworkInterfaces();
    std::unique_ptr<Impl> impl;
};

}  // namespace platform
