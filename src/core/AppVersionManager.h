#pragma once

#include <string>

namespace core {

/// What the content network's update document says, and the version that it found installed. Empty until
/// that document has arrived.
struct AppVersionManager {
    inline static std::string currentVersion, currentReleaseDate, copyrightInfo, companyInfo;
};

}  // namespace core
