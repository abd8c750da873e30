#include "core/ContentDownloader.h"

#include <sstream>

#include "core/ContentDescriptor.h"
#include "core/ContentManager.h"
#include "core/Logger.h"
#include "platform/device/Application.h"
#include "platform/device/Files.h"

namespace core {

namespace {

namespace fs = std::filesystem;

/// Leaves time for late events of the last files.
constexpr double ERROR_WAIT_TIME = 0.5;
constexpr double RETRY_DELAY = 1;

constexpr const char* DESCRIPTOR = "descriptor.xml";
constexpr const char* FILE_ENTRY = "BinaryDataLoader";

std::string textOf(const pugi::xml_document& descriptor) {
    std::ostringstream text;
    descriptor.save(text, "", pugi::format_raw);
    return text.str();
}

auto foldersOf(const pugi::xml_document& descriptor) { return descriptor.document_element().children("folder"); }

fs::path pathOf(pugi::xml_node folder) {
    const fs::path path = fs::path(folder.attribute("path").as_string()).lexically_normal();
    return path.has_filename() ? path : path.parent_path();
}

fs::path pathOf(pugi::xml_node folder, pugi::xml_node file) {
    return pathOf(folder) / file.attribute("url").as_string();
}

bool isInside(const fs::path& path, const fs::path& folder) {
    const fs::path relative = path.lexically_normal().lexically_relative(folder);
    return !relative.empty() && *relative.begin() != "..";
}

/// The descriptor is untrusted input, and a folder is deleted before it is updated. Its paths must therefore stay
/// inside the content folder, and must not contain other packages.
bool hasSafePaths(const pugi::xml_document& descriptor, const fs::path& package) {
    return std::ranges::all_of(foldersOf(descriptor), [&](pugi::xml_node folder) {
        const fs::path path = pathOf(folder);
        return path.is_relative() && isInside(path, ".") && (path == package || !isInside(package, path)) &&
               std::ranges::all_of(folder.children(FILE_ENTRY),
                                   [&](pugi::xml_node file) { return isInside(pathOf(folder, file), path); });
    });
}

void removeExcept(const fs::path& path, const std::vector<fs::path>& kept) {
    std::error_code ignored;
    if (std::ranges::none_of(kept, [&](const fs::path& each) { return isInside(each, path); })) {
        fs::remove_all(path, ignored);
    } else if (std::ranges::find(kept, path) == kept.end()) {
        for (const auto& entry : fs::directory_iterator(path, ignored)) removeExcept(entry.path(), kept);
    }
}

}  // namespace

ContentDownloader::ContentDownloader(ContentDescriptor& package)
    : package(package),
      queue(make<LoadingQueue>("queue_" + std::to_string(package.id))),
      descriptorLoad(std::make_shared<XmlLoad>(package.remoteUrl() + "/" + DESCRIPTOR,
                                               "remote_descriptor_xml_" + std::to_string(package.id))) {
    descriptorLoad->isUrgent = true;
    queue->waitsForNetwork = true;
    queue->on(LoadingQueue::PROGRESS, this, &ContentDownloader::onProgress);
    queue->on(LoadingQueue::LOAD_COMPLETE, this, &ContentDownloader::onLoaded);
    queue->on(LoadingQueue::LOAD_FAILED, this, &ContentDownloader::onLoadFailed);
    queue->on(LoadingQueue::COMPLETE, this, &ContentDownloader::onQueueComplete);
}

void ContentDownloader::onProgress(double share) {
    dispatch(CONTENT_DOWNLOAD_PROGRESS, std::to_string(int(share * 100)) + "%");
}

void ContentDownloader::onLoadFailed(const Load& load) {
    Logger::log("ContentDownloader.childFailHandler " + load->url);
}

void ContentDownloader::onQueueComplete() {
    queue->pause();
    if (currentState == STATE_DESCRIPTORS_DOWNLOADING)
        onDescriptorChecked();
    else
        delayedCall(ERROR_WAIT_TIME, this, &ContentDownloader::checkPendingFiles);
}

// ---------------------------------------------------------------- checking for updates

void ContentDownloader::checkLocalDescriptor() {
    if (currentState != STATE_READY) return;
    queue->append(descriptorLoad);
    queue->start();
    currentState = STATE_DESCRIPTORS_DOWNLOADING;
}

void ContentDownloader::onDescriptorChecked() {
    currentState = STATE_DESCRIPTORS_DOWNLOADED;
    package.setStatus(compareDescriptors());
    if (package.status() == ContentDescriptor::STATUS_UNAVAILABLE) addStoredFolders();
    // Reset the flag first: a listener may call `beginUpdate`, which then waits for the next check.
    const bool wasUpdateWaiting = std::exchange(isUpdateWaiting, false);
    dispatch(DESCRIPTOR_CHECK_COMPLETE);
    if (wasUpdateWaiting) continueUpdate();
}

void ContentDownloader::continueUpdate() {
    if (package.status() == ContentDescriptor::STATUS_OUT_OF_DATE)
        update();
    else if (package.isUpToDate())
        dispatch(CONTENT_DOWNLOAD_COMPLETE);
    else
        dispatch(ERROR_MISSING_FILES, 1);
}

std::string_view ContentDownloader::compareDescriptors() {
    if (descriptorLoad->status() != QueuedLoad::Status::COMPLETED) return ContentDescriptor::STATUS_UNAVAILABLE;
    if (!hasSafePaths(latestDescriptor(), package.folder)) {
        Logger::log("ContentDownloader refuses the paths in " + descriptorLoad->url);
        return ContentDescriptor::STATUS_UNAVAILABLE;
    }
    const pugi::xml_document stored = readStoredDescriptor();
    if (textOf(latestDescriptor()) != textOf(stored)) {
        markChangedFolders(stored);
        if (!foldersRequiringUpdate.empty()) return ContentDescriptor::STATUS_OUT_OF_DATE;
        storeDescriptor();
    }
    buildAssetFolderList();
    return ContentDescriptor::STATUS_VERIFIED;
}

/// Returns an empty document if there is no descriptor or it is damaged.
pugi::xml_document ContentDownloader::readStoredDescriptor() const {
    const fs::path file = package.localPath() / DESCRIPTOR;
    pugi::xml_document stored;
    if (!stored.load_file(file.c_str())) {
        Logger::log("ContentDownloader.childFailHandler " + file.string());
        stored.reset();
    }
    return stored;
}

void ContentDownloader::markChangedFolders(const pugi::xml_document& stored) {
    std::multimap<std::string_view, std::string_view> storedVersions;
    for (const pugi::xml_node folder : foldersOf(stored))
        storedVersions.emplace(folder.attribute("path").as_string(), folder.attribute("version").as_string());

    for (const pugi::xml_node folder : foldersOf(latestDescriptor())) {
        const std::string_view path = folder.attribute("path").as_string();
        const bool isKnown = storedVersions.count(path) == 1;
        if (!isKnown || storedVersions.find(path)->second != folder.attribute("version").as_string())
            foldersRequiringUpdate.push_back(folder);
    }
}

void ContentDownloader::buildAssetFolderList() {
    for (const pugi::xml_node folder : foldersOf(latestDescriptor())) package.addPathToAssetFolderList(pathOf(folder));
}

/// If the content network is unavailable, use the copy on the device. After an interrupted update, the copy is
/// incomplete, and the game would have no pictures.
void ContentDownloader::addStoredFolders() {
    const pugi::xml_document stored = readStoredDescriptor();
    if (!hasSafePaths(stored, package.folder)) return;
    const auto isStored = [](pugi::xml_node file) {
        std::error_code ignored;
        return fs::exists(ContentManager::localFolder() / pathOf(file.parent(), file), ignored);
    };
    for (const pugi::xml_node folder : foldersOf(stored))
        if (!std::ranges::all_of(folder.children(FILE_ENTRY), isStored)) return;
    for (const pugi::xml_node folder : foldersOf(stored)) package.addPathToAssetFolderList(pathOf(folder));
}

void ContentDownloader::storeDescriptor() { save(package.folder / DESCRIPTOR, textOf(latestDescriptor())); }

// ---------------------------------------------------------------- updating

void ContentDownloader::beginUpdate() {
    canRetry = true;
    cancelCall(this, &ContentDownloader::update);
    update();
}

void ContentDownloader::update() {
    Logger::log("ContentDownloader.beginUpdate" + std::to_string(package.id));
    if (package.status() == ContentDescriptor::STATUS_UNAVAILABLE) {
        isUpdateWaiting = true;
        currentState = STATE_READY;
        return checkLocalDescriptor();
    }
    currentState = STATE_ASSETS_DOWNLOADING;

    if (!foldersRequiringUpdate.empty()) {
        deleteMarkedFolders();
        if (const Space space = measureSpace(); space.requiredBytes > space.availableBytes) {
            dispatch(ERROR_INSUFFICIENT_SPACE, space);
            return;
        }
        missingFiles.clear();
        for (const pugi::xml_node folder : std::exchange(foldersRequiringUpdate, {}))
            for (const pugi::xml_node file : folder.children(FILE_ENTRY))
                missingFiles.push_back(createLoad(folder, file));
    } else if (missingFiles.empty()) {
        return;
    }

    // Cancel the pending check of the previous files: it would report the new ones as missing.
    cancelCall(this, &ContentDownloader::checkPendingFiles);
    pendingFiles = std::exchange(missingFiles, {});
    for (const Load& load : pendingFiles) queue->append(load);
    queue->start();
}

/// A changed folder may contain unchanged ones and the package's own descriptor. These are kept.
void ContentDownloader::deleteMarkedFolders() {
    std::vector<fs::path> kept = {package.localPath() / DESCRIPTOR};
    for (const pugi::xml_node folder : foldersOf(latestDescriptor()))
        if (std::ranges::find(foldersRequiringUpdate, folder) == foldersRequiringUpdate.end())
            kept.push_back(ContentManager::localFolder() / pathOf(folder));
    for (const pugi::xml_node folder : foldersRequiringUpdate)
        removeExcept(ContentManager::localFolder() / pathOf(folder), kept);
}

ContentDownloader::Space ContentDownloader::measureSpace() const {
    Space space{Application::instance().freeSpace(), textOf(latestDescriptor()).size()};
    for (const pugi::xml_node folder : foldersRequiringUpdate)
        for (const pugi::xml_node file : folder.children(FILE_ENTRY))
            space.requiredBytes += file.attribute("estimatedBytes").as_ullong();
    return space;
}

ContentDownloader::Load ContentDownloader::createLoad(pugi::xml_node folder, pugi::xml_node file) {
    const std::string path =
        std::string(folder.attribute("path").as_string()) + "/" + file.attribute("url").as_string();
    auto load =
        std::make_shared<QueuedLoad>(ContentManager::serverBaseUrl() + "/" + path, file.attribute("name").as_string(),
                                     file.attribute("estimatedBytes").as_ullong());
    load->relativePath = path;
    return load;
}

void ContentDownloader::onLoaded(const Load& load) {
    const auto pending = std::ranges::find(pendingFiles, load);
    if (pending == pendingFiles.end()) return;

    const auto& bytes = load->bytes();
    const bool isSaved = save(load->relativePath, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    load->releaseBytes();
    if (!isSaved) return;
    pendingFiles.erase(pending);
    if (pendingFiles.empty()) finishUpdate();
}

/// Replaces the file as a whole, so that an existing file is always complete.
bool ContentDownloader::save(const fs::path& path, std::string_view content) {
    const fs::path file = ContentManager::localFolder() / path;
    std::error_code ignored;
    fs::create_directories(file.parent_path(), ignored);
    const Result<void> written = replaceFile(file, content);
    if (!written) Logger::log("ContentDownloader can't write " + written.error().text, Logger::ERROR_LOG);
    return written.has_value();
}

void ContentDownloader::checkPendingFiles() {
    if (pendingFiles.empty()) {
        // If the changed folders have no files, `onLoaded` can't finish the update.
        if (currentState == STATE_ASSETS_DOWNLOADING) finishUpdate();
        return;
    }
    missingFiles = pendingFiles;
    if (std::exchange(canRetry, false)) {
        delayedCall(RETRY_DELAY, this, &ContentDownloader::update);
        return;
    }
    const int count = int(pendingFiles.size());
    Logger::log("  ERROR_MISSING_FILES   missingFileCount: " + std::to_string(count));
    dispatch(ERROR_MISSING_FILES, count);
}

void ContentDownloader::finishUpdate() {
    currentState = STATE_ASSETS_DOWNLOADED;
    buildAssetFolderList();
    storeDescriptor();
    package.setStatus(ContentDescriptor::STATUS_VERIFIED);
    dispatch(CONTENT_DOWNLOAD_COMPLETE);
}

// ---------------------------------------------------------------- launching

void ContentDownloader::beginLaunchGame() {
    Logger::log("ContentDownloader.beginLaunchGame  _state = " + std::string(currentState) +
                "  targetContentDescriptor.status = " + std::string(package.status()));
    if (package.status() == ContentDescriptor::STATUS_VERIFIED) findMissingFiles();
    dispatch(LAUNCH_GAME_COMPLETE, package.isUpToDate());
}

void ContentDownloader::findMissingFiles() {
    missingFiles.clear();
    for (const pugi::xml_node folder : foldersOf(latestDescriptor()))
        for (const pugi::xml_node file : folder.children(FILE_ENTRY)) {
            const fs::path local = ContentManager::localFolder() / pathOf(folder, file);
            std::error_code ignored;
            if (fs::exists(local, ignored)) continue;
            Logger::log("  missing file: " + local.string());
            missingFiles.push_back(createLoad(folder, file));
        }
    package.setStatus(missingFiles.empty() ? ContentDescriptor::STATUS_FILES_VERIFIED
                                           : ContentDescriptor::STATUS_OUT_OF_DATE);
}

}  // namespace core
