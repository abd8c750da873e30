#pragma once

namespace core {

/// Facts from the content network's update document, and the installed version. Empty until the document is loaded.
struct AppVersionManager {
    inline static std::string currentVersion, currentReleaseDate, copyrightInfo, companyInfo;
};

}  // namespace core
