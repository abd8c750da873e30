#include "managers/NativeUniqueIDManager.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "platform/device/DeviceInfo.h"

namespace managers {

namespace {

constexpr int ALL_LINES = -1, NO_LINES = 0;

void logDevice() {
    const DeviceInfo& device = deviceInfo();
    const std::pair<const char*, const std::string&> LINES[] = {
        {"name", device.name},      {"brand", device.brand},    {"manufacturer", device.manufacturer},
        {"device", device.device},  {"model", device.model},    {"product", device.product},
        {"os name", device.osName}, {"os type", device.osType}, {"os version", device.osVersion},
    };
    for (const auto& [label, value] : LINES) Logger::log(std::string("  ") + label + " = " + value);
}

}  // namespace

NativeUniqueIDManager& NativeUniqueIDManager::getInstance() {
    static auto* manager = new NativeUniqueIDManager;
    return *manager;
}

void NativeUniqueIDManager::init(std::string url) {
    deviceListUrl = std::move(url);
    logDevice();
    uniqueID = vendorScopeId();
    hasId = !uniqueID.empty();
    Logger::log(std::string("NativeUniqueIDManager isSupported = ") + (hasId ? "true" : "false"));
    if (!isSupported()) Logger::setLogsLength(NO_LINES);
    if (enableDebugMode) Logger::setLogsLength(ALL_LINES);
}

void NativeUniqueIDManager::sendCheck() {
    check = make<DataServiceDeviceCheck>(deviceListUrl);
    check->on(DataServiceDeviceCheck::SUCCESSFUL, this, &NativeUniqueIDManager::onReply);
    check->on(DataServiceDeviceCheck::FAILED, this, &NativeUniqueIDManager::rejectDevice);
    check->callDeviceCheck(uniqueID);
}

void NativeUniqueIDManager::onReply(const std::string& text) {
    const boost::json::value reply = parsed(text);
    if (!isFlagSet(at(reply, "result"))) return rejectDevice();
    Logger::setLogsLength(ALL_LINES);
    enableDebugMode = true;
    check.reset();
    std::exchange(passed, {})();
}

void NativeUniqueIDManager::rejectDevice() {
    check.reset();
    std::exchange(failed, {})();
    Logger::setLogsLength(enableDebugMode ? ALL_LINES : NO_LINES);
}

}  // namespace managers
