#pragma once

#include <pugixml.hpp>
#include <string>

namespace core {

/// The app's version, as its descriptor has it, and the kind of phone that it runs on.
class VersionUtil {
public:
    /// Reads the version from the descriptor; until then it is empty.
    static void setVersion(const pugi::xml_document& descriptor);

    /// "1.4.18"
    static const std::string& getVersion() { return version; }
    static const std::string& getBuildVersion() { return version; }
    /// "1"
    static std::string getMajorVersion();
    /// "1.4"
    static std::string getMinorVersion();

    /// "iOS", or "Android" for everything else.
    static std::string getMobilePlatformString();

private:
    inline static std::string version;
};

}  // namespace core
