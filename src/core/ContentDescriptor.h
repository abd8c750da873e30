#pragma once

#include "platform/display/AssetManager.h"

namespace core {

class ContentDownloader;

/// A content package with a copy on the device: its folder, the state of the copy, and the folders that games load.
class ContentDescriptor {
public:
    static constexpr std::string_view STATUS_UNKNOWN = "STATUS_UNKNOWN";
    static constexpr std::string_view STATUS_VERIFIED = "STATUS_VERIFIED";
    /// Verified, and all files exist on the device.
    static constexpr std::string_view STATUS_FILES_VERIFIED = "STATUS_FILES_VERIFIED";
    static constexpr std::string_view STATUS_OUT_OF_DATE = "STATUS_OUT_OF_DATE";
    /// The content network can't be reached or has no such package. The game uses the copy on the device.
    static constexpr std::string_view STATUS_UNAVAILABLE = "STATUS_UNAVAILABLE";

    /// `folder` is relative to the root of the content network and to the local content folder.
    ContentDescriptor(int id, std::string_view folder) : id(id), folder(folder) {}

    const int id;
    const std::filesystem::path folder;

    std::string_view status() const { return currentStatus; }
    void setStatus(std::string_view status) { currentStatus = status; }
    /// Whether the game can use the package. If the content network is unavailable, a complete copy is enough.
    bool isUpToDate() const;

    std::string remoteUrl() const;
    std::filesystem::path localPath() const;
    ContentDownloader& contentDownloader();

    /// Local paths in loading order, with fonts at the end.
    const std::vector<std::filesystem::path>& assetFolderList() const { return assetFolders; }
    /// Adds a path relative to the local content folder. Duplicates are ignored.
    void addPathToAssetFolderList(const std::filesystem::path& path);
    void enqueueToGpuAssetManager(AssetManager& assets) const;

private:
    std::string_view currentStatus = STATUS_UNKNOWN;
    std::vector<std::filesystem::path> assetFolders;
    std::shared_ptr<ContentDownloader> downloader;
};

}  // namespace core
