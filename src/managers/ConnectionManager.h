#pragma once

#include "platform/net/Reachability.h"

namespace managers {

/// Monitors whether the servers can be reached. A connection that is lost for too long ends the player's session.
class ConnectionManager : public EventDispatcher {
public:
    static constexpr EventType<> DISCONNECT_THRESHOLD_REACHED{"DISCONNECT_THRESHOLD_REACHED"};

    static ConnectionManager& getInstance();

    void startConnectionMonitor() { networkMonitor.start(); }
    void stopConnectionMonitor() { networkMonitor.stop(); }

    /// Called when the connection is lost. If it doesn't return within three minutes, `DISCONNECT_THRESHOLD_REACHED`
    /// follows. Does nothing if there was no connection before.
    void startDisconnectTimer();
    /// Called when there is a connection again.
    void stopDisconnectTimer();

private:
    ConnectionManager();

    void onStatus(bool isReachable);
    void onThreshold() { dispatch(DISCONNECT_THRESHOLD_REACHED); }

    ReachabilityMonitor networkMonitor;
    bool isConnected = false;
};

}  // namespace managers
