#pragma once

#include "app/ApplicationUpdater.h"
#include "app/ConnectionIssue.h"
#include "app/GameRoot.h"
#include "app/SelectEnvironment.h"
#include "core/ContentManager.h"

namespace app {

/// The phone's way from the loading screen to the main class. Each step writes what it waits for on the
/// screen, and is started by the end of the one before.
class TovraVozudi_Phone_GameRoot : public GameRoot {
public:
    TovraVozudi_Phone_GameRoot();

    void start(std::shared_ptr<AssetManager> assets, const TexturePtr& background = nullptr,
               const TexturePtr& logo = nullptr) override;
    void shutdown() override;

protected:
    void showMain() override;

private:
    // The steps, in this order
    void showEnvironments();
    void onEnvironmentSelected();
    void onApplicationUpdaterComplete();
    void checkContent();
    void onDownloadFirstTimeFiles();
    void onDownloadFirstTimeFilesComplete();
    void requestStartupInfo();
    void onStartupInfo();
    void showMainClass();

    void download(int package);
    void onDownloaderProgress(const std::string& percentage);
    void onDownloaderComplete();
    void onMissingFiles(int package);
    void onInsufficientSpace();
    void letGoOfDownloader();
    void onStartupInfoTimeOut();

    void say(const std::string& status) { lblStartupInfo->setText(status); }

    std::shared_ptr<SelectEnvironment> selectEnvironment;
    std::shared_ptr<ApplicationUpdater> applicationUpdater;
    std::shared_ptr<ConnectionIssue> connectionIssue;
    core::ContentDownloader* downloader = nullptr;
    std::vector<int> firstTimePackages;
};

}  // namespace app
