#include "platform/device/DeviceInfo.h"

#include <openssl/rand.h>
#include <sys/utsname.h>

#include "platform/device/Application.h"
#include "platform/device/LocalStore.h"

namespace platform {

namespace {

/// A random UUID (version 4).
std::string randomUuid() {
    std::array<uint8_t, 16> bytes;
    if (RAND_bytes(bytes.data(), int(bytes.size())) != 1) return "";
    bytes[6] = uint8_t((bytes[6] & 0x0F) | 0x40);
    bytes[8] = uint8_t((bytes[8] & 0x3F) | 0x80);

    constexpr std::string_view DIGITS = "0123456789ABCDEF";
    std::string text;
    for (size_t i = 0; i < bytes.size(); ++i) {
        if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
        text += DIGITS[bytes[i] >> 4];
        text += DIGITS[bytes[i] & 0x0F];
    }
    return text;
}

}  // namespace

const DeviceInfo& deviceInfo() {
    static const DeviceInfo info = [] {
        utsname system{};
        uname(&system);
        const std::string maker = Application::instance().capabilities().manufacturer;
        return DeviceInfo{system.nodename, maker,          maker,          system.machine, system.machine,
                          system.machine,  system.sysname, system.sysname, system.release};
    }();
    return info;
}

std::string vendorScopeId() {
    LocalStore store("device");
    if (const auto known = store.get("vendorScopeId"); known.is_string()) return std::string(known.get_string());
    const std::string made = randomUuid();
    store.set("vendorScopeId", made);
    return store.flush() ? made : "";
}

}  // namespace platform
