#pragma once

#include <pugixml.hpp>

#include "platform/event/Loop.h"

namespace platform {

/// The device and its operating system.
struct Capabilities {
    /// For example "Linux 6.1.0" or "Android 13".
    std::string os;
    /// For example "Debian GNU/Linux". On phones, it contains "iOS" or "Android".
    std::string manufacturer;
    /// The size in landscape, in pixels: the whole screen of a phone, or the window on a desktop.
    int screenWidth = 0, screenHeight = 0;
};

/// The installed app and its environment. Uncaught exceptions are reported by `Loop`.
class Application : public EventDispatcher {
public:
    /// The app came to the foreground, or went to the background.
    static constexpr EventType<> ACTIVATE{"activate"};
    static constexpr EventType<> DEACTIVATE{"deactivate"};

    static Application& instance();

    /// The XML file that describes the installed app. Throws if it is missing or damaged, because the app can't run
    /// without it. The exception names the file and the error.
    const pugi::xml_document& descriptor() const;
    /// The `versionNumber` in the descriptor.
    std::string version() const;

    const Capabilities& capabilities() const;
    /// For tests, and for simulating another device.
    void setCapabilities(Capabilities value) { device = std::move(value); }

    /// Call this when the system reports a change between foreground and background. Repeated calls with the same value
    /// have no effect.
    void setActive(bool active);

    /// The files that were installed with the app: `content/packaged` next to the program's folder, or the environment
    /// variable `APP_PACKAGED_FOLDER`. The descriptor is in its parent folder.
    std::filesystem::path packagedFolder() const;
    /// The folder for the app's own data: in the user's profile, or the environment variable `APP_STORAGE_FOLDER`.
    std::filesystem::path storageFolder() const;
    void setStorageFolder(std::filesystem::path folder) { storage = std::move(folder); }
    uint64_t freeSpace() const;
    /// For tests: simulates the free space.
    void setFreeSpace(std::optional<uint64_t> bytes) { simulatedFreeSpace = bytes; }

    /// Opens a URL in the system's browser, mail program or store. Returns false if that isn't allowed or fails.
    bool openUrl(const std::string& url);
    /// Opens a program with its own folder as the current one. Works only on Windows.
    bool startProgram(const std::filesystem::path& file);
    /// For tests: replaces the system's function for opening URLs and programs.
    void setBrowser(std::function<bool(const std::string& url)> open) { browser = std::move(open); }

    void exit(int code = 0) { Loop::instance().exit(code); }

private:
    Application() = default;

    mutable std::optional<pugi::xml_document> document;
    mutable std::optional<Capabilities> device;
    std::filesystem::path storage;
    std::optional<uint64_t> simulatedFreeSpace;
    std::function<bool(const std::string&)> browser;
    bool isActive = true;
};

}  // namespace platform
