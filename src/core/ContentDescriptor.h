#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/display/AssetManager.h"

namespace core {

class ContentDownloader;

/// A content package that the app keeps a copy of: its folder, how current the copy is, and what in it is
/// loaded for a game.
class ContentDescriptor {
public:
    static constexpr std::string_view STATUS_UNKNOWN = "STATUS_UNKNOWN";
    static constexpr std::string_view STATUS_VERIFIED = "STATUS_VERIFIED";
    /// Verified, and every file was found on the device.
    static constexpr std::string_view STATUS_FILES_VERIFIED = "STATUS_FILES_VERIFIED";
    static constexpr std::string_view STATUS_OUT_OF_DATE = "STATUS_OUT_OF_DATE";
    /// The content network doesn't offer it now; the game starts with what the device has.
    static constexpr std::string_view STATUS_UNAVAILABLE = "STATUS_UNAVAILABLE";

    /// The folder is the same below the content network's root and below the device's.
    ContentDescriptor(int id, std::string_view folder) : id(id), folder(folder) {}

    const int id;
    const std::filesystem::path folder;

    std::string_view status() const { return currentStatus; }
    void setStatus(std::string_view status) { currentStatus = status; }
    /// Whether it can be used as it is. While the content network is out of reach, a copy on the device will do.
    bool isUpToDate() const;

    std::string remoteUrl() const;
    std::filesystem::path localPath() const;
    ContentDownloader& contentDownloader();

    /// Folders on the device in the order in which they are loaded: fonts come last.
    const std::vector<std::filesystem::path>& assetFolderList() const { return assetFolders; }
    /// Takes a path below the root, unless it has it.
    void addPathToAssetFolderList(const std::filesystem::path& path);
    void enqueueToGpuAssetManager(AssetManager& assets) const;

private:
    std::string_view currentStatus = STATUS_UNKNOWN;
    std::vector<std::filesystem::path> assetFolders;
    std::shared_ptr<ContentDownloader> downloader;
};

}  // namespace core
