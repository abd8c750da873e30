#pragma once

#include "core/ContentDescriptor.h"
#include "core/ContentDownloader.h"
#include "platform/event/EventDispatcher.h"

namespace core {

/// Manages the assets that aren't installed with the app. There is one package for each game type, and package 0 for
/// the dialogs. The device keeps a copy of the packages from the content network.
class ContentManager : public EventDispatcher {
public:
    /// All packages have been checked for updates.
    static constexpr EventType<> DESCRIPTOR_CHECK_COMPLETE{"DESCRIPTOR_CHECK_COMPLETE"};
    /// The packages of the dialogs, and of the slot that new players start with.
    static constexpr int DIALOGS = 0, FIRST_SLOT = 381;
    /// The packages of the phone app, and those of the other editions.
    static const std::vector<int> PHONE_IDS, DEFAULT_IDS;
    /// The package's folder on the content network and on the device. Empty for an unknown package.
    static std::string_view folderOf(int id);

    static ContentManager& instance();

    /// Replaces all packages by these, and checks them for updates.
    static void init(const std::vector<int>& ids = DEFAULT_IDS);

    /// Return null if there is no such package. The pointers are valid until the next `init`.
    static ContentDescriptor* getContentDescriptor(int id);
    static ContentDownloader* getContentDownloader(int id);

    /// Also true for unknown packages, because there is nothing to download.
    static bool isContentDescriptorUpToDate(int id);
    static std::string_view getDescriptorStatus(int id);
    static int getUnknownStatusCount();

    /// Queues the package's local assets, so that they are loaded together with the game's other assets.
    static void enqueueToGpuAssetManager(int id, AssetManager& assets);

    /// The roots of the remote and the local content. Both contain the same folders.
    static std::string serverBaseUrl();
    static std::filesystem::path localFolder();

private:
    void check(const std::vector<int>& ids);
    void onPackageChecked();

    std::map<int, std::shared_ptr<ContentDescriptor>> packages;
    int runningChecks = 0;
};

}  // namespace core
