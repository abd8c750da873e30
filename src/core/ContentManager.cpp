#include "core/ContentManager.h"

#include "core/ApplicationConfig.h"
#include "platform/device/Application.h"

namespace core {

namespace {

struct Package {
    int id;
    std::string_view folder;
};

/// By game type. Some game types share a folder.
constexpr Package PACKAGES[] = {
    {0, "dialog"},
    {51, "games/poker/poker"},
    {77, "games/blackjack/spblackjack"},
    {111, "games/videopoker/retro"},
    {112, "games/videopoker/deuceswild"},
    {113, "games/videopoker/deucesandjokerswild"},
    {311, "games/slot/vantrell_halloween"},
    {312, "games/slot/heltrove_halloween"},
    {313, "games/slot/crullhaven_thanksgiving"},
    {314, "games/slot/hobbleford_thanksgiving"},
    {315, "games/slot/dovecrest_christmas"},
    {316, "games/slot/ambervale_christmas"},
    {320, "games/slot/sollbrine"},
    {321, "games/slot/drevenlap"},
    {322, "games/slot/vantrell"},
    {323, "games/slot/crullhaven"},
    {333, "games/jackpotslot/wrenhollow"},
    {353, "games/slot/dovecrest"},
    {453, "games/slot/dovecrest"},
    {367, "games/slot/heltrove"},
    {467, "games/slot/heltrove"},
    {369, "games/slot/quillbank"},
    {381, "games/slot/hobbleford"},
    {382, "games/slot/mirewick"},
    {383, "games/slot/tindlepop"},
    {384, "games/slot/saltmarrow"},
    {385, "games/slot/ambervale"},
    {386, "games/slot/qdm"},
    {387, "games/slot/ferngardsword"},
    {500, "games/roulette/european"},
    {501, "games/roulette/american"},
    {502, "games/roulette/cannon"},
    {555, "games/craps/craps"},
    {1'000'000'003, "games/blackjack/blackjack_5seat"},
};

}  // namespace

const std::vector<int> ContentManager::DEFAULT_IDS = {77,  111, 112, 113, 320, 321, 322, 323,          333,
                                                      353, 453, 367, 467, 369, 381, 382, 383,          384,
                                                      385, 386, 387, 500, 501, 502, 555, 1'000'000'003};

ContentManager& ContentManager::instance() {
    // Never destroyed: objects that outlive `main` still use it.
    static auto* manager = new ContentManager;
    return *manager;
}

void ContentManager::init(const std::vector<int>& ids) { instance().check(ids); }

void ContentManager::check(const std::vector<int>& ids) {
    packages.clear();
    for (const int id : ids)
        if (const auto* package = std::ranges::find(PACKAGES, id, &Package::id); package != std::end(PACKAGES))
            packages.try_emplace(id, make<ContentDescriptor>(id, package->folder));

    runningChecks = int(packages.size());
    for (const auto& [id, package] : packages) {
        package->contentDownloader().on(ContentDownloader::DESCRIPTOR_CHECK_COMPLETE, this,
                                        &ContentManager::onPackageChecked);
        package->contentDownloader().checkLocalDescriptor();
    }
    if (packages.empty()) dispatch(DESCRIPTOR_CHECK_COMPLETE);
}

void ContentManager::onPackageChecked() {
    if (--runningChecks == 0) dispatch(DESCRIPTOR_CHECK_COMPLETE);
}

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

int ContentManager::getUnknownStatusCount() {
    return int(std::ranges::count_if(instance().packages, [](const auto& entry) {
        return entry.second->status() == ContentDescriptor::STATUS_UNKNOWN;
    }));
}

void ContentManager::enqueueToGpuAssetManager(int id, AssetManager& assets) {
    if (const ContentDescriptor* package = getContentDescriptor(id)) package->enqueueToGpuAssetManager(assets);
}

std::string ContentManager::serverBaseUrl() {
    const auto& config = ApplicationConfig::instance();
    return config.value("cdnURL") + "/" + config.value("remoteAssetFolder");
}

std::filesystem::path ContentManager::localFolder() { return Application::instance().storageFolder() / "assets"; }

}  // namespace core
