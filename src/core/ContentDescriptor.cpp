#include "core/ContentDescriptor.h"

#include "core/ContentDownloader.h"
#include "core/ContentManager.h"

namespace core {

bool ContentDescriptor::isUpToDate() const {
    return currentStatus == STATUS_VERIFIED || currentStatus == STATUS_FILES_VERIFIED ||
           (currentStatus == STATUS_UNAVAILABLE && !assetFolders.empty());
}

std::string ContentDescriptor::remoteUrl() const { return ContentManager::serverBaseUrl() + "/" + folder.string(); }

std::filesystem::path ContentDescriptor::localPath() const { return ContentManager::localFolder() / folder; }

ContentDownloader& ContentDescriptor::contentDownloader() {
    if (!downloader) downloader = make<ContentDownloader>(*this);
    return *downloader;
}

void ContentDescriptor::addPathToAssetFolderList(const std::filesystem::path& path) {
    const std::filesystem::path local = ContentManager::localFolder() / path;
    if (std::ranges::find(assetFolders, local) != assetFolders.end()) return;
    const bool hasFonts = path.string().find("fonts") != std::string::npos;
    assetFolders.insert(hasFonts ? assetFolders.end() : assetFolders.begin(), local);
}

void ContentDescriptor::enqueueToGpuAssetManager(AssetManager& assets) const {
    for (const std::filesystem::path& local : assetFolders) assets.enqueue(local);
}

}  // namespace core
