#pragma once

namespace platform {

/// Names of the device and its system, for the log.
struct DeviceInfo {
    std::string name, brand, manufacturer, device, model, product;
    std::string osName, osType, osVersion;
};

const DeviceInfo& deviceInfo();

/// A random id of this installation. Empty if the device can't store it.
std::string vendorScopeId();

}  // namespace platform
