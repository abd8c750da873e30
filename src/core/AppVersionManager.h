#pragma once

#include <string>

namespace core {

/// Facts from the update document of the content network, and the installed version that it refers to. Empty until the
/// document has been loaded.
struct AppVersionManager {
    inline static std::string currentVersion, currentReleaseDate, copyrightInfo, companyInfo;
};

}  // namespace core
