/*
 * Leads the player from the loading screen to the main class through a chain of asynchronous
 * steps: choice of servers, app update, first-time packages and startup information. A step
 * typically shows its status, registers a listener and returns; the event then calls the next
 * step. Configuration can skip the choice of servers and the update check, in which case the next
 * step is called directly. The packages still to be checked are kept in a list that shrinks from
 * its end, with at most one download tracked at a time. A timeout of the startup information
 * refills that list and repeats the chain from the downloads. The listeners on the shared services
 * stay registered until the main class is shown.
 */
#include "app/TovraVozudi_Phone_GameRoot.h"

#include "app/TovraVozudi_Phone_Main.h"
#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "managers/NativeUniqueIDManager.h"
#include "platform/device/Application.h"
#include "platform/display/Font.h"
#include "services/StartupInfoVozudi.h"
#include "widgets/PhoneTheme.h"

namespace app {

namespace {

/// The last package is downloaded first.
const std::vector<int> FIRST_TIME_PACKAGES{ContentManager::DIALOGS, ContentManager::FIRST_SLOT};

constexpr const char* MISSING_FILES =
    "There was an issue downloading one or more required files. Please restart the app and try again.\n\n"
    "If the problem persists, please contact customer support.";
constexpr const char* INSUFFICIENT_SPACE =
    "There is not enough space available on this device to save game files.\n"
    "Please free up some space, restart the app and try again.";

}  // namespace

TovraVozudi_Phone_GameRoot::TovraVozudi_Phone_GameRoot() {
    // Done in the constructor, so the outline fonts are registered before `start` assigns one to
    // the status label.
    registerOutlineFonts(Application::instance().packagedFolder() / "fonts");
}

void TovraVozudi_Phone_GameRoot::start(std::shared_ptr<AssetManager> assets, const TexturePtr& background,
                                       const TexturePtr& logo) {
    // Set before the base class starts, so that it finds this bar in place. The adjustments below
    // follow the base call, so its own layout can't undo them.
    loadingProgress = make<ProgressBarTovra>(380, 40);
    GameRoot::start(std::move(assets), background, logo);

    lblStartupInfo->setFont(SSFonts(TTFonts::LUCKIESTGUY, 36, BLACK));
    lblStartupInfo->setBold(false);
    // Leave a margin on both sides of long texts.
    constexpr double MARGIN = 30;
    // On the stage of 1136 points the label is 1076 wide and spans x = 30 to 1106.
    lblStartupInfo->setWidth(GlobalConfig::stageWidth - 2 * MARGIN);
    lblStartupInfo->setX(MARGIN);
    loadingProgress->setY(std::trunc(GlobalConfig::stageHeight * 0.6));
    // Background and logo may be missing, because their pictures can fail to load.
    if (loadingBG) loadingBG->setSize(GlobalConfig::stageWidth, GlobalConfig::stageHeight);
    if (!loadingLogo) return;
    // The same width factor is part of the texture scale chosen when the picture was loaded, so
    // change both together.
    loadingLogo->setScale(GlobalConfig::scaleFactorWidth);
    loadingLogo->moveTo(std::trunc(GlobalConfig::stageWidth / 2), std::trunc(GlobalConfig::stageHeight * 0.4));
}

void TovraVozudi_Phone_GameRoot::shutdown() {
    // Before `showMainClass` has run, `app` isn't the main class. The cast then yields null and
    // nothing happens.
    if (const auto main = std::dynamic_pointer_cast<TovraVozudi_Phone_Main>(app)) main->showLogoutScene({});
}

// ---------------------------------------------------------------- server selection

void TovraVozudi_Phone_GameRoot::showMain() {
    createPhoneTheme();
    auto& device = NativeUniqueIDManager::getInstance();
    const auto& config = ApplicationConfig::instance();
    device.init(config.value("deviceListUrl"));
    // Without a server address, the tester has to choose one. Otherwise a supported device is
    // checked first, and that check receives both possible next steps as callbacks. Unsupported
    // devices go straight on.
    if (config.value("appBaseURL").empty())
        showEnvironments();
    else if (device.isSupported())
        device.checkUniqueID(this, &TovraVozudi_Phone_GameRoot::showEnvironments,
                             &TovraVozudi_Phone_GameRoot::onEnvironmentSelected);
    else
        onEnvironmentSelected();
}

void TovraVozudi_Phone_GameRoot::showEnvironments() {
    selectEnvironment = add<SelectEnvironment>();
    selectEnvironment->on(SceneEvents::ENVIRONMENT_SELECTED, this, &TovraVozudi_Phone_GameRoot::onEnvironmentSelected);
}

// ---------------------------------------------------------------- app update

void TovraVozudi_Phone_GameRoot::onEnvironmentSelected() {
    // The pointer is null if no choice was offered. The local copy keeps the dialog alive while it
    // is removed, even though its own event may have led here.
    if (const auto closed = std::exchange(selectEnvironment, nullptr)) closed->removeFromParent(true);
    showStatus("CHECKING FOR APP UPDATE!");
    // A missing setting counts as "true". Any other text skips the update by calling the
    // completion step directly.
    if (ApplicationConfig::instance().getValue("enableUpdates").value_or("true") != "true") {
        onApplicationUpdaterComplete();
        return;
    }
    applicationUpdater = make<TovraApplicationUpdater>();
    // Listen before adding the updater to the stage, so that an early completion isn't lost.
    applicationUpdater->on(ApplicationUpdater::APPLICATION_UPDATER_COMPLETE, this,
                           &TovraVozudi_Phone_GameRoot::onApplicationUpdaterComplete);
    addChild(applicationUpdater);
}

void TovraVozudi_Phone_GameRoot::onApplicationUpdaterComplete() {
    if (const auto closed = std::exchange(applicationUpdater, nullptr)) closed->removeFromParent(true);
    auto& info = StartupInfoVozudi::getInstance();
    // Registered once for all attempts: a retry after a timeout re-enters at
    // `onDownloadFirstTimeFiles`, which is past this point.
    info.on(StartupInfoVozudi::ALL_CALLS_SUCCESSFUL, this, &TovraVozudi_Phone_GameRoot::onStartupInfo);
    info.on(StartupInfoVozudi::GENERIC_INFO_TIMEOUT, this, &TovraVozudi_Phone_GameRoot::onStartupInfoTimeOut);
    showStatus("CHECKING FOR GAME UPDATES!");
    connectionIssue = add<ConnectionIssue>();
    checkContent();
}

// ---------------------------------------------------------------- game packages

void TovraVozudi_Phone_GameRoot::checkContent() {
    // A fresh copy, because the download loop consumes the list.
    firstTimePackages = FIRST_TIME_PACKAGES;
    ContentManager::instance().on(ContentManager::DESCRIPTOR_CHECK_COMPLETE, this,
                                  &TovraVozudi_Phone_GameRoot::onDownloadFirstTimeFiles);
    ContentManager::init(ContentManager::PHONE_IDS);
}

void TovraVozudi_Phone_GameRoot::onDownloadFirstTimeFiles() {
    // Runs again after each download and resumes with what is left. With the list above,
    // FIRST_SLOT is checked first and DIALOGS second. Packages that are up to date are skipped,
    // and the first outdated one ends this call.
    while (!firstTimePackages.empty()) {
        const int package = firstTimePackages.back();
        // Removed before its download begins, so a package that fails isn't tried again in this
        // round.
        firstTimePackages.pop_back();
        showStatus("DOWNLOADING FIRST TIME FILES!");
        if (ContentManager::isContentDescriptorUpToDate(package)) continue;
        download(package);
        return;
    }
    onDownloadFirstTimeFilesComplete();
}

void TovraVozudi_Phone_GameRoot::download(int package) {
    using Self = TovraVozudi_Phone_GameRoot;
    downloader = ContentManager::getContentDownloader(package);
    loadingProgress->setRatio(0);
    downloader->on(ContentDownloader::CONTENT_DOWNLOAD_PROGRESS, this, &Self::onDownloaderProgress);
    downloader->on(ContentDownloader::CONTENT_DOWNLOAD_COMPLETE, this, &Self::onDownloaderComplete);
    // The lambda carries the package number, which `onMissingFiles` needs to look up the status.
    downloader->on(ContentDownloader::ERROR_MISSING_FILES, this, [this, package] { onMissingFiles(package); });
    downloader->on(ContentDownloader::ERROR_INSUFFICIENT_SPACE, this, &Self::onInsufficientSpace);
    // Started last, when the listeners for progress, success and failure are in place.
    downloader->beginUpdate();
}

/// Removes the listeners, because the lobby may update the same package later.
void TovraVozudi_Phone_GameRoot::clearDownloader() { std::exchange(downloader, nullptr)->off(this); }

void TovraVozudi_Phone_GameRoot::onDownloaderProgress(const std::string& percentage) {
    // `atoi` reads the leading digits and ignores the rest, so "45%" gives 0.45. Text without
    // leading digits gives 0.
    loadingProgress->setRatio(std::atoi(percentage.c_str()) / 100.0);
    showStatus("DOWNLOADING FIRST TIME FILES " + percentage);
}

void TovraVozudi_Phone_GameRoot::onDownloaderComplete() {
    Logger::log("onDownloaderComplete");
    // Must precede the next step, which may store a new downloader. In the reverse order, the new
    // one would lose its listeners.
    clearDownloader();
    onDownloadFirstTimeFiles();
}

void TovraVozudi_Phone_GameRoot::onMissingFiles(int package) {
    Logger::log("onMissingFiles");
    clearDownloader();
    // Continue without the package if the content network can't be reached. The lobby offers the download of the game
    // later, and `showMainClass` tries again to download the dialogs.
    if (ContentManager::getDescriptorStatus(package) == ContentDescriptor::STATUS_UNAVAILABLE)
        onDownloadFirstTimeFiles();
    else
        showStatus(MISSING_FILES);
}

void TovraVozudi_Phone_GameRoot::onInsufficientSpace() {
    Logger::log("onInsufficientSpace");
    clearDownloader();
    // No further step is called, so the start ends at this message.
    showStatus(INSUFFICIENT_SPACE);
}

// ---------------------------------------------------------------- startup information

void TovraVozudi_Phone_GameRoot::onDownloadFirstTimeFilesComplete() {
    // Also fills the bar when nothing had to be downloaded.
    loadingProgress->setRatio(1);
    showStatus("WELCOME TO REDIVAVIZAZ!");
    delayedCall(0.5, this, &TovraVozudi_Phone_GameRoot::requestStartupInfo);
}

// The answer arrives through the listeners set in `onApplicationUpdaterComplete`, as either
// success or timeout.
void TovraVozudi_Phone_GameRoot::requestStartupInfo() { StartupInfoVozudi::getInstance().requestAllRequiredAppInfo(); }

void TovraVozudi_Phone_GameRoot::onStartupInfo() {
    showStatus("GOOD LUCK!");
    delayedCall(1, this, &TovraVozudi_Phone_GameRoot::showMainClass);
}

void TovraVozudi_Phone_GameRoot::onStartupInfoTimeOut() {
    showStatus("WAITING FOR REDIVAVIZAZ!");
    // If there was no network until now, these packages are missing, too.
    firstTimePackages = FIRST_TIME_PACKAGES;
    // Repeats until the information arrives. Each round waits 1 second here and 0.5 seconds before
    // the request, plus the time for downloads and the timeout itself.
    delayedCall(1, this, &TovraVozudi_Phone_GameRoot::onDownloadFirstTimeFiles);
}

void TovraVozudi_Phone_GameRoot::showMainClass() {
    clear();
    // Remove the listeners, because these requests may be repeated later.
    StartupInfoVozudi::getInstance().off(this);
    // Otherwise a later descriptor check would start the first-time steps again behind the main
    // class.
    ContentManager::instance().off(this);
    // Without their pictures, some dialogs don't open, and others lack buttons.
    if (!ContentManager::isContentDescriptorUpToDate(ContentManager::DIALOGS))
        ContentManager::getContentDownloader(ContentManager::DIALOGS)->beginUpdate();
    app = add<TovraVozudi_Phone_Main>();
    // Keep both above all other screens.
    setChildIndex(connectionIssue.get(), childCount());
    // Moved second, so the version label ends up above the connection message.
    setChildIndex(lblVersion.get(), childCount());
}

}  // namespace app
