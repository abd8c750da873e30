#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "core/ContentDescriptor.h"
#include "core/ContentDownloader.h"
#include "platform/event/EventDispatcher.h"

namespace core {

/// The pictures and fonts of the games and dialogs that aren't installed with the app: a package for each
/// game type, and package 0 for the dialogs. The device keeps a copy of what the content network offers.
class ContentManager : public EventDispatcher {
public:
    /// It is known of every package whether it is current.
    static constexpr EventType<> DESCRIPTOR_CHECK_COMPLETE{"DESCRIPTOR_CHECK_COMPLETE"};
    /// The packages of all games that can be played for now.
    static const std::vector<int> DEFAULT_IDS;

    static ContentManager& instance();

    /// Starts over with these packages, and compares them with the content network's.
    static void init(const std::vector<int>& ids = DEFAULT_IDS);

    /// Null for a package that isn't known. What they answer lives until the next `init`.
    static ContentDescriptor* getContentDescriptor(int id);
    static ContentDownloader* getContentDownloader(int id);

    /// Also true for a package that isn't known: there is nothing to fetch.
    static bool isContentDescriptorUpToDate(int id);
    static std::string_view getDescriptorStatus(int id);
    static int getUnknownStatusCount();

    /// Queues what the package has on the device, to be loaded with the game's other assets.
    static void enqueueToGpuAssetManager(int id, AssetManager& assets);

    /// Below these lies the same tree of folders.
    static std::string serverBaseUrl();
    static std::filesystem::path localFolder();

private:
    void check(const std::vector<int>& ids);
    void onPackageChecked();

    std::map<int, std::shared_ptr<ContentDescriptor>> packages;
    int runningChecks = 0;
};

}  // namespace core
