#pragma once

#include <pugixml.hpp>

#include "platform/event/EventDispatcher.h"
#include "platform/net/LoadingQueue.h"

namespace core {

class ContentDescriptor;

/// Updates the local copy of a content package. The package's descriptor lists its folders with their versions and
/// files. Folders with a new version are downloaded again. The new descriptor is saved after all files, so an
/// interrupted update starts again.
class ContentDownloader : public EventDispatcher {
public:
    /// The space that an update needs, and the free space on the device.
    struct Space {
        uint64_t availableBytes, requiredBytes;
    };

    static constexpr EventType<> DESCRIPTOR_CHECK_COMPLETE{"DESCRIPTOR_CHECK_COMPLETE"};
    /// "42%"
    static constexpr EventType<std::string> CONTENT_DOWNLOAD_PROGRESS{"CONTENT_DOWNLOAD_PROGRESS"};
    static constexpr EventType<> CONTENT_DOWNLOAD_COMPLETE{"CONTENT_DOWNLOAD_COMPLETE"};
    /// The number of files that couldn't be downloaded, even after a retry.
    static constexpr EventType<int> ERROR_MISSING_FILES{"ERROR_MISSING_FILES"};
    static constexpr EventType<Space> ERROR_INSUFFICIENT_SPACE{"ERROR_INSUFFICIENT_SPACE"};
    /// Whether all files that the game needs are available.
    static constexpr EventType<bool> LAUNCH_GAME_COMPLETE{"LAUNCH_GAME_COMPLETE"};

    static constexpr std::string_view STATE_READY = "STATE_READY";
    static constexpr std::string_view STATE_DESCRIPTORS_DOWNLOADING = "STATE_DESCRIPTOR_DOWNLOADING";
    static constexpr std::string_view STATE_DESCRIPTORS_DOWNLOADED = "STATE_DESCRIPTOR_DOWNLOADED";
    static constexpr std::string_view STATE_ASSETS_DOWNLOADING = "STATE_ASSETS_DOWNLOADING";
    static constexpr std::string_view STATE_ASSETS_DOWNLOADED = "STATE_ASSETS_DOWNLOADED";

    explicit ContentDownloader(ContentDescriptor& package);

    std::string_view state() const { return currentState; }

    /// Downloads the package's descriptor and compares it with the local one.
    void checkLocalDescriptor();
    /// Downloads the changed folders or, if there are none, the missing files. Ends with `CONTENT_DOWNLOAD_COMPLETE`,
    /// `ERROR_MISSING_FILES` or `ERROR_INSUFFICIENT_SPACE`. Dispatches nothing if there is nothing to download.
    void beginUpdate();
    /// Checks that all files of the package exist. Dispatches `LAUNCH_GAME_COMPLETE` before it returns.
    void beginLaunchGame();

private:
    using Load = LoadingQueue::Load;

    const pugi::xml_document& latestDescriptor() const { return descriptorLoad->document(); }

    void onProgress(double share);
    void onLoaded(const Load& load);
    void onLoadFailed(const Load& load);
    void onQueueComplete();

    void onDescriptorChecked();
    void continueUpdate();
    std::string_view compareDescriptors();
    pugi::xml_document readStoredDescriptor() const;
    void markChangedFolders(const pugi::xml_document& stored);
    void buildAssetFolderList();
    void addStoredFolders();
    void storeDescriptor();

    void update();
    void deleteMarkedFolders();
    Space measureSpace() const;
    static Load createLoad(pugi::xml_node folder, pugi::xml_node file);
    static bool save(const std::filesystem::path& path, std::string_view content);
    void checkPendingFiles();
    void finishUpdate();

    void findMissingFiles();

    ContentDescriptor& package;
    std::string_view currentState = STATE_READY;
    const std::shared_ptr<LoadingQueue> queue;
    const std::shared_ptr<XmlLoad> descriptorLoad;

    std::vector<pugi::xml_node> foldersRequiringUpdate;
    /// The files for the next update, and the files of the current one that haven't been saved.
    std::vector<Load> missingFiles, pendingFiles;
    bool canRetry = false;
    /// `beginUpdate` was called, but the descriptor must be checked first.
    bool isUpdateWaiting = false;
};

}  // namespace core
