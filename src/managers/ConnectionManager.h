#pragma once

#include "platform/net/Reachability.h"

namespace managers {

/// Watches whether the servers can be reached, once somebody wants it. A connection that stays lost ends the player's
/// visit.
class ConnectionManager : public EventDispatcher {
public:
    static constexpr EventType<> DISCONNECT_THRESHOLD_REACHED{"DISCONNECT_THRESHOLD_REACHED"};

    static ConnectionManager& getInstance();

    void startConnectionMonitor() { networkMonitor.start(); }
    void stopConnectionMonitor() { networkMonitor.stop(); }

    /// The connection is lost, and has three minutes to come back. Without one before there is nothing to lose.
    void startDisconnectTimer();
    /// The connection is there.
    void stopDisconnectTimer();

private:
    ConnectionManager();

    void onStatus(bool isReachable);
    void onThreshold() { dispatch(DISCONNECT_THRESHOLD_REACHED); }

    ReachabilityMonitor networkMonitor;
    bool isConnected = false;
};

}  // namespace managers
