#pragma once

#include <string>

namespace platform {

/// The device's own names, for the log.
struct DeviceInfo {
    std::string name, brand, manufacturer, device, model, product;
    std::string osName, osType, osVersion;
};

const DeviceInfo& deviceInfo();

/// Tells this device from others towards the app's maker, for as long as the app is installed. Empty when
/// the device keeps none.
std::string vendorScopeId();

}  // namespace platform
