#pragma once

#include <filesystem>
#include <memory>
#include <pugixml.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "platform/event/EventDispatcher.h"
#include "platform/net/LoadingQueue.h"

namespace core {

class ContentDescriptor;

/// Brings the device's copy of one content package up to date. The package's descriptor lists its folders,
/// each with a version and its files; a folder whose version changed is fetched anew. The new descriptor is
/// kept once everything that it lists has arrived, so an update that was cut short begins again.
class ContentDownloader : public EventDispatcher {
public:
    /// What an update needs, and what the device has left.
    struct Space {
        uint64_t availableBytes, requiredBytes;
    };

    static constexpr EventType<> DESCRIPTOR_CHECK_COMPLETE{"DESCRIPTOR_CHECK_COMPLETE"};
    /// "42%"
    static constexpr EventType<std::string> CONTENT_DOWNLOAD_PROGRESS{"CONTENT_DOWNLOAD_PROGRESS"};
    static constexpr EventType<> CONTENT_DOWNLOAD_COMPLETE{"CONTENT_DOWNLOAD_COMPLETE"};
    /// How many files didn't arrive, not even at the second try.
    static constexpr EventType<int> ERROR_MISSING_FILES{"ERROR_MISSING_FILES"};
    static constexpr EventType<Space> ERROR_INSUFFICIENT_SPACE{"ERROR_INSUFFICIENT_SPACE"};
    /// Whether the game has all that it needs.
    static constexpr EventType<bool> LAUNCH_GAME_COMPLETE{"LAUNCH_GAME_COMPLETE"};

    static constexpr std::string_view STATE_READY = "STATE_READY";
    static constexpr std::string_view STATE_DESCRIPTORS_DOWNLOADING = "STATE_DESCRIPTOR_DOWNLOADING";
    static constexpr std::string_view STATE_DESCRIPTORS_DOWNLOADED = "STATE_DESCRIPTOR_DOWNLOADED";
    static constexpr std::string_view STATE_ASSETS_DOWNLOADING = "STATE_ASSETS_DOWNLOADING";
    static constexpr std::string_view STATE_ASSETS_DOWNLOADED = "STATE_ASSETS_DOWNLOADED";

    explicit ContentDownloader(ContentDescriptor& package);

    std::string_view state() const { return currentState; }

    /// Compares the content network's descriptor with the device's.
    void checkLocalDescriptor();
    /// Fetches the folders that changed, or else the files that are missing. It ends with one of
    /// `CONTENT_DOWNLOAD_COMPLETE`, `ERROR_MISSING_FILES` and `ERROR_INSUFFICIENT_SPACE`, and with nothing
    /// when there is nothing to fetch.
    void beginUpdate();
    /// Looks for every file of the package, and tells within the call whether the game can start.
    void beginLaunchGame();

private:
    using Load = LoadingQueue::Load;

    const pugi::xml_document& latestDescriptor() const { return descriptorLoad->document(); }

    void onProgress(double share);
    void onLoaded(const Load& load);
    void onLoadFailed(const Load& load);
    void onQueueComplete();

    void decide();
    void goOnWithUpdate();
    std::string_view compareDescriptors();
    pugi::xml_document readStoredDescriptor() const;
    void markChangedFolders(const pugi::xml_document& stored);
    void buildAssetFolderList();
    void offerStoredFolders();
    void storeDescriptor();

    void update();
    void deleteMarkedFolders();
    Space measureSpace() const;
    static Load loadOf(pugi::xml_node folder, pugi::xml_node file);
    static bool save(const std::filesystem::path& path, std::string_view content);
    void checkPendingFiles();
    void finishUpdate();

    void findMissingFiles();

    ContentDescriptor& package;
    std::string_view currentState = STATE_READY;
    const std::shared_ptr<LoadingQueue> queue;
    const std::shared_ptr<XmlLoad> descriptorLoad;

    std::vector<pugi::xml_node> foldersRequiringUpdate;
    /// What the next update fetches, and what this one has yet to save.
    std::vector<Load> missingFiles, pendingFiles;
    bool hasRetry = false;
    /// The descriptor comes first.
    bool isUpdateWaiting = false;
};

}  // namespace core
