#include "services/StartupLoader.h"

#include "platform/event/Loop.h"

namespace services {

namespace {

constexpr double TIME_OUT = 10;
constexpr int BUILT_IN_AVATARS = 98;

}  // namespace

void StartupLoader::requestAllRequiredAppInfo() {
    cancelCall(this, &StartupLoader::onTimeOut);
    delayedCall(TIME_OUT, this, &StartupLoader::onTimeOut);
    answered = 0;
    services.clear();
    askAll();
}

void StartupLoader::onAnswer(EventType<> taken) {
    dispatch(taken);
    if (++answered < services.size()) return;
    cancelCall(this, &StartupLoader::onTimeOut);
    dispatch(ALL_CALLS_SUCCESSFUL);
}

void StartupLoader::onTimeOut() {
    for (const auto& service : services) service->stopRequest();
    useBuiltIn();
    dispatch(GENERIC_INFO_TIMEOUT);
}

void StartupLoader::useBuiltIn() {
    listOfAvatars.clear();
    for (int number = 1; number <= BUILT_IN_AVATARS; ++number)
        listOfAvatars.push_back({std::to_string(number), std::to_string(number) + ".png", ""});
}

std::optional<std::string> StartupLoader::getConfigDataByID(const std::string& name) const {
    const auto found = configData.find(name);
    return found == configData.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace services
