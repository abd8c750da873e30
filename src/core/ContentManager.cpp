/*
 * Maps package ids to asset folders and keeps one descriptor for each known id it is given, all in
 * a single manager. A call to init rebuilds this set from the table and starts an update check for
 * each package. The checks report back separately, and the last report dispatches one common
 * completion event. The static getters look packages up by id in the same map, so they find
 * nothing before init has run.
 */
#include "core/ContentManager.h"

#include "core/ApplicationConfig.h"
#include "platform/device/Application.h"
#include "platform/event/FindIn.h"

namespace core {

namespace {

/// The editions of the app that use a package.
enum Editions { NONE = 0, PHONE = 1, OTHERS = 2, ALL = PHONE + OTHERS };

struct Package {
    // Must stay unique, because lookups go by id. Folders may repeat: 353 and 453 use the same
    // files.
    int id;
    std::string_view folder;
    // A sum of Editions bits. NONE keeps a package out of both id lists, but folderOf still finds
    // it, so it can be passed to init explicitly.
    int editions;
};

/// All packages. Some games share a folder.
constexpr Package PACKAGES[] = {
    {0, "dialog", PHONE},
    {51, "games/poker/poker", NONE},
    {77, "games/blackjack/spblackjack", ALL},
    {111, "games/videopoker/retro", ALL},
    {112, "games/videopoker/deuceswild", ALL},
    {113, "games/videopoker/deucesandjokerswild", ALL},
    {311, "games/slot/vantrell_halloween", NONE},
    {312, "games/slot/heltrove_halloween", NONE},
    {313, "games/slot/crullhaven_thanksgiving", NONE},
    {314, "games/slot/hobbleford_thanksgiving", NONE},
    {315, "games/slot/dovecrest_christmas", NONE},
    {316, "games/slot/ambervale_christmas", NONE},
    {320, "games/slot/sollbrine", OTHERS},
    {321, "games/slot/drevenlap", OTHERS},
    {322, "games/slot/vantrell", OTHERS},
    {323, "games/slot/crullhaven", OTHERS},
    {333, "games/jackpotslot/wrenhollow", ALL},
    {353, "games/slot/dovecrest", ALL},
    {453, "games/slot/dovecrest", ALL},
    {367, "games/slot/heltrove", ALL},
    {467, "games/slot/heltrove", ALL},
    {369, "games/slot/quillbank", ALL},
    {381, "games/slot/hobbleford", ALL},
    {382, "games/slot/mirewick", ALL},
    {383, "games/slot/tindlepop", ALL},
    {384, "games/slot/saltmarrow", ALL},
    {385, "games/slot/ambervale", ALL},
    {386, "games/slot/qdm", ALL},
    {387, "games/slot/ferngardsword", ALL},
    {500, "games/roulette/european", ALL},
    {501, "games/roulette/american", ALL},
    {502, "games/roulette/cannon", OTHERS},
    {555, "games/craps/craps", ALL},
    {1'000'000'003, "games/blackjack/blackjack_5seat", OTHERS},
};

// Tests one bit of each entry. For OTHERS (2), ALL passes (3 & 2 = 2) and PHONE doesn't (1 & 2 =
// 0), so DEFAULT_IDS lacks package 0. The ids keep the table's order.
std::vector<int> idsFor(Editions edition) {
    std::vector<int> ids;
    for (const Package& package : PACKAGES)
        if (package.editions & edition) ids.push_back(package.id);
    return ids;
}

}  // namespace

// Both lists are filled during static initialization, so static initializers in other source files
// can't rely on them.
const std::vector<int> ContentManager::PHONE_IDS = idsFor(PHONE);
const std::vector<int> ContentManager::DEFAULT_IDS = idsFor(OTHERS);

std::string_view ContentManager::folderOf(int id) {
    const Package* package = findIn(PACKAGES, id, &Package::id);
    return package ? package->folder : "";
}

ContentManager& ContentManager::instance() {
    // Never destroyed: objects that outlive `main` still use it.
    static auto* manager = new ContentManager;
    return *manager;
}

void ContentManager::init(const std::vector<int>& ids) { instance().check(ids); }

void ContentManager::check(const std::vector<int>& ids) {
    packages.clear();
    for (const int id : ids)
        if (const std::string_view folder = folderOf(id); !folder.empty())
            packages.try_emplace(id, make<ContentDescriptor>(id, folder));

    // Counts packages, not ids, as unknown and repeated ids add no entry. It is set before the
    // loop so that a check that completes immediately can't bring the count to zero while others
    // haven't started.
    runningChecks = int(packages.size());
    for (const auto& [id, package] : packages) {
        package->contentDownloader().on(ContentDownloader::DESCRIPTOR_CHECK_COMPLETE, this,
                                        &ContentManager::onPackageChecked);
        package->contentDownloader().checkLocalDescriptor();
    }
    // Without packages, no check would report back, and listeners would wait forever.
    if (packages.empty()) dispatch(DESCRIPTOR_CHECK_COMPLETE);
}

// With three packages, the count goes 2, 1, 0 and the third report dispatches. A further report
// would make it negative and dispatch nothing.
void ContentManager::onPackageChecked() {
    if (--runningChecks == 0) dispatch(DESCRIPTOR_CHECK_COMPLETE);
}

// The map keeps ownership; callers must not delete the result.
ContentDescriptor* ContentManager::getContentDescriptor(int id) {
    const auto found = instance().packages.find(id);
    return found == instance().packages.end() ? nullptr : found->second.get();
}

ContentDownloader* ContentManager::getContentDownloader(int id) {
    ContentDescriptor* package = getContentDescriptor(id);
    return package ? &package->contentDownloader() : nullptr;
}

bool ContentManager::isContentDescriptorUpToDate(int id) {
    const ContentDescriptor* package = getContentDescriptor(id);
    return !package || package->isUpToDate();
}

std::string_view ContentManager::getDescriptorStatus(int id) {
    const ContentDescriptor* package = getContentDescriptor(id);
    return package ? package->status() : "";
}

// Counts only packages from the last init, not the whole table.
int ContentManager::getUnknownStatusCount() {
    return int(std::ranges::count_if(instance().packages, [](const auto& entry) {
        return entry.second->status() == ContentDescriptor::STATUS_UNKNOWN;
    }));
}

void ContentManager::enqueueToGpuAssetManager(int id, AssetManager& assets) {
    if (const ContentDescriptor* package = getContentDescriptor(id)) package->enqueueToGpuAssetManager(assets);
}

// Adds a slash between the two values but none at the end.
std::string ContentManager::serverBaseUrl() {
    const auto& config = ApplicationConfig::instance();
    return config.value("cdnURL") + "/" + config.value("remoteAssetFolder");
}

std::filesystem::path ContentManager::localFolder() { return Application::instance().storageFolder() / "assets"; }

}  // namespace core
