#pragma once

#include <pugixml.hpp>

namespace core {

/// The app's version from its descriptor, and the name of the mobile platform.
class VersionUtil {
public:
    /// The version is empty until this is called.
    static void setVersion(const pugi::xml_document& descriptor);

    /// "1.4.18"
    static const std::string& getVersion() { return version; }
    static const std::string& getBuildVersion() { return version; }
    /// "1"
    static std::string getMajorVersion();
    /// "1.4"
    static std::string getMinorVersion();

    /// "iOS" if the device runs iOS, otherwise "Android".
    static std::string getMobilePlatformString();

private:
    inline static std::string version;
};

}  // namespace core
