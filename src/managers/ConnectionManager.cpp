#include "managers/ConnectionManager.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "platform/event/Loop.h"

namespace managers {

namespace {

constexpr double SECONDS_BETWEEN_CHECKS = 15, DISCONNECT_THRESHOLD = 180;

}  // namespace

ConnectionManager& ConnectionManager::getInstance() {
    static auto* manager = new ConnectionManager;
    return *manager;
}

ConnectionManager::ConnectionManager()
    : networkMonitor(ApplicationConfig::instance().value("appBaseURL"), SECONDS_BETWEEN_CHECKS) {
    networkMonitor.on(ReachabilityMonitor::STATUS, this, &ConnectionManager::onStatus);
}

void ConnectionManager::onStatus(bool isReachable) {
    Logger::log(isReachable ? "NETWORK STATUS CHANGE =====[]===== INTERNET CONNECTION FOUND"
                            : "NETWORK STATUS CHANGE =====[~~]===== INTERNET CONNECTION LOST");
    isReachable ? stopDisconnectTimer() : startDisconnectTimer();
}

void ConnectionManager::startDisconnectTimer() {
    if (std::exchange(isConnected, false)) delayedCall(DISCONNECT_THRESHOLD, this, &ConnectionManager::onThreshold);
}

void ConnectionManager::stopDisconnectTimer() {
    cancelCall(this, &ConnectionManager::onThreshold);
    isConnected = true;
}

}  // namespace managers
