#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <pugixml.hpp>
#include <string>

#include "platform/event/Loop.h"

namespace platform {

/// What the device and its system say of themselves.
struct Capabilities {
    /// "Linux 6.1.0", "Android 13".
    std::string os;
    /// "Debian GNU/Linux"; a phone's contains "iOS" or "Android".
    std::string manufacturer;
    /// The pixels that the app has for itself, in landscape: a phone's whole screen, on a desktop a window.
    int screenWidth = 0, screenHeight = 0;
};

/// The app as the device sees it. Errors that no code catches are raised by `Loop`.
class Application : public EventDispatcher {
public:
    /// The system brought the app to the front, or took it away.
    static constexpr EventType<> ACTIVATE{"activate"};
    static constexpr EventType<> DEACTIVATE{"deactivate"};

    static Application& instance();

    /// What the installed app says of itself. Without it, or when it is damaged, nothing can be done with
    /// this installation: that throws, and the text names the file and what is wrong with it.
    const pugi::xml_document& descriptor() const;
    /// The descriptor's `versionNumber`.
    std::string version() const;

    const Capabilities& capabilities() const;
    /// For tests and for looking at the app as another device shows it.
    void setCapabilities(Capabilities value) { device = std::move(value); }

    /// Whoever hears from the system that the app came to the front or went. Only a change is raised.
    void setActive(bool active);

    /// What was installed with the app: `content/packaged` beside the program's folder, or what the
    /// environment's `APP_PACKAGED_FOLDER` names. The descriptor lies beside it.
    std::filesystem::path packagedFolder() const;
    /// What the app may write to: its own folder among the user's data, or `APP_STORAGE_FOLDER`.
    std::filesystem::path storageFolder() const;
    void setStorageFolder(std::filesystem::path folder) { storage = std::move(folder); }
    uint64_t freeSpace() const;
    /// For tests: a device with so much room.
    void setFreeSpace(std::optional<uint64_t> bytes) { room = bytes; }

    /// Opens an address in the system's browser, mail program or store. False when it is of another kind,
    /// or the system can't.
    bool openAddress(const std::string& url);
    /// Starts a program in its own folder, as a double click does. Only Windows takes one for something to open.
    bool startProgram(const std::filesystem::path& file);
    /// For tests: who opens addresses and programs instead of the system.
    void setBrowser(std::function<bool(const std::string& url)> open) { browser = std::move(open); }

    void exit(int code = 0) { Loop::instance().exit(code); }

private:
    Application() = default;

    mutable std::optional<pugi::xml_document> document;
    mutable std::optional<Capabilities> device;
    std::filesystem::path storage;
    std::optional<uint64_t> room;
    std::function<bool(const std::string&)> browser;
    bool isActive = true;
};

}  // namespace platform
