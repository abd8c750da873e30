/*
 * Gives access to the app's descriptor, folders and device data, and opens URLs and programs. The
 * descriptor is the base for much of this: it supplies the version, the window size and the id
 * that names the default storage folder. It and the capabilities are read on first use and then
 * kept. Overrides set by the caller come before what the system reports.
 */
#include "platform/device/Application.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <cstdlib>

#include "platform/event/Result.h"

namespace platform {

namespace {

namespace fs = std::filesystem;

constexpr const char* ALLOWED_SCHEMES[] = {"http", "https", "mailto", "market", "itms", "itms-apps", "itms-appss"};

Result<pugi::xml_document> loadDescriptor(const fs::path& file) {
    pugi::xml_document document;
    const pugi::xml_parse_result parsed = document.load_file(file.c_str());
    if (!parsed) return Error{"The app is damaged: " + file.string() + ": " + parsed.description()};
    // Check these here, so that later code can read them without handling empty values.
    for (const char* required : {"id", "versionNumber"})
        if (document.document_element().child(required).text().empty())
            return Error{"The app is damaged: " + file.string() + " has no " + required};
    return document;
}

/// The name of the distribution. Phones don't have this file.
std::string systemName() {
    std::ifstream release("/etc/os-release");
    // `NAME="Debian GNU/Linux"` becomes `Debian GNU/Linux`. A line with `PRETTY_NAME=` doesn't
    // match, because the prefix must be at the start.
    for (std::string line; std::getline(release, line);)
        if (line.starts_with("NAME=")) {
            std::erase(line, '"');
            return line.substr(5);
        }
    return SDL_GetPlatform();
}

/// The screen size of a phone. Empty on a desktop, where the app has a window.
std::optional<SDL_DisplayMode> phoneScreen() {
    const std::string_view platform = SDL_GetPlatform();
    SDL_DisplayMode mode;
    if (platform != "iOS" && platform != "Android") return {};
    // If SDL fails, the result is empty and the window size from the descriptor is used.
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || SDL_GetDesktopDisplayMode(0, &mode) != 0) return {};
    return mode;
}

Capabilities readCapabilities(const pugi::xml_document& descriptor) {
    Capabilities found{SDL_GetPlatform(), systemName()};
    utsname kernel;
    if (uname(&kernel) == 0) found.os += " " + std::string(kernel.release);

    const pugi::xml_node window = descriptor.document_element().child("initialWindow");
    found.screenWidth = window.child("width").text().as_int();
    found.screenHeight = window.child("height").text().as_int();
    if (const auto screen = phoneScreen()) {
        // The phone may be held upright: 1080 x 2400 is stored as 2400 x 1080.
        found.screenWidth = std::max(screen->w, screen->h);
        found.screenHeight = std::min(screen->w, screen->h);
    }
    return found;
}

bool isAllowedUrl(const std::string& url) {
    const std::string scheme = url.substr(0, url.find(':'));
    // Without a colon, `find` returns `npos` and the scheme is the whole text, so the size check
    // rejects it. Case doesn't matter: `HTTP:` is accepted.
    return scheme.size() < url.size() && std::ranges::any_of(ALLOWED_SCHEMES, [&](const char* known) {
               return SDL_strcasecmp(scheme.c_str(), known) == 0;
           });
}

/// Percent-encodes characters that aren't allowed in a URL, such as spaces and quotes, before another program gets it.
std::string escaped(const std::string& url) {
    constexpr std::string_view UNESCAPED = "-._~:/?#[]@!$&'()*+,;=%", HEX = "0123456789ABCDEF";
    std::string result;
    // Works on bytes, which must be unsigned for the division below: "é" in UTF-8 becomes
    // `%C3%A9`. A percent sign is kept, so an existing `%20` isn't encoded twice.
    for (const unsigned char letter : url) {
        if ((letter < 0x80 && SDL_isalnum(letter)) || UNESCAPED.find(char(letter)) != UNESCAPED.npos)
            result += char(letter);
        else
            (result += '%').append({HEX[letter / 16], HEX[letter % 16]});
    }
    return result;
}

}  // namespace

Application& Application::instance() {
    // Never destroyed: objects that outlive `main` still use it.
    static Application* application = new Application;
    return *application;
}

const pugi::xml_document& Application::descriptor() const {
    // If loading throws, `document` stays empty and the next call tries again.
    if (!document) document = loadDescriptor(packagedFolder().parent_path() / "application.xml").value();
    return *document;
}

std::string Application::version() const { return descriptor().document_element().child("versionNumber").text().get(); }

const Capabilities& Application::capabilities() const {
    if (!device) device = readCapabilities(descriptor());
    return *device;
}

void Application::setActive(bool active) {
    if (active == isActive) return;
    // Set before dispatching, so that a listener that calls this again with the same value has no
    // effect.
    isActive = active;
    dispatch(active ? ACTIVATE : DEACTIVATE);
}

fs::path Application::packagedFolder() const {
    if (const char* folder = std::getenv("APP_PACKAGED_FOLDER")) return folder;
    const std::unique_ptr<char, decltype(&SDL_free)> program(SDL_GetBasePath(), SDL_free);
    // From `/opt/app/bin/`, this gives `/opt/app/content/packaged`. If SDL doesn't know the
    // program's folder, the path is relative to the current one.
    return (fs::path(program ? program.get() : "") / "../content/packaged").lexically_normal();
}

fs::path Application::storageFolder() const {
    // A folder set by `setStorageFolder` wins over the environment variable, and both over the
    // system's folder. Only the last needs the descriptor.
    fs::path folder = storage;
    if (const char* chosen = std::getenv("APP_STORAGE_FOLDER"); chosen && folder.empty()) folder = chosen;
    if (!folder.empty()) {
        // Ignore the error here: writing to the folder will report it.
        std::error_code ignored;
        fs::create_directories(folder, ignored);
        return folder;
    }
    const char* id = descriptor().document_element().child("id").text().get();
    const std::unique_ptr<char, decltype(&SDL_free)> own(SDL_GetPrefPath(nullptr, id), SDL_free);
    if (!own) throw std::runtime_error(std::string("The app has no place for its data: ") + SDL_GetError());
    return own.get();
}

uint64_t Application::freeSpace() const {
    std::error_code ignored;
    // On an error, `fs::space` sets `available` to the largest possible value, so a failed query
    // looks like ample space.
    return simulatedFreeSpace ? *simulatedFreeSpace : fs::space(storageFolder(), ignored).available;
}

bool Application::openUrl(const std::string& url) {
    // The scheme is checked before escaping, and a rejected URL doesn't reach the test browser
    // either.
    if (!isAllowedUrl(url)) return false;
    return browser ? browser(escaped(url)) : SDL_OpenURL(escaped(url).c_str()) == 0;
}

bool Application::startProgram(const fs::path& file) {
    // The program inherits the current folder. Restore it afterwards: the app's own paths may be relative.
    std::error_code ignored;
    // Make the path absolute before changing the folder, or a relative one would be resolved
    // against the new folder.
    const fs::path previous = fs::current_path(ignored), program = fs::absolute(file, ignored);
    fs::current_path(program.parent_path(), ignored);
    const bool isStarted = browser ? browser(program.string()) : SDL_OpenURL(program.string().c_str()) == 0;
    fs::current_path(previous, ignored);
    return isStarted;
}

}  // namespace platform
