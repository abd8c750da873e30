#pragma once

#include <filesystem>
#include <string>

#include "platform/event/Loop.h"

namespace platform {

/// What the device and its system say of themselves.
struct Capabilities {
    /// "iOS 16.2", "Android 13", "Linux 6.1".
    std::string os;
    /// "Apple iOS", "Android Pixel 7", "Debian Linux": a phone's contains "iOS" or "Android".
    std::string manufacturer;
    int screenWidth = 0, screenHeight = 0;
};

/// The app as the device sees it. Errors that no code catches are raised by `Loop`.
class Application : public EventDispatcher {
public:
    /// The system brought the app to the front, or took it away.
    static constexpr EventType<> ACTIVATE{"activate"};
    static constexpr EventType<> DEACTIVATE{"deactivate"};

    static Application& instance();

    /// The application descriptor's `versionNumber`.
    std::string version() const;
    const Capabilities& capabilities() const { return device; }
    /// For tests and for looking at the app as another device shows it.
    void setCapabilities(Capabilities value) { device = std::move(value); }

    /// What was installed with the app, and what the app may write to.
    std::filesystem::path packagedFolder() const;
    std::filesystem::path storageFolder() const;
    void setStorageFolder(std::filesystem::path folder);
    uint64_t freeSpace() const;
    /// For tests: a device with so much room.
    void setFreeSpace(std::optional<uint64_t> bytes);

    /// Opens an address in the system's browser. Only http, https, mailto and store addresses are opened.
    bool openAddress(const std::string& url);
    void exit(int code = 0);

private:
    Application();

    Capabilities device;
};

}  // namespace platform
