#include "services/StartupLoader.h"

#include "platform/event/Loop.h"

namespace services {

namespace {

constexpr double TIMEOUT_SECONDS = 10;
constexpr int BUILT_IN_AVATARS = 98;

}  // namespace

void StartupLoader::requestAllRequiredAppInfo() {
    cancelCall(this, &StartupLoader::onTimeout);
    delayedCall(TIMEOUT_SECONDS, this, &StartupLoader::onTimeout);
    receivedCount = 0;
    services.clear();
    sendRequests();
}

void StartupLoader::onReply(EventType<> received) {
    dispatch(received);
    if (++receivedCount < services.size()) return;
    cancelCall(this, &StartupLoader::onTimeout);
    dispatch(ALL_CALLS_SUCCESSFUL);
}

void StartupLoader::onTimeout() {
    for (const auto& service : services) service->stopRequest();
    useDefaults();
    dispatch(GENERIC_INFO_TIMEOUT);
}

void StartupLoader::useDefaults() {
    listOfAvatars.clear();
    for (int number = 1; number <= BUILT_IN_AVATARS; ++number)
        listOfAvatars.push_back({std::to_string(number), std::to_string(number) + ".png", ""});
}

std::optional<std::string> StartupLoader::getConfigDataByID(const std::string& name) const {
    const auto found = configData.find(name);
    return found == configData.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace services
